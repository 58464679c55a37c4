#pragma once
#include "engine/Component.h"

namespace engine {

// The other party of a contact.
struct Contact {
  GameObject* other = nullptr;
};

// A component that hears of the contacts of its object's colliders and, on an object with a body,
// of those below it too. Two parties touch only when one of them has a body, of its own or above
// it.
class ContactHandler {
 public:
  virtual ~ContactHandler() = default;
  virtual void OnCollisionEnter(const Contact&) {}
  virtual void OnCollisionStay(const Contact&) {}  // each physics step
  virtual void OnCollisionExit(const Contact&) {}
  virtual void OnTriggerEnter(const Contact&) {}
  virtual void OnTriggerStay(const Contact&) {}
  virtual void OnTriggerExit(const Contact&) {}
};

// Makes the object move by velocity and be stopped by solid colliders, as long as one of its own is
// solid. The object may also be moved by code, like one without a body.
class Body : public Component {
 public:
  Vector2 velocity;
  void SetVelocity(Vector2 value) { velocity = value; }
  DESCRIBED_CLASS(Body, Component, velocity, SetVelocity)
};

class Collider : public Component {
 public:
  bool trigger = false;  // reports and lets through
  Vector2 offset;
  void OnShown() override;
  void OnHidden() override;
  DESCRIBED_CLASS(Collider, Component, trigger, offset)
};
class CircleCollider : public Collider {
 public:
  float radius = 0.5f;
  DESCRIBED_CLASS(CircleCollider, Collider, radius)
};
class BoxCollider : public Collider {
 public:
  Vector2 size{1, 1};
  DESCRIBED_CLASS(BoxCollider, Collider, size)
};
// The outline, closed by itself; may be concave.
class PolygonCollider : public Collider {
 public:
  List<Vector2> points;
  DESCRIBED_CLASS(PolygonCollider, Collider, points)
};

class Physics {
 public:
  // Objects of colliders on the layer ("" for any), triggers too, as they lay at the frame's first
  // question. A ray that begins inside a collider, or has no direction, gives that one.
  static std::vector<GameObject*> OverlapCircle(Vector2 center, float radius,
                                                std::string_view layer);
  static GameObject* RayCast(Vector2 from, Vector2 direction, float length, std::string_view layer);
  static GameObject* At(Vector2 point, std::string_view layer);
};

}  // namespace engine
