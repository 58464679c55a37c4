#pragma once
#include <future>

#include "engine/Graphics.h"
#include "net/XSocket.h"

class HttpSender;
class PanelLogin;

// An account of the scene, with connections of its own.
class User : public Component {
 public:
  void OnCreate() override;
  void OnDestroy() override { Disconnect(); }
  void OnQuit() override { Disconnect(); }

  void ButtonAddClick();   // signs in, and connects unless that is done or under way
  void ButtonIconClick();  // composes a command
  void LoginGame(const std::string& username, int serverId);
  void SetName(const std::string& name);  // it is logged in
  void SendProto(int service, std::optional<Bytes> payload);
  void Reload();

  std::int32_t id = 0;  // its place among the scene's users
  std::string session;  // of the sign-in, then of the login
  Ptr<XSocket> socket;
  Ptr<HttpSender> http;

  DESCRIBED_CLASS(User, Component, goAdd, goIcon, goLogin, goSendData, textName, ButtonAddClick,
                  ButtonIconClick)

 private:
  static void ConectNetwork(const Ptr<XSocket>& socket, const std::string& ip, int port);
  bool IsConnecting() const;
  void Disconnect();

  Ref<GameObject> goAdd, goIcon, goSendData;
  Ref<PanelLogin> goLogin;
  Ref<Text> textName;
  std::future<void> threadConnect;  // of the last attempt
};
