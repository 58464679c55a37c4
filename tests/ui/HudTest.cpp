// What lies over the world: red dots, the bar of buttons, announcements, counters and bars.
#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "model/QuestTutorialData.h"
#include "model/UserModel.h"
#include "shell/CanvasHelper.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/NotifyManager.h"
#include "ui/UIController.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/motion/SliderController.h"
#include "ui/motion/SliderExp.h"
#include "ui/motion/SliderRunner.h"
#include "ui/popups/SlideMessage.h"

namespace {

// Elements are built on the canvas from small XML templates or prefabs, driven by staged server
// answers, setters, presses and passing frames, and then judged by what is active, written or
// placed where. Time moves only when a test calls Frame or Wait, so a check straight after a
// setter sees the state before any animation. GameContext, StaticData, the database records and
// the Screen are shared by the whole program, so what a test changes there can outlast it unless
// it is put back.
class HudTest : public ScreenTest {
 protected:
  static GameObject* Make(std::string_view xml) {
    return Instantiate(Template::Parse("Sample.xml", xml), FindObject("Canvas"));
  }
  template <class T>
  static Ref<T> Make(std::string_view xml) {
    // T cannot be deduced from the argument, so this call picks the plain overload above and does
    // not recurse.
    return Make(xml)->GetComponent<T>();
  }
};

TEST_F(HudTest, ARedDotShowsWhileItsKindWaits) {
  const struct {
    std::string_view kind;
    List<std::int64_t> waiting;
    bool shows;
  } cases[] = {
      {"MAIL", {0}, true},
      {"MAIL", {1}, false},
      {"NONE", {0, 1, 2, 3}, false},
      {"DAILY_EVENT", {7}, true},
      {"DAILY_EVENT", {9}, true},
      {"FRIEND", {15}, true},
      {"QUEST_HOME", {17}, true},
      {"NOTIFY_GROUP_EVENT", {19}, true},
      {"NOTIFY_GROUP_EVENT", {0}, false},
      {"ACHIEVEMENT_5", {25}, true},
      {"EVENT_COMMUNITY", {10001}, false},  // only the client itself may tell this one
  };
  // All rows feed one manager, so each list must displace the one before: MAIL shows with 0 and no
  // longer with 1, and the 19 of one group row must not light the dot in the next.
  for (const auto& c : cases) {
    GameObject* dot = Make(Format(
        R"(<NotifyController m_NotifyId="{0}"><Object name="m_GoNotify"/></NotifyController>)",
        c.kind));
    Answer(IAction::NOTIFY_STATUS, {c.waiting});
    Answer(IAction::NOTIFY_STATUS, {});  // tells nothing new
    EXPECT_EQ(dot->Child(0)->IsActive(), c.shows) << c.kind;
    Destroy(dot);
  }
  auto& waiting = NotifyManager::Instance();
  // The last row's answer still stands, which is why EVENT_COMMUNITY heads the expected log
  // although it is not added here. The kind without a name is printed as its number, and
  // EVENT_LIMIT_TIME lands in the client's own list.
  waiting.AddNewNotifyFromList(
      {NotifyOfType::ID_QUEST_D, NotifyOfType{99}, NotifyOfType::EVENT_LIMIT_TIME});
  waiting.PrintListNotification();
  waiting.PrintListNotificationClient();
  const auto log = Logged(LogLevel::INFORMATION);
  EXPECT_EQ(std::vector(log.end() - 2, log.end()),
            (std::vector<std::string>{"EVENT_COMMUNITY,ID_QUEST_D,99", "EVENT_LIMIT_TIME"}));
}

TEST_F(HudTest, TheDotOfAFoldedPanelIsSilentWhileThePanelIsOpen) {
  const auto dot = Make<NotifyController>(
      R"(<NotifyController m_NotifyId="NOTIFY_GROUP_FUNCTION"><Object name="m_GoNotify"/></NotifyController>)");
  const auto shows = [&] {
    Frame();
    return dot->gameObject().Child(0)->IsActive();
  };
  EXPECT_TRUE(shows());  // the first purchase has been made
  dot->SetShowNoti(false);
  EXPECT_FALSE(shows());
  dot->SetShowNoti(true);
  // An opening that is listed silences the dot even though SetShowNoti has just allowed it again.
  StaticData::m_ListEventOpening = {static_cast<int>(EventId::FIRST_PURCHASE)};
  EXPECT_FALSE(shows());
}

class BottomBarTest : public HudTest {
 protected:
  // In a room of that kind; answers how many buttons the bar has.
  int Enter(RoomType room, std::string_view script) {
    // The kind of room must be set before the scene and the bar are made, since it is what decides
    // the buttons.
    GameContext::Instance().roomType = room;
    EnterScene("Other", script);
    const auto bar = MakeFromPrefab<UIController>("Home/Prefabs/BottomBar", FindObject("Canvas"));
    CanvasHelper::SetPosition(bar.Get(), 0, -300);
    Frame();
    return static_cast<int>(std::ranges::count_if(
        bar->GetListBotButton(), [](const auto& button) { return button->IsActive(); }));
  }
};

// Clan and tower enter with the same script, so the fourth button can only come from the kind of
// room.
TEST_F(BottomBarTest, OnlyPlacesWithAMapHaveItsButton) {
  EXPECT_EQ(Enter(RoomType::CLAN, "RoomScene"), 4);
  EXPECT_EQ(Enter(RoomType::TOWER, "RoomScene"), 3);
  EXPECT_EQ(Enter(RoomType::HOME, "BaseScene"), 3);
}

TEST_F(BottomBarTest, AFeatureOpensOnceItIsUnlocked) {
  std::string opened;
  // Stands in for the real popup: it notes each opening and returns no object.
  Lead(Screens::PopupStats, [&] {
    opened += "stats ";
    return nullptr;
  });
  Enter(RoomType::HOME, "BaseScene");
  const auto feature =
      DbManager::GetInstance()->GetFeatureById(static_cast<int>(GoToFunction::SKILL_1));
  // This record is shared, so the old requirement is kept and put back at the end. With {1, 5}
  // level 4 is refused with a text naming the 5, and level 5 gets through.
  const auto before = std::exchange(feature->require, {1, 5});
  const auto press = [] {
    Press(Label("LBL_STATS"));
    Wait(0.3);
  };
  GameContext::Instance().mUser->level = 4;
  press();
  EXPECT_EQ(opened, "");
  EXPECT_TRUE(Contains(TextOf("m_Text1"), "5"));
  GameContext::Instance().mUser->level = 5;
  press();
  // With {2, 9} the main quest counts instead: the player is still at level 5, below 9, yet quest
  // 9 opens the feature.
  feature->require = {2, 9};
  StaticData::m_CurMainQuest->m_Id = 9;
  press();
  EXPECT_EQ(opened, "stats stats ");
  feature->require = before;
}

TEST_F(HudTest, ElementsKeepClearOfTheCutOuts) {
  const Vector2 before = Screen::Size();
  Screen::SetSize({2400, 1080});
  // Leaves out 90 pixels on the left and 60 at the top (1080 - 1020). The canvas has two pixels to
  // a unit here, hence the shift of 45 and -30.
  Screen::SetSafeArea({90, 0, 2310, 1020});
  GameObject* moved =
      Make(R"(<SafeAreaAdapter m_AnchorType="TOP_LEFT" anchor="top left" size="100 50"/>)");
  GameObject* widened =
      Make(R"(<SafeAreaAdapterPivot m_AnchorType="LEFT" anchor="left" pos="50 0" size="100 50"/>)");
  Frame();
  EXPECT_EQ(moved->AnchoredPosition(), (Vector2{45, -30}));
  // The left edge starts at 50 - 100 / 2 = 0 and stays there, while the width takes in the 45
  // units of the cut-out: 100 + 45.
  EXPECT_EQ(widened->Size(), (Vector2{145, 50}));
  EXPECT_EQ(widened->AnchoredPosition(), (Vector2{0, 0}));  // of its left edge now
  Screen::SetSafeArea({});
  Screen::SetSize(before);
}

TEST_F(HudTest, AnnouncementsRunOneBehindTheOther) {
  Answer(IAction::MSG_SLIDE, {{}, {"Máy chủ bảo trì lúc 23:00", "Chúc bạn chơi game vui vẻ"}});
  const auto slots = Ref<GameObject>(Find("m_Mask"))->GetComponentsInChildren<Text>();
  ASSERT_EQ(slots.size(), 2u);
  const auto place = [&](int slot) { return slots[slot]->gameObject().AnchoredPosition().x; };
  double open = 0;
  // The second slot rests at exactly 0 until its turn, so this loop ends on the frame in which it
  // sets off. The cap of 60 simulated seconds keeps a stuck strip from hanging the test.
  for (; place(1) == 0 && open < 60; open += 0.02) Frame(0.02f);
  // The end of the first text is its x plus its width; the tolerance is needed because places are
  // read only once per step.
  EXPECT_NEAR(place(0) + slots[0]->PreferredWidth(), -320, 2.1);
  SavePicture("announcement");
  Answer(IAction::MSG_SLIDE, {{}, {"Sau đó"}});
  const auto ticker = Ref(FindComponent<SlideMessage>());
  // Either slot may receive the new text. The clock runs on from the first loop, so the limit of
  // 30 below covers both.
  for (; slots[1]->GetText() != "Sau đó" && slots[0]->GetText() != "Sau đó" && open < 60;
       open += 0.02)
    Frame(0.02f);
  EXPECT_LT(open, 30);  // the strip has closed and opened again
  for (; ticker->isActive && open < 60; open += 0.02) Frame(0.02f);
  EXPECT_FALSE(ticker->IsActive());
}

TEST_F(HudTest, AShieldShowsBehindTheHealthAndShortensItWhereItGoesBeyond) {
  const auto info = Make<SliderBarInfo>(R"(
    <SliderBarInfo use="_Shared/Prefabs/Bar">
      <BattleSliderAnim name="m_SliderArmorUnder"><Slider name="slider"/></BattleSliderAnim>
    </SliderBarInfo>)");
  const auto sliders = info->gameObject().GetComponentsInChildren<Slider>();
  // Waits until the bars have settled, then rounds: the health in points, the shield bar as
  // thousandths of its length.
  const auto shown = [&] {
    Wait(10);
    return std::vector<int>{Truncate(sliders[0]->Value() + 0.5f),
                            Truncate(sliders[1]->Value() * 1000 + 0.5f)};
  };
  info->SetFirstData(1000);
  info->SetData(800, 0.8f, "");
  EXPECT_EQ(shown(), (std::vector{800, 800}));
  // Health 800 and shield 300 make 1100 of 1000, so the health bar gives up the extra 100 and the
  // shield bar is full. The health bar must jump to 700 at once, without a frame passing.
  info->InitDataNewArmor(300);
  EXPECT_EQ(sliders[0]->Value(), 700);
  EXPECT_EQ(shown(), (std::vector{700, 1000}));
  // Now 800 + 150 = 950 fits, so the health bar gets its full 800 back.
  info->InitDataNewArmor(150);
  EXPECT_EQ(shown(), (std::vector{800, 950}));
}

TEST_F(HudTest, ANewLevelFillsTheBarAndStartsOnTheNewScale) {
  const auto exp = Make<SliderExp>(R"(
    <SliderExp><Slider name="bar"/><Text name="textBarPercent"/></SliderExp>)");
  const auto* bar = exp->gameObject().GetComponentInChildren<Slider>();
  exp->SetMaxValue(100);
  exp->SetData(0, "0%");
  Wait(1);
  exp->SetMaxValue(250);
  exp->SetData(50, "20%");
  int frames = 0;
  // The bar first fills up on the old scale of 100; the maximum changes to 250 only when that is
  // done, and the value then restarts from 0.
  for (; bar->MaxValue() < 250 && frames < 99; ++frames) Frame();
  EXPECT_EQ(frames, 13);
  EXPECT_EQ(bar->Value(), 0);
  Wait(10);
  EXPECT_NEAR(bar->Value(), 50, 0.1);
}

TEST_F(HudTest, AProgressBarSparklesWheneverItMoves) {
  const auto progress = Make<SliderController>(R"(
    <SliderController><Slider name="m_Slider"/><Text name="m_TextValue"/>
      <Text name="m_MainTextValue" label="Main"/><ParticleEffect name="m_ParticleEffect" rate="99"/>
    </SliderController>)");
  const GameObject& sparks = *progress->gameObject().FindChild("m_ParticleEffect");
  // The second round proves that the sparks start again after they have gone out.
  for (const float value : {20.0f, 40.0f}) {
    progress->SetData(TypeSetSlider::EFFECT, SliderTextType::NUMBER, 100, value);
    Wait(0.3);
    EXPECT_TRUE(sparks.IsActive());
    Wait(10);
    EXPECT_FALSE(sparks.IsActive());
  }
  progress->SetMainNumber(3, true);
  Wait(0.3);
  // Comes only 0.3 seconds after the 3, so nothing the first call started may write over the 4.
  progress->SetMainNumber(4, false);
  Wait(1);
  EXPECT_EQ(TextOf("Main"), "4");
}

TEST_F(HudTest, ARunningSliderStopsAtItsEndInTime) {
  GameObject* bar = Make(R"(<Slider><Text/></Slider>)");
  auto* slider = bar->GetComponent<Slider>();
  auto* text = bar->Child(0)->GetComponent<Text>();
  SliderRunner runner(slider, text, 0.1f);
  // The target is cut to 1 before the run: half of the 0.1 seconds gives 50%, where an uncut 1.4
  // would give 70%. The second step passes the end, 0.11 in all, and must not overshoot.
  runner.RunSliderValue(1.4f);
  runner.UpdateSliderRunner(0.05f);
  EXPECT_EQ(text->GetText(), "50%");
  runner.UpdateSliderRunner(0.06f);
  EXPECT_EQ(slider->Value(), 1);
  EXPECT_EQ(text->GetText(), "100%");
}

TEST_F(HudTest, ACounterCountsToWhatThePlayerHas) {
  // The counter has to survive being made while there is no user, and pick the user up once it is
  // back.
  const auto user = std::exchange(GameContext::Instance().mUser, nullptr);
  user->gold = 1000;
  Make(R"(<AutoUpdateResource use="_Shared/Prefabs/Counter" m_ResouceType="GOLD"/>)");
  Wait(0.1);
  Logged();  // that nobody has signed in yet
  GameContext::Instance().mUser = user;
  Wait(0.4);
  EXPECT_EQ(TextOf("m_TextValue"), "1000");
  GameContext::Instance().mUser->gold = 2000;
  Wait(0.8);
  // Strict bounds on both sides show that the number is rolling: it has left 1000 and not yet
  // reached 2000.
  const auto halfway = ToInt64(TextOf("m_TextValue"));
  EXPECT_GT(halfway, 1000);
  EXPECT_LT(halfway, 2000);
  Wait(2);
  EXPECT_EQ(TextOf("m_TextValue"), "2000");
}

}  // namespace
