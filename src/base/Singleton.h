#pragma once
#include "engine/Use.h"

// One object of a class for the whole process, made at first use. It is never destroyed: threads
// and other objects may use it until the process ends.
template <class T>
class Singleton {
 public:
  static T& Instance() {
    if (!instance) {
      // Stored before the set-up, which may use it.
      instance = new T;
      instance->Initialize();
    }
    return *instance;
  }
  virtual ~Singleton() = default;
  virtual void Initialize() { initialized = true; }

 protected:
  Singleton() = default;
  bool initialized = false;

 private:
  static inline T* instance = nullptr;
};

// Something that can be copied as a whole.
template <class T>
class Cloneable {
 public:
  virtual ~Cloneable() = default;
  T Clone() const { return DeepClone(); }
  virtual T DeepClone() const = 0;
};
