/*
 * Keeps what the player owns in one list per kind, whose entries are shared objects, so a change
 * made through a query's answer changes the inventory itself. A setter that takes a key or an id
 * looks for the held entry first; when there is none it takes a row from DbManager, or builds an
 * object, fills in the count, id or level and adds it. Weapons differ: they are built from cached
 * server records on first use. A reward enters through UpdateFromBonusModel, which hands its parts
 * to the setters of their kinds. Worn equipment is recorded twice, as a mark on the piece and as
 * an id in the hero's list, and both have to change together. The setters that take whole lists
 * append without looking for duplicates, so ClearUserData belongs before a fresh load.
 */
#include "model/PlayerInventory.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "net/XSocket.h"

namespace {

// The result is a new list, but its entries point to the held things. The update methods rely on
// this: they write through the result and so change the inventory.
template <class T, class Condition>
List<Ptr<T>> All(const List<Ptr<T>>& store, Condition condition) {
  List<Ptr<T>> found;
  for (const auto& item : store)
    if (condition(*item)) found.push_back(item);
  return found;
}

// Puts the replacement in the place of each matching entry, so the order stays. A Ptr taken
// earlier still leads to the old object, which is then no longer part of the inventory. Nothing is
// added when no entry matches.
template <class T, class Condition>
void ReplaceAll(List<Ptr<T>>& store, const Ptr<T>& replacement, Condition condition) {
  for (auto& item : store)
    if (condition(*item)) item = replacement;
}

template <class T>
void Append(List<Ptr<T>>& store, const List<Ptr<T>>& items) {
  store.insert(store.end(), items.begin(), items.end());
}

// An item that is not in the store, an empty Ptr among them, ends the search at the end and
// changes nothing.
template <class T>
void Remove(List<Ptr<T>>& store, const Ptr<T>& item) {
  const auto found = std::ranges::find(store, item);
  if (found != store.end()) store.erase(found);
}

// Sets the count of a held thing, which goes when nothing is left of it. False when it is not held
// and has to be added.
template <class T>
bool SetCount(List<Ptr<T>>& store, const Ptr<T>& held, std::int64_t number) {
  // Not held and nothing to hold counts as done, so a total of 0 for an unknown thing neither adds
  // an entry nor logs an error in the callers.
  if (!held) return number <= 0;
  // Written before the removal too, so whoever still keeps a Ptr to the thing reads the last total
  // and not the old one.
  held->m_Number = number;
  if (number <= 0) Remove(store, held);
  return true;
}

auto WithKey(int key) {
  return [key](const ItemsModel& item) { return item.m_ItemKey == key; };
}
// For equipment the key names the table row and the id the single piece. Two pieces can share a
// key, so pieces are looked up by id.
auto WithId(int id) {
  return [id](const ItemsModel& item) { return item.m_Id == id; };
}
auto Shard(ShardType type, int key) {
  return [=](const ItemShardModel& s) { return s.m_ItemType == type && s.m_ItemKey == key; };
}
auto Pet(int id, PetType type) {
  return [=](const PetModel& pet) { return pet.m_Id == id && pet.m_PetType == type; };
}

std::int64_t CountOf(const Ptr<ItemsModel>& item) { return item ? item->m_Number : 0; }

// Highest m_Rank first. The sort is stable, so entries of equal rank keep the order in which they
// were added.
void SortConsumables(List<Ptr<ItemConsumable>>& store) {
  std::ranges::stable_sort(store, std::greater(), [](const auto& item) { return item->m_Rank; });
}
// Compares the rank and, only when that is equal, the level, both from high to low: rank 4 level 1
// comes before rank 3 level 20, and that before rank 3 level 10.
void SortEquipment(List<Ptr<ItemEquipmentModel>>& store) {
  std::ranges::stable_sort(store, std::greater(),
                           [](const auto& item) { return std::pair(item->m_Rank, item->m_Level); });
}

// What counts as a total of the user, not as a thing held.
bool IsCurrency(int itemKey) {
  const auto key = static_cast<ItemKey>(itemKey);
  return key == ItemKey::GOLD || key == ItemKey::GEM || key == ItemKey::RUBY;
}

// The look for a held id comes first, so a cosmetic given twice stays one entry. The error is
// logged only for an id that is neither held nor in the table.
template <class T>
void AddCosmetic(List<Ptr<T>>& store, int id, const Ptr<T>& row, std::string_view kind) {
  if (First(store, WithId(id))) return;
  if (row)
    store.push_back(row);
  else
    Log::Error(Format("{0} ID: {1} null", kind, id));
}

// The name is picked by the number of the type, so a type added to FarmStore needs its name here
// at the matching place. The callers come here only after FarmStore has accepted the type, which
// keeps the index within the names.
void LogMissing(ItemFarmType type, int itemKey) {
  static constexpr const char* kKinds[] = {"", "Seed", "Agricultual", "Farm Tool", "Farm Food"};
  Log::Error(
      Format("ERROR: -------- Item {0} ID: {1} is NULL", kKinds[static_cast<int>(type)], itemKey));
}

}  // namespace

// Goes further than ClearUserData: weapons, packs and the remembered rewards are emptied only
// here, since they are not part of what that method clears.
void PlayerInventory::ClearInventory() {
  ClearUserData();
  SetWeaponCache({});
  m_ListItemIAP.clear();
  given_.clear();
}

void PlayerInventory::ClearUserData() {
  m_ListItemConsumable.clear();
  m_ListItemEquipment.clear();
  m_ListItemSeedModel.clear();
  m_ListItemAgricultualModel.clear();
  m_ListItemFarmToolModel.clear();
  m_ListItemFarmFoodModel.clear();
  m_ListItemDameModel.clear();
  m_ListItemChatFrameModel.clear();
  m_ListItemTrailModel.clear();
  m_ListHeroModel.clear();
  m_ListItemShardModel.clear();
  m_ListPetModel.clear();
}

// ---- Weapons

void PlayerInventory::SetWeaponCache(const List<PbUserWeapon>& records) {
  pbWeapons = records;
  m_ListItemWeapon.clear();
}

// An empty list is the sign that nothing was built yet. Once it holds a weapon the records are not
// read again until SetWeaponCache empties it, so later changes go to the built weapons and not to
// pbWeapons.
List<Ptr<ItemWeapon>>& PlayerInventory::Weapons() {
  if (m_ListItemWeapon.empty())
    for (const PbUserWeapon& record : pbWeapons)
      m_ListItemWeapon.push_back(Make<ItemWeapon>(record));
  return m_ListItemWeapon;
}

// Replaces the whole object of a held weapon, count and marks included. A record of a weapon that
// is not held is passed over.
void PlayerInventory::UpdateWeaponInfo(const List<PbUserWeapon>& records) {
  for (const PbUserWeapon& record : records)
    ReplaceAll(Weapons(), Make<ItemWeapon>(record), WithId(record.id));
}

// numberAdd is a difference, not a total: with 3 held, a call with 2 leaves 5.
void PlayerInventory::SetItemWeapon(int weaponId, int numberAdd) {
  if (const auto held = First(GetListWeapon(), WithId(weaponId))) {
    held->m_Number += numberAdd;
    return;
  }
  const auto weapon = Make<ItemWeapon>(weaponId);
  // Without its table row the new object has no weapon data; such an id is neither added nor asked
  // about.
  if (!weapon->weapon) return;
  weapon->m_IsHasItem = true;
  weapon->m_Number = numberAdd;
  // Goes through Weapons() and not to the member. A push into a list not yet built would make it
  // non-empty, and the cached records would never be read. The weapon is added before its details
  // are asked for, because UpdateWeaponInfo only replaces held ones.
  Weapons().push_back(weapon);
  Game::Instance().session->GetWeaponInfo(weaponId);
}

void PlayerInventory::UpdateBlessToWeapon(int weaponId, int bless) {
  for (const auto& weapon : All(GetListWeapon(), WithId(weaponId))) weapon->m_BlessNum = bless;
}

// Writes the mark of each held weapon, so the list has to be the full set: a weapon left out loses
// its mark, and an empty list clears them all.
void PlayerInventory::UpdateIsArenaEquipToListWeapon(const List<int>& weaponIds) {
  for (const auto& weapon : GetListWeapon())
    weapon->m_IsSetInArena = std::ranges::count(weaponIds, weapon->m_Id) > 0;
}

// Counts entries and not copies: one weapon with an m_Number of 5 counts as 1.
int PlayerInventory::GetNumberWeaponInRank(int rank) {
  return Size(All(GetListWeapon(), [rank](const ItemWeapon& weapon) {
    return static_cast<int>(weapon.m_Rank) == rank;
  }));
}

bool PlayerInventory::IsHasAllWeaponOfRank(int rank) { return GetNumberWeaponInRank(rank) == 5; }

List<Ptr<ItemWeapon>> PlayerInventory::GetListWeaponEquip() {
  List<Ptr<ItemWeapon>> equipped;
  const auto& slots = GameContext::Instance().mUser->weaponEquip;
  // The slots come as pairs of numbers with the weapon id in front. For five numbers the loop
  // reads places 0 and 2 and leaves the unpaired last one out.
  for (int i = 0; i + 1 < Size(slots); i += 2)
    equipped.push_back(First(GetListWeapon(), WithId(slots[i])));
  return equipped;
}

Ptr<ItemWeapon> PlayerInventory::GetItemWeapon(int itemId) {
  const auto held = First(GetListWeapon(), WithId(itemId));
  // The object made here is not put into the list, so changes to it do not reach the inventory.
  return held ? held : Make<ItemWeapon>(itemId);
}

Ptr<ItemWeapon> PlayerInventory::GetItemWeapon1(int itemId) {
  const auto held = First(GetListWeapon(), WithId(itemId));
  return held ? held : Make<ItemWeapon>();
}

// ---- Consumables

void PlayerInventory::SetItemConsum(int itemKey, std::int64_t numberCurrent) {
  // A new count does not move an entry in the rank order, so a held one needs no sort and the
  // method can end here.
  if (SetCount(m_ListItemConsumable, GetItemConsumModelByKey(itemKey), numberCurrent)) return;
  if (const auto item = DbManager::GetInstance()->GetItemConsumableCopy(itemKey)) {
    item->m_Number = numberCurrent;
    m_ListItemConsumable.push_back(item);
  } else {
    Log::Info("--- Set invalid item to inventory : " + Decimal(itemKey));
  }
  SortConsumables(m_ListItemConsumable);
}

// Takes a difference where SetItemConsum takes a total: with 10 held, 5 gives 15 here and 5 there.
void PlayerInventory::AddItemConsumable(int itemKey, std::int64_t numberAdd) {
  if (const auto held = GetItemConsumModelByKey(itemKey)) {
    held->m_Number += numberAdd;
  } else if (const auto item = DbManager::GetInstance()->GetItemConsumableCopy(itemKey)) {
    item->m_Number = numberAdd;
    m_ListItemConsumable.push_back(item);
  }
}

void PlayerInventory::RemoveItemConsumable(int itemKey, int numberRemove) {
  if (const auto held = GetItemConsumModelByKey(itemKey)) held->m_Number -= numberRemove;
}

// The item must not be empty, since its key is read to find the entry it replaces.
void PlayerInventory::UpdateItemConsum(const Ptr<ItemConsumable>& item) {
  ReplaceAll(m_ListItemConsumable, item, WithKey(item->m_ItemKey));
}

// Currencies are left out because they are totals of the user. Keys already held are not looked
// for, so loading the same items twice without ClearUserData would leave two entries for a key.
void PlayerInventory::SetItemConsumModels(const List<Ptr<ItemConsumable>>& items) {
  Append(m_ListItemConsumable,
         All(items, [](const ItemConsumable& item) { return !IsCurrency(item.m_ItemKey); }));
  SortConsumables(m_ListItemConsumable);
}

List<Ptr<ItemConsumable>> PlayerInventory::GetListItemConsumByType(int type) const {
  return All(m_ListItemConsumable, [type](const ItemConsumable& item) {
    return static_cast<int>(item.m_ItemType) == type;
  });
}

List<Ptr<ItemConsumable>> PlayerInventory::GetListItemConsumBuff() const {
  return GetListItemConsumByType(static_cast<int>(ItemType::ITEM_USE));
}

List<Ptr<ItemConsumable>> PlayerInventory::GetListItemConsumCanShowBag() const {
  return All(m_ListItemConsumable, [](const ItemConsumable& item) { return item.m_IsShowBag; });
}

Ptr<ItemConsumable> PlayerInventory::GetItemConsumModelByKey(int itemKey) const {
  return First(m_ListItemConsumable, WithKey(itemKey));
}

std::int64_t PlayerInventory::GetNumberItemConsum(int itemKey) const {
  return CountOf(GetItemConsumModelByKey(itemKey));
}

// ---- Equipment

void PlayerInventory::SetItemEquipment(const BonusItemEquipment& entry) {
  // The id is the identity of a piece. One that is already held keeps its level and marks, even if
  // the entry tells another level.
  if (GetItemEquipmentById(entry.m_ItemId)) return;
  if (const auto item = DbManager::GetInstance()->GetItemEquipmentCopy(entry.m_ItemKey)) {
    item->m_Id = entry.m_ItemId;
    item->m_IsHasItem = true;
    // Each piece has an entry of its own, so the count is 1 and a second piece of the same key
    // becomes a second entry.
    item->m_Number = 1;
    item->m_Level = entry.m_Level;
    m_ListItemEquipment.push_back(item);
  } else {
    Log::Info("--- Set invalid item equipment to inventory : " + Decimal(entry.m_ItemKey));
  }
  SortEquipment(m_ListItemEquipment);
}

void PlayerInventory::AddItemEquipment(const Ptr<ItemEquipmentModel>& item) {
  m_ListItemEquipment.push_back(item);
}

void PlayerInventory::RemoveItemEquipment(int id) {
  Remove(m_ListItemEquipment, GetItemEquipmentById(id));
}

void PlayerInventory::UpdateItemEquipment(const Ptr<ItemEquipmentModel>& item) {
  ReplaceAll(m_ListItemEquipment, item, WithId(item->m_Id));
}

void PlayerInventory::UpdateBlessItemEquip(int id, int blessNum) {
  for (const auto& item : All(m_ListItemEquipment, WithId(id))) item->m_BlessNum = blessNum;
}

// Only 1 locks; any other number unlocks.
void PlayerInventory::UpdateLockStatusOfItemEquipment(int id, int statusLock) {
  for (const auto& item : All(m_ListItemEquipment, WithId(id))) item->m_IsLock = statusLock == 1;
}

void PlayerInventory::UpdateLockDestroyOfItemEquipment(int id, int statusLock) {
  for (const auto& item : All(m_ListItemEquipment, WithId(id)))
    item->m_IsLockDestroy = statusLock == 1;
}

void PlayerInventory::SetItemEquipmentModels(const List<Ptr<ItemEquipmentModel>>& items) {
  Append(m_ListItemEquipment, items);
  SortEquipment(m_ListItemEquipment);
}

// Makes the given ids the whole outfit of the hero. Say hero 1 wears 5 and 7, hero 2 wears 9, and
// the ids are 7 and 9: the first loop takes 5 and 7 off, the second puts 7 back, takes 9 from hero
// 2 and gives it to hero 1. Piece 5 ends unmarked. An unknown hero changes nothing.
void PlayerInventory::UpdateHeroItemEquipment(const List<std::int64_t>& ids, int heroId) {
  const auto hero = GetHeroModel(heroId);
  if (!hero) return;
  // Runs over a copy, because TakeOffItemEquipment erases from the very list that is being read.
  for (const int id : List<std::int32_t>(*hero->m_ListItemEquipedId)) TakeOffItemEquipment(id);
  for (const auto id : ids) {
    // Clears the id from all heroes first, so a piece has one wearer at most and an id given twice
    // is listed once. It also clears the mark, so the mark has to be set after this call.
    TakeOffItemEquipment(Int32(id));
    hero->m_ListItemEquipedId->push_back(Int32(id));
    // The id is listed even when the piece is not in the inventory; only the mark needs the piece.
    if (const auto item = GetItemEquipmentById(Int32(id))) item->m_IsEquip = true;
  }
}

// Searches all heroes, so the caller need not know the wearer. Both records of the wearing, the
// hero's list and the mark, are cleared here.
void PlayerInventory::TakeOffItemEquipment(int id) {
  for (const auto& hero : m_ListHeroModel) std::erase(*hero->m_ListItemEquipedId, id);
  if (const auto item = GetItemEquipmentById(id)) item->m_IsEquip = false;
}

Ptr<ItemEquipmentModel> PlayerInventory::GetItemEquipmentById(int id) const {
  return First(m_ListItemEquipment, WithId(id));
}

List<Ptr<ItemEquipmentModel>> PlayerInventory::GetListItemEquipmentEquiped() const {
  return All(m_ListItemEquipment, [](const ItemEquipmentModel& item) { return item.m_IsEquip; });
}

List<Ptr<ItemEquipmentModel>> PlayerInventory::GetListItemEquipmentUnEquip() const {
  return All(m_ListItemEquipment, [](const ItemEquipmentModel& item) { return !item.m_IsEquip; });
}

// Asks for both records: a piece that is listed by the hero but not marked as worn is left out.
List<Ptr<ItemEquipmentModel>> PlayerInventory::GetListItemEquipmentEquipedByHero(
    const HeroModel& hero) const {
  return All(m_ListItemEquipment, [&](const ItemEquipmentModel& item) {
    return item.m_IsEquip && std::ranges::count(*hero.m_ListItemEquipedId, item.m_Id) > 0;
  });
}

List<std::int32_t> PlayerInventory::GetListIdItemEquipInAllHero() const {
  List<std::int32_t> ids;
  for (const auto& hero : m_ListHeroModel)
    ids.insert(ids.end(), hero->m_ListItemEquipedId.begin(), hero->m_ListItemEquipedId.end());
  return ids;
}

// ---- Farm items

List<Ptr<ItemFarmModel>>* PlayerInventory::FarmStore(ItemFarmType type) {
  switch (type) {
    case ItemFarmType::SEED:
      return &m_ListItemSeedModel;
    case ItemFarmType::AGRICULTUAL:
      return &m_ListItemAgricultualModel;
    case ItemFarmType::TOOL:
      return &m_ListItemFarmToolModel;
    case ItemFarmType::FOOD:
      return &m_ListItemFarmFoodModel;
    default:
      return nullptr;
  }
}

void PlayerInventory::SetItemFarmModel(ItemFarmType farmType, int itemKey,
                                       std::int64_t numberCurrent) {
  auto* store = FarmStore(farmType);
  // The order matters: the store is tested before it is read. SetCount then deals with a held
  // item, and with a total of 0 or less for one that is not held.
  if (!store || SetCount(*store, First(*store, WithKey(itemKey)), numberCurrent)) return;
  if (farmType == ItemFarmType::AGRICULTUAL)
    Log::Info("m_ListDataItemAgricultual : " +
              Decimal(Size(DbManager::GetInstance()->m_ListDataItemAgricultual)));
  if (const auto item = ItemFarmModel::Held(farmType, itemKey, numberCurrent))
    store->push_back(item);
  else
    LogMissing(farmType, itemKey);
}

// Appends the item as it is, with no look for an empty Ptr or a key already held. AddHeldFarmItem
// makes sure of the first before it calls.
void PlayerInventory::SetItemFarmModel(ItemFarmType farmType, const Ptr<ItemFarmModel>& item) {
  if (auto* store = FarmStore(farmType)) store->push_back(item);
}

void PlayerInventory::AddHeldFarmItem(const PbItemFarm& held) {
  const auto type = static_cast<ItemFarmType>(held.type);
  if (!FarmStore(type)) return;
  if (const auto item = ItemFarmModel::Held(type, held.id, held.number))
    SetItemFarmModel(type, item);
  else
    LogMissing(type, held.id);
}

// An unknown type answers nullptr, while a known type with nothing in it answers an empty list, so
// callers have to test the Ptr before they read it.
Ptr<List<Ptr<ItemFarmModel>>> PlayerInventory::GetListItemFarmModelByType(int type) const {
  const auto* store = FarmStore(static_cast<ItemFarmType>(type));
  if (!store) return nullptr;
  return Make<List<Ptr<ItemFarmModel>>>(All(*store, [](const ItemFarmModel& item) {
    // The cast gives nullptr for whatever is not a seed, and such items are kept; only seeds with
    // isTree set are dropped.
    const auto* seed = dynamic_cast<const ItemSeedModel*>(&item);
    return !seed || !seed->isTree;
  }));
}

List<Ptr<ItemFarmToolModel>> PlayerInventory::GetFarmToolItem(int itemFarmToolType) const {
  List<Ptr<ItemFarmToolModel>> tools;
  for (const auto& item : m_ListItemFarmToolModel)
    if (const auto tool = item.As<ItemFarmToolModel>();
        tool && static_cast<int>(tool->m_ToolType) == itemFarmToolType)
      tools.push_back(tool);
  return tools;
}

// The same tools as GetFarmToolItem, put into a list of the base type, since a list of one Ptr
// type does not convert to a list of another by itself.
List<Ptr<ItemFarmModel>> PlayerInventory::GetListItemFarmToolByTypeTool(int type) const {
  const auto tools = GetFarmToolItem(type);
  return {tools.begin(), tools.end()};
}

Ptr<ItemFarmModel> PlayerInventory::GetItemFarmByTypeKey(int type, int itemKey) const {
  const auto* store = FarmStore(static_cast<ItemFarmType>(type));
  return store ? First(*store, WithKey(itemKey)) : nullptr;
}

// Finds the held counterpart of an item that may come from elsewhere, such as a table row, by its
// type and key.
Ptr<ItemFarmModel> PlayerInventory::GetItemFarm(const Ptr<ItemFarmModel>& item) const {
  return item ? GetItemFarmByTypeKey(static_cast<int>(item->m_TypeFarm), item->m_ItemKey) : nullptr;
}

std::int64_t PlayerInventory::GetNumberItemFarmInvenByKeyAndType(int type, int itemKey) const {
  return CountOf(GetItemFarmByTypeKey(type, itemKey));
}

// ---- Pieces

void PlayerInventory::SetItemShard(int type, int itemKey, int numberCurrent) {
  if (SetCount(m_ListItemShardModel, GetItemShardByTypeAndKey(type, itemKey), numberCurrent))
    return;
  if (const auto item = DbManager::GetInstance()->GetItemShardByKeyAndType(type, itemKey)) {
    item->m_Number = numberCurrent;
    m_ListItemShardModel.push_back(item);
  } else {
    Log::Info("--- Set invalid item to inventory : " + Decimal(itemKey));
  }
}

// Takes m_Id and not the key. The entry stays when its count falls to 0; it goes when SetItemShard
// is given a total of 0.
void PlayerInventory::RemoveItemShard(int id, int numberRemove) {
  if (const auto held = First(m_ListItemShardModel, WithId(id))) held->m_Number -= numberRemove;
}

// Matches by id and type, while the look-ups by type use the key. The item must not be empty.
void PlayerInventory::UpdateItemShard(const Ptr<ItemShardModel>& item) {
  ReplaceAll(m_ListItemShardModel, item, [&](const ItemShardModel& held) {
    return held.m_Id == item->m_Id && held.m_ItemType == item->m_ItemType;
  });
}

void PlayerInventory::SetItemShard(const List<Ptr<ItemShardModel>>& items) {
  Append(m_ListItemShardModel, items);
}

List<Ptr<ItemShardModel>> PlayerInventory::GetListItemShardByType(ShardType type) const {
  return All(m_ListItemShardModel,
             [type](const ItemShardModel& item) { return item.m_ItemType == type; });
}

Ptr<ItemShardModel> PlayerInventory::GetItemShardByKey(int itemKey) const {
  return First(m_ListItemShardModel, WithKey(itemKey));
}

Ptr<ItemShardModel> PlayerInventory::GetItemShardByTypeAndKey(int type, int itemKey) const {
  return First(m_ListItemShardModel, Shard(static_cast<ShardType>(type), itemKey));
}

std::int64_t PlayerInventory::GetNumberItemShardByTypeAndKey(int type, int itemKey) const {
  return CountOf(GetItemShardByTypeAndKey(type, itemKey));
}

std::int64_t PlayerInventory::GetNumberItemShard(int itemKey) const {
  return CountOf(GetItemShardByKey(itemKey));
}

// ---- Damage skins, chat frames, trails

void PlayerInventory::SetItemDame(int itemId) {
  AddCosmetic(m_ListItemDameModel, itemId, DbManager::GetInstance()->GetItemDameSkinById(itemId),
              "Item Dame");
}
void PlayerInventory::SetItemChatFrame(int itemId) {
  AddCosmetic(m_ListItemChatFrameModel, itemId,
              DbManager::GetInstance()->GetItemChatFrameById(itemId), "Item Chat Frame");
}
void PlayerInventory::SetItemTrail(int itemId) {
  AddCosmetic(m_ListItemTrailModel, itemId, DbManager::GetInstance()->GetItemTrailById(itemId),
              "Item Trail");
}
void PlayerInventory::SetItemDame(const List<Ptr<ItemDameSkinModel>>& items) {
  Append(m_ListItemDameModel, items);
}
void PlayerInventory::SetItemChatFrame(const List<Ptr<ItemChatFrameModel>>& items) {
  Append(m_ListItemChatFrameModel, items);
}
void PlayerInventory::SetItemTrail(const List<Ptr<ItemTrailModel>>& items) {
  Append(m_ListItemTrailModel, items);
}
Ptr<ItemDameSkinModel> PlayerInventory::GetItemDameById(int id) const {
  return First(m_ListItemDameModel, WithId(id));
}
Ptr<ItemChatFrameModel> PlayerInventory::GetItemChatFrameById(int id) const {
  return First(m_ListItemChatFrameModel, WithId(id));
}
Ptr<ItemTrailModel> PlayerInventory::GetItemTrailById(int id) const {
  return First(m_ListItemTrailModel, WithId(id));
}

// ---- Heroes

void PlayerInventory::SetHeroModel(int heroId) {
  const auto hero = DbManager::GetInstance()->m_ListHero.Find(heroId);
  // Tested before anything is written, so a hero already held is not added a second time.
  if (!hero || GetHeroModel(heroId)) return;
  hero->m_IsHasHero = true;
  // The list shares the row with m_ListHero, so what is later written through it, such as
  // m_IsUsing, shows in the table as well.
  m_ListHeroModel.push_back(hero);
}

void PlayerInventory::SetListHeroModel(const List<Ptr<HeroModel>>& heroes) {
  Append(m_ListHeroModel, heroes);
}

// The new object brings its own list of worn pieces, which counts from then on. A hero that is not
// held is not added.
void PlayerInventory::UpdateHeroModel(const Ptr<HeroModel>& hero) {
  const auto held = std::ranges::find_if(
      m_ListHeroModel, [&](const auto& h) { return h->m_HeroId == hero->m_HeroId; });
  if (held != m_ListHeroModel.end()) *held = hero;
}

// Sets one hero and clears the others in the same pass. With an id that is not held, none is in
// use afterwards.
void PlayerInventory::UpdateHeroUsing(int heroId) {
  for (const auto& hero : m_ListHeroModel) hero->m_IsUsing = hero->m_HeroId == heroId;
}

Ptr<HeroModel> PlayerInventory::GetHeroModel(int id) const {
  return First(m_ListHeroModel, &HeroModel::m_HeroId, id);
}

Ptr<HeroModel> PlayerInventory::GetHeroModelByName(std::string_view name) const {
  return First(m_ListHeroModel, [name](const HeroModel& hero) { return hero.m_HeroName == name; });
}

// ---- Pets and monsters

void PlayerInventory::SetPetModel(int petId, int petType) {
  if (GetPetModelByIdAndType(petId, petType)) return;
  const auto type = static_cast<PetType>(petType);
  const auto db = DbManager::GetInstance();
  Ptr<PetModel> pet;
  if (type == PetType::ANIMAL)
    pet = CloneOf(db->GetPetById(petId));
  else if (const auto enemy = db->GetEnemyById(petId))
    pet = Make<PetModel>(*enemy, type);
  if (pet) {
    pet->TakeFood();
    m_ListPetModel.push_back(pet);
  } else if (type == PetType::ANIMAL) {
    Log::Info("--- Set invalid pet to inventory : " + Decimal(petId));
  }
}

void PlayerInventory::SetPetModels(const List<Ptr<PetModel>>& pets) {
  Append(m_ListPetModel, pets);
}

// Copies the values into the held pet instead of replacing it, so its other fields, such as
// m_IsSetToTeamDefend, and the Ptrs that others keep stay valid. UpdatePetToInven swaps the whole
// object.
void PlayerInventory::UpdateInfoPetModel(const PetModel& pet) {
  const auto held = First(m_ListPetModel, Pet(pet.m_Id, pet.m_PetType));
  if (!held) return;
  held->m_NumStar = pet.m_NumStar;
  held->m_LstBonusStar = pet.m_LstBonusStar;
  held->m_HP = pet.m_HP;
  held->m_MaxHP = pet.m_MaxHP;
  held->m_Power = pet.m_Power;
}

void PlayerInventory::UpdatePetToInven(const Ptr<PetModel>& pet) {
  ReplaceAll(m_ListPetModel, pet, Pet(pet->m_Id, pet->m_PetType));
}

void PlayerInventory::UpdateIsArenaEquipToPet(int petId, int type, bool isSetToTeamDefend) {
  for (const auto& pet : All(m_ListPetModel, Pet(petId, static_cast<PetType>(type))))
    pet->m_IsSetToTeamDefend = isSetToTeamDefend;
}

List<Ptr<PetModel>> PlayerInventory::GetListPetModelByType(int type) const {
  return All(m_ListPetModel,
             [type](const PetModel& pet) { return static_cast<int>(pet.m_PetType) == type; });
}

Ptr<PetModel> PlayerInventory::GetPetModelByIdAndType(int petId, int type) const {
  return First(m_ListPetModel, Pet(petId, static_cast<PetType>(type)));
}

// ---- Packs

void PlayerInventory::SetItemIAP(int productID, int timeRemain) {
  const auto held = GetItemIAPById(productID);
  const auto end = TimeUtils::CurrentTimeSeconds() + timeRemain;
  if (timeRemain <= 0) {
    Remove(m_ListItemIAP, held);
  } else if (held) {
    held->m_TimeExpire = end;
  } else if (const auto pack = DbManager::GetInstance()->GetItemIAPModelByID(productID)) {
    // A copy of the table row, so the end of this purchase is not written into the table.
    m_ListItemIAP.push_back(Make<IAPModel>(*pack));
    m_ListItemIAP.back()->m_TimeExpire = end;
  } else {
    Log::Error("Item IAP product ID: " + Decimal(productID) + " null");
  }
}

// The end itself no longer counts as running: a pack with an m_TimeExpire of 1060 goes when the
// clock reads 1060.
bool PlayerInventory::RemoveEndedPacks() {
  const auto now = TimeUtils::CurrentTimeSeconds();
  return std::erase_if(m_ListItemIAP,
                       [now](const auto& pack) { return pack->m_TimeExpire <= now; }) > 0;
}

List<std::int32_t> PlayerInventory::GetListItemIAPId() const {
  List<std::int32_t> ids;
  for (const auto& pack : m_ListItemIAP) ids.push_back(pack->m_ID);
  return ids;
}

Ptr<IAPModel> PlayerInventory::GetItemIAPById(int id) const {
  return First(m_ListItemIAP, &IAPModel::m_ID, id);
}

// ---- Rewards

void PlayerInventory::UpdateFromBonusModel(const BonusModel& bm) {
  for (const auto& entry : bm.m_LstBonusItemEquipment) SetItemEquipment(entry);
  for (const auto& entry : bm.m_LstBonusItem)
    if (!IsCurrency(entry.m_ItemKey) && static_cast<ItemKey>(entry.m_ItemKey) != ItemKey::EXP)
      SetItemConsum(entry.m_ItemKey, entry.m_NumberCurrent);
  for (const auto& entry : bm.m_LstBonusWeapon)
    SetItemWeapon(entry.m_WeaponKey, Int32(entry.m_NumberAdd));
  for (const auto& entry : bm.m_LstBonusItemFarm)
    SetItemFarmModel(entry.m_Type, entry.m_ItemKey, entry.m_NumberCurrent);
  for (const auto& entry : bm.m_LstBonusShard)
    SetItemShard(static_cast<int>(entry.m_Type), entry.m_ItemKey, entry.m_NumberCurrent);
  for (const auto& entry : bm.m_LstBonusPet)
    SetPetModel(entry.petId, static_cast<int>(entry.petType));
  for (const auto& entry : bm.m_LstBonusHero) SetHeroModel(entry.m_ItemKey);
  // The type decides which list the id belongs to; a skin of any other type is passed over.
  for (const auto& entry : bm.m_LstBonusSkin) {
    if (entry.m_ItemType == SkinType::DAMAGE) SetItemDame(entry.m_ItemId);
    if (entry.m_ItemType == SkinType::CHAT_FRAME) SetItemChatFrame(entry.m_ItemId);
    if (entry.m_ItemType == SkinType::TRAIL) SetItemTrail(entry.m_ItemId);
  }
}
