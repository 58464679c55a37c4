// The HTTP half of the network controller.
#include "base/Constants.h"
#include "base/Game.h"
#include "base/Languages.h"
#include "base/LanguagesHelper.h"
#include "engine/Http.h"
#include "engine/Log.h"
#include "engine/Time.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "shell/BaseScene.h"
#include "shell/NetworkController.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

namespace {

// The service id, least significant byte first.
Bytes FailedService(int id) {
  Bytes bytes;
  // The cast keeps the lowest 8 bits of each shifted value: 300 gives 44, 1, 0, 0.
  for (const int shift : {0, 8, 16, 24}) bytes += static_cast<char>(id >> shift);
  return bytes;
}

// Covers the scene while the player waits.
void CoverScene(bool value) {
  if (const auto& scene = Game::Instance().m_CurrentScene)
    value ? scene->ShowLoading() : scene->HideLoading();
}

void TellFailure(int serviceId) {
  // A failed login gets a message with a button; other services get only a passing toast.
  if (serviceId == IAction::LOGIN)
    Kaivern::Popup::PopupMessage::Notify(Label("MSG_SERVER_CONNECTION_FAILED_1"), "LBL_OK");
  else
    Toast::ShowUp(Format("Failed to receive service : {0}", serviceId));
}

// The address holds secrets and is never logged.
void Answered(int serviceId, HttpAnswer answer) {
  // Uncovered before the answer is passed on, so a cover put up while it is handled isn't taken
  // away again.
  CoverScene(false);
  if (answer.Ok()) {
    NetQueue::Receive(serviceId, std::move(answer.body));
    return;
  }
  TellFailure(serviceId);
  Log::Warning("--- Error: " + answer.error);
  // The failure enters the queue like an answer, under a service of its own. The body carries the
  // id of the request, so the receiver can tell which one failed.
  NetQueue::Receive(IAction::SERVICE_ERRROR_NETWORK, FailedService(serviceId));
}

}  // namespace

void NetworkController::StartHttpRequests() {
  for (const auto& [serviceId, url] : NetQueue::TakeHttpRequests()) {
    CoverScene(true);
    Http::SetLanguage(std::string(SetOf(Constants::DEFAULT_LANGUAGE).code));
    const auto elsewhere = Constants::TEST_TIME_OUT();
    // Only when a test address is set: a little under half of the requests then go there instead,
    // chosen at random for each one.
    const bool tryTimeOut = !elsewhere.empty() && Random::Int(0, 100) > 50;
    if (tryTimeOut) Log::Info("---- TEST TIME OUT WITH THIS REQUEST ----");
    // The connection timeout holds for test requests as well. The callback keeps its own copy of
    // the id, because the loop's variable may be gone when the answer comes.
    Http::Get(
        tryTimeOut ? elsewhere : url, Constants::CONNECTION_TIMEOUT,
        [serviceId = serviceId](HttpAnswer answer) { Answered(serviceId, std::move(answer)); });
  }
}
