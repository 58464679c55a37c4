/*
 * Adds an expiry text and a running countdown to the common offer cell, each hidden when its time
 * is not above 0.
 */
#include "shop/welfare/CellTimedOffer.h"

#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "shell/TextCountdown.h"

namespace Kaivern::Welfare {

void CellTimedOffer::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  CellWelfare::SetData(cell);
  m_TextTimeExpire->SetActive(cell->m_TimeExpire > 0);
  m_TextTimeExpire->SetText(ExpiryLabel() + ": " +
                            TimeUtils::FormatHourFromSec(cell->m_TimeExpire));
  m_TextCountdown->SetActive(cell->m_TimeRemain > 0);
  m_TextCountdown->SetCountdownTime(cell->m_TimeRemain, "", Label("LBL_REMAIN") + ": ");
  // At zero the countdown hides and the cell reports RELOAD through the panel's callback, since
  // its data is then out of date.
  m_TextCountdown->SetCountDownToZeroCallback([this] {
    m_TextCountdown->SetActive(false);
    Report(WelfareAction::RELOAD);
  });
}

DESCRIBE_CLASS(CellTimedOffer)

}  // namespace Kaivern::Welfare
