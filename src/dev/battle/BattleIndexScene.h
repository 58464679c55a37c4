#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Works out what is left of an attack behind the defences.
class BattleIndexScene : public Component {
 public:
  // Places of the fields.
  enum Index { ATK, M_ATK, DEF, RES, CRIT_PER, ATK_P, M_ATK_P };

  void OnCreate() override;

  DESCRIBED_CLASS(BattleIndexScene, Component, aInput, info)

 private:
  void Calculate();
  double Value(int index) const { return ToDouble(aInput[index]->GetText()); }
  static double Multiplier(double defence);

  List<Ref<InputField>> aInput;
  Ref<Text> info;
};
