#pragma once
#include <atomic>
#include <random>

#include "engine/Time.h"
#include "localserver/LocalServer.h"
#include "localserver/Player.h"

// What the server answers to one command.
class Reply {
 public:
  explicit Reply(int command) : command_(command) {}

  // Under the command's own id, or another one.
  void Add(const Message& message) { Add(command_, message); }
  void Add(int id, const Message& message);
  List<PbAction> Take() { return std::move(actions_); }

  // The command alone is no success yet: its source calls Realm::Did when it is.
  void SetPending() { isPending_ = true; }
  bool IsPending() const { return isPending_; }

 private:
  int command_;
  bool isPending_ = false;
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
  explicit Realm(Folders folders, int gamePort = 0, int webPort = 0);

  // ---- For the sources of the features, when they are added

  // What a command does. A Refusal that it throws becomes the only answer.
  using Command = std::function<void(Player&, const CommonVector& asked, Reply&)>;
  void On(int id, Command command);
  // The same for a function that takes the realm, too.
  void On(int id, void (*command)(Realm&, Player&, const CommonVector& asked, Reply&));
  // And for a payload that is no CommonVector; After then hears of nothing asked.
  using RawCommand = std::function<void(Player&, const LocalServer::Request&, Reply&)>;
  void On(int id, RawCommand command);
  // What follows when a command has been carried out, or whatever else Did tells of.
  using Consequence = std::function<void(Player&, const CommonVector& asked)>;
  void After(int id, Consequence work);
  // What each day brings: at the login, and at midnight for who stays.
  void EachDay(const Consequence& work);
  // What comes with time, for those who play.
  void EachMinute(const std::function<void(Player&)>& work) { eachMinute_.push_back(work); }

  // ---- While the game runs

  void Did(Player& player, int id, const CommonVector& asked = {});
  // Sends without being asked; what a command brings about comes behind its answer.
  void Tell(const Player& player, int id, const Message& message);
  void TellState(const Player& player, const Bytes& state);  // real-time state
  // What waits behind a red dot, each thing with a number of its own. After the login the dot comes
  // for something new only: the player may have looked at the rest. Those that come together are
  // told together, as each time the player sees and hears a notice.
  void SetDot(Player& player, NotifyOfType dot, const std::set<std::int64_t>& waiting);

  static Season SeasonAt(std::int64_t moment);  // each lasts a week
  // Unix seconds by the wall clock, which tests move on; so does what is to be done in some
  // seconds.
  static std::int64_t Now() { return WallClock::Seconds(); }
  void In(double seconds, std::function<void()> work);

  // ---- The game's tables, as assets/data has them

  const List<Json>& Rows(const std::string& table);
  // The row with these numbers; a Refusal when there is none.
  const Json& Row(const std::string& table,
                  std::initializer_list<std::pair<std::string_view, std::int64_t>> numbers);
  Json Setting(std::string_view key);

  // Before the first client comes.
  Player& AddPlayer(const std::string& username, const std::string& password);

  const Folders folders;
  std::map<std::string, Player> players;  // by account name
  std::atomic<int> fightSpeed = 1;        // times as fast as usual; tests have no time

 private:
  using Handler = std::function<CommonVector(Player&, const LocalServer::Request&, Reply&)>;
  void Handle(int id, Handler handler);
  Player* BySession(const std::string& session);
  void Await(std::int64_t moment, std::function<void()> work);
  void PassMinutes();

  std::multimap<int, Consequence> consequences_;
  List<std::function<void(Player&)>> eachMinute_;
  std::map<std::string, List<Json>> tables_;

 public:
  LocalServer server;  // the first to end
};

// What is left to chance.
std::mt19937& Dice();
int NumberBelow(int end, std::mt19937& dice = Dice());  // from 0 on

List<std::int64_t> Numbers(const Json& list);
// Such as what was paid and what was gained, in one answer.
List<std::int64_t> Joined(List<std::int64_t> first, const List<std::int64_t>& second);

constexpr int kChannels = 5;  // copies of each map
// What players write: names, which would look alike if they held anything that does not show, lines
// of a chat, and texts of several lines.
enum class TextKind { NAME, LINE, TEXT };
// Refuses what the client's fields do not take.
void CheckText(const std::string& text, TextKind kind, int shortest, int longest);
// Refuses one that is taken, too.
void CheckName(const Realm& realm, const std::string& name, int shortest, int longest);

// Into the town, where that screen opens.
void LeadHome(Player& player, Reply& reply, PopupType popup = {});

void AddWebApi(Realm& realm);    // accounts, list of servers, bundles
void AddCompany(Realm& realm);   // who is there from the start; events
void AddSession(Realm& realm);   // login, character, what is asked while the client loads
void AddRooms(Realm& realm);     // ways through the world
void AddCampaign(Realm& realm);  // its areas, and the fights there
void AddBattle(Realm& realm);    // fights, potions, the gods
void AddBag(Realm& realm);       // the bag, what is worn, the hero and the pet
void AddQuests(Realm& realm);    // the main quest and the tutorial's progress
void AddSmithy(Realm& realm);    // the smith's work on equipment
void AddWeapons(Realm& realm);   // what is worn of them, and the smith's work on them
void AddMarkets(Realm& realm);   // what they sell, and how many of it each day
void AddEvents(Realm& realm);    // what brings players back each day
void AddLuckyWheel(Realm& realm);
void AddSummon(Realm& realm);   // stones and weapon pieces from the altar
void AddStats(Realm& realm);    // stats that grow by training
void AddAnimals(Realm& realm);  // pets and monsters, and the hunt
void AddOrders(Realm& realm);   // what the farm delivers
void AddMail(Realm& realm);     // letters, and the gifts in them
void AddFriends(Realm& realm);  // who they are, requests, daily gifts
void AddChat(Realm& realm);     // with the world, the map, the clan and friends
void AddNews(Realm& realm);     // the cards of the notice board
void AddClans(Realm& realm);    // clans, and what their members do together

void AddDeeds(Realm& realm);         // what quests and achievements count; before these
void AddDailyQuests(Realm& realm);   // the boards of the day, and that of an item
void AddSeason(Realm& realm);        // the month's tasks and its pass
void AddAchievements(Realm& realm);  // what players have reached in all
void AddFarm(Realm& realm);       // plots, trees and decorations, the kitchen, sales of farm items
void AddProfile(Realm& realm);    // name, introduction and look
void AddRankings(Realm& realm);   // who leads
void AddTower(Realm& realm);      // its keys and floors
void AddLotteries(Realm& realm);  // draws, and the numbers of tickets
void AddArena(Realm& realm);      // teams of players that fight each other
void AddPacks(Realm& realm);      // offers that are paid in rubies
void AddWelfare(Realm& realm);    // gifts for those who come back, and the offers beside them
