#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "shell/SingletonMono.h"

// Tells a short press of its button, when the finger leaves, from a hold. Pulling the list that the
// button lies in is neither.
class OnClickControl : public Component, public PointerHandler {
 public:
  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
  void OnPressLost(const PointerEvent&) override { m_IsPointerDown = false; }
  void OnFrame() override;
  void OnHidden() override { m_IsPointerDown = false; }

  Signal<> m_OnLongClick;  // as soon as it is held long enough
  Signal<> m_OnSortClick;

  DESCRIBED_CLASS(OnClickControl, Component, m_HoldDuration, m_OnLongClick, m_OnSortClick)

 private:
  bool IsInteractable() const;
  float m_HoldDuration = 1;  // seconds
  float m_ElapsedTime = 0;
  bool m_IsPointerDown = false, m_IsLongClicked = false;
};

// Hears of taps on the scene that meet nothing else.
class GlobalClickManager : public SingletonMono<GlobalClickManager>, public PointerHandler {
 public:
  static Ref<GlobalClickManager> Instance() { return instance; }  // or none

  bool TakesPress() const override { return true; }
  void OnPointerClick(const PointerEvent&) override { OnGlobalClick.Invoke(); }

  Signal<> OnGlobalClick;

  DESCRIBED_CLASS(GlobalClickManager, Component)
};

// A button beside the bottom bar: a tap on it, or anywhere, brings the bar's own buttons back.
class OtherButton : public Component {
 public:
  void OnStart() override;
  void OnDestroy() override;

  DESCRIBED_CLASS(OtherButton, Component)

 private:
  int listening_ = 0;
};

// Takes taps on its object's collider in the world, where no interface lies over it.
class EventCollider2D : public Component {
 public:
  void OnClickCB(std::function<void()> callback) { cb = std::move(callback); }
  void OnFrame() override;

  DESCRIBED_CLASS(EventCollider2D, Component)

 private:
  std::function<void()> cb;
};
