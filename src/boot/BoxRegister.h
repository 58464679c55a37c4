/*
 * Declares the registration form, whose buttons lead back through a callback or on to the server
 * with a checked account.
 */
#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

namespace Kaivern::Login {

// Asks for a new account.
class BoxRegister : public MonoEventHandler {
 public:
  void ButtonBackClick();
  void ButtonRegisterClick();
  // The trimmed name is at index 0, the trimmed password at 1.
  List<std::string> GetUsernameAndPwd() const;

  static bool isUserName(std::string_view text);
  static bool isPassword(std::string_view text);

  std::function<void()> backLogin;

  DESCRIBED_CLASS(BoxRegister, MonoEventHandler, m_FieldUsername, m_FieldPwd1, m_FieldPwd2,
                  m_FieldPhone, ButtonBackClick, ButtonRegisterClick)

 private:
  Ref<InputField> m_FieldUsername, m_FieldPwd1, m_FieldPwd2, m_FieldPhone;
};

}  // namespace Kaivern::Login
