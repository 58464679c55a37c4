/*
 * Shows one arena opponent with his defending team and passes on the wish to attack him. The
 * profile is filled from the user model at once, while the team comes from a cache kept in
 * PopupWorldArena or, if not there yet, from the server. The server's answer goes into that cache
 * and the team is drawn again.
 */
#include "battle/arena/PopupWorldArenaPlayerInfo.h"

#include "base/LanguagesHelper.h"
#include "battle/arena/PopupWorldArena.h"
#include "battle/arena/TeamSlots.h"
#include "model/TeamFormation.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/PlayerAvatar.h"

Ref<PopupWorldArenaPlayerInfo> PopupWorldArenaPlayerInfo::ShowUp(const Ptr<UserModel>& user) {
  const auto popup =
      OpenPopup<PopupWorldArenaPlayerInfo>("World/Prefabs/Arena/PopupWorldArenaPlayerInfo");
  if (popup) popup->SetData(user);
  return popup;
}

void PopupWorldArenaPlayerInfo::SetData(const Ptr<UserModel>& user) {
  m_User = user;
  // A clanId of 0 or less means no clan, so a dash stands in for the rank.
  m_TextClanRank->SetText(Label("LBL_RANK") + " " +
                          (user->clanId > 0 ? Decimal(user->clanRank) : "-"));
  m_TextLevel->SetText("Lv.: " + Decimal(user->level));
  m_TextId->SetText("ID: " + Decimal(user->id));
  m_TextName->SetText(user->screenName);
  m_TextRank->SetText(Label("LBL_RANK") + " " + Decimal(user->rank));
  m_TextHonour->SetText(Decimal(user->hornor));
  m_TextPower->SetText(Decimal(user->power));
  m_PlayerAvatar->SetData(*user->avatar, 0);

  const auto& known = PopupWorldArena::m_DictCacheUserArenaTeam;
  const auto team = known.find(user->id);
  // An unknown team is drawn from an empty message first, and drawn again when the answer comes.
  ShowTeam(team != known.end() ? team->second : PbArenaTeamInfo());
  if (team == known.end()) m_DataSender->GetArenaPlayerInfo(Int32(user->id));
}

void PopupWorldArenaPlayerInfo::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // The id check keeps another opponent's answer from being stored under this one.
  if (service != IAction::ARENA_PLAYER_INFO ||
      !PopupWorldArena::IsAnswerFor(m_User->id, *m_DataSender))
    return;
  ShowTeam(PopupWorldArena::m_DictCacheUserArenaTeam[m_User->id] = Parse<PbArenaTeamInfo>(data));
}

void PopupWorldArenaPlayerInfo::ShowTeam(const PbArenaTeamInfo& message) {
  const TeamFormation team(message);
  // Cells beyond the team's heroes get an empty place: with three cells and two heroes, the third
  // is cleared.
  for (int i = 0; i < Size(m_LstCellTeam); ++i)
    m_LstCellTeam[i]->SetData(i < Size(team.m_LstHero) ? team.m_LstHero[i] : ArenaSetTeamData(), i,
                              true);
  m_CellPet->SetPet(team.m_PetId, PetType::ANIMAL, team.m_PetStar);
  m_CellMonster->SetPet(team.m_MonsterId, PetType::MONSTER, team.m_MonsterStar);
}

void PopupWorldArenaPlayerInfo::OnClickAttack() {
  ClosePopup();
  CallCopy(m_AttackCb, m_User);
}

DESCRIBE_CLASS(PopupWorldArenaPlayerInfo)
