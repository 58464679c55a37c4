/*
 * Shows the first offer of the page in a large cell, the others in the list, and a free gift on
 * the banner that can be claimed while its status is CAN_COLLECT.
 */
#include "shop/welfare/PanelDailyOffers.h"

#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Welfare {

void CellDailyOffers::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  CellWelfare::SetData(cell);
  // Must follow the base call, which shows the collected mark for a locked offer too; here it is
  // left to DONE.
  m_GoButtonCollected->SetActive(cell->m_ButtonStatus == StatusType::DONE);
  if (m_TextDescIfHas) m_TextDescIfHas->SetText(cell->m_CellText);
}

void PanelDailyOffers::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfareList::SetData(page);
  const bool isReady = page->m_BannerData->m_BoxStatus == StatusType::CAN_COLLECT;
  SetOff(*m_ImgButtonBannerBonus, !isReady);
  m_GoNotiRewardFree->SetActive(isReady);

  // A copy, so taking out the large offer leaves the page's own cells untouched.
  auto cells = page->FirstCells();
  m_CellLarge->SetActive(!cells.empty());
  if (!cells.empty()) {
    Fill(*m_CellLarge, cells[0]);
    cells.erase(cells.begin());
  }
  ShowCells(cells);
}

void PanelDailyOffers::OnClickReceiveFree() {
  if (m_MainData->m_BannerData->m_BoxStatus == StatusType::CAN_COLLECT)
    Act(WelfareAction::COLLECT_FREE, 0);
  else
    Toast::Tell("MSG_ALREADY_RECEIVE_REWARD");
}

DESCRIBE_CLASS(CellDailyOffers)
DESCRIBE_CLASS(PanelDailyOffers)

}  // namespace Kaivern::Welfare
