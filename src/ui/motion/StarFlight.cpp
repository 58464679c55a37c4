/*
 * Sends copies of a star to a target at short intervals, calling back at each start and each
 * arrival.
 */
#include "ui/motion/StarFlight.h"

#include "engine/Template.h"
#include "engine/Tween.h"
#include "shell/Utils.h"

Routine FlyStars(Component& /*owner*/, StarFlight flight) {
  constexpr float kFlight = 0.5f, kPause = 0.1f;  // seconds
  for (int left = Utils::RandomInt(3, 5); left > 0; --left) {
    // Checked each round, as the template may vanish during the pause.
    if (!flight.star) co_return;
    GameObject* star = Instantiate(flight.star.Get(), flight.parent.Get());
    star->SetActive(true);
    star->SetLocalScale(flight.scale);
    star->SetPosition(flight.from);
    // The flight is captured by value, because the last stars land after the routine has ended.
    MoveTo(star, flight.target->Position(), kFlight).OnDone([star, flight] {
      Destroy(star);
      if (flight.target) Utils::UIPlayBounds(flight.target.Get());
      if (flight.onArrival) flight.onArrival();
    });
    if (flight.onStart) flight.onStart();
    co_await Seconds(kPause);
  }
}
