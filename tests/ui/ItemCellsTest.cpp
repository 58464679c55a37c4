// How items look in cells, and what a touch of one does.
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Controls.h"
#include "engine/Renderer.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "model/UserModel.h"
#include "shell/CanvasHelper.h"
#include "shell/OpenPopup.h"
#include "tests/support/ScreenTest.h"
#include "ui/items/GameItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/ItemPictures.h"

namespace {

// Item records are put into cell prefabs, and the result is read back from the outside: active
// children, texts, colours, the running frame animation, even drawn pixels. Many tests give one
// cell several items in a row, because a cell is reused and must drop whatever the last item left
// on it. Records whose fields are changed are copies or clones, so the shared database stays as it
// was; the player's gold, by contrast, is set on the shared user itself.
class ItemCellsTest : public ScreenTest {
 protected:
  template <class T>
  static T& Shared(std::string_view name) {
    return *OpenPopup<T>("_Shared/Prefabs/" + std::string(name));
  }
  static Ptr<ItemEquipmentModel> Equipment() {
    return DbManager::GetInstance()->GetItemEquipmentCopy(1);
  }
  // Gives the name of the animation running in the frame, or an empty string when the frame is
  // off, so one comparison covers both whether there is a frame and which.
  static std::string Highlight(Component& look) {
    const GameObject& frame = *look.gameObject().FindChild("m_GoHightLight")->Child(0);
    return frame.IsActive() ? frame.GetComponent<SkeletonGraphic>()->player.Current() : "";
  }
};

TEST_F(ItemCellsTest, ACellShowsOneLookAndKeepsTheOthers) {
  const auto db = DbManager::GetInstance();
  auto& cell = Shared<GameItem>("GameItem");
  // Pet, weapon, pet: the third item must find the first look again, so there are two looks and
  // not three, with only the pet's showing.
  for (const Ptr<Record>& item :
       {Ptr<Record>(db->m_LstPetModel[0]), Ptr<Record>(db->GetItemWeaponCopy(1)),
        Ptr<Record>(db->m_LstPetModel[1])})
    cell.SetItem(item);
  const GameObject& looks = *cell.gameObject().FindChild("m_TfContainer");
  ASSERT_EQ(looks.ChildCount(), 2);
  EXPECT_TRUE(looks.Child(0)->IsActive());
  EXPECT_FALSE(looks.Child(1)->IsActive());

  const auto equipment = Equipment();
  equipment->m_Number = 3;
  equipment->m_Level = 2;
  cell.SetItem(equipment, true);
  EXPECT_EQ(TextOf("textBarPercent"), "3/8");
  // 3/8 is 0.375, which a float holds exactly, so comparing with equality is sound.
  EXPECT_EQ(Find("bar")->GetComponent<Slider>()->Value(), 0.375f);
  cell.SetItem(nullptr);
  std::string shown;
  // The container of looks is left out; the rest are named in the order of the children, so the
  // expected string depends on that order too.
  for (const GameObject* part : cell.gameObject().Children())
    if (part->IsActive() && part != &looks) shown += part->Name() + " ";
  EXPECT_EQ(shown, "m_GoItemNull m_SkeletonHighlight ");
}

TEST_F(ItemCellsTest, AButtonThatIsOffHasNoColours) {
  Instantiate(Template::Parse("Button.xml", R"(
    <Canvas>
      <Button label="buy" size="300 90" style="button green">
        <Image style="star" pos="-110 0"/><Text style="caption" text="Mua"/>
      </Button>
    </Canvas>)"));
  Screen::OpenHidden({1280, 720});
  // Draws a fresh picture and tells whether at least one pixel meets the condition. The 720 must
  // match the height of the screen opened above, as stride times height is the size of the buffer.
  const auto shows = [](auto isMeant) {  // of blue, green and red
    Screen::Draw();
    const Surface seen = Renderer::Get()->Capture();
    const unsigned char* pixels = cairo_image_surface_get_data(seen.get());
    const int end = cairo_image_surface_get_stride(seen.get()) * 720;
    for (int i = 0; i < end; i += 4)
      if (isMeant(pixels[i], pixels[i + 1], pixels[i + 2])) return true;
    return false;
  };
  // The last round switches the button on again, so the colours must come back and not merely go.
  for (const bool isOff : {false, true, false}) {
    SetOff(*Find("buy")->GetComponent<Button>(), isOff);
    // A pixel counts as coloured when blue differs from green and red by more than 20 together.
    // The grey looked for below gives 5 + 14 = 19 and so just stays under it.
    EXPECT_NE(shows([](int b, int g, int r) { return std::abs(b - g) + std::abs(b - r) > 20; }),
              isOff);
    EXPECT_EQ(shows([](int b, int g, int r) { return r == 0x57 && g == 0x60 && b == 0x65; }),
              isOff);
  }
}

TEST_F(ItemCellsTest, APriceTellsWhatIsHeldAndLacking) {
  // Both amounts are beyond a signed 32-bit number, so the holding and the price must be kept in
  // something wider to come out as 3B and 4B.
  GameContext::Instance().mUser->gold = 3'000'000'000;
  const auto price =
      DbManager::GetInstance()->GetItemConsumableCopy(static_cast<int>(ItemKey::GOLD));
  auto& look = Shared<ItemConsumableUI>("ItemConsumableUI");
  const auto& text = *look.gameObject().FindChild("m_TextNumber")->GetComponent<Text>();
  price->m_Number = 4'000'000'000;
  look.SetItem(price);
  look.SetColorForPriceItem();
  EXPECT_EQ(text.GetText(), "3B/4B");
  // Little green in the colour marks the price as too high for what is held.
  EXPECT_LT(text.GetColor().g, 0.5f);
  price->m_Number = 1;
  // SetItem alone must undo the price: the colour returns to the default, and an amount of 1 is
  // not written at all.
  look.SetItem(price);  // no price any more
  EXPECT_EQ(text.GetColor(), Color());
  EXPECT_FALSE(text.IsActive());
}

TEST_F(ItemCellsTest, RareThingsHaveAMovingFrame) {
  struct Case {
    RankType rank;
    const char *usual, *ofTrails;
  };
  auto& look = Shared<ItemEquipmentUI>("ItemEquipmentUI");
  auto& trailLook = Shared<ItemTrailUI>("ItemTrailUI");
  const auto item = Equipment();
  const auto trail = DbManager::GetInstance()->m_ListItemTrail[0]->Clone().As<ItemTrailModel>();
  // Trails swap the frames of HERO and LEGENDARY; UTIMATE is the same for both. NULL_ comes after
  // a rank with a frame, so the cells must also turn it off again.
  for (const auto& [rank, usual, ofTrails] : {Case{RankType::SPECIAL, "", ""},
                                              {RankType::HERO, "Tim", "Vang"},
                                              {RankType::LEGENDARY, "Vang", "Tim"},
                                              {RankType::UTIMATE, "Do", "Do"},
                                              {RankType::NULL_, "", ""}}) {
    item->m_Rank = static_cast<std::int32_t>(rank);
    trail->m_Rank = rank;
    look.SetItem(item, true, true);
    trailLook.SetItem(trail);
    EXPECT_EQ(Highlight(look), usual);
    EXPECT_EQ(Highlight(trailLook), ofTrails);
  }
}

// The item is set while the page is inactive, so the choice of frame must not be lost by the time
// the page is shown.
TEST_F(ItemCellsTest, ACellOnAHiddenPageHasItsFrameToo) {
  GameObject* page = Instantiate(Template::Parse("Page", R"(
      <Object active="false"><ItemEquipmentUI use="_Shared/Prefabs/ItemEquipmentUI"/></Object>)"),
                                 CanvasHelper::GetCanvas());
  auto& look = *page->Child(0)->GetComponent<ItemEquipmentUI>();
  const auto item = Equipment();
  item->m_Rank = static_cast<std::int32_t>(RankType::HERO);
  look.SetItem(item, true, true);
  page->SetActive(true);
  Frame();
  EXPECT_EQ(Highlight(look), "Tim");
}

TEST_F(ItemCellsTest, AReusedCellKeepsNothingOfTheItemBefore) {
  const auto db = DbManager::GetInstance();
  const auto isShown = [](const Component& look, std::string_view part) {
    return look.gameObject().FindChild(part)->IsActive();
  };
  auto& pets = Shared<ItemPetUI>("ItemPetUI");
  const auto pet = CloneOf(db->m_LstPetModel[0]);
  pet->m_PetRank = RankType::HERO;
  pets.SetData(pet);
  EXPECT_EQ(Highlight(pets), "Tim");
  pets.SetData(nullptr);
  EXPECT_EQ(Highlight(pets), "");

  auto& weapons = Shared<ItemWeaponUI>("ItemWeaponUI");
  weapons.SetGoMark(true);
  weapons.SetLock(true);
  // Marks and locks are set from outside and not by the item, yet a cell emptied this way must
  // clear them as well.
  weapons.SetItemForSmithy(nullptr);
  EXPECT_FALSE(isShown(weapons, "m_GoMark") || weapons.IsLock());

  auto& shards = Shared<ItemShardUI>("ItemShardUI");
  shards.SetNotify(true);
  shards.SetItem(db->m_ListItemShard[0]);
  EXPECT_FALSE(isShown(shards, "m_GoNotify"));

  auto& equipment = Shared<ItemEquipmentUI>("ItemEquipmentUI");
  equipment.SetItem(Equipment(), true, true);
  equipment.SetItemForBag(nullptr, true, true);
  EXPECT_FALSE(isShown(equipment, "m_ImgBgr"));

  auto& image = Shared<GameItemImage>("Price");
  const auto& icon = *image.gameObject().FindChild("m_IconItem")->GetComponent<Image>();
  image.SetItemBase(db->m_ListItemTrail[0]);
  // The amount must be visible here, or its absence after the next two items would prove nothing.
  image.SetItemBase(db->GetItemConsumableCopy(10));
  EXPECT_TRUE(isShown(image, "m_TextValue"));
  for (const Ptr<Record>& item :
       {Ptr<Record>(db->m_ListHero[0]), Ptr<Record>(Make<ItemVipExp>())}) {
    // Compared with the item just before, so each one has to bring a picture of its own instead of
    // leaving the old one.
    const auto before = icon.GetSprite();
    image.SetItemBase(item);
    EXPECT_NE(icon.GetSprite(), before);
    EXPECT_FALSE(isShown(image, "m_TextValue"));
  }
}

TEST_F(ItemCellsTest, LevelsAreStarsThenBadges) {
  auto& stars = Shared<ItemStarManager>("ItemStars");
  // Writes the active parts as text: for each star on show a '*' if its first child is lit and a
  // '.' if not, then the name of the part. Level 3 of 5 thus reads as three dots, and 5 of 5 as
  // five lit stars.
  const auto shown = [&](int level, int most) {
    stars.SetData(level, most);
    std::string text;
    for (const GameObject* part : stars.gameObject().Children()) {
      if (!part->IsActive()) continue;
      // The count is asked first because a star may have no children, and Child(0) would then have
      // nothing to return.
      for (const GameObject* star : part->Children())
        if (star->IsActive()) text += star->ChildCount() && star->Child(0)->IsActive() ? '*' : '.';
      text += part->Name();
    }
    return text;
  };
  EXPECT_EQ(shown(3, 5), "...start5");
  EXPECT_EQ(shown(5, 5), "*****start5");
  EXPECT_EQ(shown(7, 15), ".goEStar");    // a number
  EXPECT_EQ(shown(15, 15), "..goSStar");  // a number and its glow
  // A most of 0 with a high level leaves the badge bare, with neither number nor glow.
  EXPECT_EQ(shown(99, 0), "goSStar");
}

TEST_F(ItemCellsTest, ACellInAListIsTappedHeldOrPulled) {
  // The content is 900 high in a window of 300, so there is room to scroll and a pull has
  // something to move.
  GameObject* list = Instantiate(Template::Parse("List", R"(
      <ScrollView size="300 300"><also.Image/>
        <Object name="viewport" size="fill"><Object name="content" size="300 900">
          <ItemEquipmentUI label="cell" use="_Shared/Prefabs/ItemEquipmentUI"/>
        </Object></Object>
      </ScrollView>)"),
                                 CanvasHelper::GetCanvas());
  auto& look = *list->GetComponentInChildren<ItemEquipmentUI>();
  look.SetItem(Equipment(), true, true);
  std::string story;
  look.SetClickCallback([&](const auto&) { story += "tap "; });
  look.SetClickLongCallback([&](const auto&) { story += "hold "; });
  Frame();
  Press("cell");
  Drag("cell", {0, 4}, 1.2);  // a finger is never quite still
  Drag("cell", {0, 80}, 0.3);
  // Lasts longer than the hold above, but 80 units of movement make it a pull: distance wins over
  // time, and neither pull adds to the story.
  Drag("cell", {0, -80}, 1.5);
  EXPECT_EQ(story, "tap hold ");
}

TEST_F(ItemCellsTest, AnAmountBesideAnIcon) {
  auto& price = Shared<GameItemImage>("Price");
  const auto item = DbManager::GetInstance()->GetItemConsumableCopy(10);
  const auto text = [] { return TextOf("m_TextValue"); };
  item->m_Number = 5;
  price.SetItem(item, true);
  EXPECT_EQ(text(), "+5");
  // The first number is what is needed and the second what is held; 3 of 10 is too few and turns
  // the text red.
  price.SetTextNumber(10, 3);
  EXPECT_EQ(text(), "3/10");
  EXPECT_EQ(Find("m_TextValue")->GetComponent<Text>()->GetColor(), (Color{1, 0, 0}));
  // A negative holding means that none is to be shown, so only the needed amount is left.
  price.SetTextNumber(10, -1);
  EXPECT_EQ(text(), "10");
}

}  // namespace
