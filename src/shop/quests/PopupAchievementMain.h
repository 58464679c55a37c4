#pragma once
#include "shell/BasePopup.h"

class TextAnimCount;

namespace Kaivern::Achievement {

class PopupAchievementQuest;

// A bar of points and the chest that it opens.
struct ChestBar {
  Ref<Slider> slider;
  Ref<TextAnimCount> count;
  List<Ref<Image>> chest;  // and its border
  Ref<GameObject> dot;

  void Show(int points, int maximum, std::string_view shownMaximum) const;
};

// What a player has reached in all, and the ways to the five groups of achievements.
class PopupAchievementMain : public BasePopup {
 public:
  static Ref<PopupAchievementMain> ShowUp();
  void OnCreate() override;
  void OnHidden() override;
  void OnDestroy() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void OnClickShowAchievementQuest(int category);
  void OnClickReceiveReward();
  static void HideDot();  // of all, unless a category has one

  DESCRIBED_CLASS(PopupAchievementMain, BasePopup, sliderStar, textValueStar, imgTreasure,
                  imgBorderTreasure, goNoti, lstButtonTab, OnClickShowAchievementQuest,
                  OnClickReceiveReward)

 private:
  void SetPoints(const List<std::int64_t>& points);
  void SetDataSliderValue(int points, int maximum);
  void OpenAskedFor();
  void OpenCategory(int category);

  Ref<Slider> sliderStar;
  Ref<TextAnimCount> textValueStar;
  Ref<Image> imgTreasure, imgBorderTreasure;
  Ref<GameObject> goNoti;
  List<Ref<Button>> lstButtonTab;
  List<std::int32_t> m_LstCurrPointTab;  // of each category; empty until the server has told
  std::int32_t m_CurrTabId = -1;
  Ref<PopupAchievementQuest> m_PopupQuest;
  bool hasOpened_ = false;
};

}  // namespace Kaivern::Achievement
