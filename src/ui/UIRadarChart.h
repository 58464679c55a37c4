#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// Five values as a star-shaped area: the first straight up, the others clockwise.
class UIRadarChart : public MeshGraphic {
 public:
  void SetData(const List<float>& values);  // 1 reaches the radius

  DESCRIBED_CLASS(UIRadarChart, MeshGraphic, radarChartSize)

 private:
  float radarChartSize = 250;  // the radius, in units
};
