#include "shell/NetworkController.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "engine/Time.h"
#include "engine/World.h"
#include "model/PlayerInventory.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "proto/Envelopes.h"
#include "shell/BaseScene.h"
#include "shell/OpenPopup.h"
#include "ui/popups/PopupLoadingScene.h"
#include "ui/popups/SlideMessage.h"
#include "ui/popups/Toast.h"

namespace {

constexpr float kShortestSceneChange = 0.5f;
constexpr float kLongestSpinner = 10;
constexpr float kBetweenAnnouncements = 2;

const bool isShown = [] {
  NetQueue::showSpinner = [](float delay) {
    NetworkController::Instance()->ShowLoadingByTime(delay);
  };
  return true;
}();

}  // namespace

void NetworkController::OnStart() {
  m_ActionUpdate =
      engine::Make<ActionRepeatTimer>(kBetweenAnnouncements, [this] { CheckMsgSlide(); });
}

void NetworkController::OnFrame() {
  Game::Instance().session->RememberLogin();
  StartHttpRequests();
  DeliverReceived();
  CountLoadingTime();
  m_ActionUpdate->UpdateTimer(Time::DeltaTime());
  CheckNextDay();
  CheckPacks();
}

// An entry has left the queue before it is delivered: an error in it does not bring it back.
void NetworkController::DeliverReceived() {
  while (IsDelivering()) {
    const auto event = NetQueue::Take();
    if (!event) return;
    const int id = event->action.actionId;
    const auto& data = event->action.data;
    // A step of a lesson answers nothing.
    if (!XSocket::CheckServiceBlockLoading(id) && id != IAction::TUTORIAL_ACTION) HiddenLoading();
    try {
      ProcessPackage(id, data ? &*data : nullptr, event->isBehind);
    } catch (...) {
      World::LogError(&gameObject(), "event " + Decimal(id));
      throw;
    }
  }
}

void NetworkController::LoadScene(std::string_view nextScene, RoomType roomType, bool showLoading) {
  GameContext::Instance().roomType = roomType;
  changeScene = true;
  const auto screen = showLoading ? PopupLoadingScene::ShowUp(nextScene) : nullptr;
  if (!screen) World::LoadScene(nextScene);
  resuming_.Stop();
  resuming_ = ResumeDelivery(screen);
}

// The screen goes when the new scene is there or its load has failed; what comes for it waits.
Routine NetworkController::ResumeDelivery(Ref<PopupLoadingScene> screen) {
  const auto isLoading = [screen] { return IsShown(screen); };
  co_await Seconds(kShortestSceneChange);
  co_await While(isLoading);
  changeScene = false;
  PopupLoadingScene::PrepareNext();
}

void NetworkController::ShowLoadingByTime(float delay) {
  if (!IsLoading)
    CallDelayed(
        delay, [this] { ShowLoadingNow(); }, "ShowLoadingNow");
}

void NetworkController::ShowLoadingNow() {
  IsLoading = true;
  CancelDelayed("ShowLoadingNow");
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->ShowLoading();
}

void NetworkController::HiddenLoading() {
  timeCount = 0;
  IsLoading = false;
  CancelDelayed("ShowLoadingNow");
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->HideLoading();
}

void NetworkController::onCannotReceiveDataCallback(NetControllerDelegate callback) {
  m_CannotReceiveDataCB = std::move(callback);
}

void NetworkController::CountLoadingTime() {
  if (!IsLoading) return;
  timeCount += Time::DeltaTime();
  if (timeCount < kLongestSpinner) return;
  HiddenLoading();
  Toast::Tell("MSG_CANNOT_RECEIVE_DATA");
  if (const auto callback = std::exchange(m_CannotReceiveDataCB, nullptr)) callback();
}

// The server counts by calendar days.
void NetworkController::CheckNextDay() {
  auto& lastLogin = GameContext::Instance().m_LastDateLogin;
  const auto now = WallClock::Milliseconds();
  if (WallClock::Local(now).IsSameDay(WallClock::Local(lastLogin))) return;
  const auto& session = Game::Instance().session;
  session->UpdateNextDay();
  lastLogin = now;
  session->GetNotifyStatus();
}

// What was bought for a time ends while the game is open, too; the screens hear of it by the
// answer.
void NetworkController::CheckPacks() {
  if (PlayerInventory::Instance().RemoveEndedPacks())
    Game::Instance().session->GetListPackPuchased();
}

// Made when it is first needed, and again after a scene has taken it away.
const Ref<SlideMessage>& NetworkController::GetSliderMessage() {
  if (!slideMessage)
    slideMessage = MakeFromPrefab<SlideMessage>("SlideMessage/Prefabs/SlideMessage", nullptr);
  return slideMessage;
}

void NetworkController::CheckMsgSlide() {
  if (messageSlide.empty() || GetSliderMessage()->isActive) return;
  slideMessage->TurnOn(std::exchange(messageSlide, {}));
}
