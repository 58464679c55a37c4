/*
 * Checks the room parsing, the command time stamps and the friend list that GameContext holds.
 * Each test gets a context of its own and reads its public fields after the calls. The stamps are
 * measured against WallClock, which the test moves by hand, so no real time passes.
 */
#include "base/GameContext.h"
#include "model/BattleModel.h"
#include "model/UserModel.h"
#include "tests/support/EngineTest.h"

namespace {

constexpr int kFriendList = 331;

class GameContextTest : public EngineTest {
 protected:
  GameContext context;
};

TEST_F(GameContextTest, AShortRoomChangesNothing) {
  context.ParseRoom({1, 5, 3, 0, 1, 6});
  const auto room = [&] {
    return std::tuple(context.roomType, context.m_SubId, context.m_Channel, context.isBattle,
                      context.popupShow);
  };
  const auto before = room();
  EXPECT_EQ(before, std::tuple(RoomType::CAMPAIGN, 5, 3, true, PopupType::POPUP_WORLD_ARENA));
  // The sixth value is missing, so the parser throws. Reading the same fields again shows that
  // none was assigned before the throw.
  EXPECT_THROW(context.ParseRoom({0, 1, 1, 0, 0}), std::out_of_range);
  EXPECT_EQ(room(), before);
}

TEST_F(GameContextTest, ANewRoomKeepsTheBattleServer) {
  context.ParseRoom({1, 5, 3, 0, 1, 0});
  context.mBattle->SetServerInfo("battle.example", 7);
  context.ParseRoom({1, 6, 3, 0, 1, 0});
  EXPECT_EQ(context.mBattle->mHostGame, "battle.example");
  EXPECT_EQ(context.mBattle->mRoom->subId, 6);
}

TEST_F(GameContextTest, StampsOfCommandsExpire) {
  EXPECT_TRUE(context.ExpiredTimeCache(kFriendList));
  context.setDataCache(kFriendList, 60);
  WallClock::Advance(50);
  context.setDataCache(kFriendList, 5);  // only the time is new
  WallClock::Advance(60);
  // The second stamp, set at 50, renews the time but keeps the length of 60: at 110 it still
  // holds, at 111 it has run out.
  EXPECT_FALSE(context.ExpiredTimeCache(kFriendList));
  WallClock::Advance(1);
  EXPECT_TRUE(context.ExpiredTimeCache(kFriendList));
  EXPECT_EQ(context.getDataCache(kFriendList), nullptr);
  context.setDataCache(kFriendList, 60);
  // A stamp that lies in the future counts as expired.
  WallClock::Advance(-3600);
  EXPECT_TRUE(context.ExpiredTimeCache(kFriendList));
}

TEST_F(GameContextTest, AFriendStandsInTheListOnce) {
  for (const int id : {7, 8, 7}) {
    const auto user = Make<UserModel>();
    user->id = id;
    context.AddUserFriend(user);
  }
  EXPECT_EQ(context.m_UserFriend.size(), 2u);
  EXPECT_EQ(context.GetUserFriend(8)->id, 8);
  EXPECT_FALSE(context.GetUserFriend(9));
}

}  // namespace
