/*
 * Lets the player pick a count of one held item and hands the item and count to the callback.
 * SetData takes the number held as the upper bound and starts at 1; plus, minus and SetData all
 * change the count through the virtual SetNumber, so a subclass can follow it there.
 */
#include "ui/popups/PopupInputNumItem.h"

#include <algorithm>

#include "model/ItemConsumable.h"
#include "model/ItemFarmModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/popups/Toast.h"

Ref<PopupInputNumItem> PopupInputNumItem::ShowUp(const Ptr<Record>& item) {
  const auto popup = OpenPopup<PopupInputNumItem>("Farm/Prefabs/PopupInputNumItem");
  if (popup && (item.As<ItemFarmModel>() || item.As<ItemConsumable>()))
    popup->SetData(item.As<ItemsModel>());
  return popup;
}

void PopupInputNumItem::SetData(const Ptr<ItemsModel>& item) {
  m_ItemData = item;
  m_MaxNumberItem = item->m_Number;
  gameItem->ClearItemClickCallback(true);
  gameItem->SetItem(item);
  textNameItem->SetText(item->m_NameItem);
  SetNumber(1);
}

void PopupInputNumItem::HideButtonX10() {
  goMinusX10->SetActive(false);
  goPlusX10->SetActive(false);
}

void PopupInputNumItem::OnButtonPlus(int step) {
  // The lowest of the three wins: at 5 with a step of 10, a turn limit of 100 and 7 held, the
  // count becomes 7.
  SetNumber(std::min({std::int64_t{m_NumberItemSelect} + step, std::int64_t{m_MaxSelectPerTurn},
                      m_MaxNumberItem}));
}
void PopupInputNumItem::OnButtonMinus(int step) {
  SetNumber(std::max<std::int64_t>(1, std::int64_t{m_NumberItemSelect} - step));
}

void PopupInputNumItem::SetNumber(std::int64_t number) {
  m_NumberItemSelect = Int32(number);
  textNumItemSelect->SetText(Decimal(number));
}

void PopupInputNumItem::OnButtonSell() {
  if (m_NumberItemSelect <= 0) {
    Toast::Tell("MSG_NUMBER_HAVE_TO_MORE_THAN_0");
    return;
  }
  // The callback gets the item and count before the popup closes.
  CallCopy(m_CbSelect, m_ItemData, m_NumberItemSelect);
  ClosePopup();
}

DESCRIBE_CLASS(PopupInputNumItem)
