/*
 * Writes each event as one log line, such as "event interstitial_load_failed error=null".
 */
#include "boot/Analytics.h"

#include "engine/Log.h"

void Analytics::LogEvent(std::string_view name, Parameters parameters) {
  std::string line = "event " + std::string(name);
  for (const auto& [key, value] : parameters) line += Format(" {0}={1}", key, value.Text());
  Log::Info(line);
}
