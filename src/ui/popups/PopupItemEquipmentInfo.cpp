/*
 * Fills a popup with one equipment item's name, rank colours, stat lines, faction lines and
 * remaining time. SetData stores the item, redraws everything from it and hides the action
 * buttons. SetAction and SetActionLockDestroyCb then bring back the buttons that got a callback,
 * so they must come after it. When the time runs out, Expire puts an expired clone into
 * PlayerInventory and goes through SetData again.
 */
#include "ui/popups/PopupItemEquipmentInfo.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

namespace {

constexpr int kForever = -1;
const Color kFactionColor{1, 0.92156863f, 0.015686275f}, kInactive{0.5f, 0.5f, 0.5f};

// Accessories have a slot type of their own.
bool IsAccessory(const ItemEquipmentModel& item) {
  return item.m_TypeEquip == SlotEquipType::WEAPON;
}

bool HasActiveFaction(const ItemEquipmentModel& item) {
  // An item that isn't worn counts as active. A worn one needs the hero in use to be of its
  // faction, and a hero that isn't found makes it inactive.
  const auto hero =
      DbManager::GetInstance()->GetHeroModelById(GameContext::Instance().mUser->heroIdUsing);
  return !item.m_IsEquip || (hero && hero->m_Faction == item.m_Faction);
}

}  // namespace

Ref<PopupItemEquipmentInfo> PopupItemEquipmentInfo::ShowUp(const Ptr<ItemEquipmentModel>& item) {
  const auto popup = OpenPopup<PopupItemEquipmentInfo>("_Shared/Prefabs/PopupItemEquipmentInfo");
  if (popup) popup->SetData(item);
  return popup;
}

void PopupItemEquipmentInfo::SetData(const Ptr<ItemEquipmentModel>& item) {
  m_ItemEquipModel = item;
  Log::Info(Format("Item Id select: {0} -- item key: {1}", item->m_Id, item->m_ItemKey));
  m_ItemEquipUI->SetItem(item, true, true);
  m_TextItemName->SetText(item->m_NameItem);
  m_TextQuality->SetText(Utils::GetRankName(item->m_Rank));
  for (const auto& text : {m_TextItemName, m_TextQuality, m_TextMainPoint})
    Utils::SetColorOnDark(*text, Utils::GetColorByRank(item->m_Rank));
  m_ButtonUpgrade->SetActive(IsAccessory(*item));
  m_TextDesc->SetText(item->m_ItemDesc);
  // Hidden on each SetData, also the one from Expire, so an item that has just run out loses the
  // buttons of its earlier state.
  for (const auto& part : {m_ButtonAction1, m_ButtonAction2, m_ButtonLockDestroy, m_PanelButton})
    part->SetActive(false);
  // This is the template for the stat lines: it stays hidden, and AddLine activates each copy.
  m_PrefabCellPoint->SetActive(false);
  ShowPoints();
  ShowFaction();
  ShowTime();
}

void PopupItemEquipmentInfo::ShowPoints() {
  const auto& item = *m_ItemEquipModel;
  const bool hasMain = Size(item.m_ListMainPoint) > 0;
  m_TextMainPoint->SetText(hasMain ? item.m_ListMainPoint[0].GetPointDesc() : "");
  // SetData can run again on the same popup, so the old lines go first or they would pile up.
  CanvasHelper::ClearChild(m_TfPoint.Get());
  if (!m_TfPoint) return;
  // Colour follows the position and not the item's rank: the first line gets the colour of rank 1,
  // the third that of rank 3.
  for (int i = 0; i < Size(item.m_ListSubPoint); ++i)
    AddLine(m_TfPoint, item.m_ListSubPoint[i].GetPointDesc(), Utils::GetColorByRank(i + 1));
}

void PopupItemEquipmentInfo::ShowFaction() {
  const auto& item = *m_ItemEquipModel;
  const int faction = static_cast<int>(item.m_Faction);
  // Both a faction and accessory points are needed; otherwise the whole section is hidden and its
  // old lines are cleared.
  const bool hasFaction = faction != 0 && Size(item.aPointAccessory) > 0;
  m_GoLine2->SetActive(hasFaction);
  m_BoxPointFaction->SetActive(hasFaction);
  CanvasHelper::ClearChild(m_TfPointFaction.Get());
  if (!hasFaction) return;
  AddLine(m_TfPointFaction, Label("LBL_ACTIVE_WITH") + ": " + Utils::ParseFactionToName(faction),
          kFactionColor);
  m_ImgFaction->SetSprite(FactionPicture(faction));
  const Color color = HasActiveFaction(item) ? Color() : kInactive;
  for (const auto& stat : item.GetListPointArtifact())
    AddLine(m_TfPointFaction, stat.GetPointDesc(), color);
}

void PopupItemEquipmentInfo::AddLine(const Ref<GameObject>& container, std::string_view text,
                                     const Color& color) {
  Text* line = Instantiate(m_PrefabCellPoint, container.Get());
  line->SetActive(true);
  line->SetText(text);
  Utils::SetColorOnDark(*line, color);
}

void PopupItemEquipmentInfo::ShowTime() {
  const auto expire = m_ItemEquipModel->m_TimeExpire;
  const bool isLimited = expire > 0;
  // An accessory shows neither text. Other items show exactly one: the countdown for an expiry
  // above 0, the fixed text for the rest.
  m_TextTime->SetActive(!IsAccessory(*m_ItemEquipModel) && !isLimited);
  m_TextTimeCountdown->SetActive(!IsAccessory(*m_ItemEquipModel) && isLimited);
  if (IsAccessory(*m_ItemEquipModel)) return;
  m_TextTime->SetText(Label(expire == kForever ? "LBL_FOREVER" : "LBL_EXPIRED"));
  if (!isLimited) return;
  // The expiry is a point in time in seconds: 1000 at a present time of 940 leaves 60 to count
  // down.
  const auto left = expire - TimeUtils::CurrentTimeSeconds();
  // Already past on opening. Expire calls SetData and so comes back to this method, but with an
  // expiry of 0, which returns before this line. m_CbCountdownToZero is not called on this path.
  if (left <= 0) return Expire();
  m_TextTimeCountdown->SetCountDownToZeroCallback([this] {
    Expire();
    CallCopy(m_CbCountdownToZero);
  });
  m_TextTimeCountdown->SetCountdownTime(left);
}

// The player's copy runs out, too. It may have got new stats since it was shown.
void PopupItemEquipmentInfo::Expire() {
  const auto held = PlayerInventory::Instance().GetItemEquipmentById(m_ItemEquipModel->m_Id);
  // The held item is preferred, with the shown one as fallback when the inventory has none. The
  // changes go to the clone, which then replaces the item in the inventory and in this popup.
  const auto expired = CloneOf(held ? held : m_ItemEquipModel);
  expired->m_TimeExpire = 0;
  expired->m_IsExpired = true;
  PlayerInventory::Instance().UpdateItemEquipment(expired);
  SetData(expired);
}

void PopupItemEquipmentInfo::SetAction(Action action1, Action action2, bool closeAfterAction) {
  m_Action1Cb = std::move(action1);
  m_Action2Cb = std::move(action2);
  m_ClosedAfterAction = closeAfterAction;
  m_ButtonAction1->SetActive(static_cast<bool>(m_Action1Cb));
  m_ButtonAction2->SetActive(static_cast<bool>(m_Action2Cb));
  const auto expire = m_ItemEquipModel->m_TimeExpire;
  // An expiry of -1 or above 0 shows the panel. At 0 it stays hidden, whatever actions were given.
  m_PanelButton->SetActive(expire == kForever || expire > 0);
}

// The action may give the popup new ones.
void PopupItemEquipmentInfo::Do(Action action) {
  CallCopy(action);
  // The flag is read after the action has run, so an action that calls SetAction with
  // closeAfterAction false keeps the popup open.
  if (m_ClosedAfterAction) ClosePopup();
}

void PopupItemEquipmentInfo::SetActionLockDestroyCb(EquipmentAction callback) {
  m_ActionLockDestroyCb = std::move(callback);
  m_ButtonLockDestroy->SetActive(static_cast<bool>(m_ActionLockDestroyCb));
  ShowLock();
}

void PopupItemEquipmentInfo::ShowLock() {
  const bool isLocked = m_ItemEquipModel->m_IsLockDestroy;
  m_ImgLock->SetSprite(
      Utils::LoadSpriteFromAtlas("ImgCommon", isLocked ? "icon_lock_red" : "icon_lock_green"));
  m_TextLock->SetText(Label(isLocked ? "LBL_LOCK_1" : "LBL_UNLOCK_1"));
  Utils::SetColorOnDark(*m_TextLock, isLocked ? Color{1, 0, 0} : Color{0, 1, 0});
}

void PopupItemEquipmentInfo::ButtonClickLockDestroy() {
  // The callback runs before the flip and so sees the old lock state: on a locked item
  // m_IsLockDestroy is still true.
  CallCopy(m_ActionLockDestroyCb, m_ItemEquipModel);
  m_ItemEquipModel->m_IsLockDestroy = !m_ItemEquipModel->m_IsLockDestroy;
  ShowLock();
}

void PopupItemEquipmentInfo::ButtonUpgradeClick() {
  // Other items get a toast and the popup stays open.
  if (!IsAccessory(*m_ItemEquipModel)) {
    Toast::Tell("MSG_NOTE_SAME_TYPE_WEAPON");
    return;
  }
  ClosePopup();
  Screens::PopupUpgradeAccessory(m_ItemEquipModel, m_CbUpAccess);
}

DESCRIBE_CLASS(PopupItemEquipmentInfo)
