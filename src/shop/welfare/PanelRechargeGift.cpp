/*
 * Orders the rewards by what the player can do with them and leads to the shop from those still
 * open. Sorting works on a copy, so the page keeps its own order.
 */
#include "shop/welfare/PanelRechargeGift.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/TutorialManager.h"
#include "shell/Utils.h"

namespace Kaivern::Welfare {

std::string CellRechargeGift::Title() const {
  return Format(Label("MSG_RECHARGE_GIFT"), m_MainData->m_CellId + 1);
}

// The way closes this screen.
void CellRechargeGift::OnClickGoto() {
  Utils::ButtonPlayBounds(m_GoInProgress->GetComponent<Button>(), [] {
    // During a lesson the button bounces but leads nowhere, so the player stays on this screen.
    if (!TutorialManager::Instance().IsLesson()) Utils::GoTo(GoToFunction::IAP_PRODUCT);
  });
}

void PanelRechargeGift::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfareList::SetData(page);
  auto cells = page->FirstCells();
  // Stable, so cells of equal rank keep the page's order. Done, in progress, collectable come out
  // as collectable, in progress, done.
  std::ranges::stable_sort(cells, {}, [](const auto& cell) {
    const auto status = cell->m_ButtonStatus;
    return status == StatusType::CAN_COLLECT ? 1 : status == StatusType::INPROGRESS ? 5 : 10;
  });
  ShowCells(cells);
}

DESCRIBE_CLASS(CellRechargeGift)
DESCRIBE_CLASS(PanelRechargeGift)

}  // namespace Kaivern::Welfare
