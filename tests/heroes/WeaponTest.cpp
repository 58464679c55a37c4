// The weapon screens, with answers that come as asked, late or not at all.
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "heroes/weapons/PopupUpgradeWeapon.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

// Both members below point into singletons that live on after a test, so each test first sets the
// weapons it needs. The screens run on their own time: a Wait after each opening or press lets
// them settle before a text is read.
class WeaponTest : public ScreenTest {
 protected:
  // Each with its level.
  void Hold(const std::vector<std::pair<int, int>>& weapons) {
    List<PbUserWeapon> records;
    for (const auto& [id, level] : weapons) {
      auto& record = records.emplace_back();
      record.id = id;
      record.level = level;
      record.number = 1;
    }
    // The whole inventory goes first, so a second Hold replaces the first instead of adding to it.
    // The loops below count on that.
    inventory.ClearInventory();
    inventory.SetWeaponCache(records);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }

  PlayerInventory& inventory = PlayerInventory::Instance();
  // Bound to the pointer in the context and not to the record behind it, so it still names the
  // current record when that is replaced.
  const Ptr<UserModel>& user = GameContext::Instance().mUser;
};

TEST_F(WeaponTest, ACombinationTellsHowFarItsWeaponsAre) {
  // The figures fit levels out of fifty: one weapon at 5 gives 5 / 50 = 10%, five at 10 give 100%.
  const struct {
    std::vector<std::pair<int, int>> held;
    std::string percent;
  } cases[] = {
      {{}, "0%"}, {{{1, 5}}, "10%"}, {{{1, 10}, {2, 10}, {3, 10}, {4, 10}, {5, 10}}, "100%"}};
  for (const auto& c : cases) {
    Hold(c.held);
    Screens::PopupWeapon();
    Wait(0.5);
    EXPECT_EQ(TextOf("textBarPercent"), c.percent);
    EnterScene();
  }
  Hold({{1, 10}});
  // Set before the window opens; the 7 is what the upgrade window has to show.
  inventory.SetItemConsum(41, 7);
  Screens::PopupWeapon();
  Wait(0.5);
  Press("LBL_STONE_UPGRADE");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextNumber"), "7");
}

TEST_F(WeaponTest, AWeaponTellsWhatItGainsWithItsLevels) {
  const struct {
    int id, level;
    Texts figures;
    int ticks;
  } cases[] = {{1, 4, {"115%", "2", "3", "5"}, 3}, {2, 0, {"100%", "2", "0", "5"}, 0}};
  for (const auto& c : cases) {
    // Another weapon is held first, so the one with level 0 is truly not owned. GetItemWeapon
    // still gives a model for it, which the window must be able to show.
    Hold({{7, 1}});
    if (c.level > 0) Hold({{c.id, c.level}});
    Screens::PopupUpgradeWeapon(inventory.GetItemWeapon(c.id),
                                PopupWeaponUpgradeMode::MODE_UPGRADE);
    Wait(0.4);
    for (int i = 0; i < Size(c.figures); ++i)
      EXPECT_EQ(TextOf("m_TextDesc", i + 1), c.figures[static_cast<std::size_t>(i)]) << c.id;
    int ticks = 0;
    // An active tick adds 1 and a hidden one 0. Every row must have its m_ImgTick, since the child
    // is used without a check.
    for (const auto* row : Find("m_BoxItemInfo")->Children())
      ticks += row->FindChild("m_ImgTick")->IsActive();
    EXPECT_EQ(ticks, c.ticks);
    EXPECT_EQ(Shows("m_ButtonEquip"), c.level > 0);
    EnterScene();
  }
  Hold({{1, 4}});
  Screens::PopupUpgradeWeapon(inventory.GetItemWeapon(1), PopupWeaponUpgradeMode::MODE_VIEW);
  Wait(0.4);
  // The weapon is held, yet in view mode the button stays away; above, the level alone decided.
  EXPECT_FALSE(Shows("m_ButtonEquip"));
  Press("LBL_PASSIVE");
  Wait(0.4);
  EXPECT_EQ(TextOf("m_TextDesc", 1), "16");  // 10, and 2 for each further level
  EXPECT_FALSE(PopupUpgradeWeapon::ShowUp(Make<ItemWeapon>(999), {}));
}

TEST_F(WeaponTest, TheServerMayRaiseAWeaponByItself) {
  Hold({{1, 4}});
  Screens::PopupUpgradeWeapon(inventory.GetItemWeapon(1), PopupWeaponUpgradeMode::MODE_VIEW);
  // Nothing has been pressed, so this answer belongs to no request. It must still raise the level
  // from 4 to 5, set the gold and show its text.
  Answer(IAction::UPGRADE_WEAPON, ListCommonVector({CommonVector(List<std::int64_t>(40)),
                                                    CommonVector({0, 0, 1, 900, 100}, {"Up!"})}));
  EXPECT_EQ(inventory.GetItemWeapon(1)->m_Level, 5);
  EXPECT_EQ(user->gold, 900);
  EXPECT_EQ(TextOf("m_Text1"), "Up!");
}

TEST_F(WeaponTest, TheAnswerToANewWeaponMayComeLate) {
  Hold({{1, 3}, {2, 1}, {6, 2}});
  // Pairs of weapon and level, one for each of five places: weapon 1 in the first, weapon 2 in the
  // third, the others free.
  user->weaponEquip = {1, 3, 0, 0, 2, 1, 0, 0, 0, 0};
  Screens::PopupWeapon();
  Wait(0.5);
  Press("m_ListItem", 5);  // the first of the second rank
  Wait(0.4);
  Press("m_ButtonEquip");
  Wait(0.5);
  Press("m_Button", 1);  // a free place
  Press("LBL_OK");
  EXPECT_EQ(Sent(), Texts{"117 [6,2]"});
  Wait(0.4);
  // Closed before the answer comes, so the record has to change without this window.
  Press("m_ButtonClose");
  Wait(0.4);
  List<std::int64_t> stats(40);
  Answer(IAction::EQUIP_WEAPON,
         ListCommonVector({CommonVector({1, 3, 6, 2, 2, 1, 0, 0, 0, 0}, {"Done"}), stats}));
  // Place 1 is the pair at indexes 2 and 3; only that one becomes 6, 2.
  EXPECT_EQ(*user->weaponEquip, (List<std::int32_t>{1, 3, 6, 2, 2, 1, 0, 0, 0, 0}));
}

TEST_F(WeaponTest, BeginnersAreLedToWearTheirNewWeapon) {
  Hold({{1, 1}, {2, 1}, {3, 1}, {4, 1}, {5, 1}, {6, 1}});
  // All five places are taken and weapon 6 is the one left over, so the new weapon has to push out
  // another.
  user->weaponEquip = {1, 1, 2, 1, 3, 1, 4, 1, 5, 1};
  auto& tutorial = TutorialManager::Instance();
  tutorial.SetCurrentTutorial(TutorialManager::TUT_EQUIP_WEAPON);
  auto& steps = *tutorial.GetCurrentTutorial();
  std::erase_if(steps, [](const auto& step) { return step->m_ActionID < 10; });  // speeches
  Screens::PopupWeapon();
  for (int click = 0; click < 4; ++click) {  // weapon, equip, place, OK
    Wait(2);
    Press("m_Button");
  }
  EXPECT_EQ(Sent(), Texts{"117 [6,1]"});
  EXPECT_TRUE(tutorial.IsAt(TutorialAction::ACT_USE_WEAPON_CLOSE_POPUP));
  Wait(2);
  Press("m_Button");
  Wait(1);
  // Sent() gives only what came since it was last asked: 117 is gone, and closing the window adds
  // 123.
  EXPECT_EQ(Sent(), Texts{"123"});
  EXPECT_FALSE(tutorial.IsAt(TutorialAction::ACT_USE_WEAPON_CLOSE_POPUP));
  // The manager outlives the test, and its lesson would otherwise run on in the next one.
  tutorial.Reset();
}

}  // namespace
