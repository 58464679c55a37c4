#pragma once
#include "model/ItemsModel.h"
#include "model/WeaponModel.h"

struct PbUserWeapon;

// A weapon as the player holds or sees it.
struct ItemWeapon : ItemOf<ItemWeapon> {
  std::int32_t m_Level = -1;
  float m_TimeCd = -1;
  bool m_IsHasItem = false;
  bool m_IsEquip = false;
  RankType m_Rank = RankType::NULL_;
  std::int32_t m_MaxLevel = -1;
  Faction m_Faction = Faction::UNKNOWN;
  std::int32_t m_Selected = -1;
  std::int32_t m_NumActiveSkill = 0;
  std::int32_t m_BlessNum = -1;
  bool m_IsSetInArena = false;
  SharedList<std::int32_t> m_AttackDamage;
  Ptr<WeaponModel> weapon;  // a copy of the table's row

  ItemWeapon() = default;
  // A weapon that is not owned, at level 1; an empty one for 0.
  explicit ItemWeapon(std::int32_t weaponId);
  // Another player's equipped weapon.
  ItemWeapon(std::int32_t weaponId, std::int32_t level);
  // The player's own, as the server tells of it.
  explicit ItemWeapon(const PbUserWeapon& held);

  void AddLevel(std::int32_t addLevel) { m_Level += addLevel; }
  // What the level just reached has brought.
  List<std::string> GetDescUpgrade() const;

  DESCRIBED

 private:
  void TakeRow(std::int32_t weaponId);
};
