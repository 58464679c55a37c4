#pragma once
#include <functional>
#include <map>

#include "model/EnumType.h"

namespace Kaivern::Achievement {
class AchievementData;
}
namespace Kaivern::Chat {
struct ChatModel;
}
class HexNode;
struct QuestTutorialData;
struct ServerModel;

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

  // Gives every field the value that it has at start, too, but for isChangeServeMode.
  static void Reset();

  static inline int m_LayerOrderCurrent;  // popups and toasts take the next 100
  static inline std::map<int, List<Ptr<AchievementData>>> m_DictArchivementData;  // by group
  static inline List<Ptr<ChatModel>> m_ListChatModel;  // server and map chat
  static inline Ptr<List<Ptr<ChatModel>>>
      m_ListChatClanModel;  // none until the history has arrived
  static inline bool m_PopupChatIsOpen;
  static inline bool ForceReloadGetListPack;
  static inline bool isChangeServeMode;  // the next sign-in goes by itself
  static inline bool m_IsCallPopupRank;  // a ranking request has no answer yet
  static inline List<int> m_ListEventOpening;
  static inline Ptr<SwitchServerData> m_SwitchingServerData;
  static inline GoToFunction m_DropPositionTypeScene;  // where the next scene continues
  static inline GoToFunction m_DropPositionTypePopup;  // and the next popup
  static inline int m_NumBagSlotItem;                  // -1 until known, like the next two
  static inline int m_NumBagSlotEquip;
  static inline int m_NumBagSlotShard;
  static inline Ptr<QuestTutorialData> m_CurMainQuest;
  static inline bool m_IsShowPopupAfk;
  static inline bool m_IsShowMessWarningLockFarmQuest;
  static inline bool m_IsFirstToHomeScene;
  static inline List<int> m_LstCurrEnemyDied;
  static inline std::function<void(const List<Ptr<HexNode>>&)> m_FindingPathCb;
};
