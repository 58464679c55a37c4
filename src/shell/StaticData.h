#pragma once
#include <functional>
#include <map>

#include "model/EnumType.h"

namespace Kaivern::Achievement {
class AchievementData;
}
namespace Kaivern::Chat {
class ChatModel;
}
class HexNode;
class QuestTutorialData;
class ServerModel;

// The server chosen while switching, kept while the login scene is loaded anew.
struct SwitchServerData {
  Ptr<ServerModel> m_ServerInfo;
  std::string m_Username;
};

// What screens share for one session.
class StaticData {
 public:
  using AchievementData = Kaivern::Achievement::AchievementData;
  using ChatModel = Kaivern::Chat::ChatModel;

  // Everything as at start.
  static void Reset();

  static int m_LayerOrderCurrent;  // popups and toasts take the next 100
  static std::map<int, List<Ptr<AchievementData>>> m_DictArchivementData;  // by group
  static List<Ptr<ChatModel>> m_ListChatModel;                             // server and map chat
  static Ptr<List<Ptr<ChatModel>>> m_ListChatClanModel;  // none until the history has arrived
  static bool m_PopupChatIsOpen;
  static bool ForceReloadGetListPack;
  static bool isChangeServeMode;
  static bool m_IsCallPopupRank;  // a ranking request has no answer yet
  static List<int> m_ListEventOpening;
  static Ptr<SwitchServerData> m_SwitchingServerData;
  static GoToFunction m_DropPositionTypeScene;  // where the next scene continues
  static GoToFunction m_DropPositionTypePopup;  // and the next popup
  static int m_NumBagSlotItem;                  // -1 until known, like the next two
  static int m_NumBagSlotEquip;
  static int m_NumBagSlotShard;
  static Ptr<QuestTutorialData> m_CurMainQuest;
  static bool m_IsShowPopupAfk;
  static bool m_IsShowMessWarningLockFarmQuest;
  static bool m_IsFirstToHomeScene;
  static List<int> m_LstCurrEnemyDied;
  static std::function<void(const List<Ptr<HexNode>>&)> m_FindingPathCb;
};
