#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Darkens its rectangle but for a hole in the middle. Only the hole is a picture: the rest is as
// wide as the screen, and wider while the hole is large.
class KeyHole : public Graphic {
 public:
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(KeyHole, Graphic, sprite)
 private:
  Ptr<Sprite> sprite;  // in its native size
};

// A dark cover with a hole, and a hand that points into it.
class PanelTutorialKeyHole : public Component {
 public:
  enum Dark : std::int32_t { ALPHA_NONE = 0, ALPHA_DARK = 1, ALPHA_LESS_DARK = 2 };

  void OnStart() override;
  void OnFrame() override;
  void SetAlphaValue(int dark);
  static bool IsDark() { return dark_ && dark_->IsActive(); }  // whether one covers the screen
  static void End();                                           // what it points at is of no use

  Ref<KeyHole> m_ImageKeyHole;
  Ref<GameObject> m_Hand;
  Ref<Button> m_Button;
  bool touchDownClose = false;  // any touch ends it
  std::function<void()> m_RunClickCompleteCb;

  DESCRIBED_CLASS(PanelTutorialKeyHole, Component, m_ImageKeyHole, m_Hand, m_Button, touchDownClose)

 private:
  static inline Ref<PanelTutorialKeyHole> dark_;  // the last one that was not clear
};

// Points at the control that a step of the tutorial waits for. `rotation` in degrees; 0 leaves the
// template's own, as does a scale of 0.
class HandTutorial {
 public:
  using Callback = std::function<void()>;

  // The control works only through the hole until it was clicked, or pulled if it can be. A hand
  // that is already there goes.
  static Ref<PanelTutorialKeyHole> LoadHandWithAction(const Ref<Button>& button, float rotation,
                                                      float scale, Callback callback,
                                                      bool clickCloses) {
    return LoadHand(button, rotation, scale, PanelTutorialKeyHole::ALPHA_LESS_DARK,
                    std::move(callback), clickCloses);
  }
  static Ref<PanelTutorialKeyHole> LoadHand(const Ref<Button>& button, float rotation, float scale,
                                            int dark, Callback callback, bool clickCloses);
  static void TakeAway(Button& button);  // that hand, where the button gets another meaning
  // Only points; its key hole stays upright when the parent is turned.
  static Ref<GameObject> LoadHand(GameObject* parent, bool hasKeyHole, int dark);
  // Only suggests: the next touch anywhere takes it away.
  static Ref<PanelTutorialKeyHole> LoadHandSuggest(GameObject* parent, float rotation, float scale,
                                                   Callback callback, bool isTop);
};

// Turns to a place in the world until it is reached.
class ArrowTutorial : public Component {
 public:
  static Ref<ArrowTutorial> SetArrow(GameObject* parent, GameObject* target);
  void SetTarget(GameObject* target) { m_Target = target; }
  void OnFrame() override;

  std::function<void()> m_Cb;

  DESCRIBED_CLASS(ArrowTutorial, Component, m_DistanceToDestroy)

 private:
  Ref<GameObject> m_Target;
  float m_DistanceToDestroy = 0.25f;  // world units
};
