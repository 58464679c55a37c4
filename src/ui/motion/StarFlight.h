#pragma once
#include "engine/Component.h"
#include "engine/Routine.h"
#include "engine/Use.h"

// Stars that are gained fly to where they are counted.
struct StarFlight {
  Ref<GameObject> star, parent, target;
  Vector2 from;
  float scale = 1;
  std::function<void()> onStart = nullptr, onArrival = nullptr;  // of each
};

// Three or four copies, one after another.
Routine FlyStars(Component& owner, StarFlight flight);
