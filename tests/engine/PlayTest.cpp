#include "engine/Controls.h"
#include "engine/Files.h"
#include "engine/Template.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

class Shop : public Component {
 public:
  void Buy(std::int32_t number) { bought += number; }
  void Rename(std::string text) { name = text; }
  void Weigh(float value) { weight = value; }
  std::int32_t bought = 0;
  float weight = 0;
  std::string name;
  Ref<Button> buy;
  DESCRIBE(Shop, Component, buy, Buy, Rename, Weigh)
};

// A template, its controls and the player's hand together.
TEST_F(EngineTest, APlayerWorksAScreenMadeFromATemplate) {
  const auto screen = Template::Parse("Shop.xml", R"(
    <Canvas>
      <Shop size="600 400" style="window">
        <Button name="buy" style="button green" pos="0 -100" click="Buy 3">
          <Text style="caption" text="Buy"/>
        </Button>
        <InputField label="field" style="input" pos="0 100" change="Rename"/>
        <Slider label="weight" style="bar" change="Weigh"/>
        <Text label="title" style="title" anchor="top" text="Shop"/>
      </Shop>
    </Canvas>)");
  EXPECT_EQ(screen->Check(), std::vector<std::string>());
  const Shop* shop = Instantiate(screen)->GetComponentInChildren<Shop>();
  Press("Buy");
  Press("buy");
  EXPECT_EQ(shop->bought, 6);
  EXPECT_EQ(TextOf("title"), "Shop");
  Press("field");
  Write("Quán Trà");
  EXPECT_EQ(shop->name, "Quán Trà");
  Drag("weight", {75, 0});
  EXPECT_NEAR(shop->weight, 0.75, 0.01);
  EXPECT_THROW(Press("sell"), std::runtime_error);

  SavePicture("shop");

  // Whatever lies on top takes the press.
  GameObject* cover = GameObject::New("cover", shop->gameObject().Parent());
  cover->SetSizeDelta({900, 700});
  cover->AddComponent<Image>();
  EXPECT_THROW(Press("buy"), std::runtime_error);
  auto* own = shop->gameObject().AddComponent<Canvas>();
  own->overrideSorting = true;
  own->sortingOrder = 1;
  Press("buy");
  EXPECT_EQ(shop->bought, 9);
}

// A window 1200 wide keeps its close button on a tablet's screen, too.
TEST_F(EngineTest, ScreensOfAnyShapeShowTheWholeCanvas) {
  const Canvas* canvas = GameObject::New("canvas")->AddComponent<Canvas>();
  const Vector2 before = Screen::Size();
  Screen::SetSize({960, 720});
  EXPECT_EQ(canvas->Size(), (Vector2{1280, 960}));
  Screen::SetSize({2400, 1080});
  EXPECT_EQ(canvas->Size(), (Vector2{1600, 720}));
  // So does one that nothing is left on.
  GameObject::New("image", &canvas->gameObject())->AddComponent<Image>();
  Frame();
  World::Reset();
  Screen::SetSize(before);
  Frame();
}

// A frame is drawn only where it differs from the last one.
TEST_F(EngineTest, WhatMovesLeavesNoTrace) {
  Instantiate(Template::Parse("Scene.xml", R"(
    <Canvas>
      <Image size="600 400" style="window"/>
      <Text size="300 60" style="title" text="Shop"/>
      <Image label="first" size="90 90" color="#FF000080"/>
      <Image label="second" style="star" pos="40 20"/>
      <Image size="200 120" color="#0000FF80"/>
    </Canvas>)"));
  const std::string file = NewFolder() + "/screen.png";
  const auto draw = [&file] {
    Screen::Draw();
    EXPECT_TRUE(Screen::SavePicture(file));
    return ReadFile(file);
  };
  Screen::OpenHidden({1280, 720});
  draw();
  GameObject *first = FindObject("first"), *second = FindObject("second");
  for (const float way : {20.5f, 70.0f, 31.25f}) {
    first->SetAnchoredPosition({way, -way});
    first->SetActive(way != 70);
    second->SetLocalRotation(way);
    Screen::Draw();
  }
  const auto moved = draw();
  Screen::OpenHidden({1280, 720});
  EXPECT_TRUE(moved == draw());
}

}  // namespace
}  // namespace engine
