#pragma once
#include "proto/ArenaMessages.h"
#include "shell/BasePopup.h"

class PlayerAvatar;
struct UserModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A fight of the player's, who attacked or was attacked.
struct ArenaHistoryData : Record {
  explicit ArenaHistoryData(const PbHistory& fight);

  std::int32_t m_TargetIdAttack;  // who was attacked
  bool m_HasAttackerWon;
  std::int32_t m_Point1, m_Point2;  // what the player's points have changed by, and the other's
  std::int32_t m_MyPoint;
  Ptr<UserModel> m_UserModel;  // the other
};

// One of the two.
class ArenaFighter : public Component {
 public:
  void SetData(const UserModel& user, std::int32_t points, std::int32_t change, bool hasWon);

  DESCRIBED_CLASS(ArenaFighter, Component, m_PlayerAvatar, m_TextName, m_TextPoint, m_GoVictory)

 private:
  Ref<PlayerAvatar> m_PlayerAvatar;
  Ref<Text> m_TextName, m_TextPoint;
  Ref<GameObject> m_GoVictory;
};

class CellArenaHistory : public Component {
 public:
  void SetData(const ArenaHistoryData& fight);

  DESCRIBED_CLASS(CellArenaHistory, Component, m_ImgBgr, m_Attacker, m_Defender)

 private:
  Ref<GameObject> m_ImgBgr;  // its bright half is the winner's
  Ref<ArenaFighter> m_Attacker, m_Defender;
};

// The player's latest fights in the arena.
class PopupWorldArenaHistory : public BasePopup {
 public:
  static Ref<PopupWorldArenaHistory> ShowUp(const List<PbHistory>& fights);
  void OnCreate() override;

  DESCRIBED_CLASS(PopupWorldArenaHistory, BasePopup, m_List, m_GoEmpty, m_GoScroll)

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_List;
  Ref<GameObject> m_GoEmpty, m_GoScroll;
};
