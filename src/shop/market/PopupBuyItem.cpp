/*
 * Asks before a market purchase, either for a quantity or for a plain yes, and passes the item
 * with the count to the caller's callback. The quantity popup builds on a general buying popup and
 * narrows its limit by what is left and what the player can pay. Both are opened through ShowUp,
 * which fills in the item before the caller gets the popup.
 */
#include "shop/market/PopupBuyItem.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/ItemsModel.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/ItemPictures.h"

namespace Kaivern::Market {

Ref<PopupBuyItem> PopupBuyItem::ShowUp(const Ptr<MarketItemData>& data) {
  const auto popup = OpenPopup<PopupBuyItem>("Market/Prefabs/PopupBuyItem");
  if (popup) popup->Show(data);
  return popup;
}

void PopupBuyItem::Show(const Ptr<MarketItemData>& data) {
  m_MarketItemData = data;
  // MostToBuy dereferences the item and the price, so both are set before the base class gets its
  // data.
  m_ItemPrice = data->Price();
  m_GameItem->ClearItemClickCallback(true);
  SetData(data->Goods(), m_ItemPrice, Rules::kMostBought, m_ItemPrice->m_Number);

  const int left = data->m_MaxItemCanBuyStatus, stock = data->m_DataFromDb->m_MaxBuy;
  // A negative count means no limit, and the line stays blank. Otherwise what was bought is the
  // stock less what is left: stock 10 with 3 left shows 7/10.
  m_TextPurchased->SetText(
      left < 0 ? "" : Label("LBL_PURCHASED") + ": " + Decimal(stock - left) + "/" + Decimal(stock));
  // Steps of ten are of use only if at least ten can still be bought, or if there is no limit.
  for (const auto& button : {goMinusX10, goPlusX10}) button->SetActive(left < 0 || left > 9);
}

void PopupBuyItem::SetActionBuyCb(BuyCallback callback) {
  // The item is captured now, so this has to be called after Show. The base callback's first
  // argument is dropped in favour of the item.
  m_CbBuy = [data = m_MarketItemData, callback = std::move(callback)](int, int count) {
    callback(data, count);
  };
}

std::int64_t PopupBuyItem::MostToBuy() const {
  const auto price = m_ItemPrice->m_Number;
  // Guards the division; a price of zero or less gives a limit of 0. With 100 held and a price of
  // 30 the player can afford 3, and with 2 left in stock the answer is 2.
  const auto affordable = price > 0 ? HeldNumber(m_ItemPrice) / price : 0;
  const auto most = std::min(PopupBuyItemNew::MostToBuy(), affordable);
  const int left = m_MarketItemData->m_MaxItemCanBuyStatus;
  return left < 0 ? most : std::min<std::int64_t>(most, left);
}

Ref<PopupBuyItemNormal> PopupBuyItemNormal::ShowUp(const Ptr<MarketItemData>& data) {
  const auto popup = OpenPopup<PopupBuyItemNormal>("Market/Prefabs/PopupBuyItemNormal");
  if (!popup) return nullptr;
  popup->m_MarketItemData = data;
  popup->m_GameItem->SetItem(data->Goods());
  popup->m_GameItemPrice->SetItem(data->Price(), false);
  return popup;
}

void PopupBuyItemNormal::OnButtonBuy() {
  // This popup has no quantity to choose, so the count is fixed at 1.
  CallCopy(m_CbBuy, m_MarketItemData, 1);
  ClosePopup();
}

DESCRIBE_CLASS(PopupBuyItem)
DESCRIBE_CLASS(PopupBuyItemNormal)

}  // namespace Kaivern::Market
