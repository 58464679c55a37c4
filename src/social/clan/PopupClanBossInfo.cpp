/*
 * Shows the state of the clan's boss in a popup. The caller passes what it knows so the texts are
 * filled at once, and a later CLAN_BOSS_STATUS refreshes them while the popup is open.
 */
#include "social/clan/PopupClanBossInfo.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"

Ref<PopupClanBossInfo> PopupClanBossInfo::ShowUp(const ClanBossStatus& status) {
  const auto popup = OpenPopup<PopupClanBossInfo>("Clan/Prefabs/ClanBoss/PopupClanBossInfo");
  // Opening may yield nothing, and the caller then gets the empty reference.
  if (popup) popup->SetData(status);
  return popup;
}

void PopupClanBossInfo::SetData(const ClanBossStatus& status) {
  m_TextStatus->SetText(Label("LBL_STATUS") + ": " +
                        Label(status.IsOpen() ? "LBL_OPEN" : "LBL_CLOSE"));
  m_TextAttack->SetText(Format("{0}: {1}/{2}", Label("LBL_NUM_ATTACK_REMAIN"), status.attacksLeft,
                               status.mostAttacks));
  m_TextMember->SetText(
      Format("{0}: {1}", Label("LBL_NUM_MEMBER_MAX_CAN_ATTACK"), status.mostMembers));
}

void PopupClanBossInfo::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // Reads just the first row; PanelClanInRoom uses the second for the callers.
  if (service == IAction::CLAN_BOSS_STATUS)
    SetData(ClanBossStatus(Parse<ListCommonVector>(data).aVector[0].aLong));
}

DESCRIBE_CLASS(PopupClanBossInfo)
