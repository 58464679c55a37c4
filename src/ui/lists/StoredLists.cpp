/*
 * Finds stored data by position, tab or id. A failed lookup gives no object, so callers have to
 * check the result.
 */
#include "ui/lists/StoredLists.h"

#include "engine/Log.h"

Ptr<Sprite> ListSprite::GetSprite(int index) const {
  // Both bounds are tested before the access, so a negative index or an empty list ends in the log
  // line.
  if (index >= 0 && index < Size(listSprite)) return listSprite[index];
  Log::Info(" Out of rank list sprite");
  return nullptr;
}

Ptr<RankingData> ListRankingData::GetRankingDataByTab(RankingTab tab) const {
  return First(m_ListRankingData, &RankingData::m_Tab, tab);
}

Ptr<EnemyData> ListEnemy::GetEnemy(int id) const {
  auto enemy = First(enemies, &EnemyData::id, id);
  // The error is only logged; the caller still receives null.
  if (!enemy) Log::Error("Null enemy data id = " + Decimal(id));
  return enemy;
}

DESCRIBE_CLASS(ListSprite)
DESCRIBE_CLASS(ListRankingData)
DESCRIBE_CLASS(ListEnemy)
DESCRIBE_RECORD(RankingData, void, m_Tab, m_IntroMyRank, m_NameTab, m_RankTabType,
                m_ImgIconAttribute, m_ImgIconAttributeMe, m_ImgIconTabOn, m_ImgIconTabOff)
DESCRIBE_RECORD(EnemyData, void, id, skeleton, HpY)
