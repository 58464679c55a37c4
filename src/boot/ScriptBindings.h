#pragma once

namespace engine {
class Lua;
}

namespace ZURAZevo {

// Features make their own classes known by this; the constant bears a name of its own, as sources
// are compiled in groups.
using Bindings = void (*)(engine::Lua& lua);
bool AddBindings(Bindings bindings);

// Makes known to a script state what scripts may use of the client; nothing else is within reach.
void BindClientClasses(engine::Lua& lua);

}  // namespace ZURAZevo
