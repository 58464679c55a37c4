/*
 * Shows the markets of one shopkeeper as tabs over a single shared list. SetData loads the markets
 * and builds the tabs, then OnTabActive either draws goods it already holds or asks the server for
 * them. TakeStatus stores an answer under the tab of its market and redraws only if that tab is
 * chosen. A tab's number is at once its index in lstButton and its key in dicPanelShop, so the
 * order of lstButton must not change while goods are stored.
 */
#include "shop/market/PopupTabMarket.h"

#include "base/SoundManager.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Market {

Ref<PopupTabMarket> PopupTabMarket::ShowUp(int npc, int tab) {
  const auto popup = OpenPopup<PopupTabMarket>("Market/Prefabs/PopupTabMarket");
  if (popup) popup->SetData(ModeBotButton{npc}, tab);
  return popup;
}

Ptr<MarketTypeData> PopupTabMarket::Shown() const {
  // A tab number past the end, as with an empty list, gives null, and OnTabActive then sends no
  // request.
  return curTabActive < Size(lstButton) ? lstButton[curTabActive] : nullptr;
}

void PopupTabMarket::SetData(ModeBotButton npc, int tab) {
  imgBackground->SetSprite(LookOf(npc, "background_popup_farm", "background_market_base"));
  lstButton = DbManager::GetInstance()->GetListMarketTypeDataByNpc(static_cast<int>(npc));
  tabBase->SetActive(!lstButton.empty());
  if (lstButton.empty()) return;
  // With -1 the tab chosen so far stays, which is 0 in a new popup.
  if (tab != -1) curTabActive = tab;
  MakeTabs();
  ShowPriceBar(lstButton.back()->m_ListItemPrice);
  OnTabActive(0, curTabActive);
}

void PopupTabMarket::MakeTabs() {
  List<Ref<TabButton>> tabs;
  for (int i = 0; i < Size(lstButton); ++i) {
    const auto& market = *lstButton[i];
    // The template itself serves as tab 0 and the later tabs are copies beside it, so a shopkeeper
    // with one market needs no copy.
    const auto& tab =
        tabs.emplace_back(i == 0 ? tabBase : Instantiate(tabBase, tabBase->gameObject().Parent()));
    tab->SetButtonId(i);
    tab->SetTextButton(market.m_Name);
    if (i > 0)
      tab->SetSpriteIcon(Utils::LoadSpriteFromAtlas("FarmUI", market.m_PathImage + "_on"),
                         Utils::LoadSpriteFromAtlas("FarmUI", market.m_PathImage + "_off"));
  }
  mTabShop->SetListButtonTab(tabs);
  mTabShop->m_Listener = this;
  mTabShop->SetTabActive(curTabActive);
}

// Farm coins are earned by selling crops.
void PopupTabMarket::ShowPriceBar(const List<std::int64_t>& keys) {
  SetPriceKeys(keys);
  for (int i = 0; i < Size(m_LstButtonAdd); ++i)
    m_LstButtonAdd[i]->SetActive(i < Size(keys) && ItemKey(keys[i]) == ItemKey::ITEM_FARM_COIN);
}

void PopupTabMarket::SellCrops() { Screens::PopupFarmSellItems(ItemFarmType::AGRICULTUAL); }

std::int64_t PopupTabMarket::Goods::TimeLeft() const {
  // A countdown of 60 that arrived at 1000 gives 60 + 1000 - 1045 = 15 at 1045. Zero or a negative
  // countdown is passed on unchanged, and AreOld never counts such goods as old.
  return countdown > 0 ? countdown + arrival - TimeUtils::CurrentTimeSeconds() : countdown;
}

void PopupTabMarket::AskForGoods() {
  // Stored goods of every tab go, so that a tab opened later asks the server again instead of
  // drawing what it had.
  dicPanelShop.clear();
  MarketPopup::AskForGoods();
}

void PopupTabMarket::OnTabActive(int, int buttonTabId) {
  curTabActive = buttonTabId;
  // Goods that have run out must go before the lookup below, or ShowRows would draw them instead
  // of a new request being sent.
  std::erase_if(dicPanelShop, [](const auto& tab) { return tab.second.AreOld(); });
  if (dicPanelShop.contains(curTabActive))
    ShowRows();
  else if (const auto market = Shown())
    m_DataSender->MarketStatus(market->m_ID);
}

void PopupTabMarket::ProcessKEvent(int service, const Bytes* data) {
  MarketPopup::ProcessKEvent(service, data);
  if (service == IAction::MARKET_STATUS) TakeStatus(Parse<ListCommonVector>(data));
  if (service != IAction::MARKET_BUY || !HasSold()) return;
  SoundManager::GetInstance().PlaySound("click_buy");
  // The market comes from the request and not from the chosen tab, as the player may have changed
  // tabs since buying.
  if (const auto asked = m_DataSender->Asked()) m_DataSender->MarketStatus(asked->aLong[0]);
}

void PopupTabMarket::TakeStatus(const ListCommonVector& status) {
  const auto& about = status.aVector[0].aLong;
  for (int tab = 0; tab < Size(lstButton); ++tab) {
    // Matching by the market's id puts a late answer under its own tab even when another one is
    // chosen by then.
    if (lstButton[tab]->m_ID != about[0]) continue;
    dicPanelShop[tab] = {RowsOf(GoodsIn(status)), about[1], TimeUtils::CurrentTimeSeconds()};
    if (tab == curTabActive) ShowRows();
  }
}

void PopupTabMarket::ShowRows() {
  const auto& goods = dicPanelShop.at(curTabActive);
  SetStatusRefresh(goods.TimeLeft());
  // The exchange records the new tab and returns the one drawn before. As cacheTab starts at -1,
  // the first drawing goes through setAdapter, and a repeat for the same tab reloads the list.
  if (std::exchange(cacheTab, curTabActive) == curTabActive)
    verPoolItem->forceReloadList(goods.rows);
  else
    verPoolItem->setAdapter(goods.rows);
}

DESCRIBE_CLASS(PopupTabMarket)
const bool isPopupTabMarketKnown = Screens::PopupTabMarket.LeadsTo(&PopupTabMarket::ShowUp);

}  // namespace Kaivern::Market
