/*
 * Keeps the set of waiting notifications and lights dots from it. NotifyManager files each id in
 * one of two lists, split at X_10K, and its methods find the right one through ListOf. Each
 * NotifyController asks every frame whether a kind it stands for is waiting, so a change to the
 * lists shows up without any signal. A controller works either by its own NotifyType and the
 * kKinds table or, after SetModeFuncNoti, by the function of a bottom button.
 */
#include "ui/NotifyManager.h"

#include <algorithm>
#include <map>

#include "base/StaticData.h"

namespace {

using enum NotifyOfType;

bool IsEventOpen(EventId id) {
  const auto& open = StaticData::m_ListEventOpening;
  return std::ranges::find(open, static_cast<int>(id)) != open.end();
}

// Which kinds light a dot.
const std::map<NotifyType, std::vector<NotifyOfType>> kKinds = {
    {NotifyType::MAIL, {ID_NOTIFY_MAIL}},
    {NotifyType::MESSAGE, {ID_NOTIFY_MESSAGE}},
    {NotifyType::CHECKIN, {ID_NOTIFY_CHECKIN}},
    {NotifyType::CLAN_CHECKIN, {ID_NOTIFY_GUILD_CHECKIN}},
    {NotifyType::FRIEND_ADD, {ID_NOTIFY_FRIEND_RECEIVE_ADD}},
    {NotifyType::SUMMON, {ID_NOTIFY_SUMMON_FREE}},
    {NotifyType::CLAN_APPLY, {ID_NOTIFY_GUILD_APPLY}},
    {NotifyType::DAILY_EVENT, {ID_NOTIFY_EVENT_1_HOUR, ID_NOTIFY_EVENT_CHANGE_DIAMON}},
    {NotifyType::EVENT_BUY_GOLD, {ID_NOTIFY_EVENT_BUY_GOLD}},
    {NotifyType::EVENT_CHANGE_DIAMON, {ID_NOTIFY_EVENT_CHANGE_DIAMON}},
    {NotifyType::EVENT_ONLINE_1_HOUR, {ID_NOTIFY_EVENT_1_HOUR}},
    {NotifyType::EVENT_14_DAYS, {ID_NOTIFY_EVENT_14_DAYS}},
    {NotifyType::EVENT_MONTH_QUEST, {ID_NOTIFY_EVENT_MONTH_QUEST}},
    {NotifyType::QUEST_D, {ID_QUEST_D}},
    {NotifyType::ACHIEVEMENT, {ID_ACHIEVEMENT}},
    {NotifyType::NOTIFY_GROUP_EVENT,
     {ID_NOTIFY_EVENT_14_DAYS, ID_NOTIFY_EVENT_MONTH_QUEST, ID_FREE_7_DAY_SERVER,
      ID_FREE_100_SCROLL}},
    {NotifyType::NOTIFY_GROUP_FUNCTION, {ID_NOTIFY_MAIL, ID_ACHIEVEMENT, ID_QUEST_D}},
    {NotifyType::EVENT_AFK, {ID_EVENT_AFK}},
    {NotifyType::FRIEND_SEND_GIFT, {ID_FRIEND_SEND_GIFT}},
    {NotifyType::FRIEND, {ID_NOTIFY_FRIEND_RECEIVE_ADD, ID_FRIEND_SEND_GIFT}},
    {NotifyType::PHUC_LOI, {ID_PHUC_LOI}},
    {NotifyType::QUEST_C, {ID_QUEST_C}},
    {NotifyType::QUEST_HOME, {ID_QUEST_C, ID_QUEST_D}},
    {NotifyType::EVENT_7_DAY_SERVER, {ID_FREE_7_DAY_SERVER}},
    {NotifyType::EVENT_100_FREE_SCROLL, {ID_FREE_100_SCROLL}},
    {NotifyType::EVENT_FREE_SKIN_DAME, {ID_FREE_SKIN_DAME}},
    {NotifyType::EVENT_COMMUNITY, {EVENT_COMMUNITY}},
    {NotifyType::EVENT_LIMIT_TIME, {EVENT_LIMIT_TIME}},
    {NotifyType::ACHIEVEMENT_1, {ID_ACHIEVEMENT_1}},
    {NotifyType::ACHIEVEMENT_2, {ID_ACHIEVEMENT_2}},
    {NotifyType::ACHIEVEMENT_3, {ID_ACHIEVEMENT_3}},
    {NotifyType::ACHIEVEMENT_4, {ID_ACHIEVEMENT_4}},
    {NotifyType::ACHIEVEMENT_5, {ID_ACHIEVEMENT_5}}};

}  // namespace

// Returns a pointer to a member rather than a list, so const and changing methods can share the
// choice. X_10K itself falls to the server list.
List<NotifyOfType> NotifyManager::*NotifyManager::ListOf(NotifyOfType id) {
  return id > X_10K ? &NotifyManager::m_ListNotifyIdClient : &NotifyManager::m_ListNotifyIdServer;
}

bool NotifyManager::ContainsNotifyId(NotifyOfType id) const {
  const auto& list = this->*ListOf(id);
  return std::ranges::find(list, id) != list.end();
}

void NotifyManager::EnableNotifyId(NotifyOfType id) {
  // Keeps each id in its list at most once, which is why RemoveNotifyId can stop at the first
  // match.
  if (!ContainsNotifyId(id)) (this->*ListOf(id)).push_back(id);
}

void NotifyManager::RemoveNotifyId(NotifyOfType id) {
  auto& list = this->*ListOf(id);
  if (const auto found = std::ranges::find(list, id); found != list.end()) list.erase(found);
}

// Adds to what is already waiting; ids missing from the argument are not removed.
void NotifyManager::AddNewNotifyFromList(const List<NotifyOfType>& ids) {
  for (const auto id : ids) EnableNotifyId(id);
}

// Empties both lists, so ids from either side have to be enabled again.
void NotifyManager::Reset() {
  m_ListNotifyIdServer.clear();
  m_ListNotifyIdClient.clear();
}

void NotifyController::SetModeFuncNoti(FunctionBotButton function) {
  // From now on IsWaiting goes by the function and no longer looks at m_NotifyId.
  m_ModeBotButton = true;
  m_Func = function;
}

void NotifyController::OnFrame() {
  // Switches a separate object, so the controller itself can stay active and keep asking.
  if (m_GoNotify) m_GoNotify->SetActive(IsWaiting());
}

bool NotifyController::IsWaiting() const {
  const auto waits = [](NotifyOfType id) { return NotifyManager::Instance().ContainsNotifyId(id); };
  // Only two functions can light a dot in this mode: CLAN_MEMBER for applications and CLAN_INFO
  // for the clan check-in. Any other function stays dark.
  if (m_ModeBotButton)
    return (m_Func == FunctionBotButton::CLAN_MEMBER && waits(ID_NOTIFY_GUILD_APPLY)) ||
           (m_Func == FunctionBotButton::CLAN_INFO && waits(ID_NOTIFY_GUILD_CHECKIN));
  const auto kinds = kKinds.find(m_NotifyId);
  if (kinds == kKinds.end()) return false;
  const bool isGroup = m_NotifyId == NotifyType::NOTIFY_GROUP_EVENT ||
                       m_NotifyId == NotifyType::NOTIFY_GROUP_FUNCTION;
  // The two group dots have a switch of their own, which keeps them dark even while one of their
  // kinds waits.
  if (isGroup && !m_IsShowNoti) return false;
  return std::ranges::any_of(kinds->second, waits) ||
         (m_NotifyId == NotifyType::NOTIFY_GROUP_FUNCTION && !IsEventOpen(EventId::FIRST_PURCHASE));
}

DESCRIBE_CLASS(NotifyController)
