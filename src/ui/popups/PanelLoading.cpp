/*
 * Puts the loading cover on the topmost canvas and switches its block and spinner, and turns
 * spinning pictures by the time that has passed.
 */
#include "ui/popups/PanelLoading.h"

#include <cmath>
#include <utility>

#include "engine/Graphics.h"
#include "engine/Time.h"
#include "shell/OpenPopup.h"

Ref<PanelLoading> PanelLoading::GenPanelLoading() {
  if (!CanvasHelper::GetCanvasTopMost()) return nullptr;
  const auto panel = OpenPopupTopMost<PanelLoading>("Prefabs/Common/PanelLoading");
  if (panel) panel->gameObject().SetName("PanelLoading");
  return panel;
}

void PanelLoading::Show(bool withSpinner) {
  gameObject().SetAsLastSibling();
  m_GoPanelBlock->SetActive(true);
  m_GoLoading->SetActive(withSpinner);
}

// Slow ones are wide rays. Without a graphics chip they would take a processor of their own.
void Turning::OnFrame() {
  constexpr float kSlow = 45, kStep = 1 / 15.0f;
  waited_ += Time::DeltaTime();
  // A skipped frame keeps its time in waited_. At speed 30 and frames of 0.02 s, three are skipped
  // and the fourth turns 2.4 degrees.
  if (std::abs(speed) < kSlow && waited_ < kStep && !Screen::IsDrawnByChip()) return;
  const float turn = speed * std::exchange(waited_, 0.0f);
  gameObject().SetLocalRotation(std::fmod(gameObject().LocalRotation() + turn, 360.0f));
}

DESCRIBE_CLASS(PanelLoading)
DESCRIBE_CLASS(Turning)
