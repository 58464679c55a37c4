/*
 * Sends tower commands from buttons and shows what the server answers. The answers arrive in
 * ProcessKEvent: a status fills the texts, and the result of a sweep opens the bonus popup.
 * hasSwept_ ties such a result to a sweep that was sent from here.
 */
#include "dev/town/TowerTest.h"

#include "dev/TypedNumber.h"
#include "model/BonusModel.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupShowBonus.h"

void TowerTest::OnClickTowerBuyTurn() {
  // Text that is no number sends nothing.
  if (const auto number = TypedInt(m_InputNumber->GetText())) m_DataSender->TowerBuyTurn(*number);
}

void TowerTest::OnClickTowerSmart() {
  const auto number = TypedInt(m_InputNumber->GetText());
  if (!number) return;
  // Set only once the number is known to be good, and before sending, so that the answer finds it.
  hasSwept_ = true;
  m_DataSender->TowerSmart(*number);
}

void TowerTest::ShowHelp() { PopupHelp::ShowUp(HelpKey::HELP_TOWER); }

// The flag is exchanged after the service test, so other events leave it alone, but before the
// screen test, so a sweep's answer uses it up even when the tower's screen is open and no popup
// follows.
void TowerTest::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::TOWER_STATUS) ShowStatus(Parse<CommonVector>(data).aLong);
  // The tower's own screen shows what it has asked for.
  if (service == IAction::TOWER_SMART && std::exchange(hasSwept_, false) &&
      !Screens::PopupTower.IsOpen())
    PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
}

// The numbers go by their place in the list: {1, 12, 3, 60, 90, 5} shows "Current Level: 12" and
// "Max Buy: 5", and starts the countdown with 60.
void TowerTest::ShowStatus(const List<std::int64_t>& status) {
  m_TextStatus->SetText("Status: " + Decimal(status[0]));
  m_TextCurrentLevel->SetText("Current Level: " + Decimal(status[1]));
  m_TextCurrentKey->SetText("Current Key: " + Decimal(status[2]));
  m_TextCountdown->SetCountdownTime(status[3], "", "Countdown: ");
  m_TextCdMax->SetText("CD Max: " + Decimal(status[4]));
  m_TextMaxBuy->SetText("Max Buy: " + Decimal(status[5]));
}

DESCRIBE_CLASS(TowerTest)
