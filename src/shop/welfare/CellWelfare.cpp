/*
 * Fills the parts that offer cells share and turns clicks into actions reported to the panel with
 * the cell's id.
 */
#include "shop/welfare/CellWelfare.h"

#include "base/LanguagesHelper.h"
#include "model/BonusModel.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "shop/FirstItem.h"
#include "ui/items/GameItemImage.h"

namespace Kaivern::Welfare {

void CellWelfare::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  // Has to come first, because Title and Taken read m_MainData.
  m_MainData = cell;
  m_TextName->SetText(Title());
  if (m_TextLimit) m_TextLimit->SetText(Label("LBL_LIMIT") + ": " + Taken());
  if (m_TfBonus)
    Utils::FillItemsFromBonusModel(*BonusModel::ParseBonusPreview(cell->m_LstBonus),
                                   m_TfBonus.Get(), m_BonusScale, false);
  if (m_Price) {
    const auto price = FirstItem(cell->m_LstLongPrice);
    m_Price->SetActive(price != nullptr);
    m_Price->SetItemBase(price);
  }

  const bool isReady = cell->m_ButtonStatus == StatusType::CAN_COLLECT;
  const bool isOpen = cell->m_ButtonStatus == StatusType::INPROGRESS;
  m_GoInProgress->SetActive(isOpen);
  m_GoButtonCollect->SetActive(isReady);
  // Every status but the two above lands here, a locked one included; CellDailyOffers narrows this
  // to DONE.
  m_GoButtonCollected->SetActive(!isOpen && !isReady);
  Activate(m_GoEff, isReady);
}

std::string CellWelfare::Taken() const {
  return Decimal(m_MainData->m_NumBuy) + "/" + Decimal(m_MainData->m_Limit);
}

void CellWelfare::Press(const Ref<GameObject>& button, WelfareAction action) {
  // Callback, action and id are copied at the press, so the report still names the pressed cell if
  // this one gets other data during the bounce.
  Utils::ButtonPlayBounds(
      button->GetComponent<Button>(),
      [report = m_ActCb, action, id = m_MainData->m_CellId] { CallCopy(report, action, id); });
}

DESCRIBE_CLASS(CellWelfare)

}  // namespace Kaivern::Welfare
