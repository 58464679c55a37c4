#pragma once
// Questions before something is bought in a market.
#include "shop/market/CellMarketItem.h"
#include "ui/popups/PopupBuy.h"

namespace Kaivern::Market {

using BuyCallback = std::function<void(const Ptr<MarketItemData>&, int count)>;

// How many: no more than are left, than the player can pay, and than one purchase takes.
class PopupBuyItem : public PopupBuyItemNew {
 public:
  static Ref<PopupBuyItem> ShowUp(const Ptr<MarketItemData>& data);  // of something with a price
  void SetActionBuyCb(BuyCallback callback);

  DESCRIBED_CLASS(PopupBuyItem, PopupBuyItemNew, m_TextPurchased, goMinusX10, goPlusX10)

 protected:
  std::int64_t MostToBuy() const override;

 private:
  void Show(const Ptr<MarketItemData>& data);

  Ref<Text> m_TextPurchased;
  Ref<GameObject> goMinusX10, goPlusX10;
  Ptr<MarketItemData> m_MarketItemData;
  Ptr<ItemsModel> m_ItemPrice;
};

// Whether to buy this one.
class PopupBuyItemNormal : public BasePopup {
 public:
  static Ref<PopupBuyItemNormal> ShowUp(const Ptr<MarketItemData>& data);
  void SetActionBuyCb(BuyCallback callback) { m_CbBuy = std::move(callback); }
  void OnButtonBuy();

  DESCRIBED_CLASS(PopupBuyItemNormal, BasePopup, m_GameItem, m_GameItemPrice, OnButtonBuy)

 private:
  Ref<GameItem> m_GameItem;
  Ref<GameItemImage> m_GameItemPrice;
  Ptr<MarketItemData> m_MarketItemData;
  BuyCallback m_CbBuy;
};

}  // namespace Kaivern::Market
