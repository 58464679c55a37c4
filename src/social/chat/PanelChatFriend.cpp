/*
 * Runs the private chats: a strip of friends with stored conversations, and the lines of the
 * selected one. Selecting another friend clears the lines and requests the history, whose answer
 * fills them. A later line joins them if it belongs to the open conversation; otherwise a friend's
 * line marks its author as unread. Authors who are not yet among the player's friends wait in
 * unknown_ until TakeFriends tries them again. StoredChats decides who is listed when the strip is
 * reloaded, so it must be updated before that.
 */
#include "social/chat/PanelChatFriend.h"

#include <algorithm>

#include "base/GameContext.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "social/chat/ChatRow.h"
#include "social/chat/PopupSelectFriend.h"
#include "social/chat/StoredChats.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Chat {

// ---- Rows

ChatFriendData::ChatFriendData(const PbChatFriend& chat)
    : userId(chat.userId),
      message(chat.message),
      avatar(chat.avatar),
      userName(chat.name),
      level(chat.level),
      time(chat.time),
      timeAfterConvert(ChatHelper::SentAt(time)),
      chatType(userId == GameContext::Instance().mUser->id ? ChatFriendType::TYPE_ME
                                                           : ChatFriendType::TYPE_FRIEND) {}

// Makes the row that heads a day: 7 March reads "07/03". It has no author.
ChatFriendData::ChatFriendData(const Date& day)
    : message(Format("{0:D2}/{1:D2}", day.day, day.month)), timeAfterConvert(day) {}

void CellChatFriend::SetData(const ChatFriendData& line) {
  textMess->SetText(line.message);
  // Name, time and avatar are optional in a prefab; only the text must be there.
  if (textName) textName->SetText(line.userName);
  if (textTime) textTime->SetText(ChatHelper::TimeOfDay(line.timeAfterConvert));
  if (playerAvatar) playerAvatar->SetData(line.avatar, line.level);
}

void CellUserFriend::SetData(const Ptr<UserModel>& user, bool isSelected, bool hasNotify) {
  m_Data = user;
  goSelected->SetActive(isSelected);
  boxDelete->SetActive(isSelected);
  m_GoNotify->SetActive(hasNotify);
  // Counted in UTF-16 units. A name of 8 is shown whole until it is selected, then as its first 7
  // and "..".
  const int longest = isSelected ? 7 : 8;
  const std::string& name = user->screenName;
  textUserName->SetText(Utf16Length(name) > longest ? Utf16Prefix(name, longest) + ".." : name);
  SetGrey(*m_ImgIconOnOff, !user->online);
}

// ---- Friends

void PanelChatFriend::OnCreate() {
  MonoEventHandler::OnCreate();
  goBoxNewMess->SetActive(false);
  horiPoolListUser->howToUseCellData<CellUserFriend, UserModel>(
      [this](CellUserFriend& cell, const Ptr<UserModel>& user) {
        cell.SetData(user, IsOpen(user->id), unread_.contains(user->id));
        cell.SetClickShowChatCb([this](const auto& clicked) {
          Select(clicked);
          // Select does not redraw the strip, so the visible cells are reloaded to move the
          // highlight and drop the unread mark.
          horiPoolListUser->reloadDataToVisibleCell();
        });
        cell.SetClickDeleteChatCb([this](const auto& clicked) { DeleteChat(clicked); });
      });

  auto& lines = *m_VerPoolMessage;
  HideAtEnd(lines, goBoxNewMess);
  const auto row = [&lines](int index) -> GameObject& {
    const auto type = lines.getCellData(index).As<ChatFriendData>()->chatType;
    // Prefabs count from 0 and the line types used here from 1, so type 1 takes prefab 0.
    return *lines.getCellPrefab(static_cast<int>(type) - 1);
  };
  lines.howToUseCellPrefab([row](int index) { return &row(index); });
  lines.howToUseCellSize([&lines, row](int index) {
    // The prefab of the line's type serves as the measure, since kinds of rows may differ in size.
    GameObject& like = row(index);
    const auto line = lines.getCellData(index).As<ChatFriendData>();
    const auto& text = Ref(like.GetComponent<CellChatFriend>())->textMess;
    return Vector2{like.Size().x, HeightOfRow(like, *text, line->message, *line)};
  });
  lines.howToUseCellData<CellChatFriend, ChatFriendData>(
      [](CellChatFriend& cell, const Ptr<ChatFriendData>& line) { cell.SetData(*line); });
}

// Stores and marks the authors who are friends, then opens the conversation of the last of them.
// With no friend among them, last stays -1 and the reload picks the first in its order.
void PanelChatFriend::BringIn(const List<std::int32_t>& ids) {
  std::int64_t last = -1;
  for (const int id : ids) {
    if (!GameContext::Instance().GetUserFriend(id)) {
      unknown_.push_back(id);
      continue;
    }
    StoredChats::Add(id);
    unread_.insert(id);
    last = id;
  }
  LoadListUserChating(last);
}

// The waiting list is emptied before the ids are tried, because those still unknown are put back
// into it on the way.
void PanelChatFriend::TakeFriends() { TakeNews(std::exchange(unknown_, {})); }

// Who sees no conversation sees that of the author.
void PanelChatFriend::TakeNews(const List<std::int32_t>& authors) {
  if (IsActive() && !m_UserSelecting) return BringIn(authors);
  for (const int author : authors) NoteNews(author);
}

void PanelChatFriend::LoadListUserChating(std::int64_t selected) {
  lstUserChating.clear();
  for (const auto& user : GameContext::Instance().m_UserFriend)
    if (StoredChats::Has(user->id)) lstUserChating.push_back(user);
  // False sorts before true, so the selected friend leads, then those with unread lines, then
  // those online. Equals keep the order of the friend list.
  std::ranges::stable_sort(lstUserChating, {}, [&](const auto& user) {
    return std::tuple(user->id == selected, !unread_.contains(user->id), !user->online);
  });
  // With nobody listed the open conversation is closed. A negative id asks for whoever came first
  // in the sort.
  if (lstUserChating.empty())
    SelectNobody();
  else if (selected < 0)
    selected = lstUserChating[0]->id;
  const auto chosen = std::ranges::find(lstUserChating, selected, &UserModel::id);
  if (chosen != lstUserChating.end()) Select(*chosen);
  ShowUsers(lstUserChating, true);
  horiPoolListUser->scrollTo(static_cast<int>(chosen - lstUserChating.begin()), 0, true);
}

void PanelChatFriend::ShowUsers(const Users& users, bool toFirst) {
  horiPoolListUser->setAdapter(Utils::GenListObject(users), toFirst);
  goBoxInputMess->SetActive(!users.empty());
}

// The open conversation first, then those with news.
void PanelChatFriend::ShowByNews() {
  // Only a copy is sorted, so lstUserChating keeps its own order.
  Users users = lstUserChating;
  std::ranges::stable_sort(users, {}, [this](const auto& user) {
    return std::tuple(!IsOpen(user->id), !unread_.contains(user->id), !user->online);
  });
  ShowUsers(users, false);
}

bool PanelChatFriend::IsOpen(std::int64_t friendId) const {
  return m_UserSelecting && m_UserSelecting->id == friendId;
}

void PanelChatFriend::Select(const Ptr<UserModel>& user) {
  // Choosing the open conversation again leaves its lines in place until the fresh history
  // replaces them.
  if (!IsOpen(user->id)) SelectNobody();
  m_UserSelecting = user;
  unread_.erase(user->id);
  m_DataSender->ChatFriendGetListMess(user->id);
}

void PanelChatFriend::SelectNobody() {
  m_UserSelecting = nullptr;
  lstCurrChatMessData.clear();
  ShowLines(false);
}

// The next one takes its place.
void PanelChatFriend::DeleteChat(const Ptr<UserModel>& user) {
  const auto found = std::ranges::find(lstUserChating, user);
  if (found == lstUserChating.end()) return;
  // The erase yields the neighbour that moved up. From A, B, C, deleting B opens C, while deleting
  // C opens B, the new last one.
  const auto next = lstUserChating.erase(found);
  if (lstUserChating.empty()) {
    StoredChats::Clear();
    SelectNobody();
  } else {
    StoredChats::Remove(user->id);
    Select(next == lstUserChating.end() ? lstUserChating.back() : *next);
  }
  ShowUsers(lstUserChating, true);
}

void PanelChatFriend::AddFriendToChat() {
  if (const auto popup = PopupSelectFriend::ShowUp())
    popup->SetClickSelectFriendCb(WhileAlive(this, &PanelChatFriend::StartChat));
}

void PanelChatFriend::StartChat(const Ptr<UserModel>& user) {
  // Must come before the reload, which lists only friends with a stored chat.
  StoredChats::Add(user->id);
  LoadListUserChating(user->id);
}

// ---- Lines

void PanelChatFriend::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CHAT_FRIEND_LIST_MESS)
    TakeHistory(Parse<PbListChatFriend>(data));
  else if (service == IAction::CHAT_FRIEND)
    TakeLine(Make<ChatFriendData>(Parse<PbChatFriend>(data)));
}

void PanelChatFriend::TakeHistory(const PbListChatFriend& history) {
  const auto asked = m_DataSender->Asked();
  // A history that arrives after the player has moved to another conversation is dropped. An
  // answer with no known request is taken as meant for the open one.
  if (asked && !IsOpen(asked->aLong[0])) return;
  lstCurrChatMessData.clear();
  for (const PbChatFriend& chat : history.chats)
    lstCurrChatMessData.push_back(Make<ChatFriendData>(chat));
  ShowLines(true);
}

// The player's own line does not name the friend, but what it answers does.
std::int64_t PanelChatFriend::PartnerIn(const ChatFriendData& line) const {
  if (line.chatType == ChatFriendType::TYPE_FRIEND) return line.userId;
  if (const auto asked = m_DataSender->Asked()) return asked->aLong[0];
  return m_UserSelecting ? m_UserSelecting->id : -1;
}

void PanelChatFriend::TakeLine(const Ptr<ChatFriendData>& line) {
  // A friend's line for a conversation not in view becomes news; the player's own is ignored, as
  // it is no news to him.
  if (!IsActive() || !IsOpen(PartnerIn(*line))) {
    if (line->chatType == ChatFriendType::TYPE_FRIEND) TakeNews({line->userId});
    return;
  }
  // Read before the new line is shown, so it tells where the player was. After sending, the next
  // line shown scrolls to the end wherever he was, and the exchange limits that to one line.
  const bool isAtEnd = std::exchange(scrollToLastWhenInputMess, false) ||
                       IsAtEnd(*m_VerPoolMessage->getScrollRect());
  lstCurrChatMessData.push_back(line);
  // Someone reading older lines is not moved; a pointer to the new line appears instead.
  goBoxNewMess->SetActive(!isAtEnd);
  ShowLines(isAtEnd);
}

// Who has written comes right behind the first.
void PanelChatFriend::NoteNews(std::int64_t author) {
  const auto user = GameContext::Instance().GetUserFriend(author);
  if (!user) {
    // Kept for TakeFriends, since without the user's data there is no cell to show.
    unknown_.push_back(Int32(author));
    return;
  }
  StoredChats::Add(author);
  unread_.insert(author);
  // From A, B, C, a line by C gives A, C, B. An author who is already first stays there, and in an
  // empty list he takes place 0.
  if (lstUserChating.empty() || lstUserChating[0]->id != author) {
    std::erase_if(lstUserChating, [author](const auto& other) { return other->id == author; });
    lstUserChating.insert(lstUserChating.begin() + std::min(1, Size(lstUserChating)), user);
  }
  ShowByNews();
}

// Above the lines of each day stands its date.
void PanelChatFriend::ShowLines(bool toLast) {
  // Sorting by time keeps the lines of a day together, so its date appears once. Two lines of 7
  // March and one of 8 March make five rows.
  std::ranges::stable_sort(lstCurrChatMessData, {}, &ChatFriendData::time);
  List<Ptr<Record>> rows;
  const Date* day = nullptr;
  for (const auto& line : lstCurrChatMessData) {
    const Date& sent = line->timeAfterConvert;
    if (!day || !day->IsSameDay(sent)) rows.push_back(Make<ChatFriendData>(sent));
    // Points into a line that lstCurrChatMessData keeps alive throughout the loop.
    day = &sent;
    rows.push_back(line);
  }
  m_VerPoolMessage->setAdapter(std::move(rows), false);
  if (toLast) ScrollToLast();
}

void PanelChatFriend::ScrollToLast() { m_VerPoolMessage->scrollToLast(0); }

void PanelChatFriend::OnScrollToLast() {
  constexpr float kSeconds = 0.3f;
  m_VerPoolMessage->scrollToLast(kSeconds);
  goBoxNewMess->SetActive(false);
}

void PanelChatFriend::OnClickSendMessage() {
  // The check must see the text before it is cleared below: a line with text notes the time, and
  // an empty tap within a second of it is turned away.
  if (!m_UserSelecting || taps_.IsSecond(inputMessage->GetText())) return;
  m_DataSender->ChatFriendSendMessage(m_UserSelecting->id, inputMessage->GetText());
  inputMessage->SetText("");
  // Used up by TakeLine when the next line of this conversation arrives.
  scrollToLastWhenInputMess = true;
  const auto open = std::ranges::find(lstUserChating, m_UserSelecting->id, &UserModel::id);
  // Moves the open friend to the front and keeps the others in order: A, B, C with C open becomes
  // C, A, B.
  if (open != lstUserChating.end()) std::rotate(lstUserChating.begin(), open, open + 1);
  ShowUsers(lstUserChating, true);
}

DESCRIBE_CLASS(CellChatFriend)
DESCRIBE_CLASS(CellUserFriend)
DESCRIBE_CLASS(PanelChatFriend)

}  // namespace Kaivern::Chat
