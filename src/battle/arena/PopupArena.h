#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

// The lobby of an arena, for the scripts of battles.
class PopupArena : public BasePopup, public ITabListener {
 public:
  static Ref<PopupArena> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int button) override;
  // These show whether a search runs.
  void CheckPanel1() { ShowSearch(0, isFind); }
  void CheckPanel2() { ShowSearch(1, isFind2); }

  bool isFind = false, isFind2 = false;

  DESCRIBED_CLASS(PopupArena, BasePopup, m_TabManager, m_LstPanel, m_LstTextFind, m_LstGoFinding,
                  isFind, isFind2, ShowUp, CheckPanel1, CheckPanel2)

 private:
  void ShowSearch(int button, bool isRunning);

  Ref<TabManager> m_TabManager;
  List<Ref<GameObject>> m_LstPanel, m_LstGoFinding;
  List<Ref<Text>> m_LstTextFind;
};
