// What the messages of the server do whatever screen is open.
#include "engine/Json.h"
#include "engine/Log.h"
#include "model/UserDataModel.h"
#include "net/IAction.h"
#include "net/NetworkController.h"
#include "proto/Envelopes.h"
#include "shell/Game.h"
#include "shell/GameContext.h"
#include "shell/TimeUtils.h"
#include "world/BuffAllInfo.h"

namespace {

// Applies a server message to the state shared through GameContext, or leaves for the login scene,
// and then offers the same message to the handler. ProcessPackage picks the effect by id; the
// store's answer is read as JSON, the other payloads used here as a CommonVector. An exception on
// the way keeps the message from being offered.
CommonVector Vector(const Bytes* data) { return XSocket::parse<CommonVector>(data); }

void SetStoreVisibility(const Bytes* answer) {
  // An absent or empty answer leaves the flag as it was.
  if (!answer || answer->empty()) return;
  const Json status = Json::Parse(*answer)["status"];
  if (!status.Exists()) throw std::invalid_argument("the store's answer has no status");
  GameContext::Instance().isShowIap = status.Int() == 0;
}

void LeaveForLogin() {
  Game::Instance().session->DisconnectSocket();
  NetworkController::Instance()->LoadScene("LoginScene", RoomType::NULL_, false);
}

void SetBuffs(const List<std::int64_t>& values) {
  auto buffs = Make<BuffAllInfo>();
  buffs->drop = Int32(values[0]);
  buffs->gold = Int32(values[1]);
  buffs->exp = Int32(values[2]);
  buffs->animBuff = Int32(values[3]);
  const auto now = TimeUtils::CurrentTimeSeconds();
  // Pairs follow the four fixed values: with now at 1000, the pair 7, 60 is stored as 7, 60, 1060.
  // A last value without a partner is skipped.
  for (int i = 4; i + 1 < Size(values); i += 2)
    buffs->lstBuff.push_back({Int32(values[i]), Int32(values[i + 1]), Int32(now + values[i + 1])});
  // Replaces the whole earlier set, so a buff missing from the message is gone.
  GameContext::Instance().m_BuffAllInfo = buffs;
}

void SetTutorial(std::int64_t id) {
  // Without user data the id is dropped, not kept for later.
  if (const auto& progress = GameContext::Instance().mUserData)
    progress->currTutorialId = Int32(id);
}

}  // namespace

void NetworkController::ProcessPackage(int id, const Bytes* data) {
  switch (id) {
    case IAction::CHECK_IP:
      SetStoreVisibility(data);
      break;
    case IAction::LOGOUT:
      LeaveForLogin();
      break;
    case IAction::DEBUG_ERROR:
      Log::Error(Vector(data).aString[0]);
      break;
    case IAction::BUFF_INFO:
      SetBuffs(Vector(data).aLong);
      break;
    case IAction::TUTORIAL_STATUS:
      SetTutorial(Vector(data).aLong[0]);
      break;
  }
  // Reached by ids without a case too.
  Game::Instance().handler.Offer(id, data);
}
