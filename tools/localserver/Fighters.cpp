/*
 * Turns rows of the game's tables and a player's own records into the values a fight starts from:
 * weapons, heroes, pets and foes. The short HeroOf picks the hero in use and his equipped weapons,
 * and hands them to the long one, which calls WeaponOf for each weapon the player holds. WeaponOf
 * and FighterOf both get their skill from SkillOf.
 */
#include "localserver/Fighters.h"

#include <algorithm>

#include "localserver/Bag.h"
#include "model/SkillModel.h"

namespace {

FightSkill SkillOf(const Json& row, int level) {
  static const std::map<std::string, FightSkill::Kind> kKinds = {
      {"TARGET", FightSkill::HURT},        {"BURNED", FightSkill::HURT},
      {"HEALING", FightSkill::HEAL},       {"RUNA", FightSkill::SLOW},
      {"STUN", FightSkill::STUN},          {"SHIELD", FightSkill::SHIELD},
      {"STRENGTH", FightSkill::STRENGTHEN}};
  EffectSkill text;
  text.value = row["value"].Text();
  text.time = row["time"].Text();
  // An effect that is not in the map makes at() throw, so a new one in the tables needs its entry
  // there first.
  return {kKinds.at(row["effect"].Text()), text.GetFloatValueIndex(0, level), text.GetTime(level)};
}

}  // namespace

FightWeapon WeaponOf(Realm& realm, std::int64_t id, int level) {
  // An empty place has no row to look up, so it gives a blank weapon.
  if (id <= 0) return {};
  const Json& row = realm.Row("db_weapon", {{"id", id}});
  FightWeapon weapon;
  weapon.id = Int32(id);
  weapon.element = row["faction"].Int();
  // Level 1 gets the plain base. With 120 and 5 in the row, level 3 gives (120 + 5 * 2) / 100 =
  // 1.3.
  weapon.damage =
      (row["attackDamage"][0].Number() + row["attackDamage"][1].Number() * (level - 1)) / 100;
  weapon.cooldown = row["cooldown"].Number();
  weapon.mana = row["data"]["mp"].Number();
  weapon.charge = row["numberActive"].Int();
  weapon.rays = row["baseShot"][0].Int();
  weapon.penetration = row["baseShot"][1].Int() - 1;
  constexpr double kFurther = 0.1;  // for each level
  weapon.further = kFurther * (level - 1);
  constexpr int kRay = 1, kPenetration = 2;
  const auto gains = Numbers(row["upLevel"]);  // at which level what grows
  for (int i = 0; i + 1 < Size(gains); i += 2) {
    // Skips rather than stops, so the pairs need no order. With 3, 1, 5, 2 a weapon of level 4
    // gains one ray and no penetration.
    if (gains[i] > level) continue;
    weapon.rays += gains[i + 1] == kRay;
    weapon.penetration += gains[i + 1] == kPenetration;
  }
  weapon.skill = SkillOf(row["data"], level);
  return weapon;
}

Fighter HeroOf(Realm& realm, Player& player, int heroId, const List<std::int32_t>& weapons,
               const Point& point) {
  Fighter hero;
  // The boosts multiply these stats, so they have to be set first.
  hero.SetStats(point);
  constexpr double kBoost = 1.15;
  if (IsBoosted(player, Boost::RAGE)) hero.attack *= kBoost, hero.magic *= kBoost;
  if (IsBoosted(player, Boost::PROTECTION)) hero.defence *= kBoost, hero.resistance *= kBoost;
  hero.figure = heroId;
  hero.element = realm.Row("db_hero", {{"heroId", heroId}})["faction"].Int();
  hero.looks = {player.data.dameSkinEquip, player.data.trialEquip};
  for (const int id : weapons) {
    const auto held = std::ranges::find(player.user.weapons, id, &PbUserWeapon::id);
    // A weapon the player does not hold still takes its place as a blank one, so places match the
    // given list.
    hero.weapons.push_back(held == player.user.weapons.end() ? FightWeapon()
                                                             : WeaponOf(realm, id, held->level));
  }
  return hero;
}

Fighter HeroOf(Realm& realm, Player& player) {
  List<std::int32_t> weapons;
  const auto& equipped = player.user.weaponEquip;  // each with its level
  // Takes the ids alone; the level is read from the weapon held.
  for (int i = 0; i + 1 < Size(equipped); i += 2) weapons.push_back(equipped[i]);
  return HeroOf(realm, player, player.user.avatar[2], weapons, Point(player.user.point));
}

Fighter FighterOf(Realm& realm, const PbPet& pet) {
  constexpr double kPace = 5;
  const Json& row = realm.Row("db_pet", {{"id", pet.id}});
  Fighter fighter;
  fighter.kind = Fighter::PET;
  fighter.figure = pet.id;
  fighter.element = row["faction"].Int();
  fighter.speed = kPace;
  fighter.health = 1;
  // Leaves before the skill is filled in, so an exhausted pet keeps the default one.
  if (pet.hp <= 0) return fighter;
  fighter.skill = SkillOf(row["skill"], pet.star + 1);
  fighter.skill.pause = row["timeActive"].Number();
  return fighter;
}

List<Foe> FoesOf(Realm& realm, const List<std::int64_t>& monsters) {
  List<Foe> foes;
  // An id listed twice gives two foes, in the order of the list.
  for (const auto id : monsters) {
    const Json& row = realm.Row("db_enemy", {{"id", id}});
    foes.push_back({Int32(id), row["faction"].Int(), row["rank"].Int(), row["hp"].Number(),
                    row["attack"].Number(), row["defense"].Number()});
  }
  return foes;
}
