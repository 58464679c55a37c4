#pragma once
#include "shell/BasePopup.h"

class GameItem;
struct ItemsModel;

// How many of what the player holds: to open, use, sell or choose.
class PopupInputNumItem : public BasePopup {
 public:
  using Select = std::function<void(const Ptr<ItemsModel>&, std::int32_t)>;

  // For consumables and farm items; with anything else it stays empty.
  static Ref<PopupInputNumItem> ShowUp(const Ptr<Record>& item);
  void SetTextBtnSelect(std::string_view text) { textBtn->SetText(text); }
  void SetLimitOpenPerTurn(std::int32_t limit) { m_MaxSelectPerTurn = limit; }
  void SetActionSelectCb(Select callback) { m_CbSelect = std::move(callback); }
  void HideButtonX10();
  Button* GetButtonOk() const { return btnOk.Get(); }

  void OnButtonPlus(int step);
  void OnButtonMinus(int step);
  void OnButtonSell();

  Select m_CbSelect;
  std::int32_t m_MaxSelectPerTurn = 100;

  DESCRIBED_CLASS(PopupInputNumItem, BasePopup, gameItem, textNumItemSelect, textNameItem, textBtn,
                  goMinusX10, goPlusX10, btnOk, OnButtonPlus, OnButtonMinus, OnButtonSell)

 protected:
  void SetData(const Ptr<ItemsModel>& item);
  virtual void SetNumber(std::int64_t number);

  Ptr<ItemsModel> m_ItemData;

 private:
  Ref<GameItem> gameItem;
  Ref<Text> textNumItemSelect, textNameItem, textBtn;
  Ref<GameObject> goMinusX10, goPlusX10;
  Ref<Button> btnOk;
  std::int32_t m_NumberItemSelect = 1;
  std::int64_t m_MaxNumberItem = -1;  // how many are held
};
