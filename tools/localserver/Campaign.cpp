#include "localserver/Campaign.h"

#include "localserver/Battle.h"
#include "localserver/Quests.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr auto kSweepCard = static_cast<std::int64_t>(ItemKey::CAMPAIGN_SMART_CARD);
constexpr int kQuestOfBoss = 4;  // the main quest that leads to the first boss

// How far a player has come in the campaign.
struct Conquest {
  std::int64_t area = 1;                  // where the player fights
  std::int64_t furthest = 1, points = 0;  // and how well that one is known
  List<std::int64_t> rewards;             // of each area: 1 when taken
  bool isBossThere = false;
  std::int64_t modeBeforeBoss = 0;  // automatic play, which the tutorial turns off for him
};

// Refuses an area that is not conquered yet.
const Json& Conquered(Realm& realm, const Conquest& conquest, std::int64_t id) {
  const Json& area = realm.Row("db_campaign", {{"id", id}});
  if (id > conquest.furthest ||
      (id == conquest.furthest && conquest.points < area["conquer"].Int()))
    throw Refusal("Bạn chưa chinh phục vùng này.", "អ្នកមិនទាន់ដណ្តើមយកតំបន់នេះទេ។");
  return area;
}

void Conquer(Realm& realm, Conquest& conquest) {
  if (conquest.furthest == Size(realm.Rows("db_campaign"))) return;
  ++conquest.furthest;
  conquest.points = 0;
}

bool IsBossDue(Player& player) {
  return player.room == RoomType::CAMPAIGN && player.Its<MainQuest>().IsFresh(kQuestOfBoss);
}

void HuntMonsters(Realm& realm, Player& player);

// The first boss is fought by hand. Nobody asks for the way of fighting from before again.
void HuntBoss(Realm& realm, Player& player) {
  constexpr std::int64_t kPower = 1000;
  player.Its<Conquest>().isBossThere = true;
  const auto boss = realm.Row("db_map_campaign", {{"id", 1}})["enemy"][0].Int64();
  Hunt(realm, player, {.monsters = {boss}, .power = kPower, .intro = kIntro},
       [&realm, &player](std::int64_t fallen) {
         auto& conquest = player.Its<Conquest>();
         conquest.isBossThere = false;
         if (conquest.furthest == 1) Conquer(realm, conquest);
         realm.Did(player, IAction::TABLE_STATE, CommonVector({fallen}));
         if (AutoMode(player.settings[0]) == AutoMode::NORMAL) {
           player.settings[0] = conquest.modeBeforeBoss;
           realm.Tell(player, IAction::CHANGE_AUTO_MODE, CommonVector({player.settings[0]}));
         }
         HuntMonsters(realm, player);
       });
}

// Those of the area, each weak enough for a throw or two of who belongs there.
void HuntMonsters(Realm& realm, Player& player) {
  constexpr int kThrows = 10, kGold = 5;
  const Json& area = realm.Row("db_campaign", {{"id", player.Its<Conquest>().area}});
  List<std::int64_t> monsters;
  for (int i = 0; i < area["enemy"].Size(); i += 2) monsters.push_back(area["enemy"][i].Int64());
  const auto power = ToInt64(area["minPower"].Text()) * Size(monsters) / kThrows;
  Hunt(realm, player, {.monsters = monsters, .power = power, .atOnce = 3},
       [&realm, &player, &area](std::int64_t fallen) {
         auto& conquest = player.Its<Conquest>();
         if (conquest.area == conquest.furthest && ++conquest.points >= area["conquer"].Int())
           Conquer(realm, conquest);
         const auto gold = player.Receive({BonusModel::BONUS_GOLD, kGold * conquest.area});
         realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(gold));
         realm.Did(player, IAction::TABLE_STATE, CommonVector({fallen}));
       });
}

}  // namespace

void EnterArea(Realm& realm, Player& player, std::int64_t area) {
  realm.Row("db_campaign", {{"id", area}});
  auto& conquest = player.Its<Conquest>();
  if (area > conquest.furthest)
    throw Refusal("Bạn chưa đến được vùng này.", "អ្នកមិនទាន់ទៅដល់តំបន់នេះទេ។");
  conquest.area = area;
  player.room = RoomType::CAMPAIGN;
  if (IsBossDue(player))
    HuntBoss(realm, player);
  else
    HuntMonsters(realm, player);
}

void AddCampaign(Realm& realm) {
  auto& veteran = realm.players.at("veteran").Its<Conquest>();
  veteran = {8, 8, 120, {1, 1, 1, 1, 1}};

  // The mode is kept over rooms and logins.
  realm.On(IAction::CHANGE_AUTO_MODE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto mode = asked.aLong[0];
             if (mode < 0 || mode >= player.settings[1]) throw Senseless();
             auto& conquest = player.Its<Conquest>();
             const auto before = std::exchange(player.settings[0], mode);
             if (AutoMode(before) != AutoMode::NORMAL) conquest.modeBeforeBoss = before;
             reply.Add(asked);
             if (AutoMode(mode) == AutoMode::NORMAL && IsBossDue(player) && !conquest.isBossThere)
               HuntBoss(realm, player);
           });
  realm.On(IAction::CAMPAIGN_DATA, [](Player& player, const CommonVector&, Reply& reply) {
    const auto& conquest = player.Its<Conquest>();
    reply.Add(ListCommonVector(
        {CommonVector(conquest.rewards), CommonVector({conquest.furthest, conquest.points})}));
  });
  realm.On(IAction::CAMPAIGN_REWARD,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             auto& conquest = player.Its<Conquest>();
             const Json& area = Conquered(realm, conquest, asked.aLong[0]);
             conquest.rewards.resize(realm.Rows("db_campaign").size());
             auto& isTaken = conquest.rewards[Int32(asked.aLong[0]) - 1];
             if (isTaken) throw Refusal("Bạn đã nhận phần thưởng này.", "អ្នកបានទទួលរង្វាន់នេះហើយ។");
             isTaken = 1;
             reply.Add(CommonVector(player.Receive(Numbers(area["bonus"]))));
           });
  // Each card is worth one conquest of the area.
  realm.On(IAction::CAMPAIGN_SMART, [&realm](Player& player, const CommonVector& asked,
                                             Reply& reply) {
    const auto points = Conquered(realm, player.Its<Conquest>(), asked.aLong[0])["conquer"].Int();
    const auto cost = player.Pay({BonusModel::BONUS_ITEM, kSweepCard, 1}, asked.aLong[1]);
    reply.Add(CommonVector(Joined(cost, player.Receive({BonusModel::BONUS_GOLD, points * 2,
                                                        BonusModel::BONUS_EXP, points / 5},
                                                       asked.aLong[1]))));
  });
}
