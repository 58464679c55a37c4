/*
 * Sizes and places the children of layout groups and fits objects to their content. In the layout
 * phase, EndFrame() climbs from each changed object to the topmost one that layouts above it
 * reach, rebuilds from there, and then lets the scroll views send their events. Rebuild() settles
 * the widths of the whole tree before the heights, since the rows of a grid depend on its width.
 * In each pass Arrange() works from the leaves up, and ArrangeGroup() goes down again into
 * children whose length has changed. A hash kept in each group lets unchanged ones be passed over.
 */
#include "engine/Layout.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/Elements.h"
#include "engine/Stage.h"

namespace engine {

DESCRIBE_CLASS(LayoutGroup)
DESCRIBE_CLASS(Row)
DESCRIBE_CLASS(Column)
DESCRIBE_CLASS(Grid)
DESCRIBE_CLASS(FitContent)
namespace {

// Also the index into LayoutGroup::arranged, so the values must stay 0 and 1.
enum Axis { X, Y };

float Part(Vector2 v, Axis axis) { return axis == X ? v.x : v.y; }

void SetPart(GameObject& object, Axis axis, float length) {
  const Vector2 size = object.Size();
  // Smaller differences are left alone, so that rounding does not count as a change.
  if (std::abs(Part(size, axis) - length) > 1e-3f)
    object.SetSize(axis == X ? Vector2{length, size.y} : Vector2{size.x, length});
}

// Puts the low edge of a child's rectangle at a place of its parent's space.
void SetEdge(GameObject& object, Axis axis, float edge) {
  // The position is that of the pivot: a child 100 wide with its pivot at 0.5 and its edge at -80
  // gets -30.
  const float place = edge + Part(object.Pivot() * object.Size(), axis);
  const Vector2 old = object.LocalPosition();
  if (std::abs(Part(old, axis) - place) > 1e-3f)
    object.SetLocalPosition(axis == X ? Vector2{place, old.y} : Vector2{old.x, place});
}

std::vector<GameObject*> Taking(const GameObject& parent) {
  std::vector<GameObject*> children;
  for (GameObject* child : parent.Children())
    if (child->IsSelfActive() && !World::Stage::IsDoomed(child)) children.push_back(child);
  return children;
}

// One number for all that decides the places along an axis.
class Sum {
 public:
  // Multiplying after each value makes the order count, so two children that swap places change
  // the result.
  void Add(std::uint64_t value) { sum_ = (sum_ ^ value) * 0x100000001b3; }
  void Add(float value) { Add(std::uint64_t{std::bit_cast<std::uint32_t>(value)}); }
  std::uint64_t Get() const { return sum_; }

 private:
  std::uint64_t sum_ = 0xcbf29ce484222325;
};

// A group as wide as its content has no width to break at and puts all in one line. Otherwise n
// cells need only n - 1 gaps, so one gap is added to the room: 320 with cells of 100 and gaps of
// 10 gives 330 / 110 = 3. The 0.01 keeps rounding from losing a column, and at least 1 keeps
// lineOf() from dividing by 0.
int Columns(const Grid& grid, int count, float room) {
  if (grid.columns > 0) return grid.columns;
  if (grid.fitWidth) return std::max(1, count);
  const float step = grid.cellSize.x + grid.gap.x + grid.spacing;
  return std::max(1, static_cast<int>((room + grid.gap.x + grid.spacing + 0.01f) / step));
}

// Places the children along one axis; `fits`: the group takes the length of its content.
void PlaceChildren(const LayoutGroup& group, const std::vector<GameObject*>& children, Axis axis,
                   bool fits) {
  GameObject& object = group.gameObject();
  const auto* grid = dynamic_cast<const Grid*>(&group);
  // Whether the children follow one another on this axis. A group that is neither Row nor Grid
  // runs along Y.
  const bool along = grid || (axis == X) == (dynamic_cast<const Row*>(&group) != nullptr);
  const float low = axis == X ? group.left : group.bottom;
  const float high = axis == X ? group.right : group.top;
  const float gap = group.spacing + (grid ? Part(grid->gap, axis) : 0);
  const int count = Size(children);
  const int columns = grid ? Columns(*grid, count, object.Size().x - group.left - group.right) : 1;
  const auto lineOf = [&](int i) { return axis == X ? i % columns : i / columns; };

  float content = 0;
  for (int i = 0; i < count; ++i) {
    GameObject& child = *children[static_cast<std::size_t>(i)];
    if (grid) SetPart(child, axis, Part(grid->cellSize, axis));
    const float length = Part(child.Size(), axis);
    // Along the run lengths add up: 100 and 50 with a gap of 10 make 160. Across it the longest
    // child counts.
    const float before = grid         ? static_cast<float>(lineOf(i)) * (length + gap)
                         : along && i ? content + gap
                                      : 0;
    content = std::max(content, before + length);
  }
  if (fits) SetPart(object, axis, std::max(content + low + high, axis == Y ? group.minHeight : 0));

  // Read only now, as fitting the group above may have changed its rectangle.
  const Rect rect = object.LocalRect();
  const float start = Part({rect.x, rect.y}, axis) + low;
  const float room = Part(rect.Size(), axis) - low - high;
  const auto place = static_cast<int>(group.alignment);
  // LOWER_LEFT is 6 and gives 0 on both axes; UPPER_RIGHT is 2 and gives 2 on both.
  const int side = axis == X ? place % 3 : 2 - place / 3;  // 0: low end, 1: middle, 2: high end
  // With `start` at -150, a room of 300 and a content of 160, the middle begins at -150 + 140 / 2
  // = -80. The children of 100 and 50 then have their left edges at -80 and 30.
  const auto aligned = [&](float length) {
    return start + (room - length) * static_cast<float>(side) / 2;
  };
  // Rows run from the left, columns from the top.
  const float first = axis == X ? aligned(content) : aligned(content) + content;
  float way = 0;
  for (int i = 0; i < count; ++i) {
    GameObject& child = *children[static_cast<std::size_t>(i)];
    // A grid counts as along on both axes, so stretching never reaches its cells.
    if (!along && group.stretch) SetPart(child, axis, room);
    const float length = Part(child.Size(), axis);
    if (grid) way = static_cast<float>(lineOf(i)) * (length + gap);
    if (along)
      SetEdge(child, axis, axis == X ? first + way : first - way - length);
    else
      SetEdge(child, axis, aligned(length));
    way += length + gap;
  }
}

void Arrange(GameObject& object, Axis axis, bool force);

void ArrangeGroup(LayoutGroup& group, Axis axis, bool fits, bool force) {
  const auto children = Taking(group.gameObject());
  const auto sum = [&] {
    Sum all;
    for (const float f : {group.spacing, group.left, group.right, group.top, group.bottom,
                          Part(group.gameObject().Size(), axis), group.gameObject().Size().x})
      all.Add(f);
    // Three settings in one number: the two lowest bits hold the flags, the alignment lies above
    // them.
    all.Add(static_cast<std::uint64_t>(group.alignment) << 2 | group.stretch << 1 | fits);
    if (const auto* grid = dynamic_cast<const Grid*>(&group)) {
      for (const float f : {grid->cellSize.x, grid->cellSize.y, grid->gap.x, grid->gap.y})
        all.Add(f);
      all.Add(static_cast<std::uint64_t>(grid->columns));
    }
    for (GameObject* child : children) {
      // The address makes an added, removed or reordered child count as a change. Its position is
      // left out on purpose of the rule below.
      all.Add(reinterpret_cast<std::uintptr_t>(child));
      all.Add(Part(child->Size(), axis));
    }
    return all.Get();
  };
  // A child may move by itself: it is placed anew only when something else has changed.
  std::uint64_t& last = group.arranged[axis];
  if (!force && sum() == last) return;
  std::vector<float> before;
  // SetPart() does not touch a length within its tolerance, so the exact comparison below finds
  // only lengths that were really set.
  for (const GameObject* child : children) before.push_back(Part(child->Size(), axis));
  PlaceChildren(group, children, axis, fits);
  // What a stretched child holds takes its new length.
  for (std::size_t i = 0; i < children.size(); ++i)
    if (Part(children[i]->Size(), axis) != before[i]) Arrange(*children[i], axis, force);
  // Taken anew, because placing may have changed the very sizes that it covers; the old sum would
  // differ next time and place all again.
  last = sum();
}

// Children go first, so that a group fitting its content finds their sizes settled.
void Arrange(GameObject& object, Axis axis, bool force) {
  for (GameObject* child : object.Children())
    if (child->IsSelfActive()) Arrange(*child, axis, force);
  const FitContent* fit = object.GetComponent<FitContent>();
  const bool fits = fit && fit->IsEnabled() && (axis == X ? fit->width : fit->height);
  LayoutGroup* group = object.GetComponent<LayoutGroup>();
  // An enabled group decides the size even if the object also has a text.
  if (group && group->IsEnabled())
    ArrangeGroup(*group, axis, fits || (axis == X ? group->fitWidth : group->fitHeight), force);
  else if (const Text* text = fits ? object.GetComponent<Text>() : nullptr)
    SetPart(object, axis, axis == X ? text->PreferredWidth() : text->PreferredHeight());
}

void Rebuild(GameObject& object, bool force) {
  Arrange(object, X, force);
  Arrange(object, Y, force);
}

bool Arranges(const GameObject* object) {
  return object && (object->GetComponent<LayoutGroup>() || object->GetComponent<FitContent>());
}

}  // namespace

// Forced, so groups are placed anew even when their sums are unchanged, which also brings back
// children that moved by themselves.
void RebuildLayout(GameObject* object) {
  if (object) Rebuild(*object, true);
}

namespace {

void EndFrame(float) {
  Elements& elements = Elements::Get();
  elements.Update();
  std::vector<GameObject*> tops;
  for (const auto& changed : elements.TakeUnarranged()) {
    // Null when the object is gone; it is then left out.
    GameObject* object = changed.Get();
    while (object && Arranges(object->Parent())) object = object->Parent();
    // Many changes below one top lead to a single rebuild.
    if (object && std::find(tops.begin(), tops.end(), object) == tops.end()) tops.push_back(object);
  }
  for (GameObject* top : tops) World::Guard(top, "the layout", [top] { Rebuild(*top, false); });
  // Taken after the rebuilds, so events go out with the new layout in place.
  const auto views = elements.ScrollViews();  // an event may change them
  for (const auto& view : views)
    if (view) World::Guard(&view->gameObject(), "a scroll event", [&] { view->Notify(); });
}

const FramePart layout(Phase::LAYOUT, EndFrame);

}  // namespace
}  // namespace engine
