/*
 * Offers the friends who have no stored chat yet and hands the chosen one to the callback. SetData
 * filters and sorts them and asks the server who is online; unless nobody is left, the rows appear
 * only when ProcessKEvent gets the answer.
 */
#include "social/chat/PopupSelectFriend.h"

#include <algorithm>

#include "base/GameContext.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "social/chat/StoredChats.h"
#include "social/friends/ItemCellFriends.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Chat {

Ref<PopupSelectFriend> PopupSelectFriend::ShowUp() {
  return OpenPopup<PopupSelectFriend>("Chat/Prefabs/PopupSelectFriend");
}

void PopupSelectFriend::OnCreate() {
  BasePopup::OnCreate();
  verPool->howToUseCellData<ItemCellFriends, UserModel>(
      [this](ItemCellFriends& cell, const Ptr<UserModel>& user) {
        cell.SetData(user, TAB_FRIENDS);
        cell.SetActionSelectToChatClick([this](const auto& chosen) {
          // The callback runs before closing, because this lambda needs the popup it belongs to.
          CallCopy(m_CbSelectFriend, chosen);
          ClosePopup();
        });
      });
  SetData();
}

void PopupSelectFriend::SetData() {
  // Filtering and sorting work on a copy of the list, so the order in GameContext stays as it is.
  lstUserFill = GameContext::Instance().m_UserFriend;
  std::erase_if(lstUserFill, [](const auto& user) { return StoredChats::Has(user->id); });
  if (lstUserFill.empty()) return verPool->setAdapter({});
  Utils::SortOnline(lstUserFill);
  List<std::int64_t> ids;
  for (const auto& user : lstUserFill) ids.push_back(user->id);
  m_DataSender->GetFriendStatus(ids);
}

void PopupSelectFriend::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::FRIEND_CHECK_ONGLINE) return;
  // The answer holds no ids and is matched by position: asked for 12 and 30, an answer of 1, 0
  // means that 12 is online. The shorter length bounds the loop.
  const auto online = Parse<CommonVector>(data).aLong;
  for (int i = 0; i < std::min(Size(online), Size(lstUserFill)); ++i)
    lstUserFill[i]->online = online[i] == 1;
  verPool->setAdapter(Utils::GenListObject(lstUserFill));
}

DESCRIBE_CLASS(PopupSelectFriend)

}  // namespace Kaivern::Chat
