#include "heroes/smithy/Forging.h"

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/Toast.h"

namespace {

void Tell(bool isSuccess) {
  Toast::ShowUp(
      Label(isSuccess ? "LBL_SUCCESS" : "LBL_FAILURE"),
      isSuccess ? TypeToastText::TOAST_LARGE_RED_TEXT : TypeToastText::TOAST_LARGE_GREY_TEXT);
}

}  // namespace

void Forging::Play(bool isSuccess, Action shown, float pause, Action after) {
  SoundManager::GetInstance().PlaySound(isSuccess ? "smithy_success" : "smithy_fail");
  const GameObject* screen = gameObject().Parent();
  if (!screen || !screen->IsActive()) {
    Tell(isSuccess);
    CallCopy(shown);
    CallCopy(after);
    return;
  }
  SetActive(true);
  skeleton->m_OnDisapperCb = [=, this] {
    Tell(isSuccess);
    CallCopy(shown);
    CallDelayed(pause, [this, after] {
      SetActive(false);
      CallCopy(after);
    });
  };
  skeleton->PlayAnimationOnce(isSuccess ? "Open" : "Open2");
}

void ShowReady(const Ref<SkeletonObject>& light, bool isReady) {
  light->ResetAnimationStatus();
  if (isReady)
    light->PlayAnimationOnce("Open", "Loop2");
  else
    light->HideObject();
}

DESCRIBE_CLASS(Forging)
