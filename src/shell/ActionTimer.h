#pragma once
#include <functional>

#include "engine/Use.h"

struct MyActionDelegate {
  using MyAction = std::function<void()>;
};

// A timer that its owner advances each frame.
class ActionTimer {
 public:
  using MyAction = MyActionDelegate::MyAction;

  virtual ~ActionTimer() = default;
  virtual void UpdateTimer(float deltaTime) = 0;
  bool IsDone() const { return mDone; }
  void Stop() { mDone = true; }

 protected:
  bool mDone = false;
};

// Runs a job again and again; at most once an update, and the rest of a long step is dropped.
class ActionRepeatTimer : public ActionTimer {
 public:
  ActionRepeatTimer(float interval, MyAction job);
  // Ends after `duration` seconds with the finish job; 0 or less: never.
  ActionRepeatTimer(float interval, float duration, MyAction job, MyAction jobActionFinish);
  void UpdateTimer(float deltaTime) override;
  void CallTheDelegate() const;  // runs the job now; the interval goes on
  void ResetCounter();           // also starts a stopped timer again

 private:
  float mInterval;
  float mDuration = -1;
  MyAction mActionJob;
  MyAction mActionJobActionFinish;
  float mCountTime = 0;
  float mTotalTime = 0;
};

// Runs a job once, after a delay.
class ActionOnceTimer : public ActionTimer {
 public:
  ActionOnceTimer(float delay, MyAction job);
  void UpdateTimer(float deltaTime) override;
  void Reset();  // the delay starts again

 private:
  float mDelay;
  MyAction mActionJob;
  float mCountTime = 0;
};

// Runs an action once after a delay, unless its host is destroyed or hidden before.
class DelayFunctionCalling {
 public:
  DelayFunctionCalling(Component* mono, std::function<void()> action, float delay);
  void DoIt();

 private:
  Ref<Component> m_Mono;
  std::function<void()> m_Action;
  float m_Delay;
};
