#include "localserver/Campaign.h"

#include <algorithm>

#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr auto kSweepCard = static_cast<std::int64_t>(ItemKey::CAMPAIGN_SMART_CARD);
// Whoever has collected this main quest is led to the first boss.
constexpr int kQuestBeforeBoss = 3;

// How far a player has come in the campaign.
struct Conquest {
  std::int64_t area = 1;                  // where the player fights
  std::int64_t furthest = 1, points = 0;  // and how well that one is known
  List<std::int64_t> rewards;             // of each area: 1 when taken
  bool isFighting = false, isBossNear = false;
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

bool Fights(const Player& player) {
  return player.room == RoomType::CAMPAIGN && AutoMode(player.settings[0]) != AutoMode::NORMAL;
}

// A monster falls now and then as long as the player fights by itself.
void Fight(Realm& realm, Player& player) {
  constexpr double kPause = 0.5;
  auto& conquest = player.Its<Conquest>();
  if (std::exchange(conquest.isFighting, true)) return;
  realm.In(kPause, [&realm, &player, &conquest] {
    conquest.isFighting = false;
    if (!Fights(player)) return;
    const Json& area = realm.Row("db_campaign", {{"id", conquest.area}});
    if (conquest.area == conquest.furthest && ++conquest.points >= area["conquer"].Int())
      Conquer(realm, conquest);
    realm.Did(player, IAction::TABLE_STATE, CommonVector({area["enemy"][0].Int64()}));
    Fight(realm, player);
  });
}

// The player has gone to the first boss by hand. Nobody asks for the mode from before again.
void AwaitBoss(Realm& realm, Player& player, std::int64_t modeBefore) {
  constexpr double kFight = 5;
  auto& conquest = player.Its<Conquest>();
  if (std::exchange(conquest.isBossNear, true)) return;
  realm.In(kFight, [&realm, &player, &conquest, modeBefore] {
    conquest.isBossNear = false;
    if (player.room == RoomType::CAMPAIGN) {
      if (conquest.furthest == 1) Conquer(realm, conquest);
      const Json& map = realm.Row("db_map_campaign", {{"id", 1}});
      realm.Did(player, IAction::TABLE_STATE, CommonVector({map["enemy"][0].Int64()}));
    }
    if (AutoMode(player.settings[0]) != AutoMode::NORMAL) return;
    player.settings[0] = modeBefore;
    realm.Tell(player, IAction::CHANGE_AUTO_MODE, CommonVector({modeBefore}));
    Fight(realm, player);
  });
}

}  // namespace

void EnterArea(Realm& realm, Player& player, std::int64_t area) {
  realm.Row("db_campaign", {{"id", area}});
  auto& conquest = player.Its<Conquest>();
  if (area > conquest.furthest)
    throw Refusal("Bạn chưa đến được vùng này.", "អ្នកមិនទាន់ទៅដល់តំបន់នេះទេ។");
  conquest.area = area;
  Fight(realm, player);
}

void AddCampaign(Realm& realm) {
  auto& veteran = realm.players.at("veteran").Its<Conquest>();
  veteran = {8, 8, 120, {1, 1, 1, 1, 1}};

  // The mode is kept over rooms and logins.
  realm.On(IAction::CHANGE_AUTO_MODE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto mode = asked.aLong[0];
             if (mode < 0 || mode >= player.settings[1]) throw Senseless();
             const auto before = std::exchange(player.settings[0], mode);
             reply.Add(asked);
             if (Fights(player))
               Fight(realm, player);
             else if (player.room == RoomType::CAMPAIGN && player.data.tutorial == kQuestBeforeBoss)
               AwaitBoss(realm, player, before);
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
