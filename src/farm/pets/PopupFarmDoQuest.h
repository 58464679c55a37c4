/*
 * Declares the popup for a single order and the slot that it creates for each item wanted. The
 * popup keeps the order it was given, because the start button needs its id and its check of the
 * stock.
 */
#pragma once
#include "farm/pets/FarmQuestInfo.h"
#include "shell/BasePopup.h"

class FarmQuestStar;
class GameItem;
class TextCountdown;

// Something that an order wants, and how many of it are held.
class SlotFarmQuest : public Component {
 public:
  void SetData(const Ptr<ItemsModel>& item, int state);

  DESCRIBED_CLASS(SlotFarmQuest, Component, gameItem, textRequire)

 private:
  Ref<GameItem> gameItem;
  Ref<Text> textRequire;
};

// What an order wants and pays; delivers it.
class PopupFarmDoQuest : public BasePopup {
 public:
  // secondsLeft counts only for an order that isn't waiting. The result is none if the popup
  // couldn't be opened.
  static Ref<PopupFarmDoQuest> ShowUp(std::int32_t secondsLeft, const Ptr<FarmQuestInfo>& order);
  void OnClickStartQuest();

  DESCRIBED_CLASS(PopupFarmDoQuest, BasePopup, transformBonusRequire, rewardItem, goBoxAction,
                  textCountdown, farmQuestStar, textName, OnClickStartQuest)

 private:
  void SetQuestInfo(std::int32_t secondsLeft, const Ptr<FarmQuestInfo>& order);

  Ref<GameObject> transformBonusRequire, goBoxAction;
  Ref<GameItem> rewardItem;
  Ref<TextCountdown> textCountdown;
  Ref<FarmQuestStar> farmQuestStar;
  Ref<Text> textName;
  Ptr<FarmQuestInfo> m_QuestInfo;
};
