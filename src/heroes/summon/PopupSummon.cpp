/*
 * Opens the summon popup and switches between its stone and piece tabs. Choosing a tab hides both
 * panels and asks for the status; when ProcessKEvent gets the answer, SetData shows the chosen
 * panel, fills it and plays the altar's animation. The tutorial steps of the popup are tied to its
 * buttons at the end.
 */
#include "heroes/summon/PopupSummon.h"

#include "boot/AdsManager.h"
#include "heroes/summon/PanelSummonNormal.h"
#include "heroes/summon/PanelSummonSpecial.h"
#include "heroes/summon/SummonStage.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupBlock.h"

using enum TutorialAction::Id;

Ref<PopupSummon> PopupSummon::ShowUp() {
  return OpenPopup<PopupSummon>("Summon/Prefabs/PopupSummon");
}

void PopupSummon::OnCreate() {
  GuidedPopup::OnCreate();
  // From now on both hear the answers to what an earlier popup has asked for.
  ShowTab(true, true);
  panelNormal->SetStage(stage);
  panelSpecial->SetStage(stage);
  tabManager->m_Listener = this;
  // Any destination other than the special summon opens the stone tab.
  const int tab = m_DropPositionType == GoToFunction::SUMMON_SPECIAl ? TAB_SPECIAL : TAB_NORMAL;
  tabManager->SetTabActive(tab);
  // Called by hand to send the first status request; it also hides the two panels that were
  // switched on above.
  OnTabActive(0, tab);
  for (const auto type : {AdType::Rewarded, AdType::Interstitial})
    AdsManager::Instance()->LoadAd(type, AdPlacement::SummonX1);
  if (TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_SUMMON)) DoneTutorialAction();
}

void PopupSummon::OnTabActive(int, int buttonTabId) {
  // Kept because the answer does not say which tab asked. If the tab changes before an answer
  // comes, the later choice is the one shown.
  m_CurrButtonTabId = buttonTabId;
  ShowTab(false, false);  // until its status comes
  m_DataSender->GetStatuGacha();
}

// Panel, currency field and picture of a tab are switched together; both tabs can be on or off at
// once.
void PopupSummon::ShowTab(bool isNormal, bool isSpecial) {
  panelNormal->SetActive(isNormal);
  goFieldItemSummonNormal->SetActive(isNormal);
  goCutStone->SetActive(isNormal);
  panelSpecial->SetActive(isSpecial);
  goFieldItemSummonSpecial->SetActive(isSpecial);
  goCutShard->SetActive(isSpecial);
}

void PopupSummon::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  // An answer that comes while the popup is closing is ignored, or it would switch a panel on
  // again.
  if (service == IAction::GACHA_STATUS && !IsClosing())
    SetData(Parse<ListCommonVector>(data).aVector);
}

// Of the stones, of the pieces, and the seconds until each can be had for an ad.
void PopupSummon::SetData(const List<CommonVector>& status) {
  PopupBlock::ShowUp(0.5f);
  const bool isNormal = m_CurrButtonTabId == TAB_NORMAL;
  ShowTab(isNormal, !isNormal);
  if (isNormal) {
    panelNormal->SetData(status[0].aLong, status[2].aLong[0]);
    // The first showing of the stones goes straight to the idle loop, later ones play the opening
    // first. Showing the pieces leaves the flag alone, so the first change from pieces to stones
    // has no opening either.
    if (std::exchange(m_IsFirshShowPopup, false))
      skeletonObject->PlayAnimationLoop("Idle2");
    else
      skeletonObject->PlayAnimationOnce("Open1", "Idle2");
  } else {
    panelSpecial->SetData(status[1].aLong, status[2].aLong[1]);
    skeletonObject->PlayAnimationOnce("Open2", "Idle1");
  }
}

Ref<Button> PopupSummon::TargetOf(int step) {
  // The tenfold button differs with the stones held, so the panel is asked for the one that shows.
  if (step == ACT_SUMMON_X10_STONE) return panelNormal->GetButtonSummonX10();
  return step == ACT_SUMMON_CLOSE_POPUP ? btnClose : nullptr;
}

// A draw is done when its result has been seen.
void PopupSummon::OnTargetClicked(int step) {
  // The tenfold step has no branch here because PopupSummonResult ends it once the cards have been
  // shown.
  if (step == ACT_SUMMON_CLOSE_POPUP) FinishStepWhenClosed();
}

DESCRIBE_CLASS(PopupSummon)

const bool isPopupSummonKnown = Screens::PopupSummon.LeadsTo(&PopupSummon::ShowUp);
