/*
 * Builds arena teams, searches them and turns them into flat id lists and back. An opponent's team
 * comes from a server message with levels and stars; the player's travels as bare ids through
 * ToListServerId and ImportFromListServerId, which must agree on the order. Since 0 marks a free
 * place, the searches treat it like any other id, and asking for 0 finds a free place. Methods
 * that take a slot expect one that exists in m_LstHero.
 */
#include "model/TeamFormation.h"

#include <algorithm>

#include "proto/ArenaMessages.h"

namespace {

bool HasWeapon(const ArenaSetTeamData& hero, int weaponId) {
  return std::ranges::find(hero.m_LstWeaponId, weaponId) != hero.m_LstWeaponId.end();
}

template <class F>
int IndexWhere(const List<ArenaSetTeamData>& heroes, F condition) {
  const auto found = std::ranges::find_if(heroes, condition);
  return found == heroes.end() ? -1 : static_cast<int>(found - heroes.begin());
}

}  // namespace

int ArenaSetTeamData::CountWeapon() const {
  return static_cast<int>(std::ranges::count_if(m_LstWeaponId, [](int id) { return id > 0; }));
}

void ArenaSetTeamData::Reset() {
  // The weapon list keeps its length of three, as other methods index into it; levels stay as they
  // are.
  m_HeroId = 0;
  std::ranges::fill(m_LstWeaponId, 0);
}

ArenaSetTeamData ArenaSetTeamData::DeepClone() const {
  ArenaSetTeamData copy;
  copy.m_HeroId = m_HeroId;
  copy.m_LstWeaponId = m_LstWeaponId;
  return copy;
}

TeamFormation::TeamFormation(const PbArenaTeamInfo& team) {
  // A new formation starts with three empty heroes; without this the message's heroes would stand
  // behind them.
  m_LstHero.clear();
  for (const PbArenaHeroInfo& hero : team.heroes) {
    ArenaSetTeamData& place = m_LstHero.emplace_back();
    place.m_HeroId = hero.avatar;
    for (const PbArenaWeapon& weapon : hero.weapons) {
      // A slot outside 0 to 2 would write past the lists, so such a weapon is left out.
      if (weapon.slot < 0 || weapon.slot >= ArenaSetTeamData::kWeapons) continue;
      place.m_LstWeaponId[weapon.slot] = weapon.id;
      place.m_LstWeaponLevel[weapon.slot] = weapon.level;
    }
  }
  // The first entry is the pet, the second the monster. A missing one is replaced by a default
  // message.
  const auto companion = [&team](int index) {
    return index < Size(team.pets) ? team.pets[index] : PbArenaPetInfo();
  };
  m_PetId = companion(0).avatar;
  m_PetStar = companion(0).star;
  m_MonsterId = companion(1).avatar;
  m_MonsterStar = companion(1).star;
}

TeamFormation TeamFormation::DeepClone() const {
  TeamFormation copy;
  copy.m_LstHero.clear();
  for (const ArenaSetTeamData& hero : m_LstHero) copy.m_LstHero.push_back(hero.DeepClone());
  copy.m_PetId = m_PetId;
  copy.m_MonsterId = m_MonsterId;
  return copy;
}

// Three heroes give 3 * 4 + 2 = 14 ids; free places are sent as 0 so that positions hold.
List<std::int32_t> TeamFormation::ToListServerId() const {
  List<std::int32_t> ids;
  for (const ArenaSetTeamData& hero : m_LstHero) {
    ids.push_back(hero.m_HeroId);
    ids.insert(ids.end(), hero.m_LstWeaponId.begin(), hero.m_LstWeaponId.end());
  }
  ids.push_back(m_PetId);
  ids.push_back(m_MonsterId);
  return ids;
}

void TeamFormation::ImportFromListServerId(const List<std::int32_t>& ids) {
  constexpr int kCompanions = 2, kOfHero = 1 + ArenaSetTeamData::kWeapons;
  const int heroes = (Size(ids) - kCompanions) / kOfHero;
  *this = {};
  // The division cuts, so multiplying back shows a wrong length: 13 ids give 2 heroes, which need
  // 10. The reset has already happened, so a refused list leaves three empty heroes; two ids alone
  // are accepted as a team with no heroes.
  if (Size(ids) != heroes * kOfHero + kCompanions) return;
  m_LstHero = List<ArenaSetTeamData>(heroes);
  for (int i = 0; i < heroes; ++i) {
    m_LstHero[i].m_HeroId = ids[i * kOfHero];
    for (int weapon = 0; weapon < ArenaSetTeamData::kWeapons; ++weapon)
      m_LstHero[i].m_LstWeaponId[weapon] = ids[i * kOfHero + 1 + weapon];
  }
  m_PetId = ids[Size(ids) - 2];
  m_MonsterId = ids[Size(ids) - 1];
}

bool TeamFormation::IsTeamFormationEmpty() const {
  // Pet, monster and weapons do not count; a formation without any heroes is empty too.
  return std::ranges::none_of(m_LstHero, [](const auto& hero) { return hero.m_HeroId > 0; });
}

bool TeamFormation::IsWeaponInThisCell(int weaponId, int slot) const {
  return HasWeapon(m_LstHero[slot], weaponId);
}
bool TeamFormation::IsWeaponInAnotherCell(int weaponId, int slot) const {
  for (int i = 0; i < Size(m_LstHero); ++i)
    if (i != slot && HasWeapon(m_LstHero[i], weaponId)) return true;
  return false;
}
bool TeamFormation::IsWeaponInAnotherCellOrSlot(int weaponId) const {
  return GetIndexTeamByWeaponId(weaponId) >= 0;
}

int TeamFormation::GetIndexSlotAndRemoveWeapon(int weaponId) {
  const int slot = GetIndexTeamByWeaponId(weaponId);
  // Past this test the weapon is surely in that hero's list, so the find below cannot end at
  // end().
  if (slot < 0) return -1;
  auto& weapons = m_LstHero[slot].m_LstWeaponId;
  const auto place = std::ranges::find(weapons, weaponId);
  *place = 0;
  // This is the place within the hero's weapons. Whoever needs the hero must ask
  // GetIndexTeamByWeaponId beforehand, as the weapon is gone afterwards.
  return static_cast<int>(place - weapons.begin());
}

int TeamFormation::GetIndexTeamByHeroId(int heroId) const {
  return IndexWhere(m_LstHero, [heroId](const auto& hero) { return hero.m_HeroId == heroId; });
}
int TeamFormation::GetIndexTeamByWeaponId(int weaponId) const {
  return IndexWhere(m_LstHero, [weaponId](const auto& hero) { return HasWeapon(hero, weaponId); });
}

bool TeamFormation::TeamIsSetWeaponFullForHero(int slot) const {
  // Looks at weapons only, unlike IsFull, which wants a hero as well.
  return !m_LstHero.empty() && m_LstHero[slot].CountWeapon() == ArenaSetTeamData::kWeapons;
}

// Keeps the order of heroes and places, leaves out free places and does not remove duplicates.
List<std::int32_t> TeamFormation::GetAllWeaponIdEquiped() const {
  List<std::int32_t> ids;
  for (const ArenaSetTeamData& hero : m_LstHero)
    std::ranges::copy_if(hero.m_LstWeaponId, std::back_inserter(ids),
                         [](int id) { return id > 0; });
  return ids;
}

void TeamFormation::Clear() {
  // The number of places stays, and so do pet, monster and their stars.
  for (ArenaSetTeamData& hero : m_LstHero) hero.Reset();
}
