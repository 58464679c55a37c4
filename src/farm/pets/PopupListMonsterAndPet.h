/*
 * Declares a popup with one panel for each tab, of which one is active at a time.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class PanelCollection;

// The pen: all pets, and on its other tab all monsters.
class PopupListMonsterAndPet : public BasePopup, public ITabListener {
 public:
  // OnTabActive gets these as buttonTabId, and treats whatever is not TAB_PET as the monsters'
  // tab.
  enum Tab : std::int32_t { TAB_PET = 1, TAB_MONSTER = 2 };

  static Ref<PopupListMonsterAndPet> ShowUp();
  void OnTabActive(int tabId, int buttonTabId) override;
  void OnClickHelp();

  DESCRIBED_CLASS(PopupListMonsterAndPet, BasePopup, m_TabManager, m_PanelMonster, m_PanelPet,
                  m_TextTitle, OnClickHelp)

 private:
  void Listen(PanelCollection& panel);

  Ref<TabManager> m_TabManager;
  Ref<PanelCollection> m_PanelMonster, m_PanelPet;
  Ref<Text> m_TextTitle;
  // Kept so that OnClickHelp can open the help that fits the tab.
  std::int32_t m_CurButtonTab = TAB_PET;
};
