#pragma once
#include "engine/Log.h"
#include "engine/Template.h"
#include "shell/MonoEventHandler.h"

// Scene components of which there is one. A class T derives from the variant it needs:
//
//   Bind       must lie in a scene; Instance() is none otherwise
//   Free       is made empty when no scene holds it
//   Resources  is made from the template "Prefabs/T/T"
//
// each also ...Alive, kept across scene loads, and ...Event, a receiver of events. The set-up of T
// is OnAwake: it does not run for a second instance, which is destroyed at once.
template <class T, class Base = Component>
class SingletonMono : public Base {
 public:
  void OnCreate() override {
    Base::OnCreate();
    if (!instance) {
      instance = Ref<T>(static_cast<T*>(this));
    } else if (instance.Get() != this) {
      Log::Warning(Format(kIsEvent ? "[MonoEventSingleton] Class {0} is initialized multiple times"
                                   : "[MonoSingleton] Class {0} is initialized multiple times",
                          T::StaticType().name));
      DestroyNow(&this->gameObject());
      return;
    }
    OnAwake();
  }
  virtual void OnAwake() {}

 protected:
  static constexpr bool kIsEvent = std::is_base_of_v<INetEventHandler, Base>;
  static inline Ref<T> instance;  // reads as none once it is destroyed
};
template <class T>
using SingletonMonoEvent = SingletonMono<T, MonoEventHandler>;

enum class WhenMissing { REPORT, MAKE_EMPTY, MAKE_FROM_TEMPLATE };

template <class T, WhenMissing kWhenMissing, bool kAlive, class Base = Component>
class SingletonFound : public SingletonMono<T, Base> {
 public:
  static Ref<T> Instance() {
    auto& instance = SingletonMono<T, Base>::instance;
    if (!instance) instance = Ref<T>(FindComponent<T>());
    if (!instance) instance = Ref<T>(Make());
    return instance;
  }
  void OnCreate() override {
    if constexpr (kAlive) KeepAcrossScenes(&this->gameObject());
    SingletonMono<T, Base>::OnCreate();
  }
  static std::string PrefabPath() { return Format("Prefabs/{0}/{0}", T::StaticType().name); }

 private:
  static T* Make() {
    const auto name = T::StaticType().name;
    if constexpr (kWhenMissing == WhenMissing::REPORT) {
      Log::Error(Format("[Singleton] Class {0} must be added to scene before run!", name));
      return nullptr;
    } else if constexpr (kWhenMissing == WhenMissing::MAKE_EMPTY) {
      Log::Warning(Format("[Singleton] Class {0} not found! Create empty instance", name));
      return GameObject::New(name)->template AddComponent<T>();
    } else {
      const auto source = Resources::Load<Template>(PrefabPath());
      T* made = source ? Instantiate(source)->template GetComponent<T>() : nullptr;
      if (!made) Log::Error(Format("[{0}] Wrong resources path: {1}!", name, PrefabPath()));
      return made;
    }
  }
};

template <class T>
using SingletonBind = SingletonFound<T, WhenMissing::REPORT, false>;
template <class T>
using SingletonBindAlive = SingletonFound<T, WhenMissing::REPORT, true>;
template <class T>
using SingletonBindEvent = SingletonFound<T, WhenMissing::REPORT, false, MonoEventHandler>;
template <class T>
using SingletonFree = SingletonFound<T, WhenMissing::MAKE_EMPTY, false>;
template <class T>
using SingletonFreeAlive = SingletonFound<T, WhenMissing::MAKE_EMPTY, true>;
template <class T>
using SingletonEventFree = SingletonFound<T, WhenMissing::MAKE_EMPTY, false, MonoEventHandler>;
template <class T>
using SingletonEventFreeAlive = SingletonFound<T, WhenMissing::MAKE_EMPTY, true, MonoEventHandler>;
template <class T>
using SingletonResources = SingletonFound<T, WhenMissing::MAKE_FROM_TEMPLATE, false>;
template <class T>
using SingletonResourcesAlive = SingletonFound<T, WhenMissing::MAKE_FROM_TEMPLATE, true>;
template <class T>
using SingletonEventResources =
    SingletonFound<T, WhenMissing::MAKE_FROM_TEMPLATE, false, MonoEventHandler>;
