/*
 * Shows the rewards that a first purchase brings on three days and marks those already granted.
 * ShowUp is given the whole status, so the popup sends no request of its own.
 */
#include "shop/events/PopupEventFirstPurchase.h"

#include "model/BonusModel.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shop/RewardCells.h"

namespace Kaivern::Event {

Ref<PopupEventFirstPurchase> PopupEventFirstPurchase::ShowUp(const ListCommonVector& status) {
  if (status.aVector.empty()) return nullptr;  // the server offers nothing
  const auto popup = OpenPopup<PopupEventFirstPurchase>(
      "_Event/EventFirstPurchase/Prefabs/PopupEventFirstPurchase");
  if (popup) popup->SetData(status);
  return popup;
}

// The rewards of the three days, then how many of them were granted.
void PopupEventFirstPurchase::SetData(const ListCommonVector& status) {
  // A status that is not empty must have all four vectors, as they are read without a test.
  const auto granted = status.aVector[3].aLong[0];
  int day = 0;
  for (const auto* cells : {&m_LstGameItemDay1, &m_LstGameItemDay2, &m_LstGameItemDay3}) {
    const auto reward = BonusModel::ParseBonusPreview(status.aVector[day++].aLong);
    ShowReward(*cells, reward->ToListModelObject(false));
    // day was raised above, so it counts from 1 here: with 2 granted, days 1 and 2 are done and
    // day 3 is not.
    for (const auto& cell : *cells) cell->SetDone(granted >= day);
  }
  m_GoPurchased->SetActive(granted > 0);
}

DESCRIBE_CLASS(PopupEventFirstPurchase)
const bool isPopupEventFirstPurchaseKnown =
    Screens::PopupEventFirstPurchase.LeadsTo(&PopupEventFirstPurchase::ShowUp);

}  // namespace Kaivern::Event
