// An event that no screen knows, offered to as many receivers as there are screens.
#include "base/Game.h"
#include "benchmarks/Bound.h"
#include "net/IAction.h"
#include "shell/MonoEventHandler.h"

namespace {

constexpr int kScreens = 230;

class Screen : public MonoEventHandler {
 public:
  // The base class sees each event first. FARM_PING then matches no case, so the switch does
  // nothing, and that path is what gets timed.
  void ProcessKEvent(int service, const Bytes* data) override {
    MonoEventHandler::ProcessKEvent(service, data);
    switch (service) {
      case IAction::MARKET_STATUS:
        benchmark::DoNotOptimize(data);
        break;
    }
  }
  DESCRIBE(Screen, MonoEventHandler)
};

void EventToScreensThatIgnoreIt(benchmark::State& state) {
  GameObject* screens = GameObject::New("screens");
  for (int i = 0; i < kScreens; ++i) screens->AddComponent<Screen>();
  auto& receivers = Game::Instance().handler;
  for (auto _ : state) receivers.Offer(IAction::FARM_PING, nullptr);
  // For one offer to all 230 receivers, which leaves less than 9 ns for each.
  Bound(state, 2e-6);
  // Otherwise the receivers would stay in the world for later benchmarks.
  DestroyNow(screens);
}
BENCHMARK(EventToScreensThatIgnoreIt);

}  // namespace
