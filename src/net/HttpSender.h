#pragma once
#include "engine/Use.h"

// One query parameter; the value is already escaped.
struct HttpParam {
  std::string m_Param;
  std::string m_Value;
  std::string GetParam() const;  // "name=value"
};

struct HttpRequestData {
  int m_ServiceId = -1;
  std::string m_UrlRequest;  // holds secrets: never logged
};

// Sends the requests of the game's HTTP API. The answers arrive as events under the service's id.
class HttpSender {
 public:
  static constexpr int STATUS_SUCCESS = 0;  // "status" of a good answer

  void Register(std::string_view username, std::string_view password, std::string_view phone);
  void Login(std::string_view username, std::string_view password);
  void LoginGoogle(std::string_view token);
  void LoginFacebook(std::string_view token);
  void LoginApple(std::string_view token);
  void LoginID(std::string_view id);
  // Once more with what the player has signed in with last, for the way to another server. It is
  // known to this process only, until he signs out.
  void LoginAgain() const { CallCopy(login_); }
  void ForgetLogin() { login_ = nullptr; }
  void RequestAssetBundleInfo();
  void RequestGameBulletinInfo();
  void CheckIPLocal();
  void SendURL(int serviceId, std::string_view url);

  // 1: the test server; others: the region of the present language.
  static void ChangeMode(int mode);
  static std::string URL_API();  // the address below which the services lie

 private:
  void SignIn(std::function<void()> login);
  std::function<void()> login_;
};
