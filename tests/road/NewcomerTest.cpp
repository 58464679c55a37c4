// A new player of the local server who does nothing but follow: whatever speaks, points or pays is
// touched, and monsters are fought, until the last quest is done.
#include "engine/Input.h"
#include "model/BonusModel.h"
#include "tests/road/Newcomer.h"

namespace {

// Adds the ways to bring a player to one lesson and to disturb it there. BeginAt sets up the
// server's side and must come before Begin, which signs in; InitMap then takes the player to the
// town or the camp. The other helpers go through all three steps themselves.
class NewcomerTest : public Newcomer {
 protected:
  Player& BeginAt(int quest, int experience = 1000);
  void LoseLineOfLesson(int quest, std::string_view screen);
  // The function is called as soon as the town is there, before the lesson speaks.
  void GoAsideAtFirst(const std::function<void()>& goAside);
  // The function is called in the town while the walk is still going on, and has to see it to its
  // end, or the lesson keeps waiting.
  void GoFromTheCamp(GoToFunction place, const std::function<void()>& endWalk);
  void LearnWithNothing(int quest, bool earnsInCamp = false);
};

TEST_F(NewcomerTest, IsLedThroughAllQuests) {
  constexpr int kGod = 9, kNextGod = 27, kQuests = 28;  // quests in which gods are fought, and all
  Player& alice = realm.AddPlayer("alice", "pw");
  // A reference to the server's own progress, so the loop sees the number rise.
  const auto& progress = alice.Its<MainQuest>();
  Begin(alice);
  session.InitMap(0);
  // One limit by the real clock for the whole way, the slow fight included.
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(90);
  bool hasLost = false;
  int turn = 0;
  while (progress.number <= kQuests) {
    Follow();
    // She stands and looks at the god until he has beaten her.
    const bool isWithGod = progress.number == kGod, looksOn = isWithGod && !hasLost;
    const bool playsAlone = GameContext::Instance().mUserSetting->autoMode != AutoMode::NORMAL;
    // From the next turn on looksOn is false, and she fights back.
    if (looksOn && FindObject("PopupDead(Clone)")) {
      hasLost = true;
      EXPECT_FALSE(playsAlone) << "the first god is met by hand";
    }
    // Only while automatic play is off, so that the button isn't pressed again in each turn.
    if (isWithGod && !looksOn && !playsAlone) Touch("btnAuto");
    // Stays in there until the fighter is gone or a popup ends the fight; without a fighter it
    // returns at once.
    if (progress.number == kNextGod) FightWithGlances();
    // Goes round the weapons in the order 1, 2, 3, 4, 0. One that is covered is passed over, as
    // Touch just answers false.
    if (FindObject("Fighter(Clone)") && !looksOn) Touch("weapons", ++turn % 5);
    Wait(0.2);
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    if (std::chrono::steady_clock::now() < end) continue;
    SavePicture("newcomer");
    // There may be no step at the moment; then 0 is reported.
    const auto step = TutorialManager::Instance().GetCurrentTutorialAction();
    FAIL() << "quest " << progress.number << ", step " << (step ? step->m_ActionID : 0) << " in "
           << World::SceneName();
  }
  // Had she got past the god without falling, the loop would have ended just as well.
  EXPECT_TRUE(hasLost);
}

// Lessons go by the numbers of their quests, so these serve both BeginAt and as index into the
// counts.
constexpr int kStatsLesson = 2, kBossLesson = 4, kSummonLesson = 5, kWeaponLesson = 6,
              kEquipLesson = 8, kGodLesson = 9, kPieceLesson = 10, kPlotLesson = 15,
              kArenaLesson = 22;

Player& NewcomerTest::BeginAt(int quest, int experience) {
  Player& alice = realm.AddPlayer("alice", "pw");
  // Quest, lesson and gifts are set before the player signs in, so that the client starts out with
  // them.
  alice.Its<MainQuest>().number = quest;
  // Past the last tutorial quest there is no lesson to take up, and -1 is stored instead of a
  // number.
  alice.data.tutorial = quest > QuestTutorialData::kLastTutorialQuest ? -1 : quest;
  // A flat list in which each kind is followed by its own numbers: one for experience, two for an
  // item.
  alice.Receive({BonusModel::BONUS_EXP, experience, BonusModel::BONUS_ITEM, 40, 4,
                 BonusModel::BONUS_ITEM, 70, 300});
  return alice;
}

// Without what a lesson takes he is free to get it, and the quest's line teaches him then.
void NewcomerTest::LearnWithNothing(int quest, bool earnsInCamp) {
  auto& tutorial = TutorialManager::Instance();
  Player& alice = BeginAt(quest);
  auto& progress = alice.Its<MainQuest>();
  // Pay and Receive change the account on the server; what they return is sent on, so that the
  // client's account follows.
  const auto tell = [&](const List<std::int64_t>& change) {
    realm.Tell(alice, IAction::UPDATE_BONUS_PRIVATE, CommonVector(change));
  };
  // Must be in place before Begin, which creates the name and then asks for the user data: by then
  // the gold is spent and the equipment gone.
  realm.After(IAction::CREATE_NAME, [&](Player&, const CommonVector&) {
    tell(alice.Pay({BonusModel::BONUS_GOLD, alice.user.gold}));
    alice.data.itemEquipments->itemEquip.clear();
  });
  Begin(alice);
  session.InitMap(0);
  FollowUntil([&] { return tutorial.HasLetGo(); }, "the hand holds fast");

  Utils::CloseAllPopupActive();
  Wait(3);
  EXPECT_FALSE(tutorial.GetCurrentTutorialAction());
  if (quest != kPlotLesson) {
    EXPECT_TRUE(Find("m_GoJoyStick")->IsActive());
  }
  if (earnsInCamp) {
    session.InitMap(RoomType::CAMPAIGN, 1);
    PlayUntil([] { return World::SceneName() == "BaseCampScene"; }, "the camp");
    Wait(3);
  }
  // One gift serves all these lessons: gold for the weapon and the plot, a piece of equipment for
  // the one that raises a piece.
  tell(alice.Receive({BonusModel::BONUS_GOLD, 1000, BonusModel::BONUS_ITEM_EQUIPMENT, 1, -1, 0}));
  // Told is not yet arrived; the piece in the inventory shows that the client has the change.
  PlayUntil([] { return !PlayerInventory::Instance().GetListItemEquipment().empty(); }, "the gift");
  // The condition acts as well: it tries to press the line until that can be touched.
  PlayUntil([] { return Touch("m_BtnQuestMain"); }, "the quest's line");
  EXPECT_TRUE(tutorial.IsLesson());
  // The count is the server's, so it isn't enough that the client shows the lesson.
  FollowUntil([&] { return progress.counts[quest] > 0; }, "the lesson does not go on");
}

TEST_F(NewcomerTest, WaitsForTheGoldToRaiseAWeapon) { LearnWithNothing(kWeaponLesson); }
TEST_F(NewcomerTest, WaitsForAPieceToRaise) { LearnWithNothing(kPieceLesson); }
TEST_F(NewcomerTest, WaitsForTheGoldToBuyAPlot) { LearnWithNothing(kPlotLesson); }
// Here the gift comes in the camp, so the lesson has to lead him out of it first.
TEST_F(NewcomerTest, IsLedHomeWithTheGoldOfTheCamp) { LearnWithNothing(kWeaponLesson, true); }
TEST_F(NewcomerTest, IsLedToTheFarmWithTheGoldOfTheCamp) { LearnWithNothing(kPlotLesson, true); }

// The line is lost while a screen is explained, which is gone then.
void NewcomerTest::LoseLineOfLesson(int quest, std::string_view screen) {
  // Experience for BeginAt, in place of its usual 1000.
  constexpr int kOpensAllDoors = 5000;
  Begin(BeginAt(quest, kOpensAllDoors));
  session.InitMap(0);
  // The text is asked for too, since the screen alone doesn't show that a lesson is speaking.
  const auto isExplained = [=] { return Shows(screen) && Shows("m_TextTutorial"); };
  FollowUntil(isExplained, "no lesson");
  LoseLine();
  // The old screen must be gone first, or the condition below could be true at once.
  PlayUntil([=] { return !Shows(screen); }, "he does not come home");
  FollowUntil(isExplained, "nobody leads him there again");
}

TEST_F(NewcomerTest, IsTaughtHisStatsAnew) { LoseLineOfLesson(kStatsLesson, "PopupStats(Clone)"); }
TEST_F(NewcomerTest, IsTaughtTheArenaAnew) {
  LoseLineOfLesson(kArenaLesson, "PopupFormationSetTeam(Clone)");
}

// What he does before the lesson speaks doesn't take its place.
void NewcomerTest::GoAsideAtFirst(const std::function<void()>& goAside) {
  Begin(BeginAt(kSummonLesson));
  session.InitMap(0);
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the town");
  Frame();
  goAside();
  // The lesson has to come by itself after the detour; only then is he led on.
  PlayUntil([] { return TutorialManager::Instance().IsLesson(); }, "no lesson");
  FollowUntil([] { return Shows("PopupSummon(Clone)"); }, "nobody leads him");
}

TEST_F(NewcomerTest, LearnsAfterATapOnASign) {
  GoAsideAtFirst([] { Utils::GoTo(GoToFunction::CAMPAIGN); });
}
TEST_F(NewcomerTest, LearnsAfterALookAtTheMap) {
  GoAsideAtFirst([] {
    Wait(0.2);
    Press("Bản đồ");
    Wait(3);
    EXPECT_FALSE(TutorialManager::Instance().IsLesson()) << "nobody speaks under a window";
    PressWhenFree("Chinh phục");
  });
}

// A new feature is told of when the walk is over.
TEST_F(NewcomerTest, HearsOfTheShopAfterATapOnASign) {
  constexpr int kShopLesson = 13, kOpensAllDoors = 5000;
  Begin(BeginAt(kShopLesson, kOpensAllDoors));
  session.InitMap(0);
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the town");
  Utils::GoTo(GoToFunction::SUMMON);
  PlayUntil([] { return Shows("PopupSummon(Clone)"); }, "he doesn't arrive");
  Wait(1);
  // The visit ends here, and only after it is the feature announced.
  Utils::CloseAllPopupActive();
  PlayUntil([] { return Shows("PopupUnlockFeature(Clone)"); }, "he isn't told");
}

// In the camp he has asked for a place of the town. His lesson there waits until the walk is over.
void NewcomerTest::GoFromTheCamp(GoToFunction place, const std::function<void()>& endWalk) {
  constexpr int kOpensAllDoors = 5000;
  Begin(BeginAt(QuestTutorialData::kLastTutorialQuest, kOpensAllDoors));
  session.InitMap(RoomType::CAMPAIGN, 1);
  PlayUntil([] { return World::SceneName() == "BaseCampScene"; }, "the camp");
  Wait(2);
  // The scene can be there before the quest, which is null until it arrives.
  PlayUntil([] { return StaticData::m_CurMainQuest != nullptr; }, "his quest");
  Utils::GoTo(place);
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the town");
  endWalk();
  // Whatever ended the walk, the lesson must follow without another touch.
  PlayUntil([] { return TutorialManager::Instance().IsLesson(); }, "no lesson");
}

TEST_F(NewcomerTest, LearnsWhenHeHasBeenWhereHeWantedToGo) {
  GoFromTheCamp(GoToFunction::SUMMON, [] {
    PlayUntil([] { return Shows("PopupSummon(Clone)"); }, "he is led elsewhere");
    Wait(1);
    Utils::CloseAllPopupActive();
  });
}
TEST_F(NewcomerTest, LearnsWhenHeLeavesTheMarket) {
  GoFromTheCamp(GoToFunction::SHOP, [] {
    // On the way he is guided; when that ends he has arrived.
    PlayUntil([] { return !TutorialManager::Instance().IsGuide(); }, "he doesn't arrive");
    Wait(1);
    // The key stays down until it is released below, so he walks for 0.6 seconds.
    Input::PushKey(Key::DOWN, true);
    Wait(0.6);
    Input::PushKey(Key::DOWN, false);
  });
}
TEST_F(NewcomerTest, LearnsWhenHeTurnsAside) {
  GoFromTheCamp(GoToFunction::SUMMON, [] {
    // A copy of the pointer, so that the wait notices when another quest takes its place.
    const auto quest = StaticData::m_CurMainQuest;
    PlayUntil([&] { return StaticData::m_CurMainQuest != quest; }, "his quest");
    Wait(0.5);
    EXPECT_FALSE(TutorialManager::Instance().IsLesson());
    // A short step of his own breaks off the walk, and the lesson may then begin.
    Input::PushKey(Key::LEFT, true);
    Wait(0.2);
    Input::PushKey(Key::LEFT, false);
  });
}

TEST_F(NewcomerTest, HasHisJoystickBackWhenHeLeavesTheShop) {
  constexpr int kShopLesson = 13, kOpensAllDoors = 5000;
  Begin(BeginAt(kShopLesson, kOpensAllDoors));
  session.InitMap(0);
  const auto& tutorial = TutorialManager::Instance();
  // Stops in the middle of the lesson; closing the shop right there must bring the joystick back.
  FollowUntil([&] { return tutorial.IsAt(TutorialAction::ACT_CLICK_SHOP_SUPPORT_BUY_FIRST_ITEM); },
              "the shop");
  Utils::CloseAllPopupActive();
  PlayUntil([] { return Shows("m_GoJoyStick"); }, "he can't walk");
}

// A lesson of the town begins in the camp.
TEST_F(NewcomerTest, IsLedHomeToHisLesson) {
  Begin(BeginAt(kWeaponLesson));
  session.InitMap(RoomType::CAMPAIGN, 1);
  PlayUntil([] { return World::SceneName() == "BaseCampScene"; }, "the camp");
  // He is still in the camp, so the way home is part of what he is led through.
  FollowUntil([] { return Shows("PopupWeaponUpgrade(Clone)"); }, "nobody leads him");
}

// The boss falls before the lesson has led him there, and he takes the reward at once.
TEST_F(NewcomerTest, IsQuickerThanHisLesson) {
  Player& alice = BeginAt(kBossLesson);
  Begin(alice);
  session.InitMap(0);
  const auto& tutorial = TutorialManager::Instance();
  FollowUntil([&] { return tutorial.IsAt(TutorialAction::ACT_CAM_BOSS_MOVE_TO_TARGET); },
              "no lesson");
  // No fight takes place: the count is set on the server and the client is told the same, so that
  // both agree when the reward is asked for.
  alice.Its<MainQuest>().counts[kBossLesson] = 1;
  realm.Tell(alice, IAction::TUTORIAL_QUEST_UPDATE, CommonVector({kBossLesson, 1}));
  PlayUntil([] { return StaticData::m_CurMainQuest->m_CurNum == 1; }, "the boss's fall");
  PressWhenFree("m_BtnQuestMain");
  // This screen belongs to the next quest's lesson, which must start although the one before was
  // cut short.
  FollowUntil([] { return Shows("PopupSummon(Clone)"); }, "nobody leads him");
}

// He walks away from the smith while the girl speaks; his last step ends after that.
TEST_F(NewcomerTest, KeepsTheHandOnTheBarWhenHeLeavesAPlace) {
  Begin(BeginAt(kEquipLesson));
  session.InitMap(0);
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the town");
  GameObject& player = *GameContext::Instance().curPlayer;
  // Puts him at the smith's place at once, without the walk.
  player.SetPosition(FindObject("m_PosUpWeapon")->Position());
  // The condition is asked before each Follow, so a hand that appears while waiting is seen before
  // it is touched.
  FollowUntil([] { return Hand() != nullptr; }, "no lesson");
  player.SetPosition(player.Position() + Vector2{0, -3});
  Wait(0.5);
  EXPECT_TRUE(Hand());
}

// The joystick is his on the way to the farm.
TEST_F(NewcomerTest, IsFreeAsideOfTheWayToTheFarm) {
  Begin(BeginAt(kPlotLesson));
  session.InitMap(0);
  const auto& tutorial = TutorialManager::Instance();
  FollowUntil([&] { return tutorial.IsAt(TutorialAction::ACT_MOVE_HOME_TO_FARM); }, "no lesson");
  Wait(0.5);
  Input::PushKey(Key::LEFT, true);
  Wait(0.5);
  Input::PushKey(Key::LEFT, false);
  // Stepping aside ends the lesson, and the quest's line takes it up again.
  EXPECT_FALSE(tutorial.IsLesson());
  Press("m_BtnQuestMain");
  PlayUntil([&] { return tutorial.IsLesson(); }, "the quest's line leads nowhere");
  FollowUntil([] { return World::SceneName() == "FarmScene"; }, "the farm");
}

// The result of his first fight follows him home, and nothing hides it.
TEST_F(NewcomerTest, FightsTheGodAgain) {
  Begin(BeginAt(kGodLesson));
  session.InitMap(0);
  // Follow touches no weapon, so she doesn't fight back.
  FollowUntil([] { return Shows("PopupDead(Clone)"); }, "she does not fall");
  PlayUntil([] { return Shows("PopupEndGame(Clone)"); }, "no result");
  EXPECT_EQ(World::SceneName(), "HomeScene");
  // Leaves time for a lesson to begin, which must not happen while the result is shown.
  Wait(5);
  EXPECT_FALSE(TutorialManager::Instance().IsLesson());
  PressWhenFree("LBL_FIGHT_AGAIN");
  PlayUntil([] { return World::SceneName() == "BossScene"; }, "no fight");
}

}  // namespace
