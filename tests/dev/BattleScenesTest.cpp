// Shots, ellipse, calculator, and what weapons do.
#include "battle/hud/Weapon.h"
#include "dev/battle/Bullets.h"
#include "dev/battle/Ellipse.h"
#include "dev/battle/ScreenPieces.h"
#include "engine/Controls.h"
#include "engine/Skeleton.h"
#include "model/ItemConsumable.h"
#include "tests/support/ScreenTest.h"

namespace {

// Drives the battle scenes with keys, buttons and elapsed time, then checks which components,
// objects and texts are there. Open loads a scene and lets 0.2 seconds pass before a test looks
// for anything. The ellipse test builds its object from a template instead of loading a scene. The
// skill tests share one scene and look at it by weapons under way, children left over and effects
// on either body. Many checks stand in pairs just before and just after an expected moment, so the
// waits add up and their order matters.
class BattleScenesTest : public ScreenTest {
 protected:
  static void Open(std::string_view scene) {
    World::LoadScene(scene);
    Wait(0.2);
  }
};

TEST_F(BattleScenesTest, EachShotFindsItsEnd) {
  Open("TestShots");
  for (const Key key : {Key::Z, Key::X}) Input::PushKey(key, true);
  Frame();
  EXPECT_TRUE(FindComponent<Bullet>());
  EXPECT_FALSE(FindComponent<Bullet2>());  // one a frame
  Press("After it");
  Press("And back");
  Wait(1);
  EXPECT_FALSE(FindComponent<Bullet2>());
  // The Ref is looked at again after 5.2 more seconds and must then be empty, so it follows the
  // life of the object instead of prolonging it.
  const Ref<Bullet3> boomerang = FindComponent<Bullet3>();
  const Vector2 home = Find("tfMe")->Position();
  EXPECT_GT((boomerang->gameObject().Position() - home).Length(), 9);
  Wait(5.2);
  EXPECT_FALSE(boomerang);
  EXPECT_FALSE(FindComponent<Bullet>());
  EXPECT_FALSE(FindObject("RandomControlPoint"));
}

TEST_F(BattleScenesTest, AnEllipseIsClosedAndHoldsItsLine) {
  GameObject* object = Instantiate(Template::Parse("Ellipse", R"(
      <ElipDraw pointDraw="4" posDemo="1 2"><LineRenderer name="lineRenderer"/></ElipDraw>)"));
  ElipDraw& ellipse = *object->GetComponent<ElipDraw>();
  Frame();
  ellipse.ButtonDrawClick();
  const auto& points = object->GetComponentInChildren<LineRenderer>()->points;
  // The centre is (1, 2) and the half axes are 5 and 3, so four points fall at x = 1 + 5, y = 2 +
  // 3, x = 1 - 5 and y = 2 - 3. The fifth repeats the first to close the line.
  const Vector2 corners[] = {{6, 2}, {1, 5}, {-4, 2}, {1, -1}, {6, 2}};
  ASSERT_EQ(points.size(), 5);
  for (int i = 0; i < 5; ++i) EXPECT_LT((points[i] - corners[i]).Length(), 1e-4f) << i;
  EXPECT_TRUE(ellipse.IsInside({6, 2}));
  // At x = 6 the ellipse has the single point y = 2. That point counts as inside, and 0.1 above it
  // does not.
  EXPECT_FALSE(ellipse.IsInside({6, 2.1f}));
}

TEST_F(BattleScenesTest, APooledIconComesBackAndGoesOutAgain) {
  Open("TestItems");
  auto& pool = *Find("m_ObjectPool")->GetComponent<DisplayObjectPool>();
  const auto item = Make<ItemConsumable>();
  item->m_ItemKey = 12;
  GameObject* icon = pool.GetPooledObject(item);
  const auto& sprite = icon->GetComponentInChildren<Image>()->GetSprite();
  EXPECT_EQ(sprite, Resources::Load<Sprite>("_QVEX/_Pack/ItemConsumable/12"));
  Wait(4.9);
  EXPECT_TRUE(icon->IsActive());
  Wait(0.2);
  EXPECT_FALSE(icon->IsActive());
  // The same pointer shows that the inactive icon is used again. Its time starts anew, as it is
  // still active 4.9 seconds later.
  EXPECT_EQ(pool.GetPooledObject(item), icon);
  Wait(4.9);
  EXPECT_TRUE(icon->IsActive());
}

TEST_F(BattleScenesTest, ThePopupOpensAgain) {
  Open("TestItems");
  for (int i = 0; i < 2; ++i) {
    Press("Open");
    // The second press follows without a wait, so the popup is asked to open twice. It must still
    // end at exactly full size, also in the second round after a close.
    Press("Open");
    Wait(0.5);
    EXPECT_EQ(Find("m_GoContent")->WorldScale(), Vector2(1, 1));
    Press("Close");
    Wait(0.5);
    EXPECT_FALSE(FindObject("m_GoContent"));
  }
}

TEST_F(BattleScenesTest, DefencesWeakenAnAttack) {
  Open("BattleIndex");
  const auto fields = Find("BattleIndex")->GetComponentsInChildren<InputField>();
  EXPECT_EQ(TextOf("info"), " Atk Dame = 0\n Magic Dame = 0");
  // A defence d of zero or more leaves 100 / (100 + d) of the damage: 1000 becomes 500 at 100, and
  // 212 becomes 53 at 300. At -100 it is one and a half times as much, 1500 and 318. Text that is
  // no number counts as 0.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"0", "0", " Atk Dame = 1000\n Magic Dame = 212"},
      {"100", "300", " Atk Dame = 500\n Magic Dame = 53"},
      {"-100", "-100", " Atk Dame = 1500\n Magic Dame = 318"},
      {"", "x", " Atk Dame = 1000\n Magic Dame = 212"}};
  fields[0]->SetText("1000");
  fields[1]->SetText("200");
  for (const auto& [defence, resistance, shown] : cases) {
    fields[2]->SetText(defence);
    fields[3]->SetText(resistance);
    EXPECT_EQ(TextOf("info"), shown);
  }
}

class SkillsTest : public BattleScenesTest {
 protected:
  SkillsTest() { Open("TestSkills"); }
  static void Choose(int weapon) {
    // Weapons are counted from 1 and the entries of the dropdown from 0.
    Find("mSelectId")->GetComponent<Dropdown>()->SetValue(weapon - 1);
  }
  // Counts Weapon components, not children, so an object without one does not count here although
  // ChildCount includes it.
  static int InFlight() {
    return static_cast<int>(Find("posIntance")->GetComponentsInChildren<Weapon>().size());
  }
  static const ParticleEffect& Effect(std::string_view body, std::string_view name) {
    return *Find(body)->FindChild(name)->GetComponent<ParticleEffect>();
  }
};

TEST_F(SkillsTest, AWeaponDoesItsOwnWhateverIsChosenMeanwhile) {
  // Counted from the first press, the first weapon alone is out at 0.4 seconds, both are at 0.55,
  // the second alone at 0.7 and none at 1.0. Weapon 15 is chosen before 7 has appeared, and 7 must
  // still bring its own stun.
  Choose(7);
  Press("Attack");
  Choose(15);
  Wait(0.2);
  Press("Attack");
  Wait(0.2);
  EXPECT_EQ(InFlight(), 1);
  Wait(0.15);
  EXPECT_EQ(InFlight(), 2);
  Wait(0.15);
  EXPECT_EQ(InFlight(), 1);
  EXPECT_TRUE(Effect("enemyEffs", "stun").IsActive());
  EXPECT_FALSE(Effect("playerEffs", "shieldFire").IsActive());
  Wait(0.3);
  EXPECT_EQ(InFlight(), 0);
  EXPECT_TRUE(Effect("playerEffs", "shieldFire").IsActive());
  Wait(2);
  EXPECT_FALSE(Effect("enemyEffs", "stun").IsActive());
  Wait(4);
  EXPECT_FALSE(Effect("playerEffs", "shieldFire").IsActive());
  EXPECT_EQ(Find("enemy")->GetComponent<SkeletonRenderer>()->player.Current(), "idle");
}

TEST_F(SkillsTest, AnEffectThatAnotherInterruptsPlaysOn) {
  // The second attack comes a second after the first. Seven seconds after it poison must still be
  // playing, while slow has stopped.
  for (const int weapon : {3, 4}) {
    Choose(weapon);
    Press("Attack");
    Wait(1);
  }
  Wait(6);
  EXPECT_TRUE(Effect("enemyEffs", "poison").IsPlaying());
  EXPECT_FALSE(Effect("enemyEffs", "slow").IsPlaying());
}

TEST_F(SkillsTest, EachWeaponLeavesNothingInTheScene) {
  for (int weapon = 1; weapon <= 30; ++weapon) {
    Choose(weapon);
    Press("Attack");
    Wait(0.75);
    EXPECT_GE(Find("posIntance")->ChildCount(), 1) << weapon;  // the mark of the hit
    Wait(6.5);
    // The place must be empty before the next weapon is tried, or its leftovers would count as the
    // next one's hit.
    EXPECT_EQ(Find("posIntance")->ChildCount(), 0) << weapon;
  }
  EXPECT_TRUE(Logged(LogLevel::ERROR).empty());
}

}  // namespace
