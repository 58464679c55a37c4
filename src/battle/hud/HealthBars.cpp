/*
 * Drives two kinds of health bar. The plain one turns a value into a fraction of the maximum, lets
 * a runner move the slider there on physics steps and picks the colour from the fraction. The
 * other keeps health, maximum and armour as numbers and pushes them into a red, a yellow and an
 * armour slider. Init and InitData have to come before any change of the health, because they set
 * the runner and the maximum that the later calls use.
 */
#include "battle/hud/HealthBars.h"

#include <algorithm>
#include <utility>

#include "engine/Time.h"
#include "model/BattleConfig.h"
#include "shell/Utils.h"
#include "ui/motion/SliderBarInfo.h"

namespace {

constexpr Color kGreen{0, 1, 0, 1}, kYellow{1, 0.92156863f, 0.015686275f, 1}, kRed{1, 0, 0, 1};
constexpr Color ORG{1, 0.5f, 0, 1}, RD{0.5f, 0, 0, 1};

}  // namespace

void HealthBar::Init(std::int64_t, std::int64_t greatest) {
  constexpr float kPace = 0.1f;
  slider = GetComponent<Slider>();
  sliderRunner = Make<SliderRunner>(slider, kPace);
  max = greatest;
  fill->SetColor(kGreen);
}

void HealthBar::updateSlibar(std::int64_t value) {
  // A maximum of 0 would mean a division by zero, so the bar is set to empty and keeps its colour.
  if (max == 0) return sliderRunner->SetSliderValue(0);
  const float fraction = static_cast<float>(value) / static_cast<float>(max);
  sliderRunner->RunSliderValue(fraction);
  SetColorFill(fraction);
}

void HealthBar::SetColorFill(float fraction) {
  // 100 of 200 gives 0.5, which is yellow; 50 of 200 gives 0.25, which is red. At 0 or below the
  // last colour stays.
  if (fraction > 0) fill->SetColor(fraction > 0.67f ? kGreen : fraction > 0.33f ? kYellow : kRed);
}

void HealthBar::Revive() {
  SetActive(false);
  sliderRunner->SetSliderValue(1);
}

void HealthBar::OnPhysics() {
  // Physics steps may come before Init has made the runner.
  if (sliderRunner) sliderRunner->UpdateSliderRunner(Time::kPhysicsStep);
}

void HealthBarEff::OnCreate() {
  m_IconFaction->SetActive(false);
  m_SliderArmorUnder->SetActive(false);
}

void HealthBarEff::InitData(float max, float current) {
  m_MaxHealth = max;
  m_CurrHealth = current;
  for (const auto& bar : {m_SliderHealthBarRed, m_SliderHealthBarYellow, m_SliderArmorUnder})
    bar->SetData(current, max, BattleConfig::m_LerpSpeedBar);
}

void HealthBarEff::InitDataNewHp(float health) {
  m_SliderArmorUnder->SetActive(false);
  // One bar is set to the new health at once and the other follows at the lerp speed; the gap
  // between them shows the change. After a loss yellow trails behind red, after a gain red catches
  // up with yellow.
  const auto move = [&](BattleSliderAnim& first, BattleSliderAnim& follower) {
    first.SetValue(m_CurrHealth);
    follower.UpdateValue(m_CurrHealth, BattleConfig::m_LerpSpeedBar);
  };
  if (health < m_CurrHealth) {
    m_CurrHealth = std::max(health, 0.0f);
    move(*m_SliderHealthBarRed, *m_SliderHealthBarYellow);
  } else if (health > m_CurrHealth) {
    m_CurrHealth = std::min(health, m_MaxHealth);
    move(*m_SliderHealthBarYellow, *m_SliderHealthBarRed);
  }
  // The armour ends at health plus armour, so it is drawn again after the health has moved; this
  // also brings back the armour bar hidden above.
  if (m_CurrArmor > 0) InitDataNewArmor(m_CurrArmor);
  const double part = double{m_CurrHealth} / double{m_MaxHealth};
  m_SliderHealthBarRed->SetColor(part > 0.67 ? kRed : part > 0.34 ? ORG : RD);
}

// What goes beyond the maximum shortens the bar of the health, until the armour is spent.
void HealthBarEff::InitDataNewArmor(float armor) {
  // The exchange stores the new armour and yields the old one, so this asks whether the old armour
  // had pushed the red bar back. With maximum 100, health 90 and armour 30 the armour bar fills to
  // 100 and red ends at 70; when the armour drops to 0, red has to be set once more, to 90.
  const bool wasShortened = m_CurrHealth + std::exchange(m_CurrArmor, armor) > m_MaxHealth;
  m_SliderArmorUnder->SetActive(true);
  m_SliderArmorUnder->SetValue(std::min(m_CurrHealth + armor, m_MaxHealth));
  if (wasShortened || m_CurrHealth + armor > m_MaxHealth)
    m_SliderHealthBarRed->SetValue(std::min(m_CurrHealth, m_MaxHealth - armor));
}

void HealthBarEff::SetFaction(std::int32_t faction) {
  m_IconFaction->SetActive(faction > 0);
  if (faction > 0)
    m_IconFaction->SetSprite(Utils::LoadSpriteFromAtlas("ItemInfo", "faction_" + Decimal(faction)));
}

void HealthBarEff::Revive() {
  m_SliderHealthBarRed->SetValue(m_MaxHealth);
  m_SliderHealthBarYellow->SetValue(m_MaxHealth);
  m_SliderArmorUnder->SetActive(false);
  m_CurrArmor = 0;
  SetActive(false);
}

DESCRIBE_CLASS(HealthBar)
DESCRIBE_CLASS(HealthBarEff)
