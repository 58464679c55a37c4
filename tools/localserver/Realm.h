#pragma once
#include "localserver/LocalServer.h"
#include "model/EnumType.h"
#include "proto/UserMessages.h"

// Somebody with an account: what the game server keeps of them.
struct Player {
  Player(const std::string& username, const std::string& password, int id);

  bool SpeaksKhmer() const { return language == "KM"; }
  bool Fights() const { return room == RoomType::CAMPAIGN && autoMode != AutoMode::NORMAL; }
  // Adds a reward, given in the preview form, and answers it in the received form.
  List<std::int64_t> Receive(const List<std::int64_t>& reward);

  std::string password;
  std::string session;      // of the account
  std::string gameSession;  // given at each login to the game
  std::string language;
  PbUser user;  // without a name until the character is created
  PbUserData data;
  RoomType room = RoomType::HOME;
  AutoMode autoMode = AutoMode::NORMAL;
  int quest = 1, questCount = 0;
  std::int64_t campaignMap = 1, campaignPoints = 0;  // the furthest map, and how well it is known
  List<std::int64_t> campaignRewards;                // of each map: 1 when taken
};

// What the server answers to one command.
class Reply {
 public:
  explicit Reply(int command) : command_(command) {}

  // Under the command's own id, or another one.
  void Add(const Message& message) { Add(command_, message); }
  void Add(int id, const Message& message);
  void Toast(const std::string& text);
  List<PbAction> Take() { return std::move(actions_); }

 private:
  int command_;
  List<PbAction> actions_;
};

// The sample game that the local server plays, kept in memory while it runs. What a command does is
// told in the source of its feature: see the end of this file.
class Realm {
 public:
  struct Folders {
    std::string bundles;  // files named "<id>-<name>.zip", which clients download
    std::string assets;   // of this project
  };
  explicit Realm(Folders folders = {}, int gamePort = 0, int webPort = 0);

  // Before the first client comes.
  Player& AddPlayer(const std::string& username, const std::string& password);

  using Command = std::function<void(Player&, const CommonVector& asked, Reply&)>;
  void On(int id, Command command);

  const Folders folders;
  std::map<std::string, Player> players;  // by account name
  double killSeconds = 0.5;               // between the monsters that fall in the campaign

 private:
  Player* BySession(const std::string& session);

 public:
  LocalServer server;  // the first to end
};

void AddWebApi(Realm& realm);   // accounts, list of servers, bundles
void AddSession(Realm& realm);  // login, character, what is asked while the client loads
void AddRooms(Realm& realm);    // ways through the world, the campaign
void AddQuests(Realm& realm);   // the main quest and the tutorial's progress
void CountKill(Realm& realm, Player& player);
void AddCompany(Realm& realm);  // friends, clans, chat, events: nobody and nothing yet
