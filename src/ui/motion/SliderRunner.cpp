/*
 * Moves a slider to a target at a constant speed. RunSliderValue sets target and speed, and
 * UpdateSliderRunner advances by the time passed until it arrives.
 */
#include "ui/motion/SliderRunner.h"

#include <algorithm>

void SliderRunner::SetSliderValue(float value) {
  // Cancels a run, which would otherwise move the slider on.
  m_OnRunning = false;
  if (m_SliderUI) m_SliderUI->SetValue(std::clamp(value, 0.0f, 1.0f));
}

void SliderRunner::RunSliderValue(float value) {
  value = std::clamp(value, 0.0f, 1.0f);
  if (!m_SliderUI || value == m_SliderUI->Value()) return;
  m_DestValue = value;
  m_OnRunning = true;
  // From 0.2 to 0.8 with a pace of 2 the speed is 0.3 a second; downwards it is negative.
  m_Speed = (value - m_SliderUI->Value()) / m_DurationPace;
}

void SliderRunner::UpdateSliderRunner(float deltaTime) {
  if (!m_SliderUI || !m_OnRunning || m_Speed == 0) return;
  float next = m_SliderUI->Value() + m_Speed * deltaTime;
  // Lands exactly on the target when a long frame would overshoot it.
  if (m_Speed > 0 ? next >= m_DestValue : next <= m_DestValue) {
    next = m_DestValue;
    m_OnRunning = false;
  }
  m_SliderUI->SetValue(next);
  if (m_TextValue) m_TextValue->SetText(Decimal(RoundEven(double{next} * 100)) + "%");
}
