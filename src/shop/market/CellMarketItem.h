/*
 * Declares the cells and rows that present market goods, and the data they take. A MarketItemData
 * joins the configured article with the number left, a PanelMarketItemData groups several into a
 * row, and PanelMarketItem spreads them over its cells. Purchases are not made here: a cell passes
 * its article to a callback given from outside.
 */
#pragma once
// The goods of a market, as both of its screens list them.
#include "config/TableRecords.h"
#include "engine/Controls.h"
#include "shop/FirstItem.h"

class GameItem;
class GameItemImage;
struct ItemsModel;

namespace Kaivern::Market {

// The farm's shop has a look of its own.
Ptr<Sprite> LookOf(ModeBotButton npc, std::string_view ofFarm, std::string_view ofOthers);

// An article, and how many of it are left.
struct MarketItemData : Record {
  // Both are negative, so neither is mistaken for sold out, which is exactly 0.
  static constexpr std::int32_t UNKNOWN = -999, UNLIMITED = -1;

  Ptr<ItemsModel> Goods() const { return FirstItem(m_DataFromDb->m_ListLongBonusItem); }
  // None means that the article is free. Like Goods, it reads m_DataFromDb, which must be set
  // first.
  Ptr<ItemsModel> Price() const { return FirstItem(m_DataFromDb->m_ListLongPrice); }  // of one

  Ptr<MarketItemModel> m_DataFromDb;
  std::int32_t m_MaxItemCanBuyStatus = UNKNOWN;
};

class CellMarketItem : public Component {
 public:
  using Callback = std::function<void(const Ptr<MarketItemData>&)>;

  void SetData(const Ptr<MarketItemData>& data, ModeBotButton npc);
  void SetActionBuyCb(Callback callback) { m_BuyCb = std::move(callback); }
  void ButtonBuy();
  const Ref<Button>& GetButtonBuy() const { return buttonBuy; }

  DESCRIBED_CLASS(CellMarketItem, Component, gameItem, gameItemPrice, textNumCanBuy, buttonBuy,
                  goLimitLevel, textLimitLevel, imgBgr, goCanNotBuy, goFree, ButtonBuy)

 private:
  void ShowPrice(bool isSoldOut);
  void ShowRequirement();

  Ref<GameItem> gameItem;
  Ref<GameItemImage> gameItemPrice;
  Ref<Text> textNumCanBuy, textLimitLevel;
  Ref<Button> buttonBuy;
  Ref<GameObject> goLimitLevel, goCanNotBuy, goFree;
  Ref<Image> imgBgr;
  // Set by SetData, which has to run before ButtonBuy can use it.
  Ptr<MarketItemData> m_MarketData;
  Callback m_BuyCb;
};

struct PanelMarketItemData : Record {
  List<Ptr<MarketItemData>> m_LstMarketItemData;
};

// A row of such cells.
class PanelMarketItem : public Component {
 public:
  void SetData(const Ptr<PanelMarketItemData>& data, ModeBotButton npc);
  // Call this before SetData, which copies the callback into the cells; a later change reaches
  // them just with the next SetData.
  void SetClickCb(CellMarketItem::Callback callback) { m_ActCb = std::move(callback); }
  // Needs at least one cell in the row.
  const Ref<CellMarketItem>& GetFirstCell() const { return m_ListCellMarketItem[0]; }

  DESCRIBED_CLASS(PanelMarketItem, Component, m_ListCellMarketItem)

 private:
  List<Ref<CellMarketItem>> m_ListCellMarketItem;
  CellMarketItem::Callback m_ActCb;
};

}  // namespace Kaivern::Market
