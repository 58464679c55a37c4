#pragma once
#include "engine/Use.h"
#include "model/EnumType.h"
#include "shell/ScreenParts.h"
#include "ui/ButtonBot.h"

// A button of the screen that others know by its name.
class PosButtonUI : public Component {
 public:
  UIButtonName type = UIButtonName::NULL_;

  DESCRIBED_CLASS(PosButtonUI, Component, type)
};

// The bar of big buttons at the bottom. People and doors of the world put their own there while
// the player stands with them.
class UIController : public Component {
 public:
  void OnStart() override;

  void ActiveBasic();        // the bar's own buttons
  void DeActiveBotButton();  // clears the bar and tells who had it
  void HideAll();
  void Clear(ModeBotButton mode);  // for the buttons of another place
  // A button that the bar doesn't have is left out.
  void SetActionButton(int index, const Ptr<Record>& data, ButtonBot::Click callback);
  void SetModeButton(ModeBotButton mode) { m_CurrentModeButton = mode; }
  ModeBotButton GetModeButton() const { return m_CurrentModeButton; }
  void SetActiveCb();
  void PointAt(int index, float scale) const;  // a hand until the button is pressed
  void Bounce() const;                         // for who stands there and asks the way
  const List<Ref<ButtonBot>>& GetListBotButton() const { return m_LstCanvasButtonBot; }

  Ref<GameObject> GetButtonUI(int type) const;  // a UIButtonName; or none
  Vector2 GetPosButtonUIByButtonName(UIButtonName name) const;
  Vector2 GetPosButtonUIByTouch() const;  // where the player touched last, on the bar's canvas
  static Vector2 GetPosUIButton();        // the same, of the bar on show; without one the middle

  std::function<void()> m_CbAction;  // when the bar is cleared

  DESCRIBED_CLASS(UIController, Component, m_ListButtonUIPos, m_TargetCanvas, m_LstCanvasButtonBot,
                  ActiveBasic)

 private:
  List<Ref<PosButtonUI>> m_ListButtonUIPos;
  Ref<GameObject> m_TargetCanvas;
  List<Ref<ButtonBot>> m_LstCanvasButtonBot;
  ModeBotButton m_CurrentModeButton = ModeBotButton::BASIC;
};

// Moves an element inward, clear of the cut-outs.
class SafeAreaAdapter : public BaseSafeAreaAdapter {
 public:
  void DoIt() override;
  DESCRIBED_CLASS(SafeAreaAdapter, BaseSafeAreaAdapter)
};

// Widens an element instead; the edge at its anchor stays.
class SafeAreaAdapterPivot : public BaseSafeAreaAdapter {
 public:
  void DoIt() override;
  DESCRIBED_CLASS(SafeAreaAdapterPivot, BaseSafeAreaAdapter)
};
