/*
 * Lists the arena's rewards by band of ranks, on one page for the day and one for the week, along
 * with the player's own reward. OnCreate teaches both lists how to draw a row. OnTabActive then
 * turns the bands of the chosen page into rows, hands them to that page's list and refreshes the
 * player's reward from the same bands. ShowUp makes the first such call itself.
 */
#include "battle/arena/PopupArenaReward.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/StoredLists.h"

namespace {

constexpr int kBadges = 3;  // ranks with a picture

Ptr<BonusModel> RewardOf(const ArenaBonus& band) {
  return BonusModel::ParseBonusPreview({band.bonus.begin(), band.bonus.end()});
}

void ShowItems(const BonusModel& reward, const Ref<GameObject>& container) {
  Utils::FillItemsFromBonusModel(reward, container.Get(), 0.75f, false);
}

}  // namespace

void CellArenaReward::SetData(const ArenaRewardData& row) {
  const bool hasBadge = row.m_Index < kBadges;
  m_ImgRank->SetActive(hasBadge);
  m_TextRank->SetActive(!hasBadge);
  if (hasBadge) m_ImgRank->SetSprite(m_LstRank->GetSprite(row.m_Index));
  // A band of a single rank shows one number, a wider one a span such as 4-10.
  m_TextRank->SetText(Decimal(row.m_RankFrom) +
                      (row.m_RankTo == row.m_RankFrom ? "" : "-" + Decimal(row.m_RankTo)));
  // Rows 0 to 2 have grounds of their own; from 3 on they share the sprite at 3.
  m_ImgBgr->SetSprite(m_LstBgr->GetSprite(std::min(row.m_Index, kBadges)));
  ShowItems(*row.m_BonusPreview, m_TfReward);
}

Ref<PopupArenaReward> PopupArenaReward::ShowUp() {
  const auto popup = OpenPopup<PopupArenaReward>("World/Prefabs/Arena/PopupWorldArenaReward");
  if (popup) popup->OnTabActive(0, TAB_DAY);
  return popup;
}

void PopupArenaReward::OnCreate() {
  BasePopup::OnCreate();
  for (const auto& list : {m_ListDay, m_ListMonth})
    list->howToUseCellData<CellArenaReward, ArenaRewardData>(
        [](CellArenaReward& cell, const Ptr<ArenaRewardData>& row) { cell.SetData(*row); });
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_DAY);
}

void PopupArenaReward::OnTabActive(int, int button) {
  const auto& config = DbManager::GetInstance()->GetConfigArena();
  const bool isDay = button == TAB_DAY;
  // The page named for the month holds the weekly rewards.
  const auto& bands = isDay ? config->bonusDay : config->bonusWeek;
  m_PageDay->SetActive(isDay);
  m_PageMonth->SetActive(button == TAB_MONTH);
  List<Ptr<Record>> rows;
  for (const auto& band : bands) {
    const auto row = Make<ArenaRewardData>();
    // Taken before the row is added, so the count so far is the row's position from 0, which
    // selects its badge and ground.
    row->m_Index = Size(rows);
    row->m_RankFrom = band->from;
    row->m_RankTo = band->to;
    row->m_BonusPreview = RewardOf(*band);
    rows.push_back(row);
  }
  (isDay ? m_ListDay : m_ListMonth)->setAdapter(std::move(rows));
  ShowMyReward(bands);
}

void PopupArenaReward::ShowMyReward(const List<Ptr<ArenaBonus>>& bands) {
  const int rank = GameContext::Instance().mUser->arenaRank;
  // A rank of 0 or less counts as unranked; the method then ends early and leaves the reward items
  // as they were.
  m_GoMyRank->SetActive(rank > 0);
  m_GoNoRank->SetActive(rank <= 0);
  if (rank <= 0) return;
  m_TextMyRank->SetText(Label("LBL_RANK") + ": " + Decimal(rank));
  const auto mine =
      First(bands, [rank](const ArenaBonus& band) { return band.from < rank && rank <= band.to; });
  ShowItems(mine ? *RewardOf(*mine) : BonusModel(), m_TfMyReward);
}

DESCRIBE_CLASS(CellArenaReward)
DESCRIBE_CLASS(PopupArenaReward)
