#pragma once
#include "shell/BasePopup.h"

class PlayerAvatar;
struct ClanMemberInfo;

// Gives a member another role.
class PopupClanPromoteMember : public BasePopup {
 public:
  static Ref<PopupClanPromoteMember> ShowUp(const Ptr<ClanMemberInfo>& member);
  void OnClickRole(int button);  // from 1

  DESCRIBED_CLASS(PopupClanPromoteMember, BasePopup, m_Avatar, m_TextName, m_TextRole,
                  m_LstTextRoleNew, OnClickRole)

 private:
  void SetData(const Ptr<ClanMemberInfo>& member);

  Ref<PlayerAvatar> m_Avatar;
  Ref<Text> m_TextName, m_TextRole;
  List<Ref<Text>> m_LstTextRoleNew;  // one for each button
  Ptr<ClanMemberInfo> m_Data;
  List<ClanRole> m_LstGuildRoleNew;
};
