#include "ui/popups/PanelLoading.h"

#include <cmath>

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

void Turning::OnFrame() {
  gameObject().SetLocalRotation(
      std::fmod(gameObject().LocalRotation() + speed * Time::DeltaTime(), 360.0f));
}

DESCRIBE_CLASS(PanelLoading)
DESCRIBE_CLASS(Turning)
