#pragma once
#include "base/Singleton.h"
#include "engine/Use.h"

struct PbArenaTeamInfo;

// One of the three places of an arena team: a hero with up to three weapons. 0 is none.
struct ArenaSetTeamData : Cloneable<ArenaSetTeamData> {
  static constexpr int kWeapons = 3;

  std::int32_t m_HeroId = 0;
  List<std::int32_t> m_LstWeaponId = List<std::int32_t>(kWeapons);
  List<std::int32_t> m_LstWeaponLevel = List<std::int32_t>(kWeapons);  // of an opponent's weapons

  int CountWeapon() const;
  bool IsFull() const { return m_HeroId > 0 && CountWeapon() == kWeapons; }
  void Reset();
  ArenaSetTeamData DeepClone() const override;  // without levels

  DESCRIBE(ArenaSetTeamData, void, m_HeroId, m_LstWeaponId, m_LstWeaponLevel)
};

// A team of the arena: the player's for attack or defence, or an opponent's. Screens edit a copy.
class TeamFormation : public Cloneable<TeamFormation> {
 public:
  TeamFormation() = default;
  explicit TeamFormation(const PbArenaTeamInfo& team);

  // The player's team: levels and stars stay behind.
  TeamFormation DeepClone() const override;
  // As requests carry it: each hero with three weapons, then pet and monster.
  List<std::int32_t> ToListServerId() const;
  // Another length than such a list has gives a new formation.
  void ImportFromListServerId(const List<std::int32_t>& ids);

  bool IsTeamFormationEmpty() const;
  bool IsWeaponInThisCell(int weaponId, int slot) const;
  bool IsWeaponInAnotherCell(int weaponId, int slot) const;
  bool IsWeaponInAnotherCellOrSlot(int weaponId) const;
  // Takes the weapon away and answers where it was: 0 to 2, or -1.
  int GetIndexSlotAndRemoveWeapon(int weaponId);
  ArenaSetTeamData& GetHero(int slot) { return m_LstHero[slot]; }
  int GetIndexTeamByHeroId(int heroId) const;
  int GetIndexTeamByWeaponId(int weaponId) const;
  bool TeamIsSetWeaponFullForHero(int slot) const;
  List<std::int32_t> GetAllWeaponIdEquiped() const;
  void Clear();  // heroes and weapons

  DESCRIBE(TeamFormation, void, m_LstHero, m_PetId, m_PetStar, m_MonsterId, m_MonsterStar)

  List<ArenaSetTeamData> m_LstHero = List<ArenaSetTeamData>(3);
  std::int32_t m_PetId = 0, m_PetStar = 0, m_MonsterId = 0, m_MonsterStar = 0;
};
