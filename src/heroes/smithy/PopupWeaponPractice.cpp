/*
 * Hosts two panels under tabs, one for making weapons and one for shards, and handles the server's
 * answers for both. Opening asks for the status and shows the weapon panel; the status answer
 * gives each panel its own row. The answer to a forging request is matched to the panel that
 * asked, and after the animation the reward is shown and that panel refreshed if it is still
 * visible. The tutorial steps use the weapon panel and the close button.
 */
#include "heroes/smithy/PopupWeaponPractice.h"

#include "base/LanguagesHelper.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/PanelWeaponPractice.h"
#include "heroes/smithy/PanelWeaponShardPractice.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/popups/PopupShowBonus.h"

using enum TutorialAction::Id;

Ref<PopupWeaponPractice> PopupWeaponPractice::ShowUp() {
  const auto popup = OpenPopup<PopupWeaponPractice>("Smithy/Prefabs/PopupWeaponPractice");
  if (!popup) return nullptr;
  popup->m_DataSender->SmithyStatusPiece();
  // Called directly because the popup becomes the tab manager's listener only in OnStart.
  popup->OnTabActive(0, TAB_WEAPON);
  return popup;
}

void PopupWeaponPractice::OnStart() {
  GuidedPopup::OnStart();
  // The listener is set before the tab is activated, so that a notice from the activation can
  // arrive here.
  tabManager->m_Listener = this;
  tabManager->SetTabActive(TAB_WEAPON);
  if (TutorialManager::Instance().IsAt(ACT_CREATE_WEAPON_CLICK_BUTTON_CREATE_WEAPON))
    DoneTutorialAction();
}

void PopupWeaponPractice::OnTabActive(int, int buttonTabId) {
  const bool isMaking = buttonTabId == TAB_WEAPON;
  panelWeaponPractice->SetActive(isMaking);
  panelWeaponShardPractice->SetActive(!isMaking);
  textTitle->SetText(Label(isMaking ? "LBL_CREATE" : "LBL_PRACTICE"));
  if (isMaking)
    panelWeaponPractice->Fill();
  else
    panelWeaponShardPractice->Fill();
}

void PopupWeaponPractice::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  if (service == IAction::SMITHY_STATUS_PIECE) {
    const auto rows = Parse<ListCommonVector>(data).aVector;
    panelWeaponPractice->SetDataPer(rows[0].aLong);
    panelWeaponShardPractice->SetDataPer(rows[1].aLong);
  } else if (service == IAction::SMITHY_MAKE) {
    OnMade(Parse<CommonVector>(data).aLong);
  }
}

// Whether it has succeeded, then what was paid and gained.
void PopupWeaponPractice::OnMade(List<std::int64_t> answer) {
  constexpr int kWork = 0, kPiece = 2;  // places in the request
  const auto asked = m_DataSender->Asked();
  // The request tells which panel asked, with 0 in its first place meaning the weapon panel.
  // Without a request, the panel now visible decides.
  const bool isMaking = asked ? asked->aLong[kWork] == 0 : panelWeaponPractice->IsActive();
  const Ref<PieceWork> panel = isMaking ? Ref<PieceWork>(panelWeaponPractice.Get())
                                        : Ref<PieceWork>(panelWeaponShardPractice.Get());
  const int piece = panel->AskedKey(kPiece);
  const bool isSuccess = answer[0] != 0;
  // The success flag has to go first, since the rest is parsed as a reward from its beginning.
  answer.erase(answer.begin());
  const auto reward = BonusModel::ParseBonusReceived(answer, true);
  forging->Play(isSuccess, nullptr, 1, [=, this] {
    if (const auto popup = PopupShowBonus::ShowUp(reward, true))
      popup->closeDoneCB = [] {
        if (TutorialManager::Instance().IsAt(ACT_CREATE_WEAPON_CLICK_CREATE_WEAPON))
          DoneTutorialAction();
      };
    if (isMaking && IsShow()) m_DataSender->SmithyStatusPiece();  // with the new luck
    // A hidden panel is left alone, as OnTabActive fills it when its tab is opened.
    if (panel->IsActive()) panel->ShowAgain(piece);
  });
}

bool PopupWeaponPractice::Lacks(int step) const {
  return step == ACT_CREATE_WEAPON_PICK_ITEM && panelWeaponPractice->IsEmpty();
}

Ref<Button> PopupWeaponPractice::TargetOf(int step) {
  switch (step) {
    case ACT_CREATE_WEAPON_PICK_ITEM:
      // Scrolling stays off so the first cell keeps its place; OnTargetClicked turns it on again.
      panelWeaponPractice->SetVerticalScrollPool(false);
      return panelWeaponPractice->GetFirstCell();
    case ACT_CREATE_WEAPON_CLICK_CREATE_WEAPON:
      return panelWeaponPractice->GetButtonUpgrade();
    case ACT_CREATE_WEAPON_CLOSE_POPUP:
      return buttonClose;
    default:
      return nullptr;
  }
}

void PopupWeaponPractice::OnTargetClicked(int step) {
  if (step == ACT_CREATE_WEAPON_CLOSE_POPUP) return FinishStepWhenClosed();
  // OnMade finishes this step once the reward popup has closed.
  if (step == ACT_CREATE_WEAPON_CLICK_CREATE_WEAPON) return;  // until the weapon has been seen
  panelWeaponPractice->SetVerticalScrollPool(true);
  DoneTutorialAction();
}

DESCRIBE_CLASS(PopupWeaponPractice)
const bool isPopupWeaponPracticeKnown =
    Screens::PopupWeaponPractice.LeadsTo(&PopupWeaponPractice::ShowUp);
