#pragma once
#include "engine/Graphics.h"
#include "shell/MonoEventHandler.h"
#include "model/QuestTutorialData.h"

class GameItem;

// The main quest's line: what to do, how far it is, the first reward.
class PanelTutorialQuest : public MonoEventHandler {
 public:
  // Types of quests that belong to a feature.
  static constexpr int TYPE_FARM = 12, TYPE_TOWER = 17, TYPE_LUCKY_SPIN = 18, TYPE_ARENA = 19,
                       TYPE_SHOP = 24, TYPE_CLAN = 29, TYPE_COMBINE_MONSTER = 33,
                       TYPE_PET_HUNT = 36;
  // Up to this one the quests teach the game.
  static constexpr int kLastTutorialQuest = 12;

  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonCollectClick();  // or leads to where the quest is done

  DESCRIBED_CLASS(PanelTutorialQuest, MonoEventHandler, m_GoContent, m_GameItem, m_TextDesc,
                  m_GoQuestDone, ButtonCollectClick)

 private:
  void ShowQuest(const CommonVector& answer);
  void ShowProgress(const CommonVector& answer);
  void ShowReward(const CommonVector& answer);
  void ShowText(int id, bool marksDone);
  void GoToQuest() const;

  Ref<GameObject> m_GoContent, m_GoQuestDone;
  Ref<GameItem> m_GameItem;
  Ref<Text> m_TextDesc;
  Ptr<QuestTutorialData> m_CurQuestData;
  StatusType m_Status = StatusType(-1);
  bool isCollecting_ = false;  // the reward was asked for and has not come
};
