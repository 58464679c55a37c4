#pragma once
#include "model/TutorialAction.h"
#include "shell/MonoEventHandler.h"

// A screen that takes part in the tutorial: each step comes as an event; the screen that owns it
// does it and then calls DoneTutorialAction.
class BridgeEvent : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;

  static void SendTutorialAction(const TutorialAction& step);
  // Sends the present step to all screens; step ACT_NONE when there is none left.
  static void LoadCurrentTutorial();
  static void DoneTutorialAction();
  static void LeaveGuide();  // who goes his own way isn't led any more
  // What the lesson takes is missing: the player is free to get it.
  static void LetGoOfLesson();
  // A step for this screen. The base does those that belong to no screen: a speech opens one box,
  // whoever hears of it first, and only the current scene loads another.
  virtual void ReceiveTutorial(const Ptr<TutorialAction>& step);

  static inline bool isTutorialNpcShow = false;  // a speech box is open

  DESCRIBED_CLASS(BridgeEvent, MonoEventHandler)
};
