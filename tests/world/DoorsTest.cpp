// Doors and people of the town, and the clan's yard.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Graphics.h"
#include "engine/Skeleton.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/UIController.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"
#include "world/HomePanels.h"

namespace {

using Kaivern::Popup::PopupMessage;

// Walks the player through the town and the clan's yard and watches what answers him: a screen
// that is asked for, the buttons of the bar, or a message to the server. The screens are replaced
// by notes of their names, so that no popup covers the town and gets in the way of the next step.
class DoorsTest : public ScreenTest {
 protected:
  DoorsTest() {
    // Set before the town is loaded, and high enough for the doors that these tests open. Tests of
    // locked doors lower it afterwards.
    GameContext::Instance().mUser->level = 60;
    Arrive("HomeScene");
    // Takes whatever arguments a screen is opened with, and returns no popup. Names are appended,
    // so a screen that opens twice shows up as "towertower".
    const auto ask = [this](const std::string& screen) {
      return [this, screen](const auto&...) -> Ref<BasePopup> {
        asked_ += screen;
        return nullptr;
      };
    };
    Lead(Screens::PopupWorldCampaign, ask("campaign"));
    Lead(Screens::PopupSummon, ask("summon"));
    Lead(Screens::PopupLuckySpin, ask("wheel"));
    Lead(Screens::PopupTower, ask("tower"));
    Lead(Screens::PopupPetHunt, ask("hunt"));
    Lead(Screens::PopupWorldArena, ask("arena"));
    Lead(Screens::PopupWorldBossInfo, [this](const Ptr<MapModel>& map) -> Ref<BasePopup> {
      asked_ += "god " + Decimal(map->id);
      return nullptr;
    });
    Lead(Screens::PopupMarketBase, [this](const Ptr<MarketTypeData>& market) -> Ref<BasePopup> {
      asked_ += "market " + Decimal(market->m_ID);
      return nullptr;
    });
    Lead(Screens::PopupFarmServiceAction, ask("farm service"));
    Lead(Screens::PopupClanSkill, ask("clan skill"));
    Lead(Screens::PopupClanHall, ask("clan hall"));
  }
  static void Arrive(std::string_view scene) {
    World::LoadScene(scene);
    Frame();
    Frame();
  }
  static void EnterClan() {
    // The room type has to be set before the scene loads, since the same scene name serves for
    // more than the clan's yard.
    GameContext::Instance().roomType = RoomType::CLAN;
    Arrive("RoomScene");
  }
  static GameObject& Player() { return *GameContext::Instance().curPlayer; }
  // Puts him there without walking; the short wait lets the place notice him.
  static void GoTo(Vector2 place) {
    Player().SetPosition(place);
    Wait(0.1);
  }
  // On the step before it.
  static void GoTo(std::string_view place) {
    GoTo(FindObject(place)->Position() + Vector2{0, -0.3f});
  }
  static void GoAway() { GoTo(kAway); }
  static void Tap(const GameObject& button) { Tap(button.Position(), 0.5); }
  // What the camera sees there.
  static void Tap(Vector2 place, double wait) {
    // Pointers speak in pixels, so the place must be within the camera's view at this moment.
    // TapFar moves the camera there first.
    const Vector2 pixel = Camera::Main()->WorldToScreen(place);
    // Down and up fall into separate frames, as a real tap would.
    for (const bool isDown : {true, false}) {
      Input::PushPointer(0, pixel, isDown);
      Frame();
    }
    Wait(wait);
  }
  static void TapFar(Vector2 place) {
    Camera::Main()->gameObject().SetPosition(place);
    // Eight seconds are enough to walk there from kAway and be served.
    Tap(place, 8);
  }
  // Empties the note as it is read, so each call tells what was asked for since the last one.
  std::string Asked() { return std::exchange(asked_, ""); }
  // Each caption is followed by ", ", also the last one. That is why tests can compare the end of
  // the bar with "Ghép, ", and why an empty bar gives "".
  static std::string Bar() {
    std::string captions;
    for (const auto& button : GameContext::Instance().uIController->GetListBotButton())
      if (button->IsActive())
        captions += button->gameObject().GetComponentInChildren<Text>()->GetText() + ", ";
    return captions;
  }
  static void Run(int script, int step) {
    auto& tutorial = TutorialManager::Instance();
    tutorial.SetCurrentTutorial(script);
    // Drops the steps before the wanted one. The step must belong to the script, for the loop has
    // no other end.
    while (!tutorial.IsAt(step))
      tutorial.GetCurrentTutorial()->erase(tutorial.GetCurrentTutorial()->begin());
  }

  // Open ground between the places. Tests return here because a door reacts to someone arriving,
  // not to someone who already stands in it.
  static constexpr Vector2 kAway{-0.5f, -21};

 private:
  std::string asked_;
};

TEST_F(DoorsTest, EachOpensItsFeature) {
  const std::pair<const char*, const char*> doors[] = {{"tower_door", "tower"},
                                                       {"altar_door", "summon"},
                                                       {"arena_door", "arena"},
                                                       {"campaign_gate_door", "campaign"},
                                                       {"pet_hut_door", "hunt"},
                                                       {"lucky_wheel_door", "wheel"},
                                                       {"shrine_water_door", "god 10"},
                                                       {"shrine_earth_door", "god 12"},
                                                       {"shrine_fire_door", "god 11"},
                                                       {"shrine_metal_door", "god 9"},
                                                       {"clan_hall_door", ""},
                                                       {"farm_gate_door", ""},
                                                       {"armory_door", ""}};
  // An empty name means that none of the replaced screens is asked for.
  for (const auto& [door, screen] : doors) {
    GoTo(door);
    EXPECT_EQ(Asked(), screen) << door;
    GoAway();
  }
}

TEST_F(DoorsTest, WhoTapsAHouseComesToItsDoor) {
  const std::pair<const char*, const char*> houses[] = {
      {"tower", "tower"},    {"altar", "summon"},           {"arena", "arena"},
      {"pet_hut", "hunt"},   {"lucky_wheel", "wheel"},      {"shrine_fire", "god 11"},
      {"market", "buttons"}, {"campaign_gate", "campaign"}, {"smithy", "buttons"},
      {"armory", "buttons"}, {"notice_board", ""}};
  const std::string basic = Bar();
  // Starts from open ground for each tap, then tells the screen that was asked for, or "buttons"
  // if the bar has changed.
  const auto tap = [&](Vector2 place) {
    GoAway();
    TapFar(place);
    return Asked() + (Bar() == basic ? "" : "buttons");
  };
  for (const auto& [house, screen] : houses)
    for (float height = 0.4f; height < 2.4f; height += 0.2f)
      EXPECT_EQ(tap(FindObject(house)->Position() + Vector2{height - 1.4f, height}), screen)
          << house << " " << height;
  EXPECT_EQ(tap({17.7f, -24.6f}), "");  // a pad that a house touches

  // The pads lead there.
  for (const auto& [house, map] : {std::pair("clan_hall", "21 [1]"), {"farm_gate", "21 [11]"}}) {
    GoAway();
    Sent();
    // These two have no screen of their own: coming to them sends a request for another map, 1 for
    // the clan's yard and 11 for the farm.
    TapFar(FindObject(house)->Position() + Vector2{0, 1.2f});
    EXPECT_EQ(Sent(), std::vector<std::string>{map});
  }
}

TEST_F(DoorsTest, WhoTapsAPersonIsServed) {
  const std::pair<const char*, const char*> people[] = {
      {"weapon_smith", "Ghép, "}, {"equipment_smith", "Phân rã, "}, {"elder", "Tìm bang, "}};
  for (const auto& [person, button] : people) {
    const Vector2 feet = FindObject(person)->Position();
    // From just below the feet up to the head, leaning a little to the right.
    for (float height = -0.3f; height < 1.5f; height += 0.2f) {
      GoAway();
      TapFar(feet + Vector2{height / 4, height});
      EXPECT_TRUE(Bar().ends_with(button)) << person << " " << height << " " << Bar();
    }
    // Others may have taken the bar meanwhile.
    GameContext::Instance().uIController->ActiveBasic();
    // He stands beside the person already, so there is no arrival that could bring the buttons
    // back; the tap itself must do it.
    Tap(feet + Vector2{0, 1.2f}, 1);
    EXPECT_TRUE(Bar().ends_with(button)) << person;
  }
}

TEST_F(DoorsTest, WhoPassesByMayStopThere) {
  const std::string basic = Bar();
  for (const char* place : {"equipment_smith", "market_door"}) {
    const Vector2 middle = FindObject(place)->Position();
    GoTo(middle + Vector2{1.6f, -0.4f});
    Camera::Main()->gameObject().SetPosition(middle);
    // Sends him from the right of the place to its left, straight across it. The bar must not have
    // changed a quarter of a second later.
    Tap(middle + Vector2{-2.5f, -0.4f}, 0.25);
    EXPECT_EQ(Bar(), basic) << place;
    // The second tap gives him a goal at the place itself, and there he is served.
    Tap(middle + Vector2{-0.4f, -0.1f}, 1);
    EXPECT_NE(Bar(), basic) << place;
  }
}

TEST_F(DoorsTest, WhoChangesHisMindOnAGuidedWalkIsFree) {
  const auto& tutorial = TutorialManager::Instance();
  for (const bool byTap : {true, false}) {
    GoAway();
    Run(TutorialManager::TUT_QUEST_GUILD, TutorialAction::ACT_MOVE_HOME_TO_GUILD);
    // Run merely selects the step; this call starts the walk and shows the arrow.
    BridgeEvent::LoadCurrentTutorial();
    Wait(0.5);
    EXPECT_TRUE(FindObject("m_GoArrowGuild")->IsActive());
    // A tap on the ground and a push of the stick each have to end the whole script, not just the
    // walk, and take the arrow away.
    if (byTap) Tap(Player().Position() + Vector2{-2, 0}, 0.5);
    Input::SetAxis("Horizontal", byTap ? 0 : -1);
    Wait(0.5);
    EXPECT_TRUE(tutorial.IsNotTutRunning()) << byTap;
    EXPECT_FALSE(FindObject("m_GoArrowGuild")) << byTap;
  }
}

TEST_F(DoorsTest, WhoTapsHisOwnFeetStays) {
  const Vector2 place = Player().Position();
  Tap(place, 1);
  // A tap on himself must not send him off, not even to a door nearby.
  EXPECT_LT((Player().Position() - place).Length(), 0.1f);
}

TEST_F(DoorsTest, MarketAndLotteryTakeTheBarAndGiveItBack) {
  const std::string basic = Bar();
  GoTo("market_door");
  EXPECT_EQ(Bar(), "Năng lượng, Hiệu ứng, Anh hùng, Nguyên liệu, Hỗ trợ, ");
  Press("Hỗ trợ");
  Wait(0.5);
  EXPECT_EQ(Asked(), "market 5");
  // Straight from one place to the other: the lottery replaces the market's buttons, and leaving
  // it must bring back the basic bar, not the market's.
  GoTo("lottery_door");
  EXPECT_EQ(Bar(), "Vé số cào, Vé số thường, Vé số đặc biệt, Kết quả, Thể lệ, ");
  GoAway();
  EXPECT_EQ(Bar(), basic);
}

TEST_F(DoorsTest, ALockedOneTellsWhatItNeeds) {
  GameContext::Instance().mUser->level = 7;
  GoTo("tower_door");
  // No screen may be asked for at level 7, but a toast has to say why.
  EXPECT_EQ(Asked(), "");
  EXPECT_TRUE(FindComponent<Toast>());
}

// A popup of the door closes when the player is taken away, and opens again when he comes back.
TEST_F(DoorsTest, OneOpensForItsOwnPlayerOnce) {
  int opened = 0;
  // Replaces the note with a popup that really opens, as this test is about its closing.
  Lead(Screens::PopupTower, [&opened] { return ++opened, PopupInfoLow::ShowUp("a tower"); });
  // 142 ends in the digits of 42, the player's own number, so a door that compared only the end of
  // the name would open for a stranger.
  Player().SetName("Player_142");
  GoTo("tower_door");
  EXPECT_EQ(opened, 0);
  GoAway();
  Player().SetName("Player_42");
  GoTo("tower_door");
  // A move within the door, while the popup is open, is no new arrival.
  GoTo(FindObject("tower_door")->Position());
  EXPECT_EQ(opened, 1);
  GoAway();
  GoTo("tower_door");  // it is still closing
  EXPECT_EQ(opened, 2);
  Wait(1);
  // The first popup has finished closing and the second one stays.
  EXPECT_EQ(Game::Instance().popupActive.size(), 1);
}

TEST_F(DoorsTest, ASignLeadsThereButNotABeginner) {
  auto& tutorial = TutorialManager::Instance();
  GoTo({-14, -16});
  Wait(1);  // the view follows
  // Looks the sign up anew each time and taps it where the camera sees it now.
  const auto tap = [] { Tap(*FindObject("tower_door")->FindChild("m_Sign")); };
  for (const int lesson : {TutorialManager::TUT_SUMMON, TutorialManager::TUT_UNLOCK_PET_HUNT}) {
    tutorial.SetCurrentTutorial(lesson);
    tap();
    // For a beginner the tap must neither replace the lesson nor end it.
    EXPECT_EQ(tutorial.GetCurrentTutorialKey(), lesson);
  }
  tutorial.Reset();
  tap();
  Wait(2);
  // Also covers the two taps before: had one of them opened the tower, its name would stand here
  // twice.
  EXPECT_EQ(Asked(), "tower");
  // Who stands on the step gets in as well.
  tap();
  EXPECT_EQ(Asked(), "tower");
}

// A quest may send the player to where he stands, more than once.
TEST_F(DoorsTest, WhoIsSentWhereHeStandsIsServed) {
  auto& tutorial = TutorialManager::Instance();
  const struct {
    GoToFunction feature;
    const char *place, *button;
  } cases[] = {{GoToFunction::SHOP, "market_door", "Hỗ trợ, "},
               {GoToFunction::LOTTERY, "lottery_door", "Thể lệ, "},
               {GoToFunction::SMITHY, "equipment_smith", "Phân rã, "}};
  for (const auto& [feature, place, button] : cases) {
    GoTo(place);
    for (int i = 0; i < 2; ++i) {
      // Takes the buttons away while he stays in place, so that only the request itself can bring
      // them back.
      GameContext::Instance().uIController->ActiveBasic();
      Utils::GoTo(feature);
      Wait(0.1);
      EXPECT_TRUE(Bar().ends_with(button)) << Bar();
      // He may have looked at them for long.
      const auto& first = GameContext::Instance().uIController->GetListBotButton()[0];
      // A scale above 1 shows that the button draws attention to itself again, on the second
      // request as on the first.
      EXPECT_GT(first->gameObject().LocalScale().x, 1) << place;
      // He is there already, so no guided walk may be started.
      EXPECT_EQ(tutorial.GetCurrentTutorialKey(), TutorialManager::kNoScript) << place;
    }
  }
}

// All around a place: who touches it is served where he stands, others once they have come to it.
// What they get goes with them.
TEST_F(DoorsTest, WhoIsSentFromNearbyIsServed) {
  const std::string basic = Bar();
  const struct {
    GoToFunction feature;
    Vector2 place;
    const char* button;
    float top;  // where there is room
  } cases[] = {
      {GoToFunction::SHOP, FindObject("market_door")->Position(), "Hỗ trợ, ", -0.1f},
      {GoToFunction::SMITHY, FindObject("equipment_smith")->Position(), "Phân rã, ", 1.1f}};
  for (const auto& [feature, place, button, top] : cases)
    for (float y = -1.1f; y < top; y += 0.1f) {
      GoAway();
      // Half a unit to the side, and from 1.1 below the place upwards in steps of 0.1. This
      // crosses the edge where touching the place turns into having to walk to it.
      GoTo(place + Vector2{0.5f, y});
      GameContext::Instance().uIController->ActiveBasic();
      Utils::GoTo(feature);
      Wait(2);
      EXPECT_TRUE(Bar().ends_with(button)) << button << y;
      EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning()) << button << y;
      // Leaving must bring back the basic bar, whether he was served on the spot or after a walk.
      GoAway();
      EXPECT_EQ(Bar(), basic) << button << y;
    }
}

TEST_F(DoorsTest, PeopleOfferWhatTheyDo) {
  const std::string basic = Bar();
  GoTo("weapon_smith");
  EXPECT_EQ(Bar(), "Chế tạo, Nâng cấp, Ghép, ");
  GoTo("equipment_smith");
  EXPECT_EQ(Bar(), "Nâng cấp, Nâng bậc, Phân rã, ");
  GoTo("elder");
  EXPECT_EQ(Bar(), "Lập bang, Tìm bang, ");
  // The clan arrives while he stands with the elder, so the buttons must change without a new
  // arrival.
  Answer(IAction::CLAN_INFO, PbClan());
  EXPECT_EQ(Bar(), "Xếp hạng, Nhiệm vụ bang, Hoạt động, ");
  Wait(1);
  Sent();
  Press("Xếp hạng");
  Wait(0.5);
  EXPECT_EQ(Sent(), std::vector<std::string>{"420 [1]"});
  GoAway();
  GameContext::Instance().mUser->level = 9;
  GoTo("elder");
  // Below the needed level the bar is empty rather than basic, and it becomes basic again once he
  // leaves.
  EXPECT_EQ(Bar(), "");
  GoTo("farm_hand");
  EXPECT_EQ(Bar(), "");
  GoAway();
  EXPECT_EQ(Bar(), basic);
}

TEST_F(DoorsTest, TheFarmHandTellsHowLongHeStays) {
  const auto says = [](std::string_view text) {
    return FindObject("farm_hand")->FindChild(text)->GetComponent<Text>()->GetText();
  };
  EXPECT_EQ(says("m_TextName"), "Thuê tôi nhé!");
  GoTo({-11, -28.8f});
  Wait(1);
  Tap(*FindObject("body"));
  EXPECT_EQ(Asked(), "farm service");
  // The 60 is the number of seconds that are left.
  Answer(IAction::EVENT_LIST_PACK, {{4, 60}});
  EXPECT_EQ(says("m_TextName"), "Đang chăm chỉ làm việc");
  EXPECT_EQ(says("m_TextTime"), "Thời gian còn lại: 00:01:00");
  Wait(20);
  Arrive("HomeScene");
  // The countdown goes on across a new loading of the scene: 60 - 20 = 40.
  EXPECT_EQ(says("m_TextTime"), "Thời gian còn lại: 00:00:40");
  Wait(41);
  // One second past the end the time disappears by itself. The name is checked after the server
  // has answered with an empty list.
  EXPECT_EQ(says("m_TextTime"), "");
  Answer(IAction::EVENT_LIST_PACK, CommonVector());
  EXPECT_EQ(says("m_TextName"), "Thuê tôi nhé!");
}

// Running past a door would open its screen and close it again.
TEST_F(DoorsTest, ThePlayerStopsWhileSomethingCoversTheScreen) {
  Input::PushKey(Key::DOWN, true);
  const auto popup = PopupBlock::ShowUp();
  // The key is held down throughout. This wait lets him come to a stop before his place is noted.
  Wait(0.2);
  const Vector2 place = Player().Position();
  Wait(0.5);
  EXPECT_EQ(Player().Position(), place);
  popup->OnClosePopup();
  Wait(0.5);
  // The key is still down, so he walks on without a new press, and by more than a unit.
  EXPECT_LT(Player().Position().y, place.y - 1);
  Input::PushKey(Key::DOWN, false);
}

TEST_F(DoorsTest, TheTownMovesUnlessSomethingCoversIt) {
  const auto* town = Find("Town");
  const auto pose = [&] {
    std::vector<float> places;
    for (const auto* part : town->GetComponentsInChildren<SkeletonRenderer>())
      for (const PosedPiece& piece : part->player.Pose())
        places.insert(places.end(), {piece.corners[0].x, piece.corners[0].y, piece.color.a});
    return places;
  };
  const auto moves = [&] {
    const auto before = pose();
    Wait(0.5);
    return pose() != before;
  };
  EXPECT_TRUE(moves());
  const auto clear = PopupBlock::ShowUp();
  // A popup that merely blocks input leaves the town in view, so it keeps moving. The message box
  // below covers it and stops it.
  EXPECT_TRUE(moves());
  clear->OnClosePopup();
  PopupMessage::ShowUp("", "", "Yes");
  Wait(0.1);
  EXPECT_FALSE(moves());
}

TEST_F(DoorsTest, WhoWalksBehindAHouseCanBeSeen) {
  const auto* house = FindObject("smithy")->GetComponentInChildren<SpriteRenderer>();
  // Two units above the foot of the house is behind it, and the house turns half transparent.
  GoTo(FindObject("smithy")->Position() + Vector2{0, 2});
  EXPECT_EQ(house->color.a, 0.5f);
  GoAway();
  EXPECT_EQ(house->color.a, 1);
}

// From the town's middle to the end of each hint: the step is done there, or its screen opens.
TEST_F(DoorsTest, TheWayOfEachHintEndsAtItsPlace) {
  using enum TutorialManager::Key;
  using enum TutorialAction::Id;
  const struct {
    int script, step;
    std::string_view screen;  // none: the step is done
  } hints[] = {{TUT_QUEST_CAMPAIGN, ACT_MOVE_HOME_TO_CAMPAIGN, "campaign"},
               {TUT_QUEST_SUMMON, ACT_MOVE_HOME_TO_SUMMON, "summon"},
               {TUT_UP_WEAPON, ACT_MOVE_HOME_TO_SMITHY_WEAPON, ""},
               {TUT_UPGRADE_ITEM_EQUIP, ACT_MOVE_HOME_TO_SMITHY_EQUIP, ""},
               {TUT_QUEST_BOSS_KIM, ACT_MOVE_HOME_TO_BOSS_KIM, "god 9"},
               {TUT_QUEST_HUNT_PET, ACT_MOVE_HOME_TO_PET_HUNT, "hunt"},
               {TUT_QUEST_GUILD, ACT_MOVE_HOME_TO_GUILD, "21 [1]"},
               {TUT_QUEST_LUCKY_SPIN, ACT_MOVE_HOME_TO_LUCKY_SPIN, "wheel"},
               {TUT_QUEST_LOTTERY, ACT_MOVE_HOME_TO_LOTTERY, ""},
               {TUT_QUEST_ARENA, ACT_MOVE_HOME_TO_ARENA, ""},
               {TUT_QUEST_TOWER, ACT_MOVE_HOME_TO_TOWER, "tower"},
               {TUT_QUEST_SHOP, ACT_MOVE_HOME_TO_SHOP, ""},
               {TUT_QUEST_FARM, ACT_MOVE_HOME_TO_FARM, "21 [11]"},
               {TUT_QUEST_BOSS_HOA, ACT_MOVE_HOME_TO_BOSS_HOA, "god 11"},
               {TUT_QUEST_BOSS_THUY, ACT_MOVE_HOME_TO_BOSS_THUY, "god 10"},
               {TUT_QUEST_BOSS_THO, ACT_MOVE_HOME_TO_BOSS_THO, "god 12"},
               {TUT_QUEST_BULLETIN, ACT_MOVE_HOME_TO_BULLETIN, ""},
               {TUT_QUEST_SMITHY, ACT_MOVE_HOME_TO_SMIHTY, ""}};
  for (const auto& [script, step, screen] : hints) {
    Arrive("HomeScene");
    Wait(1.2);
    // Drops what arriving has sent, so that the last message afterwards belongs to the walk.
    Sent();
    Run(script, step);
    BridgeEvent::LoadCurrentTutorial();
    Wait(8);
    const auto sent = Sent();
    // Hints towards the clan and the farm end in a message instead of a screen. Joining both lets
    // one column of the table cover them.
    const std::string asked = Asked() + (sent.empty() ? "" : sent.back());
    // Where no screen is named, it is enough that the step is no longer the current one.
    if (screen.empty())
      EXPECT_FALSE(TutorialManager::Instance().IsAt(step)) << step;
    else
      EXPECT_EQ(asked, screen) << step;
  }
}

// From behind a flower bed, a bench, the fountain and a shrine.
TEST_F(DoorsTest, WhoLeansAgainstSomethingFindsAWayAround) {
  for (const Vector2 place :
       {Vector2{8, -22.2f}, Vector2{3, -17}, Vector2{0, -17.6f}, Vector2{12.5f, -26.9f}}) {
    Arrive("HomeScene");
    // Placed there after loading, so that the walk begins right against the obstacle.
    GoTo(place);
    Run(TutorialManager::TUT_QUEST_LUCKY_SPIN, TutorialAction::ACT_MOVE_HOME_TO_LUCKY_SPIN);
    BridgeEvent::LoadCurrentTutorial();
    Wait(8);
    EXPECT_EQ(Asked(), "wheel") << place.x << " " << place.y;
  }
}

TEST_F(DoorsTest, SoDoesThatOfEachHintInAClansYard) {
  for (const int script :
       {TutorialManager::TUT_QUEST_CLAN_HALL, TutorialManager::TUT_QUEST_CLAN_SKILL,
        TutorialManager::TUT_QUEST_CLAN_MANAGER}) {
    EnterClan();
    Wait(1.2);
    // The whole script runs here, from its first step, and must come to its end without further
    // help.
    TutorialManager::Instance().SetCurrentTutorial(script);
    BridgeEvent::LoadCurrentTutorial();
    Wait(8);
    EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning()) << script;
  }
  GoTo(Vector2{-0.5f, -2.5f});  // where Sarun is spoken to already
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_QUEST_CLAN_MANAGER);
  BridgeEvent::LoadCurrentTutorial();
  Wait(3);
  EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning());
}

TEST_F(DoorsTest, WhoIsLedToTheYardWithoutAClanComesToItsFounder) {
  Run(TutorialManager::TUT_QUEST_GUILD, TutorialAction::ACT_MOVE_HOME_TO_GUILD);
  // The step was set in town and the walk is not started by hand: entering the yard has to take it
  // up.
  EnterClan();
  Wait(8);
  EXPECT_EQ(Bar(), "Lập bang, Tìm bang, ");
  EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning());
}

TEST_F(DoorsTest, WhoWalksPastComesToNoDoor) {
  for (const float road : {-15.0f, -21.7f, -28.8f})
    for (float x = -17; x < 17; x += 0.2f) {
      // Set directly and given one frame, in steps of 0.2, so that he passes over the whole road
      // without skipping a narrow door.
      Player().SetPosition({x, road});
      Frame();
      EXPECT_EQ(Asked(), "") << x << " " << road;
    }
}

TEST_F(DoorsTest, AClanHasAYardOfItsOwn) {
  EnterClan();
  EXPECT_EQ(Player().Position(), Vector2(1.2f, -7.5f));
  Run(TutorialManager::TUT_QUEST_CLAN_SKILL, TutorialAction::ACT_MOVE_GUILD_TO_SKILL);
  GoTo("skill_door");  // without a clan there is nothing to learn
  EXPECT_EQ(Asked(), "");
  // The script ends although nothing opens; otherwise a player without a clan would be held in a
  // step he cannot finish.
  EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning());
  Run(TutorialManager::TUT_QUEST_CLAN_HALL, TutorialAction::ACT_MOVE_GUILD_TO_HALL);
  GoTo("hall_door");
  EXPECT_TRUE(FindComponent<Toast>());
  EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning());

  // An empty clan is enough for the doors to open. He has to leave and come back, because they
  // look at it when he arrives.
  GameContext::Instance().mClan = Make<ClanModel>();
  GoAway();
  GoTo("hall_door");
  EXPECT_EQ(Bar(), "Cửa hàng bang, Đại sảnh, Thành viên, ");
  Press("Cửa hàng bang");
  Wait(0.5);
  EXPECT_EQ(Asked(), "market 12");
  GoTo("skill_door");
  EXPECT_EQ(Asked(), "clan skill");
  Run(TutorialManager::TUT_QUEST_CLAN_MANAGER, TutorialAction::ACT_MOVE_GUILD_TO_NPC);
  GoTo("elder");
  EXPECT_TRUE(TutorialManager::Instance().IsNotTutRunning());
  Wait(1);
  Sent();
  GoTo("pad_home");
  // The pad asks for the way home with map -1.
  EXPECT_EQ(Sent(), std::vector<std::string>{"21 [-1]"});
  GoTo(Vector2{1.2f, -7.5f});
  SavePicture("clan_yard");
}

}  // namespace
