/*
 * Recalculates both damages whenever a field changes, with a multiplier taken from the matching
 * defence.
 */
#include "dev/battle/BattleIndexScene.h"

void BattleIndexScene::OnCreate() {
  for (const auto& input : aInput) {
    input->onValueChanged.Add([this](const std::string&) { Calculate(); });
    input->SetText("0");
  }
}

// Defence 0 gives 1, 100 gives 0.5 and -100 gives 1.5; below zero it nears 2 but never reaches it.
double BattleIndexScene::Multiplier(double defence) {
  return defence >= 0 ? 100 / (100 + defence) : 2 - 100 / (100 - defence);
}

void BattleIndexScene::Calculate() {
  constexpr double kMagic = 1.06;
  info->SetText(Format(" Atk Dame = {0}\n Magic Dame = {1}",
                       Truncate(Value(ATK) * Multiplier(Value(DEF))),
                       Truncate(Value(M_ATK) * Multiplier(Value(RES)) * kMagic)));
}

DESCRIBE_CLASS(BattleIndexScene)
