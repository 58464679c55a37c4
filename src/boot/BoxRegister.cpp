/*
 * Checks a new account on the client before it is sent to the account server. ButtonRegisterClick
 * trims the fields and asks FindMistake for the first broken rule; it then shows that rule as a
 * toast, or sends the request and puts the scene into its loading state.
 */
#include "boot/BoxRegister.h"

#include <algorithm>

#include "base/Game.h"
#include "net/HttpSender.h"
#include "shell/BaseScene.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Login {

namespace {

bool HasGoodLength(std::string_view text) {
  const int length = Utf16Length(text);
  return length >= 4 && length <= 25;
}

// What is wrong with the account, or "".
std::string_view FindMistake(std::string_view name, std::string_view password,
                             std::string_view again) {
  // The order decides what the player is told: "abc" with two different passwords is reported for
  // its length, not for the mismatch.
  if (!HasGoodLength(name)) return "MSG_RULE_USERNAME";
  if (password != again) return "MSG_PASSWORD_ERROR";
  if (!HasGoodLength(password)) return "MSG_RULE_PASSWORD";
  if (!BoxRegister::isUserName(name)) return "MSG_RULE_USERNAME_1";
  if (!BoxRegister::isPassword(password)) return "MSG_RULE_PASSWORD_1";
  return "";
}

}  // namespace

bool BoxRegister::isUserName(std::string_view text) {
  // An empty text passes here and in isPassword; FindMistake has refused it by its length before.
  return std::all_of(text.begin(), text.end(), [](char c) {
    return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
  });
}

bool BoxRegister::isPassword(std::string_view text) {
  // This is printable ASCII without the space, so "ab cd" is refused.
  return std::all_of(text.begin(), text.end(), [](char c) { return c >= '!' && c <= '~'; });
}

List<std::string> BoxRegister::GetUsernameAndPwd() const {
  return {Trim(m_FieldUsername->GetText()), Trim(m_FieldPwd1->GetText())};
}

void BoxRegister::ButtonBackClick() { CallCopy(backLogin); }

void BoxRegister::ButtonRegisterClick() {
  const auto account = GetUsernameAndPwd();
  const auto mistake = FindMistake(account[0], account[1], Trim(m_FieldPwd2->GetText()));
  if (!mistake.empty()) {
    Toast::Tell(mistake);
    return;
  }
  m_HttpSender->Register(account[0], account[1], Trim(m_FieldPhone->GetText()));
  if (const auto& scene = Game::Instance().m_CurrentScene) scene->ShowLoading();
}

DESCRIBE_CLASS(BoxRegister)

}  // namespace Kaivern::Login
