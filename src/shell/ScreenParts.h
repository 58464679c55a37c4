#pragma once
// Small parts that templates put on elements of a screen.
#include "engine/Graphics.h"
#include "engine/Use.h"

enum class AnchorType : std::int32_t {
  NONE = 0,
  TOP_LEFT = 1,
  TOP_RIGHT = 2,
  BOTTOM_LEFT = 3,
  BOTTOM_RIGHT = 4,
  LEFT = 5,
  RIGHT = 6,
  TOP = 7,
  BOTTOM = 8
};

// Keeps an element clear of the screen's cut-outs.
class BaseSafeAreaAdapter : public Component {
 public:
  virtual void DoIt() = 0;
  void OnStart() override { DoIt(); }
  // How far the element goes inward from where it is anchored.
  Vector2 GetOffset();

  Ref<Canvas> m_Canvas;
  AnchorType m_AnchorType = AnchorType::NONE;

  DESCRIBED_CLASS(BaseSafeAreaAdapter, Component, m_Canvas, m_AnchorType)
};

// Scales a picture so that it covers the whole canvas, also when that takes another shape.
class BackgroundScaler : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;
  Ref<GameObject> m_GoCanvas;

  DESCRIBED_CLASS(BackgroundScaler, Component, m_GoCanvas)

 private:
  Vector2 shape_ = Screen::Size();
};

namespace ZURAZevo {

// The same, but it keeps the canvas that it finds, and without one it leaves the scale.
class BackgroundScaler : public ::BackgroundScaler {
 public:
  void OnStart() override;

  DESCRIBED
};

}  // namespace ZURAZevo

enum class ButtonSoundType : std::int32_t {
  BUTTON_NORMAL = 1,
  BUTTON_BACK = 2,
  BUTTON_TAB = 3,
  BUTTON_DELETE = 4,
  BUTTON_CHANGE_BALL = 5,
  BUTTON_BUY = 6,
  BUTTON_EQUIP = 7,
  BUTTON_RECEIVE = 8,
  BUTTON_FARM_ORDER = 9
};

// Gives the button on the same object its sound.
class ButtonAutoSound : public Component {
 public:
  void OnStart() override;
  ButtonSoundType m_SoundId = ButtonSoundType::BUTTON_NORMAL;

  DESCRIBED_CLASS(ButtonAutoSound, Component, m_SoundId)
};

// Makes its object the game's current canvas.
class CacheCanvasObject : public Component {
 public:
  void OnCreate() override;

  DESCRIBED_CLASS(CacheCanvasObject, Component)
};

ENUM_NAMES(AnchorType, NONE, TOP_LEFT, TOP_RIGHT, BOTTOM_LEFT, BOTTOM_RIGHT, LEFT, RIGHT, TOP,
           BOTTOM)
ENUM_NAMES(ButtonSoundType, BUTTON_NORMAL, BUTTON_BACK, BUTTON_TAB, BUTTON_DELETE,
           BUTTON_CHANGE_BALL, BUTTON_BUY, BUTTON_EQUIP, BUTTON_RECEIVE, BUTTON_FARM_ORDER)
