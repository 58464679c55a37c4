#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"

struct ClanMember;

// A member of the player's clan, as the list shows him.
struct ClanMemberInfo : Record {
  std::int32_t m_Rank = 0;  // place in the list, from 1
  std::string m_PlayerName;
  ClanRole m_Role = ClanRole::NONE;
  std::int32_t m_AvatarId = -1;
  std::int32_t m_UserId = -1;
  std::int32_t m_Level = 1;
  std::int32_t m_TypeAvatar = -1;
  bool m_AllowKick = false, m_AllowPromote = false;  // for the player
  std::int64_t m_CountTimeLastAction = -1;           // seconds since then; -1: never
  bool m_Online = false;

  ClanMemberInfo() = default;
  explicit ClanMemberInfo(const ClanMember& member);

  void CalculateActionAllow(int myPosition);
  std::string GetStrOnlineTime() const;
  static std::string GetClanRoleText(ClanRole role);
};
