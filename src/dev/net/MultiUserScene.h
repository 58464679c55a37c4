#pragma once
#include "engine/Graphics.h"
#include "shell/MonoEventHandler.h"

class PanelLogin;
class User;

// Talks to the game server by hand, with several accounts at once.
class MultiUserScene : public MonoEventHandler {
 public:
  static MultiUserScene& Of(const Component& part);

  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  User& GetUser() const;  // the current one, for whom commands are sent
  void SetText(int user, std::string_view text) { aData[user]->SetText(text); }
  void SendProto(int service, std::optional<Bytes> payload);
  void SendURL(int service, std::string_view url);
  void ButtonReloadClick();
  void BlockSend();  // until something is heard, 7 s at most

  std::int32_t curPlayerId = 0;
  Ref<PanelLogin> signingIn;  // pressed last; answers to a sign-in are for it

  DESCRIBED_CLASS(MultiUserScene, MonoEventHandler, aUser, aData, goBlock, ButtonReloadClick)

 private:
  List<Ref<User>> aUser;
  List<Ref<Text>> aData;  // what each user's sign-in answered
  Ref<GameObject> goBlock;
};
