/*
 * Gives each test a fresh world whose clocks move only with the frames it steps, and plays the
 * user's part in it. Objects are looked up by name or text in the tree of the world, turned into a
 * pixel and touched through the same input queue that real events would use. Each input needs a
 * frame to take effect, so the helpers push and then step. Log entries gather on the side, and
 * exceptions that the test never asked about fail it at the end.
 */
#include "tests/support/EngineTest.h"

#include <SDL_filesystem.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <mutex>

#include "engine/Graphics.h"
#include "engine/Input.h"

// Asked for in builds with checks: the font library keeps what it has read.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }

namespace engine {
namespace {

// What was logged since the running test began. Exceptions show at once, the rest if it fails.
struct {
  // Entries may be added from other threads than the one that runs the test.
  std::mutex lock;
  std::vector<LogEntry> entries;
  std::size_t seen = 0;  // those that the test has asked for

  void Add(const LogEntry& entry) {
    const std::lock_guard guard(lock);
    entries.push_back(entry);
    if (entry.level >= LogLevel::EXCEPTION) Log::Print(entry);
  }
  void Begin() {
    const std::lock_guard guard(lock);
    entries.clear();
    seen = 0;
  }
  void SeeAll() {
    const std::lock_guard guard(lock);
    seen = entries.size();
  }
  void End() {
    const std::lock_guard guard(lock);
    // Starts behind what Logged() has already handed out, so an exception that the test expected
    // and read does not count against it.
    for (; seen < entries.size(); ++seen)
      if (entries[seen].level >= LogLevel::EXCEPTION)
        ADD_FAILURE() << "logged: " << entries[seen].text;
    if (testing::Test::HasFailure()) std::ranges::for_each(entries, Log::Print);
  }
} logged;

bool IsWithin(const GameObject* object, const GameObject* above) {
  while (object && object != above) object = object->Parent();
  // An object counts as within itself. The walk ends at null when above is not among the parents,
  // which gives false.
  return object;
}

void Collect(const std::vector<GameObject*>& objects, std::string_view name,
             std::vector<GameObject*>& found) {
  for (GameObject* object : objects) {
    // An inactive object hides its whole branch, even children that are active themselves. Parents
    // are found before their children, which sets the order for an index.
    if (!object->IsActive()) continue;
    const Text* text = object->GetComponent<Text>();
    if (object->Name() == name || (text && (text->Key() == name || text->GetText() == name)))
      found.push_back(object);
    Collect(object->Children(), name, found);
  }
}

}  // namespace

EngineTest::EngineTest() {
  // The old world goes before the log is cleared, so that nothing its end logs is counted for the
  // new test.
  World::Reset();
  Log::Clear();
  logged.Begin();
  Log::SetOutput([](const LogEntry& entry) { logged.Add(entry); });
  Random::Seed(1);
  WallClock::Set(kNoon);
  WallClock::SetZone(0);
  Screen::SetSize({1280, 720});
  Screen::SetSafeArea({});
}

EngineTest::~EngineTest() {
  // Judged before the world is torn down; what is logged during that no longer fails the test.
  logged.End();
  World::Reset();
  for (const std::string& folder : folders_) std::filesystem::remove_all(folder);
}

std::string EngineTest::NewFolder() {
  // mkdtemp replaces the six X in place, so the name has to be a writable string that ends in
  // them.
  std::string name = std::filesystem::temp_directory_path() / "test-XXXXXX";
  if (!mkdtemp(name.data())) throw std::runtime_error("cannot make a folder");
  return folders_.emplace_back(name);
}

void EngineTest::Frame(float seconds) {
  // The clock moves first, so the step already sees the new time.
  WallClock::Advance(seconds);
  World::Step(seconds);
}

void EngineTest::Wait(double seconds) {
  // A part of a frame counts as a whole one, and the thousandth keeps a rounding error from adding
  // another: 0.5 gives ceil(29.999) = 30 frames, 0.51 gives 31.
  for (auto frames = std::lround(std::ceil(seconds * 60 - 1e-3)); frames > 0; --frames) Frame();
}

std::vector<std::string> EngineTest::Logged(LogLevel least) {
  std::vector<std::string> texts;
  for (const LogEntry& entry : Log::Recent())
    if (entry.level >= least) texts.push_back(entry.text);
  // Marks all entries as seen, also those below the level that was asked for.
  logged.SeeAll();
  return texts;
}

Vector2 EngineTest::MiddleOf(const GameObject& object) {
  const Vector2 center = object.ToRoot(object.LocalRect().Center());
  const Camera* camera = Camera::Main();
  // What lies under a canvas, or in a world without a camera, is measured in canvas units; the
  // rest goes through the camera.
  return camera && !object.GetComponentInParents<Canvas>() ? camera->WorldToScreen(center)
                                                           : Screen::FromCanvas(center);
}

bool EngineTest::IsWithinReach(const GameObject* object) {
  const auto hits = Input::HitsAt(MiddleOf(*object));
  // Only the topmost hit counts. It may be a part of the object, such as the label on a button, or
  // a parent, as when a text lies on the button that takes the press.
  return !hits.empty() && (IsWithin(hits.front(), object) || IsWithin(object, hits.front()));
}

GameObject* EngineTest::Find(std::string_view name, int which) {
  std::vector<GameObject*> found;
  Collect(World::Roots(), name, found);
  // Stable, so both groups keep the order of the tree. Covered objects stay in the list behind the
  // others, which is why Press checks the reach again.
  std::stable_partition(found.begin(), found.end(), IsWithinReach);
  if (which < Size(found)) return found[static_cast<std::size_t>(which)];
  throw std::runtime_error("there is no " + std::string(name) + " on the screen");
}

std::string EngineTest::TextOf(std::string_view name, int which) {
  const Text* text = Find(name, which)->GetComponentInChildren<Text>();
  if (!text) throw std::runtime_error(std::string(name) + " shows no text");
  return text->GetText();
}

void EngineTest::Press(std::string_view name, int which) {
  const GameObject* object = Find(name, which);
  if (!IsWithinReach(object)) throw std::runtime_error(std::string(name) + " cannot be reached");
  Press(*object);
}

void EngineTest::Press(const GameObject& object) {
  // Taken once, so the release meets the same pixel even if the object moves in the frame between.
  const Vector2 pixel = MiddleOf(object);
  Input::PushPointer(0, pixel, true);
  Frame();
  Input::PushPointer(0, pixel, false);
  Frame();
}

void EngineTest::Drag(std::string_view name, Vector2 way, double seconds) {
  const Vector2 begin = MiddleOf(*Find(name));
  Input::PushPointer(0, begin, true);
  Frame();
  // At least one frame, so that a drag of no length in time still moves; 0.2 seconds make 12
  // steps.
  const auto frames = std::max(1L, std::lround(seconds * 60));
  for (long i = 1; i <= frames; ++i) {
    const float part = static_cast<float>(i) / static_cast<float>(frames);
    Input::PushPointer(0, begin + way * (part * Screen::Scale()), true);
    Frame();
  }
  Input::PushPointer(0, begin + way * Screen::Scale(), false);
  Frame();
}

void EngineTest::Write(std::string_view text) {
  Input::PushText(text);
  Frame();
}

std::string EngineTest::SavePicture(std::string_view name) {
  // The hidden window opens with the first picture and only once for the whole program.
  static const bool open = (Screen::OpenHidden({1280, 720}), true);
  (void)open;
  char* base = SDL_GetBasePath();
  const auto folder = std::filesystem::path(base) / "pictures";
  // SDL hands over this string, and the path above holds a copy of it by now.
  SDL_free(base);
  std::filesystem::create_directories(folder);
  const std::string file = folder / (std::string(name) + ".png");
  Screen::Draw();
  EXPECT_TRUE(Screen::SavePicture(file));
  return file;
}

}  // namespace engine
