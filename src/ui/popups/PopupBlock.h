#pragma once
#include "shell/BasePopup.h"

// Keeps touches off the screen, for a time or until its holder closes it.
class PopupBlock : public BasePopup {
 public:
  static Ref<PopupBlock> ShowUp(float durationBlock);
  static Ref<PopupBlock> ShowUp();  // GameContext knows the last one
  void SetDurationBlock(float seconds);
  void OnClosePopup() { ClosePopupNotEffect(); }
  void OnClick();

  std::function<void()> m_ActionCancelBlockCb;  // lets a tap end it

  DESCRIBED_CLASS(PopupBlock, BasePopup, OnClick)
};
