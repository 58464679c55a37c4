#pragma once
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class PanelInfo;
class PanelStatI;
class PanelStatII;
class StatPanel;

// The character's attributes: two lists to raise, and a sheet to read.
class PopupStats : public GuidedPopup, public ITabListener {
 public:
  // With the points of each level, with energy, the sheet.
  static constexpr std::int32_t TAB_BUTTON_I = 1, TAB_BUTTON_II = 2, TAB_BUTTON_INFO = 3;

  static Ref<PopupStats> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupStats, GuidedPopup, m_TabMng, mPanelStatI, mPanelStatIi, mPanelInfo, goHelpI,
                  goHelpII, btnClose)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  Ref<Button> RowOf(const StatPanel& panel, int row);
  Ref<Button> TabAt(int place) const;

  Ref<TabManager> m_TabMng;  // energy first, the sheet third
  Ref<PanelStatI> mPanelStatI;
  Ref<PanelStatII> mPanelStatIi;
  Ref<PanelInfo> mPanelInfo;
  Ref<GameObject> goHelpI, goHelpII;
  Ref<Button> btnClose;
};
