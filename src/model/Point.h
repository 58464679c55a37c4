#pragma once
#include <array>

#include "engine/Use.h"

// The fighting values of a character: base values, per cents (P_) and zen bonuses apart.
struct Point : Record {
  static constexpr std::int32_t POWER = 0, CUR_HP = 1, CUR_MP = 2, ATTACK = 3, P_ATTACK = 4,
                                ZEN_ATTACK = 5, MAGIC_ATTACK = 6, P_MAGIC_ATTACK = 7,
                                ZEN_MAGIC_ATTACK = 8, ATTACK_SPEED = 9, HP = 10, P_HP = 11,
                                ZEN_HP = 12, HP_REGEN = 13, P_HP_REGEN = 14, MP = 15, P_MP = 16,
                                MP_REGEN = 17, P_MP_REGEN = 18, MOVE_SPEED = 19, P_MOVE_SPEED = 20,
                                DEFENSE = 21, P_DEFENSE = 22, MAGIC_RESIST = 23,
                                P_MAGIC_RESIST = 24, CRIT = 25, CRIT_DAMAGE = 26, IMMUNITY = 27,
                                AGILITY = 28, COOLDOWN = 29, ADAPTIVE_FORCE = 30, ACCURACY = 31,
                                CRIT_DAMAGE_REDUCTION = 32, P_ITEM_DROP_INCREASE = 33,
                                P_GOLD_CAMPAIGN_INCREASE = 34, P_EXP_CAMPAIGN_INCREASE = 35,
                                ADDITION_DAMAGE = 36, RECEIVED_DAMAGE = 37, HEAL_EFFICIENCY = 38,
                                HEAL_PER_KILL = 39, ADDITION_DAMAGE_TO_BOSS = 40,
                                ADDITION_DAMAGE_TO_SHIELD = 41, DEFENSE_IGNORE = 42,
                                MAGIC_RESISTANCE_IGNORE = 43, WEIGHT = 44, CHANGE_MOVE_SPEED = 45,
                                CHANGE_ATTACK = 46, CHANGE_MAGIC_ATTACK = 47, DOGE = 48,
                                P_ATTACK_SPEED = 49, CHANGE_DEFENSE = 50, CHANGE_MAGIC_RESIST = 51,
                                CHANGE_AGILITY = 52, CHANGE_ATTACK_SPEED = 53, CHANGE_HEATH = 54,
                                SHELL = 55, BLOCK_PARALYZE = 60, STUN = 61, FREEZE = 62;
  static constexpr std::int32_t number = 100;   // of values
  static constexpr std::int32_t baseZen = 100;  // the neutral zen value

  std::array<std::int64_t, number> values{};
};
