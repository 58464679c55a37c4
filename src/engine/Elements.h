#pragma once
#include "engine/Controls.h"
#include "engine/Painter.h"

namespace engine {

// All active objects as they were last seen, with what they draw. A look at the tree goes only
// where something has changed since the last one.
class Elements {
 public:
  static Elements& Get();

  void Update();
  void Draw();
  // Front first. Buttons count as at least so large, in canvas units.
  std::vector<GameObject*> HitsAt(Vector2 pixel, float leastButton = 0);
  // Those with a layout of their own that something has changed in since the last call.
  std::vector<Ref<GameObject>> TakeUnarranged() { return std::exchange(unarranged_, {}); }
  const std::vector<Ref<ScrollView>>& ScrollViews() const { return scrollViews_; }
  void Forget() {  // all textures have gone
    elements_.clear();
    unsorted_ = true;
  }

 private:
  struct Painted {
    Component* component = nullptr;
    const Graphic* graphic = nullptr;  // the same, on the interface
    Painting painting;
  };
  enum class Change { NONE, MOVED, LOOK };
  struct Element {
    GameObject* object = nullptr;
    int count = 1;  // with all below it, which follow it
    Transform toRoot;
    float resting = 1;  // its scale within the root, once all motions are over
    Vector2 size;
    float opacity = 1, light = 1;
    SDL_Rect clip{};
    Canvas* canvas = nullptr;  // the nearest
    bool inWorld = true;
    bool arranges = false, scrolls = false;
    bool clips = false;  // sets its own `clip`
    std::vector<Painted> painted;
    Change change = Change::LOOK;  // since it was painted
    Transform toPixels;            // when it was painted
  };
  // A canvas as it was last seen.
  struct Sorting {
    Canvas* canvas;
    bool overrides;
    std::pair<int, int> rank;  // layer, number
    bool operator==(const Sorting&) const = default;
  };

  Change ChangeOf(const GameObject* object) const;
  bool Visit(std::size_t index, GameObject* object, const Element* parent, Change ofParent);
  void Rebuild();
  std::size_t Add(GameObject* object, std::size_t parent, std::size_t old, Change ofParent);
  void Place(Element& element, const Element* parent, Change change);
  static Sorting See(Canvas* canvas);
  void Sort();
  void Paint(Element& element);
  bool Move(Element& element, const Transform& toPixels) const;
  std::vector<const Painting*> PaintWorld();
  void Trim();
  Transform ToPixels(const Element& element) const;
  Transform SeenBy(const Camera& camera) const;

  std::vector<Element> elements_, old_;
  std::vector<std::size_t> order_, world_;  // of the interface, back to front; of the world
  std::vector<Sorting> canvases_;
  bool unsorted_ = false;
  std::vector<Ref<GameObject>> unarranged_;
  std::vector<Ref<ScrollView>> scrollViews_;
  std::uint64_t seen_ = 0;
  int texts_ = 0;  // the generation of the translations
  Vector2 screen_;
  Transform interface_, camera_;  // to pixels from the upper left
  float cameraScale_ = 0;         // pixels of a world unit
  float restingScale_ = 0;        // the same before the camera began to zoom
};

}  // namespace engine
