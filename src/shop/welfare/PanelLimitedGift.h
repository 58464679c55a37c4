#pragma once
#include "shop/welfare/CellWelfare.h"
#include "shop/welfare/PanelWelfareList.h"
#include "ui/lists/TabManager.h"

namespace Kaivern::Welfare {

// Its buttons don't bounce.
class CellLimitedGift : public CellWelfare {
 public:
  void OnClickBuy() override { Report(WelfareAction::BUY); }
  void OnClickCollect() override { Report(WelfareAction::COLLECT); }
  void OnClickCollectFree() { Report(WelfareAction::COLLECT_FREE); }

  DESCRIBED_CLASS(CellLimitedGift, CellWelfare, OnClickCollectFree)
};

// Offers of which only so many are left, on sub-tabs.
class PanelLimitedGift : public PanelWelfareList, public ITabListener {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PanelLimitedGift, PanelWelfareList, m_TabManager, m_PrefabTab, m_TfTab)

 protected:
  void Act(WelfareAction action, int id) override;

 private:
  Ref<TabManager> m_TabManager;
  Ref<TabButton> m_PrefabTab;
  Ref<GameObject> m_TfTab;
  std::int32_t m_CurrentButtonTabId = -1;       // the sub-tab shown
  std::int32_t m_CurrentTabOfLimitedGift = -1;  // the one last acted on: the next page opens it
};

}  // namespace Kaivern::Welfare
