/*
 * Turns the fights of a history answer into rows that show attacker and defender. ShowUp wraps
 * each message in an ArenaHistoryData and hands the rows to the list, whose cells are filled by
 * the function set in OnCreate. Each cell then works out which side the player was on.
 */
#include "battle/arena/PopupWorldArenaHistory.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

// A status of 1 is the attacker's win, and any other value counts as a defeat. The message must
// carry a user, since it is dereferenced.
ArenaHistoryData::ArenaHistoryData(const PbHistory& fight)
    : m_TargetIdAttack(fight.targetId),
      m_HasAttackerWon(fight.status == 1),
      m_Point1(fight.point1),
      m_Point2(fight.point2),
      m_MyPoint(fight.myPoint),
      m_UserModel(Make<UserModel>(*fight.user)) {}

void ArenaFighter::SetData(const UserModel& user, std::int32_t points, std::int32_t change,
                           bool hasWon) {
  m_PlayerAvatar->SetData(*user.avatar, user.level);
  m_TextName->SetText(user.screenName);
  // The plus is added only for the winner. A change of 15 is written as (+15) in green after a
  // win, and a change of -12 as (-12) in red after a defeat, with the sign it came with.
  m_TextPoint->SetText(Label("LBL_POINT_BASE_1") + ": " + Decimal(points) +
                       (hasWon ? "<color='#6BFF00'>(+" : "<color='#FF0000'>(") + Decimal(change) +
                       ")</color>");
  m_GoVictory->SetActive(hasWon);
}

void CellArenaHistory::SetData(const ArenaHistoryData& fight) {
  const UserModel &me = *GameContext::Instance().mUser, &other = *fight.m_UserModel;
  const bool isAttacked = fight.m_TargetIdAttack == Int32(me.id);
  // The player won if he attacked and the attacker won, or was attacked and the attacker lost. If
  // he was attacked and the attacker won, true != true gives false.
  const bool hasWon = fight.m_HasAttackerWon != isAttacked;
  (isAttacked ? m_Defender : m_Attacker)->SetData(me, fight.m_MyPoint, fight.m_Point1, hasWon);
  (isAttacked ? m_Attacker : m_Defender)->SetData(other, other.pointRank, fight.m_Point2, !hasWon);
  // A negative horizontal scale mirrors the background when the defender won.
  m_ImgBgr->SetLocalScale({fight.m_HasAttackerWon ? 1.0f : -1.0f, 1});
}

Ref<PopupWorldArenaHistory> PopupWorldArenaHistory::ShowUp(const List<PbHistory>& fights) {
  const auto popup =
      OpenPopup<PopupWorldArenaHistory>("World/Prefabs/Arena/PopupWorldArenaHistory");
  if (!popup) return nullptr;
  List<Ptr<Record>> rows;
  for (const PbHistory& fight : fights) rows.push_back(Make<ArenaHistoryData>(fight));
  // One of the two is shown: the notice for an empty history or the list.
  popup->m_GoEmpty->SetActive(rows.empty());
  popup->m_GoScroll->SetActive(!rows.empty());
  popup->m_List->setAdapter(std::move(rows));
  return popup;
}

void PopupWorldArenaHistory::OnCreate() {
  BasePopup::OnCreate();
  m_List->howToUseCellData<CellArenaHistory, ArenaHistoryData>(
      [](CellArenaHistory& cell, const Ptr<ArenaHistoryData>& fight) { cell.SetData(*fight); });
}

DESCRIBE_CLASS(ArenaFighter)
DESCRIBE_CLASS(CellArenaHistory)
DESCRIBE_CLASS(PopupWorldArenaHistory)
