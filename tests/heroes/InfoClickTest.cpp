/*
 * Checks where the info bubble opens for a button and that a tap closes it. The local place()
 * moves one button, opens the bubble, measures and dismisses it, so that each position starts with
 * none open.
 */
#include "engine/Controls.h"
#include "heroes/PopupInfoClick.h"
#include "shell/CanvasHelper.h"
#include "tests/support/ScreenTest.h"

namespace {

using InfoClickTest = ScreenTest;

TEST_F(InfoClickTest, TheBubbleStandsAboveItsButtonAndInsideTheScreen) {
  GameObject* button = GameObject::New("Button", CanvasHelper::GetCanvas());
  button->SetSize({60, 40});
  const auto place = [&](Vector2 at) {
    button->SetAnchoredPosition(at);
    PopupInfoClick::ShowUp(*button, "Name", "Description", "");
    const GameObject* bubble = Find("m_GoContextCal");
    const Vector2 found = bubble->AnchoredPosition(), size = bubble->Size();
    EXPECT_GT(size.y, 80);
    Wait(0.4);
    EXPECT_THROW(Find("m_TextInfo"), std::runtime_error);
    Press("m_TextDesc");  // a tap anywhere
    Wait(0.4);
    EXPECT_FALSE(FindObject("m_GoContextCal"));
    return std::pair{found, size};
  };
  EXPECT_EQ(place({0, 0}).first, (Vector2{0, 80}));
  const auto [high, size] = place({600, 300});
  // Seen from the middle, the screen ends at 640 and 360; the bubble stays 55 from the side and 10
  // from the top.
  EXPECT_EQ(high, (Vector2{640 - size.x / 2 - 55, 360 - size.y - 10}));
  EXPECT_EQ(place({-600, 0}).first.x, -640 + size.x / 2 + 55);
}

}  // namespace
