#pragma once
#include <map>

#include "shop/market/MarketPopup.h"
#include "ui/lists/TabManager.h"

namespace Kaivern::Market {

// All markets of a shopkeeper, one a tab.
class PopupTabMarket : public MarketPopup, public ITabListener {
 public:
  static Ref<PopupTabMarket> ShowUp(int npc, int tab);  // -1: the first
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupTabMarket, MarketPopup, mTabShop, tabBase, m_LstButtonAdd, SellCrops)

 protected:
  Ptr<MarketTypeData> Shown() const override;
  void AskForGoods() override;

 private:
  struct Goods {
    std::int64_t TimeLeft() const;  // as SetStatusRefresh takes it
    bool AreOld() const { return countdown > 0 && TimeLeft() <= 0; }
    List<Ptr<Record>> rows;
    std::int64_t countdown, arrival;  // as it was told, and when: Unix seconds
  };

  void SetData(ModeBotButton npc, int tab);
  void MakeTabs();
  void ShowPriceBar(const List<std::int64_t>& keys);
  void SellCrops();
  void TakeStatus(const ListCommonVector& status);
  void ShowRows();

  Ref<TabManager> mTabShop;
  Ref<TabButton> tabBase;                // the first one
  List<Ref<GameObject>> m_LstButtonAdd;  // beside the balances
  List<Ptr<MarketTypeData>> lstButton;   // the markets, by their tab
  int curTabActive = 0, cacheTab = -1;   // the tab chosen, and the one that the list shows
  std::map<int, Goods> dicPanelShop;     // of the tabs seen so far
};

}  // namespace Kaivern::Market
