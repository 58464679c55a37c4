/*
 * Colours a shape's line once at its start, green for isIn and red otherwise, and turns blocks.
 */
#include "dev/design/Shapes.h"

#include "dev/design/MapDesign.h"
#include "engine/Time.h"

void Geometry::OnStart() { Ref(GetComponent<LineRenderer>())->color = GetColor(); }
Color Geometry::GetColor() const { return isIn ? Color{0, 1, 0, 1} : Color{1, 0, 0, 1}; }
float Geometry::Round2(float value) { return MapDesign::Round2(value); }

void BlockRotate::OnFrame() {
  constexpr float kDegrees = 20;
  // With a turnSpeed of 1, half a second takes 10 degrees off the angle.
  gameObject().SetLocalRotation(gameObject().LocalRotation() -
                                Time::DeltaTime() * static_cast<float>(turnSpeed) * kDegrees);
}

DESCRIBE_CLASS(GeoDesign)
DESCRIBE_CLASS(Geometry)
DESCRIBE_CLASS(BlockRotate)
