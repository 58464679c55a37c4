/*
 * Owns the script state and a map of script sources. Initialize has to come before NewTable and
 * Tick, as ClearEnv makes the state they use; scripts then run in environments taken from
 * NewTable.
 */
#include "boot/ZRLuaEnv.h"

#include "boot/ScriptBindings.h"
#include "engine/Log.h"

namespace ZURAZevo {

void ZRLuaEnv::Initialize() {
  Singleton::Initialize();
  ClearEnv();
}

void ZRLuaEnv::AddLuaScript(std::string_view name, std::string_view source) {
  m_DicLuaScript.insert_or_assign(std::string(name), std::string(source));
}

ZRLuaEnv::Environment ZRLuaEnv::NewTable() { return luaEnv->NewEnvironment(); }

bool ZRLuaEnv::DoLuaScript(const std::string& name, Lua::Environment& environment) {
  const auto script = m_DicLuaScript.find(name);
  if (script != m_DicLuaScript.end()) return DoLuaString(script->second, environment, name);
  Log::Error("no script of that name: " + name);
  return false;
}

bool ZRLuaEnv::DoLuaString(std::string_view source, Lua::Environment& environment,
                           std::string_view chunkName) {
  return environment.Run(chunkName, source);
}

void ZRLuaEnv::Tick() { luaEnv->CollectGarbage(); }

void ZRLuaEnv::ClearEnv() {
  // Bindings go into one given state, so a new one has to be bound before a script runs in it.
  luaEnv = std::make_unique<Lua>();
  BindClientClasses(*luaEnv);
}

}  // namespace ZURAZevo
