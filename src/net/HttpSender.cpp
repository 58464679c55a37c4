/*
 * Builds the requests of the HTTP API and hands them to NetQueue. Each sign-in is wrapped in a
 * closure that is kept and run at once, so LoginAgain can repeat it later; its credentials pass
 * through Signed and then Send, which adds the client's values and escapes what it sends. The base
 * address is shared through Api, and ChangeMode replaces it for whatever is sent afterwards.
 */
#include "net/HttpSender.h"

#include <algorithm>
#include <map>

#include "base/GameContext.h"
#include "base/Languages.h"
#include "base/MD5.h"
#include "base/SettingManager.h"
#include "base/StaticData.h"
#include "engine/Http.h"
#include "engine/Stores.h"
#include "engine/Time.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "net/NetQueue.h"
#include "proto/PbMethodSerializer.h"

namespace {

constexpr int kTestServer = 1;

std::string Base(const std::string& prefix, const std::string& port) {
  return prefix + ":" + port + "/";
}
std::string RegionBase() {
  const LanguageSet& spoken = SetOf(Constants::DEFAULT_LANGUAGE);
  return Base(spoken.api(), spoken.port());
}
// Set on first use and then kept: after a change of language the old region stays in use until
// ChangeMode is called.
std::string& Api() {
  static std::string api = RegionBase();
  return api;
}

using Values = std::map<std::string_view, std::string>;

// What every request may tell of this client.
Values ClientValues() {
  return {{"os", std::string(Constants::OS)},
          {"device", Device::Model()},
          {"udid", GameContext::Instance().m_Udid},
          {"cp", SettingManager::GetCp()},
          {"version", std::string(Constants::VERSION)},
          {"operator", Device::CarrierName()},
          {"mobile", "null"},
          {"session", "true"}};
}

// Sends the named parameters in their order; `own` are the request's own values. A blank goes as
// "+" in a value whose name is marked so, else as "%20".
void Send(int serviceId, std::string_view path, std::string_view names, Values own = {}) {
  // merge leaves keys that are already there, so a request's own value wins: Register's phone
  // number stays and the client's "null" is passed over.
  own.merge(ClientValues());
  List<HttpParam> parameters;
  for (auto& name : Split(names, ' ')) {
    const bool isForm = name.ends_with('+');
    if (isForm) name.pop_back();
    // Each name must be a key of the request's own or the client's values, for `at` throws on an
    // unknown one.
    auto value = Http::Escape(own.at(name));
    // The blank made here becomes "%20" in GetParam, so "a+b" ends as "a%20b".
    if (!isForm) std::ranges::replace(value, '+', ' ');
    parameters.push_back({std::move(name), std::move(value)});
  }
  NetQueue::SendHttpRequest(serviceId, Api() + std::string(path), parameters);
}

// Adds what proves the credentials: a salt, and their digest with it, taken twice.
Values Signed(Values own, const std::string& credentials) {
  // A number from 0 to 999, so "ab" with the salt 57 is digested as "ab57"; the same salt has to
  // travel along for the digest to be recomputed.
  const std::string salt = Decimal(WallClock::Milliseconds() % 1000);
  own["checksum"] = MD5::GetMd5String(MD5::GetMd5String(credentials + salt));
  own["salt"] = salt;
  return own;
}
Values SignedAccount(std::string_view username, std::string_view password) {
  // Lowered before both uses, so the name sent and the name in the digest agree; the password
  // keeps its case.
  const std::string name = Lower(username), word(password);
  return Signed({{"username", name}, {"password", word}}, name + word);
}

Values SignedToken(std::string_view token) {
  return Signed({{"accessToken", std::string(token)}}, std::string(token));
}

constexpr std::string_view kTokenNames =
    "accessToken+ salt+ checksum+ cp os+ device+ udid+ version+ mobile session operator";

}  // namespace

std::string HttpParam::GetParam() const {
  std::string text = m_Param + "=";
  for (const char c : m_Value) c == ' ' ? text += "%20" : text += c;
  return text;
}

void HttpSender::Register(std::string_view username, std::string_view password,
                          std::string_view phone) {
  Values own = SignedAccount(username, password);
  own["mobile"] = phone;
  Send(IAction::REGISTER, "register",
       "username+ password+ salt checksum mobile udid+ os device cp version operator+",
       std::move(own));
}

void HttpSender::SignIn(std::function<void()> login) {
  // The closures own copies of their strings, since the caller's views may be gone at a repeat.
  // They sign when they run, so each repeat takes its salt from the clock anew and goes to the
  // address of that moment.
  login_ = std::move(login);
  LoginAgain();
}

void HttpSender::Login(std::string_view username, std::string_view password) {
  SignIn([name = std::string(username), word = std::string(password)] {
    Send(IAction::LOGIN, "login",
         "username+ password+ salt+ checksum+ os+ device+ udid+ version+ cp operator",
         SignedAccount(name, word));
  });
}

void HttpSender::LoginGoogle(std::string_view token) {
  SignIn([own = std::string(token)] {
    Send(IAction::LOGIN, "loginGg", kTokenNames, SignedToken(own));
  });
}
void HttpSender::LoginFacebook(std::string_view token) {
  SignIn([own = std::string(token)] {
    Send(IAction::LOGIN, "loginFB", kTokenNames, SignedToken(own));
  });
}
void HttpSender::LoginApple(std::string_view token) {
  SignIn([own = std::string(token)] {
    Send(IAction::LOGIN, "loginAp",
         "accessToken+ salt+ cp os+ device+ udid+ version+ checksum+ mobile session operator",
         SignedToken(own));
  });
}

void HttpSender::LoginID(std::string_view id) {
  SignIn([own = std::string(id)] {
    Send(IAction::LOGIN, "login-id", "id+ salt+ checksum+ os+ device+ udid+ version+ cp operator",
         Signed({{"id", own}}, own));
  });
}

void HttpSender::RequestAssetBundleInfo() {
  Values own;
  std::string_view names = "os version cp";
  // The exchange clears the flag, so one demand for a forced reload changes one request only.
  if (std::exchange(StaticData::ForceReloadGetListPack, false)) {
    NetQueue::Receive(IAction::MSG_TOAST, PbMethodSerializer::Serialize(
                                              CommonVector({0}, {"Force reloading pack list!!!"})));
    // No cache on the way has seen this address.
    own["rnd"] = Decimal(Random::Int(1, 999'999));
    // Send passes on only what is named, so the value alone would not reach the address.
    names = "os version cp rnd";
  }
  Send(IAction::REQUEST_LIST_ASSEST_BUNDLE, "pack", names, std::move(own));
}

void HttpSender::RequestGameBulletinInfo() { SendURL(IAction::BULLETIN_INFO, Api() + "info"); }

void HttpSender::CheckIPLocal() {
  Send(IAction::CHECK_IP, "api/payment/isvn", "level os",
       {{"level", Decimal(GameContext::Instance().mUser->level)}});
}

void HttpSender::SendURL(int serviceId, std::string_view url) {
  NetQueue::SendHttpRequest(serviceId, url);
}

void HttpSender::ChangeMode(int mode) {
  Api() = mode == kTestServer ? Base(Constants::URL_GAME_PREFIX_HOME(), Constants::PORT_API_HOME())
                              : RegionBase();
}

std::string HttpSender::URL_API() { return Api(); }
