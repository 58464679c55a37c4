#pragma once
#include "model/ItemsModel.h"
#include "model/PointModel.h"

struct PbItemEquipment;

// Wearable equipment and accessories.
struct ItemEquipmentModel : ItemOf<ItemEquipmentModel> {
  SharedList<PointModel> m_ListMainPoint;  // at most one
  SharedList<PointModel> m_ListSubPoint;
  SharedList<std::int64_t> aPointAccessory;  // stat, value, stat, value...
  SharedList<std::int64_t> feeUpAccessory;
  bool m_Enable = false;
  std::int32_t m_Rank = 1;
  std::int32_t m_Dismantle = 0;
  std::int32_t m_Level = -1;
  std::int32_t m_MaxLevel = -1;
  bool m_IsHasItem = false;
  bool m_IsEquip = false;
  bool m_IsLock = false;
  std::int32_t m_Selected = 0;
  std::int32_t m_TargetRank = -1;  // key of the equipment that this one becomes
  SlotEquipType m_TypeEquip = SlotEquipType::NONE;
  bool m_IsLockDestroy = false;
  std::int32_t m_BlessNum = -1;
  std::int64_t m_TimeExpire = -1;  // seconds since the epoch; -1 never, -2 expired
  bool m_IsExpired = false;
  AccessoryType typeAccessory = AccessoryType::TYPE_VIEW_BLOCK;
  Faction m_Faction = Faction::UNKNOWN;  // whose hero gets the accessory's stats

  ItemEquipmentModel() = default;
  explicit ItemEquipmentModel(const PbItemEquipment& held);
  // What a piece has become after its creation or a rise in rank.
  ItemEquipmentModel(const ItemEquipmentModel& itemBase, const List<std::int64_t>& newPoint);

  // What the table says of this kind; without a key, of the piece's own.
  void LoadItemWithDb(std::int32_t key = -1);
  // Triples of idRes, stat and value; the first becomes the main line.
  void UpdatePoint(const List<std::int32_t>& lstPoint);
  List<PointModel> GetListPointAccessory() const;  // whole values
  List<PointModel> GetListPointArtifact() const;   // in hundredths
  // All lines; the accessory's too while the hero in use is of its faction.
  List<std::string> GetDescPoint(bool isPlus) const;

  DESCRIBED

 private:
  void NoteExpiry();
};
