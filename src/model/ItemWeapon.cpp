/*
 * Builds weapons for three uses: not owned, worn by another player, and held by this one. Each way
 * goes through TakeRow for the table's data and then sets its own level, number and flags.
 * GetDescUpgrade reads the copied row, so it needs a weapon whose id was found.
 */
#include "model/ItemWeapon.h"

#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "proto/ItemMessages.h"

DESCRIBE_RECORD(ItemWeapon, ItemsModel, m_Level, m_TimeCd, m_IsHasItem, m_IsEquip, m_Rank,
                m_MaxLevel, m_Faction, m_Selected, m_NumActiveSkill, m_BlessNum, m_IsSetInArena,
                m_AttackDamage, weapon)

ItemWeapon::ItemWeapon(std::int32_t weaponId) {
  TakeRow(weaponId);
  // An unknown id leaves the model an empty cell, with id and key both -1.
  if (!weapon) return;
  m_BonusType = BonusType::BONUS_WEAPON;
  m_Id = weapon->id;
  m_Level = 1;
  m_Number = 0;
}

ItemWeapon::ItemWeapon(std::int32_t weaponId, std::int32_t level) : ItemWeapon(weaponId) {
  // These lines run after the other constructor and replace its bonus type, level and number, even
  // when no row was found.
  m_BonusType = BonusType::BONUS_GEM;
  m_Level = level;
  m_Number = 1;
  m_IsHasItem = m_IsEquip = true;
}

ItemWeapon::ItemWeapon(const PbUserWeapon& held) {
  TakeRow(held.id);
  m_BonusType = BonusType::BONUS_WEAPON;
  m_Id = held.id;
  m_Level = held.level;
  m_BlessNum = held.bless;
  m_Number = held.number;
  m_TimeCd = held.timeCd;
  m_IsHasItem = true;
  m_IsEquip = held.isEquid == 1;
  if (weapon) m_NumActiveSkill = weapon->numberActive;
}

void ItemWeapon::TakeRow(std::int32_t weaponId) {
  const auto row = DbManager::GetInstance()->m_ListWeapon.Find(weaponId);
  if (!row) return;
  // The item keeps its own copy of the row, not the table's object.
  weapon = row->Clone();
  m_NameItem = m_ItemDesc = row->name;
  m_Rank = static_cast<RankType>(row->rank);
  m_MaxLevel = row->maxLevel;
  m_Faction = row->faction;
  m_AttackDamage = row->attackDamage;
}

List<std::string> ItemWeapon::GetDescUpgrade() const {
  const auto gain = [](std::string_view key) { return Label(key) + " +1"; };
  List<std::string> texts{gain("LBL_FLIGHT_RANGE")};
  // Reads the second number of a level's pair, the pairs starting at level 2: level 2 reads entry
  // 1, level 3 entry 3.
  const int kind = SharedUtils::GetListValue(*weapon->upLevel, 2 * m_Level - 3);
  if (kind == 2) texts.push_back(gain("LBL_NUMBER_PENETRATION"));
  if (kind == 1) texts.push_back(gain("LBL_NUMBER_RAY"));

  List<std::int64_t> stats;
  const auto& passive = *weapon->passive;
  // Takes the first and third number of each triple: {3, 7, 20} adds 3 and 20.
  for (int i = 0; i + 2 < Size(passive); i += 3) {
    stats.push_back(Truncate(passive[i]));
    stats.push_back(Truncate(passive[i + 2]));
  }
  for (auto& text : SharedUtils::GetListDescPoint(stats)) texts.push_back(std::move(text));
  return texts;
}
