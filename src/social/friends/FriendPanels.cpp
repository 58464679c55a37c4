/*
 * Fills the three lists of the friends' screen: friends, search and requests. FriendPanel binds
 * rows to users, reads user lists from answers and shows them; each derived panel sends its own
 * requests, reacts to the answers in ProcessKEvent and keeps a local list. The friends' panel
 * works on a sorted list built from the friends in GameContext, so a deletion has to reach both.
 * Gift state arrives apart from the friends, as lists of ids that are turned into flags on the
 * users.
 */
#include "social/friends/FriendPanels.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

// ---- What they share

void FriendPanel::OnCreate() {
  MonoEventHandler::OnCreate();
  verPool->howToUseCellData<ItemCellFriends, UserModel>(
      [this](ItemCellFriends& cell, const Ptr<UserModel>& user) {
        cell.SetData(user, tab_);
        SetCallbacks(cell);
      });
}

FriendPanel::Users FriendPanel::Read(const Bytes* data) {
  Users users;
  for (const PbUser& user : Parse<PbListUser>(data).aUser) users.push_back(Make<UserModel>(user));
  return users;
}

void FriendPanel::Remove(Users& users, std::int64_t id) {
  std::erase_if(users, [id](const auto& user) { return user->id == id; });
}

void FriendPanel::Show(const Users& users, bool toFirst) {
  if (!toFirst) PopupBlock::ShowUp(0.3f);  // the next one comes under the finger
  verPool->setAdapter(Utils::GenListObject(users), toFirst);
}

// ---- Friends

void PanelFriendList::SetCallbacks(ItemCellFriends& cell) {
  // Rows take a copy of m_CbChat when they are bound, so it has to be set before the list is first
  // shown.
  cell.SetActionChatInFriendClick(m_CbChat);
  cell.SetActionCollectClick(
      [this](const auto& user) { m_DataSender->FriendCollectReward(user->id); });
}

void PanelFriendList::SetGifts(List<std::int64_t> hasSent, List<std::int64_t> sentMe) {
  m_ListUserIdHasSendReward = std::move(hasSent);
  m_ListUserIdSendMeReward = std::move(sentMe);
  RaiseFlags();
  verPool->reloadDataToVisibleCell();
}

void PanelFriendList::RaiseFlags() const {
  // Gift ids and friends may come in either order, so SetGifts and SetData both call this. It
  // raises flags and never lowers them.
  for (const auto& user : GameContext::Instance().m_UserFriend) {
    if (std::ranges::count(m_ListUserIdHasSendReward, user->id)) user->hasSendReward = 1;
    if (std::ranges::count(m_ListUserIdSendMeReward, user->id)) user->hasRewardCanCollect = 1;
  }
}

void PanelFriendList::SetData() {
  RaiseFlags();
  lstFriend = Utils::SortOnline(GameContext::Instance().m_UserFriend);
  ShowFriends();
}

void PanelFriendList::ShowFriends() {
  const auto online = std::ranges::count(lstFriend, true, &UserModel::online);
  textOnline->SetText(Format("{0} ({1}/{2})", Label("LBL_ONLINE"), online, Size(lstFriend)));
  Show(lstFriend, true);
}

void PanelFriendList::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  const auto mark = [this](const List<std::int64_t>& ids, std::int32_t UserModel::*flag,
                           std::int32_t value) {
    for (const auto& user : lstFriend)
      if (std::ranges::count(ids, user->id)) user.Get()->*flag = value;
    verPool->reloadDataToVisibleCell();
  };
  switch (service) {
    case IAction::FRIEND_QUICK_GIFT:
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      OnClickRenew();
      break;
    case IAction::FRIEND_GET_BONUS:
      if (const auto asked = m_DataSender->Asked()) {
        // The id leaves the stored list, too, or the next SetData would raise the flag again
        // through RaiseFlags.
        std::erase(m_ListUserIdSendMeReward, asked->aLong[0]);
        mark(asked->aLong, &UserModel::hasRewardCanCollect, 0);
      }
      PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
      break;
    case IAction::FRIEND_SEND_REWARD:
      mark(Parse<CommonVector>(data).aLong, &UserModel::hasSendReward, 1);
      break;
    case IAction::FRIEND_DELETE: {
      const auto id = Parse<CommonVector>(data).aLong[0];
      Remove(lstFriend, id);
      // Without this the friend would return with the next SetData, which rebuilds lstFriend from
      // the context.
      Remove(GameContext::Instance().m_UserFriend, id);
      ShowFriends();
      break;
    }
  }
}

void PanelFriendList::OnClickSort() {
  sort = -sort;
  // With Bo and Cy online and Al offline, the first tap turns sort to 1 and gives Al, Bo, Cy; the
  // second gives Bo, Cy, Al. The constant parts of the tuples give both branches the same type.
  std::ranges::stable_sort(lstFriend, {}, [this](const auto& user) {
    return sort > 0 ? std::tuple(0, user->screenName, !user->online)
                    : std::tuple(user->online ? 0 : 1, user->screenName, false);
  });
  Show(lstFriend, true);
}

// ---- Search

void PanelSearch::SetData() {
  if (lstUser.empty()) m_DataSender->GetRecommendFriend();
}

void PanelSearch::OnClickFind() {
  if (inputId->GetText().empty())
    Toast::Tell("MSG_NEED_ENTER_USER_ID");
  else
    m_DataSender->FindFriend(inputId->GetText());
}

void PanelSearch::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  switch (service) {
    case IAction::FRIEND_RECOMMEND:
      lstUser = Read(data);
      Show(Utils::SortOnline(lstUser), true);
      break;
    case IAction::FRIEND_FIND:
      // The found players aren't kept in lstUser, so the list goes back to the recommended ones
      // once a request is sent.
      Show(Read(data), true);
      break;
    case IAction::FRIEND_SEND_REQUEST:
      Remove(lstUser, Parse<CommonVector>(data).aLong[0]);
      Show(lstUser, false);
      // Asks for new recommendations if that was the last one.
      SetData();
      break;
  }
}

// ---- Requests

void PanelRequest::SetData() {
  // Once loaded, the list is shown again without a request; an empty one is asked for each time.
  if (lstUser.empty())
    m_DataSender->GetListApply();
  else
    Show(lstUser, true);
}

void PanelRequest::OnClickClear() {
  List<std::int32_t> ids;
  for (const auto& user : lstUser) ids.push_back(Int32(user->id));
  m_DataSender->DeleteAllApply(ids);
}

void PanelRequest::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  switch (service) {
    case IAction::FRIEND_LIST_REQ:
      lstUser = Read(data);
      Show(Utils::SortOnline(lstUser), true);
      ShowCount();
      break;
    case IAction::FRIEND_RESPONES_APPLY:
      TakeAnswered(Parse<CommonVector>(data).aLong);
      Show(lstUser, false);
      ShowCount();
      break;
  }
}

// Pairs of a user and whether they are a friend now.
void PanelRequest::TakeAnswered(const List<std::int64_t>& answered) {
  auto& context = GameContext::Instance();
  // For {7, 1, 9, 0}, user 7 becomes a friend and 9 doesn't; both leave the list. Ids that are not
  // in it are skipped.
  for (int i = 0; i < Size(answered); i += 2) {
    const auto user = std::ranges::find(lstUser, answered[i], &UserModel::id);
    if (user == lstUser.end()) continue;
    context.isGetAllFriend = false;
    // The copy is made before the erase, which makes the iterator invalid.
    if (answered[i + 1] > 0) context.AddUserFriend((*user)->ShallowCopy());
    lstUser.erase(user);
  }
}

void PanelRequest::ShowCount() const {
  textCount->SetText(Label("LBL_REQUIRE_HAVE_CO_LON") + " " + Decimal(Size(lstUser)));
}

DESCRIBE_CLASS(FriendPanel)
DESCRIBE_CLASS(PanelFriendList)
DESCRIBE_CLASS(PanelSearch)
DESCRIBE_CLASS(PanelRequest)
