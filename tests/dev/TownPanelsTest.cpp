// What a developer's device shows in the town.
#include "config/DbManager.h"
#include "dev/town/TestGoto.h"
#include "engine/Controls.h"
#include "engine/Stores.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupShowBonus.h"

namespace {

using Texts = std::vector<std::string>;

// Checks the town's developer panel, which appears only if the setting developer_device matches
// the device. Enter stores that setting, loads the town and returns the tower requests sent so
// far; the destructor clears it again. Tower keeps just the requests that start with 18 and
// reports each of them once, so every call shows what is new since the last.
class TownPanelsTest : public ScreenTest {
 protected:
  ~TownPanelsTest() override { Settings::Set("developer_device", ""); }
  // What is sent for the tower there.
  Texts Enter(const std::string& developer) {
    Settings::Set("developer_device", developer);
    World::LoadScene("HomeScene");
    Wait(0.2);
    return Tower();
  }
  Texts Tower() {
    auto sent = Sent();
    std::erase_if(sent, [](const auto& request) { return !request.starts_with("18"); });
    return sent;
  }
  static bool IsOpen() { return FindObject("m_GoPanel"); }
};

TEST_F(TownPanelsTest, PlayersHaveNone) {
  EXPECT_EQ(Enter("another device"), Texts());
  EXPECT_FALSE(FindComponent<TestGoto>());
}

TEST_F(TownPanelsTest, EachFeatureOpensUnlessItIsLocked) {
  EXPECT_EQ(Enter(Device::UniqueId()), Texts());
  int opened = 0;
  // Counts the openings in place of the real popup, and gives back null instead of one.
  Lead(Screens::PopupFriend, [&opened] { return ++opened, nullptr; });
  Press("TownPanels");
  EXPECT_TRUE(IsOpen());
  Press("TownPanels");
  EXPECT_FALSE(IsOpen());
  Press("TownPanels");
  Wait(1);
  Press("FRIEND");
  EXPECT_EQ(opened, 1);
  EXPECT_FALSE(IsOpen());

  const auto feature =
      DbManager::GetInstance()->GetFeatureById(static_cast<int>(GoToFunction::SHOP));
  // The requirement is changed in the shared configuration and put back right after the press,
  // before any check.
  const auto before = std::exchange(feature->require, {1, 99});
  Press("TownPanels");
  Wait(1);
  Press("SHOP");
  feature->require = before;
  EXPECT_TRUE(Contains(TextOf("m_Text1"), "99"));
  EXPECT_FALSE(IsOpen());
}

TEST_F(TownPanelsTest, TheTowerAnswersWhoHasAsked) {
  Enter(Device::UniqueId());
  Press("TownPanels");
  Frame();
  EXPECT_EQ(Tower(), Texts{"184"});
  // Of these numbers, 3600 seconds appear as 01:00:00.
  Answer(IAction::TOWER_STATUS, {{1, 12, 6, 3600, 14400, 5}});
  EXPECT_EQ(TextOf("m_TextCountdown"), "Countdown: 01:00:00");

  const CommonVector reward({1, 10, 500});
  // The panel has not asked for anything yet, so it must ignore this answer. The same answer opens
  // the bonus popup once its own request is out.
  Answer(IAction::TOWER_SMART, reward);  // of the tower's own screen
  EXPECT_FALSE(FindComponent<PopupShowBonus>());
  Press("Sweep");
  Press("Buy turns");
  // Without a number neither button sends a request.
  EXPECT_EQ(Tower(), Texts());
  FindObject("m_InputNumber")->GetComponent<InputField>()->SetText("2");
  Press("Sweep");
  Press("Buy turns");
  EXPECT_EQ(Tower(), (Texts{"187 [2]", "185 [2]"}));
  Answer(IAction::TOWER_SMART, reward);
  EXPECT_TRUE(FindComponent<PopupShowBonus>());
}

}  // namespace
