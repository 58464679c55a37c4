#pragma once
#include "model/EnumType.h"
#include "shell/MonoEventHandler.h"

// The home of test accounts: a button for each feature, and nothing is locked.
class Homescene2 : public MonoEventHandler {
 public:
  void OnCreate() override;
  void ButtonItemClick(GoToFunction feature);

  DESCRIBED_CLASS(Homescene2, MonoEventHandler, ButtonItemClick)
};
