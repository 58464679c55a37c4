// Which scene comes next.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "engine/World.h"
#include "model/ChatModel.h"
#include "shell/NetworkController.h"
#include "shell/Utils.h"

namespace {

// The name is only a view, so it must point at a literal or at other text that lives long enough.
struct RoomScene {
  std::string_view name;
  bool showLoading;
};

RoomScene SceneOf(RoomType room) {
  switch (room) {
    case RoomType::HOME: {
      // Going home shows the loading screen only when the player comes from one of these scenes.
      constexpr std::array kFar = {"FarmScene", "RoomScene", "BossScene", "BaseCampScene"};
      return {"HomeScene", std::ranges::find(kFar, World::SceneName()) != kFar.end()};
    }
    case RoomType::CAMPAIGN:
      // The campaign has two scenes: a sub id of 0 leads to RoomScene, any other to BaseCampScene.
      return {GameContext::Instance().m_SubId != 0 ? "BaseCampScene" : "RoomScene", false};
    case RoomType::SELECT_GOD:
    case RoomType::SHOP:
    case RoomType::ARENA:
      return {"RoomScene", false};
    case RoomType::FARM:
      return {"FarmScene", true};
    case RoomType::CLAN:
    case RoomType::TOWER:
      return {"RoomScene", true};
    case RoomType::CLAN_BOSS:
    case RoomType::THUNDER_GOD_RAIJIN:
    case RoomType::SAND_GOD_SUHIJINI:
    case RoomType::FLAME_GOD_KAGUTSUCHI:
    case RoomType::POLLUTED_WATER_GOD_OGAMA:
      return {"BossScene", false};
    case RoomType::ARENA_II:
      return {"ArenaScene", false};
    // Every room without a case of its own ends up in LuaScene.
    default:
      return {"LuaScene", false};
  }
}

}  // namespace

void Utils::LoadScene(std::string_view name, RoomType roomType, bool showLoading) {
  // The layer count starts over with each scene, before anything in the new one can use it.
  StaticData::m_LayerOrderCurrent = 1;
  // Test accounts live elsewhere.
  if (GameContext::Instance().cpTest && name == "HomeScene") name = "HomeScene2";
  NetworkController::Instance()->LoadScene(name, roomType, showLoading);
}

// The room must already be set in GameContext. The call goes through the other overload, so the
// swap of the home scene applies here as well.
void Utils::LoadScene() {
  const RoomType room = GameContext::Instance().roomType;
  const auto [name, showLoading] = SceneOf(room);
  LoadScene(name, room, showLoading);
}

// Without the controller object in the scene this logs an error and leaves the connection alone. A
// socket that is already connected is not connected again.
void Utils::CreateNetWork() {
  if (!FindObject("NetworkController")) return Log::Error("Null NetController");
  const auto& session = Game::Instance().session;
  if (!session->IsSocketConnected()) session->Connect();
}

Routine Utils::CheckConnect(Component*) {
  CreateNetWork();
  co_await While([] { return Game::Instance().session->IsSocketConnected(); });
}

void Utils::LogOut() {
  const auto& session = Game::Instance().session;
  // While connected this only sends the logout and changes no scene itself. Without a connection
  // nobody could answer, so the login scene is loaded directly.
  if (session->IsSocketConnected())
    session->Logout();
  else
    LoadScene("LoginScene", RoomType::NULL_, false);
  // The chat cache and the music are cleared in both cases, so the next player does not see the
  // former one's server chat.
  Kaivern::Chat::ChatHelper::ClearAllCachedMessByChatMode(ChatMode::MODE_SERVER);
  SoundManager::GetInstance().StopBackgroundMusic();
}
