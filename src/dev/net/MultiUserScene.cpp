/*
 * Sends commands for the chosen user and covers the screen with a block while an answer is
 * awaited. SendProto and SendURL hand the command over and then raise the block; ProcessKEvent
 * lowers it on the next event, whatever its service, and logs the payload.
 */
#include "dev/net/MultiUserScene.h"

#include "dev/net/AnswerText.h"
#include "dev/net/PanelLogin.h"
#include "dev/net/User.h"
#include "engine/Log.h"
#include "net/HttpSender.h"

namespace {

constexpr float kLongestBlock = 7;
constexpr std::string_view kUnblock = "unblock";

}  // namespace

MultiUserScene& MultiUserScene::Of(const Component& part) {
  return *Ref(part.gameObject().GetComponentInParents<MultiUserScene>());
}

void MultiUserScene::OnCreate() {
  MonoEventHandler::OnCreate();
  // The id is the place in aUser, the same numbering that curPlayerId uses.
  for (int i = 0; i < Size(aUser); ++i) aUser[i]->id = i;
}

void MultiUserScene::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  goBlock->SetActive(false);
  // A payload that cannot be turned into text costs only its log entry; the error's message is
  // logged instead.
  try {
    Log::Info(AnswerText::ForLog(service, data ? *data : Bytes()));
  } catch (const std::exception& error) {
    Log::Info(error.what());
  }
}

User& MultiUserScene::GetUser() const { return *aUser[curPlayerId]; }

void MultiUserScene::SendProto(int service, std::optional<Bytes> payload) {
  GetUser().SendProto(service, std::move(payload));
  BlockSend();
}

void MultiUserScene::SendURL(int service, std::string_view url) {
  GetUser().http->SendURL(service, url);
  BlockSend();
}

void MultiUserScene::BlockSend() {
  goBlock->SetActive(true);
  // Without this, a send 5 s after another would be unblocked by the older timer after just 2 s.
  CancelDelayed(kUnblock);
  CallDelayed(
      kLongestBlock, [this] { goBlock->SetActive(false); }, kUnblock);
}

void MultiUserScene::ButtonReloadClick() {
  for (const auto& user : aUser) user->Reload();
  for (const auto& text : aData) text->SetText("");
}

DESCRIBE_CLASS(MultiUserScene)
