#include <algorithm>

#include "localserver/Rankings.h"
#include "model/BonusModel.h"
#include "model/ItemAvatar.h"
#include "net/IAction.h"

namespace {

const List<std::int64_t> kNewName{BonusModel::BONUS_GEM, 200};

void CheckOwned(const Player& player, const List<std::int64_t>& thing) {
  if (!player.Has(thing)) throw Senseless();
}

// One list of ids for each kind.
ListCommonVector Avatars(const Player& player) {
  ListCommonVector owned;
  for (const auto type : {AvatarType::HERO, AvatarType::SPECIAL, AvatarType::FRAME}) {
    const auto ids = player.avatars.find(type);
    owned.aVector.push_back(ids == player.avatars.end()
                                ? CommonVector()
                                : List<std::int64_t>(ids->second.begin(), ids->second.end()));
  }
  return owned;
}

}  // namespace

void CheckName(const Realm& realm, const std::string& name) {
  if (name.empty()) throw Senseless();
  for (const auto& [account, player] : realm.players)
    if (player.user.name == name) throw Refusal("Tên này đã có người dùng.", "ឈ្មោះនេះមានគេប្រើហើយ។");
}

void AddProfile(Realm& realm) {
  realm.On(IAction::GET_USER_INFO, [&realm](Player&, const CommonVector& asked, Reply& reply) {
    for (const auto& [account, player] : realm.players) {
      if (player.user.id != asked.aLong[0]) continue;
      auto user = player.user;
      user.rank = RankOf(realm, player);
      TellClanRank(realm, player, user);
      return reply.Add(user);
    }
    throw Senseless();
  });
  realm.On(IAction::CHANGE_SERVER,
           [](Player&, const CommonVector&, Reply& reply) { reply.Add(CommonVector({1})); });
  realm.On(IAction::CHANGE_INTRO, [](Player& player, const CommonVector& asked, Reply& reply) {
    player.user.desc = asked.aString[0];
    reply.Add(CommonVector({}, {player.user.desc}));
  });
  realm.On(IAction::CHANGE_USER_NAME,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CheckName(realm, asked.aString[0]);
             player.Pay(kNewName);
             player.user.name = asked.aString[0];
             reply.Add(CommonVector({player.user.gem}, {player.user.name}));
           });
  realm.On(IAction::AVATAR_LIST,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(Avatars(player)); });
  realm.On(IAction::CHANGE_USER_AVATAR,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             const auto type = asked.aLong[0], id = asked.aLong[1];
             CheckOwned(player, {BonusModel::BONUS_AVATAR, type, id});
             PutOn(player.user.avatar, AvatarType{Int32(type)}, Int32(id));
             reply.Add(CommonVector({type, id}));
           });
  const struct {
    int command, kind;
    std::int32_t PbUserData::*chosen;
  } cosmetics[] = {{IAction::DAME_SKIN_EQUIP, 2, &PbUserData::dameSkinEquip},
                   {IAction::CHAT_FRAME_EQUIP, 3, &PbUserData::chatFrameEquip},
                   {IAction::TRAIL_EQUIP, 4, &PbUserData::trialEquip}};
  for (const auto& [command, kind, chosen] : cosmetics)
    realm.On(command, [kind = kind, chosen = chosen](Player& player, const CommonVector& asked,
                                                     Reply& reply) {
      const auto id = asked.aLong[0];
      CheckOwned(player, {BonusModel::BONUS_SKIN, kind, id});
      player.data.*chosen = Int32(id);
      reply.Add(CommonVector({id}));
    });
}
