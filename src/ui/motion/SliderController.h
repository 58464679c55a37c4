/*
 * Declares a progress bar whose slider either jumps to a value or follows it frame by frame. The
 * two enums choose how it moves and what its text says, and both choices last until the next call
 * that sets them.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Use.h"

class SkeletonObject;

enum class TypeSetSlider : std::int32_t { EFFECT = 0, FIRST_SET = 1, NONE = 999 };
enum class SliderTextType : std::int32_t { PERCENT = 1, NUMBER = 2, NONE = 999 };

// A progress bar with effects.
class SliderController : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;

  void SetData(TypeSetSlider type, SliderTextType textType, float max, float current,
               std::string_view infix = "");
  void SetMax(TypeSetSlider type, float max, std::string_view infix = "");  // full
  void SetMainNumber(int value, bool withEffect);
  void LoadAnimSkeleton(std::string_view path);

  DESCRIBED_CLASS(SliderController, Component, m_Slider, m_TextValue, m_MainTextValue,
                  m_ParticleEffect, m_SkeletonObject)

 private:
  Ref<Slider> m_Slider;
  Ref<Text> m_TextValue, m_MainTextValue;
  Ref<ParticleEffect> m_ParticleEffect;
  Ref<SkeletonObject> m_SkeletonObject;
  // The target, in the slider's units.
  float m_CurrentValue = 0;
  // Kept from SetData because OnFrame writes the percentage anew.
  std::string m_Infix;
  TypeSetSlider m_TypeSet = TypeSetSlider::NONE;
  // SetMax reads this but doesn't set it.
  SliderTextType m_TypeText = SliderTextType::NONE;
};

ENUM_NAMES(TypeSetSlider, EFFECT, FIRST_SET, NONE)
ENUM_NAMES(SliderTextType, PERCENT, NUMBER, NONE)
