/*
 * Turns the banner's numbers and the configured bonuses into one record for each reward, and draws
 * its cell as received, ready to collect, next in line or still far off. The panel gives a cell
 * its callback and then its record. From then on a tap reports COLLECT and a finished countdown
 * reports RELOAD, both with the reward's index, and both pass through the panel's Act.
 */
#include "shop/welfare/PanelEventOnline1Hour.h"

#include <algorithm>

#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "model/BonusModel.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"

namespace Kaivern::Welfare {

// Only the next reward counts down.
void O1HCellItemRewardView::SetData(const Ptr<O1HItemRewardData>& reward) {
  m_ItemData = reward;
  const auto items = reward->m_ItemBonusPreview->ToListModelObject(false);
  m_IconItem->SetSprite(Utils::LoadSpriteItem(items[0]));
  m_TxtNumItem->SetText(Utils::FormatA(Utils::LoadNumberItem(items[0])));

  const bool isDone = reward->m_Status == StatusType::DONE;
  // With a step of S seconds, the second reward needs 2S. After 1.5S online it has 0.5S left and
  // counts down, while the third has 1.5S left and shows no countdown yet.
  const int left = reward->m_TimeWaitSecond - reward->m_TimeWasOnline;
  const bool isReady = !isDone && left < 1;
  const bool isNext =
      !isDone && !isReady && left <= PanelEventOnline1Hour::TIME_SECOND_BETWEEN_2_REWARD;
  m_BoxReceived->SetActive(isDone);
  m_ButtonCollect->SetActive(isReady);
  m_GoEffectCollect->SetActive(isReady);
  m_BoxTextCountdown->SetActive(isNext);
  m_BoxTextCountdown->SetCountdownTime(left);
  m_BoxTextCountdown->SetCountDownToZeroCallback(
      [this] { CallCopy(m_ActCb, WelfareAction::RELOAD, m_ItemData->m_Index); });
}

// The banner's numbers are the seconds online and the status of each reward.
void PanelEventOnline1Hour::SetData(const Ptr<WelfareEventChildData>& page) {
  PanelWelfare::SetData(page);
  const auto& numbers = page->m_BannerData->m_LstCommonVector.aVector[0].aLong;
  const auto& rewards = DbManager::GetInstance()->m_ConfigEvent->bonus1hour;
  for (int i = 0; i < Size(m_LstItemRewardView); ++i) {
    // The first number is the time online, so there is one status fewer than numbers: 5 numbers
    // and 6 bonuses show 4 cells. An empty list gives -1 and hides them all.
    const bool isKnown = i < std::min(Size(numbers) - 1, Size(rewards));
    m_LstItemRewardView[i]->SetActive(isKnown);
    if (!isKnown) continue;
    const auto reward = Make<O1HItemRewardData>();
    reward->m_Index = i;
    reward->m_TimeWaitSecond = TIME_SECOND_BETWEEN_2_REWARD * (i + 1);
    reward->m_TimeWasOnline = Int32(numbers[0]);
    reward->m_Status = StatusType{Int32(numbers[i + 1])};
    reward->m_ItemBonusPreview =
        BonusModel::ParseBonusPreview(Utils::ConvertListIntToLong(rewards[i]));
    m_LstItemRewardView[i]->m_ActCb = ForCells();
    m_LstItemRewardView[i]->SetData(reward);
  }
}

DESCRIBE_CLASS(O1HCellItemRewardView)
DESCRIBE_CLASS(PanelEventOnline1Hour)

}  // namespace Kaivern::Welfare
