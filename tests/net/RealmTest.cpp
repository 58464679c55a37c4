/*
 * Plays whole client sessions against a Realm running inside the test. HttpSender registers and
 * logs in, the JSON answer names the session and the game server, and XSocket then connects there
 * and sends commands. Answers come back as events, which the Ear hands out by id and the Await
 * helpers parse. After SignIn a test awaits LOGIN_GAME itself and usually stores the new session
 * in GameContext. Tests shape the realm beforehand with AddPlayer, On and After, and move time
 * with WallClock.
 */
#include <algorithm>

#include "base/Constants.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Stores.h"
#include "localserver/Battle.h"
#include "localserver/Quests.h"
#include "localserver/Realm.h"
#include "net/GameInput.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "net/XSocket.h"
#include "shell/NetworkController.h"
#include "tests/support/Ear.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Project.h"

namespace {

// The client's own requests, against the game that the local server plays.
class RealmTest : public EngineTest {
 protected:
  // The realm is already built when this body runs, so its web port can be asked for and written
  // into the settings that point the client at it.
  RealmTest() : realm({folder, ProjectFolder() / "assets"}) {
    NetworkController::Instance();
    Settings::Set("api_vie", "http://127.0.0.1");
    Settings::Set("api_vie_port", Decimal(realm.server.WebPort()));
    HttpSender::ChangeMode(0);
  }
  // Runs before the members are destroyed, so the line is closed while realm and ear still exist.
  ~RealmTest() override { session.DisconnectSocket(); }

  Json AwaitJson(int id) { return Json::Parse(ear.Await(id)); }
  template <class T>
  T Await(int id) {
    // Kept in a local because parse takes a pointer to the bytes.
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  // Fits commands whose answer carries the same id as the request; others need SendProto and a
  // separate Await.
  template <class T>
  T Ask(int id, const Message& request) {
    session.SendProto(id, PbMethodSerializer::Serialize(request));
    return Await<T>(id);
  }
  // Leaves the login's answer to be awaited.
  void SignIn(const std::string& name, const std::string& password) {
    // The order matters: the web login yields the session and the server's address, and LoginGame
    // may be sent only after the socket has reported success.
    web.Login(name, password);
    const Json account = AwaitJson(IAction::LOGIN);
    ASSERT_EQ(account["status"].Int(), 0);
    GameContext::Instance().m_Session = account["sessionId"].Text();
    const Json server = account["servers"][0];
    session.Connect(server["address"].Text(), server["port"].Int());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(name, server["id"].Int(), 0);
  }
  // As the script of a room does: it stands, and so does the line.
  template <class F>
  void FightUntil(F isSo) {
    // Every round moves the clock by 0.1 s and then waits for the ping's answer, so the realm has
    // caught up before isSo is asked again. The condition is tested before the first step, and
    // nothing but the condition ends the loop.
    session.SendClientState(1, {}, {});
    while (!isSo()) {
      WallClock::Advance(0.1);
      session.SendPing();
      ear.Await(IAction::PING_GAME);
    }
  }

  // Members are built in this order: realm needs folder, so folder has to stay above it.
  const std::string folder = NewFolder();
  Realm realm;
  Ear ear;
  HttpSender web;
  // Game owns the socket and this is only a reference to it, so a test must not put another
  // session into Game while it still uses this one.
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
};

TEST_F(RealmTest, LeadsANewPlayerIntoTheTown) {
  web.Register("Alice", "p w&", "");
  EXPECT_EQ(AwaitJson(IAction::REGISTER)["status"].Int(), 0);
  // Alice and alice are one account: the same password again is answered with success, another
  // password with status 1.
  web.Register("alice", "p w&", "");  // has lost the answer
  EXPECT_EQ(AwaitJson(IAction::REGISTER)["status"].Int(), 0);
  web.Register("alice", "wrong", "");
  EXPECT_EQ(AwaitJson(IAction::REGISTER)["status"].Int(), 1);
  web.Login("alice", "wrong");
  EXPECT_EQ(AwaitJson(IAction::LOGIN)["status"].Int(), 1);

  SignIn("alice", "p w&");
  EXPECT_EQ(Await<ListCommonVector>(IAction::GAME_CONFIG).aVector.size(), 4u);
  const auto battle = Await<CommonVector>(IAction::BATTLE_CONFIG).aLong;
  EXPECT_EQ(battle.size(), 25u);
  EXPECT_EQ(battle[18], 100 * kPotionPause);  // as the display of a fight counts it down
  const auto login = Await<PbLoginGame>(IAction::LOGIN_GAME);
  // An account starts without a name; CREATE_NAME below gives it one.
  EXPECT_EQ(login.user->name, "");
  GameContext::Instance().m_Session = login.session;

  // The 3 comes back twice: as the third avatar number and as the id of the first hero.
  session.CreateName("Alice01", 3);
  EXPECT_EQ(Await<PbLoginGame>(IAction::CREATE_NAME).user->avatar[2], 3);
  session.SendUserData();
  EXPECT_EQ(Await<PbUserData>(IAction::USER_DATA_INFO).aHero[0].heroId, 3);
  session.GetListPackPuchased();
  Await<CommonVector>(IAction::EVENT_LIST_PACK);
  session.BuffInfo();
  EXPECT_EQ(Await<CommonVector>(IAction::BUFF_INFO).aLong.size(), 4u);
  session.InitMap(0);
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{0, -1, 1, 0, 0, 0}));
  session.InitMap(1);  // who has no clan may found one there
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{7, 0, 1, 0, 0, 0}));

  // No test registers tester or veteran; the realm brings both accounts with it.
  web.Login("tester", "tester1");
  EXPECT_TRUE(AwaitJson(IAction::LOGIN)["isTest"].Bool());
}

TEST_F(RealmTest, PlaysTheFirstQuest) {
  realm.fightSpeed = 50;
  // Puts the account straight into the realm, already named, so neither Register nor CreateName is
  // needed.
  realm.AddPlayer("alice", "pw").user.name = "Alice01";
  SignIn("alice", "pw");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;

  session.TutorialQuestStatus();
  const auto quest = Await<CommonVector>(IAction::TUTORIAL_QUEST_STATUS);
  // The third number is the progress and the fourth the goal: 0 of 10 at the start. The fight
  // below goes on until the progress reads 10.
  EXPECT_EQ(quest.aLong, (List<std::int64_t>{1, 1, 0, 10, -1, 1}));
  EXPECT_EQ(quest.aString[1], "[6,70,300,4,60]");
  session.InitMap(RoomType::CAMPAIGN, 1);
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{1, 1, 1, 0, 0, 0}));
  session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
  EXPECT_EQ(Await<CommonVector>(IAction::CHANGE_AUTO_MODE).aLong[0], 2);
  Ear patient;  // the other one forgets what came before a ping
  FightUntil([&] {
    session.TutorialQuestStatus();
    return Await<CommonVector>(IAction::TUTORIAL_QUEST_STATUS).aLong[2] == 10;
  });
  // The first update this ear kept must report a count of 1, so progress is told from the first
  // step on and not just at the end.
  const Bytes first = patient.Await(IAction::TUTORIAL_QUEST_UPDATE);
  EXPECT_EQ(XSocket::parse<CommonVector>(&first).aLong[1], 1);
  session.TutorialQuestReceive();
  auto received = Await<CommonVector>(IAction::TUTORIAL_QUEST_RECEIVE).aLong;
  // The answer spells out the reward [6,70,300,4,60]: 70 with total 300 and gain 300, then kind 4
  // with level 2, the experience left, and the 60 gained. What is left depends on the fight, so it
  // is checked as a minimum and set to 0 before the exact comparison.
  EXPECT_GE(received[6], 10);  // each monster has brought some experience, too
  received[6] = 0;
  EXPECT_EQ(received, (List<std::int64_t>{6, 70, 300, 300, 4, 2, 0, 60}));
}

TEST_F(RealmTest, ConquersTheCampaign) {
  using Numbers = List<std::int64_t>;
  // Waits for the next toast and consumes it, so it must be called exactly once after each request
  // that is to be refused.
  const auto refuses = [this] { return !Await<CommonVector>(IAction::MSG_TOAST).aString.empty(); };
  SignIn("veteran", "veteran1");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;
  session.TutorialQuestStatus();  // none is left
  EXPECT_EQ(Await<CommonVector>(IAction::TUTORIAL_QUEST_STATUS).aLong[0], 0);
  session.GetCampaignData();
  // Area 8 is the one being fought for, with 120 reached in it. That is why area 8 is refused to
  // CampaignSmart and area 9 to InitMap below.
  EXPECT_EQ(Await<ListCommonVector>(IAction::CAMPAIGN_DATA).aVector[1].aLong, (Numbers{8, 120}));
  session.GetCampaignConquer(6);
  EXPECT_EQ(Await<CommonVector>(IAction::CAMPAIGN_REWARD).aLong[2], 6000);
  session.CampaignSmart(1, 2);
  // Three groups: 6 24 18 -2 takes two of item 24 and leaves 18; 1 2'016'220 220 is the gold after
  // a gain of 220; 4 60 20 20 is level 60 with 20 experience, all of it new.
  EXPECT_EQ(Await<CommonVector>(IAction::CAMPAIGN_SMART).aLong,
            (Numbers{6, 24, 18, -2, 1, 2'016'220, 220, 4, 60, 20, 20}));
  session.GetCampaignConquer(1);
  EXPECT_TRUE(refuses());
  session.CampaignSmart(8, 1);
  EXPECT_TRUE(refuses());
  session.InitMap(RoomType::CAMPAIGN, 9);
  EXPECT_TRUE(refuses());

  realm.fightSpeed = 50;
  // The way of fighting is kept; the next area opens when this one is conquered.
  session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
  Await<CommonVector>(IAction::CHANGE_AUTO_MODE);
  session.InitMap(RoomType::CAMPAIGN, 8);
  Await<CommonVector>(IAction::INIT_MAP);
  // Declared outside the loop so that the numbers which ended the fight can still be checked after
  // it.
  Numbers known;
  FightUntil([&] {
    session.GetCampaignData();
    known = Await<ListCommonVector>(IAction::CAMPAIGN_DATA).aVector[1].aLong;
    EXPECT_LE(known[1], 400);
    return known[0] != 8;
  });
  EXPECT_EQ(known[0], 9);
}

TEST_F(RealmTest, LetsTheFirstBossFall) {
  realm.AddPlayer("alice", "pw").Its<MainQuest>().number = 4;
  // Written by the realm's hook and read by the loop below, hence atomic. 0 means that none has
  // fallen yet, which is also how the hook keeps the first and ignores later ones.
  std::atomic<std::int64_t> fallen = 0;  // the first
  realm.After(IAction::TABLE_STATE, [&fallen](auto&, const CommonVector& enemy) {
    if (fallen == 0) fallen = enemy.aLong[0];
  });
  SignIn("alice", "pw");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;
  // The map is entered once in each mode, and every answer is awaited, so none of them is left
  // over for the checks further down.
  for (const auto mode : {AutoMode::MOVE_ATTACK, AutoMode::NORMAL}) {
    session.ChangeAutoMode(mode);
    Await<CommonVector>(IAction::CHANGE_AUTO_MODE);
    session.Teleport(RoomType::CAMPAIGN, 1, 11.3f, 2.5f);
    Await<CommonVector>(IAction::INIT_MAP);
  }
  session.ChangeAutoMode(AutoMode::NORMAL);
  Await<CommonVector>(IAction::CHANGE_AUTO_MODE);
  realm.fightSpeed = 20;
  Ear patient;  // the other one forgets what came before a ping
  GameInput input;
  FightUntil([&] {
    // Steps through the skills 0 to 4 and round again, one for each round of the fight.
    input.skillIndex = (input.skillIndex + 1) % 5;
    session.SendInputSlot(input);
    return fallen != 0;
  });
  // This ear began listening after the last mode change had been answered, so the message is one
  // that the test did not ask for. 2 is the number that MOVE_ATTACK was answered with in the first
  // quest.
  const Bytes mode = patient.Await(IAction::CHANGE_AUTO_MODE);
  EXPECT_EQ(XSocket::parse<CommonVector>(&mode).aLong[0], 2);
  EXPECT_EQ(fallen, 13);
  session.GetCampaignData();
  EXPECT_EQ(Await<ListCommonVector>(IAction::CAMPAIGN_DATA).aVector[1].aLong[0], 2);
}

TEST_F(RealmTest, KeepsBooksOfWhateverAPlayerGainsAndPays) {
  // Two existing command ids are borrowed to reach Receive and Pay directly; their handlers just
  // pass on the list and return the resulting changes.
  constexpr int kGain = IAction::GIFT_CODE, kBuy = IAction::MARKET_BUY;
  realm.On(kGain, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector(player.Receive(asked.aLong)));
  });
  realm.On(kBuy, [](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(CommonVector(player.Pay(asked.aLong, 2)));
  });
  realm.AddPlayer("alice", "pw").user.name = "Alice01";
  SignIn("alice", "pw");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;

  using Numbers = List<std::int64_t>;
  // Each group starts with its kind, followed by as many values as that kind takes: 1 500, then 2
  // 20, then 3 39 -1 0 and so on. In the answer a counted kind shows its new total before the
  // change: 1 500 becomes 1 10'500 500, and 6 12 3 becomes 6 12 3 3. For 4 160 it is level 3, 10
  // experience left, 160 gained.
  const CommonVector reward({1, 500, 2,   20, 3, 39, -1, 0, 4, 160, 5, 2, 6, 12, 3, 7, 6,  8,  0,
                             4, 9,   150, 10, 2, 1,  11, 2, 2, 12,  1, 1, 4, 14, 1, 3, 10, 15, 7});
  EXPECT_EQ(Ask<CommonVector>(kGain, reward).aLong,
            (Numbers{1, 10'500, 500, 2, 520, 20, 3, 1,  39, -1, 0,  4,   3,   10, 160, 5, 2,
                     6, 12,     3,   3, 7,   6,  8, 0,  4,  9,  1,  150, 150, 10, 2,   1, 11,
                     2, 2,      12,  1, 1,   4,  4, 14, 1,  3,  10, 10,  15,  7,  7}));
  // The gain raised the level, so these two messages follow the answer without being asked for.
  EXPECT_EQ(Await<CommonVector>(IAction::UPDATE_POINT_LEVEL).aLong, Numbers{6});
  EXPECT_GT(Await<CommonVector>(IAction::POINT_DATA).aLong[Point::POWER], 0);

  // The handler pays twice the list: 250 gold takes 500 and leaves 10'000, one of item 12 takes 2
  // of the 3, and kind 15 goes from 7 to 1.
  EXPECT_EQ(
      Ask<CommonVector>(kBuy, CommonVector({1, 250, 6, 12, 1, 12, 1, 1, 2, 14, 1, 3, 5, 15, 3}))
          .aLong,
      (Numbers{1, 10'000, -500, 6, 12, 1, -2, 12, 1, 1, 0, -4, 14, 1, 3, 0, -10, 15, 1, -6}));
  // Twice 10 gems could be paid, but only one potion is left where two are needed. The login below
  // still shows 520 gems, so a refused payment takes nothing at all.
  session.SendProto(kBuy, PbMethodSerializer::Serialize(CommonVector({2, 10, 6, 12, 1})));
  EXPECT_EQ(Await<CommonVector>(IAction::MSG_TOAST).aString[0], "Không đủ Bình máu nhỏ");

  // A fresh login shows that the totals were kept by the realm and were not merely part of the
  // answers.
  SignIn("alice", "pw");
  const auto user = *Await<PbLoginGame>(IAction::LOGIN_GAME).user;
  EXPECT_EQ((Numbers{user.gold, user.gem, user.ruby, user.level, user.exp, Size(user.weapons)}),
            (Numbers{10'000, 520, 1, 3, 10, 6}));
  EXPECT_EQ(user.vip, (List<int>{1, 150}));
  session.SendUserData();
  const auto data = Await<PbUserData>(IAction::USER_DATA_INFO);
  ASSERT_EQ(data.items->item.size(), 1u);
  EXPECT_EQ(data.items->item[0].number, 1);
  EXPECT_EQ(data.itemEquipments->itemEquip[0].itemKey, 39);
  EXPECT_EQ(data.aHero[1].heroId, 2);
  EXPECT_EQ(data.aPet[0].id, 1);
  EXPECT_EQ(data.dameSkins, (List<int>{1, 2}));
  // Kinds 12 and 14 were paid down to 0, and what has reached 0 leaves no empty entry behind.
  EXPECT_TRUE(data.aItemFarm.empty() && data.aItemPiece.empty());
}

TEST_F(RealmTest, RefusesWhatNoClientAsks) {
  SignIn("veteran", "veteran1");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;
  // Asked for twice: had the first request been added to a total, the second would pass the end of
  // the 64-bit range. Both must be refused with the same text.
  constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();
  constexpr int kPotion = 12, kFinishedQuest = 0;
  for (const auto& [command, values] : std::initializer_list<std::pair<int, List<std::int64_t>>>{
           {IAction::CLAN_SKILL_UPGRADE, {1, kMost}},
           {IAction::CLAN_SKILL_UPGRADE, {1, kMost}},
           {IAction::QUEST_B_RECEIVE_QUEST, {kPotion, kFinishedQuest}}}) {
    session.SendProto(command, PbMethodSerializer::Serialize(CommonVector(values)));
    EXPECT_EQ(Await<CommonVector>(IAction::MSG_TOAST).aString[0], Senseless().what()) << command;
  }
}

TEST_F(RealmTest, TellsWhatFollowsOnceACommandHasSucceeded) {
  // Builds a hook that lights the given dot; dot is captured by value because the hook outlives
  // this call.
  const auto due = [this](NotifyOfType dot) {
    return [this, dot](Player& player, const CommonVector&) { realm.SetDot(player, dot, {1}); };
  };
  realm.After(IAction::LOGIN_GAME, due(NotifyOfType::ID_FREE_100_SCROLL));
  realm.After(IAction::TOWER_ATTACK, due(NotifyOfType::ID_FREE_SKIN_DAME));
  realm.On(IAction::TOWER_ATTACK, [this](Player& player, const CommonVector& asked, Reply& reply) {
    reply.Add(asked);
    // A pending reply does not count as success yet. The After hook runs when Did is called five
    // seconds later, and that happens only for a won fight. isWon is copied into the delayed call,
    // since asked is just a parameter of this handler.
    reply.SetPending();
    realm.In(5, [&, isWon = asked.aLong[0]] {
      if (isWon) realm.Did(player, IAction::TOWER_ATTACK);
      realm.Tell(player, IAction::END_GAME, CommonVector({isWon}));
    });
  });
  // Answers under another id than the one asked, so Reply is given PING_GAME explicitly.
  realm.On(IAction::CLIENT_INPUT, [](Player& player, const LocalServer::Request&, Reply& reply) {
    reply.Add(IAction::PING_GAME, CommonVector({player.user.level}));
  });
  SignIn("tester", "tester1");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;
  EXPECT_EQ(std::ranges::count(Await<CommonVector>(IAction::NOTIFY_STATUS).aLong, 19), 1);

  const auto fight = [this](bool isWon) {
    Ask<CommonVector>(IAction::TOWER_ATTACK, CommonVector({isWon}));
    session.SendPing();
    EXPECT_EQ(Await<CommonVector>(IAction::PING_GAME).aLong[0], 60);
    // Brings the delayed result due. It comes after both awaits, so the attack has been taken in
    // before the clock jumps.
    WallClock::Advance(5);
  };
  fight(false);
  EXPECT_EQ(Await<CommonVector>(IAction::END_GAME).aLong[0], 0);
  fight(true);
  EXPECT_EQ(Await<CommonVector>(IAction::END_GAME).aLong[0], 1);
  EXPECT_EQ(Await<CommonVector>(IAction::ADD_NOTIFY).aLong, List<std::int64_t>{20});
}

TEST_F(RealmTest, SellsInItsMarkets) {
  using Numbers = List<std::int64_t>;
  SignIn("veteran", "veteran1");
  GameContext::Instance().m_Session = Await<PbLoginGame>(IAction::LOGIN_GAME).session;
  // The second list of the status holds the number of goods left; market 5 gives -1 there and
  // still sells.
  const auto left = [this](int market) {
    session.MarketStatus(market);
    return Await<ListCommonVector>(IAction::MARKET_STATUS).aVector[1].aLong[1];
  };
  const auto buy = [this](int market, int article, int count, List<std::int32_t> numbers = {}) {
    session.MarketBuy(market, article, count, numbers);
    return Await<CommonVector>(IAction::MARKET_BUY).aLong;
  };
  EXPECT_EQ(left(5), -1);
  EXPECT_EQ(buy(5, 1, 2)[2], -100);
  const auto hero = buy(3, 4, 1);
  // The hero's group ends the answer: kind 5, hero 7. The last refused row asks for the same
  // article again.
  EXPECT_EQ(Numbers(hero.end() - 2, hero.end()), (Numbers{5, 7}));
  // This market wants one number for each piece, so two pieces carry two numbers and the stock
  // falls from 20 to 18.
  buy(9, 1, 2, {123456, 7});
  EXPECT_EQ(left(9), 18);

  // Fresh goods come when they are paid for, and by themselves.
  buy(4, 1, 20);
  EXPECT_EQ(left(4), 0);
  session.MarketRefresh(4);
  EXPECT_EQ(Await<CommonVector>(IAction::MARKET_REFRESH).aLong[2], -10);
  // The refresh brings two messages: first the price of 10, then the new status with all 20 there
  // again.
  const auto fresh = Await<ListCommonVector>(IAction::MARKET_STATUS).aVector;
  EXPECT_GT(fresh[0].aLong[1], 0);
  EXPECT_EQ(fresh[1].aLong[1], 20);
  session.MarketRefresh(4);  // all are there
  EXPECT_FALSE(Await<CommonVector>(IAction::MSG_TOAST).aString.empty());
  // One day later market 9 is full again without a refresh having been paid.
  WallClock::Advance(24 * 3600);
  EXPECT_EQ(left(9), 20);

  // Each row is market, article, count and then any numbers. Counts of 0 and 101 lie outside what
  // market 5 sells at once, and 99 stands for an article and a market that do not exist.
  const Numbers refused[] = {{9, 1, 1},  // without a number
                             {9, 1, 1, 1000000}, {5, 1, 0},  {5, 1, 101},
                             {5, 99, 1},         {99, 1, 1}, {1, 1, 11},  // more than there are
                             {3, 4, 1}};                                  // a hero twice
  for (const auto& asked : refused) {
    session.SendProto(IAction::MARKET_BUY,
                      PbMethodSerializer::Serialize(CommonVector(Numbers(asked))));
    EXPECT_FALSE(Await<CommonVector>(IAction::MSG_TOAST).aString.empty());
  }
}

TEST_F(RealmTest, SpeaksThePlayersLanguageBeforeHeHasSignedIn) {
  const std::tuple<Language, std::string, std::string> kTexts[] = {
      {Language::KM, "សូមស្វាគមន៍មកកាន់តាវិក!", "រកមិនឃើញគណនីទេ"},
      {Language::VI, "Chào mừng đến Tavik!", "Không tìm thấy tài khoản"}};
  for (const auto& [language, welcome, unknown] : kTexts) {
    // Set before each request, since no account is signed in that could tell the realm which
    // language to use.
    Constants::DEFAULT_LANGUAGE = language;
    web.RequestGameBulletinInfo();
    // DT is JSON packed as text inside the JSON answer, so it has to be parsed a second time.
    const auto news = AwaitJson(IAction::BULLETIN_INFO)["DT"].Text();
    EXPECT_EQ(Json::Parse(news)["Tab1"][0]["desc"].Text(), welcome);
    web.LoginID("0");
    EXPECT_EQ(AwaitJson(IAction::LOGIN)["desc"].Text(), unknown);
  }
}

TEST_F(RealmTest, ServesTheBundlesOfItsFolder) {
  // The file name supplies id and name, split at the dash: 120 and Scripts. The size is the 6
  // bytes of the content.
  WriteFile(folder + "/120-Scripts.zip", "zipped");
  web.RequestAssetBundleInfo();
  const Json list = AwaitJson(IAction::REQUEST_LIST_ASSEST_BUNDLE);
  const Json bundle = list["assets"][0];
  EXPECT_EQ(bundle["id"].Int(), 120);
  EXPECT_EQ(bundle["name"].Text(), "Scripts");
  EXPECT_EQ(bundle["s"].Int(), 6);
  // SendURL reports its result under the id it is given; BULLETIN_INFO is borrowed here just to
  // have one to wait for.
  web.SendURL(IAction::BULLETIN_INFO, list["urlPrefix"].Text() + bundle["file"].Text());
  EXPECT_EQ(ear.Await(IAction::BULLETIN_INFO), "zipped");
}

TEST_F(RealmTest, AnswersWhateverIsAsked) {
  realm.AddPlayer("alice", "pw");
  SignIn("alice", "pw");
  constexpr int kUnknown = 9999;
  // A command without a handler must still be answered, or a client would wait for it in vain.
  session.SendProto(kUnknown, PbMethodSerializer::Serialize(CommonVector()));
  EXPECT_EQ(Await<CommonVector>(IAction::MSG_TOAST).aString[0], "Tính năng này chưa có");
}

}  // namespace
