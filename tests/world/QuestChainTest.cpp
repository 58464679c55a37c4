// The main quests that the local server gives, from the first to the last.
#include <map>

#include "base/GameContext.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "localserver/Realm.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "net/IAction.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"
#include "world/PanelTutorialQuest.h"

namespace {

using Numbers = List<std::int64_t>;

// A borrowed request number lets the deed travel through the same socket as real requests. Its
// values are the quest's number and how often to do it.
constexpr int kDo = IAction::GIFT_CODE;  // here: does the deed of a quest so many times

// What a player does for each quest, with the number asked for in front.
const List<Numbers> kDeeds = {{IAction::TABLE_STATE, 1},
                              {IAction::LEVEL_STAT_UPGRADE},
                              {IAction::CHANGE_AUTO_SLOT},
                              {IAction::TABLE_STATE, 13},
                              {IAction::GACHA_SUM_STONE},
                              {IAction::SMITHY_UP_LEVEL},
                              {IAction::SMITHY_MAKE, 0},
                              {IAction::EQUIP_WEAPON},
                              {IAction::INIT_BOSS},
                              {IAction::SMITHY_UPGRADE},
                              {IAction::ITEM_EQUIPMENT_EQUIP},
                              {IAction::TABLE_STATE, 2},
                              {IAction::MARKET_BUY},
                              {IAction::PIECE_MONSTER_CRAFT},
                              {IAction::FARM_BUY_LAND},
                              {IAction::LUCKY_SPIN_ROTATE},
                              {IAction::LOTTERY_MINI_USE},
                              {IAction::PET_SUMMON},
                              {IAction::TOWER_ATTACK},
                              {IAction::DAILY_QUEST_RECEIVE},
                              {IAction::CHAT_CLAN_ACCEPT_MEMBER},
                              {IAction::ARENA_ATTACK},
                              {IAction::FRIEND_SEND_REQUEST},
                              {IAction::MAIL_COLLECT_BONUS},
                              {IAction::FARM_QUEST_RECEIVE},
                              {IAction::SMITHY_COMBINE},
                              {IAction::INIT_BOSS},
                              {IAction::TABLE_STATE, 3}};

// Where the tutorials of the first quests lead through a door that is closed at first.
const std::map<int, GoToFunction> kDoors = {{2, GoToFunction::SKILL_1},
                                            {5, GoToFunction::SUMMON},
                                            {8, GoToFunction::WEAPON},
                                            {9, GoToFunction::BOSS_KIM}};

// Plays against a local server that runs within the test. One socket signs in and asks, and the
// ear waits for each answer, so every step is finished before the next begins. The screens are
// only there to show whether they lead the player on.
class QuestChainTest : public ScreenTest {
 protected:
  QuestChainTest() : realm({NewFolder(), ProjectFolder() / "assets"}) {
    realm.On(kDo, [this](Player& player, const CommonVector& asked, Reply& reply) {
      // Quests are numbered from 1 and the list from 0. The number isn't checked, so it must be
      // between 1 and the size of kDeeds.
      const Numbers deed = kDeeds[asked.aLong[0] - 1];
      // The first number of a deed is the request it stands for, the rest are its values:
      // {TABLE_STATE, 13} is reported as TABLE_STATE with [13]. With nothing left to do the loop
      // doesn't run, but the answer is still sent, since Ask() waits for it.
      for (auto left = asked.aLong[1]; left > 0; --left)
        realm.Did(player, Int32(deed[0]), CommonVector(Numbers(deed.begin() + 1, deed.end())));
      reply.Add(CommonVector());
    });
    // Counts the screens that a quest may open and opens none. The return type is spelled out
    // because null alone wouldn't give a popup reference.
    const auto open = [this]() -> Ref<BasePopup> { return ++opened_, nullptr; };
    for (auto* way :
         {&Screens::PopupStats, &Screens::PopupWeapon, &Screens::PopupBag, &Screens::PopupHomeQuest,
          &Screens::PopupFriend, &Screens::PopupMail, &Screens::PopupWeaponCompose})
      Lead(*way, open);
  }
  // The connection is closed before the members go, while the server and the ear still exist.
  ~QuestChainTest() override { server->DisconnectSocket(); }

  // Sends a request and waits for the answer with the same id, so one call is a whole exchange.
  CommonVector Ask(int id, const Numbers& values = {}) {
    server->SendProto(id, PbMethodSerializer::Serialize(CommonVector(values)));
    const Bytes answer = ear.Await(id);
    return XSocket::parse<CommonVector>(&answer);
  }
  // The order matters: the session is known before connecting, and the login is sent only when the
  // connection has been confirmed. The player returned is the server's own record, so a test can
  // change it, such as its language, between requests.
  Player& SignIn() {
    Player& player = realm.AddPlayer("alice", "pw");
    player.user.name = "Alice01";
    auto& context = GameContext::Instance();
    context.m_Session = player.session;
    server->Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    server->LoginGame(player.user.username, 1, 0);
    const Bytes login = ear.Await(IAction::LOGIN_GAME);
    context.LogIn(XSocket::parse<PbLoginGame>(&login));
    context.mUserData->currTutorialId = -1;  // the quest line leads on by itself
    return player;
  }
  // Does what is left of it, and collects its reward.
  void Finish(const CommonVector& quest) {
    // The quest's values are status, id, done and needed. At 3 of 10 the deed is done 7 more
    // times; a quest that is ready needs none.
    Ask(kDo, {quest.aLong[1], quest.aLong[3] - quest.aLong[2]});
    // An empty answer means that nothing was collected. The assertion leaves only this method, so
    // the calling test goes on after a failure.
    ASSERT_FALSE(Ask(IAction::TUTORIAL_QUEST_RECEIVE).aLong.empty());
  }
  // Whether the player gets on from the quest line, or through that door.
  bool IsLed(int quest) {
    // Counter and manager are cleared first, or a screen or script of the quest before would pass
    // for guidance.
    opened_ = 0;
    TutorialManager::Instance().Reset();
    if (const auto door = kDoors.find(quest); door != kDoors.end())
      Utils::GoTo(door->second);
    else
      FindComponent<PanelTutorialQuest>()->ButtonCollectClick();
    // Either a screen was opened at once, or a script was started and has a step to do.
    return opened_ > 0 || TutorialManager::Instance().GetCurrentTutorialAction();
  }

  Realm realm;
  Ear ear;
  const Ptr<XSocket> server = Make<XSocket>();  // the screens' own requests are only noted

 private:
  int opened_ = 0;
};

TEST_F(QuestChainTest, EachQuestComesWithAnOpenDoorAndAWay) {
  Player& alice = SignIn();
  // The chain is walked with one player, so each round depends on the reward collected in the
  // round before.
  for (int number = 1; number <= Size(kDeeds); ++number) {
    SCOPED_TRACE(number);
    // The title is asked for in two languages and has to differ, so a missing translation that
    // falls back to the other one is noticed.
    alice.language = "KM";
    const std::string khmer = Ask(IAction::TUTORIAL_QUEST_STATUS).aString[0];
    alice.language = "VN";
    EnterScene();
    // The panel is put into a fresh scene in each round, because IsLed() clicks on the one it
    // finds there.
    Instantiate(Resources::Load<Template>("_QVEX/Home/Prefabs/PanelTutorialQuest"),
                FindObject("Canvas"));
    Frame();
    const auto quest = Ask(IAction::TUTORIAL_QUEST_STATUS);
    // A wrong number ends the test, since all later rounds would be off by the same amount.
    ASSERT_EQ(quest.aLong[1], number);
    EXPECT_FALSE(khmer.empty() || quest.aString[0].empty());
    EXPECT_NE(khmer, quest.aString[0]);
    // Tutorial quests without a door in kDoors are left out here; their guidance comes from
    // scripts that this player, stored as -1, no longer gets.
    if (number > QuestTutorialData::kLastTutorialQuest || kDoors.contains(number)) {
      EXPECT_TRUE(IsLed(number));
    }
    Finish(quest);
  }
  // After the last reward the status is 0: there is no further quest.
  EXPECT_EQ(Ask(IAction::TUTORIAL_QUEST_STATUS).aLong[0], 0);
}

TEST_F(QuestChainTest, WhatNobodyCouldDoAgainCountsBeforeItsQuest) {
  SignIn();
  // Does each later deed once while quest 1 is still the current one. Quest 1 is left out, as
  // Finish() does its deed in its turn.
  for (int number = 2; number <= Size(kDeeds); ++number) Ask(kDo, {number, 1});
  Numbers ready;
  CommonVector quest;
  while ((quest = Ask(IAction::TUTORIAL_QUEST_STATUS)).aLong[0] != 0) {
    // A quest that can be collected as soon as it comes has counted the early deed. The others
    // begin at their own time and are finished by doing what is left.
    if (StatusType{Int32(quest.aLong[0])} == StatusType::CAN_COLLECT)
      ready.push_back(quest.aLong[1]);
    Finish(quest);
  }
  // The deeds of these quests, such as buying land (15) or attacking the tower (19), count from
  // before. Those of the rest, such as buying in the market (13), must be done once the quest is
  // there.
  EXPECT_EQ(ready, (Numbers{6, 10, 11, 14, 15, 19, 21, 23, 24}));
}

}  // namespace
