/*
 * Shows the day's exchanges of gems for gold and sends the player's choice. ShowUp opens the popup
 * and CallServer fills it, either from a status kept in the cache or by asking the server, whose
 * answer comes back through ProcessKEvent. SetData then joins the status with the configured
 * prices and amounts into one record a step, and the cells draw these. A purchase drops the kept
 * status, and its answer leads to a fresh request, so the cells follow what the server reports.
 */
#include "shop/events/PopupBuyGold.h"

#include <algorithm>

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "config/NamedSettings.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "ui/NotifyManager.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Event {

namespace {

constexpr auto kStatus = CacheDataKey::KEY_CACHED_EVENT_BUY_GOLD;
constexpr auto kArrival = CacheDataKey::KEY_CACHED_EVENT_BUY_GOLD_TIME;

// The first value of a status counts seconds from its arrival, so the arrival is kept beside it;
// without it a reopened popup would start the countdown too high.
void KeepSteps(const CommonVector& status) {
  constexpr float kDuration = 300;
  auto& cache = CacheManager::Instance();
  cache.AddCacheItemWithDuration(kStatus, status, kDuration);
  cache.AddCacheItemWithDuration(kArrival, TimeUtils::CurrentTimeSeconds(), kDuration);
}

// The kept steps would offer this one again.
void Exchange(int step) {
  CacheManager::Instance().AddCacheItemWithDuration(kStatus, {}, 0);
  Game::Instance().session->EventBuyGold(step);
}

}  // namespace

Ref<PopupBuyGold> PopupBuyGold::ShowUp() {
  const auto popup = OpenPopup<PopupBuyGold>("_Event/EventBuyGold/Prefabs/PopupBuyGold");
  if (popup) popup->CallServer();
  return popup;
}

void PopupBuyGold::OnCreate() {
  BasePopup::OnCreate();
  m_TimeCountdown->SetCountDownToZeroCallback([this] { m_DataSender->EventBuyGoldStatus(); });
}

void PopupBuyGold::CallServer() {
  const auto* status = CacheManager::Instance().Get<CommonVector>(kStatus);
  const auto* arrival = CacheManager::Instance().Get<std::int64_t>(kArrival);
  // A status with 1000 seconds to go that arrived at 5000 has 800 left at 5200. If either item is
  // gone, or the time has run out, the server is asked instead.
  const auto left =
      status && arrival ? status->aLong[0] + *arrival - TimeUtils::CurrentTimeSeconds() : 0;
  if (left > 0)
    SetData(status->aLong, left);
  else
    m_DataSender->EventBuyGoldStatus();
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_EVENT_BUY_GOLD);
}

void PopupBuyGold::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::EVENT_BUY_GOLD_STATUS) {
    const auto status = Parse<CommonVector>(data);
    SetData(status.aLong, status.aLong[0]);
    // A status that yields no steps is not kept, so the next opening asks again.
    if (!m_ListCellItemBuyGoldData.empty()) KeepSteps(status);
  } else if (service == IAction::EVENT_BUY_GOLD) {
    PopupShowBonus::ShowUp(Parse<CommonVector>(data).aLong, true, true);
    m_DataSender->EventBuyGoldStatus();
  }
}

// Behind the time to the next day the status has a value for each step.
void PopupBuyGold::SetData(const List<std::int64_t>& status, std::int64_t secondsLeft) {
  m_TimeCountdown->SetCountdownTime(secondsLeft, "", Label("LBL_REFRESH_AFTER") + ": ");
  const auto& config = *DbManager::GetInstance()->m_EventBuyGoldData;
  m_ListCellItemBuyGoldData.clear();
  // The shortest list sets the number of steps: a status of {3600, 1, 0} with three fees and three
  // amounts gives two, the first of them taken.
  for (int i = 0; i < std::min({Size(status) - 1, Size(config.gemFee), Size(config.goldBuy)});
       ++i) {
    const auto step = m_ListCellItemBuyGoldData.emplace_back(Make<CellItemBuyGoldData>());
    step->m_Index = i;
    step->m_Status = Int32(status[i + 1]);
    step->m_GemPrice = config.gemFee[i];
    step->m_GoldPreview = config.goldBuy[i];
  }
  for (int i = 0; i < Size(m_LstCellPrefab); ++i) {
    const bool isUsed = i < Size(m_ListCellItemBuyGoldData);
    m_LstCellPrefab[i]->SetActive(isUsed);
    if (isUsed) m_LstCellPrefab[i]->SetData(m_ListCellItemBuyGoldData[i]);
  }
}

void EventBuyGoldCellItem::SetData(const Ptr<CellItemBuyGoldData>& step) {
  m_MainData = step;
  const bool isFree = step->m_GemPrice <= 0;
  // Taken comes before free, so a free step that was used reads as purchased.
  m_TextPrice->SetText(step->IsTaken() ? Label("LBL_PURCHASED")
                       : isFree        ? Label("LBL_FREE")
                                       : Decimal(step->m_GemPrice));
  m_IconKc->SetActive(!step->IsTaken() && !isFree);
  m_ButtonBuy->SetActive(!step->IsTaken());
  m_ButtonBought->SetActive(step->IsTaken());
  m_TextNumItemPreview->SetText(SharedUtils::FormatA(step->m_GoldPreview));
  m_IconItem->SetSprite(std::string(pathItemGoldBuy) + Decimal(step->m_Index));
  m_IconItem->SetNativeSize();
}

void EventBuyGoldCellItem::OnClickBuy() {
  if (m_MainData->IsTaken()) {
    Toast::Tell("MSG_YOU_WAS_BUY_THIS_PACK");
    return;
  }
  if (m_MainData->m_GemPrice <= 0) return Exchange(m_MainData->m_Index);
  // Only a step that costs gems is confirmed. The callback copies the index, since the record
  // behind the cell may be replaced while the message is open.
  Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"),
      LanguagesHelper::GetTranslationFormat("MSG_DO_YOU_REALLY_WANT_TO_CHANGE_GOLD",
                                            m_MainData->m_GemPrice),
      Label("LBL_ACCEPT"), [step = m_MainData->m_Index] { Exchange(step); }, Label("LBL_BACK"));
}

DESCRIBE_CLASS(PopupBuyGold)
DESCRIBE_CLASS(EventBuyGoldCellItem)
const bool isPopupBuyGoldKnown = Screens::PopupBuyGold.LeadsTo(&PopupBuyGold::ShowUp);

}  // namespace Kaivern::Event
