#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class ListSprite;
struct ArenaBonus;
struct BonusModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// What the ranks of a band get.
struct ArenaRewardData : Record {
  int m_Index = -1;
  std::int32_t m_RankFrom = -1, m_RankTo = -1;
  Ptr<BonusModel> m_BonusPreview;
};

class CellArenaReward : public Component {
 public:
  void SetData(const ArenaRewardData& row);

  DESCRIBED_CLASS(CellArenaReward, Component, m_ImgRank, m_TextRank, m_ImgBgr, m_LstRank, m_LstBgr,
                  m_TfReward)

 private:
  Ref<Image> m_ImgRank, m_ImgBgr;
  Ref<Text> m_TextRank;
  Ptr<ListSprite> m_LstRank, m_LstBgr;  // of the first three; the last ground is the others'
  Ref<GameObject> m_TfReward;
};

// What the ranks of the arena bring each day and each week.
class PopupArenaReward : public BasePopup, public ITabListener {
 public:
  static Ref<PopupArenaReward> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int button) override;

  DESCRIBED_CLASS(PopupArenaReward, BasePopup, m_TabManager, m_PageDay, m_PageMonth, m_ListDay,
                  m_ListMonth, m_GoMyRank, m_GoNoRank, m_TextMyRank, m_TfMyReward)

 private:
  enum Tab { TAB_DAY = 1, TAB_MONTH = 2 };
  void ShowMyReward(const List<Ptr<ArenaBonus>>& bands);

  Ref<TabManager> m_TabManager;
  Ref<GameObject> m_PageDay, m_PageMonth, m_GoMyRank, m_GoNoRank, m_TfMyReward;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_ListDay, m_ListMonth;
  Ref<Text> m_TextMyRank;
};
