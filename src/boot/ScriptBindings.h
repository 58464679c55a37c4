#pragma once

namespace engine {
class Lua;
}

namespace ZURAZevo {

// Makes known to a script state what scripts may use of the client; nothing else is within reach.
void BindClientClasses(engine::Lua& lua);

}  // namespace ZURAZevo
