/*
 * Maps each screen name to one opener; keeping a name again replaces the earlier opener.
 */
#include "shell/Routes.h"

#include <map>

#include "engine/Log.h"

namespace {

auto& Openers() {
  // Made at the first call, so openers may be kept even during static initialisation.
  static std::map<std::string, std::any, std::less<>> openers;
  return openers;
}

}  // namespace

void Routes::Keep(std::string_view screen, std::any open) {
  Openers().insert_or_assign(std::string(screen), std::move(open));
}

const std::any* Routes::Find(std::string_view screen) {
  const auto found = Openers().find(screen);
  if (found != Openers().end()) return &found->second;
  Log::Info("No screen " + std::string(screen));
  return nullptr;
}
