/*
 * Lets the player choose a potion and a threshold for one quick slot and sends both to the server.
 * SetData loads the present setting, taps change only the local choice, and OnClickSetData sends
 * what differs. The shared slot list changes only in ProcessKEvent and TakeThreshold, when answers
 * arrive, and the popup closes on an answer to its own request.
 */
#include "ui/popups/PopupRegisterItem.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/GameHelpers.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/Toast.h"

namespace {

// Each slot takes two entries, threshold then potion key: 0 and 1 for slot 0, 2 and 3 for slot 1.
List<std::int64_t>& QuickSlots() { return GameContext::Instance().mUserSetting->slotItem; }

}  // namespace

Ref<PopupRegisterItem> PopupRegisterItem::ShowUp(std::int32_t slot, std::int32_t threshold) {
  const auto popup = OpenPopup<PopupRegisterItem>("Popup/Prefabs/PopupRegisterItem");
  if (popup) popup->SetData(slot, threshold);
  return popup;
}

void PopupRegisterItem::SetData(std::int32_t slot, std::int32_t threshold) {
  // Set first, as OnSliderValueChanged picks its label by it.
  slotId = slot;
  m_Slider->SetValue(static_cast<float>(threshold));
  OnSliderValueChanged();
  const auto key = Int32(Utils::GetListValue(QuickSlots(), slot == 0 ? 1 : 3));
  // A missing potion becomes -1, because 0 is kept for a slot that the player has emptied.
  currItemKeyInSlot = key > 0 ? key : -1;

  m_GridPool->howToUseCellData<ItemConsumableUI, ItemConsumable>(
      [this](ItemConsumableUI& cell, const Ptr<ItemConsumable>& item) {
        cell.SetItem(item);
        cell.SetSelected(item->m_Selected == 1);
        cell.SetClickCallback([this](const auto& clicked) { ClickItem(clicked); });
      });
  for (const auto& held : PlayerInventory::Instance().GetListItemConsumBuff())
    items.push_back(CloneOf(held));
  // The grid needs its list before Choose, which redraws the visible cells.
  m_GridPool->setAdapter(Utils::GenListObject(items));
  Choose(CollectionItemHelper::GetItemByKey(items, currItemKeyInSlot, false));
  m_ButtonClickTutorial->SetActive(
      static_cast<bool>(TutorialManager::Instance().GetCurrentTutorialAction()));
}

void PopupRegisterItem::Choose(const Ptr<ItemConsumable>& item) {
  m_ItemSelected = item;
  // The cells read these marks when drawn, so the grid is reloaded afterwards. A null item unmarks
  // them all.
  for (const auto& one : items) one->m_Selected = one == item ? 1 : -1;
  m_GridPool->reloadDataToVisibleCell();
  m_ItemPreview->SetActive(static_cast<bool>(item));
  m_TextDesc->SetActive(static_cast<bool>(item));
  if (!item) return;
  m_ItemPreview->SetItem(item);
  m_TextDesc->SetText(item->m_ItemDesc);
}

// Only a tap on the chosen potion empties the slot, but not the one that a lesson asks for.
void PopupRegisterItem::ClickItem(const Ptr<ItemConsumable>& item) {
  if (item != m_ItemSelected || TutorialManager::Instance().IsLesson()) return Choose(item);
  // The 0 makes OnClickSetData send the removal.
  currItemKeyInSlot = 0;
  Choose(nullptr);
}
void PopupRegisterItem::OnClickRemove() { Choose(nullptr); }

void PopupRegisterItem::OnSliderValueChanged() {
  // Fractions are cut off, so 49.9 counts as 49, and the same whole number is shown and sent.
  trigger = Truncate(m_Slider->Value());
  m_TextInfo->SetText(DescribeThreshold(slotId, trigger));
  m_TextTrigger->SetText(Decimal(trigger) + "%");
}

std::string PopupRegisterItem::DescribeThreshold(std::int32_t slot, std::int32_t percent) {
  return Format(Label(slot == 0 ? "LBL_USE_WHEN_HP_BELOW" : "LBL_USE_WHEN_MP_BELOW"), percent);
}

void PopupRegisterItem::TakeThreshold(const List<std::int64_t>& answer) {
  // An answer of {1, 40} writes 40 to entry 2, the threshold of slot 1.
  QuickSlots()[2 * answer[0]] = answer[1];
  Toast::Tell("MSG_SETTING_SUCCESS");
}

void PopupRegisterItem::OnClickTutorialButtonSetSlider() {
  m_Slider->SetValue(50);
  OnSliderValueChanged();
}

void PopupRegisterItem::OnClickSetData() {
  const int chosen = m_ItemSelected ? m_ItemSelected->m_ItemKey : 0;
  // If the slot holds key 12 and 12 is still chosen, no potion is sent. After a tap that empties
  // it, both sides are 0 and the 0 is sent. An empty slot left alone stays at -1 and sends
  // nothing.
  if (m_ItemSelected ? chosen != currItemKeyInSlot : currItemKeyInSlot == 0)
    m_DataSender->ChangeItemSlot(slotId, chosen);
  m_DataSender->ChangeAutoSlot(slotId, trigger);
}

void PopupRegisterItem::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::CHANGE_ITEM_SLOT) {
    // This answer brings the whole list, while the one for the threshold brings a single slot and
    // value.
    QuickSlots() = Parse<CommonVector>(data).aLong;
    if (IsOwnAnswer()) ClosePopup();
  } else if (service == IAction::CHANGE_AUTO_SLOT) {
    TakeThreshold(Parse<CommonVector>(data).aLong);
    // If the potion changed as well, its own answer closes the popup.
    const bool isUnchanged = m_ItemSelected && m_ItemSelected->m_ItemKey == currItemKeyInSlot;
    if (isUnchanged && IsOwnAnswer()) ClosePopup();
  }
}

// The player may have gone on to the other slot before it came.
bool PopupRegisterItem::IsOwnAnswer() const {
  // With no request on record the answer counts as its own.
  const auto asked = m_DataSender->Asked();
  return !asked || asked->aLong[0] == slotId;
}

Button* PopupRegisterItem::GetCellFirst() const {
  const GameObject* cell = m_GridPool->getCellObject(0);
  return cell ? cell->GetComponent<Button>() : nullptr;
}

void ItemCellRegister::SetData(const Ptr<ItemConsumable>& item) {
  // Kept because OnItemClick hands this potion to itemClickCB.
  data = item;
  gameItem->SetItem(item);
  gameItem->SetItemConsuCB([this](const auto&) { OnItemClick(); });
  m_TextDesc->SetText(item->m_ItemDesc);
}

DESCRIBE_CLASS(PopupRegisterItem)
DESCRIBE_CLASS(ItemCellRegister)
