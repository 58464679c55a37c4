/*
 * Tells whether a route's screen is open by comparing class names among the active popups, and
 * logs routes without an opener.
 */
#include "shell/Screens.h"

#include <algorithm>

#include "base/Game.h"
#include "engine/Log.h"
#include "shell/BasePopup.h"

bool AnyRoute::IsOpen() const {
  return std::ranges::any_of(Game::Instance().popupActive, [this](const Ref<BasePopup>& popup) {
    return popup && !popup->IsClosing() && popup->DynamicType().name == screen_;
  });
}

void AnyRoute::LogMissing() const { Log::Info("No screen " + std::string(screen_)); }
