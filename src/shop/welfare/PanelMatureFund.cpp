/*
 * Sells the fund for rubies and lets its owner collect the rewards. A collect tap from anyone else
 * opens an offer, and confirming it sends BUY to PanelMatureFund::Act. The panel's own buy button
 * ends there too, so the ruby check stands in one place.
 */
#include "shop/welfare/PanelMatureFund.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "model/ItemsModel.h"
#include "model/UserModel.h"
#include "shell/Utils.h"
#include "shop/PackSales.h"
#include "ui/items/GameItemImage.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupMessage.h"

namespace Kaivern::Welfare {

void CellMatureFund::OnClickCollect() {
  const bool isOwner = PackSales::Owns(PanelMatureFund::kPack);
  SoundManager::GetInstance().PlaySound(isOwner ? "click_receive" : "click_back");
  if (isOwner) return CellWelfare::OnClickCollect();
  const auto offer = PopupBuyConfirm::ShowUp(Label("MSG_YOU_NEED_BUY_FUND"), Label("LBL_BUY"),
                                             PackSales::PriceOf(PanelMatureFund::kPack));
  // The lambda holds a copy of the callback and not the cell, so confirming still works if the
  // cell has been refilled or destroyed meanwhile.
  if (offer)
    offer->SetConfirmCallback(
        [report = m_ActCb] { CallCopy(report, WelfareAction::BUY, PanelMatureFund::kPack); });
}

void PanelMatureFund::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelRechargeGift::SetData(page);
  const bool isOwner = PackSales::Owns(kPack);
  m_GoPackBought->SetActive(isOwner);
  m_GoPricePack->SetActive(!isOwner);
  m_GoPricePack->SetItem(PackSales::PriceOf(kPack), false);
}

void PanelMatureFund::Act(WelfareAction action, int id) {
  const bool isEnough = GameContext::Instance().mUser->ruby >= PackSales::PriceOf(kPack)->m_Number;
  // Only a purchase beyond the player's means stops here; collecting passes at any balance. At a
  // price of 500, 499 rubies bring up the message and 500 go through.
  if (action != WelfareAction::BUY || isEnough) return PanelRechargeGift::Act(action, id);
  Popup::PopupMessage::ShowUp("", Label("MSG_NOT_ENOUGH_RUBY"), Label("LBL_DEPOSIT"),
                              [] { Utils::GoTo(GoToFunction::IAP_PRODUCT); });
}

DESCRIBE_CLASS(CellMatureFund)
DESCRIBE_CLASS(PanelMatureFund)

}  // namespace Kaivern::Welfare
