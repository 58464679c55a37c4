/*
 * Carries values from one walk over a description to another. The overrides that take a value end
 * in Pass, which appends until Play is called and afterwards reads at a cursor. Both walks must
 * ask in the same order, since position alone ties a value to its field. The cursor never goes
 * back, so a tape plays once.
 */
#pragma once
#include <unordered_map>
#include <variant>

#include "engine/Describe.h"

namespace engine {

// Holds what one pass over fields or arguments has put, and gives it to the next pass. Assets and
// other shared records are shared, not copied.
class Tape : public Archive {
 public:
  void Play() { plays_ = true; }
  bool Plays() const { return plays_; }
  bool IsEmpty() const { return values_.empty(); }

  void Value(bool& v) override { Pass(v); }
  void Value(std::int32_t& v) override { Pass(v); }
  void Value(std::int64_t& v) override { Pass(v); }
  void Value(float& v) override { Pass(v); }
  void Value(std::string& v) override { Pass(v); }
  std::size_t List(std::size_t size) override {
    // When playing, the recorded count replaces the caller's, which tells it how many elements
    // follow.
    Pass(size);
    return size;
  }
  void Next() override {}
  void Record(void* object, const Type& type) override {
    for (const Type* t = &type; t; t = t->base)
      for (const Member& m : t->members)
        if (m.field && m.holds != Holds::FUNCTION) m.field(object, *this);
  }
  bool Present(bool present) override {
    Pass(present);
    return present;
  }
  void Shared(const Type&, std::shared_ptr<void>& target) override { Pass(target); }
  void Reference(const Type&, Object*& target) override { Pass(target); }
  // A callback may be left out.
  void Function(std::shared_ptr<Callable>& target) override {
    // Only at the very end of the tape; any other value missing there throws.
    if (plays_ && next_ == values_.size())
      target = nullptr;
    else
      Pass(target);
  }

 private:
  template <class T>
  void Pass(T& v) {
    if (!plays_) {
      values_.emplace_back(v);
      return;
    }
    if (next_ == values_.size()) throw std::invalid_argument("an argument is missing");
    std::visit(
        [&v](const auto& held) {
          // Numbers convert among each other: a recorded int 10 plays into a float as 10.0. A text
          // for a number throws.
          if constexpr (std::is_same_v<T, std::decay_t<decltype(held)>> ||
                        (std::is_arithmetic_v<T> &&
                         std::is_arithmetic_v<std::decay_t<decltype(held)>>))
            v = static_cast<T>(held);
          else
            throw std::invalid_argument("an argument is of another kind");
        },
        values_[next_++]);
  }

  // Shared pointers keep their targets alive; a plain Object pointer does not.
  std::vector<std::variant<bool, std::int32_t, std::int64_t, float, std::string, std::size_t,
                           std::shared_ptr<void>, Object*, std::shared_ptr<Callable>>>
      values_;
  std::size_t next_ = 0;
  bool plays_ = false;
};

}  // namespace engine
