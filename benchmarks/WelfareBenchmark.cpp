// The welfare events of a player who comes back.
#include "base/Game.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"
#include "proto/ShopMessages.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

Bytes AllWelfareTabs() {
  PbListTab list;
  // The tabs are sent in this order, which is not that of their ids.
  for (const int id : {110, 107, 101, 108, 111, 113, 112, 120, 109, 115, 121}) {
    PbTab& tab = list.tabs.emplace_back();
    tab.tabId = id;
    tab.image = "tab_" + Decimal(id);
    tab.name = "Event " + Decimal(id);
  }
  return PbMethodSerializer::Serialize(list);
}

// From the tap to the picture of the first page; the server answers at once.
void OpeningTheWelfareHub(benchmark::State& state) {
  SignIn();
  EnterTown();
  std::string gifts = "[[1,1000]";
  // Adds the days after the first, up to [2,290], so that the string holds 30 gifts. Its closing
  // bracket is added where the page is made.
  for (int day = 1; day < 30; ++day) gifts += ",[2," + Decimal(10 * day) + "]";
  // Both answers are made before the loop, so that the timing holds their reading only.
  const Bytes tabs = AllWelfareTabs(),
              page = PbMethodSerializer::Serialize(CommonVector({12, 0, 30}, {gifts + "]"}));
  for (auto _ : state) {
    const auto hub = Screens::PopupWelfare(WelfareEventType::CHECKIN);
    // The hub is opened first, then the tabs arrive and after them the page, all before a single
    // step. So one frame has to build and show everything.
    Game::ProcessKEvent(IAction::WELFARE_ACTIVE, tabs);
    Game::ProcessKEvent(IAction::WELFARE_STATUS, page);
    World::Step(1.0 / 60);
    Screen::Draw();
    state.PauseTiming();
    // Removed with the clock stopped, so that no hub of an earlier iteration is left to receive
    // the next answers.
    DestroyNow(&hub->gameObject());
    World::Step(0);
    state.ResumeTiming();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(OpeningTheWelfareHub)->Unit(benchmark::kMillisecond);

}  // namespace
