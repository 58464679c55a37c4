/*
 * Drives the home town as a player would: answers of the server are fed in, buttons are pressed by
 * name, time is let pass, and then texts, objects, running scripts and noted requests are checked.
 * The game's state lives in singletons such as GameContext, TutorialManager and StaticData, so a
 * test sets the fields it depends on before the answer or the frame that reads them. Reading the
 * noted requests also empties them, which is why many tests do it once just before the action they
 * measure.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "battle/arena/PopupFormationSetTeam.h"
#include "boot/PanelCreateCharacter.h"
#include "config/TableRecords.h"
#include "engine/Graphics.h"
#include "engine/Stores.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/UIController.h"
#include "ui/popups/Toast.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/PanelTutorial.h"
#include "world/HomePanels.h"
#include "world/HomeScene.h"

namespace {

// The scene is loaded in the constructor, so each test body starts in a town that is already
// standing; what must be known while the scene loads needs another Arrive() or an INIT_MAP answer.
class HomeSceneTest : public ScreenTest {
 protected:
  HomeSceneTest() { Arrive(); }
  static void Arrive() {
    World::LoadScene("HomeScene");
    for (int i = 0; i < 3; ++i) Frame();  // with the last, the cover of the first request has gone
  }
  // Feeds in a main quest that stands at 3 of 10. The numbers go in the order status, id, done,
  // needed, place to go, type; the defaults give a quest of type 1 with -1 for the place.
  void Quest(StatusType status, int id, int goTo = -1, int type = 1) {
    Answer(IAction::TUTORIAL_QUEST_STATUS,
           {{static_cast<int>(status), id, 3, 10, goTo, type}, {"Title", "[1,500]"}});
  }
  static int Script() { return TutorialManager::Instance().GetCurrentTutorialKey(); }
};

TEST_F(HomeSceneTest, LooksLikeATown) {
  GameContext::Instance().mUserData->currTutorialId = -1;
  GameContext::Instance().mUser->gold = 123456;
  // The opened events, the quest and the chat line are there to fill the picture that is saved at
  // the end.
  Answer(IAction::EVENT_OPENING, {{102, 103, 105}});
  Quest(StatusType::INPROGRESS, 14, 4);
  PbChat chat;
  chat.message = "Chào buổi sáng cả làng nhé";
  Answer(IAction::CHAT_MAP, chat);
  Wait(1.2);
  // The preview keeps the first 19 characters, blanks included, and adds two dots. An accented
  // letter counts as one, though it takes several bytes.
  EXPECT_EQ(TextOf("m_TextChatPreview"), "Chào buổi sáng cả l..");
  EXPECT_TRUE(
      GameContext::Instance().uIController->GetButtonUI(static_cast<int>(UIButtonName::CHAT)));
  SavePicture("home");
}

TEST_F(HomeSceneTest, ButtonsKeepClearOfTheCutOuts) {
  Screen::SetSize({2400, 1080});
  // The cut-outs take 120 of 2400 pixels on the left, and 2400 - 120 - 2160 = 120 on the right, so
  // 5% of the width on either side.
  Screen::SetSafeArea({120, 60, 2160, 1020});
  const auto check = [](const GameObject& canvas) {
    // Buttons have to keep clear of three quarters of the 5%. A canvas 1920 units wide gives an
    // inset of 72, so no button may reach further than 960 - 72 = 888 units from the middle.
    const float inset = canvas.Size().x * 0.05f * 0.75f;
    for (const Button* button : canvas.GetComponentsInChildren<Button>()) {
      const GameObject& o = button->gameObject();
      // What lies in a scroll view may stand outside the screen until it is scrolled, so its place
      // says nothing here.
      if (o.GetComponentInParents<ScrollView>()) continue;
      const Rect rect = o.LocalRect();
      const float left = o.ToRoot({rect.x, rect.y}).x, right = o.ToRoot({rect.x + rect.width, 0}).x;
      // Positions in the root are counted from the middle of the canvas. The left edge is negated
      // so that one comparison covers whichever side reaches further out.
      EXPECT_LE(std::max(-left, right), canvas.Size().x / 2 - inset)
          << World::SceneName() << ' ' << o.Name();
    }
  };
  for (const char* scene : {"ArenaScene", "FarmScene", "BossScene", "RoomScene", "HomeScene"}) {
    World::LoadScene(scene);
    Frame();
    check(*Find("Canvas"));
  }
  const std::function<void()> popups[] = {
      [] { Screens::PopupPetHunt(); }, [] { Screens::PopupWorldArena(false); },
      [] { PopupFormationSetTeam::ShowUp(nullptr, TeamFormation(), nullptr); },
      [] { Kaivern::Login::PanelCreateCharacter::ShowUp(); }};
  // Each popup gets a scene of its own, so that the check of CanvasPopup doesn't meet buttons of
  // the one before.
  for (const auto& open : popups) {
    EnterScene("TestScene");
    open();
    Wait(1);
    check(*Find("CanvasPopup"));
  }
  // The safe area belongs to the screen and not to the scene, so it would outlast this test.
  Screen::SetSafeArea({});
}

TEST_F(HomeSceneTest, TheCardFollowsThePlayer) {
  const auto& user = GameContext::Instance().mUser;
  user->power = 777;
  user->levelVip = 3;
  // The card takes over new values with a delay, so there is a wait before the texts are read.
  Wait(1.1);
  EXPECT_EQ(TextOf("m_TextPower"), "777");
  EXPECT_EQ(TextOf("m_TextLevelVip"), "3");
  user->exp = 30;
  // The same 30 points are a smaller share at a higher level: 30 of 350 is 8.57%, 30 of 430 is
  // 6.98%. A bar that kept the old level's total would fail at the second pair.
  for (const auto& [level, share] : {std::pair(7, "8.57%"), std::pair(8, "6.98%")}) {
    user->level = level;
    Wait(0.4);
    EXPECT_EQ(TextOf("textBarPercent"), share);
  }
}

TEST_F(HomeSceneTest, TheBuffsCloseWhenNoneIsLeft) {
  Answer(IAction::BUFF_INFO, {{10, 0, 0, 0, 7, 60}});
  Press("m_ImgBuff");
  EXPECT_TRUE(FindObject("m_PanelBuff"));
  // The panel is still open when the empty answer comes. The first press must leave it closed, and
  // the next one, which starts from a closed panel, must bring a toast instead of opening it.
  Answer(IAction::BUFF_INFO, {{0, 0, 0, 0}});
  Press("m_ImgBuff");
  EXPECT_FALSE(FindObject("m_PanelBuff"));
  Press("m_ImgBuff");
  EXPECT_FALSE(FindObject("m_PanelBuff"));
  EXPECT_TRUE(FindComponent<Toast>());
}

TEST_F(HomeSceneTest, ASecondTapOpensNoSecondOffer) {
  Answer(IAction::EVENT_OPENING, {{103}});
  Wait(1.1);
  // Drops what the scene asked for while it loaded, so that the check below sees the requests of
  // the two taps alone.
  Sent();
  for (int tap = 0; tap < 2; ++tap) {
    Press("m_GoEventFirstPurchase");
    Wait(0.5);
  }
  // Two taps half a second apart leave one 640; a second offer would have asked again.
  EXPECT_EQ(Sent(), (std::vector<std::string>{"640", "15"}));
}

TEST_F(HomeSceneTest, TestAccountsHaveTheirOwn) {
  // Has to be set before the INIT_MAP answer, because the flag decides which scene that answer
  // loads.
  GameContext::Instance().cpTest = true;
  StaticData::m_CurMainQuest = nullptr;
  Answer(IAction::INIT_MAP, {{static_cast<int>(RoomType::HOME), -1, 1, 0, 0, 0}});
  Wait(0.2);
  EXPECT_EQ(World::SceneName(), "HomeScene2");
  SavePicture("home_of_testers");
  std::string opened;
  const auto note = [&opened](std::string screen) {
    return [&opened, screen](const auto&...) { return opened += screen + " ", nullptr; };
  };
  Lead(Screens::PopupStats, note("stats"));
  Lead(Screens::PopupTower, note("tower"));
  Lead(Screens::PopupWeaponPractice, note("smithy"));
  // One route serves several shops, so the id of the market is noted to tell them apart.
  Lead(Screens::PopupMarketBase, [&opened](const Ptr<MarketTypeData>& market) {
    return opened += "market " + Decimal(market->m_ID) + " ", nullptr;
  });
  Sent();
  for (const char* button : {"Chỉ số", "Tháp thử thách", "Lò rèn", "Cửa hàng", "Hỗ trợ", "Xổ số",
                             "Vé số thường", "Bang hội", "Nông trại"}) {
    Press(button);
    Wait(0.5);
  }
  // Seven of the nine buttons open something, four of them the market with ids 1, 5, 8 and 9. The
  // last two, clan and farm, send a request for a room instead.
  EXPECT_EQ(opened, "stats tower smithy market 1 market 5 market 8 market 9 ");
  EXPECT_EQ(Sent(), (std::vector<std::string>{"21 [1]", "21 [11]"}));

  // Any other button, or none, brings the bar's own ones back.
  const Vector2 tower = Find("Tháp thử thách")->Position(), nothing{-600, 0};
  // The tap is made by hand, since one of the two places has no button to press by name. Down and
  // up get a frame each so that both are noticed.
  for (const Vector2 elsewhere : {tower, nothing}) {
    Press("Cửa hàng");
    // Find throws where FindObject would give null, so this proves that the shop's buttons have
    // taken the place of the bar's.
    EXPECT_THROW(Find("Chỉ số"), std::exception);
    for (const bool down : {true, false}) {
      Input::PushPointer(0, Screen::FromCanvas(elsewhere), down);
      Frame();
    }
    EXPECT_TRUE(Find("Chỉ số"));
  }
}

// The place that a guide leads to opens at once, also for who comes from another map.
TEST_F(HomeSceneTest, TestAccountsAreLedWithoutAWay) {
  using enum GoToFunction;
  GameContext::Instance().cpTest = true;
  const struct {
    GoToFunction place;
    std::string_view screen;  // or the request
  } cases[] = {{SUMMON_SPECIAl, "PopupSummon"},  {ARENA, "PopupWorldArena"},
               {BOSS_THO, "PopupWorldBossInfo"}, {LOTTERY, "PopupMarketBase"},
               {SMITHY, "PopupWeaponPractice"},  {CAMPAIGN, "PopupWorldCampaign"},
               {FARM_QUEST, "21 [11]"},          {CLAN_NPC_INFO, "21 [1]"}};
  // All places are tried twice, first from the town itself and then from another scene.
  for (const bool isAway : {false, true})
    for (const auto& [place, screen] : cases) {
      const auto enterHome = [this] {
        Answer(IAction::INIT_MAP, {{static_cast<int>(RoomType::HOME), -1, 1, 0, 0, 0}});
        Wait(1);
      };
      isAway ? EnterScene() : enterHome();
      Sent();
      Utils::GoTo(place);
      if (isAway) {
        // From elsewhere the guide first asks for a teleport. The town is entered only after that
        // answer, in the order a real journey has, and the guide must have outlived the change of
        // scene.
        Answer(IAction::TELEPORT, {});
        enterHome();
      }
      Wait(1);
      const auto sent = Sent();
      // The count is compared with a bool: exactly one teleport request from away, none from home.
      EXPECT_EQ(std::ranges::count(sent, "126 [0,0,-500,-20000]"), isAway) << screen;
      EXPECT_TRUE(AnyRoute(screen).IsOpen() || std::ranges::count(sent, screen) == 1) << screen;
      // The two rooms are reached by a request that nobody answers here, so their script is still
      // running; the popups end theirs by opening.
      const bool isRoom = place == FARM_QUEST || place == CLAN_NPC_INFO;
      EXPECT_EQ(TutorialManager::Instance().IsNotTutRunning(), !isRoom) << screen;
    }
}

TEST_F(HomeSceneTest, TheStripAsksForTheQuestAndOpensTheHunt) {
  Sent();
  int opened = 0;
  Lead(Screens::PopupPetHunt, [&opened] { return ++opened, nullptr; });
  Press("ButtonQuest");
  Press("ButtonPetHunt");
  Wait(0.5);
  EXPECT_EQ(Sent(), std::vector<std::string>{"123"});
  EXPECT_EQ(opened, 1);
}

TEST_F(HomeSceneTest, EventsOfScriptsFoldAway) {
  GameObject* list = FindObject("m_GoPanelListEvent");
  EXPECT_TRUE(list->IsActive());
  EXPECT_FALSE(FindObject("ButtonEvents"));  // there are none
  // Any child of the list counts as an event, so an empty object is enough to bring the button.
  GameObject::New("event", list);
  Wait(0.1);
  Press("ButtonEvents");
  EXPECT_FALSE(list->IsActive());
  Press("ButtonEvents");
  EXPECT_TRUE(list->IsActive());
}

TEST_F(HomeSceneTest, ABoxOfButtonsSlidesAwayAndBack) {
  Wait(0.1);
  const GameObject* box = Find("m_GoBoxButton");
  const Vector2 open = box->Position();
  Press("m_GoButtonAction");
  Wait(0.6);
  // The box moves by its own height less 38 units: one of 400 would end 362 away from where it
  // stood. The second press has to bring it back to exactly the old place.
  EXPECT_EQ(box->Position().y, open.y + box->Size().y - 38);
  Press("m_GoButtonAction");
  Wait(0.6);
  EXPECT_EQ(box->Position(), open);
}

TEST_F(HomeSceneTest, EventsScrollWhereTheyAreTooMany) {
  int opened = 0;
  Lead(Screens::PopupEvent14Days, [&opened] { return ++opened, nullptr; });
  Answer(IAction::EVENT_OPENING, {{102, 103, 105}});
  // Has the list measured again between two frames, the first for objects just added and the
  // second for the new size to take effect, and returns the height of the box.
  const auto check = [] {
    Frame();
    FindComponent<PanelTopRight>()->CheckScroll();
    Frame();
    return Find("m_GoBoxButton")->Size().y;
  };
  SavePicture("events");
  EXPECT_LT(check(), 530);
  GameObject* event = FindObject("m_GoEvent14Days");
  for (const char* name : {"more", "still more", "last"})
    Instantiate(event, event->Parent())->SetName(name);
  EXPECT_LE(check(), 530);
  SavePicture("events_more");
  EXPECT_ANY_THROW(Press("last"));  // out of reach
  // Only dragging the list brings the last copy into the view; the press that threw before must
  // now work.
  Drag("m_GoEvent14Days", {0, 300});
  Wait(1);
  SavePicture("events_scrolled");
  Press("last");
  Wait(0.5);
  EXPECT_EQ(opened, 1);
}

TEST_F(HomeSceneTest, TheViewKeepsTheChosenZoom) {
  // The fixture has loaded the town already, so the zoom is stored first and the town entered
  // again. Half of the way from 5 to 8 is 5 + 0.5 * 3 = 6.5.
  Preferences::SetFloat("key_cache_camera_size_valueHOME", 0.5f);
  Answer(IAction::INIT_MAP, {{static_cast<int>(RoomType::HOME), -1, 1, 0, 0, 0}});
  Wait(1.1);
  EXPECT_EQ(Camera::Main()->orthographicSize, 6.5f);  // of 5 to 8
  // Preferences outlast the scene, so the key is removed for the tests that follow.
  Preferences::Delete("key_cache_camera_size_valueHOME");
}

TEST_F(HomeSceneTest, TheMainQuestChoosesTheScript) {
  // The stored tutorial id, the quest's status and its type decide together: the same quest 5
  // starts the welcome for 0, the summoning or the collecting for 3, and nothing for -2. Two of
  // the cases also report a new id with request 122.
  const struct {
    int stored;
    StatusType status;
    int quest, type, script;
    std::vector<std::string> sent;
  } cases[] = {{0, StatusType::INPROGRESS, 5, 1, TutorialManager::TUT_WELCOME, {"122 [1]"}},
               {3, StatusType::INPROGRESS, 5, 1, TutorialManager::TUT_SUMMON, {}},
               {3, StatusType::CAN_COLLECT, 5, 1, TutorialManager::TUT_COLLECT_QUEST, {}},
               {-1, StatusType::INPROGRESS, 20, 33, TutorialManager::TUT_COMBINE_SHARD_MONSTER, {}},
               {5, StatusType::CAN_COLLECT, 13, 1, TutorialManager::kNoScript, {"122 [-1]"}},
               {-2, StatusType::INPROGRESS, 5, 1, TutorialManager::kNoScript, {}}};
  for (const auto& c : cases) {
    // Each case needs a fresh scene and an empty manager, or the script of the case before would
    // still be running. The requests of the arrival are dropped before the quest comes.
    Arrive();
    TutorialManager::Instance().Reset();
    GameContext::Instance().mUserData->currTutorialId = c.stored;
    Sent();
    Quest(c.status, c.quest, -1, c.type);
    EXPECT_EQ(Script(), c.script) << c.quest;
    EXPECT_EQ(Sent(), c.sent) << c.quest;
    Frame();
    EXPECT_EQ(FindObject("m_LstObjectOffAfterTutOpenFeatureRun") != nullptr,
              c.quest > QuestTutorialData::kLastTutorialQuest)
        << c.quest;
  }
}

TEST_F(HomeSceneTest, ACollectedQuestBringsTheNext) {
  GameContext::Instance().mUserData->currTutorialId = -2;
  Wait(1.1);  // the panel has asked
  Quest(StatusType::CAN_COLLECT, 7);
  Sent();
  const std::vector<std::string> collects{"124", "122 [7]"};
  Press("m_BtnQuestMain");
  // The second press comes before any answer and must not ask for the reward twice.
  Press("m_BtnQuestMain");
  EXPECT_EQ(Sent(), collects);
  Wait(10);  // no answer comes
  Press("m_BtnQuestMain");
  // After ten seconds the reward may be asked for again, but 124 is not repeated until
  // NOTIFY_STATUS has been answered. That answer also frees the button at once, without another
  // wait.
  EXPECT_EQ(Sent(), (std::vector<std::string>{"15", "122 [7]"}));
  Answer(IAction::NOTIFY_STATUS, CommonVector());
  Press("m_BtnQuestMain");
  EXPECT_EQ(Sent(), collects);
  // With 6 stored, a quest ready to be collected would be a reason for a script, yet a late answer
  // about the quest already being collected must start none.
  GameContext::Instance().mUserData->currTutorialId = 6;
  Quest(StatusType::CAN_COLLECT, 7);  // on its way since before
  EXPECT_EQ(Script(), TutorialManager::kNoScript);
  GameContext::Instance().mUserData->currTutorialId = -2;
  Answer(IAction::MSG_TOAST, {{0}, {"not now"}});  // or not any more
  // A refusal makes the panel ask for the quest again, and the fresh answer lets the button
  // collect once more.
  EXPECT_EQ(Sent(), std::vector<std::string>{"123"});
  Quest(StatusType::CAN_COLLECT, 7);
  Press("m_BtnQuestMain");
  EXPECT_EQ(Sent(), collects);
  Answer(IAction::TUTORIAL_QUEST_RECEIVE, {{1, 600, 500}});
  Wait(1);
  // The gold becomes the 600 of the answer; it is a new total and is not added to the old one.
  EXPECT_EQ(GameContext::Instance().mUser->gold, 600);
  Press("LBL_CLOSE");
  Wait(0.3);
  Press("m_BtnQuestMain");  // the next quest is on its way
  EXPECT_EQ(Sent(), std::vector<std::string>{"123"});
  Quest(StatusType::LOCK, 7);  // it was the last one
  // A locked quest is replaced by one with the id 999999, and the line disappears with it.
  EXPECT_EQ(StaticData::m_CurMainQuest->m_Id, 999999);
  EXPECT_FALSE(FindObject("m_BtnQuestMain"));

  // What was collected before brings nothing, and no step is done by it.
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_SUMMON);
  Answer(IAction::TUTORIAL_QUEST_RECEIVE, CommonVector());
  EXPECT_EQ(Sent(), std::vector<std::string>{"123"});
  EXPECT_TRUE(TutorialManager::Instance().IsAt(TutorialAction::ACT_NPC_SAY));
}

// A tap on the ground ends the walk that a step asks for.
TEST_F(HomeSceneTest, TheQuestLineLeadsWhoStrayedOffHisWay) {
  GameContext::Instance().mUserData->currTutorialId = 5;
  Wait(1.1);
  Quest(StatusType::INPROGRESS, 5);
  int ways = 0;
  // Counts the ways that are found. It is set after the scene has loaded and before the speech is
  // closed, since closing it starts the walk.
  StaticData::m_FindingPathCb = [&ways](const auto&) { ++ways; };
  Wait(0.5);
  Press("m_TextTutorial");
  Frame();
  EXPECT_EQ(ways, 1);
  Sent();
  Press("m_BtnQuestMain");
  EXPECT_EQ(Sent(), std::vector<std::string>{"123"});
  // The press alone only asks for the quest; it is the answer that sets the player on his way
  // again.
  Quest(StatusType::INPROGRESS, 5);
  Frame();
  EXPECT_EQ(ways, 2);
}

TEST_F(HomeSceneTest, AHandGuidesTheClickOnce) {
  GameContext::Instance().mUserData->currTutorialId = 7;
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_EQUIP_ITEM_EQUIP);
  BridgeEvent::DoneTutorialAction();  // the speech
  Wait(0.1);
  ASSERT_TRUE(FindComponent<PanelTutorialKeyHole>());
  // Loading the step again while the hand is shown must not put a second one over the first. One
  // would be left after the click, and the last check would find it.
  BridgeEvent::LoadCurrentTutorial();
  Frame();
  int opened = 0;
  Lead(Screens::PopupBag, [&opened] { return ++opened, nullptr; });
  Wait(2);
  Press("m_Button");
  Wait(0.5);
  EXPECT_EQ(opened, 1);
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
}

// The quest may be told again while the market waits for its goods.
TEST_F(HomeSceneTest, NoHandLiesAboveTheMarketThatItHasOpened) {
  constexpr int kQuest = 13;
  Quest(StatusType::INPROGRESS, kQuest);
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_UNLOCK_SHOP);
  // Puts the player just below the door, so that the script has no long walk before its hand
  // appears.
  GameContext::Instance().curPlayer->SetPosition(FindObject("market_door")->Position() +
                                                 Vector2{0, -0.3f});
  Wait(2);
  Press("m_Button");
  Wait(1);
  ASSERT_TRUE(Screens::PopupMarketBase.IsOpen());
  // The market is open but its goods never come, so the script could still be at the step of the
  // door when the quest is repeated.
  Quest(StatusType::INPROGRESS, kQuest);
  Wait(0.5);
  EXPECT_FALSE(FindComponent<PanelTutorialKeyHole>());
}

// At once, or when the main quest comes.
TEST_F(HomeSceneTest, AGuideFromAnotherMapGoesOnHere) {
  const struct {
    GoToFunction feature;
    const char* arrow;
    bool isAtOnce;
  } guides[] = {{GoToFunction::TOWER, "m_GoArrowTower", true},
                {GoToFunction::CLAN_NPC_INFO, "m_GoArrowGuild", false},
                {GoToFunction::SMITHY, "m_GoArrowSmithy", false}};
  for (const auto& [feature, name, isAtOnce] : guides) {
    // The guide is asked for in a scene where it can't be followed, and has to be kept until the
    // town is loaded.
    EnterScene("Elsewhere");
    Utils::GoTo(feature);
    Arrive();
    Wait(1.1);
    // The arrow is looked up below the scene's object, which also finds it while it is switched
    // off.
    const GameObject* arrow = HomeScene::Instance->gameObject().FindChild(name);
    EXPECT_EQ(arrow->IsActive(), isAtOnce) << name;
    Quest(StatusType::INPROGRESS, 14);
    Frame();
    EXPECT_TRUE(arrow->IsActive()) << name;
  }
}

TEST_F(HomeSceneTest, AHintLeadsOverTheGridAroundHouses) {
  const auto& player = GameContext::Instance().curPlayer;
  int corners = 0;
  StaticData::m_FindingPathCb = [&](const auto& path) { corners = Size(path); };
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_QUEST_TOWER);
  BridgeEvent::LoadCurrentTutorial();
  Frame();
  // A straight way has two points, its start and its end; more than two mean that it bends around
  // something.
  EXPECT_GT(corners, 2);
  EXPECT_TRUE(HomeScene::Instance->gameObject().FindChild("m_GoArrowTower")->IsActive());
  // Who stands there has nothing to walk.
  player->SetPosition({-16.6f, -14.4f});
  // The same script is loaded again, now with the player at the goal. It has to end by itself and
  // take its arrow along.
  BridgeEvent::LoadCurrentTutorial();
  Frame();
  EXPECT_EQ(Script(), TutorialManager::kNoScript);
  EXPECT_FALSE(HomeScene::Instance->gameObject().FindChild("m_GoArrowTower")->IsActive());
}

TEST_F(HomeSceneTest, APadSendsItsOwnPlayerNowAndThen) {
  const auto& player = GameContext::Instance().curPlayer;
  GameContext::Instance().mUser->level = 99;
  // Visits one spot for a moment and then leaves for another, so that the next call enters afresh.
  // The name decides whose pad visit it is; until is how long to wait after leaving.
  const auto enter = [&](const char* name, double until) {
    player->SetName(name);
    player->SetPosition({18, -24.2f});
    Wait(0.1);
    player->SetPosition({0, -21});
    Wait(until);
  };
  enter("Player_42", 1.1);  // too early
  Sent();
  // The name ends in 42 like the player's own, so comparing only the end of it would send a
  // request here.
  enter("Player_142", 0.1);
  EXPECT_EQ(Sent(), std::vector<std::string>());
  enter("Player_42", 1);
  // This visit comes 1.1 seconds after the last and sends nothing, so the two together leave one
  // request. The next visit is more than five seconds later and counts again.
  enter("Player_42", 5);
  EXPECT_EQ(Sent(), std::vector<std::string>{"21 [1]"});
  enter("Player_42", 0);
  EXPECT_EQ(Sent(), std::vector<std::string>{"21 [1]"});
}

}  // namespace
