#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

// What a clan's members learn there, and what its level gives them.
class PopupClanSkill : public BasePopup, public ITabListener {
 public:
  static constexpr int TAB_SKILL = 1, TAB_BENEFIT = 2;

  static Ref<PopupClanSkill> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupClanSkill, BasePopup, m_TabManager, m_TextTitle, m_PanelSkill,
                  m_PanelBenefit)

 private:
  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextTitle;
  Ref<GameObject> m_PanelSkill, m_PanelBenefit;
};
