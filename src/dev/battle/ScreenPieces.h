#pragma once
// Pieces of battle screens, each tried by itself.
#include "engine/Graphics.h"
#include "ui/lists/DisplayObjectPool.h"

class HealthBarEff;
class TweenPopup;

// An icon that goes back to its pool after some seconds.
class ItemConsumPoolTest : public Component, public IPoolable {
 public:
  void OnObjectSpawn(const Ptr<Record>& data, DisplayObjectPool& source) override;
  void OnFrame() override;

  DESCRIBED_CLASS(ItemConsumPoolTest, Component, m_ImgIcon)

 private:
  Ref<Image> m_ImgIcon;
  float m_TimeLiving = 0;
  Ref<DisplayObjectPool> pool;
};

// A health bar that has lost most.
class TestItemFly : public Component {
 public:
  void OnStart() override;
  void OnClickCloneItem() {}

  DESCRIBED_CLASS(TestItemFly, Component, m_Bar, m_ObjectPool, OnClickCloneItem)

 private:
  Ref<HealthBarEff> m_Bar;
  Ref<DisplayObjectPool> m_ObjectPool;
};

// The motion of a popup that opens and closes.
class DemoUITransition : public Component {
 public:
  void OnCreate() override;
  void Open();
  void Close();

  std::function<void()> openDoneCB;

  DESCRIBED_CLASS(DemoUITransition, Component, m_GoDemo, m_GoContent, tween, Open, Close)

 private:
  Ref<GameObject> m_GoDemo, m_GoContent;  // the content lies in the demo object
  Ref<TweenPopup> tween;
};

class CanvasController : public Component {
 public:
  DESCRIBED_CLASS(CanvasController, Component)
};
class CommonOnScreenControl : public Component {
 public:
  DESCRIBED_CLASS(CommonOnScreenControl, Component)
};
