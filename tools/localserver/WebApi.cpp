/*
 * Answers the web requests of a client: making an account, signing in by password, id or token,
 * and listing and sending asset bundles. AddWebApi gives each answer its path; those in JSON go
 * through one helper that turns a Refusal into status 1 with a text in the client's language,
 * while the browser page and the bundle files are sent as they are. Each way of signing in ends in
 * SignedIn, which tells the session and where the game server is. The accounts are in the Realm,
 * which the handlers hold by reference, so it must live as long as they can be called.
 */
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/Crypto.h"
#include "engine/Files.h"
#include "engine/Numbers.h"
#include "localserver/Realm.h"

namespace {

using nlohmann::json;

// A checksum proves the credentials: their digest with a salt, taken twice.
bool IsGenuine(const LocalServer::Query& query, const std::string& credentials) {
  // For the name ann, password pw and salt 7, the inner digest is of annpw7 and the outer one of
  // its hexadecimal text. A token stands in the place of name and password.
  return query.at("checksum") == Md5Hex(Md5Hex(credentials + query.at("salt")));
}

json SignedIn(const Realm& realm, const Player& player) {
  // An empty name marks a player who has no character yet: the level is told as 0 and recentLogin
  // as false. The avatar is sent as JSON text within a string, not as a nested value.
  const json server = {{"id", 1},
                       {"name", "Tavik 1"},
                       {"address", "127.0.0.1"},
                       {"port", realm.server.GamePort()},
                       {"level", player.user.name.empty() ? 0 : player.user.level},
                       {"screenName", player.user.name},
                       {"avatar", json(player.user.avatar).dump()},
                       {"newServer", true},
                       {"hasEvent", false},
                       {"recentLogin", !player.user.name.empty()},
                       {"recommend", true},
                       {"selected", false},
                       {"status", 1}};
  return {{"status", 0},
          {"desc", ""},
          {"username", player.user.username},
          {"sessionId", player.session},
          {"isTest", player.user.username == "tester"},
          {"cp", "test"},
          {"showUpdate", 0},
          {"latestVersion", ""},
          {"latestVersionUrl", ""},
          {"servers", json::array({server})}};
}

json Register(Realm& realm, const LocalServer::Query& query) {
  const auto &name = query.at("username"), &password = query.at("password");
  // Tested first, so a request with a wrong checksum makes no account.
  if (!IsGenuine(query, name + password)) throw Senseless();
  // Whoever knows the password has asked before, and lost the answer.
  if (realm.AddPlayer(name, password).password != password)
    throw Refusal("Tên tài khoản đã được sử dụng", "ឈ្មោះគណនីនេះមានគេប្រើហើយ");
  return {{"status", 0}, {"desc", ""}};
}

json SignIn(const Realm& realm, const LocalServer::Query& query) {
  const auto &name = query.at("username"), &password = query.at("password");
  const auto player = realm.players.find(name);
  // The search result must be tested before it is used. An unknown name, a wrong password and a
  // wrong checksum get the same text, so the answer does not tell which it was.
  if (player == realm.players.end() || player->second.password != password ||
      !IsGenuine(query, name + password))
    throw Refusal("Tên tài khoản hoặc mật khẩu không đúng", "ឈ្មោះគណនី ឬពាក្យសម្ងាត់មិនត្រឹមត្រូវទេ");
  return SignedIn(realm, player->second);
}

json SignInById(const Realm& realm, const LocalServer::Query& query) {
  // Players are kept by name, so an id has to be searched for. It is compared as text, the form in
  // which the query has it.
  for (const auto& [name, player] : realm.players)
    if (Decimal(player.user.id) == query.at("id")) return SignedIn(realm, player);
  throw Refusal("Không tìm thấy tài khoản", "រកមិនឃើញគណនីទេ");
}

// Each token of another sign-in service is an account of its own.
json SignInByToken(Realm& realm, const LocalServer::Query& query) {
  const auto& token = query.at("accessToken");
  if (!IsGenuine(query, token)) throw Senseless();
  // The name is made from the first 8 digits of the token's digest, so the same token leads to the
  // same account each time.
  return SignedIn(realm, realm.AddPlayer("player-" + Md5Hex(token).substr(0, 8), ""));
}

// What the button for signing in by the browser opens.
std::string BrowserPage(const LocalServer::Query&) {
  return R"(<!DOCTYPE html>
<html lang="vi">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Kaivern</title>
<p>Máy chủ mẫu không đăng nhập bằng Google. Hãy quay lại trò chơi và đăng ký một tài khoản bất kỳ.</p>
<p lang="km">ម៉ាស៊ីនមេគំរូមិនចូលតាម Google ទេ។ សូមត្រឡប់ទៅហ្គេមវិញ ហើយចុះឈ្មោះគណនីណាមួយ។</p>
</html>
)";
}

// A bundle's version changes with its content.
json BundleList(const Realm& realm) {
  // Made as an array from the start, so that a missing or empty folder gives an empty list and not
  // null.
  json bundles = json::array();
  const std::filesystem::path folder = realm.folders.bundles;
  if (std::filesystem::is_directory(folder))
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
      // A file 12-heroes.bin has the id 12 and the name heroes. The first dash divides them, so a
      // name may contain more.
      const auto stem = entry.path().stem().string();
      const auto dash = stem.find('-');
      if (dash == stem.npos) continue;  // no bundle
      const auto content = ReadFile(entry.path().string()).value_or("");
      // Seven hexadecimal digits are at most 268435455, which fits even a long of 32 bits.
      bundles.push_back({{"id", ToInt64(stem.substr(0, dash))},
                         {"name", stem.substr(dash + 1)},
                         {"file", entry.path().filename().string()},
                         {"v", std::stol(Md5Hex(content).substr(0, 7), nullptr, 16)},
                         {"s", content.size()}});
    }
  return {{"urlPrefix", realm.server.WebAddress() + "bundles/"}, {"assets", bundles}};
}

}  // namespace

void AddWebApi(Realm& realm) {
  using Query = LocalServer::Query;
  // The answer is copied into the handler, which is called after this function has returned. It
  // may return any type that has dump().
  const auto page = [&realm](const std::string& path, auto answer) {
    realm.server.OnPage(path, [&realm, answer](const Query& query) {
      try {
        return answer(realm, query).dump();
      } catch (const Refusal& refusal) {
        return json{{"status", 1}, {"desc", refusal.reason.In(query.at("language"))}}.dump();
      }
    });
  };
  page("register", Register);
  page("login", SignIn);
  page("login-id", SignInById);
  // The services differ in their path alone; the token is handled alike.
  for (const char* service : {"loginGg", "loginFB", "loginAp"}) page(service, SignInByToken);
  realm.server.OnPage("loginGgw", BrowserPage);
  page("pack", [](const Realm& realm, const Query&) { return BundleList(realm); });
  page("api/payment/isvn", [](const Realm&, const Query&) { return json{{"status", 1}}; });
  realm.server.OnPage("bundles/", [&realm](const Query& query) {
    // Just the last part of the path is used: a/b/12-heroes.bin reads 12-heroes.bin in the bundles
    // folder. A file that cannot be read gives an empty answer.
    const auto name = std::filesystem::path(query.at("")).filename();
    return ReadFile(std::filesystem::path(realm.folders.bundles) / name).value_or("");
  });
}
