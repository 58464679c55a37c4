#pragma once
// The words every other file uses: Ref, Ptr, List, Bytes. Using what is gone or absent throws.
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <memory>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

namespace engine {

// Thrown when something that is gone, or was never there, is used.
struct NoneError : std::logic_error {
  explicit NoneError(const std::string& text, const void* reference = nullptr)
      : logic_error(text), reference(reference) {}
  const void* reference;  // the log tells whose field it is
};
[[noreturn]] void ThrowNone(const std::type_info& wanted, const void* reference);

// Raw payload bytes; a pointer to none means "no payload".
using Bytes = std::string;

// What lists of different things hold: item models, table rows, the data of cells.
struct Record {
  virtual ~Record() = default;
};

// Anything that a Ref can follow: scene objects and components.
class Object {
 public:
  Object() = default;
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object() { MarkGone(); }

  bool IsGone() const { return gone_; }
  const std::shared_ptr<bool>& Life() const {
    if (!alive_) alive_ = std::make_shared<bool>(!gone_);
    return alive_;
  }

 protected:
  // From now on every reference reads as none.
  void MarkGone() {
    gone_ = true;
    if (alive_) *alive_ = false;
  }

 private:
  mutable std::shared_ptr<bool> alive_;
  bool gone_ = false;
};

// A reference to a scene object or component; reads as none once its target is destroyed.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : life_(target ? target->Life() : nullptr), target_(target) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
      : Ref(static_cast<T*>(other.Get())) {}

  T* Get() const { return life_ && *life_ ? target_ : nullptr; }
  T* operator->() const {
    if (T* t = Get()) return t;
    ThrowNone(typeid(T), this);
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return Get() != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

  // The same target as another class, or none when it is not of that class.
  template <class U>
  Ref<U> As() const {
    return Ref<U>(dynamic_cast<U*>(Get()));
  }

 private:
  std::shared_ptr<const bool> life_;
  T* target_ = nullptr;
};

// A shared record; using none throws.
template <class T>
class Ptr {
 public:
  Ptr() = default;
  Ptr(std::nullptr_t) {}
  Ptr(std::shared_ptr<T> p) : p_(std::move(p)) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Ptr(const Ptr<U>& other) : p_(other.Shared()) {}

  T* Get() const { return p_.get(); }
  T* operator->() const {
    if (p_) return p_.get();
    ThrowNone(typeid(T), this);
  }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return p_ != nullptr; }
  friend bool operator==(const Ptr& a, const Ptr& b) { return a.p_ == b.p_; }
  const std::shared_ptr<T>& Shared() const { return p_; }

  // The same record as another class, or none when it is not of that class.
  template <class U>
  Ptr<U> As() const {
    return Ptr<U>(std::dynamic_pointer_cast<U>(p_));
  }

 private:
  std::shared_ptr<T> p_;
};

template <class T, class... A>
Ptr<T> Make(A&&... arguments) {
  return Ptr<T>(std::make_shared<T>(std::forward<A>(arguments)...));
}

// A vector whose [] is checked and throws.
template <class T>
class List : public std::vector<T> {
 public:
  using std::vector<T>::vector;
  List() = default;
  List(std::vector<T> v) : std::vector<T>(std::move(v)) {}

  template <std::integral I>
  decltype(auto) operator[](I i) {
    return Vector().at(Index(i));
  }
  template <std::integral I>
  decltype(auto) operator[](I i) const {
    return Vector().at(Index(i));
  }

 private:
  std::vector<T>& Vector() { return *this; }
  const std::vector<T>& Vector() const { return *this; }
  template <class I>
  static std::size_t Index(I i) {
    if (i < 0) throw std::out_of_range("list position below 0");
    return static_cast<std::size_t>(i);
  }
};

// A list that all copies of a record share; empty when made. It may also be none.
template <class T>
class SharedList : public Ptr<List<T>> {
 public:
  SharedList() : SharedList(List<T>()) {}
  SharedList(List<T> items) : Ptr<List<T>>(Make<List<T>>(std::move(items))) {}
  SharedList(std::initializer_list<T> items) : SharedList(List<T>(items)) {}
  SharedList(std::nullptr_t) : Ptr<List<T>>(nullptr) {}
  SharedList(const Ptr<List<T>>& list) : Ptr<List<T>>(list) {}

  template <std::integral I>
  decltype(auto) operator[](I i) const {
    return (**this)[i];
  }
  auto begin() const { return (**this).begin(); }
  auto end() const { return (**this).end(); }
};

template <class C>
int Size(const C& list) {
  return static_cast<int>(list.size());
}
template <class T>
int Size(const Ptr<T>& list) {
  return static_cast<int>(list->size());
}
template <class T>
int Size(const SharedList<T>& list) {
  return static_cast<int>(list->size());
}

// The first of the records that meets the condition, or whose field has the value; or none.
template <class T, std::predicate<const T&> Condition>
Ptr<T> First(const List<Ptr<T>>& records, Condition condition) {
  for (const auto& record : records)
    if (condition(*record)) return record;
  return nullptr;
}
template <class T, class Owner, class Value>
Ptr<T> First(const List<Ptr<T>>& records, Value Owner::*field, std::type_identity_t<Value> value) {
  return First(records, [&](const T& record) { return record.*field == value; });
}

}  // namespace engine
