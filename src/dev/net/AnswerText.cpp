/*
 * Turns server answers into text and takes the session out on the way. ForLog chooses by service
 * number: zero and below is treated as a web answer, the two sign-in services are decoded,
 * stripped and encoded again, and the rest is quoted as it came.
 */
#include "dev/net/AnswerText.h"

#include "engine/Json.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/UserMessages.h"

namespace {

constexpr std::string_view kSession = "sessionId";

Bytes WithoutSession(const Bytes& answer) {
  auto login = PbMethodSerializer::Deserialize<PbLoginGame>(answer);
  login.session.clear();
  return PbMethodSerializer::Serialize(login);
}

}  // namespace

std::string AnswerText::OfHttp(const Bytes& answer) {
  std::string text = ValidUtf8(answer);
  // Parses just texts that contain the name, so other answers need not be JSON.
  return Contains(text, kSession) ? Json::Parse(text).TextWithout(kSession) : text;
}

std::string AnswerText::OfLogin(PbLoginGame login) {
  login.session.clear();
  return WriteJson(login);
}

std::string AnswerText::ForLog(int service, const Bytes& answer) {
  if (service <= 0) return OfHttp(answer);
  const bool isLogin = service == IAction::LOGIN_GAME || service == IAction::CREATE_NAME;
  return QuotedJson(isLogin ? WithoutSession(answer) : answer);
}
