/*
 * Shows one order with its reward, time and required items, and sends the request to start it.
 * ShowUp opens the popup and SetQuestInfo fills it, with one slot for each required item. The
 * popup doesn't change the order: PopupFarmQuest does so when the FARM_QUEST_START answer arrives.
 */
#include "farm/pets/PopupFarmDoQuest.h"

#include "base/LanguagesHelper.h"
#include "base/SoundManager.h"
#include "base/TimeUtils.h"
#include "farm/pets/CellFarmQuest.h"
#include "shell/OpenPopup.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

void SlotFarmQuest::SetData(const Ptr<ItemsModel>& item, int state) {
  constexpr Color kEnough{0, 1, 0}, kLacking{1, 0, 0};
  gameItem->SetItem(item);
  gameItem->ShowNumber(false);
  const auto held = HeldNumber(item);
  const bool isSent = state == FarmQuestInfo::STATE_ON_PROCESS;
  // Holding 3 of 5 shows "3/5" in red. Once the order is on its way what is held no longer
  // matters, so it shows just "5", in green.
  textRequire->SetText(isSent ? Decimal(item->m_Number) : Format("{0}/{1}", held, item->m_Number));
  Utils::SetColorOnAny(*textRequire, isSent || held >= item->m_Number ? kEnough : kLacking);
}

Ref<PopupFarmDoQuest> PopupFarmDoQuest::ShowUp(std::int32_t secondsLeft,
                                               const Ptr<FarmQuestInfo>& order) {
  const auto popup = OpenPopup<PopupFarmDoQuest>("Farm/_FarmQuest/Prefabs/PopupFarmDoQuest");
  if (popup) popup->SetQuestInfo(secondsLeft, order);
  return popup;
}

void PopupFarmDoQuest::SetQuestInfo(std::int32_t secondsLeft, const Ptr<FarmQuestInfo>& order) {
  m_QuestInfo = order;
  const bool isWaiting = order->m_QuestState == FarmQuestInfo::STATE_WAITING;
  goBoxAction->SetActive(isWaiting);
  // A waiting order shows the full time that its delivery would take; any other counts down from
  // secondsLeft.
  if (isWaiting)
    textCountdown->SetText(TimeUtils::FormatHourFromSec(order->m_TimeTotal));
  else
    textCountdown->SetCountdownTime(secondsLeft, Label("LBL_COMPLETE"));
  textName->SetText(order->m_QuestName);
  farmQuestStar->SetQuestStar(order->m_QuestStar);
  rewardItem->SetItem(order->m_RewardItem);
  // Slots are added and none are removed, so this is meant to run once for each popup.
  for (const auto& item : order->m_LstObjRequire)
    if (const auto slot = MakeFromPrefab<SlotFarmQuest>("Farm/_FarmQuest/Prefabs/SlotFarmQuest",
                                                        transformBonusRequire.Get()))
      slot->SetData(item, order->m_QuestState);
}

void PopupFarmDoQuest::OnClickStartQuest() {
  // The stock is checked at the click itself rather than through m_IsCanDoing, which holds only
  // the result of the last ReloadStatus.
  if (!m_QuestInfo->IsSatisfy()) {
    Toast::Tell("LBL_NOT_ENOUGH_MATERIAL");
    return;
  }
  SoundManager::GetInstance().PlaySound("giao_hang");
  m_DataSender->FarmQuestStart(m_QuestInfo->m_QuestId);
  ClosePopup();
}

DESCRIBE_CLASS(SlotFarmQuest)
DESCRIBE_CLASS(PopupFarmDoQuest)
