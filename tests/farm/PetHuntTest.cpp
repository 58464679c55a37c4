// The pet hunt: aiming, throwing, and throws that nobody answers.
#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "farm/pets/MapHuntInfo.h"
#include "farm/pets/PopupPetHunt.h"
#include "farm/scene/PetAnim.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;
constexpr int kBall = 87, kSilverBall = 106;

// A throw is a press, the request 142, and an answer that the test gives itself, so it decides how
// long the hunt hangs between them. The request's numbers are the count of throws, the kind of
// ball (0 for the first, 1 for the silver one) and the id of the pet that is meant, or 0 when none
// is in reach.
class PetHuntTest : public ScreenTest {
 protected:
  void Open(int balls = 20) {
    PlayerInventory::Instance().SetItemConsum(kBall, balls);
    PlayerInventory::Instance().SetItemConsum(kSilverBall, balls);
    Screens::PopupPetHunt();
    Wait(0.4);
    // Every pet is put far out of reach and stopped, so a throw means nobody until a test places a
    // pet near the ring.
    for (const auto& pet : Pets()) Place(*pet, 5000);
  }
  static const List<Ref<PetHuntMoveController>>& Pets() {
    return FindComponent<MapHuntInfo>()->GetListPetInMap();
  }
  // So far from the middle of the ring; it stays there.
  static void Place(PetHuntMoveController& pet, float distance) {
    // Stopped first, or it would walk away from the distance that the test relies on. The distance
    // holds only until the ring is moved.
    pet.isMoving = false;
    pet.gameObject().SetPosition(Find("iconScope")->Position() + Vector2{distance, 0});
  }
  static int IdOf(const Ref<PetHuntMoveController>& pet) {
    return pet->petAnim->GetPetModel()->m_Id;
  }
  // Drops steps from the front until the wanted one is current. The step must be part of this
  // tutorial, or the list would run empty and there would be nothing left to erase.
  static void GoOnTo(int step) {
    auto& tutorial = TutorialManager::Instance();
    tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_PET_HUNT);
    auto& steps = *tutorial.GetCurrentTutorial();
    while (!tutorial.IsAt(step)) steps.erase(steps.begin());
  }
  static bool Shows(std::string_view name) { return FindObject(name) != nullptr; }
};

TEST_F(PetHuntTest, TheRarerTheFewer) {
  Open();
  EXPECT_EQ(Size(Pets()), 22);
  for (const auto& pet : Pets()) {
    const auto& model = *pet->petAnim->GetPetModel();
    EXPECT_EQ(model.m_ShowSummon, 1);
  }
  const auto panda = DbManager::GetInstance()->GetPetById(4)->m_NameItem;
  // The name carries a number within its kind, so a panda with 1 but none with 2 shows how few
  // there are.
  EXPECT_TRUE(Shows("PetHunt_" + panda + "_ID_4_Idx_1"));
  EXPECT_FALSE(Shows("PetHunt_" + panda + "_ID_4_Idx_2"));
}

TEST_F(PetHuntTest, TheNearestWithinReachIsMeant) {
  Open();
  const float reach = Find("iconScope")->Size().x;
  const auto& first = Pets().front();
  const auto& last = Pets().back();
  // Both are within reach and only one unit apart, so the choice must go by distance and not
  // merely by being in reach.
  Place(*first, reach - 2);
  Place(*last, reach - 1);
  Press("buttonHuntX1");
  EXPECT_EQ(Sent(), Texts{"142 [1,0," + Decimal(IdOf(first)) + "]"});
  // While the answer is awaited, the ring and the buttons are gone, so no second throw can be
  // made.
  EXPECT_FALSE(Shows("iconScope"));
  EXPECT_FALSE(Shows("goBoxAction"));

  // Refused: all is as before, and this time nothing is near.
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"-"}));
  EXPECT_TRUE(Shows("goBoxAction"));
  // One unit beyond the ring's width is already too far, and the pet's id in the request becomes
  // 0.
  Place(*first, reach + 1);
  Place(*last, reach + 1);
  Press("buttonHuntX1");
  EXPECT_EQ(Sent(), Texts{"142 [1,0,0]"});
  // A miss: it tells only the balls, 19 left of 20 after one was thrown.
  Answer(142, CommonVector({6, kBall, 19, -1}));
  Frame();
  EXPECT_FALSE(Shows("pet"));
  Wait(0.6);
  EXPECT_TRUE(Shows("iconScope"));
}

TEST_F(PetHuntTest, TheRingStaysOnTheScreenAndUnderTheFinger) {
  Open();
  const GameObject* ring = Find("iconScope");
  // The ring's position is that of its middle, so it can go half the screen less half its own size
  // to each side before an edge would leave the screen.
  const Vector2 middle = ring->AnchoredPosition(), most = (Vector2{1280, 720} - ring->Size()) / 2;
  for (const Vector2 side : {Vector2{1, 1}, {1, -1}, {-1, -1}, {-1, 1}}) {
    Drag("iconScope", side * 2000);
    EXPECT_EQ(ring->AnchoredPosition(), side * most);
    // Counted from the corner where the ring stopped. Had it kept the rest of the 2000 that the
    // finger went too far, it would not come back to the middle.
    Drag("iconScope", middle - side * most);
    EXPECT_LT((ring->AnchoredPosition() - middle).Length(), 0.01f);
  }
}

TEST_F(PetHuntTest, ACatchIsShownBeforeTheNextThrow) {
  constexpr int kPet = 10, kAnimal = 2, kGold = 1;
  // A caught pet takes longer to show than gold, so each case has its own time. The reward is
  // checked a tenth of a second before and after it: at 3.5 and 3.7 seconds for the pet.
  const struct {
    CommonVector answer;
    double seconds;  // until the reward is there
  } cases[] = {{CommonVector({kPet, kAnimal, 1}), 3.6}, {CommonVector({kGold, 100, 50}), 2.9}};
  for (const auto& c : cases) {
    Open();
    Place(*Pets().front(), 0);
    Press("buttonHuntX1");
    // A message that comes before the answer must not keep the catch from being played out in
    // full.
    Answer(IAction::MSG_TOAST, CommonVector({0}, {"Something else"}));
    Answer(142, c.answer);
    Wait(c.seconds - 0.1);
    EXPECT_FALSE(Shows("PopupShowBonus(Clone)"));
    Wait(0.2);
    EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
    EXPECT_FALSE(Shows("goBoxAction"));
    Wait(0.5);
    EXPECT_TRUE(Shows("goBoxAction"));
    // Place had stopped it; after the reward the hunt sets the pets going again.
    EXPECT_TRUE(Pets().front()->isMoving);
    EnterScene();
  }
  EXPECT_TRUE(PlayerInventory::Instance().GetPetModelByIdAndType(1, kAnimal));
}

TEST_F(PetHuntTest, WhatAnEarlierHuntCaughtIsOnlyShown) {
  for (const bool isOpenAgain : {false, true}) {
    EnterScene();
    Open();
    Place(*Pets().front(), 0);
    Press("buttonHuntX1");
    // Closes the hunt while its throw is still unanswered.
    Game::Instance().popupActive.back()->ClosePopup();
    Wait(0.5);
    if (isOpenAgain) Open();
    Answer(142, CommonVector({10, 2, 1}));
    // One frame is enough here, against 3.6 seconds for a catch in the open hunt: the reward comes
    // at once, without the scene before it.
    Frame();
    EXPECT_TRUE(Shows("PopupShowBonus(Clone)"));
    // A hunt opened since then keeps its buttons, because the answer does not belong to a throw of
    // its own.
    EXPECT_EQ(Shows("goBoxAction"), isOpenAgain);
    EXPECT_FALSE(Shows("panelForcus"));
  }
}

TEST_F(PetHuntTest, EachKindOfBallIsCounted) {
  auto& tutorial = TutorialManager::Instance();
  // Running out of balls lets go of the hunt's own lesson, but this lesson is another one and has
  // to stay.
  tutorial.SetCurrentTutorial(TutorialManager::TUT_UNLOCK_FARM);
  // Nine of each kind, one too few for ten throws.
  Open(9);
  Press("x10");
  Frame();
  EXPECT_TRUE(tutorial.IsLesson()) << "it takes no balls";
  tutorial.Reset();
  EXPECT_EQ(TextOf("m_Text1"), Label("MSG_NOT_ENOUGH_BALL_HUNT_PET"));
  EXPECT_EQ(Sent(), Texts());
  Press("buttonChangeBall");
  Wait(1.2);
  Press("buttonHuntX1");
  EXPECT_EQ(Sent(), Texts{"142 [1,1,0]"});
  // The refusal ends the throw, so that the hunt can be used for the next one.
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"-"}));
  Press("buttonChangeBall");
  Wait(1.2);
  Press("buttonHuntX1");
  // The second change leads back to the first kind: the button goes to and fro between the two.
  EXPECT_EQ(Sent(), Texts{"142 [1,0,0]"});
}

TEST_F(PetHuntTest, TheTutorialAsksToTapOrPullTheRing) {
  for (const Vector2 way : {Vector2{0, 0}, Vector2{90, -30}}) {
    GoOnTo(TutorialAction::ACT_UNLOCK_PET_HUNT_CLICK_SCOPE);
    Open();
    Wait(2);  // the hand points
    // Taken after the hand has appeared, so that only the tap or the pull can account for the
    // difference.
    const Vector2 before = Find("iconScope")->AnchoredPosition();
    if (way == Vector2())
      Press("m_Button");
    else
      Drag("m_Button", way);
    // The touch lands on the tutorial's button, yet the ring has to follow it: by nothing for a
    // tap, by (90, -30) for the pull, give or take ten units.
    EXPECT_LT((Find("iconScope")->AnchoredPosition() - before - way).Length(), 10);
    EXPECT_TRUE(TutorialManager::Instance().IsAt(TutorialAction::ACT_NPC_SAY));
    EnterScene();
  }
}

TEST_F(PetHuntTest, TheTutorialWaitsForAThrowAndEndsWithoutBalls) {
  using enum TutorialAction::Id;
  auto& tutorial = TutorialManager::Instance();
  const auto throwBall = [&] {
    GoOnTo(ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL);
    Open();
    Press("buttonHuntX1");
    EXPECT_EQ(Sent(), Texts{"142 [1,0,0]"});
    // Throwing alone does not end the step; only the answer does, so a refused throw is not taken
    // for a lesson learned.
    EXPECT_TRUE(tutorial.IsAt(ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL));
  };
  throwBall();
  Answer(142, CommonVector({6, kBall, 19, -1}));
  Wait(0.6);
  EXPECT_FALSE(tutorial.IsAt(ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL));
  EnterScene();
  throwBall();
  // A refusal instead of an answer: the tutorial lets go of the player but can be taken up again.
  Answer(IAction::MSG_TOAST, CommonVector({0}, {"-"}));
  EXPECT_TRUE(tutorial.HasLetGo());
  tutorial.TakeUp();
  EXPECT_TRUE(tutorial.IsLesson());
  EnterScene();
  GoOnTo(ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL);
  // Without a ball the step could never be done, so the tutorial lets go as soon as the hunt
  // opens.
  Open(0);
  EXPECT_TRUE(tutorial.HasLetGo());
}

}  // namespace
