#include "heroes/bag/PanelBuySlot.h"

#include "base/GameContext.h"
#include "heroes/bag/PopupBag.h"
#include "model/GameConfigModel.h"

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
  if (number < 1 || number > m_MaxSlot - m_CurSlot) return;
  num = number;
  // The last price is that of the last place. What lies below the list costs its first one.
  const auto& prices = GameContext::Instance().gameConfig->listPriceSlot;
  std::int64_t sum = 0;
  for (int i = 0; i < num; ++i)
    sum += prices[std::max(Size(prices) + m_CurSlot + i - m_MaxSlot, 0)];
  m_TextNumber->SetText(Decimal(num));
  m_TextPrice->SetText(Decimal(sum));
}

void PanelBuySlot::ButtonBuyClick() {
  m_DataSender->BagBuySlot(type, num);
  SetActive(false);
}

DESCRIBE_CLASS(PanelBuySlot)
