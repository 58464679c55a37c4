#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Moves a slider of 0 to 1 to a new value; its owner advances it each frame.
class SliderRunner {
 public:
  SliderRunner(const Ref<Slider>& slider, float pace) : SliderRunner(slider, nullptr, pace) {}
  SliderRunner(const Ref<Slider>& slider, const Ref<Text>& text, float pace)
      : m_SliderUI(slider), m_TextValue(text), m_DurationPace(pace) {}

  void SetSliderValue(float value);  // at once
  void SetDurationPace(float seconds) { m_DurationPace = seconds; }
  void RunSliderValue(float value);  // there in `pace` seconds, whatever the way
  void UpdateSliderRunner(float deltaTime);

 private:
  Ref<Slider> m_SliderUI;
  Ref<Text> m_TextValue;  // the percentage
  float m_DurationPace;
  bool m_OnRunning = false;
  float m_Speed = 0, m_DestValue = 0;
};
