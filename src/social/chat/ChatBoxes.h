#pragma once
// Boxes over a character in a room; its script shows them. They go by themselves.
#include "engine/Graphics.h"
#include "shell/MonoEventHandler.h"

namespace Kaivern::Chat {

class TimedBox : public MonoEventHandler {
 public:
  void OnFrame() override;

  DESCRIBED_CLASS(TimedBox, MonoEventHandler)

 protected:
  explicit TimedBox(float seconds) : m_TimeLiveMax(seconds) {}
  void Appear();

 private:
  float m_TimeLiveMax, m_TimeLiveCurr = 0;  // seconds
};

// What the character says.
class ChatBoxPlayer : public TimedBox {
 public:
  ChatBoxPlayer() : TimedBox(5) {}
  void SetDataAndGoUp(std::string_view text, int bubble);

  DESCRIBED_CLASS(ChatBoxPlayer, TimedBox, textChat, bgr, SetDataAndGoUp)

 private:
  Ref<Text> textChat;
  Ref<Image> bgr;
};

// What can be done with the player who stands there.
class ActionBoxPlayer : public TimedBox {
 public:
  ActionBoxPlayer() : TimedBox(7) {}
  void ProcessKEvent(int service, const Bytes* data) override;
  void ShowBox(std::int64_t userId);
  void OnClickAddFriend() { m_DataSender->AddFriend(m_UserId); }
  void OnClickChat();
  void OnClickSendMail();
  void OnClickClose() { SetActive(false); }

  DESCRIBED_CLASS(ActionBoxPlayer, TimedBox, goBtnAdd, goBtnChat, goBtnSendMail, ShowBox,
                  OnClickAddFriend, OnClickChat, OnClickSendMail, OnClickClose)

 private:
  Ref<GameObject> goBtnAdd, goBtnChat, goBtnSendMail;
  std::int64_t m_UserId = -1;
  bool isAsking_ = false;  // for the user to chat with
};

}  // namespace Kaivern::Chat
