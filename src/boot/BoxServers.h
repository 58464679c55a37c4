#pragma once
#include <thread>

#include "engine/Graphics.h"
#include "model/ServerModel.h"
#include "shell/MonoEventHandler.h"

namespace Kaivern::Login {

// The game server that the player is about to enter, and the way in.
class BoxServers : public MonoEventHandler {
 public:
  void OnFrame() override;
  void OnDestroy() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  // Chooses the server where the account was last, or has a character.
  void SetListServer(const List<Ptr<ServerModel>>& servers);
  void SelectServer(const Ptr<ServerModel>& server);
  void ButtonEnterClick();
  void ButtonSelectServerClick();
  void ButtonBackClick();

  std::function<void()> cb_showLogin;  // back to the sign-in

  static inline List<Ptr<ServerModel>> m_LstServerInfo;  // as the account server last told it

  DESCRIBED_CLASS(BoxServers, MonoEventHandler, m_TextServerName, m_TextServerStatus, m_ImgStatus,
                  m_GoTagNew, ButtonEnterClick, ButtonSelectServerClick, ButtonBackClick)

 private:
  static void ConectNetwork(std::stop_token stop, const Ptr<XSocket>& session,
                            const std::string& address, int port);
  void CallLogin();

  Ref<Text> m_TextServerName, m_TextServerStatus;
  Ref<Image> m_ImgStatus;
  Ref<GameObject> m_GoTagNew;
  bool canLogin = true;        // no attempt is under way
  std::jthread threadConnect;  // of the present attempt, until it has an end
};

}  // namespace Kaivern::Login
