#include "shop/welfare/PanelPrivilegeCard.h"

#include "base/LanguagesHelper.h"
#include "model/BonusModel.h"
#include "shop/welfare/CellTabEvent.h"
#include "shop/welfare/TextLines.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"

namespace Kaivern::Welfare {

namespace {

List<Ptr<Record>> ItemsIn(const List<std::int64_t>& reward) {
  return BonusModel::ParseBonusPreview(reward)->ToListModelObject(false);
}

// Hides the cells that there is nothing for.
void ShowReward(const List<std::int64_t>& reward, const List<Ref<GameItem>>& cells,
                bool isDone = false) {
  constexpr int kNumberSize = 31;
  const auto items = ItemsIn(reward);
  for (int i = 0; i < Size(cells); ++i) {
    cells[i]->SetActive(i < Size(items));
    if (i >= Size(items)) continue;
    cells[i]->SetItem(items[i]);
    cells[i]->SetFontSizeNumber(kNumberSize);
    cells[i]->SetDone(isDone);
  }
}

}  // namespace

std::string CellPrivilegeCard::ExpiryLabel() const { return Label("LBL_EXPIRY"); }

void CellPrivilegeCard::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  CellTimedOffer::SetData(cell);
  const auto number = Decimal(cell->m_Index + 1);
  m_IconCard->SetSprite(EventPicture("_Pack/event_card_icon_" + number));
  m_ImgCard->SetSprite(EventPicture("_Pack/event_card_" + number));
  ShowLines(Split(cell->m_CellDesc, '*'), *m_TfDescRule, *m_PrefabCellDescRule);

  const auto status = cell->m_ButtonStatus;
  ShowReward(cell->m_LstBonus, m_LstGameItemPreview1,
             status != StatusType::INPROGRESS && status != StatusType::CAN_COLLECT);
  const auto daily = ItemsIn(cell->m_LstBonusDay);
  for (int i = 0; i < Size(m_LstGameItemPreview2); ++i) {
    m_LstGameItemPreview2[i]->SetActive(i < Size(daily));
    if (i < Size(daily)) m_LstGameItemPreview2[i]->SetItemBase(daily[i]);
  }
}

void PanelPrivilegeCard::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  const auto& banner = *page->m_BannerData;
  const bool isReady = banner.m_BoxStatus == StatusType::CAN_COLLECT;
  m_TextEveryDay->SetText(banner.m_Text);
  m_GoButtonCanCollect->SetActive(isReady);
  m_GoButtonCollected->SetActive(!isReady);
  ShowReward(banner.m_LstBonusBox, m_LstGameItem);
  FillAnew(*m_TfCard, m_PrefabCard, page->FirstCells());
}

DESCRIBE_CLASS(CellPrivilegeCard)
DESCRIBE_CLASS(PanelPrivilegeCard)

}  // namespace Kaivern::Welfare
