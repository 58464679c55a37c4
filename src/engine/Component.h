#pragma once
#include <functional>
#include <string_view>

#include "engine/Describe.h"
#include "engine/Routine.h"

namespace engine {

class GameObject;
class Painter;

// Something a scene object does. Override a hook to get it; hooks are public.
//
// Creation runs inside the call that makes the object, or at its first activation. Start runs once,
// later, before the first frame hook. An error in a hook is logged and ends that hook only.
class Component : public Object {
 public:
  static constexpr bool kIsComponent = true;
  using ComponentBase = Component;

  virtual void OnCreate() {}
  virtual void OnShown() {}  // each time it becomes active and enabled, after creation
  virtual void OnStart() {}
  virtual void OnPhysics() {}  // every 0.02 s
  virtual void OnFrame() {}
  virtual void OnLateFrame() {}
  virtual void OnHidden() {}   // each time it no longer is, destruction included
  virtual void OnDestroy() {}  // only when OnCreate has run
  virtual void OnQuit() {}
  virtual void OnPaint(Painter&) {}  // when it shows and its look may have changed

  GameObject& gameObject() const { return *owner_; }
  const Type& DynamicType() const { return *type_; }  // the class it was made as
  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled);  // a disabled component gets no frame hooks and takes no input
  // Of the object.
  void SetActive(bool active);
  bool IsActive() const;  // in the hierarchy

  template <class T>
  T* GetComponent() const;

  // Calls once after so many seconds of game time, unless the object is destroyed before. `name`
  // is for CancelDelayed, which drops all pending calls of that name.
  void CallDelayed(float seconds, std::function<void()> call, std::string_view name = {});
  void CancelDelayed(std::string_view name);
  void StopRoutines();

  DESCRIBED_CLASS(Component, void, SetActive, SetEnabled)

 private:
  friend class GameObject;
  friend class World;
  friend class Routine;
  GameObject* owner_ = nullptr;
  const Type* type_ = nullptr;
  std::uint64_t order_ = 0;  // of making, which is the order of hooks
  bool enabled_ = true, created_ = false, shown_ = false, started_ = false;
  bool waitsForStart_ = false, hasRoutines_ = false;
  std::uint8_t listed_ = 0;  // the lists of frame hooks that know it
};

// A callback that does nothing once `owner` is destroyed.
template <class C, class R, class... A>
std::function<void(A...)> WhileAlive(C* owner, R (C::*operation)(A...)) {
  return [ref = Ref<C>(owner), operation](A... arguments) {
    if (C* c = ref.Get()) (c->*operation)(std::forward<A>(arguments)...);
  };
}
template <class C, class F>
requires std::is_invocable_v<F> std::function<void()> WhileAlive(C* owner, F call) {
  return [ref = Ref<C>(owner), call] {
    if (ref) call();
  };
}

// Calls a stored callback, if there is one: a copy, with copies of the arguments. So it may set
// another one in its place, fill anew the cell it belongs to, or end their owner. What has classes
// below its own goes in by std::ref, as a copy would lose them.
template <class... P, class... A>
void CallCopy(std::function<void(P...)> call, A... arguments) {
  static_assert(!(std::is_polymorphic_v<A> || ...));
  if (call) call(arguments...);
}

}  // namespace engine

#include "engine/GameObject.h"
