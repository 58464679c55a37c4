#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"

// Sparks where the player has touched the screen.
class TouchEffect : public Component {
 public:
  void Play();
  bool IsOnDuty() const { return m_OnDuty; }

  DESCRIBED_CLASS(TouchEffect, Component, m_ParticleSystem)

 private:
  bool m_OnDuty = false;
  Ref<ParticleEffect> m_ParticleSystem;
};

// Answers each touch, in scenes that have an object "CameraTouchEffect".
class ScreenTouchIndicator : public Component {
 public:
  static Ref<ScreenTouchIndicator> GetInstance();  // made at the first call
  void PlayTouchEffect(Vector2 pixel);

  void OnCreate() override;
  void OnFrame() override;

  DESCRIBED_CLASS(ScreenTouchIndicator, Component)

 private:
  static inline Ref<ScreenTouchIndicator> _instance;
  List<Ref<TouchEffect>> m_ListTouchEffect;
};
