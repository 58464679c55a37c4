// What the scene costs without its pixels.
#include <malloc.h>

#include <chrono>

#include "benchmarks/Bound.h"
#include "engine/Controls.h"
#include "engine/Renderer.h"
#include "engine/Template.h"
#include "engine/World.h"

using namespace engine;

namespace {

constexpr float kFrame = 1.0f / 60;

// Keeps no pixels and draws none.
class BlindRenderer : public Renderer {
 public:
  Vector2 Size() const override { return {1280, 720}; }
  bool InMemory() const override { return false; }
  void Begin(const Color&) override {}
  // The compiler must take the quad as used, or it could drop the work that leads to it and the
  // frame would look cheaper than it is.
  void Draw(const Quad& quad, const SDL_Rect&) override { benchmark::DoNotOptimize(&quad); }
  void End() override {}
  Surface Capture() const override { return NewSurface(1, 1); }

 protected:
  // The surface is dropped, but the patch still gets a texture object of its own, so patch.texture
  // is not null after a load.
  void Load(Patch& patch, Surface) override { patch.texture = std::make_shared<Texture>(); }
};

class Shop : public Component {
 public:
  void Buy(std::int32_t) {}
  Ref<Text> title, price;
  List<Ref<Button>> buttons;
  // The markup in Popup() uses these same names: title, price and buttons for the fields, Buy in
  // the click. Rename them in both places together.
  DESCRIBE(Shop, Component, title, price, buttons, Buy)
};

// A window with 24 rows of a cell, a picture, a text and a button: 100 objects.
Ptr<Template> Popup() {
  std::string xml = R"(<Shop size="fill"><Image style="window" size="900 600">
      <Text name="title" style="title"/><Text name="price" style="text"/>)";
  // Each pass adds four objects. With the root, the window, the title and the price that makes 4 +
  // 24 * 4 = 100.
  for (int i = 0; i < 24; ++i)
    xml += R"(<Image style="cell" size="200 80" pos="10 20"><Image style="star" pos="-60 0"/>
        <Button name="buttons" style="button green" pos="20 0" click="Buy 10">
          <Text style="caption" text="Buy"/></Button></Image>)";
  return Template::Parse("Popup", xml + "</Image></Shop>");
}

// Needs at least one root in the world, which the callers provide by making a Canvas right after
// the reset. The step after the destruction belongs to the cycle: what the engine puts off until
// the next frame is paid here and cannot pile up over many cycles.
void Cycle(const Ptr<Template>& popup) {
  Destroy(Instantiate(popup, World::Roots().front()));
  World::Step(kFrame);
}

void PopupMadeAndDestroyed(benchmark::State& state) {
  World::Reset();
  GameObject::New("Canvas")->AddComponent<Canvas>();
  const auto popup = Popup();
  for (auto _ : state) Cycle(popup);
  Bound(state, 1e-3);
}
BENCHMARK(PopupMadeAndDestroyed);

void BytesLeftBy10000Popups(benchmark::State& state) {
  World::Reset();
  GameObject::New("Canvas")->AddComponent<Canvas>();
  const auto popup = Popup();
  // The first cycles may fill caches and pools that stay for good. They run before the count
  // starts, so that only what grows with each further popup is seen.
  for (int i = 0; i < 100; ++i) Cycle(popup);
  for (auto _ : state) {
    // The bytes in blocks that malloc has handed out and not got back; memory that is freed but
    // kept by the allocator does not count.
    const auto before = mallinfo2().uordblks;
    for (int i = 0; i < 10000; ++i) Cycle(popup);
    const auto after = mallinfo2().uordblks;
    // Both counts are unsigned, so a plain difference would wrap to a huge number if memory had
    // shrunk: 500 before and 400 after give 0 here. With a bound of 0 a single byte left over
    // already falls short.
    Figure(state, after > before ? static_cast<double>(after - before) : 0, 0);
  }
}
// One iteration is enough, as it already holds 10,000 cycles.
BENCHMARK(BytesLeftBy10000Popups)->Iterations(1);

// 1,000 images and 200 texts in 50 groups; `hidden` times as many lie in objects that do not show.
std::vector<Image*> Show1200Elements(std::int64_t hidden) {
  World::Reset();
  Renderer::Use(std::make_unique<BlindRenderer>());
  GameObject* canvas = GameObject::New("Canvas");
  canvas->AddComponent<Canvas>();
  // The lambda is called on the spot to build the markup. It is parsed once, and all groups are
  // made from that one template.
  const auto group = Template::Parse("Group", [] {
    std::string xml = "<Object size=\"100 100\">";
    for (int i = 0; i < 20; ++i) xml += "<Image style=\"cell\" size=\"40 40\"/>";
    for (int i = 0; i < 4; ++i) xml += "<Text style=\"text\" size=\"40 40\" text=\"1200\"/>";
    return xml + "</Object>";
  }());
  // With hidden = 20 this makes 50 * 21 = 1,050 groups, of which the first 50 stay active and
  // 1,000 are switched off. The bound is the same for both arguments, so hidden objects must cost
  // next to nothing.
  for (int i = 0; i < 50 * (1 + hidden); ++i) {
    GameObject* made = Instantiate(group, canvas);
    // Ten columns from x = -500 to 400, while y rises by one with each group, so the groups
    // overlap.
    made->SetAnchoredPosition({static_cast<float>(i % 10 * 100 - 500), static_cast<float>(i)});
    made->SetActive(i < 50);
  }
  return canvas->GetComponentsInChildren<Image>();
}

// 10 change in each frame.
void FrameOf1200Elements(benchmark::State& state) {
  const auto images = Show1200Elements(state.range(0));
  std::size_t next = 0;
  for (auto _ : state) {
    World::Step(kFrame);
    for (int i = 0; i < 10; ++i) {
      // 97 shares no factor with 1,000, so with that many images the walk comes to each one before
      // it repeats. A step longer than the 20 images of a group also puts neighbouring changes
      // into different groups.
      GameObject& changed = images[next = (next + 97) % images.size()]->gameObject();
      changed.SetAnchoredPosition({static_cast<float>(next % 7), static_cast<float>(i)});
    }
    // Drawn after the changes, so that this frame has to take them up and not the next one.
    Screen::Draw();
  }
  Bound(state, 0.5e-3);
}
BENCHMARK(FrameOf1200Elements)->ArgName("hidden")->Arg(0)->Arg(20);

// A list flung: all of it moves, and that is all that happens to it.
void MovedFrameOf1200ElementsAgainstPainted(benchmark::State& state) {
  Show1200Elements(0);
  GameObject& canvas = *World::Roots().front();
  std::vector<GameObject*> groups = canvas.Children();
  const auto frame = [&](bool isPainted) {
    for (GameObject* group : groups) {
      const Vector2 place = group->AnchoredPosition();
      // Each frame takes 1.5 off y, and a group below 0 goes back to 40: from 1 it goes to -0.5
      // and then to 40. So the movement never ends, however many frames are drawn.
      group->SetAnchoredPosition({place.x, place.y < 0 ? 40 : place.y - 1.5f});
      // The only difference between the two kinds of frame; the movement is the same in both.
      if (isPainted) group->MarkChanged();
    }
    Screen::Draw();
  };
  const auto seconds = [&](bool isPainted) {
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 100; ++i) frame(isPainted);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  };
  // In seconds for 100 frames. The least of ten rounds is kept, as other programs can only make a
  // round slower.
  double moved = 1, painted = 1;
  for (auto _ : state)
    for (int round = 0; round < 10; ++round) {
      // The two kinds take turns within each round, so that a busy spell of the machine meets
      // both.
      painted = std::min(painted, seconds(true));
      moved = std::min(moved, seconds(false));
    }
  // A ratio without a unit, so no slowness of the machine is passed on. 0.02 s moved against 0.05
  // s painted gives 0.4 and holds; above 0.5 it falls short.
  Figure(state, moved / painted, 0.5);
}
BENCHMARK(MovedFrameOf1200ElementsAgainstPainted)->Iterations(1);

// Nothing moves: the scene is only asked whether anything has changed.
void StillFrameOf1200Elements(benchmark::State& state) {
  Show1200Elements(0);
  // Takes up the changes that building the scene has left, so that the loop starts with a scene at
  // rest.
  World::Step(kFrame);
  for (auto _ : state) World::Step(kFrame);
  Bound(state, 0.5e-6);
}
BENCHMARK(StillFrameOf1200Elements);

}  // namespace
