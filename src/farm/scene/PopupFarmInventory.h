/*
 * Declares the store popup, which listens to its own tabs. The id of the active tab is the only
 * state, and the kind of item to show is worked out from it.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class PanelPoolItemFarm;

// The farm's store: seeds, produce, tools and foods.
class PopupFarmInventory : public BasePopup, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_SEED = 0, TAB_AGRICULTUAL = 1, TAB_TOOLS = 2, TAB_FOODS = 3 };

  static Ref<PopupFarmInventory> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void OnClickSellItem();

  DESCRIBED_CLASS(PopupFarmInventory, BasePopup, tabManager, panelItems, goPanelNone,
                  OnClickSellItem)

 private:
  // The tab ids lie one below the item types, so TAB_FOODS, 3, gives type 4.
  ItemFarmType CurrentType() const { return ItemFarmType{m_CurrentButtonId + 1}; }
  void ReloadTab();

  Ref<TabManager> tabManager;
  Ref<PanelPoolItemFarm> panelItems;
  Ref<GameObject> goPanelNone;
  std::int32_t m_CurrentButtonId = -1;  // until the popup has opened
};
