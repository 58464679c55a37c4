/*
 * Collects what registrations hand in and finds classes by name, in a table built at first use. It
 * also words errors about missing references and gives shared values their default handling in an
 * archive.
 */
#include "engine/Describe.h"

#include <cxxabi.h>

#include <map>

#include "engine/Log.h"

namespace engine {
namespace {

// Filled while the program loads, before any thread starts; read only afterwards.
std::vector<const Type& (*)()>& Known() {
  // Local, so that it exists at the first registration, whatever order the statics of the source
  // files are set up in.
  static std::vector<const Type& (*)()> known;
  return known;
}

// As it is written, without namespaces before it.
std::string NameOf(const std::type_info& type) {
  const std::unique_ptr<char, decltype(&std::free)> written(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
  const std::string name = written ? written.get() : type.name();
  // Looks back from the first "<", as namespaces within the arguments do not count: "a::B<c::D>"
  // gives "B<c::D>".
  const auto space = name.rfind("::", name.find('<'));
  return space == name.npos ? name : name.substr(space + 2);
}

}  // namespace

void ThrowNone(const std::type_info& wanted, const void* reference) {
  throw NoneError("used a reference to none: " + NameOf(wanted), reference);
}

Registration::Registration(const Type& (*type)()) { Known().push_back(type); }

std::vector<const Type*> Type::All() {
  std::vector<const Type*> all;
  for (const auto type : Known()) all.push_back(&type());
  return all;
}

const Type* Type::Named(std::string_view name) {
  static const auto byName = [] {
    std::map<std::string_view, const Type*> types;
    // Of two with one name the first stays, as `emplace` leaves a key that is there.
    for (const Type* type : All())
      if (!types.emplace(type->name, type).second)
        Log::Error("two classes are named " + std::string(type->name));
    return types;
  }();
  const auto found = byName.find(name);
  return found == byName.end() ? nullptr : found->second;
}

void Archive::Shared(const Type& wanted, std::shared_ptr<void>& target) {
  if (!Present(target != nullptr)) {
    target = nullptr;
    return;
  }
  // A record that is there is visited in place, so others who share it see what is read.
  if (!target && wanted.make) target = wanted.make();
  if (!target) throw NoneError("cannot make a " + std::string(wanted.name));
  Record(target.get(), wanted);
}

}  // namespace engine
