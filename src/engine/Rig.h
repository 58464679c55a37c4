#pragma once
#include <array>
#include <map>

#include "engine/Skeleton.h"

namespace engine {

// A skeleton as it is stored: a tree of parts, which may show a piece of a picture, and animations.
//
//   <rig height="180">                        100 units of the skeleton
//     <body at="0 54" picture="people" from="128 0 80 72">   drawn before what lies below it,
//     unless
//       <head at="0 18" ... depth="3"/>       `depth` says otherwise
//     </body>
//     <animation name="idle rest" seconds="2">
//       <body y="0:0 1:2 2:0"/>               times and values; one alone holds all the time
//       <head turn="0:-2 1:2 2:-2"/>
//     </animation>
//   </rig>
//
// The tag is the part's name. A part turns and grows about `at`, in the one above it; its picture's
// middle lies `offset` from there. `from` is a rectangle of the picture from its upper left. Curves
// add to x, y and turn (degrees) and multiply scale, scaleX, scaleY, alpha, red, green and blue;
// the last six hold for the parts below too. Between two values they ease in and out, or with
// linear="true" run evenly. An animation that is `like` another has its curves too.
//
//   <rig use="Rigs/Hero" people="_QVEX/BaseHero/1/1_Pieces" scale="1.2"/>
//
// The same with the pictures that the attributes name; others are left out.
struct Rig {
  enum Channel { X, Y, TURN, SCALE_X, SCALE_Y, ALPHA, RED, GREEN, BLUE, kChannels };
  using Values = std::array<float, kChannels>;
  static constexpr Values kRest{0, 0, 0, 1, 1, 1, 1, 1, 1};

  struct Part {
    std::string name;
    int parent = -1;
    Vector2 at;
    float turn = 0;
    Vector2 scale{1, 1};
    Color color;
    std::string picture;  // of the root's attributes, or a path
    Rect from;
    Vector2 offset, size;
    int depth = 0;
    Ptr<Sprite> sprite;
  };
  struct Curve {
    std::size_t part = 0;
    Channel channel = X;
    bool linear = false;
    std::vector<std::pair<float, float>> keys;  // times rise
    float At(float time) const;
  };
  struct Animation {
    float seconds = 1;
    std::vector<Curve> curves;
  };

  float scale = 1;
  std::vector<Part> parts;         // after the one above them
  std::vector<std::size_t> order;  // back to front
  std::map<std::string, std::shared_ptr<const Animation>, std::less<>> animations;

  // The values of all parts at a moment of an animation; none: at rest.
  std::vector<Values> At(const Animation* animation, float time) const;
  std::vector<PosedPiece> Pose(const std::vector<Values>& values) const;
};

}  // namespace engine
