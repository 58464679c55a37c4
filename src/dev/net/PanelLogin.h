#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

class MultiUserScene;
class User;
struct PbLoginGame;

// Signs one user of the scene in and enters the game with him.
class PanelLogin : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ShowUp(int userId);  // that one is the current user then
  void ButtonLoginClick();
  void ButtonCloseClick() { SetActive(false); }

  std::string ip;  // of the game server
  std::int32_t port = 0;

  DESCRIBED_CLASS(PanelLogin, MonoEventHandler, m_InputUsername, m_InputPassword, serverId,
                  ButtonLoginClick, ButtonCloseClick)

 private:
  void EnterGame(const Bytes& account);
  void ShowUser(const PbLoginGame& login);

  Ref<MultiUserScene> controller;
  Ref<User> user_;
  Ref<InputField> m_InputUsername, m_InputPassword;
  std::int32_t serverId = 1;
};
