#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "model/PetInfo.h"

// How well a pet or monster is, and what it brings; the way to its food.
class PanelMonsterAndPetHealth : public Component {
 public:
  void SetData(const Ptr<PetInfo>& info);
  void SetActiveBoxSlider(bool value) { m_BoxSlider->SetActive(value); }
  void OnClickUpHealth();

  std::function<void()> m_CbFed;

  DESCRIBED_CLASS(PanelMonsterAndPetHealth, Component, m_GoNotiTakeCare, m_BoxSlider, m_Slider,
                  m_TextSlider, m_TextDesc, OnClickUpHealth)

 private:
  void ShowAgain();

  Ref<GameObject> m_GoNotiTakeCare, m_BoxSlider;
  Ref<Slider> m_Slider;
  Ref<Text> m_TextSlider, m_TextDesc;
  Ptr<PetInfo> m_PetInfo;
};
