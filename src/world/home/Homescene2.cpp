#include "world/home/Homescene2.h"

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/QuestTutorialData.h"
#include "shell/Screens.h"
#include "ui/UIController.h"
#include "world/home/GoTo.h"
#include "world/home/MarketBar.h"

namespace {

void OpenFirst(const List<Ptr<MarketTypeData>>& markets) {
  if (!markets.empty()) Screens::PopupMarketBase(markets[0]);
}

}  // namespace

// No quest line runs here that would tell how far the player is.
void Homescene2::OnCreate() {
  MonoEventHandler::OnCreate();
  StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
}

void Homescene2::ButtonItemClick(GoToFunction feature) {
  using enum GoToFunction;
  auto& bar = *GameContext::Instance().uIController;
  switch (feature) {
    case SHOP:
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
    default:
      GoTo::OpenHall(feature);
  }
}

DESCRIBE_CLASS(Homescene2)
