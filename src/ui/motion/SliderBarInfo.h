#pragma once
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Use.h"

class SkeletonObject;

// A bar behind another one that follows its value.
class BattleSliderAnim : public Component {
 public:
  BattleSliderAnim();
  void SetData(float value, float max, float followSpeed);  // at once
  void SetValue(float value);                               // at once
  void UpdateValue(float value, float followSpeed);         // slides there
  void SetColor(const Color& color);
  void OnFrame() override;

  DESCRIBED_CLASS(BattleSliderAnim, Component, slider, SetData, SetValue, UpdateValue, SetColor)

 private:
  Ref<Slider> slider;  // 0 to 1
  float currValue = 0, currMaxValue = 0;
  float speed;  // the part of the way that it goes in a frame
};

// Moves a bar a part of the way to its value; false when it is there.
bool FollowValue(Slider& bar, float value, float part);
// Where a bar from 0 to 1 stands; one whose greatest value is 0 is empty.
float PartOf(double value, double greatest);
// The colour at a place of 0 to 1 among evenly spaced ones.
Color GradientColor(const List<Color>& colors, float place);

// A bar with a text: a plain one, or the player's health or mana, which follows smoothly.
class SliderBarInfo : public Component {
 public:
  SliderBarInfo();
  void OnFrame() override;

  void SetFirstData(std::int64_t max);
  void SetFirstData(std::int64_t max, float current, std::string_view text);
  void SetData(float current, float fraction, std::string_view text);  // of the player
  void SetData(float fraction, std::string_view text);                 // plain
  // The shield shows behind the value; what goes beyond the maximum shortens the value's bar at
  // once.
  void InitDataNewArmor(float armor);

  DESCRIBED_CLASS(SliderBarInfo, Component, bar, textBarPercent, m_Fill, m_ActiveGradient,
                  m_Gradient, m_ParticleEffect, m_SkeletonObject, m_SliderArmorUnder)

 private:
  Ref<Slider> bar;
  Ref<Text> textBarPercent;
  Ref<Image> m_Fill;
  bool m_ActiveGradient = true;
  List<Color> m_Gradient;
  Ref<ParticleEffect> m_ParticleEffect;
  Ref<SkeletonObject> m_SkeletonObject;
  Ref<BattleSliderAnim> m_SliderArmorUnder;
  float m_CurrentValue = 0, m_ShownValue = 0;  // without what the shield takes from the bar
  float m_LerpSpeed;
  bool isBarHome = false;
  float m_MaxValue = 0;
};
