// Who leads, tab by tab.
#include "battle/challenge/PopupRank.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;
using enum RankingTab;

class RankingTest : public ScreenTest {
 protected:
  static PbUser Player(const std::string& name, int rank, std::int64_t points) {
    PbUser user;
    user.name = name;
    user.rank = rank;
    user.pointRank = points;
    user.avatar = {0, 1, 1, 1};
    return user;
  }
  // The second player has rank 0 and no points, so a list also holds someone without a place.
  static PbListUser Players(const std::string& first) {
    PbListUser list;
    list.aUser = {Player(first, 1, 1'500'000), Player("Nobody", 0, 0)};
    return list;
  }
  static void Tap(std::string_view tab) {
    Press(tab);
    Wait(0.5);
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(RankingTest, ALateAnswerBelongsToItsTab) {
  // The last tab has a number that the enumeration doesn't name; the popup has to open with it all
  // the same.
  PopupRank::ShowUp({TAB_LEVEL, TAB_CLAN, RankingTab{99}});
  Wait(0.5);
  Tap("Bang hội");
  EXPECT_EQ(Sent(), (Texts{"421 [1]", "421 [3]"}));
  Answer(IAction::RANKING_STATUS, Players("Sokha"));
  Wait(0.5);
  // The answer with players belongs to the level tab, while the clan tab is open. It is kept
  // without being shown.
  EXPECT_FALSE(Shows("item_0") || Shows("cellMyRank"));
  PbListClan clans;
  clans.clan.emplace_back().name = "Lotus";
  clans.clan[0].rank = 1;
  Answer(IAction::RANKING_STATUS, clans);
  Wait(0.5);
  EXPECT_EQ(TextOf("textName"), "Lotus");
  EXPECT_TRUE(Shows("textNone"));
  Tap("Cấp");
  EXPECT_EQ(TextOf("textName"), "Sokha");
  EXPECT_EQ(TextOf("textPower"), "1.5M");
  // Going back takes the kept answer, so no third request is sent.
  EXPECT_EQ(Sent(), Texts());
}

TEST_F(RankingTest, OneTabNeedsNoStripAndAPlayerHasAProfile) {
  std::string opened;
  // Stands in for the profile screen and notes whose profile was asked for. It opens nothing, so
  // the ranking stays in front.
  Lead(Screens::PopupProfileUser, [&](const auto& user, ProfileMode) {
    opened = user->screenName;
    return nullptr;
  });
  PopupRank::ShowUp({TAB_TOWER});
  auto list = Players("Sokha");
  list.myInfo = Make<PbUser>(Player("Alice", 57, 3));
  Answer(IAction::RANKING_STATUS, list);
  Wait(1);
  EXPECT_FALSE(Shows("goScrollTab"));
  // Her own rank is shown although 57 isn't in the list of players.
  EXPECT_TRUE(Find("57"));
  Press("item_0");
  EXPECT_EQ(opened, "Sokha");
}

}  // namespace
