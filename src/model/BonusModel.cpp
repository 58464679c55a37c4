/*
 * Translates rewards between the server's flat number lists, typed entries and displayable items.
 * Each entry is an id followed by a fixed count of numbers from kForms, and a cursor walks the
 * list entry by entry. Previews only fill a BonusModel, while received lists also write to the
 * user's record and the inventory as far as Booked allows. Give books a list and remembers it, so
 * that parsing the same list later does not book it again. The ItemOfEntry overloads then turn
 * entries into items, which are put back into the order of the list.
 */
#include "model/BonusModel.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "engine/Time.h"
#include "model/ItemVipExp.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "net/XSocket.h"

namespace {

using Numbers = List<std::int64_t>;

// How many numbers follow the id of an entry. A received entry has the new totals in front of what
// it adds.
struct Form {
  // Both counts leave out the id itself, so a received gold entry with 2 numbers moves the cursor
  // by 3.
  int id, preview, received;
};
// The counts must match the positions that Add and Receive read. An id without a row, such as 13,
// ends the parsing, because the length of its entry is unknown.
constexpr Form kForms[] = {
    {BonusModel::BONUS_GOLD, 1, 2},    {BonusModel::BONUS_GEM, 1, 2},
    {BonusModel::BONUS_EXP, 1, 3},     {BonusModel::BONUS_ITEM_EQUIPMENT, 3, 4},
    {BonusModel::BONUS_HERO, 1, 1},    {BonusModel::BONUS_ITEM, 2, 3},
    {BonusModel::BONUS_WEAPON, 1, 1},  {BonusModel::BONUS_AVATAR, 2, 2},
    {BonusModel::BONUS_VIP_EXP, 1, 3}, {BonusModel::BONUS_PET, 2, 2},
    {BonusModel::BONUS_SKIN, 2, 2},    {BonusModel::BONUS_ITEM_FARM, 3, 4},
    {BonusModel::BONUS_SHARD, 3, 4},   {BonusModel::BONUS_RUBY, 1, 2}};

// Ruby is the default, so callers may pass only the four currency ids; Add does so.
int CurrencyKey(std::int64_t id) {
  switch (id) {
    case BonusModel::BONUS_GOLD:
      return static_cast<int>(ItemKey::GOLD);
    case BonusModel::BONUS_GEM:
      return static_cast<int>(ItemKey::GEM);
    case BonusModel::BONUS_EXP:
      return static_cast<int>(ItemKey::EXP);
    default:
      return static_cast<int>(ItemKey::RUBY);
  }
}

// The numbers behind an entry's id; throws when the list ends inside it.
struct Arguments {
  // Held by reference, so the list has to outlive this object.
  const Numbers& list;
  // `first` is the position just behind the id, and `count` comes from the entry's Form.
  int first, count;
  bool received;

  std::int64_t At(int i) const { return list[first + i]; }
  int Int(int i) const { return Int32(At(i)); }
  // The amount added is the last number and the new total the one before it. In a received gold
  // entry 1, 500, 20 the player gained 20 and now has 500.
  std::int64_t Added() const { return At(count - 1); }
  // Of received entries; the others have the stated value.
  std::int64_t Total(std::int64_t otherwise) const { return received ? At(count - 2) : otherwise; }
};

// Appends the entry to its list.
void Add(BonusModel& model, std::int64_t id, const Arguments& a, int index) {
  switch (id) {
    case BonusModel::BONUS_GOLD:
    case BonusModel::BONUS_GEM:
    case BonusModel::BONUS_RUBY:
      // A preview carries no total, so -1 is stored as the current number.
      model.m_LstBonusItem.push_back({{index}, CurrencyKey(id), a.Added(), a.Total(-1)});
      break;
    case BonusModel::BONUS_EXP:
      model.m_LstBonusItem.push_back({{index}, CurrencyKey(id), Int32(a.Added()), a.Total(-1)});
      break;
    case BonusModel::BONUS_ITEM_EQUIPMENT: {
      // A received entry starts with the instance id, which shifts the key, expiry and lock flag
      // by one place. The key is at 1 when received and at 0 in a preview, where the instance is
      // -1.
      const int key = a.received ? 1 : 0;
      const int instance = a.received ? a.Int(0) : -1;
      model.m_LstBonusItemEquipment.push_back(
          {{index}, instance, a.Int(key), 0, a.At(key + 1), a.At(key + 2) == 1});
      break;
    }
    case BonusModel::BONUS_HERO:
      model.m_LstBonusHero.push_back({{index}, -1, a.Int(0)});
      break;
    case BonusModel::BONUS_ITEM:
      model.m_LstBonusItem.push_back({{index}, a.Int(0), Int32(a.Added()), Int32(a.Total(-1))});
      break;
    case BonusModel::BONUS_WEAPON:
      // The entry holds only the weapon's key, so the amount is fixed at 1.
      model.m_LstBonusWeapon.push_back({{index}, 1, a.Int(0)});
      break;
    case BonusModel::BONUS_AVATAR:
      model.m_LstBonusAvatar.push_back({{index}, static_cast<AvatarType>(a.Int(0)), a.Int(1)});
      break;
    case BonusModel::BONUS_VIP_EXP:
      model.m_LstBonusVipExp.push_back({{index}, Int32(a.Added()), Int32(a.Total(-1))});
      break;
    case BonusModel::BONUS_PET:
      // The list has the type before the id, but the struct takes the id first, hence the swapped
      // positions.
      model.m_LstBonusPet.push_back({{index}, a.Int(1), static_cast<PetType>(a.Int(0))});
      break;
    case BonusModel::BONUS_SKIN:
      model.m_LstBonusSkin.push_back({{index}, static_cast<SkinType>(a.Int(0)), a.Int(1)});
      break;
    case BonusModel::BONUS_ITEM_FARM:
      model.m_LstBonusItemFarm.push_back({{index},
                                          static_cast<ItemFarmType>(a.Int(0)),
                                          a.Int(1),
                                          Int32(a.Added()),
                                          Int32(a.Total(0))});
      break;
    case BonusModel::BONUS_SHARD:
      model.m_LstBonusShard.push_back({{index},
                                       static_cast<ShardType>(a.Int(0)),
                                       a.Int(1),
                                       Int32(a.Added()),
                                       Int32(a.Total(-1))});
      break;
  }
}

// What is written into the user's record.
enum class Booked { NOTHING, LEVEL, ALL };

// Notes what an entry brings and books its totals. What the tables lack gets no note.
void Receive(BonusModel& model, std::int64_t id, const Arguments& a, Booked booked) {
  // Totals are written only for ALL; LEVEL lets just the player's level through.
  const bool addToInventory = booked == Booked::ALL;
  const auto db = DbManager::GetInstance();
  // The user is dereferenced even when nothing is booked, so it must exist before any received
  // list is read.
  auto& user = *GameContext::Instance().mUser;
  const auto note = [&](const std::string& text, std::string_view sign = " + ") {
    // Amounts of zero or less leave no note.
    if (a.Added() >= 1)
      model.m_ListBonusInfo.push_back(text + std::string(sign) + Decimal(a.Added()));
  };
  // Equipment, heroes, pets and farm items have no case here: they leave no note and change
  // nothing in the user's record.
  switch (id) {
    case BonusModel::BONUS_GOLD:
      note("Gold");
      // The total replaces the old amount instead of being added to it, so booking the same entry
      // twice gives the same gold.
      if (addToInventory) user.gold = a.Total(0);
      break;
    case BonusModel::BONUS_GEM:
      note("Gem");
      if (addToInventory) user.gem = a.Total(0);
      break;
    case BonusModel::BONUS_RUBY:
      note("Ruby");
      if (addToInventory) user.ruby = a.Total(0);
      break;
    case BonusModel::BONUS_EXP:
      // Experience entries hold the level, the new total and the amount added, in that order. The
      // level is taken even when the total is not booked.
      if (booked != Booked::NOTHING) user.level = a.Int(0);
      note("Exp");
      if (addToInventory) user.exp = a.Total(0);
      break;
    case BonusModel::BONUS_ITEM:
      if (const auto item = db->GetItemConsumableCopy(a.Int(0))) note(item->m_NameItem, " +");
      break;
    case BonusModel::BONUS_WEAPON:
      if (const auto row = db->m_ListWeapon.Find(a.Int(0)))
        model.m_ListBonusInfo.push_back("Nhận được phi tiêu " + row->name);
      break;
    case BonusModel::BONUS_AVATAR:
      if (addToInventory)
        BonusModel::UpdateAvatarToGameContext(static_cast<AvatarType>(a.Int(0)), a.Int(1));
      break;
    case BonusModel::BONUS_VIP_EXP:
      note("Vip Exp");
      // The numbers are the VIP level, the new total and the amount added: 3, 250, 50 sets level 3
      // and 250 points.
      if (addToInventory) BonusModel::UpdateVipExpToGameContext(a.Int(0), a.Int(1));
      break;
    case BonusModel::BONUS_SKIN:
      model.m_ListBonusInfo.push_back("Nhận được skin mới");
      break;
    case BonusModel::BONUS_SHARD:
      if (static_cast<ShardType>(a.Int(0)) == ShardType::MONSTER_SHARD) note("Mảnh quái vật", " +");
      break;
  }
}

// Answers null for an id without a row, which the fetch methods report by returning the cursor
// unchanged.
const Form* FormOf(std::int64_t id) {
  const auto* form = std::ranges::find(kForms, id, &Form::id);
  return form == std::end(kForms) ? nullptr : form;
}

// Asks the server for the details of new equipment and pets.
void RequestDetails(const BonusModel& model) {
  auto& session = *Game::Instance().session;
  // Empty lists are not sent. The ids here are instance ids, which only received entries carry.
  if (!model.m_LstBonusItemEquipment.empty()) {
    Numbers ids;
    for (const auto& entry : model.m_LstBonusItemEquipment) ids.push_back(entry.m_ItemId);
    session.GetItemEquipmentInfo(ids);
  }
  List<std::int32_t> animals, monsters;
  // Every pet type other than ANIMAL is asked for as a monster.
  for (const auto& entry : model.m_LstBonusPet)
    (entry.petType == PetType::ANIMAL ? animals : monsters).push_back(entry.petId);
  if (!animals.empty()) session.PetInfo(PetType::ANIMAL, animals);
  if (!monsters.empty()) session.PetInfo(PetType::MONSTER, monsters);
}

void LogBroken(std::string_view line, const Numbers& list) {
  Log::Info(line);
  SharedUtils::PrintList(list, false);
}

int FetchReceived(BonusModel& model, const Numbers& list, int cursor, int index, Booked booked) {
  // The cursor must lie inside the list, as the loop in ReadReceived ensures.
  const Form* form = FormOf(list[cursor]);
  if (!form) return cursor;
  const Arguments arguments{list, cursor + 1, form->received, true};
  // Reading the last number first makes a cut-off entry throw before Receive has written any part
  // of it to the user.
  arguments.Added();  // the whole entry is there
  Receive(model, form->id, arguments, booked);
  Add(model, form->id, arguments, index);
  return cursor + 1 + form->received;
}

Ptr<BonusModel> ReadReceived(const Numbers& list, Booked booked) {
  const auto model = Make<BonusModel>();
  try {
    // The cursor counts numbers and the index counts entries. The index becomes the entry's place,
    // by which the items are sorted later.
    for (int cursor = 0, index = 0; cursor < Size(list); ++index) {
      const int next = FetchReceived(*model, list, cursor, index, booked);
      // An unmoved cursor means an unknown id; without the break the loop would not end.
      if (next == cursor) {
        LogBroken("------ Error parsing bonus received 1", list);
        break;
      }
      cursor = next;
    }
    // Runs after all entries are collected, and also after the break above with those read so far.
    // An exception skips it.
    if (booked == Booked::ALL) PlayerInventory::Instance().UpdateFromBonusModel(*model);
  } catch (const std::exception&) {
    LogBroken("------ Error parsing bonus received 2", list);
  }
  // A list that was already booked asks for nothing. This check stands outside the try block, so a
  // broken list still requests details for the entries that were read.
  if (booked != Booked::NOTHING && model->HasGreaterThanZeroItem()) RequestDetails(*model);
  // Called in every case, even when nothing was booked.
  CallCopy(Game::Instance().updateResource);
  return model;
}

// ---- The items that entries stand for; none where the tables lack them

Ptr<ItemsModel> WithNumber(const Ptr<ItemsModel>& item, std::int64_t number) {
  // Passes null through, so callers can hand over a lookup's result directly.
  if (item) item->m_Number = number;
  return item;
}

Ptr<ItemsModel> ItemOfEntry(const BonusAvatar& entry) {
  const auto avatar = Make<ItemAvatar>();
  avatar->m_AvatarType = entry.m_TypeAvatar;
  avatar->m_Id = entry.m_AvatarId;
  avatar->m_IsHasItem = true;
  // The item is returned even if no row matches; it then merely keeps its default description.
  for (const auto& row : DbManager::GetInstance()->GetListItemAvatar())
    if (row->m_AvatarType == avatar->m_AvatarType && row->m_Id == avatar->m_Id)
      avatar->m_ItemDesc = row->m_ItemDesc;
  return avatar;
}

Ptr<ItemsModel> ItemOfEntry(const BonusVipExp& entry) {
  const auto exp = Make<ItemVipExp>();
  exp->m_ExpValue = entry.m_NumberAdd;
  return exp;
}

Ptr<ItemsModel> ItemOfEntry(const BonusWeapon& entry) {
  const auto weapon = Make<ItemWeapon>(entry.m_WeaponKey);
  // An item without its weapon data is left out of the results.
  if (!weapon->weapon) return nullptr;
  weapon->m_IsHasItem = true;
  return WithNumber(weapon, entry.m_NumberAdd);
}

Ptr<ItemsModel> ItemOfEntry(const BonusItemConsumable& entry) {
  // Currencies come this way too, since Add stores them under the keys from CurrencyKey.
  return WithNumber(DbManager::GetInstance()->GetItemConsumableCopy(entry.m_ItemKey),
                    entry.m_NumberAdd);
}

Ptr<ItemsModel> ItemOfEntry(const BonusShard& entry) {
  return WithNumber(DbManager::GetInstance()->GetItemShardByKeyAndType(
                        static_cast<int>(entry.m_Type), entry.m_ItemKey),
                    entry.m_NumberAdd);
}

Ptr<ItemsModel> ItemOfEntry(const BonusItemEquipment& entry) {
  const auto item = DbManager::GetInstance()->GetItemEquipmentCopy(entry.m_ItemKey);
  if (!item) return nullptr;
  item->m_IsHasItem = true;
  item->m_Number = 1;
  item->m_Id = entry.m_ItemId;
  item->m_Level = entry.m_Level;
  item->m_TimeExpire = entry.m_TimeExpire;
  item->m_IsLock = entry.isLock;
  // An expiry of -1 does not count as expired, but 0 and other negative values do.
  item->m_IsExpired = entry.m_TimeExpire <= 0 && entry.m_TimeExpire != -1;
  return item;
}

Ptr<ItemsModel> ItemOfEntry(const BonusHero& entry) {
  const auto hero = DbManager::GetInstance()->GetHeroModelById(entry.m_ItemKey);
  if (hero) hero->m_IsHasHero = true;
  return hero;
}

Ptr<ItemsModel> ItemOfEntry(const BonusItemFarm& entry) {
  static constexpr const char* kKinds[] = {"", "Seed", "Agricultual", "Tool", "Food"};
  const int type = static_cast<int>(entry.m_Type);
  // Keeps the index within kKinds and turns away NONE and unknown types before the lookup.
  if (type < 1 || type > 4) return nullptr;
  const auto item = ItemFarmModel::Held(entry.m_Type, entry.m_ItemKey, entry.m_NumberAdd);
  if (!item)
    Log::Error(Format("ERROR: -------- Item {0} ID: {1} is NULL", kKinds[type], entry.m_ItemKey));
  return item;
}

Ptr<ItemsModel> ItemOfEntry(const BonusPet& entry) {
  const auto db = DbManager::GetInstance();
  if (entry.petType != PetType::ANIMAL) {
    const auto enemy = db->GetEnemyById(entry.petId);
    // Pets that are not animals are built from the enemy tables and keep the entry's type.
    return enemy ? Make<PetModel>(*enemy, entry.petType) : nullptr;
  }
  const auto pet = db->GetPetById(entry.petId);
  if (pet) pet->m_PetType = PetType::ANIMAL;
  return pet;
}

Ptr<ItemsModel> ItemOfEntry(const BonusSkin& entry) {
  const auto db = DbManager::GetInstance();
  // Only these three kinds have an item to show. Other skins give null and are dropped from the
  // item lists, although IsEmpty still counts them.
  switch (entry.m_ItemType) {
    case SkinType::TRAIL:
      return db->GetItemTrailById(entry.m_ItemId);
    case SkinType::CHAT_FRAME:
      return db->GetItemChatFrameById(entry.m_ItemId);
    case SkinType::DAMAGE:
      return db->GetItemDameSkinById(entry.m_ItemId);
    default:
      return nullptr;
  }
}

template <class Entries>
bool AddsAny(const Entries& entries) {
  return std::ranges::any_of(entries, [](const auto& entry) { return entry.m_NumberAdd >= 1; });
}

}  // namespace

int BonusModel::FetchBonusItemPreview(BonusModel& model, const List<std::int64_t>& list,
                                      int cursorIndex, int rewardIndex) {
  const Form* form = FormOf(list[cursorIndex]);
  if (!form) return cursorIndex;
  // A list that ends inside the entry throws while the numbers are being read, before anything is
  // appended.
  Add(model, form->id, {list, cursorIndex + 1, form->preview, false}, rewardIndex);
  return cursorIndex + 1 + form->preview;
}

int BonusModel::FetchBonusItemReceived(BonusModel& model, const List<std::int64_t>& list,
                                       int cursorIndex, int rewardIndex, bool addBonusToInventory) {
  // Even without booking to the inventory the level is written. This fetches one entry only:
  // updating PlayerInventory and requesting details happen in ReadReceived, not here.
  return FetchReceived(model, list, cursorIndex, rewardIndex,
                       addBonusToInventory ? Booked::ALL : Booked::LEVEL);
}

Ptr<BonusModel> BonusModel::ParseBonusPreview(const List<std::int64_t>& list) {
  const auto model = Make<BonusModel>();
  try {
    for (int cursor = 0, index = 0; cursor < Size(list); ++index) {
      const int next = FetchBonusItemPreview(*model, list, cursor, index);
      // An unknown id ends the preview; the entries before it stay in the model.
      if (next == cursor) {
        Log::Info("rewardIndex = " + Decimal(index + 1));
        LogBroken("------ Error parsing bonus preview 1", list);
        break;
      }
      cursor = next;
    }
  } catch (const std::exception&) {
    LogBroken("------ Error parsing bonus preview 2", list);
  }
  return model;
}

Ptr<BonusModel> BonusModel::ParseBonusReceived(const List<std::int64_t>& list,
                                               bool addBonusToInventory) {
  // A list that Give has booked is only parsed again for its entries and notes, so the user's
  // record stays untouched.
  if (PlayerInventory::Instance().IsGiven(list)) return ReadReceived(list, Booked::NOTHING);
  return ReadReceived(list, addBonusToInventory ? Booked::ALL : Booked::LEVEL);
}

void BonusModel::Give(const List<std::int64_t>& list) {
  // What comes while the tables are made is among the holdings, which are asked for next.
  if (list.empty() || DbManager::GetInstance()->IsDecoding()) return;
  ReadReceived(list, Booked::ALL);
  // Remembered so that ParseBonusReceived recognises the list when it is parsed for display.
  PlayerInventory::Instance().RememberReward(list);
}

Ptr<BonusModel> BonusModel::RandomBonus(int numBonus) {
  // Zero or a negative count asks for a random number of entries.
  if (numBonus <= 0) numBonus = Random::Int(2, 7);
  Numbers list;
  for (int i = 0; i < numBonus; ++i) {
    // Writes the preview form, an id and one amount, so the result is only shown and not booked.
    list.push_back(BONUS_GOLD);
    list.push_back(Random::Int(10000, 20000));
  }
  return ParseBonusPreview(list);
}

List<Ptr<ItemsModel>> BonusModel::ToListItemsModelObject(bool getNegativeItemNumber) const {
  List<std::pair<int, Ptr<ItemsModel>>> byPlace;
  // Collects the items of one typed list with their places. Entries refused by `counts` or without
  // an item are skipped.
  const auto take = [&](const auto& entries, auto counts) {
    for (const auto& entry : entries)
      if (counts(entry))
        if (auto item = ItemOfEntry(entry)) byPlace.emplace_back(entry.m_IndexReward, item);
  };
  const auto all = [](const auto&) { return true; };
  // With the flag set, zero and negative amounts pass as well.
  const auto added = [&](const auto& entry) {
    return getNegativeItemNumber || entry.m_NumberAdd >= 1;
  };
  take(m_LstBonusAvatar, all);
  take(m_LstBonusVipExp, all);
  take(m_LstBonusWeapon, all);
  take(m_LstBonusItem, added);
  take(m_LstBonusShard, added);
  take(m_LstBonusItemEquipment, all);
  take(m_LstBonusHero, all);
  take(m_LstBonusItemFarm, added);
  take(m_LstBonusPet, all);
  take(m_LstBonusSkin, all);
  // The typed lists were read one after another, which mixes up the original order. With gold at
  // 0, a pet at 1 and a consumable at 2, they are collected as 0, 2, 1 and sorted back to 0, 1, 2.
  // Equal places keep the order of the calls above.
  std::ranges::stable_sort(byPlace, {}, [](const auto& item) { return item.first; });

  List<Ptr<ItemsModel>> items;
  for (auto& [place, item] : byPlace) items.push_back(std::move(item));
  return items;
}

List<Ptr<Record>> BonusModel::ToListModelObject(bool getNegativeItemNumber) const {
  const auto items = ToListItemsModelObject(getNegativeItemNumber);
  return {items.begin(), items.end()};
}

// Counts entries without looking at amounts or tables, so the result can be larger than the list
// of items to show.
int BonusModel::GetTotalItemForIterate() const {
  return Size(m_LstBonusItemEquipment) + Size(m_LstBonusHero) + Size(m_LstBonusItem) +
         Size(m_LstBonusWeapon) + Size(m_LstBonusAvatar) + Size(m_LstBonusVipExp) +
         2 * Size(m_LstBonusPet) + Size(m_LstBonusSkin) + Size(m_LstBonusItemFarm) +
         Size(m_LstBonusShard);
}

bool BonusModel::IsEmpty() const {
  // These kinds count by their presence alone, VIP points included whatever their amount. The
  // kinds below need at least one entry that adds 1 or more.
  if (!m_LstBonusItemEquipment.empty() || !m_LstBonusSkin.empty() || !m_LstBonusHero.empty() ||
      !m_LstBonusPet.empty() || !m_LstBonusAvatar.empty() || !m_LstBonusVipExp.empty())
    return false;
  return !AddsAny(m_LstBonusShard) && !AddsAny(m_LstBonusItem) && !AddsAny(m_LstBonusWeapon) &&
         !AddsAny(m_LstBonusItemFarm);
}

std::int32_t BonusModel::GetNumberBonusItemConsumByKey(std::int32_t itemKey) const {
  // Amounts are not summed: if a key appears with 3 and again with 5, the answer is 3. Currencies
  // can be looked up by their ItemKey as well.
  const auto found = std::ranges::find(m_LstBonusItem, itemKey, &BonusItemConsumable::m_ItemKey);
  return found == m_LstBonusItem.end() ? 0 : Int32(found->m_NumberAdd);
}

std::int32_t BonusModel::GetNumberBonusItemShardByKey(std::int32_t itemKey) const {
  // Only the key is compared; the shard's type plays no part.
  const auto found = std::ranges::find(m_LstBonusShard, itemKey, &BonusShard::m_ItemKey);
  return found == m_LstBonusShard.end() ? 0 : found->m_NumberAdd;
}

std::int32_t BonusModel::GetNumberBonusItemFarmByTypeKey(ItemFarmType type,
                                                         std::int32_t itemKey) const {
  const auto found = std::ranges::find_if(m_LstBonusItemFarm, [&](const BonusItemFarm& entry) {
    // Farm keys are matched together with their type.
    return entry.m_Type == type && entry.m_ItemKey == itemKey;
  });
  return found == m_LstBonusItemFarm.end() ? 0 : found->m_NumberAdd;
}

void BonusModel::UpdateAvatarToGameContext(AvatarType type, std::int32_t avatarId) {
  auto& avatars = GameContext::Instance().mUser->m_LstAvatar;
  const auto found = avatars.find(static_cast<std::int32_t>(type));
  // An avatar already in the list is not added twice. A type that has no list in the user's record
  // is ignored, and no list is created for it.
  if (found != avatars.end() && std::ranges::count(found->second, avatarId) == 0)
    found->second.push_back(avatarId);
}

void BonusModel::UpdateVipExpToGameContext(std::int32_t levelVip, std::int32_t vipExp) {
  auto& user = *GameContext::Instance().mUser;
  // Both values are new totals that replace the old ones, not amounts to add.
  user.levelVip = levelVip;
  user.vipExp = vipExp;
}
