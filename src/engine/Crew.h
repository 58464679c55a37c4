#pragma once
#include <functional>
#include <future>

namespace engine {

// Threads that share out what a frame needs, one for each processor.
class Crew {
 public:
  // Begins soon; of those that wait, the largest first.
  template <class T>
  static std::future<T> Do(int size, std::function<T()> work) {
    auto task = std::make_shared<std::packaged_task<T()>>(std::move(work));
    auto result = task->get_future();
    Add(size, [task] { (*task)(); });
    return result;
  }
  // Does on this thread, too, what has not begun yet.
  static void Help();
  // Calls `work` with all numbers below `count`, this thread among others; answers when all is
  // done.
  static void Share(int count, std::function<void(int)> work);
  // Whether this thread had better do all by itself, as no frame waits for it.
  static bool IsAlone();
  static void WorkAlone();

 private:
  static void Add(int size, std::function<void()> work);
};

}  // namespace engine
