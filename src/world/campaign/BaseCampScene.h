#pragma once
#include "shell/BaseScene.h"

class PanelTutorialQuest;
class PopupBlock;
namespace engine {
class Button;
}

// An area of the campaign, where the player fights.
class BaseCampScene : public BaseScene {
 public:
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;
  void LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) override;
  bool OwnsStep(const TutorialAction& step) const override;

  DESCRIBED_CLASS(BaseCampScene, BaseScene, m_ListObjectOffWhenTutRun,
                  m_LstObjectOffAfterTutOpenFeatureRun, panelTutorialQuest)

 private:
  void PointAtAuto();
  void Unblock();
  void CheckFallen(std::int64_t count);

  // Hidden by steps of the tutorial; shown once its last quest is over.
  List<Ref<GameObject>> m_ListObjectOffWhenTutRun, m_LstObjectOffAfterTutOpenFeatureRun;
  Ref<PanelTutorialQuest> panelTutorialQuest;
  Ref<Button> btnAuto;  // of the battle's display
  Ref<PopupBlock> cachePopupBlock;
};
