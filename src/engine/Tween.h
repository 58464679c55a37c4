#pragma once
#include <functional>

#include "engine/GameObject.h"

namespace engine {

enum class Ease : std::int32_t {
  LINEAR,
  IN_QUAD,
  OUT_QUAD,
  IN_OUT_QUAD,
  IN_CUBIC,
  OUT_CUBIC,
  IN_OUT_CUBIC,
  IN_QUART,
  OUT_QUART,
  IN_OUT_QUART,
  IN_QUINT,
  OUT_QUINT,
  IN_OUT_QUINT,
  IN_SINE,
  OUT_SINE,
  IN_OUT_SINE,
  IN_EXPO,
  OUT_EXPO,
  IN_OUT_EXPO,
  IN_CIRC,
  OUT_CIRC,
  IN_OUT_CIRC,
  IN_BACK,
  OUT_BACK,
  IN_OUT_BACK,
  IN_ELASTIC,
  OUT_ELASTIC,
  IN_OUT_ELASTIC,
  IN_BOUNCE,
  OUT_BOUNCE,
  IN_OUT_BOUNCE
};
// The curve's value at t in 0..1.
float Evaluate(Ease ease, float t);

class Graphic;
class CanvasGroup;
class Camera;

// A running motion. The start value is read when the delay is over, the end value is set exactly,
// then the callback runs once. A tween of a destroyed target ends silently. Setters are used right
// after the call that made it.
class Tween {
 public:
  struct State;
  Tween& SetDelay(float seconds);
  Tween& SetEase(Ease ease);
  Tween& OnDone(std::function<void()> done);
  void Kill();  // stops where it is, without the callback
  bool IsRunning() const;

  std::shared_ptr<State> state;
};

Tween ScaleTo(GameObject* target, Vector2 scale, float seconds);
// To the peak in half the time, then on to the scale.
Tween ScaleOver(GameObject* target, Vector2 peak, Vector2 scale, float seconds);
Vector2 ScaleAtRest(const GameObject* target);                      // once its motions are over
Tween MoveTo(GameObject* target, Vector2 position, float seconds);  // in the root's space
Tween MoveLocalTo(GameObject* target, Vector2 position, float seconds);
Tween MoveAnchoredTo(GameObject* target, Vector2 position, float seconds);
Tween RotateTo(GameObject* target, float degrees, float seconds);  // the short way round
Tween RotateBy(GameObject* target, float degrees, float seconds);  // the whole angle
// A curve through the points, the target's present place first; in the root's space.
Tween MoveAlong(GameObject* target, List<Vector2> points, float seconds);
Tween FadeTo(CanvasGroup* target, float alpha, float seconds);
Tween FadeTo(Graphic* target, float alpha, float seconds);
Tween ColorTo(Graphic* target, Color color, float seconds);
// Any other number: `set` gets the value each frame while `owner` lives.
Tween ValueTo(Object* owner, float from, float to, float seconds, std::function<void(float)> set);
// Shakes the place of the object and puts it back.
Tween Shake(GameObject* target, float seconds, float strength, int vibrato, float randomness);

// Stops all tweens of this target, without their callbacks. Those of an object's components go on.
void KillTweens(const Object* target);

}  // namespace engine

ENUM_NAMES(engine::Ease, LINEAR, IN_QUAD, OUT_QUAD, IN_OUT_QUAD, IN_CUBIC, OUT_CUBIC, IN_OUT_CUBIC,
           IN_QUART, OUT_QUART, IN_OUT_QUART, IN_QUINT, OUT_QUINT, IN_OUT_QUINT, IN_SINE, OUT_SINE,
           IN_OUT_SINE, IN_EXPO, OUT_EXPO, IN_OUT_EXPO, IN_CIRC, OUT_CIRC, IN_OUT_CIRC, IN_BACK,
           OUT_BACK, IN_OUT_BACK, IN_ELASTIC, OUT_ELASTIC, IN_OUT_ELASTIC, IN_BOUNCE, OUT_BOUNCE,
           IN_OUT_BOUNCE)
