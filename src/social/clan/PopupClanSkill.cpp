#include "social/clan/PopupClanSkill.h"

#include "base/LanguagesHelper.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"

Ref<PopupClanSkill> PopupClanSkill::ShowUp() {
  return OpenPopup<PopupClanSkill>("Clan/Prefabs/ClanSkill/PopupClanSkill");
}

void PopupClanSkill::OnCreate() {
  BasePopup::OnCreate();
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_SKILL);
  OnTabActive(0, TAB_SKILL);
  if (TutorialManager::Instance().IsAt(TutorialAction::ACT_MOVE_GUILD_TO_SKILL))
    DoneTutorialAction();
}

void PopupClanSkill::OnTabActive(int, int buttonTabId) {
  const bool isSkill = buttonTabId == TAB_SKILL;
  m_PanelSkill->SetActive(isSkill);
  m_PanelBenefit->SetActive(!isSkill);
  m_TextTitle->SetText(Label(isSkill ? "LBL_CLAN_SKILL" : "LBL_CLAN_BENEFITS"));
}

DESCRIBE_CLASS(PopupClanSkill)
const bool isPopupClanSkillKnown = Screens::PopupClanSkill.LeadsTo(&PopupClanSkill::ShowUp);
