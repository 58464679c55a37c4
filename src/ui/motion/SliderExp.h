#pragma once
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "engine/Use.h"

class PopupLevelUp;

// The experience bar: at a new level it fills up, then starts again on the new scale.
class SliderExp : public Component {
 public:
  SliderExp();
  void OnFrame() override;
  void SetMaxValue(std::int64_t max);
  void SetData(float current, std::string_view text);

  DESCRIBED_CLASS(SliderExp, Component, bar, textBarPercent, m_ParticleEffect)

 private:
  void AnnounceLevel();

  Ref<Slider> bar;
  Ref<Text> textBarPercent;
  Ref<ParticleEffect> m_ParticleEffect;
  float m_CurrentValue = 0;
  float m_LerpSpeed;
  float m_NewMaxValue = 0;
  bool isAnimatingToMax = false;
  Ref<PopupLevelUp> popupLevelUp;
};
