/*
 * Turns the JSON messages of a native sign-in service into typed results for NativeDataReceivedCb.
 * HandleNativeData parses a message, logs it without the token and picks the result by its action.
 * A successful sign-in first opens PopupSDKSignIn, and its result follows when that panel delivers
 * the account; the other known outcomes are dispatched at once.
 */
#include "boot/QvexNativeDataProcessor.h"

#include "base/GameContext.h"
#include "boot/PopupSDKSignIn.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "model/UserModel.h"

using namespace SDKBrumel;

namespace SDKQvex {

namespace {

constexpr std::string_view kToken = "access_token";  // never logged

template <class Result>
Result Outcome(bool isSuccess) {
  // The constructor of the Result sets actionId, so isSuccess is left to fill; message stays
  // empty.
  Result result;
  result.isSuccess = isSuccess;
  return result;
}

}  // namespace

Ref<QvexNativeDataProcessor> QvexNativeDataProcessor::Instance() {
  if (GameObject* present = FindObject(GAME_OBJECT_NAME))
    return present->GetComponent<QvexNativeDataProcessor>();
  GameObject* made = GameObject::New(GAME_OBJECT_NAME);
  KeepAcrossScenes(made);
  return made->AddComponent<QvexNativeDataProcessor>();
}

void QvexNativeDataProcessor::HandleNativeData(std::string text) {
  Json message;
  try {
    message = Json::Parse(text);
  } catch (const ReadError&) {  // which may quote the token
    return Log::Error("---- NativeDataProcessor - ERROR: the message is no JSON");
  }
  Log::Info("---- NativeDataProcessor - Data:" + message.TextWithout(kToken));
  const auto action = message["action"].Text();
  const auto data = message["data"];
  Log::Info("--- SDK Action - Action:" + action);
  Log::Info("--- SDK Action - Data:" + Decimal(data.Size()));
  for (const auto& name : data.Names())
    if (name != kToken) Log::Info(Format("      - {0}:{1}", name, data[name].Text()));

  // Success is the exact text true; whatever else stands there counts as a failure.
  const bool isSuccess = data["success"].Text() == "true";
  if (action == SDKAction::INIT_SDK)
    Dispatch(Outcome<SDKInitResult>(isSuccess));
  else if (action == SDKAction::SIGN_OUT)
    Dispatch(Outcome<SDKSignOutResult>(isSuccess));
  else if (action == SDKAction::DELETE_ACCOUNT)
    Dispatch(Outcome<SDKDeleteAccountResult>(isSuccess));
  else if (action != SDKAction::SIGN_IN)
    Log::Error("---- NativeDataProcessor - ERROR:Unkown action:" + action);
  else if (isSuccess)
    OpenSignIn(data);
  else
    Dispatch(Outcome<SDKSignInResult>(false));
}

void QvexNativeDataProcessor::Dispatch(const SDKActionResult& result) const {
  // cref hands on the object itself. A copy made as the base type would lose the kind that
  // SDKManager finds by dynamic_cast, and siginJSONData with it.
  CallCopy(NativeDataReceivedCb, std::cref(result));
}

// The result comes when the panel has got the account.
void QvexNativeDataProcessor::OpenSignIn(const Json& data) {
  auto& context = GameContext::Instance();
  context.m_SDKUserName = data["user_name"].Text();
  // Before there is a user, the name alone is kept, in the context.
  if (context.mUser)
    context.mUser->SetSDKUser(ToInt64(data["user_id"].Text()), context.m_SDKUserName);
  // The callback holds a Ref and checks it before it dispatches, because the panel may outlive
  // this component.
  PopupSDKSignIn::ShowPanel()->ServerGameSignInDataReceiveCb =
      [processor = Ref(this)](const std::string& account) {
        auto result = Outcome<SDKSignInResult>(true);
        result.siginJSONData = account;
        if (processor) processor->Dispatch(result);
      };
}

DESCRIBE_CLASS(QvexNativeDataProcessor)

}  // namespace SDKQvex
