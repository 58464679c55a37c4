/*
 * Defines the records behind a daily board and the cells that draw them. A record joins a table
 * row or a chest's settings with the status from the server; its cell keeps a pointer to it and
 * hands that same record back when tapped. The owner supplies both the data and the callbacks, and
 * it alone sends requests.
 */
#pragma once
// What the boards of the day consist of.
#include "config/TableRecords.h"
#include "engine/Controls.h"

class GameItem;
struct BonusModel;

namespace Kaivern::HomeQuest {

// PopupHomeQuest makes one for each quest in a status answer and sets all three fields. The row
// must be set before the record reaches a cell, which reads it without a test.
struct CellDailyQuest : Record {
  Ptr<DailyQuestModel> m_DailyQuestModel;
  std::int32_t m_NumCurrDone = -1;
  StatusType m_StatusType = StatusType::NONE;
};

// A quest: how far it is, and what one can do about it.
class CellHomeQuest : public Component {
 public:
  void SetData(const Ptr<CellDailyQuest>& quest, int board);
  void SetClickCbReceive(
      std::function<void(const Ptr<CellDailyQuest>&, const Ref<GameObject>& point)> callback) {
    m_CbReceive = std::move(callback);
  }
  void SetClickCbGoTo(std::function<void(GoToFunction)> callback) {
    m_CbGoTo = std::move(callback);
  }
  void OnClickReceive();
  void OnClickGoTo();

  DESCRIBED_CLASS(CellHomeQuest, Component, textPoint, textDesc, textProgress, sliderProgress,
                  goButtonReceive, goButtonGoTo, goDone, goBgrCanCollect, goPointStartFly,
                  OnClickReceive, OnClickGoTo)

 private:
  Ref<Text> textPoint, textDesc, textProgress;
  Ref<Slider> sliderProgress;
  Ref<GameObject> goButtonReceive, goButtonGoTo, goDone, goBgrCanCollect, goPointStartFly;
  // Null until SetData has run. Both click handlers read it untested, so a cell must be filled
  // before it can be tapped.
  Ptr<CellDailyQuest> m_CellQuestData;
  std::function<void(const Ptr<CellDailyQuest>&, const Ref<GameObject>&)> m_CbReceive;
  std::function<void(GoToFunction)> m_CbGoTo;
};

struct CellRewardState : Record {
  std::int32_t m_Index = -1;  // on its board; -1: the empty one at the track's start
  // The -1 of the empty state also keeps it out of the slider's steps, since
  // PopupHomeQuest::SetSlider takes only positive values.
  std::int32_t m_PointState = -1;
  Ptr<BonusModel> m_BonusModel;
  StatusType m_Status = StatusType::NONE;
};

// A chest on the track, with the points that open it.
class CellRewardStatus : public Component {
 public:
  void SetData(const Ptr<CellRewardState>& chest, int points, bool isLast);
  void SetClickReceiveCb(std::function<void(const Ptr<CellRewardState>&)> callback) {
    m_CbClickReceive = std::move(callback);
  }
  // The chest is passed on whatever its status; PopupHomeQuest::ClickChest does the checking.
  void OnClickReceive() { CallCopy(m_CbClickReceive, m_CellRewardData); }

  DESCRIBED_CLASS(CellRewardStatus, Component, gameItem, textPoint, imgState, goButtonReceive,
                  goAnimReceive, goPointGround, OnClickReceive)

 private:
  void ShowMark(bool isReached);

  Ref<GameItem> gameItem;
  Ref<Text> textPoint;
  Ref<Image> imgState;
  Ref<GameObject> goButtonReceive, goAnimReceive, goPointGround;
  Ptr<CellRewardState> m_CellRewardData;
  std::function<void(const Ptr<CellRewardState>&)> m_CbClickReceive;
};

}  // namespace Kaivern::HomeQuest
