/*
 * Checks the helpers shared across the game: short amounts, stat lines, screen padding, lists and
 * event payloads. Some tests set up shared tables or the screen first.
 */
#include <gtest/gtest.h>

#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "net/ReconnectData.h"

namespace {

TEST(SharedUtils, AmountsAreShort) {
  // Shortening starts at 10000 and rounds to one decimal, dropping a zero: 12250 gives 12.3K,
  // 12960 gives 13K. The unit is chosen before rounding, hence 1000K for 999999. Negative amounts
  // stay as they are.
  const std::pair<std::int64_t, std::string> amounts[] = {
      {9999, "9999"},     {10000, "10K"},    {12250, "12.3K"}, {12345, "12.3K"},
      {12960, "13K"},     {999999, "1000K"}, {1000000, "1M"},  {1500000, "1.5M"},
      {-50000, "-50000"}, {2000000000, "2B"}};
  for (const auto& [value, text] : amounts) EXPECT_EQ(SharedUtils::FormatA(value), text);
  // With true, the amount is cut to whole units instead of rounded.
  EXPECT_EQ(SharedUtils::FormatA(12960, true), "12K");
  EXPECT_EQ(SharedUtils::FormatA(999999, true), "999K");
  EXPECT_EQ(SharedUtils::FormatThousandSeperator(-1234567), "-1.234.567");
  EXPECT_EQ(SharedUtils::FormatThousandSeperator(-123), "-123");
}

TEST(SharedUtils, StatLinesNameGainsAndLosses) {
  for (const auto& [id, name] : {std::pair(905, "Attack"), std::pair(906, "Speed")}) {
    const auto row = Make<PointInfoModel>();
    row->id = id;
    row->name = name;
    row->donvi = "%";
    DbManager::GetInstance()->pointInfos.Add(row);
  }
  EXPECT_EQ(SharedUtils::GetDescPoint({905, 0, 906, 3}), "Attack 0%\nSpeed +3%");
  // An id without a row still takes up its line, which stays empty.
  EXPECT_EQ(SharedUtils::GetDescPoint({999, 1, 905, 0}), "\nAttack 0%");
  // Compares old with new: 905 falls from 10 to 7, and 906, missing from the old list, counts as 0
  // and gains 3.
  const auto changes = SharedUtils::GetDescPoint({905, 10}, {905, 7, 906, 3});
  EXPECT_EQ(changes.gains, List<std::string>{"Speed +3%"});
  EXPECT_EQ(changes.losses, List<std::string>{"Attack -3%"});
}

TEST(SharedUtils, CutOutsReachIntoTheCanvasWhereTheyAre) {
  Screen::SetSize({1600, 800});
  Screen::SetSafeArea({160, 80, 1360, 680});
  // The canvas is 0.9 of the screen. The safe area leaves 160 left, 80 right, 80 above and 40
  // below, which become 144, 72, 72 and 36.
  const PaddingInfo padding = SharedUtils::CalculateSafePadding(1440, 720);
  Screen::SetSafeArea({});
  EXPECT_EQ((std::vector{padding.m_Left, padding.m_Right, padding.m_Top, padding.m_Bottom}),
            (std::vector<float>{144, 72, 72, 36}));
}

TEST(SharedUtils, Lists) {
  EXPECT_EQ(SharedUtils::ConvertListToString(List<std::string>{"", "a"}), "[,a]");
  List<int> list{1, 2, 3};
  SharedUtils::ShuffleList(list);
  // An exact order can be expected only while the random numbers start the same and are drawn in
  // this sequence.
  EXPECT_EQ(list, (List<int>{2, 3, 1}));
  EXPECT_EQ(SharedUtils::RandomListValue(List<int>{5, 6}), 5);
  list = {1};
  SharedUtils::ShuffleList(list);
  EXPECT_EQ(SharedUtils::RandomListValue(list), 1);
  EXPECT_EQ(SharedUtils::RandomListValue(List<int>()), 0);
}

TEST(SharedUtils, EventPayloadsAreReadAsWhatTheyAre) {
  const Bytes bytes = SharedUtils::ObjectToByteArray(ReconnectData(2, 1, 30));
  EXPECT_EQ(SharedUtils::ByteArrayToObject<ReconnectData>(bytes)->maxAttempts, 30);
  EXPECT_THROW(SharedUtils::ByteArrayToObject<PointInfoModel>(bytes), std::exception);
  EXPECT_THROW(SharedUtils::ByteArrayToObject<ReconnectData>(bytes.substr(0, bytes.size() / 2)),
               std::exception);
}

}  // namespace
