#pragma once
#include <functional>

#include "engine/Describe.h"

namespace engine {

// Listeners that can be taken away again.
template <class... A>
class Signal {
 public:
  int Add(std::function<void(A...)> listener) {
    listeners_.emplace_back(++last_, std::move(listener));
    return last_;
  }
  void Remove(int number) {
    std::erase_if(listeners_, [&](const auto& l) { return l.first == number; });
  }
  void Clear() {
    listeners_.clear();
    bound = nullptr;
  }
  int Count() const { return static_cast<int>(listeners_.size()); }
  // With copies: a listener may change what the arguments lie in, and add or remove others.
  void Invoke(std::decay_t<A>... arguments) const {
    const auto now = listeners_;
    for (const auto& l : now) l.second(arguments...);
  }

  // What a template has bound, as one of the listeners; copies of the object take it over.
  std::shared_ptr<Callable> bound;

 private:
  std::vector<std::pair<int, std::function<void(A...)>>> listeners_;
  int last_ = 0;
};

// A described signal is bound by templates and scripts: `onClick` by the attribute click="...".
template <class... A>
void Visit(Archive& a, Signal<A...>& v) {
  const auto before = v.bound;
  a.Function(v.bound);
  if (v.bound && v.bound != before)
    v.Add([call = v.bound](A... arguments) {
      call->Invoke([&](Archive& out) { VisitAll(out, arguments...); });
    });
}

}  // namespace engine
