#pragma once
#include <set>

#include "base/Singleton.h"
#include "config/TableRecords.h"
#include "model/Cosmetics.h"
#include "model/HeroModel.h"
#include "model/ItemConsumable.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemShardModel.h"
#include "model/ItemWeapon.h"
#include "model/PetModel.h"
#include "proto/ItemMessages.h"

struct BonusItemEquipment;
struct BonusModel;

// What the player holds, as the server's answers tell. Queries answer the held things themselves,
// not copies, and none, 0 or an empty list when nothing matches. Counts are the new totals but for
// weapons, which are added.
class PlayerInventory : public Singleton<PlayerInventory> {
 public:
  void ClearInventory();
  void ClearUserData();  // what a UserDataModel fills in

  // ---- Weapons; built from the server's records when first read
  void SetWeaponCache(const List<PbUserWeapon>& records);
  void UpdateWeaponInfo(const List<PbUserWeapon>& records);
  void SetItemWeapon(int weaponId, int numberAdd);  // asks for the details of a new one
  void UpdateBlessToWeapon(int weaponId, int bless);
  void UpdateIsArenaEquipToListWeapon(const List<int>& weaponIds);
  const List<Ptr<ItemWeapon>>& GetListWeapon() { return Weapons(); }
  bool IsHasAllWeaponOfRank(int rank);
  int GetNumberWeaponInRank(int rank);
  List<Ptr<ItemWeapon>> GetListWeaponEquip();  // one for each slot, or none there
  Ptr<ItemWeapon> GetItemWeapon(int itemId);   // a new one, not owned, when it is not held
  Ptr<ItemWeapon> GetItemWeapon1(int itemId);  // a blank one when it is not held

  // ---- Consumables, by rank; those without one first
  void SetItemConsum(int itemKey, std::int64_t numberCurrent);
  void AddItemConsumable(int itemKey, std::int64_t numberAdd);
  void RemoveItemConsumable(int itemKey, int numberRemove);  // the entry stays, at 0 or below too
  void UpdateItemConsum(const Ptr<ItemConsumable>& item);
  void SetItemConsumModels(const List<Ptr<ItemConsumable>>& items);
  const List<Ptr<ItemConsumable>>& GetListItemConsum() const { return m_ListItemConsumable; }
  int GetCountItemConsum() const { return Size(m_ListItemConsumable); }
  List<Ptr<ItemConsumable>> GetListItemConsumByType(int type) const;
  List<Ptr<ItemConsumable>> GetListItemConsumBuff() const;  // for the quick-use slots
  List<Ptr<ItemConsumable>> GetListItemConsumCanShowBag() const;
  int GetCountItemConsumCanShowBag() const { return Size(GetListItemConsumCanShowBag()); }
  Ptr<ItemConsumable> GetItemConsumModelByKey(int itemKey) const;
  std::int64_t GetNumberItemConsum(int itemKey) const;

  // ---- Equipment, by rank, then level
  void SetItemEquipment(const BonusItemEquipment& entry);
  void AddItemEquipment(const Ptr<ItemEquipmentModel>& item);
  void RemoveItemEquipment(int id);
  void UpdateItemEquipment(const Ptr<ItemEquipmentModel>& item);
  void UpdateBlessItemEquip(int id, int blessNum);
  void UpdateLockStatusOfItemEquipment(int id, int statusLock);
  void UpdateLockDestroyOfItemEquipment(int id, int statusLock);
  void SetItemEquipmentModels(const List<Ptr<ItemEquipmentModel>>& items);
  // What a hero wears now. The marks of the pieces and the other heroes' lists follow.
  void UpdateHeroItemEquipment(const List<std::int64_t>& ids, int heroId);
  void TakeOffItemEquipment(int id);  // whoever wears it
  const List<Ptr<ItemEquipmentModel>>& GetListItemEquipment() const { return m_ListItemEquipment; }
  Ptr<ItemEquipmentModel> GetItemEquipmentById(int id) const;
  List<Ptr<ItemEquipmentModel>> GetListItemEquipmentEquiped() const;
  List<Ptr<ItemEquipmentModel>> GetListItemEquipmentUnEquip() const;
  List<Ptr<ItemEquipmentModel>> GetListItemEquipmentEquipedByHero(const HeroModel& hero) const;
  List<std::int32_t> GetListIdItemEquipInAllHero() const;

  // ---- Farm items
  void SetItemFarmModel(ItemFarmType farmType, int itemKey, std::int64_t numberCurrent);
  void SetItemFarmModel(ItemFarmType farmType, const Ptr<ItemFarmModel>& item);
  void AddHeldFarmItem(const PbItemFarm& held);  // at login
  // Without the trees among the seeds; none for a type that is not held.
  Ptr<List<Ptr<ItemFarmModel>>> GetListItemFarmModelByType(int type) const;
  List<Ptr<ItemFarmToolModel>> GetFarmToolItem(int itemFarmToolType) const;
  List<Ptr<ItemFarmModel>> GetListItemFarmToolByTypeTool(int type) const;
  Ptr<ItemFarmModel> GetItemFarmByTypeKey(int type, int itemKey) const;
  Ptr<ItemFarmModel> GetItemFarm(const Ptr<ItemFarmModel>& item) const;
  std::int64_t GetNumberItemFarmInvenByKeyAndType(int type, int itemKey) const;

  // ---- Pieces
  void SetItemShard(int type, int itemKey, int numberCurrent);
  void RemoveItemShard(int id, int numberRemove);
  void UpdateItemShard(const Ptr<ItemShardModel>& item);
  void SetItemShard(const List<Ptr<ItemShardModel>>& items);
  const List<Ptr<ItemShardModel>>& GetListItemShard() const { return m_ListItemShardModel; }
  List<Ptr<ItemShardModel>> GetListItemShardByType(ShardType type) const;
  List<Ptr<ItemShardModel>> GetListItemShardByType(int type) const {
    return GetListItemShardByType(static_cast<ShardType>(type));
  }
  Ptr<ItemShardModel> GetItemShardByKey(int itemKey) const;  // of any type
  Ptr<ItemShardModel> GetItemShardByTypeAndKey(int type, int itemKey) const;
  std::int64_t GetNumberItemShardByTypeAndKey(int type, int itemKey) const;
  std::int64_t GetNumberItemShard(int itemKey) const;

  // ---- Damage skins, chat frames, trails: held or not
  void SetItemDame(int itemId);
  void SetItemChatFrame(int itemId);
  void SetItemTrail(int itemId);
  void SetItemDame(const List<Ptr<ItemDameSkinModel>>& items);
  void SetItemChatFrame(const List<Ptr<ItemChatFrameModel>>& items);
  void SetItemTrail(const List<Ptr<ItemTrailModel>>& items);
  const List<Ptr<ItemDameSkinModel>>& GetListItemDameSkin() const { return m_ListItemDameModel; }
  const List<Ptr<ItemChatFrameModel>>& GetListItemChatFrame() const {
    return m_ListItemChatFrameModel;
  }
  const List<Ptr<ItemTrailModel>>& GetListItemTrail() const { return m_ListItemTrailModel; }
  Ptr<ItemDameSkinModel> GetItemDameById(int id) const;
  Ptr<ItemChatFrameModel> GetItemChatFrameById(int id) const;
  Ptr<ItemTrailModel> GetItemTrailById(int id) const;
  Ptr<ItemDameSkinModel> GetItemDameCloneById(int id) const { return CloneOf(GetItemDameById(id)); }
  Ptr<ItemChatFrameModel> GetItemChatFrameCloneById(int id) const {
    return CloneOf(GetItemChatFrameById(id));
  }
  Ptr<ItemTrailModel> GetItemTrailCloneById(int id) const { return CloneOf(GetItemTrailById(id)); }

  // ---- Heroes: the table's own rows
  void SetHeroModel(int heroId);
  void SetListHeroModel(const List<Ptr<HeroModel>>& heroes);
  void UpdateHeroModel(const Ptr<HeroModel>& hero);
  void UpdateHeroUsing(int heroId);
  const List<Ptr<HeroModel>>& GetListHeroModel() const { return m_ListHeroModel; }
  Ptr<HeroModel> GetHeroModel(int id) const;
  Ptr<HeroModel> GetHeroModelByName(std::string_view name) const;

  // ---- Pets and monsters
  void SetPetModel(int petId, int petType);
  void SetPetModels(const List<Ptr<PetModel>>& pets);
  void UpdateInfoPetModel(const PetModel& pet);  // its stars, health and power
  void UpdatePetToInven(const Ptr<PetModel>& pet);
  void UpdateIsArenaEquipToPet(int petId, int type, bool isSetToTeamDefend);
  const List<Ptr<PetModel>>& GetAllPetModel() const { return m_ListPetModel; }
  List<Ptr<PetModel>> GetListPetModelByType(int type) const;
  Ptr<PetModel> GetPetModelByIdAndType(int petId, int type) const;

  // ---- Packs that were bought
  void SetItemIAP(int productID, int timeRemain);
  bool RemoveEndedPacks();  // answers whether there were any
  List<std::int32_t> GetListItemIAPId() const;
  Ptr<IAPModel> GetItemIAPById(int id) const;

  // The rewards given since the login; who reads one of them again gives nothing.
  void RememberReward(const List<std::int64_t>& reward) { given_.insert(reward); }
  bool IsGiven(const List<std::int64_t>& reward) const { return given_.contains(reward); }
  // A received reward; currencies and experience belong to the user's record.
  void UpdateFromBonusModel(const BonusModel& bm);

 private:
  List<Ptr<ItemWeapon>>& Weapons();

  List<Ptr<ItemWeapon>> m_ListItemWeapon;
  List<Ptr<ItemConsumable>> m_ListItemConsumable;
  List<Ptr<ItemEquipmentModel>> m_ListItemEquipment;
  // Seeds, produce, tools and foods, each in its own store.
  List<Ptr<ItemFarmModel>> m_ListItemSeedModel;
  List<Ptr<ItemFarmModel>> m_ListItemAgricultualModel;
  List<Ptr<ItemFarmModel>> m_ListItemFarmToolModel;
  List<Ptr<ItemFarmModel>> m_ListItemFarmFoodModel;
  List<Ptr<ItemDameSkinModel>> m_ListItemDameModel;
  List<Ptr<ItemChatFrameModel>> m_ListItemChatFrameModel;
  List<Ptr<ItemTrailModel>> m_ListItemTrailModel;
  List<Ptr<HeroModel>> m_ListHeroModel;
  List<Ptr<ItemShardModel>> m_ListItemShardModel;
  List<Ptr<IAPModel>> m_ListItemIAP;
  List<Ptr<PetModel>> m_ListPetModel;
  List<PbUserWeapon> pbWeapons;
  std::set<List<std::int64_t>> given_;

  List<Ptr<ItemFarmModel>>* FarmStore(ItemFarmType type);  // or none
  const List<Ptr<ItemFarmModel>>* FarmStore(ItemFarmType type) const {
    return const_cast<PlayerInventory*>(this)->FarmStore(type);
  }
};
