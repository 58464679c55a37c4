/*
 * Lists the fields shared by the item classes and puts id, key, name and number into one line of
 * text.
 */
#include "model/ItemsModel.h"

DESCRIBE_RECORD(ItemsModel, void, m_BonusType, m_Id, m_ItemKey, m_NameItem, m_ItemDesc,
                m_ItemDescShort, m_ExtraTag, m_ShowCheck, m_Number)

std::string ItemsModel::ToString() const {
  return Format("Item Model Id: {0} --- Item Model Key: {1} -- name : {2} m_Number : {3}", m_Id,
                m_ItemKey, m_NameItem, m_Number);
}
