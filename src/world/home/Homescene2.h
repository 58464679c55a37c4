#pragma once
#include "model/EnumType.h"
#include "shell/BridgeEvent.h"

// The home of test accounts: a button for each feature, and nothing is locked. Where the town shows
// a way, the place opens at once.
class Homescene2 : public BridgeEvent {
 public:
  void OnCreate() override;
  void OnStart() override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;
  void ButtonItemClick(GoToFunction feature);

  DESCRIBED_CLASS(Homescene2, BridgeEvent, ButtonItemClick)
};
