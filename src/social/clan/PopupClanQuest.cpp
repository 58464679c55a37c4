#include "social/clan/PopupClanQuest.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/clan/PanelClanContributeTop.h"
#include "social/clan/PanelClanDedi.h"
#include "social/clan/PanelClanQuest.h"

Ref<PopupClanQuest> PopupClanQuest::ShowUp() {
  return OpenPopup<PopupClanQuest>("Clan/Prefabs/PopupClanQuest");
}

void PopupClanQuest::OnCreate() {
  BasePopup::OnCreate();
  m_PanelDedi->m_LevelChangeCb = [this] {
    hasGrown_ = true;
    RenewQuests();
  };
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_QUEST);
  OnTabActive(0, TAB_QUEST);
}

void PopupClanQuest::OnTabActive(int, int buttonTabId) {
  m_PanelQuest->SetActive(buttonTabId == TAB_QUEST);
  m_PanelDedi->SetActive(buttonTabId == TAB_DEDICATION);
  m_PanelTop->SetActive(buttonTabId == TAB_TOP);
  m_TextName->SetText(Label(buttonTabId == TAB_QUEST        ? "LBL_CLAN_QUEST"
                            : buttonTabId == TAB_DEDICATION ? "LBL_CLAN_DEDICATION"
                                                            : "LBL_CLAN_TOP"));
  RenewQuests();
}

// A larger house gives out more of them.
void PopupClanQuest::RenewQuests() {
  if (m_PanelQuest->IsActive() && std::exchange(hasGrown_, false)) m_DataSender->ClanListQuest();
}

DESCRIBE_CLASS(PopupClanQuest)
const bool isPopupClanQuestKnown = Screens::PopupClanQuest.LeadsTo(&PopupClanQuest::ShowUp);
