/*
 * Opens the popup of a fallen player, counts down and sends the choice. SetData starts the
 * countdown as a coroutine; a button or the end of the count leads to Leave, which stops the
 * count, passes on the answer and closes the popup.
 */
#include "battle/hud/PopupDead.h"

#include "model/BattleConfig.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"

Ref<PopupDead> PopupDead::ShowUp() {
  const auto popup = OpenPopup<PopupDead>("Popup/Prefabs/PopupDead");
  if (popup) popup->SetData();
  return popup;
}

void PopupDead::SetData() {
  constexpr int kHeart = static_cast<int>(ItemKey::HEART);
  m_TextTime->SetText("");
  countdown = CountDown();
  m_GoButtonOff->SetActive(PlayerInventory::Instance().GetNumberItemConsum(kHeart) <= 0);
}

Routine PopupDead::CountDown() {
  // Zero is shown for a second too, so a start of 10 gives eleven seconds.
  for (int left = BattleConfig::P_timeQuestRevive; left >= 0; --left) {
    m_TextTime->SetText(Decimal(left));
    co_await Seconds(1);
  }
  TutorialManager::Instance().Reset();
  Leave(false);
}

void PopupDead::Leave(bool isRevived) {
  countdown.Stop();
  m_DataSender->RevivePlayer(isRevived);
  ClosePopup();
}

DESCRIBE_CLASS(PopupDead)
const bool isPopupDeadKnown = Screens::PopupDead.LeadsTo(&PopupDead::ShowUp);
