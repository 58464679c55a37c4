/*
 * Fills a loading bar in four timed steps, together 1.4 seconds, then calls the function given to
 * ShowUp. Load sets the targets and OnPhysics moves the bar; OnCreate has to come first, as it
 * gives the runner its slider.
 */
#include "battle/arena/PopupArenaLoading.h"

#include "engine/Time.h"
#include "shell/OpenPopup.h"

Ref<PopupArenaLoading> PopupArenaLoading::ShowUp(std::function<void()> loaded) {
  const auto popup = OpenPopup<PopupArenaLoading>("World/Prefabs/Arena/PopupArenaLoading");
  if (popup) popup->Load(std::move(loaded));
  return popup;
}

void PopupArenaLoading::OnCreate() {
  constexpr float kPace = 0.2f, kLongest = 7;
  BasePopup::OnCreate();
  runner_ = SliderRunner(m_Slider, kPace);
  runner_.SetSliderValue(0);
  // The popup closes itself after 7 seconds, whatever Load has reached.
  CallDelayed(kLongest, [this] { ClosePopupNotEffect(); });
}

void PopupArenaLoading::OnPhysics() { runner_.UpdateSliderRunner(Time::kPhysicsStep); }

Routine PopupArenaLoading::Load(std::function<void()> loaded) {
  for (const auto& [part, seconds] :
       {std::pair{0.4f, 0.3f}, {0.5f, 0.3f}, {0.8f, 0.3f}, {1, 0.5f}}) {
    runner_.RunSliderValue(part);
    co_await Seconds(seconds);
  }
  CallCopy(loaded);
}

DESCRIBE_CLASS(PopupArenaLoading)
