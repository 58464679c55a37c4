#pragma once
#include <map>

#include "model/EnumType.h"
#include "model/Point.h"

struct PbUser;

// A user as the server describes one: the player, a friend, an opponent.
struct UserModel : Record {
  std::int64_t id = 0;
  std::int64_t sdkUserId = 0;
  std::string sdkUserName;
  std::string userName;
  std::string screenName;
  std::string desc;
  std::int64_t gold = 0;
  std::int64_t ruby = 0;
  std::int64_t gem = 0;
  std::int32_t level = 1;
  std::int64_t exp = 0;
  std::int32_t heroIdUsing = 0;
  SharedList<std::int32_t> avatar;       // kind, key, hero in use, frame
  SharedList<std::int32_t> weaponEquip;  // weapon, level, weapon, level...
  SharedList<std::int32_t> itemEquiped;  // triples; the second is the key, the third the level
  std::int32_t levelVip = 1;
  std::int32_t vipExp = 0;
  std::string clanName;
  std::int32_t clanId = 0;
  std::int32_t clanLevel = 0;
  std::int32_t clanRank = 0;
  std::string powerString = "0";
  Ptr<Point> point;
  std::int64_t power = 0;
  std::int32_t clanPosition = 0;
  std::int32_t clanAvatar = 0;
  std::int32_t rank = 0;
  std::int64_t timeLastLogin = 0;
  std::int32_t hornor = 0;
  std::int32_t hasSendReward = 0;
  std::int32_t hasRewardCanCollect = 0;
  bool online = false;
  std::int32_t chanel = 0;
  std::int32_t arenaRank = 0;
  std::int32_t pointRank = 0;
  ChanelStatus chanelStatus = ChanelStatus::GOOD;
  SharedList<std::int32_t> petInfo;                        // id, level
  std::map<std::int32_t, List<std::int32_t>> m_LstAvatar;  // by avatar type

  UserModel() = default;
  explicit UserModel(const PbUser& user);

  void SetPoint(const List<std::int64_t>& list) { SetPoint(Make<Point>(list)); }
  void SetPoint(const CommonVector& cmm) { SetPoint(Make<Point>(cmm)); }
  void SetPoint(Ptr<Point> newPoint);
  void ParseClanInfo(const Ptr<CommonVector>& cmm);
  void SetPetInfo(std::int32_t petId, std::int32_t petLevel) { petInfo = {petId, petLevel}; }
  void SetSDKUser(std::int64_t sdkId, std::string_view name) {
    sdkUserId = sdkId;
    sdkUserName = name;
  }
  Ptr<UserModel> ShallowCopy() const { return Make<UserModel>(*this); }
  void ClearData();

  DESCRIBED
};
