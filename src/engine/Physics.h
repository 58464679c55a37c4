#pragma once
#include "engine/Component.h"

namespace engine {

// The other party of a contact.
struct Contact {
  GameObject* other = nullptr;
};

// A component of an object with a collider (or body) that hears of contacts.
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

// Makes the object move by velocity and be stopped by solid colliders. An object without a body
// does not move by itself.
class Body : public Component {
 public:
  Vector2 velocity;
  void SetVelocity(Vector2 value) { velocity = value; }
  DESCRIBE(Body, Component, velocity, SetVelocity)
};

class Collider : public Component {
 public:
  bool trigger = false;  // reports and lets through
  Vector2 offset;
  DESCRIBE(Collider, Component, trigger, offset)
};
class CircleCollider : public Collider {
 public:
  float radius = 0.5f;
  DESCRIBE(CircleCollider, Collider, radius)
};
class BoxCollider : public Collider {
 public:
  Vector2 size{1, 1};
  DESCRIBE(BoxCollider, Collider, size)
};
// The outline, closed by itself; may be concave.
class PolygonCollider : public Collider {
 public:
  List<Vector2> points;
  DESCRIBE(PolygonCollider, Collider, points)
};

class Physics {
 public:
  // Colliders whose object lies on the layer ("" for any), triggers too.
  static std::vector<GameObject*> OverlapCircle(Vector2 center, float radius,
                                                std::string_view layer);
  static GameObject* RayCast(Vector2 from, Vector2 direction, float length, std::string_view layer);
  static GameObject* At(Vector2 point, std::string_view layer);
};

}  // namespace engine
