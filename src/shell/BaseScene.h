#pragma once
#include "model/EnumType.h"
#include "shell/BridgeEvent.h"

class GameContext;
class PanelLoading;
struct QuestTutorialData;

// The script of a scene; the newest one is the current scene. It answers what every scene answers
// alike: entering rooms, results of battles, chat, the clan, lost connections.
class BaseScene : public BridgeEvent {
 public:
  static constexpr float TIME_CACHE_FIRST_PURCHASE_EVENT = 1800;

  void OnCreate() override;
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  // The spinner of the scene, if it has one.
  void ShowLoading();
  void HideLoading();

  static bool IsPointerOverUI();
  static bool IsTouchDevice();
  void ButtonBackHomeClick();  // asks for the way home

  virtual void AddCameraTouchEffect();
  // The main quest has changed.
  virtual void LoadCurrentQuest(const Ptr<QuestTutorialData>&) {}
  // Goes on with a guide that began in another scene.
  virtual void CheckGotoTut() {}
  // Whether this scene does a step of the tutorial, or waits with it. Speeches are any scene's.
  virtual bool OwnsStep(const TutorialAction& step) const;
  // To be called with each main quest. A lost connection leads home, and a popup may be closed
  // between two hands: nobody would go on with the running script.
  void DropLostTutorial(const QuestTutorialData& quest) const;
  // To be called when a popup has closed that a lesson went on in, or under which nothing new could
  // begin, and when a walk has ended: the main quest comes again if it has waited for that.
  static void AskForQuestPutOff();

  Ref<PanelLoading> m_PanelLoading;
  List<Ref<GameObject>> m_LstLimitMap;  // markers of the map's edges: top, bottom, left, right
  GoToFunction m_DropPositionType = GoToFunction::NONE;  // where the player wants to go on

  DESCRIBED_CLASS(BaseScene, BridgeEvent, m_LstLimitMap, ButtonBackHomeClick)

 protected:
  // Nothing new begins under a popup.
  bool PutsQuestOff();
  bool isQuestPutOff_ = false;

 private:
  bool WantsQuest() const;
  bool HasLostTutorial() const;  // no popup is open, and this scene doesn't do the next step
  void EnterRoom(const Bytes* data);
  void ShowBattleEnd(const Bytes* data);
  void EnterClan(std::int32_t id, ClanRole role, std::int32_t flag, const std::string& name);
  void FoundClan(const CommonVector& answer);
  void JoinClan(const CommonVector& answer);
  void LeaveClan();
};
