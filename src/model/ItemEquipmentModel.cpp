/*
 * Builds a piece of equipment from two sources: what the server tells of this one piece and what
 * the table tells of its kind. Both constructors join the two through LoadItemWithDb, split the
 * flat stat numbers with UpdatePoint and end with NoteExpiry, which needs m_TimeExpire to be set.
 * GetDescPoint later turns the stored lines into text.
 */
#include "model/ItemEquipmentModel.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "proto/ItemMessages.h"

DESCRIBE_RECORD(ItemEquipmentModel, ItemsModel, m_ListMainPoint, m_ListSubPoint, aPointAccessory,
                feeUpAccessory, m_Enable, m_Rank, m_Dismantle, m_Level, m_MaxLevel, m_IsHasItem,
                m_IsEquip, m_IsLock, m_Selected, m_TargetRank, m_TypeEquip, m_IsLockDestroy,
                m_BlessNum, m_TimeExpire, m_IsExpired, typeAccessory, m_Faction)

ItemEquipmentModel::ItemEquipmentModel(const PbItemEquipment& held) {
  m_Id = Int32(held.id);
  m_BonusType = BonusType::BONUS_ITEM_EQUIPMENT;
  m_Number = 1;
  m_ItemKey = held.itemKey;
  m_Level = held.level;
  UpdatePoint(held.point);
  m_IsLock = held.lock;
  m_IsHasItem = true;
  // Whether it is worn comes from PlayerInventory, not from the message, so m_Id has to be set
  // before this.
  m_IsEquip =
      std::ranges::count(PlayerInventory::Instance().GetListIdItemEquipInAllHero(), m_Id) > 0;
  m_TimeExpire = held.expire;
  m_IsLockDestroy = held.lockDestroy;
  m_BlessNum = held.bless;
  // No key is passed, so this relies on m_ItemKey being set above.
  LoadItemWithDb();
  NoteExpiry();
}

ItemEquipmentModel::ItemEquipmentModel(const ItemEquipmentModel& itemBase,
                                       const List<std::int64_t>& newPoint) {
  // The base's target is the new piece's kind. Its row also brings the next m_TargetRank, from
  // which a further rise can start.
  LoadItemWithDb(itemBase.m_TargetRank);
  m_Id = itemBase.m_Id;
  m_Number = 1;
  m_BonusType = BonusType::BONUS_ITEM_EQUIPMENT;
  m_Level = 0;
  m_ItemKey = itemBase.m_TargetRank;
  m_IsLockDestroy = itemBase.m_IsLockDestroy;
  UpdatePoint(SharedUtils::ConvertListLongToInt(newPoint));
  m_IsHasItem = true;
  m_IsLock = itemBase.m_IsLock;
  m_TimeExpire = itemBase.m_TimeExpire;
  m_BlessNum = itemBase.m_BlessNum;
  NoteExpiry();
}

void ItemEquipmentModel::LoadItemWithDb(std::int32_t key) {
  const auto row = DbManager::GetInstance()->GetItemEquipModelById(key == -1 ? m_ItemKey : key);
  // An unknown key leaves the fields as they were.
  if (!row) return;
  m_Rank = row->m_Rank;
  m_Dismantle = row->m_Dismantle;
  m_NameItem = row->m_NameItem;
  m_Enable = row->m_Enable;
  m_TypeEquip = row->m_TypeEquip;
  m_MaxLevel = row->m_MaxLevel;
  m_ItemDesc = row->m_ItemDesc;
  m_TargetRank = row->m_TargetRank;
  m_Faction = row->m_Faction;
  aPointAccessory = row->aPointAccessory;
  feeUpAccessory = row->feeUpAccessory;
}

void ItemEquipmentModel::UpdatePoint(const List<std::int32_t>& lstPoint) {
  m_ListMainPoint = {};
  m_ListSubPoint = {};
  // An incomplete triple at the end is dropped: seven numbers make one main line and one sub line,
  // and the seventh is ignored.
  for (int i = 0; i + 2 < Size(lstPoint); i += 3)
    (i == 0 ? m_ListMainPoint : m_ListSubPoint)
        ->push_back({lstPoint[i], lstPoint[i + 1], lstPoint[i + 2]});
}

List<PointModel> ItemEquipmentModel::GetListPointArtifact() const {
  List<PointModel> lines;
  for (int i = 0; i + 1 < Size(aPointAccessory); i += 2)
    lines.push_back({-1, Int32(aPointAccessory[i]), Int32(aPointAccessory[i + 1])});
  return lines;
}

List<PointModel> ItemEquipmentModel::GetListPointAccessory() const {
  auto lines = GetListPointArtifact();
  // Hundredths become whole values here: 300 turns into 3.
  for (PointModel& line : lines) line.value /= 100;
  return lines;
}

List<std::string> ItemEquipmentModel::GetDescPoint(bool isPlus) const {
  List<PointModel> lines = *m_ListMainPoint;
  lines.insert(lines.end(), m_ListSubPoint.begin(), m_ListSubPoint.end());
  if (m_Faction != Faction::UNKNOWN) {
    const auto& user = GameContext::Instance().mUser;
    // Without a user or a known hero the accessory's lines are left out, as they are for a piece
    // of no faction.
    const auto hero =
        user ? DbManager::GetInstance()->GetHeroModelById(user->heroIdUsing) : nullptr;
    if (hero && hero->m_Faction == m_Faction)
      for (const PointModel& line : GetListPointArtifact()) lines.push_back(line);
  }
  List<std::string> texts;
  for (const PointModel& line : lines)
    texts.push_back(isPlus ? line.GetPointDesc() : line.GetPointDescMinus());
  return texts;
}

void ItemEquipmentModel::NoteExpiry() {
  // Judged once, at construction: at time 1000 an expiry of 900 becomes -2 and counts as expired,
  // as 0 does, while 1000 and -1 do not.
  if (m_TimeExpire > 0 && m_TimeExpire < TimeUtils::CurrentTimeSeconds()) m_TimeExpire = -2;
  m_IsExpired = m_TimeExpire <= 0 && m_TimeExpire != -1;
}
