#include "boot/ScriptBindings.h"

#include "engine/Lua.h"

namespace ZURAZevo {

void BindClientClasses(engine::Lua&) {}

}  // namespace ZURAZevo
