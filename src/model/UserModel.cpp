/*
 * Builds a user from the server's message and keeps the derived fields in step with their sources.
 * Power and its text follow from the point object, so SetPoint is the way to change it. VIP, clan
 * and channel arrive as short lists that are read by position.
 */
#include "model/UserModel.h"

#include "base/SharedUtils.h"
#include "proto/UserMessages.h"

DESCRIBE_RECORD(UserModel, void, id, userName, screenName, desc, gold, ruby, gem, level, exp,
                heroIdUsing, avatar, weaponEquip, itemEquiped, levelVip, vipExp, clanName, clanId,
                clanRank, powerString, point, power, clanPosition, clanAvatar, rank, online, chanel,
                arenaRank, pointRank, petInfo)

UserModel::UserModel(const PbUser& user)
    : id(user.id),
      userName(user.username),
      screenName(user.name),
      desc(user.desc),
      gold(user.gold),
      ruby(user.ruby),
      gem(user.gem),
      level(user.level),
      exp(user.exp),
      heroIdUsing(SharedUtils::GetListValue(user.avatar, 2)),
      avatar(user.avatar),
      weaponEquip(user.weaponEquip),
      itemEquiped(user.itemEquip),
      rank(user.rank),
      timeLastLogin(user.timeLastAction),
      hornor(user.honor),
      arenaRank(user.arenaRank),
      pointRank(Int32(user.pointRank)),
      petInfo(user.pet) {
  SetPoint(user.point);
  // The level comes first, then the experience. A list of any other size leaves the defaults,
  // level 1 and experience 0.
  if (Size(user.vip) == 1 || Size(user.vip) == 2) {
    levelVip = user.vip[0];
    vipExp = SharedUtils::GetListValue(user.vip, 1);
  }
  ParseClanInfo(user.clanInfo);
  online = SharedUtils::GetListValue(user.channel, 0) == 1;
  chanel = SharedUtils::GetListValue(user.channel, 1);
}

// Needs a real object, as its power is read at once.
void UserModel::SetPoint(Ptr<Point> newPoint) {
  point = std::move(newPoint);
  // Reads the member, because newPoint has been moved from.
  power = point->GetPower();
  powerString = Decimal(power);
}

// Name and numbers come in separate lists, and a missing one leaves its fields as they were.
// Position stands before rank in the data.
void UserModel::ParseClanInfo(const Ptr<CommonVector>& cmm) {
  if (!cmm) return;
  if (!cmm->aString.empty()) clanName = cmm->aString[0];
  if (cmm->aLong.empty()) return;
  const auto value = [&](int i) { return Int32(SharedUtils::GetListValue(cmm->aLong, i)); };
  clanId = value(0);
  clanPosition = value(1);
  clanRank = value(2);
  clanAvatar = value(3);
}

void UserModel::ClearData() {
  id = gold = gem = exp = 0;
  userName = screenName = clanName = "";
  // Levels start at 1, not at 0, as in a new user.
  level = levelVip = 1;
  avatar = {};
  vipExp = clanId = clanPosition = clanAvatar = hornor = 0;
}
