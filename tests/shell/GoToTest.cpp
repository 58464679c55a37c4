/*
 * Drives Utils::GoTo and the scene and popup calls around it, and watches where the player ends
 * up. A jump shows itself in the key of the current tutorial, in the requests sent, in an opened
 * screen or in a message. Room type, tutorial and drop position are shared state, so the order of
 * the calls within a test matters.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupMessage.h"

namespace {

using Kaivern::Popup::PopupMessage;
using enum GoToFunction;

class GoToTest : public ScreenTest {
 protected:
  static int Guide() { return TutorialManager::Instance().GetCurrentTutorialKey(); }
};

TEST_F(GoToTest, WhatLiesAtHomeIsReachedByAGuide) {
  Utils::GoTo(TOWER);
  EXPECT_EQ(Guide(), 204);
  EXPECT_EQ(StaticData::m_DropPositionTypePopup, TOWER);
  EXPECT_EQ(Sent(), std::vector<std::string>{"126 [0,0,-500,-20000]"});
  Utils::GoTo(CAMPAIGN_SWEEP_CARD);
  EXPECT_EQ(Guide(), 200);
  EXPECT_EQ(StaticData::m_DropPositionTypePopup, TOWER);
  // Sent() hands over the recorded requests and empties the record; without this call the check
  // after the next jump would see this one's requests.
  Sent();
  Utils::GoTo(CLAN_SKILL_GOTO);
  EXPECT_EQ(Guide(), 220);
  EXPECT_EQ(Sent(), std::vector<std::string>());
}

TEST_F(GoToTest, WhoIsThereAlreadyIsToldSo) {
  EnterScene("Clan", "RoomScene");
  // The scene stays the same for both jumps to GUILD. Only the room type differs, and it alone
  // decides between a request and the message.
  GameContext::Instance().roomType = RoomType::TOWER;
  Utils::GoTo(GUILD);
  EXPECT_EQ(Sent(), std::vector<std::string>{"126 [0,0,-500,-20000]"});
  // Clears the guide that the first jump set, so that kNoScript below speaks for the second jump
  // alone.
  TutorialManager::Instance().Reset();
  GameContext::Instance().roomType = RoomType::CLAN;
  Utils::GoTo(GUILD);
  EXPECT_EQ(TextOf("m_Text1"), Label("MSG_ALREADY_ON_THIS_MAP"));
  EXPECT_EQ(Sent(), std::vector<std::string>());
  EXPECT_EQ(Guide(), TutorialManager::kNoScript);
  Utils::GoTo(CLAN_NPC_INFO);  // a door there
  EXPECT_EQ(Guide(), 219);
  EXPECT_EQ(Sent(), std::vector<std::string>());
}

// Without its row nobody gets there, and nobody is told.
TEST_F(GoToTest, EachFeatureHasARow) {
  for (const auto& [name, id] : engine::EnumNames<GoToFunction>::All())
    EXPECT_TRUE(id == 0 || DbManager::GetInstance()->GetGoToConfigById(id)) << name;
}

TEST_F(GoToTest, AScreenOpensInPlaceOfTheOpenOnes) {
  int opened = 0;
  // Puts a counter in place of the real mail screen; the comma expression counts and then returns
  // null.
  Lead(Screens::PopupMail, [&opened] { return ++opened, nullptr; });
  PopupMessage::ShowUp("", "", "Yes");
  const Route<> message{"PopupMessage"};
  EXPECT_TRUE(message.IsOpen());
  Utils::GoTo(MAIL);
  EXPECT_EQ(opened, 1);
  Wait(0.3);
  EXPECT_FALSE(message.IsOpen());
  EXPECT_TRUE(Game::Instance().popupActive.empty());
  Utils::GoTo(POPUP_RANK);
  EXPECT_EQ(Sent(), std::vector<std::string>{"420 [0]"});
}

TEST_F(GoToTest, NothingClosesTheWayToAnotherRoom) {
  GameObject::New("Here");
  Utils::LoadScene("TestScene", RoomType::FARM, true);
  // Closing all popups while the scene is loading must not stop the load, so the object of the old
  // scene is gone afterwards.
  Utils::CloseAllPopupActive();
  Wait(2);
  EXPECT_FALSE(FindObject("Here"));
}

TEST_F(GoToTest, ALockedFeatureTellsWhatItNeedsOnce) {
  const auto feature = DbManager::GetInstance()->GetFeatureById(static_cast<int>(TOWER));
  // Requires level 21 for the tower. The row belongs to the shared tables, so the old value is
  // kept and put back at the end.
  const auto before = std::exchange(feature->require, {1, 21});
  PopupMessage::ShowUp("", "", "Yes");
  Utils::GoTo(TOWER);
  Utils::GoTo(TOWER);
  EXPECT_EQ(Size(Game::Instance().popupActive), 1);
  EXPECT_TRUE(Contains(TextOf("m_Text1"), "21"));
  // A second text of that name would mean that the repeated jump had stacked another message.
  EXPECT_THROW(Find("m_Text1", 1), std::runtime_error);
  Wait(2);
  GameContext::Instance().mUser->level = 21;
  Utils::GoTo(TOWER);
  EXPECT_EQ(Guide(), 204);
  feature->require = {2, 1};
  StaticData::m_CurMainQuest = nullptr;  // not known yet
  EXPECT_TRUE(Utils::IsFeatureLocked(*feature));
  feature->require = before;
}

}  // namespace
