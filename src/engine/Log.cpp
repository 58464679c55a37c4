/*
 * Takes log entries from any thread, hands each to one output at once and keeps the latest for
 * Recent(). Receivers hear of entries later: Write() queues what the subscribing thread logs, and
 * DeliverToSubscribers() passes the queue on outside the lock. Subscribing and delivering must
 * therefore happen on the same thread.
 */
#include "engine/Log.h"

#include <execinfo.h>

#include <algorithm>
#include <cstdio>
#include <deque>
#include <memory>
#include <mutex>

#include "engine/Time.h"

namespace engine {
namespace {

constexpr std::size_t kRecent = 1000;

struct LogBook {
  std::mutex lock;
  std::function<void(const LogEntry&)> output = Log::Print;
  std::deque<LogEntry> recent;
  std::vector<LogEntry> undelivered;
  // Main thread only.
  std::vector<std::pair<int, std::function<void(const LogEntry&)>>> receivers;
  // Raised before use, so the first subscription is 1 and 0 never names one.
  int lastSubscription = 0;
};
// Never destroyed: other threads may log until the process ends.
LogBook& Get() {
  static auto& state = *new LogBook;
  return state;
}

// Whether receivers hear of what this thread logs: the main thread, but not while one of them logs
// itself, or it would go round for ever.
thread_local bool isHeard = false;

const char* NameOf(LogLevel level) {
  switch (level) {
    case LogLevel::INFORMATION:
      return "info";
    case LogLevel::WARNING:
      return "warning";
    case LogLevel::ERROR:
      return "error";
    case LogLevel::EXCEPTION:
      return "exception";
    case LogLevel::ASSERTION:
      return "assertion";
  }
  return "";
}

void Append(std::deque<LogEntry>& entries, const LogEntry& entry) {
  entries.push_back(entry);
  // The 1001st entry pushes out the oldest.
  if (entries.size() > kRecent) entries.pop_front();
}

}  // namespace

void Log::Write(LogLevel level, std::string_view text, std::string_view trace) {
  const LogEntry entry{level, std::string(text), std::string(trace)};
  auto& state = Get();
  const std::lock_guard guard(state.lock);
  // Runs under the lock, so entries come out whole and in order. An output must not call the log
  // itself, or it would wait for this lock for ever.
  state.output(entry);
  Append(state.recent, entry);
  // When the queue is full, new entries are dropped, while `recent` drops its oldest.
  if (isHeard && state.undelivered.size() < kRecent) state.undelivered.push_back(entry);
}

void Log::SetOutput(std::function<void(const LogEntry&)> output) {
  auto& state = Get();
  const std::lock_guard guard(state.lock);
  state.output = std::move(output);
}

void Log::Print(const LogEntry& entry) {
  const Date now = WallClock::Local(WallClock::Milliseconds());
  const std::string where = entry.trace.empty() ? "" : " (" + entry.trace + ")";
  // Gives lines like "09:05:07.042 warning: text (trace)".
  std::fprintf(stderr, "%02d:%02d:%02d.%03d %s: %s%s\n", now.hour, now.minute, now.second,
               now.millisecond, NameOf(entry.level), entry.text.c_str(), where.c_str());
}

int Log::Subscribe(std::function<void(const LogEntry&)> receiver) {
  auto& state = Get();
  isHeard = true;
  state.receivers.emplace_back(++state.lastSubscription, std::move(receiver));
  return state.lastSubscription;
}

void Log::Unsubscribe(int subscription) {
  std::erase_if(Get().receivers, [&](const auto& r) { return r.first == subscription; });
}

void Log::DeliverToSubscribers() {
  auto& state = Get();
  std::vector<LogEntry> entries;
  {
    const std::lock_guard guard(state.lock);
    // Emptied under the lock in one step; the receivers then run without it and may log.
    entries.swap(state.undelivered);
  }
  // Without receivers the entries taken are dropped, so a later subscriber does not hear of them.
  if (entries.empty() || state.receivers.empty()) return;
  isHeard = false;
  for (const LogEntry& entry : entries) {
    // Copied anew for each entry: one that is unsubscribed meanwhile may still get this entry, but
    // not the next.
    const auto receivers = state.receivers;  // one may unsubscribe
    for (const auto& [number, receive] : receivers) try {
        receive(entry);
      } catch (const std::exception& error) {
        // Logged while `isHeard` is off, so the failure reaches output and `recent` but not the
        // receivers.
        Exception(error.what(), "a receiver of the log");
      }
  }
  isHeard = true;
}

std::vector<LogEntry> Log::Recent() {
  auto& state = Get();
  const std::lock_guard guard(state.lock);
  return {state.recent.begin(), state.recent.end()};
}

void Log::Clear() {
  auto& state = Get();
  const std::lock_guard guard(state.lock);
  state.recent.clear();
  // Receivers will not hear of entries still waiting here.
  state.undelivered.clear();
}

std::string Log::StackTrace() {
  void* calls[30];
  const int count = backtrace(calls, std::size(calls));
  // The names lie in one allocated block, freed as a whole; it is null when memory runs out, and
  // the trace is then empty.
  const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(calls, count),
                                                           std::free);
  std::string trace;
  // Starts at 1 to leave out this function's own frame.
  for (int i = 1; names && i < count; ++i) trace.append(names.get()[i]).append("\n");
  return trace;
}

}  // namespace engine
