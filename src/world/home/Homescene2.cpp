/*
 * Opens a feature of the home at once, whether a button or a step of a guide asks for it. A step
 * is looked up in a table of features, and what is found goes through the same switch as a tap.
 * Popups open on the spot, rooms are asked for through the data sender, and the market and the
 * lottery fill the button bar first. When the scene starts, it decides whether the running guide
 * may go on before the current step is loaded.
 */
#include "world/home/Homescene2.h"

#include <map>

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "net/HttpSender.h"
#include "shell/Screens.h"
#include "ui/UIController.h"
#include "world/home/GoTo.h"
#include "world/home/MarketBar.h"

namespace {

using enum GoToFunction;
using enum TutorialAction::Id;

// A step that is missing here opens nothing, and OnStart ends its guide unless the step is
// something an NPC says.
const std::map<int, GoToFunction> kBehindSteps = {{ACT_MOVE_HOME_TO_CAMPAIGN, CAMPAIGN},
                                                  {ACT_MOVE_HOME_TO_SUMMON, SUMMON},
                                                  {ACT_MOVE_HOME_TO_PET_HUNT, PET_HUNT},
                                                  {ACT_MOVE_HOME_TO_GUILD, GUILD},
                                                  {ACT_MOVE_HOME_TO_LUCKY_SPIN, LUCKY_SPIN},
                                                  {ACT_MOVE_HOME_TO_LOTTERY, LOTTERY},
                                                  {ACT_MOVE_HOME_TO_ARENA, ARENA},
                                                  {ACT_MOVE_HOME_TO_TOWER, TOWER},
                                                  {ACT_MOVE_HOME_TO_SHOP, SHOP},
                                                  {ACT_MOVE_HOME_TO_FARM, FARM},
                                                  {ACT_MOVE_HOME_TO_BOSS_KIM, BOSS_KIM},
                                                  {ACT_MOVE_HOME_TO_BOSS_HOA, BOSS_HOA},
                                                  {ACT_MOVE_HOME_TO_BOSS_THUY, BOSS_THUY},
                                                  {ACT_MOVE_HOME_TO_BOSS_THO, BOSS_THO},
                                                  {ACT_MOVE_HOME_TO_BULLETIN, BULLETIN_INFO},
                                                  {ACT_MOVE_HOME_TO_SMIHTY, SMITHY}};

void OpenFirst(const List<Ptr<MarketTypeData>>& markets) {
  if (!markets.empty()) Screens::PopupMarketBase(markets[0]);
}

}  // namespace

// No quest line runs here that would tell how far the player is.
void Homescene2::OnCreate() {
  BridgeEvent::OnCreate();
  StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
}

// A guide from another map goes on here; lessons and the rest of other guides don't.
void Homescene2::OnStart() {
  auto& tutorial = TutorialManager::Instance();
  const auto step = tutorial.GetCurrentTutorialAction();
  // The step may be null, so it is tested before its id is read.
  const bool goesOn = step && tutorial.IsGuide() &&
                      (kBehindSteps.contains(step->m_ActionID) || step.As<TutorialActionNPCSay>());
  // The reset comes before the load, or the step that was just turned down would be loaded after
  // all.
  if (!goesOn) tutorial.Reset();
  LoadCurrentTutorial();
}

void Homescene2::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BridgeEvent::ReceiveTutorial(step);
  const auto place = kBehindSteps.find(step->m_ActionID);
  if (place == kBehindSteps.end()) return;
  ButtonItemClick(place->second);
  // The rooms of farm and clan end it, and so do some screens.
  const bool isRoom = place->second == FARM || place->second == GUILD;
  // Some screens finish the step while they open. Asking afterwards whether it is still current
  // keeps the next step from being finished in its place.
  if (!isRoom && TutorialManager::Instance().IsAt(step->m_ActionID)) DoneTutorialAction();
}

void Homescene2::ButtonItemClick(GoToFunction feature) {
  // The bar is dereferenced before the switch, so it must exist even for features that don't touch
  // it.
  auto& bar = *GameContext::Instance().uIController;
  switch (feature) {
    case SHOP:
      // ShowMarketButtons doesn't clear the bar itself, so old buttons could stay among the new
      // ones.
      bar.Clear(ModeBotButton::NPC_HOME_MARKET_1);
      return OpenFirst(ShowMarketButtons(bar));
    case LOTTERY:
      bar.Clear(ModeBotButton::LOTTERY_HOME);
      return OpenFirst(ShowLotteryButtons(bar));
    case SMITHY:
      Screens::PopupWeaponPractice();
      return;
    case GUILD:
      return m_DataSender->InitMap(static_cast<int>(TeleportMap::MOUNTAIN_FOREST));
    case FARM:
      return m_DataSender->InitMap(static_cast<int>(TeleportMap::FARM));
    case BULLETIN_INFO:
      return m_HttpSender->RequestGameBulletinInfo();
    default:
      GoTo::OpenHall(feature);
  }
}

DESCRIBE_CLASS(Homescene2)
