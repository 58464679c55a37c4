#pragma once
#include <map>

#include "base/Singleton.h"
#include "engine/Lua.h"

namespace ZURAZevo {

// The one script state, and the sources of all scripts by name.
class ZRLuaEnv : public Singleton<ZRLuaEnv> {
 public:
  using Environment = std::shared_ptr<Lua::Environment>;

  void Initialize() override;
  void AddLuaScript(std::string_view name, std::string_view source);  // replaces an older one
  void ClearLuaScript() { m_DicLuaScript.clear(); }

  Environment NewTable();  // one script's globals
  // Both answer false, after a log line, when the script fails.
  bool DoLuaScript(const std::string& name, Lua::Environment& environment);
  bool DoLuaString(std::string_view source, Lua::Environment& environment,
                   std::string_view chunkName);
  void Tick();      // housekeeping
  void ClearEnv();  // a fresh state; running scripts end, the sources stay

 private:
  std::unique_ptr<Lua> luaEnv;
  std::map<std::string, std::string> m_DicLuaScript;
};

}  // namespace ZURAZevo
