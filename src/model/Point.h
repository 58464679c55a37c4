/*
 * Keeps all fighting values of a character in one flat array, where a stat is nothing but a fixed
 * index. That lets lists, messages and buffers fill it slot by slot in the same order. Plain
 * getters give a slot as it stands, while the totals for attack, health, defense and the like
 * combine neighbouring slots through Sum or SumWithZen. Named setters write their slot without a
 * check, so keeping current health within its total is up to the caller.
 */
#pragma once
#include <array>

#include "engine/Use.h"

// Only a reference is taken below, so the full type is needed just where the constructor is
// defined.
class ByteBuf;
struct CommonVector;

// The fighting values of a character: base values, per cents (P_) and zen bonuses apart.
struct Point : Record {
  // These numbers are positions in the incoming lists and buffers, so changing one makes it read
  // another stat. The order matters inside the class too: Increased expects the per cents right
  // behind their base, and SumWithZen the zen bonus behind those. Indices 56 to 59 and those from
  // 63 on have no name but are still stored and passed on.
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
  // Also the bound of the checks in GetPointValue and SetCur; it must stay above the highest index
  // named above, as the named getters index without a check.
  static constexpr std::int32_t number = 100;   // of values
  static constexpr std::int32_t baseZen = 100;  // the neutral zen value

  // The braces set all slots to 0, which the constructors rely on when their input is short.
  std::array<std::int64_t, number> values{};

  Point() = default;
  // What goes beyond the last slot is dropped.
  explicit Point(const List<std::int64_t>& list);
  // Goes through the list constructor with the message's aLong, so the same limits hold.
  explicit Point(const CommonVector& message);
  // Reads size numbers of 64 bits each. Those from slot 100 on are read but not kept, which moves
  // the buffer on to whatever follows them; a size of 0 or less reads nothing.
  Point(ByteBuf& buffer, int size);

  // The array is copied by value, so later changes to one Point do not show in the other.
  Ptr<Point> clone() const { return Make<Point>(*this); }
  // Also zeroes the CHANGE_ slots, after which move speed and attack speed come out as 0 until
  // those are set again.
  void clear() { values.fill(0); }
  // Gives all 100 slots, zeros included, so the list constructor can rebuild an equal set of
  // values from it.
  List<std::int64_t> ToListLong() const { return {values.begin(), values.end()}; }
  void PrintPoint() const;

  // A slot that does not exist reads 0 and takes nothing.
  std::int64_t GetPointValue(std::int32_t index) const;
  // An index outside 0 to 99 is ignored without a sign to the caller.
  void SetCur(std::int32_t index, std::int64_t value);

  std::int64_t GetPower() const { return values[POWER]; }
  std::int64_t GetCurHp() const { return values[CUR_HP]; }
  std::int64_t GetCurMp() const { return values[CUR_MP]; }
  std::int64_t GetAttack() const { return values[ATTACK]; }
  std::int64_t GetPerAttack() const { return values[P_ATTACK]; }
  std::int64_t GetZenAttack() const { return values[ZEN_ATTACK]; }
  std::int64_t GetMagicAttack() const { return values[MAGIC_ATTACK]; }
  std::int64_t GetPerMagicAttack() const { return values[P_MAGIC_ATTACK]; }
  std::int64_t GetZenMagicAttack() const { return values[ZEN_MAGIC_ATTACK]; }
  std::int64_t GetHp() const { return values[HP]; }
  // The per cent slot of health, not an amount: 15 here adds 15 per cent to the base in GetSumHp.
  std::int64_t GetAddHp() const { return values[P_HP]; }
  std::int64_t GetZenHp() const { return values[ZEN_HP]; }
  std::int64_t GetHpRegen() const { return values[HP_REGEN]; }
  std::int64_t GetPerHpRegen() const { return values[P_HP_REGEN]; }
  std::int64_t GetMp() const { return values[MP]; }
  std::int64_t GetAddMp() const { return values[P_MP]; }
  std::int64_t GetMpRegen() const { return values[MP_REGEN]; }
  std::int64_t GetPerMpRegen() const { return values[P_MP_REGEN]; }
  std::int64_t GetMoveSpeed() const { return values[MOVE_SPEED]; }
  std::int64_t GetPerMoveSpeed() const { return values[P_MOVE_SPEED]; }
  std::int64_t GetDefense() const { return values[DEFENSE]; }
  std::int64_t GetPerDefense() const { return values[P_DEFENSE]; }
  std::int64_t GetMagicResist() const { return values[MAGIC_RESIST]; }
  std::int64_t GetPerMagicResist() const { return values[P_MAGIC_RESIST]; }
  std::int64_t GetCrit() const { return values[CRIT]; }
  // In spite of the word Sum this is the bare slot, with no per cents added; the same goes for
  // immunity, agility, accuracy and critical damage reduction below.
  std::int64_t GetSumCritDame() const { return values[CRIT_DAMAGE]; }
  std::int64_t GetSumImmunity() const { return values[IMMUNITY]; }
  std::int64_t GetSumAgility() const { return values[AGILITY]; }
  std::int64_t GetCooldownReduction() const { return values[COOLDOWN]; }
  std::int64_t GetSumAccuracy() const { return values[ACCURACY]; }
  std::int64_t GetSumCritDamageReduction() const { return values[CRIT_DAMAGE_REDUCTION]; }
  std::int64_t GetCurShell() const { return values[SHELL]; }
  std::int64_t GetStun() const { return values[STUN]; }
  // Not held to GetSumHp, so GetPerHp can go above 100 or below 0.
  void SetCurHp(std::int64_t value) { values[CUR_HP] = value; }
  void SetCurMp(std::int64_t value) { values[CUR_MP] = value; }
  // Writes the base slot; GetSumMoveSpeed still applies P_MOVE_SPEED and CHANGE_MOVE_SPEED on top
  // of it.
  void SetCurSumSpeed(std::int32_t value) { values[MOVE_SPEED] = value; }
  void SetStun(std::int64_t value) { values[STUN] = value; }

  // Base, per cent and zen together.
  std::int64_t GetSumAttack() const { return SumWithZen(ATTACK); }
  std::int64_t GetSumMagicAttack() const { return SumWithZen(MAGIC_ATTACK); }
  std::int64_t GetSumHp() const { return SumWithZen(HP); }
  // Mana has no zen slot: two behind MP stands MP_REGEN, which SumWithZen would take for a bonus.
  // The totals below use Sum for the same reason.
  std::int64_t GetSumMp() const { return Sum(MP); }
  std::int64_t GetSumHpRegen() const { return Sum(HP_REGEN); }
  std::int64_t GetSumMpRegen() const { return Sum(MP_REGEN); }
  std::int64_t GetSumDefense() const { return Sum(DEFENSE); }
  std::int64_t GetSumMagicResist() const { return Sum(MAGIC_RESIST); }
  std::int64_t GetSumMoveSpeed() const;
  float GetAttackSpeed() const;   // seconds an attack takes; 0 without attacks
  std::int32_t GetPerHp() const;  // per cent of the whole; 0 where there is none
  std::int32_t GetPerMp() const;
  bool beStun() const;

  DESCRIBED

 private:
  // The base's per cents stand in the slot behind it, its zen bonus in the next.
  float Increased(std::int32_t base) const;
  std::int64_t Sum(std::int32_t base) const;
  // Only for bases with a zen slot two behind them: ATTACK, MAGIC_ATTACK and HP.
  std::int64_t SumWithZen(std::int32_t base) const;
};
