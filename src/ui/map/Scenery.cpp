#include "ui/map/Scenery.h"

#include <algorithm>

#include "base/Game.h"
#include "engine/Graphics.h"
#include "engine/Time.h"
#include "shell/BasePopup.h"

namespace {

// What only waits for an answer is clear, and lets everything be seen.
bool IsCovered() {
  return std::ranges::any_of(Game::Instance().popupActive, [](const auto& popup) {
    const auto* ground = popup ? popup->template GetComponent<Image>() : nullptr;
    return popup && (!ground || ground->GetColor().a > 0);
  });
}

}  // namespace

void Scenery::OnStart() {
  constexpr float kApart = 0.7f;  // seconds, so that no two keep time
  float ahead = 0;
  for (auto* part : gameObject().GetComponentsInChildren<SkeletonRenderer>()) {
    part->player.Advance(0);  // the first step only shows the beginning
    part->player.Advance(ahead += kApart);
    parts_.push_back(part);
  }
}

// Few steps will do, and each costs the pixels of what has moved.
void Scenery::OnFrame() {
  constexpr float kStep = 0.05f;
  waited_ += Time::DeltaTime();
  const bool isDue = waited_ >= kStep;
  const bool moves = isDue && !IsCovered();
  for (const auto& part : parts_) part->player.timeScale = moves ? waited_ / Time::DeltaTime() : 0;
  if (isDue) waited_ = 0;
}

DESCRIBE_CLASS(Scenery)
