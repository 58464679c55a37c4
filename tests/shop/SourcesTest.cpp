// The sample game keeps its promises. A player goes everywhere, by commands, and notes what each
// place gives and takes: so whatever the tables have can be got and used, where its "Nơi nhận"
// says, and who owns it all reaches each goal.
#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "localserver/Campaign.h"
#include "localserver/Deeds.h"
#include "localserver/Fighters.h"
#include "localserver/Quests.h"
#include "localserver/Rankings.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "net/IAction.h"
#include "net/XSocket.h"
#include "proto/EventMessages.h"
#include "proto/ShopMessages.h"
#include "shell/NetworkController.h"
#include "tests/battle/Trial.h"
#include "tests/support/Ear.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"
#include "tests/support/SampleGame.h"

namespace {

using enum GoToFunction;
using Values = List<std::int64_t>;
using Thing = Values;  // as rewards name it, without its number; currencies are consumables
using Places = List<GoToFunction>;

// Sends one rich player through shops, fights, farm and the rest on a local server, to prove that
// the tables fit together. Visit() compares her belongings before and after some work: what grew
// is noted in found with the places named, what shrank in used. Ask() sends commands inside such a
// visit, Take() hands over a promised reward. The test plays all the stages in turn and then
// checks each table row against the two notes.
constexpr std::int64_t kItem = BonusModel::BONUS_ITEM, kOfFarm = BonusModel::BONUS_ITEM_FARM,
                       kPiece = BonusModel::BONUS_SHARD, kPet = BonusModel::BONUS_PET,
                       kEquipment = BonusModel::BONUS_ITEM_EQUIPMENT;
constexpr int kMuch = 1'000'000, kMedal = 74, kDraws = 600;  // seconds from draw to draw

class SourcesTest : public EngineTest {
 protected:
  SourcesTest() {
    LoadSampleGame();
    NetworkController::Instance();
    // A fixed seed, so that chance falls the same way in each run.
    Dice().seed(1);
    GameContext::Instance().m_Session = alice.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame("alice", 1, 0);
    session.CreateName("Alice01", 1);
    ear.Await(IAction::CREATE_NAME);
    session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
    realm.fightSpeed = 50;
    // What she starts with counts as got, though from no place. It must be noted before
    // MakeRich(), or all its gifts would pass as having a source.
    for (const auto& [thing, number] : Held()) found[thing];
    MakeRich();
  }

  // ---- What she has

  std::map<Thing, std::int64_t> Held() const {
    const PbUser& user = alice.user;
    const PbUserData& data = alice.data;
    // Money is named like the items with these numbers, so that it can be compared with the rows
    // of db_item.
    std::map<Thing, std::int64_t> held{
        {{kItem, 9}, user.gold}, {{kItem, 10}, user.gem}, {{kItem, 88}, user.ruby}};
    // Level and experience make one number, the level weighing a million million. Otherwise a rise
    // in level that sets the experience back would look like a loss.
    held[{kItem, 11}] = std::int64_t{user.level} * kMuch * kMuch + user.exp;
    for (const auto& item : data.items->item) held[{kItem, item.id}] = item.number;
    for (const auto& item : data.aItemFarm) held[{kOfFarm, item.type, item.id}] = item.number;
    for (const auto& item : data.aItemPiece) held[{kPiece, item.type, item.id}] = item.number;
    // Equipment lies here piece by piece, so equal keys are added up.
    for (const auto& piece : data.itemEquipments->itemEquip) ++held[{kEquipment, piece.itemKey}];
    for (const auto& hero : data.aHero) held[{BonusModel::BONUS_HERO, hero.heroId}] = 1;
    for (const auto& weapon : user.weapons) held[{BonusModel::BONUS_WEAPON, weapon.id}] = 1;
    for (const auto& pet : data.aPet) held[{kPet, pet.type, pet.id}] = 1;
    // From here on it is a matter of having or not having: a second one of the same kind would
    // show no gain.
    for (const auto& [type, ids] : alice.avatars)
      for (const int id : ids) held[{BonusModel::BONUS_AVATAR, static_cast<int>(type), id}] = 1;
    for (const auto& [type, ids] :
         {std::pair{2, data.dameSkins}, {3, data.chatFrames}, {4, data.trials}})
      for (const int id : ids) held[{BonusModel::BONUS_SKIN, type, id}] = 1;
    return held;
  }
  // Of all that is counted and seen, but for tickets of lotteries, which get a number each, and for
  // rubies, which nobody can buy here.
  void MakeRich() {
    // The row's id and a million are put behind the kind: {kOfFarm, 1} becomes {kOfFarm, 1, id,
    // 1000000}.
    const auto give = [this](const char* table, const Values& kind) {
      for (const Json& row : realm.Rows(table))
        alice.Receive(Joined(Joined(kind, {row["id"].Int64()}), {kMuch}));
    };
    const std::set tickets{ItemType::LOTTE_MINI, ItemType::LOTTE_NORMAL, ItemType::LOTTE_SPECIAL};
    for (const Json& row : realm.Rows("db_item"))
      if (row["showBag"].Int() == 1 && !tickets.contains(ItemType{row["type"].Int()}))
        alice.Receive({kItem, row["id"].Int64(), kMuch});
    for (const Json& row : realm.Rows("db_piece"))
      alice.Receive({kPiece, row["type"].Int64(), row["id"].Int64(), kMuch});
    give("db_seed", {kOfFarm, 1});
    give("db_item_farm", {kOfFarm, 2});
    give("db_item_farm_tool", {kOfFarm, 3});
    give("db_item_food", {kOfFarm, 4});
    // Widened before it is multiplied, as a million times a million doesn't fit an int.
    alice.Receive({BonusModel::BONUS_GOLD, std::int64_t{kMuch} * kMuch, BonusModel::BONUS_GEM,
                   kMuch, BonusModel::BONUS_EXP, 10 * kMuch, BonusModel::BONUS_VIP_EXP, kMuch});
  }

  // ---- What places give and take

  template <class F>
  void Visit(const Places& places, F work) {
    // A copy of the state, not a view, since the work changes what Held() reads from.
    auto before = Held();
    work();
    // The answers come in the order of the commands, so once this one is here, the effects of all
    // the work before it can be seen.
    session.BagStatus();  // answered last
    ear.Await(IAction::BAG_STATUS);
    auto now = Held();
    // A thing new to her is looked up in the old state as 0 and so counts as a gain. With no
    // places named it still gets an entry, which says that it can be got somewhere.
    for (const auto& [thing, number] : now)
      if (number > before[thing]) found[thing].insert(places.begin(), places.end());
    // Just the difference over the whole visit is seen. Something gained and spent within the same
    // one leaves no trace, so getting and using need visits of their own.
    for (const auto& [thing, number] : before)
      if (number > now[thing]) used.insert(thing);
  }
  // Whether a command succeeds isn't checked here. One that is refused changes nothing, so callers
  // may run through whole tables, and what stays without a source or a use shows up at the end.
  void Ask(const Places& places, int command, const Values& values = {}, int times = 1) {
    Visit(places, [&] {
      for (; times > 0; --times)
        session.SendProto(command, PbMethodSerializer::Serialize(CommonVector(values)));
    });
  }
  // What a table or a page promises there.
  void Take(const Places& places, const Values& reward) {
    Visit(places, [&] { alice.Receive(reward); });
  }
  template <class T>
  T Page(int command, const Values& values = {}) {
    // The answer is expected under the number of the command itself.
    session.SendProto(command, PbMethodSerializer::Serialize(CommonVector(values)));
    return PbMethodSerializer::Deserialize<T>(ear.Await(command));
  }

  template <class F>
  void PlayUntil(F isSo, const char* what);
  void Buy();
  void Conquer();
  void Fight();
  void PlayTheArena();
  void HuntPets();
  void Smith();
  void Train();
  void Farm();
  void PlayEachDay();
  void ReachAllGoals();

  // Members are made in this order and destroyed in reverse, so the realm is there before the
  // player it holds and outlives the reference to her.
  Realm realm{{NewFolder(), ProjectFolder() / "assets"}};
  Player& alice = realm.AddPlayer("alice", "pw");
  Ear ear;
  // The game owns the socket. The reference is good as long as the game's session isn't replaced.
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
  // An entry with no places means that the thing was had from the start or gained where no place
  // was named.
  std::map<Thing, std::set<GoToFunction>> found;
  std::set<Thing> used;
  std::int64_t reached = 0;  // the last goal
};

void SourcesTest::Buy() {
  const std::map<int, Places> kShops = {{1, {SHOP, SHOP_ENERGY}},
                                        {2, {SHOP, SHOP_EFFECT_DAME}},
                                        {3, {SHOP, SHOP_CHARACTER}},
                                        {4, {SHOP, SHOP_MATERIAL}},
                                        {5, {SHOP, SHOP_SUPPORT}},
                                        {6, {FARM}},
                                        {7, {FARM}},
                                        {8, {SHOP_LOTTERY}},
                                        {9, {SHOP_LOTTERY}},
                                        {10, {SHOP_LOTTERY}},
                                        {11, {SHOP_ARENA}},
                                        {12, {SHOP_GUILD}}};
  // Goes on to the next multiple of 600 seconds: at 150 past one, 450 more. The tickets bought
  // below then have a whole pause before their draw.
  WallClock::Advance(static_cast<double>(kDraws - Realm::Now() % kDraws));  // a draw has just been
  for (const Json& row : realm.Rows("db_market_detail")) {
    const int market = row["marketId"].Int();
    Values order{market, row["id"].Int64(), 1};
    if (market == 9 || market == 10) order.push_back(7);  // the ticket's number
    Ask(kShops.at(market), IAction::MARKET_BUY, order);
  }
  // A visit of its own, so that the mini ticket bought above is seen to be spent.
  Visit({}, [this] {
    session.SendProto(IAction::LOTTERY_MINI_USE,
                      PbMethodSerializer::Serialize(ListCommonVector({CommonVector({7})})));
  });
  // Draws fall on multiples of this pause, so going on by one whole pause is sure to pass one.
  Visit({}, [this] {
    WallClock::Advance(kDraws);
    Page<PbListLotteryHistory>(IAction::LOTTERY_HISTORY,
                               {static_cast<int>(ItemType::LOTTE_NORMAL)});
  });
  Visit({EVENT_WELFARE}, [this] {
    session.SendProto(IAction::GIFT_CODE,
                      PbMethodSerializer::Serialize(CommonVector({}, {"tavik"})));
  });
  found[{kItem, 88}].insert(IAP_PRODUCT);  // shown there
}

void SourcesTest::Conquer() {
  auto& quest = alice.Its<MainQuest>();
  // Goes on as long as the last collect moved the quest number. From quest 1 the old value is 0,
  // then 1 against 2 and so on, until a collect changes nothing and both are equal.
  for (int before = 0; std::exchange(before, quest.number) != quest.number;) {
    // The goal is met by writing its count; just the collecting goes through the server.
    quest.counts[quest.number] = kMuch;
    Ask({MAIN_QUEST}, IAction::TUTORIAL_QUEST_RECEIVE);
  }
  // These areas are really fought, one after the other, and each reward is collected before the
  // next area starts.
  for (int area = 1; area <= 3; ++area) {
    session.InitMap(RoomType::CAMPAIGN, area);
    ear.Await(IAction::INIT_MAP);
    PlayUntil([&] { return AreasConquered(realm, alice) == area; }, "an area");
    Ask({CAMPAIGN}, IAction::CAMPAIGN_REWARD, {area});
  }
  Ask({CAMPAIGN}, IAction::CAMPAIGN_SMART, {1, 1});
  for (const Json& area : realm.Rows("db_campaign")) {
    Take({CAMPAIGN}, Numbers(area["bonus"]));
    Visit({CAMPAIGN}, [&] {
      // Spoils depend on chance, so each kind of enemy falls 500 times to bring out the rare ones
      // too.
      constexpr int kFallen = 500;
      // The list holds pairs with the enemy first, hence the step of two.
      for (int i = 0; i < area["enemy"].Size(); i += 2)
        for (int fallen = 0; fallen < kFallen; ++fallen)
          alice.Receive(SpoilsOf(realm, alice, area["id"].Int(), area["enemy"][i].Int()));
    });
  }
}

void SourcesTest::Fight() {
  // Written here instead of being fought for, before the loops below ask for levels 1 to 5 on four
  // maps. The floors of the tower are set the same way.
  alice.data.bossGod = {5, 5, 5, 5, 5};
  for (const auto& [map, place] :
       {std::pair{9, BOSS_KIM}, {10, BOSS_THUY}, {11, BOSS_HOA}, {12, BOSS_THO}})
    for (int level = 1; level <= 5; ++level) Ask({place}, IAction::SMART_BOSS, {map, level, 1});
  alice.Its<Merits>().floors = 10;
  Ask({TOWER}, IAction::TOWER_SMART, {1});
  Ask({ARENA}, IAction::ARENA_BUY_TICKET, {1});
}

// Against whoever is there, by automatic play.
template <class F>
void SourcesTest::PlayUntil(F isSo, const char* what) {
  // Turns of a tenth of a second, so a battle has 200 seconds of game time before it counts as
  // stuck.
  constexpr int kLongest = 2000;
  session.SendClientState(1, {}, {});
  for (int i = 0; !isSo(); ++i) {
    // This leaves PlayUntil() alone; its caller goes on with the next step.
    ASSERT_LT(i, kLongest) << what;
    WallClock::Advance(0.1);
    // Waiting for the reply gives the server its turn before the condition is read again.
    session.SendPing();
    ear.Await(IAction::PING_GAME);
  }
}

// In three seasons she ends at the top, next to it and behind.
void SourcesTest::PlayTheArena() {
  const auto& companion = realm.players.at("companion");
  // Points are set to land her in three different ranks: a million brings frame 4, 1620 frame 3
  // and 1500 frame 2.
  for (const auto& [points, frame] : {std::pair{kMuch, 4}, {1620, 3}, {1500, 2}}) {
    alice.Its<Merits>().arena = points;
    Ask({}, IAction::ARENA_ATTACK, {1, 1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, companion.user.id});
    // An attack given up at once is enough to take part in the season. Merely being attacked
    // isn't, as the companion shows at the end.
    Ask({}, IAction::ARENA_QUIT);
    WallClock::Advance(7 * kDay);
    const Thing prize{BonusModel::BONUS_AVATAR, static_cast<int>(AvatarType::FRAME), frame};
    // The prize comes by mail and may not be there at the first request, so it is asked for until
    // the frame is found, a hundred times at most.
    for (int i = 0; i < 100 && !found.contains(prize); ++i)
      Ask({ARENA}, IAction::MAIL_COLLECT_BONUS, {-1});
  }
  // Who has only been attacked gets none.
  EXPECT_FALSE(companion.dots.contains(NotifyOfType::ID_NOTIFY_MAIL));
}

// Each until it has all its stars.
void SourcesTest::HuntPets() {
  // A pet is either owned or not, so those she has already couldn't be seen to come from their
  // pieces.
  alice.data.aPet.clear();
  for (const Json& row : realm.Rows("db_piece"))
    Ask({}, IAction::PIECE_MONSTER_CRAFT, {row["type"].Int64(), row["id"].Int64(), 1});
  Ask({}, IAction::PET_COLLECTION_CARE, {0});  // from now on they get hungry
  for (const Json& row : realm.Rows("db_pet")) {
    const auto id = row["id"].Int64();
    const Thing piece{kPiece, static_cast<int>(ShardType::PET_SHARD), id};
    for (int i = 0; i < 200 && row["showSummon"].Int() == 1 && !found.contains(piece); ++i) {
      // Taken away before each try, so that she summons as someone without it. If she kept it,
      // getting it again would show no gain.
      std::erase_if(alice.data.aPet,
                    [id](const PbPet& pet) { return pet.type == 2 && pet.id == id; });
      Ask({PET_HUNT}, IAction::PET_SUMMON, {1, 0, id});
    }
    // Ten at a time, twenty times over, for each star, switching between the two ways of
    // summoning. Each round should bring enough pieces for the next star.
    for (int star = 0; star <= 3; ++star) {
      Ask({PET_HUNT}, IAction::PET_SUMMON, {10, star % 2, id}, 20);
      Ask({}, IAction::PET_COLLECTION_UP_STAR, {id});
    }
  }
}

void SourcesTest::Smith() {
  constexpr int kRanks = 6, kTries = 20, kCoins = 100, kSeed = 39, kBranch = 7;
  // All items are tried; those that can't be combined are refused and change nothing.
  for (const Json& row : realm.Rows("db_item"))
    Ask({SMITHY_WEAPON_COMPOSE}, IAction::SMITHY_COMBINE, {row["id"].Int64(), 1});
  for (int rank = 2; rank <= kRanks; ++rank)
    Ask({}, IAction::SMITHY_MAKE, {0, 1, rank, kCoins, 1}, kTries);
  for (const Json& row : realm.Rows("db_weapon"))
    Ask({}, IAction::SMITHY_UP_LEVEL, {row["id"].Int64(), kCoins}, kTries);

  // One artifact grows in each branch.
  for (int branch = kSeed + 1; branch <= kSeed + 3 * kBranch; branch += kBranch) {
    // Receive() gives back what was added, with the number of the new piece in second place. Each
    // branch needs a fresh seed, and the branches begin at keys 40, 47 and 54 with seven keys
    // each.
    const auto seed = alice.Receive({kEquipment, kSeed, -1, 0})[1];
    Ask({}, IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY, {seed, branch});
    for (int key = branch; key < branch + kBranch; ++key)
      Ask({}, IAction::ITEM_EQUIPMENT_UPGRADE_ACCESSORY, {seed, key}, kTries);
  }
  // A copy, because the commands below change the list it is taken from. The numbers of the pieces
  // stay good for addressing them.
  const auto pieces = alice.data.itemEquipments->itemEquip;
  for (const auto& piece : pieces) {
    for (int rank = 1; rank < kRanks; ++rank) {
      // An upgrade may fail, so each rank gets twenty tries before the next one is made.
      Ask({}, IAction::SMITHY_UPGRADE, {piece.id, kCoins}, kTries);
      Ask({}, IAction::SMITHY_CREATE, {piece.id, 0});
    }
    Ask({}, IAction::ITEM_EQUIPMENT_EQUIP, {1, piece.id});
  }
  // Made just to be taken apart, so that none of the pieces raised above is lost.
  const auto useless = alice.Receive({kEquipment, 3, -1, 0})[1];
  Ask({SMITHY_EQUIPMENT_DECAY}, IAction::SMITHY_DECAY, {useless});
}

void SourcesTest::Train() {
  // Eight rounds of a hundred times ten summons, with the rewards collected after each round.
  for (int i = 0; i < 8; ++i) {
    Ask({GoToFunction::SUMMON}, IAction::GACHA_SUM_STONE, {10, 0}, 100);
    Ask({GoToFunction::SUMMON}, IAction::GACHA_REWARD_STONE);
  }
  Ask({SUMMON_SPECIAl}, IAction::GACHA_SUM_PIECE, {10}, 100);
  Ask({SUMMON_SPECIAl}, IAction::GACHA_REWARD_PIECE);
  Ask({}, IAction::LUCKY_SPIN_ROTATE, {10});
  Ask({LUCKY_SPIN}, IAction::LUCKY_SPIN_BUY_CHIP, {1});
  for (const Json& row : realm.Rows("db_gold_stat"))
    Ask({}, IAction::GOLD_STAT_UPGRADE, {row["id"].Int64(), 50});
  for (const Json& row : realm.Rows("db_level_stat"))
    Ask({}, IAction::LEVEL_STAT_UPGRADE, {row["id"].Int64(), 100});
  // The clan has to exist before she can check in or raise its skills.
  session.SendProto(IAction::CLAN_CREATE,
                    PbMethodSerializer::Serialize(CommonVector({1001}, {"Alice", ""})));
  Ask({GUILD}, IAction::CLAN_CHECKIN);
  for (const Json& row : realm.Rows("db_clan_skill"))
    Ask({}, IAction::CLAN_SKILL_UPGRADE, {row["id"].Int64(), 1}, 20);
}

void SourcesTest::Farm() {
  constexpr int kPlant = 0, kFertilize = 2, kPluck = 3, kHarvest = 4, kHurry = 5;
  Ask({}, IAction::FARM_BUY_LAND);
  int number = 0, trees = 0;
  for (const Json& row : realm.Rows("db_seed")) {
    // Trees are bought as plants and counted in the order of the table. The same number buys one
    // and harvests it a day later, and goes up after that.
    if (row["isTree"].Int() == 1) {
      Ask({}, IAction::FARM_BUY_ITEM, {1, trees});
      WallClock::Advance(kDay);
      Ask({FARM}, IAction::FARM_HARVEST_TREE, {trees++});
      continue;
    }
    Ask({}, IAction::FARM_CARE, {kPlant, 1, row["id"].Int64()});
    // Both lines read the same number, and the second one raises it. The seeds so go through the
    // tools 2 and 5, 3 and 6, 4 and 7, and then from the start again.
    Ask({}, IAction::FARM_CARE, {kHurry, 1, 2 + number % 3});
    Ask({}, IAction::FARM_CARE, {kFertilize, 1, 5 + number++ % 3});
    WallClock::Advance(5 * kHour);
    // All seeds share one plot, so it has to be cleared before the next turn can plant there.
    Ask({FARM}, IAction::FARM_CARE, {kHarvest, 1, 0});
  }
  // One more plant that is pulled out unripe, since the loop above only harvests.
  Ask({}, IAction::FARM_CARE, {kPlant, 1, 1});
  Ask({}, IAction::FARM_CARE, {kPluck, 1, 0});
  for (const Json& row : realm.Rows("db_item_farm"))
    Ask({FARM}, IAction::FARM_SELL_ITEM_ALL, {2, row["id"].Int64(), 10});
  for (const Json& row : realm.Rows("db_item_food"))
    Ask({FARM}, IAction::FARM_CREATE_FOOD, {row["id"].Int64(), 1});
  // Days have passed since the first care in HuntPets(), so the pets are hungry, and the food made
  // just above can be used.
  Ask({}, IAction::PET_COLLECTION_CARE, {0});

  constexpr int kOrders = 150;
  for (int order = 1; order <= kOrders; ++order) {
    // The remainder switches between the two kinds of help, so that both get used.
    Ask({}, IAction::FARM_QUEST_USE_ITEM, {order % 2});
    Ask({}, IAction::FARM_QUEST_START, {order});
    // An order takes time; collected at once, it would not be finished.
    WallClock::Advance(5 * kHour);
    Ask({FARM_QUEST}, IAction::FARM_QUEST_RECEIVE, {order});
  }
}

void SourcesTest::PlayEachDay() {
  Ask({AFK}, IAction::AFK_GET_BONUS);
  Ask({BUY_GOLD}, IAction::EVENT_BUY_GOLD, {0});
  Ask({EVENT_WELFARE_CHANGE_DIAMON}, IAction::WELFARE_GET_CELL,
      {static_cast<int>(WelfareEventType::CHANGE_DIAMON), 0});
  for (const Json& row : realm.Rows("db_vip"))
    Ask({EVENT_WELFARE_VIP}, IAction::WELFARE_GET_CELL,
        {static_cast<int>(WelfareEventType::VIP), row["vip"].Int64()});
  // The chests are handed over as the settings list them, without the points they need. What is
  // checked is the promise, not the way to it.
  const Json chests = realm.Setting("config_quest");
  for (const auto& [place, key] : {std::pair{QUEST_D, "aBonusQuest"}, {QUEST_C, "aBonusQuestC"}})
    for (int i = 0; i < chests[key].Size(); ++i) Take({place}, Numbers(chests[key][i]));
  // The page is asked for as a player would see it, and what its tasks promise is then handed
  // over. The next loop does so for the levels, with both of their rewards.
  for (const auto& task : Page<PbPanelEventTabCell>(IAction::EVENT_GROUP_STATUS, {130}).cells)
    Take({EVENT_MONTH}, task.bonus);
  for (const auto& level : Page<PbEventBuyMonth>(IAction::EVENT_GROUP_STATUS, {105}).cells)
    Take({EVENT_MONTH}, Joined(level.bonus, level.bonusVip));
  // Tried on all items in turn; those that can't be used from the bag are refused and stay.
  for (const Json& row : realm.Rows("db_item")) Ask({}, IAction::ITEM_USE, {row["id"].Int64(), 1});
  for (const std::int64_t ticket : {31, 32}) Ask({}, IAction::ITEM_INFO, {ticket});
}

// What can be done again and again has been done, for the rest she has to be strong.
void SourcesTest::ReachAllGoals() {
  constexpr int kStrongest = 26, kWorn = 5, kDragon = 12;
  // Five weapons in a row, from 26 in place 1 to 30 in place 5.
  for (int place = 1; place <= kWorn; ++place)
    Ask({}, IAction::EQUIP_WEAPON, {kStrongest + place - 1, place});
  Ask({}, IAction::PET_SELECT, {kDragon});
  const int floors = Size(realm.Rows("db_tower"));
  // The guards are those of the highest floor, since whoever beats them can climb the whole tower.
  const Challenge guards = GuardsOf(floors);
  const auto opponents =
      OpponentsOf(FoesOf(realm, guards.monsters), static_cast<double>(guards.power));
  const Entrant who{HeroOf(realm, alice), DODGES, 0.1,
                    FighterOf(realm, *PetOf(alice, PetType::ANIMAL, kDragon))};
  // Ten fights with chance falling differently, and each has to be won, so that the victory isn't
  // luck.
  for (std::uint32_t seed = 1; seed <= 10; ++seed)
    EXPECT_TRUE(Trial(seed, opponents, who, guards.atOnce).IsWon()) << "the last floor";
  // Set after the trial, for the goals below that count floors.
  alice.Its<Merits>().floors = floors;

  for (int deed = 0; deed <= static_cast<int>(Deed::PLANT); ++deed)
    alice.Its<Deeds>().done[Deed{deed}] = kMuch;
  // Notes the goal whenever one of these commands goes through. If a collect is refused, the note
  // keeps the goal before it, and the comparison in the loop fails.
  for (const int command : {IAction::ACHIEVEMENT_RECEIVE, IAction::QUEST_B_RECEIVE_QUEST})
    realm.After(command, [this](Player&, const CommonVector& asked) { reached = asked.aLong[1]; });
  for (const Json& row : realm.Rows("db_achievement")) {
    Ask({}, IAction::ACHIEVEMENT_RECEIVE, {row["type"].Int64(), row["id"].Int64()});
    EXPECT_EQ(reached, row["id"].Int64()) << "achievement";
  }
  for (int chest = 0; chest <= 5; ++chest) Ask({}, IAction::ACHIEVEMENT_REWARD, {chest});
  for (int quest = 0; quest < Size(realm.Rows("db_quest_b")); ++quest) {
    Ask({}, IAction::QUEST_B_RECEIVE_QUEST, {kMedal, quest});
    EXPECT_EQ(reached, quest) << "quest of the medal";
  }
  // The medal stays; the others are for those who fight by hand.
  for (const int item : {kMedal, 12, 13, 14, 15, 16, 17, 26}) used.insert({kItem, item});
}

// The order of the stages counts. Smith() and HuntPets() raise the weapons and the pet that fight
// in ReachAllGoals(), and Farm() feeds the pets hunted earlier. The checks come last because they
// need the complete notes of all stages.
TEST_F(SourcesTest, WhateverThereIsCanBeGotAndUsed) {
  Buy();
  Conquer();
  Fight();
  PlayTheArena();
  HuntPets();
  Smith();
  Train();
  Farm();
  PlayEachDay();
  ReachAllGoals();

  // The kind is the beginning of a thing's name as Held() writes it. Where several types share a
  // table, a column supplies the next number. Things that are counted have to be used up somewhere
  // as well; for the others it is enough to get them.
  const struct {
    const char* table;
    Values kind;
    const char* type = "";  // the column that tells it
    bool isCounted = false;
  } kTables[] = {{"db_item", {kItem}, "", true},
                 {"db_piece", {kPiece}, "type", true},
                 {"db_seed", {kOfFarm, 1}, "", true},
                 {"db_item_farm", {kOfFarm, 2}, "", true},
                 {"db_item_farm_tool", {kOfFarm, 3}, "", true},
                 {"db_item_food", {kOfFarm, 4}, "", true},
                 {"db_item_equipment", {kEquipment}},
                 {"db_weapon", {BonusModel::BONUS_WEAPON}},
                 {"db_avatar", {BonusModel::BONUS_AVATAR}, "type"},
                 {"db_pet", {kPet, 2}},
                 {"db_dame_skin", {BonusModel::BONUS_SKIN, 2}},
                 {"db_chat_frame", {BonusModel::BONUS_SKIN, 3}},
                 {"db_effect_trial", {BonusModel::BONUS_SKIN, 4}}};
  for (const auto& [table, kind, type, isCounted] : kTables)
    for (const Json& row : realm.Rows(table)) {
      // A tree grows on the farm as soon as it is bought and is never held as a seed, so it
      // couldn't be found among her things.
      if (row["isTree"].Int() == 1) continue;
      // Tables without this column have no currencies, so its absence must not be taken for a 0.
      const bool isCurrency = row["showBag"].Exists() && row["showBag"].Int() == 0;
      // Put together in the order of Held(): kind, type if there is one, id. A pet's piece becomes
      // {kPiece, type, id}.
      Thing thing = kind;
      if (*type) thing.push_back(row[type].Int64());
      thing.push_back(row["id"].Int64());
      const auto what = Format("{0} {1}", table, row["id"].Int()) + " " + row["name"]["vi"].Text();
      EXPECT_TRUE(found.contains(thing)) << what << " has no source";
      EXPECT_TRUE(!isCounted || isCurrency || used.contains(thing)) << what << " has no use";
      // Being got somewhere isn't enough: each place that the row names must have given it.
      for (const auto place : Numbers(row["howToGet"]))
        EXPECT_TRUE(found[thing].contains(GoToFunction(place)))
            << what << " can't be got at " << place;
    }

  // Of each kind one finds room in a newcomer's bag.
  const auto places = Page<CommonVector>(IAction::BAG_STATUS).aLong;
  // Her bag holds nearly all kinds by now, so its length stands for what a player may collect.
  EXPECT_LE(Size(alice.data.items->item), places[0]);
  EXPECT_LE(Size(realm.Rows("db_item_equipment")), places[1]);
  EXPECT_LE(Size(realm.Rows("db_piece")), places[2]);
}

}  // namespace
