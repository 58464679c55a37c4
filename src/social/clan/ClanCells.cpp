/*
 * Fills the rows for clan members and applicants and turns their taps into popups or requests to
 * the server. SetData keeps the person shown, and the click methods act on that one, so it must
 * run first. Kicking and answering only send a request; the row itself does not change here.
 */
#include "social/clan/ClanCells.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "model/UserModel.h"
#include "net/XSocket.h"
#include "shell/Screens.h"
#include "social/clan/ClanMemberInfo.h"
#include "social/clan/PopupClanPromoteMember.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/popups/PopupMessage.h"

using Kaivern::Popup::PopupMessage;

namespace {

struct RoleLook {
  Color text, outline;
};
// Elders and plain members share the last look.
RoleLook LookOf(ClanRole role) {
  if (role == ClanRole::LEADER) return {Color::Parse("#FFD3C4"), Color::Parse("#B92D2D")};
  if (role == ClanRole::CO_LEADER) return {Color::Parse("#FFFBC4"), Color::Parse("#B9902D")};
  return {Color(), Color::Parse("#858585")};
}

}  // namespace

void PlaceMark::SetPlace(int place) {
  // The number of sprites decides how many places have a medal. With two, places 1 and 2 take
  // sprites 0 and 1, and place 3 shows its number.
  const bool hasMedal = place <= Size(m_LstSpriteMedal);
  m_ImgMedal->SetActive(hasMedal);
  m_TextPlace->SetActive(!hasMedal);
  if (hasMedal) {
    m_ImgMedal->SetSprite(m_LstSpriteMedal[place - 1]);
    m_ImgMedal->SetNativeSize();
  }
  m_TextPlace->SetText(Decimal(place));
}

void CellClanMember::SetData(const Ptr<ClanMemberInfo>& member) {
  m_Data = member;
  m_Avatar->SetData(member->m_TypeAvatar, member->m_AvatarId, member->m_Level);
  // The id is copied into the callback, so it depends on neither the row nor the record.
  m_Avatar->SetClickCallback(
      [id = member->m_UserId] { Screens::PopupProfileUserById(id, ProfileMode::MODE_VIEW_INFOR); });
  m_Place->SetPlace(member->m_Rank);
  m_TextName->SetText(member->m_PlayerName);
  // Someone without a role gets neither button, even if the permissions were granted.
  const bool hasRole = member->m_Role != ClanRole::NONE;
  m_GoBtnKick->SetActive(hasRole && member->m_AllowKick);
  m_GoBtnPromote->SetActive(hasRole && member->m_AllowPromote);
  const auto look = LookOf(member->m_Role);
  m_TextRole->SetText(ClanMemberInfo::GetClanRoleText(member->m_Role));
  m_TextRole->SetColor(look.text);
  m_TextRole->SetOutline(look.outline);
  m_TextOnline->SetText(member->m_Online ? Label("LBL_ONLINE") : member->GetStrOnlineTime());
  m_TextOnline->SetColor(Color::Parse(member->m_Online ? "#05F410" : "#B97D63"));
}

void CellClanMember::OnClickKick() {
  // The id is taken when the question opens. Should the row show another member before the player
  // accepts, the one he was asked about is still the one expelled.
  PopupMessage::ShowUp(
      Label("LBL_EXPEL"), Label("MSG_DO_YOU_REALLY_WANT_TO_EXPEL"), Label("LBL_ACCEPT"),
      [id = m_Data->m_UserId] { Game::Instance().session->ClanKickMember(id); }, Label("LBL_NO"));
}

void CellClanMember::OnClickPromote() { PopupClanPromoteMember::ShowUp(m_Data); }

void CellClanApplication::SetData(const ClanApplicationInfo& applicant) {
  m_User = applicant.m_UserModel;
  m_Avatar->SetData(*m_User->avatar, m_User->level);
  m_Avatar->SetClickCallback(WhileAlive(this, &CellClanApplication::OnClickProfile));
  m_TextName->SetText(m_User->screenName);
}

void CellClanApplication::OnClickProfile() {
  Screens::PopupProfileUser(m_User, ProfileMode::MODE_VIEW_INFOR);
}

void CellClanApplication::Answer(bool approve) const {
  Game::Instance().session->ClanResponeApplication(m_User->id, approve);
}

DESCRIBE_CLASS(PlaceMark)
DESCRIBE_CLASS(CellClanMember)
DESCRIBE_CLASS(CellClanApplication)
