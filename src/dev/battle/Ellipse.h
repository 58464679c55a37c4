#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

// Draws an ellipse as a closed line.
class ElipDraw : public Component {
 public:
  void OnStart() override;
  void ButtonDrawClick();
  bool IsInside(Vector2 point) const;  // the line belongs to it

  DESCRIBED_CLASS(ElipDraw, Component, pointDraw, xRadius, yRadius, lineWidth, posDemo,
                  lineRenderer, ButtonDrawClick)

 private:
  std::int32_t pointDraw = 100;
  float xRadius = 5, yRadius = 3, lineWidth = 0.1f;
  Vector2 posDemo;  // the middle
  Ref<LineRenderer> lineRenderer;
};

// Logs in each frame whether a point lies inside the ellipse.
class PointCheckInsideElip : public Component {
 public:
  void OnFrame() override;
  DESCRIBED_CLASS(PointCheckInsideElip, Component, point, elipDraw)

 private:
  Ref<GameObject> point;
  Ref<ElipDraw> elipDraw;
};
