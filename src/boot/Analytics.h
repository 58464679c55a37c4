#pragma once
#include "engine/Use.h"

// Tells the statistics what happens in the client. They are the log here.
class Analytics {
 public:
  using Parameters = std::initializer_list<std::pair<std::string_view, FormatValue>>;
  static void LogEvent(std::string_view name, Parameters parameters = {});
};
