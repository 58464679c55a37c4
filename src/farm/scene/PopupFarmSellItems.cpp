/*
 * Gathers items of one kind into a sale list and sends them to the server together. The item panel
 * reports each choice to Add and each withdrawal to Remove, and both end in ShowList, which
 * redraws the lines and the total. OnClickSell sends the list but leaves it as it is. It is
 * emptied when SetData runs again on BONUS_TOAST_2.
 */
#include "farm/scene/PopupFarmSellItems.h"

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "farm/scene/PanelPoolItemFarm.h"
#include "farm/scene/PopupInputNumItemFarm.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace {

// A price of 20 for 5 pieces gives 100. In the sale list m_Number is the number chosen, not the
// number held.
std::int64_t ValueOf(const ItemFarmModel& item) { return item.m_SellPrice * item.m_Number; }

Ptr<Sprite> CurrencyPicture(ItemFarmType type) {
  return ConsumablePicture(static_cast<int>(Rules::SaleCurrency(type)));
}

}  // namespace

void CellItemSellFarmItem::SetData(const Ptr<ItemFarmModel>& item) {
  iconFarm->SetSprite(item->GetImage());
  textNumber->SetText(Decimal(item->m_Number));
  imgIconGold->SetSprite(CurrencyPicture(item->m_TypeFarm));
  textGoldNumber->SetText(Decimal(ValueOf(*item)));
}

Ref<PopupFarmSellItems> PopupFarmSellItems::ShowUp(ItemFarmType farmType) {
  const auto popup = OpenPopup<PopupFarmSellItems>("Farm/Prefabs/PopupFarmSellItems");
  if (popup) popup->SetData(farmType);
  return popup;
}

void PopupFarmSellItems::OnCreate() {
  BasePopup::OnCreate();
  verPoolFillItemNeedSell->howToUseCellData<CellItemSellFarmItem, ItemFarmModel>(
      [](CellItemSellFarmItem& cell, const Ptr<ItemFarmModel>& item) { cell.SetData(item); });
  // Set before ShowUp fills the panel, so each choice already has somewhere to go.
  panelItems->SetActionSelectItem(WhileAlive(this, &PopupFarmSellItems::Add));
  panelItems->SetActionUnSelectItem(WhileAlive(this, &PopupFarmSellItems::Remove));
}

void PopupFarmSellItems::SetData(ItemFarmType farmType) {
  static constexpr const char* kTitles[] = {"LBL_SELL_SEED", "LBL_SELL_AGRICULTURAL",
                                            "LBL_SELL_TOOL", "LBL_SELL_FOOD"};
  m_CurFarmType = farmType;
  // The four titles belong to the types with values 1 to 4, so type 1 reads LBL_SELL_SEED. The
  // caller must pass one of these.
  textTitle->SetText(Label(kTitles[static_cast<int>(farmType) - 1]));
  imgIcon->SetSprite(CurrencyPicture(farmType));
  panelItems->SetData(PanelFarmInvenType::SHOP, goPanelNone, farmType);
  // The panel has just been filled with new copies, so choices made among the former ones are
  // dropped along with them.
  m_ListItemFarmNeedSell.clear();
  ShowList();
}

void PopupFarmSellItems::Add(const Ptr<ItemFarmModel>& item, std::int32_t number) {
  // A copy, so that writing the chosen number leaves the panel's own item with the number held.
  const auto sold = m_ListItemFarmNeedSell.emplace_back(CloneOf(item));
  sold->m_Number = number;
  ShowList();
}

void PopupFarmSellItems::Remove(const Ptr<ItemFarmModel>& item) {
  // The list holds copies, so the item is found by key. Keys are enough because the list holds a
  // single kind.
  std::erase_if(m_ListItemFarmNeedSell,
                [&](const auto& sold) { return sold->m_ItemKey == item->m_ItemKey; });
  ShowList();
}

void PopupFarmSellItems::ShowList() {
  std::int64_t total = 0;
  for (const auto& item : m_ListItemFarmNeedSell) total += ValueOf(*item);
  textNumberItem->SetText(SharedUtils::FormatA(total));
  verPoolFillItemNeedSell->setAdapter(DataUtils::GenListObject(m_ListItemFarmNeedSell), false);
  verPoolFillItemNeedSell->scrollToLast(0);
}

void PopupFarmSellItems::OnClickSell() {
  if (!m_ListItemFarmNeedSell.empty())
    m_DataSender->FarmSellItem(m_ListItemFarmNeedSell, m_CurFarmType);
}

void PopupFarmSellItems::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // NONE means SetData has not run yet, and there is no kind to show again.
  if (service == IAction::BONUS_TOAST_2 && m_CurFarmType != ItemFarmType::NONE)
    SetData(m_CurFarmType);
}

DESCRIBE_CLASS(CellItemSellFarmItem)
DESCRIBE_CLASS(PopupFarmSellItems)
const bool isPopupFarmSellItemsKnown =
    Screens::PopupFarmSellItems.LeadsTo(&PopupFarmSellItems::ShowUp);
