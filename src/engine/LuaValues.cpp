/*
 * Carries values between C++ and the Lua stack. LuaReader and LuaWriter are two directions of one
 * archive, so a single description of a field or an argument serves both; plain values are copied,
 * while objects and shared records travel as LuaHandle userdata. The registry holds the metatables
 * of bound classes and a weak table from target to handle, so LuaHandle::Open has to run before
 * the first handle is pushed. A value of the wrong kind ends in Refuse, whose WrongArgument lets
 * CallMember try another operation of the same name.
 */
#include "engine/LuaValues.h"

#include "engine/Component.h"
#include "engine/Numbers.h"

namespace engine {
namespace {

// A list may claim any length.
constexpr std::size_t kLongestList = 1 << 20;

// Keys of the registry: the handles that scripts still hold by their target, and the metatable of
// classes that no script knows.
const char kHandles = 0, kUnknownClass = 0;

// Climbs to the nearest base class that was bound. It leaves exactly one value on each way out,
// which PushHandle then sets as the metatable.
void PushMetatable(lua_State* l, const Type* type) {
  for (; type; type = type->base) {
    if (lua_rawgetp(l, LUA_REGISTRYINDEX, type) == LUA_TTABLE) return;
    lua_pop(l, 1);
  }
  lua_rawgetp(l, LUA_REGISTRYINDEX, &kUnknownClass);
}

// The same object gives the same value, so that scripts can compare it and use it as a key.
void PushHandle(lua_State* l, LuaHandle handle) {
  luaL_checkstack(l, 8, nullptr);
  lua_rawgetp(l, LUA_REGISTRYINDEX, &kHandles);
  if (lua_rawgetp(l, -1, handle.target) == LUA_TUSERDATA) {
    const auto& known = *static_cast<LuaHandle*>(lua_touserdata(l, -1));
    // An address can be used again once its object is gone, and the known handle may be typed as a
    // base class; in both cases a new handle takes its place in the table.
    if (known.IsAlive() && known.type->IsA(*handle.type)) {
      lua_remove(l, -2);
      return;
    }
  }
  lua_pop(l, 1);
  const auto key = handle.target;
  const Type* type = handle.type;
  // Built before it gets its metatable, so that __gc never meets raw memory.
  new (lua_newuserdatauv(l, sizeof handle, 0)) LuaHandle(std::move(handle));
  PushMetatable(l, type);
  lua_setmetatable(l, -2);
  lua_pushvalue(l, -1);
  lua_rawsetp(l, -3, key);
  lua_remove(l, -2);
}

// For errors. Scripts get no other userdata than handles.
[[noreturn]] void Refuse(lua_State* l, int place, std::string_view wanted) {
  const std::string found =
      lua_type(l, place) == LUA_TUSERDATA
          ? std::string(static_cast<LuaHandle*>(lua_touserdata(l, place))->type->name)
          : luaL_typename(l, place);
  throw WrongArgument(std::string(wanted) + " is wanted, not " + found);
}

int DestroyHandle(lua_State* l) {
  static_cast<LuaHandle*>(lua_touserdata(l, 1))->~LuaHandle();
  return 0;
}

// The table on top becomes the metatable of that key; scripts can't reach it.
void KeepMetatable(lua_State* l, const void* key) {
  lua_pushcfunction(l, DestroyHandle);
  lua_setfield(l, -2, "__gc");
  lua_pushboolean(l, false);
  lua_setfield(l, -2, "__metatable");
  lua_rawsetp(l, LUA_REGISTRYINDEX, key);
}

}  // namespace

void* LuaHandle::Target() const {
  if (!IsAlive()) throw NoneError("used a " + std::string(type->name) + " that is gone");
  return target;
}

// Checks the class, not whether the object still lives; that is left to Target. The reference
// points into the userdata and holds only as long as the script's value does.
const LuaHandle& LuaHandle::At(lua_State* l, int place, const Type& wanted) {
  if (lua_type(l, place) == LUA_TUSERDATA)
    if (const auto& handle = *static_cast<LuaHandle*>(lua_touserdata(l, place));
        handle.type->IsA(wanted))
      return handle;
  Refuse(l, place, wanted.name);
}

void LuaHandle::Push(lua_State* l, Object* object, const Type& type) {
  if (!object || object->IsGone()) return lua_pushnil(l);
  const auto component = dynamic_cast<Component*>(object);
  PushHandle(l, {object->Life(), nullptr, object, component ? &component->DynamicType() : &type});
}

void LuaHandle::Push(lua_State* l, const std::shared_ptr<void>& record, const Type& type) {
  if (!record) return lua_pushnil(l);
  PushHandle(l, {nullptr, record, record.get(), &type});
}

void LuaHandle::Open(lua_State* l) {
  lua_newtable(l);
  lua_newtable(l);
  // Weak values: this table keeps no handle from being collected, and Lua clears the entry before
  // the finalizer runs.
  lua_pushliteral(l, "v");
  lua_setfield(l, -2, "__mode");
  lua_setmetatable(l, -2);
  lua_rawsetp(l, LUA_REGISTRYINDEX, &kHandles);
  lua_newtable(l);
  KeepMetatable(l, &kUnknownClass);
}

void LuaHandle::SetMetatable(lua_State* l, const Type& type) { KeepMetatable(l, &type); }

// ---- Reading

void LuaReader::Value(bool& value) { value = lua_toboolean(l_, Take()); }

lua_Integer LuaReader::TakeWhole() {
  const int place = Take();
  int isWhole = 0;
  // Lua converts where nothing is lost: 3, 3.0 and "3" all give 3, while 3.5 and a table are
  // refused.
  const lua_Integer value = lua_tointegerx(l_, place, &isWhole);
  if (!isWhole) Refuse(l_, place, "a whole number");
  return value;
}

void LuaReader::Value(std::int32_t& value) {
  const lua_Integer whole = TakeWhole();
  value = Int32(whole);
  // 3,000,000,000 does not fit and so differs after the narrowing. This is no WrongArgument:
  // CallMember ends the call instead of trying the next operation.
  if (value != whole) throw std::invalid_argument("the number " + Decimal(whole) + " is too large");
}

void LuaReader::Value(std::int64_t& value) { value = TakeWhole(); }

void LuaReader::Value(float& value) {
  const int place = Take();
  int isNumber = 0;
  value = static_cast<float>(lua_tonumberx(l_, place, &isNumber));
  if (!isNumber) Refuse(l_, place, "a number");
}

void LuaReader::Value(std::string& value) {
  const int place = Take();
  // Numbers are handled apart because lua_tolstring would turn the number in its stack slot into a
  // string. 3.0 counts as whole and is written like 3.
  if (lua_type(l_, place) == LUA_TNUMBER) {
    int isWhole = 0;
    const lua_Integer whole = lua_tointegerx(l_, place, &isWhole);
    value = isWhole ? Decimal(whole) : Decimal(lua_tonumber(l_, place));
    return;
  }
  if (lua_type(l_, place) != LUA_TSTRING) Refuse(l_, place, "a text");
  std::size_t size = 0;
  const char* text = lua_tolstring(l_, place, &size);
  value.assign(text, size);
}

std::size_t LuaReader::List(std::size_t) {
  const int place = Take();
  if (!lua_istable(l_, place)) Refuse(l_, place, "a list");
  const std::size_t size = lua_rawlen(l_, place);
  if (size > kLongestList) throw std::length_error("the list is too long");
  luaL_checkstack(l_, 8, nullptr);
  levels_.push_back({place, 0});
  return size;
}

void LuaReader::Next() {
  Level& level = levels_.back();
  // Between elements the one before is dropped here, and the last in EndList. Position 0 means
  // that none was pushed, so an empty list pops nothing.
  if (level.position > 0) lua_pop(l_, 1);
  lua_rawgeti(l_, level.table, ++level.position);
}

void LuaReader::EndList() {
  if (levels_.back().position > 0) lua_pop(l_, 1);
  levels_.pop_back();
}

void LuaReader::Record(void* object, const Type& type) {
  const int place = Take();
  if (!lua_istable(l_, place) && !lua_isuserdata(l_, place)) Refuse(l_, place, type.name);
  luaL_checkstack(l_, 8, nullptr);
  // A field that the table lacks keeps its value: {x = 1} changes x alone. lua_gettable obeys
  // __index, so a handle can be the source as well, read through ReadMember.
  for (const Type* part = &type; part; part = part->base)
    for (const Member& member : part->members) {
      if (!member.field) continue;
      lua_pushlstring(l_, member.name.data(), member.name.size());
      if (lua_gettable(l_, place) != LUA_TNIL) {
        LuaReader value(l_, lua_gettop(l_));
        member.field(object, value);
      }
      lua_pop(l_, 1);
    }
}

bool LuaReader::Present(bool) {
  // Looks without taking: a value that is there is left for the read that follows, a nil is
  // stepped over here.
  if (!lua_isnoneornil(l_, Here())) return true;
  Take();
  return false;
}

void LuaReader::Shared(const Type& wanted, std::shared_ptr<void>& target) {
  const int place = Take();
  target = nullptr;
  if (lua_isnoneornil(l_, place)) return;
  if (!lua_istable(l_, place)) {
    // A handle gives the very record it holds, so later changes show on both sides; a table is
    // copied into a new record.
    target = LuaHandle::At(l_, place, wanted).record;
  } else {
    if (wanted.make) target = wanted.make();
    if (!target) Refuse(l_, place, wanted.name);
    LuaReader(l_, place).Record(target.get(), wanted);
  }
}

void LuaReader::Reference(const Type& wanted, Object*& target) {
  const int place = Take();
  target = nullptr;
  if (lua_isnoneornil(l_, place)) return;
  const LuaHandle& handle = LuaHandle::At(l_, place, wanted);
  // An object that is gone reads as null here, where Target would throw.
  if (handle.IsAlive()) target = static_cast<Object*>(handle.target);
}

void LuaReader::Function(std::shared_ptr<Callable>& function) {
  const int place = Take();
  function = nullptr;
  if (lua_isnoneornil(l_, place)) return;
  if (!lua_isfunction(l_, place)) Refuse(l_, place, "a function");
  function = KeepLuaFunction(l_, place);
}

// ---- Writing

LuaWriter::LuaWriter(lua_State* l) : l_(l), before_(lua_gettop(l)) {
  luaL_checkstack(l, LUA_MINSTACK, nullptr);
}

void LuaWriter::Value(bool& value) { lua_pushboolean(l_, value); }
void LuaWriter::Value(std::int32_t& value) { lua_pushinteger(l_, value); }
void LuaWriter::Value(std::int64_t& value) { lua_pushinteger(l_, value); }
void LuaWriter::Value(float& value) { lua_pushnumber(l_, value); }
void LuaWriter::Value(std::string& value) { lua_pushlstring(l_, value.data(), value.size()); }

std::size_t LuaWriter::List(std::size_t size) {
  luaL_checkstack(l_, 8, nullptr);
  lua_createtable(l_, static_cast<int>(size), 0);
  positions_.push_back(0);
  return size;
}

void LuaWriter::Next() {
  lua_Integer& position = positions_.back();
  // Stores the element written since the last call. With two elements the first call stores
  // nothing, the second stores at 1 and EndList at 2, so an element must push exactly one value.
  if (position > 0) lua_rawseti(l_, -2, position);
  ++position;
}

void LuaWriter::EndList() {
  if (positions_.back() > 0) lua_rawseti(l_, -2, positions_.back());
  positions_.pop_back();
}

void LuaWriter::Record(void* object, const Type& type) {
  luaL_checkstack(l_, 8, nullptr);
  lua_newtable(l_);
  for (const Type* part = &type; part; part = part->base)
    for (const Member& member : part->members) {
      if (!member.field) continue;
      lua_pushlstring(l_, member.name.data(), member.name.size());
      member.field(object, *this);
      lua_rawset(l_, -3);
    }
}

// The nil fills the place of the value that is not written, so a record's field or a list's
// element still finds one value to store.
bool LuaWriter::Present(bool present) {
  if (!present) lua_pushnil(l_);
  return present;
}

void LuaWriter::Shared(const Type& wanted, std::shared_ptr<void>& target) {
  LuaHandle::Push(l_, target, wanted);
}

void LuaWriter::Reference(const Type& wanted, Object*& target) {
  LuaHandle::Push(l_, target, wanted);
}

}  // namespace engine
