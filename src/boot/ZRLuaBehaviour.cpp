/*
 * Ties the life of a component to one script environment. OnCreate fills the environment, runs the
 * script and calls Awake; the later hooks forward to script functions through Call, and OnDestroy
 * lets the environment go. A null scriptEnv marks a behaviour without a running script, and the
 * hooks then skip the script.
 */
#include "boot/ZRLuaBehaviour.h"

#include "boot/ZRLuaEnv.h"
#include "engine/Time.h"

namespace ZURAZevo {

bool ZRLuaBehaviour::HasScript() const {
  return inputType == ScriptInputType::StringLuaScript ? !luaScript.empty()
                                                       : static_cast<bool>(textAsset);
}

void ZRLuaBehaviour::OnCreate() {
  MonoEventHandler::OnCreate();
  if (!HasScript()) return;
  scriptEnv = ZRLuaEnv::Instance().NewTable();
  scriptEnv->Set("mono", this, StaticType());
  scriptEnv->Set("m_DataSender", std::static_pointer_cast<Requests>(m_DataSender.Shared()),
                 Requests::StaticType());
  for (const auto& injection : injections)
    scriptEnv->Set(injection->name, injection->value(), GameObject::StaticType());
  // The globals are set before this because the script's top-level code may already read them. A
  // failed run drops the environment, which silences the later calls.
  if (RunScript())
    Call("Awake");
  else
    scriptEnv = nullptr;
}

bool ZRLuaBehaviour::RunScript() {
  auto& lua = ZRLuaEnv::Instance();
  return inputType == ScriptInputType::StringLuaScript
             ? lua.DoLuaScript(luaScript, *scriptEnv)
             : lua.DoLuaString(textAsset->Text(), *scriptEnv, luaScript);
}

void ZRLuaBehaviour::Call(std::string_view function) {
  if (scriptEnv) scriptEnv->Call(function);
}

void ZRLuaBehaviour::OnStart() { Call("Start"); }

void ZRLuaBehaviour::OnPhysics() { Call("FixedUpdate"); }

void ZRLuaBehaviour::OnFrame() {
  Call("Update");
  // lastGCTime is static, so all behaviours together cause at most one Tick per interval.
  if (Time::Now() - lastGCTime <= GCInterval) return;
  ZRLuaEnv::Instance().Tick();
  lastGCTime = Time::Now();
}

void ZRLuaBehaviour::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (!scriptEnv) return;
  scriptEnv->CallMethod("ProcessKEvents", "ProcessKEvent", [&](Archive& arguments) {
    VisitAll(arguments, service, data ? std::optional(*data) : std::nullopt);
  });
}

void ZRLuaBehaviour::OnDestroy() {
  MonoEventHandler::OnDestroy();
  Call("OnDestroy");
  scriptEnv = nullptr;
}

DESCRIBE_CLASS(ZRLuaInjection)
DESCRIBE_CLASS(ZRLuaBehaviour)

}  // namespace ZURAZevo
