/*
 * Declares a popup that shows quests on two boards behind tabs, with a slider of points and chests
 * beside them. Answers come in through ProcessKEvent and tab changes through OnTabActive, which is
 * why the class is also a tab listener. The points, the chosen board and the lists of quests and
 * chests are state that its private methods share between those calls.
 */
#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

class TextAnimCount;
class TextCountdown;
struct ListCommonVector;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::HomeQuest {

class CellRewardStatus;
struct CellDailyQuest;
struct CellRewardState;

// The day's quests, on two boards. Their points open chests.
class PopupHomeQuest : public BasePopup, public ITabListener {
 public:
  // The ids start at 1, so 0 stands for neither board.
  static constexpr std::int32_t TAB_D = 1, TAB_C = 2;  // the boards

  static Ref<PopupHomeQuest> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  // The handles to scene objects are listed here under the names they have below. The m_ fields,
  // listCellRewardState and waiting_ are left out, as they are run-time state.
  DESCRIBED_CLASS(PopupHomeQuest, BasePopup, tabManager, verticalPoolQuest, countdownTimeRemain,
                  textCurrentPoint, tfSlider, goMarker, sliderReward, cellRewardMaxx, tfBoxTextFly,
                  goTextFlyTo)

 private:
  void TakeStatus(const ListCommonVector& status);
  void SetListCellQuest(const List<std::int64_t>& progress);
  void Receive(const CellDailyQuest& chosen, const Ref<GameObject>& point);
  Routine ShowQuestsLater();
  void SetBoxSliderRewardState(const List<std::int64_t>& statuses);
  void ShowChests();
  void Show(CellRewardStatus& cell, const Ptr<CellRewardState>& chest, bool isLast);
  void ClickChest(const Ptr<CellRewardState>& chest);
  void SetSlider();
  void PlayAnim(const Ref<GameObject>& point);

  Ref<TabManager> tabManager;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verticalPoolQuest;
  Ref<TextCountdown> countdownTimeRemain;
  Ref<TextAnimCount> textCurrentPoint;
  Ref<GameObject> tfSlider, tfBoxTextFly, goTextFlyTo;
  Ref<CellRewardStatus> goMarker, cellRewardMaxx;
  Ref<Slider> sliderReward;
  List<Ptr<CellDailyQuest>> m_ListCellDailyQuest;
  List<Ptr<CellRewardState>> listCellRewardState;  // the empty one first
  std::int32_t m_CurrPoint = 0;
  // Holds one of the two tab ids above, and TAB_D until another board is chosen.
  std::int32_t m_CurrentQuestType = TAB_D;
  Ref<GameObject> m_GoTextFly;  // of the quest being collected
  Routine waiting_;             // to show the quests behind the flying points
};

}  // namespace Kaivern::HomeQuest
