#pragma once
#include <functional>
#include <memory>

#include "engine/GameObject.h"

namespace engine {

// The scenes, and the frame that moves everything in them. Main thread only.
class World {
 public:
  // One frame of so many seconds, in this order: pointer and key events, physics steps with their
  // hooks (at most 5), start hooks due, frame hooks in creation order, delayed calls and routines,
  // tweens, late frame hooks, files to read or write, a scene switch, start hooks of what is new,
  // destruction, layout and scroll events. Drawing is the caller's (Screen::Draw).
  static void Step(float seconds) { Step(seconds, seconds); }
  static void Step(float seconds, double passed);  // see Time::Uncut

  // The switch happens at the end of the frame; the call returns at once. A scene is the template
  // "Scenes/" + name. A scene that cannot be loaded logs and leaves the present one.
  static void LoadScene(std::string_view name);
  static const std::string& SceneName();  // of the active scene, "" before the first

  static const std::vector<GameObject*>& Roots();  // of all scenes and kept objects

  // Called on the main thread after this frame, from any thread.
  static void Post(std::function<void()> call);

  static void Quit();  // runs the quit hooks; the main loop ends
  static bool HasQuit();
  static void Reset();  // for tests: destroys everything, kept objects too, and empties queues

  // Runs a hook or callback. An error in it is logged with the object's path and ends only it.
  template <class F>
  static void Guard(const GameObject* object, std::string_view hook, F&& call) {
    try {
      call();
    } catch (...) {
      LogError(object, hook);
    }
  }
  // Logs the error that is being handled, unless it was logged where it came from. One that comes
  // back frame after frame is logged only once.
  static void LogError(const GameObject* object, std::string_view hook);

  struct Stage;  // what the scene's own sources share
};

// A place in the frame where another part of the engine does its work.
enum class Phase {
  EVENTS,   // first: pointer, keys, answers of the network
  PHYSICS,  // each physics step, before its hooks
  TWEENS,
  FILES,   // scenes that load, preferences to save
  SCENE,   // the scene goes now: whoever outlives it leaves it
  LAYOUT,  // last: layout and scroll events
  RESET    // World::Reset: forgets everything
};
// Puts a function into every frame; a static object of the source file that does the work.
struct FramePart {
  FramePart(Phase phase, void (*run)(float seconds));
};

// A scene loading behind a bar: its assets are read over several frames, then activation waits.
// Loading ends with this object, unless activation was allowed before.
class SceneLoading {
 public:
  explicit SceneLoading(std::string_view name);
  ~SceneLoading();
  SceneLoading(const SceneLoading&) = delete;
  SceneLoading& operator=(const SceneLoading&) = delete;
  float Progress() const;  // 0..1; stays at 0.9 until activation is allowed
  void AllowActivation();
  bool IsDone() const;  // the scene is there, or its load has failed

  struct State;

 private:
  std::shared_ptr<State> state_;
};

}  // namespace engine
