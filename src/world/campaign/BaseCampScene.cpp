/*
 * Runs a campaign area and the tutorial steps that belong to it. A quest reaches LoadCurrentQuest,
 * which clears a lost script, resumes a running one, or starts the lesson that fits the quest's
 * number and status. Steps then arrive in ReceiveTutorial, which points a hand, blocks input,
 * waits for kills or sends the player home. Kill steps end in CheckFallen, fed both by the step's
 * arrival and by quest updates, and measured against the shared main quest in StaticData.
 */
#include "world/campaign/BaseCampScene.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/ResourceHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "ui/UIController.h"
#include "ui/map/MainCameraController.h"
#include "ui/popups/PopupBlock.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/NewFeature.h"
#include "world/HomeScene.h"
#include "world/PanelTutorialQuest.h"

namespace {

using enum TutorialAction::Id;
using enum TutorialManager::Key;

constexpr int kLastTutorialQuest = QuestTutorialData::kLastTutorialQuest;

// The steps of this scene and of its map.
constexpr int kOwnSteps[] = {ACT_COLLECT_QUEST,
                             ACT_HOME_TO_BAG,
                             ACT_HOME_TO_STATS,
                             ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP,
                             ACT_CAM_CLICK_AUTO_1,
                             ACT_CAM_WAIT_TO_CLEAR_10_ENEMY,
                             ACT_CAM_CLICK_AUTO_2,
                             ACT_CAM_BOSS_MOVE_TO_TARGET,
                             ACT_CAM_BOSS_WAIT_TO_KILL_BOSS,
                             ACT_CAM_TELE_TO_BOSS,
                             ACT_CAM_BOSS_TELE_TO_HOME,
                             ACT_MOVE_CAM_TO_TELEPORT};

TutorialManager& Tutorial() { return TutorialManager::Instance(); }

void ShowAll(const List<Ref<GameObject>>& objects, bool value) {
  for (const auto& object : objects) object->SetActive(value);
}

// The boss has fallen: what is left of the script pays for him and leads home. The next quest may
// come before the reward has been read.
bool OnlyLeadsHome() {
  // One fight step still in the list makes this false, as does a script that ends in anything but
  // the way home.
  const auto& steps = Tutorial().GetCurrentTutorial();
  return steps && !steps->empty() && steps->back()->m_ActionID == ACT_CAM_BOSS_TELE_TO_HOME &&
         std::ranges::all_of(*steps, [](const auto& step) {
           return step->m_ActionID == ACT_COLLECT_QUEST || step->m_ActionID == ACT_NPC_SAY ||
                  step->m_ActionID == ACT_CAM_BOSS_TELE_TO_HOME;
         });
}

}  // namespace

void BaseCampScene::OnCreate() {
  BaseScene::OnCreate();
  const int land = DbManager::GetInstance()->mapInfo.WorldMapOf(GameContext::Instance().m_SubId);
  // A land without a prefab leaves the scene without this ground, and the scene goes on.
  if (const auto ground = ResourceHelper::LoadPrefab("Campaign/Prefabs/Land_" + Decimal(land)))
    Instantiate(ground);
}

void BaseCampScene::OnStart() {
  BaseScene::OnStart();
  // The button is looked up by name, since it belongs to the battle's display and is no described
  // field; renaming the object breaks PointAtAuto.
  btnAuto = Ref(FindObject("btnAuto"))->GetComponent<Button>();
  CallDelayed(1, [] {
    MainCameraController::RestoreZoom();
    // These led here.
    if (Tutorial().IsAt(ACT_CAM_TELE_TO_BOSS) || Tutorial().IsAt(ACT_CAM_CLICK_CAMPAIGN_JOIN_MAP))
      DoneTutorialAction();
  });
}

void BaseCampScene::OnFrame() {
  // Checked each frame, so whatever a step has hidden comes back once no tutorial runs.
  if (Tutorial().IsNotTutRunning()) ShowAll(m_ListObjectOffWhenTutRun, true);
  const auto& quest = StaticData::m_CurMainQuest;
  // These stay hidden up to and including the last tutorial quest; with no quest known yet they
  // show.
  ShowAll(m_LstObjectOffAfterTutOpenFeatureRun, !quest || quest->m_Id > kLastTutorialQuest);
}

void BaseCampScene::ProcessKEvent(int service, const Bytes* data) {
  BaseScene::ProcessKEvent(service, data);
  // The count is taken from the message itself, so it doesn't matter whether the quest panel has
  // already stored it.
  if (service == IAction::TUTORIAL_QUEST_UPDATE) CheckFallen(Parse<CommonVector>(data).aLong[1]);
}

void BaseCampScene::LoadCurrentQuest(const Ptr<QuestTutorialData>& quest) {
  // A script that only pays and leads home must survive the next quest's arrival, or the player
  // would stay here.
  if (!OnlyLeadsHome()) DropLostTutorial(*quest);
  // Who was quick has collected it before the script came to that.
  if (Tutorial().IsAt(ACT_COLLECT_QUEST) && Tutorial().IsForOtherQuest(quest->m_Id))
    return DoneTutorialAction();
  if (Tutorial().GetCurrentTutorialAction()) return LoadCurrentTutorial();  // its hand shows again
  if (PutsQuestOff()) return;
  if (quest->m_Id < kLastTutorialQuest) {
    // A running quest's id doubles as the number of its lesson: quest 3 starts tutorial 3. A
    // finished one gets the shared lesson about collecting.
    if (quest->m_Status == StatusType::INPROGRESS) Tutorial().SetCurrentTutorial(quest->m_Id);
    if (quest->m_Status == StatusType::CAN_COLLECT)
      Tutorial().SetCurrentTutorial(TUT_COLLECT_QUEST);
    LoadCurrentTutorial();
  } else if (quest->m_Status != StatusType::INPROGRESS) {
    // From the last tutorial quest on, just a quest in progress is worth a lesson or an
    // announcement.
    return;
  } else if (quest->m_QuestType == QuestTutorialData::TYPE_COMBINE_MONSTER &&
             quest->m_GotoId == -1) {
    // A quest that has a destination of its own is announced below instead, even if it is of this
    // type.
    Tutorial().SetCurrentTutorial(TUT_COMBINE_SHARD_MONSTER);
    LoadCurrentTutorial();
  } else {
    PopupUnlockFeature::Announce(*quest);
  }
}

// What the town does waits until the player is back there.
bool BaseCampScene::OwnsStep(const TutorialAction& step) const {
  return BaseScene::OwnsStep(step) || std::ranges::count(kOwnSteps, step.m_ActionID) > 0 ||
         HomeScene::IsStepOfTown(step.m_ActionID);
}

void BaseCampScene::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BaseScene::ReceiveTutorial(step);
  const auto& setting = GameContext::Instance().mUserSetting;
  const auto& bar = GameContext::Instance().uIController;
  switch (step->m_ActionID) {
    case ACT_COLLECT_QUEST:
      // Earlier steps of the fight may have hidden these objects.
      ShowAll(m_ListObjectOffWhenTutRun, true);
      return panelTutorialQuest->PointAt(nullptr);
    case ACT_HOME_TO_BAG:
      return bar->PointAt(2, 0.6f);
    case ACT_HOME_TO_STATS:
      return bar->PointAt(0, 0.6f);
    case ACT_CAM_CLICK_AUTO_1:
      // The first step is content with any mode but NORMAL, the second with MOVE_ATTACK alone; a
      // player who is already there passes without a hand.
      return setting->autoMode == AutoMode::NORMAL ? PointAtAuto() : DoneTutorialAction();
    case ACT_CAM_CLICK_AUTO_2:
      return setting->autoMode != AutoMode::MOVE_ATTACK ? PointAtAuto() : DoneTutorialAction();
    case ACT_CAM_WAIT_TO_CLEAR_10_ENEMY:
      // A step that is shown again must not stack a second block over the first, as Unblock closes
      // just the one remembered.
      if (!cachePopupBlock) cachePopupBlock = PopupBlock::ShowUp();
      return CheckFallen(StaticData::m_CurMainQuest->m_CurNum);
    case ACT_CAM_BOSS_WAIT_TO_KILL_BOSS:
      // The player has to act freely against the boss, so a block left from the waiting step goes
      // first.
      Unblock();
      ShowAll(m_ListObjectOffWhenTutRun, false);
      return CheckFallen(StaticData::m_CurMainQuest->m_CurNum);
    case ACT_CAM_TELE_TO_BOSS:
      return DoneTutorialAction();
    case ACT_CAM_BOSS_TELE_TO_HOME:
      m_DataSender->TeleportHome();
      return DoneTutorialAction();
    case ACT_SUGGEST_COLLECT_QUEST:
      return panelTutorialQuest->Suggest();
    default:
      // A lesson's step that belongs to the town can't be done here; going home lets the town's
      // scene take it.
      if (Tutorial().IsLesson() && HomeScene::IsStepOfTown(step->m_ActionID))
        m_DataSender->TeleportHome();
      return;
  }
}

void BaseCampScene::PointAtAuto() {
  ShowAll(m_ListObjectOffWhenTutRun, false);
  HandTutorial::LoadHandWithAction(
      btnAuto, 0, 0.5f, [] { DoneTutorialAction(); }, true);
}

void BaseCampScene::Unblock() {
  if (cachePopupBlock) cachePopupBlock->OnClosePopup();
}

// The steps that wait for monsters to fall end with the main quest's count, also when it was
// reached before they came.
void BaseCampScene::CheckFallen(std::int64_t count) {
  // With a maximum of 10, a count of 9 returns and 10 goes on.
  if (count < StaticData::m_CurMainQuest->m_MaxNum) return;
  if (Tutorial().IsAt(ACT_CAM_WAIT_TO_CLEAR_10_ENEMY)) {
    Unblock();
    DoneTutorialAction();
    // The fresh status brings the quest back through LoadCurrentQuest, now with its new state.
    m_DataSender->TutorialQuestStatus();
  } else if (Tutorial().IsAt(ACT_CAM_BOSS_WAIT_TO_KILL_BOSS)) {
    ShowAll(m_ListObjectOffWhenTutRun, true);
    DoneTutorialAction();
  }
}

DESCRIBE_CLASS(BaseCampScene)
