/*
 * Builds the chart as a fan of five triangles round a centre; missing values count as 0 and those
 * after the fifth are ignored.
 */
#include "ui/UIRadarChart.h"

#include <algorithm>
#include <cmath>
#include <numbers>

void UIRadarChart::SetData(const List<float>& values) {
  constexpr int kAxes = 5;
  constexpr float kMin = 0, kMax = 100;
  List<Vertex> vertices{{{0, 0}, {0, 0}}};
  List<std::int32_t> triangles;
  for (int i = 0; i < kAxes; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / kAxes;
    const float value = i < Size(values) ? std::clamp(values[i], kMin, kMax) : 0;
    const Vector2 way{std::sin(angle), std::cos(angle)};
    vertices.push_back({way * (radarChartSize * value), {1, 1}});
    // Vertex 0 is the centre. The last triangle is 0, 5, 1 and closes the ring.
    triangles.insert(triangles.end(), {0, i + 1, (i + 1) % kAxes + 1});
  }
  SetMesh(std::move(vertices), std::move(triangles));
}

DESCRIBE_CLASS(UIRadarChart)
