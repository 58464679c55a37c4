/*
 * Declares the town's scene, which receives main quests and tutorial steps through overrides and
 * shows them as arrows, paths and hands on the bar. Each m_Pos object has an m_GoArrow partner,
 * and the two are paired in kHints rather than by name. bar_ and isLeading_ belong to the current
 * step and are cleared when the next one arrives, while isOnTrip_ is set at the start and outlasts
 * single steps.
 */
#pragma once
#include "engine/Controls.h"
#include "shell/BaseScene.h"

class GridFill;
class PanelTutorialQuest;

// The home town.
class HomeScene : public BaseScene {
 public:
  // Set in OnStart, so it is empty until a town has started; static callers have to test it.
  static inline Ref<HomeScene> Instance;

  void OnStart() override;
  void OnFrame() override;
  // Clears the marks of the step before, then shows the new one or ends it at once.
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;
  // Takes a quest that is not null and keeps it in m_CurrentMainQuest.
  void LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) override;
  void CheckGotoTut() override;
  bool OwnsStep(const TutorialAction& step) const override;
  // Needs no scene and knows only the town's own steps; OwnsStep also asks the base class.
  static bool IsStepOfTown(int id);
  // Whether a lesson shows the way to who has no joystick: he only follows it.
  static bool IsLeading();
  void SetTutorial(int id);
  void HideAllPointTf();

  // Empty until the first LoadCurrentQuest, which is why HidesJoystick tests it.
  Ptr<QuestTutorialData> m_CurrentMainQuest;

  DESCRIBED_CLASS(HomeScene, BaseScene, m_ListObjectOffWhenTutRun,
                  m_LstObjectOffAfterTutOpenFeatureRun, panelTutorialQuest, m_HexaGridFill, go18Vie,
                  go18Cam, m_GoJoyStick, m_GoArrowTargetCampaign, m_GoArrowSummon,
                  m_GoArrowUpWeapon, m_GoArrowUpEquip, m_GoArrowBossGod, m_GoArrowPetHunt,
                  m_GoArrowShop, m_GoArrowGuild, m_GoArrowLuckySpin, m_GoArrowLottery,
                  m_GoArrowArena, m_GoArrowTower, m_GoArrowFarm, m_GoArrowBossHoa,
                  m_GoArrowBossThuy, m_GoArrowBossTho, m_GoArrowBulletin, m_GoArrowSmithy,
                  m_PosCampaign, m_PosSummon, m_PosUpWeapon, m_PosUpEquip, m_PosBossGod,
                  m_PosPetHunt, m_PosShop, m_PosGuild, m_PosLuckySpin, m_PosLottery, m_PosArena,
                  m_PosTower, m_PosFarm, m_PosBossHoa, m_PosBossThuy, m_PosBossTho, m_PosBulletin,
                  m_PosSmithy)

 private:
  // Hint and BarStep are defined in the source file, next to the tables that use them.
  struct Hint;
  static const Hint kHints[];
  struct BarStep;
  static const BarStep kBarSteps[];

  void StartQuestScript(const QuestTutorialData& quest);
  void LoadEventAfk();
  void PointAt(const BarStep& step);
  void PointAtQuest(std::function<void()> done);
  void ShowFirstWeapons();
  static const Hint* HintOf(int step);
  // Ends the step if no way is found; the overload below only returns false and leaves that to its
  // caller.
  void ShowWay(int step);
  bool ShowWay(const Hint& hint);
  bool HidesJoystick(const Hint& hint) const;

  std::optional<ModeBotButton> bar_;  // a step points at a button of this place
  // Has a meaning only while bar_ is set.
  bool isAtBar_ = false;              // else it leads there
  // True while the current hint keeps the joystick hidden.
  bool isLeading_ = false;
  bool isOnTrip_ = false;  // to where he has asked for in another scene

  // Hidden during the first scripts; shown once the last one is over.
  List<Ref<GameObject>> m_ListObjectOffWhenTutRun, m_LstObjectOffAfterTutOpenFeatureRun;
  Ref<PanelTutorialQuest> panelTutorialQuest;
  Ref<GridFill> m_HexaGridFill;
  Ref<GameObject> go18Vie, go18Cam;  // notices for grown-ups
  Ref<GameObject> m_GoJoyStick;

  Ref<GameObject> m_GoArrowTargetCampaign, m_GoArrowSummon, m_GoArrowUpWeapon, m_GoArrowUpEquip,
      m_GoArrowBossGod, m_GoArrowPetHunt, m_GoArrowShop, m_GoArrowGuild, m_GoArrowLuckySpin,
      m_GoArrowLottery, m_GoArrowArena, m_GoArrowTower, m_GoArrowFarm, m_GoArrowBossHoa,
      m_GoArrowBossThuy, m_GoArrowBossTho, m_GoArrowBulletin, m_GoArrowSmithy;
  Ref<GameObject> m_PosCampaign, m_PosSummon, m_PosUpWeapon, m_PosUpEquip, m_PosBossGod,
      m_PosPetHunt, m_PosShop, m_PosGuild, m_PosLuckySpin, m_PosLottery, m_PosArena, m_PosTower,
      m_PosFarm, m_PosBossHoa, m_PosBossThuy, m_PosBossTho, m_PosBulletin, m_PosSmithy;
};
