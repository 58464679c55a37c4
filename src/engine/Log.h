#pragma once
// The platform log: callable from any thread.
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { INFORMATION, WARNING, ERROR, EXCEPTION, ASSERTION };

struct LogEntry {
  LogLevel level;
  std::string text;
  std::string trace;  // where an error came from: the object's path, a script's stack
};

class Log {
 public:
  static void Info(std::string_view text) { Write(LogLevel::INFORMATION, text); }
  static void Warning(std::string_view text) { Write(LogLevel::WARNING, text); }
  static void Error(std::string_view text) { Write(LogLevel::ERROR, text); }
  static void Exception(std::string_view text, std::string_view trace = {}) {
    Write(LogLevel::EXCEPTION, text, trace);
  }
  static void Write(LogLevel level, std::string_view text, std::string_view trace = {});

  // Takes each entry as it comes, on any thread but never two at once; Print does it by default.
  static void SetOutput(std::function<void(const LogEntry&)> output);
  static void Print(const LogEntry& entry);

  // Called on the main thread, once a frame for all its own entries since the last one. Answers a
  // number for Unsubscribe.
  static int Subscribe(std::function<void(const LogEntry&)> receiver);
  static void Unsubscribe(int subscription);
  static void DeliverToSubscribers();

  // The newest entries, oldest first, for tests and the console; Clear empties them.
  static std::vector<LogEntry> Recent();
  static void Clear();

  // The calls under way, one a line, the innermost first.
  static std::string StackTrace();
};

}  // namespace engine
