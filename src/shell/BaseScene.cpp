/*
 * Makes a new scene the current one and decides when the main quest has to be asked for again.
 * OnCreate enters the scene in Game and uses up the wishes that were left for it in StaticData and
 * GameContext; OnStart chooses the music. PutsQuestOff notes a quest that came under an open
 * popup. When a popup leaves, it calls AskForQuestPutOff, which asks the session again if
 * WantsQuest agrees.
 */
#include "shell/BaseScene.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SharedUtils.h"
#include "base/SoundManager.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "engine/Input.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "ui/popups/PanelLoading.h"
#include "ui/tutorial/PanelTutorial.h"

void BaseScene::OnCreate() {
  BridgeEvent::OnCreate();
  Game& game = Game::Instance();
  // Entries left from the former scene would count as open popups, and quests would be put off for
  // them. This comes before a popup is opened below, because a BasePopup enters itself in this
  // list.
  game.popupActive.clear();
  Device::SetNeverSleep(true);
  AddCameraTouchEffect();
  game.m_CurrentScene = this;
  game.sceneType = &DynamicType();
  if (const auto panel = PanelLoading::GenPanelLoading()) {
    m_PanelLoading = panel;
    m_PanelLoading->HideLoading();
  }
  m_DropPositionType = std::exchange(StaticData::m_DropPositionTypeScene, GoToFunction::NONE);
  // Taken and cleared in one step, so the next scene doesn't open it again. Other values are used
  // up here as well, without opening anything.
  const auto popup = std::exchange(GameContext::Instance().popupShow, PopupType::NULL_);
  if (popup == PopupType::POPUP_WORLD_ARENA) Screens::PopupWorldArena(false);
}

void BaseScene::OnStart() {
  const auto& context = GameContext::Instance();
  // Only the campaign looks its music up by sub map; every other room type asks for 0.
  const int subMap = context.roomType == RoomType::CAMPAIGN ? context.m_SubId : 0;
  if (const auto row = DbManager::GetInstance()->GetSoundMapDataByKeyAndSubId(
          static_cast<int>(context.roomType), subMap))
    SoundManager::GetInstance().PlayBackgroundSoundMap(row->m_PathSoundMap);
}

void BaseScene::ShowLoading() {
  if (m_PanelLoading) m_PanelLoading->ShowLoading();
}
void BaseScene::HideLoading() {
  if (m_PanelLoading) m_PanelLoading->HideLoading();
}

bool BaseScene::IsPointerOverUI() { return Input::IsPointerOverUi(); }
bool BaseScene::IsTouchDevice() { return Input::HasTouchScreen(); }
void BaseScene::ButtonBackHomeClick() { m_DataSender->InitBackHome(PopupType::NULL_); }

// BridgeEvent::ReceiveTutorial does these three kinds itself, so they don't count as lost in a
// scene that knows nothing of them.
bool BaseScene::OwnsStep(const TutorialAction& step) const {
  return step.m_ActionID == TutorialAction::ACT_NPC_SAY ||
         step.m_ActionID == TutorialAction::ACT_NEXT_TUTORIAL ||
         step.m_ActionID == TutorialAction::ACT_LOAD_SCENE;
}

void BaseScene::DropLostTutorial(const QuestTutorialData& quest) const {
  auto& tutorial = TutorialManager::Instance();
  const auto deed = tutorial.GetNextDeed();
  const bool isDone = quest.m_Status == StatusType::CAN_COLLECT && tutorial.IsLesson() && deed &&
                      deed->IsWay();  // nobody needs to go there any more
  // One of the three reasons is enough to go on. Under an open popup HasLostTutorial is false, so
  // a step of another scene alone doesn't end the tutorial there.
  if (!isDone && !HasLostTutorial() && !tutorial.IsForOtherQuest(quest.m_Id)) return;
  // Let go first: LoadCurrentTutorial sends whatever step the manager still has, and would
  // otherwise send the old one again.
  tutorial.LetGo();
  LoadCurrentTutorial();  // its hands and ways are over
  if (auto* speech = FindComponent<PanelTutorial>()) speech->BreakOff();
}

// What is said belongs to the step behind it.
bool BaseScene::HasLostTutorial() const {
  const auto deed = TutorialManager::Instance().GetNextDeed();
  return deed && Game::Instance().popupActive.empty() && !OwnsStep(*deed);
}

// Assigns and returns the same value: a call with no popup open also clears the mark of an earlier
// one.
bool BaseScene::PutsQuestOff() { return isQuestPutOff_ = !Game::Instance().popupActive.empty(); }
bool BaseScene::WantsQuest() const {
  return HasLostTutorial() || (isQuestPutOff_ && Game::Instance().popupActive.empty() &&
                               !TutorialManager::Instance().IsLesson());
}

void BaseScene::AskForQuestPutOff() {
  const Game& game = Game::Instance();
  if (game.m_CurrentScene && game.m_CurrentScene->WantsQuest()) game.session->TutorialQuestStatus();
}

void BaseScene::AddCameraTouchEffect() {
  constexpr std::string_view kName = "CameraTouchEffect";
  // The copy gets this very name below, so later calls find it and make no second one.
  if (FindObject(kName)) return;
  if (const auto effect = SharedUtils::LoadPrefab("_QVEX/_Shared/Prefabs/CameraTouchEffect"))
    Instantiate(effect)->SetName(kName);
}

DESCRIBE_CLASS(BaseScene)
