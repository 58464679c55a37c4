/*
 * Tries out a pooled icon, a health bar and a popup. The icon gets its pool on spawning and hands
 * itself back to it when its time is up.
 */
#include "dev/battle/ScreenPieces.h"

#include "battle/hud/HealthBars.h"
#include "engine/Time.h"
#include "model/ItemsModel.h"
#include "ui/motion/TweenPopup.h"

void ItemConsumPoolTest::OnObjectSpawn(const Ptr<Record>& data, DisplayObjectPool& source) {
  pool = &source;
  m_ImgIcon->SetSprite("_QVEX/_Pack/ItemConsumable/" + Decimal(data.As<ItemsModel>()->m_ItemKey));
  // A returned object may be spawned again, and would otherwise go back at once with its old time.
  m_TimeLiving = 0;
}

void ItemConsumPoolTest::OnFrame() {
  constexpr float kLife = 5;
  m_TimeLiving += Time::DeltaTime();
  if (m_TimeLiving >= kLife) pool->ReturnObjectToPool(&gameObject());
}

void TestItemFly::OnStart() { m_Bar->InitData(1000, 200); }

void DemoUITransition::OnCreate() { m_GoContent->SetActive(false); }

void DemoUITransition::Open() {
  if (m_GoContent->IsActive()) return;
  m_GoDemo->SetActive(true);
  m_GoContent->SetActive(true);
  m_GoContent->SetLocalScale(1);  // the last closing left it small
  tween->ShowPopup(openDoneCB);
}

void DemoUITransition::Close() {
  // The demo object stays on until the tween calls back; WhileAlive guards the captured this.
  tween->ClosePopup(WhileAlive(this, [this] { m_GoDemo->SetActive(false); }));
}

DESCRIBE_CLASS(ItemConsumPoolTest)
DESCRIBE_CLASS(TestItemFly)
DESCRIBE_CLASS(DemoUITransition)
DESCRIBE_CLASS(CanvasController)
DESCRIBE_CLASS(CommonOnScreenControl)
