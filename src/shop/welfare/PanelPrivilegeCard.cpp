/*
 * Fills the privilege cards and the free gift above them. Rewards arrive as lists of numbers,
 * which ItemsIn turns into items for the cells. The panel handles the gift itself and makes one
 * card for each cell of the page; a card then draws its pictures, its rules, and what it gives at
 * once and daily.
 */
#include "shop/welfare/PanelPrivilegeCard.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "model/BonusModel.h"
#include "shop/RewardCells.h"
#include "shop/welfare/CellTabEvent.h"
#include "shop/welfare/TextLines.h"
#include "ui/items/GameItemImage.h"

namespace Kaivern::Welfare {

namespace {

List<Ptr<Record>> ItemsIn(const List<std::int64_t>& reward) {
  return BonusModel::ParseBonusPreview(reward)->ToListModelObject(false);
}

void ShowCardReward(const List<Ref<GameItem>>& cells, const List<std::int64_t>& reward,
                    bool isDone = false) {
  constexpr int kNumberSize = 31;
  ShowReward(cells, ItemsIn(reward));
  for (const auto& cell : cells) {
    cell->SetFontSizeNumber(kNumberSize);
    cell->SetDone(isDone);
  }
}

}  // namespace

std::string CellPrivilegeCard::ExpiryLabel() const { return Label("LBL_EXPIRY"); }

void CellPrivilegeCard::SetData(const Ptr<WelfareEventChildCellEvent>& cell) {
  CellTimedOffer::SetData(cell);
  // Indexes start at 0 and the pictures at 1, so the first card uses event_card_1.
  const auto number = Decimal(cell->m_Index + 1);
  m_IconCard->SetSprite(EventPicture("_Pack/event_card_icon_" + number));
  m_ImgCard->SetSprite(EventPicture("_Pack/event_card_" + number));
  ShowRules(Split(cell->m_CellDesc, '*'));

  const auto status = cell->m_ButtonStatus;
  // The items at once are marked as done for every status but these two.
  ShowCardReward(m_LstGameItemPreview1, cell->m_LstBonus,
                 status != StatusType::INPROGRESS && status != StatusType::CAN_COLLECT);
  const auto daily = ItemsIn(cell->m_LstBonusDay);
  // The number of slots is fixed: those without an item are hidden, and items beyond the last slot
  // are not shown.
  for (int i = 0; i < Size(m_LstGameItemPreview2); ++i) {
    m_LstGameItemPreview2[i]->SetActive(i < Size(daily));
    if (i < Size(daily)) m_LstGameItemPreview2[i]->SetItemBase(daily[i]);
  }
}

// They share the room.
void CellPrivilegeCard::ShowRules(const std::vector<std::string>& rules) {
  ShowLines(rules, *m_TfDescRule, *m_PrefabCellDescRule);
  const Vector2 room = m_TfDescRule->Size(), usual = m_PrefabCellDescRule->Size();
  // In a room 120 high with a usual line of 40, two rules keep 40 each and five shrink to 24.
  // Without rules the divisor is 1, not 0.
  const float height = std::min(usual.y, room.y / static_cast<float>(std::max(Size(rules), 1)));
  // The lines must exist by now, so ShowLines comes first.
  for (GameObject* line : m_TfDescRule->Children()) line->SetSizeDelta({usual.x, height});
}

void PanelPrivilegeCard::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  const auto& banner = *page->m_BannerData;
  const bool isReady = banner.m_BoxStatus == StatusType::CAN_COLLECT;
  m_TextEveryDay->SetText(banner.m_Text);
  m_GoButtonCanCollect->SetActive(isReady);
  m_GoButtonCollected->SetActive(!isReady);
  // These items are never marked as done; only the buttons tell whether the gift has been taken.
  ShowCardReward(m_LstGameItem, banner.m_LstBonusBox);
  FillAnew(*m_TfCard, m_PrefabCard, page->FirstCells());
}

DESCRIBE_CLASS(CellPrivilegeCard)
DESCRIBE_CLASS(PanelPrivilegeCard)

}  // namespace Kaivern::Welfare
