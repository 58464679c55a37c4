#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"

// What moves on a map by itself: water, fire, smoke, flags. It rests while a popup covers the map.
class Scenery : public Component {
 public:
  void OnStart() override;
  void OnFrame() override;

  DESCRIBED_CLASS(Scenery, Component)

 private:
  List<Ref<SkeletonRenderer>> parts_;
  float waited_ = 0;
};
