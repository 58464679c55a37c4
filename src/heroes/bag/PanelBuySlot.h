#pragma once
#include "engine/Graphics.h"
#include "shell/MonoEventHandler.h"

// Buys more places for a tab of the bag.
class PanelBuySlot : public MonoEventHandler {
 public:
  // The most places that the tab can have.
  static int MostSlots(int kind);
  void SetData(int kind, int owned);

  void ButtonAddClick() { UpdateText(num + 1); }
  void ButtonMinusClick() { UpdateText(num - 1); }
  void ButtonBuyClick();
  void ButtonCloseClick() { SetActive(false); }

  DESCRIBED_CLASS(PanelBuySlot, MonoEventHandler, m_TextPrice, m_TextNumber, ButtonAddClick,
                  ButtonMinusClick, ButtonBuyClick, ButtonCloseClick)

 private:
  void UpdateText(int number);

  Ref<Text> m_TextPrice, m_TextNumber;
  std::int32_t num = 0;
  std::int32_t type = 0;  // of the places: the tab
  std::int32_t m_CurSlot = 0, m_MaxSlot = 0;
};
