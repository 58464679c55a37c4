/*
 * Chooses how many places to buy for one tab and sends the order. The number runs from 1 to what
 * is still missing up to MostSlots, and the price is worked out anew at each change.
 */
#include "heroes/bag/PanelBuySlot.h"

#include "base/GameContext.h"
#include "heroes/bag/PopupBag.h"
#include "model/GameConfigModel.h"
#include "model/Rules.h"

int PanelBuySlot::MostSlots(int kind) {
  const auto& config = *GameContext::Instance().gameConfig;
  return kind == PopupBag::TAB_ITEM        ? config.maxSlotItem
         : kind == PopupBag::TAB_EQUIPMENT ? config.maxSlotEquipment
                                           : config.maxSlotShard;
}

void PanelBuySlot::SetData(int kind, int owned) {
  SetActive(true);
  type = kind;
  m_CurSlot = owned;
  m_MaxSlot = MostSlots(kind);
  UpdateText(1);
}

void PanelBuySlot::UpdateText(int number) {
  // A number out of range leaves num as it was: with 35 of 40 places owned, 5 is taken and 6 is
  // ignored.
  if (number < 1 || number > m_MaxSlot - m_CurSlot) return;
  num = number;
  const auto& prices = GameContext::Instance().gameConfig->listPriceSlot;
  m_TextNumber->SetText(Decimal(num));
  m_TextPrice->SetText(Decimal(Rules::PriceOfSlots(prices, m_MaxSlot - m_CurSlot, num)));
}

void PanelBuySlot::ButtonBuyClick() {
  m_DataSender->BagBuySlot(type, num);
  SetActive(false);
}

DESCRIBE_CLASS(PanelBuySlot)
