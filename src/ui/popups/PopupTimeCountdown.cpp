/*
 * Opens a topmost popup that counts down the seconds left of a timed event and closes itself. The
 * time left is worked out from the creation time, so a popup opened late starts with the
 * remainder.
 */
#include "ui/popups/PopupTimeCountdown.h"

#include "base/TimeUtils.h"
#include "shell/OpenPopup.h"
#include "shell/TextCountdown.h"

Ref<GameObject> PopupTimeCountdown::ShowUpBombCountdown(std::int64_t timeCreateBomb,
                                                        int timeBombActive,
                                                        std::string_view textInfix,
                                                        std::string_view textPosInfix) {
  const auto popup = OpenPopupTopMost<PopupTimeCountdown>("_Shared/Prefabs/PopupTimeCountdown");
  if (!popup) return nullptr;
  popup->SetDataBombCountdown(timeCreateBomb, timeBombActive, textInfix, textPosInfix);
  return &popup->gameObject();
}

void PopupTimeCountdown::SetDataBombCountdown(std::int64_t timeCreateBomb, int timeBombActive,
                                              std::string_view textInfix,
                                              std::string_view textPosInfix) {
  // Whole seconds passed are subtracted: 30 seconds created 12,500 ms ago leave 30 - 12 = 18.
  const auto left = timeBombActive - (TimeUtils::CurrentTimeMillis() - timeCreateBomb) / 1000;
  // An event that is already over closes the popup before any countdown starts.
  if (left <= 0) return ClosePopup();
  m_TextCountdown->SetCountDownToZeroCallback([this] { ClosePopup(); });
  m_TextCountdown->SetCountdownTime(left, "", textInfix, textPosInfix);
}

DESCRIBE_CLASS(PopupTimeCountdown)
