#pragma once
#include "base/SharedUtils.h"
#include "base/Singleton.h"
#include "model/EnumType.h"

// What waits for the player: the kinds that the server names, and the client's own above 10000.
class NotifyManager : public Singleton<NotifyManager> {
 public:
  bool ContainsNotifyId(NotifyOfType id) const;
  void EnableNotifyId(NotifyOfType id);
  void RemoveNotifyId(NotifyOfType id);
  void AddNewNotifyFromList(const List<NotifyOfType>& ids);
  void SetListNotifyId(const List<NotifyOfType>& ids) { m_ListNotifyIdServer = ids; }
  void Reset();
  void PrintListNotification() const { SharedUtils::PrintList(m_ListNotifyIdServer, false); }
  void PrintListNotificationClient() const { SharedUtils::PrintList(m_ListNotifyIdClient, false); }

 private:
  static List<NotifyOfType> NotifyManager::*ListOf(NotifyOfType id);
  List<NotifyOfType> m_ListNotifyIdServer, m_ListNotifyIdClient;
};

// A red dot: shows while something of its kind waits.
class NotifyController : public Component {
 public:
  void OnFrame() override;
  void SetModeFuncNoti(FunctionBotButton function);  // of a button of the bottom bar
  void SetShowNoti(bool value) { m_IsShowNoti = value; }

  DESCRIBED_CLASS(NotifyController, Component, m_NotifyId, m_GoNotify, m_ModeBotButton, m_Func,
                  m_IsShowNoti)

 private:
  bool IsWaiting() const;

  NotifyType m_NotifyId = NotifyType::NONE;
  Ref<GameObject> m_GoNotify;
  bool m_ModeBotButton = false;
  FunctionBotButton m_Func = FunctionBotButton::NONE;
  bool m_IsShowNoti = true;  // dots of a group are silent while the group is open
};
