#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/Describe.h"

namespace engine {

// A script state with the base, string, table, math, utf8 and coroutine libraries, the clock of os
// and debug.traceback.
//
// Bound classes are global tables: static operations with ".", operations of an object with ":",
// fields as properties; `Class{field = value}` makes a record, or calls the class's static
// operation New where it has one. Objects and shared records are handed over by reference, lists
// (as sequences) and plain values (as tables of their fields) by copy; 64-bit integers stay exact.
// Using an object that is gone is an error of the script; `IsAlive(object)` tells.
//
// Errors go to the log, each text once for each script. A script that runs too long is stopped for
// good.
class Lua {
 public:
  Lua();
  ~Lua();

  // A table of its own for one script's globals; what it lacks is read from the shared globals.
  class Environment {
   public:
    void Set(std::string_view name, Object* object, const Type& type);
    void Set(std::string_view name, std::shared_ptr<void> record, const Type& type);
    bool Run(std::string_view chunkName, std::string_view source);  // text only
    bool Has(std::string_view name) const;  // of its own, not a shared global
    // Calls a function of the script; nothing when it has none of its own.
    void Call(std::string_view function, const std::function<void(Archive&)>& arguments = {});
    // Calls a method of a global object of the script: object:method(...).
    void CallMethod(std::string_view object, std::string_view method,
                    const std::function<void(Archive&)>& arguments = {});
    ~Environment();

    struct State;

   private:
    friend class Lua;
    std::shared_ptr<State> state_;
  };
  std::shared_ptr<Environment> NewEnvironment();

  // Makes a described class known to the scripts, under its own name. Objects of other classes can
  // only be handed on, or used as the nearest bound class above theirs.
  void Bind(const Type& type);
  // A shared global: an object that exists once.
  void SetGlobal(std::string_view name, std::shared_ptr<void> record, const Type& type);
  // A function of our own in a global table.
  void BindFunction(std::string_view table, std::string_view name,
                    void (*function)(Archive& arguments, Archive& result));
  template <auto Function>
  void BindFunction(std::string_view table, std::string_view name) {
    BindFunction(table, name, [](Archive& arguments, Archive& result) {
      engine::Call(nullptr, arguments, &result, Function);
    });
  }
  void CollectGarbage();  // a step of it

  struct State;

 private:
  std::shared_ptr<State> state_;
};

}  // namespace engine
