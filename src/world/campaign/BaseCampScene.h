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

  void ButtonAutoClick();

  DESCRIBED_CLASS(BaseCampScene, BaseScene, m_ListObjectOffWhenTutRun,
                  m_LstObjectOffAfterTutOpenFeatureRun, panelTutorialQuest, btnAuto, m_LstAutoMode,
                  ButtonAutoClick)

 private:
  void PointAtAuto();
  void Unblock();
  void CheckFallen(std::int64_t count);
  void ShowAutoMode();

  // Hidden by steps of the tutorial; shown once its last quest is over.
  List<Ref<GameObject>> m_ListObjectOffWhenTutRun, m_LstObjectOffAfterTutOpenFeatureRun;
  Ref<PanelTutorialQuest> panelTutorialQuest;
  Ref<Button> btnAuto;
  List<Ref<GameObject>> m_LstAutoMode;  // its look in each mode
  Ref<PopupBlock> cachePopupBlock;
};
