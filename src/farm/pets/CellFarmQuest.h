/*
 * Declares two components of the order board: one shows a grade as a picture, the other a whole
 * order, using the first for its grade. SetData gives the cell its order; the click handlers act
 * on that one until the next SetData.
 */
#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"
#include "farm/pets/FarmQuestInfo.h"

// Named only, as the Refs below need no more here; the source file includes the full types.
class GameItem;
class TextCountdown;

// Shows how rare an order is.
class FarmQuestStar : public Component {
 public:
  void SetQuestStar(int grade);

  DESCRIBED_CLASS(FarmQuestStar, Component, m_ImageBackground)

 private:
  Ref<Image> m_ImageBackground;
};

// An order on the board, with what can be done about it.
class CellFarmQuest : public Component {
 public:
  void SetData(const Ptr<FarmQuestInfo>& order);
  void OnQuestClick();
  void OnButtonLockClick();  // tells first what a lock means
  void OnButtonUnLockClick();
  void OnSpeedUpClick();
  void OnCompletedClick();
  void OnCancelClick();

  // Lists every Ref and every click handler of the class, so a new one belongs here too.
  // m_QuestInfo is left out, since it comes from SetData.
  DESCRIBED_CLASS(CellFarmQuest, Component, m_GoBoxQuestNotAction, m_GoBoxQuestDoing,
                  m_GoBoxQuestDone, m_GoBoxTime, m_GoButtonLock, m_GoButtonUnlock, m_GoTitleLocked,
                  m_GoName, m_GoCanDoing, m_GoEfectSSS, m_RewardItem, m_FarmQuestStar,
                  m_ImageBackground, m_TextSpeedUp, m_TextDuration, m_TextName, m_TextCountdown,
                  m_SliderTime, OnQuestClick, OnButtonLockClick, OnButtonUnLockClick,
                  OnSpeedUpClick, OnCompletedClick, OnCancelClick)

 private:
  // SetData calls one of these after it has stored the order, which they read.
  void ShowWaiting();
  void ShowRunning();
  void ShowCompleted();

  Ref<GameObject> m_GoBoxQuestNotAction, m_GoBoxQuestDoing, m_GoBoxQuestDone, m_GoBoxTime,
      m_GoButtonLock, m_GoButtonUnlock, m_GoTitleLocked, m_GoName, m_GoCanDoing, m_GoEfectSSS;
  Ref<GameItem> m_RewardItem;
  Ref<FarmQuestStar> m_FarmQuestStar;
  Ref<Image> m_ImageBackground;
  Ref<Text> m_TextSpeedUp, m_TextDuration, m_TextName;
  Ref<TextCountdown> m_TextCountdown;
  Ref<Slider> m_SliderTime;
  // Set by SetData alone and used by the handlers without a check.
  Ptr<FarmQuestInfo> m_QuestInfo;
};
