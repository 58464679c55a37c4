/*
 * Answers questions about the current scene from its registered class, held in sceneType, so code
 * that asks by SceneName depends on the class names spelled here.
 */
#include "base/Game.h"

#include "base/GameContext.h"
#include "net/HttpSender.h"
#include "net/NetQueue.h"
#include "net/XSocket.h"

void Game::Initialize() {
  Singleton::Initialize();
  session = Make<XSocket>();
  http = Make<HttpSender>();
}

void Game::ProcessKEvent(int eventId, std::optional<Bytes> datas) {
  NetQueue::Receive(eventId, std::move(datas));
}

bool Game::CheckCurrScene(SceneName sceneName) const {
  const auto is = [this](std::string_view className) {
    const Type* type = Type::Named(className);
    return m_CurrentScene && type && sceneType->IsA(*type);
  };
  switch (sceneName) {
    case SceneName::HomeScene:
      return is("HomeScene");
    case SceneName::GuildScene:
      // The class alone is not enough: a RoomScene with a room type other than CLAN gives false.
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
  // Compares the exact class name, so unlike in CheckCurrScene a class derived from HomeScene does
  // not count.
  return m_CurrentScene && sceneType->name == "HomeScene" && popupActive.empty();
}
