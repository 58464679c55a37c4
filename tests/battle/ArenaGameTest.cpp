// A fight in the arena from the editor to the history, as the local server plays it.
#include "base/SettingManager.h"
#include "battle/arena/PopupWorldArena.h"
#include "model/TeamFormation.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/GameStory.h"

namespace {

class ArenaGameTest : public GameStory {
 protected:
  // The cache is static and the formation is saved, so both could carry over from one test to the
  // next.
  ArenaGameTest() {
    realm.fightSpeed = 30;
    PopupWorldArena::m_DictCacheUserArenaTeam.clear();
    SettingManager::SaveFormationArena({});
  }
  // The first hero and weapon that are free, into the first free place.
  static void FillPlace(int index) {
    Press("goBtnSelectWeapon");
    Wait(0.5);
    // Heroes and weapons both name their rows item_N: the second match is the hero, the first the
    // weapon. The hero has to come first, as a weapon can't be picked without one.
    Press("item_" + Decimal(index), 1);
    Press("item_" + Decimal(index));
    Press("buttonClose");
    Wait(0.5);
  }
};

TEST_F(ArenaGameTest, ATeamDefendsAttacksAndWins) {
  Player& veteran = realm.players.at("veteran");
  const auto tickets = [] { return PlayerInventory::Instance().GetNumberItemConsum(73); };
  SignIn(veteran);
  const auto held = tickets();
  Screens::PopupWorldArena(false);
  ear.Await(IAction::ARENA_STATUS);
  // Each round opens the first place still free and takes row 0, 1 or 2, so no row is asked for
  // twice.
  for (const int place : {0, 1, 2}) FillPlace(place);
  Press("buttonSave");
  EXPECT_EQ(Await<CommonVector>(IAction::ARENA_SET_DEFEND_TEAM).aLong[0], 1);
  const auto before = Await<PbArena>(IAction::ARENA_STATUS);
  EXPECT_TRUE(before.hasDefense);

  // That is 100,000 points of attack, meant to be enough for the win that is expected below.
  veteran.trained.SetCur(Point::ATTACK, 10'000'000);  // hundredths
  Press("buttonAttack");
  ear.Await(IAction::ARENA_PLAYER_INFO);
  Frame();
  // The constructor has emptied the saved formation, so the editor for the attack starts without
  // heroes as well.
  for (const int place : {0, 1, 2}) FillPlace(place);
  Press("buttonSave");
  ear.Await(IAction::ARENA_ATTACK);
  ear.Await(IAction::UPDATE_BONUS_PRIVATE);
  Wait(2);
  EXPECT_EQ(World::SceneName(), "ArenaScene");
  EXPECT_EQ(tickets(), held - 1);
  Await("Fighter(Clone)");
  EXPECT_TRUE(Shows("Trail1(Clone)"));
  SavePicture("arena_fight");
  Await("PopupEndArena(Clone)");
  const auto end = Await<PbEndGame>(IAction::END_GAME);
  EXPECT_TRUE(end.isWin);
  const auto health = [](const char* box) {
    return FindObject(box)->GetComponentInChildren<Slider>()->Value();
  };
  EXPECT_GT(health("ownBox"), 0);
  EXPECT_EQ(health("othersBox"), 0);
  Wait(1.5);
  Press("LBL_BACK");
  ear.Await(IAction::INIT_MAP);
  Wait(1);
  const auto after = Await<PbArena>(IAction::ARENA_STATUS);
  // The gain is read from the end of the fight and not fixed here, so a different reward doesn't
  // break the test.
  EXPECT_EQ(after.myPoint, before.myPoint + end.info->aLong[0]);
  Press("LBL_ARENA_HISTORY");
  const auto fight = Await<PbListHistory>(IAction::ARENA_HISTORY).history[0];
  // The first attack button belongs to the first opponent, and the fight just fought must head the
  // history.
  EXPECT_EQ(fight.targetId, before.opponents[0].id);
  EXPECT_EQ(fight.status, 1);
}

TEST_F(ArenaGameTest, WhoLeavesAFightHasLostIt) {
  SignIn(realm.players.at("companion"));
  const auto status = [&] {
    session.ArenaStatus();
    return Await<PbArena>(IAction::ARENA_STATUS);
  };
  const auto before = status();
  const auto opponent = before.opponents[0].id;
  for (const int wrong : {0, 3, 13}) {  // a hero and a monster that nobody has, and one twice
    auto team = before.defenseTeam;
    // Place 0 is a hero, 13 the monster, and 1 to 3 are the first hero's weapons. So place 3 gives
    // him the weapon of place 1 a second time.
    team[wrong] = wrong == 3 ? team[1] : 999;
    session.ArenaAttack(team, opponent);
    ear.Await(IAction::MSG_TOAST);
  }
  session.ArenaAttack(before.defenseTeam, opponent);  // without a ticket
  ear.Await(IAction::MSG_TOAST);
  session.ArenaBuyTicket(1);
  ear.Await(IAction::ARENA_BUY_TICKET);
  session.ArenaAttack(before.defenseTeam, opponent);
  ear.Await(IAction::ARENA_ATTACK);
  session.QuitArena();
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong[5], 6);
  Wait(5);
  // Leaving costs 10 points: with 1000 before, 990 are left.
  EXPECT_EQ(status().myPoint, before.myPoint - 10);
}

TEST_F(ArenaGameTest, ALostLineLosesNoFight) {
  // Slow enough that the fight should still be running when the line is lost a second after the
  // scene is loaded.
  realm.fightSpeed = 1;
  Player& player = realm.players.at("companion");
  player.trained.SetCur(Point::ATTACK, 10'000'000);  // hundredths
  SignIn(player);
  session.ArenaStatus();
  const auto before = Await<PbArena>(IAction::ARENA_STATUS);
  session.ArenaBuyTicket(1);
  ear.Await(IAction::ARENA_BUY_TICKET);
  session.ArenaAttack(before.defenseTeam, before.opponents[0].id);
  // The attack was sent without a screen, so the test itself keeps the answer and loads the scene.
  GameContext::Instance().cacheArena =
      Make<PbBattleArena>(Await<PbBattleArena>(IAction::ARENA_ATTACK));
  Utils::LoadScene("ArenaScene", RoomType::ARENA_II, false);
  Wait(1);
  LoseLine();
  Await("PopupEndArena(Clone)");
  EXPECT_EQ(World::SceneName(), "HomeScene");
  SavePicture("arena_ended_at_home");
  Press("LBL_BACK");
  Await("PopupWorldArena(Clone)");
  EXPECT_EQ(Await<PbArena>(IAction::ARENA_STATUS).myPoint, before.myPoint + 30);
}

}  // namespace
