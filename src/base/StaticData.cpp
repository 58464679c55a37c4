/*
 * Puts the session's shared fields back to their starting values, once while the program starts
 * and again at each call of Reset.
 */
#include "base/StaticData.h"

void StaticData::Reset() {
  m_LayerOrderCurrent = 1;
  m_DictArchivementData.clear();
  m_ListChatModel.clear();
  m_ListChatClanModel = nullptr;
  m_PopupChatIsOpen = false;
  ForceReloadGetListPack = false;
  m_IsCallPopupRank = false;
  m_ListEventOpening.clear();
  m_SwitchingServerData = nullptr;
  m_DropPositionTypeScene = GoToFunction::NONE;
  m_DropPositionTypePopup = GoToFunction::NONE;
  m_NumBagSlotItem = -1;
  m_NumBagSlotEquip = -1;
  m_NumBagSlotShard = -1;
  m_CurMainQuest = nullptr;
  m_IsShowPopupAfk = false;
  m_IsShowMessWarningLockFarmQuest = true;
  m_IsFirstToHomeScene = false;
  m_LstCurrEnemyDied.clear();
  m_FindingPathCb = nullptr;
}

namespace {
// The comma expression runs Reset during static initialization, which supplies starting values
// such as -1 that the declarations do not give.
[[maybe_unused]] const bool kAtStart = (StaticData::Reset(), true);
}
