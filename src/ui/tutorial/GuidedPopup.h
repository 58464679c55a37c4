#pragma once
#include "engine/Controls.h"
#include "shell/BasePopup.h"

// A popup that the tutorial leads through. A step may come before its control can be used, or
// before the popup is open: then the hand points as soon as it can.
class GuidedPopup : public BasePopup {
 public:
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  DESCRIBED_CLASS(GuidedPopup, BasePopup)

 protected:
  // The control that a step waits for: none as long as it is not there, and for steps of others.
  virtual Ref<Button> TargetOf(int step) = 0;
  // Whether nothing is held that it could be done with.
  virtual bool Lacks(int) const { return false; }
  // The player has clicked it. Unless told otherwise, the step is done.
  virtual void OnTargetClicked(int step);
  // The step is done once the popup has closed, and may have finished the main quest.
  void FinishStepWhenClosed();

 private:
  std::int32_t step_ = 0;     // to point at
  std::int32_t clicked_ = 0;  // until a deal is answered
};
