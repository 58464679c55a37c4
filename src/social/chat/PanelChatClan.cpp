/*
 * Shows the clan's chat from the lines in StaticData and sends new ones. An event only triggers a
 * redraw, and a hidden panel skips even that, so ShowChat has to be called when it appears.
 */
#include "social/chat/PanelChatClan.h"

#include "base/StaticData.h"
#include "model/ChatModel.h"
#include "social/chat/ChatRow.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Chat {

// The scene keeps the lines.
void PanelChatClan::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (!IsActive()) return;
  if (service == IAction::CHAT_CLAN_HISTORY)
    ShowChat(true);
  else if (service == IAction::CHAT_CLAN_SEND_MESS)
    ShowChat(IsAtEnd(*m_VerScrollView->getScrollRect()));
}

void PanelChatClan::ShowChat(bool toLast) {
  // Null means the history has not been loaded: it is requested, and an empty list stands in until
  // CHAT_CLAN_HISTORY arrives.
  const auto& lines = StaticData::m_ListChatClanModel;
  if (!lines) m_DataSender->ChatClanList();
  ChatItem::Show(*m_VerScrollView, lines ? *lines : List<Ptr<ChatModel>>(), toLast);
}

void PanelChatClan::ButtonSendChatClick() {
  // Copied before the field is cleared. Input of blanks alone is cleared but not sent.
  const std::string text(Trim(m_InputChat->GetText()));
  m_InputChat->SetText("");
  if (!text.empty()) m_DataSender->ChatClanSendMess(text);
}

DESCRIBE_CLASS(PanelChatClan)

}  // namespace Kaivern::Chat
