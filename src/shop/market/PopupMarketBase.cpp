/*
 * Runs a market's popup: it requests the goods, shows them in a pooled list and handles purchases
 * and tutorial steps. A status answer either rebuilds the list or only updates how many of each
 * item are left. The flag m_IsRefresh chooses between the two; it is set when new goods are
 * expected and cleared by the next status answer of this market. A purchase shows its bonus and
 * then asks for the status again, which brings the counts up to date.
 */
#include "shop/market/PopupMarketBase.h"

#include "base/SoundManager.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupShowBonusHasHero.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"

namespace Kaivern::Market {

Ref<PopupMarketBase> PopupMarketBase::ShowUp(const Ptr<MarketTypeData>& market) {
  const auto popup = OpenPopup<PopupMarketBase>("Market/Prefabs/PopupMarketBase");
  // The market is entered only when the popup has finished opening, so until then
  // m_CurrMarketTypeData may be unset and the handlers below check it.
  if (popup) popup->openDoneCB = [popup, market] { popup->Enter(market); };
  return popup;
}

void PopupMarketBase::Enter(const Ptr<MarketTypeData>& market) {
  m_CurrMarketTypeData = market;
  goTitle->SetActive(true);
  txtTitle->SetText(market->m_Name);
  imgBackground->SetSprite(
      LookOf(market->m_Mode, "background_market_base", "background_market_base"));
  m_DataSender->MarketStatus(market->m_ID);
  SetPriceKeys(market->m_ListItemPrice);
}

void PopupMarketBase::ProcessKEvent(int service, const Bytes* data) {
  MarketPopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::MARKET_STATUS:
      return TakeStatus(Parse<ListCommonVector>(data));
    case IAction::MARKET_BUY:
      if (HasSold()) TakePurchase(Parse<CommonVector>(data));
      return;
    case IAction::MARKET_REFRESH:
      // Only marks the list as outdated; the goods themselves come with a status answer.
      m_IsRefresh = true;
      return;
  }
}

void PopupMarketBase::AskForGoods() {
  // Set before the request, so the answer is sure to find it.
  m_IsRefresh = true;
  MarketPopup::AskForGoods();
}

void PopupMarketBase::TakeStatus(const ListCommonVector& status) {
  const auto& about = status.aVector[0].aLong;
  // The first vector starts with the market's id and its refresh status. An answer for another
  // market is dropped before it can use up the refresh flag.
  if (!m_CurrMarketTypeData || about[0] != m_CurrMarketTypeData->m_ID) return;
  SetStatusRefresh(about[1]);
  const auto goods = GoodsIn(status);
  // The exchange stands first so that the flag is cleared even when the list is empty and would be
  // rebuilt anyway.
  if (std::exchange(m_IsRefresh, false) || !verPoolItem->hasItem()) {
    m_ListMarketItemData = goods;
    verPoolItem->setAdapter(RowsOf(goods));
    if (TutorialManager::Instance().IsAt(TutorialAction::ACT_CLICK_SHOP_SUPPORT))
      DoneTutorialAction();
    return;
  }
  // Only the remaining counts are carried over into the records already shown, which keeps the
  // rows as they are. If an item had 3 left and the answer says 2, its record changes to 2; goods
  // not on display are ignored.
  for (const auto& item : goods)
    for (const auto& shown : m_ListMarketItemData)
      if (shown->m_DataFromDb == item->m_DataFromDb)
        shown->m_MaxItemCanBuyStatus = item->m_MaxItemCanBuyStatus;
  verPoolItem->reloadDataToVisibleCell();
}

void PopupMarketBase::TakePurchase(const CommonVector& received) {
  const auto bonus = BonusModel::ParseBonusReceived(received.aLong, true);
  // Heroes get a popup of their own, while a bonus without any needs just a brief toast.
  if (bonus->m_LstBonusHero.empty())
    Toast::ShowUp(*bonus, true);
  else
    PopupShowBonusHasHero::ShowUp(bonus, true);
  SoundManager::GetInstance().PlaySound("click_buy");
  // The refresh flag is not set here, so the answer normally updates counts without rebuilding the
  // list.
  if (m_CurrMarketTypeData) m_DataSender->MarketStatus(m_CurrMarketTypeData->m_ID);
}

void PopupMarketBase::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  MarketPopup::ReceiveTutorial(step);
  if (step->m_ActionID == TutorialAction::ACT_CLOSE_POPUP)
    HandTutorial::LoadHandWithAction(goBtnBack, 0, 0.5f, &DoneTutorialAction, true);
  if (step->m_ActionID == TutorialAction::ACT_CLICK_SHOP_SUPPORT_BUY_FIRST_ITEM) PointAtFirstItem();
}

void PopupMarketBase::PointAtFirstItem() {
  // Relies on the list having a first row, so this step has to come after the goods are shown.
  const Ref<GameObject> first = verPoolItem->getCellObject(0);
  const Ref<PanelMarketItem> row = first->GetComponent<PanelMarketItem>();
  const Ref<ScrollView> scroll = verPoolItem->getScrollRect();
  // Scrolling is locked so that the button cannot move away from under the hand.
  scroll->vertical = false;
  HandTutorial::LoadHandWithAction(
      row->GetFirstCell()->GetButtonBuy(), 0, 0.5f,
      [scroll] {
        // The callback runs later, when the list may be gone, so the reference is checked before
        // scrolling is restored. The tutorial step is completed either way.
        if (scroll) scroll->vertical = true;
        DoneTutorialAction();
      },
      true);
}

DESCRIBE_CLASS(PopupMarketBase)
const bool isPopupMarketBaseKnown = Screens::PopupMarketBase.LeadsTo(&PopupMarketBase::ShowUp);

}  // namespace Kaivern::Market
