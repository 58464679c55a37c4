// The altar, as the local server plays it.
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

// Plays against the local server, so a press is followed by waiting for its real answer.
class SummonGameTest : public GameStory {
 protected:
  static constexpr int kCharm = 39;

  // Adds up every kind of upgrade stone, since a draw may yield different ones.
  static std::int64_t Stones() {
    std::int64_t sum = 0;
    for (const auto& stone : PlayerInventory::Instance().GetListItemConsumByType(
             static_cast<int>(ItemType::ITEM_STONE_UP_WEAPON)))
      sum += stone->m_Number;
    return sum;
  }
};

TEST_F(SummonGameTest, TheVeteranDrawsUntilTheLevelRises) {
  const Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  const auto stones = Stones();
  Screens::PopupSummon();
  ear.Await(IAction::GACHA_STATUS);
  Wait(1);
  int draws = 0;
  // The loop condition is tested before the limit, so ten draws may pass; an eleventh would fail
  // the test.
  for (; !FindObject("m_GoNotifyRw"); ++draws) {
    ASSERT_LT(draws, 10);
    Press(FindObject("m_GoButtonX10Item") ? "m_GoButtonX10Item" : "m_GoButtonX10Gem");
    ear.Await(IAction::GACHA_SUM_STONE);
    Wait(6);
    Press("m_ButtonReceive");
    Wait(0.5);
  }
  EXPECT_EQ(Stones(), stones + 100);
  EXPECT_EQ(TextOf("m_TextPer"), "0/200");
  Press("m_GoNotifyRw");
  ear.Await(IAction::GACHA_REWARD_STONE);
  session.SummonGachaPiece(10);
  EXPECT_EQ(Await<ListCommonVector>(IAction::GACHA_SUM_PIECE).aVector[1].aLong[1], 10);
  session.SummonGachaPieceAds();
  ear.Await(IAction::GACHA_SUM_PIECE_ADS);
  // The ad draw and the level's reward have just been used up, so asking again brings only a
  // toast.
  for (const auto refused : {&XSocket::SummonGachaPieceAds, &XSocket::GetBonusGachaStone}) {
    (session.*refused)();
    ear.Await(IAction::MSG_TOAST);
  }

  // Signing in anew loads the state the server kept, which shows that the draws weren't counted in
  // the client alone.
  SignIn(veteran);
  EXPECT_EQ(Stones(), stones + 100);
  EXPECT_EQ(PlayerInventory::Instance().GetNumberItemConsum(kCharm), 5);
}

}  // namespace
