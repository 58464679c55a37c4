#pragma once
#include "engine/Template.h"
#include "shell/BasePopup.h"

class GameItem;
class SkeletonObject;
struct MapModel;

// One of the four gods: how hard to fight him, and what it brings. Levels once beaten can be swept.
class PopupWorldBossInfo : public BasePopup {
 public:
  static Ref<PopupWorldBossInfo> ShowUp(const Ptr<MapModel>& boss);
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  void ButtonPlayClick();
  void ButtonSmartClick();
  void ButtonSmartOffClick();
  void ButtonAttackOffClick();
  void ButtonNextClick() { UpdateLevel(m_Level + 1); }
  void ButtonPrevClick() { UpdateLevel(m_Level - 1); }

  DESCRIBED_CLASS(PopupWorldBossInfo, BasePopup, imgFrame, textName, textDesc, textMode, textRule,
                  itemReward, tfRewardPreview, skeletonObject, buttonSmartOff, buttonSmart,
                  buttonAttackOff, mButtonNext, mButtonBack, btnAttack, btnClose, ButtonPlayClick,
                  ButtonSmartClick, ButtonSmartOffClick, ButtonAttackOffClick, ButtonNextClick,
                  ButtonPrevClick)

 private:
  void SetData(const Ptr<MapModel>& boss);
  void ShowFigure();
  void UpdateLevel(std::int32_t level);  // the nearest one there is
  void ShowRewards();

  Ref<Image> imgFrame;
  Ref<Text> textName, textDesc, textMode, textRule;
  Ptr<Template> itemReward;
  Ref<GameObject> tfRewardPreview;
  Ref<SkeletonObject> skeletonObject;
  Ref<GameObject> buttonSmartOff, buttonSmart, buttonAttackOff, mButtonNext, mButtonBack;
  Ref<Button> btnAttack, btnClose;
  std::int32_t m_Level = -1;
  std::string m_Key;  // of the preference that holds the level
  Ptr<MapModel> map;
};
