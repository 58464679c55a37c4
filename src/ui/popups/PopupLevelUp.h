#pragma once
#include "shell/BasePopup.h"

// The level just reached, for a second.
class PopupLevelUp : public BasePopup {
 public:
  static Ref<PopupLevelUp> ShowUp(int newLevel);
  bool IsNotice() const override { return true; }

  DESCRIBED_CLASS(PopupLevelUp, BasePopup, m_TextLevel)

 private:
  Ref<Text> m_TextLevel;
};
