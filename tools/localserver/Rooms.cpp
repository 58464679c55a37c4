#include "localserver/Campaign.h"
#include "net/IAction.h"

namespace {

constexpr int kToClan = 1, kToFarm = 11;  // teleports of the town

struct Place {
  std::int64_t map = -1;  // of the room
};

// The client loads the scene of this room. No collider, no battle.
void Enter(Player& player, Reply& reply, RoomType room, std::int64_t map, PopupType popup = {}) {
  player.room = room;
  player.Its<Place>().map = map;
  reply.Add(IAction::INIT_MAP, CommonVector({static_cast<int>(room), map, player.user.channel[1], 0,
                                             0, static_cast<int>(popup)}));
}

void EnterByTeleport(Player& player, Reply& reply, std::int64_t teleport) {
  if (teleport == kToFarm)
    Enter(player, reply, RoomType::FARM, 0);
  else if (teleport == kToClan)  // one founds a clan there
    Enter(player, reply, RoomType::CLAN, 0);
  else
    Enter(player, reply, RoomType::HOME, -1);
}

void EnterByType(Realm& realm, Player& player, Reply& reply, std::int64_t type, std::int64_t map) {
  realm.Row("db_map", {{"id", type}});  // is there
  const auto room = static_cast<RoomType>(type);
  if (room == RoomType::CAMPAIGN) EnterArea(realm, player, map);
  Enter(player, reply, room, room == RoomType::HOME ? -1 : map);
}

}  // namespace

void LeadHome(Player& player, Reply& reply, PopupType popup) {
  Enter(player, reply, RoomType::HOME, -1, popup);
}

void AddRooms(Realm& realm) {
  // Who signs in again comes home, wherever the line broke.
  for (const int id : {IAction::LOGIN_GAME, IAction::LOGOUT})
    realm.After(id, [](Player& player, const CommonVector&) { player.room = RoomType::HOME; });

  realm.On(IAction::INIT_MAP, [](Player& player, const CommonVector& asked, Reply& reply) {
    EnterByTeleport(player, reply, asked.aLong[0]);
  });
  // The room comes under the id of INIT_MAP; the own answer ends the client's waiting.
  for (const int id : {IAction::INIT_MAP_BY_TYPE_ID, IAction::TELEPORT})
    realm.On(id, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
      reply.Add(CommonVector());
      EnterByType(realm, player, reply, asked.aLong[0], asked.aLong[1]);
    });
  realm.On(
      IAction::CHANGE_CHANEL, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
        const auto channel = asked.aLong[0];
        if (channel < 1 || channel > kChannels) throw Senseless();
        player.user.channel[1] = Int32(channel);
        reply.Add(CommonVector());
        EnterByType(realm, player, reply, static_cast<int>(player.room), player.Its<Place>().map);
      });
  realm.On(IAction::INIT_BACK_HOME, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector());
    LeadHome(player, reply, static_cast<PopupType>(asked.aLong[0]));
  });
}
