/*
 * Declares a form whose rows pass on typed values by index, so that the panel keeps the values
 * apart from the input fields.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "proto/Envelopes.h"

class DisplayObjectPool;

// What was typed in a row.
struct ItemCB {
  // Counts from 0 within its own kind, so a number and a text can share an index.
  int index;
  std::string data;
};

// A row with one value.
class ItemCmm : public Component {
 public:
  void SetData(int place, std::function<void(ItemCB)> callback);
  void OnValueChanged(const std::string& text) { CallCopy(changeCb, ItemCB{index, text}); }

  DESCRIBED_CLASS(ItemCmm, Component, input, OnValueChanged)

 private:
  Ref<InputField> input;
  int index = 0;
  std::function<void(ItemCB)> changeCb;
};

// Composes a command with one vector.
class PanelCm : public Component {
 public:
  void ButtonAddClick(int kind);  // 0: a number, else a text
  void ButtonSendClick();
  void ButtonClearClick() { ClearData(); }
  void ClearData();
  // An added row contributes nothing by itself; a value is stored only once its field reports a
  // change.
  CommonVector GetCommonVector() const { return {aLong, aString}; }

  DESCRIBED_CLASS(PanelCm, Component, inputService, mPoolLeft, mPoolRight, ButtonAddClick,
                  ButtonSendClick, ButtonClearClick)

 private:
  using Rows = List<Ref<ItemCmm>>;
  // `pool`, `rows` and `change` must belong to the same kind, either numbers or texts.
  void AddRow(DisplayObjectPool& pool, Rows& rows, void (PanelCm::*change)(ItemCB));
  void SetLong(ItemCB change);
  void SetString(ItemCB change);

  Ref<InputField> inputService;
  Ref<DisplayObjectPool> mPoolLeft, mPoolRight;
  Rows itemAlong, itemAString;
  List<std::int64_t> aLong;
  List<std::string> aString;
};
