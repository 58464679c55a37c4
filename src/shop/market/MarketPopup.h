#pragma once
#include "shell/BasePopup.h"
#include "shop/market/CellMarketItem.h"

class TextCountdown;
struct ItemConsumable;
struct ListCommonVector;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Market {

// What the screens of the markets share: goods in rows, the ways to buy them, the price of fresh
// ones, and what the player has to pay with.
class MarketPopup : public BasePopup {
 public:
  static constexpr int MAX_ITEM_PER_PANEL = 3;

  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnLateFrame() override { UpdatePrice(); }
  void ButtonRefresh();

  DESCRIBED_CLASS(MarketPopup, BasePopup, verPoolItem, txtCountdown, goBtnRefresh,
                  gameItemPriceRefresh, lstFieldItemPrice, imgBackground, ButtonRefresh)

 protected:
  virtual Ptr<MarketTypeData> Shown() const = 0;  // the market, or none
  virtual bool ConfirmsSkins() const { return false; }
  virtual void AskForGoods();  // when those on show are out of date
  // Whether what has been bought now was bought here: a closed market hears of others, too.
  bool HasSold() const;

  static List<Ptr<MarketItemData>> GoodsIn(const ListCommonVector& status);
  static List<Ptr<Record>> RowsOf(const List<Ptr<MarketItemData>>& goods);
  // `countdown`: seconds until the goods are fresh again; below 0: they never are.
  void SetStatusRefresh(std::int64_t countdown);
  void SetPriceKeys(const List<std::int64_t>& keys);
  void UpdatePrice();

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPoolItem;
  Ref<Image> imgBackground;

 private:
  void OnClickBuy(const Ptr<MarketItemData>& item);
  void Buy(const Ptr<MarketItemData>& item, int count);

  Ref<TextCountdown> txtCountdown;
  Ref<GameObject> goBtnRefresh;
  Ref<GameItemImage> gameItemPriceRefresh;
  List<Ref<GameItemImage>> lstFieldItemPrice;
  List<Ptr<ItemConsumable>> balances_;  // as the fields show them
};

}  // namespace Kaivern::Market
