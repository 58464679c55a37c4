// A new account plays for thirty days, by commands, with nothing but what the game gives it.
#include <algorithm>
#include <asio.hpp>

#include "localserver/Quests.h"
#include "localserver/Rankings.h"
#include "localserver/Realm.h"
#include "net/FrameReader.h"
#include "net/GameInput.h"
#include "net/IAction.h"
#include "net/XPacket.h"
#include "proto/ArenaMessages.h"
#include "proto/ClanMessages.h"
#include "proto/PbMethodSerializer.h"
#include "proto/ShopMessages.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"

namespace {

using Numbers = List<std::int64_t>;
using asio::ip::tcp;

constexpr auto kReady = static_cast<int>(StatusType::CAN_COLLECT);

// The player's side goes through a real socket, while the results are read straight from the
// server's own books by way of `alice`. That works because Ask returns only when the server has
// answered what was sent, so the books are settled between two commands.
class MonthTest : public EngineTest {
 protected:
  MonthTest() : realm({NewFolder(), ProjectFolder() / "assets"}) {
    // A fixed seed starts the dice from the same place in each run.
    Dice().seed(1);
    line_.connect({asio::ip::address_v4::loopback(),
                   static_cast<asio::ip::port_type>(realm.server.GamePort())});
    // A command is two small writes followed by a wait. Without this the second could be held back
    // until the first is acknowledged, which would slow down each of the many commands of the
    // month.
    line_.set_option(tcp::no_delay(true));
    SignIn();
    Ask(IAction::CREATE_NAME, CommonVector({1}, {"Alice01"}));
  }

  // ---- Commands

  // None when it was refused. Whatever it has changed is in the player's books by then.
  std::optional<Bytes> Ask(int id, const Message& values) {
    RequestData request;
    request.session = alice.session;
    request.actions.emplace_back(id, PbMethodSerializer::Serialize(values));
    Send(XPacket::HEADER_OUT_GAME, PbMethodSerializer::Serialize(request));
    // The ping marks the end. A refused command may bring no action with its own id, so the answer
    // to the ping, sent after it, is what ends the wait.
    Send(XPacket::HEADER_INPUT, {static_cast<char>(GameInput::PING_GAME)});
    std::optional<Bytes> answer;
    for (bool isDone = false; !isDone;)
      for (const PbAction& action : Hear()) {
        // The rest of what was read is still looked through after the ping is seen, as the loop
        // tests `isDone` only between two reads.
        isDone |= action.actionId == IAction::PING_GAME;
        // An answer without data still counts as accepted and becomes empty bytes; only a missing
        // answer stays nullopt. Of several answers with this id the last one counts.
        if (action.actionId == id) answer = action.data.value_or("");
      }
    return answer;
  }
  bool Do(int id, const Numbers& values = {}) { return Ask(id, CommonVector(values)).has_value(); }
  // The first refusal ends it, so `times` is an upper limit and not a promise.
  void Repeat(int times, int id, const Numbers& values) {
    while (times > 0 && Do(id, values)) --times;
  }
  // A refusal and an answer without data both reach the parser as no bytes. Callers that index
  // straight into the result, as FurthestArea does, need a command that is answered in full.
  template <class T>
  T Get(int id, const CommonVector& values = {}) {
    return PbMethodSerializer::Deserialize<T>(Ask(id, values).value_or(""));
  }
  // What the game offers, it gives.
  void Take(int id, const Numbers& values = {}) {
    // An expectation and not an assertion, so one gift refused is reported with its numbers and
    // the month goes on.
    EXPECT_TRUE(Do(id, values)) << "command " << id << " " << testing::PrintToString(values);
  }

  // ---- What there is

  bool IsOpen(GoToFunction door) {
    constexpr int kLevel = 1;
    const auto features = realm.Setting("config_feature")["features"];
    for (int i = 0; i < features.Size(); ++i) {
      if (features[i]["id"].Int() != static_cast<int>(door)) continue;
      // The leading :: reaches past the list type of the same name declared above.
      const auto terms = ::Numbers(features[i]["require"]);
      // The first term chooses what is measured, the second is the least that will do. Terms of 1
      // and 20 ask for level 20; with another first term the 20 is compared with the number of the
      // main quest. A door that isn't listed counts as open.
      return (terms[0] == kLevel ? alice.user.level : Quest()) >= terms[1];
    }
    return true;
  }
  int Quest() { return alice.Its<MainQuest>().number; }
  std::int64_t FurthestArea() {
    // The second row holds the furthest area; the first, read in TakeWhatIsOffered, tells area by
    // area whether the reward was taken. Each call is a command of its own, so the number is as
    // fresh as the last fight.
    return Get<ListCommonVector>(IAction::CAMPAIGN_DATA).aVector[1].aLong[0];
  }

  // ---- Fights

  void SignIn() {
    Ask(IAction::LOGIN_GAME, CommonVector({1, 0}, {"alice", "", "", "VN"}));
    Do(IAction::INIT_MAP, {0});
  }
  // Who signs in again finds that automatic play has ended it.
  void Fight(int id, const Numbers& values = {}) {
    // Only an accepted fight is followed by a new login. After a refusal there is nothing to end.
    if (Do(id, values)) SignIn();
  }
  void FightGod(GoToFunction door, RoomType room) {
    if (!IsOpen(door)) return;
    // The table's faction is a place counted from 1, hence the `- 1` below. A list too short to
    // have that place means that this god was never beaten.
    const int element = realm.Row("db_map_boss", {{"id", static_cast<int>(room)}})["faction"].Int();
    const auto beaten = [&] {
      return Size(alice.data.bossGod) < element ? 0 : alice.data.bossGod[element - 1];
    };
    const int before = beaten();
    // The next level is tried first, and if that brings nothing new the last one beaten is fought
    // again. With 4 beaten he tries 5, and if the count is still 4 he repeats 4. With none beaten
    // there is nothing to fall back on, so level 1 is tried once.
    Fight(IAction::INIT_BOSS, {static_cast<int>(room), before + 1});
    if (before > 0 && beaten() == before)
      Fight(IAction::INIT_BOSS, {static_cast<int>(room), before});
  }
  void Hunt() {
    // A step of 0.1 s on the clock, at 3000 times the speed, comes to 300 s, which are the five
    // minutes.
    constexpr int kStates = 3000;  // of five minutes
    Do(IAction::CHANGE_AUTO_MODE, {static_cast<int>(AutoMode::MOVE_ATTACK)});
    // The throw ends the test here, before it can wait below for the state of a fight that was
    // never entered.
    if (!Do(IAction::INIT_MAP_BY_TYPE_ID, {static_cast<int>(RoomType::CAMPAIGN), FurthestArea()}))
      throw std::runtime_error("there is no way into the furthest area");
    realm.fightSpeed = kStates;
    // Cleared before the clock moves, so that states heard during earlier commands don't end the
    // wait at once.
    states_ = 0;
    WallClock::Advance(0.1);
    while (states_ == 0) Hear();
    Do(IAction::INIT_MAP, {0});
  }
  // As far as he gets.
  void Climb() {
    // It has to be a reference, because each attack changes the number behind it. With a copy the
    // loop would stop after one attack.
    const int& floors = alice.Its<Merits>().floors;
    // Starting from -1 lets the first attack happen in any case; after that each one must have
    // gained a floor. From 5 floors, a win makes it 6 and he goes on; a defeat leaves 6 against 6
    // and the loop ends.
    for (int before = -1; std::exchange(before, floors) < floors;) Fight(IAction::TOWER_ATTACK);
    Do(IAction::TOWER_SMART, {1});
  }
  void Compete() {
    FightGod(GoToFunction::BOSS_KIM, RoomType::THUNDER_GOD_RAIJIN);
    FightGod(GoToFunction::BOSS_HOA, RoomType::FLAME_GOD_KAGUTSUCHI);
    FightGod(GoToFunction::BOSS_THO, RoomType::SAND_GOD_SUHIJINI);
    FightGod(GoToFunction::BOSS_THUY, RoomType::POLLUTED_WATER_GOD_OGAMA);
    if (IsOpen(GoToFunction::TOWER)) Climb();
    if (!IsOpen(GoToFunction::ARENA)) return;
    const auto opponents = Get<PbArena>(IAction::ARENA_STATUS).opponents;
    // The id is taken from this iterator without a check, so the arena has to offer at least one
    // opponent.
    const auto weakest = std::ranges::min_element(opponents, std::less(), &PbUser::power);
    const auto& weapons = alice.user.weaponEquip;
    // The worn weapons are read at every second place, the same layout TryWeapon goes by.
    Numbers team{alice.user.avatar[2], weapons[0], weapons[2], weapons[4]};
    // Padding with zeros keeps the positions fixed, so the opponent's id is the fifteenth number.
    team.resize(14);  // no other heroes, no pet, no monster
    Fight(IAction::ARENA_ATTACK, Joined(team, {weakest->id}));
  }

  // ---- What each day offers

  void TakeWhatIsOffered() {
    // With Do a refusal is fine, as there may be no mail. What follows with Take has to be granted
    // on each of the thirty days.
    Do(IAction::MAIL_COLLECT_BONUS, {-1});
    Take(IAction::AFK_GET_BONUS);
    Take(IAction::EVENT_BUY_GOLD, {0});
    Take(IAction::GACHA_SUM_STONE_ADS);
    // The first two numbers aren't days: day 0 stands at index 2. The bound on `day + 2` also
    // covers an answer too short to hold a day.
    const auto fortnight = Get<CommonVector>(IAction::EVENT_14_DAYS_STATUS).aLong;
    for (int day = 0; day + 2 < Size(fortnight); ++day)
      if (fortnight[day + 2] == kReady) Take(IAction::EVENT_14_DAYS_REWARD, {day});
    for (const PbTab& tab : Get<PbListTab>(IAction::WELFARE_ACTIVE).tabs)
      if (tab.notify) TakeGifts(tab.tabId);
    // An area missing from this list counts as not yet rewarded, just like a zero. With a single 1
    // in the list and 4 as the furthest area, the rewards of 2 and 3 are taken. The furthest area
    // itself is left out.
    const auto areas = Get<ListCommonVector>(IAction::CAMPAIGN_DATA).aVector[0].aLong;
    for (int area = 1; area < FurthestArea(); ++area)
      if (Size(areas) < area || areas[area - 1] == 0) Take(IAction::CAMPAIGN_REWARD, {area});
  }
  void TakeGifts(int tab) {
    // This tab is served by its cell 0 alone and needs no look at its page.
    if (tab == static_cast<int>(WelfareEventType::CHECKIN))
      return Take(IAction::WELFARE_GET_CELL, {tab, 0});
    const auto page = Get<PbWelfare>(IAction::WELFARE_STATUS, CommonVector({tab}));
    if (page.banner->boxStatus == kReady) Take(IAction::WELFARE_GET_FREE, {tab});
    for (const auto& part : page.tabEvent)
      for (const auto& cell : part.cells)
        if (cell.buttonStatus == kReady) Take(IAction::WELFARE_GET_CELL, {tab, cell.id});
  }
  // Answers how many quests of the day are done.
  std::int64_t TakeWhatWasEarned() {
    // Board 1 comes last because its count is the answer, and the function returns from inside the
    // loop when it gets there.
    for (const int board : {2, 1}) {
      // A function and not a value, since each reward taken may change the page.
      const auto page = [&] {
        return Get<ListCommonVector>(IAction::DAILY_QUEST_STATUS, CommonVector({board})).aVector;
      };
      // Each quest takes three numbers, with the id first and the status last.
      const auto quests = page()[2].aLong;
      for (int i = 0; i < Size(quests); i += 3)
        if (quests[i + 2] == kReady) Take(IAction::DAILY_QUEST_RECEIVE, {board, quests[i]});
      // Asked for again, because quests handed in just above may have made a chest ready.
      const auto chests = page()[1].aLong;
      for (int i = 0; i < Size(chests); ++i)
        if (chests[i] == kReady) Take(IAction::DAILY_QUEST_REWARD_RECEIVE, {board, i});
      if (board == 1) return page()[0].aLong[1];
    }
    return 0;
  }

  // ---- What a player does with what he has

  void GetStronger() {
    constexpr int kSteps = 3, kStats = 4, kMake = 0;
    // The remainder deals the points out in turn. Five points go to the stats 2, 1, 4, 3 and 2.
    // The number is read once at the start, so refusals can't make the loop endless.
    for (int left = alice.data.numPointLevel; left > 0; --left)
      Do(IAction::LEVEL_STAT_UPGRADE, {1 + left % kStats, 1});
    for (int stat = 1; stat <= kStats; ++stat)
      Repeat(kSteps, IAction::GOLD_STAT_UPGRADE, {stat, 1});
    Do(IAction::CHANGE_AUTO_SLOT, {0, 50});
    if (IsOpen(GoToFunction::SUMMON)) {
      Repeat(kSteps, IAction::GACHA_SUM_STONE, {1, 0});
      Repeat(kSteps, IAction::GACHA_SUM_PIECE, {1});
    }
    // The loops here run over copies. The commands inside them change the player's own lists, and
    // walking through those directly could leave the iterators dangling.
    for (const auto& piece : List(alice.data.aItemPiece))
      if (piece.type == static_cast<int>(ShardType::SHURIKEN_SHARD))
        Repeat(kSteps, IAction::SMITHY_MAKE, {kMake, piece.type, piece.id, 0, 1});
      else
        Do(IAction::PIECE_MONSTER_CRAFT, {piece.type, piece.id, 1});
    for (const auto& item : List(alice.data.items->item))
      if (realm.Row("db_item", {{"id", item.id}})["type"].Int() ==
          static_cast<int>(ItemType::ITEM_STONE_UP_WEAPON))
        Do(IAction::SMITHY_COMBINE, {item.id, 1});
    for (const auto& weapon : List(alice.user.weapons)) {
      Do(IAction::SMITHY_UP_LEVEL, {weapon.id, 0});
      // The flag is from the time of the copy. A weapon that was worn then isn't tried, even if an
      // earlier turn of this loop has taken it off.
      if (!weapon.isEquid && IsOpen(GoToFunction::WEAPON)) TryWeapon(weapon.id);
    }
    for (const auto& piece : List(alice.data.itemEquipments->itemEquip)) {
      TryPiece(piece.id);
      Repeat(kSteps, IAction::SMITHY_UPGRADE, {piece.id, 0});
      Do(IAction::SMITHY_CREATE, {piece.id, 0});
    }
  }
  // What was worn comes back where the player has got weaker.
  void TryWeapon(int id) {
    // Copied before anything is put on, as it is what the restoring below goes by.
    const auto before = alice.user.weaponEquip;
    // Each place takes up two numbers with the weapon's id first, while the command counts places
    // from 1: the indices 0, 2 and 4 are places 1, 2 and 3.
    for (int place = 0; place < Size(before); place += 2) {
      const auto power = alice.user.power;
      Do(IAction::EQUIP_WEAPON, {id, place / 2 + 1});
      // Equal power is good enough, so a command that changes nothing also ends the search.
      if (alice.user.power >= power) return;
      Do(IAction::EQUIP_WEAPON, {before[place], place / 2 + 1});
    }
  }
  void TryPiece(std::int64_t id) {
    const auto before = alice.Worn();
    const auto power = alice.user.power;
    Do(IAction::ITEM_EQUIPMENT_EQUIP, {alice.user.avatar[2], id});
    if (alice.user.power >= power) return;
    // All pieces worn before are put on again, which saves finding out which of them the new one
    // has replaced.
    for (const auto& piece : before)
      Do(IAction::ITEM_EQUIPMENT_EQUIP, {alice.user.avatar[2], piece.id});
  }

  // As much as the gold is enough for.
  void Buy() {
    constexpr int kEnergy = 1, kMaterials = 4, kSupport = 5, kPotion = 1, kKinds = 8;
    if (!IsOpen(GoToFunction::SHOP)) return;
    // Gold runs out in the order of these purchases, so the energy at the end goes short first.
    // Refusals are let pass.
    Do(IAction::MARKET_BUY, {kSupport, kPotion, 2});
    for (int kind = 1; kind <= kKinds; ++kind) Do(IAction::MARKET_BUY, {kMaterials, kind, 5});
    Do(IAction::MARKET_BUY, {kEnergy, 1, 5});
  }

  // Grows what the customers want.
  void Farm() {
    constexpr int kSeeds = 6, kCarrot = 1, kKey = 2, kLengthOfEntry = 4;
    if (!IsOpen(GoToFunction::FARM)) return;
    const auto orders = Get<ListCommonVector>(IAction::FARM_QUEST_STATUS).aVector;
    // The carrot keeps the list from being empty, which the remainder below relies on, and gives
    // the land a crop when no order is waiting.
    Numbers wanted{kCarrot};
    // An order is a pair of rows: its id leads the first, and the second lists what it asks for,
    // with keys at 2, 6, 10 and so on.
    for (int i = 0; i < Size(orders); i += 2) {
      const auto id = orders[i].aLong[0];
      // Handing in is tried before starting. Only an order that refuses both, so can be neither
      // finished nor begun now, adds its crops to the wanted ones.
      if (Do(IAction::FARM_QUEST_RECEIVE, {id}) || Do(IAction::FARM_QUEST_START, {id})) continue;
      for (int at = kKey; at < Size(orders[i + 1].aLong); at += kLengthOfEntry)
        wanted.push_back(orders[i + 1].aLong[at]);
    }
    // Comes before the status is asked for, so that new land is planted in the same round.
    Do(IAction::FARM_BUY_LAND);
    for (const PbLand& land : Get<PbListLand>(IAction::FARM_STATUS).aLand) {
      // Spreads the crops over the land: with three wanted, land 5 gets the one at index 2.
      const auto seed = wanted[land.landId % Size(wanted)];
      const auto act = [&](FarmActionType action) {
        return Do(IAction::FARM_CARE, {static_cast<int>(action), land.landId, seed});
      };
      // Land whose crop can't be harvested yet is left alone, and no seed is bought for it.
      if (land.treeId > 0 && !act(FarmActionType::HARVEST)) continue;
      Do(IAction::MARKET_BUY, {kSeeds, seed, 1});
      act(FarmActionType::PLANT);
      act(FarmActionType::WATER);
    }
  }

  void TryLuck() {
    if (IsOpen(GoToFunction::LUCKY_SPIN)) Do(IAction::LUCKY_SPIN_ROTATE, {1});
    if (IsOpen(GoToFunction::LOTTERY))
      Ask(IAction::LOTTERY_MINI_USE, ListCommonVector({CommonVector({1, 2, 3})}));
    if (IsOpen(GoToFunction::PET_HUNT)) Do(IAction::PET_SUMMON, {1, 0, 1});
  }

  void MeetOthers() {
    const auto people = Get<PbListUser>(IAction::FRIEND_RECOMMEND).aUser;
    if (!people.empty()) Do(IAction::FRIEND_SEND_REQUEST, {people[0].id});
    Do(IAction::FRIEND_QUICK_GIFT);
    if (!IsOpen(GoToFunction::GUILD)) return;
    // Outside a clan he applies to each one the search finds, so membership may begin at a later
    // visit.
    if (alice.user.clanInfo) {
      Do(IAction::CLAN_CHECKIN);
      Do(IAction::CLAN_CONTRIBUTE, {1});
      Do(IAction::CLAN_DYNAMIC_REWARD, {-1});
      return;
    }
    for (const auto& clan : Get<PbListClan>(IAction::CLAN_SEARCH, CommonVector({}, {""})).clan)
      Do(IAction::CLAN_REQUEST_APPLY, {clan.id});
  }

  void PlayForAnHour() {
    for (const auto part :
         {&MonthTest::Hunt, &MonthTest::Buy, &MonthTest::GetStronger, &MonthTest::Compete,
          &MonthTest::Farm, &MonthTest::TryLuck, &MonthTest::MeetOthers}) {
      (this->*part)();
      // Handing in one quest may bring up another that is already fulfilled, so this goes on until
      // a refusal. It follows each part and not the whole hour, because the quest number opens
      // doors and the next part may profit from it.
      while (Do(IAction::TUTORIAL_QUEST_RECEIVE)) {
      }
    }
    WallClock::Advance(3600);
  }

  // Has to stand before `alice`, which is a reference got from it while the members are being set
  // up.
  Realm realm;
  Player& alice = realm.AddPlayer("alice", "pw");

 private:
  void Send(char kind, const Bytes& body) { asio::write(line_, asio::buffer(FrameOf(kind, body))); }
  // Waits for one read, which may hold several frames or only a piece of one. The list can
  // therefore be empty, and callers have to loop; `reader_` keeps the unfinished rest for the next
  // call.
  List<PbAction> Hear() {
    char part[65536];
    const auto size = line_.read_some(asio::buffer(part));
    List<PbAction> heard;
    reader_.Feed({part, size}, [&](std::string_view magic, const Bytes& body) {
      // Fight states are only counted. Their bodies are never parsed as a list of actions.
      if (magic == IAction::MAGIC_IN_PUT) return void(++states_);
      for (auto& action : PbMethodSerializer::Deserialize<ResponseData>(body).aAction)
        heard.push_back(std::move(action));
    });
    return heard;
  }

  // Declared before the socket that is built on it, and so destroyed after it.
  asio::io_context io_;
  tcp::socket line_{io_};
  FrameReader reader_;
  int states_ = 0;  // of fights, heard
};

TEST_F(MonthTest, NobodyIsEverStuck) {
  constexpr int kDays = 30, kHours = 3, kStage = 10, kMostDaysForAQuest = 2, kQuestsOfADay = 7;
  int quest = 0, dayOfQuest = 0;
  std::int64_t power = 0, area = 0;
  for (int day = 0; day < kDays; ++day) {
    SCOPED_TRACE("day " + Decimal(day));
    SignIn();
    TakeWhatIsOffered();
    for (int hour = 0; hour < kHours; ++hour) PlayForAnHour();
    const auto done = TakeWhatWasEarned();
    // Notes the day on which the quest number last changed; the exchange hands back the number of
    // the evening before.
    if (std::exchange(quest, Quest()) != Quest()) dayOfQuest = day;
    if (Get<CommonVector>(IAction::TUTORIAL_QUEST_STATUS).aLong[0] != 0) {
      // A quest reached on day 4 may still be open on days 5 and 6, but on day 7 the difference is
      // 3 and the player counts as stuck.
      EXPECT_LE(day - dayOfQuest, kMostDaysForAQuest) << "with quest " << quest;
    } else {
      // Once the tutorial is through, the quests of the day have to keep him busy instead.
      EXPECT_GE(done, kQuestsOfADay);
    }
    // True on days 9, 19 and 29. Each time power and area must exceed those of the stage before,
    // the first time zero.
    if (day % kStage == kStage - 1) {
      EXPECT_GT(alice.user.power, std::exchange(power, alice.user.power));
      EXPECT_GT(FurthestArea(), std::exchange(area, FurthestArea()));
    }
    // The 21 hours left over, so that the next turn begins a day later and the daily offers are
    // due again.
    WallClock::Advance((24 - kHours) * 3600);
  }
  EXPECT_EQ(Get<CommonVector>(IAction::TUTORIAL_QUEST_STATUS).aLong[0], 0) << "quest " << quest;
}

}  // namespace
