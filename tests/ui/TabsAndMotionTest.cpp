/*
 * Tests a tab bar, an element that slides between two markers and a dropped item that jumps out
 * and vanishes. Each test builds its object from an XML template, lets time pass with Wait and
 * then checks places or what callbacks have noted. The tab tests collect their notes in told,
 * where a clicked tab leaves its id and the callback without an argument leaves a 0.
 */
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "model/ItemConsumable.h"
#include "tests/support/EngineTest.h"
#include "ui/items/ItemDrop.h"
#include "ui/lists/TabManager.h"
#include "ui/motion/TranslateController.h"

namespace {

using Numbers = std::vector<int>;

class TabsTest : public EngineTest {
 protected:
  TabManager& Make(std::string_view attributes) {
    GameObject* bar = Instantiate(Template::Parse("Bar", Format(R"(<TabManager {0}>
        <TabButton name="m_LstButtonTab" m_ButtonTabId="1"><Object name="m_GoOn"/><Object name="m_GoOff"/></TabButton>
        <TabButton name="m_LstButtonTab" m_ButtonTabId="2"><Object name="m_GoOn"/><Object name="m_GoOff"/></TabButton>
        </TabManager>)",
                                                                attributes)));
    auto& tabs = *bar->GetComponent<TabManager>();
    // Both callbacks are set before the first frame, so anything the bar told at its start would
    // show up in told.
    tabs.m_TabClickCb = [this](int id) { told.push_back(id); };
    tabs.SetActionTabAllClick([this] { told.push_back(0); });
    Frame();
    return tabs;
  }
  void Click(TabManager& bar, int tab) {
    // Tab ids count from 1 and the list from 0.
    bar.GetListButtonTab()[tab - 1]->ButtonTabClick();
    Wait(0.3);  // it bounces first
  }
  static Numbers On(const TabManager& bar) {
    Numbers on;
    for (const auto& tab : bar.GetListButtonTab())
      if (tab->IsOn()) on.push_back(tab->GetButtonId());
    return on;
  }
  Numbers told;
};

TEST_F(TabsTest, OneTabIsOnAndASecondClickTellsNothingNew) {
  auto& bar = Make("");
  Click(bar, 2);
  Click(bar, 2);
  EXPECT_EQ(On(bar), Numbers{2});
  // The reset makes the bar forget the open tab, so the next click on 2 is told again.
  bar.ResetTab();
  Click(bar, 2);
  Click(bar, 1);
  EXPECT_EQ(On(bar), Numbers{1});
  EXPECT_EQ(told, Numbers({2, 0, 2, 1}));
}

TEST_F(TabsTest, ASecondClickClosesATabThatMayBeOff) {
  auto& bar = Make("m_AllowAllTabOff=\"true\"");
  Click(bar, 2);
  Click(bar, 2);
  // Closing the open tab tells -9999 in place of an id.
  EXPECT_EQ(told, Numbers({2, -9999}));
  EXPECT_EQ(On(bar), Numbers());
}

TEST_F(EngineTest, AnElementSlidesBetweenItsMarkers) {
  GameObject* made = Instantiate(Template::Parse("Slide", R"(<TranslateController>
      <also.AnimUITranslate/>
      <Object name="m_GoTranslate" pos="7 7"/>
      <Object name="m_GoPoint1" pos="-100 0"/><Object name="m_GoPoint2" pos="50 20"/>
      </TranslateController>)"));
  auto& slide = *made->GetComponent<TranslateController>();
  made->GetComponent<AnimUITranslate>()->m_TranslateController = &slide;
  const auto place = [&] { return made->Child(0)->AnchoredPosition(); };
  // The element has left its own place for the first marker and still rests there after 1.05 s.
  // Another 0.6 s is enough to bring it to the second.
  Wait(1.05);
  EXPECT_EQ(place(), Vector2(-100, 0));
  Wait(0.6);
  EXPECT_EQ(place(), Vector2(50, 20));

  int done = 0;
  slide.SetCbOnCompleteShow([&] { ++done; });
  slide.MakeTranslateShow(0.5f, Ease::LINEAR);
  // A show jumps to the first marker at once, without waiting for a frame.
  EXPECT_EQ(place(), Vector2(-100, 0));
  Wait(0.6);
  EXPECT_EQ(place(), Vector2(50, 20));
  EXPECT_EQ(done, 1);
  slide.MakeTranslateShow(0.5f, Ease::LINEAR);
  // The hide comes while the show is still running and must replace it. If both went on, the show
  // would end last, at 0.5 s, and leave the element at the second marker.
  slide.MakeTranslateHide(0.2f, Ease::LINEAR);
  Wait(0.6);
  EXPECT_EQ(place(), Vector2(-100, 0));
}

TEST_F(EngineTest, AnItemJumpsOutLandsAndGoes) {
  // The item destroys itself at the end, and a Ref can still be asked about it then, while a plain
  // pointer would dangle.
  Ref<GameObject> drop = Instantiate(Template::Parse("Drop", R"(<ItemDrop>
      <SpriteRenderer name="m_SpriteIcon"/><Object name="m_GoShadow"/></ItemDrop>)"));
  const auto potion = Make<ItemConsumable>();
  potion->m_ItemKey = 12;
  drop->GetComponent<ItemDrop>()->SetData(potion, 3, 4);
  EXPECT_EQ(drop->LocalScale(), Vector2());
  EXPECT_TRUE(drop->Child(0)->GetComponent<SpriteRenderer>()->sprite);
  Wait(0.25);
  // In mid jump the item is above its target height of 4, and the shadow waits for the landing.
  EXPECT_GT(drop->Position().y, 4);
  EXPECT_FALSE(drop->Child(1)->IsActive());
  Wait(0.3);
  // The landing place may differ by up to 1 to either side of 3, so x is checked loosely.
  EXPECT_NEAR(drop->Position().x, 3, 1);
  EXPECT_NEAR(drop->Position().y, 4.05f, 0.05f);
  EXPECT_EQ(drop->LocalScale(), Vector2(1, 1));
  // One full turn is kept as 360 and not brought back to 0.
  EXPECT_EQ(drop->LocalRotation(), 360);
  EXPECT_TRUE(drop->Child(1)->IsActive());
  Wait(1);
  EXPECT_FALSE(drop);
}

}  // namespace
