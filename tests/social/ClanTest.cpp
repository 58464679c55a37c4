// The clan's screens, with answers that come as asked, late, or after the closing.
#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "engine/Controls.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/NotifyManager.h"

namespace {

using Texts = std::vector<std::string>;
// The 7 returns in the expected requests, as in "305 [7]".
constexpr int kClan = 7, kCoin = static_cast<int>(ItemKey::CLAN_COIN);

// No server runs here: a test plays its part with Answer and reads with Sent what the client has
// asked. A request reads as its command, its numbers and its texts, such as "300 [1001]
// [Foxes,Hi]". Sent also empties the record, so a bare call drops what earlier steps have sent.
class ClanTest : public ScreenTest {
 protected:
  ClanTest() {
    user.gem = 500;
    user.gold = 10'000;
  }
  // The player's clan, in which he has that role.
  void Join(ClanRole role, int level = 4) {
    user.clanId = kClan;
    user.clanPosition = static_cast<int>(role);
    GameContext::Instance().mClan = Make<ClanModel>();
    GameContext::Instance().mClan->id = kClan;
    GameContext::Instance().mClan->level = level;
  }
  // Tests use id 42 for the player himself; his entry tells the client its own role.
  static ClanMember Member(int id, std::string name, ClanRole role, int level) {
    ClanMember member;
    member.id = id;
    member.name = std::move(name);
    member.position = static_cast<int>(role);
    member.level = level;
    member.avatar = {0, 1};
    return member;
  }
  // Without a clan, clanInfo stays null, which marks the applicant as free. Otherwise its first
  // number is the clan's id.
  static PbUser Applicant(int id, std::string name, int clan = 0) {
    PbUser applicant;
    applicant.id = id;
    applicant.name = std::move(name);
    applicant.avatar = {0, 1, 1, 1};
    if (clan > 0)
      applicant.clanInfo =
          Make<CommonVector>(List<std::int64_t>{clan, 0, 0, 1001}, List<std::string>{"Foxes"});
    return applicant;
  }
  static void Type(std::string_view field, std::string_view text) {
    Find(field)->GetComponent<InputField>()->SetText(text);
  }
  // Presses, and reads what the toast says.
  static std::string Refused(std::string_view button) {
    Press(button);
    const std::string text = TextOf("m_Text1");
    Wait(4);
    return text;
  }
  // For things that may be absent: FindObject gives null where Find throws.
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
  // A share from 0 to 1. The tests pick quarters, which a float holds exactly, so they can compare
  // with EXPECT_EQ.
  static float Bar(std::string_view name) { return Find(name)->GetComponent<Slider>()->Value(); }
  static std::string Told(std::string_view key, int value) {
    return LanguagesHelper::GetTranslationFormat(key, value);
  }

  // Bound before the constructor's body runs, which already writes through it. It stays right as
  // long as the context keeps the same user object.
  UserModel& user = *GameContext::Instance().mUser;
};

// ---- Founding and joining

TEST_F(ClanTest, AFounderNeedsLevelNameWordsAndGems) {
  // The checks come in a fixed order: level, empty fields, name, intro, gems. Each step below
  // repairs just the fault reported before, so the next one comes to light.
  Screens::PopupCreateClan();
  Wait(0.5);
  user.level = 9;
  EXPECT_EQ(Refused("Create"), Told("MSG_UNLOCK_FUNC_NOTE", 10));
  user.level = 10;
  EXPECT_EQ(Refused("Create"), Label("LBL_CREATE_CLAN_NOT_FILL_INFO"));
  // Both texts are too long, yet the name is reported. Spaces at the ends don't count: 20 letters
  // between two spaces pass further down.
  Type("m_InputName", " " + std::string(21, 'a') + " ");
  Type("m_InputIntro", std::string(101, 'b'));
  EXPECT_EQ(Refused("Create"), Told("LBL_CREATE_CLAN_NAME_NOTE", 20));
  Type("m_InputName", " " + std::string(20, 'a') + " ");
  EXPECT_EQ(Refused("Create"), Told("LBL_CREATE_CLAN_DESC_NOTE", 100));
  Type("m_InputIntro", " hi ");
  user.gem = 199;
  EXPECT_EQ(Refused("Create"), Label("MSG_NOT_ENOUGH_GEM"));
  user.gem = 200;
  // The third cloth and the seventh sign.
  Press("m_PrefabBtnFlag(Clone)", 2);
  // Cloths and signs are made from the same prefab and found in one sequence, eight cloths first.
  // The avatar is cloth times 1000 plus sign, so the third and the seventh give 3007.
  Press("m_PrefabBtnFlag(Clone)", 8 + 6);
  EXPECT_EQ(Find("m_ImgTick")->Parent(), Find("m_PrefabBtnFlag(Clone)", 2));
  Sent();
  Press("Create");
  EXPECT_EQ(Sent(), Texts{"300 [3007] [" + std::string(20, 'a') + ",hi]"});
}

TEST_F(ClanTest, WhoeverFoundsAClanLeadsItWhereverHeStands) {
  // Messages of an earlier time must not show in the new clan's chat, so there has to be a list
  // that the answer can drop.
  StaticData::m_ListChatClanModel = Make<List<Ptr<Kaivern::Chat::ChatModel>>>();
  Screens::PopupCreateClan();
  Wait(0.5);
  Type("m_InputName", "Foxes");
  Type("m_InputIntro", "Hi");
  Press("Create");
  EXPECT_EQ(Sent(), Texts{"300 [1001] [Foxes,Hi]"});
  // The id of the clan, then a bonus of kind, new balance and change: 500 gems less 200 are 300.
  // Name and flag are not in the answer, so the client must take them from its own request.
  Answer(IAction::CLAN_CREATE, CommonVector({77, 2, 300, -200}));
  EXPECT_EQ(user.clanId, 77);
  EXPECT_EQ(user.clanPosition, 3);
  EXPECT_EQ(user.clanName, "Foxes");
  EXPECT_EQ(user.clanAvatar, 1001);
  EXPECT_EQ(user.gem, 300);
  EXPECT_FALSE(StaticData::m_ListChatClanModel);
  EXPECT_EQ(Sent(), Texts{"305 [77]"});
  Wait(0.5);
  EXPECT_FALSE(Shows("m_InputName"));
}

TEST_F(ClanTest, TheRecordOfAClanTellsWhatNewsHaveHidden) {
  Game::Instance().session->ClanCreate("Foxes", "Hi", 1001);
  // Refusals of a founding arrive as toasts too, so this piece of news can make the client give up
  // the name it has asked for. The answer after it still counts, and the clan's record then
  // supplies name and flag.
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"A market has opened"}));
  Answer(IAction::CLAN_CREATE, CommonVector({77}));
  EXPECT_EQ(Sent(), (Texts{"300 [1001] [Foxes,Hi]", "305 [77]"}));
  PbClan clan;
  clan.id = 77;
  clan.name = "Foxes";
  clan.avatar = 1001;
  Answer(IAction::CLAN_INFO, clan);
  EXPECT_EQ(user.clanId, 77);
  EXPECT_EQ(user.clanName, "Foxes");
  EXPECT_EQ(user.clanAvatar, 1001);
}

TEST_F(ClanTest, ClansAreFoundAndAskedForAdmission) {
  Screens::PopupSearchListClan();
  Wait(0.5);
  Type("m_InputSearch", " fox ");
  Press("Search");
  // Opening the screen already searches with an empty text; the typed one goes out without its
  // spaces.
  EXPECT_EQ(Sent(), (Texts{"308 [] []", "308 [] [fox]"}));
  Answer(IAction::CLAN_SEARCH, PbListClan());
  EXPECT_NO_THROW(Find("LBL_NOTHING_FOUND"));
  PbClan clan;
  clan.id = 5;
  clan.name = "Foxes";
  clan.avatar = 3007;
  clan.numberMember = 8;
  clan.maxMember = 20;
  PbListClan found;
  found.clan = {clan};
  Answer(IAction::CLAN_SEARCH, found);
  Wait(1);
  EXPECT_EQ(TextOf("m_TextMember"), "8/20");
  Press("LBL_CLAN_APPLY");
  EXPECT_EQ(Sent(), Texts{"302 [5]"});
  Answer(IAction::CLAN_REQUEST_APPLY, CommonVector({1}));
  EXPECT_EQ(TextOf("m_Text1"), Label("MSG_REQUEST_JOIN_CLAN_SUCCESS"));
  // The first toast has to go before the text of the second can be read.
  Wait(4);
  Answer(IAction::CLAN_REQUEST_APPLY, CommonVector({0}));
  EXPECT_EQ(TextOf("m_Text1"), Label("MSG_CANNOT_REQUEST_JOIN_CLAN"));
}

// ---- Members

TEST_F(ClanTest, MembersAreSortedAndEachRoleHasItsRights) {
  PbClan clan;
  // Deliberately out of order, with a role outside the known ones and, below, a member without an
  // avatar. The list must be built all the same.
  clan.member = {Member(1, "Member", ClanRole::MEMBER, 30), Member(2, "Elder", ClanRole::ELDER, 5),
                 Member(3, "Second", ClanRole::CO_LEADER, 10),
                 Member(42, "Alice", ClanRole::MEMBER, 20), Member(4, "Odd", ClanRole{9}, 1)};
  clan.member[0].avatar.clear();
  // Numbers of buttons over all rows: a leader may expel and promote the three others of known
  // role, a co-leader may expel the two below him and promote nobody. An elder merely sees the
  // applicants.
  const struct {
    ClanRole role;
    int kick, promote;
    bool seesApplicants;
  } cases[] = {{ClanRole::LEADER, 3, 3, true},
               {ClanRole::CO_LEADER, 2, 0, true},
               {ClanRole::ELDER, 0, 0, true},
               {ClanRole::MEMBER, 0, 0, false}};
  for (const auto& c : cases) {
    // Joined as a plain member each time, so rights that show up can come from nothing but the
    // list, in which entry 3 is the player.
    Join(ClanRole::MEMBER);  // the answer tells of the new role
    clan.member[3].position = static_cast<int>(c.role);
    Screens::PopupClanMember();
    Wait(0.5);
    EXPECT_EQ(Sent(), Texts{"304 [7]"});
    Answer(IAction::CLAN_MEMBER_LIST, clan);
    Wait(1.5);
    int kick = 0, promote = 0;
    for (int row = 0; row < 4; ++row) {
      const GameObject* cell = Find("item_" + Decimal(row));
      // The buttons hang under the last child of a row. Those without a right are there but
      // inactive, so being found is not enough.
      for (const GameObject* part : cell->Children().back()->Children()) {
        if (part->IsActive() && part->Name() == "m_GoBtnKick") ++kick;
        if (part->IsActive() && part->Name() == "m_GoBtnPromote") ++promote;
      }
    }
    EXPECT_EQ(kick, c.kick) << NameOf(c.role);
    EXPECT_EQ(promote, c.promote) << NameOf(c.role);
    EXPECT_EQ(Shows("TabApplication"), c.seesApplicants) << NameOf(c.role);
    EnterScene();
  }
}

TEST_F(ClanTest, AnotherRoleIsOfferedAndSent) {
  Join(ClanRole::LEADER);
  Screens::PopupClanMember();
  Wait(0.5);
  PbClan clan;
  clan.member = {Member(42, "Alice", ClanRole::LEADER, 20), Member(2, "Elder", ClanRole::ELDER, 5)};
  Answer(IAction::CLAN_MEMBER_LIST, clan);
  Wait(1.5);
  Press("m_GoBtnPromote");
  Wait(0.5);
  // The elder's present role is left out, so the two choices are the other roles below the leader.
  EXPECT_EQ(TextOf("Role1"), Label("LBL_MEMBER"));
  EXPECT_EQ(TextOf("Role2"), Label("LBL_CO_LEADER"));
  Sent();
  Press("Role2");
  // The member's id, then the new role, 2 for co-leader. The answer carries nothing, so the client
  // fetches the list again.
  EXPECT_EQ(Sent(), Texts{"310 [2,2]"});
  Answer(IAction::CLAN_SET_ROLE, CommonVector());
  EXPECT_EQ(Sent(), Texts{"304 [7]"});
  Wait(0.5);
  Press("m_GoBtnKick");
  Wait(0.5);
  // Expelling asks for confirmation; nothing is sent before this press.
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"306 [2]"});

  // His own role may have changed with it, though he has left the list.
  EnterScene();
  Answer(IAction::CLAN_SET_ROLE, CommonVector());
  EXPECT_EQ(Sent(), Texts{"304 [7]"});
}

TEST_F(ClanTest, AnApplicantWithAClanIsRefusedOnce) {
  Join(ClanRole::CO_LEADER);
  Screens::PopupClanMember();
  Wait(0.5);
  Press("LBL_CLAN_APPLICATIONS");
  Wait(0.5);
  Sent();
  PbListUser applicants;
  applicants.aUser = {Applicant(5, "Free"), Applicant(6, "Taken", 9)};
  Answer(IAction::CLAN_APPLICATION_LIST, applicants);
  Wait(1);
  // Applicant 6 has joined clan 9 meanwhile and is refused without a press: first his id, then 2
  // for no, where 1 means yes.
  EXPECT_EQ(Sent(), Texts{"303 [6,2]"});
  EXPECT_TRUE(Shows("m_GoNotifyApplication"));
  Answer(IAction::CLAN_RESPONE_APPLICATION, CommonVector());
  Answer(IAction::CLAN_APPLICATION_LIST, applicants);  // the server has kept him
  Wait(1);
  // The one request follows the answer to the refusal. The second list still names him, but he
  // must not be refused again, or list and refusal would chase each other without end.
  EXPECT_EQ(Sent(), Texts{"301"});
  Press("Accept");
  EXPECT_EQ(Sent(), Texts{"303 [5,1]"});
  Answer(IAction::CLAN_APPLICATION_LIST, PbListUser());
  EXPECT_FALSE(Shows("m_GoNotifyApplication"));
  Sent();
  // With the screen open, the notification is enough to fetch the list anew.
  Answer(IAction::ADD_NOTIFY,
         CommonVector({static_cast<int>(NotifyOfType::ID_NOTIFY_GUILD_APPLY)}));
  EXPECT_EQ(Sent(), Texts{"301"});
  Answer(IAction::CLAN_LEAVE, CommonVector());  // expelled
  Wait(0.5);
  EXPECT_FALSE(Shows("Accept") || Shows("TabApplication"));
}

// ---- The hall

TEST_F(ClanTest, TheHallChecksInOnceADay) {
  Join(ClanRole::ELDER);
  NotifyManager::Instance().EnableNotifyId(NotifyOfType::ID_NOTIFY_GUILD_CHECKIN);
  Screens::PopupClanHall();
  Wait(0.5);
  EXPECT_FALSE(Shows("m_GoBtnEdit") || Shows("m_GoBtnMail") || Shows("m_GoBtnApplication"));
  PbClan clan;
  // The hall opened for an elder; the member list corrects the role, and the buttons must follow
  // at once.
  clan.member = {Member(42, "Alice", ClanRole::CO_LEADER, 20)};  // since today
  Answer(IAction::CLAN_MEMBER_LIST, clan);
  EXPECT_TRUE(Shows("m_GoBtnEdit") && Shows("m_GoBtnMail") && Shows("m_GoBtnApplication"));
  clan.id = kClan;
  clan.name = "Foxes";
  clan.avatar = 2005;
  clan.exp = 50;
  clan.maxExp = 200;
  // An entry is a time in milliseconds and a text, parted by underscores; what follows a second
  // underscore is dropped. An entry that does not begin with a number is shown whole and without a
  // time.
  clan.activityLog = {"1717243200000_Bob has joined_too", "no time_at all", "plain"};
  Answer(IAction::CLAN_INFO, clan);
  EXPECT_EQ(Sent(), (Texts{"305 [7]", "304 [7]"}));
  EXPECT_EQ(Bar("m_SliderExp"), 0.25f);
  Press("m_GoBtnCheckin");
  EXPECT_EQ(Sent(), Texts{"309"});
  // Level and experience come first, so the bar goes from 50 to 60 of 200. The bonus begins at the
  // fifth number: kind, item, new total, change.
  Answer(IAction::CLAN_CHECKIN, CommonVector({1, 60, 0, 0, 6, kCoin, 20, 20}));
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kCoin), 20);
  EXPECT_EQ(TextOf("m_TextExp"), "60/200");
  EXPECT_TRUE(Shows("m_GoBtnCheckedIn"));
  // A new level has another maximum, which this answer does not tell, so the client asks for the
  // clan's record.
  Answer(IAction::CLAN_CHECKIN, CommonVector({5, 10, 0, 0}));  // a new level
  EXPECT_EQ(Sent(), Texts{"305 [7]"});
  Answer(IAction::CLAN_INFO, clan);
  // The record holds the number of members as well, hence it is fetched again.
  Answer(IAction::CLAN_RESPONE_APPLICATION, CommonVector());  // one member more
  EXPECT_EQ(Sent(), Texts{"305 [7]"});
  EnterScene();
  Screens::PopupClanHall();
  Wait(0.5);
  Answer(IAction::CLAN_INFO, clan);
  Press("Log");
  Wait(1);
  EXPECT_EQ(TextOf("m_TextDesc", 0), "Bob has joined");
  EXPECT_EQ(TextOf("m_TextDate", 0), "01-06-2024 12:00:00");
  EXPECT_EQ(TextOf("m_TextDesc", 1), "no time_at all");
  EXPECT_EQ(TextOf("m_TextDate", 1), "");
}

TEST_F(ClanTest, WhoLeavesHasNoClanEvenWhenTheHallWasClosedMeanwhile) {
  Join(ClanRole::MEMBER);
  StaticData::m_ListChatClanModel = Make<List<Ptr<Kaivern::Chat::ChatModel>>>();
  Screens::PopupClanHall();
  Wait(0.5);
  Press("Leave");
  Wait(0.5);
  Sent();
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"307"});
  Wait(0.5);
  // The hall is gone before the answer comes, so clearing the clan cannot be left to that screen.
  Press("Close");
  Wait(0.5);
  Answer(IAction::CLAN_LEAVE, CommonVector());
  EXPECT_FALSE(GameContext::Instance().mClan);
  EXPECT_EQ(user.clanId, -1);
  EXPECT_EQ(user.clanName, "");
  EXPECT_FALSE(StaticData::m_ListChatClanModel);
  EXPECT_EQ(Sent(), Texts{"21 [1]"});
}

TEST_F(ClanTest, WhoIsExpelledLearnsOfItAtOnce) {
  for (const auto room : {RoomType::HOME, RoomType::CLAN}) {
    // Joined anew in each round, since the answer has just taken the clan away.
    Join(ClanRole::MEMBER);
    GameContext::Instance().roomType = room;
    Answer(IAction::CLAN_LEAVE, CommonVector());
    EXPECT_FALSE(GameContext::Instance().mClan);
    EXPECT_EQ(user.clanId, -1);
    // Who stands in the clan's room must be led out of it; at home there is nowhere to go.
    EXPECT_EQ(Sent(), room == RoomType::CLAN ? Texts{"21 [1]"} : Texts{});
  }
}

TEST_F(ClanTest, FlagWordsAndNameAreChanged) {
  Join(ClanRole::LEADER);
  Screens::PopupClanHall();
  Wait(0.5);
  PbClan clan;
  clan.id = kClan;
  clan.name = "Foxes";
  clan.avatar = 2005;
  clan.intro = "Hi";
  Answer(IAction::CLAN_INFO, clan);
  Press("m_GoBtnEdit");
  Wait(0.5);
  // Opened and closed without a choice: the flag must stay 2005, as the request further down
  // shows.
  Press("Flag");
  Wait(0.5);
  Press("Close");
  Wait(0.5);
  // Spaces do count towards the length of the intro, so 101 of them are too many.
  Type("m_InputIntro", std::string(101, ' '));
  Sent();
  EXPECT_EQ(Refused("Save"), Told("LBL_CREATE_CLAN_DESC_NOTE", 100));
  Press("m_GoBtnRename");
  Wait(0.5);
  // Without its spaces the first has 5 characters, the second has 21. "Wolves" passes with 6, and
  // 20 is the upper end named in the founding screen.
  for (const char* name : {" 12345 ", "123456789012345678901"}) {
    Type("m_InputName", name);
    EXPECT_EQ(Refused("Save"), Label("LBL_CLAN_RENAME_NOTE")) << name;
  }
  Type("m_InputName", " Wolves ");
  Press("Save");
  EXPECT_EQ(Sent(), Texts{"313 [] [Wolves]"});
  // The number is the new balance of gems, not the price.
  Answer(IAction::CLAN_CHANGE_NAME, CommonVector({400}));
  EXPECT_EQ(user.gem, 400);
  EXPECT_EQ(Sent(), Texts{"305 [7]"});
  Wait(0.5);
  Type("m_InputIntro", "Ho");
  Press("Save");
  EXPECT_EQ(Sent(), Texts{"319 [2005] [Ho]"});
  Press("Close");
  Wait(0.5);
  // The edit screen has closed before this answer, and the record is still fetched.
  Answer(IAction::CLAN_CHANGE_AVATAR_INTRO, CommonVector());
  EXPECT_EQ(Sent(), Texts{"305 [7]"});
}

// ---- The clan's room

TEST_F(ClanTest, AMemberAsksForHisClanOnceHeIsHome) {
  const auto arrive = [this] {
    World::LoadScene("HomeScene");
    Wait(0.1);
    const auto sent = Sent();
    // Counted and not compared whole, because the home scene may send other requests of its own.
    return std::ranges::count(sent, "305 [7]");
  };
  // An id without a clan model: the membership is known and the record missing, so it is requested
  // once. With the model in place there is nothing to ask.
  user.clanId = kClan;
  EXPECT_EQ(arrive(), 1);
  Join(ClanRole::MEMBER);
  EXPECT_EQ(arrive(), 0);
}

TEST_F(ClanTest, ItsRoomShowsMembersMore) {
  const auto enter = [] {
    // Set before loading, since the scene asks for the clan's things according to the room.
    GameContext::Instance().roomType = RoomType::CLAN;
    World::LoadScene("RoomScene");
    Wait(0.1);
  };
  enter();
  EXPECT_FALSE(Shows("Boss") || Shows("m_GoBtnClanBoss"));
  EXPECT_EQ(Sent(), (Texts{"77", "331"}));  // as any room asks
  Join(ClanRole::MEMBER);
  GameContext::Instance().mClan->name = "Foxes";
  GameContext::Instance().mClan->avatar = 2005;
  enter();
  EXPECT_EQ(Sent(), (Texts{"77", "331", "317", "305 [7]"}));
  // The sign over the room does not appear with the scene but within the next second.
  EXPECT_FALSE(Shows("m_TextClanName"));
  Wait(1);
  EXPECT_EQ(TextOf("m_TextClanName"), "Foxes");
  // The first number says whether the beast is awake, 1 for yes; then come the attacks left and
  // their maximum, shown as 2/3.
  Answer(IAction::CLAN_BOSS_STATUS, ListCommonVector({{{1, 2, 3, 20}}, {{5, 0, 6}}}));
  EXPECT_TRUE(Shows("m_GoEffBoss"));
  Find("Boss")->GetComponent<Button>()->Click();
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextAttack"), Label("LBL_NUM_ATTACK_REMAIN") + ": 2/3");
  // Arrives while the beast's window is open, so both the glow in the room and the window have to
  // change.
  Answer(IAction::CLAN_BOSS_STATUS, ListCommonVector({{{2, 1, 3, 20}}, {{0, 0, 0}}}));
  EXPECT_FALSE(Shows("m_GoEffBoss"));
  EXPECT_EQ(TextOf("m_TextStatus"), Label("LBL_STATUS") + ": " + Label("LBL_CLOSE"));
}

// ---- Skills

class ClanSkillTest : public ClanTest {
 protected:
  ClanSkillTest() {
    Join(ClanRole::MEMBER);
    PlayerInventory::Instance().SetItemConsum(kCoin, 100);
  }
  // The second vector holds 0, with which the first reset costs nothing. Sent drops the request
  // made on opening, so tests see just what follows.
  void Open(const List<std::int64_t>& levels) {
    Screens::PopupClanSkill();
    Wait(0.5);
    Answer(IAction::CLAN_SKILL_STATUS, ListCommonVector({levels, {{0}}}));
    Sent();
  }
  // Skills count from 1, cells from 0. The cells come with the levels, so before that answer Find
  // throws.
  static void Tap(int skill) {
    Find("m_LstCellSkill", skill - 1)->GetComponentInChildren<Button>()->Click();
    Wait(0.5);
  }
  const List<std::int64_t> levels{10, 0, 4, -1, -1, -1, -1, -1, -1, -1};
};

TEST_F(ClanSkillTest, NoSkillShowsBeforeTheLevelsAreThere) {
  Screens::PopupClanSkill();
  Wait(0.5);
  EXPECT_THROW(Tap(1), std::runtime_error);
}

TEST_F(ClanSkillTest, ALevelIsBoughtWhereItReaches) {
  Open(levels);
  Tap(3);
  // The step from 4 to 5 costs 25 coins and 2500 gold.
  EXPECT_EQ(TextOf("m_TextCoin"), "25");
  EXPECT_EQ(TextOf("m_TextGold"), "2500");
  PlayerInventory::Instance().SetItemConsum(kCoin, 24);
  EXPECT_EQ(Refused("Upgrade"), Label("MSG_NOT_ENOUGH_CLAN_COIN"));
  // Now both are short, 24 coins and 2499 gold, and the gold is reported: it is checked first.
  // With exactly 25 and 2500 the purchase goes through.
  user.gold = 2499;
  EXPECT_EQ(Refused("Upgrade"), Label("MSG_NOT_ENOUGH_GOLD"));
  PlayerInventory::Instance().SetItemConsum(kCoin, 25);
  user.gold = 2500;
  Press("Upgrade");
  EXPECT_EQ(Sent(), Texts{"315 [3,1]"});
  auto raised = levels;
  raised[2] = 5;
  // First the bonuses, gold and coins each with the new total and the change, then the levels of
  // all skills and not just the raised one.
  Answer(IAction::CLAN_SKILL_UPGRADE,
         ListCommonVector({{{1, 0, -2500, 6, kCoin, 0, -25}}, raised}));
  EXPECT_EQ(user.gold, 0);
  EXPECT_EQ(TextOf("m_TextClass"), "+5");
  EXPECT_TRUE(Shows("textPoint"));
  Press("Quick");
  EXPECT_TRUE(Shows("m_GoQuick10"));
  EXPECT_FALSE(Shows("m_GoQuick15"));
  Press("QuickMax");
  EXPECT_EQ(Sent(), Texts{"315 [3,10]"});
}

TEST_F(ClanSkillTest, ALateAnswerFliesNoTextOverAnotherSkill) {
  Open(levels);
  Tap(3);
  Press("Upgrade");
  Press("Close");
  Wait(0.5);
  // The window now shows skill 2 while the answer is for skill 3. The flying text and the new
  // level must not appear here, so +0 stays.
  Tap(2);  // of level 0, which has no line
  auto raised = levels;
  raised[2] = 5;
  Answer(IAction::CLAN_SKILL_UPGRADE, ListCommonVector({{{}}, raised}));
  EXPECT_FALSE(Shows("textPoint"));
  EXPECT_EQ(TextOf("m_TextClass"), "+0");
}

TEST_F(ClanSkillTest, LockedAndFinishedSkillsAreNotForSale) {
  auto levels = this->levels;
  // A level above the maximum counts as finished and must not lead past the end of the skill's
  // levels.
  levels[0] = 12;  // of 10
  Open(levels);
  Tap(4);
  EXPECT_EQ(TextOf("m_TextClass"), Label("LBL_NOT_UNLOCK"));
  EXPECT_EQ(TextOf("m_TextCoin"), "--");
  EXPECT_TRUE(Shows("m_TextRequire"));
  EXPECT_FALSE(Shows("Upgrade") || Shows("Quick"));
  Press("Close");
  Wait(0.5);
  Tap(1);
  EXPECT_EQ(TextOf("m_TextTitleNow"), Label("LBL_CLAN_SKILL_LEVEL_MAX"));
  EXPECT_FALSE(Shows("Upgrade"));
}

TEST_F(ClanSkillTest, TheFirstResetIsFree) {
  Open(levels);
  // With no gems at all, any price would be refused, so the request proves that nothing is
  // charged.
  user.gem = 0;
  Press("Reset");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextPrice"), "0");
  // The window's own button has the same name as the one that opened it, and this press reaches
  // the window. A confirmation follows.
  Press("Reset");
  Wait(0.5);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"316"});
  // The coins spent come back: 100 and 150 make 250, and the total is taken as told.
  Answer(IAction::CLAN_SKILL_RESET, ListCommonVector({{{6, kCoin, 250, 150}}, levels}));
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kCoin), 250);
  Wait(4);
  user.gem = 999;
  Press("Reset");
  Wait(0.5);
  // The second reset has a price, which 999 gems don't cover; the refusal comes before any
  // confirmation.
  EXPECT_EQ(Refused("Reset"), Label("MSG_NOT_ENOUGH_GEM"));
}

// ---- Quests, contributions, activities

class ClanWorkTest : public ClanTest {
 protected:
  ClanWorkTest() { Join(ClanRole::MEMBER); }
  // Stars, seconds left, full length in hours, and 1 if it runs. A quest with no seconds left
  // counts as not started.
  static CommonVector Quest(int stars, int seconds, int hours) {
    return CommonVector({stars, seconds, hours, seconds > 0 ? 1 : 0, 10, 1, 500});
  }
  // Level and the next one of the house.
  void TellHouse(int level, int next) {
    Answer(IAction::CLAN_CONTRIBUTE_INFO,
           CommonVector({level, next, 50, 200, 3, 0, 4, 10, 500, 5000}));
  }
};

TEST_F(ClanWorkTest, AQuestsTimeRunsOnOutOfSight) {
  Screens::PopupClanQuest();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"324"});
  Answer(IAction::CLAN_LIST_QUEST, ListCommonVector({Quest(5, 7200, 8), Quest(2, 0, 1)}));
  Wait(1);
  // Eight hours are 28800 seconds; with 7200 left, 21600 have passed, which is three quarters.
  EXPECT_EQ(Bar("m_SliderTime"), 0.75f);
  EXPECT_TRUE(Shows("Start"));
  Press("Start");
  Press("m_GoBtnUpgrade");  // the first has all stars
  // Both go to the second quest, index 1: the first already runs and has all five stars.
  EXPECT_EQ(Sent(), (Texts{"351 [1]", "325 [1]"}));
  Press("LBL_CLAN_TOP");
  Wait(0.5);
  Sent();
  // The countdown must follow the clock and not the frames of its own tab. An hour later just
  // under one hour is left, and the list needs no new request.
  WallClock::Advance(3600);
  Press("LBL_CLAN_QUEST");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextCountdown").substr(0, 5), "00:59");
  EXPECT_EQ(Sent(), Texts());
  Press("LBL_CLAN_TOP");
  Wait(0.5);
  WallClock::Advance(3600);
  Press("LBL_CLAN_QUEST");
  Wait(3);
  // The time ran out while another tab was open. On return the list is asked for once, not again
  // in every frame of the three seconds.
  EXPECT_EQ(Sent(), Texts{"324"});
}

TEST_F(ClanWorkTest, AHouseThatHasGrownBringsNewQuestsEachTime) {
  Screens::PopupClanQuest();
  Wait(0.5);
  const auto go = [](std::string_view tab) {
    Press(tab);
    Wait(0.5);
  };
  go("LBL_CLAN_DEDICATION");
  // The first answer merely makes the level known; it is no growth, so the quests stay as they
  // are.
  TellHouse(1, 2);
  EXPECT_EQ(Bar("m_SliderExp"), 0.25f);
  EXPECT_EQ(Sent(), (Texts{"324", "327"}));
  go("LBL_CLAN_QUEST");
  EXPECT_EQ(Sent(), Texts());
  for (int level = 2; level <= 3; ++level) {
    go("LBL_CLAN_DEDICATION");
    Press("Contribute10");
    EXPECT_EQ(Sent(), Texts{"328 [10]"});
    Answer(IAction::CLAN_CONTRIBUTE, CommonVector());
    TellHouse(level, level + 1);
    // The detour over another tab must not use up the pending refresh, which belongs to the next
    // visit to the quests. Level 3 then shows that it works more than once.
    if (level == 2) {
      go("LBL_CLAN_TOP");
      EXPECT_EQ(Sent(), Texts{"329"});
    }
    go("LBL_CLAN_QUEST");
    EXPECT_EQ(Sent(), Texts{"324"}) << level;
  }
  go("LBL_CLAN_TOP");
  PbListUser contributors;  // the first has left the clan
  contributors.aUser = {Applicant(5, "Free"), Applicant(6, "Taken", 9)};
  Answer(IAction::CLAN_CONTRIBUTE_TOP, contributors);
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextName", 1), "Free");
  EXPECT_EQ(TextOf("m_TextName", 2), "Taken");
  go("LBL_CLAN_DEDICATION");
  TellHouse(5, 0);
  EXPECT_FALSE(Shows("Contribute1"));
  EXPECT_TRUE(Shows("m_GoMaxLevel"));
}

TEST_F(ClanWorkTest, ActivitiesFillBoxesAndPay) {
  Screens::PopupClanDynamic();
  Wait(0.5);
  const CommonVector gift({9, 1, 500}, {"Bob", "Checked in", "Done"});
  // Two boxes are full, and 150 of 200 points lie in the next. The gift's first number, 9, is the
  // id with which it is claimed.
  Answer(IAction::CLAN_DYNAMIC_STATUS, ListCommonVector({{{2, 150, 200}}, gift}));
  Wait(1);
  EXPECT_EQ(TextOf("m_TextBox"), "X2");
  EXPECT_EQ(Bar("m_SliderPoint"), 0.75f);
  Sent();
  Press("Receive");
  Press("m_GoBtnReceiveAll");
  Press("Box");
  // The id claims one gift and -1 all of them; the boxes have a command of their own and are
  // opened together, hence X0 after the answer.
  EXPECT_EQ(Sent(), (Texts{"348 [9]", "348 [-1]", "349"}));
  Answer(IAction::CLAN_DYNAMIC_REWARD_BOX, CommonVector());
  EXPECT_EQ(TextOf("m_TextBox"), "X0");
  // The goal is 0 here, so the share cannot be had by dividing; the bar has to show 0.
  Answer(IAction::CLAN_DYNAMIC_STATUS, ListCommonVector({{{0, 0, 0}}}));
  EXPECT_EQ(Bar("m_SliderPoint"), 0);
  // With no gift left another button stands in place of the active one; it sends nothing and
  // explains itself.
  EXPECT_EQ(Refused("m_GoBtnReceiveAllOff"), Label("MSG_NOT_ANYTHING_TO_RECEIVE"));
  Press("Detail");
  Answer(IAction::CLAN_DYNAMIC_DETAIL,
         ListCommonVector({CommonVector({1, 2, 1, 9}, {"Contribute"}),
                           CommonVector({1, 1, 2, 9}, {"Check in"})}));
  Wait(1);
  EXPECT_EQ(TextOf("m_TextPer", 0), "1/2");
  Press("CloseDetail");
  EXPECT_FALSE(Shows("m_ListDetail"));
}

}  // namespace
