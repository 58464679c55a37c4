/*
 * Declares the summon popup, which owns the choice of tab and passes each status on to one of its
 * two panels. The panels share a single stage, handed to them in OnCreate, before any status is
 * asked for.
 */
#pragma once
#include "proto/Envelopes.h"
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class PanelSummonNormal;
class PanelSummonSpecial;
class SkeletonObject;
class SummonStage;

// The altar: upgrade stones on one tab, weapon pieces on the other.
class PopupSummon : public GuidedPopup, public ITabListener {
 public:
  // These are also the button ids that the tab manager reports to OnTabActive.
  static constexpr std::int32_t TAB_NORMAL = 1, TAB_SPECIAL = 2;

  static Ref<PopupSummon> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupSummon, GuidedPopup, tabManager, panelNormal, panelSpecial,
                  goFieldItemSummonNormal, goFieldItemSummonSpecial, goCutStone, goCutShard,
                  skeletonObject, btnClose, stage)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  // With both false, nothing of either tab shows while a status is awaited.
  void ShowTab(bool isNormal, bool isSpecial);
  void SetData(const List<CommonVector>& status);

  Ref<TabManager> tabManager;
  Ref<PanelSummonNormal> panelNormal;
  Ref<PanelSummonSpecial> panelSpecial;
  Ref<GameObject> goFieldItemSummonNormal, goFieldItemSummonSpecial, goCutStone, goCutShard;
  Ref<SkeletonObject> skeletonObject;
  Ref<Button> btnClose;
  Ref<SummonStage> stage;
  // Set by OnTabActive before each request, and read when the answer comes.
  std::int32_t m_CurrButtonTabId = -1;
  // Cleared when the stone tab is first filled, not when the popup opens.
  bool m_IsFirshShowPopup = true;
};
