// What scripts attach to fighters and weapons, and the camera that follows them.
#include "battle/hud/HealthBars.h"
#include "battle/hud/HitTexts.h"
#include "battle/hud/Weapon.h"
#include "engine/Template.h"
#include "shell/CanvasHelper.h"
#include "tests/support/ScreenTest.h"
#include "ui/map/MainCameraController.h"

namespace {

class VisualsTest : public ScreenTest {
 protected:
  template <class T>
  static T& New(std::string_view prefab) {
    return *Instantiate(Resources::Load<Template>("Battle/Prefabs/" + std::string(prefab)),
                        CanvasHelper::GetCanvas())
                ->GetComponent<T>();
  }
  static float Part(std::string_view bar) {
    return Find(bar)->GetComponentInChildren<Slider>(true)->Value();
  }
};

TEST_F(VisualsTest, HealthLeavesATrailAndArmourCoversIt) {
  auto& bar = New<HealthBarEff>("HealthBarEff");
  bar.InitData(1000, 1000);
  bar.InitDataNewHp(200);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarRed"), 0.2f);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarYellow"), 1);
  Wait(5);
  EXPECT_NEAR(Part("m_SliderHealthBarYellow"), 0.2f, 0.01f);

  const auto color = [] {
    return Find("m_SliderHealthBarRed")->FindChild("fillRect")->GetComponent<Image>()->GetColor();
  };
  const std::pair<float, Color> cases[] = {{680, {1, 0, 0, 1}},
                                           {670, {1, 0.5f, 0, 1}},
                                           {341, {1, 0.5f, 0, 1}},
                                           {340, {0.5f, 0, 0, 1}},
                                           {-5, {0.5f, 0, 0, 1}}};
  for (const auto& [health, wanted] : cases) {
    bar.InitDataNewHp(health);
    EXPECT_EQ(color(), wanted) << health;
  }

  bar.InitData(1000, 600);
  bar.InitDataNewArmor(500);
  EXPECT_FLOAT_EQ(Part("m_SliderArmorUnder"), 1);
  EXPECT_FLOAT_EQ(Part("m_SliderHealthBarRed"), 0.5f);
}

TEST_F(VisualsTest, ANumberOfAHitTellsWhenItHasFallen) {
  auto& number = New<TextHit>("TextHit");
  int fallen = 0;
  number.SetCbActionSequenceDone([&] { ++fallen; });
  const auto digits = [] {
    int shown = 0;
    for (const auto* image : Find("m_NumberBitMap")->Child(0)->Children())
      shown += image->IsActive() ? 1 : 0;
    return shown;
  };
  const std::tuple<bool, float, float, int> cases[] = {
      {false, 1000, 234, 4}, {true, -1234, 0, 5}, {false, 0, 0, 1}, {true, 1'234'567'936, 0, 11}};
  for (const auto& [isCrit, attack, magic, shown] : cases) {
    number.Create(ItemHitData::New(isCrit, attack, magic), 0);
    Frame();
    EXPECT_EQ(digits(), shown) << attack;
  }
  Wait(2);
  EXPECT_EQ(fallen, 0);
  Wait(0.5);
  EXPECT_EQ(fallen, 1);
}

TEST_F(VisualsTest, AWeaponBearsTheTrailOfItsElement) {
  auto& weapon = New<Weapon>("Weapon");
  for (const auto& [faction, told] : {std::pair{0, 1}, {1, 1}, {4, 4}}) {
    weapon.SetData(7, faction);
    EXPECT_EQ(weapon.GetFaction(), told);
    for (int trail = 1; trail <= 5; ++trail)
      EXPECT_EQ(weapon.gameObject().Child(trail - 1)->IsActive(), trail == told);
  }
}

TEST_F(VisualsTest, AMarkerGrowsIntoItsEffect) {
  const auto make = [](std::string_view time) {
    return Instantiate(Template::Parse("Effect", Format(R"(
      <EffectBase time="{0}"><Object name="target" scale="2 2"/><Object name="Eff"/></EffectBase>)",
                                                        time)));
  };
  const GameObject* slow = make("0.5");
  EXPECT_TRUE(make("0")->FindChild("Eff")->IsActive());
  EXPECT_FALSE(slow->FindChild("Eff")->IsActive());
  Wait(0.35);
  EXPECT_NEAR(slow->FindChild("target")->LocalScale().x, 1.6f, 0.01f);
  Wait(0.15);
  EXPECT_TRUE(slow->FindChild("Eff")->IsActive());
}

// ---- The camera

class CameraTest : public VisualsTest {
 protected:
  CameraTest() {
    GameObject::New("A");
    GameObject::New("B")->SetPosition({6, 8});
  }
  static float Size() { return Camera::Main()->orthographicSize; }
  static Vector2 Place() { return Camera::Main()->gameObject().Position(); }
  MainCameraController& camera = *Instantiate(Template::Parse("Camera", R"(
      <Camera orthographicSize="5"><also.MainCameraController/></Camera>)"))
                                      ->GetComponent<MainCameraController>();
};

TEST_F(CameraTest, ZoomsOutAndComesBackWhateverCameBetween) {
  camera.ZoomOutIn(4, 1, 1);
  Wait(0.5);
  EXPECT_EQ(Size(), 5);
  camera.ZoomOutIn(8, 1, 1);
  Wait(0.5);
  camera.ZoomOutIn(10, 1, 1);
  Wait(1.4);
  EXPECT_EQ(Size(), 10);
  Wait(1.2);
  EXPECT_EQ(Size(), 5);
}

TEST_F(CameraTest, ChangesItsSizeInSteps) {
  camera.DoChangeCameraSize(5, 7, 1, 0.5f);
  Wait(0.5);
  EXPECT_NEAR(Size(), 5, 0.05f);
  Wait(1);
  EXPECT_NEAR(Size(), 7, 0.05f);
  EXPECT_GE(Size(), 7);
  camera.DoChangeCameraSize(7, 6, 0, 0);
  Frame();
  EXPECT_EQ(Size(), 6);
}

TEST_F(CameraTest, FliesOnceAndFollowsAgain) {
  camera.SetCurPlayer(FindObject("A"), -100, -100, 100, 100);
  camera.SetMoveCamera(FindObject("A"), FindObject("B"), 10, 1);
  Wait(0.5);
  EXPECT_NEAR(Place().y, 4, 0.2f);
  Wait(1.3);
  EXPECT_EQ(Place(), (Vector2{6, 8}));
  // The wait of the flight before does not end the next one, which has no way to go.
  camera.SetMoveCamera(FindObject("B"), FindObject("B"), 10, 1);
  Wait(0.9);
  EXPECT_EQ(Place(), (Vector2{6, 8}));
  Wait(3);
  EXPECT_NEAR(Place().x, 1, 0.1f);
}

}  // namespace
