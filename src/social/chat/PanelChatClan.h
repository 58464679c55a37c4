#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"
#include "social/chat/ChatItem.h"

namespace Kaivern::Chat {

// The clan's tab.
class PanelChatClan : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  void SetUp(ChatItem::Callback chat) { ChatItem::SetUp(*m_VerScrollView, std::move(chat)); }
  void ShowChat(bool toLast);  // asks for the history when there is none
  void ButtonSendChatClick();

  DESCRIBED_CLASS(PanelChatClan, MonoEventHandler, m_VerScrollView, m_InputChat,
                  ButtonSendChatClick)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerScrollView;
  Ref<InputField> m_InputChat;
};

}  // namespace Kaivern::Chat
