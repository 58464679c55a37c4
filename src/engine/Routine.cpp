/*
 * Runs routines and delayed calls frame by frame. A co_await or CallDelayed puts an entry into
 * `pending`; RunDue moves those whose time has come into `due`, sorts them by time, and resumes or
 * calls them. The State is shared by handles, entries and `routines` and may outlive its
 * coroutine, whose promise clears the handle in it on the way out.
 */
#include "engine/Routine.h"

#include <algorithm>
#include <deque>
#include <optional>

#include "engine/Stage.h"
#include "engine/Time.h"

namespace engine {

struct Routine::State {
  Ref<Component> owner;
  std::coroutine_handle<promise_type> coroutine;  // none once it has ended
  bool waits = false, stopped = false;

  bool MayGoOn() const {
    return !stopped && owner && owner->IsActive() && !World::Stage::Leaves(&owner->gameObject());
  }
  // A coroutine may be destroyed only while it is suspended. One that is running is marked
  // instead, and await_suspend destroys it at its next wait.
  void End() {
    if (waits)
      coroutine.destroy();
    else
      stopped = true;
  }
};

namespace {

// A call, or the next part of a routine, that waits for its time.
struct Pending {
  double due;
  std::uint64_t after;  // not in this frame
  Ref<Component> owner;
  std::function<void()> call;
  std::string name;
  std::shared_ptr<Routine::State> routine;
  std::function<bool()> whileTrue;
};
auto& pending = *new std::deque<Pending>;  // a condition may add some while it is asked
auto& due = *new std::vector<Pending>;     // taken out to be run in this frame
auto& routines = *new std::vector<std::shared_ptr<Routine::State>>;  // all that have not ended

// Even a wait of 0 seconds lasts until the next frame, because IsDue also looks at `after`.
double DueIn(double seconds) {
  constexpr double kHair = 1e-5;  // a sum of frames may fall short by it
  return Time::Now() + seconds - kHair;
}

bool IsDue(Pending& p, std::uint64_t frame) {
  if (p.after >= frame || p.due > Time::Now()) return false;
  if (!p.whileTrue) return true;
  // Stays empty when the condition throws. Empty doesn't equal false, so the entry then isn't due
  // either.
  std::optional<bool> waits;
  World::Guard(&p.owner->gameObject(), "a routine", [&] { waits = p.whileTrue(); });
  if (!waits) p.routine->End();  // an error ends it
  return waits == false;
}

void Resume(const std::shared_ptr<Routine::State>& routine) {
  if (!routine->waits) return;  // ended meanwhile
  if (!routine->MayGoOn()) return routine->End();
  // Cleared before the coroutine runs, so that End called from within marks it and doesn't destroy
  // it.
  routine->waits = false;
  routine->coroutine.resume();
}

}  // namespace

Routine::promise_type::promise_type(Component* owner) : state(std::make_shared<State>()) {
  state->owner = owner;
  state->coroutine = std::coroutine_handle<promise_type>::from_promise(*this);
  if (owner) owner->hasRoutines_ = true;
  routines.push_back(state);
}

Routine::promise_type::~promise_type() {
  state->coroutine = nullptr;
  state->waits = false;
  std::erase(routines, state);
}

// Logging is enough: the coroutine goes on to its final suspend, which doesn't hold it, and so is
// destroyed.
void Routine::promise_type::unhandled_exception() {
  const Component* owner = state->owner.Get();
  World::LogError(owner ? &owner->gameObject() : nullptr, "a routine");
}

void Routine::promise_type::Awaiter::await_suspend(std::coroutine_handle<promise_type> coroutine) {
  const auto state = promise->state;  // outlives the coroutine, this object does not
  state->waits = true;
  if (!state->MayGoOn()) return coroutine.destroy();
  pending.push_back({DueIn(wait.seconds), World::Stage::Get().frameNumber, state->owner, nullptr,
                     "", state, std::move(wait.whileTrue)});
}

void Routine::Stop() {
  if (IsRunning()) state_->End();
}

bool Routine::IsRunning() const { return state_ && state_->coroutine && !state_->stopped; }

void Component::StopRoutines() {
  hasRoutines_ = false;
  // A copy, because End may take routines out of the list.
  const auto all = routines;
  for (const auto& routine : all)
    if (routine->coroutine && routine->owner == this) routine->End();
}

void Component::CallDelayed(float seconds, std::function<void()> call, std::string_view name) {
  pending.push_back({DueIn(seconds), World::Stage::Get().frameNumber, this, std::move(call),
                     std::string(name), nullptr, nullptr});
}

void Component::CancelDelayed(std::string_view name) {
  // Only the owner is cleared and nothing erased, as RunDue may be going through either list; it
  // passes over calls without an owner.
  const auto cancel = [&](Pending& p) {
    if (p.call && p.name == name && p.owner == this) p.owner = nullptr;
  };
  std::for_each(pending.begin(), pending.end(), cancel);
  std::for_each(due.begin(), due.end(), cancel);
}

void World::Stage::RunDue() {
  // By index and with the size read anew, as a condition may add entries meanwhile.
  for (std::size_t i = 0; i < pending.size(); ++i)
    if (pending[i].owner && !Leaves(&pending[i].owner->gameObject()) &&
        IsDue(pending[i], frameNumber)) {
      due.push_back(std::move(pending[i]));
      pending[i].owner = nullptr;
    }
  std::erase_if(pending,
                [](const Pending& p) { return !p.owner || (p.routine && !p.routine->coroutine); });
  // Equal times keep the order in which they were asked for.
  std::stable_sort(due.begin(), due.end(),
                   [](const Pending& a, const Pending& b) { return a.due < b.due; });
  // An earlier one may have stopped or cancelled a later one, so each is checked again. New waits
  // go to `pending` and don't disturb this loop.
  for (Pending& p : due) {
    if (p.routine)
      Resume(p.routine);
    else if (p.owner && !Leaves(&p.owner->gameObject()))
      Guard(&p.owner->gameObject(), "a delayed call", p.call);
  }
  due.clear();
}

void World::Stage::DropCalls() {
  pending.clear();
  const auto all = routines;
  for (const auto& routine : all) routine->End();
}

}  // namespace engine
