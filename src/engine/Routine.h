#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>

#include "engine/Ref.h"

namespace engine {

class Component;

// What a routine waits for; made by Seconds, NextFrame and While.
struct Wait {
  double seconds = 0;
  std::function<bool()> whileTrue;
};
inline Wait Seconds(float seconds) { return {seconds, nullptr}; }
inline Wait NextFrame() { return {0, nullptr}; }
// GCC 12 destroys a lambda that is written within a co_await twice: one that captures more than
// plain values needs a name.
template <class F>
Wait While(F&& predicate) {
  static_assert(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<F>);
  return {0, predicate};
}

// A coroutine owned by a component: a member function of it, or a function whose first parameter is
// the component. Runs to its first wait at once; ends with its owner, and when the owner's object
// is deactivated. An error in it is logged and ends it. Lambdas with captures cannot be routines.
class Routine {
 public:
  struct State;  // shared between the handle and the scheduler
  struct promise_type {
    // The owner is the object of a member function, or else the first argument.
    template <class Owner, class... A>
    explicit promise_type(Owner& owner, A&... others) : promise_type(OwnerOf(owner, others...)) {}
    explicit promise_type(Component* owner);
    ~promise_type();

    Routine get_return_object() { return Routine(state); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    std::suspend_never final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    template <class Owner, class... A>
    static Component* OwnerOf(Owner& owner, A&... others) {
      if constexpr (std::is_convertible_v<Owner*, Component*>)
        return &owner;
      else if constexpr (std::is_convertible_v<Owner, Component*>)
        return owner;
      else if constexpr (requires { owner.Get(); })
        return owner.Get();
      else
        return OwnerOf(others...);  // a lambda itself
    }

    struct Awaiter {
      promise_type* promise;
      Wait wait;
      bool await_ready() const noexcept { return false; }
      void await_suspend(std::coroutine_handle<promise_type>);
      void await_resume() const noexcept {}
    };
    Awaiter await_transform(Wait wait) { return {this, std::move(wait)}; }
    // Waits until another routine has ended.
    Awaiter await_transform(const Routine& other) {
      return {this, {0, [other] { return other.IsRunning(); }}};
    }

    std::shared_ptr<State> state;
  };

  Routine() = default;
  void Stop();  // may be called by the routine itself: it then ends at its next wait
  bool IsRunning() const;

 private:
  friend class Component;
  explicit Routine(std::shared_ptr<State> state) : state_(std::move(state)) {}
  std::shared_ptr<State> state_;
};

}  // namespace engine
