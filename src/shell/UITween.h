#pragma once
// Motions that a template describes: how a panel shows and hides.
#include "engine/Graphics.h"
#include "engine/Signal.h"
#include "engine/Tween.h"
#include "engine/Use.h"

// A motion from a start to a finish; it runs when it is asked to.
class UITween : public Component {
 public:
  float Delay() const { return delay; }
  float Duration() const { return duration; }
  virtual void SetToStartState() = 0;
  virtual void SetToFinishState() = 0;
  // From the start state on; then the callback. Nothing at all without a target.
  virtual void DoMotion(std::function<void()> done) = 0;

  DESCRIBED_CLASS(UITween, Component, delay, duration, ease, SetToStartState, SetToFinishState,
                  DoMotion)

 protected:
  float delay = 0, duration = 0.5f;
  Ease ease = Ease::IN_OUT_BACK;
};

// The motion of one property. `Property` tells its target's class, its values, and how they are
// read, set and moved.
template <class Property>
class UITweenOf : public UITween {
 public:
  void SetToStartState() override { Property::Set(*Found(), startState); }
  void SetToFinishState() override { Property::Set(*Found(), finishState); }
  void StartToTarget() { startState = Property::Get(*Found()); }
  void FinishToTarget() { finishState = Property::Get(*Found()); }
  void DoMotion(std::function<void()> done) override {
    if (!Found()) return;
    SetToStartState();
    Property::Move(target.Get(), finishState, duration)
        .SetDelay(delay)
        .SetEase(ease)
        .OnDone(std::move(done));
  }

 protected:
  Ref<typename Property::Target> target;  // its own object's, unless the template binds one
  typename Property::State startState = Property::kStart, finishState = Property::kFinish;

 private:
  // Looked for at first use: a panel may move before it was ever active.
  const Ref<typename Property::Target>& Found() {
    if (!target) target = Property::Of(gameObject());
    return target;
  }
};

struct AnchoredPlace {
  using Target = GameObject;
  using State = Vector2;
  static constexpr State kStart{0, 0}, kFinish{0, 0};
  static Target* Of(GameObject& object) { return &object; }
  static State Get(const Target& target) { return target.AnchoredPosition(); }
  static void Set(Target& target, State state) { target.SetAnchoredPosition(state); }
  static Tween Move(Target* target, State state, float seconds) {
    return MoveAnchoredTo(target, state, seconds);
  }
};
struct GraphicColor {
  using Target = Graphic;
  using State = Color;
  static constexpr State kStart{1, 1, 1, 1}, kFinish{1, 1, 1, 1};
  static Target* Of(GameObject& object) { return object.GetComponent<Graphic>(); }
  static State Get(const Target& target) { return target.GetColor(); }
  static void Set(Target& target, const State& state) { target.SetColor(state); }
  static Tween Move(Target* target, const State& state, float seconds) {
    return ColorTo(target, state, seconds);
  }
};
struct GroupAlpha {
  using Target = CanvasGroup;
  using State = float;
  static constexpr State kStart = 0, kFinish = 1;
  static Target* Of(GameObject& object) { return object.GetComponent<CanvasGroup>(); }
  static State Get(const Target& target) { return target.Alpha(); }
  static void Set(Target& target, State state) { target.SetAlpha(state); }
  static Tween Move(Target* target, State state, float seconds) {
    return FadeTo(target, state, seconds);
  }
};
struct Rotation {  // degrees
  using Target = GameObject;
  using State = float;
  static constexpr State kStart = 0.5f, kFinish = 1;
  static Target* Of(GameObject& object) { return &object; }
  static State Get(const Target& target);  // 0 to 360
  static void Set(Target& target, State state) { target.SetLocalRotation(state); }
  static Tween Move(Target* target, State state, float seconds) {
    return RotateTo(target, state, seconds);
  }
};
struct Scale {
  using Target = GameObject;
  using State = Vector2;
  static constexpr State kStart{0.5f, 0.5f}, kFinish{1, 1};
  static Target* Of(GameObject& object) { return &object; }
  static State Get(const Target& target) { return target.LocalScale(); }
  static void Set(Target& target, State state) { target.SetLocalScale(state); }
  static Tween Move(Target* target, State state, float seconds) {
    return ScaleTo(target, state, seconds);
  }
};

class UIAnchor : public UITweenOf<AnchoredPlace> {
 public:
  DESCRIBED_CLASS(UIAnchor, UITween, target, startState, finishState, StartToTarget, FinishToTarget)
};
class UIColor : public UITweenOf<GraphicColor> {
 public:
  DESCRIBED_CLASS(UIColor, UITween, target, startState, finishState, StartToTarget, FinishToTarget)
};
class UIFade : public UITweenOf<GroupAlpha> {
 public:
  DESCRIBED_CLASS(UIFade, UITween, target, startState, finishState, StartToTarget, FinishToTarget)
};
class UIRotate : public UITweenOf<Rotation> {
 public:
  DESCRIBED_CLASS(UIRotate, UITween, target, startState, finishState, StartToTarget, FinishToTarget)
};
class UIScale : public UITweenOf<Scale> {
 public:
  DESCRIBED_CLASS(UIScale, UITween, target, startState, finishState, StartToTarget, FinishToTarget)
};

// How a panel comes and goes. Without the motion that is asked for, no callback comes.
class UITransition : public Component {
 public:
  void DoShow(std::function<void()> done = nullptr);
  void DoHide(std::function<void()> done = nullptr);

  DESCRIBED_CLASS(UITransition, Component, showMotion, hideMotion, DoShow, DoHide)

 private:
  Ref<UITween> showMotion, hideMotion;
};

// Calls what its template binds (enable="...") each time its object becomes active.
class GOStateEvent : public Component {
 public:
  void OnShown() override { onEnable.Invoke(); }

  DESCRIBED_CLASS(GOStateEvent, Component, onEnable)

 private:
  Signal<> onEnable;
};
