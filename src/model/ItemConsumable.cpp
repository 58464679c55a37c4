/*
 * Builds a held consumable from the server's key and number, then fills in what the table tells of
 * that key.
 */
#include "model/ItemConsumable.h"

#include "config/DbManager.h"
#include "engine/Log.h"
#include "proto/ItemMessages.h"

DESCRIBE_RECORD(ItemConsumable, ItemsModel, m_Preview, m_ItemType, m_MaxLevel, m_Level, m_IsEquid,
                m_Rank, m_SellPrice, m_Selected, m_LstIdHowToGet, m_IsShowBag)

ItemConsumable::ItemConsumable(const PbItem& held) {
  m_ItemKey = held.id;
  m_Number = held.number;
  const auto row = DbManager::GetInstance()->GetItemConsumableCopy(held.id);
  // An unknown key is logged and still gives an item with its key and number, the other fields
  // staying at their defaults.
  if (!row) {
    Log::Error("ERROR ITEM KEY: ------: " + Decimal(held.id));
    return;
  }
  m_NameItem = row->m_NameItem;
  m_Rank = row->m_Rank;
  m_ItemDesc = row->m_ItemDesc;
  m_ItemType = row->m_ItemType;
  m_Preview = row->m_Preview;
  m_SellPrice = row->m_SellPrice;
  m_LstIdHowToGet = row->m_LstIdHowToGet;
  m_IsShowBag = row->m_IsShowBag;
}
