/*
 * Lists the held farm items of one kind and gives the chosen one to the caller's callback. ShowUp
 * sets the mode and fills the list, and a tap on a row's choice reaches Choose. In MODE_NORMAL the
 * item goes straight to Finish, in other modes a number is asked for first. Finish calls back and
 * then closes the popup.
 */
#include "farm/scene/PopupSelectItemFarm.h"

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "farm/scene/HeldFarmItems.h"
#include "shell/OpenPopup.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupItemInfo.h"

namespace {

// The tool matters only when the type is neither SEED nor AGRICULTUAL. Each remaining pair gets
// one of the last two titles.
const char* TitleOf(ItemFarmType type, ItemFarmToolType tool) {
  if (type == ItemFarmType::SEED) return "LBL_SEED";
  if (type == ItemFarmType::AGRICULTUAL) return "LBL_AGRICULTURAL";
  return tool == ItemFarmToolType::ITEM_DOWN_TIME_ADULT ? "LBL_REDUCE_MATURITY_TIME"
                                                        : "LBL_INCREASE_PRODUCTION";
}

}  // namespace

void FarmCellSelectItem::SetData(const Ptr<ItemFarmModel>& item, Callback callback) {
  m_ItemFarmModel = item;
  m_ActCb = std::move(callback);
  textName->SetText(item->m_NameItem);
  textDesc->SetText(TextAbout(*item));
  m_ItemFarmUI->SetItem(item);
  // A tap on the picture only shows details. Choosing goes through m_ActCb.
  m_ItemFarmUI->SetClickCallback([](const auto& tapped) { PopupItemInfo::ShowUp(tapped); });
}

Ref<PopupSelectItemFarm> PopupSelectItemFarm::ShowUp(ItemFarmType farmType,
                                                     ItemFarmToolType toolType,
                                                     ModeSelectItemFarm mode) {
  const auto popup = OpenPopup<PopupSelectItemFarm>("Farm/Prefabs/PopupSelectItemFarm");
  if (!popup) return nullptr;
  // Choose reads the mode at the tap, so it is set before there are any rows.
  popup->m_Mode = mode;
  popup->SetData(farmType, toolType);
  return popup;
}

void PopupSelectItemFarm::OnCreate() {
  BasePopup::OnCreate();
  verPool->howToUseCellData<FarmCellSelectItem, ItemFarmModel>(
      [this](FarmCellSelectItem& cell, const Ptr<ItemFarmModel>& item) {
        cell.SetData(item, WhileAlive(this, &PopupSelectItemFarm::Choose));
      });
}

void PopupSelectItemFarm::SetData(ItemFarmType farmType, ItemFarmToolType toolType) {
  textTitle->SetText(Label(TitleOf(farmType, toolType)));
  verPool->setAdapter(DataUtils::GenListObject(HeldFarmItems(farmType, toolType)));
}

void PopupSelectItemFarm::Choose(const Ptr<ItemFarmModel>& item) {
  // Here the item is passed on as listed, with its whole m_Number.
  if (m_Mode == ModeSelectItemFarm::MODE_NORMAL) return Finish(item);
  const auto picker = PopupInputNumItem::ShowUp(item);
  picker->SetTextBtnSelect(Label("LBL_SELECT"));
  picker->SetActionSelectCb([popup = Ref(this), item](const auto&, std::int32_t number) {
    // The number goes into a copy, so the listed item keeps its own if the popup has gone or is
    // used further.
    const auto chosen = CloneOf(item);
    chosen->m_Number = number;
    if (popup) popup->Finish(chosen);
  });
}

void PopupSelectItemFarm::Finish(const Ptr<ItemFarmModel>& item) {
  // Runs before the popup closes, so the callback still finds it open.
  CallCopy(m_ActCbSelectItem, item);
  ClosePopup();
}

DESCRIBE_CLASS(FarmCellSelectItem)
DESCRIBE_CLASS(PopupSelectItemFarm)
