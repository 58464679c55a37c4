// Fights that the local server plays, from the first throw to the way home.
#include <algorithm>

#include "localserver/Quests.h"
#include "model/BattleConfig.h"
#include "proto/UserMessages.h"
#include "shell/Screens.h"
#include "tests/battle/BattleRoom.h"
#include "tests/support/GameStory.h"

namespace {

class FightTest : public GameStory {
 protected:
  FightTest() { realm.fightSpeed = 4; }

  void Enter(const Player& player) {
    SignIn(player);
    EnterScene();
  }
  // As soon as nothing covers it: the screen may still wait for an answer.
  static void PressSoon(std::string_view name) {
    // Press throws when it cannot reach the button. That is turned into false, so PlayUntil asks
    // again later, and the try that succeeds is itself the press.
    const auto isPressed = [=] {
      try {
        Press(name);
      } catch (const std::runtime_error&) {
        return false;
      }
      return true;
    };
    PlayUntil(isPressed, name);
  }
};

TEST_F(FightTest, AGodIsBeatenAndTheNextLevelLost) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  alice.Receive({4, 150, 6, 12, 2, 6, 26, 1});
  alice.UpdatePoint();
  alice.settings[3] = 12;
  int won = 0;
  // The count has to be 1 after the first fight and still 1 after the second, so neither the start
  // of a fight nor a defeat may run this hook.
  realm.After(IAction::INIT_BOSS, [&](Player&, const CommonVector&) { ++won; });
  Enter(alice);

  session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 1);
  Await("Fighter(Clone)");
  Press("weapons", 0);
  // Waits for the throw made by hand to show as text on the weapons before the fight is handed
  // over to btnAuto.
  PlayUntil([] { return !TextOf("weapons").empty(); }, "a throw");
  PressSoon("btnAuto");
  Await("m_textAtk");
  SavePicture("fight");
  Await("PopupEndGame(Clone)");
  SavePicture("fight_won");
  EXPECT_EQ(won, 1);
  EXPECT_EQ(GameContext::Instance().mUserData->bossGod[0], 1);

  // Level 2 can follow at once, as the victory has just raised the god's entry in bossGod from 0
  // to 1.
  session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 2);
  Await("PopupDead(Clone)");
  Press("LBL_REVIVE");
  Await("Fighter(Clone)");
  Await("PopupDead(Clone)");
  // At the first death he revives and fights on. At the second the popup shows m_GoButtonOff, the
  // test presses nothing more, and the home scene must come by itself.
  EXPECT_TRUE(Shows("m_GoButtonOff"));
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the way home");
  EXPECT_EQ(won, 1);
}

TEST_F(FightTest, TheTowerIsClimbed) {
  Player& veteran = realm.players.at("veteran");
  Enter(veteran);
  Screens::PopupTower();
  Await("goButtonAttack");
  EXPECT_EQ(TextOf("textCurrentKey"), "6/10");
  Press("BuyKey");
  Wait(0.5);
  Press("ButtonBuy");
  PlayUntil([] { return TextOf("textCurrentKey") == "7/10"; }, "a key");
  Wait(0.5);
  // Read after the key is bought, so that its price does not enter the sum. The two sweeps must
  // then add 2 * 8800 = 17600.
  const auto gold = GameContext::Instance().mUser->gold;
  session.TowerSmart(2);
  // The gold may be compared once the answer has arrived, not when the request is sent.
  ear.Await(IAction::TOWER_SMART);
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold + 2 * 8800);
  session.TowerAttack();
  Await("Fighter(Clone)");
  PressSoon("btnAuto");
  Await("PopupEndTower(Clone)");
  EXPECT_EQ(TextOf("m_TextNum"), "Đã hạ: 5/5");
  ear.Await(IAction::END_GAME);
  Press("LBL_GO_HOME");
  PlayUntil([] { return World::SceneName() == "HomeScene"; }, "the way home");
  Wait(1);
  Screens::PopupTower();
  Await("goButtonAttack");
  EXPECT_EQ(TextOf("textCurrentLevel"), "Tầng: 13");
}

// He comes home, by himself or when he starts the game again. There the fight has ended, and its
// result waits.
TEST_F(FightTest, ALostLineLosesNoFight) {
  Player& veteran = realm.players.at("veteran");
  Enter(veteran);
  session.TowerAttack();
  Await("Fighter(Clone)");
  // Nothing has been pressed in this fight, neither a weapon nor btnAuto, and still all five must
  // have fallen when he is back.
  LoseLine();
  Await("PopupEndTower(Clone)");
  EXPECT_EQ(World::SceneName(), "HomeScene");
  EXPECT_EQ(TextOf("m_TextNum"), "Đã hạ: 5/5");
  SavePicture("fight_ended_at_home");
  Press("LBL_GO_HOME");
  PlayUntil([] { return !Shows("PopupEndTower(Clone)"); }, "the way home");
  Wait(1);
  // Asks the server itself instead of reading the popup: the floor must be 13, just as after a
  // fight without a break in TheTowerIsClimbed.
  session.TowerStatus();
  EXPECT_EQ(Await<CommonVector>(IAction::TOWER_STATUS).aLong[1], 13);

  session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 1);
  Await("Fighter(Clone)");
  // The second way home, starting the game again: the line is closed on purpose, the scene is
  // entered anew and he signs in again. The result has to come up after InitMap(0) asks for the
  // home map.
  session.DisconnectSocket();
  EnterScene();
  SignIn(veteran);
  session.InitMap(0);
  Await("PopupEndGame(Clone)");
  EXPECT_EQ(World::SceneName(), "HomeScene");
}

TEST_F(FightTest, TheCampsMonstersFallAndPay) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  alice.Its<MainQuest>().number = 29;  // all are done: nobody teaches her
  Enter(alice);
  const auto gold = GameContext::Instance().mUser->gold;
  int told = 0;
  // The hook holds a reference to a local counter, while Game outlives the test. It is therefore
  // cleared at the end, or a later bonus would write to a variable that is gone.
  Game::Instance().addBonusBattle = [&](const BonusModel&) { ++told; };
  session.InitMap(RoomType::CAMPAIGN, 1);
  Await("Fighter(Clone)");
  PressSoon("btnAuto");
  PlayUntil([&] { return told >= 3; }, "gold");
  SavePicture("camp");
  EXPECT_GT(GameContext::Instance().mUser->gold, gold);
  Game::Instance().addBonusBattle = nullptr;
}

// He comes where she stands by then, and as soon as he is asked for.
TEST_F(FightTest, TheFirstBossTakesThePlaceOfTheMonsters) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  // A reference, so that the assignment of 4 below changes the server's own record while the fight
  // is running.
  int& quest = alice.Its<MainQuest>().number;
  quest = 3;
  Enter(alice);
  session.InitMap(RoomType::CAMPAIGN, 1);
  Await("Fighter(Clone)");
  quest = 4;
  session.ChangeAutoMode(AutoMode::NORMAL);
  // Counts the namesakes under the same parent, the found fighter included, so 1 means that no
  // monster is left beside him. With no fighter on the scene it is false and the wait goes on.
  const auto isAlone = [] {
    const auto* fighter = FindObject("Fighter(Clone)");
    return fighter && std::ranges::count(fighter->Parent()->Children(), "Fighter(Clone)",
                                         &GameObject::Name) == 1;
  };
  PlayUntil(isAlone, "the boss alone");
  SavePicture("first_boss");
}

}  // namespace
