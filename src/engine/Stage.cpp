/*
 * Runs the life of objects and components, from waking and starting through the hooks of each
 * frame to hiding and removal. Wake creates and shows components, Enroll lines them up for OnStart
 * or for the hook lists, and Run calls one hook along a list. Removal goes in steps: Doom queues,
 * RemoveDoomed calls the last hooks and detaches, and FreeRemoved releases the memory. Hooks may
 * change the tree at any time, so flags are set before a hook is called and looked at again
 * afterwards. Walks share the stack visited, and each cuts it back to its former length.
 */
#include "engine/Stage.h"

#include <algorithm>

namespace engine {

// Never destroyed: components may be used until the process ends.
World::Stage& World::Stage::Get() {
  static auto& stage = *new Stage;
  return stage;
}

// Removal marks only the top object of what goes, so the parents have to be asked as well.
bool World::Stage::Leaves(const GameObject* object) {
  for (; object; object = object->parent_)
    if (object->leaves_) return true;
  return false;
}

void World::Stage::HookList::Join(Component* component) {
  // The bit stays set while the component is in this list, so one that is hidden and shown again
  // before Arrange is not entered twice.
  if (component->listed_ & bit) return;
  component->listed_ |= bit;
  joining.push_back(component);
}

// Lets go of hidden components and takes in the new ones, keeping members sorted by order_. Only
// the newcomers are sorted, then merged: 1, 4, 7 joined by 5 and 2 becomes 1, 2, 4, 5, 7. Clearing
// the bit of those dropped lets them join again when next shown.
void World::Stage::HookList::Arrange() {
  const auto rests = [this](Component* c) {
    if (c->shown_) return false;
    c->listed_ &= ~bit;
    return true;
  };
  std::erase_if(members, rests);
  if (joining.empty()) return;
  std::erase_if(joining, rests);
  const auto before = [](const Component* a, const Component* b) { return a->order_ < b->order_; };
  std::sort(joining.begin(), joining.end(), before);
  const auto middle = static_cast<std::ptrdiff_t>(members.size());
  members.insert(members.end(), joining.begin(), joining.end());
  std::inplace_merge(members.begin(), members.begin() + middle, members.end(), before);
  joining.clear();
}

void World::Stage::HookList::DropGone() {
  const auto gone = [](const Component* c) { return c->IsGone(); };
  std::erase_if(members, gone);
  std::erase_if(joining, gone);
}

// Appends the components of a whole tree, each object's own before those of its children, and
// returns where they begin. Callers go by index, because a hook may start another walk that grows
// the vector and moves its storage.
std::size_t World::Stage::Collect(const GameObject* root) {
  const auto begin = visited.size();
  const auto walk = [this](const auto& self, const GameObject* object) -> void {
    for (const auto& c : object->components_) visited.push_back(c.get());
    for (const GameObject* child : object->children_) self(self, child);
  };
  walk(walk, root);
  return begin;
}

// The object counts as inactive until Wake is called for it, so none of its hooks run while it is
// being put together.
GameObject* World::Stage::MakeAsleep(std::string_view name, GameObject* parent) {
  auto* object = new GameObject;
  object->name_ = name;
  object->parent_ = parent;
  object->activeInTree_ = false;
  object->Siblings().push_back(object);
  object->MarkChanged();
  if (parent) parent->MarkChanged();
  return object;
}

void World::Stage::Wake(Component* c) {
  if (c->IsGone() || !c->owner_->activeInTree_) return;
  if (!c->created_) {
    c->created_ = true;
    Guard(c->owner_, "OnCreate", [c] { c->OnCreate(); });
  }
  // Its own hook may have destroyed, hidden or shown it.
  if (c->IsGone() || !c->owner_->activeInTree_ || !c->enabled_ || c->shown_) return;
  c->shown_ = true;
  Enroll(c);
  Guard(c->owner_, "OnShown", [c] { c->OnShown(); });
}

// A component reaches the frame lists only after its OnStart. When first shown it goes to
// starting, and RunStarts calls this again once it has started; on later showings it joins the
// lists directly.
void World::Stage::Enroll(Component* c) {
  const Hooks& hooks = c->type_->hooks;
  if (c->started_) {
    if (hooks.frame) frame.Join(c);
    if (hooks.lateFrame) lateFrame.Join(c);
    if (hooks.physics) physics.Join(c);
  } else if (!c->waitsForStart_ &&
             (hooks.start || hooks.frame || hooks.lateFrame || hooks.physics)) {
    c->waitsForStart_ = true;
    starting.push_back(c);
  }
}

void World::Stage::Hide(Component* c) {
  if (!c->shown_) return;
  c->shown_ = false;
  Guard(c->owner_, "OnHidden", [c] { c->OnHidden(); });
}

void World::Stage::Wake(GameObject* root) {
  const auto spread = [](const auto& self, GameObject* object) -> void {
    object->activeInTree_ =
        object->active_ && !object->leaves_ && (!object->parent_ || object->parent_->activeInTree_);
    if (!object->activeInTree_) return;
    for (GameObject* child : object->children_) self(self, child);
  };
  // The flags of the whole tree are set before the first hook runs, so an OnCreate already finds
  // the objects below it active.
  spread(spread, root);
  const auto begin = Collect(root);
  const auto end = visited.size();
  for (auto i = begin; i < end; ++i) Wake(visited[i]);
  visited.resize(begin);
}

void World::Stage::Hide(GameObject* root) {
  const auto spread = [](const auto& self, GameObject* object) -> void {
    object->activeInTree_ = false;
    for (GameObject* child : object->children_)
      if (child->activeInTree_) self(self, child);
  };
  spread(spread, root);
  const auto begin = Collect(root);
  const auto end = visited.size();
  // Components that a hook has made active again meanwhile are passed over.
  for (auto i = begin; i < end; ++i)
    if (Component* c = visited[i]; !c->owner_->activeInTree_) {
      if (c->hasRoutines_) c->StopRoutines();
      Hide(c);
    }
  visited.resize(begin);
}

void World::Stage::Remove(GameObject* object) {
  if (object->IsGone()) return;
  // Set before any hook runs, so that Wake cannot make the object active again during its removal.
  object->leaves_ = true;
  Hide(object);
  // A hook may move further objects below this one.
  for (bool more = true; more;) {
    more = false;
    const auto begin = Collect(object);
    const auto end = visited.size();
    for (auto i = begin; i < end; ++i) {
      Component* c = visited[i];
      if (!c->created_) continue;
      // Cleared before the hook, so that OnDestroy is not called a second time if the hook leads
      // to another removal. The walk is repeated until it meets no created component.
      c->created_ = false;
      more = true;
      Guard(c->owner_, "OnDestroy", [c] { c->OnDestroy(); });
    }
    visited.resize(begin);
  }
  if (object->IsGone()) return;  // a hook has removed it meanwhile
  object->Detach();
  const auto bury = [this](const auto& self, GameObject* o) -> void {
    o->MarkGone();
    for (const auto& c : o->components_) {
      // Tells FreeRemoved that the lists have to be searched; otherwise it can spare itself the
      // work.
      if (c->listed_ || c->waitsForStart_) listsHoldRemoved = true;
      c->MarkGone();
    }
    for (GameObject* child : o->children_) self(self, child);
  };
  bury(bury, object);
  removed.emplace_back(object);
}

void World::Stage::Remove(Component* c) {
  if (c->IsGone()) return;
  if (c->hasRoutines_) c->StopRoutines();
  Hide(c);
  if (c->created_) {
    c->created_ = false;
    Guard(c->owner_, "OnDestroy", [c] { c->OnDestroy(); });
  }
  if (c->IsGone()) return;
  if (c->listed_ || c->waitsForStart_) listsHoldRemoved = true;
  c->MarkGone();
  auto& all = c->owner_->components_;
  const auto place = std::find_if(all.begin(), all.end(), [c](auto& p) { return p.get() == c; });
  // Moved aside instead of destroyed, since a hook of this very component may still be running
  // further up the call stack.
  removedComponents.push_back(std::move(*place));
  all.erase(place);
  c->owner_->MarkChanged();
}

void World::Stage::Doom(GameObject* object) {
  if (!object || object->IsGone() || object->leaves_) return;
  // The mark takes effect at once: a second call returns above, and Find passes over the object.
  object->leaves_ = true;
  doomed.push_back(object);
}

void World::Stage::Doom(Component* component) {
  // Not marked, so a component may be queued twice; the second Remove finds it gone and returns.
  // Its memory lasts until FreeRemoved.
  if (component && !component->IsGone()) doomedComponents.push_back(component);
}

void World::Stage::RemoveDoomed() {
  // Hooks of hiding and destruction may doom others.
  while (!doomed.empty() || !doomedComponents.empty()) {
    // The queue is taken out first, so what hooks add goes into a fresh one and is dealt with in
    // the next round.
    for (Component* component : std::exchange(doomedComponents, {})) Remove(component);
    for (GameObject* object : std::exchange(doomed, {})) Remove(object);
  }
}

void World::Stage::FreeRemoved() {
  if (listsHoldRemoved) {
    // This has to precede the freeing, or the lists would keep pointers to destroyed components.
    for (HookList* list : {&frame, &lateFrame, &physics}) list->DropGone();
    std::erase_if(starting, [](const Component* c) { return c->IsGone(); });
    listsHoldRemoved = false;
  }
  // Destructors may let go of what removes more.
  const auto objects = std::move(removed);
  const auto components = std::move(removedComponents);
  // The objects and components taken out above are destroyed when the function ends, after these
  // two calls. What their destructors add therefore stays for the next call.
  removed.clear();
  removedComponents.clear();
}

void World::Stage::Keep(GameObject* object) {
  // RemoveRoots asks only roots whether they are kept, so the object has to become one.
  if (object->parent_) object->SetParent(nullptr);
  object->kept_ = true;
}

void World::Stage::RemoveRoots(bool keptToo) {
  RemoveDoomed();
  // Hooks may make new roots while the old ones go. The limit keeps hooks that always make more
  // from holding this up forever.
  for (int i = 0; i < kMostRounds; ++i) {
    auto going = roots;
    if (!keptToo) std::erase_if(going, [](const GameObject* root) { return root->kept_; });
    if (going.empty()) return;
    for (GameObject* root : going) Remove(root);
    RemoveDoomed();
  }
}

// The first active one in the order of their making.
Component* World::Stage::Find(const Type& type) const {
  Component* first = nullptr;
  const auto search = [&](const auto& self, const std::vector<GameObject*>& objects) -> void {
    for (const GameObject* o : objects) {
      // An inactive or leaving object hides everything below it from the search.
      if (!o->activeInTree_ || o->leaves_) continue;
      for (const auto& c : o->components_)
        if (c->type_->IsA(type) && (!first || c->order_ < first->order_)) first = c.get();
      self(self, o->children_);
    }
  };
  search(search, roots);
  return first;
}

void World::Stage::RunStarts() {
  // Components that an OnStart hook adds to starting wait for the next call.
  auto due = std::move(starting);
  starting.clear();
  std::sort(due.begin(), due.end(),
            [](const Component* a, const Component* b) { return a->order_ < b->order_; });
  for (Component* c : due) {
    c->waitsForStart_ = false;
    // One that was hidden before its start is dropped here, and Enroll lines it up again when it
    // is next shown.
    if (c->IsGone() || !c->shown_ || Leaves(c->owner_)) continue;
    c->started_ = true;
    Guard(c->owner_, "OnStart", [c] { c->OnStart(); });
    if (c->shown_) Enroll(c);
  }
}

// Hidden components hear of it as well.
void World::Stage::RunQuits() {
  const auto all = roots;
  const auto begin = visited.size();
  for (const GameObject* root : all) Collect(root);
  const auto end = visited.size();
  for (auto i = begin; i < end; ++i)
    if (Component* c = visited[i]; c->created_) Guard(c->owner_, "OnQuit", [c] { c->OnQuit(); });
  visited.resize(begin);
}

void World::Stage::Run(HookList& list, void (Component::*hook)(), std::string_view name) {
  list.Arrange();
  // Components shown by a hook wait in joining and take part from the next Run; those hidden
  // during the pass are skipped by the test of shown_.
  for (std::size_t i = 0; i < list.members.size(); ++i)
    if (Component* c = list.members[i]; c->shown_)
      Guard(c->owner_, name, [c, hook] { (c->*hook)(); });
}

}  // namespace engine
