#pragma once
#include "engine/Assets.h"
#include "engine/Use.h"

// A cloth or a sign that a clan may choose for its flag.
struct ClanFlagData : Record {
  Ptr<Sprite> m_IconFlag;
  std::int32_t m_FlagID = 0;

  DESCRIBED
};

// All cloths, or all signs, in the order of their ids, from 1.
class ClanFlagScriptable : public DataAsset {
 public:
  const List<Ptr<ClanFlagData>>& GetListFlag() const { return m_ListClanFlagData; }
  Ptr<ClanFlagData> GetFlagData(int id) const;  // or none

  List<Ptr<ClanFlagData>> m_ListClanFlagData;

  DESCRIBED_CLASS(ClanFlagScriptable, DataAsset, m_ListClanFlagData)
};
