#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

struct PetModel;

// What the chosen pet adds when it is of the hero's element.
class PanelHeroResonance : public Component {
 public:
  static Ptr<PetModel> ChosenPet();  // or none
  static bool IsResonant();

  void SetData();
  void OnClickClose() { SetActive(false); }

  DESCRIBED_CLASS(PanelHeroResonance, Component, tfTextPoint, goNone, goPreTextPoint, OnClickClose)

 private:
  Ref<GameObject> tfTextPoint, goNone;
  Ref<Text> goPreTextPoint;
};
