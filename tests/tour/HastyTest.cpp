// A player may be faster than the server: every button of a screen is pressed before any answer.
#include "base/Game.h"
#include "base/GameContext.h"
#include "engine/Controls.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

// Each parameter is the address of a way to a screen, so both tests below run once for every
// screen listed at the end.
class HastyTest : public ScreenTest, public testing::WithParamInterface<const Route<>*> {};

TEST_P(HastyTest, NoButtonNeedsAnAnswer) {
  // These are in place before the screen opens, so that it is built for a player of level 60 with
  // a clan and a hero, not for the one that SignIn makes, at level 20.
  GameContext::Instance().mUser->level = 60;
  GameContext::Instance().mClan = Make<ClanModel>();
  PlayerInventory::Instance().SetHeroModel(1);
  const auto popup = (*GetParam())();
  ASSERT_TRUE(popup);
  Wait(0.5);
  // Collected before the first click, because clicks may add, hide or destroy buttons. A Ref can
  // be asked whether its button still exists, which a bare pointer couldn't tell.
  List<Ref<Button>> buttons;
  for (Button* button : popup->gameObject().GetComponentsInChildren<Button>())
    buttons.push_back(button);
  // Without this, a screen with no buttons would pass though nothing was tested.
  EXPECT_FALSE(buttons.empty());
  for (const auto& button : buttons) {
    // Earlier clicks may have removed or hidden this button or closed the screen, and a player
    // couldn't press it then either.
    if (!button || !button->IsActive() || !popup->IsShow()) continue;
    button->Click();
    Frame();
  }
}

// Such an answer may be of no use, but it must not end the client.
TEST_P(HastyTest, AnAnswerMayLackItsPayload) {
  // Ids 100 to 699 are all tried, whether or not the screen has a use for them.
  constexpr int kFirstOfFeatures = 100, kEnd = 700;
  Log::SetOutput([](const LogEntry&) {});  // each time that something is missing
  (*GetParam())();
  Wait(0.5);
  for (int id = kFirstOfFeatures; id < kEnd; ++id) {
    // No payload is passed. The body has no expectation about the result; what counts is that
    // nothing crashes or throws.
    Game::ProcessKEvent(id);
    Frame();
  }
}

// 32 screens with two tests each make 64 cases. Adding a way here covers a new screen, provided
// that it opens without arguments.
INSTANTIATE_TEST_SUITE_P(
    Screens, HastyTest,
    testing::Values(&Screens::PopupMinimap, &Screens::PopupWorldCampaign, &Screens::PopupBag,
                    &Screens::PopupCreateEquipment, &Screens::PopupDecayEquipment,
                    &Screens::PopupStats, &Screens::PopupSummon, &Screens::PopupUpgradeEquipment,
                    &Screens::PopupWeapon, &Screens::PopupWeaponCompose,
                    &Screens::PopupWeaponPractice, &Screens::PopupWeaponUpgrade,
                    &Screens::PopupTower, &Screens::PopupFarmQuest,
                    &Screens::PopupListMonsterAndPet, &Screens::PopupPetHunt,
                    &Screens::PopupClanDynamic, &Screens::PopupClanHall, &Screens::PopupClanMember,
                    &Screens::PopupClanQuest, &Screens::PopupClanSkill, &Screens::PopupCreateClan,
                    &Screens::PopupFriend, &Screens::PopupMail, &Screens::PopupSearchListClan,
                    &Screens::PopupAchievementMain, &Screens::PopupBuyGold,
                    &Screens::PopupEvent14Days, &Screens::PopupEventAFK, &Screens::PopupHomeQuest,
                    &Screens::PopupIAPProduct, &Screens::PopupLuckySpin));

}  // namespace
