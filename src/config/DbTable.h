#pragma once
#include <unordered_map>

#include "engine/Use.h"

// The rows of one table in file order. `Key` names the fields, one or two, by which a row is found
// at once; of several rows with one key the first is found.
template <class T, auto... Key>
class DbTable {
 public:
  using Row = T;

  void Add(const Ptr<T>& row) {
    first_.try_emplace(KeyOf((*row).*Key...), rows_.size());
    rows_.push_back(row);
  }
  void Clear() {
    rows_.clear();
    first_.clear();
  }

  template <class... K>
  requires(sizeof...(K) == sizeof...(Key)) Ptr<T> Find(K... key)
  const {
    const auto found = first_.find(KeyOf(key...));
    return found == first_.end() ? nullptr : rows_[found->second];
  }
  // The first row of that key that meets the condition.
  template <class Condition, class... K>
  Ptr<T> FindWhere(Condition condition, K... key) const {
    const auto found = first_.find(KeyOf(key...));
    if (found == first_.end()) return nullptr;
    for (auto i = found->second; i < rows_.size(); ++i)
      if (KeyOf((*rows_[i]).*Key...) == found->first && condition(*rows_[i])) return rows_[i];
    return nullptr;
  }
  // A new list of the rows that meet the condition.
  template <class Condition>
  List<Ptr<T>> All(Condition condition) const {
    List<Ptr<T>> found;
    for (const auto& row : rows_)
      if (condition(*row)) found.push_back(row);
    return found;
  }

  operator const List<Ptr<T>>&() const { return rows_; }
  auto begin() const { return rows_.begin(); }
  auto end() const { return rows_.end(); }
  std::size_t size() const { return rows_.size(); }
  bool empty() const { return rows_.empty(); }
  template <std::integral I>
  const Ptr<T>& operator[](I i) const {
    return rows_[i];
  }

 private:
  template <class A>
  static std::int64_t KeyOf(A a) {
    return static_cast<std::int32_t>(a);
  }
  template <class A, class B>
  static std::int64_t KeyOf(A a, B b) {
    return KeyOf(a) << 32 | static_cast<std::uint32_t>(b);
  }

  List<Ptr<T>> rows_;
  std::unordered_map<std::int64_t, std::size_t> first_;
};

// A table that holds each key once: of several rows the first.
template <class T, auto Key>
class DbMap : public DbTable<T, Key> {
 public:
  void Add(const Ptr<T>& row) {
    if (!this->Find((*row).*Key)) DbTable<T, Key>::Add(row);
  }
};
