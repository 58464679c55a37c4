#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class PanelClanContributeTop;
class PanelClanDedi;
class PanelClanQuest;

// The clan's tasks, the house that gives them out, and who has built most of it.
class PopupClanQuest : public BasePopup, public ITabListener {
 public:
  static constexpr int TAB_QUEST = 1, TAB_DEDICATION = 2, TAB_TOP = 3;

  static Ref<PopupClanQuest> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupClanQuest, BasePopup, m_TabManager, m_TextName, m_PanelQuest, m_PanelDedi,
                  m_PanelTop)

 private:
  void RenewQuests();

  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextName;
  Ref<PanelClanQuest> m_PanelQuest;
  Ref<PanelClanDedi> m_PanelDedi;
  Ref<PanelClanContributeTop> m_PanelTop;
  bool hasGrown_ = false;  // the house, since the quests were shown
};
