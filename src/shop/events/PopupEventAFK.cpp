/*
 * Shows what has gathered during the player's absence, lets it be collected, and sells the pack
 * that goes with it. A timer driven by OnFrame repeats the status request, and SetStatus turns
 * each answer into a count up, a countdown to the limit and the reward's items. When the server
 * confirms a purchase, the second popup calls back into the first, which asks for the status
 * again. Both learn from PackSales whether the pack is owned, and look again when the pack list
 * arrives.
 */
#include "shop/events/PopupEventAFK.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Time.h"
#include "model/BattleConfig.h"
#include "model/BonusModel.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "shop/PackSales.h"
#include "ui/NotifyManager.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/Toast.h"

namespace {

// Sits outside the namespace below because both popups use it, and the second is a global class.
constexpr int kPackForRest = static_cast<int>(IAPTypeID::AFK_TIME);

// Seconds between two looks at what has gathered.
float PauseOfAfkStatus() {
  constexpr float kUsual = 60, kLeast = 1;
  const float pause = BattleConfig::m_TimeCallAfkStatus;
  // A configured value under a second is replaced, not raised to the least: 0 or 0.5 gives 60,
  // while 30 stays 30.
  return pause < kLeast ? kUsual : pause;
}

}  // namespace

namespace Kaivern::Event {

Ref<PopupEventAFK> PopupEventAFK::ShowUp() {
  return OpenPopup<PopupEventAFK>("_Event/EventAfk/Prefabs/PopupEventAFK");
}

void PopupEventAFK::OnCreate() {
  BasePopup::OnCreate();
  m_DataSender->AFKGetStatus();
  m_Timer = Make<ActionRepeatTimer>(PauseOfAfkStatus(), [this] { m_DataSender->AFKGetStatus(); });
}

void PopupEventAFK::OnFrame() { m_Timer->UpdateTimer(Time::DeltaTime()); }

void PopupEventAFK::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::AFK_STATUS) SetStatus(Parse<CommonVector>(data).aLong);
  if (service == IAction::AFK_STATUS || service == IAction::EVENT_LIST_PACK) ShowPack();
}

// Since when it gathers, in Unix milliseconds, and for how many hours at most; then the reward.
void PopupEventAFK::SetStatus(const List<std::int64_t>& status) {
  constexpr std::string_view kNoTime = "00:00:00";
  // With a limit of 12 hours and a start two hours ago, most is 43200, passed 7200 and the
  // countdown 36000. A start in the client's future clamps to 0. The limit must not be negative,
  // or the clamp has no valid range.
  const auto most = status[1] * TimeUtils::HOUR_SECOND;
  // The clocks of client and server differ.
  const auto passed = std::clamp<std::int64_t>(
      (TimeUtils::CurrentTimeMillis() - status[0]) / TimeUtils::SECOND2_MILLI_SECOND, 0, most);
  if (passed > 0)
    m_CountupTimeAfk->SetCountupTime(passed, most, kNoTime);
  else
    m_CountupTimeAfk->SetCountupTimeZero(0, most, "", "", false, true);
  m_CountdownMaxTime->SetCountdownTime(most - passed, kNoTime);

  constexpr float kScale = 0.62f;
  const auto reward = BonusModel::ParseBonusPreview({status.begin() + 2, status.end()});
  Utils::FillItemsFromBonusModel(*reward, m_TfReward.Get(), kScale, false);
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_EVENT_AFK);
}

void PopupEventAFK::ShowPack() { SetOff(*m_ButtonAddTime, PackSales::Owns(kPackForRest)); }

void PopupEventAFK::OnClickCollect() {
  // The popup closes without waiting for the answer.
  m_DataSender->AFKGetBonus();
  ClosePopup();
}

void PopupEventAFK::OnClickBuyTime() {
  if (PackSales::Owns(kPackForRest))
    Toast::Tell("MSG_YOU_WAS_BUY_THIS_PACK");
  else if (const auto popup = PopupEventAfkBuyTime::ShowUp())
    popup->m_ActBuySuccess = WhileAlive(this, [this] { m_DataSender->AFKGetStatus(); });
}

DESCRIBE_CLASS(PopupEventAFK)
const bool isPopupEventAFKKnown = Screens::PopupEventAFK.LeadsTo(&PopupEventAFK::ShowUp);

}  // namespace Kaivern::Event

Ref<PopupEventAfkBuyTime> PopupEventAfkBuyTime::ShowUp() {
  return OpenPopup<PopupEventAfkBuyTime>("_Event/EventAfk/Prefabs/PopupEventAfkBuyTime");
}

void PopupEventAfkBuyTime::OnCreate() {
  BasePopup::OnCreate();
  PackSales::Listen();
  Refresh();
}

void PopupEventAfkBuyTime::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::EVENT_LIST_PACK) Refresh();
  // Only a list of exactly one 1 counts; an answer with more values does not run the callback.
  if (service == IAction::EVENT_BUY_PACK &&
      Parse<CommonVector>(data).aLong == List<std::int64_t>{1})
    CallCopy(m_ActBuySuccess);
}

// Runs at creation and again with each pack list, because the ownership can change while the popup
// is open.
void PopupEventAfkBuyTime::Refresh() {
  m_GoPurchased->SetActive(PackSales::Owns(kPackForRest));
  m_GoBtnPurchase->SetActive(!PackSales::Owns(kPackForRest));
  m_TextDesc->SetText(DbManager::GetInstance()->GetItemIAPModelByID(kPackForRest)->m_Desc);
  m_ItemPrice->SetItemBase(PackSales::PriceOf(kPackForRest));
}

void PopupEventAfkBuyTime::OnClickBuy() { m_DataSender->PurchasePack(kPackForRest); }

DESCRIBE_CLASS(PopupEventAfkBuyTime)
