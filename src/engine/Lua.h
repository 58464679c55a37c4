#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/Describe.h"

namespace engine {

// A script state with the base, string, table, math, utf8 and coroutine libraries only. Described
// classes are global tables: static operations with ".", operations of an object with ":", fields
// as properties, lists as sequences (copied), 64-bit integers exact. A script that runs too long is
// stopped. Errors go to the log.
class Lua {
 public:
  Lua();
  ~Lua();

  // A table of its own for one script's globals; what it lacks is read from the shared globals.
  class Environment {
   public:
    void Set(std::string_view name, Object* object,
             const Type& type);  // a scene object or component
    void Set(std::string_view name, std::shared_ptr<void> record, const Type& type);
    bool Run(std::string_view chunkName, std::string_view source);  // text only
    bool Has(std::string_view function) const;
    // Calls a global function of the script; nothing when it has none.
    void Call(std::string_view function, const std::function<void(Archive&)>& arguments = {});
    // Calls a method of a global object of the script: object:method(...).
    void CallMethod(std::string_view object, std::string_view method,
                    const std::function<void(Archive&)>& arguments = {});
    ~Environment();

   private:
    friend class Lua;
    struct State;
    std::shared_ptr<State> state_;
  };
  std::shared_ptr<Environment> NewEnvironment();

  // Makes a described class known to the scripts, under its own name.
  void Bind(const Type& type);
  // A global function or value of our own.
  void BindFunction(std::string_view table, std::string_view name,
                    void (*function)(Archive& arguments, Archive& result));
  void CollectGarbage();

 private:
  struct State;
  std::shared_ptr<State> state_;
};

}  // namespace engine
