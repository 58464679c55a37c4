// Screens that tell about items or for how long something lasts.
#include <algorithm>

#include "base/LanguagesHelper.h"
#include "base/StaticData.h"
#include "config/DbManager.h"
#include "model/BonusModel.h"
#include "model/ItemAvatar.h"
#include "model/ItemEquipmentModel.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "shell/CanvasHelper.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupItemEquipmentInfo.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/PopupLoadingScene.h"
#include "ui/popups/PopupMonsterInfo.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/PopupShowBonusHasHero.h"
#include "ui/popups/Toast.h"

namespace {

class ItemPopupsTest : public ScreenTest {
 protected:
  // Find answers a missing object with std::runtime_error, which becomes false here, so a test can
  // ask for a part that may not be there. Exceptions of other kinds still pass through.
  static bool IsShown(std::string_view name) {
    try {
      return Find(name);
    } catch (const std::runtime_error&) {
      return false;
    }
  }
  // The list holds the same record count times, so a test can only count these items, not tell
  // them apart.
  static List<Ptr<Record>> Items(int count) {
    return List<Ptr<Record>>(static_cast<std::size_t>(count),
                             DbManager::GetInstance()->m_ListItemConsumable[0]);
  }
  static const Ptr<DbManager> Db() { return DbManager::GetInstance(); }
};

// Each case measures the time from the first frame after ShowUp until m_CloseButton can be found.
// The expected time doesn't simply grow with the length of the reward, and a reward with an
// unknown hero must offer the button at once instead of waiting for an item that never appears.
TEST_F(ItemPopupsTest, TheWaysToCloseComeWithTheLastItem) {
  const struct {
    List<std::int64_t> reward;
    double seconds;
  } cases[] = {{{1, 5}, 0.2},
               {{1, 5, 2, 5}, 0.1},
               {{1, 5, 2, 5, 4, 5, 15, 5, 6, 10, 5}, 0.16},
               {{5, 12345}, 0}};  // nobody knows this hero
  for (const auto& c : cases) {
    PopupShowBonus::ShowUp(c.reward, false, false);
    Frame();
    double seconds = 0;
    // The limit of one second ends the loop when the button never comes, so the comparison below
    // fails instead of the test hanging. Time is counted in whole frames, hence the tolerance of
    // one frame.
    for (; !IsShown("m_CloseButton") && seconds < 1; seconds += kFrame) Frame();
    EXPECT_NEAR(seconds, c.seconds, kFrame + 0.001) << Size(c.reward);
    EnterScene();
  }
}

TEST_F(ItemPopupsTest, ARevealMayRestAtAnItem) {
  const auto popup = PopupShowBonus::ShowUp(Items(40));
  int count = 0;
  // Called once for each item revealed; true makes the reveal rest there. Only the third call
  // gives true, so two seconds later the count is still 3, and after ResumeRevealBonus the other
  // 37 items pass without another rest.
  popup->m_CheckPauseReveal = [&](const Ptr<Record>&) { return ++count == 3; };
  Wait(2);
  EXPECT_EQ(count, 3);
  EXPECT_FALSE(IsShown("m_CloseButton"));
  popup->ResumeRevealBonus();
  Wait(0.25);
  EXPECT_EQ(count, 40);  // however many there are, it takes no longer
}

// No m_CheckPauseReveal is set, so ResumeRevealBonus comes while the reveal is running by itself.
// The extra call must not keep it from reaching its end.
TEST_F(ItemPopupsTest, ARevealThatIsAskedTwiceEndsAllTheSame) {
  const auto popup = PopupShowBonus::ShowUp(Items(2));
  Wait(1.05);  // the first item grows
  popup->ResumeRevealBonus();
  Wait(0.25);
  EXPECT_TRUE(IsShown("m_CloseButton"));
}

// In this reward a 5 is followed by one number, the hero, and a 6 by two, the last of which is
// shown on the item. So 6, 10, 4 and 6, 24, 2 give the items "4" and "2", while the heroes 1, 2
// and 3 are left for the big view.
TEST_F(ItemPopupsTest, HeroesOfARewardAreSeenInTurn) {
  PopupShowBonusHasHero::ShowUp(
      BonusModel::ParseBonusPreview({5, 1, 5, 2, 6, 10, 4, 5, 3, 6, 24, 2}), true);
  Wait(0.3);
  EXPECT_EQ(TextOf("item_0"), "4");
  EXPECT_EQ(TextOf("item_1"), "2");
  EXPECT_FALSE(IsShown("item_2"));
  const auto name = [](int hero) { return Db()->GetHeroModelById(hero)->m_HeroName; };
  EXPECT_EQ(TextOf("m_TextNameHero"), name(1));
  const auto popup = Ref(FindComponent<PopupShowBonusHasHero>());
  // The view goes round in a circle: back from the first hero leads to the last, 3, and forward
  // from there to 1 again.
  popup->ButtonPrevClick();
  EXPECT_EQ(TextOf("m_TextNameHero"), name(3));
  popup->ButtonNextClick();
  EXPECT_EQ(TextOf("m_TextNameHero"), name(1));
}

// The three kinds of item cover both texts, the description alone and the name alone. A box
// without a text must be left out, not shown empty.
TEST_F(ItemPopupsTest, WhatAnItemLacksHasNoField) {
  const struct {
    Ptr<ItemsModel> item;
    bool hasName, hasDescription;
  } cases[] = {{Db()->m_ListItemConsumable[0], true, true},
               {Db()->m_ListItemAvatar[0], false, true},
               {Db()->m_ListItemDameSkinModel[0], true, false}};
  for (const auto& [item, hasName, hasDescription] : cases) {
    PopupItemInfo::ShowUp(item);
    Wait(0.3);
    EXPECT_EQ(IsShown("m_GoBoxName"), hasName);
    EXPECT_EQ(IsShown("m_GoBoxDesc"), hasDescription);
    EnterScene();
  }
}

TEST_F(ItemPopupsTest, OnlyATapBesideTheWindowClosesIt) {
  const std::function<void()> ways[] = {
      [] { PopupItemInfo::ShowUp(Db()->m_ListItemConsumable[0]); },
      [] { PopupItemEquipmentInfo::ShowUp(Db()->GetItemEquipmentCopy(1)); },
      [] { PopupMonsterInfo::ShowUp(Db()->GetPetById(1)); }};
  for (const auto& open : ways) {
    open();
    Wait(0.5);
    Press("m_GoContent");
    Wait(0.5);
    EXPECT_TRUE(IsShown("m_GoContent"));
    // Press needs the name of a part, so the tap beside the window is given as a bare pointer
    // position. Down and up get a frame each, so that they are seen as two events.
    for (const bool down : {true, false}) {
      Input::PushPointer(0, {20, 360}, down);
      Frame();
    }
    Wait(0.5);
    EXPECT_FALSE(IsShown("m_GoContent"));
  }
}

TEST_F(ItemPopupsTest, AnAvatarIsPutOnByItsOwner) {
  const struct {
    bool owned, used, offersUse;
  } cases[] = {{true, false, true}, {true, true, false}, {false, false, false}};
  for (const auto& c : cases) {
    // The flags are set on a clone, so the avatar in the shared tables keeps its own state for
    // other tests.
    const auto avatar = CloneOf(Db()->m_ListItemAvatar[1]);
    avatar->m_IsHasItem = c.owned;
    avatar->m_IsUsing = c.used;
    PopupItemInfo::ShowUp(avatar)->SetActionAvatar(avatar);
    Wait(0.3);
    EXPECT_EQ(TextOf("m_TextTitle"), Label("LBL_AVATAR"));
    EXPECT_EQ(IsShown("m_GoTextUsing"), c.used);
    // An assertion that ends the test, because the press below needs the button. It is offered
    // only for an avatar that is owned and not yet in use.
    ASSERT_EQ(IsShown("m_ButtonAction1"), c.offersUse);
    if (c.offersUse) {
      Press("m_ButtonAction1");
      EXPECT_EQ(Sent(), std::vector<std::string>{"141 [0,2]"});
    }
    EnterScene();
  }
}

TEST_F(ItemPopupsTest, EquipmentRunsOutWhileItIsLookedAt) {
  for (const int left : {3, 0, -100}) {
    const auto hat = Db()->GetItemEquipmentCopy(1);
    hat->m_Id = 7;
    // m_TimeExpire is in seconds while the clock gives milliseconds. The cases are an item that
    // runs out while the popup is open, one that runs out at this moment and one that ran out long
    // ago.
    hat->m_TimeExpire = WallClock::Milliseconds() / 1000 + left;
    // The popup's effect is read back from the inventory by the id 7, so the hat has to be held
    // there as well.
    PlayerInventory::Instance().SetItemEquipmentModels({hat});
    const auto popup = PopupItemEquipmentInfo::ShowUp(hat);
    bool isTold = false;
    popup->m_CbCountdownToZero = [&] { isTold = true; };
    popup->SetAction([] {});
    Wait(1);
    // With 3 seconds left the button is still there after one second and gone after four. The
    // callback belongs to the moment of running out, so it stays silent for a hat that had no time
    // left when the popup opened.
    EXPECT_EQ(IsShown("m_ButtonAction1"), left > 0);
    Wait(3);
    EXPECT_EQ(isTold, left > 0);
    EXPECT_EQ(TextOf("m_TextTime"), Label("LBL_EXPIRED"));
    EXPECT_FALSE(IsShown("m_ButtonAction1"));
    EXPECT_TRUE(PlayerInventory::Instance().GetItemEquipmentById(7)->m_IsExpired);
    EnterScene();
  }
}

TEST_F(ItemPopupsTest, WaysToAnItemOpenAfterTheFirstQuests) {
  const auto popup = PopupItemInfo::ShowUp(Db()->m_ListItemConsumable[0]);
  Wait(0.3);
  for (const int quest : {11, 12, 13}) {
    // One popup serves all three quests, since ButtonShowHowToGet goes by the quest that is
    // current when it is called. 12 is the first that opens the ways.
    StaticData::m_CurMainQuest->m_Id = quest;
    popup->ButtonShowHowToGet();
    Wait(0.3);
    EXPECT_EQ(IsShown("textNameFunc"), quest >= 12);
  }
}

TEST_F(ItemPopupsTest, APurchaseKeepsToItsLimits) {
  const auto price = Db()->GetItemConsumableCopy(10);
  price->m_Number = 30;
  const auto popup = PopupBuyItemNew2::ShowUp(Db()->m_ListItemConsumable[0], price, 7, 100, 30);
  const auto shown = [] {
    return TextOf("m_TextNumNeedBuy") + " for " + TextOf("m_GameItemPrice");
  };
  Wait(0.3);
  EXPECT_EQ(shown(), "1 for 30");
  // The choice starts at 1, so three steps make 4, for 4 * 30 = 120. Five more would make 9 but
  // stop at the limit of 7, and taking away 10 stops at 1, never at 0.
  for (int i = 0; i < 3; ++i) popup->OnButtonPlus(1);
  EXPECT_EQ(shown(), "4 for 120");
  popup->OnButtonPlus(5);
  EXPECT_EQ(shown(), "7 for 210");
  popup->OnButtonMinus(10);
  EXPECT_EQ(shown(), "1 for 30");
  // This price alone is beyond 32 bits, and twice as much is 6000000000, so the total has to be
  // reckoned in 64 bits throughout.
  popup->SetData(Db()->m_ListItemConsumable[0], price, 7, 3'000'000'000);
  popup->OnButtonPlus(1);
  EXPECT_EQ(shown(), "2 for 6000000000");
}

TEST_F(ItemPopupsTest, ASceneAppearsOnceItsBarIsFull) {
  const auto screen = PopupLoadingScene::ShowUp("TestScene");
  const auto bar = Ref(Find("slider")->GetComponent<Slider>());
  int frames = 0;
  float reached = 0;
  // The reference to the screen turns false once the screen is gone, which ends the loop; 99
  // frames are the limit if it stays. The bar goes with the screen, so its value is read before
  // each frame and the last one is kept.
  for (; screen && frames < 99; ++frames) {
    reached = bar->Value();
    Frame();
  }
  EXPECT_GE(reached, 0.99f);
  EXPECT_NEAR(frames, 27, 1);
}

class ToastTest : public ItemPopupsTest {
 protected:
  // The texts of the toasts that come up, in seconds of a whole number.
  static std::vector<std::string> Collect(int seconds) {
    std::vector<std::string> texts;
    // Looks first and then lets a second pass, so a toast that is up at the start is noted too. A
    // text already noted is not added again, however long it stands.
    for (int i = 0; i <= seconds; ++i) {
      for (const Text* text : CanvasHelper::GetCanvasTopMost()->GetComponentsInChildren<Text>())
        if (text->gameObject().Name() == "m_Text1" &&
            std::ranges::count(texts, text->GetText()) == 0)
          texts.push_back(text->GetText());
      Frame(1);
    }
    return texts;
  }
};

TEST_F(ToastTest, ItGoesByItselfAndTells) {
  const auto toast = Toast::ShowUpToast("Hello", TypeToastText::TOAST_DEFAULT);
  bool isGone = false;
  toast->m_CbDone = [&] { isGone = true; };
  Wait(1.2);
  EXPECT_EQ(TextOf("m_Text1"), "Hello");
  EXPECT_FALSE(isGone);
  Wait(0.15);
  EXPECT_TRUE(isGone);
  EXPECT_FALSE(toast);
  const auto empty = Toast::ShowUp("", TypeToastText::TOAST_DEFAULT);
  Frame();
  EXPECT_FALSE(empty);
}

TEST_F(ToastTest, ACountdownTellsTheTimeNowAndThen) {
  if (!FindComponent<CooldownShowToast>())
    GameObject::New("Countdown")->AddComponent<CooldownShowToast>();
  // The numbers hold the seconds and the strings the message, in which {0} gives way to the time
  // left. The single brace after it must come through as plain text.
  Answer(IAction::COUNTDOWN_MSG, {{600}, {"{0} {"}});
  const auto told = Collect(600);
  // Ends the test on a wrong count, because told[24] is read below.
  ASSERT_EQ(told.size(), 25u);
  EXPECT_EQ(told[0], "10 " + Label("LBL_MINUTE") + " {");
  EXPECT_EQ(told[24], "1 " + Label("LBL_SECOND") + " {");
  Answer(IAction::COUNTDOWN_MSG, {{40}, {"{0}"}});
  Answer(IAction::COUNTDOWN_MSG, {{900}, {"{0}"}});  // takes the place of the running one
  EXPECT_EQ(Collect(3), std::vector<std::string>{"15 " + Label("LBL_MINUTE")});
}

}  // namespace
