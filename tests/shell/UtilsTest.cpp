/*
 * Checks the shell's helpers in two ways. Parsing, naming, merging and pricing are called directly
 * and compared with worked results, while buttons, counting texts and countdowns are built from
 * small templates on the canvas and watched as time is stepped. The widget tests look at states
 * halfway through, since much of what they guard is a second order that arrives before the first
 * has ended.
 */
#include "engine/Controls.h"
#include "engine/Template.h"
#include "engine/Tween.h"
#include "model/BonusModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemConsumable.h"
#include "model/ItemShardModel.h"
#include "model/ItemWeapon.h"
#include "model/UserDataModel.h"
#include "shell/CanvasHelper.h"
#include "shell/GameHelpers.h"
#include "shell/LibEvent.h"
#include "shell/TextAnimCount.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/GameItem.h"
#include "ui/items/PlayerAvatar.h"

namespace {

class UtilsTest : public ScreenTest {
 protected:
  // Builds the template under the canvas and lets one frame pass before the component is handed
  // out. T is looked up on the root object of the template.
  template <class T>
  static T* Make(std::string_view xml) {
    GameObject* object = Instantiate(Template::Parse("test", xml), CanvasHelper::GetCanvas());
    Frame();
    return object->GetComponent<T>();
  }
};

TEST_F(UtilsTest, CountsWithSuffixes) {
  // Parts are added up, so 1k500 is 1000 + 500 and 1m5k is 1000000 + 5000. Outer blanks are
  // ignored, text that does not fit the pattern gives 0 as a whole, and a value too large stops at
  // the greatest 64-bit number instead of wrapping.
  const std::pair<const char*, std::int64_t> cases[] = {
      {" 7 ", 7},
      {"2K", 2000},
      {"1k500", 1500},
      {"1m5k", 1005000},
      {"1b2m", 1002000000},
      {"+-5", 0},
      {"1.5k", 0},
      {"abc", 0},
      {"", 0},
      {"9999999q", std::numeric_limits<std::int64_t>::max()}};
  for (const auto& [text, value] : cases) EXPECT_EQ(Utils::CastStrToLong(text), value) << text;
}

TEST_F(UtilsTest, NamesFlagsAndSignInCodes) {
  for (const char* name : {"", "a(b", "reselect", "x*"})
    EXPECT_FALSE(Utils::IsOkName(name)) << name;
  EXPECT_TRUE(Utils::IsOkName("Update"));
  EXPECT_EQ(Utils::GetClanFlagInfo(Utils::MergeClanFlagId(12, 5)), (List<int>{12, 5}));
  // A known pair of PKCE: the challenge is the SHA-256 of the verifier in URL-safe Base64 without
  // padding.
  EXPECT_EQ(Utils::GenerateCodeChallenge("dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk"),
            "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM");
  EXPECT_EQ(Utils::GenerateCodeVerifier(64).size(), 64u);
  EXPECT_EQ(Utils::Selialize(-42), "\3-42");
  // The length goes before the text, low seven bits first, with the high bit set while more
  // follows. 300 is 2 * 128 + 44, so the bytes are 44 + 128 = 0xAC and then 2.
  EXPECT_EQ(Utils::Selialize(std::string(300, 'a')), "\xAC\2" + std::string(300, 'a'));
}

TEST_F(UtilsTest, SeasonsAndPicturesThatHaveNone) {
  // A number without a season gives an empty name but keeps its place, which is why the first text
  // begins with the separator.
  for (const auto& [seasons, text] :
       {std::pair{List<std::int32_t>{9, 1}, ", Mùa xuân"}, {{1, 3}, "Mùa xuân, Mùa thu"}, {{}, ""}})
    EXPECT_EQ(Utils::ConvertSeasonToString(seasons), text);
  const auto avatar = engine::Make<ItemAvatar>();
  avatar->m_Id = 1;
  EXPECT_TRUE(Utils::LoadSpriteItem(avatar));
  avatar->m_AvatarType = AvatarType::FRAME;
  EXPECT_FALSE(Utils::LoadSpriteItem(avatar));
}

TEST_F(UtilsTest, OnlyLikeThingsAreCountedTogether) {
  const auto item = []<class T>(Ptr<T> model, int key, int number) {
    model->m_ItemKey = key;
    model->m_Number = number;
    return Ptr<ItemsModel>(model);
  };
  using engine::Make;
  // The weapons share the key -1, so only m_Id can tell them apart.
  const auto weapon = [&](int id, int number) {
    const auto model = Make<ItemWeapon>();
    model->m_Id = id;
    return item(model, -1, number);
  };
  const List<Ptr<ItemsModel>> rewards = {item(Make<ItemConsumable>(), 7, 1),
                                         item(Make<ItemShardModel>(), 7, 5),
                                         item(Make<ItemConsumable>(), 9, 2),
                                         weapon(1, 10),
                                         item(Make<ItemConsumable>(), 7, 3),
                                         weapon(2, 20),
                                         weapon(1, 30)};
  List<std::int64_t> numbers;
  for (const auto& merged : Utils::MergeListItem(rewards)) numbers.push_back(merged->m_Number);
  // Things merge when both type and identity agree, in the order of first appearance: consumable 7
  // gives 1 + 3, shard 7 stays apart with 5, consumable 9 keeps 2, weapon 1 gives 10 + 30, weapon
  // 2 keeps 20.
  EXPECT_EQ(numbers, (List<std::int64_t>{4, 5, 2, 40, 20}));
  // The sums go into other objects; adding into the first reward itself would make this 4.
  EXPECT_EQ(rewards[0]->m_Number, 1);
}

TEST_F(UtilsTest, ARowShowsTheItemsOfAllRewardsInPlaceOfOldOnes) {
  GameObject* row = GameObject::New("row", CanvasHelper::GetCanvas());
  GameObject::New("old", row);
  const auto gold = BonusModel::ParseBonusPreview({1, 5, 2, 6});
  const auto gems = BonusModel::ParseBonusPreview({2, 7, 2, 8, 1, 9});
  LibEvent::ShowListGameItem({gold, gems}, row, true);
  List<int> keys;
  // No frame has passed since the call, so the old child must leave the row at once. If it
  // lingered, the loop would meet an object without a GameItem.
  for (const GameObject* cell : row->Children())
    keys.push_back(cell->GetComponent<GameItem>()->GetItemKeyItem());
  EXPECT_EQ(keys, (List<int>{9, 10, 10, 10, 9}));
}

// The price sums a*n*n + b*n + c over the next three levels, stopping at maxLevel. From level 4
// that is 70 + 95 + 124 = 289 for levels 5 to 7; from 9 only level 10 is left, 235; at the top the
// price is 1. Each level becomes a whole number before it is added: 0.5, 2 and 4.5 give 0 + 2 + 4
// = 6, not 7.
TEST_F(UtilsTest, PriceOfStatLevels) {
  StatEntity stat;
  stat.maxLevel = 10;
  const struct {
    List<float> formular;
    int level;
    std::int64_t price;
  } cases[] = {{{2, 3, 5}, 4, 289}, {{2, 3, 5}, 9, 235}, {{2, 3, 5}, 10, 1}, {{0.5f, 0, 0}, 0, 6}};
  for (const auto& c : cases) {
    stat.formular = c.formular;
    stat.level = c.level;
    EXPECT_EQ(MathUtil::GetGoldUpgrade(stat, 3), c.price) << c.level;
  }
}

TEST_F(UtilsTest, APressedButtonBouncesThenActs) {
  auto* button = Make<Button>(R"(<Button label="B" size="100 50" scale="0.8 0.8"/>)");
  int pressed = 0;
  // Adds 1 only if the button can be pressed again by the time the action runs, so the check below
  // covers the order as well as the call.
  Utils::ButtonPlayBounds(button, [&] { pressed += button->IsInteractable(); });
  Wait(0.1);
  EXPECT_FALSE(button->IsInteractable());
  Wait(0.15);
  EXPECT_EQ(pressed, 1);
  EXPECT_FLOAT_EQ(button->gameObject().LocalScale().x, 0.8f);
}

// The click falls into the growth from 0 to 0.8, and the screen switches the button off while the
// bounce is still running. The bounce must restore neither the half-grown scale nor the
// interactable state it found at the click.
TEST_F(UtilsTest, ABounceLeavesTheButtonAsItsScreenWantsIt) {
  auto* button = Make<Button>(R"(<Button label="B" size="100 50" scale="0 0"/>)");
  int pressed = 0;
  button->onClick.Add([&] { Utils::ButtonPlayBounds(button, [&] { ++pressed; }); });
  button->gameObject().AddComponent<ButtonBounds>();
  ScaleTo(&button->gameObject(), {0.8f, 0.8f}, 0.5f);  // it comes into its list
  Wait(0.1);
  button->Click();
  button->SetInteractable(false);
  Wait(0.6);
  EXPECT_EQ(pressed, 1);
  EXPECT_FALSE(button->IsInteractable());
  EXPECT_EQ(button->gameObject().LocalScale(), (Vector2{0.8f, 0.8f}));
}

TEST_F(UtilsTest, NumbersCountToTheNewestTarget) {
  auto* count = Make<TextAnimCount>(R"(<Text label="N"><also.TextAnimCount/></Text>)");
  const auto shown = [&] { return count->GetComponent<Text>()->GetText(); };
  count->SetData(100, 1);
  EXPECT_EQ(shown(), "100");
  // The first number was shown at once; from now on the text counts. After about a tenth of the
  // second, a tenth of the 50 has been added.
  count->SetData(150, 1);
  Wait(0.12);
  EXPECT_EQ(shown(), "105");
  count->SetData(300, 1);
  Wait(1.1);
  EXPECT_EQ(shown(), "300");
  count->SetData(400, 1);
  // Hiding the text ends the counting at its target, and a target set while hidden shows without
  // counting.
  count->SetActive(false);
  EXPECT_EQ(shown(), "400");
  count->SetData(500, 1);
  EXPECT_EQ(shown(), "500");
  count->SetActive(true);
  // A duration of 0 sets the text directly and does not become a counting target, so hiding leaves
  // 7 in place.
  count->SetData(7, 0);
  count->SetActive(false);
  EXPECT_EQ(shown(), "7");
  count->StopAnim();  // the target of the last counting
  EXPECT_EQ(shown(), "500");
}

TEST_F(UtilsTest, ACountdownKeepsTheTime) {
  auto* clock = Make<TextCountdown>(R"(<TextCountdown><Text name="m_TextTime"/></TextCountdown>)");
  const auto shown = [&] { return clock->m_TextTime->GetText(); };
  int ended = 0;
  clock->m_CountDownToZeroCb = [&] { ++ended; };
  clock->SetCountdownTime(3600, "", "<", ">");
  EXPECT_EQ(shown(), "<01:00:00>");
  Wait(600.5);
  EXPECT_EQ(shown(), "<00:50:00>");
  // One short frame while the clock moves by 1200 s. The remaining time must come from the clock,
  // 3000 - 1200 = 1800 s, and not from a sum of frames.
  World::Step(kFrame, 1200);  // the device slept
  EXPECT_EQ(shown(), "<00:30:00>");
  clock->SetCountdownTime(2, "", "", "s", true);
  Wait(1.05);
  EXPECT_EQ(shown(), "1s");
  // Goes well past the end to show that the text stays at 0 and the callback comes a single time.
  Wait(3);
  EXPECT_EQ(shown(), "0s");
  EXPECT_EQ(ended, 1);
  clock->SetCountdownTime(0, "over");
  EXPECT_EQ(shown(), "over");
  // The callback has the last word: the countdown must not write its own text over what the
  // callback has set.
  clock->m_CountDownToZeroCb = [&] { clock->SetText("gone"); };
  clock->SetCountdownTime(1);
  Wait(1.05);
  EXPECT_EQ(shown(), "gone");
}

}  // namespace
