/*
 * Fills one cell of the order board and sends the player's choices to the server. SetData keeps
 * the order, sets what all states share and hands over to one Show method by state. The click
 * handlers read the kept order, so SetData must have run before them. They don't change the order
 * themselves: they open a popup or send a request with its id.
 */
#include "farm/pets/CellFarmQuest.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "farm/pets/PopupFarmDoQuest.h"
#include "net/XSocket.h"
#include "shell/TextCountdown.h"
#include "ui/items/GameItem.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupMessage.h"

namespace {

const std::string kOrderImages = "_QVEX/Farm/_FarmQuest/Images/";

XSocket& Session() { return *Game::Instance().session; }

}  // namespace

void FarmQuestStar::SetQuestStar(int grade) {
  // The picture is chosen by number, so grade 3 shows "tarven_rank_3". Its native size is taken
  // afterwards, since it depends on the sprite.
  m_ImageBackground->SetSprite(kOrderImages + "tarven_rank_" + Decimal(grade));
  m_ImageBackground->SetNativeSize();
}

void CellFarmQuest::SetData(const Ptr<FarmQuestInfo>& order) {
  constexpr int kBest = 7;
  m_QuestInfo = order;
  m_FarmQuestStar->SetQuestStar(order->m_QuestStar);
  m_ImageBackground->SetSprite(kOrderImages + "khung-chua-item" + Decimal(order->m_QuestStar));
  // Only the highest grade, 7, gets the effect.
  m_GoEfectSSS->SetActive(order->m_QuestStar == kBest);
  m_RewardItem->SetItem(order->m_RewardItem);
  m_TextName->SetText(order->m_QuestName);
  m_GoCanDoing->SetActive(order->m_IsCanDoing);
  const int state = order->m_QuestState;
  m_GoBoxQuestNotAction->SetActive(state == FarmQuestInfo::STATE_WAITING);
  m_GoBoxQuestDoing->SetActive(state == FarmQuestInfo::STATE_ON_PROCESS);
  m_GoBoxQuestDone->SetActive(state == FarmQuestInfo::STATE_COMPLETED);
  m_GoBoxTime->SetActive(state != FarmQuestInfo::STATE_WAITING);
  // A lock counts only while the order waits; in the other states the name shows even if the flag
  // is set.
  const bool isLocked = state == FarmQuestInfo::STATE_WAITING && order->m_IsLocked;
  m_GoName->SetActive(!isLocked);
  m_GoTitleLocked->SetActive(isLocked);
  if (state == FarmQuestInfo::STATE_WAITING)
    ShowWaiting();
  else if (state == FarmQuestInfo::STATE_ON_PROCESS)
    ShowRunning();
  else
    ShowCompleted();
}

// Just one of the two buttons is on, and the duration is the full time, as nothing runs yet.
void CellFarmQuest::ShowWaiting() {
  m_GoButtonLock->SetActive(m_QuestInfo->m_IsLocked);
  m_GoButtonUnlock->SetActive(!m_QuestInfo->m_IsLocked);
  m_TextDuration->SetText(TimeUtils::FormatHourFromSec(m_QuestInfo->m_TimeTotal));
}

// At its end the server is asked, and again a second later where its clock is behind.
void CellFarmQuest::ShowRunning() {
  const int left = m_QuestInfo->m_TimeRemain(), all = m_QuestInfo->m_TimeTotal;
  m_TextSpeedUp->SetText(Decimal(m_QuestInfo->m_FeeGemSpeedUp));
  // The bar fills with the time that has passed: of 600 seconds with 150 left, it gets 450 out of
  // 600.
  m_SliderTime->SetValue(PartOf(all - left, all));
  // An order already due still gets 1 second, so that the countdown has an end to reach and its
  // callback runs.
  m_TextCountdown->SetCountdownTime(std::max(left, 1));
  // Captures nothing of the cell, so it doesn't matter if the cell shows another order by then.
  m_TextCountdown->SetCountDownToZeroCallback([] { Session().FarmQuestStatus(); });
}

void CellFarmQuest::ShowCompleted() {
  m_SliderTime->SetValue(1);
  m_TextCountdown->SetText(Label("LBL_COMPLETE"));
}

void CellFarmQuest::OnQuestClick() {
  PopupFarmDoQuest::ShowUp(m_TextCountdown->GetTimeLeft(), m_QuestInfo);
}

void CellFarmQuest::OnButtonLockClick() {
  // Once the player has ticked the box, the request goes out without asking. The flag is static
  // and so holds for all cells.
  if (!StaticData::m_IsShowMessWarningLockFarmQuest) return OnButtonUnLockClick();
  const auto popup = Kaivern::Popup::PopupMessage::ShowUp(
      "", Label("MSG_LOCK_FARM_ORDER"), Label("LBL_OK"),
      [id = m_QuestInfo->m_QuestId] { Session().FarmQuestLockOrUnlock(id); }, Label("LBL_REJECT"));
  popup->ShowCheckBox(true);
  popup->SetCbCheckBox(
      [](bool isTicked) { StaticData::m_IsShowMessWarningLockFarmQuest = !isTicked; });
}
void CellFarmQuest::OnButtonUnLockClick() {
  // One request serves both ways; it carries the id but not whether to lock or unlock.
  Session().FarmQuestLockOrUnlock(m_QuestInfo->m_QuestId);
}

void CellFarmQuest::OnSpeedUpClick() {
  const int fee = m_QuestInfo->m_FeeGemSpeedUp;
  const auto price =
      DbManager::GetInstance()->GetItemConsumableCopy(static_cast<int>(ItemKey::GEM));
  // The item stands for the price in the popup, so its number becomes the fee. This relies on
  // getting a copy, or the shared gem data would change.
  price->m_Number = fee;
  const auto popup = PopupBuyConfirm::ShowUp(
      LanguagesHelper::GetTranslationFormat("MSG_USE_GEM_TO_COMPLETE_ORDER", fee),
      Label("LBL_COMPLETE"), price);
  popup->SetConfirmCallback([id = m_QuestInfo->m_QuestId] { Session().FarmQuestSpeedUp(id); });
}

void CellFarmQuest::OnCompletedClick() { Session().FarmQuestReceive(m_QuestInfo->m_QuestId); }

// Asks first and sends nothing unless the player agrees.
void CellFarmQuest::OnCancelClick() {
  Kaivern::Popup::PopupMessage::ShowUp(
      "", Label("LBL_DELETE_ORDER"), Label("LBL_OK"),
      [id = m_QuestInfo->m_QuestId] { Session().FarmQuestCancel(id); }, Label("LBL_REJECT"));
}

DESCRIBE_CLASS(FarmQuestStar)
DESCRIBE_CLASS(CellFarmQuest)
