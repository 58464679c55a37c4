/*
 * Plays the throw of a ball as a timed sequence and then tells its owner through doneAnim. SetData
 * resets what an earlier throw left behind and chooses between Catch, for a ball aimed at a pet,
 * and Miss, for one aimed at nothing. Both show the reward and switch the panel off, but they
 * report at different moments and with different arguments.
 */
#include "farm/pets/PanelForcusPet.h"

#include "base/SoundManager.h"
#include "engine/Tween.h"
#include "farm/scene/PetAnim.h"
#include "model/BonusModel.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupShowBonus.h"

void PanelForcusPet::OnCreate() { cachePos = pet->gameObject().AnchoredPosition(); }

void PanelForcusPet::SetData(const Ptr<PetModel>& aimedAt, const Ptr<BonusModel>& reward,
                             int ballKind) {
  constexpr float kFar = 0.3f;
  SetActive(true);
  skeletonHunt->LoadSkeleton(ballKind == 0 ? "_QVEX/PetHunt/Skeletons/Bat_pet1"
                                           : "_QVEX/PetHunt/Skeletons/Bat_pet2");
  skeletonHunt->HideObject();
  imgBgr->SetColor({0, 0, 0, 0});
  pet->SetActive(false);
  if (!aimedAt) {
    Miss(reward);
    return;
  }
  // An earlier Catch left the pet moved to y 0 and shrunk to nothing, so place and scale are set
  // anew before each play.
  pet->gameObject().SetAnchoredPosition(cachePos);
  pet->gameObject().SetLocalScale(kFar);
  pet->SetData(aimedAt);
  pet->PlayAnim("idle", true);
  Catch(reward);
}

// The reward is taken by value so that it lives on in the routine across the waits. The popup
// comes after 3.6 seconds for a caught pet (0.3 + 0.4 + 0.6 + 0.3 + 2.0) and after 2.9 for one
// that got away.
Routine PanelForcusPet::Catch(Ptr<BonusModel> reward) {
  constexpr float kDark = 0.7f, kFade = 0.5f, kStep = 0.3f;  // seconds but for the first
  // Whether the pet is caught is read from the reward alone: it is if the reward holds a pet.
  const bool isCaught = !reward->m_LstBonusPet.empty();
  SoundManager::GetInstance().PlaySound(isCaught ? "pet_hunt_success" : "pet_hunt_lose_1");
  FadeTo(imgBgr.Get(), kDark, kFade);
  co_await Seconds(kStep);
  GameObject* figure = &pet->gameObject();
  figure->SetActive(true);
  ScaleTo(figure, {1, 1}, kStep);
  co_await Seconds(0.4f);
  skeletonHunt->PlayAnimationOnce("animation");
  co_await Seconds(0.6f);
  pet->PlayAnim("attack", true);
  MoveAnchoredTo(figure, {cachePos.x, 0}, kStep);
  ScaleTo(figure, {0, 0}, kStep);
  co_await Seconds(kStep);
  skeletonHunt->PlayAnimationOnce(isCaught ? "animation4" : "animation2");
  co_await Seconds(isCaught ? 2.0f : 1.3f);
  const Ref<BasePopup> popup = PopupShowBonus::ShowUp(reward);
  FadeTo(imgBgr.Get(), 0, kFade);
  co_await Seconds(kFade);
  CallCopy(doneAnim, popup);
  SetActive(false);
}

Routine PanelForcusPet::Miss(Ptr<BonusModel> reward) {
  SoundManager::GetInstance().PlaySound("pet_hunt_lose");
  skeletonHunt->PlayAnimationOnce("animation");
  co_await Seconds(0.5f);
  const auto popup = PopupShowBonus::ShowUp(reward);
  // Here doneAnim waits until the popup has closed and gets no popup, whereas Catch hands over the
  // open one. If no popup came up, it is called at once, so the owner isn't left waiting.
  if (popup)
    popup->closeDoneCB = WhileAlive(this, [this] { CallCopy(doneAnim, Ref<BasePopup>()); });
  else
    CallCopy(doneAnim, Ref<BasePopup>());
  SetActive(false);
}

DESCRIBE_CLASS(PanelForcusPet)
