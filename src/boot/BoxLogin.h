#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"
#include "ui/lists/TabManager.h"

namespace Kaivern::Login {

// Asks for an account's name and password, or its number; or lets the browser sign in.
class BoxLogin : public MonoEventHandler, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_USERNAME = 0, TAB_ID = 1 };

  void OnCreate() override;
  void OnShown() override;
  void OnStart() override;
  void OnHidden() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  void OnClickRememberPass();
  void ButtonLoginClick();
  void ButtonLoginIDClick();
  void ButtonRegisterClick();
  void ButtonLoginGoogle();
  // Signs in with the token that the browser brings, once for each time it was opened for that.
  void OnDeepLinkActivated(const std::string& address);

  std::function<void(const std::string& name, const std::string& password)> m_LoginAccountClickCb;
  std::function<void(const std::string& id)> m_LoginGameIdClickCb;
  std::function<void()> goRegister;

  DESCRIBED_CLASS(BoxLogin, MonoEventHandler, m_FieldUsername, m_FieldPwd, m_FieldID, m_TabManager,
                  m_GoBoxLoginUserName, m_GoBoxLoginID, m_GoTickRememberPass, OnClickRememberPass,
                  ButtonLoginClick, ButtonLoginIDClick, ButtonRegisterClick, ButtonLoginGoogle)

 private:
  Ref<InputField> m_FieldUsername, m_FieldPwd, m_FieldID;
  Ref<TabManager> m_TabManager;
  Ref<GameObject> m_GoBoxLoginUserName, m_GoBoxLoginID;
  Ref<GameObject> m_GoTickRememberPass;
  int listening_ = 0;
};

}  // namespace Kaivern::Login
