// Fights by their packets, without the client's rooms: when they begin, stand still and end, and
// what becomes of who falls, leaves, or sends what no client does.
#include <algorithm>

#include "localserver/Clans.h"
#include "localserver/Fighters.h"
#include "localserver/Quests.h"
#include "model/BonusModel.h"
#include "net/GameInput.h"
#include "net/XPacket.h"
#include "proto/ArenaMessages.h"
#include "proto/ClanMessages.h"
#include "tests/battle/News.h"
#include "tests/support/GameStory.h"

namespace {

// What states have told of the player's own hero, who is the first in each fight.
class Watch : public INetEventHandler {
 public:
  // Each Watch registers itself for its whole life, and its destructor takes it off again, so the
  // handler keeps no pointer to a dead one.
  Watch() { Game::Instance().handler.Add(this); }
  ~Watch() override { Game::Instance().handler.Remove(this); }
  void ProcessKEvent(int id, const Bytes* data) override {
    if (id == IAction::END_GAME) end = PbMethodSerializer::Deserialize<PbEndGame>(*data);
    if (id != IAction::TABLE_STATE) return;
    const auto state = PbMethodSerializer::Deserialize<PbState>(*data);
    ++states;
    // Taken before the news is read, since the times of marks and blows below are reckoned from
    // this state's time.
    time = state.serverTime;
    for (const PbUnitAdd& told : state.unitAdd)
      if (told.isAdd && told.type == Fighter::HERO) heroes[told.teamId].push_back(told.id);
    for (const PbUnitPos& told : state.unitPos)
      if (told.id == 1) place = {told.pos->x, told.pos->y}, number = told.lastInputSeq;
    for (const News& news : Read(state)) {
      if (news.kind == FightNews::STANDS) health[news.numbers[0]] = news.numbers[1];
      // The sixth number is how many milliseconds the mark still needs. Told 900 at 4.0 s, it is
      // full at 4.9 s; a blow on the hero told at 5.0 s then gives `waited` = 0.1.
      if (news.kind == FightNews::MARKED) full = time + static_cast<double>(news.numbers[5]) / 1000;
      if (news.kind == FightNews::STRUCK && news.numbers[0] == 1) waited = time - full;
      ++count[news.kind];
      last[news.kind] = news.numbers;
    }
  }

  int states = 0;
  double time = 0;
  double full = 0, waited = 0;  // a mark, and its blow from then on
  Vector2 place;
  std::int64_t number = 0;
  std::map<std::int64_t, std::int64_t> health;
  List<std::int64_t> heroes[2];  // of both teams
  std::map<FightNews, int> count;
  std::map<FightNews, List<std::int64_t>> last;
  // Stays set once it has come. A test that awaits a second end has to reset it first, or
  // PassUntil returns at once.
  std::optional<PbEndGame> end;
};

// Drives a server's fight by session calls alone: Enter() opens a fight, Pass() lets both clocks
// run, and `watch` gathers what the states tell. Tests compare `watch` with what the realm holds
// of the player.
class PacketsTest : public GameStory {
 protected:
  PacketsTest() : alice(realm.AddPlayer("alice", "pw")) {
    EnterScene("Nowhere", "Object");
    alice.user.name = "Alice01";
    SignIn(alice);
  }
  // By the server's clock; the fight may go faster. A fight that runs tells a state for each tenth.
  void Pass(double seconds, bool isPinging = true) {
    // The margin keeps rounding from adding a round: ten times 0.1 sums up to slightly less than
    // 1, so Pass(1) would otherwise take eleven steps.
    for (double time = 0; time < seconds - 1e-6; time += 0.1) {
      if (isPinging) session.SendPing();
      // At `fightSpeed` 5, one tenth here is five tenths of the fight, so five more states are
      // due. Before the first state the wait is shorter, because perhaps no fight runs at all.
      const int expected = watch.states + realm.fightSpeed, most = watch.states > 0 ? 200 : 30;
      Frame(0.1f);
      // Frames of no length let packets in without moving the client's clock. A fight that rests
      // tells nothing, so the rounds are limited and the step then counts as passed.
      for (int i = 0; i < most && watch.states < expected && !watch.end; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        Frame(0);
      }
    }
  }
  template <class F>
  void PassUntil(F isSo, const char* what) {
    // Gives up after 300 steps, which is 30 s here and 600 s of a fight at speed 20. The assertion
    // leaves this function only; the calling test goes on.
    for (int i = 0; !isSo(); ++i) {
      ASSERT_LT(i, 300) << what;
      Pass(0.1);
    }
  }
  void Begin(const List<int>& place = {}) {  // in thousandths
    session.SendClientState(1, {}, place);
    // The ping goes out after the state, so its answer shows that the server has come past the
    // state too.
    session.SendPing();
    ear.Await(IAction::PING_GAME);
  }
  void Enter(int answer, const List<int>& place = {}) {
    ear.Await(answer);
    // Cleared between the answer and Begin(), so that nothing of the last fight counts and nothing
    // of the new one is lost. The assignment copies fields only: the temporary Watch signs itself
    // off, and `watch` stays registered.
    watch = {};
    Begin(place);
  }
  void MeetGod() {
    session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 1);
    Enter(IAction::INIT_BOSS);
  }
  // The count of states is checked first because at() throws as long as nothing has been told of
  // the hero's health.
  bool HasFallen() const { return watch.states > 0 && watch.health.at(kHero) == 0; }
  void AwaitFall() {
    PassUntil([this] { return HasFallen(); }, "a fall");
  }

  // Ids are given in the order of joining, so a pet would take the 2 from the opponent.
  static constexpr int kHero = 1, kOther = 2;  // with no pet
  Player& alice;
  Watch watch;
};

TEST_F(PacketsTest, AFightBeginsWhenTheRoomStandsAndRestsWithTheLine) {
  session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 1);
  ear.Await(IAction::INIT_BOSS);
  Pass(0.3);
  EXPECT_EQ(watch.states, 0);
  Begin();
  GameInput input;
  input.seq = 7;
  // The move is acknowledged by its number, 7, although the hero stays where he was.
  input.playerPos = {0.5f, -5};
  session.SendInputMove(input);
  Pass(0.5);
  // Five states of a tenth each bring the clock to -2, so the fight was at -2.5 when it began.
  EXPECT_EQ(watch.states, 5);
  EXPECT_EQ(watch.number, 7);
  EXPECT_EQ(watch.place, Vector2(0, -5));  // nobody moves while the god is shown
  EXPECT_NEAR(watch.time, -2, 0.01);

  // Without pings the fight runs on for about 1.4 s, from -2 to -0.6, and then rests for the
  // remainder of the 5.5 s. With pings it goes on from there and doesn't make up for the pause.
  Pass(5.5, false);
  EXPECT_NEAR(watch.time, -0.6, 0.11);
  const double rested = watch.time;
  Pass(0.5);
  EXPECT_NEAR(watch.time, rested + 0.5, 0.11);

  realm.fightSpeed = 50;  // nothing is heard of the next room
  session.InitBoss(RoomType::THUNDER_GOD_RAIJIN, 1);
  ear.Await(IAction::INIT_BOSS);
  watch = {};
  // Begin() is left out on purpose. At speed 50 these 0.4 s are 20 s for the server, by which time
  // it has started the fight unasked; the 0.3 s at speed 1 above were too short for that.
  Pass(0.4);
  EXPECT_GT(watch.states, 0);
}

// As long as it takes to hear who has left their marks in time.
TEST_F(PacketsTest, BlowsWaitForTheLine) {
  alice.user.point[Point::HP] = 100'000;
  MeetGod();
  const auto play = [&](double line, double seconds) {
    for (double time = 0; time < seconds; time += 0.1) {
      // Tells the server which moment of the fight the client has reached. At 4.2 s with a line of
      // 0.3 s that is 3900, and the server learns the delay from the difference.
      session.SendClientState(2, {}, {Int32(std::lround((watch.time - line) * 1000))});
      Pass(0.1);
    }
  };
  // A blow comes 0.15 s later than the line takes: 0.3 gives 0.45. The line counts for half a
  // second at most, so 5.0 gives 0.65 and not 5.15.
  for (const auto& [line, expected] : {std::pair{0.0, 0.15}, {0.3, 0.45}, {5.0, 0.65}}) {
    play(line, 6);
    // States come a tenth apart, so a blow can't be timed more closely than that.
    EXPECT_NEAR(watch.waited, expected, 0.101) << line;
  }
  play(0, 3);  // it may be slow again soon
  EXPECT_GT(watch.waited, 0.3);
}

TEST_F(PacketsTest, AFallStopsTheFightUntilAHeartIsPaid) {
  realm.fightSpeed = 5;
  alice.user.point[Point::HP] = 100;
  MeetGod();
  AwaitFall();
  PassUntil([this] { return watch.end; }, "the question");
  EXPECT_EQ(PopupType{watch.end->popupId}, PopupType::POPUP_DEAD);
  // Reset so that the wait for the result further down doesn't take this question for it.
  watch.end.reset();
  const double fell = watch.time;
  session.RevivePlayer(true);
  ear.Await(IAction::MSG_TOAST);  // none is there
  // At speed 5 this would be 2.5 s of a running fight; the time must not move at all while she
  // lies.
  Pass(0.5);
  EXPECT_EQ(watch.time, fell);

  // Item 26 pays for getting up: with none in the bag the request brought a toast, with one it
  // brings the new count and full health.
  alice.Receive({BonusModel::BONUS_ITEM, 26, 1});
  session.RevivePlayer(true);
  ear.Await(IAction::UPDATE_BONUS_PRIVATE);
  PassUntil([this] { return !HasFallen(); }, "his getting up");
  EXPECT_EQ(watch.health[kHero], 100);
  AwaitFall();
  EXPECT_GT(watch.time, fell + 2);

  // The result follows her home, with what she has reached and the way back.
  const auto god = watch.health[kOther];
  EXPECT_GT(god, 0);
  watch.end.reset();
  session.RevivePlayer(false);
  ear.Await(IAction::INIT_MAP);
  // Counted anew from the arrival at home, so that the limit of five below covers only states that
  // were still under way.
  watch.states = 0;
  PassUntil([this] { return watch.end; }, "the result");
  EXPECT_EQ(PopupType{watch.end->popupId}, PopupType::POPUP_END_GAME);
  EXPECT_EQ(watch.end->battleKey, "boss_9_1");
  EXPECT_FALSE(watch.end->isWin);
  watch.end.reset();
  Pass(0.3);
  // The result is told once: after the reset no second one may come.
  EXPECT_FALSE(watch.end);
  EXPECT_LE(watch.states, 5);  // what was on its way
  EXPECT_EQ(alice.data.bossGod[0], 0);
}

TEST_F(PacketsTest, WhoseLineIsDeadWhenAFightEndsHearsOfItAtHome) {
  realm.fightSpeed = 5;
  alice.user.point[Point::ATTACK] = 100'000;
  alice.settings[0] = static_cast<int>(AutoMode::STAND_STILL);
  for (const bool isDead : {false, true}) {
    MeetGod();
    PassUntil([this] { return watch.end; }, "the end");
    const auto reward = watch.end->bonus;
    // Read after the end, when the reward is already paid, so the comparison below shows that
    // hearing of it at home doesn't pay it again.
    const auto gold = alice.user.gold;
    // This tells the server that the client has got as far as the end. Without it the result is
    // told once more after the next sign-in, with the same reward.
    if (!isDead) session.SendClientState(2, {}, {Int32(std::lround(watch.time * 1000))});
    Pass(0.2);
    SignIn(alice);
    watch = {};
    session.InitMap(0);
    ear.Await(IAction::INIT_MAP);
    Pass(0.3);
    EXPECT_EQ(watch.end.has_value(), isDead);
    if (watch.end) {
      EXPECT_EQ(watch.end->bonus, reward);
    }
    EXPECT_EQ(alice.user.gold, gold);
  }
}

TEST_F(PacketsTest, AFightIsLostAfterAMinute) {
  realm.fightSpeed = 20;
  // With much health and no attack neither side can fall, so only the clock is left to end the
  // fight.
  alice.user.point[Point::HP] = 1'000'000;
  alice.user.point[Point::ATTACK] = 0;
  MeetGod();
  PassUntil([this] { return watch.end; }, "the end");
  EXPECT_FALSE(watch.end->isWin);
  EXPECT_EQ(watch.end->time, 60);
  // What to do when one is hit, the first times, and 30, 10, 5 and 0 s before the end.
  EXPECT_EQ(watch.count[FightNews::SAYS], 5 + 4);
}

TEST_F(PacketsTest, WhoFallsInTheCampGetsUpByHimself) {
  realm.fightSpeed = 5;
  alice.user.point[Point::HP] = 10;
  session.InitMap(RoomType::CAMPAIGN, 1);
  Enter(IAction::INIT_MAP, {1000, -9000});
  Pass(0.1);
  EXPECT_EQ(watch.place, Vector2(1, -9));
  AwaitFall();
  const int states = watch.states, said = watch.count[FightNews::SAYS];
  PassUntil([this] { return !HasFallen(); }, "his getting up");
  // Fifty states of a tenth each. Pass() takes them in lots of five at this speed, hence a
  // tolerance of a little more than one lot.
  EXPECT_NEAR(watch.states - states, 50, 6);               // 5 s
  EXPECT_NEAR(watch.count[FightNews::SAYS] - said, 5, 1);  // each with how many are left
  const double rose = watch.time;
  Pass(0.2);
  EXPECT_GT(watch.time, rose);
}

TEST_F(PacketsTest, MonstersFollowTheirKingWhereThePlayerStands) {
  realm.fightSpeed = 5;
  alice.Its<MainQuest>().number = 4;
  alice.user.point[Point::ATTACK] = 100'000;
  alice.settings[0] = static_cast<int>(AutoMode::STAND_STILL);
  std::atomic<int> fallen = 0;
  realm.After(IAction::TABLE_STATE, [&](Player&, const CommonVector&) { ++fallen; });
  session.InitMap(RoomType::CAMPAIGN, 1);
  Enter(IAction::INIT_MAP, {1000, -9000});
  PassUntil([&] { return fallen > 0; }, "the king's fall");
  // Five more seconds of the fight at this speed, enough for another fall after the first.
  Pass(1);
  EXPECT_GT(fallen, 1);
  EXPECT_EQ(watch.place, Vector2(1, -9));
}

TEST_F(PacketsTest, WhoLiesWhenTheBoneKingComesGetsUp) {
  realm.fightSpeed = 5;
  alice.user.point[Point::HP] = 10;
  alice.settings[0] = static_cast<int>(AutoMode::STAND_STILL);
  session.InitMap(RoomType::CAMPAIGN, 1);
  Enter(IAction::INIT_MAP);
  AwaitFall();
  alice.Its<MainQuest>().number = 4;
  // Clears the list of heroes, which only fills again when a fight adds its units. That is how the
  // next fight is recognised.
  watch = {};
  session.ChangeAutoMode(AutoMode::NORMAL);
  PassUntil([this] { return !watch.heroes[0].empty(); }, "the next fight");
  EXPECT_EQ(watch.count[FightNews::ROSE], 1);
}

TEST_F(PacketsTest, PotionsOfRageAndProtectionCountForHalfAnHour) {
  constexpr int kRage = 18, kProtection = 19;
  alice.Receive({BonusModel::BONUS_ITEM, kRage, 1, BonusModel::BONUS_ITEM, kProtection, 1});
  const auto strength = [this] {
    // Built anew from the player's data at each call, so it shows the potions that count at that
    // moment.
    const Fighter hero = HeroOf(realm, alice);
    return std::array{hero.attack, hero.magic, hero.defence, hero.resistance};
  };
  const auto before = strength();
  for (const int potion : {kRage, kProtection}) {
    session.UseItem(potion, 1);
    ear.Await(IAction::BUFF_INFO);
  }
  const auto boosted = strength();
  for (int i = 0; i < Size(before); ++i) EXPECT_NEAR(boosted[i], before[i] * 1.15, 1e-6);
  // At exactly 1800 s the potions are over. The values are then equal to the last bit, since no
  // factor is applied any more.
  WallClock::Advance(1800);
  EXPECT_EQ(strength(), before);
}

// Whoever throws or drinks in vain hears of it, and keeps what he has.
TEST_F(PacketsTest, ThrowsAndPotionsInVainAreRefused) {
  alice.user.point[Point::HP] = 100'000;
  alice.Receive({BonusModel::BONUS_ITEM, 12, 9});
  alice.settings[3] = 12;
  MeetGod();
  const auto press = [&](int skill, int potion) {
    GameInput input;
    input.skillIndex = skill;
    input.buffSlot = {potion, -1};
    session.SendInputSlot(input);
    Pass(0.2);
    // Gives the last refusal, which may be an old one: a press that succeeds leaves it as it was.
    // The count tells whether a new one has come.
    return watch.last[FightNews::REFUSED];
  };
  EXPECT_EQ(press(0, -1), List<std::int64_t>({0, 1}));  // nobody acts yet
  // The fight began at -2.5 and has had 0.2 s from the first press; now its clock is past 0 and
  // the hero may act.
  Pass(2.5);
  press(0, -1);
  EXPECT_EQ(watch.count[FightNews::REFUSED], 1);
  const auto refused = press(0, -1);  // it cools
  EXPECT_EQ(refused[0], 0);
  // A refusal names the slot and the milliseconds to wait, here more than half a second of
  // cooldown.
  EXPECT_GT(refused[1], 500);
  const int said = watch.count[FightNews::SAYS];
  press(-1, 0);
  EXPECT_EQ(watch.count[FightNews::SAYS], said + 1);
  EXPECT_EQ(watch.count[FightNews::DRUNK], 0);
}

TEST_F(PacketsTest, BrokenPacketsChangeNothing) {
  alice.user.point[Point::HP] = 10'000;
  alice.Receive({BonusModel::BONUS_ITEM, 12, 9});
  alice.settings[3] = 12;
  MeetGod();
  // The potion below heals 2000 of 10'000. Below 8000 there is room for all of it, so the exact
  // amount can be checked.
  PassUntil([this] { return watch.states > 0 && watch.health[kHero] < 8000; }, "a wound");
  for (int kind = 0; kind < 8; ++kind)
    for (int length = 0; length < 20; ++length)
      for (const char fill : {'\0', '\x7F', '\xFF'}) {
        // Read as four-byte integers the fills are 0, 2139062143 and -1; as a float the last is
        // not a number. Lengths from 0 to 19 also cut values off in the middle.
        XPacket packet(Bytes(static_cast<std::size_t>(length), fill));
        packet.header = XPacket::HEADER_INPUT;
        // An empty body has no first byte that could hold the kind.
        if (length > 0) (*packet.body)[0] = static_cast<char>(kind);
        session.SendPacket(packet);
      }
  const double before = watch.time;
  Pass(0.5);
  EXPECT_NEAR(watch.time, before + 0.5, 0.11);
  EXPECT_LE((watch.place - Vector2(0, -5)).Length(), 4.5 * 1.6);  // he had stood for a second
  EXPECT_EQ(watch.count[FightNews::DRUNK], 1);                    // the next potion has to wait
  EXPECT_EQ(watch.last[FightNews::HEALED], List<std::int64_t>({kHero, 2000}));
  for (const std::string& text : Logged()) EXPECT_FALSE(Contains(text, "command")) << text;
}

// He is paid for what he has done however it ends, and it stays done for the hour.
TEST_F(PacketsTest, TheBeastKeepsItsWoundsForTheHour) {
  Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  realm.fightSpeed = 5;
  // Without a pet the beast has the id that `kOther` expects.
  veteran.user.pet.clear();
  veteran.user.point[Point::HP] = 10'000'000;
  veteran.settings[0] = static_cast<int>(AutoMode::STAND_STILL);
  const auto attack = [this] {
    session.InitBoss(RoomType::CLAN_BOSS, 1);
    Enter(IAction::INIT_BOSS);
    Pass(0.1);
    return watch.health[kOther];
  };
  const auto whole = attack();
  PassUntil([&] { return watch.health[kOther] < whole * 3 / 4; }, "wounds");
  session.InitMap(0);
  ear.Await(IAction::INIT_MAP);
  Pass(0.2);
  session.MailRequestList();
  const auto letters = Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail;
  ASSERT_FALSE(letters.empty());
  const auto left = watch.health[kOther];
  // The share of health taken decides the payment. Of 1000 with 740 left, 25 * 260 / 1000 is 6 in
  // whole numbers, which makes 11 with the 5 that are paid anyway.
  EXPECT_NEAR(letters[0].bonus[2], 5 + 25 * (whole - left) / whole, 1);

  veteran.user.point[Point::ATTACK] *= 100;
  // A new fight within the hour begins with the health that the last one left.
  EXPECT_NEAR(attack(), left, 1);
  PassUntil([this] { return watch.end; }, "its fall");
  EXPECT_TRUE(watch.end->isWin);
  session.InitBoss(RoomType::CLAN_BOSS, 1);
  ear.Await(IAction::MSG_TOAST);  // it is gone
  WallClock::Advance(3600);
  EXPECT_EQ(attack(), whole);
}

TEST_F(PacketsTest, TheArenasResultIsWhoStillStands) {
  SignIn(realm.players.at("companion"));
  session.ArenaBuyTicket(3);
  ear.Await(IAction::ARENA_BUY_TICKET);
  session.ArenaStatus();
  const auto status = Await<PbArena>(IAction::ARENA_STATUS);
  for (int i = 0; i < 3; ++i) {
    session.ArenaAttack(status.defenseTeam, status.opponents[i].id);
    Enter(IAction::ARENA_ATTACK);
    // This fight starts at 0 with no show before it, so the 1.4 s it runs on without pings can be
    // read off directly. It must happen before the speed is raised.
    if (i == 0) Pass(5.5, false);
    EXPECT_NEAR(watch.time, i == 0 ? 1.4 : 0, 0.11);
    realm.fightSpeed = 20;
    PassUntil([this] { return watch.end; }, "the end");
    const auto standing = [this](int team) {
      return static_cast<int>(std::ranges::count_if(
          watch.heroes[team], [this](std::int64_t id) { return watch.health[id] > 0; }));
    };
    const auto& end = *watch.end;
    // `isWin` serves as the number of the losing team: 1, the opponents, after a victory, and 0
    // after a defeat. Either nobody of that team stands or the minute is over.
    EXPECT_TRUE(end.time == 60 || standing(end.isWin) == 0);
    const int own = standing(0), all = Size(watch.heroes[0]);
    // All standing gives three stars, more than one gives two, a single one gives one. The points
    // follow: 20, 25 or 30 for a victory, and -10 for a defeat.
    EXPECT_EQ(end.star, !end.isWin ? 0 : own == all ? 3 : own > 1 ? 2 : 1);
    EXPECT_EQ(end.info->aLong[0], end.isWin ? 15 + 5 * end.star : -10);
  }
}

}  // namespace
