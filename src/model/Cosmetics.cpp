/*
 * Describes the cosmetic item records and tells whether the player holds one, by looking up its
 * m_Id in the shared PlayerInventory.
 */
#include "model/Cosmetics.h"

#include "model/PlayerInventory.h"

DESCRIBE_RECORD(ItemDameSkinModel, ItemsModel, m_Rank)
DESCRIBE_RECORD(ItemChatFrameModel, ItemsModel, m_Rank)
DESCRIBE_RECORD(ItemTrailModel, ItemsModel, m_Rank)

bool ItemDameSkinModel::IsHasItem() const {
  // Only whether the lookup finds something counts; m_Rank plays no part.
  return static_cast<bool>(PlayerInventory::Instance().GetItemDameById(m_Id));
}
bool ItemChatFrameModel::IsHasItem() const {
  return static_cast<bool>(PlayerInventory::Instance().GetItemChatFrameById(m_Id));
}
bool ItemTrailModel::IsHasItem() const {
  return static_cast<bool>(PlayerInventory::Instance().GetItemTrailById(m_Id));
}
