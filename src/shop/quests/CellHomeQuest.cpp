/*
 * Draws one quest row and one chest of the daily boards from the records they are given, and turns
 * taps into callbacks. Each SetData keeps the record, sets the texts and switches parts on or off
 * by status. Nothing here talks to the server or changes a status, so a cell looks the same after
 * a tap until its owner fills it again.
 */
#include "shop/quests/CellHomeQuest.h"

#include "base/SoundManager.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "shell/Utils.h"
#include "shop/quests/PopupHomeQuest.h"
#include "ui/items/GameItem.h"

namespace Kaivern::HomeQuest {

void CellHomeQuest::SetData(const Ptr<CellDailyQuest>& quest, int board) {
  m_CellQuestData = quest;
  const auto& row = *quest->m_DailyQuestModel;
  const bool isFirst = board == PopupHomeQuest::TAB_D;
  // The same quest has its own target and its own points on each board, so the board decides which
  // pair of columns is read.
  const int needed = isFirst ? row.m_NumberMaxNeedDoneD : row.m_NumberMaxNeedDoneC;
  textPoint->SetText(Decimal(isFirst ? row.m_ValuePointD : row.m_ValuePointC));
  textDesc->SetText(Format(row.m_Desc, needed));
  textProgress->SetText(Decimal(quest->m_NumCurrDone) + "/" + Decimal(needed));
  // The cast keeps the fraction: 3 done of 4 gives 0.75, where whole numbers would give 0. A
  // target of 0 leaves the bar empty instead of dividing by it.
  sliderProgress->SetValue(needed > 0 ? static_cast<float>(quest->m_NumCurrDone) / needed : 0);

  const auto status = quest->m_StatusType;
  const bool isReady = status == StatusType::CAN_COLLECT;
  const bool isRunning = status == StatusType::INPROGRESS;
  goButtonGoTo->SetActive(isRunning);
  goButtonReceive->SetActive(isReady);
  goBgrCanCollect->SetActive(isReady);
  // Every status other than these two shows the done mark, not DONE alone.
  goDone->SetActive(!isReady && !isRunning);
}

void CellHomeQuest::OnClickReceive() {
  if (m_CellQuestData->m_StatusType != StatusType::CAN_COLLECT) return;
  SoundManager::GetInstance().PlaySound("click_receive");
  CallCopy(m_CbReceive, m_CellQuestData, goPointStartFly);
}

void CellHomeQuest::OnClickGoTo() {
  if (m_CellQuestData->m_StatusType == StatusType::DONE || TutorialManager::Instance().IsLesson())
    return;
  CallCopy(m_CbGoTo, m_CellQuestData->m_DailyQuestModel->m_TypeGoto);
}

void CellRewardStatus::SetData(const Ptr<CellRewardState>& chest, int points, bool isLast) {
  constexpr int kNumberSize = 34;
  m_CellRewardData = chest;
  // The empty state at the track's start has index -1. It hides all parts, and the early return
  // below keeps its unset bonus from being read.
  const bool isChest = chest->m_Index >= 0;
  const bool isReady = isChest && chest->m_Status == StatusType::CAN_COLLECT;
  gameItem->SetActive(isChest);
  textPoint->SetActive(isChest);
  goPointGround->SetActive(isChest);
  imgState->SetActive(isChest && !isLast);
  goButtonReceive->SetActive(isReady);
  goAnimReceive->SetActive(isReady);
  if (!isChest) return;
  const auto items = chest->m_BonusModel->ToListModelObject(false);
  // A chest shows only the first item of its bonus, or none if the bonus is empty.
  gameItem->SetItem(items.empty() ? nullptr : items[0]);
  gameItem->SetFontSizeNumber(kNumberSize);
  gameItem->SetDone(chest->m_Status == StatusType::DONE);
  textPoint->SetText(Decimal(chest->m_PointState));
  if (!isLast) ShowMark(points >= chest->m_PointState);
}

void CellRewardStatus::ShowMark(bool isReached) {
  const Color reached{53 / 255.0f, 105 / 255.0f, 68 / 255.0f};
  imgState->SetSprite(
      Utils::LoadSpriteFromAtlas("ImgCommon", isReached ? "icon_state" : "rect_12"));
  // This has to follow SetSprite, because the size is taken from the sprite set at that moment.
  imgState->SetNativeSize();
  textPoint->SetColor(isReached ? reached : Color());
  goPointGround->SetActive(!isReached);
}

DESCRIBE_CLASS(CellHomeQuest)
DESCRIBE_CLASS(CellRewardStatus)

}  // namespace Kaivern::HomeQuest
