#include "shell/UITween.h"

#include <cmath>

float Rotation::Get(const Target& target) {
  const float degrees = std::fmod(target.LocalRotation(), 360.0f);
  return degrees < 0 ? degrees + 360 : degrees;
}

void UITransition::DoShow(std::function<void()> done) {
  if (hideMotion) hideMotion->SetToStartState();
  if (showMotion) showMotion->DoMotion(std::move(done));
}

void UITransition::DoHide(std::function<void()> done) {
  if (hideMotion) hideMotion->DoMotion(std::move(done));
}

DESCRIBE_CLASS(UITween)
DESCRIBE_CLASS(UIAnchor)
DESCRIBE_CLASS(UIColor)
DESCRIBE_CLASS(UIFade)
DESCRIBE_CLASS(UIRotate)
DESCRIBE_CLASS(UIScale)
DESCRIBE_CLASS(UITransition)
DESCRIBE_CLASS(GOStateEvent)
