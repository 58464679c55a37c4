#pragma once
#include <functional>
#include <optional>

#include "base/Singleton.h"
#include "model/EnumType.h"
#include "net/INetEventHandler.h"

class BasePopup;
class BaseScene;
struct BonusModel;
class HttpSender;
class XSocket;

// The hub of the process: the session, the receivers, the current scene and the open popups.
class Game : public Singleton<Game> {
 public:
  void Initialize() override;

  // Queues an event; the next frame offers it to every receiver. Callable from any thread.
  static void ProcessKEvent(int eventId, std::optional<Bytes> datas = std::nullopt);

  bool CheckCurrScene(SceneName sceneName) const;
  bool BlockMove() const;  // at home with no popup open

  Ptr<XSocket> session;
  Ptr<HttpSender> http;
  EventReceivers handler;
  Ref<BaseScene> m_CurrentScene;    // the scene script created last
  const Type* sceneType = nullptr;  // its class
  Ref<GameObject> m_CurrCanvas;
  bool hasLoginRequire = true;
  List<Ref<BasePopup>> popupActive;  // in opening order, without notices

  // Runs after a received reward has been applied to the holdings.
  std::function<void()> updateResource;
  std::function<void(const BonusModel&)> addBonusBattle;
  std::function<void(int, int)> numTowerKill;
};
