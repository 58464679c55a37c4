/*
 * Runs jobs after a delay or at intervals. The two timers have no clock: their owner must keep
 * passing the elapsed time to UpdateTimer, and once mDone is set they stay idle until reset.
 * DelayFunctionCalling leaves the waiting to its component.
 */
#include "shell/ActionTimer.h"

ActionRepeatTimer::ActionRepeatTimer(float interval, MyAction job)
    : mInterval(interval), mActionJob(std::move(job)) {}

ActionRepeatTimer::ActionRepeatTimer(float interval, float duration, MyAction job,
                                     MyAction jobActionFinish)
    : mInterval(interval),
      mDuration(duration),
      mActionJob(std::move(job)),
      mActionJobActionFinish(std::move(jobActionFinish)) {}

void ActionRepeatTimer::UpdateTimer(float deltaTime) {
  if (mDone) return;
  mCountTime += deltaTime;
  mTotalTime += deltaTime;
  // At most one call per update, and the surplus is dropped: with interval 1 and steps of 0.4, the
  // job runs at 1.2 and counting restarts from 0.
  if (mCountTime > mInterval) {
    mCountTime = 0;
    CallTheDelegate();
  }
  // A duration of 0 or less repeats without end. When both limits pass in one update, the job runs
  // before the finishing one.
  if (mDuration > 0 && mTotalTime > mDuration) {
    CallCopy(mActionJobActionFinish);
    mDone = true;
  }
}

void ActionRepeatTimer::CallTheDelegate() const { CallCopy(mActionJob); }

void ActionRepeatTimer::ResetCounter() {
  mCountTime = 0;
  mTotalTime = 0;
  mDone = false;
}

ActionOnceTimer::ActionOnceTimer(float delay, MyAction job)
    : mDelay(delay), mActionJob(std::move(job)) {}

void ActionOnceTimer::UpdateTimer(float deltaTime) {
  if (mDone) return;
  mCountTime += deltaTime;
  if (mCountTime <= mDelay) return;
  // The state is settled before the job runs, so a job that calls Reset starts a new delay.
  mCountTime = 0;
  mDone = true;
  CallCopy(mActionJob);
}

void ActionOnceTimer::Reset() {
  mCountTime = 0;
  mDone = false;
}

DelayFunctionCalling::DelayFunctionCalling(Component* mono, std::function<void()> action,
                                           float delay)
    : m_Mono(mono), m_Action(std::move(action)), m_Delay(delay) {}

void DelayFunctionCalling::DoIt() {
  // The lambda owns a copy of the action, so it does not need this object to live until the call.
  m_Mono->CallDelayed(m_Delay, [action = m_Action] { CallCopy(action); });
}
