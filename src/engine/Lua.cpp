/*
 * Runs scripts in one Lua state, each with its own table of globals, and lends them C++ classes. A
 * call into a script goes through Environment::State::Enter, which notes the script as the running
 * one, sets the instruction limit and hands the work to Lua::State::Try, where errors are caught
 * and traced. Calls out of a script arrive in C closures whose upvalues point at the Type and
 * Member descriptions given to Bind, so these must stay in place as long as the state lives.
 * Environments and kept functions hold the state only weakly and do nothing once it is gone.
 */
#include "engine/Lua.h"

#include <algorithm>
#include <cstdlib>
#include <set>

#include "engine/GameObject.h"
#include "engine/Log.h"
#include "engine/LuaValues.h"

namespace engine {
namespace {

constexpr std::size_t kMostMemory = std::size_t{256} << 20;
constexpr std::int64_t kMostInstructions = 20'000'000;  // of one call: some tenths of a second
constexpr int kInstructionsBetweenLooks = 10'000;
constexpr const char* kTooLong = "the script runs too long and is stopped";
// For one environment. A text that changes at each error, say with a counter in it, would
// otherwise fill the log and the set of told texts.
constexpr std::size_t kMostErrorsTold = 100;

// The limit on instructions holds wherever instructions run under a hook. Here go the ways around
// it: bytecode, finalizers, handlers that run inside an error, and whole collections in a loop.
constexpr std::string_view kPrelude = R"(
local load, setmetatable, rawget, pcall = load, setmetatable, rawget, pcall
local type, error, collectgarbage = type, error, collectgarbage

function _G.load(chunk, name, _, ...) return load(chunk, name, "t", ...) end
function _G.collectgarbage(what) return what == "count" and collectgarbage(what) or 0 end
function _G.setmetatable(object, meta)
  if type(meta) == "table" and rawget(meta, "__gc") then error("a table has no finalizer", 2) end
  return setmetatable(object, meta)
end
function _G.xpcall(call, handler, ...)
  local function finish(ok, ...)
    if ok then return ok, ... end
    return ok, handler(...)
  end
  return finish(pcall(call, ...))
end
dofile, loadfile = nil, nil
os = {time = os.time, clock = os.clock, date = os.date, difftime = os.difftime}
debug = {traceback = debug.traceback}
)";

// Turns what our code throws into an error of the script.
template <class F>
int Guarded(lua_State* l, F call) {
  try {
    return call();
  } catch (const std::exception& error) {
    luaL_where(l, 1);
    lua_pushstring(l, error.what());
    lua_concat(l, 2);
  }
  // Raised outside the handler: lua_error does not return, so the exception must be done with
  // first.
  return lua_error(l);
}

template <class T>
const T& Upvalue(lua_State* l, int number) {
  return *static_cast<const T*>(lua_touserdata(l, lua_upvalueindex(number)));
}

void Push(lua_State* l, std::string_view text) { lua_pushlstring(l, text.data(), text.size()); }

// ---- What the values of bound classes do

// Of the operations that share a name, and so lie next to each other, the first that takes the
// arguments.
int CallMember(lua_State* l) {
  // The upvalues are the first Member of the name, the bound class and how many Members share the
  // name. With 3 of them the last is member + 2, as they are neighbours in one vector.
  return Guarded(l, [l] {
    const Member* member = &Upvalue<Member>(l, 1);
    const Member* const last = member + lua_tointeger(l, lua_upvalueindex(3)) - 1;
    void* self = member->isStatic ? nullptr : LuaHandle::At(l, 1, Upvalue<Type>(l, 2)).Target();
    // A failed try may leave half its results on the stack; going back to this height gives the
    // next operation the arguments alone.
    const int top = lua_gettop(l);
    for (;; ++member) {
      try {
        LuaReader arguments(l, member->isStatic ? 1 : 2);
        LuaWriter result(l);
        member->call(self, arguments, &result);
        return result.Count();
      } catch (const WrongArgument&) {
        if (member == last) throw;
        lua_settop(l, top);
      }
    }
  });
}

int ReadMember(lua_State* l) {
  return Guarded(l, [l] {
    // The first upvalue maps names to light userdata for fields and to closures for operations. An
    // unknown name reads as nil here, while WriteMember refuses it.
    lua_pushvalue(l, 2);
    lua_rawget(l, lua_upvalueindex(1));
    if (!lua_islightuserdata(l, -1)) return 1;  // an operation, or nil
    const auto& field = *static_cast<const Member*>(lua_touserdata(l, -1));
    LuaWriter value(l);
    field.field(LuaHandle::At(l, 1, Upvalue<Type>(l, 2)).Target(), value);
    return 1;
  });
}

int WriteMember(lua_State* l) {
  return Guarded(l, [l] {
    lua_pushvalue(l, 2);
    lua_rawget(l, lua_upvalueindex(1));
    if (!lua_islightuserdata(l, -1))
      throw std::invalid_argument("no such field: " + std::string(luaL_tolstring(l, 2, nullptr)));
    const auto& field = *static_cast<const Member*>(lua_touserdata(l, -1));
    const auto& type = Upvalue<Type>(l, 2);
    void* const target = LuaHandle::At(l, 1, type).Target();
    LuaReader value(l, 3);
    // The same field function serves both ways: given a reader it stores into the object, given a
    // writer, as in ReadMember, it pushes the value.
    field.field(target, value);
    if (type.IsA(Component::StaticType()))
      static_cast<Component*>(target)->gameObject().MarkChanged();
    return 0;
  });
}

// Class{...} or Class(...)
int MakeRecord(lua_State* l) {
  return Guarded(l, [l] {
    // Slot 1 holds the class's table, since this is its __call. For Class(a, b) New takes that
    // slot, leaving New, a, b: a call with 2 arguments whose results then start at slot 1, so the
    // height is their number.
    if (lua_getfield(l, 1, "New") == LUA_TFUNCTION) {
      lua_replace(l, 1);
      lua_call(l, lua_gettop(l) - 1, LUA_MULTRET);
      return lua_gettop(l);
    }
    lua_pop(l, 1);
    const auto& type = Upvalue<Type>(l, 1);
    const auto record = type.make ? type.make() : nullptr;
    if (!record) throw std::invalid_argument("a script cannot make a " + std::string(type.name));
    if (!lua_isnoneornil(l, 2)) LuaReader(l, 2).Record(record.get(), type);
    LuaHandle::Push(l, record, type);
    return 1;
  });
}

int CallFunction(lua_State* l) {
  return Guarded(l, [l] {
    const auto function =
        reinterpret_cast<void (*)(Archive&, Archive&)>(lua_touserdata(l, lua_upvalueindex(1)));
    LuaReader arguments(l, 1);
    LuaWriter result(l);
    function(arguments, result);
    return result.Count();
  });
}

int IsAlive(lua_State* l) {
  lua_pushboolean(l, lua_type(l, 1) == LUA_TUSERDATA &&
                         static_cast<const LuaHandle*>(lua_touserdata(l, 1))->IsAlive());
  return 1;
}

int Print(lua_State* l) {
  std::string line;
  for (int i = 1; i <= lua_gettop(l); ++i) {
    if (i > 1) line += '\t';
    line += luaL_tolstring(l, i, nullptr);
    lua_pop(l, 1);
  }
  Log::Info(line);
  return 0;
}

// Puts the class's operations, and its fields when there is an object, into the table on the top;
// those of base classes first, so that its own win.
void AddMembers(lua_State* l, const Type* part, const Type& type, bool isStatic) {
  if (!part) return;
  AddMembers(l, part->base, type, isStatic);
  const auto& members = part->members;
  for (auto member = members.begin(); member != members.end();) {
    // The run of Members with this name: for A, A, B the first round gives A a count of 2. The run
    // of a derived class replaces that of its base as a whole, so the overloads of the two do not
    // mix.
    const auto next = std::find_if(member, members.end(),
                                   [&](const Member& other) { return other.name != member->name; });
    if (member->isStatic == isStatic) {
      Push(l, member->name);
      lua_pushlightuserdata(l, const_cast<Member*>(&*member));
      if (member->call) {
        lua_pushlightuserdata(l, const_cast<Type*>(&type));
        lua_pushinteger(l, next - member);
        lua_pushcclosure(l, CallMember, 3);
      }
      lua_rawset(l, -3);
    }
    member = next;
  }
}

// A metamethod that knows the members, which lie on the top, and the class.
void SetAccess(lua_State* l, const char* name, lua_CFunction function, const Type& type) {
  lua_pushvalue(l, -1);
  lua_pushlightuserdata(l, const_cast<Type*>(&type));
  lua_pushcclosure(l, function, 2);
  lua_setfield(l, -3, name);
}

// Leaves just the table on the stack. One that exists is reused, so Bind and BindFunction can fill
// the same table in either order; a value of another type under that name is replaced.
void PushGlobalTable(lua_State* l, std::string_view name) {
  lua_pushglobaltable(l);
  Push(l, name);
  if (lua_rawget(l, -2) != LUA_TTABLE) {
    lua_pop(l, 1);
    lua_newtable(l);
    Push(l, name);
    lua_pushvalue(l, -2);
    lua_rawset(l, -4);
  }
  lua_remove(l, -2);
}

}  // namespace

using Work = std::function<void(lua_State*)>;

struct Lua::State {
  std::size_t memory = 0;
  std::int64_t instructionsLeft = 0;
  std::string trace;  // of the last error
  std::weak_ptr<Environment::State> running;
  // Declared after memory, because lua_newstate already allocates, and Allocate counts that in a
  // field that must have its 0 by then.
  lua_State* const l = lua_newstate(Allocate, this);

  State();
  ~State() { lua_close(l); }

  // Does work that may raise errors; answers their text, or "".
  std::string Try(const Work& work);
  // The same for set-up, where an error is a fault of ours.
  void Do(const Work& work);

  // Lua copies the extra space of the main thread into new coroutines, so this finds the state
  // from those too.
  static State& Of(lua_State* l) { return **static_cast<State**>(lua_getextraspace(l)); }
  static void* Allocate(void* state, void* block, std::size_t before, std::size_t after);
  static void Look(lua_State* l, lua_Debug*);
  static int KeepTrace(lua_State* l);
};

struct Lua::Environment::State : std::enable_shared_from_this<State> {
  std::weak_ptr<Lua::State> lua;
  int table = LUA_NOREF;  // in the registry
  bool stopped = false;
  std::set<std::string> told;  // errors

  ~State();
  bool Enter(const Work& work);
  // Pushes a variable of the script's own and answers its type.
  int PushOwn(lua_State* l, std::string_view name) const;
  void Set(std::string_view name, const Work& push);
};

namespace {

// Empty once the environment of its script has gone.
class ScriptFunction final : public Callable {
 public:
  ScriptFunction(std::weak_ptr<Lua::State> lua, std::weak_ptr<Lua::Environment::State> owner,
                 int number)
      : lua_(std::move(lua)), owner_(std::move(owner)), number_(number) {}
  ~ScriptFunction() override {
    // While the state is being destroyed the lock fails, and the number needs no release because
    // the registry goes as a whole.
    if (const auto lua = lua_.lock()) luaL_unref(lua->l, LUA_REGISTRYINDEX, number_);
  }
  // Entering the owner makes errors and the limit those of the script that handed the function
  // over, whoever calls it.
  void Invoke(const std::function<void(Archive&)>& put) override {
    const auto owner = owner_.lock();
    if (!owner) return;
    owner->Enter([&](lua_State* l) {
      lua_rawgeti(l, LUA_REGISTRYINDEX, number_);
      LuaWriter arguments(l);
      put(arguments);
      lua_call(l, arguments.Count(), 0);
    });
  }

 private:
  std::weak_ptr<Lua::State> lua_;
  std::weak_ptr<Lua::Environment::State> owner_;
  int number_;  // in the registry
};

}  // namespace

// The owner is the script running now, so this works only inside Enter. luaL_ref takes the pushed
// copy off the stack and gives the number that ScriptFunction later releases.
std::shared_ptr<Callable> KeepLuaFunction(lua_State* l, int place) {
  const auto owner = Lua::State::Of(l).running.lock();
  if (!owner) throw std::logic_error("a function of no script");
  lua_pushvalue(l, place);
  return std::make_shared<ScriptFunction>(owner->lua, owner, luaL_ref(l, LUA_REGISTRYINDEX));
}

// ---- The state

Lua::State::State() {
  *static_cast<State**>(lua_getextraspace(l)) = this;
  // Needs the extra space filled in first: an error in here reaches KeepTrace, which looks for the
  // state there.
  Do([](lua_State* l) {
    const luaL_Reg libraries[] = {
        {LUA_GNAME, luaopen_base},       {LUA_STRLIBNAME, luaopen_string},
        {LUA_TABLIBNAME, luaopen_table}, {LUA_MATHLIBNAME, luaopen_math},
        {LUA_UTF8LIBNAME, luaopen_utf8}, {LUA_COLIBNAME, luaopen_coroutine},
        {LUA_OSLIBNAME, luaopen_os},     {LUA_DBLIBNAME, luaopen_debug}};
    for (const luaL_Reg& library : libraries) luaL_requiref(l, library.name, library.func, true);
    lua_register(l, "print", Print);
    lua_register(l, "IsAlive", IsAlive);
    if (luaL_loadbufferx(l, kPrelude.data(), kPrelude.size(), "=prelude", "t") != LUA_OK)
      lua_error(l);
    lua_call(l, 0, 0);
    LuaHandle::Open(l);
  });
}

void* Lua::State::Allocate(void* state, void* block, std::size_t before, std::size_t after) {
  std::size_t& memory = static_cast<State*>(state)->memory;
  if (!block) before = 0;  // it then tells a kind
  if (after == 0) {
    std::free(block);
    memory -= before;
    return nullptr;
  }
  if (after > before && memory + after - before > kMostMemory) return nullptr;
  void* moved = std::realloc(block, after);
  // When a block shrinks from 100 to 40, after - before wraps round and so does the sum, which
  // comes out 60 lower. A failed realloc leaves the old block and the count as they were.
  if (moved) memory += after - before;
  return moved;
}

// Between instructions: every so many, and from the end of the limit on at each one, so that a
// script cannot catch the error and go on.
void Lua::State::Look(lua_State* l, lua_Debug*) {
  auto& left = Of(l).instructionsLeft;
  left -= kInstructionsBetweenLooks;
  // A hook belongs to one coroutine, so this sets that of the running one. If Enter has given a
  // caller its instructions back, the next look finds left above 0 and returns to the long
  // interval.
  lua_sethook(l, Look, LUA_MASKCOUNT, left > 0 ? kInstructionsBetweenLooks : 1);
  if (left <= 0) luaL_error(l, "%s", kTooLong);
}

// Runs as the message handler, before the stack unwinds, when the calls that led to the error can
// still be listed. It answers the error as text, so a table raised by a script arrives as a
// string.
int Lua::State::KeepTrace(lua_State* l) {
  luaL_tolstring(l, 1, nullptr);
  luaL_traceback(l, l, nullptr, 1);
  Of(l).trace = lua_tostring(l, -1);
  lua_pop(l, 1);
  return 1;
}

std::string Lua::State::Try(const Work& work) {
  const int top = lua_gettop(l);
  trace.clear();
  // The handler lies at top + 1, the function at top + 2 and the pointer to the work above it. The
  // work gets a stack frame of its own, so what it leaves there is dropped on return.
  lua_pushcfunction(l, KeepTrace);
  lua_pushcfunction(l, [](lua_State* l) {
    return Guarded(l, [l] {
      (*static_cast<const Work*>(lua_touserdata(l, 1)))(l);
      return 0;
    });
  });
  lua_pushlightuserdata(l, const_cast<Work*>(&work));
  std::string error;
  if (lua_pcall(l, 1, 0, top + 1) != LUA_OK) {
    const char* text = lua_tostring(l, -1);
    error = text ? text : "unknown error";
  }
  lua_settop(l, top);
  return error;
}

void Lua::State::Do(const Work& work) {
  const std::string error = Try(work);
  if (!error.empty()) throw std::runtime_error(error);
}

// ---- Environments

Lua::Environment::State::~State() {
  if (const auto state = lua.lock()) luaL_unref(state->l, LUA_REGISTRYINDEX, table);
}

// Answers false when the work failed, and also when it was not begun because the host is gone or
// the script is stopped. Calls may nest, one script reaching another through C++.
bool Lua::Environment::State::Enter(const Work& work) {
  const auto state = lua.lock();
  if (!state || stopped) return false;
  const auto self = shared_from_this();  // the script may end its own life
  const auto caller = std::exchange(state->running, self);
  const std::int64_t left = state->instructionsLeft;
  // Only the outermost call gets the full allowance; a nested one spends its caller's. If the
  // caller has 5,000,000 left and the nested script uses them up, that script is stopped and the
  // caller gets its 5,000,000 back below.
  if (!caller.lock()) state->instructionsLeft = kMostInstructions;
  lua_sethook(state->l, Lua::State::Look, LUA_MASKCOUNT, kInstructionsBetweenLooks);
  std::string error = state->Try(work);
  stopped = state->instructionsLeft <= 0;
  if (stopped) {
    state->instructionsLeft = left;  // the script that called this one goes on
    // A script can end just after a pcall that swallowed the error; it counts as failed all the
    // same.
    if (error.empty()) error = kTooLong;
  }
  state->running = caller;
  if (!error.empty() && told.size() < kMostErrorsTold && told.insert(error).second)
    Log::Exception(error, state->trace);
  return error.empty();
}

// The raw read passes over the metatable, and with it the shared globals. The environment's table
// stays on the stack below the value.
int Lua::Environment::State::PushOwn(lua_State* l, std::string_view name) const {
  lua_rawgeti(l, LUA_REGISTRYINDEX, table);
  Push(l, name);
  return lua_rawget(l, -2);
}

void Lua::Environment::State::Set(std::string_view name, const Work& push) {
  Enter([&](lua_State* l) {
    lua_rawgeti(l, LUA_REGISTRYINDEX, table);
    Push(l, name);
    push(l);
    lua_rawset(l, -3);
  });
}

Lua::Environment::~Environment() = default;

void Lua::Environment::Set(std::string_view name, Object* object, const Type& type) {
  state_->Set(name, [&](lua_State* l) { LuaHandle::Push(l, object, type); });
}

void Lua::Environment::Set(std::string_view name, std::shared_ptr<void> record, const Type& type) {
  state_->Set(name, [&](lua_State* l) { LuaHandle::Push(l, record, type); });
}

bool Lua::Environment::Run(std::string_view chunkName, std::string_view source) {
  return state_->Enter([&](lua_State* l) {
    // With the "=" Lua shows the name as it is in messages, instead of quoting it as source text.
    const std::string name = "=" + std::string(chunkName);
    if (luaL_loadbufferx(l, source.data(), source.size(), name.c_str(), "t") != LUA_OK)
      lua_error(l);
    lua_rawgeti(l, LUA_REGISTRYINDEX, state_->table);
    // The first upvalue of a loaded chunk is _ENV; with the script's table in it, the chunk and
    // the functions it defines keep their globals there.
    lua_setupvalue(l, -2, 1);
    lua_call(l, 0, 0);
  });
}

bool Lua::Environment::Has(std::string_view name) const {
  bool has = false;
  state_->Enter([&](lua_State* l) { has = state_->PushOwn(l, name) != LUA_TNIL; });
  return has;
}

void Lua::Environment::Call(std::string_view function,
                            const std::function<void(Archive&)>& arguments) {
  state_->Enter([&](lua_State* l) {
    if (state_->PushOwn(l, function) != LUA_TFUNCTION) return;
    LuaWriter values(l);
    if (arguments) arguments(values);
    lua_call(l, values.Count(), 0);
  });
}

void Lua::Environment::CallMethod(std::string_view object, std::string_view method,
                                  const std::function<void(Archive&)>& arguments) {
  state_->Enter([&](lua_State* l) {
    // A missing object is passed over in silence; a missing method is an error of the script,
    // since lua_call then meets nil.
    if (state_->PushOwn(l, object) == LUA_TNIL) return;
    Push(l, method);
    lua_gettable(l, -2);
    // Turns object, function into function, object: the object becomes the first argument, hence
    // the + 1 below.
    lua_insert(l, -2);
    LuaWriter values(l);
    if (arguments) arguments(values);
    lua_call(l, values.Count() + 1, 0);
  });
}

// ---- The host

Lua::Lua() : state_(std::make_shared<State>()) {}
Lua::~Lua() = default;

std::shared_ptr<Lua::Environment> Lua::NewEnvironment() {
  auto environment = std::make_shared<Environment>();
  environment->state_ = std::make_shared<Environment::State>();
  environment->state_->lua = state_;
  state_->Do([&](lua_State* l) {
    lua_newtable(l);
    lua_newtable(l);
    // Only __index is set: reads that find nothing go on to the shared globals, while writes stay
    // in the script's own table.
    lua_pushglobaltable(l);
    lua_setfield(l, -2, "__index");
    lua_setmetatable(l, -2);
    environment->state_->table = luaL_ref(l, LUA_REGISTRYINDEX);
  });
  return environment;
}

void Lua::Bind(const Type& type) {
  state_->Do([&](lua_State* l) {
    lua_newtable(l);
    lua_newtable(l);
    AddMembers(l, &type, type, false);
    SetAccess(l, "__index", ReadMember, type);
    SetAccess(l, "__newindex", WriteMember, type);
    lua_pop(l, 1);
    LuaHandle::SetMetatable(l, type);

    PushGlobalTable(l, type.name);
    AddMembers(l, &type, type, true);
    // A metatable for the class's own table, so that calling it reaches MakeRecord. New is looked
    // up at that moment, so it may be bound later than the class.
    lua_newtable(l);
    lua_pushlightuserdata(l, const_cast<Type*>(&type));
    lua_pushcclosure(l, MakeRecord, 1);
    lua_setfield(l, -2, "__call");
    lua_setmetatable(l, -2);
  });
}

void Lua::SetGlobal(std::string_view name, std::shared_ptr<void> record, const Type& type) {
  state_->Do([&](lua_State* l) {
    lua_pushglobaltable(l);
    Push(l, name);
    LuaHandle::Push(l, record, type);
    lua_rawset(l, -3);
  });
}

void Lua::BindFunction(std::string_view table, std::string_view name,
                       void (*function)(Archive& arguments, Archive& result)) {
  state_->Do([&](lua_State* l) {
    PushGlobalTable(l, table);
    Push(l, name);
    lua_pushlightuserdata(l, reinterpret_cast<void*>(function));
    lua_pushcclosure(l, CallFunction, 1);
    lua_rawset(l, -3);
  });
}

void Lua::CollectGarbage() {
  // One basic step, not a full cycle, so memory comes back over many calls. Scripts cannot ask for
  // it: the prelude's collectgarbage only counts.
  state_->Do([](lua_State* l) { lua_gc(l, LUA_GCSTEP, 0); });
}

}  // namespace engine
