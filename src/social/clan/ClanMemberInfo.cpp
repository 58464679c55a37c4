/*
 * Turns a server record of a clan member into what the list shows, and works out what the player
 * may do to him.
 */
#include "social/clan/ClanMemberInfo.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "base/Timer.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Utils.h"

ClanMemberInfo::ClanMemberInfo(const ClanMember& member)
    : m_PlayerName(member.name),
      m_Role(Utils::GetGuildRoleFromServerPosition(member.position)),
      m_UserId(member.id),
      m_Level(member.level),
      m_Online(member.online) {
  // Type and id come as a pair; with fewer than two values both stay -1.
  if (Size(member.avatar) > 1) {
    m_TypeAvatar = member.avatar[0];
    m_AvatarId = member.avatar[1];
  }
  if (member.lastAction > 0)
    m_CountTimeLastAction = TimeUtils::CurrentTimeSeconds() - member.lastAction;
}

// The position must be a ClanRole value, since it is compared with the member's role. Equal is not
// lower, so a co-leader cannot expel another co-leader.
void ClanMemberInfo::CalculateActionAllow(int myPosition) {
  m_AllowPromote = myPosition == static_cast<int>(ClanRole::LEADER) &&
                   m_UserId != GameContext::Instance().mUser->id;
  m_AllowKick =
      static_cast<int>(m_Role) < myPosition && myPosition >= static_cast<int>(ClanRole::CO_LEADER);
}

std::string ClanMemberInfo::GetStrOnlineTime() const {
  return Timer::getTimeDisplay(m_CountTimeLastAction);
}

std::string ClanMemberInfo::GetClanRoleText(ClanRole role) {
  switch (role) {
    case ClanRole::ELDER:
      return Label("LBL_ELDER");
    case ClanRole::CO_LEADER:
      return Label("LBL_CO_LEADER");
    case ClanRole::LEADER:
      return Label("LBL_LEADER");
    default:
      return Label("LBL_MEMBER");
  }
}
