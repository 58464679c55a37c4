/*
 * Drives AdsManager through the life of an ad and checks the events it logs, the callbacks it runs
 * and the loads it asks for. SlowAds just stores what the manager hands over, so the test plays
 * the service: it calls ready, then loaded with an ad or null, then the ad's own callbacks. That
 * order matters, since a stored callback is empty until the manager has passed it in. The second
 * test presses the buttons of a sample ad instead.
 */
#include "boot/AdsManager.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// A service that answers when the test wants it.
class SlowAds : public MobileAds {
 public:
  struct Ad : MobileAd {
    bool isUsed = false;
    Earned earned;
    bool CanShow() const override { return !isUsed; }
    void Show(Earned call) override {
      isUsed = true;
      earned = std::move(call);
    }
  };
  void Initialize(const std::function<void()>& call) override { ready = call; }
  void Load(AdType type, const std::string& unitId, const Loaded& call) override {
    asked.push_back(std::string(NameOf(type)) + " " + unitId);
    loaded = call;
  }
  std::function<void()> ready;
  Loaded loaded;
  Texts asked;
};

class AdsTest : public ScreenTest {
 protected:
  // The service is static and outlives the test, so a plain one is put back.
  ~AdsTest() override { MobileAds::service = Make<MobileAds>(); }
  // Clearing the log makes each call return just the events since the last one.
  static Texts Events() {
    Texts events;
    for (const auto& line : Logged(LogLevel::INFORMATION))
      if (line.starts_with("event ")) events.push_back(line.substr(6));
    Log::Clear();
    return events;
  }
  int earned = 0, closed = 0;
};

TEST_F(AdsTest, EachStepIsReportedAndTheNextAdLoads) {
  const auto service = Make<SlowAds>();
  MobileAds::service = service;
  const auto manager = AdsManager::Instance();
  manager->SetAdsDoneCb([this] { ++closed; });
  const auto earn = [this] { ++earned; };
  manager->LoadAd(AdType::Rewarded, AdPlacement::SummonX1);  // too early
  service->ready();
  manager->ShowAd(AdType::Interstitial);
  EXPECT_EQ(Events(), Texts());

  manager->LoadAd(AdType::Rewarded, AdPlacement::SummonX1);
  // No ad has arrived yet, so this show must do nothing: earned ends at 1, though earn is handed
  // over twice.
  manager->ShowAd(AdType::Rewarded, earn);
  const auto ad = Make<SlowAds::Ad>();
  service->loaded(ad, "");
  manager->ShowAd(AdType::Rewarded, earn);
  ad->onOpened();
  ad->earned("stone", 2.5);
  ad->onClosed();
  service->loaded(nullptr, "no fill");
  EXPECT_FALSE(manager->IsAdReady(AdType::Rewarded));
  EXPECT_EQ(Events(),
            (Texts{"rewarded_loaded", "rewarded_opened",
                   "rewarded_earned reward_type=stone reward_amount=2.5", "rewarded_closed"}));
  EXPECT_EQ(earned, 1);
  EXPECT_EQ(closed, 1);

  manager->LoadAd(AdType::Interstitial, AdPlacement::SummonX1);
  service->loaded(nullptr, "");
  const auto other = Make<SlowAds::Ad>();
  // The same stored callback answers again, now with an ad. Since asked ends with one interstitial
  // entry, the failed load sends no new request at once.
  service->loaded(other, "");
  manager->ShowAd(AdType::Interstitial, earn);
  other->onShowFailed("dark");
  EXPECT_EQ(Events(), (Texts{"interstitial_load_failed error=null", "interstitial_loaded",
                             "interstitial_shown", "interstitial_show_failed message=dark"}));
  EXPECT_EQ(service->asked, (Texts{"Rewarded summon-rewarded", "Rewarded summon-rewarded",
                                   "Interstitial summon-interstitial"}));
  EXPECT_EQ(AdUnitConfig().GetUnitId(AdType::Rewarded, AdPlacement::SummonX1), "");
}

TEST_F(AdsTest, ASampleAdIsWatchedByHand) {
  const auto manager = AdsManager::Instance();
  manager->SetAdsDoneCb([this] { ++closed; });
  manager->LoadAd(AdType::Rewarded, AdPlacement::SummonX1);
  manager->ShowAd(AdType::Rewarded, [this] { ++earned; });
  Frame();
  SavePicture("sample_ad");
  Press("LBL_RECEIVE");
  Frame();
  EXPECT_FALSE(FindObject("ButtonClose"));
  EXPECT_EQ(earned, 1);
  EXPECT_EQ(closed, 1);
  // No LoadAd comes before this, so the manager has to have loaded the next ad itself. Closing
  // early still runs the done callback but pays nothing.
  manager->ShowAd(AdType::Rewarded, [this] { ++earned; });
  Press("ButtonClose");  // too soon
  EXPECT_EQ(earned, 1);
  EXPECT_EQ(closed, 2);
  EXPECT_TRUE(manager->IsAdReady(AdType::Rewarded));
}

}  // namespace
