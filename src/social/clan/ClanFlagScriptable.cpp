/*
 * Looks up a cloth or sign by its id in the asset's list.
 */
#include "social/clan/ClanFlagScriptable.h"

Ptr<ClanFlagData> ClanFlagScriptable::GetFlagData(int id) const {
  return First(m_ListClanFlagData, &ClanFlagData::m_FlagID, id);
}

DESCRIBE_CLASS(ClanFlagScriptable)
DESCRIBE_RECORD(ClanFlagData, void, m_IconFlag, m_FlagID)
