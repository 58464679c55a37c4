/*
 * Follows scene changes and server messages from the answer to what the player sees. Answer()
 * feeds a message in as if it came from the server; the handler changes GameContext or StaticData,
 * sends requests, or opens a screen. Lead() replaces some screens with functions that note what
 * they were given in the shared list. Scenes and delayed popups need frames to pass before the
 * result can be read.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Numbers.h"
#include "model/BulletinTab.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "proto/ArenaMessages.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"

namespace {

std::vector<std::string> opened;  // screens, by what they were given

class SceneTest : public ScreenTest {
 protected:
  // The list outlives a test, so it is emptied first. Every scene that a test here expects to land
  // in is entered once, then the default one.
  SceneTest() {
    opened.clear();
    for (const char* name : {"HomeScene", "HomeScene2", "LoginScene", "RoomScene", "BaseCampScene",
                             "FarmScene", "BossScene", "ArenaScene", "LuaScene"})
      EnterScene(name);
    EnterScene();
  }
};

TEST_F(SceneTest, TheRoomDecidesTheScene) {
  // subMap becomes the context's m_SubId. It matters for the campaign: 3 leads to BaseCampScene, 0
  // to RoomScene.
  const struct {
    RoomType room;
    int subMap;
    const char *from, *to;
  } cases[] = {{RoomType::HOME, 0, "ArenaScene", "HomeScene"},
               {RoomType::HOME, 0, "FarmScene", "HomeScene"},
               {RoomType::CAMPAIGN, 3, "HomeScene", "BaseCampScene"},
               {RoomType::CAMPAIGN, 0, "HomeScene", "RoomScene"},
               {RoomType::TOWER, 0, "HomeScene", "RoomScene"},
               {RoomType::CLAN_BOSS, 0, "HomeScene", "BossScene"},
               {RoomType::ARENA_II, 0, "HomeScene", "ArenaScene"},
               {RoomType::NULL_, 0, "HomeScene", "LuaScene"}};
  for (const auto& c : cases) {
    EnterScene(c.from);
    GameContext::Instance().roomType = c.room;
    GameContext::Instance().m_SubId = c.subMap;
    Utils::LoadScene();
    // Layer orders run 1, 101, 201 and so on, so a remainder of 1 holds whatever number of layers
    // was opened.
    EXPECT_EQ(StaticData::m_LayerOrderCurrent % 100, 1);
    Wait(1);
    EXPECT_EQ(World::SceneName(), c.to) << c.from;
  }
  GameContext::Instance().cpTest = true;
  // With cpTest set, even a home scene asked for by name becomes HomeScene2.
  Utils::LoadScene("HomeScene", RoomType::HOME, false);
  Frame();
  EXPECT_EQ(World::SceneName(), "HomeScene2");
}

TEST_F(SceneTest, EnteringARoomForgetsTheMapsChatOnly) {
  PbChat chat;
  chat.message = "hello";
  for (int i = 0; i < 51; ++i) Answer(IAction::CHAT_SERVER, chat);
  // The list is cut back as it grows: 51 messages leave 41. That is no fixed limit, as the map
  // message below makes it 42.
  EXPECT_EQ(Size(StaticData::m_ListChatModel), 41);
  Answer(IAction::CHAT_MAP, chat);
  StaticData::m_PopupChatIsOpen = true;
  Answer(IAction::CHAT_SERVER, chat);
  // 41 server messages and one from the map: the message that came while the chat popup was open
  // was not added here. INIT_MAP then removes the map's one.
  EXPECT_EQ(Size(StaticData::m_ListChatModel), 42);
  Answer(IAction::INIT_MAP, {{0, -1, 1, 0, 0, 0}});
  EXPECT_EQ(Size(StaticData::m_ListChatModel), 41);
  Frame();
  EXPECT_EQ(World::SceneName(), "HomeScene");
}

TEST_F(SceneTest, ResultsOfABattleComeHalfASecondLaterInTheSameScene) {
  Lead(Screens::PopupEndGame, [](const PbEndGame& result) {
    opened.push_back(result.message);
    return nullptr;
  });
  PbEndGame result;
  result.popupId = 3;
  result.message = "won";
  Answer(IAction::END_GAME, result);
  Wait(0.4);
  EXPECT_TRUE(opened.empty());
  Wait(0.2);
  EXPECT_EQ(opened, std::vector<std::string>{"won"});
  Answer(IAction::END_GAME, result);
  // Leaving the scene within the half second drops the waiting result, so the count stays at 1.
  EnterScene("FarmScene");
  Wait(1);
  EXPECT_EQ(opened.size(), 1u);
}

TEST_F(SceneTest, ANewMemberOfAClanIsToldOrStepsIntoItsRoom) {
  auto& context = GameContext::Instance();
  // 77 becomes the clan id and the second text the clan name; the first text is shown to the
  // player.
  Answer(IAction::CHAT_CLAN_ACCEPT_MEMBER, {{0, 77, 5}, {"Welcome", "Foxes"}});
  EXPECT_EQ(context.mUser->clanName, "Foxes");
  EXPECT_EQ(TextOf("m_Text1"), "Welcome");
  EXPECT_EQ(Sent(), std::vector<std::string>{"305 [77]"});
  context.roomType = RoomType::CLAN;
  Answer(IAction::CHAT_CLAN_ACCEPT_MEMBER, {{0, 77, 5}, {"Welcome", "Foxes"}});
  // In the clan room the same answer also sends a request to enter the room, after the one for the
  // clan.
  EXPECT_EQ(Sent(), (std::vector<std::string>{"305 [77]", "126 [7,0,1200,-7500]"}));
  // A broken one changes nothing.
  Answer(IAction::CHAT_CLAN_ACCEPT_MEMBER, {{0, 99, 5}, {"Welcome"}});
  EXPECT_EQ(context.mUser->clanId, 77);
  Logged();
}

TEST_F(SceneTest, TheNewsBoardIsATextWithinAText) {
  Lead(Screens::PopupBulletinBoard, [](const auto& tabs) {
    opened.push_back(Decimal(Size(tabs)) + " " + Decimal(tabs[0]->m_ListBulletinTabData[0]->m_ID));
    return nullptr;
  });
  Game::ProcessKEvent(IAction::BULLETIN_INFO, Bytes());
  Game::ProcessKEvent(IAction::BULLETIN_INFO, Bytes(R"({"DT":"{\"Tabs\":[]}"})"));
  // DT is a string that holds JSON itself. The tab with id 2 finds its entries under "Tab2", which
  // gives one tab whose first entry is 7. The empty payload and the empty tab list before it open
  // nothing.
  Game::ProcessKEvent(IAction::BULLETIN_INFO,
                      Bytes(R"({"DT":"{\"Tabs\":[{\"id\":2}],\"Tab2\":[{\"id\":7}]}"})"));
  Frame();
  EXPECT_EQ(opened, std::vector<std::string>{"1 7"});
}

TEST_F(SceneTest, MessagesThatMatterOnEveryScreen) {
  Answer(IAction::MSG_TOAST, {{0}, {"Hello"}});
  EXPECT_EQ(TextOf("m_Text1"), "Hello");
  Answer(IAction::BUFF_INFO, {{10, 20, 30, 1, 7, 60, 9}});
  Answer(IAction::POPUP_INFO, {{1}, {"Bye"}});
  EXPECT_EQ(TextOf("m_TextMessage"), "Bye");
  Wait(0.3);
  // Confirming this popup leads back to the login, unlike the toast, which only shows its text.
  Press("m_ButtonAction1");
  Frame();
  EXPECT_EQ(World::SceneName(), "LoginScene");
}

}  // namespace
