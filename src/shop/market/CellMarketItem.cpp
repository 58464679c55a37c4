/*
 * Draws the goods of a market, one article to a cell and several cells to a row. PanelMarketItem
 * hands each cell its article and the buy callback, and CellMarketItem shows the goods, the price,
 * the number left and the level required. A click goes back out through the callback with the
 * article that SetData stored.
 */
#include "shop/market/CellMarketItem.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/ItemsModel.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Market {

Ptr<Sprite> LookOf(ModeBotButton npc, std::string_view ofFarm, std::string_view ofOthers) {
  if (npc == ModeBotButton::NPC_FARM_SHOP) return Utils::LoadSpriteFromAtlas("FarmUI", ofFarm);
  return Resources::Load<Sprite>("_QVEX/Market/Images/HomeMarket/" + std::string(ofOthers));
}

void CellMarketItem::SetData(const Ptr<MarketItemData>& data, ModeBotButton npc) {
  m_MarketData = data;
  gameItem->SetItem(data->Goods());
  imgBgr->SetSprite(LookOf(npc, "cell_farm_shop_tab", "cell_market_base"));

  // 0 is sold out and above 0 is the number left. Negative values, such as UNLIMITED, hide the
  // number but do not block buying.
  const int left = data->m_MaxItemCanBuyStatus;
  ShowPrice(left == 0);
  goCanNotBuy->SetActive(left == 0);
  textNumCanBuy->SetActive(left >= 0);
  textNumCanBuy->SetText(left == 0 ? Label("LBL_SOLD_OUT_1")
                                   : Label("LBL_REMAIN") + ": " + Decimal(left));
  ShowRequirement();
}

void CellMarketItem::ShowPrice(bool isSoldOut) {
  const auto price = m_MarketData->Price();
  gameItemPrice->SetActive(price != nullptr);
  goFree->SetActive(!price);
  // An article without a price shows the free sign, and there is no icon to fill or grey out.
  if (!price) return;
  gameItemPrice->SetItem(price, false);
  gameItemPrice->SetMaterialForIcon(isSoldOut ? GameContext::PATH_ACT_MATE_GRAY : "");
}

void CellMarketItem::ShowRequirement() {
  constexpr int kNothing = 0, kLevel = 1;
  // A pair of kind and value. With {1, 20} a player at level 15 sees the limit and no buy button;
  // at level 20 the button appears. A kind other than 0 or 1 hides the button, too.
  const auto& require = m_MarketData->m_DataFromDb->m_LstRequire;
  const int kind = require[0], value = require[1];
  const bool isTooLow = kind == kLevel && GameContext::Instance().mUser->level < value;
  goLimitLevel->SetActive(isTooLow);
  textLimitLevel->SetText(kind == kNothing ? ""
                                           : Label("LBL_LEVEL") + " " + Decimal(value) + " " +
                                                 Label("LBL_UNLOCK"));
  buttonBuy->SetActive(kind == kNothing || (kind == kLevel && !isTooLow));
}

void CellMarketItem::ButtonBuy() {
  if (m_MarketData->m_MaxItemCanBuyStatus == 0)
    Toast::Tell("LBL_SOLD_OUT");
  else
    CallCopy(m_BuyCb, m_MarketData);
}

void PanelMarketItem::SetData(const Ptr<PanelMarketItemData>& data, ModeBotButton npc) {
  const auto& items = data->m_LstMarketItemData;
  for (int i = 0; i < Size(m_ListCellMarketItem); ++i) {
    const auto& cell = m_ListCellMarketItem[i];
    // Cells beyond the end of the list are hidden, so a row without articles takes up space but
    // shows nothing.
    cell->SetActive(i < Size(items));
    if (i >= Size(items)) continue;
    cell->SetActionBuyCb(m_ActCb);
    cell->SetData(items[i], npc);
  }
}

DESCRIBE_CLASS(CellMarketItem)
DESCRIBE_CLASS(PanelMarketItem)

}  // namespace Kaivern::Market
