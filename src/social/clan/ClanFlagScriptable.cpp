#include "social/clan/ClanFlagScriptable.h"

#include <algorithm>

Ptr<ClanFlagData> ClanFlagScriptable::GetFlagData(int id) const {
  const auto found =
      std::ranges::find(m_ListClanFlagData, id, [](const auto& entry) { return entry->m_FlagID; });
  return found == m_ListClanFlagData.end() ? nullptr : *found;
}

DESCRIBE_CLASS(ClanFlagScriptable)
DESCRIBE_RECORD(ClanFlagData, void, m_IconFlag, m_FlagID)
