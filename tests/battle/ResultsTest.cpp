// How fights end for the player, fed answer 41.
#include "base/StaticData.h"
#include "model/BattleConfig.h"
#include "model/BattleModel.h"
#include "proto/ArenaMessages.h"
#include "shell/Screens.h"
#include "tests/battle/BattleRoom.h"
#include "ui/items/GameItem.h"

namespace {

using Texts = std::vector<std::string>;

class ResultsTest : public BattleRoomTest, public testing::WithParamInterface<Language> {
 protected:
  ResultsTest() {
    // A plain TEST_F has no parameter, and GetParam() would fail there. Only the tests run for
    // each language come past this line.
    if (!testing::UnitTest::GetInstance()->current_test_info()->value_param()) return;
    Speak(GetParam());
  }
  // A result as the server sends it. The key "boss_9_5" names room 9 and level 5, which the button
  // to fight again sends back. The seven numbers of the bonus are shown as two rewards.
  static PbEndGame Result(PopupType popup, bool isWin) {
    PbEndGame result;
    result.popupId = static_cast<int>(popup);
    result.battleKey = "boss_9_5";
    result.isWin = isWin;
    if (isWin) result.bonus = {1, 12'000, 2000, 6, 29, 5, 5};
    result.time = 31;
    result.perDame = isWin ? 100 : 62;
    result.star = isWin ? 2 : 0;
    result.info = Make<CommonVector>(List<std::int64_t>{isWin ? 30 : -12, 12});
    return result;
  }
  void End(const PbEndGame& result) {
    Answer(IAction::END_GAME, result);
    Wait(0.6);
  }
  // Since the last call.
  static int Warnings() {
    // Counted before the log is cleared, so each call starts from zero for the next.
    const int count = Size(Logged(LogLevel::WARNING));
    Log::Clear();
    return count;
  }
  static int Rewards() { return Find("m_Parent")->ChildCount(); }
};

// A suite of its own, so that its tests run once for each language while those of ResultsTest run
// once without any.
class EndsTest : public ResultsTest {};
INSTANTIATE_TEST_SUITE_P(Both, EndsTest, testing::Values(Language::VI, Language::KM));

TEST_P(EndsTest, ShowWhatTheServerTells) {
  const std::string language = GetParam() == Language::VI ? "" : "_km";
  auto& context = GameContext::Instance();
  for (const bool isWin : {true, false}) {
    const std::string ending = (isWin ? "_won" : "_lost") + language;
    // Who has lost is at home already.
    const auto room = isWin ? RoomType{9} : RoomType::HOME;
    context.roomType = room;
    for (const auto& [popup, name] :
         {std::pair{PopupType::POPUP_END_GAME, "god"}, {PopupType::POPUP_END_TOWER, "tower"}}) {
      // A fresh room for each popup puts `roomMode` back to 0. Otherwise the 5 that a won tower
      // leaves would be taken for the work of the next popup.
      context.mBattle->mRoom = Make<RoomModel>();
      End(Result(popup, isWin));
      Wait(1);
      SavePicture(name + ending);
      EXPECT_EQ(Rewards(), isWin ? 2 : 0);
      EXPECT_EQ(TextOf("m_Slider"), isWin ? "100%" : "62%");
      EXPECT_EQ(context.roomType, room);
      EXPECT_EQ(context.mBattle->mRoom->roomMode,
                isWin && popup == PopupType::POPUP_END_TOWER ? 5 : 0);
      EnterScene();
    }
    context.cacheArena = Make<PbBattleArena>();
    context.cacheArena->myInfo = Make<PbBattleArenaUserInfo>();
    *context.cacheArena->myInfo = {};
    context.cacheArena->myInfo->avatar = {0, 1};
    context.cacheArena->myInfo->name = "Alice";
    // Copied after the avatar and the name are set, so both sides of the arena have something to
    // show.
    context.cacheArena->oppInfo = Make<PbBattleArenaUserInfo>(*context.cacheArena->myInfo);
    Screens::PopupEndArena(Result(PopupType::POPUP_END_ARENA, isWin));
    Wait(1);
    SavePicture("arena" + ending);
    Press("ButtonHelp");
    Wait(1);
    SavePicture("arena_help" + ending);
    EnterScene();
  }
}

TEST_F(ResultsTest, AGodIsFoughtAgainOrLeft) {
  End(Result(PopupType::POPUP_END_GAME, true));
  Press("LBL_FIGHT_AGAIN");
  EXPECT_EQ(Sent(), Texts{"35 [9,5]"});
  Press("LBL_GO_HOME");
  EXPECT_EQ(Sent(), Texts{"37 [0]"});
}

TEST_F(ResultsTest, TheBeastOfAClanPaysByMail) {
  auto result = Result(PopupType::POPUP_END_GAME, false);
  result.battleKey = Format("boss_{0}_1", static_cast<int>(RoomType::CLAN_BOSS));
  End(result);
  EXPECT_TRUE(Find("MSG_REWARD_BY_MAIL"));
}

// A bad key leaves the rest as it is, and so does a fight of which nothing is known: the game was
// started anew since then.
TEST_F(ResultsTest, WhatIsMissingIsLoggedAlone) {
  // Warnings() counts from here on; what the fixture itself has logged must not be among them.
  Log::Clear();
  for (const auto popup : {PopupType::POPUP_END_GAME, PopupType::POPUP_END_TOWER}) {
    auto result = Result(popup, true);
    // There are no numbers after the word, so the key can't be read. That costs one warning for
    // each popup, and both rewards still appear.
    result.battleKey = "boss";
    End(result);
    EXPECT_EQ(Rewards(), 2);
    EnterScene();
  }
  // With nothing known of the fight, her own side is filled from the user model and the opponent's
  // side isn't made.
  GameContext::Instance().cacheArena = nullptr;
  EXPECT_EQ(Warnings(), 2);
  Screens::PopupEndArena(Result(PopupType::POPUP_END_ARENA, false));
  Frame();
  EXPECT_EQ(TextOf("m_TextName"), GameContext::Instance().mUser->screenName);
  EXPECT_EQ(TextOf("m_TextPoint"), "-12");
  EXPECT_FALSE(FindObject("p2"));
}

TEST_F(ResultsTest, WhoFallsGetsUpOrGoesHome) {
  auto fall = PbEndGame();
  fall.popupId = static_cast<int>(PopupType::POPUP_DEAD);
  BattleConfig::P_timeQuestRevive = 5;
  End(fall);
  SavePicture("dead");
  EXPECT_EQ(TextOf("m_TextTime"), "5");
  Wait(5);
  EXPECT_EQ(TextOf("m_TextTime"), "0");
  // The countdown stands at 0, but the question is still open: a press at this moment is sent as a
  // revival, and no refusal follows it.
  Press("LBL_REVIVE");
  Wait(3);
  EXPECT_EQ(Sent(), Texts{"25 [1]"});

  // Without item 26 the button is the one that is switched off. Pressing it sends nothing; when
  // the time is up, the way home is chosen for her.
  PlayerInventory::Instance().SetItemConsum(26, 0);
  End(fall);
  Press("m_GoButtonOff");
  EXPECT_EQ(TextOf("m_TextTime"), "5");
  Wait(7);
  EXPECT_EQ(Sent(), Texts{"25 [0]"});
}

}  // namespace
