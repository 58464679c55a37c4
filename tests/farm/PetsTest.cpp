// The pen with its pets and monsters: their care, their stars, and answers that come late.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "farm/pets/PopupMonsterAndPetInfo.h"
#include "farm/pets/PopupTakeCare.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "proto/ItemMessages.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;
using enum TypeShowPopupAnimalInfo;

// The fox and the imp share the number 2: an id is unique only within its type, so both are needed
// to name a pet.
constexpr int kFox = 2, kPanda = 4, kImp = 2;

// The tests play the server themselves: they fill the bag, press, compare the requests in Sent()
// and give the answers with Answer, as late as they like. The bag is the one the popups read, and
// it outlives EnterScene, so a test that goes on in a new scene must set back what it changed.
class PetsTest : public ScreenTest {
 protected:
  // The model returned is the very one in the bag. A test can therefore change it afterwards, as
  // with fox->m_HP = 40, and the pen shows the change. The greatest health is 100 unless the test
  // sets another.
  static Ptr<PetModel> Give(PetType type, int id, int health = 100, int stars = 0) {
    PbPet pet;
    pet.id = id;
    pet.type = static_cast<int>(type);
    pet.star = stars;
    pet.hp = health;
    pet.maxHp = 100;
    const auto model = Make<PetModel>(pet);
    bag.SetPetModels({model});
    return model;
  }
  static Ptr<PetModel> Give(int id, int health = 100, int stars = 0) {
    return Give(PetType::ANIMAL, id, health, stars);
  }
  static Ptr<PetInfo> Info(const Ptr<PetModel>& pet) { return Make<PetInfo>(pet, true); }
  static void GiveFood(const PetModel& pet, int number) {
    // The kind of food goes by the pet's rank, so pets of one rank eat from the same store.
    bag.SetItemFarmModel(ItemFarmType::FOOD, static_cast<int>(pet.m_PetRank), number);
  }
  // Opens the pen; what the server tells changes nothing.
  void OpenPen() {
    Screens::PopupListMonsterAndPet();
    PbListPet told;
    // The answer is built from the bag as it stands, so whatever a test has set on a pet, such as
    // its health or its points to claim, comes back unchanged.
    for (const auto& pet : bag.GetListPetModelByType(static_cast<int>(PetType::ANIMAL))) {
      auto& news = told.pets.emplace_back();
      news.id = pet->m_Id;
      news.type = static_cast<int>(pet->m_PetType);
      news.star = pet->m_NumStar;
      news.hp = Int32(pet->m_HP);
      news.maxHp = Int32(pet->m_MaxHP);
      news.bonusStar = *pet->m_LstBonusStar;
    }
    Answer(IAction::PET_INFO, told);
    Wait(0.6);
  }
  static bool Shows(std::string_view name) {
    try {
      // Find throws for an unknown name, and that is the answer "no" here; other kinds of
      // exceptions still get through.
      return Find(name);
    } catch (const std::runtime_error&) {
      return false;
    }
  }
  static bool IsToasted(std::string_view key) {
    // The message appears with the next frame, so it cannot be read right after the press.
    Frame();
    return TextOf("m_Text1") == Label(key);
  }
  static std::string OnCard(int place, std::string_view part) {
    return Find("item_" + Decimal(place))->FindChild(part)->GetComponent<Text>()->GetText();
  }
  static std::string NameOf(int pet) {
    return DbManager::GetInstance()->GetPetById(pet)->m_NameItem;
  }

  // A reference to the shared instance and not a copy, so what is given here is what the popups
  // find.
  static inline PlayerInventory& bag = PlayerInventory::Instance();
};

TEST_F(PetsTest, WhatThePlayerHasComesFirst) {
  constexpr int kUnicorn = 11;  // the first of the best
  OpenPen();
  // Without a pet there is nothing to ask details about, so only the collection's state is
  // requested.
  EXPECT_EQ(Sent(), Texts{"143"});
  EXPECT_EQ(OnCard(0, "m_TextName"), NameOf(kUnicorn));
  Press("LBL_QUICK_TAKE_CARE");
  EXPECT_TRUE(IsToasted("MSG_NO_PET_TO_TAKE_CARE"));
  EnterScene();

  Give(kFox, 60);
  Give(kPanda);
  OpenPen();
  // The first request lists pairs of type and id: 2,4 is the panda and 2,2 the fox.
  EXPECT_EQ(Sent(), (Texts{"137 [2,4,2,2]", "143"}));
  EXPECT_EQ(OnCard(0, "m_TextName"), NameOf(kPanda));
  EXPECT_EQ(OnCard(1, "m_TextName"), NameOf(kFox));
  // The pets the player lacks follow after the two, beginning again with the unicorn.
  EXPECT_EQ(OnCard(2, "m_TextName"), NameOf(kUnicorn));
  Press("LBL_MONSTERS");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"132"});
  // The player has no monster, so the card cannot be opened.
  Press("item_0");
  Frame();
  EXPECT_FALSE(Screens::PopupMonsterAndPetInfo.IsOpen());
}

TEST_F(PetsTest, WhatAPetBecomesIsThePlayersAlone) {
  constexpr int kAnimal = static_cast<int>(PetType::ANIMAL);
  bag.SetPetModel(kFox, kAnimal);
  // Changes the player's model only. Were it shared with the configuration, every fox given later
  // would begin with two stars.
  bag.GetPetModelByIdAndType(kFox, kAnimal)->m_NumStar = 2;
  EXPECT_EQ(DbManager::GetInstance()->GetPetById(kFox)->m_NumStar, 0);
}

TEST_F(PetsTest, AFullBarPays) {
  constexpr int kGem = 2;
  OpenPen();
  Sent();
  Press("ButtonReward");
  EXPECT_EQ(Sent(), Texts());  // nothing is known yet
  // Points so far, points needed, and the reward: 50 gems for 10 points.
  Answer(143, CommonVector({5, 10, kGem, 50}));
  EXPECT_EQ(TextOf("m_TextPoint"), "5/10");
  // The bar is not full, so the press shows what could be won and claims nothing.
  Press("ButtonReward");
  Wait(0.5);
  EXPECT_TRUE(Shows("PopupShowBonusPreview(Clone)"));
  EnterScene();
  OpenPen();
  Answer(143, CommonVector({10, 10, kGem, 50}));
  Sent();
  Press("ButtonReward");
  EXPECT_EQ(Sent(), Texts{"144"});
  Answer(144, CommonVector({kGem, 550, 50}));
  // After the reward the pen asks for the bar's new state and does not work it out itself.
  EXPECT_EQ(Sent(), Texts{"143"});
  EXPECT_EQ(GameContext::Instance().mUser->gem, 550);
}

// Two claims at once; each answer is for the one that was asked for.
TEST_F(PetsTest, ClaimedPointsAreGone) {
  const auto panda = Give(kPanda, 100, 2), fox = Give(kFox, 100, 1);
  panda->m_LstBonusStar = {5, 10};
  fox->m_LstBonusStar = {5};
  OpenPen();
  Sent();
  Press("m_ImgButtonBonusStar", 0);
  Press("m_ImgButtonBonusStar", 1);
  EXPECT_EQ(Sent(), (Texts{"147 [4]", "147 [2]"}));
  // The answers carry no pet, only the points still to claim, so they are matched by the order of
  // the requests: the panda has claimed its 5 and keeps 10, and the fox has none left.
  Answer(147, CommonVector({10}));
  Answer(147, CommonVector());
  EXPECT_EQ(OnCard(0, "m_TextBonusStar"), "+10");
  EXPECT_EQ(*panda->m_LstBonusStar, List<std::int32_t>{10});
  EXPECT_TRUE(fox->m_LstBonusStar->empty());
  // The stars fly for a while and must then be gone, not pile up in the scene.
  Wait(0.15);
  EXPECT_TRUE(Shows("m_GoPrefabFieldStar(Clone)"));
  Wait(1.5);
  EXPECT_FALSE(Shows("m_GoPrefabFieldStar(Clone)"));
}

// It begins with what is needed, and shows the greatest health until the player counts.
TEST_F(PetsTest, AFoodHealsTenPoints) {
  // At 37 of 100, 63 points are missing, which makes 6 whole foods and a health of 97;
  // "ButtonPlus" cannot go above that, and "ButtonMinus" gives 5 and 87. At 0 of 250 it begins
  // with 25: two steps down and two up lead over 15, 5 and 15 back to 25, while three steps down
  // stop at 0 and not at -5.
  const struct {
    int health, greatest;
    Texts presses;
    std::string foods, shown;
    bool hasTens;
  } cases[] = {{37, 100, {}, "6", "100", false},
               {37, 100, {"ButtonPlus"}, "6", "97", false},
               {37, 100, {"ButtonMinus"}, "5", "87", false},
               {0, 250, {"-10", "-10", "+10", "+10"}, "25", "250", true},
               {0, 250, {"-10", "-10", "-10"}, "0", "0", true}};
  for (const auto& c : cases) {
    const auto fox = Give(kFox, c.health);
    fox->m_MaxHP = c.greatest;
    PopupTakeCare::ShowUp(Info(fox));
    Wait(0.4);
    for (const auto& button : c.presses) Press(button);
    EXPECT_EQ(TextOf("m_TextNumberInput"), c.foods);
    EXPECT_EQ(TextOf("m_TextSlider"), c.shown);
    EXPECT_EQ(Shows("m_GoBoxBtnX10"), c.hasTens);
    // The bag outlives the scene, so the fox is taken away before the next case gives its own.
    bag.ClearInventory();
    EnterScene();
  }
}

TEST_F(PetsTest, NobodyIsFedWithoutFood) {
  const auto fox = Give(kFox, 37);
  GiveFood(*fox, 5);
  PopupTakeCare::ShowUp(Info(fox));
  Wait(0.4);
  // The popup begins with the 6 foods that 37 of 100 calls for, but there are only 5, so the press
  // brings a message and no request.
  Press("m_ImgButton");
  EXPECT_EQ(Sent(), Texts());
  EXPECT_TRUE(IsToasted("MSG_NOT_ENOUGH_ITEM"));
  Press("ButtonMinus");
  Press("m_ImgButton");
  // The pet's id, then the number of foods.
  EXPECT_EQ(Sent(), Texts{"145 [2,5]"});
}

TEST_F(PetsTest, AllAreFedAtOnce) {
  Give(kFox, 70);
  Give(5, 51);  // eats the same
  OpenPen();
  Press("LBL_QUICK_TAKE_CARE");
  Wait(0.5);
  // The fox lacks 30 points and takes 3, the other lacks 49 and takes 4 whole ones; as they eat
  // the same, the sum of 7 stands in one place.
  EXPECT_EQ(TextOf("m_TfMaterial"), "0/7");
  Sent();
  Press("LBL_TAKE_CARE");
  // No pet has the id 0; here it stands for all of them.
  EXPECT_EQ(Sent(), Texts{"145 [0]"});
  // The second vector holds pairs of id and new health, so one answer can feed several pets.
  Answer(145, ListCommonVector({CommonVector(), CommonVector({kFox, 100, 5, 100})}));
  Wait(0.5);
  EXPECT_EQ(OnCard(1, "m_TextHealth"), "100");
  EXPECT_FALSE(Shows("m_GoTakeCare"));
}

// Closed before the answer, or open for another one by then.
TEST_F(PetsTest, LateFoodIsEatenAllTheSame) {
  const auto fox = Give(kFox, 40), panda = Give(kPanda, 40);
  for (const auto& pet : {fox, panda}) GiveFood(*pet, 50);
  const ListCommonVector fed({CommonVector(), CommonVector({kFox, 100})});
  OpenPen();
  // Feeds the fox, whose card comes second, and closes the popup before any answer can arrive.
  const auto feedFox = [] {
    Press("m_GoTakeCare", 1);
    Wait(0.4);
    Press("m_ImgButton");
    Find("PopupTakeCare(Clone)")->GetComponent<PopupTakeCare>()->ClosePopup();
    Wait(0.5);
  };
  feedFox();
  Answer(145, fed);
  EXPECT_EQ(OnCard(1, "m_TextHealth"), "100");

  // From its information, which is closed, too.
  fox->m_HP = 40;
  EnterScene();
  OpenPen();
  Press("item_1");
  Wait(0.4);
  Press("m_GoNotiTakeCare");
  Wait(0.4);
  Press("m_ImgButton");
  // The upper popup goes first, then the information below it, which leaves only the pen to take
  // the answer.
  for (int i = 0; i < 2; ++i) {
    Game::Instance().popupActive.back()->ClosePopup();
    Wait(0.5);
  }
  // Nothing is healed in advance: the card changes only when the answer comes.
  EXPECT_EQ(OnCard(1, "m_TextHealth"), "40");
  Answer(145, fed);
  EXPECT_EQ(OnCard(1, "m_TextHealth"), "100");

  fox->m_HP = 40;
  EnterScene();
  OpenPen();
  feedFox();
  Press("m_GoTakeCare", 0);
  Wait(0.4);
  // The answer names the fox while the panda's popup is open, so it must heal the fox and leave
  // that popup alone.
  Answer(145, fed);
  Wait(0.5);
  EXPECT_EQ(fox->m_HP, 100);
  EXPECT_TRUE(Shows("PopupTakeCare(Clone)"));  // the panda's
}

TEST_F(PetsTest, APreviewOnlyShows) {
  // Stars and the health bar depend on the mode alone, while the skill also needs an animal: a
  // monster has none even in UPGRADE.
  const struct {
    PetType type;
    TypeShowPopupAnimalInfo mode;
    bool growsStars, hasSkill;
  } cases[] = {{PetType::ANIMAL, UPGRADE, true, true},
               {PetType::MONSTER, UPGRADE, true, false},
               {PetType::ANIMAL, PREVIEW, false, false},
               {PetType::MONSTER, PREVIEW, false, false}};
  for (const auto& c : cases) {
    Screens::PopupMonsterAndPetInfo(Info(Give(c.type, kImp)), c.mode);
    Wait(0.4);
    EXPECT_EQ(Shows("LBL_UP_STAR"), c.growsStars);
    EXPECT_EQ(Shows("LBL_SKILL"), c.hasSkill);
    EXPECT_EQ(Shows("m_BoxSlider"), c.mode == UPGRADE);
    EnterScene();
  }
}

class StarsTest : public PetsTest {
 protected:
  void AskForStar(const Ptr<PetModel>& pet) {
    Screens::PopupMonsterAndPetInfo(Info(pet), UPGRADE);
    Wait(0.4);
    Press("LBL_UP_STAR");
    Wait(0.3);
    // The question lies over the information and has the same label, so its button is the second.
    Press("LBL_UP_STAR", 1);
  }
  // Stars, greatest health, points to claim, gold and stats.
  static inline const ListCommonVector kSecondStar{{CommonVector({2, 130}), CommonVector({5, 10}),
                                                    CommonVector({1, 900, -100}),
                                                    CommonVector(List<std::int64_t>(64, 7))}};
};

TEST_F(StarsTest, AStarCostsPiecesAndGold) {
  const auto fox = Give(kFox, 100, 1);
  bag.SetItemConsum(108, 3);
  GameContext::Instance().mUser->gold = 1000;
  AskForStar(fox);
  // The next star is announced before it is paid for: 130 against the present 100 makes 30 more.
  EXPECT_TRUE(TextOf("m_TextNext").ends_with("Thể lực +30"));  // of 130
  EXPECT_EQ(Sent(), Texts{"146 [2]"});
  EXPECT_EQ(TextOf("m_TfPrice"), "3/8");
  // Two stars and a greatest health of 130, 5 and 10 points to claim, and gold down by 100 to 900.
  Answer(146, kSecondStar);
  EXPECT_EQ(TextOf("textPoint"), fox->m_LstPointModel->at(2)[0].GetPointDesc());
  EXPECT_EQ(fox->m_NumStar, 2);
  EXPECT_EQ(fox->m_MaxHP, 130);
  EXPECT_EQ(*fox->m_LstBonusStar, (List<std::int32_t>{5, 10}));
  EXPECT_EQ(GameContext::Instance().mUser->gold, 900);
  EXPECT_EQ(GameContext::Instance().mUser->point->ToListLong()[3], 7);
  // The answer does not mention the pieces, so the client takes them off by itself: the 3 are used
  // up, and the next star asks for 12.
  EXPECT_EQ(TextOf("m_TfPrice"), "0/12");
}

// Shown by then: another one, or only the pen.
TEST_F(StarsTest, ALateStarIsForTheOneThatWasAskedFor) {
  const auto fox = Give(kFox, 100, 1), panda = Give(kPanda, 100, 1);
  AskForStar(fox);
  EnterScene();
  // The panda's information looks just like the fox's, so the answer must go by the pet it was
  // asked for and not by what is open.
  Screens::PopupMonsterAndPetInfo(Info(panda), UPGRADE);
  Wait(0.4);
  Answer(146, kSecondStar);
  EXPECT_EQ(fox->m_NumStar, 2);
  EXPECT_EQ(panda->m_NumStar, 1);
  // The panda has won nothing, so its popup must not celebrate.
  EXPECT_FALSE(Shows("textPoint"));

  EnterScene();
  // Set back to one star, so that the same answer is news again.
  fox->m_NumStar = 1;
  OpenPen();
  Press("item_1");
  Wait(0.4);
  Press("LBL_UP_STAR");
  Wait(0.3);
  Press("LBL_UP_STAR", 1);
  Find("PopupMonsterAndPetInfo(Clone)")->GetComponent<PopupMonsterAndPetInfo>()->ClosePopup();
  Wait(0.5);
  Answer(146, kSecondStar);
  // The card offers the first of the points to claim, 5, and not the sum of 15.
  EXPECT_EQ(OnCard(1, "m_TextBonusStar"), "+5");
}

}  // namespace
