/*
 * Keeps a Box2D world in step with the colliders that are shown, tells objects about their touches
 * and answers questions about places and rays. Each object with colliders has one Place with one
 * body. A physics step carries changes made by code into the bodies, lets the world step, writes
 * the new positions back and then tells which touches began, last or ended. Questions use the same
 * world and arrange it first if time has gone on or a collider was added. All of it hangs on one
 * scene, which is replaced at Phase::RESET.
 */
#include "engine/Physics.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <cmath>

#include "engine/Stage.h"
#include "engine/Time.h"
#include "engine/World.h"

namespace engine {

DESCRIBE_CLASS(Body)
DESCRIBE_CLASS(Collider)
DESCRIBE_CLASS(CircleCollider)
DESCRIBE_CLASS(BoxCollider)
DESCRIBE_CLASS(PolygonCollider)
namespace {

constexpr float kLongestRay = 10'000;
constexpr float kFarthest = 1e6f;
constexpr float kSmallestArea = 1e-4f;

b2Vec2 To(Vector2 v) { return {v.x, v.y}; }

// Whether a place is one to reckon with: scripts may set anything.
bool IsSane(Vector2 v) { return std::abs(v.x) < kFarthest && std::abs(v.y) < kFarthest; }

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
float Turn(Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - b); }  // above 0: to the left

// Above 0 when the outline runs counter-clockwise.
float Area(const List<Vector2>& points) {
  // Half the sum of the cross products: a square of side 2 gives 4, or -4 clockwise. Fewer than
  // three points give 0.
  float area = 0;
  for (std::size_t i = 0; i < points.size(); ++i)
    area += Cross(points[i], points[(i + 1) % points.size()]) / 2;
  return area;
}

// A collider's shape around its object's place: one point and a radius, or an outline.
struct Shape {
  // Part of the comparison, because both change which fixtures are made, even if the outline
  // stays.
  bool trigger = false, carried = false;
  float radius = 0;
  List<Vector2> points;
  bool operator==(const Shape&) const = default;
};

// The points hold turn and scale but not the place, so an object that only moves keeps its
// fixtures. The bodies themselves are never turned.
Shape ShapeOf(const Collider& collider, bool carried) {
  Shape shape{collider.trigger, carried, 0, {}};
  // Without points no fixture is made, so a disabled collider is out of the world but keeps its
  // part.
  if (!collider.IsEnabled()) return shape;
  Transform map = collider.gameObject().ToRootTransform();
  map.tx = map.ty = 0;
  if (const auto circle = dynamic_cast<const CircleCollider*>(&collider)) {
    // A circle stays a circle: radius 3, stretched by 2 and 1, becomes 6.
    const float scale = std::max(Vector2{map.a, map.b}.Length(), Vector2{map.c, map.d}.Length());
    shape.radius = circle->radius * scale;
    shape.points = {{0, 0}};
  } else if (const auto box = dynamic_cast<const BoxCollider*>(&collider)) {
    const Vector2 half = box->size / 2;
    shape.points = {-half, {half.x, -half.y}, half, {-half.x, half.y}};
  } else if (const auto polygon = dynamic_cast<const PolygonCollider*>(&collider)) {
    shape.points = polygon->points;
  }
  // The offset is added before the map, so it turns and grows with the object.
  for (Vector2& p : shape.points) p = map(p + collider.offset);
  // One point too far off, or not a number, empties the whole shape, for the library cannot reckon
  // with it.
  if (!std::all_of(shape.points.begin(), shape.points.end(), IsSane)) shape.points.clear();
  return shape;
}

// Counter-clockwise and without neighbours that lie together.
List<Vector2> Tidy(List<Vector2> points) {
  // Points nearer than the library's own tolerance could be welded there and leave too few
  // corners.
  const auto close = [](Vector2 a, Vector2 b) { return (a - b).Length() < 2 * b2_linearSlop; };
  // This compares neighbours in the list only; the loop after it also closes the ring from last to
  // first.
  points.erase(std::unique(points.begin(), points.end(), close), points.end());
  while (points.size() > 1 && close(points.front(), points.back())) points.pop_back();
  // A mirrored object turns its outline round, while the tests below and the one-sided chain count
  // on one direction.
  if (Area(points) < 0) std::reverse(points.begin(), points.end());
  return points;
}

// Expects the order that Tidy gives. A corner on a straight line is allowed.
bool IsConvex(const List<Vector2>& points) {
  const std::size_t n = points.size();
  for (std::size_t i = 0; i < n; ++i)
    if (Turn(points[i], points[(i + 1) % n], points[(i + 2) % n]) < 0) return false;
  return true;
}

// Cuts off one corner after the other. What is left of an outline that crosses itself is dropped.
List<List<Vector2>> Triangles(List<Vector2> points) {
  List<List<Vector2>> triangles;
  // A corner can be cut off if it does not bend inwards and no other point lies in its triangle or
  // on the rim.
  const auto isEar = [&](std::size_t i) {
    const std::size_t n = points.size();
    const Vector2 a = points[(i + n - 1) % n], b = points[i], c = points[(i + 1) % n];
    return Turn(a, b, c) >= 0 && std::none_of(points.begin(), points.end(), [&](Vector2 p) {
             // Compared by value, so a second point in the same place as a corner does not block
             // it.
             return p != a && p != b && p != c && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 &&
                    Turn(c, a, p) >= 0;
           });
  };
  while (points.size() >= 3) {
    std::size_t i = 0;
    while (i < points.size() && !isEar(i)) ++i;
    // A simple outline of five points gives three triangles; if no corner can be cut, the rest is
    // left.
    if (i == points.size()) break;
    const std::size_t n = points.size();
    triangles.push_back({points[(i + n - 1) % n], points[i], points[(i + 1) % n]});
    points.erase(points.begin() + static_cast<std::ptrdiff_t>(i));
  }
  return triangles;
}

void AddFixture(Collider* collider, b2Body* body, const b2Shape& shape, bool touches = true) {
  b2FixtureDef fixture;
  fixture.shape = &shape;
  fixture.density = 1;
  fixture.friction = 0;
  fixture.isSensor = collider->trigger;
  // With no mask bits it collides with nothing, yet queries and rays still find it.
  if (!touches) fixture.filter.maskBits = 0;
  // ColliderOf reads this back, so every fixture must carry it.
  fixture.userData.pointer = reinterpret_cast<std::uintptr_t>(collider);
  body->CreateFixture(&fixture);
}

void AddPolygon(Collider* collider, b2Body* body, const List<Vector2>& points,
                bool touches = true) {
  // The library cannot make a polygon of points that lie in a line, so slivers are left out.
  if (Area(points) < kSmallestArea) return;
  std::vector<b2Vec2> corners;
  for (const Vector2 p : points) corners.push_back(To(p));
  b2PolygonShape polygon;
  polygon.Set(corners.data(), Size(corners));
  AddFixture(collider, body, polygon, touches);
}

// Draws on one of three forms: a circle, one convex polygon, or triangles. A circle whose radius
// is 0 has a single point and ends up with no fixture.
void AddShape(Collider* collider, b2Body* body, const Shape& shape) {
  if (shape.radius > 0 && !shape.points.empty()) {
    b2CircleShape circle;
    circle.m_p = To(shape.points[0]);
    circle.m_radius = shape.radius;
    return AddFixture(collider, body, circle);
  }
  const auto points = Tidy(shape.points);
  if (points.size() < 3) return;
  if (points.size() <= b2_maxPolygonVertices && IsConvex(points))
    return AddPolygon(collider, body, points);
  // What stands still is touched at its outline, where nobody stumbles over the seams of its parts.
  const bool isWall = !shape.trigger && !shape.carried;
  // For a wall the triangles only answer questions about its inside; the loop below does the
  // touching.
  for (const auto& triangle : Triangles(points)) AddPolygon(collider, body, triangle, !isWall);
  if (!isWall) return;
  std::vector<b2Vec2> corners;
  for (const Vector2 p : points) corners.push_back(To(p));
  b2ChainShape outline;
  outline.CreateLoop(corners.data(), Size(corners));
  AddFixture(collider, body, outline);
}

Collider* ColliderOf(const b2Fixture* fixture) {
  return reinterpret_cast<Collider*>(const_cast<b2Fixture*>(fixture)->GetUserData().pointer);
}

// Goes through the whole list, since a divided outline has many fixtures. The next one is read
// first because destroying a fixture frees it.
void DropShape(const Collider* collider, b2Body* body) {
  for (b2Fixture* f = body->GetFixtureList(); f;) {
    b2Fixture* const next = f->GetNext();
    if (ColliderOf(f) == collider) body->DestroyFixture(f);
    f = next;
  }
}

// Equal whichever way round the two are, since the library may name them in either order.
struct Meeting {
  Ref<Collider> a, b;
  bool isTrigger;
  bool operator==(const Meeting& o) const {
    return isTrigger == o.isTrigger && ((a == o.a && b == o.b) || (a == o.b && b == o.a));
  }
};

using Hook = void (ContactHandler::*)(const Contact&);
struct Event {
  Hook trigger, collision;
};
constexpr Event kEnter{&ContactHandler::OnTriggerEnter, &ContactHandler::OnCollisionEnter};
constexpr Event kStay{&ContactHandler::OnTriggerStay, &ContactHandler::OnCollisionStay};
constexpr Event kExit{&ContactHandler::OnTriggerExit, &ContactHandler::OnCollisionExit};

// The object whose body carries the collider, or its own.
GameObject* Carrier(const Collider& collider) {
  const Body* body = collider.gameObject().GetComponentInParents<Body>();
  return body ? &body->gameObject() : &collider.gameObject();
}

void TellOne(const Ref<Collider>& hearer, const Ref<Collider>& other, bool isTrigger, Hook hook) {
  if (!hearer || !other || World::Stage::Leaves(&hearer->gameObject())) return;
  // Collected before the first call, as a handler may add or destroy components. The references
  // turn empty for those that are gone, and the loop checks both sides again before each call.
  std::vector<Ref<Component>> handlers;
  GameObject* const object = &hearer->gameObject();
  GameObject* const carrier = Carrier(*hearer);
  // The object comes first, then its carrier, which is not asked twice when they are the same.
  for (GameObject* o : {object, carrier == object ? nullptr : carrier})
    if (o)
      for (Component* c : o->GetComponents<Component>()) handlers.emplace_back(c);
  // A trigger is told of the very object that holds the other collider, a collision of the one
  // that carries it.
  const Ref<GameObject> party = isTrigger ? &other->gameObject() : Carrier(*other);
  for (const auto& c : handlers)
    if (auto* handler = dynamic_cast<ContactHandler*>(c.Get()); handler && party)
      World::Guard(&c->gameObject(), "a contact", [&] { (handler->*hook)({party.Get()}); });
}

void Tell(const Meeting& touch, const Event& event) {
  const Hook hook = touch.isTrigger ? event.trigger : event.collision;
  TellOne(touch.a, touch.b, touch.isTrigger, hook);
  TellOne(touch.b, touch.a, touch.isTrigger, hook);
}

bool Has(const std::vector<Meeting>& touches, const Meeting& wanted) {
  return std::find(touches.begin(), touches.end(), wanted) != touches.end();
}

// An object with colliders, and its counterpart in the library's world.
struct Place {
  struct Part {
    Ref<Collider> collider;
    Shape shape;
  };
  Ref<GameObject> object;
  b2Body* body;
  Vector2 position;
  std::vector<Part> parts;

  void Arrange();
  void Follow();
};

// Takes over what code has changed.
void Place::Arrange() {
  const Body* own = object->GetComponent<Body>();
  const bool carried = own || object->GetComponentInParents<Body>();
  // A collider under some parent's Body is dynamic too, but only an object's own Body gives it a
  // velocity.
  body->SetType(carried ? b2_dynamicBody : b2_staticBody);
  const bool moves = own && own->IsEnabled() && IsSane(own->velocity);
  body->SetLinearVelocity(moves ? To(own->velocity) : b2Vec2(0, 0));
  const Vector2 now = object->Position();
  // `position` is the place last agreed on, so a difference means that code has moved the object.
  if (now != position && IsSane(now)) {
    position = now;
    body->SetTransform(To(now), 0);
  }
  for (Part& part : parts) {
    Shape shape = ShapeOf(*part.collider, carried);
    // Rebuilding ends the library's contacts of these fixtures, so it is done only after a real
    // change.
    if (shape == part.shape) continue;
    part.shape = std::move(shape);
    DropShape(part.collider.Get(), body);
    AddShape(part.collider.Get(), body, part.shape);
  }
}

// Moves the object where its body has come to.
void Place::Follow() {
  const Vector2 now{body->GetPosition().x, body->GetPosition().y};
  // An object without a Body of its own is not pushed; its place comes from code and its parents.
  if (now == position || !object->GetComponent<Body>()) return;
  object->SetPosition(now);
  // Read back, because the way through the parents may round it. Otherwise the next Arrange would
  // take that for a move.
  position = object->Position();
}

// All colliders that are shown.
struct Scene {
  b2World world{{0, 0}};
  std::vector<Place> places;
  std::vector<Meeting> touches;  // that were told
  double arranged = -1;          // when, for questions

  void Add(Collider* collider);
  void Remove(Collider* collider);
  void Step(float seconds);
  b2World& ForQuestions();
  void TellTouches();
};

// Never destroyed: objects may outlive what is static.
auto& scene = *new std::unique_ptr<Scene>(new Scene);

void Scene::Add(Collider* collider) {
  GameObject* const object = &collider->gameObject();
  auto place = std::find_if(places.begin(), places.end(),
                            [object](const Place& p) { return p.object == object; });
  if (place == places.end()) {
    b2BodyDef body;
    // Shapes are turned in ShapeOf already, so the body must not turn as well.
    body.fixedRotation = true;
    // Contacts between sleeping bodies are not updated.
    body.allowSleep = false;
    place = places.insert(place, {object, world.CreateBody(&body), {}, {}});
  }
  // Starts with an empty shape; the next Arrange sees the difference and makes the fixtures.
  place->parts.push_back({collider, {}});
  // Lets a question at the same moment see the new collider.
  arranged = -1;
}

void Scene::Remove(Collider* collider) {
  const auto place = std::find_if(places.begin(), places.end(), [collider](const Place& p) {
    return p.object == &collider->gameObject();
  });
  if (place == places.end()) return;
  DropShape(collider, place->body);
  std::erase_if(place->parts, [collider](const auto& part) { return part.collider == collider; });
  if (place->parts.empty()) {
    world.DestroyBody(place->body);
    places.erase(place);
  }
  // The touches are taken out before anyone is told. A handler that hides more colliders comes
  // back in here, and must not find these to end them twice.
  const auto kept = std::stable_partition(touches.begin(), touches.end(), [&](const Meeting& t) {
    return t.a != collider && t.b != collider;
  });
  const std::vector<Meeting> ended(kept, touches.end());
  touches.erase(kept, touches.end());
  for (const Meeting& touch : ended) Tell(touch, kExit);
}

// The order matters: changes by code go in before the step, and handlers run after it, when
// objects stand in their new places and the library lets bodies be made and destroyed again.
void Scene::Step(float seconds) {
  if (places.empty()) return;
  for (Place& place : places) place.Arrange();
  world.Step(seconds, 8, 3);
  for (Place& place : places) place.Follow();
  TellTouches();
}

void Scene::TellTouches() {
  std::vector<Meeting> now;
  for (b2Contact* c = world.GetContactList(); c; c = c->GetNext()) {
    Collider *a = ColliderOf(c->GetFixtureA()), *b = ColliderOf(c->GetFixtureB());
    // One trigger is enough to make it a trigger touch for both.
    const Meeting touch{a, b, a->trigger || b->trigger};
    // The list also holds pairs of which only the boxes meet. A collider in several parts can
    // appear often, but counts once.
    if (c->IsTouching() && !Has(now, touch)) now.push_back(touch);
  }
  // A handler may hide colliders, which ends their touches at once.
  for (const Meeting& touch : now) {
    if (!touch.a || !touch.b || !touch.a->IsActive() || !touch.b->IsActive()) continue;
    // Looked up in the live list, since handlers called earlier in this loop may have changed it.
    const bool isNew = !Has(touches, touch);
    if (isNew) touches.push_back(touch);
    Tell(touch, isNew ? kEnter : kStay);
  }
  // Runs over a copy, as handlers may remove touches meanwhile. Only a touch that was still there
  // to erase is told, so none ends twice.
  for (const Meeting& touch : std::vector(touches))
    if (!Has(now, touch) && std::erase(touches, touch) > 0) Tell(touch, kExit);
}

b2World& Scene::ForQuestions() {
  // Arranges once for each moment, however many questions are asked, and again after Add has reset
  // it.
  if (arranged != Time::Now())
    for (Place& place : places) place.Arrange();
  arranged = Time::Now();
  return world;
}

const FramePart stepping{Phase::PHYSICS, [](float seconds) { scene->Step(seconds); }};
// The old touches are dropped without an exit being told. A collider hidden later finds no Place,
// and Remove leaves it at that.
const FramePart forgetting{Phase::RESET, [](float) { scene = std::make_unique<Scene>(); }};

// The library offers fixtures whose boxes meet the wanted box, so each is tested against the
// circle itself. Returning true goes on with the search.
struct Overlaps final : b2QueryCallback {
  b2CircleShape circle;
  std::string_view layer;
  std::vector<GameObject*> found;

  bool ReportFixture(b2Fixture* fixture) override {
    GameObject* const object = &ColliderOf(fixture)->gameObject();
    if ((!layer.empty() && object->Layer() != layer) ||
        std::find(found.begin(), found.end(), object) != found.end())
      return true;
    // The circle's centre is given in the world already and needs no map.
    const b2Transform identity{{0, 0}, b2Rot(0)};
    // A chain has one child for each of its edges.
    for (int i = 0; i < fixture->GetShape()->GetChildCount(); ++i)
      if (b2TestOverlap(fixture->GetShape(), i, &circle, 0, fixture->GetBody()->GetTransform(),
                        identity)) {
        found.push_back(object);
        break;
      }
    return true;
  }
};

// Returning the fraction cuts the ray off there, so a later report is never farther away and the
// last one found is the nearest.
struct NearestHit final : b2RayCastCallback {
  std::string_view layer;
  GameObject* found = nullptr;

  float ReportFixture(b2Fixture* fixture, const b2Vec2&, const b2Vec2&, float fraction) override {
    GameObject* const object = &ColliderOf(fixture)->gameObject();
    if (!layer.empty() && object->Layer() != layer) return -1;  // as if it were not there
    found = object;
    return fraction;
  }
};

}  // namespace

void Collider::OnShown() { scene->Add(this); }
void Collider::OnHidden() { scene->Remove(this); }

std::vector<GameObject*> Physics::OverlapCircle(Vector2 center, float radius,
                                                std::string_view layer) {
  // Written so that a radius that is not a number fails too.
  if (!IsSane(center) || !(radius >= 0 && radius < kFarthest)) return {};
  Overlaps overlaps;
  overlaps.circle.m_p = To(center);
  overlaps.circle.m_radius = radius;
  overlaps.layer = layer;
  // Slightly wider than the circle, so that even a radius of 0 asks with a real box.
  const b2Vec2 reach{radius + b2_linearSlop, radius + b2_linearSlop};
  scene->ForQuestions().QueryAABB(&overlaps, {To(center) - reach, To(center) + reach});
  return std::move(overlaps.found);
}

// A circle of radius 0. If several objects lie there, the one reported first is taken, which need
// not be the foremost.
GameObject* Physics::At(Vector2 point, std::string_view layer) {
  const auto found = OverlapCircle(point, 0, layer);
  return found.empty() ? nullptr : found.front();
}

GameObject* Physics::RayCast(Vector2 from, Vector2 direction, float length,
                             std::string_view layer) {
  // The library's rays do not hit a circle or polygon from inside, so whoever stands at the start
  // is looked up first.
  GameObject* const here = At(from, layer);
  const Vector2 way = direction.Normalized() * std::min(length, kLongestRay);
  // Rays of no length are not allowed in the library, so a zero direction gives only what lies at
  // the start.
  if (here || !IsSane(from) || !IsSane(way) || way.Length() < b2_linearSlop) return here;
  NearestHit hit;
  hit.layer = layer;
  scene->ForQuestions().RayCast(&hit, To(from), To(from + way));
  return hit.found;
}

}  // namespace engine
