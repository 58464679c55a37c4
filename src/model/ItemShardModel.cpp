/*
 * Builds a stack of pieces from the server's message and the shard table.
 */
#include "model/ItemShardModel.h"

#include "config/DbManager.h"
#include "proto/ItemMessages.h"

DESCRIBE_RECORD(ItemShardModel, ItemsModel, m_ItemRank, m_ItemType, m_Selected, m_ItemKeyTarget)

ItemShardModel::ItemShardModel(const PbPiece& held) {
  m_ItemType = static_cast<ShardType>(held.type);
  m_Number = held.number;
  m_ItemKey = m_Id = held.id;
  m_BonusType = BonusType::BONUS_SHARD;
  // The row is found by type and id together; without one, the rank stays NORMAL and the name
  // empty.
  const auto row = DbManager::GetInstance()->GetItemShardByKeyAndType(held.type, held.id);
  if (!row) return;
  m_ItemRank = row->m_ItemRank;
  m_NameItem = row->m_NameItem;
  m_ItemDesc = row->m_ItemDesc;
  m_ItemKeyTarget = row->m_ItemKeyTarget;
}
