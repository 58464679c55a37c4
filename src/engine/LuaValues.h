#pragma once
// Values of ours on the stack of a script state, and back. Errors are thrown.
// Not lua.hpp, which declares a library built as C: this one is built as C++.
#include <lauxlib.h>
#include <lua.h>
#include <lualib.h>

#include "engine/Describe.h"

namespace engine {

// What a script holds of a scene object or a shared record.
struct LuaHandle {
  std::shared_ptr<const bool> life;  // of an object
  std::shared_ptr<void> record;
  void* target = nullptr;
  const Type* type = nullptr;

  bool IsAlive() const { return !life || *life; }
  void* Target() const;  // throws when the object is gone

  // At a place of the stack; throws when there is none, or one of another class.
  static const LuaHandle& At(lua_State* l, int place, const Type& wanted);
  static void Push(lua_State* l, Object* object, const Type& type);  // none pushes nil
  static void Push(lua_State* l, const std::shared_ptr<void>& record, const Type& type);
  // Makes what the two above need; scripts see the members that `SetMetatable` was given.
  static void Open(lua_State* l);
  // Takes the table on the top for objects of this class and of those below it.
  static void SetMetatable(lua_State* l, const Type& type);
};

// A value of another kind than wanted.
struct WrongArgument : std::invalid_argument {
  using invalid_argument::invalid_argument;
};

// Reads values from the stack: the arguments of a function, or one value.
class LuaReader final : public Archive {
 public:
  LuaReader(lua_State* l, int first) : l_(l), next_(first) {}
  void Value(bool&) override;
  void Value(std::int32_t&) override;
  void Value(std::int64_t&) override;
  void Value(float&) override;
  void Value(std::string&) override;
  std::size_t List(std::size_t) override;
  void Next() override;
  void EndList() override;
  void Record(void* object, const Type&) override;
  bool Present(bool) override;
  void Shared(const Type& wanted, std::shared_ptr<void>& target) override;
  void Reference(const Type& wanted, Object*& target) override;
  void Function(std::shared_ptr<Callable>&) override;

 private:
  struct Level {
    int table;
    lua_Integer position;
  };
  int Here() const { return levels_.empty() ? next_ : lua_gettop(l_); }
  int Take() { return levels_.empty() ? next_++ : lua_gettop(l_); }
  lua_Integer TakeWhole();

  lua_State* l_;
  int next_;
  std::vector<Level> levels_;
};

// Pushes values.
class LuaWriter final : public Archive {
 public:
  explicit LuaWriter(lua_State* l);
  int Count() const { return lua_gettop(l_) - before_; }
  void Value(bool&) override;
  void Value(std::int32_t&) override;
  void Value(std::int64_t&) override;
  void Value(float&) override;
  void Value(std::string&) override;
  std::size_t List(std::size_t size) override;
  void Next() override;
  void EndList() override;
  void Record(void* object, const Type&) override;
  bool Present(bool present) override;
  void Shared(const Type& wanted, std::shared_ptr<void>& target) override;
  void Reference(const Type& wanted, Object*& target) override;

 private:
  lua_State* l_;
  int before_;
  std::vector<lua_Integer> positions_;  // of the lists under way
};

// The function at a place of the stack, as one of the script that runs now.
std::shared_ptr<Callable> KeepLuaFunction(lua_State* l, int place);

}  // namespace engine
