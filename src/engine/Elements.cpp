/*
 * Keeps a flat list of the stage's active objects, parents before children, to paint them and to
 * find what lies under a pointer. Drawing and hit tests both begin with an update, which compares
 * versions with the last look and refreshes what changed, or rebuilds the list when the tree has
 * another shape. Placing hands transform, clip, opacity, light and canvas down from parent to
 * child. Sorting parts the interface, ordered by the rank of its canvases, from the world, which
 * is seen through the camera. Quads are kept between frames and moved along where that is enough.
 */
#include "engine/Elements.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/Layout.h"
#include "engine/Stage.h"
#include "engine/Translations.h"
#include "engine/Tween.h"

namespace engine {
namespace {

constexpr auto kNone = static_cast<std::size_t>(-1);
constexpr float kPressedLight = 0.82f;
constexpr float kGrown = 0.9f;  // of its size: until then an opening popup may lack large pictures

// The pixels that a rectangle covers, seen through a wider one.
SDL_Rect Clipped(const Transform& toPixels, const Rect& place, const SDL_Rect& outer) {
  const Vector2 a = toPixels({place.x, place.y});
  const Vector2 b = toPixels({place.x + place.width, place.y + place.height});
  // The corners trade places, as y points up in the interface and down in pixels: at scale 2 on a
  // screen 1080 high, y from 0 to 10 becomes 540 and 520, so the top is 520 and the height 20.
  const auto low = [](float x, float y) { return static_cast<int>(std::lround(std::min(x, y))); };
  const auto high = [](float x, float y) { return static_cast<int>(std::lround(std::max(x, y))); };
  const int left = low(a.x, b.x), top = low(a.y, b.y);
  const SDL_Rect own{left, top, high(a.x, b.x) - left, high(a.y, b.y) - top};
  SDL_Rect both{outer.x, outer.y, 0, 0};
  SDL_IntersectRect(&own, &outer, &both);
  return both;
}

}  // namespace

Elements& Elements::Get() {
  // Never destroyed, so its paintings do not let go of textures at exit, when the renderer may be
  // gone.
  static auto& elements = *new Elements;
  return elements;
}

// Where the tree still has the shape that was seen, changed parts are brought up to date in place.
void Elements::Update() {
  const Vector2 size = Screen::Size();
  if (size != screen_) {
    screen_ = size;
    const float scale = Screen::Scale();
    // Puts the origin at the middle of the screen and turns y over: at 1920 by 1080 and scale 2,
    // (10, 20) lands on pixel (980, 500).
    interface_ = {scale, 0, 0, -scale, size.x / 2, size.y / 2};
    Forget();
  }
  if (const int texts = Translations::Generation(); texts != texts_) {
    texts_ = texts;
    Forget();
  }
  const std::uint64_t look = GameObject::NewLook();
  std::size_t next = 0;
  bool same = true;
  for (GameObject* root : World::Stage::Get().roots) {
    if (!root->IsActive()) continue;
    same = same && Visit(next, root, nullptr, Change::NONE);
    if (!same) break;
    next += static_cast<std::size_t>(elements_[next].count);
  }
  // Elements left over at the end belong to roots that are gone or inactive.
  if (!same || next != elements_.size()) Rebuild();
  // Set last, as Visit, Add and ChangeOf compare with the look before this one.
  seen_ = look;

  // `unsorted_` is asked first: after a rebuild, `canvases_` may still hold canvases that are
  // gone, and See reads from them.
  if (unsorted_ || std::any_of(canvases_.begin(), canvases_.end(),
                               [](const Sorting& s) { return See(s.canvas) != s; }))
    Sort();
}

Elements::Change Elements::ChangeOf(const GameObject* object) const {
  // LOOK comes first, as it includes all that MOVED brings up to date. Callers combine changes
  // with std::max and so rely on NONE, MOVED and LOOK rising in this order.
  return object->Version() > seen_        ? Change::LOOK
         : object->PlaceVersion() > seen_ ? Change::MOVED
                                          : Change::NONE;
}

// Answers false as soon as the list and the tree differ in shape; the caller then rebuilds. What
// was placed until then stays valid, as its element is carried over.
bool Elements::Visit(std::size_t index, GameObject* object, const Element* parent,
                     Change ofParent) {
  if (index >= elements_.size() || elements_[index].object != object) return false;
  // Nothing here or below has changed, so the whole branch is skipped; the caller steps over it by
  // its count.
  if (ofParent == Change::NONE && object->TreeVersion() <= seen_) return true;
  Element& element = elements_[index];
  const Change change = std::max(ofParent, ChangeOf(object));
  if (change != Change::NONE) Place(element, parent, change);
  if (element.arranges) unarranged_.emplace_back(object);
  // A count includes the element itself. With two children, the first of which has one of its own,
  // the counts are 4, 2, 1, 1 and the children stand at index + 1 and index + 3.
  std::size_t next = index + 1;
  for (GameObject* child : object->Children()) {
    if (!child->IsActive()) continue;
    if (!Visit(next, child, &element, change)) return false;
    next += static_cast<std::size_t>(elements_[next].count);
  }
  // Falls short when a last child has gone, which no comparison in the loop would notice.
  return next == index + static_cast<std::size_t>(element.count);
}

void Elements::Rebuild() {
  old_ = std::move(elements_);
  elements_.clear();
  elements_.reserve(old_.size() + 64);
  std::size_t old = 0;
  for (GameObject* root : World::Stage::Get().roots) {
    if (!root->IsActive()) continue;
    // The search only goes forward from the last root found. If A, B, C become B, A, C, then B and
    // C are found and A is made anew; a root that is not found leaves `old` where it was.
    std::size_t known = old;
    while (known < old_.size() && old_[known].object != root)
      known += static_cast<std::size_t>(old_[known].count);
    if (known < old_.size()) old = known + static_cast<std::size_t>(old_[known].count);
    Add(root, kNone, known < old_.size() ? known : kNone, Change::NONE);
  }
  old_.clear();
  unsorted_ = true;
}

// Appends the object and all below it; `old` is where it was seen before, or kNone.
std::size_t Elements::Add(GameObject* object, std::size_t parent, std::size_t old,
                          Change ofParent) {
  const std::size_t index = elements_.size();
  const auto oldEnd = old == kNone ? 0 : old + static_cast<std::size_t>(old_[old].count);
  if (old != kNone && ofParent == Change::NONE && object->TreeVersion() <= seen_) {
    // An unchanged branch moves over whole, quads included. Its counts are sizes and not
    // positions, so they hold wherever it lands.
    for (std::size_t i = old; i < oldEnd; ++i) elements_.push_back(std::move(old_[i]));
    return index;
  }
  elements_.push_back(old == kNone ? Element{} : std::move(old_[old]));
  // A new object has no quads yet, so it counts as LOOK, and so do those below it.
  const Change change = old == kNone ? Change::LOOK : std::max(ofParent, ChangeOf(object));
  // Reached by index each time: appending children can move the vector and would leave a reference
  // dangling.
  elements_[index].object = object;
  if (change != Change::NONE)
    Place(elements_[index], parent == kNone ? nullptr : &elements_[parent], change);
  if (elements_[index].arranges) unarranged_.emplace_back(object);
  std::size_t oldChild = old == kNone ? 0 : old + 1;
  for (GameObject* child : object->Children()) {
    if (!child->IsActive()) continue;
    std::size_t known = oldChild;
    while (known < oldEnd && old_[known].object != child)
      known += static_cast<std::size_t>(old_[known].count);
    const bool isKnown = known < oldEnd;
    if (isKnown) oldChild = known + static_cast<std::size_t>(old_[known].count);
    Add(child, index, isKnown ? known : kNone, change);
  }
  // Known only now that all below it has been appended.
  elements_[index].count = static_cast<int>(elements_.size() - index);
  return index;
}

// Needs the parent to be up to date, which holds as parents are visited first. A LOOK works out
// everything inherited afresh; a mere move stops early.
void Elements::Place(Element& element, const Element* parent, Change change) {
  GameObject& object = *element.object;
  const Transform own = object.TransformWithin(parent ? parent->size : Vector2());
  element.toRoot = parent ? parent->toRoot * own : own;
  // Adds up until Paint clears it, as hit tests can bring several updates between two frames.
  element.change = std::max(element.change, change);
  // Size, opacity and components are as before. One that clips must go on, as its clip follows its
  // place.
  if (change == Change::MOVED && !element.clips) {
    if (parent) element.clip = parent->clip;
    return;
  }
  // Compared at the end: another canvas, or a change between interface and world, calls for a new
  // sort.
  const auto sorted = std::pair(element.canvas, element.inWorld);
  element.resting = (parent ? parent->resting : 1) * std::abs(ScaleAtRest(&object).y);
  element.size = object.SizeWithin(parent ? parent->size : Vector2());
  element.opacity = parent ? parent->opacity : 1;
  element.light = parent ? parent->light : 1;
  element.canvas = parent ? parent->canvas : nullptr;
  element.inWorld = !parent || parent->inWorld;
  const SDL_Rect screen{0, 0, static_cast<int>(screen_.x), static_cast<int>(screen_.y)};
  element.clip = parent ? parent->clip : screen;

  element.arranges = element.clips = false;
  const bool scrolled = std::exchange(element.scrolls, false);
  std::size_t painted = 0;
  for (const auto& c : object.Components()) {
    const Type& type = c->DynamicType();
    if (type.IsA(ScrollView::StaticType())) element.scrolls = true;  // told of moves even when off
    if (!c->IsEnabled()) continue;
    if (type.hooks.paint) {
      // Slots are reused in order of the components. One that still holds the same component keeps
      // its quads; another component starts with an empty slot.
      if (painted == element.painted.size()) element.painted.emplace_back();
      Painted& p = element.painted[painted++];
      if (p.component != c.get()) p = {};
      p.component = c.get();
      p.graphic = type.IsA(Graphic::StaticType()) ? static_cast<Graphic*>(c.get()) : nullptr;
    } else if (type.IsA(CanvasGroup::StaticType())) {
      // Groups multiply: 0.5 within 0.5 leaves 0.25.
      element.opacity *= std::clamp(static_cast<CanvasGroup&>(*c).Alpha(), 0.0f, 1.0f);
    } else if (type.IsA(Canvas::StaticType())) {
      auto& canvas = static_cast<Canvas&>(*c);
      // The outermost canvas decides; those within it stay where it stands.
      element.inWorld = element.canvas ? element.inWorld : canvas.inWorld;
      element.canvas = &canvas;
      if (canvas.overrideSorting) {  // what lies above a list reaches over it
        element.clip = screen;
        // No mask, but a clip of its own: without the mark, a mere move would overwrite it with
        // the parent's.
        element.clips = true;
      }
    } else if (type.IsA(RectMask::StaticType())) {
      element.clips = true;
      // Clips within the parent's, so nested masks narrow each other. Masks in the world leave the
      // clip alone, as it is reckoned with the interface's transform and not the camera's.
      if (!element.inWorld)
        element.clip = Clipped(interface_ * element.toRoot, object.LocalRect(), element.clip);
    } else if (type.IsA(Button::StaticType())) {
      // Handed down, so what lies within the button darkens too.
      if (static_cast<Button&>(*c).IsPressed()) element.light *= kPressedLight;
    } else if (type.IsA(LayoutGroup::StaticType()) || type.IsA(FitContent::StaticType())) {
      element.arranges = true;
    }
  }
  if (element.painted.empty() != (painted == 0) || element.scrolls != scrolled ||
      sorted != std::pair(element.canvas, element.inWorld))
    unsorted_ = true;
  element.painted.resize(painted);
}

// A copy of what decides the order, so that Update can tell a changed canvas by comparing it with
// a fresh one.
Elements::Sorting Elements::See(Canvas* canvas) {
  return {canvas,
          canvas->overrideSorting,
          {Painting::LayerRank(canvas->sortingLayer), canvas->sortingOrder}};
}

void Elements::Sort() {
  unsorted_ = false;
  canvases_.clear();
  scrollViews_.clear();
  // The rank of a canvas is that of the nearest above it that sorts itself.
  const auto rank = [&](Canvas* canvas) {
    const auto known = std::find_if(canvases_.begin(), canvases_.end(),
                                    [canvas](const Sorting& s) { return s.canvas == canvas; });
    if (known == canvases_.end()) canvases_.push_back(See(canvas));
    while (!canvas->overrideSorting) {
      const GameObject* above = canvas->gameObject().Parent();
      Canvas* next = above ? above->GetComponentInParents<Canvas>() : nullptr;
      // Where none sorts itself, the topmost canvas gives the rank.
      if (!next) break;
      canvas = next;
    }
    return See(canvas).rank;
  };
  std::vector<std::pair<std::pair<int, int>, std::size_t>> ranked;
  world_.clear();
  const Canvas* last = nullptr;
  std::pair<int, int> lastRank;
  for (std::size_t i = 0; i < elements_.size(); ++i) {
    const Element& element = elements_[i];
    if (element.scrolls) scrollViews_.emplace_back(element.object->GetComponent<ScrollView>());
    if (element.painted.empty()) continue;
    // Asked again only when the canvas changes, as neighbours in the tree often share one.
    if (element.canvas && element.canvas != last) lastRank = rank(element.canvas);
    last = element.canvas ? element.canvas : last;
    // An element without a canvas is always in the world, so each one in `order_` has a canvas;
    // HitsAt relies on that.
    if (element.inWorld)
      world_.push_back(i);
    else
      ranked.emplace_back(lastRank, i);
  }
  // Layer before order, so (0, 5) lies behind (1, 0). Stable, so that within a rank children stay
  // in front of their parents and later siblings in front of earlier ones.
  std::stable_sort(ranked.begin(), ranked.end(),
                   [](const auto& a, const auto& b) { return a.first < b.first; });
  order_.clear();
  for (const auto& [key, index] : ranked) order_.push_back(index);
}

Transform Elements::ToPixels(const Element& element) const {
  // For the world `camera_` must be set first, as PaintWorld and HitsAt do.
  return (element.inWorld ? camera_ : interface_) * element.toRoot;
}

Transform Elements::SeenBy(const Camera& camera) const {
  const Vector2 centre = camera.gameObject().Position();
  // The size is half the height in view: 5 on a screen 1080 high gives 108 pixels for a unit. The
  // lower bound keeps a size of 0 from dividing by zero.
  const float scale = screen_.y / (2 * std::max(camera.orthographicSize, 1e-3f));
  return {scale, 0, 0, -scale, screen_.x / 2 - centre.x * scale, screen_.y / 2 + centre.y * scale};
}

// What only moved takes its quads along.
bool Elements::Move(Element& element, const Transform& toPixels) const {
  const Transform& last = element.toPixels;
  // Quads can be shifted but not turned or scaled, so all but the offset must be equal.
  if (std::tie(last.a, last.b, last.c, last.d) !=
      std::tie(toPixels.a, toPixels.b, toPixels.c, toPixels.d))
    return false;
  const Edges seen = EdgesOf(element.clip);
  // Stops at the first painting that cannot move; those already shifted do no harm, as Paint then
  // makes all of them anew.
  return std::ranges::all_of(element.painted, [&](Painted& p) {
    return p.painting.MoveTo({toPixels.tx, toPixels.ty}, seen);
  });
}

void Elements::Paint(Element& element) {
  const Transform toPixels = ToPixels(element);
  // In the world an unchanged element still needs work when the camera has moved.
  if (element.change == Change::NONE && toPixels == element.toPixels) return;
  const bool moved = element.change != Change::LOOK && Move(element, toPixels);
  // Cleared before painting, as a painting that asks for another turn sets it to LOOK again below.
  element.change = Change::NONE;
  element.toPixels = toPixels;
  if (moved) return;
  for (Painted& p : element.painted) {
    p.painting.quads.clear();
    p.painting.again = false;
    p.painting.whole = true;
    // Leaves it without quads, and OnPaint is not called until something changes.
    if (element.opacity <= 0) continue;
    const float resting = element.resting * (element.inWorld ? restingScale_ : Screen::Scale());
    // Compares the present height of a unit in pixels with the one at rest: a popup at half size
    // on a screen of scale 2 has 1, which is below 2 * 0.9 = 1.8, so it grows.
    const bool grows = !element.inWorld && std::hypot(toPixels.c, toPixels.d) < resting * kGrown;
    Painter painter(p.painting, toPixels, element.clip, element.opacity, element.light, resting,
                    grows, screen_.x / 2);
    World::Guard(element.object, "OnPaint", [&] { p.component->OnPaint(painter); });
    if (p.painting.again) element.change = Change::LOOK;
  }
}

void Elements::Draw() {
  if (!Renderer::Get()) return;
  Renderer& renderer = *Renderer::Get();
  Update();
  // After the update, so that the textures of present elements are counted, and before painting
  // asks for new ones.
  if (renderer.IsFull()) Trim();
  renderer.TakeOrders();
  const Camera* camera = Camera::Main();
  const auto world = camera ? PaintWorld() : std::vector<const Painting*>();
  for (const std::size_t i : order_)
    if (elements_[i].change != Change::NONE) Paint(elements_[i]);
  // Painting is done for world and interface alike before this, and drawing starts after it, as
  // the quads draw from the patches' textures.
  renderer.FinishPatches();

  renderer.Begin(camera ? camera->background : Color{0, 0, 0, 1});
  const auto show = [&renderer](const Painting& painting, const SDL_Rect& clip) {
    for (const Quad& quad : painting.quads)
      if (!quad.patch || quad.patch->texture) renderer.Draw(quad, clip);
  };
  const SDL_Rect all{0, 0, static_cast<int>(screen_.x), static_cast<int>(screen_.y)};
  // The world comes first, so the interface covers it. It is clipped by the screen alone.
  for (const Painting* painting : world) show(*painting, all);
  for (const std::size_t i : order_)
    for (const Painted& p : elements_[i].painted) show(p.painting, elements_[i].clip);
  renderer.End();
}

// Answers what is in sight, back to front.
std::vector<const Painting*> Elements::PaintWorld() {
  camera_ = SeenBy(*Camera::Main());
  const float last = std::exchange(cameraScale_, camera_.a);
  // Follows the camera once its scale has stayed the same for two frames: 100, 110, 120, 120 gives
  // 100, 100, 100, 120. A zoom thus does not change the resting scale at each step.
  if (cameraScale_ == last || restingScale_ == 0) restingScale_ = cameraScale_;
  std::vector<const Painting*> order;
  for (const std::size_t i : world_) {
    Element& element = elements_[i];
    // Called for unchanged ones too, as Paint itself notices a moved camera.
    Paint(element);
    for (Painted& p : element.painted) {
      if (p.painting.quads.empty()) continue;
      if (element.canvas)  // in front of the pictures of its number
        p.painting.sorting = {See(element.canvas).rank, INFINITY};
      order.push_back(&p.painting);
    }
  }
  // Stable, so equal sorting keeps the order of the tree.
  std::ranges::stable_sort(order, {}, &Painting::sorting);
  return order;
}

void Elements::Trim() {
  std::unordered_set<const Texture*> shown;
  for (const Element& element : elements_)
    for (const Painted& p : element.painted) {
      // Gathers the textures made for a painting as well as those of its quads' patches; what is
      // missing here, the renderer does not learn to be in use.
      if (p.painting.made) shown.insert(p.painting.made->texture.get());
      for (const Quad& quad : p.painting.quads)
        if (quad.patch) shown.insert(quad.patch->texture.get());
    }
  Renderer::Get()->Trim(shown);
}

// Answers the topmost first. `pixel` counts y from the bottom, and `leastButton` is the least side
// of a button's area, before the screen's scale.
std::vector<GameObject*> Elements::HitsAt(Vector2 pixel, float leastButton) {
  Update();
  // Elements count y from the top: 100 on a screen 1080 high becomes 980.
  const Vector2 place{pixel.x, screen_.y - pixel.y};
  const SDL_Point point{static_cast<int>(place.x), static_cast<int>(place.y)};
  std::vector<GameObject*> hits;
  const auto look = [&](const Element& element) {
    const bool target =
        element.canvas->takesPointer &&
        std::any_of(element.painted.begin(), element.painted.end(),
                    [](const Painted& p) { return p.graphic && p.graphic->raycastTarget; });
    if (!target || !SDL_PointInRect(&point, &element.clip)) return;
    const Transform toPixels = ToPixels(element);
    if (toPixels.a * toPixels.d == toPixels.b * toPixels.c) return;  // its scale is 0
    Rect area = element.object->LocalRect();
    if (leastButton > 0 && element.object->GetComponent<Button>()) {
      // The root of the determinant is the mean scale, also for a turned element.
      const float scale = std::sqrt(std::abs(toPixels.a * toPixels.d - toPixels.b * toPixels.c));
      // Brought into the element's own units: with `leastButton` 40, a screen scale of 2 and one
      // pixel for a unit, the least is 80, so a button 30 wide gains 25 on each side.
      const float least = leastButton * Screen::Scale() / scale;
      const Vector2 more{std::max(0.0f, least - area.width), std::max(0.0f, least - area.height)};
      area = {area.x - more.x / 2, area.y - more.y / 2, area.width + more.x, area.height + more.y};
    }
    // The point is taken back into the element's own space, so that turned elements are tested
    // exactly.
    if (area.Contains(toPixels.Undo(place)) && !World::Stage::Leaves(element.object))
      hits.push_back(element.object);
  };
  // Against the order of painting, so what was drawn last is found first.
  for (auto i = order_.rbegin(); i != order_.rend(); ++i) look(elements_[*i]);
  const Camera* camera = Camera::Main();
  if (!camera) return hits;
  // Of what stands in the world, only controls keep the touch from it.
  camera_ = SeenBy(*camera);
  // After the interface, which lies in front of the world.
  for (auto i = world_.rbegin(); i != world_.rend(); ++i)
    if (elements_[*i].canvas && elements_[*i].object->GetComponent<PointerHandler>())
      look(elements_[*i]);
  return hits;
}

}  // namespace engine
