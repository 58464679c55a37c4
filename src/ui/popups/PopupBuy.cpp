/*
 * Opens the purchase popups and passes the player's choice to the opener's callback. A popup is
 * filled right after it opens, and the opener then sets the callback on what ShowUp returns, which
 * is null if the popup did not open. In the count popups, plus and minus go through SetNumber,
 * which keeps the stored count, its text and the total price in step.
 */
#include "ui/popups/PopupBuy.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/ItemsModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/popups/Toast.h"

Ref<PopupBuyConfirm> PopupBuyConfirm::ShowUp(std::string_view msg, std::string_view action,
                                             const Ptr<ItemsModel>& itemPrice) {
  const auto popup = OpenPopup<PopupBuyConfirm>("_Shared/Prefabs/PopupBuyConfirm");
  if (!popup) return nullptr;
  popup->m_ItemPrice->SetItemBase(itemPrice);
  popup->m_TextAction->SetText(action);
  popup->m_TextMessage->SetText(msg);
  return popup;
}

void PopupBuyConfirm::ButtonOkClick() {
  // Until a callback is set the button does nothing and the popup stays open.
  if (!m_ConfirmClickCb) return;
  CallCopy(m_ConfirmClickCb);
  ClosePopup();
}

Ref<PopupBuyItemNew> PopupBuyItemNew::ShowUp(const Ptr<ItemsModel>& itemNumberBuy,
                                             const Ptr<ItemsModel>& itemCost, int numberMaxCanBuy,
                                             std::int64_t feePerOne) {
  const auto popup = OpenPopup<PopupBuyItemNew>("_Shared/Prefabs/PopupBuyItemNew");
  if (popup) popup->SetData(itemNumberBuy, itemCost, numberMaxCanBuy, feePerOne);
  return popup;
}

void PopupBuyItemNew::SetData(const Ptr<ItemsModel>& itemNeedBuy, const Ptr<ItemsModel>& itemCost,
                              int numberMaxCanBuy, std::int64_t feePerOne) {
  itemKey_ = itemNeedBuy->m_ItemKey;
  m_GameItem->SetItem(itemNeedBuy);
  m_GameItemPrice->SetItem(itemCost, false);
  m_TextNameItem->SetText(itemNeedBuy->m_NameItem);
  m_MaxCanBuyPerTurn = numberMaxCanBuy;
  m_FeePerOne = feePerOne;
  // The price is not worked out here: m_GameItemPrice shows what the cost item carries until the
  // first plus or minus calls SetNumber.
  m_TextNumNeedBuy->SetText(Decimal(m_NumberNeedBuy));
}

void PopupBuyItemNew::OnButtonMinus(int number) {
  // Stops at 1: from 4, minus 10 gives 1. The sum is done in 64 bits, so a large step can't
  // overflow an int.
  SetNumber(std::max<std::int64_t>(1, std::int64_t{m_NumberNeedBuy} - number));
}
void PopupBuyItemNew::OnButtonPlus(int number) {
  // Stops at MostToBuy(): with a most of 20, plus 10 from 15 gives 20. A most of 0 brings the
  // count to 0, which OnButtonBuy refuses.
  SetNumber(std::min(MostToBuy(), std::int64_t{m_NumberNeedBuy} + number));
}

void PopupBuyItemNew::SetNumber(std::int64_t number) {
  m_NumberNeedBuy = static_cast<int>(number);
  m_TextNumNeedBuy->SetText(Decimal(number));
  // The total for the whole count: 3 at a fee of 50 shows 150.
  m_GameItemPrice->SetTextValue(number * m_FeePerOne);
}

void PopupBuyItemNew::OnButtonBuy() {
  if (m_NumberNeedBuy <= 0) {
    Toast::Tell("MSG_NUMBER_HAVE_TO_MORE_THAN_0");
    return;
  }
  CallCopy(m_CbBuy, itemKey_, m_NumberNeedBuy);
  ClosePopup();
}

Ref<PopupBuyItemNew2> PopupBuyItemNew2::ShowUp(const Ptr<ItemsModel>& itemNumberBuy,
                                               const Ptr<ItemsModel>& itemCost, int limit,
                                               int numberMaxCanBuyPerTurn, std::int64_t feePerOne) {
  const auto popup = OpenPopup<PopupBuyItemNew2>("_Shared/Prefabs/PopupBuyItemNew2");
  if (!popup) return nullptr;
  // The smaller bound holds: 30 left and 10 per turn allow 10, while the label below still tells
  // that 30 remain.
  popup->SetData(itemNumberBuy, itemCost, std::min(limit, numberMaxCanBuyPerTurn), feePerOne);
  popup->m_TextLimit->SetText(Label("LBL_REMAIN") + ": " + Decimal(limit));
  return popup;
}

DESCRIBE_CLASS(PopupBuyConfirm)
DESCRIBE_CLASS(PopupBuyItemNew)
DESCRIBE_CLASS(PopupBuyItemNew2)
