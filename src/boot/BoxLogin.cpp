/*
 * Collects a name and password or an account number, checks that they are worth sending, and hands
 * them to callbacks that do the login. What was typed last is kept in the settings and the cache
 * and filled in again when the box is shown. The browser sign-in leaves through ButtonLoginGoogle
 * and comes back as a deep link, either as the start address read in OnStart or as a signal heard
 * between OnShown and OnHidden. A stored flag joins these two halves.
 */
#include "boot/BoxLogin.h"

#include <limits>

#include "base/CacheManager.h"
#include "base/SettingManager.h"
#include "boot/DeepLink.h"
#include "engine/Stores.h"
#include "net/HttpSender.h"
#include "shell/CanvasHelper.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Login {

namespace {

// Outlives the process: the browser may start the client anew.
constexpr std::string_view kWaitsForBrowser = "key_web_sign_in";

bool RemembersPassword() {
  return CacheManager::LoadPrefInt(CacheDataKey::KEY_CACHE_LAST_REMEMBER_PASSWORD, 0) > 0;
}

// The number of an account, or 0.
int ReadId(const std::string& text) {
  // Only digits pass, so "-5" or "12a" gives 0, and so does 3000000000, which is above the largest
  // 32-bit number.
  const bool isWhole = !text.empty() && text.find_first_not_of("0123456789") == text.npos;
  const auto id = isWhole ? ToInt64(text) : 0;
  return id <= std::numeric_limits<std::int32_t>::max() ? Int32(id) : 0;
}

}  // namespace

void BoxLogin::OnCreate() {
  MonoEventHandler::OnCreate();
  if (!m_TabManager) return;
  m_TabManager->m_Listener = this;
  m_TabManager->OnTabClick(TAB_USERNAME);
}

void BoxLogin::OnShown() {
  Activate(m_GoTickRememberPass, RemembersPassword());
  if (const auto name = SettingManager::GetUsername(); !name.empty())
    m_FieldUsername->SetText(name);
  const auto password = RemembersPassword() ? SettingManager::GetPassword() : "";
  if (!password.empty()) m_FieldPwd->SetText(password);
  listening_ = DeepLink::onActivated.Add(WhileAlive(this, &BoxLogin::OnDeepLinkActivated));
}

// Without its bar the player stays on the page of the name.
void BoxLogin::OnStart() {
  Activate(m_TabManager, false);
  // The exchange empties the address as it is read, so a box started later doesn't use the same
  // link again.
  if (const auto address = std::exchange(DeepLink::startAddress, ""); !address.empty())
    OnDeepLinkActivated(address);
}

void BoxLogin::OnHidden() { DeepLink::onActivated.Remove(listening_); }

void BoxLogin::OnTabActive(int, int buttonTabId) {
  m_GoBoxLoginUserName->SetActive(buttonTabId == TAB_USERNAME);
  m_GoBoxLoginID->SetActive(buttonTabId == TAB_ID);
  const int last = CacheManager::LoadPrefInt(CacheDataKey::KEY_CACHE_USER_ID_LAST_LOGIN, 0);
  if (buttonTabId == TAB_ID && last > 0) m_FieldID->SetText(Decimal(last));
}

void BoxLogin::OnClickRememberPass() {
  const bool remember = !RemembersPassword();
  CacheManager::SetPrefInt(CacheDataKey::KEY_CACHE_LAST_REMEMBER_PASSWORD, remember ? 1 : 0);
  Activate(m_GoTickRememberPass, remember);
  // Taking the tick away erases the saved password at once, not at the next login.
  if (!remember) SettingManager::SavePassword("");
}

void BoxLogin::ButtonLoginClick() {
  const auto name = Lower(Trim(m_FieldUsername->GetText()));
  const auto password = Trim(m_FieldPwd->GetText());
  if (name.empty() || password.empty()) {
    Toast::Tell("MSG_USERNAME_OR_PASSWORD_ERROR");
    return;
  }
  CallCopy(m_LoginAccountClickCb, name, password);
  SettingManager::SaveUsername(name);
  if (RemembersPassword()) SettingManager::SavePassword(password);
}

void BoxLogin::ButtonLoginIDClick() {
  const auto text = Trim(m_FieldID->GetText());
  const int id = ReadId(text);
  if (id == 0) {
    Toast::Tell("MSG_ID_ERROR");
    return;
  }
  // The number is remembered but the text is sent: "007" is stored as 7 and handed on as "007".
  CacheManager::SetPrefInt(CacheDataKey::KEY_CACHE_USER_ID_LAST_LOGIN, id);
  CallCopy(m_LoginGameIdClickCb, text);
}

void BoxLogin::ButtonRegisterClick() { CallCopy(goRegister); }

void BoxLogin::ButtonLoginGoogle() {
  CacheManager::SetPrefInt(kWaitsForBrowser, 1);
  Device::OpenAddress(HttpSender::URL_API() + "loginGgw");
}

void BoxLogin::OnDeepLinkActivated(const std::string& address) {
  const auto token = DeepLink::Parameter(address, "token");
  // A link without a token leaves the flag up, so a later one that has a token still counts. The
  // flag is lowered before the request, so the same link delivered twice sends one login.
  if (token.empty() || CacheManager::LoadPrefInt(kWaitsForBrowser, 0) == 0) return;
  CacheManager::SetPrefInt(kWaitsForBrowser, 0);
  m_HttpSender->LoginGoogle(token);
}

DESCRIBE_CLASS(BoxLogin)

}  // namespace Kaivern::Login
