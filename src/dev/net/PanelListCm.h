#pragma once
#include "dev/net/PanelSend.h"
#include "proto/Envelopes.h"

class DisplayObjectPool;

// A row with one vector: its numbers, and its texts in quotes, each divided by commas.
class ItemListCm : public Component {
 public:
  using Callback = std::function<void(int index, CommonVector vector)>;
  void SetData(int place, Callback callback);
  void OnValueChanged();

  DESCRIBED_CLASS(ItemListCm, Component, inputLong, inputString, OnValueChanged)

 private:
  Ref<InputField> inputLong, inputString;
  int index = 0;
  CommonVector cmm;
  Callback itemCb;
};

// Composes a command with a list of vectors.
class PanelListCm : public Component {
 public:
  void ButtonAddClick();
  void ButtonSendClick();
  void ButtonClearClick() { ClearData(); }
  void ClearData();

  DESCRIBED_CLASS(PanelListCm, Component, inputService, verPool, ButtonAddClick, ButtonSendClick,
                  ButtonClearClick)

 private:
  void SetVector(int index, CommonVector vector) {
    PanelSend::Put(lscm.aVector, index, std::move(vector));
  }

  Ref<InputField> inputService;
  Ref<DisplayObjectPool> verPool;
  List<Ref<ItemListCm>> items;
  ListCommonVector lscm;
};
