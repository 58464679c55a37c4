#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "net/IAction.h"

namespace {

constexpr int kToClan = 1, kToFarm = 11;  // teleports of the town
constexpr auto kSweepCard = static_cast<std::int64_t>(ItemKey::CAMPAIGN_SMART_CARD);

// How far a player has come in the campaign.
struct Conquest {
  std::int64_t area = 1;                  // where the player fights
  std::int64_t furthest = 1, points = 0;  // and how well that one is known
  List<std::int64_t> rewards;             // of each area: 1 when taken
};

// Refuses an area that is not conquered yet.
const Json& Conquered(Realm& realm, const Conquest& conquest, std::int64_t id) {
  const Json& area = realm.Row("db_campaign", {{"id", id}});
  if (id > conquest.furthest ||
      (id == conquest.furthest && conquest.points < area["conquer"].Int()))
    throw Refusal("Bạn chưa chinh phục vùng này.", "អ្នកមិនទាន់ដណ្តើមយកតំបន់នេះទេ។");
  return area;
}

// The client loads the scene of this room. Channel 1, no collider, no battle.
void Enter(Player& player, Reply& reply, RoomType room, std::int64_t map, PopupType popup = {}) {
  player.room = room;
  player.settings[0] = static_cast<int>(AutoMode::NORMAL);
  reply.Add(IAction::INIT_MAP,
            CommonVector({static_cast<int>(room), map, 1, 0, 0, static_cast<int>(popup)}));
}

void EnterByTeleport(Player& player, Reply& reply, std::int64_t teleport) {
  if (teleport == kToFarm)
    Enter(player, reply, RoomType::FARM, 0);
  else if (teleport == kToClan && player.user.clanInfo)
    Enter(player, reply, RoomType::CLAN, 0);
  else
    Enter(player, reply, RoomType::HOME, -1);
}

void EnterByType(Realm& realm, Player& player, Reply& reply, std::int64_t type, std::int64_t map) {
  realm.Row("db_map", {{"id", type}});  // is there
  const auto room = static_cast<RoomType>(type);
  if (room == RoomType::CAMPAIGN) {
    realm.Row("db_campaign", {{"id", map}});
    auto& conquest = player.Its<Conquest>();
    if (map > conquest.furthest)
      throw Refusal("Bạn chưa đến được vùng này.", "អ្នកមិនទាន់ទៅដល់តំបន់នេះទេ។");
    conquest.area = map;
  }
  Enter(player, reply, room, room == RoomType::HOME ? -1 : map);
}

bool Fights(const Player& player) {
  return player.room == RoomType::CAMPAIGN && AutoMode(player.settings[0]) != AutoMode::NORMAL;
}

// In the campaign, a monster falls now and then as long as the player fights by itself.
void Fight(Realm& realm, Player& player) {
  constexpr double kPause = 0.5;
  realm.In(kPause, [&realm, &player] {
    if (!Fights(player)) return;
    auto& conquest = player.Its<Conquest>();
    const Json& area = realm.Row("db_campaign", {{"id", conquest.area}});
    const bool isLast = conquest.furthest == Size(realm.Rows("db_campaign"));
    if (conquest.area == conquest.furthest && ++conquest.points >= area["conquer"].Int() &&
        !isLast) {
      ++conquest.furthest;
      conquest.points = 0;
    }
    realm.Did(player, IAction::TABLE_STATE, CommonVector({area["enemy"][0].Int64()}));
    Fight(realm, player);
  });
}

}  // namespace

void LeadHome(Player& player, Reply& reply, PopupType popup) {
  Enter(player, reply, RoomType::HOME, -1, popup);
}

void AddRooms(Realm& realm) {
  realm.On(IAction::CHANGE_AUTO_MODE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto mode = asked.aLong[0];
             if (mode < 0 || mode >= player.settings[1]) throw Senseless();
             const bool fought = Fights(player);
             player.settings[0] = mode;
             reply.Add(asked);
             if (!fought) Fight(realm, player);
           });

  realm.On(IAction::INIT_MAP, [](Player& player, const CommonVector& asked, Reply& reply) {
    EnterByTeleport(player, reply, asked.aLong[0]);
  });
  // The room comes under the id of INIT_MAP; the own answer ends the client's waiting.
  for (const int id : {IAction::INIT_MAP_BY_TYPE_ID, IAction::TELEPORT})
    realm.On(id, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
      reply.Add(CommonVector());
      EnterByType(realm, player, reply, asked.aLong[0], asked.aLong[1]);
    });
  realm.On(IAction::INIT_BACK_HOME, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector());
    LeadHome(player, reply, static_cast<PopupType>(asked.aLong[0]));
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
  realm.On(
      IAction::CAMPAIGN_SMART, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
        Conquered(realm, player.Its<Conquest>(), asked.aLong[0]);
        const auto cost = player.Pay({BonusModel::BONUS_ITEM, kSweepCard, 1}, asked.aLong[1]);
        reply.Add(CommonVector(
            Joined(cost, player.Receive({BonusModel::BONUS_GOLD, 100, BonusModel::BONUS_EXP, 20},
                                        asked.aLong[1]))));
      });
}
