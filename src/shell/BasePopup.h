#pragma once
#include "engine/Controls.h"
#include "model/EnumType.h"
#include "shell/BridgeEvent.h"

class TweenPopup;

// A screen over the scene. It lies above what was open before, and its content opens and closes
// with a motion.
class BasePopup : public BridgeEvent {
 public:
  void OnCreate() override;
  void OnDestroy() override;
  bool IsShow() const { return IsActive(); }
  bool HasLeft() const { return left_; }       // closed, but still there to hear answers
  bool IsClosing() const { return closing_; }  // or closed
  // Lies over the screens and is none: it goes by itself, and leaves the drop position to what
  // opens behind it.
  virtual bool IsCover() const { return IsNotice(); }
  // A cover that takes no touch. Nobody waits for it: it isn't among the open popups.
  virtual bool IsNotice() const { return false; }

  // With the closing motion, then closeDoneCB. From the first call on the popup takes no more
  // input, and further calls do nothing. While the answer of a deal may come, a closed popup still
  // hears the events, hidden.
  virtual void ClosePopup();
  virtual void ClosePopupNotEffect();  // at once, without closeDoneCB
  // To be called as the scene goes: its popups stay as long as closed ones.
  static void OutliveScene();

  Ref<Canvas> m_CanvasOverride;
  Ref<GameObject> m_GoContent;  // what moves; without it the popup closes at once
  bool m_SetToLast = true;
  Ref<TweenPopup> tween;
  std::function<void()> closeDoneCB, openDoneCB;
  GoToFunction m_DropPositionType = GoToFunction::NONE;  // which tab or item to show first

  DESCRIBED_CLASS(BasePopup, BridgeEvent, m_CanvasOverride, m_GoContent, m_SetToLast, ClosePopup,
                  ClosePopupNotEffect)

 private:
  void Leave();
  void BlockInput();
  bool closing_ = false, left_ = false;
};

// Whether a popup is open. The reference alone does not tell: closed ones may still hear answers.
inline bool IsShown(const Ref<BasePopup>& popup) { return popup && popup->IsShow(); }
