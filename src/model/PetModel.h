#pragma once
#include "model/ItemFarmModel.h"
#include "model/PointModel.h"

struct EnemyModel;
struct PbPet;

// A pet, or a monster that the player keeps.
struct PetModel : ItemOf<PetModel> {
  Faction m_PetFaction = Faction::UNKNOWN;
  PetType m_PetType = PetType::NONE;
  RankType m_PetRank = RankType::NORMAL;
  SharedList<List<PointModel>> m_LstPointModel;  // the stat lines at each number of stars
  std::int32_t m_NumStar = 0;
  SharedList<std::int32_t> speed;  // from, to
  SharedList<std::int32_t> m_LstBonusStar;
  std::int64_t m_HP = 0;
  std::int64_t m_MaxHP = 0;
  std::int64_t m_Power = 0;
  Ptr<ItemFarmModel> m_ItemSeedUseToTakeCare = Make<ItemFarmModel>();  // the food it eats
  bool m_Selected = false;
  bool m_IsSetToTeamDefend = false;
  std::string m_SkillInfo;              // {0} value, {1} time, {2} name, {3} active time
  SharedList<std::int32_t> m_LstValue;  // base, for each star
  SharedList<std::int32_t> m_LstTime;   // base, for each star
  std::int32_t m_TimeActive = -1;
  SharedList<std::int32_t> m_LstBonusFaction;
  std::int32_t m_ShowSummon = -1;  // 1: can be hunted

  PetModel() = default;
  explicit PetModel(const PbPet& held);
  // A monster as it is kept or shown; `type` is a PetType other than the animals'.
  PetModel(const EnemyModel& enemy, PetType type);

  void TakeFood();                  // what its rank eats
  std::string m_SkillDesc() const;  // m_SkillInfo at its stars
  // A line for each stat that it has with so many stars.
  std::string GetPointDesc(std::int32_t stars) const;
  float getSpeed() const;  // a draw from its range

  DESCRIBED

 private:
  void TakeEnemy(const EnemyModel& enemy);
};
