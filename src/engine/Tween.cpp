/*
 * Moves properties of objects over time. The maker functions wrap reading and writing in two
 * closures and hand them to Start, which lists a shared state and returns a handle to it. Once a
 * frame Run advances the list: after the delay begin reads the start value, then move gets the
 * eased part, and at the end exactly 1 before the callback. Killing, errors and lost targets just
 * clear running; the list is thinned out after the loop, so callbacks may start and kill tweens.
 */
#include "engine/Tween.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <ranges>

#include "engine/Graphics.h"
#include "engine/Stage.h"
#include "engine/Time.h"

namespace engine {

struct Tween::State {
  Ref<Object> target;
  const GameObject* object;  // the target or the one that owns it
  double start;
  std::uint64_t madeIn;  // the frame
  float seconds;
  std::function<void()> begin;      // reads the start value
  std::function<void(float)> move;  // 0..1, beyond it where the curve overshoots
  std::function<void()> done;
  std::optional<Vector2> scale = std::nullopt;  // of the target at the end
  Ease ease = Ease::OUT_QUAD;
  float delay = 0;
  bool begun = false, running = true;
};

namespace {

auto& tweens = *new std::vector<std::shared_ptr<Tween::State>>;

constexpr float kPi = std::numbers::pi_v<float>;

// Four parabolas, one after the other; the first reaches 7.5625 / 2.75² = 1 at t = 1 / 2.75, and
// the last ends at 1 too: 0.015625 + 0.984375.
float Bounce(float t) {  // outwards
  constexpr float kHeight = 7.5625f, kSpan = 2.75f;
  const auto arc = [&](float middle, float base) {
    const float x = t - middle / kSpan;
    return kHeight * x * x + base;
  };
  if (t < 1 / kSpan) return arc(0, 0);
  if (t < 2 / kSpan) return arc(1.5f, 0.75f);
  if (t < 2.5f / kSpan) return arc(2.25f, 0.9375f);
  return arc(2.625f, 0.984375f);
}

// The inward half of a curve; the others mirror it. `both`: half of an in-out curve.
float Inward(int curve, float t, bool both) {
  switch (curve) {
    // The powers 2 to 5; IN_CUBIC arrives as curve 1 and gives t³.
    case 0:
    case 1:
    case 2:
    case 3:
      return std::pow(t, static_cast<float>(curve + 2));
    case 4:
      return 1 - std::cos(t * kPi / 2);
    case 5:
      return t <= 0 ? 0 : std::pow(2.0f, 10 * (t - 1));
    case 6:
      return 1 - std::sqrt(1 - t * t);
    case 7: {
      const float overshoot = both ? 1.70158f * 1.525f : 1.70158f;
      // Negative at first: for a plain inward curve it dips to about -0.1 near t = 0.42, so the
      // motion starts backwards.
      return t * t * ((overshoot + 1) * t - overshoot);
    }
    case 8: {
      if (t <= 0 || t >= 1) return t;
      const float period = both ? 0.45f : 0.3f;
      return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * kPi / period);
    }
    default:
      return 1 - Bounce(1 - t);
  }
}

GameObject* ObjectOf(GameObject* target) { return target; }
GameObject* ObjectOf(Component* target) { return &Ref(target)->gameObject(); }

Tween Start(Object* target, const GameObject* object, float seconds, std::function<void()> begin,
            std::function<void(float)> move) {
  auto state = std::make_shared<Tween::State>(
      Tween::State{target, object, Time::Now(), World::Stage::Get().frameNumber, seconds,
                   std::move(begin), std::move(move), nullptr});
  tweens.push_back(state);
  return {state};
}

float Mix(float a, float b, float t) { return a + (b - a) * t; }
Vector2 Mix(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }

// Moves one property from its value at the start to `end`, which is set exactly.
template <class Target, class Value, class Get, class Set>
Tween Change(Target* target, Value end, float seconds, Get get, Set set) {
  auto from = std::make_shared<Value>();
  return Start(
      target, ObjectOf(target), seconds, [=] { *from = std::invoke(get, target); },
      [=](float t) { std::invoke(set, target, t == 1 ? end : Mix(*from, end, t)); });
}

bool HasTarget(const Tween::State& tween) {
  return tween.target && !World::Stage::Leaves(tween.object);
}

void Advance(Tween::State& tween) {
  constexpr double kHair = 1e-5;  // a sum of frames may fall short by it
  // The delay is subtracted here, not added to start, so SetDelay works after the tween is made.
  const double time = Time::Now() - tween.start - static_cast<double>(tween.delay);
  if (time < -kHair) return;
  if (!tween.begun) tween.begin();
  tween.begun = true;
  // With seconds 0 this is already true at time 0, so the division below is not reached. A tween
  // of 0.3 s ends at 0.299995.
  const bool ends = time > tween.seconds - kHair;
  const float part = ends ? 1 : std::max(0.0f, static_cast<float>(time) / tween.seconds);
  tween.move(ends ? 1 : Evaluate(tween.ease, part));
  // move may have killed the tween; then the callback must not run.
  if (!ends || !tween.running) return;
  // Cleared before the callback, which so sees the tween as over; the exchange also drops the
  // callback from the state.
  tween.running = false;
  if (HasTarget(tween)) CallCopy(std::exchange(tween.done, nullptr));
}

void Run(float) {
  const auto frame = World::Stage::Get().frameNumber;
  // By index and with a copy of the pointer, since a callback may add tweens and make the vector
  // move its elements.
  for (std::size_t i = 0; i < tweens.size(); ++i) {
    const auto tween = tweens[i];
    // A tween made by a callback during this loop is reached in the same pass but waits for the
    // next frame.
    if (tween->madeIn == frame || !tween->running) continue;
    if (!HasTarget(*tween)) {
      tween->running = false;
      continue;
    }
    bool isWell = false;
    World::Guard(tween->object, "a tween", [&] {
      Advance(*tween);
      isWell = true;
    });
    if (!isWell) tween->running = false;  // an error ends it
  }
  std::erase_if(tweens, [](const auto& t) { return !t->running; });
}

const FramePart part(Phase::TWEENS, Run);
const FramePart reset(Phase::RESET, [](float) { tweens.clear(); });

// Catmull-Rom curves through the points, cut into short lines.
std::vector<Vector2> CurveThrough(const std::vector<Vector2>& points) {
  constexpr int kSteps = 10;
  const auto count = static_cast<int>(points.size());
  const auto at = [&](int i) {
    // Beyond the ends the neighbour is mirrored, which needs two points; MoveAlong calls this with
    // no fewer.
    if (i < 0) return points[0] * 2 - points[1];
    if (i >= count) return points[count - 1] * 2 - points[count - 2];
    return points[i];
  };
  std::vector<Vector2> curve{points[0]};
  for (int i = 0; i + 1 < count; ++i)
    for (int step = 1; step <= kSteps; ++step) {
      // At the last step t is 1 and the formula below gives c, so the curve passes through each
      // point. Three points make 1 + 2 * 10 = 21.
      const float t = static_cast<float>(step) / kSteps;
      const Vector2 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
      curve.push_back((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
                       (b * 3 - a - c * 3 + d) * (t * t * t)) *
                      0.5f);
    }
  return curve;
}

// The point after that part of the line's length.
Vector2 AlongLine(const std::vector<Vector2>& line, float part) {
  float length = 0;
  for (std::size_t i = 1; i < line.size(); ++i) length += (line[i] - line[i - 1]).Length();
  // By length, so the speed does not depend on the spacing of the points. With pieces 3 and 1 and
  // part 0.875, left is 3.5: 3 is taken off and the second piece is half done. A part below 0 goes
  // back beyond the first point, one above 1 stays at the last.
  float left = length * part;
  for (std::size_t i = 1; i < line.size(); ++i) {
    const float piece = (line[i] - line[i - 1]).Length();
    if (left <= piece && piece > 0) return Mix(line[i - 1], line[i], left / piece);
    left -= piece;
  }
  return line.back();
}

}  // namespace

// Relies on the order in Ease: LINEAR, then in, out and in-out for each curve. OUT_CUBIC is 5, so
// number is 4, curve 1 and the remainder 1: 1 - (1 - t)³. IN_OUT_QUAD at 0.75 gives 1 - 0.25 / 2 =
// 0.875.
float Evaluate(Ease ease, float t) {
  if (ease == Ease::LINEAR) return t;
  const int number = static_cast<int>(ease) - 1;
  const int curve = number / 3;
  switch (number % 3) {
    case 0:
      return Inward(curve, t, false);
    case 1:
      return 1 - Inward(curve, 1 - t, false);
    default:
      return t < 0.5f ? Inward(curve, 2 * t, true) / 2 : 1 - Inward(curve, 2 - 2 * t, true) / 2;
  }
}

Tween& Tween::SetDelay(float seconds) {
  state->delay = seconds;
  return *this;
}
Tween& Tween::SetEase(Ease ease) {
  state->ease = ease;
  return *this;
}
Tween& Tween::OnDone(std::function<void()> done) {
  state->done = std::move(done);
  return *this;
}
void Tween::Kill() {
  if (state) state->running = false;
}
bool Tween::IsRunning() const { return state && state->running && state->target; }

Tween ScaleTo(GameObject* target, Vector2 scale, float seconds) {
  constexpr void (GameObject::*kSet)(Vector2) = &GameObject::SetLocalScale;
  const Tween tween = Change(target, scale, seconds, &GameObject::LocalScale, kSet);
  tween.state->scale = scale;
  return tween;
}
Tween ScaleOver(GameObject* target, Vector2 peak, Vector2 scale, float seconds) {
  auto from = std::make_shared<Vector2>();
  const Tween tween = Start(
      target, target, seconds, [=] { *from = target->LocalScale(); },
      [=](float t) {
        // t is the eased value. At t = 1 the second half has 2 - 2 * t = 0 left and lands on the
        // scale exactly.
        target->SetLocalScale(t < 0.5f ? Mix(*from, peak, 2 * t) : Mix(scale, peak, 2 - 2 * t));
      });
  tween.state->scale = scale;
  return tween;
}
Vector2 ScaleAtRest(const GameObject* target) {
  // From the newest back, so the tween made last decides; without one the present scale is the
  // answer.
  for (const auto& tween : std::views::reverse(tweens))
    if (tween->running && tween->scale && tween->target == target) return *tween->scale;
  return target->LocalScale();
}
Tween MoveTo(GameObject* target, Vector2 position, float seconds) {
  return Change(target, position, seconds, &GameObject::Position, &GameObject::SetPosition);
}
Tween MoveLocalTo(GameObject* target, Vector2 position, float seconds) {
  return Change(target, position, seconds, &GameObject::LocalPosition,
                &GameObject::SetLocalPosition);
}
Tween MoveAnchoredTo(GameObject* target, Vector2 position, float seconds) {
  return Change(target, position, seconds, &GameObject::AnchoredPosition,
                &GameObject::SetAnchoredPosition);
}

// The start is moved by whole turns to within 180 degrees of the end: from 350 to 10 the remainder
// of -340 is 20, so it runs from -10 to 10.
Tween RotateTo(GameObject* target, float degrees, float seconds) {
  auto from = std::make_shared<float>();
  return Start(
      target, target, seconds,
      [=] { *from = degrees - std::remainder(degrees - target->LocalRotation(), 360.0f); },
      [=](float t) { target->SetLocalRotation(t == 1 ? degrees : Mix(*from, degrees, t)); });
}
Tween RotateBy(GameObject* target, float degrees, float seconds) {
  auto from = std::make_shared<float>();
  return Start(
      target, target, seconds, [=] { *from = target->LocalRotation(); },
      [=](float t) { target->SetLocalRotation(*from + degrees * t); });
}

Tween MoveAlong(GameObject* target, List<Vector2> points, float seconds) {
  auto line = std::make_shared<std::vector<Vector2>>();
  return Start(
      target, target, seconds,
      [=] {
        *line = points;
        // The present place makes the line at least one point long, so back() is valid even for no
        // points.
        line->insert(line->begin(), target->Position());
        if (line->size() > 1) *line = CurveThrough(*line);
      },
      [=](float t) { target->SetPosition(t == 1 ? line->back() : AlongLine(*line, t)); });
}

Tween FadeTo(CanvasGroup* target, float alpha, float seconds) {
  return Change(target, alpha, seconds, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha);
}
Tween FadeTo(Graphic* target, float alpha, float seconds) {
  const auto get = [](const Graphic* g) { return g->GetColor().a; };
  return Change(target, alpha, seconds, get, &Graphic::SetAlpha);
}
Tween ColorTo(Graphic* target, Color color, float seconds) {
  return Change(target, color, seconds, &Graphic::GetColor, &Graphic::SetColor);
}

Tween ValueTo(Object* owner, float from, float to, float seconds, std::function<void(float)> set) {
  const auto* component = dynamic_cast<Component*>(owner);
  const auto* object = component ? &component->gameObject() : dynamic_cast<GameObject*>(owner);
  return Start(
      owner, object, seconds, [] {},
      [=, set = std::move(set)](float t) { set(t == 1 ? to : Mix(from, to, t)); });
}

Tween Shake(GameObject* target, float seconds, float strength, int vibrato, float randomness) {
  auto places = std::make_shared<std::vector<Vector2>>();
  return Start(
             target, target, seconds,
             [=] {
               const Vector2 rest = target->LocalPosition();
               // At least 2, so that one place off the rest remains between the two rests. 0.5 s
               // at vibrato 10 gives 5: four places with reach 0.8, 0.6, 0.4 and 0.2 of the
               // strength.
               const int count = std::max(2, static_cast<int>(seconds * vibrato));
               float angle = Random::Float(0, 360);
               places->push_back(rest);
               for (int i = 1; i < count; ++i) {
                 angle += 180 + Random::Float(-randomness, randomness);
                 const float radians = angle * kPi / 180;
                 const float reach = strength * static_cast<float>(count - i) / count;
                 places->push_back(rest + Vector2{std::cos(radians), std::sin(radians)} * reach);
               }
               places->push_back(rest);
             },
             [=](float t) {
               const float place = t * static_cast<float>(places->size() - 1);
               // Rounding just below t = 1 may give the last index; the limit keeps i + 1 inside
               // the list.
               const auto i = std::min(static_cast<std::size_t>(place), places->size() - 2);
               target->SetLocalPosition(
                   t == 1 ? places->back()
                          : Mix((*places)[i], (*places)[i + 1], place - static_cast<float>(i)));
             })
      .SetEase(Ease::LINEAR);
}

void KillTweens(const Object* target) {
  // Only marks them; Run takes them out, so this may be called from a tween's callback.
  for (const auto& tween : tweens)
    if (tween->target == target) tween->running = false;
}

}  // namespace engine
