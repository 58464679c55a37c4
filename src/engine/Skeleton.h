#pragma once
#include <array>

#include "engine/Graphics.h"
#include "engine/Signal.h"

namespace engine {

// One picture of a posed skeleton.
struct PosedPiece {
  Ptr<Sprite> sprite;
  // From the upper left clockwise, in the skeleton's units from its feet, y up.
  std::array<Vector2, 4> corners;
  Color color;  // to multiply with the owner's
};

// Plays the animations of a skeleton on track 0. A name that the skeleton lacks is logged and
// reported complete on the next frame, since screens go on when an animation has ended.
class SkeletonPlayer {
 public:
  const Ptr<SkeletonData>& Data() const { return data_; }
  void Initialize(const Ptr<SkeletonData>& data);  // drops the animation and its listeners
  void Set(std::string_view animation, bool loop);
  void Queue(std::string_view animation, bool loop);  // starts when the one before ends
  void Reset();                                       // the initial pose, nothing playing
  std::string Current() const;                        // "" when nothing plays
  Signal<const std::string&> onCompleted;             // at each end of a loop too
  float timeScale = 1;
  void Advance(float seconds);
  const std::vector<PosedPiece>& Pose() const;  // back to front, as of the last step

  struct Track;

 private:
  Ptr<SkeletonData> data_;
  std::shared_ptr<Track> track_;
};

// On the interface: stands in its rectangle's lower middle, 100 units of the skeleton as high as
// the rectangle. Hits count in the whole rectangle.
class SkeletonGraphic : public Graphic {
 public:
  SkeletonPlayer player;
  Ptr<SkeletonData> skeleton;
  std::string startingAnimation;
  bool startingLoop = true;
  void SetSkeleton(const Ptr<SkeletonData>& data);
  void OnCreate() override;
  void OnLateFrame() override;
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(SkeletonGraphic, Graphic, skeleton, startingAnimation, startingLoop)
};

// In the world: the feet at the object's place, 100 units of the skeleton are one world unit.
class SkeletonRenderer : public Component {
 public:
  Vector2 offset;  // of the feet, from the place by which it is sorted
  SkeletonPlayer player;
  Ptr<SkeletonData> skeleton;
  std::string startingAnimation;
  Color color;
  bool flipX = false;
  std::string sortingLayer = "Default";
  std::int32_t sortingOrder = 0;
  bool sortByHeight = true;
  void SetSkeleton(const Ptr<SkeletonData>& data);
  void Play(std::string animation, bool loop) { player.Set(animation, loop); }
  void SetColor(const Color& value) { color = value; }
  Rect Bounds() const;  // of the present pose, in the object's units
  void OnCreate() override;
  void OnLateFrame() override;
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(SkeletonRenderer, Component, offset, skeleton, startingAnimation, color, flipX,
                  sortingLayer, sortingOrder, sortByHeight, Play, SetColor, Bounds)
};

// Small pictures thrown out of a place; on the interface or, without a canvas above, in the world.
class ParticleEffect : public Component {
 public:
  Ptr<Sprite> sprite;
  Color startColor, endColor{1, 1, 1, 0};
  float rate = 0;          // a second
  std::int32_t burst = 0;  // at once, when it starts
  float duration = 1;      // seconds; it then stops unless it loops
  bool loop = false, playOnShown = true;
  float lifetime = 1, speed = 100, spread = 360, direction = 90, gravity = 0, size = 20,
        endSize = 0;
  // For each unit of the root's space that its object moves: these stay behind.
  float wake = 0;
  void Play();
  void Stop();             // those in the air fly on
  bool IsPlaying() const;  // or some are in the air
  void OnShown() override;
  void OnLateFrame() override;
  void OnPaint(Painter& painter) override;
  DESCRIBED_CLASS(ParticleEffect, Component, sprite, startColor, endColor, rate, burst, duration,
                  loop, playOnShown, lifetime, speed, spread, direction, gravity, size, endSize,
                  wake, Play, Stop)

  struct Particle {
    Vector2 position, velocity;
    float age;
  };
  List<Particle> particles;
  void Advance(float seconds);

 private:
  void LeaveBehind();

  bool playing_ = false;
  float time_ = 0, due_ = 0;
  Vector2 last_;  // where the object was
};

}  // namespace engine
