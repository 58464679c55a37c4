#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

class SkeletonObject;

// The smith's hammer over the whole screen, which tells how a work has ended: with a sound, and a
// toast after the last blow. It covers what lies below it, so that nobody chooses anything
// meanwhile.
class Forging : public Component {
 public:
  using Action = std::function<void()>;

  // `shown` runs with the toast, `after` so many seconds later, when the cover goes. Where nobody
  // sees it, and when the screen closes or the next work ends meanwhile, both run at once.
  void Play(bool isSuccess, Action shown, float pause, Action after);
  void OnHidden() override;

  DESCRIBED_CLASS(Forging, Component, skeleton)

 private:
  void GoOn();
  void Finish();

  Ref<SkeletonObject> skeleton;
  List<Action> next_;
};

// Without anything chosen the main button is disabled, and grey.
void SetUsable(const Ref<Button>& button, bool isUsable);

// Light round the slots once all that is needed is there.
void ShowReady(const Ref<SkeletonObject>& light, bool isReady);
