/*
 * Shows progress on a slider with a text, an optional big number, particles and a skeleton
 * animation. SetData stores the target and the two modes and writes the text; with EFFECT the
 * slider itself is left to OnFrame, which moves it nearer each frame. The slider's value is thus
 * what is seen, and m_CurrentValue what it is heading for.
 */
#include "ui/motion/SliderController.h"

#include <algorithm>
#include <cmath>

#include "engine/Tween.h"
#include "model/BattleConfig.h"
#include "ui/items/SkeletonObject.h"

namespace {

// kNear is in the slider's own units; kFade is in seconds.
constexpr float kNear = 0.5f, kFade = 0.5f;

float Percent(float value, float max) { return max > 0 ? value / max * 100 : 0; }

}  // namespace

void SliderController::OnStart() {
  if (m_MainTextValue) m_MainTextValue->gameObject().GetOrAddComponent<CanvasGroup>()->SetAlpha(1);
}

void SliderController::SetData(TypeSetSlider type, SliderTextType textType, float max,
                               float current, std::string_view infix) {
  m_CurrentValue = current;
  m_TypeSet = type;
  m_TypeText = textType;
  m_Infix = infix;
  m_Slider->SetMinValue(0);
  m_Slider->SetMaxValue(max);
  // FIRST_SET jumps to the value. Otherwise the skeleton plays only when the value grows, which
  // has to be checked while the slider still holds the old one.
  if (type == TypeSetSlider::FIRST_SET)
    m_Slider->SetValue(current);
  else if (current > m_Slider->Value() && m_SkeletonObject)
    m_SkeletonObject->PlayAnimationOnce("animation");
  m_TextValue->SetText(m_Infix + " " +
                       (textType == SliderTextType::NUMBER ? Decimal(current) + "/" + Decimal(max)
                                                           : Decimal(Percent(current, max)) + "%"));
}

void SliderController::SetMax(TypeSetSlider type, float max, std::string_view infix) {
  m_TypeSet = type;
  // Target and slider both become the maximum, so OnFrame has no way left to go.
  m_CurrentValue = max;
  m_Slider->SetMaxValue(max);
  m_Slider->SetValue(max);
  // The text mode is the one of the last SetData; before one, the text is 100%.
  const bool isNumber = m_TypeText == SliderTextType::NUMBER;
  m_TextValue->SetText(std::string(infix) + (isNumber ? " " + Decimal(max) : " 100%"));
}

void SliderController::SetMainNumber(int value, bool withEffect) {
  if (!m_MainTextValue) return;
  auto* group = m_MainTextValue->gameObject().GetOrAddComponent<CanvasGroup>();
  // Ends a fade still under way, so that two don't work on the same alpha.
  KillTweens(group);
  if (!withEffect) {
    group->SetAlpha(1);
    return m_MainTextValue->SetText(Decimal(value));
  }
  // The number changes while it is invisible: half a second out, then half a second in.
  FadeTo(group, 0, kFade).OnDone(WhileAlive(this, [this, group, value] {
    m_MainTextValue->SetText(Decimal(value));
    FadeTo(group, 1, kFade);
  }));
}

void SliderController::LoadAnimSkeleton(std::string_view path) {
  if (m_SkeletonObject) m_SkeletonObject->LoadSkeleton(path);
}

void SliderController::OnFrame() {
  const float value = m_Slider->Value(), difference = m_CurrentValue - value;
  const bool moves = m_TypeSet == TypeSetSlider::EFFECT && std::abs(difference) > kNear;
  if (moves) {
    m_Slider->SetValue(value + difference * std::clamp(BattleConfig::m_LerpSpeedBar, 0.0f, 1.0f));
    // A percentage counts along with the slider, while a NUMBER text shows the target from the
    // start.
    if (m_TypeText == SliderTextType::PERCENT)
      m_TextValue->SetText(
          m_Infix + Decimal(RoundEven(Percent(m_Slider->Value(), m_Slider->MaxValue()))) + "%");
  }
  if (!m_ParticleEffect) return;
  m_ParticleEffect->SetActive(moves);
  if (!moves)
    m_ParticleEffect->Stop();
  else if (!m_ParticleEffect->IsPlaying())
    m_ParticleEffect->Play();
}

DESCRIBE_CLASS(SliderController)
