#include "base/Game.h"

#include "net/HttpSender.h"
#include "shell/NetworkController.h"
#include "net/XSocket.h"
#include "shell/BaseScene.h"
#include "base/GameContext.h"

void Game::Initialize() {
  Singleton::Initialize();
  session = Make<XSocket>();
  http = Make<HttpSender>();
}

void Game::ProcessKEvent(int eventId, std::optional<Bytes> datas) {
  NetworkController::Receive(eventId, std::move(datas));
}

bool Game::CheckCurrScene(SceneName sceneName) const {
  const auto is = [this](std::string_view className) {
    const Type* type = Type::Named(className);
    return m_CurrentScene && type && m_CurrentScene->DynamicType().IsA(*type);
  };
  switch (sceneName) {
    case SceneName::HomeScene:
      return is("HomeScene");
    case SceneName::GuildScene:
      return is("RoomScene") && GameContext::Instance().roomType == RoomType::CLAN;
    case SceneName::BaseCampScene:
      return is("BaseCampScene");
    case SceneName::FarmScene:
      return is("FarmScene");
    case SceneName::LoginScene:
      return is("LoginScene");
  }
  return false;
}

bool Game::BlockMove() const {
  return m_CurrentScene && m_CurrentScene->DynamicType().name == "HomeScene" && popupActive.empty();
}
