#pragma once
// Data objects that are stored with the game's pictures.
#include "engine/Assets.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class ListSprite : public DataAsset {
 public:
  Ptr<Sprite> GetSprite(int index) const;  // none, after a log line, when there is no such

  List<Ptr<Sprite>> listSprite;

  DESCRIBED_CLASS(ListSprite, DataAsset, listSprite)
};

// A tab of the ranking screen.
struct RankingData : Record {
  RankingTab m_Tab = RankingTab::TAB_LEVEL;
  std::string m_IntroMyRank, m_NameTab;
  RankingTabType m_RankTabType = RankingTabType::PB_LIST_USER;
  Ptr<Sprite> m_ImgIconAttribute, m_ImgIconAttributeMe, m_ImgIconTabOn, m_ImgIconTabOff;

  DESCRIBED
};

class ListRankingData : public DataAsset {
 public:
  Ptr<RankingData> GetRankingDataByTab(RankingTab tab) const;  // or none

  List<Ptr<RankingData>> m_ListRankingData;

  DESCRIBED_CLASS(ListRankingData, DataAsset, m_ListRankingData)
};

struct EnemyData : Record {
  std::int32_t id = 0;
  Ptr<SkeletonData> skeleton;
  float HpY = 0;  // height of the health bar

  DESCRIBED
};

class ListEnemy : public DataAsset {
 public:
  Ptr<EnemyData> GetEnemy(int id) const;  // none, after a log line

  List<Ptr<EnemyData>> enemies;

  DESCRIBED_CLASS(ListEnemy, DataAsset, enemies)
};
