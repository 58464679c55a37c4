/*
 * Fills a fixed row of exchange slots from the page and sends a claim for a slot that is ready.
 * Slots and exchanges are matched by position, both when drawing and on a click.
 */
#include "shop/welfare/PanelEventChangeDiamon.h"

#include "base/LanguagesHelper.h"
#include "model/ItemsModel.h"
#include "shop/FirstItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/ItemPictures.h"

namespace Kaivern::Welfare {

void CellChangeDiamon::SetData(const WelfareEventChildCellEvent& exchange) {
  const bool isReady = exchange.m_ButtonStatus == StatusType::CAN_COLLECT;
  const bool isDone = exchange.m_ButtonStatus == StatusType::DONE;
  m_TextName->SetText(exchange.m_CellName);
  m_Item->SetItem(FirstItem(exchange.m_LstBonus), false);
  SetOff(*m_ImgButtonChangeDiamon, !isReady);
  // Neither done nor ready counts as not open, whatever the exact status.
  m_TextButtonChangeDiamon->SetText(Label(isDone    ? "LBL_RECEIVED"
                                          : isReady ? "LBL_RECEIVE"
                                                    : "LBL_NOT_OPEN"));
  m_BoxReceived->SetActive(isDone);
  m_BoxItemNone->SetActive(!isDone && !isReady);
}

void PanelEventChangeDiamon::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  const auto& exchanges = page->FirstCells();
  // With 3 slots and 2 exchanges the third slot is hidden; exchanges beyond the last slot are not
  // shown.
  for (int i = 0; i < Size(m_LstItem); ++i) {
    m_LstItem[i]->SetActive(i < Size(exchanges));
    if (i < Size(exchanges)) m_LstItem[i]->SetData(*exchanges[i]);
  }
}

// The index is the slot's position and must lie within the page's exchanges; the request carries
// the cell id instead. A click on an exchange that is not ready sends nothing.
void PanelEventChangeDiamon::OnClickChangeDiamond(int index) {
  const auto exchange = m_MainData->FirstCells()[index];
  if (exchange->m_ButtonStatus == StatusType::CAN_COLLECT)
    Act(WelfareAction::COLLECT, exchange->m_CellId);
}

DESCRIBE_CLASS(CellChangeDiamon)
DESCRIBE_CLASS(PanelEventChangeDiamon)

}  // namespace Kaivern::Welfare
