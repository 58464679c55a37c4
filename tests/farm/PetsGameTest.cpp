// Pets and orders, as the local server plays them.
#include "model/BonusModel.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

constexpr int kHour = 3600;

// Here the answers come from the local server, so a test has to wait for each one before it looks
// at the screen or the bag. Signing in again shows what the server itself has kept.
class PetsGameTest : public GameStory {
 protected:
  // Null as long as the player does not have the pet, which the tests use as a question.
  static Ptr<PetModel> Pet(int id) {
    return PlayerInventory::Instance().GetPetModelByIdAndType(id,
                                                              static_cast<int>(PetType::ANIMAL));
  }
  // Waits for the answer, and for what it sets in motion.
  void Hear(int id, double seconds = 0.6) {
    // The answer comes first, the waiting after it: the seconds are for the popups and requests
    // that it sets off.
    ear.Await(id);
    Wait(seconds);
  }
};

TEST_F(PetsGameTest, TheVeteranFeedsAllAndFillsTheCollection) {
  Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  Screens::PopupListMonsterAndPet();
  Hear(IAction::PET_COLLECTION_STATUS);
  Press("LBL_QUICK_TAKE_CARE");
  Wait(0.5);
  Press("LBL_TAKE_CARE");
  Hear(IAction::PET_COLLECTION_CARE);
  EXPECT_FALSE(FindObject("m_GoTakeCare"));

  constexpr int kPanda = 4;  // the first in the list, without stars
  const auto power = Pet(kPanda)->m_Power;
  Press("item_0");
  Wait(0.5);
  Press("LBL_UP_STAR");
  Wait(0.4);
  // The label is now there twice, on the information and on the question above it; 1 means the
  // second.
  Press("LBL_UP_STAR", 1);
  Hear(IAction::PET_COLLECTION_UP_STAR);
  EXPECT_EQ(Pet(kPanda)->m_NumStar, 1);
  // The star's own answer is not enough for the new power, which is compared only after this one.
  Hear(IAction::PET_INFO);
  EXPECT_GT(Pet(kPanda)->m_Power, power);
  EXPECT_EQ(TextOf("m_TextPower"), Decimal(Pet(kPanda)->m_Power));
  EnterScene();
  Screens::PopupListMonsterAndPet();
  Hear(IAction::PET_COLLECTION_STATUS);
  // The panda's new star brings 5 points to claim: 95 + 5 fills the bar, and taking the reward
  // empties it.
  EXPECT_EQ(TextOf("m_TextPoint"), "95/100");
  Press("m_ImgButtonBonusStar");
  Hear(IAction::PET_COLLECTION_STATUS);
  EXPECT_EQ(TextOf("m_TextPoint"), "100/100");
  Press("ButtonReward");
  Hear(IAction::PET_COLLECTION_STATUS);
  EXPECT_EQ(TextOf("m_TextPoint"), "0/100");

  WallClock::Advance(2 * kHour);
  SignIn(veteran);
  EXPECT_EQ(Pet(kPanda)->m_NumStar, 1);
  EXPECT_EQ(Pet(kPanda)->m_HP, 80);
  WallClock::Advance(kHour / 2);  // more than a food is worth is missing, and a half
  const auto most = Pet(kPanda)->m_MaxHP;
  // The foods are counted for a health of 75 at ten points each. The answer must still name the
  // greatest health, so the odd half food may not leave the panda short.
  session.PetCollectionCare(kPanda, (most - 75) / 10);
  EXPECT_EQ(Await<ListCommonVector>(IAction::PET_COLLECTION_CARE).aVector[1].aLong,
            (List<std::int64_t>{kPanda, most}));
  constexpr int kHoney = 23, kDragon = 5;
  veteran.Receive({BonusModel::BONUS_ITEM, kHoney, 1});
  // The dragon was not fed above. If it were full already, the check after the honey would prove
  // nothing.
  EXPECT_LT(Pet(kDragon)->m_HP, Pet(kDragon)->m_MaxHP);
  session.UseItem(kHoney, 1);
  Hear(IAction::PET_INFO);
  EXPECT_EQ(Pet(kDragon)->m_HP, Pet(kDragon)->m_MaxHP);
}

TEST_F(PetsGameTest, SomebodyCatchesAPet) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.Receive({BonusModel::BONUS_ITEM, 87, 100});
  SignIn(alice);
  constexpr int kDog = 1;
  // A throw can miss, so it is repeated until the bag holds the dog. Awaiting each answer keeps
  // the throws from overtaking their results.
  while (!Pet(kDog)) {
    session.PetHunt(1, 0, kDog);
    ear.Await(IAction::PET_SUMMON);
  }
  Hear(IAction::PET_INFO);
  EXPECT_EQ(Pet(kDog)->m_MaxHP, 100);
  session.PetHunt(1, 0, 12);  // nobody can hunt it
  ear.Await(IAction::MSG_TOAST);
  // The bag is told anew, so the dog must have been kept by the server.
  SignIn(alice);
  EXPECT_TRUE(Pet(kDog));
}

// A newcomer's first customer wants carrots.
TEST_F(PetsGameTest, AnOrderIsDeliveredAndPaid) {
  Player& alice = realm.AddPlayer("alice", "pw");
  alice.Receive({BonusModel::BONUS_ITEM_FARM, 2, 1, 5});
  SignIn(alice);
  Screens::PopupFarmQuest();
  Wait(0.4);
  Hear(IAction::FARM_QUEST_STATUS);
  Press("item_0");
  Wait(0.4);
  EXPECT_EQ(TextOf("textRequire"), "5/5");
  Press("LBL_DELIVER");
  Hear(IAction::FARM_QUEST_START);
  WallClock::Advance(kHour);
  // The hour passed on the server's side as well; signing in lets the client learn of it.
  SignIn(alice);
  EnterScene();
  Screens::PopupFarmQuest();
  Wait(0.4);
  Hear(IAction::FARM_QUEST_STATUS);
  Press("LBL_RECEIVE");
  Hear(IAction::FARM_QUEST_STATUS);
  EXPECT_TRUE(FindObject("PopupShowBonus(Clone)"));
  // Opened once more to see that the paid order is gone for good: Find throws when nothing has the
  // name.
  EnterScene();
  Screens::PopupFarmQuest();
  Wait(0.4);
  Hear(IAction::FARM_QUEST_STATUS);
  EXPECT_ANY_THROW(Find("LBL_RECEIVE"));
}

}  // namespace
