#include "social/clan/PopupClanPromoteMember.h"

#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "social/clan/ClanMemberInfo.h"
#include "ui/items/PlayerAvatar.h"

Ref<PopupClanPromoteMember> PopupClanPromoteMember::ShowUp(const Ptr<ClanMemberInfo>& member) {
  const auto popup = OpenPopup<PopupClanPromoteMember>("Clan/Prefabs/PopupClanPromoteMember");
  if (popup) popup->SetData(member);
  return popup;
}

void PopupClanPromoteMember::SetData(const Ptr<ClanMemberInfo>& member) {
  m_Data = member;
  m_Avatar->SetData(member->m_TypeAvatar, member->m_AvatarId, member->m_Level);
  m_TextName->SetText(member->m_PlayerName);
  m_TextRole->SetText(ClanMemberInfo::GetClanRoleText(member->m_Role));
  m_LstGuildRoleNew = {ClanRole::MEMBER, ClanRole::CO_LEADER, ClanRole::LEADER};
  std::erase(m_LstGuildRoleNew, member->m_Role);
  for (int i = 0; i < Size(m_LstTextRoleNew) && i < Size(m_LstGuildRoleNew); ++i)
    m_LstTextRoleNew[i]->SetText(ClanMemberInfo::GetClanRoleText(m_LstGuildRoleNew[i]));
}

void PopupClanPromoteMember::OnClickRole(int button) {
  if (button <= Size(m_LstGuildRoleNew))
    m_DataSender->ClanSetRole(m_Data->m_UserId,
                              Utils::ToGuildServerPositionFromRole(m_LstGuildRoleNew[button - 1]));
  ClosePopup();
}

DESCRIBE_CLASS(PopupClanPromoteMember)
