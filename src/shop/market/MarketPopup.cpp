/*
 * Carries what the market screens have in common, from the server's list of goods to the purchase.
 * GoodsIn turns a status into articles, RowsOf arranges them, and the pool fills a PanelMarketItem
 * for each row. A click arrives in OnClickBuy, which buys at once or opens a popup first; both
 * ways end in Buy, where numbered tickets take one more step to choose numbers. Derived screens
 * name the current market through Shown, and balances_ remembers what the price fields last
 * displayed.
 */
#include "shop/market/MarketPopup.h"

#include "config/DbManager.h"
#include "model/Cosmetics.h"
#include "model/ItemConsumable.h"
#include "proto/Envelopes.h"
#include "shell/TextCountdown.h"
#include "shop/market/PopupBuyItem.h"
#include "shop/market/PopupLotteryRandomNormalAndSpecial.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Market {

using Lottery::LotteryMode;
using Lottery::PopupLotteryRandomNormalAndSpecial;

namespace {

// Of a ticket that has a number; none for all else.
LotteryMode ModeOf(const Ptr<ItemsModel>& goods) {
  // The cast gives null for goods of another type, hence the checks of `item` before its type is
  // read.
  const auto item = goods.As<ItemConsumable>();
  if (item && item->m_ItemType == ItemType::LOTTE_NORMAL) return LotteryMode::LOTTREY_NORMAL;
  if (item && item->m_ItemType == ItemType::LOTTE_SPECIAL) return LotteryMode::LOTTERY_SPECIAL;
  return LotteryMode::NONE;
}

}  // namespace

void MarketPopup::OnCreate() {
  BasePopup::OnCreate();
  txtCountdown->SetCountDownToZeroCallback([this] { AskForGoods(); });
  verPoolItem->howToUseCellData<PanelMarketItem, PanelMarketItemData>(
      [this](PanelMarketItem& row, const Ptr<PanelMarketItemData>& data) {
        row.SetClickCb(WhileAlive(this, &MarketPopup::OnClickBuy));
        row.SetData(data, Shown()->m_Mode);
      });
}

void MarketPopup::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // A screen that is not on show skips the new day's request.
  if (service == IAction::UPDATE_NEXT_DAY && IsShow()) AskForGoods();
}

void MarketPopup::AskForGoods() {
  if (const auto market = Shown()) m_DataSender->MarketStatus(market->m_ID);
}

bool MarketPopup::HasSold() const {
  const auto asked = m_DataSender->Asked();
  // Without a request or a market to compare, the purchase counts as made here.
  if (!HasLeft() || !asked || !Shown()) return true;
  const auto market = DbManager::GetInstance()->m_ListMarketTypeData.Find(Int32(asked->aLong[0]));
  // Compares modes, not ids, so two markets of the same mode count as one. A market that is not
  // found gives false.
  return market && market->m_Mode == Shown()->m_Mode;
}

List<Ptr<MarketItemData>> MarketPopup::GoodsIn(const ListCommonVector& status) {
  const int market = Int32(status.aVector[0].aLong[0]);
  // Pairs of article id and number left: {7, 2, 9, -1} is article 7 with two left and article 9
  // without limit. A single number at the end is ignored, and so are articles missing from the
  // tables.
  const auto& pairs = status.aVector[1].aLong;
  List<Ptr<MarketItemData>> goods;
  for (int i = 0; i + 1 < Size(pairs); i += 2) {
    const auto row =
        DbManager::GetInstance()->GetMarketItemModelByIdAndMarketId(Int32(pairs[i]), market);
    if (!row) continue;
    const auto item = goods.emplace_back(Make<MarketItemData>());
    item->m_DataFromDb = row;
    item->m_MaxItemCanBuyStatus = Int32(pairs[i + 1]);
  }
  return goods;
}

// Short lists end with an empty row.
List<Ptr<Record>> MarketPopup::RowsOf(const List<Ptr<MarketItemData>>& goods) {
  constexpr int kFewRows = 2;
  List<Ptr<Record>> rows;
  Ptr<PanelMarketItemData> row;
  for (int i = 0; i < Size(goods); ++i) {
    // A new row starts at every third article, the first one included, so `row` is set before it
    // is used. Seven articles make rows of 3, 3 and 1; four make 3 and 1 plus the empty row; none
    // leave just the empty row.
    if (i % MAX_ITEM_PER_PANEL == 0) rows.push_back(row = Make<PanelMarketItemData>());
    row->m_LstMarketItemData.push_back(goods[i]);
  }
  if (Size(rows) <= kFewRows) rows.push_back(Make<PanelMarketItemData>());
  return rows;
}

void MarketPopup::SetStatusRefresh(std::int64_t countdown) {
  // A market must be on show here. With a price, 3600 shows the countdown and the full price, 0
  // shows a free refresh, and -1 hides both countdown and button.
  const auto price = FirstItem(Shown()->m_PriceReset);
  txtCountdown->SetActive(countdown > 0);
  if (countdown > 0) txtCountdown->SetCountdownTime(countdown);
  goBtnRefresh->SetActive(countdown >= 0 && price);
  if (!price) return;
  if (countdown == 0) price->m_Number = 0;  // free
  gameItemPriceRefresh->SetItem(price, false);
}

void MarketPopup::ButtonRefresh() {
  // Asks for a price under the same condition as the button's display, so a market without one
  // sends no refresh.
  if (const auto market = Shown(); market && FirstItem(market->m_PriceReset))
    m_DataSender->MarketRefresh(market->m_ID);
}

void MarketPopup::SetPriceKeys(const List<std::int64_t>& keys) {
  balances_.clear();
  for (const auto key : keys)
    if (const auto item = DbManager::GetInstance()->GetItemConsumableCopy(Int32(key))) {
      // Differs from any number held, even 0, so the UpdatePrice below draws each field at least
      // once.
      item->m_Number = -1;
      balances_.push_back(item);
    }
  for (int i = 0; i < Size(lstFieldItemPrice); ++i)
    lstFieldItemPrice[i]->SetActive(i < Size(balances_));
  UpdatePrice();
}

void MarketPopup::UpdatePrice() {
  for (int i = 0; i < std::min(Size(balances_), Size(lstFieldItemPrice)); ++i) {
    const auto held = HeldNumber(balances_[i]);
    // This runs every frame; storing the new number while comparing it with the old limits
    // redrawing to real changes.
    if (std::exchange(balances_[i]->m_Number, held) != held)
      lstFieldItemPrice[i]->SetItemBase(balances_[i]);
  }
}

// What is in stock goes at one tap, except for numbered tickets.
void MarketPopup::OnClickBuy(const Ptr<MarketItemData>& item) {
  const auto goods = item->Goods();
  const auto type = Shown()->m_MarketType;
  const bool isStock = type == MarketType::TYPE_STOCK || type == MarketType::TYPE_STOCK_REFRESH;
  const auto buy = WhileAlive(this, &MarketPopup::Buy);
  // Free goods come first and skip the popups, even in a market that is not stock. Otherwise
  // tickets and goods outside stock go through PopupBuyItem, and skins in stock are confirmed just
  // where the screen asks for it.
  if (!item->Price())
    Buy(item, 1);
  else if (!isStock || ModeOf(goods) != LotteryMode::NONE)
    PopupBuyItem::ShowUp(item)->SetActionBuyCb(buy);
  else if (ConfirmsSkins() && goods.As<ItemDameSkinModel>())
    PopupBuyItemNormal::ShowUp(item)->SetActionBuyCb(buy);
  else
    Buy(item, 1);
}

void MarketPopup::Buy(const Ptr<MarketItemData>& item, int count) {
  // Holds copies of the sender, the row and the count, because the lottery popup calls it later,
  // when the player has chosen the numbers. Other goods send an empty list at once.
  const auto send = [session = m_DataSender, row = item->m_DataFromDb,
                     count](const List<std::int32_t>& numbers) {
    session->MarketBuy(static_cast<int>(row->m_MarketID), row->m_ID, count, numbers);
  };
  const auto mode = ModeOf(item->Goods());
  if (mode == LotteryMode::NONE) return send({});
  PopupLotteryRandomNormalAndSpecial::ShowUp(mode, count)->SetClickBuyCb(send);
}

DESCRIBE_CLASS(MarketPopup)

}  // namespace Kaivern::Market
