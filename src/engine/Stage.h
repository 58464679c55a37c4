#pragma once
// What the sources of the scene share: who exists, who waits for a hook, who goes.
#include <optional>
#include <vector>

#include "engine/World.h"

namespace engine {

struct World::Stage {
  // Components that get one kind of hook, in the order of their making. Members that no longer
  // take part drop out at the next turn, new ones join then.
  struct HookList {
    std::uint8_t bit;
    std::vector<Component*> members, joining;
    void Join(Component* component);
    void Arrange();
    void DropGone();
  };

  static Stage& Get();
  // Whether the object, or one above it, is about to be destroyed. Work that belongs to it has
  // ended.
  static bool Leaves(const GameObject* object);

  // Makes an object whose hooks wait until Wake is called for it or one above.
  static GameObject* MakeAsleep(std::string_view name, GameObject* parent);

  static void SetAsleepActive(GameObject* object, bool active) { object->active_ = active; }

  // Brings a component up to its object's state: created, shown, enrolled for its hooks.
  void Wake(Component* component);
  void Hide(Component* component);
  void Wake(GameObject* root);  // and all below that has become active
  void Hide(GameObject* root);
  void Remove(GameObject* object);  // runs its hooks of destruction; it stays in memory for now
  void Remove(Component* component);
  void Doom(GameObject* object);
  void Doom(Component* component);
  void RemoveDoomed();
  void FreeRemoved();

  void Keep(GameObject* object);
  void RemoveRoots(bool keptToo);  // the scene, or everything
  Component* Find(const Type& type) const;
  static bool IsDoomed(const GameObject* object) { return object->leaves_; }

  static constexpr int kMostRounds = 10;  // where hooks make objects whose hooks make more
  void RunStarts();
  void RunQuits();
  void RunDue();  // delayed calls and routines
  void DropCalls();
  void Run(HookList& list, void (Component::*hook)(), std::string_view name);

  std::vector<GameObject*> roots;
  std::optional<std::string> nextScene;  // asked for
  std::vector<Component*> starting;
  HookList frame{1, {}, {}}, lateFrame{2, {}, {}}, physics{4, {}, {}};
  std::vector<GameObject*> doomed;
  std::vector<Component*> doomedComponents;
  std::vector<std::unique_ptr<GameObject>> removed;
  std::vector<std::unique_ptr<Component>> removedComponents;
  bool listsHoldRemoved = false;
  std::vector<Component*> visited;  // a stack that the walks over a tree share
  std::uint64_t lastOrder = 0, look = 1, frameNumber = 0;

 private:
  void Enroll(Component* component);
  std::size_t Collect(const GameObject* root);
};

}  // namespace engine
