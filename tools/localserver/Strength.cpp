/*
 * Reckons how strong a hero is by adding up training, level, equipment, weapons, clan and
 * companions. The sums are kept in hundredths while they grow, and only Told turns them into the
 * numbers the client shows, so whatever is to count must be added before it. Health, mana and
 * power are then set from those told numbers. The same steps give a single pet its power, and the
 * points of a piece of equipment are made here in the form in which they are later added.
 */
#include "localserver/Strength.h"

#include <algorithm>

#include "localserver/Realm.h"
#include "model/Rules.h"

namespace {

// In hundredths: Told makes 100 of it.
constexpr std::int64_t kUnchanged = 10'000;

// Pairs of stat and value.
void Add(Point& point, const List<std::int64_t>& lines, int times = 1) {
  // Values add to what the stat already has, so a stat named twice counts twice. A last number
  // without a partner is left out.
  for (int i = 0; i + 1 < Size(lines); i += 2) {
    const int stat = Int32(lines[i]);
    point.SetCur(stat, point.GetPointValue(stat) + lines[i + 1] * times);
  }
}

// Of stats as the client shows them.
std::int64_t PowerOf(const Point& point) {
  const auto attack = point.GetSumAttack() + point.GetSumMagicAttack();
  const auto defense = point.GetSumDefense() + point.GetSumMagicResist();
  // For attacks of 120, health of 1000 and defenses of 50: 480 + 500 + 100 = 1080.
  return 4 * attack + point.GetSumHp() / 2 + 2 * defense;
}

// Each level adds a fifth of what the hero begins with.
void AddHero(Point& point, const Json& hero, int level) {
  auto lines = Numbers(hero["point"]);
  // Multiplied before dividing, to lose less in whole numbers: 1200 at level 3 gains 1200 * 2 / 5
  // = 480. Level 1 gains nothing, and the speeds don't grow with the level.
  for (int i = 0; i + 1 < Size(lines); i += 2)
    if (lines[i] != Point::MOVE_SPEED && lines[i] != Point::ATTACK_SPEED)
      lines[i + 1] += lines[i + 1] * (level - 1) / 5;
  Add(point, lines);
  constexpr int kMana = 10'000, kOfALevel = 200, kBackPerCent = 6;
  // At level 11 this is 10,000 + 200 * 10 = 12,000, of which 720 come back.
  const int mana = kMana + kOfALevel * (level - 1);
  Add(point, {Point::MP, mana, Point::MP_REGEN, mana * kBackPerCent / 100, Point::CHANGE_MOVE_SPEED,
              kUnchanged, Point::CHANGE_ATTACK_SPEED, kUnchanged});
}

// Treasures give more to a hero of their element.
void AddPiece(Point& point, Realm& realm, const PbItemEquipment& piece, int element) {
  // A piece has three numbers to a line, and the first, for which PointOfPiece writes kNoId, is
  // skipped. The lines in the table have only two.
  for (int i = 0; i + 2 < Size(piece.point); i += 3)
    Add(point, {piece.point[i + 1], piece.point[i + 2]});
  const Json& row = realm.Row("db_item_equipment", {{"id", piece.itemKey}});
  if (row["faction"].Int() == element) Add(point, Numbers(row["dataAccessory"]));
}

// Every weapon held counts, and each set whose weapons all have their highest level.
void AddWeapons(Point& point, Realm& realm, const List<PbUserWeapon>& weapons) {
  std::set<std::int64_t> finished;
  for (const PbUserWeapon& weapon : weapons) {
    const Json& row = realm.Row("db_weapon", {{"id", weapon.id}});
    // Gathered for the sets below, which can be judged only when all weapons have been seen.
    if (weapon.level >= row["maxLevel"].Int()) finished.insert(weapon.id);
    const auto passive = row["passive"];
    for (int i = 0; i + 2 < passive.Size(); i += 3) {
      // Three numbers to a line: stat, value at level 1 and gain per level. With 5 and 0.5, level
      // 3 gives 6, which is added as 600 hundredths.
      const double value = passive[i + 1].Number() + passive[i + 2].Number() * (weapon.level - 1);
      Add(point, {passive[i].Int64(), Truncate(value * 100)});
    }
  }
  for (const Json& set : realm.Rows("db_combo_weapon"))
    if (std::ranges::all_of(Numbers(set["weapons"]),
                            [&](auto id) { return finished.contains(id); }))
      Add(point, Numbers(set["point"]), 100);
}

// As the client shows them: whole numbers, but for the chances.
Point Told(const Point& hundredths) {
  Point told;
  // The two chances keep their hundredths: 50 stays 50, while a health of 10,000 becomes 100.
  for (int stat = Point::ATTACK; stat < Point::number; ++stat) {
    const auto value = hundredths.GetPointValue(stat);
    const bool isChance = stat == Point::CRIT || stat == Point::CRIT_DAMAGE_REDUCTION;
    told.SetCur(stat, isChance ? value : value / 100);
  }
  return told;
}

List<std::int64_t> LinesOf(Realm& realm, const PbPet& pet) {
  // Animals and other companions come from different tables under different names; in both, the
  // stars choose the entry.
  const bool isAnimal = PetType{pet.type} == PetType::ANIMAL;
  const Json& row = realm.Row(isAnimal ? "db_pet" : "db_enemy", {{"id", pet.id}});
  return Numbers(row[isAnimal ? "data" : "dataPet"][pet.star]);
}

}  // namespace

const PbPet* PetOf(const Player& player, PetType type, int id) {
  // Type and id are compared together, as the ids belong to different tables. The pointer leads
  // into the player's own list and holds only until that list changes.
  for (const PbPet& pet : player.data.aPet)
    if (PetType{pet.type} == type && pet.id == id) return &pet;
  return nullptr;
}

Point PointOf(Realm& realm, const Player& player) {
  // Without a companion the search is for id 0. If it finds nothing, the list holds a null, which
  // the other overload skips.
  const int companion = player.user.pet.empty() ? 0 : player.user.pet[0];
  return PointOf(realm, player, player.user.avatar[2], {PetOf(player, PetType::ANIMAL, companion)});
}

Point PointOf(Realm& realm, const Player& player, int heroId,
              const List<const PbPet*>& companions) {
  // A copy, so that the player's training itself stays as it is.
  Point point = player.trained;
  const Json& hero = realm.Row("db_hero", {{"heroId", heroId}});
  const int element = hero["faction"].Int();
  AddHero(point, hero, player.user.level);
  for (const auto& piece : player.Worn(heroId)) AddPiece(point, realm, piece, element);
  AddWeapons(point, realm, player.user.weapons);
  Add(point, player.fromClan);
  for (const PbPet* pet : companions) {
    if (!pet) continue;
    Add(point, LinesOf(realm, *pet));
    // Only animals have a row in db_pet to look up a bonus in.
    if (PetType{pet->type} != PetType::ANIMAL) continue;
    const Json& row = realm.Row("db_pet", {{"id", pet->id}});
    if (row["faction"].Int() == element) Add(point, Numbers(row["bonusFaction"]));
  }
  Point told = Told(point);
  told.SetCurHp(told.GetSumHp());
  told.SetCurMp(told.GetSumMp());
  // Set after Told, from numbers already in the client's units; before it, the power would be
  // divided by 100 with the rest.
  told.SetCur(Point::POWER, PowerOf(told));
  return told;
}

List<std::int32_t> PointOfPiece(const Json& row, int level) {
  // At rank 1 and level 0. Each further rank begins with what the one before has ended with.
  static const std::map<SlotEquipType, std::pair<std::int32_t, std::int32_t>> kStats = {
      {SlotEquipType::HAT, {Point::HP, 10'000}},
      {SlotEquipType::GLOVER, {Point::ATTACK, 1200}},
      {SlotEquipType::SHIRT, {Point::DEFENSE, 500}},
      {SlotEquipType::SHOES, {Point::MOVE_SPEED, 300}},
      {SlotEquipType::TREASURE, {Point::CRIT, 50}},
      {SlotEquipType::RING, {Point::MAGIC_ATTACK, 1200}},
      {SlotEquipType::NECK, {Point::MAGIC_RESIST, 500}}};
  constexpr std::int32_t kNoId = -1;
  if (const auto stat = kStats.find(SlotEquipType{row["type"].Int()}); stat != kStats.end()) {
    constexpr int kLevels = 5;
    const auto [point, value] = stat->second;
    const int highest = 2 * row["rank"].Int(), first = std::max(highest - 2, 1);
    // Goes evenly from "first" at level 0 to "highest" at level 5. A hat of rank 1 has 10,000 * (1
    // * 5 + 2 * 0) / 5 = 10,000, at level 3 it has 16,000 and at level 5 it has 20,000, which is
    // where rank 2 begins.
    return {kNoId, point, value * (first * (kLevels - level) + highest * level) / kLevels};
  }
  List<std::int32_t> lines;
  const auto artifact = row["dataAccessory"];
  // Other kinds take their lines from the row, each value times the level, so at level 0 they give
  // nothing.
  for (int i = 0; i + 1 < artifact.Size(); i += 2)
    lines.insert(lines.end(), {kNoId, artifact[i].Int(), artifact[i + 1].Int() * level});
  return lines;
}

void SetStars(Realm& realm, PbPet& pet, int stars) {
  // Set first, because LinesOf reads the stars from the pet. They also index the table of health,
  // so the caller must keep them within it.
  pet.star = stars;
  pet.maxHp = Rules::kGreatestHealth[stars];
  Point point;
  Add(point, LinesOf(realm, pet));
  // Through Told, so that a pet's power is in the same units as a player's.
  pet.power = PowerOf(Told(point));
}
