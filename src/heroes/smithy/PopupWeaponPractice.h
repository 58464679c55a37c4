/*
 * Declares the smith's popup with two tabs, one for weapons and one for weapon shards, each backed
 * by a panel of its own. As the tab listener it hears which tab was opened, and as a guided popup
 * it names the button for a tutorial step and hears when that is clicked.
 */
#pragma once
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class Forging;
class PanelWeaponPractice;
class PanelWeaponShardPractice;

// The smith's work on pieces of weapons: makes weapons of them, or better pieces.
class PopupWeaponPractice : public GuidedPopup, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_WEAPON = 0, TAB_WEAPON_SHARD = 1 };

  static Ref<PopupWeaponPractice> ShowUp();
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupWeaponPractice, GuidedPopup, tabManager, textTitle, panelWeaponPractice,
                  panelWeaponShardPractice, buttonClose, forging)

 protected:
  Ref<Button> TargetOf(int step) override;
  bool Lacks(int step) const override;
  void OnTargetClicked(int step) override;

 private:
  void OnMade(List<std::int64_t> answer);

  Ref<TabManager> tabManager;
  Ref<Text> textTitle;
  Ref<PanelWeaponPractice> panelWeaponPractice;
  Ref<PanelWeaponShardPractice> panelWeaponShardPractice;
  Ref<Button> buttonClose;
  Ref<Forging> forging;
};
