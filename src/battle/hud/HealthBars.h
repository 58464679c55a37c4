#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "ui/motion/SliderRunner.h"

class BattleSliderAnim;

// A plain health bar: green, yellow or red by what is left.
class HealthBar : public Component {
 public:
  void Init(std::int64_t current, std::int64_t max);  // shows what it showed before
  void updateSlibar(std::int64_t value);
  void Revive();
  void OnPhysics() override;

  DESCRIBED_CLASS(HealthBar, Component, fill, Init, updateSlibar, Revive)

 private:
  void SetColorFill(float fraction);

  Ref<Slider> slider;  // on the same object
  Ref<Image> fill;
  std::int64_t max = 0;
  Ptr<SliderRunner> sliderRunner;  // none before Init
};

// Health with a trail of what was just lost, and with armour.
class HealthBarEff : public Component {
 public:
  void OnCreate() override;
  void InitData(float max, float current);
  void InitDataNewHp(float health);
  void InitDataNewArmor(float armor);
  void SetFaction(std::int32_t faction);
  void Revive();

  DESCRIBED_CLASS(HealthBarEff, Component, m_SliderHealthBarRed, m_SliderHealthBarYellow,
                  m_SliderArmorUnder, m_IconFaction, InitData, InitDataNewHp, InitDataNewArmor,
                  SetFaction, Revive)

 private:
  Ref<BattleSliderAnim> m_SliderHealthBarRed, m_SliderHealthBarYellow, m_SliderArmorUnder;
  Ref<Image> m_IconFaction;
  float m_MaxHealth = 0, m_CurrHealth = 0, m_CurrArmor = 0;
};
