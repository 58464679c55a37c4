#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Two fingers, or the wheel of a mouse, zoom the map on whose content this lies.
class PinchToZoomUI : public Component {
 public:
  void OnCreate() override { scrollView = gameObject().GetComponentInParents<ScrollView>(); }
  void OnFrame() override;

  DESCRIBED_CLASS(PinchToZoomUI, Component, zoomSpeed, minZoom, maxZoom)

 private:
  void Zoom(Vector2 scale);
  void ClampPosition();

  Ref<ScrollView> scrollView;
  float zoomSpeed = 0.001f, minZoom = 0.5f, maxZoom = 1;
  float initialDistance = 0;  // of the fingers, in pixels; 0: no pinch
  Vector2 initialScale;
};
