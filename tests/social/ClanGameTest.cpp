// Clans, as the local server plays them.
#include <future>
#include <numeric>
#include <thread>

#include "base/GameContext.h"
#include "engine/Controls.h"
#include "localserver/Clans.h"
#include "model/BonusModel.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "proto/ArenaMessages.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

// Plays against the local server: a test presses buttons or calls session, then takes the answer
// from ear before it checks anything. There are two records to check, the server's through realm
// and the client's through GameContext. The client's lags behind until the answer that carries the
// change has been taken.
class ClanGameTest : public GameStory {
 protected:
  static UserModel& Me() { return *GameContext::Instance().mUser; }
  // As soon as nothing covers it: the screen may still wait for an answer.
  static void Press(std::string_view name, int which = 0) {
    // A failed try costs 5 ms of real time and one frame, so giving up takes five seconds or more.
    // The sleep lets the server's answer arrive, the frame lets the screen take it up. FAIL leaves
    // this function alone; the test goes on.
    for (int tries = 0; tries < 1000; ++tries) try {
        return GameStory::Press(name, which);
      } catch (const std::runtime_error&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Frame();
      }
    FAIL() << "nobody can press " << name;
  }
  // Reads the client's stock, so the answer that pays or charges must have been awaited before.
  static std::int64_t Coins() {
    return PlayerInventory::Instance().GetNumberItemConsum(Items::kClanCoin);
  }
  // Presses the button of a screen and waits for the answer.
  Bytes Do(std::string_view button, int command) {
    // The half second lets a screen settle that has just been opened, so Do may directly follow
    // OpenHall.
    Wait(0.5);
    Press(button);
    return ear.Await(command);
  }
  void OpenHall() {
    EnterScene();
    Screens::PopupClanHall();
    ear.Await(IAction::CLAN_INFO);
  }
  std::int64_t Id(const char* account) { return realm.players.at(account).user.id; }
};

TEST_F(ClanGameTest, ANewcomerIsTakenInWorksLeavesAndFoundsAClanOfHisOwn) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.user.name = "Alice01";
  const auto needed = Numbers(realm.Setting("config_user")["exp"]);
  // Nine entries pay for nine steps, from level 1 to level 10, below which the founding screen
  // refuses. The table must hold at least nine entries, and 0L makes the sum a long.
  alice.Receive({BonusModel::BONUS_EXP, std::accumulate(needed.begin(), needed.begin() + 9, 0L)});
  realm.players.at("veteran").isHere = true;  // and takes his time
  SignIn(alice);
  EnterScene();
  Screens::PopupSearchListClan();
  for (const PbClan& clan : Await<PbListClan>(IAction::CLAN_SEARCH).clan) {
    // The answer is taken before the next application goes out, which ties it to this clan.
    session.ClanRequestApply(clan.id);
    const bool isFull = clan.numberMember == clan.maxMember;
    EXPECT_EQ(Await<CommonVector>(IAction::CLAN_REQUEST_APPLY).aLong[0], isFull ? 0 : 1);
  }
  // The admission is no reply to an application but comes later by itself. The clan's record must
  // be in as well before the client's clanId is checked.
  Wait(3.1);
  ear.Await(IAction::CHAT_CLAN_ACCEPT_MEMBER);
  ear.Await(IAction::CLAN_INFO);
  EXPECT_EQ(Me().clanId, 2);

  Screens::PopupChat(false, {});
  Wait(0.5);
  Press("LBL_CLAN");
  Wait(0.5);
  ear.Await(IAction::CHAT_CLAN_HISTORY);
  Press("m_InputChat");
  Write("Hello!");
  // This takes her own line as it comes back; the same command awaited below is another member's
  // line.
  Do("LBL_SEND", IAction::CHAT_CLAN_SEND_MESS);
  Wait(2.1);
  ear.Await(IAction::CHAT_CLAN_SEND_MESS);  // somebody answers
  EXPECT_TRUE(Find("Hello!"));

  OpenHall();
  Do("m_GoBtnCheckin", IAction::CLAN_CHECKIN);
  EXPECT_EQ(Coins(), 20);
  // Sent past the screen, so that the server itself has to turn down the second check-in of the
  // day.
  session.ClanCheckin();
  ear.Await(IAction::MSG_TOAST);  // tomorrow

  EnterScene();
  Screens::PopupClanSkill();
  ear.Await(IAction::CLAN_SKILL_STATUS);
  Find("m_LstCellSkill")->GetComponentInChildren<Button>()->Click();
  // Read before the upgrade. The new health comes with POINT_DATA, not with the answer to the
  // upgrade, so both are awaited before comparing.
  const auto health = Me().point->GetHp();
  Do("Upgrade", IAction::CLAN_SKILL_UPGRADE);
  ear.Await(IAction::POINT_DATA);
  EXPECT_EQ(Me().point->GetHp(), health + 10);
  // The first level of the skill has cost 5 of the 20 coins from the check-in.
  EXPECT_EQ(Coins(), 15);

  EnterScene();
  Screens::PopupClanQuest();
  ear.Await(IAction::CLAN_LIST_QUEST);
  Wait(0.5);
  Press("LBL_CLAN_DEDICATION");
  Wait(0.5);
  EXPECT_EQ(Await<CommonVector>(IAction::CLAN_CONTRIBUTE_INFO).aLong[0], 1);
  Do("Contribute10", IAction::CLAN_CONTRIBUTE);
  EXPECT_EQ(Await<CommonVector>(IAction::CLAN_CONTRIBUTE_INFO).aLong[0], 2);

  OpenHall();
  Wait(0.5);
  Press("Leave");
  Do("m_ButtonAction1", IAction::CLAN_LEAVE);
  ear.Await(IAction::INIT_MAP);
  EnterScene();
  Screens::PopupCreateClan();
  Wait(0.5);
  Find("m_InputName")->GetComponent<InputField>()->SetText("Đom Đóm");  // taken
  Find("m_InputIntro")->GetComponent<InputField>()->SetText("Hi");
  // The server refuses with a toast and the screen stays open, so the second try changes the name
  // and keeps the intro.
  Do("Create", IAction::MSG_TOAST);
  Find("m_InputName")->GetComponent<InputField>()->SetText("Foxes");
  Do("Create", IAction::CLAN_CREATE);
  ear.Await(IAction::CLAN_INFO);
  // Signing in anew fetches everything from the server, which shows that the clan was stored and
  // not merely shown.
  SignIn(alice);  // again
  EXPECT_EQ(Me().clanName, "Foxes");
  EXPECT_EQ(Me().clanPosition, 3);
  EXPECT_EQ(Me().gem, 300);
}

TEST_F(ClanGameTest, TheVeteransClanStaysAsHeLeavesIt) {
  const Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  session.ClanRequestInfo(1);
  ear.Await(IAction::CLAN_INFO);
  EnterScene();
  Screens::PopupClanMember();
  ear.Await(IAction::CLAN_MEMBER_LIST);
  Wait(1);
  Press("m_GoBtnPromote", 1);  // the first elder
  Do("Role2", IAction::CLAN_SET_ROLE);
  ear.Await(IAction::CLAN_MEMBER_LIST);
  Wait(1);
  // The index counts kick buttons, and the player's own row has none. Companion2, promoted at
  // index 1, still stands before companion3, so the new list must be in before this press.
  Press("m_GoBtnKick", 2);  // the second
  Do("m_ButtonAction1", IAction::CLAN_KICK_MEMBER);
  Wait(0.5);
  Press("TabApplication");
  Wait(0.5);
  // Who has a clan is refused by itself.
  EXPECT_EQ(Size(Await<PbListUser>(IAction::CLAN_APPLICATION_LIST).aUser), 2);
  EXPECT_EQ(Size(Await<PbListUser>(IAction::CLAN_APPLICATION_LIST).aUser), 1);
  Do("Accept", IAction::CLAN_RESPONE_APPLICATION);
  session.ClanChangeName("Lanterns");
  ear.Await(IAction::CLAN_CHANGE_NAME);

  SignIn(veteran);  // again
  EXPECT_EQ(Me().clanName, "Lanterns");
  session.ClanMemberList(1);
  const auto clan = Await<PbClan>(IAction::CLAN_MEMBER_LIST);
  std::map<int, int> roles;
  for (const auto& member : clan.member) roles[member.id] = member.position;
  // One was expelled and one admitted, so the number is the same as before. Keyed by id, a member
  // listed twice would count once.
  EXPECT_EQ(Size(roles), 8);
  EXPECT_EQ(roles.at(Int32(Id("companion2"))), 2);
  EXPECT_FALSE(roles.contains(Int32(Id("companion3"))));
  EXPECT_EQ(roles.at(Int32(Id("companion11"))), 0);

  // A leader who leaves hands the clan over.
  session.ClanLeave();
  ear.Await(IAction::CLAN_LEAVE);
  EXPECT_EQ(realm.players.at("companion2").user.clanInfo->aLong[1], 3);
}

TEST_F(ClanGameTest, WhatTheLeaderDecidesShowsAtOnce) {
  Player& veteran = realm.players.at("veteran");
  // A reference into the server's own record: assigning to it changes the role without a word to
  // the client. It must not outlive clanInfo.
  auto& role = veteran.user.clanInfo->aLong[1];
  role = static_cast<int>(ClanRole::ELDER);
  SignIn(veteran);
  session.ClanRequestInfo(1);
  ear.Await(IAction::CLAN_INFO);
  role = static_cast<int>(ClanRole::CO_LEADER);
  OpenHall();
  // The client still believes in the elder, for whom the edit button is hidden; this list brings
  // the new role.
  ear.Await(IAction::CLAN_MEMBER_LIST);
  EXPECT_TRUE(Shows("m_GoBtnEdit"));

  EnterScene();
  Screens::PopupChat(false, {});
  Wait(0.5);
  Press("LBL_CLAN");
  Wait(0.5);
  EXPECT_TRUE(Shows("panelChatClan"));
  realm.Tell(veteran, IAction::CLAN_LEAVE, CommonVector());
  ear.Await(IAction::CLAN_LEAVE);
  EXPECT_FALSE(Shows("panelChatClan"));
}

TEST_F(ClanGameTest, QuestsBoxesAndTheBeastPay) {
  Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  session.ClanListQuest();
  const int quests = Size(Await<ListCommonVector>(IAction::CLAN_LIST_QUEST).aVector);
  session.ClanStartQuest(0);
  ear.Await(IAction::CLAN_LIST_QUEST);
  session.ClanUpgradeQuest(1);
  const auto running = Await<ListCommonVector>(IAction::CLAN_LIST_QUEST).aVector;
  EXPECT_EQ(running[0].aLong[3], 1);
  // Exactly the seconds that the running quest has left. It is then replaced: the list keeps its
  // length, and the quest that was second moves to the front, not yet started.
  WallClock::Advance(static_cast<double>(running[0].aLong[1]));
  session.ClanListQuest();
  const auto next = Await<ListCommonVector>(IAction::CLAN_LIST_QUEST).aVector;
  EXPECT_EQ(Size(next), quests);
  EXPECT_EQ(next[0].aLong[3], 0);
  EXPECT_EQ(next[0].aLong[0], running[1].aLong[0]);

  session.ClanDynamicBox();
  ear.Await(IAction::BONUS_TOAST_1);
  // The first vector holds the state of the boxes, its first number those still unopened; the
  // gifts follow. After -1, which takes all gifts, that first vector is all that remains.
  EXPECT_EQ(Await<ListCommonVector>(IAction::CLAN_DYNAMIC_STATUS).aVector[0].aLong[0], 0);
  session.ClanDynamicReward(-1);
  ear.Await(IAction::CLAN_DYNAMIC_REWARD);
  EXPECT_EQ(Size(Await<ListCommonVector>(IAction::CLAN_DYNAMIC_STATUS).aVector), 1);

  // Where the hall and the house stand, they are shown.
  for (const auto& [room, way] : {std::pair{RoomType::HOME, GoToFunction::CHECKIN_CLAN},
                                  {RoomType::CLAN, GoToFunction::CLAN_HALL_GOTO}}) {
    // Set on the server's side, because the way offered for the same goal depends on the room in
    // which the server sees the player.
    veteran.room = room;
    session.ClanDynamicDetail();
    EXPECT_EQ(Await<ListCommonVector>(IAction::CLAN_DYNAMIC_DETAIL).aVector[0].aLong[3],
              static_cast<int>(way));
  }

  // The beast sleeps half of each hour.
  session.ClanBossStatus();
  auto beast = Await<ListCommonVector>(IAction::CLAN_BOSS_STATUS).aVector[0].aLong;
  // It is awake in the first half of the hour, so from minute 40 half an hour leads to minute 10
  // of the next. The second status is not asked for: the server sends it when the beast wakes.
  if (beast[0] != 1) {
    WallClock::Advance(1800);
    beast = Await<ListCommonVector>(IAction::CLAN_BOSS_STATUS).aVector[0].aLong;
  }
  EXPECT_EQ(beast, (List<std::int64_t>{1, 3, 3, 20}));
  realm.fightSpeed = 100;
  session.ChangeAutoMode(AutoMode::MOVE_ATTACK);
  session.SendAttackBossClanTest();
  ear.Await(IAction::INIT_BOSS);
  // It is as strong as its attacker. Who falls and goes home is paid for what he has done.
  for (int i = 0; i < 30; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(15));
    Frame(0.1f);
  }
  EXPECT_EQ(Await<PbEndGame>(IAction::END_GAME).popupId, 2);
  session.RevivePlayer(false);
  ear.Await(IAction::INIT_MAP);
  Wait(1);
  session.MailRequestList();
  const auto letters = Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail;
  // ASSERT and not EXPECT, since the next line reads the first letter.
  ASSERT_FALSE(letters.empty());
  EXPECT_GT(letters[0].bonus[2], 5);
  session.InitBoss(RoomType::CLAN_BOSS, 1);  // once more
  ear.Await(IAction::INIT_BOSS);
  Wait(2);  // the room loads
  session.ClanBossStatus();
  // Two of the three attacks are used up, by whichever call the fight was begun.
  EXPECT_EQ(Await<ListCommonVector>(IAction::CLAN_BOSS_STATUS).aVector[0].aLong[1], 1);
}

TEST_F(ClanGameTest, TheBeastTakesAsManyAsItSays) {
  Clan fireflies;
  fireflies.id = Int32(realm.players.at("veteran").user.clanInfo->aLong[0]);
  const int most = realm.Setting("config_clan")["maxMemberAttack"].Int();
  List<Player*> members;
  // One member more than the limit: with a limit of 3, members 0 to 3 enter, three attack and the
  // fourth is refused. The pointers kept here must stay valid while more players are added.
  for (int i = 0; i <= most; ++i) {
    members.push_back(&realm.AddPlayer("member" + Decimal(i), "pw"));
    Clans::Enter(fireflies, *members.back(), ClanRole::MEMBER);
  }
  // Goes to the next full hour: at 20 minutes to the hour that is 3600 - 2400 = 1200 seconds.
  WallClock::Advance(static_cast<double>(kHour - Realm::Now() % kHour));  // it awakes
  std::promise<int> taken;
  // The attacks run as a task of the server, which owns this state, and the promise brings the
  // count back. The lambda refers to locals, so the test must wait in get() before it returns.
  realm.server.After(0, [&] {
    int number = 0;
    try {
      for (Player* member : members) {
        Reply reply(IAction::INIT_BOSS);
        AttackBeast(realm, *member, reply);
        ++number;
      }
    } catch (const Refusal&) {
    }
    taken.set_value(number);
  });
  EXPECT_EQ(taken.get_future().get(), most);
}

TEST_F(ClanGameTest, ClansRankByWhatTheirMembersHaveGiven) {
  Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  // Also checks that no clan is ranked without points. A contribution of 10 must then raise the
  // own clan by 100.
  const auto points = [this] {
    session.RankingStatus(static_cast<int>(RankingTab::TAB_POINT_CLAN));
    const auto ranking = Await<PbListClan>(IAction::RANKING_STATUS);
    for (const PbClan& clan : ranking.clan) EXPECT_GT(clan.pointRank, 0) << clan.name;
    return ranking.myClan->pointRank;
  };
  const auto before = points();
  session.ClanContribute(10);
  ear.Await(IAction::CLAN_CONTRIBUTE_INFO);
  EXPECT_EQ(points(), before + 100);
}

TEST_F(ClanGameTest, AFullHouseIsNoGoalAnyMore) {
  constexpr int kNextLevel = 1, kEach = 5000;
  Player& veteran = realm.players.at("veteran");
  veteran.user.gold = 1200 * kEach;
  SignIn(veteran);
  const auto goals = [this] {
    session.ClanDynamicDetail();
    return Size(Await<ListCommonVector>(IAction::CLAN_DYNAMIC_DETAIL).aVector);
  };
  const int before = goals();
  std::int64_t next = -1;
  // Starts at -1, since 0 means that there is no next level. The check on the gold ends the loop
  // even if the house never fills up, and the test then fails on next.
  while (next != 0 && veteran.user.gold >= kEach) {
    session.ClanContribute(10);
    next = Await<CommonVector>(IAction::CLAN_CONTRIBUTE_INFO).aLong[kNextLevel];
  }
  EXPECT_EQ(next, 0);
  // Of 1200 payments fewer than 100 are left, so filling the house took more than 1100.
  EXPECT_LT(veteran.user.gold, 100 * kEach);  // it has taken long
  EXPECT_EQ(goals(), before - 1);
}

}  // namespace
