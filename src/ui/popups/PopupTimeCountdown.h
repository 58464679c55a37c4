#pragma once
#include "shell/BasePopup.h"

class TextCountdown;

// A countdown over the screen; it closes at 0.
class PopupTimeCountdown : public BasePopup {
 public:
  static Ref<GameObject> ShowUpBombCountdown(std::int64_t timeCreateBomb, int timeBombActive,
                                             std::string_view textInfix,
                                             std::string_view textPosInfix);
  bool IsNotice() const override { return true; }
  // From a moment in Unix milliseconds, so many seconds.
  void SetDataBombCountdown(std::int64_t timeCreateBomb, int timeBombActive,
                            std::string_view textInfix, std::string_view textPosInfix);

  DESCRIBED_CLASS(PopupTimeCountdown, BasePopup, m_TextCountdown)

 private:
  Ref<TextCountdown> m_TextCountdown;
};
