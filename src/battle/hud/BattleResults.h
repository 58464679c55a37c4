#pragma once
// How a fight has ended, as the server tells it.
#include "proto/ArenaMessages.h"
#include "shell/BasePopup.h"

class ArenaUserInfo;
class SkeletonObject;
class SliderBarInfo;

// What all results show: how long it took, and what it brought.
class PopupBattleResult : public BasePopup {
 public:
  DESCRIBED_CLASS(PopupBattleResult, BasePopup, m_TextTimeAttack, m_Parent)

 protected:
  void ShowResult(const PbEndGame& result, BattleEndType type, bool withGround);
  void GoHome(PopupType next);  // and open that screen there

 private:
  Ref<Text> m_TextTimeAttack;
  Ref<GameObject> m_Parent;  // of the rewards
};

// A god or the clan's boss.
class PopupEndGame : public PopupBattleResult {
 public:
  static Ref<PopupEndGame> ShowUp(const PbEndGame& result);
  void ButtonBackClick() { GoHome(PopupType::NULL_); }
  void ButtonReAttackClick();

  DESCRIBED_CLASS(PopupEndGame, PopupBattleResult, m_SkeletonBgr, m_Slider, m_TextByMail,
                  ButtonBackClick, ButtonReAttackClick)

 protected:
  void ShowDamage(const PbEndGame& result);

 private:
  void SetData(const PbEndGame& result);

  Ref<SkeletonObject> m_SkeletonBgr;
  Ref<SliderBarInfo> m_Slider;  // the share of the opponent's health that was taken
  Ref<Text> m_TextByMail;       // how the clan pays for its beast
  RoomType type = RoomType::NULL_;
  std::int32_t mode = 0;  // the level
};

// A floor of the tower.
class PopupEndTower : public PopupEndGame {
 public:
  static Ref<PopupEndTower> ShowUp(const PbEndGame& result);

  DESCRIBED_CLASS(PopupEndTower, PopupEndGame, m_TextNum)

 private:
  void SetData(const PbEndGame& result);

  Ref<Text> m_TextNum;
};

// A fight between players.
class PopupEndArena : public PopupBattleResult {
 public:
  static Ref<PopupEndArena> ShowUp(const PbEndGame& result);
  void ButtonBackClick() { GoHome(PopupType::POPUP_WORLD_ARENA); }
  void OnClickHelp();

  DESCRIBED_CLASS(PopupEndArena, PopupBattleResult, p1, p2, m_ImgBgr, m_GoDecorWin, m_GoParticleWin,
                  m_SkeletonWin, m_SkeletonLose, star, starOn, starOff, ButtonBackClick,
                  OnClickHelp)

 private:
  void SetData(const PbEndGame& result);
  void ShowPlayers();

  Ref<ArenaUserInfo> p1, p2;  // the player, the opponent
  Ref<Image> m_ImgBgr;
  Ref<GameObject> m_GoDecorWin, m_GoParticleWin;
  Ref<SkeletonObject> m_SkeletonWin, m_SkeletonLose;
  List<Ref<Image>> star;
  Ptr<Sprite> starOn, starOff;
  PbEndGame m_PbEnd;
};

// What the stars of the arena are given for; those that were won are green.
class PopupBattleArenaHelp : public BasePopup {
 public:
  static Ref<PopupBattleArenaHelp> ShowUp(std::int32_t stars);

  DESCRIBED_CLASS(PopupBattleArenaHelp, BasePopup, m_Text1Star, m_Text2Star, m_Text3Star)

 private:
  void SetData(std::int32_t stars);

  Ref<Text> m_Text1Star, m_Text2Star, m_Text3Star;
};
