/*
 * Holds the sample game together: it registers the features, passes the clients' commands to them
 * and gives them time, tables and chance. Each command goes through Handle, which finds the player
 * by session, runs the feature's function and turns exceptions into a toast. After a success, Did
 * runs the consequences that other features attached with After. Tell and SetDot send news without
 * being asked. In, Await and PassMinutes do work later, by the wall clock.
 */
#include "localserver/Realm.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/Files.h"
#include "engine/Log.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"

namespace {

// Without a player there is no language to choose by, so the refusal's plain what() is sent.
List<PbAction> Toast(const Player* player, const Refusal& refusal) {
  Reply reply(IAction::MSG_TOAST);
  reply.Add(CommonVector({0}, {player ? refusal.reason.For(*player) : refusal.what()}));
  return reply.Take();
}

}  // namespace

void Reply::Add(int id, const Message& message) {
  actions_.emplace_back(id, PbMethodSerializer::Serialize(message));
}

Realm::Realm(Folders folders, int gamePort, int webPort)
    : folders(std::move(folders)), server(gamePort, webPort) {
  // The order matters: AddQuests goes through the players that exist when it runs, so AddCompany
  // comes before it. Consequences of the same command also run in the order in which these calls
  // register them.
  AddWebApi(*this);
  AddCompany(*this);
  AddSession(*this);
  AddRooms(*this);
  AddCampaign(*this);
  AddBattle(*this);
  AddSmithy(*this);
  AddWeapons(*this);
  AddBag(*this);
  AddQuests(*this);
  AddMarkets(*this);
  AddEvents(*this);
  AddLuckyWheel(*this);
  AddSummon(*this);
  AddStats(*this);
  AddAnimals(*this);
  AddOrders(*this);
  AddMail(*this);
  AddFriends(*this);
  AddChat(*this);
  AddNews(*this);
  AddClans(*this);
  AddDeeds(*this);
  AddDailyQuests(*this);
  AddTower(*this);
  AddAchievements(*this);
  AddSeason(*this);
  AddFarm(*this);
  AddProfile(*this);
  AddRankings(*this);
  AddLotteries(*this);
  AddArena(*this);
  AddPacks(*this);
  AddWelfare(*this);
  PassMinutes();
  // Any answer ends the client's waiting.
  server.OnOtherCommands([this](const LocalServer::Request& request) {
    return Toast(BySession(request.session), {"Tính năng này chưa có", "មុខងារនេះមិនទាន់មានទេ"});
  });
}

Player& Realm::AddPlayer(const std::string& username, const std::string& password) {
  const int id = static_cast<int>(players.size()) + 1;
  // A name that is taken gives back the player who has it, unchanged. The map does not move its
  // players, so references to them stay valid while others are added.
  return players.try_emplace(username, *this, username, password, id).first->second;
}

void Realm::On(int id, Command command) {
  Handle(id, [command = std::move(command)](Player& player, const LocalServer::Request& request,
                                            Reply& reply) {
    // The values are handed back so that Handle can pass them on to Did.
    const auto asked = request.Values();
    command(player, asked, reply);
    return asked;
  });
}

void Realm::On(int id, void (*command)(Realm&, Player&, const CommonVector&, Reply&)) {
  On(id, std::bind_front(command, std::ref(*this)));
}

void Realm::On(int id, RawCommand command) {
  Handle(id, [command = std::move(command)](Player& player, const LocalServer::Request& request,
                                            Reply& reply) {
    command(player, request, reply);
    return CommonVector();
  });
}

// The common path of all the On forms. The handler returns what was asked, in the form that
// consequences get it.
void Realm::Handle(int id, Handler handler) {
  server.OnCommand(id, [this, handler = std::move(handler)](const LocalServer::Request& request) {
    Reply reply(request.id);
    Player* player = BySession(request.session);
    if (!player) {
      reply.Add(IAction::LOGIN_GAME_FAIL, CommonVector());
      return reply.Take();
    }
    try {
      const auto asked = handler(*player, request, reply);
      // Runs only when the handler has not thrown. A pending command is left out here, as its
      // feature calls Did itself later.
      if (!reply.IsPending()) Did(*player, request.id, asked);
      return reply.Take();
    } catch (const Refusal& refusal) {
      // The toast replaces whatever the reply had gathered, but changes to the player stay, so a
      // command should refuse before it changes anything. The log names the file from behind its
      // last slash, or whole if it has none.
      const std::string_view file = refusal.where.file_name();
      Log::Info(Format("{0}:{1} refuses command {2}: {3}", file.substr(file.rfind('/') + 1),
                       refusal.where.line(), request.id, refusal.what()));
      return Toast(player, refusal);
    } catch (const std::exception& error) {
      Log::Error("command " + Decimal(request.id) + ": " + error.what());
      return Toast(player, Senseless());
    }
  });
}

void Realm::After(int id, Consequence work) { consequences_.emplace(id, std::move(work)); }

void Realm::EachDay(const Consequence& work) {
  for (const int id : {IAction::LOGIN_GAME, IAction::UPDATE_NEXT_DAY}) After(id, work);
}

void Realm::Did(Player& player, int id, const CommonVector& asked) {
  const auto [first, last] = consequences_.equal_range(id);
  // Entries with the same id run in the order they were added. The try is inside the loop, so one
  // that fails is logged and the rest still run; the answer to the command is not affected.
  for (auto work = first; work != last; ++work) try {
      work->second(player, asked);
    } catch (const std::exception& error) {
      Log::Error("after command " + Decimal(id) + ": " + error.what());
    }
}

Season Realm::SeasonAt(std::int64_t moment) {
  constexpr int kSeasons = 4, kWeek = 7, kThursday = 3;  // of the first day
  // Adding 3 makes the week turn on Monday: day 3 gives 6 / 7 = 0, season 1, and day 4 gives 7 / 7
  // = 1, season 2. Day 25 gives 4, which wraps to season 1 again.
  return Season{Int32((DayOf(moment) + kThursday) / kWeek % kSeasons) + 1};
}

void Realm::Tell(const Player& player, int id, const Message& message) {
  Reply news(id);
  news.Add(message);
  const auto actions = news.Take();
  // Until the first command after the login, the client is known by its account.
  for (const auto& session : {player.session, player.gameSession}) server.Push(actions, session);
}

void Realm::TellState(const Player& player, const Bytes& state) {
  for (const auto& session : {player.session, player.gameSession}) server.PushState(state, session);
}

void Realm::SetDot(Player& player, NotifyOfType dot, const std::set<std::int64_t>& waiting) {
  // The new set is stored even when nothing is told, so the next call compares with what waits
  // now. From {1, 2} to {2} brings no notice; from {1, 2} to {2, 3} does, because of the 3.
  const auto before = std::exchange(player.dots[dot], waiting);
  if (!player.isHere || std::ranges::includes(before, waiting)) return;
  // Only the first dot of a batch schedules the message; those set before it goes out join the
  // list. Sending empties the list, so the next dot starts a new batch.
  if (player.newDots.empty())
    server.After(0, [this, &player] {
      Tell(player, IAction::ADD_NOTIFY, CommonVector(std::exchange(player.newDots, {})));
    });
  player.newDots.push_back(static_cast<int>(dot));
}

void Realm::In(double seconds, std::function<void()> work) {
  Await(WallClock::Milliseconds() + std::llround(seconds * 1000), std::move(work));
}

void Realm::PassMinutes() {
  constexpr int kMinute = 60;
  In(kMinute, [this] {
    // Sets up the next minute before doing the work, so an exception from that work cannot end the
    // chain.
    PassMinutes();
    for (auto& [name, player] : players)
      if (player.isHere)
        for (const auto& work : eachMinute_) work(player);
  });
}

// Looks often, as the clock may be moved on.
void Realm::Await(std::int64_t moment, std::function<void()> work) {
  // One long timer would miss a clock that is moved on, so the time is compared again every 10
  // milliseconds.
  constexpr double kPause = 0.01;
  server.After(kPause, [this, moment, work = std::move(work)] {
    if (WallClock::Milliseconds() < moment)
      Await(moment, work);
    else
      work();
  });
}

const List<Json>& Realm::Rows(const std::string& table) {
  // A table is read at its first use and then kept, so the rows handed out stay valid. A failed
  // read leaves an empty entry, which counts as not loaded, and the next call tries again.
  auto& rows = tables_[table];
  if (!rows.empty()) return rows;
  const auto text = ReadFile(folders.assets + "/data/" + table + ".json");
  if (!text) throw std::runtime_error("there is no table " + table + " in " + folders.assets);
  const auto all = Json::Parse(*text);
  for (int i = 0; i < all.Size(); ++i) rows.push_back(all[i]);
  return rows;
}

// Gives the first row in which all the named columns have the given numbers.
const Json& Realm::Row(const std::string& table,
                       std::initializer_list<std::pair<std::string_view, std::int64_t>> numbers) {
  for (const Json& row : Rows(table))
    if (std::ranges::all_of(numbers,
                            [&](const auto& one) { return row[one.first].Int64() == one.second; }))
      return row;
  throw Senseless();
}

Json Realm::Setting(std::string_view key) {
  for (const Json& row : Rows("db_config_dev"))
    if (row["k"].Text() == key) return row["v"];
  // A missing setting is no Refusal: during a command, Handle logs it as an error and the player
  // gets the general toast.
  throw std::runtime_error("there is no setting " + std::string(key));
}

Player* Realm::BySession(const std::string& session) {
  for (auto& [name, player] : players)
    if (session == player.session || session == player.gameSession) return &player;
  return nullptr;
}

std::mt19937& Dice() {
  static std::mt19937 dice(std::random_device{}());
  return dice;
}
// The distribution includes both ends, hence the minus one: 6 gives 0 to 5. `end` must be at least
// 1.
int NumberBelow(int end, std::mt19937& dice) {
  return std::uniform_int_distribution(0, end - 1)(dice);
}

List<std::int64_t> Numbers(const Json& list) {
  List<std::int64_t> numbers;
  for (int i = 0; i < list.Size(); ++i) numbers.push_back(list[i].Int64());
  return numbers;
}

// `first` is taken by value, so the caller's list stays as it was: {1, 5} and {2, 10} give {1, 5,
// 2, 10}.
List<std::int64_t> Joined(List<std::int64_t> first, const List<std::int64_t>& second) {
  first.insert(first.end(), second.begin(), second.end());
  return first;
}
