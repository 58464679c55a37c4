#pragma once
#include "model/ItemsModel.h"

// A hero. What the player's hero wears and whether it is owned stands in the table's own row.
struct HeroModel : ItemOf<HeroModel> {
  // Stats of a hero's charts.
  static constexpr std::int32_t ATTACK = 3, ATTACK_MAGIC = 6, DEFENCE = 21, DEFENCE_MAGIC = 23,
                                HEALTH = 10, SPEED_RUN = 19, SPEED_BATTLE = 9;

  std::int32_t m_HeroId = -1;
  std::string m_HeroName;
  std::string m_HeroDesc;
  bool m_IsUsing = false;
  bool m_Enable = false;
  bool m_IsHasHero = false;
  SharedList<std::int32_t> m_ListSkinId;
  SharedList<std::int32_t> m_ListItemEquipedId;
  Faction m_Faction = Faction::UNKNOWN;
  SharedList<std::int64_t> m_LstBasePoint;

  DESCRIBED
};
