/*
 * Shows one player in a friends' list and passes the row's buttons on. Adding, accepting, refusing
 * and sending a gift go straight to the session, deleting goes there after a confirmation, and
 * collecting and chatting are left to callbacks. The buttons act on the user from the last
 * SetData.
 */
#include "social/friends/ItemCellFriends.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/Timer.h"
#include "model/UserModel.h"
#include "net/XSocket.h"
#include "shell/CanvasHelper.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ClanFlag.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/popups/PopupMessage.h"

void ItemCellFriends::SetData(const Ptr<UserModel>& user, FriendTab tab) {
  m_User = user;
  tab_ = tab;
  playerAvatar->SetData(*user->avatar, user->level);
  textName->SetText(user->screenName);
  if (textPower) textPower->SetText(Utils::FormatA(user->power));

  const bool isOnline = user->online;
  textOnline->SetText(
      isOnline ? Label("LBL_ONLINE")
               : Timer::getTimeDisplay(Timer::CurrentTimeSeconds() - user->timeLastLogin));
  textOnline->SetColor(Color::Parse(isOnline ? "#2E8B1C" : "#5F6A7E"));
  imgOnline->SetSprite(isOnline ? "_QVEX/_Common/Images/Icon/icon_dot_green"
                                : "_QVEX/_Common/Images/Icon/icon_dot_grey");

  const bool hasGift = user->hasRewardCanCollect == 1;
  // A waiting gift comes first: with hasRewardCanCollect 1 just the collect box shows, with both
  // flags 0 the send box, and with only hasSendReward 1 neither.
  Activate(goBoxCollect, hasGift);
  Activate(goBoxSendGift, !hasGift && user->hasSendReward == 0);
  clanFlag->SetActive(user->clanAvatar > 0);
  if (user->clanAvatar > 0) clanFlag->SetData(user->clanAvatar);
}

void ItemCellFriends::OnClickInfo() {
  Screens::PopupProfileUser(
      m_User, tab_ == TAB_FRIENDS ? ProfileMode::MODE_FRIEND : ProfileMode::MODE_VIEW_INFOR);
}

void ItemCellFriends::OnClickDelete() {
  // The id is copied into the callback, as the row may show another player by the time the
  // question is answered.
  Kaivern::Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_DO_YOU_WANT_TO_DELETE_FRIEND"), Label("LBL_DELETE"),
      [id = m_User->id] { Game::Instance().session->DeleteFriend(id); }, Label("LBL_REJECT"));
}

void ItemCellFriends::OnClickAdd() { Game::Instance().session->AddFriend(m_User->id); }
void ItemCellFriends::OnClickAccept() { Game::Instance().session->ResponesApply(m_User->id, 1); }
void ItemCellFriends::OnClickRefuse() { Game::Instance().session->ResponesApply(m_User->id, 0); }
void ItemCellFriends::OnClickSendGift() { Game::Instance().session->FriendSendReward(m_User->id); }

DESCRIBE_CLASS(ItemCellFriends)
