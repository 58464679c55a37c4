// A new character: its hero, its name.
#include "base/LanguagesHelper.h"
#include "boot/PanelCreateCharacter.h"
#include "model/Point.h"
#include "model/PointModel.h"
#include "tests/support/ScreenTest.h"

namespace {

using Kaivern::Login::PanelCreateCharacter;
using Texts = std::vector<std::string>;

class CreateCharacterTest : public ScreenTest {
 protected:
  CreateCharacterTest() {
    PanelCreateCharacter::ShowUp();
    Wait(0.5);
  }
  // The numbers of the heroes, from left to right.
  static std::vector<int> Row() {
    std::vector<int> row;
    for (const GameObject* tab : FindObject("m_TfTab")->Children())
      row.push_back(tab->GetComponent<TabButton>()->GetButtonId());
    return row;
  }
};

// The row turns until the pressed hero is in the middle: from 1 2 3, pressing place 2 picks hero 3
// and gives 2 3 1. Place 0 then holds hero 2, so pressing it turns the row back.
TEST_F(CreateCharacterTest, TheChosenHeroStandsInTheMiddle) {
  EXPECT_EQ(Row(), (std::vector{1, 2, 3}));
  EXPECT_EQ(TextOf("m_TextNameHero"), "Nita");
  SavePicture("create_character");
  const auto press = [](int place) {
    FindObject("m_TfTab")->Child(place)->GetComponent<Button>()->Click();
    Wait(0.5);
  };
  press(2);
  EXPECT_EQ(Row(), (std::vector{2, 3, 1}));
  EXPECT_EQ(TextOf("m_TextNameHero"), "Bora");
  press(0);
  EXPECT_EQ(Row(), (std::vector{1, 2, 3}));
  EXPECT_EQ(TextOf("m_TextNameHero"), "Nita");
}

// Names of 6 and 24 characters go out, while 5 and 25 are refused with different toasts. The check
// on words minds the case: selector is refused, SELECTOR passes.
TEST_F(CreateCharacterTest, ANameHasToFit) {
  const struct {
    std::string name, toast;  // "" when it is sent
  } cases[] = {{"Alice", "MSG_CREATE_CHAR_NAME_ERROR_1"},
               {std::string(25, 'a'), "MSG_CREATE_CHAR_NAME_ERROR"},
               {"selector", "MSG_CREATE_CHAR_NAME_ERROR_2"},
               {"SELECTOR", ""},
               {std::string(24, 'a'), ""},
               {"Thạch1", ""}};
  for (const auto& [name, toast] : cases) {
    Press("LBL_SELECT");
    Wait(0.3);
    Find("name")->GetComponent<InputField>()->SetText(name);
    Press("LBL_OK");
    Wait(0.3);
    // Sent must return just what went out since the last call, or later names would find the
    // earlier ones in it.
    EXPECT_EQ(Sent(), toast.empty() ? Texts{"105 [2] [" + name + "]"} : Texts{});
    if (!toast.empty()) {
      EXPECT_EQ(TextOf("m_Text1"), Label(toast));
      Press("Close");
    }
    Wait(3);
  }
}

// Two stats go in and five values come out; those after the first must be 0, even with a 0 in the
// second list. EXPECT_EQ compares the floats exactly, with no tolerance around 0.2f.
TEST(RadarValuesTest, ArePartsOfTheGreatest) {
  const List<PointModel> stats{{-1, Point::ATTACK, 1500}, {-1, Point::MAGIC_ATTACK, 500}};
  EXPECT_EQ(PanelCreateCharacter::RadarValues(stats, {100, 0}), (List<float>{0.2f, 0, 0, 0, 0}));
}

}  // namespace
