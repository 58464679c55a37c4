#pragma once
#include "engine/Skeleton.h"

// Starts an animation unless it is the one that plays.
inline void PlayAnimation(engine::SkeletonRenderer& figure, std::string_view name, bool loop) {
  if (figure.player.Current() != name) figure.player.Set(name, loop);
}
