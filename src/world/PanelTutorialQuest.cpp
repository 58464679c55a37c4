/*
 * Keeps the main quest's line in step with the server. A status answer replaces the quest and is
 * passed to the scene, an update moves the count, and a reward answer opens a popup whose closing
 * asks for the next status. The button collects a finished quest; otherwise it resumes a lesson,
 * goes to the quest's place or asks for the status again. From the press until the next accepted
 * status, isCollecting_ holds back late answers and pointing hands.
 */
#include "world/PanelTutorialQuest.h"

#include <map>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/BaseScene.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

constexpr int kChainIsOver = -1, kSkipped = -2;  // tutorials that the server notes

using Quest = QuestTutorialData;
// Consulted when a quest names no destination of its own. A type that is missing here makes
// GoToQuest do nothing.
const std::map<int, GoToFunction> kPlaces = {
    {Quest::TYPE_FARM, GoToFunction::FARM},
    {Quest::TYPE_TOWER, GoToFunction::TOWER},
    {Quest::TYPE_LUCKY_SPIN, GoToFunction::LUCKY_SPIN},
    {Quest::TYPE_ARENA, GoToFunction::ARENA},
    {Quest::TYPE_SHOP, GoToFunction::SHOP},
    {Quest::TYPE_CLAN, GoToFunction::GUILD},
    {Quest::TYPE_COMBINE_MONSTER, GoToFunction::BAG_ITEM_SHARD},
    {Quest::TYPE_PET_HUNT, GoToFunction::PET_HUNT}};

// The answer needs at least six numbers and two strings, in this order. With aLong {s, 5, 3, 10,
// -1, t}, quest 5 stands at 3 of 10 and has no destination of its own.
Ptr<QuestTutorialData> ParseQuest(const CommonVector& answer) {
  auto quest = Make<QuestTutorialData>();
  quest->m_Status = StatusType{Int32(answer.aLong[0])};
  quest->m_Id = Int32(answer.aLong[1]);
  quest->m_CurNum = Int32(answer.aLong[2]);
  quest->m_MaxNum = Int32(answer.aLong[3]);
  quest->m_GotoId = Int32(answer.aLong[4]);
  quest->m_QuestType = Int32(answer.aLong[5]);
  quest->m_Title = answer.aString[0];
  quest->m_ListBonus = Utils::StringToList<std::int32_t>(answer.aString[1]);
  return quest;
}

int StoredTutorial() { return GameContext::Instance().mUserData->currTutorialId; }

bool SceneFollowsQuests() {
  const Game& game = Game::Instance();
  return game.CheckCurrScene(SceneName::HomeScene) ||
         game.CheckCurrScene(SceneName::BaseCampScene) || game.CheckCurrScene(SceneName::FarmScene);
}

// The scene hears nothing when the stored tutorial is kSkipped, or when it is not one of the three
// that follow quests.
void TellScene(const Ptr<QuestTutorialData>& quest) {
  if (StoredTutorial() != kSkipped && SceneFollowsQuests())
    Game::Instance().m_CurrentScene->LoadCurrentQuest(quest);
}

}  // namespace

void PanelTutorialQuest::OnStart() {
  CallDelayed(1, [this] {
    const auto& scene = Game::Instance().m_CurrentScene;
    if (scene) scene->CheckGotoTut();
    m_DataSender->TutorialQuestStatus();
  });
}

void PanelTutorialQuest::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  switch (service) {
    case IAction::TUTORIAL_QUEST_STATUS:
      return ShowQuest(Parse<CommonVector>(data));
    case IAction::TUTORIAL_QUEST_UPDATE:
      return ShowProgress(Parse<CommonVector>(data));
    case IAction::TUTORIAL_QUEST_RECEIVE:
      return ShowReward(Parse<CommonVector>(data));
    case IAction::MSG_TOAST:   // a refusal: the answer that gave the reward may have been lost
    case IAction::LOGIN_GAME:  // after a lost connection
      // The exchange clears the flag and tests it in one go, so toasts and logins that come while
      // nothing is being collected cause no request.
      if (std::exchange(isCollecting_, false)) m_DataSender->TutorialQuestStatus();
      return;
  }
}

// The answer may never come.
bool PanelTutorialQuest::IsCollecting() const {
  // The flag alone could stay set for good and block the button; once the sender's deal is no
  // longer open, a new press counts again.
  return isCollecting_ && m_DataSender->IsDealOpen();
}

// What comes late of a quest that is being collected would ask the player to collect it. That there
// is none any more holds at once.
void PanelTutorialQuest::ShowQuest(const CommonVector& answer) {
  const StatusType status{Int32(answer.aLong[0])};
  // After ShowReward m_CurQuestData is null, so the status asked for then passes here whatever its
  // id.
  if (IsCollecting() && status != StatusType::LOCK && m_CurQuestData &&
      m_CurQuestData->m_Id == answer.aLong[1])
    return;
  isCollecting_ = false;
  m_Status = status;
  if (answer.aLong[1] > QuestTutorialData::kLastTutorialQuest && StoredTutorial() != kChainIsOver)
    m_DataSender->TutorialStatus(kChainIsOver);
  m_GoContent->SetActive(m_Status != StatusType::LOCK);
  if (m_Status == StatusType::LOCK) {
    // The scenes read StaticData too, so a locked chain puts the generated quest there instead of
    // leaving the last one.
    StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
    return TellScene(StaticData::m_CurMainQuest);
  }
  const auto quest = ParseQuest(answer);
  // Both names share one object: when ShowProgress changes m_CurNum, whoever reads
  // StaticData::m_CurMainQuest sees the new count as well.
  m_CurQuestData = StaticData::m_CurMainQuest = quest;
  m_GoQuestDone->SetActive(m_Status == StatusType::CAN_COLLECT);
  const auto bonus =
      BonusModel::ParseBonusPreview({quest->m_ListBonus.begin(), quest->m_ListBonus.end()});
  const auto items = bonus->ToListModelObject(false);
  // Just the first item of the bonus is shown; a quest without any clears the cell.
  m_GameItem->SetItem(items.empty() ? nullptr : items[0]);
  ShowText(quest->m_Id, true);
  TellScene(quest);
}

void PanelTutorialQuest::ShowText(int id, bool marksDone) {
  const auto& quest = *m_CurQuestData;
  std::string progress =
      Format("{0} {1}/{2}", Label("LBL_COMPLETE_HAVE_CO_LON"), quest.m_CurNum, quest.m_MaxNum);
  // At 10/10 a status answer colours the count, while an update, which passes false, leaves it
  // plain.
  if (marksDone && quest.m_CurNum >= quest.m_MaxNum)
    progress = "<color='#6BFF00'>" + progress + "</color>";
  m_TextDesc->SetText(Decimal(id) + ". " + quest.m_Title + "\n" + progress);
}

void PanelTutorialQuest::ShowProgress(const CommonVector& answer) {
  if (!m_CurQuestData) return;
  m_CurQuestData->m_CurNum = Int32(answer.aLong[1]);
  // Reaching the maximum unlocks collecting here at once, without waiting for another status
  // answer.
  if (m_CurQuestData->m_CurNum >= m_CurQuestData->m_MaxNum) {
    m_Status = StatusType::CAN_COLLECT;
    m_GoQuestDone->SetActive(true);
  }
  ShowText(Int32(answer.aLong[0]), false);
}

void PanelTutorialQuest::ButtonCollectClick() {
  if (!m_CurQuestData) return;
  if (m_Status == StatusType::CAN_COLLECT) {
    if (IsCollecting()) return;
    isCollecting_ = true;
    const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
    // ShowReward compares this with the step running then; 0 stands for no step.
    step_ = step ? step->m_ActionID : 0;
    m_DataSender->TutorialQuestReceive();
    // Up to the last tutorial quest, the id is also noted at the server as the tutorial reached.
    if (m_CurQuestData->m_Id <= QuestTutorialData::kLastTutorialQuest)
      m_DataSender->TutorialStatus(m_CurQuestData->m_Id);
    return;
  }
  auto& tutorial = TutorialManager::Instance();
  const bool isRunning = tutorial.GetCurrentTutorialAction() != nullptr;
  // A lesson that was let go comes first, even when the chain is over; otherwise the press would
  // lead away from it.
  if (!isRunning && tutorial.HasLetGo()) {
    tutorial.TakeUp();
    BridgeEvent::LoadCurrentTutorial();
  } else if (!isRunning && StoredTutorial() == kChainIsOver) {
    GoToQuest();
  } else {  // with it the scene shows the step's way or hand again, or begins the lesson
    m_DataSender->TutorialQuestStatus();
  }
}

// A hand would close the reward.
void PanelTutorialQuest::PointAt(std::function<void()> done) const {
  if (isCollecting_) return;
  HandTutorial::LoadHandWithAction(m_BtnQuestMain, 0, 0.5f, std::move(done), true);
}
void PanelTutorialQuest::Suggest() const {
  HandTutorial::LoadHandSuggest(&m_BtnQuestMain->gameObject(), 0, 0.5f, nullptr, false);
}

void PanelTutorialQuest::GoToQuest() const {
  // A destination of -1 means that the quest's type decides.
  if (m_CurQuestData->m_GotoId != -1) return Utils::GoTo(GoToFunction{m_CurQuestData->m_GotoId});
  const auto place = kPlaces.find(m_CurQuestData->m_QuestType);
  if (place != kPlaces.end()) Utils::GoTo(place->second);
}

// With the reward read, the quest's step of the tutorial is done and the next quest comes, unless
// that has begun already. There is none for a quest that was collected before.
void PanelTutorialQuest::ShowReward(const CommonVector& answer) {
  // An empty reward has nothing to show, so the flag is dropped and the current status fetched.
  if (answer.aLong.empty()) {
    isCollecting_ = false;
    return m_DataSender->TutorialQuestStatus();
  }
  const auto next = WhileAlive(this, [this] {
    const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
    // If the button was pressed at step 12 and the script is now at 13, finishing an action here
    // would skip 13; so it is left alone.
    if (!step || step->m_ActionID == step_) BridgeEvent::DoneTutorialAction();
    m_DataSender->TutorialQuestStatus();
  });
  // Until the next status, updates and presses find no quest and do nothing.
  m_CurQuestData = nullptr;  // it is over
  PopupBlock::ShowUp(0.5f);
  // Without a popup nobody would call closeDoneCB, and the next quest would not be asked for.
  if (const auto popup = PopupShowBonus::ShowUp(answer.aLong, true, true))
    popup->closeDoneCB = next;
  else
    next();
}

DESCRIBE_CLASS(PanelTutorialQuest)
