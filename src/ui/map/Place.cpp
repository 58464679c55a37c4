/*
 * Tells a place when the player's own character arrives and leaves, and shares one button bar
 * among places. Trigger contacts drive it: entering records the place in the shared touched_ list
 * and calls Arrive through Welcome, unless the character's way ends elsewhere; staying makes up
 * for that once the way changes or is gone. Leaving gives back the bar if this place still owns it
 * and closes the popup it holds.
 */
#include "ui/map/Place.h"

#include <algorithm>

#include "base/Constants.h"
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/ListBotButton.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/BasePopup.h"
#include "shell/BaseScene.h"
#include "ui/UIController.h"
#include "ui/map/PathFindingManager.h"

bool IsOwnCharacter(const GameObject& object) {
  const auto& user = GameContext::Instance().mUser;
  return object.Tag() == Constants::PLAYER && user &&
         object.Name() == "Player_" + Decimal(user->id);
}

void Place::OnTriggerEnter(const Contact& contact) {
  if (!IsOwnCharacter(*contact.other)) return;
  touched_.emplace_back(this);
  if (!IsPassedBy()) Welcome();
}
// Who is passing by may take another way, which ends here.
void Place::OnTriggerStay(const Contact& contact) {
  // The flag keeps Arrive from running again at each contact while the character stays.
  if (!hasArrived_ && IsOwnCharacter(*contact.other) && !IsPassedBy()) Welcome();
}
void Place::OnTriggerExit(const Contact& contact) {
  if (!IsOwnCharacter(*contact.other)) return;
  // Empty references are dropped along with this place.
  std::erase_if(touched_, [this](const auto& place) { return !place || place == this; });
  hasArrived_ = false;
  Leave();
  // A lesson may have waited for the end of a walk to buttons, where no popup has closed.
  if (TutorialManager::Instance().IsNotTutRunning()) BaseScene::AskForQuestPutOff();
}

void Place::Welcome() {
  hasArrived_ = true;
  Arrive();
}

// Whether the character is on a way that ends elsewhere.
bool Place::IsPassedBy() const {
  constexpr float kReach = 0.4f;
  const auto& end = PathFindingManager::Instance().wayEnd;
  // A way counts as ending here when a circle of 0.4 around its end touches this object.
  return end && std::ranges::count(Physics::OverlapCircle(*end, kReach, ""), &gameObject()) == 0;
}

void Place::Leave() {
  // Another place may have taken the bar meanwhile; its buttons must then stay.
  if (barOwner_.Get() == this) {
    barOwner_ = nullptr;
    auto& bar = *GameContext::Instance().uIController;
    if (bar.GetModeButton() != ModeBotButton::BASIC) bar.ActiveBasic();
  }
  if (const auto popup = std::exchange(m_CurPopupOpenByCollider, nullptr)) popup->ClosePopup();
}

bool Place::ArriveAgain(Vector2 there) {
  constexpr float kWidest = 1.2f;  // of a place, from its middle
  const auto place = std::ranges::find_if(touched_, [there](const auto& touched) {
    return touched && (touched->gameObject().Position() - there).Length() <= kWidest;
  });
  if (place == touched_.end()) return false;
  (*place)->Welcome();
  // Asked after Welcome, since Arrive may only now have taken the bar.
  if (barOwner_ == *place) GameContext::Instance().uIController->Bounce();
  return true;
}

UIController& Place::TakeBar(ModeBotButton mode) {
  barOwner_ = this;
  auto& bar = *GameContext::Instance().uIController;
  bar.Clear(mode);
  return bar;
}

void Place::TakeBar(ModeBotButton mode, const Buttons& buttons) {
  auto& bar = TakeBar(mode);
  const auto set = DbManager::GetInstance()->listBotButton->GeListButtonData(mode);
  // Each number is an index into the mode's button list and must lie within it.
  for (const auto& [number, open] : buttons)
    bar.SetActionButton(number, set->m_ListButtonData[number], open);
}

bool Place::FinishStep(int step) {
  if (!TutorialManager::Instance().IsAt(step)) return false;
  BridgeEvent::DoneTutorialAction();
  return true;
}

DESCRIBE_CLASS(Place)
