// The display of a fight, driven as the room's script does.
#include "battle/hud/BattleUI.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Controls.h"
#include "engine/Template.h"
#include "net/Ping.h"
#include "tests/battle/BattleRoom.h"
#include "ui/popups/PopupRegisterItem.h"

namespace {

using Texts = std::vector<std::string>;
using Presses = std::vector<std::pair<int, int>>;

class DisplayTest : public BattleRoomTest {
 protected:
  DisplayTest() {
    // Presses are collected here in their order, so a test can compare the whole list and also
    // notices a press too many.
    display.UICallGame = [this](int kind, int slot) { pressed.emplace_back(kind, slot); };
  }
  static GameObject* Weapon(int slot) { return Find("weapons", slot); }
  static GameObject* Potion(int slot) { return Find("m_ItemSlots", slot); }
  static bool Shows(GameObject* cell, std::string_view part) {
    return cell->FindChild(part)->IsActive();
  }
  static std::string TimeOn(GameObject* cell) {
    return cell->FindChild("textTime")->GetComponent<Text>()->GetText();
  }
  // The texts that show in the lines of news.
  Texts News() const {
    Texts texts;
    // Lines come in their order on the screen and not in that of their arrival, so a newer text
    // can stand before older ones.
    for (const auto* line : display.gameObject().FindChild("lstTextBonus")->Parent()->Children())
      if (line->IsActive()) texts.push_back(line->GetComponent<Text>()->GetText());
    return texts;
  }

  // The base class has loaded the scene before this member is set; without the scene there would
  // be no display to refer to.
  BattleUI& display = *FindComponent<BattleUI>();
  Presses pressed;
};

TEST_F(DisplayTest, PressesGoToWhoeverListens) {
  Press("weapons", 4);
  Press("m_ItemSlots", 1);
  // Neither 2 nor -1 is one of the two potion slots, and both must be ignored: the list below has
  // no entry for them.
  display.ButtonUseItemClick(2);
  display.ButtonUseItemClick(-1);
  EXPECT_EQ(pressed, (Presses{{BattleUI::USE_SKILL, 4}, {BattleUI::USE_ITEM, 1}}));
  // A press alone starts no cooldown on a weapon, while the potion counts down at once.
  EXPECT_EQ(TimeOn(Weapon(4)), "");
  EXPECT_EQ(TimeOn(Potion(1)), "1");
}

TEST_F(DisplayTest, ScriptsReachTheButtonsAndTheLobby) {
  display.gameObject().SetName("Display");
  // Scripts count from 1, so m_ItemSlots[1] is the potion that the test calls 0. It goes dark
  // because the first weapon does have an active skill. The lobby part ends in the text that is
  // checked last.
  ZURAZevo::ZRLuaEnv::Instance().AddLuaScript("test.lua", R"(
    local hud = GetComponent(FindObject("Display"), "BattleUI")
    hud.m_ItemSlots[1]:ShowActive(not hud.weapons[1]:HasActiveSkill())
    local lobby = PopupArena.ShowUp()
    lobby.isFind = true
    lobby:CheckPanel1())");
  EXPECT_TRUE(Shows(Potion(0), "buttonActive"));
  Instantiate(Template::Parse("Room", R"(<ZRLuaBehaviour luaScript="test.lua"/>)"));
  EXPECT_FALSE(Shows(Potion(0), "buttonActive"));
  EXPECT_EQ(TextOf("m_LstTextFind", 0), "Hủy");
}

TEST_F(DisplayTest, AutomaticPlayIsAskedForAndShownWhenGranted) {
  Press("btnAuto");
  EXPECT_EQ(Sent(), Texts{"26 [1]"});
  // Pressing the button only sends the request; the marks follow the answer. Standing still shows
  // neither of the two.
  const std::tuple<AutoMode, bool, bool> cases[] = {{AutoMode::STAND_STILL, false, false},
                                                    {AutoMode::MOVE_ATTACK, false, true},
                                                    {AutoMode::NORMAL, true, false}};
  for (const auto& [mode, first, third] : cases) {
    Answer(IAction::CHANGE_AUTO_MODE, CommonVector({static_cast<int>(mode)}));
    EXPECT_EQ(Shows(Find("btnAuto"), "goAutoMode1"), first);
    EXPECT_EQ(Shows(Find("btnAuto"), "goAutoMode3"), third);
  }
}

TEST_F(DisplayTest, AWeaponCoolsDownAndGathersItsCharge) {
  constexpr int kCharged = 3;  // its third throw is special
  // Two throws fill the charge by halves and the third uses it up: 0, 0.5, 1 and back to 0.
  const std::pair<std::int64_t, float> cases[] = {{0, 0}, {1, 0.5f}, {2, 1}, {3, 0}};
  for (const auto& [thrown, part] : cases) {
    display.Cd({kCharged, 0, thrown});
    EXPECT_EQ(Weapon(kCharged)->FindChild("uiFillSkill")->GetComponent<Image>()->FillAmount(),
              part);
    EXPECT_EQ(Shows(Weapon(kCharged), "goActiveSkill"), part == 1);
  }
  EXPECT_TRUE(Shows(Weapon(kCharged), "goCharge"));
  EXPECT_FALSE(Shows(Weapon(0), "goCharge"));
  EXPECT_EQ(TimeOn(Weapon(kCharged)), "5");
  // The times are in milliseconds. After 0.15 seconds some 2.35 of the 2.5 are left and show as
  // 2.4. The 0 for the charged weapon does not end its count, which has gone from 5 to about 4.85.
  display.UpdateCD({2500, 0, 0, 0, 0});
  Wait(0.15);
  EXPECT_EQ(TimeOn(Weapon(0)), "2.4");
  EXPECT_EQ(TimeOn(Weapon(kCharged)), "4.9");
  Wait(6);
  EXPECT_EQ(TimeOn(Weapon(kCharged)), "");
  EXPECT_FALSE(Shows(Weapon(kCharged), "uiFillImage"));
}

TEST_F(DisplayTest, EmptySlotsLookEmptyAndStillListen) {
  Wear({1, 0, 3, 6, 7});
  // Wear changes only the data; the slots are redrawn by this call.
  display.UpdateWeapon();
  EXPECT_TRUE(Shows(Weapon(0), "item"));
  EXPECT_FALSE(Shows(Weapon(1), "item"));
  EXPECT_TRUE(Shows(Weapon(4), "item"));
  Press("weapons", 1);
  EXPECT_EQ(pressed, (Presses{{BattleUI::USE_SKILL, 1}}));

  // One potion is used up, the other slot was emptied.
  auto& inventory = PlayerInventory::Instance();
  inventory.SetItemConsum(12, 1);
  inventory.SetItemConsum(13, 5);
  display.SetUseItemSlot();
  EXPECT_TRUE(Shows(Potion(0), "buttonActive") && Shows(Potion(1), "buttonActive"));
  EXPECT_EQ(Potion(1)->FindChild("m_TextNumber")->GetComponent<Text>()->GetText(), "5");
  // The two slots become empty in different ways: 12 keeps its slot but none is left, while 13 is
  // still held five times and loses its slot through the 0 below.
  inventory.SetItemConsum(12, 0);
  display.UpdateListItem({50, 12, 50, 0});
  for (const int slot : {0, 1}) {
    EXPECT_FALSE(Shows(Potion(slot), "buttonActive")) << slot;
    EXPECT_FALSE(Shows(Potion(slot), "itemConsumable")) << slot;
  }
}

TEST_F(DisplayTest, AnotherPotionShowsOnceItsPopupHasClosed) {
  PlayerInventory::Instance().SetItemConsum(14, 2);
  display.ButtonSelectClick(0);
  Wait(1);
  SavePicture("potions");
  GameContext::Instance().mUserSetting->slotItem = {50, 14, 50, 13};
  // The display may be gone by then.
  Destroy(&display.gameObject());
  // No expectation follows, because the test passes if closing the popup and the second after it
  // run through without the display. The member display refers to a destroyed object from here on.
  FindComponent<PopupRegisterItem>()->ClosePopup();
  Wait(1);
}

TEST_F(DisplayTest, NewsShareFourLines) {
  display.AddMultiTextInfo({"1", "2", "3", "4"});
  // Long enough to tell the lines apart in age and short enough that the first four still show.
  // The fifth text then takes the line of the oldest and does not get a full time of its own.
  Wait(0.5);
  display.AddTextBonus("5");
  EXPECT_EQ(News(), (Texts{"5", "2", "3", "4"}));
  Wait(0.6);  // the fifth goes with the first
  EXPECT_EQ(News(), Texts());
}

TEST_F(DisplayTest, TheLineIsMeasuredOnceTheScriptKnowsTheTime) {
  Wait(2);
  EXPECT_EQ(TextOf("m_TextPing"), "");
  display.SetServerTime(1);
  // The pairs sit on both sides of each limit: the color changes at 40 and again at 200.
  const std::pair<int, std::string_view> cases[] = {
      {39, "#00FF00FF"}, {40, "#EDDB3D"}, {199, "#EDDB3D"}, {200, "#FF6F00"}};
  for (const auto& [ping, color] : cases) {
    Ping::ping = ping;
    // Gives the display time to pick up the new value before the text is compared.
    Wait(1.05);
    EXPECT_EQ(TextOf("m_TextPing"),
              Format("<color=#00FF00FF>Ping: </color> <color={0}>{1}ms</color>", color, ping));
  }
  EXPECT_EQ(TextOf("m_TextFps"), "<color=#00FF00FF>FPS: 59</color>");
}

}  // namespace
