#pragma once
// The client's own code speaks the engine's words unqualified; its headers include this one.
#include "engine/Component.h"
#include "engine/Numbers.h"

using namespace engine;
