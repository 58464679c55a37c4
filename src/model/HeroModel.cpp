/*
 * Lists the hero's own fields for DESCRIBE_RECORD, with ItemsModel as base.
 */
#include "model/HeroModel.h"

DESCRIBE_RECORD(HeroModel, ItemsModel, m_HeroId, m_HeroName, m_HeroDesc, m_IsUsing, m_Enable,
                m_IsHasHero, m_ListSkinId, m_ListItemEquipedId, m_Faction, m_LstBasePoint)
