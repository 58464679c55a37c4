#include "localserver/Realm.h"
#include "net/IAction.h"

namespace {

constexpr int kToClan = 1, kToFarm = 11;  // teleports of the town
constexpr int kMapPoints = 30;            // open the next map

// The client loads the scene of this room. Channel 1, no collider, no battle.
void Enter(Player& player, Reply& reply, RoomType room, std::int64_t map, PopupType popup = {}) {
  player.room = room;
  player.autoMode = AutoMode::NORMAL;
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

// In the campaign, a monster falls now and then as long as the player fights by itself.
void Fight(Realm& realm, Player& player) {
  realm.server.After(realm.killSeconds, [&realm, &player] {
    if (!player.Fights()) return;
    if (++player.campaignPoints == kMapPoints) {
      ++player.campaignMap;
      player.campaignPoints = 0;
    }
    CountKill(realm, player);
    Fight(realm, player);
  });
}

}  // namespace

void AddRooms(Realm& realm) {
  realm.On(IAction::CHANGE_AUTO_MODE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const bool fought = player.Fights();
             player.autoMode = static_cast<AutoMode>(asked.aLong[0]);
             reply.Add(asked);
             if (!fought) Fight(realm, player);
           });

  realm.On(IAction::INIT_MAP, [](Player& player, const CommonVector& asked, Reply& reply) {
    EnterByTeleport(player, reply, asked.aLong[0]);
  });
  // The room comes under the id of INIT_MAP; the own answer ends the client's waiting.
  for (const int id : {IAction::INIT_MAP_BY_TYPE_ID, IAction::TELEPORT})
    realm.On(id, [](Player& player, const CommonVector& asked, Reply& reply) {
      reply.Add(CommonVector());
      const auto room = static_cast<RoomType>(asked.aLong[0]);
      Enter(player, reply, room, room == RoomType::HOME ? -1 : asked.aLong[1]);
    });
  realm.On(IAction::INIT_BACK_HOME, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector());
    Enter(player, reply, RoomType::HOME, -1, static_cast<PopupType>(asked.aLong[0]));
  });

  realm.On(IAction::CAMPAIGN_DATA, [](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(ListCommonVector({CommonVector(player.campaignRewards),
                                CommonVector({player.campaignMap, player.campaignPoints})}));
  });
  realm.On(IAction::CAMPAIGN_REWARD, [](Player& player, const CommonVector& asked, Reply& reply) {
    auto& taken = player.campaignRewards;
    taken.resize(std::max<std::size_t>(taken.size(), asked.aLong[0]));
    taken[asked.aLong[0] - 1] = 1;
    reply.Add(CommonVector(player.Receive({1, 1000, 2, 10})));
  });
  realm.On(IAction::CAMPAIGN_SMART, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector(player.Receive({1, 100 * asked.aLong[1], 4, 20 * asked.aLong[1]})));
  });
}
