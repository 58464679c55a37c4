/*
 * Drives a bar with a text, and a second bar under it for the shield. The setters store a target
 * and write the text at once; OnFrame then brings the main bar closer to the target each frame and
 * plays the particles while it moves. SetFirstData gives the maximum that the later shield and
 * fraction sums divide by, so it must come before the player's SetData.
 */
#include "ui/motion/SliderBarInfo.h"

#include <algorithm>
#include <cmath>

#include "base/GameContext.h"
#include "model/BattleConfig.h"
#include "model/UserModel.h"
#include "ui/items/SkeletonObject.h"

namespace {

constexpr float kNear = 0.01f;

std::string TextOr(std::string_view text, float value) {
  return text.empty() ? Decimal(value) : std::string(text);
}

}  // namespace

// Each call covers a part of what is left: from 100 towards 200 with part 0.1 the bar goes to 110,
// then 119. Within kNear it stays where it is.
bool FollowValue(Slider& bar, float value, float part) {
  const float difference = value - bar.Value();
  if (std::abs(difference) <= kNear) return false;
  const float before = bar.Value();
  bar.SetValue(before + difference * std::clamp(part, 0.0f, 1.0f));
  // With large numbers the last steps are too small to count.
  if (bar.Value() == before) bar.SetValue(value);
  return true;
}

float PartOf(double value, double greatest) {
  return greatest > 0 ? static_cast<float>(value / greatest) : 0;
}

Color GradientColor(const List<Color>& colors, float place) {
  if (colors.empty()) return {};
  // Three colours span 0 to 2, so place 0.75 gives 1.5: half of colour 1 and half of colour 2. At
  // place 1 both indices are the last one, which keeps the lookup within the list.
  const float at = std::clamp(place, 0.0f, 1.0f) * static_cast<float>(Size(colors) - 1);
  const int first = std::min(Truncate(at), Size(colors) - 1);
  const int second = std::min(first + 1, Size(colors) - 1);
  return Mix(colors[first], colors[second], at - static_cast<float>(first));
}

BattleSliderAnim::BattleSliderAnim() : speed(BattleConfig::m_LerpSpeedBar) {}

void BattleSliderAnim::SetData(float value, float max, float followSpeed) {
  currMaxValue = max;
  speed = followSpeed;
  SetValue(value);
}

void BattleSliderAnim::SetValue(float value) {
  currValue = PartOf(value, currMaxValue);
  slider->SetValue(currValue);
}

void BattleSliderAnim::UpdateValue(float value, float followSpeed) {
  // Only the target changes here; OnFrame moves the slider.
  currValue = PartOf(value, currMaxValue);
  speed = followSpeed;
}

void BattleSliderAnim::SetColor(const Color& color) {
  if (slider->fillRect) Ref(slider->fillRect->GetComponent<Image>())->SetColor(color);
}

void BattleSliderAnim::OnFrame() {
  // The step is counted in frames, not in seconds: from 1 towards 0.5 at speed 0.1 it reaches
  // 0.95, then 0.905.
  slider->SetValue(slider->Value() + (currValue - slider->Value()) * speed);
}

SliderBarInfo::SliderBarInfo() : m_LerpSpeed(BattleConfig::m_LerpSpeedBar) {}

void SliderBarInfo::SetFirstData(std::int64_t max) {
  m_MaxValue = static_cast<float>(max);
  bar->SetMinValue(0);
  bar->SetMaxValue(m_MaxValue);
}

void SliderBarInfo::SetFirstData(std::int64_t max, float current, std::string_view text) {
  SetFirstData(max);
  m_CurrentValue = m_ShownValue = current;
  bar->SetValue(current);
  textBarPercent->SetText(TextOr(text, current));
}

void SliderBarInfo::SetData(float current, float fraction, std::string_view text) {
  isBarHome = true;
  // This drops the shortening by an earlier shield; InitDataNewArmor below works it out again.
  m_CurrentValue = m_ShownValue = current;
  textBarPercent->SetText(TextOr(text, current));
  if (m_SkeletonObject) m_SkeletonObject->PlayAnimationOnce("animation");
  if (m_Fill && m_ActiveGradient && !m_Gradient.empty())
    m_Fill->SetColor(GradientColor(m_Gradient, fraction));
  if (!m_SliderArmorUnder) return;
  m_SliderArmorUnder->SetData(current, m_MaxValue, m_LerpSpeed);
  const auto& user = GameContext::Instance().mUser;
  const auto shell = user && user->point ? static_cast<float>(user->point->GetCurShell()) : 0;
  if (shell > 0) InitDataNewArmor(shell);
}

void SliderBarInfo::SetData(float fraction, std::string_view text) {
  // Stops OnFrame from pulling the bar back to the player's value.
  isBarHome = false;
  bar->SetValue(fraction);
  textBarPercent->SetText(text);
}

void SliderBarInfo::InitDataNewArmor(float armor) {
  if (!m_SliderArmorUnder) return;
  m_SliderArmorUnder->SetActive(true);
  // With maximum 1000, value 900 and shield 300 the total is 1200 and the excess 200. The bar
  // underneath is full, the value's bar shrinks to 700, and the 300 between them is the shield.
  const float total = m_CurrentValue + armor, excess = std::max(0.0f, total - m_MaxValue);
  m_SliderArmorUnder->SetData(total - excess, m_MaxValue, m_LerpSpeed);
  m_ShownValue = m_CurrentValue - excess;
  if (excess > 0) bar->SetValue(m_ShownValue);
}

void SliderBarInfo::OnFrame() {
  const bool moves = isBarHome && FollowValue(*bar, m_ShownValue, m_LerpSpeed);
  if (!m_ParticleEffect) return;
  if (!moves)
    m_ParticleEffect->Stop();
  else if (!m_ParticleEffect->IsPlaying())
    m_ParticleEffect->Play();
}

DESCRIBE_CLASS(BattleSliderAnim)
DESCRIBE_CLASS(SliderBarInfo)
