#pragma once
// Questions before the player pays.
#include "shell/BasePopup.h"

class GameItem;
class GameItemImage;
struct ItemsModel;

// A text, a price and a button.
class PopupBuyConfirm : public BasePopup {
 public:
  static Ref<PopupBuyConfirm> ShowUp(std::string_view msg, std::string_view action,
                                     const Ptr<ItemsModel>& itemPrice);
  void SetConfirmCallback(std::function<void()> confirmCb) {
    m_ConfirmClickCb = std::move(confirmCb);
  }
  void ButtonOkClick();

  std::function<void()> m_ConfirmClickCb;

  DESCRIBED_CLASS(PopupBuyConfirm, BasePopup, m_ItemPrice, m_TextAction, m_TextMessage,
                  ButtonOkClick)

 private:
  Ref<GameItemImage> m_ItemPrice;
  Ref<Text> m_TextAction, m_TextMessage;
};

// How many of an item to buy; the opener gets the item's key and the count.
class PopupBuyItemNew : public BasePopup {
 public:
  using Buy = std::function<void(int, int)>;

  // The cost item has the price of one as its number.
  static Ref<PopupBuyItemNew> ShowUp(const Ptr<ItemsModel>& itemNumberBuy,
                                     const Ptr<ItemsModel>& itemCost, int numberMaxCanBuy,
                                     std::int64_t feePerOne);
  void SetData(const Ptr<ItemsModel>& itemNeedBuy, const Ptr<ItemsModel>& itemCost,
               int numberMaxCanBuy, std::int64_t feePerOne);
  void OnButtonMinus(int number);
  void OnButtonPlus(int number);
  void OnButtonBuy();
  void SetActionBuyCb(Buy callback) { m_CbBuy = std::move(callback); }

  Buy m_CbBuy;

  DESCRIBED_CLASS(PopupBuyItemNew, BasePopup, m_GameItem, m_GameItemPrice, m_TextNameItem,
                  m_TextNumNeedBuy, OnButtonMinus, OnButtonPlus, OnButtonBuy)

 protected:
  virtual std::int64_t MostToBuy() const { return m_MaxCanBuyPerTurn; }

  int m_MaxCanBuyPerTurn = 1;
  Ref<GameItem> m_GameItem;

 private:
  void SetNumber(std::int64_t number);

  Ref<GameItemImage> m_GameItemPrice;
  Ref<Text> m_TextNameItem, m_TextNumNeedBuy;
  int m_NumberNeedBuy = 1, itemKey_ = -1;
  std::int64_t m_FeePerOne = 1;
};

// The same where only so many are left.
class PopupBuyItemNew2 : public PopupBuyItemNew {
 public:
  static Ref<PopupBuyItemNew2> ShowUp(const Ptr<ItemsModel>& itemNumberBuy,
                                      const Ptr<ItemsModel>& itemCost, int limit,
                                      int numberMaxCanBuyPerTurn, std::int64_t feePerOne);

  DESCRIBED_CLASS(PopupBuyItemNew2, PopupBuyItemNew, m_TextLimit)

 private:
  Ref<Text> m_TextLimit;
};
