/*
 * Keeps what a player owns and turns flat lists of numbers into changes of it. Receive and Pay
 * both end in Book, Pay with a negative number of times and only after Missing has found the whole
 * price covered. EntriesOf cuts a list into entries, and Book changes the balance, list or record
 * that each entry names and answers with the result. AddOnce handles things held at most once, and
 * can lead back into Book when a pet is there already. Book works out the stats anew when the
 * level or the number of kinds of weapon has changed.
 */
#include "localserver/Player.h"

#include <algorithm>
#include <chrono>

#include "localserver/Realm.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"

// An entry of a reward or a price.
struct Player::Entry {
  std::int64_t kind;
  List<std::int64_t> names = {};  // of the thing: type and id, as far as there are any
  bool isCounted = false;
  std::int64_t number = 1;

  // Names {2, 7} give type 2 and id 7, while {7} gives type 0 and id 7. The three names of a piece
  // of equipment give type 0 as well, so AddPiece reads them one by one.
  std::int32_t Type() const { return Size(names) == 2 ? Int32(names[0]) : 0; }
  std::int32_t Id() const { return names.empty() ? 0 : Int32(names.back()); }
};

namespace {

constexpr int kFirstWeapons = 5, kPointsForALevel = 3, kPiecesForAMonster = 10;
constexpr std::int64_t kMostTimes = 1'000'000;

// How many numbers name the thing of an entry, and whether its count follows.
struct Form {
  std::int64_t kind;
  int names;
  bool isCounted;
};
// Decides how far EntriesOf reads for each kind. BONUS_ITEM takes one name and a count, so three
// numbers with the kind itself; BONUS_ITEM_EQUIPMENT takes three names and no count, so four. A
// wrong row here would shift the reading of all that follows in the list.
constexpr Form kForms[] = {
    {BonusModel::BONUS_GOLD, 0, true},    {BonusModel::BONUS_GEM, 0, true},
    {BonusModel::BONUS_EXP, 0, true},     {BonusModel::BONUS_ITEM_EQUIPMENT, 3, false},
    {BonusModel::BONUS_HERO, 1, false},   {BonusModel::BONUS_ITEM, 1, true},
    {BonusModel::BONUS_WEAPON, 1, false}, {BonusModel::BONUS_AVATAR, 2, false},
    {BonusModel::BONUS_VIP_EXP, 0, true}, {BonusModel::BONUS_PET, 2, false},
    {BonusModel::BONUS_SKIN, 2, false},   {BonusModel::BONUS_ITEM_FARM, 2, true},
    {BonusModel::BONUS_SHARD, 2, true},   {BonusModel::BONUS_RUBY, 0, true}};

template <class Things>
auto Find(Things& held, int type, int id) {
  return std::ranges::find_if(
      held, [=](const auto& thing) { return thing.type == type && thing.id == id; });
}
template <class Things>
std::int64_t Count(const Things& held, int type, int id) {
  const auto found = Find(held, type, id);
  return found == held.end() ? 0 : found->number;
}
// Answers the new count; what has run out goes.
template <class Things>
std::int64_t Change(Things& held, int type, int id, std::int64_t by) {
  auto found = Find(held, type, id);
  if (found == held.end()) {
    found = held.emplace(found);
    found->type = type;
    found->id = id;
  }
  // The count is copied because the erase below would leave nothing to read it from. It can be
  // negative when more is taken than is there; Pay rules that out beforehand through Missing.
  const int count = found->number += Int32(by);
  if (count <= 0) held.erase(found);
  return count;
}

// Answers a pointer to the member, so that NumberOf can count in the list and AddOnce can append
// to the same one.
List<std::int32_t> PbUserData::*SkinsOf(int type) {
  switch (SkinType{type}) {
    case SkinType::DAMAGE:
      return &PbUserData::dameSkins;
    case SkinType::CHAT_FRAME:
      return &PbUserData::chatFrames;
    case SkinType::TRAIL:
      return &PbUserData::trials;
    default:
      throw std::invalid_argument("no kind of skin: " + Decimal(type));
  }
}

// Currencies are consumables, too.
int ConsumableOf(std::int64_t kind, int id) {
  // Gives 0 for what is not a consumable, and NotEnough then falls back to a text without a name.
  switch (kind) {
    case BonusModel::BONUS_GOLD:
      return static_cast<int>(ItemKey::GOLD);
    case BonusModel::BONUS_GEM:
      return static_cast<int>(ItemKey::GEM);
    case BonusModel::BONUS_RUBY:
      return static_cast<int>(ItemKey::RUBY);
    default:
      return kind == BonusModel::BONUS_ITEM ? id : 0;
  }
}

Refusal NotEnough(Realm& realm, int item) {
  if (item == 0) return {"Không đủ nguyên liệu", "មិនមានវត្ថុធាតុគ្រប់គ្រាន់ទេ"};
  const auto name = PhraseOf(realm.Row("db_item", {{"id", item}})["name"]);
  return {"Không đủ " + name.vietnamese, "មិនមាន" + name.khmer + "គ្រប់គ្រាន់ទេ"};
}

}  // namespace

std::int64_t Today() { return DayOf(Realm::Now()); }
std::int64_t DayOf(std::int64_t moment) {
  // The local date is counted as if it were a plain calendar date, in days since 1 January 1970.
  // The number therefore changes at local midnight, and an hour gained or lost by a clock change
  // does not matter. A moment on 2 January 1970, local time, gives 1.
  const Date date = WallClock::Local(moment * 1000);
  const auto month = std::chrono::year(date.year) / date.month;
  return std::chrono::sys_days(month / date.day).time_since_epoch().count();
}

std::int64_t LeftOfDays(int days) {
  const Date date = WallClock::Local(WallClock::Milliseconds());
  // Periods begin on days whose number divides by days without rest. With days at 7 and a rest of
  // 3, the next one begins 4 days from now; with days at 1 the rest is 0, which gives tomorrow.
  // The sum can run past the end of the month, so this relies on FromLocal to carry it over.
  const int next = date.day + days - Int32(Today() % days);
  return WallClock::FromLocal({date.year, date.month, next}) / 1000 - Realm::Now();
}

std::string Phrase::In(std::string_view language) const {
  return language == "KM" ? khmer : vietnamese;
}
std::string Phrase::For(const Player& player) const { return In(player.language); }

Phrase PhraseOf(const Json& texts) { return {texts["vi"].Text(), texts["km"].Text()}; }

Refusal Senseless(std::source_location where) {
  return {"Yêu cầu không hợp lệ", "សំណើមិនត្រឹមត្រូវទេ", where};
}

Player::Player(Realm& realm, const std::string& username, const std::string& password, int id)
    : password(password),
      session("account-" + Decimal(id)),
      gameSession("game-" + Decimal(id)),
      realm_(realm) {
  user.id = id;
  user.username = username;
  user.level = 1;
  user.gold = 10'000;
  user.gem = 500;
  user.avatar = {0, 1, 1, 1};
  user.vip = {0, 0};
  user.channel = {1, 1};
  avatars[AvatarType::FRAME] = {1};
  data.dameSkins = data.chatFrames = data.trials = {1};
  data.dameSkinEquip = data.chatFrameEquip = data.trialEquip = 1;
  data.lvGachaWeapon = data.lvGachaPet = 1;
  // Has to exist before the weapons are received below: a new weapon makes Book call UpdatePoint,
  // and that reads itemEquipments through Worn.
  data.items = Make<PbListItem>();
  data.itemEquipments = Make<PbListItemEquipment>();
  data.aHero.emplace_back().heroId = 1;
  for (int weapon = 1; weapon <= kFirstWeapons; ++weapon)
    Receive({BonusModel::BONUS_WEAPON, weapon});
  for (PbUserWeapon& weapon : user.weapons) {
    weapon.isEquid = 1;
    // A flat list of pairs, id and then level; the first weapons make it 1, 1, 2, 1 and so on.
    user.weaponEquip.insert(user.weaponEquip.end(), {weapon.id, weapon.level});
  }
}

List<std::int64_t> Player::Receive(const List<std::int64_t>& reward, std::int64_t times) {
  // Below 1 a reward would take things away. The upper bound limits both the product with a count
  // and the passes Book makes for uncounted things.
  if (times < 1 || times > kMostTimes) throw Senseless();
  return Book(reward, times);
}

List<std::int64_t> Player::Pay(const List<std::int64_t>& price, std::int64_t times) {
  if (times < 1 || times > kMostTimes) throw Senseless();
  // The whole price is checked before Book changes a thing, so a refusal leaves the player as he
  // was.
  if (const auto missing = Missing(price, times))
    throw NotEnough(realm_, ConsumableOf(missing->kind, missing->Id()));
  return Book(price, -times);
}

bool Player::Has(const List<std::int64_t>& things) const { return !Missing(things, 1); }

PbItemEquipment& Player::Piece(std::int64_t id) {
  auto& held = data.itemEquipments->itemEquip;
  const auto piece = std::ranges::find(held, id, &PbItemEquipment::id);
  if (piece == held.end()) throw Senseless();
  // Refers to the held piece itself and not to a copy, so the caller's changes are kept.
  return *piece;
}

List<PbItemEquipment> Player::Worn(int heroId) const {
  // These are copies; to change a piece, go through Piece. A hero the player does not have gives
  // an empty list.
  List<PbItemEquipment> worn;
  for (const PbHero& hero : data.aHero)
    for (const PbItemEquipment& piece : data.itemEquipments->itemEquip)
      if (hero.heroId == heroId && std::ranges::count(hero.itemEquipId, piece.id) > 0)
        worn.push_back(piece);
  return worn;
}

std::int64_t Player::Privilege(std::string_view column) const {
  return realm_.Row("db_vip", {{"vip", user.vip[0]}})[column].Int64();
}

void Player::UpdatePoint() {
  const Point point = PointOf(realm_, *this);
  user.point = point.ToListLong();
  user.power = point.GetPower();
  // Built anew from what the hero in use wears, as a flat list of three numbers for each piece:
  // id, key and level.
  user.itemEquip.clear();
  for (const PbItemEquipment& piece : Worn())
    user.itemEquip.insert(user.itemEquip.end(), {Int32(piece.id), piece.itemKey, piece.level});
  realm_.Tell(*this, IAction::POINT_DATA, CommonVector(user.point));
}

List<Player::Entry> Player::EntriesOf(const List<std::int64_t>& reward) {
  List<Entry> entries;
  // The index moves on by what the form of each kind asks for. {BONUS_ITEM, 5, 20, BONUS_HERO, 3}
  // becomes item 5 with number 20, then hero 3 with number 1. The list must hold all the numbers
  // that its kinds need, since its end is looked at only between entries.
  for (int i = 0; i < Size(reward);) {
    Entry& entry = entries.emplace_back(Entry{reward[i++]});
    const auto* form = std::ranges::find(kForms, entry.kind, &Form::kind);
    // Without a form the length of the entry is unknown, so nothing after it could be read either.
    if (form == std::end(kForms))
      throw std::invalid_argument("no reward of the kind " + Decimal(entry.kind));
    for (int left = form->names; left > 0; --left) entry.names.push_back(reward[i++]);
    entry.isCounted = form->isCounted;
    if (form->isCounted) entry.number = reward[i++];
  }
  return entries;
}

std::optional<Player::Entry> Player::Missing(const List<std::int64_t>& price,
                                             std::int64_t times) const {
  // Adds up entries that name the same thing, which would otherwise each be held against the full
  // stock. With 100 gold and a price of 60 and again 60, the first sum of 60 passes and the
  // second, 120, is reported as missing.
  std::map<std::pair<std::int64_t, List<std::int64_t>>, std::int64_t> sums;
  for (const Entry& entry : EntriesOf(price))
    if ((sums[{entry.kind, entry.names}] += entry.number * times) > NumberOf(entry)) return entry;
  return std::nullopt;
}

std::int64_t Player::NumberOf(const Entry& thing) const {
  const int type = thing.Type(), id = thing.Id();
  switch (thing.kind) {
    case BonusModel::BONUS_GOLD:
      return user.gold;
    case BonusModel::BONUS_GEM:
      return user.gem;
    case BonusModel::BONUS_RUBY:
      return user.ruby;
    case BonusModel::BONUS_ITEM:
      return Count(data.items->item, type, id);
    case BonusModel::BONUS_ITEM_FARM:
      return Count(data.aItemFarm, type, id);
    case BonusModel::BONUS_SHARD:
      return Count(data.aItemPiece, type, id);
    case BonusModel::BONUS_HERO:
      return std::ranges::count(data.aHero, id, &PbHero::heroId);
    case BonusModel::BONUS_WEAPON:
      // Counts records and not copies: several copies of a weapon share one record, so this does
      // not rise with its number.
      return std::ranges::count(user.weapons, id, &PbUserWeapon::id);
    case BonusModel::BONUS_PET:
      return Find(data.aPet, type, id) != data.aPet.end();
    case BonusModel::BONUS_SKIN:
      return std::ranges::count(data.*SkinsOf(type), id);
    case BonusModel::BONUS_AVATAR: {
      const auto owned = avatars.find(AvatarType{type});
      return owned == avatars.end() ? 0 : std::ranges::count(owned->second, id);
    }
    // Experience and equipment end here, so a price that asks for either is always missing
    // something.
    default:
      return 0;
  }
}

List<std::int64_t> Player::Book(const List<std::int64_t>& reward, std::int64_t times) {
  // Remembered so that the stats are worked out after the whole reward, once, and not for each
  // entry.
  const int level = user.level, weapons = Size(user.weapons);
  List<std::int64_t> booked;
  for (Entry& entry : EntriesOf(reward)) {
    if (entry.isCounted) entry.number *= times;
    // A counted entry is booked once with its multiplied number, an uncounted one once for each
    // time. Three times {BONUS_GOLD, 50} is a single booking of 150, three times a hero is three
    // bookings. With the negative times of Pay an uncounted entry gets no pass: it has to be
    // there, but is not taken.
    for (auto left = entry.isCounted ? 1 : times; left > 0; --left)
      booked = Joined(std::move(booked), Book(entry));
  }
  if (user.level != level)
    realm_.Tell(*this, IAction::UPDATE_POINT_LEVEL, CommonVector({data.numPointLevel}));
  if (user.level != level || Size(user.weapons) != weapons) UpdatePoint();
  return booked;
}

List<std::int64_t> Player::Book(const Entry& thing) {
  const auto kind = thing.kind, number = thing.number;
  const int type = thing.Type(), id = thing.Id();
  switch (kind) {
    case BonusModel::BONUS_GOLD:
      // A price comes with a negative number and must not lower the total of what was ever gained.
      goldGained += std::max<std::int64_t>(number, 0);
      // The received form carries the new balance before the change: paying 300 of 10,000 gold
      // answers the kind, 9,700 and -300.
      return {kind, user.gold += number, number};
    case BonusModel::BONUS_GEM:
      return {kind, user.gem += number, number};
    case BonusModel::BONUS_RUBY:
      return {kind, user.ruby += number, number};
    case BonusModel::BONUS_ITEM:
      return {kind, id, Change(data.items->item, type, id, number), number};
    case BonusModel::BONUS_ITEM_FARM:
      return {kind, type, id, Change(data.aItemFarm, type, id, number), number};
    case BonusModel::BONUS_SHARD:
      return {kind, type, id, Change(data.aItemPiece, type, id, number), number};
    case BonusModel::BONUS_EXP:
      AddExperience(number);
      return {kind, user.level, user.exp, number};
    case BonusModel::BONUS_VIP_EXP:
      user.vip[1] += Int32(number);
      // The last row whose threshold is reached wins, so the rows have to come in rising order of
      // exp.
      for (const Json& row : realm_.Rows("db_vip"))
        if (user.vip[1] >= row["exp"].Int()) user.vip[0] = row["vip"].Int();
      return {kind, user.vip[0], user.vip[1], number};
    case BonusModel::BONUS_ITEM_EQUIPMENT:
      return {kind, AddPiece(thing), thing.names[0], thing.names[1], thing.names[2]};
    default:
      return AddOnce(thing);
  }
}

void Player::AddExperience(std::int64_t number) {
  const auto needed = Numbers(realm_.Setting("config_user")["exp"]);
  user.exp += number;
  // The experience kept is what is left within the current level. With 100, 200 and 400 needed, a
  // gain of 350 at level 1 uses 100 and then 200, and ends at level 3 with 50 left and 6 points to
  // spend. At the highest level nothing is used up any more and it just grows.
  while (user.level < Size(needed) && user.exp >= needed[user.level - 1]) {
    user.exp -= needed[user.level - 1];
    ++user.level;
    data.numPointLevel += kPointsForALevel;
  }
}

std::int64_t Player::AddPiece(const Entry& thing) {
  PbItemEquipment piece;
  piece.itemKey = Int32(thing.names[0]);
  piece.expire = thing.names[1];
  piece.lock = thing.names[2] == 1;
  const Json& row = realm_.Row("db_item_equipment", {{"id", piece.itemKey}});
  const bool isArtifact = SlotEquipType{row["type"].Int()} == SlotEquipType::WEAPON;
  // Set before the points are worked out, because PointOfPiece takes the level.
  piece.level = isArtifact ? 1 : 0;
  piece.point = PointOfPiece(row, piece.level);
  // Counts up for each player on his own, starting at 1, and is what Piece looks for; the kind of
  // equipment is in itemKey.
  piece.id = ++lastPiece_;
  data.itemEquipments->itemEquip.push_back(piece);
  return piece.id;
}

void Player::AddPet(int type, int id) {
  auto& pet = data.aPet.emplace_back();
  pet.id = id;
  pet.type = type;
  SetStars(realm_, pet, 0);
  // Must follow SetStars, since nothing else here gives maxHp a value.
  pet.hp = pet.maxHp;
}

// Who has that monster gets pieces of it. A pet brings what its next star takes: of each rank
// as many of it make a star.
List<std::int64_t> Player::AddAgain(const PbPet& pet) {
  if (PetType{pet.type} == PetType::MONSTER)
    return Book({BonusModel::BONUS_SHARD, static_cast<int>(ShardType::MONSTER_SHARD), pet.id,
                 kPiecesForAMonster},
                1);
  // A pet with all its stars has no next one, so it brings what the last star took.
  const int star = Rules::ItemForStar(std::min(pet.star, Rules::kMostStars - 1));
  const auto rank = realm_.Row("db_pet", {{"id", pet.id}})["rank"].Int64();
  return Book({BonusModel::BONUS_ITEM, star, rank}, 1);
}

// What is there already is told only of weapons, which are counted, and of pets.
List<std::int64_t> Player::AddOnce(const Entry& thing) {
  const int type = thing.Type(), id = thing.Id();
  const auto told = Joined({thing.kind}, thing.names);
  // The kind with its names is both the question to Has and the answer to the client. It has to be
  // asked before the switch adds the thing.
  const bool isNew = !Has(told);
  switch (thing.kind) {
    case BonusModel::BONUS_WEAPON:
      if (isNew) {
        auto& weapon = user.weapons.emplace_back();
        weapon.id = id;
        weapon.level = 1;
        weapon.timeCd = static_cast<float>(realm_.Row("db_weapon", {{"id", id}})["cooldown"].Int());
      }
      // Runs for a new weapon as well, so the first copy is counted like the later ones.
      ++std::ranges::find(user.weapons, id, &PbUserWeapon::id)->number;
      return told;
    case BonusModel::BONUS_PET:
      if (!isNew) return Joined(told, AddAgain(*PetOf(*this, PetType{type}, id)));
      AddPet(type, id);
      return told;
    case BonusModel::BONUS_HERO:
      if (isNew) data.aHero.emplace_back().heroId = id;
      // A hero brings his avatar, even where the hero was there before and only the avatar is
      // lacking. The answer is dropped, so the client is not told of it as a reward.
      AddOnce({BonusModel::BONUS_AVATAR, {static_cast<int>(AvatarType::HERO), id}});
      break;
    case BonusModel::BONUS_AVATAR:
      if (isNew) avatars[AvatarType{type}].push_back(id);
      break;
    case BonusModel::BONUS_SKIN:
      if (isNew) (data.*SkinsOf(type)).push_back(id);
      break;
  }
  return isNew ? told : List<std::int64_t>();
}
