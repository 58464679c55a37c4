/*
 * Adds to the number picker a view of what the chosen number of a farm item sells for, worked out
 * anew at each SetNumber.
 */
#include "farm/scene/PopupInputNumItemFarm.h"

#include "config/DbManager.h"
#include "model/ItemConsumable.h"
#include "model/ItemFarmModel.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"

Ref<PopupInputNumItemFarm> PopupInputNumItemFarm::ShowUp(const Ptr<ItemFarmModel>& item) {
  const auto popup = OpenPopup<PopupInputNumItemFarm>("Farm/Prefabs/PopupInputNumItemFarm");
  if (popup) popup->SetData(item);
  return popup;
}

void PopupInputNumItemFarm::SetNumber(std::int64_t number) {
  PopupInputNumItem::SetNumber(number);
  const auto item = m_ItemData.As<ItemFarmModel>();
  const auto money = DbManager::GetInstance()->GetItemConsumableCopy(
      static_cast<int>(Rules::SaleCurrency(item->m_TypeFarm)));
  // At a price of 20, choosing 5 shows 100. The amount is written into a copy of the currency's
  // item.
  money->m_Number = item->m_SellPrice * number;
  gameItemNext->SetItem(money);
}

DESCRIBE_CLASS(PopupInputNumItemFarm)
