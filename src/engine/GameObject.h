#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Component.h"
#include "engine/Geometry.h"

namespace engine {

// A scene object: a name, a place and size, children and components.
//
// One transform serves the world and the interface. Its rectangle hangs at `anchorMin`..`anchorMax`
// of the parent's rectangle; a world object has none, so its anchored position is its local one.
class GameObject final : public Object {
 public:
  // A new, empty, active object; without a parent it lies at the root of the current scene.
  static GameObject* New(std::string_view name, GameObject* parent = nullptr);
  ~GameObject() override;

  const std::string& Name() const { return name_; }
  void SetName(std::string_view name) { name_ = name; }
  const std::string& Tag() const { return tag_; }
  void SetTag(std::string_view tag) { tag_ = tag; }
  const std::string& Layer() const { return layer_; }
  void SetLayer(std::string_view layer) { layer_ = layer; }
  std::string Path() const;  // "Canvas/PopupMessage(Clone)/m_Text", for log lines

  bool IsSelfActive() const { return active_; }
  bool IsActive() const { return activeInTree_; }  // itself and all above
  void SetActive(bool active);

  // Tree. Positions are checked and throw.
  GameObject* Parent() const { return parent_; }
  void SetParent(GameObject* parent);  // keeps the local values; becomes the last child
  int ChildCount() const { return static_cast<int>(children_.size()); }
  GameObject* Child(int position) const;
  const std::vector<GameObject*>& Children() const { return children_; }
  int SiblingIndex() const;
  void SetSiblingIndex(int position);
  void SetAsLastSibling();
  void SetAsFirstSibling();
  void ClearChildren();                                // detaches all at once and destroys them
  GameObject* FindChild(std::string_view name) const;  // anywhere below, depth first; or none

  // Components.
  template <class T>
  T* GetComponent() const {
    for (const auto& c : components_)
      if (T* found = As<T>(c.get())) return found;
    return nullptr;
  }
  Component* GetComponent(std::string_view className) const;  // subclasses count
  template <class T>
  std::vector<T*> GetComponents() const {
    std::vector<T*> all;
    for (const auto& c : components_)
      if (T* found = As<T>(c.get())) all.push_back(found);
    return all;
  }
  // The first on this object or below, depth first; inactive objects count when asked.
  template <class T>
  T* GetComponentInChildren(bool inactiveToo = false) const {
    if (!activeInTree_ && !inactiveToo) return nullptr;
    if (T* found = GetComponent<T>()) return found;
    for (GameObject* child : children_)
      if (T* found = child->GetComponentInChildren<T>(inactiveToo)) return found;
    return nullptr;
  }
  template <class T>
  std::vector<T*> GetComponentsInChildren(bool inactiveToo = false) const {
    std::vector<T*> all;
    CollectInChildren(all, inactiveToo);
    return all;
  }
  // The nearest on this object or above.
  template <class T>
  T* GetComponentInParents() const {
    for (const GameObject* o = this; o; o = o->parent_)
      if (T* found = o->GetComponent<T>()) return found;
    return nullptr;
  }
  template <class T>
  T* AddComponent() {
    static_assert(std::is_same_v<T, typename T::Self>, "a component class needs its own DESCRIBE");
    return static_cast<T*>(AddComponent(T::StaticType()));
  }
  Component* AddComponent(const Type& type);
  template <class T>
  T* GetOrAddComponent() {
    T* found = GetComponent<T>();
    return found ? found : AddComponent<T>();
  }
  const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

  // Place.
  Vector2 LocalPosition() const;  // of the pivot, from the parent's pivot
  void SetLocalPosition(Vector2 position);
  Vector2 Position() const;  // in the space of the root: world units, or canvas units
  void SetPosition(Vector2 position);
  Vector2 LocalScale() const { return scale_; }
  void SetLocalScale(Vector2 scale);
  void SetLocalScale(float scale) { SetLocalScale({scale, scale}); }
  float LocalRotation() const { return rotation_; }  // degrees, counter-clockwise, as they were set
  void SetLocalRotation(float degrees);
  Vector2 ToRoot(Vector2 local) const;  // a point of this object's space in the root's
  Vector2 ToLocal(Vector2 root) const;  // (0, 0) where a scale is 0
  Vector2 WorldScale() const;
  Transform ToRootTransform() const;

  // Rectangle.
  Vector2 AnchorMin() const { return anchorMin_; }
  Vector2 AnchorMax() const { return anchorMax_; }
  void SetAnchors(Vector2 min, Vector2 max);  // keeps anchored position and size difference
  Vector2 Pivot() const { return pivot_; }
  void SetPivot(Vector2 pivot);
  Vector2 AnchoredPosition() const { return anchored_; }
  void SetAnchoredPosition(Vector2 position);
  Vector2 SizeDelta() const { return sizeDelta_; }
  void SetSizeDelta(Vector2 size);  // the size itself where the anchors are one point
  Vector2 OffsetMin() const { return anchored_ - sizeDelta_ * pivot_; }
  Vector2 OffsetMax() const { return anchored_ + sizeDelta_ * (Vector2{1, 1} - pivot_); }
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);
  Rect LocalRect() const;  // its corner lies at -pivot * size
  Vector2 Size() const { return LocalRect().Size(); }
  void SetSize(Vector2 size);  // whatever the anchors are

  // For whoever walks the tree from above: the size in a parent of that size, and the map from this
  // object's space to the parent's.
  Vector2 SizeWithin(Vector2 parentSize) const {
    return parentSize * (anchorMax_ - anchorMin_) + sizeDelta_;
  }
  Transform TransformWithin(Vector2 parentSize) const;

  // Tell what has changed. A look at the tree begins with NewLook and keeps its answer: until the
  // next look, whatever has a higher Version changed itself (its size, activity, children, or a
  // component that called MarkChanged), whatever has a higher PlaceVersion at least moved, and
  // whatever has a higher TreeVersion holds such an object.
  static std::uint64_t NewLook();
  std::uint64_t Version() const { return version_; }
  std::uint64_t PlaceVersion() const { return placeVersion_; }
  std::uint64_t TreeVersion() const { return treeVersion_; }
  void MarkChanged();

  DESCRIBED_CLASS(GameObject, void, Name, SetName, Tag, SetTag, Layer, SetLayer, SetActive,
                  IsActive, Parent, SetParent, ChildCount, Child, FindChild, LocalPosition,
                  SetLocalPosition, Position, SetPosition, LocalScale, LocalRotation,
                  SetLocalRotation, AnchoredPosition, SetAnchoredPosition, SetAsLastSibling,
                  ClearChildren)

 private:
  friend class World;
  friend class Component;
  template <class T>
  void CollectInChildren(std::vector<T*>& all, bool inactiveToo) const {
    if (!activeInTree_ && !inactiveToo) return;
    for (T* found : GetComponents<T>()) all.push_back(found);
    for (GameObject* child : children_) child->CollectInChildren(all, inactiveToo);
  }

  // Described classes are told apart without a dynamic cast.
  template <class T>
  static T* As(Component* c) {
    if constexpr (requires { requires std::is_same_v<T, typename T::Self>; })
      return c->type_->IsA(T::StaticType()) ? static_cast<T*>(c) : nullptr;
    else
      return dynamic_cast<T*>(c);
  }

  GameObject() = default;
  void MarkMoved();
  Vector2 ParentSize() const;
  Vector2 AnchorPoint(Vector2 parentSize) const;  // from the parent's pivot
  std::vector<GameObject*>& Siblings() const;
  void Detach();

  std::string name_, tag_, layer_ = "Default";
  GameObject* parent_ = nullptr;
  std::vector<GameObject*> children_;
  std::vector<std::unique_ptr<Component>> components_;
  bool active_ = true, activeInTree_ = true;
  bool leaves_ = false;  // Destroy was called, or its hooks of destruction have run
  bool kept_ = false;    // a root that survives scene loads
  std::uint64_t version_ = 0, placeVersion_ = 0, treeVersion_ = 0;
  Vector2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
  Vector2 anchored_, sizeDelta_, scale_{1, 1};
  float rotation_ = 0;
};

// Destroys at the end of the frame. Until then references work and hooks run, but its start hooks,
// tweens, routines and delayed calls have ended, and FindObject passes it over.
void Destroy(GameObject* object);
void Destroy(Component* component);
template <class T>
void Destroy(const Ref<T>& target) {
  if (target) Destroy(target.Get());
}
void DestroyNow(GameObject* object);  // for a duplicate singleton: its other hooks never run
// Makes a root object survive scene loads.
void KeepAcrossScenes(GameObject* object);

// Active objects of all loaded scenes, kept ones included; none when there is no such object.
GameObject* FindObject(std::string_view name);
// The first active component of the class, in creation order.
Component* FindComponent(const Type& type);
template <class T>
T* FindComponent() {
  return static_cast<T*>(FindComponent(T::StaticType()));
}

template <class T>
T* Component::GetComponent() const {
  return gameObject().template GetComponent<T>();
}

}  // namespace engine
