/*
 * Keeps the tree of objects, works out their places and sizes, and records what has changed. A
 * link in the tree has two sides, `parent_` and the list that Siblings picks, and both must change
 * together. Switching or moving an object compares its new activity with that of the tree and
 * leaves waking and hiding to the stage. Places are computed on demand from anchors, pivot and
 * parent size, up to the root. Setters stamp the object with the stage's current look number, and
 * its ancestors too, so that a walk from above can skip unchanged branches.
 */
#include "engine/GameObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <stdexcept>

#include "engine/Stage.h"

namespace engine {

DESCRIBE_CLASS(GameObject)

GameObject* GameObject::New(std::string_view name, GameObject* parent) {
  GameObject* object = World::Stage::MakeAsleep(name, parent);
  // Below an inactive parent the new object is inactive in the tree, although its own flag is set.
  object->activeInTree_ = !parent || parent->activeInTree_;
  return object;
}

// Owns its children, which go with it. It does not take itself off its parent's list, so the loop
// is undisturbed, but whoever deletes a single object must detach it first.
GameObject::~GameObject() {
  for (GameObject* child : children_) delete child;
}

std::string GameObject::Path() const { return parent_ ? parent_->Path() + "/" + name_ : name_; }

void GameObject::SetActive(bool active) {
  if (active_ == active) return;
  active_ = active;
  MarkChanged();
  auto& stage = World::Stage::Get();
  // Below an inactive parent just the flag changes; there is nothing to hide, and waking waits for
  // the parent.
  if (!active && activeInTree_)
    stage.Hide(this);
  else if (active && (!parent_ || parent_->activeInTree_))
    stage.Wake(this);
}

std::vector<GameObject*>& GameObject::Siblings() const {
  return parent_ ? parent_->children_ : World::Stage::Get().roots;
}

void GameObject::Detach() {
  // Must come before `parent_` is cleared, as Siblings would otherwise look among the roots.
  std::erase(Siblings(), this);
  if (parent_) parent_->MarkChanged();
  parent_ = nullptr;
}

void GameObject::SetParent(GameObject* parent) {
  if (IsGone() || (parent && parent->IsGone())) throw NoneError("moved an object that is gone");
  // Checked before anything is altered, so a refused move leaves the tree as it was.
  for (const GameObject* above = parent; above; above = above->parent_)
    if (above == this) throw std::invalid_argument("an object cannot lie below itself");
  Detach();
  parent_ = parent;
  Siblings().push_back(this);
  // The new parent needs its own mark: this object may already bear the current look number, and
  // MarkMoved would then stop before climbing to the new ancestors.
  if (parent) parent->MarkChanged();
  MarkChanged();
  // An object about to be destroyed counts as inactive, so moving it cannot wake it.
  const bool active = active_ && !leaves_ && (!parent || parent->activeInTree_);
  if (active == activeInTree_) return;
  auto& stage = World::Stage::Get();
  active ? stage.Wake(this) : stage.Hide(this);
}

GameObject* GameObject::Child(int position) const {
  // A negative position becomes a huge unsigned one, so `at` throws for it as well.
  return children_.at(static_cast<std::size_t>(position));
}

int GameObject::SiblingIndex() const {
  const auto& all = Siblings();
  return static_cast<int>(std::find(all.begin(), all.end(), this) - all.begin());
}

void GameObject::SetSiblingIndex(int position) {
  auto& all = Siblings();
  const auto from = std::find(all.begin(), all.end(), this);
  if (from == all.end()) return;  // already detached to be destroyed
  const auto to = all.begin() + std::clamp(position, 0, static_cast<int>(all.size()) - 1);
  // The rotation shifts those between by one place: moving A to 2 in A B C D gives B C A D.
  if (from < to)
    std::rotate(from, from + 1, to + 1);
  else
    std::rotate(to, from, from + 1);
  if (parent_) parent_->MarkChanged();
  MarkChanged();
}

void GameObject::SetAsLastSibling() { SetSiblingIndex(static_cast<int>(Siblings().size()) - 1); }
void GameObject::SetAsFirstSibling() { SetSiblingIndex(0); }

void GameObject::ClearChildren() {
  // The list is taken away first, so nothing that Destroy sets off can alter it during the loop.
  const auto children = std::move(children_);
  children_.clear();
  for (GameObject* child : children) {
    child->parent_ = nullptr;
    Destroy(child);
  }
  MarkChanged();
}

GameObject* GameObject::FindChild(std::string_view name) const {
  for (GameObject* child : children_) {
    if (child->name_ == name) return child;
    if (GameObject* found = child->FindChild(name)) return found;
  }
  return nullptr;
}

Component* GameObject::GetComponent(std::string_view className) const {
  const Type* wanted = Type::Named(className);
  for (const auto& c : components_)
    if (wanted && c->type_->IsA(*wanted)) return c.get();
  return nullptr;
}

Component* GameObject::AddComponent(const Type& type) {
  if (!type.makeObject || !type.IsA(Component::StaticType()))
    throw std::invalid_argument("cannot make a component " + std::string(type.name));
  auto* c = static_cast<Component*>(type.makeObject());
  components_.emplace_back(c);
  auto& stage = World::Stage::Get();
  // GetComponent reads `type_` of the components here, so these fields must be set before Wake can
  // run any code that searches.
  c->owner_ = this;
  c->type_ = &type;
  c->order_ = ++stage.lastOrder;
  MarkChanged();
  stage.Wake(c);
  return c;
}

// Returns the old number and raises the counter: a look that gets 5 finds later changes stamped 6,
// which is higher.
std::uint64_t GameObject::NewLook() { return World::Stage::Get().look++; }

void GameObject::MarkChanged() {
  version_ = World::Stage::Get().look;
  MarkMoved();
}

void GameObject::MarkMoved() {
  const auto look = World::Stage::Get().look;
  placeVersion_ = look;
  // Stops at an ancestor that already has this number, because those above it were stamped at the
  // same time.
  for (GameObject* o = this; o && o->treeVersion_ != look; o = o->parent_) o->treeVersion_ = look;
}

// Place.

Vector2 GameObject::ParentSize() const { return parent_ ? parent_->Size() : Vector2(); }

Vector2 GameObject::AnchorPoint(Vector2 parentSize) const {
  const Vector2 parentPivot = parent_ ? parent_->pivot_ : Vector2{0.5f, 0.5f};
  // The pivot picks a point between the anchors: with anchors 0 to 1, pivot 0.25 and a parent 200
  // wide with its pivot at 0.5, x is 200 * (0.25 - 0.5) = -50.
  return parentSize * (anchorMin_ + (anchorMax_ - anchorMin_) * pivot_ - parentPivot);
}

Vector2 GameObject::LocalPosition() const { return AnchorPoint(ParentSize()) + anchored_; }

void GameObject::SetLocalPosition(Vector2 position) {
  SetAnchoredPosition(position - AnchorPoint(ParentSize()));
}

Transform GameObject::TransformWithin(Vector2 parentSize) const {
  const Vector2 place = AnchorPoint(parentSize) + anchored_;
  if (rotation_ == 0) return {scale_.x, 0, 0, scale_.y, place.x, place.y};
  const float angle = rotation_ * std::numbers::pi_v<float> / 180;
  const float sine = std::sin(angle), cosine = std::cos(angle);
  // Scale applies before rotation: at 90 degrees with scale (2, 1), the point (1, 0) lands at
  // about (0, 2) from the place.
  return {cosine * scale_.x, sine * scale_.x, -sine * scale_.y,
          cosine * scale_.y, place.x,         place.y};
}

Transform GameObject::ToRootTransform() const {
  const Transform own = TransformWithin(ParentSize());
  return parent_ ? parent_->ToRootTransform() * own : own;
}

Vector2 GameObject::ToRoot(Vector2 local) const { return ToRootTransform()(local); }
Vector2 GameObject::ToLocal(Vector2 root) const { return ToRootTransform().Undo(root); }
Vector2 GameObject::Position() const { return ToRoot({}); }

void GameObject::SetPosition(Vector2 position) {
  SetLocalPosition(parent_ ? parent_->ToLocal(position) : position);
}

void GameObject::SetLocalScale(Vector2 scale) {
  scale_ = scale;
  MarkChanged();
}

void GameObject::SetLocalRotation(float degrees) {
  rotation_ = degrees;
  MarkChanged();
}

// Multiplies the scales axis by axis and takes no account of rotations in between.
Vector2 GameObject::WorldScale() const { return parent_ ? parent_->WorldScale() * scale_ : scale_; }

// Rectangle.

void GameObject::SetAnchors(Vector2 min, Vector2 max) {
  anchorMin_ = min;
  anchorMax_ = max;
  MarkChanged();
}

void GameObject::SetPivot(Vector2 pivot) {
  pivot_ = pivot;
  MarkChanged();
}

void GameObject::SetAnchoredPosition(Vector2 position) {
  if (anchored_ == position) return;
  anchored_ = position;
  // A shift leaves the size alone, so `version_` stays and only the place and tree stamps rise.
  MarkMoved();
}

void GameObject::SetSizeDelta(Vector2 size) {
  if (sizeDelta_ == size) return;
  sizeDelta_ = size;
  MarkChanged();
}

void GameObject::SetOffsetMin(Vector2 offset) {
  // Taken before the size changes, since OffsetMin depends on it. The opposite edge stays put:
  // size 100, pivot 0.5 and offsets -50 to 50, set to -30, give size 80 and position 10, so the
  // far edge is still at 50.
  const Vector2 change = offset - OffsetMin();
  SetSizeDelta(sizeDelta_ - change);
  SetAnchoredPosition(anchored_ + change * (Vector2{1, 1} - pivot_));
}

void GameObject::SetOffsetMax(Vector2 offset) {
  const Vector2 change = offset - OffsetMax();
  SetSizeDelta(sizeDelta_ + change);
  SetAnchoredPosition(anchored_ + change * pivot_);
}

Rect GameObject::LocalRect() const {
  // With both anchors at one point the parent's size does not matter, which ends the climb through
  // the ancestors here.
  const Vector2 size = anchorMin_ == anchorMax_ ? sizeDelta_ : SizeWithin(ParentSize());
  return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

void GameObject::SetSize(Vector2 size) {
  // Takes off what the anchors already span: a width of 150 in a parent of 200 with anchors 0 to 1
  // needs a difference of -50.
  SetSizeDelta(size - ParentSize() * (anchorMax_ - anchorMin_));
}

// Destruction and search.

void Destroy(GameObject* object) { World::Stage::Get().Doom(object); }
void Destroy(Component* component) { World::Stage::Get().Doom(component); }

void DestroyNow(GameObject* object) {
  if (object) World::Stage::Get().Remove(object);
}

void KeepAcrossScenes(GameObject* object) { World::Stage::Get().Keep(object); }

GameObject* FindObject(std::string_view name) {
  const auto search = [name](const auto& self, const std::vector<GameObject*>& objects) {
    for (GameObject* o : objects) {
      // Passes over the whole branch, so nothing below an inactive or doomed object is found.
      if (!o->IsActive() || World::Stage::IsDoomed(o)) continue;
      if (o->Name() == name) return o;
      if (GameObject* found = self(self, o->Children())) return found;
    }
    // The cast keeps the deduced return type the same as that of the returns above.
    return static_cast<GameObject*>(nullptr);
  };
  return search(search, World::Stage::Get().roots);
}

Component* FindComponent(const Type& type) { return World::Stage::Get().Find(type); }

}  // namespace engine
