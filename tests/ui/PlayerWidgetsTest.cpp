// What tells players apart, numbers in pictures and charts.
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "model/ItemEquipmentModel.h"
#include "model/UserModel.h"
#include "tests/support/ScreenTest.h"
#include "ui/UIRadarChart.h"
#include "ui/items/ClanFlag.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/items/PlayerUI.h"
#include "ui/motion/NumberBitMap.h"
#include "ui/motion/SliderBarInfo.h"

namespace {

using Texts = std::vector<std::string>;

GameObject* Shared(std::string_view name) {
  return Instantiate(Resources::Load<Template>("_Shared/Prefabs/" + std::string(name)));
}

class PlayerWidgetsTest : public ScreenTest {
 protected:
  // The first piece of that kind and rank in the tables.
  static int Piece(SlotEquipType slot, int rank) {
    for (const auto& item : DbManager::GetInstance()->m_ListItemEquipment)
      if (item->m_TypeEquip == slot && item->m_Rank == rank) return item->m_ItemKey;
    // The function returns a number, so it can't use an assertion that ends the test; it marks the
    // failure and goes on with key 0.
    ADD_FAILURE() << "no such piece";
    return 0;
  }
};

// Six pieces of different kinds, all of rank 3, bring the aura named "3". Then five hats of rank 1
// and a key that is in no table are worn instead: the number of pieces is the same, but the aura
// must go out, and the unknown key must do no harm.
TEST_F(PlayerWidgetsTest, WhatAHeroWearsMakesItShine) {
  GameObject* object = Shared("PlayerUIEff");
  auto& figure = *object->GetComponent<PlayerUIEff>();
  const auto aura = [&] {
    const auto* graphic = object->Child(0)->GetComponentInChildren<SkeletonGraphic>();
    return graphic ? graphic->player.Current() : "";
  };
  List<int> keys;
  for (const auto slot : {SlotEquipType::HAT, SlotEquipType::GLOVER, SlotEquipType::SHIRT,
                          SlotEquipType::SHOES, SlotEquipType::RING, SlotEquipType::NECK})
    keys.push_back(Piece(slot, 3));
  figure.CheckEff(keys);
  EXPECT_EQ(aura(), "3");
  EXPECT_FALSE(object->FindChild("m_GoEffWeapon")->IsActive());
  keys.pop_back();
  for (int& key : keys) key = Piece(SlotEquipType::HAT, 1);
  keys.push_back(987654);
  figure.CheckEff(keys);
  EXPECT_EQ(aura(), "");

  // Gives one digit for each m_LstEffParticle in the order of the children, so "01000" means that
  // only the second of five is lit.
  const auto treasureLights = [&] {
    std::string lights;
    for (const GameObject* part : object->Children())
      if (part->Name() == "m_LstEffParticle") lights += part->IsActive() ? '1' : '0';
    return lights;
  };
  const int treasure = Piece(SlotEquipType::TREASURE, 4);
  // A reference into the shared tables, so the loop changes the real record, and the old value is
  // put back after it. An assertion that ends the test inside the loop would skip that.
  auto& faction = DbManager::GetInstance()->GetItemEquipModelById(treasure)->m_Faction;
  const auto before = faction;
  for (const auto& [of, lights] : {std::pair(Faction::CAY, "01000"), {Faction::UNKNOWN, "00000"}}) {
    faction = of;
    figure.CheckEff({treasure});
    EXPECT_EQ(treasureLights(), lights);
  }
  faction = before;
}

TEST_F(PlayerWidgetsTest, AnAvatarShowsALevelOnlyWhenThereIsOne) {
  GameObject* object = Shared("PlayerAvatar");
  auto& avatar = *object->GetComponent<PlayerAvatar>();
  const auto& picture = *object->FindChild("m_ImageAvatar")->GetComponent<Image>();
  const GameObject& tag = *object->FindChild("m_GoTagLevel");
  // The last number is the level. 0 hides the tag, and 12 in the calls below brings it back.
  avatar.SetData(0, 2, 0);
  EXPECT_EQ(picture.GetSprite()->path, "_QVEX/_Pack/Avatar/AvtHero/2");
  EXPECT_FALSE(tag.IsActive());
  avatar.SetData(1, 3, 12);
  avatar.SetData(2, 5, 12);
  EXPECT_EQ(picture.GetSprite()->path, "_QVEX/_Pack/Avatar/Special/3");
  EXPECT_TRUE(tag.IsActive());
  // SetVip hasn't been called, so the sign for it must stay hidden.
  EXPECT_FALSE(object->FindChild("m_GoVip")->IsActive());
}

TEST_F(PlayerWidgetsTest, WhatIsFilledOnAHiddenPageShowsLater) {
  GameObject* page = Instantiate(Template::Parse("Page", R"(<Object active="false">
      <PlayerAvatar use="_Shared/Prefabs/PlayerAvatar"/>
      <SliderBarInfo use="_Shared/Prefabs/Bar"/></Object>)"),
                                 FindObject("Canvas"));
  // The page is inactive, so the search must be told to include hidden parts. Both widgets are
  // filled before the page is ever switched on, and what they were given has to be there when it
  // is.
  page->GetComponentInChildren<PlayerAvatar>(true)->SetVip(4);
  page->GetComponentInChildren<SliderBarInfo>(true)->SetData(0.5f, "3/6");
  page->SetActive(true);
  Frame();
  EXPECT_EQ(TextOf("m_TextLevelVip"), "4");
  EXPECT_EQ(TextOf("textBarPercent"), "3/6");
}

TEST_F(PlayerWidgetsTest, ABuildingLightsUpForItsPlayerAlone) {
  GameContext::Instance().mUser->id = 12;
  GameObject* area = Instantiate(Template::Parse(
      "Area",
      R"(<BuildingBorderController><Object name="m_ImgBorder"/></BuildingBorderController>)"));
  auto& border = *area->GetComponent<BuildingBorderController>();
  // Enters and leaves the area as an object of that name. Yes means that the border lit up on
  // entering and went out again on leaving.
  const auto isLit = [&](std::string_view visitor) {
    const Contact contact{GameObject::New(visitor)};
    border.OnTriggerEnter(contact);
    const bool lit = area->Child(0)->IsActive();
    border.OnTriggerExit(contact);
    return lit && !area->Child(0)->IsActive();
  };
  // The part after the underscore must be the player's id as a whole: "Player_123" only begins
  // with it, and "212" ends in the same digits but has no underscore.
  EXPECT_TRUE(isLit("Player_12"));
  EXPECT_TRUE(isLit("120_12"));
  for (const auto* other : {"Player_123", "212", "Player"}) EXPECT_FALSE(isLit(other)) << other;
}

TEST_F(PlayerWidgetsTest, DamageIsWrittenWithTheGlyphsOfItsSkin) {
  GameObject* object = Instantiate(Template::Parse("Hit", R"(<NumberBitMap>
      <Image name="lstNumber"/><Image name="lstNumber"/><Image name="lstNumber"/>
      <Image name="lstNumber"/><Image name="lstNumber"/><Image name="lstNumber"/>
      <Image name="imgEffect"/></NumberBitMap>)"));
  auto& number = *object->GetComponent<NumberBitMap>();
  // Lists the sprites of the images in use. There are six places for glyphs and one for an effect,
  // so the five names for "1234/" also show that the others are hidden.
  const auto shown = [&] {
    Texts names;
    for (const Image* slot : object->GetComponentsInChildren<Image>())
      names.push_back(slot->GetSprite()->name);
    return names;
  };
  // With true the digits are taken from ten places further on, so 1 becomes D1_11, while with
  // false 5 stays D2_5. The last argument is the skin and gives the number after the D.
  number.SetDame(true, "1234/", 1);
  EXPECT_EQ(shown(), (Texts{"D1_11", "D1_12", "D1_13", "D1_14", "D1_20"}));
  number.SetDame(true, "1234/", 2);
  EXPECT_EQ(shown(), (Texts{"D2_11", "D2_12", "D2_13", "D2_14", "D2_20"}));
  // The same object now writes a shorter text, so the places left over from five glyphs have to be
  // emptied.
  number.SetDame(false, "5K", 2);
  EXPECT_EQ(shown(), (Texts{"D2_5", "D2_24"}));
  number.SetDame(false, "-", 1);
  EXPECT_EQ(shown(), Texts{"D1_27"});
}

TEST_F(PlayerWidgetsTest, AChartOfFiveValues) {
  auto& chart = *GameObject::New("Chart")->AddComponent<UIRadarChart>();
  const auto corner = [&](int i) { return chart.Vertices()[i].position; };
  chart.SetData({1, 1, 1, 1, 1});
  // The centre comes first, then the corners clockwise from the top, 72 degrees apart and 250 from
  // the centre. The second corner is at 250 * sin 72 = 237.76 and 250 * cos 72 = 77.25.
  const Vector2 pentagon[] = {{0, 0},
                              {0, 250},
                              {237.76f, 77.25f},
                              {146.95f, -202.25f},
                              {-146.95f, -202.25f},
                              {-237.76f, 77.25f}};
  for (int i = 0; i < 6; ++i) EXPECT_LT((corner(i) - pentagon[i]).Length(), 0.01f) << i;
  // A negative value counts as 0 and 200 is cut to 100, which puts that corner at 100 * 250 =
  // 25000. The two values that are missing leave their corners in the centre.
  chart.SetData({-1, 200, 0.5f});
  EXPECT_EQ(corner(1), Vector2());
  EXPECT_NEAR(corner(2).Length(), 25000, 0.1f);
  EXPECT_EQ(corner(5), Vector2());
}

TEST_F(PlayerWidgetsTest, AClanFlagIsAClothWithASign) {
  auto& flag =
      *Instantiate(Resources::Load<Template>("Clan/Prefabs/ClanFlag"))->GetComponent<ClanFlag>();
  const auto shown = [&] {
    Texts paths;
    for (const Image* image : flag.gameObject().GetComponentsInChildren<Image>())
      if (image->IsActive()) paths.push_back(image->GetSprite()->path);
    return paths;
  };
  // The number is taken apart into the cloth, 3, and the sign, 7. The cloth has to come first so
  // that the sign lies on top of it.
  flag.SetData(3007);
  EXPECT_EQ(shown(), (Texts{"_QVEX/Clan/Images/ClanFlag/3", "_QVEX/Clan/Images/ClanIcon/7"}));
  flag.SetData(0);  // a player without a clan
  EXPECT_EQ(shown(), Texts());
}

}  // namespace
