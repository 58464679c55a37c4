#pragma once
#include "engine/Controls.h"
#include "model/QuestTutorialData.h"
#include "shell/MonoEventHandler.h"

class GameItem;

// The main quest's line: what to do, how far it is, the first reward.
class PanelTutorialQuest : public MonoEventHandler {
 public:
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonCollectClick();  // or leads on
  // A hand at its button: until that is pressed, or until any touch.
  void PointAt(std::function<void()> done) const;
  void Suggest() const;

  DESCRIBED_CLASS(PanelTutorialQuest, MonoEventHandler, m_GoContent, m_GameItem, m_TextDesc,
                  m_GoQuestDone, m_BtnQuestMain, ButtonCollectClick)

 private:
  void ShowQuest(const CommonVector& answer);
  void ShowProgress(const CommonVector& answer);
  void ShowReward(const CommonVector& answer);
  void ShowText(int id, bool marksDone);
  void GoToQuest() const;
  bool IsCollecting() const;

  Ref<GameObject> m_GoContent, m_GoQuestDone;
  Ref<GameItem> m_GameItem;
  Ref<Text> m_TextDesc;
  Ref<Button> m_BtnQuestMain;
  Ptr<QuestTutorialData> m_CurQuestData;
  StatusType m_Status = StatusType(-1);
  bool isCollecting_ = false;  // until the next quest comes
  std::int32_t step_ = 0;      // of the tutorial, when it was asked for
};
