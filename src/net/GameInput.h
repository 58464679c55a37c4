#pragma once
#include "engine/Geometry.h"
#include "engine/Use.h"

// What the player does in a battle, as the real-time packets report it.
struct GameInput : Record {
  enum Packet { INPUT_PLAYER_MOVE = 1, INPUT_SLOT, PING_GAME, CLIENT_STATE, INPUT_PET_MOVE };
  // Entries of `inputKeys`: directions, counter-clockwise from the right, and item slots.
  enum Key {
    NONE = -1,
    Right,
    RightUp,
    UpRight,
    Up,
    UpLeft,
    LeftUp,
    Left,
    LeftDown,
    DownLeft,
    Down,
    DownRight,
    RightDown,
    ITEM_SLOT1,
    ITEM_SLOT2,
    ITEM_SLOT3
  };
  enum Skill { Skill1, Skill2, Skill3, Skill4, Skill5 };

  std::int64_t seq = 0;
  float time = 0;  // seconds
  List<std::int32_t> buffSlot{-1, -1};
  Vector2 playerPos;
  Vector2 playerDirection;
  Vector2 targetDirection;
  List<std::int32_t> inputKeys;
  std::int32_t skillIndex = 0;  // -1: none

  DESCRIBE(GameInput, void, seq, time, buffSlot, playerPos, playerDirection, targetDirection,
           inputKeys, skillIndex)
};
