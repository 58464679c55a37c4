/*
 * Shows chat lines in a pooled list and opens a menu on their authors. SetUp teaches the list how
 * to fill and measure a row, and Show hands it the lines. The chat callback given to SetUp is
 * passed to each cell and from there to the menu, which calls it with the author.
 */
#include "social/chat/ChatItem.h"

#include "base/GameContext.h"
#include "model/ChatModel.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "social/chat/ChatRow.h"
#include "social/chat/PanelActionChat.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Chat {

void ChatItem::SetUp(ZURAZevo::UIPool::VerticalPoolGroup& list, Callback chat) {
  list.howToUseCellData<ChatItem, ChatModel>([chat](ChatItem& cell, const Ptr<ChatModel>& line) {
    cell.InitData(line);
    cell.SetClickChatWithFriend(chat);
  });
  list.howToUseCellSize([&list](int index) {
    // The height is measured on the prefab, whose text is overwritten for this; the row's own cell
    // is not needed.
    GameObject& row = *list.getCellPrefab(0);
    const auto line = list.getCellData(index).As<ChatModel>();
    const auto& text = Ref(row.GetComponent<ChatItem>())->textMessage;
    return Vector2{row.Size().x, HeightOfRow(row, *text, line->message, *line)};
  });
}

void ChatItem::Show(ZURAZevo::UIPool::VerticalPoolGroup& list, const List<Ptr<ChatModel>>& lines,
                    bool toLast) {
  list.setAdapter(Utils::GenListObject(lines), false);
  // Scrolling comes after the new lines are set, so that it goes to the last of these.
  if (toLast) list.scrollToLast(0);
}

void ChatItem::InitData(const Ptr<ChatModel>& chat) {
  m_ChatModel = chat;
  const auto& author = *chat->userModel;
  textUserName->SetText(author.screenName);
  textMessage->SetText(chat->message);
  textTime->SetText(chat->strTime);
  playerAvatar->SetData(*author.avatar, author.level);
}

void ChatItem::OnClickShowAction() {
  constexpr Vector2 kBeside{70, 0};
  const auto& author = m_ChatModel->userModel;
  const auto& context = GameContext::Instance();
  // The player's own lines open no menu.
  if (author->id == context.mUser->id) return;
  const auto menu = PanelActionChat::ShowUp(author, context.GetUserFriend(author->id) != nullptr);
  if (!menu) return;
  menu->SetClickChatWithFriend(m_Cb);
  menu->SetPosThisPanel(goBoxAction->Position() + kBeside);
}

DESCRIBE_CLASS(ChatItem)

}  // namespace Kaivern::Chat
