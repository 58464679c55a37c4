/*
 * Declares the popup of one achievement category, the record behind each of its rows and the cell
 * that draws it. The popup makes AchievementData from table rows and server numbers, and the cell
 * hands the same record back on a tap, together with the star from which the flight starts. The
 * records outlive a single answer, so a later status can be written into them.
 */
#pragma once
#include "config/TableRecords.h"
#include "shell/BasePopup.h"

class TextAnimCount;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Achievement {

class AchievementData : public Record {
 public:
  // TakeList sets this when it makes the record. Sorting, the cell and status changes all read it
  // without a test.
  Ptr<AchievementDataFromDb> m_DataFromDb;
  std::int64_t m_CurrValue = -1;
  StatusType m_Status = StatusType::NONE;
  std::int32_t m_Index = -1;  // in the table, among those of its category
};

// The achievements of one category, whose points open a chest.
class PopupAchievementQuest : public BasePopup {
 public:
  // The numbers must run from 1 without a gap: loops count from 1 to TYPE_RICH, and titles, dots
  // and stored points are found by category - 1.
  static constexpr std::int32_t TYPE_BATTLE = 1, TYPE_SHURIKEN = 2, TYPE_POINT = 3,
                                TYPE_UPGRADE = 4, TYPE_RICH = 5;
  static NotifyOfType DotOf(int category);

  static Ref<PopupAchievementQuest> ShowUp(int category, int points);
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  // Public because PopupAchievementMain calls it when new points arrive while this popup is on
  // show.
  void SetDataSlider(int points);
  void OnClickReceiveReward();
  void OnClosePopup();

  DESCRIBED_CLASS(PopupAchievementQuest, BasePopup, verPool, textTitle, textValueStar, sliderStar,
                  imgIconTypeAchievement, imgTreasure, imgBorderTreasure, goNoti, goPrefabFieldStar,
                  tfParentFly, goPointEnd, OnClickReceiveReward, OnClosePopup)

 private:
  using Achievements = List<Ptr<AchievementData>>;

  void SetData(int category, int points);
  static std::string GetTitleName(int category);
  static void SortListAchive(Achievements& list);
  void TakeList(const List<std::int64_t>& pairs);
  void TakeStatus(const List<std::int64_t>& change);
  void HideDot() const;
  void Receive(const AchievementData& achievement, const Ref<GameObject>& star);

  // Set once by SetData, then used as the number in requests, the test for answers and the key of
  // the stored list.
  std::int32_t m_CurrType = -1;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
  Ref<Text> textTitle;
  Ref<TextAnimCount> textValueStar;
  Ref<Slider> sliderStar;
  Ref<Image> imgIconTypeAchievement, imgTreasure, imgBorderTreasure;
  Ref<GameObject> goNoti, goPrefabFieldStar, tfParentFly, goPointEnd;
};

class CellAchievementQuest : public Component {
 public:
  using Callback = std::function<void(const Ptr<AchievementData>&, const Ref<GameObject>& star)>;

  void SetData(const Ptr<AchievementData>& achievement);
  void SetClickReceiveCallback(Callback callback) { m_CbReceive = std::move(callback); }
  void OnClickReceive();
  void OnClickDoing();

  DESCRIBED_CLASS(CellAchievementQuest, Component, textDesc, valueQuestSlider, questSlider,
                  valueStar, goIconStar, goButtonReceive, goButtonDoing, goDone, goBgrCanCollect,
                  OnClickReceive, OnClickDoing)

 private:
  Ref<Text> textDesc, valueQuestSlider, valueStar;
  Ref<Slider> questSlider;
  Ref<GameObject> goIconStar, goDone, goBgrCanCollect;
  Ref<Button> goButtonReceive, goButtonDoing;
  // Null until SetData has run, and both click handlers read it untested.
  Ptr<AchievementData> m_AchievementData;
  Callback m_CbReceive;
};

}  // namespace Kaivern::Achievement
