#pragma once
#include "engine/Assets.h"
#include "engine/Lua.h"
#include "shell/MonoEventHandler.h"

namespace ZURAZevo {

enum class ScriptInputType : std::int32_t { StringLuaScript = 0, LuaTextAsset = 1 };

// Hands its object to the script of a behaviour above, under a name.
class ZRLuaInjection : public Component {
 public:
  GameObject* value() const { return &gameObject(); }

  std::string name;

  DESCRIBED_CLASS(ZRLuaInjection, Component, name)
};

// Runs one script for its object. The script may define the functions Awake, Start, Update,
// FixedUpdate and OnDestroy, and the object ProcessKEvents, whose method ProcessKEvent(id, payload)
// gets every event. It finds itself as `mono`, the session as `m_DataSender`, and the
// injections under their names.
class ZRLuaBehaviour : public MonoEventHandler {
 public:
  static constexpr double GCInterval = 1;  // seconds

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnPhysics() override;
  void OnDestroy() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(ZRLuaBehaviour, MonoEventHandler, inputType, textAsset, luaScript, injections)

 private:
  bool HasScript() const;
  bool RunScript();
  void Call(std::string_view function);

  ScriptInputType inputType = ScriptInputType::StringLuaScript;
  Ptr<TextAsset> textAsset;  // plain source
  std::string luaScript;     // the name of a registered script, as "walk_room.lua"
  List<Ref<ZRLuaInjection>> injections;
  std::shared_ptr<Lua::Environment> scriptEnv;  // none when no script runs
  static inline double lastGCTime = 0;
};

}  // namespace ZURAZevo

ENUM_NAMES(ZURAZevo::ScriptInputType, StringLuaScript, LuaTextAsset)
