/*
 * Spreads jobs over background threads that share one queue, the largest job first. Add() queues a
 * job, Help() lets the caller work through the queue, and Share() splits a counted loop and waits
 * for its end. The threads start at the first use.
 */
#include "engine/Crew.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <limits>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {
namespace {

class Work {
 public:
  // Besides the main one; none on a single processor.
  const int threads = std::max(1, static_cast<int>(std::thread::hardware_concurrency())) - 1;

  // The threads start in the body, when the lock and the queue are already built. A job must not
  // throw, as an exception leaving one of these threads ends the process.
  Work() {
    for (int i = 0; i < threads; ++i)
      std::thread([this] {
        for (;;) Take(true)();
      }).detach();
  }

  void Add(int size, std::function<void()> job) {
    {
      const std::lock_guard guard(lock_);
      waiting_.emplace_back(size, std::move(job));
      std::ranges::push_heap(waiting_, {}, &Job::first);
    }
    added_.notify_one();
  }

  // None when there is no more.
  std::function<void()> Take(bool isPatient) {
    std::unique_lock guard(lock_);
    // The condition is checked under the lock, so a job added before the wait is not missed.
    if (isPatient) added_.wait(guard, [this] { return !waiting_.empty(); });
    if (waiting_.empty()) return nullptr;
    std::ranges::pop_heap(waiting_, {}, &Job::first);
    auto job = std::move(waiting_.back().second);
    waiting_.pop_back();
    return job;
  }

 private:
  using Job = std::pair<int, std::function<void()>>;
  std::mutex lock_;
  std::condition_variable added_;
  std::vector<Job> waiting_;  // a heap
};

// Never destroyed: its threads wait until the process ends.
Work& All() {
  static auto& all = *new Work;
  return all;
}

// Each thread has its own mark, and once set it stays.
thread_local bool isAlone = false;

}  // namespace

bool Crew::IsAlone() { return isAlone; }
void Crew::WorkAlone() { isAlone = true; }

void Crew::Add(int size, std::function<void()> work) { All().Add(size, std::move(work)); }

// Returns when nothing is waiting; jobs that other threads have taken may still be running.
void Crew::Help() {
  while (const auto work = All().Take(false)) work();
}

void Crew::Share(int count, std::function<void(int)> work) {
  struct Shared {
    const std::function<void(int)> work;
    const int count;
    std::atomic<int> next, left;
  };
  // Held jointly, as a queued helper may start only after Share() has returned; it then finds
  // `next` at or past `count` and leaves.
  const auto shared = std::make_shared<Shared>(std::move(work), count, 0, count);
  const auto help = [shared] {
    for (int i = shared->next++; i < shared->count; i = shared->next++) {
      shared->work(i);
      if (--shared->left == 0) shared->left.notify_one();
    }
  };
  // The caller is one of the workers: 5 parts with 7 threads queue 4 helpers. The highest size
  // puts them ahead of smaller jobs.
  for (int i = std::min(count - 1, All().threads); i > 0; --i)
    Add(std::numeric_limits<int>::max(), help);
  // Working here too means the loop gets done even when no thread is free. The wait then covers
  // parts that others took, so `work` has to return normally for each index to be counted off.
  help();
  while (const int left = shared->left) shared->left.wait(left);
}

}  // namespace engine
