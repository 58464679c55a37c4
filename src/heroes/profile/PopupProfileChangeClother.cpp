/*
 * The wardrobe shows one tab at a time, and choosing a cosmetic only sends a request; what is worn
 * changes when the answer comes. Portraits and frames need a list of owned ids from the server,
 * which MarkOwned writes into the models of DbManager before the grid is filled. Damage skins,
 * chat frames and trails share one template, which reads and writes the worn id in mUserData. The
 * popup itself handles the avatar answers, while each cosmetic panel handles its own.
 */
#include "heroes/profile/PopupProfileChangeClother.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/Toast.h"

namespace {

// Kind, portrait, hero and frame.
List<std::int32_t>& Look() {
  // Returns the player's own list, not a copy, so what is written to it changes mUser. The avatar
  // must not be null. A shorter list is padded to four places, which makes the indexes used below
  // valid.
  auto& look = *GameContext::Instance().mUser->avatar;
  if (Size(look) < 4) look.resize(4);
  return look;
}

// Ids repeat among the kinds of avatars.
bool IsWorn(const ItemAvatar& avatar) {
  // A frame is compared with its own place alone, everything else by kind and id together. With a
  // look of {1, 7, 0, 9}, frame 9 is worn and so is the avatar of kind 1 with id 7, but not one of
  // kind 2 with id 7.
  const auto& look = Look();
  if (avatar.m_AvatarType == AvatarType::FRAME) return look[3] == avatar.m_Id;
  return look[0] == static_cast<int>(avatar.m_AvatarType) && look[1] == avatar.m_Id;
}

// One list of ids for each kind.
void MarkOwned(const List<CommonVector>& ids) {
  for (const auto& avatar : DbManager::GetInstance()->GetListItemAvatar()) {
    const int type = static_cast<int>(avatar->m_AvatarType);
    // The kind's number is the index into the lists; a kind beyond the last list counts as having
    // no ids.
    if (type >= Size(ids) || std::ranges::count(ids[type].aLong, avatar->m_Id) == 0) continue;
    avatar->m_IsHasItem = true;
    // Worked out anew for every owned avatar, so the one worn before loses its mark.
    avatar->m_IsUsing = IsWorn(*avatar);
  }
}

}  // namespace

void PanelCharacter::InitData(const List<Ptr<ItemAvatar>>& models) {
  // The grid learns how to fill a cell before setAdapter gives it the data to fill cells with.
  m_Grid->howToUseCellData<GameItem, ItemAvatar>([](GameItem& cell, const Ptr<ItemAvatar>& item) {
    cell.SetItem(item);
    cell.SetItemAvatarCb([](const Ptr<ItemAvatar>& tapped) {
      if (const auto popup = PopupItemInfo::ShowUp(tapped)) popup->SetActionAvatar(tapped);
    });
  });
  m_Grid->setAdapter(Utils::GenListObject(models));
}

// The member pointer picks the field of this kind in mUserData. It comes back as a reference, so
// the same call serves to compare and to store.
template <class Look, class Model>
std::int32_t& CosmeticPanelOf<Look, Model>::Current() const {
  return (*GameContext::Instance().mUserData).*kind_.current;
}

template <class Look, class Model>
void CosmeticPanelOf<Look, Model>::InitData(const List<Ptr<Model>>& models) {
  m_Grid->howToUseCellData<Look, Model>([this](Look& cell, const Ptr<Model>& item) {
    cell.SetItem(item);
    cell.SetLock();
    // Being current is not enough: an item that the player lacks is never ticked, even if its id
    // matches.
    cell.SetSelected(item->IsHasItem() && item->m_Id == Current());
    cell.SetClickCallback(WhileAlive(this, &CosmeticPanelOf::OnItemClick));
  });
  m_Grid->setAdapter(Utils::GenListObject(models));
}

template <class Look, class Model>
void CosmeticPanelOf<Look, Model>::OnItemClick(const Ptr<Model>& item) {
  if (!item->IsHasItem()) {
    Toast::Tell("MSG_NOT_OWNED");
    return;
  }
  // What is already worn needs no request, so the tap does nothing.
  if (item->m_Id == Current()) return;
  const auto popup = PopupItemInfo::ShowUp(item);
  if (!popup) return;
  popup->SetAction("", Label("LBL_USE"),
                   [session = m_DataSender, choose = kind_.choose, id = item->m_Id] {
                     ((*session).*choose)(id);
                   });
}

template <class Look, class Model>
void CosmeticPanelOf<Look, Model>::ProcessKEvent(int service, const Bytes* data) {
  CosmeticPanel::ProcessKEvent(service, data);
  if (service != kind_.answer) return;
  // The id is stored before the cells are reloaded, because their tick is decided by comparing
  // with Current().
  Current() = Int32(Parse<CommonVector>(data).aLong[0]);
  m_Grid->reloadDataToVisibleCell();
}

// These constructors supply all that differs between the panels. The template's methods are
// defined in this source, so a further panel has to be constructed here too, or its methods will
// not be instantiated.
PanelDamage::PanelDamage()
    : CosmeticPanelOf(
          {IAction::DAME_SKIN_EQUIP, &XSocket::DameSkinEquip, &UserDataModel::currDameSkin}) {}
PanelChatFrame::PanelChatFrame()
    : CosmeticPanelOf(
          {IAction::CHAT_FRAME_EQUIP, &XSocket::ChatFrameEquip, &UserDataModel::currChatFrameId}) {}
PanelTrail::PanelTrail()
    : CosmeticPanelOf({IAction::TRAIL_EQUIP, &XSocket::TrailEquip, &UserDataModel::currTrailId}) {}

Ref<PopupProfileChangeClother> PopupProfileChangeClother::ShowUp() {
  return OpenPopup<PopupProfileChangeClother>("Profile/Prefabs/PopupProfileChangeClother");
}

void PopupProfileChangeClother::OnCreate() {
  BasePopup::OnCreate();
  ActivatePanels(true);  // from now on all hear the answers to what an earlier wardrobe has asked
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_CHAR);
  OnTabActive(0, TAB_CHAR);
}

void PopupProfileChangeClother::ActivatePanels(bool value) {
  panelCharacter->SetActive(value);
  panelDamage->SetActive(value);
  panelChatFrame->SetActive(value);
  panelTrail->SetActive(value);
}

void PopupProfileChangeClother::OnTabActive(int, int buttonTabId) {
  const auto& db = *DbManager::GetInstance();
  const auto show = [](const auto& panel, const auto& models) {
    panel->SetActive(true);
    panel->InitData(models);
  };
  // Everything is hidden first, so one panel at most is visible and an unknown tab id shows none.
  ActivatePanels(false);
  switch (buttonTabId) {
    case TAB_CHAR:
      panelCharacter->SetActive(true);
      // The portraits are filled only when AVATAR_LIST arrives; the other tabs take their models
      // from DbManager at once.
      m_DataSender->AvatarList();
      break;
    case TAB_DAMAGE:
      show(panelDamage, db.GetListItemDameSkin());
      break;
    case TAB_CHAT_FRAME:
      show(panelChatFrame, db.GetListItemChatFrame());
      break;
    case TAB_TRAIL:
      show(panelTrail, db.GetListItemTrail());
      break;
  }
}

void PopupProfileChangeClother::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::AVATAR_LIST) {
    // Marking comes first, since the same models are then handed to the grid.
    MarkOwned(Parse<ListCommonVector>(data).aVector);
    panelCharacter->InitData(DbManager::GetInstance()->GetListItemAvatar());
  } else if (service == IAction::CHANGE_USER_AVATAR) {
    const auto worn = Parse<CommonVector>(data).aLong;
    // The numbers are the kind and the id. The look is updated before the callback, because
    // PopupProfile::ShowLook reads it from mUser; the list is asked for again to renew the marks.
    PutOn(Look(), AvatarType{Int32(worn[0])}, Int32(worn[1]));
    m_DataSender->AvatarList();
    CallCopy(m_CbChangeAvatar);
  }
}

DESCRIBE_CLASS(PanelCharacter)
DESCRIBE_CLASS(CosmeticPanel)
DESCRIBE_CLASS(PanelDamage)
DESCRIBE_CLASS(PanelChatFrame)
DESCRIBE_CLASS(PanelTrail)
DESCRIBE_CLASS(PopupProfileChangeClother)
