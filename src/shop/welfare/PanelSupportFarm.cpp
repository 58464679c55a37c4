/*
 * Makes one cell for each offer on the page and adds a description and a picture to what the timed
 * offer already draws.
 */
#include "shop/welfare/PanelSupportFarm.h"

#include <algorithm>

#include "shop/welfare/CellTabEvent.h"

namespace Kaivern::Welfare {

void CellSupportFarm::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  CellTimedOffer::SetData(cell);
  std::string lines = cell->m_CellText;
  // The text uses a star as its line break.
  std::ranges::replace(lines, '*', '\n');
  // An offer without text hides the whole scroll box, not just the words.
  m_GoScrollText->SetActive(!lines.empty());
  m_TextDesc->SetText(lines);
  m_IconDecor->SetSprite(EventPicture("SupportFarm/icon_farm_welfare_" + Decimal(cell->m_Index)));
  m_IconDecor->SetNativeSize();
}

void PanelSupportFarm::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  FillAnew(*m_TfItem, m_GoPrefabCell, page->FirstCells());
}

DESCRIBE_CLASS(CellSupportFarm)
DESCRIBE_CLASS(PanelSupportFarm)

}  // namespace Kaivern::Welfare
