#pragma once
// One description of a class serves templates, JSON, table files and scripts.
#include <functional>
#include <optional>
#include <span>
#include <string_view>
#include <tuple>

#include "engine/Ref.h"

namespace engine {

struct Type;
class Painter;

struct EnumName {
  std::string_view name;
  std::int32_t value;
};

// A function handed over by a script; it stays callable until the script's environment goes.
class Callable {
 public:
  virtual ~Callable() = default;
  // `put` visits the arguments in order.
  virtual void Invoke(const std::function<void(class Archive&)>& put) = 0;
};

// One pass over the fields of an object: a reader, a writer, a template binder or a script bridge.
class Archive {
 public:
  virtual ~Archive() = default;
  virtual void Value(bool&) = 0;
  virtual void Value(std::int32_t&) = 0;
  virtual void Value(std::int64_t&) = 0;
  virtual void Value(float&) = 0;
  virtual void Value(std::string&) = 0;
  // An enumeration: any number may be stored; `names` is empty where it has none.
  virtual void Enum(std::int32_t& value, std::span<const EnumName> names) {
    (void)names;
    Value(value);
  }
  virtual std::size_t List(std::size_t size) = 0;  // begins a list and answers its size
  virtual void Next() = 0;                         // before each element
  virtual void EndList() {}
  virtual void Record(void* object, const Type&) = 0;
  // Whether a value that may be absent is there: a writer notes `present`, a reader answers.
  virtual bool Present(bool present) = 0;
  // A shared record or an asset; the default keeps it as a value that may be absent.
  virtual void Shared(const Type& wanted, std::shared_ptr<void>& target);
  virtual void Reference(const Type& wanted, Object*& target) = 0;
  virtual void Function(std::shared_ptr<Callable>&) {
    throw std::invalid_argument("a function cannot stand here");
  }
};

// What a field holds: plain values; scene objects or components; a function that code has set.
enum class Holds { VALUES, OBJECTS, FUNCTION };

struct Member {
  std::string_view name;
  void (*field)(void* object, Archive&);  // none for an operation
  // Reads the arguments, calls, and writes the answer when `result` is given.
  void (*call)(void* object, Archive& arguments, Archive* result);
  bool isStatic = false;  // an operation that needs no object
  Holds holds = Holds::VALUES;
  const void* (*place)(const void* object) = nullptr;  // of a field that may be none
};

// Which hooks a component class has of its own.
struct Hooks {
  bool start = false, frame = false, lateFrame = false, physics = false, paint = false;
};

struct Type {
  std::string_view name;
  const Type* base;
  std::vector<Member> members;      // operations that share a name next to each other
  std::shared_ptr<void> (*make)();  // a new record; none for components and abstract classes
  Object* (*makeObject)();          // a new component; none for records
  Hooks hooks;

  const Member* Find(std::string_view wanted) const {
    for (const Type* t = this; t; t = t->base)
      for (const Member& m : t->members)
        if (m.name == wanted) return &m;
    return nullptr;
  }
  bool IsA(const Type& other) const {
    for (const Type* t = this; t; t = t->base)
      if (t == &other) return true;
    return false;
  }
  // The described class of that name, or none.
  static const Type* Named(std::string_view name);
  static std::vector<const Type*> All();
};

// Makes a described class known by its name; one stands in every DESCRIBE.
struct Registration {
  explicit Registration(const Type& (*type)());
};

template <class T>
concept Described = requires {
  T::StaticType();
};

template <class Base>
const Type* BaseType() {
  if constexpr (std::is_void_v<Base>)
    return nullptr;
  else
    return &Base::StaticType();
}

// The names of an enumeration; ENUM_NAMES specialises it.
template <class E>
struct EnumNames {
  static std::span<const EnumName> All() { return {}; }
};

// "A, B" and the values of A and B as pairs.
template <class E>
std::vector<EnumName> PairNames(std::string_view names, std::initializer_list<E> values) {
  std::vector<EnumName> pairs;
  for (const E value : values) {
    const auto end = names.find(',');
    pairs.push_back({names.substr(0, end), static_cast<std::int32_t>(value)});
    names = end == names.npos ? std::string_view()
                              : names.substr(names.find_first_not_of(" ", end + 1));
  }
  return pairs;
}

template <class E>
std::string_view NameOf(E value) {
  for (const EnumName& n : EnumNames<E>::All())
    if (n.value == static_cast<std::int32_t>(value)) return n.name;
  return {};
}

template <class T>
void Visit(Archive& a, T& v) {
  if constexpr (std::is_enum_v<T>) {
    auto n = static_cast<std::int32_t>(v);
    a.Enum(n, EnumNames<T>::All());
    v = static_cast<T>(n);
  } else if constexpr (Described<T>) {
    a.Record(&v, T::StaticType());
  } else {
    a.Value(v);
  }
}
template <class T>
void Visit(Archive& a, Ref<T>& v) {
  Object* o = v.Get();
  a.Reference(T::StaticType(), o);
  v = Ref<T>(static_cast<T*>(o));
}
template <class T>
requires std::is_base_of_v<Object, T>
void Visit(Archive& a, T*& v) {
  Object* o = v;
  a.Reference(T::StaticType(), o);
  v = static_cast<T*>(o);
}
template <class T>
void Visit(Archive& a, std::vector<T>& v) {
  v.resize(a.List(v.size()));
  for (std::size_t i = 0; i < v.size(); ++i) {
    a.Next();
    if constexpr (std::is_same_v<T, bool>) {
      bool b = v[i];
      a.Value(b);
      v[i] = b;
    } else {
      Visit(a, v[i]);
    }
  }
  a.EndList();
}
template <class T>
void Visit(Archive& a, List<T>& v) {
  Visit(a, static_cast<std::vector<T>&>(v));
}
template <class T>
void Visit(Archive& a, Ptr<T>& v) {
  if constexpr (Described<T>) {
    std::shared_ptr<void> p = v.Shared();
    a.Shared(T::StaticType(), p);
    v = Ptr<T>(std::static_pointer_cast<T>(p));
  } else {
    if (!a.Present(static_cast<bool>(v))) {
      v = nullptr;
      return;
    }
    if (!v) v = Make<T>();
    Visit(a, *v);
  }
}
template <class T>
void Visit(Archive& a, std::optional<T>& v) {
  if (!a.Present(v.has_value())) {
    v.reset();
    return;
  }
  if (!v) v.emplace();
  Visit(a, *v);
}
template <class T>
void Visit(Archive& a, SharedList<T>& v) {
  Visit(a, static_cast<Ptr<List<T>>&>(v));
}
// How an argument is kept while a function is called.
template <class T>
using Kept = std::conditional_t<std::is_same_v<std::decay_t<T>, std::string_view>, std::string,
                                std::decay_t<T>>;
template <class... A>
void VisitAll(Archive& a, const A&... values) {
  std::tuple<Kept<A>...> kept(values...);
  std::apply([&](auto&... x) { (Visit(a, x), ...); }, kept);
}
template <class... A>
void Visit(Archive& a, std::function<void(A...)>& v) {
  std::shared_ptr<Callable> script;
  a.Function(script);
  if (!script)
    v = nullptr;
  else
    v = [script](A... arguments) {
      script->Invoke([&](Archive& out) { VisitAll(out, arguments...); });
    };
}

template <class C, class F>
void VisitField(void* o, Archive& a, F C::*m) {
  Visit(a, static_cast<C*>(o)->*m);
}
template <class F, class... A>
void CallWith(F&& f, std::tuple<A...>& arguments, Archive& a, Archive* result) {
  std::apply([&](auto&... x) { (Visit(a, x), ...); }, arguments);
  using R = decltype(std::apply(f, arguments));
  if constexpr (std::is_void_v<R>) {
    std::apply(f, arguments);
  } else {
    Kept<R> answer(std::apply(f, arguments));
    if (result) Visit(*result, answer);
  }
}
template <class C, class R, class... A>
void Call(void* o, Archive& a, Archive* result, R (C::*m)(A...)) {
  std::tuple<Kept<A>...> arguments;
  CallWith([&](auto&... x) -> R { return (static_cast<C*>(o)->*m)(x...); }, arguments, a, result);
}
template <class C, class R, class... A>
void Call(void* o, Archive& a, Archive* result, R (C::*m)(A...) const) {
  std::tuple<Kept<A>...> arguments;
  CallWith([&](auto&... x) -> R { return (static_cast<const C*>(o)->*m)(x...); }, arguments, a,
           result);
}
template <class R, class... A>
void Call(void*, Archive& a, Archive* result, R (*f)(A...)) {
  std::tuple<Kept<A>...> arguments;
  CallWith([&](auto&... x) -> R { return f(x...); }, arguments, a, result);
}
template <class T>
constexpr Holds kHolds = std::is_convertible_v<T, const Object*> ? Holds::OBJECTS : Holds::VALUES;
template <class T>
constexpr Holds kHolds<Ref<T>> = Holds::OBJECTS;
template <class T>
constexpr Holds kHolds<std::vector<T>> = kHolds<T>;
template <class T>
constexpr Holds kHolds<List<T>> = kHolds<T>;
template <class F>
constexpr Holds kHolds<std::function<F>> = Holds::FUNCTION;
template <class C, class F>
constexpr Holds HoldsOf(F C::*) {
  return kHolds<F>;
}

template <auto M, class C, class F>
constexpr auto PlaceOf(F C::*) -> const void* (*)(const void*) {
  if constexpr (requires(const F& field) { field.Get(); })
    return [](const void* o) -> const void* { return &(static_cast<const C*>(o)->*M); };
  else
    return nullptr;
}

template <auto M>
constexpr Member Describe(std::string_view name) {
  using T = decltype(M);
  if constexpr (std::is_member_object_pointer_v<T>) {
    const auto visit = [](void* o, Archive& a) { VisitField(o, a, M); };
    return {name, visit, nullptr, false, HoldsOf(M), PlaceOf<M>(M)};
  } else {
    return {name, nullptr, [](void* o, Archive& a, Archive* result) { Call(o, a, result, M); },
            !std::is_member_function_pointer_v<T>, Holds::VALUES};
  }
}

template <class T>
constexpr std::shared_ptr<void> (*MakerOf())() {
  if constexpr (!std::is_base_of_v<Object, T> && std::is_default_constructible_v<T>)
    return []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
  else
    return nullptr;
}
template <class T>
constexpr Object* (*ObjectMakerOf())() {
  if constexpr (std::is_base_of_v<Object, T> && std::is_default_constructible_v<T>)
    return []() -> Object* { return new T; };
  else
    return nullptr;
}
// A class has a hook of its own when the member no longer is the one of Component.
template <class T>
constexpr Hooks HooksOf() {
  if constexpr (requires { T::kIsComponent; }) {
    using Base = typename T::ComponentBase;
    return {!std::is_same_v<decltype(&T::OnStart), void (Base::*)()>,
            !std::is_same_v<decltype(&T::OnFrame), void (Base::*)()>,
            !std::is_same_v<decltype(&T::OnLateFrame), void (Base::*)()>,
            !std::is_same_v<decltype(&T::OnPhysics), void (Base::*)()>,
            !std::is_same_v<decltype(&T::OnPaint), void (Base::*)(Painter&)>};
  } else {
    return {};
  }
}

template <class T, class Base>
Type NewType(std::string_view name, std::vector<Member> members) {
  return {name,         BaseType<Base>(),   std::move(members),
          MakerOf<T>(), ObjectMakerOf<T>(), HooksOf<T>()};
}

}  // namespace engine

#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))
#define ENGINE_EXPAND4(...) \
  ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) \
  ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) \
  ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_EACH(m, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_EACH1(m, __VA_ARGS__)))
#define ENGINE_EACH1(m, a, ...) m(a) __VA_OPT__(ENGINE_AGAIN ENGINE_PARENS(m, __VA_ARGS__))
#define ENGINE_AGAIN() ENGINE_EACH1
#define ENGINE_MEMBER(m) ::engine::Describe<&Self::m>(#m),

#define ENGINE_TYPE(Class, Base, ...) \
  ::engine::NewType<Self, Base>(#Class, {ENGINE_EACH(ENGINE_MEMBER, __VA_ARGS__)})

// The one list of a class's fields and operations. `Base` is the described base class or void.
// Stands in the public part of the class.
#define DESCRIBE(Class, Base, ...)                                            \
  using Self = Class;                                                         \
  static const ::engine::Type& StaticType() {                                 \
    static const ::engine::Type type = ENGINE_TYPE(Class, Base, __VA_ARGS__); \
    return type;                                                              \
  }                                                                           \
  static inline const ::engine::Registration kRegistration{&StaticType};

// The same for a class that many files include, as its list costs each of them time to compile:
// DESCRIBED_CLASS stands in the class, DESCRIBE_CLASS once in its source file.
#define DESCRIBED_CLASS(Class, Base, ...)         \
  using Self = Class;                             \
  static const ::engine::Type& StaticType();      \
  template <class Self>                           \
  static ::engine::Type MakeType() {              \
    return ENGINE_TYPE(Class, Base, __VA_ARGS__); \
  }
#define DESCRIBE_CLASS(Class)                             \
  const ::engine::Type& Class::StaticType() {             \
    static const ::engine::Type type = MakeType<Class>(); \
    return type;                                          \
  }                                                       \
  static const ::engine::Registration k##Class##Registration{&Class::StaticType};

// The same for a record whose list stands in its source file: DESCRIBED in the class.
#define DESCRIBED static const ::engine::Type& StaticType();
#define DESCRIBE_RECORD(Class, Base, ...)                                     \
  const ::engine::Type& Class::StaticType() {                                 \
    using Self = Class;                                                       \
    static const ::engine::Type type = ENGINE_TYPE(Class, Base, __VA_ARGS__); \
    return type;                                                              \
  }                                                                           \
  static const ::engine::Registration k##Class##Registration{&Class::StaticType};

// Gives an enumeration its names at run time; stands at global scope.
#define ENUM_NAMES(E, ...)                                                        \
  template <>                                                                     \
  struct engine::EnumNames<E> {                                                   \
    static std::span<const ::engine::EnumName> All() {                            \
      using enum E;                                                               \
      static const auto names = ::engine::PairNames(#__VA_ARGS__, {__VA_ARGS__}); \
      return names;                                                               \
    }                                                                             \
  };
