// Screens on which the player chooses: how many, which potion, which pet.
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Template.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "tests/ui/PetPicker.h"
#include "ui/items/CellMonsterAndPet.h"
#include "ui/popups/PopupInputNumItem.h"
#include "ui/popups/PopupRegisterItem.h"
#include "ui/tutorial/HandTutorial.h"

namespace {

using Texts = std::vector<std::string>;

// Item keys. The slots and the requests name a potion by its key, as in "27 [0,14]".
constexpr int kPotion = 12, kOtherPotion = 14;

class PickersTest : public ScreenTest {
 protected:
  static Ptr<ItemConsumable> Held(int key, int number) {
    const auto item = DbManager::GetInstance()->GetItemConsumableCopy(key);
    item->m_Number = number;
    return item;
  }
  // A popup that is gone leaves an empty reference, so that is checked before IsShow is asked.
  static bool IsOpen(const Ref<BasePopup>& popup) { return popup && popup->IsShow(); }
  // Runs a frame before it looks, so that the toast can come up; a call therefore also moves the
  // time on.
  static bool IsToasted(std::string_view key) {
    Frame();
    return TextOf("m_Text1") == Label(key);
  }
};

// The choice starts at 1 and is held down by both the stock and the limit: with 30 held and a
// limit of 12, "+10" gives 11 and a second one 12 instead of 21. With nothing held it starts and
// stays at 0.
TEST_F(PickersTest, NobodyTakesMoreThanHeldOrAllowed) {
  const struct {
    int held, limit;
    Texts presses;
    std::string shown;
  } cases[] = {{3, 100, {"+10"}, "3"},  {3, 100, {"+10", "-10"}, "1"},
               {30, 12, {"+10"}, "11"}, {30, 12, {"+10", "+10"}, "12"},
               {3, 2, {"+10"}, "2"},    {0, 100, {"+10"}, "0"}};
  for (const auto& c : cases) {
    const auto item = Held(kPotion, c.held);
    const auto popup = PopupInputNumItem::ShowUp(item);
    std::string chosen;
    popup->SetLimitOpenPerTurn(c.limit);
    // A number is noted only if it comes with the very item that was put in, so a wrong item shows
    // as an empty text below.
    popup->SetActionSelectCb([&](const Ptr<ItemsModel>& picked, int number) {
      if (picked == item) chosen = Decimal(number);
    });
    Wait(0.5);
    for (const auto& button : c.presses) Press(button);
    EXPECT_EQ(TextOf("textNumItemSelect"), c.shown) << c.held;
    Press("btnOk");
    // Zero is refused: the callback isn't called, a toast gives the reason and the popup stays
    // open for another try. Any other number is handed over and closes it.
    const bool isRefused = c.shown == "0";
    EXPECT_EQ(chosen, isRefused ? "" : c.shown);
    // The toast is looked for only after a refusal, since the condition before it settles the
    // other cases.
    EXPECT_TRUE(!isRefused || IsToasted("MSG_NUMBER_HAVE_TO_MORE_THAN_0"));
    Wait(0.5);
    EXPECT_EQ(IsOpen(popup), isRefused);
    EnterScene();
  }
}

// The settings keep two numbers for each slot, the threshold in percent and the key of the potion,
// with 0 for an empty slot. {60, 12, 30, 0} means potion 12 below 60% in slot 0 and nothing in
// slot 1. The constructor gives every test fresh settings and five of each potion.
class QuickSlotTest : public PickersTest {
 protected:
  QuickSlotTest() {
    GameContext::Instance().mUserSetting = Make<UserSettingsModel>();
    PlayerInventory::Instance().SetItemConsumModels({Held(kPotion, 5), Held(kOtherPotion, 5)});
  }
  static List<std::int64_t>& Slots() { return GameContext::Instance().mUserSetting->slotItem; }
  // The threshold handed to the popup is read from the settings here, so a test has to fill Slots
  // before it opens a slot.
  static Ref<PopupRegisterItem> Open(int slot) {
    const auto popup = PopupRegisterItem::ShowUp(slot, Int32(Slots()[2 * slot]));
    Wait(0.5);
    return popup;
  }
  // By its place in the list, which begins with the better one.
  static void Tap(int potion) { Press(potion == kOtherPotion ? "item_0" : "item_1"); }
};

// Saving always asks for the threshold with 28, and with 27 for another potion only if taps have
// changed the choice. A tap on the potion already chosen drops it, which asks for key 0, while
// choosing the other one and coming back asks for nothing more than 28.
TEST_F(QuickSlotTest, OnlyWhatHasChangedIsAskedFor) {
  constexpr int kRemove = -1;
  const struct {
    int inSlot;
    List<int> taps;
    Texts asked;
    bool closesWithThreshold;
  } cases[] = {{kPotion, {}, {"28 [0,60]"}, true},
               {kPotion, {kPotion}, {"27 [0,0]", "28 [0,60]"}, false},
               {kPotion, {kOtherPotion}, {"27 [0,14]", "28 [0,60]"}, false},
               {kPotion, {kOtherPotion, kPotion}, {"28 [0,60]"}, true},
               {kPotion, {kRemove}, {"28 [0,60]"}, false},
               {0, {}, {"28 [0,60]"}, false},
               {0, {kPotion}, {"27 [0,12]", "28 [0,60]"}, false}};
  for (const auto& c : cases) {
    Slots() = {60, c.inSlot, 30, 0};
    const auto popup = Open(0);
    for (const int tap : c.taps) tap == kRemove ? Press("LBL_REMOVE") : Tap(tap);
    Press("m_ButtonClickSave");
    EXPECT_EQ(Sent(), c.asked);
    // 55 differs from the 60 that was asked for, which proves that the settings take the server's
    // value and not the popup's own. No answer to 27 is given, so the potion in the settings stays
    // as it was.
    Answer(IAction::CHANGE_AUTO_SLOT, {{0, 55}, {}});
    EXPECT_TRUE(IsToasted("MSG_SETTING_SUCCESS"));
    EXPECT_EQ(Slots(), (List<std::int64_t>{55, c.inSlot, 30, 0}));
    Wait(0.5);
    // The answer about the threshold closes the popup only where the potion in the slot is the one
    // chosen at the end as well.
    EXPECT_EQ(IsOpen(popup), !c.closesWithThreshold) << c.inSlot;
    EnterScene();
  }
}

// The girl asks to choose what may lie there already.
TEST_F(QuickSlotTest, ALessonTakesNoPotionOut) {
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_USE_HP);
  Slots() = {60, kPotion, 30, 0};
  Open(0);
  // Outside the lesson this tap would drop the potion and ask for "27 [0,0]". During it the choice
  // stands, and only the threshold is sent.
  Tap(kPotion);
  Press("m_ButtonClickSave");
  EXPECT_EQ(Sent(), Texts{"28 [0,60]"});
  TutorialManager::Instance().Reset();
}

TEST_F(QuickSlotTest, LateAnswersCountAndLeaveTheOtherSlotOpen) {
  Slots() = {60, kPotion, 30, kOtherPotion};
  const auto choose = [](int potion) {
    const auto popup = Open(0);
    Tap(potion);
    Press("m_ButtonClickSave");
    return popup;
  };
  auto popup = choose(kOtherPotion);
  // This answer carries all four numbers of the settings and closes the popup that was waiting for
  // it.
  Answer(IAction::CHANGE_ITEM_SLOT, {{60, kOtherPotion, 30, kOtherPotion}, {}});
  Wait(1);
  EXPECT_FALSE(IsOpen(popup));
  // The popup is closed by now, yet the threshold must still reach the settings.
  Answer(IAction::CHANGE_AUTO_SLOT, {{0, 75}, {}});
  EXPECT_EQ(Slots(), (List<std::int64_t>{75, kOtherPotion, 30, kOtherPotion}));

  // Closed by hand before either answer has come. Both then arrive while the popup of slot 1 is
  // open, and since they concern slot 0 they must not close it.
  choose(kPotion)->ClosePopup();
  Wait(1);
  popup = Open(1);
  EXPECT_EQ(TextOf("m_TextInfo"), Format(Label("LBL_USE_WHEN_MP_BELOW"), 30));
  Answer(IAction::CHANGE_ITEM_SLOT, {{75, kPotion, 30, kOtherPotion}, {}});
  Answer(IAction::CHANGE_AUTO_SLOT, {{0, 75}, {}});
  Wait(1);
  EXPECT_TRUE(IsOpen(popup));
}

TEST_F(QuickSlotTest, TheTutorialSetsHalf) {
  Slots() = {60, 0, 30, 0};
  // Without the lesson the button for the tutorial is hidden, and an empty slot has no preview to
  // find.
  EXPECT_FALSE(Open(0)->GetButtonTutorial()->IsActive());
  EXPECT_ANY_THROW(Find("m_ItemPreview"));
  EnterScene();
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_USE_HP);
  const auto popup = Open(0);
  popup->GetCellFirst()->Click();
  // The hand is put on the popup's button first. After 1.5 seconds the threshold is still 60%, so
  // it takes the drag to bring it to 50%.
  HandTutorial::LoadHandWithAction(popup->GetButtonTutorial(), 0, 0, nullptr, true);
  Wait(1.5);
  EXPECT_EQ(TextOf("m_TextTrigger"), "60%");
  Drag("m_TextTrigger", {150, 0});
  EXPECT_EQ(TextOf("m_TextTrigger"), "50%");
  popup->GetButtonSave()->Click();
  EXPECT_EQ(Sent(), (Texts{"27 [0,14]", "28 [0,50]"}));
}

TEST_F(QuickSlotTest, AnEntryWithItsTextTellsOfTapsAnywhere) {
  auto& entry = *Instantiate(Resources::Load<Template>("Popup/Prefabs/ItemCellRegister"),
                             CanvasHelper::GetCanvas())
                     ->GetComponent<ItemCellRegister>();
  const auto potion = Held(kPotion, 3);
  int taps = 0;
  entry.SetData(potion);
  // Counts only taps that bring the same potion object. One press on the description and one on
  // the background must give exactly 2, so neither may be lost or reported twice.
  entry.itemClickCB = [&](const auto& tapped) { taps += tapped == potion; };
  Press(potion->m_ItemDesc);
  Press("m_ImgBgr");
  EXPECT_EQ(taps, 2);
}

class PetsTest : public PickersTest {
 protected:
  // A clone, so the pet in the tables keeps its own health. Health is out of 100, and a pet with 0
  // is the one the picker refuses.
  static Ptr<PetModel> Pet(int id, int health) {
    const auto pet = CloneOf(DbManager::GetInstance()->GetPetById(id));
    pet->m_PetType = PetType::ANIMAL;
    pet->m_HP = health;
    pet->m_MaxHP = 100;
    return pet;
  }
};

TEST_F(PetsTest, OnePetIsPicked) {
  const List<Ptr<PetModel>> pets{Pet(1, 40), Pet(2, 0), Pet(3, 100)};
  PlayerInventory::Instance().SetPetModels(pets);
  auto& popup = PetPicker::Open(PetType::ANIMAL, 3);
  Wait(0.5);
  // Reads the marks from the test's own list. This works because the inventory and the picker
  // share these pet objects, so a mark set by the picker shows here.
  const auto marked = [&] {
    List<int> ids;
    for (const auto& pet : pets)
      if (pet->m_Selected) ids.push_back(pet->m_Id);
    return ids;
  };
  EXPECT_EQ(marked(), List<int>{3});
  Press("item_0");
  EXPECT_EQ(marked(), List<int>{1});
  EXPECT_EQ(TextOf("m_TextSliderValue"), "40/100");
  Press("m_GoBtnSkill");
  EXPECT_EQ(TextOf("m_TextSkillDesc"), pets[0]->m_SkillDesc());
  // Pet 2 has no health, so the press brings a toast and the choice stays with pet 1, as Picked
  // shows further down.
  Press("item_1");
  EXPECT_TRUE(IsToasted("MSG_NEED_TAKE_CARE_PET"));
  int told = 0;
  // Stands in for the info screen: it notes the pet and gives back no screen. A long press must
  // lead there even for the pet that can't be picked.
  Lead(Screens::PopupMonsterAndPetInfo, [&](const Ptr<PetInfo>& info, auto) {
    told = info->m_PetModel->m_Id;
    return nullptr;
  });
  Find("item_1")->GetComponent<CellMonsterAndPet>()->OnClickLongViewInfo();
  EXPECT_EQ(told, 2);
  EXPECT_EQ(popup.Picked(), 1);
  Press("LBL_REMOVE");
  EXPECT_EQ(marked(), List<int>());
  EXPECT_EQ(popup.Picked(), 0);
  EXPECT_ANY_THROW(Find("m_GoBoxInfo"));
  EnterScene();
  EXPECT_EQ(PetPicker::Open(PetType::ANIMAL, 4).Picked(), 0);  // not held
}

// What the card offers: care, and stars claimed or still to come.
TEST_F(PetsTest, ACardOffersWhatIsDue) {
  const auto made = [] {
    return Instantiate(Resources::Load<Template>("Monster/Prefabs/CellMonsterAndPet"),
                       CanvasHelper::GetCanvas())
        ->GetComponent<CellMonsterAndPet>();
  };
  // One card serves all the cases, so SetData must also take away what the case before has left on
  // it.
  auto& cell = *made();
  std::string told;
  cell.SetClickCbTakeCare([&](const auto&) { told += "care "; });
  cell.SetClickCbReceiveStar([&](const auto&, const auto& star) { told += star ? "star " : ""; });
  cell.SetClickCbViewInfo([&](const auto&) { told += "view "; });
  // FindObject gives null for a missing part where Find would throw, and a part that is there but
  // switched off counts as not shown.
  const auto shown = [](std::string_view name) {
    const GameObject* part = FindObject(name);
    return part && part->IsActive();
  };
  // The number of stars a pet has is the index of its next bonus: with 2 stars the card offers
  // coming[2]. With 3 there is none to come, and only a star already waiting is shown.
  const auto& coming = DbManager::GetInstance()->GetConfigPetAndMonster()->bonusStar;
  using Mode = TypeShowPopupAnimalInfo;
  // A waiting star goes before a coming one, and of {20, 5} the first is offered. Care is offered
  // at 40 of 100 but not at full health. In PREVIEW neither appears, and the card of a pet that
  // isn't owned answers no tap.
  const struct {
    int health, stars;
    List<std::int32_t> waiting;
    bool isOwned;
    Mode mode;
    std::string bonus, taps;
  } cases[] = {{40, 0, {20, 5}, true, Mode::UPGRADE, "+20", "care star view "},
               {100, 2, {}, true, Mode::UPGRADE, "+" + Decimal(coming[2]), "star view "},
               {100, 3, {}, true, Mode::UPGRADE, "", "view "},
               {100, 3, {7}, true, Mode::UPGRADE, "+7", "star view "},
               {40, 0, {20}, true, Mode::PREVIEW, "", "view "},
               {40, 0, {}, false, Mode::PREVIEW, "", ""}};
  for (const auto& c : cases) {
    const auto pet = Pet(1, c.health);
    pet->m_NumStar = c.stars;
    pet->m_LstBonusStar = c.waiting;
    cell.SetData(Make<PetInfo>(pet, c.isOwned), PetType::ANIMAL, c.mode);
    Frame();
    // Emptied before the presses, which follow the order of the words in taps: care, star, then
    // the card itself.
    told.clear();
    if (shown("m_GoTakeCare")) Press("m_GoTakeCare");
    EXPECT_EQ(shown("m_ImgButtonBonusStar") ? TextOf("m_TextBonusStar") : "", c.bonus);
    if (shown("m_ImgButtonBonusStar")) Press("m_ImgButtonBonusStar");
    Press(c.isOwned ? "m_ImgBgr" : "m_GoLock");
    EXPECT_EQ(told, c.taps) << c.health << " " << c.stars;
  }
}

}  // namespace
