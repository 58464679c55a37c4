/*
 * Runs the frame: Step moves the clock on, then calls the registered parts and the component hooks
 * in a fixed order, and ends with the scene switch, destruction, layout, posted calls and the log.
 * Parts enter a table by phase through FramePart, while objects and their hook lists live in the
 * one Stage that these functions share. LoadScene only notes a name, which Step picks up near its
 * end. Errors in parts and posted calls pass through Guard to LogError, which keeps repeated ones
 * quiet. Reset brings all of this state back to its start.
 */
#include "engine/World.h"

#include <algorithm>
#include <array>
#include <map>
#include <mutex>

#include "engine/Log.h"
#include "engine/Stage.h"
#include "engine/TemplateNode.h"
#include "engine/Time.h"

namespace engine {
namespace {

constexpr int kMostPhysicsSteps = 5;

// Filled while the program loads.
auto& Parts() {
  // A static inside a function exists from the first call on, so a FramePart in any source file
  // can register before main, whichever file is set up first. The size comes from RESET, which
  // must therefore stay the last phase.
  static std::array<std::vector<void (*)(float)>, static_cast<std::size_t>(Phase::RESET) + 1> parts;
  return parts;
}

// Which field of a component here or above holds a reference, as in " m_Timer".
std::string FieldAt(const GameObject* object, const void* reference) {
  // Searches the object, then its parents, and in each component the base types as well; the first
  // field at that address wins. No match, or a null reference, gives an empty string.
  for (; object && reference; object = object->Parent())
    for (const Component* component : object->GetComponents<Component>())
      for (const Type* type = &component->DynamicType(); type; type = type->base)
        for (const Member& member : type->members)
          if (member.place && member.place(component) == reference)
            return " " + std::string(member.name);
  return "";
}

// Each part has its own Guard, so one that throws doesn't keep the rest of the phase from running.
void RunParts(Phase phase, float seconds) {
  for (const auto part : Parts()[static_cast<std::size_t>(phase)])
    World::Guard(nullptr, "the frame", [&] { part(seconds); });
}

struct Posted {
  std::mutex lock;
  std::vector<std::function<void()>> calls;

  // The list is swapped out under the lock and run after it is released. A posted call may thus
  // post again without a deadlock; the new one waits for the next frame.
  std::vector<std::function<void()>> Take() {
    const std::lock_guard guard(lock);
    return std::exchange(calls, {});
  }
};
// Never deleted, so a thread that still posts while the program ends finds a live lock.
auto& posted = *new Posted;

double physicsTime = 0;
bool hasQuit = false;
std::map<std::string, std::uint64_t> errors;  // of the last two frames, with the frame
std::string sceneName;

void StepPhysics(World::Stage& stage, float seconds) {
  // A sum of steps may fall a hair short.
  constexpr double kHair = 1e-5;
  physicsTime += seconds;
  // Time is paid off in whole steps. Starting from nothing, a frame worth 7.5 steps runs 5 and has
  // 2.5 left, which the line after the loop cuts to 1. Without that cut a slow frame would leave
  // ever more steps to the next ones.
  for (int i = 0; i < kMostPhysicsSteps && physicsTime > Time::kPhysicsStep - kHair; ++i) {
    physicsTime -= Time::kPhysicsStep;
    RunParts(Phase::PHYSICS, Time::kPhysicsStep);
    stage.Run(stage.physics, &Component::OnPhysics, "OnPhysics");
  }
  physicsTime = std::min<double>(physicsTime, Time::kPhysicsStep);
}

Ptr<Template> SceneTemplate(std::string_view name) {
  const std::string path = "Scenes/" + std::string(name);
  auto scene = Resources::Load<Template>(path);
  if (!scene) Log::Error("cannot load the scene " + path);
  return scene;
}

// The old scene is gone before the new one begins, and all of that exists before any hook runs.
void SwitchScene(World::Stage& stage, const std::string& name) {
  const auto scene = SceneTemplate(name);
  // Leaves before anything is torn down, so a failed load keeps the present scene whole.
  if (!scene) return;
  RunParts(Phase::SCENE, 0);
  // False spares the kept objects; Reset passes true to take them too.
  stage.RemoveRoots(false);
  sceneName = name;
  TemplateBuilder builder;
  GameObject* root = builder.Build(*scene, name, nullptr);
  builder.LogMistakes();
  stage.Wake(root);
}

}  // namespace

// Within a phase, parts run in the order they were constructed. Across source files the language
// doesn't fix that order, so parts of one phase mustn't rely on it.
FramePart::FramePart(Phase phase, void (*run)(float)) {
  Parts()[static_cast<std::size_t>(phase)].push_back(run);
}

void World::Step(float seconds, double passed) {
  auto& stage = Stage::Get();
  Time::Advance(seconds, passed);
  ++stage.frameNumber;
  RunParts(Phase::EVENTS, seconds);
  StepPhysics(stage, seconds);
  stage.RunStarts();
  stage.Run(stage.frame, &Component::OnFrame, "OnFrame");
  stage.RunDue();
  RunParts(Phase::TWEENS, seconds);
  stage.Run(stage.lateFrame, &Component::OnLateFrame, "OnLateFrame");
  RunParts(Phase::FILES, seconds);
  // The request is cleared before the switch, so a LoadScene called by a hook of the new scene
  // survives and is served in the next frame.
  if (stage.nextScene) SwitchScene(stage, *std::exchange(stage.nextScene, std::nullopt));
  // So that nothing is drawn before it is ready.
  for (int i = 0; i < Stage::kMostRounds && !stage.starting.empty(); ++i) stage.RunStarts();
  stage.RemoveDoomed();
  stage.FreeRemoved();
  RunParts(Phase::LAYOUT, seconds);
  for (const auto& call : posted.Take()) Guard(nullptr, "a posted call", call);
  Log::DeliverToSubscribers();
}

// Called several times in a frame, the last name wins.
void World::LoadScene(std::string_view name) { Stage::Get().nextScene = name; }
const std::string& World::SceneName() { return sceneName; }

const std::vector<GameObject*>& World::Roots() { return Stage::Get().roots; }

void World::Post(std::function<void()> call) {
  const std::lock_guard guard(posted.lock);
  posted.calls.push_back(std::move(call));
}

void World::LogError(const GameObject* object, std::string_view hook) {
  static std::exception_ptr last;  // the same one only while it is passed on
  // An exception passed on through nested Guards is the same object each time, so only the
  // innermost one logs it.
  if (std::exchange(last, std::current_exception()) == std::current_exception()) return;
  const std::string place = (object ? object->Path() + ": " : "") + std::string(hook);
  std::string text = "unknown error";
  try {
    // Throws the current exception again to sort it by type; this works only while a catch block
    // is being run, as in Guard.
    throw;
  } catch (const NoneError& error) {
    text = error.what() + FieldAt(object, error.reference);
  } catch (const std::exception& error) {
    text = error.what();
  } catch (...) {
  }
  const auto frame = Stage::Get().frameNumber;
  // Entries older than the last frame are dropped. An error first seen in frame 10 is logged, in
  // 11 it is silent and its entry moves to 11; missing in 12 and back in 13, it is logged again.
  std::erase_if(errors, [frame](const auto& e) { return e.second + 1 < frame; });
  const auto [known, isNew] = errors.emplace(place + text, frame);
  const bool comesBack = !isNew && known->second + 1 == frame;
  known->second = frame;
  if (!comesBack) Log::Exception(text, place);
}

void World::Quit() {
  if (hasQuit) return;
  // Set before the hooks run, so a quit hook that calls Quit itself returns at once.
  hasQuit = true;
  Stage::Get().RunQuits();
}

bool World::HasQuit() { return hasQuit; }

void World::Reset() {
  auto& stage = Stage::Get();
  stage.RemoveRoots(true);
  stage.FreeRemoved();
  stage.DropCalls();
  posted.Take();
  physicsTime = 0;
  hasQuit = false;
  errors.clear();
  sceneName.clear();
  stage.nextScene.reset();
  Time::Restart();
  // Last, when the objects are gone, so that parts forget whatever the destruction still left with
  // them.
  RunParts(Phase::RESET, 0);
}

}  // namespace engine
