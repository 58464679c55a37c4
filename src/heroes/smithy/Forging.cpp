/*
 * Plays the end of a smith's work as two queued steps: the toast with `shown`, then `after`. The
 * animation's end triggers the first step and a delayed call the second. Finish runs whatever is
 * left at once, so neither step is lost when the screen closes or another work begins.
 */
#include "heroes/smithy/Forging.h"

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "shell/BasePopup.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/Toast.h"

namespace {

constexpr std::string_view kEnd = "end";  // the call that takes the cover away

void Tell(bool isSuccess) {
  Toast::ShowUp(
      Label(isSuccess ? "LBL_SUCCESS" : "LBL_FAILURE"),
      isSuccess ? TypeToastText::TOAST_LARGE_RED_TEXT : TypeToastText::TOAST_LARGE_GREY_TEXT);
}

}  // namespace

void Forging::Play(bool isSuccess, Action shown, float pause, Action after) {
  // The steps of an earlier work must run before next_ is overwritten below, or its callbacks
  // would be dropped.
  Finish();
  SoundManager::GetInstance().PlaySound(isSuccess ? "smithy_success" : "smithy_fail");
  const auto tell = [=] {
    Tell(isSuccess);
    CallCopy(shown);
  };
  next_ = {tell, std::move(after)};
  const GameObject* screen = gameObject().Parent();
  if (!screen || !screen->IsActive()) return Finish();
  SetActive(true);
  skeleton->m_OnDisapperCb = [this, pause] {
    GoOn();
    CallDelayed(
        pause,
        [this] {
          SetActive(false);
          GoOn();
        },
        kEnd);
  };
  skeleton->PlayAnimationOnce(isSuccess ? "Open" : "Open2");
}

void Forging::GoOn() {
  if (next_.empty()) return;
  // The step is copied and removed before it runs, so a step that itself ends in Play or Finish
  // can't run a second time.
  const auto next = next_.front();
  next_.erase(next_.begin());
  CallCopy(next);
}

void Forging::Finish() {
  // Without this the delayed call of the old work would hide the cover of the next one and run its
  // step too early.
  CancelDelayed(kEnd);
  while (!next_.empty()) GoOn();
}

// Not when the scene goes.
void Forging::OnHidden() {
  const auto* screen = gameObject().GetComponentInParents<BasePopup>();
  if (screen && screen->HasLeft()) Finish();
}

void SetUsable(const Ref<Button>& button, bool isUsable) {
  button->SetInteractable(isUsable);
  SetOff(*button, !isUsable);
}

void ShowReady(const Ref<SkeletonObject>& light, bool isReady) {
  light->ResetAnimationStatus();
  if (isReady)
    light->PlayAnimationOnce("Open", "Loop2");
  else
    light->HideObject();
}

DESCRIBE_CLASS(Forging)
