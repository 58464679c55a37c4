#pragma once
#include <map>

#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class ItemCellRank;
class ListRankingData;
struct ItemRank;
struct RankingData;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// Who leads: a tab for each ranking. Each is asked for once.
class PopupRank : public BasePopup, public ITabListener {
 public:
  static Ref<PopupRank> ShowUp(const List<RankingTab>& tabs);
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupRank, BasePopup, verPoolRankNormal, tabManager, goTabButton, cellMyRank,
                  goScrollTab)

 private:
  struct Ranking {
    List<Ptr<ItemRank>> rows;
    Ptr<ItemRank> own;  // or none
  };
  void SetData(const List<RankingTab>& tabs);
  Ref<TabButton> AddTab(const RankingData& tab);
  Ranking Read(RankingTabType type, const Bytes* data) const;
  void Show(const Ranking& ranking);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPoolRankNormal;
  Ref<TabManager> tabManager;
  Ptr<ListRankingData> scriptTableListRankData;
  Ref<TabButton> goTabButton;  // the others are made after it
  Ref<ItemCellRank> cellMyRank;
  Ref<GameObject> goScrollTab;
  Ptr<RankingData> m_CurrRankingData;
  std::map<RankingTab, Ranking> rankings_;  // as far as they have come
};
