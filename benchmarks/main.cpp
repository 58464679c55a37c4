// Runs all measurements and prints a line for each: name, figure, bound, by how much a slow machine
// has raised that, whether it holds.
#include <cstdio>

#include "benchmarks/Bound.h"
#include "benchmarks/NewClient.h"
#include "engine/Log.h"

namespace {

std::string Seconds(double seconds) {
  char text[32];
  const auto print = [&](double factor, const char* unit) {
    std::snprintf(text, sizeof text, "%.3g %s", seconds * factor, unit);
  };
  // The unit is chosen so that the number stays readable: 0.0025 gives "2.5 ms" and 0.0000005
  // gives "500 ns".
  if (seconds < 1e-6)
    print(1e9, "ns");
  else if (seconds < 1e-3)
    print(1e6, "us");
  else if (seconds < 1)
    print(1e3, "ms");
  else
    print(1, "s");
  return text;
}

class Lines : public benchmark::BenchmarkReporter {
 public:
  // The yardstick is told once, ahead of all measurements. Answering true lets the run go on.
  bool ReportContext(const Context&) override {
    TellYardstick();
    std::printf("%-60s %12s %12s\n", "", "figure", "bound");
    return true;
  }
  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) {
      // A benchmark that gave up has no figure, so its message stands in place of the columns.
      if (run.error_occurred) {
        std::printf("%-60s %s\n", run.benchmark_name().c_str(), run.error_message.c_str());
        continue;
      }
      // -1 means that the counter was not set. 0 cannot serve for that, as it is a real bound for
      // a benchmark that may leave nothing behind.
      const auto counter = [&run](const char* name) {
        const auto found = run.counters.find(name);
        return found == run.counters.end() ? -1 : found->second.value;
      };
      // The library gives the time in the unit of the benchmark, and the multiplier is how many of
      // these make a second: 2.5 ms / 1000 = 0.0025 s. So it can be compared with bounds in
      // seconds.
      const double time =
          run.GetAdjustedRealTime() / benchmark::GetTimeUnitMultiplier(run.time_unit);
      // A benchmark that sets its own figure is judged by that, and figure and bound are then
      // printed as plain numbers without a unit.
      const bool isTime = counter("figure") < 0;
      const double figure = isTime ? time : counter("figure"), bound = counter("bound");
      const auto text = [isTime](double v) {
        if (isTime) return Seconds(v);
        char text[32];
        std::snprintf(text, sizeof text, "%g", v);
        return std::string(text);
      };
      char slowness[16] = "";
      if (counter("slowness") > 1)
        std::snprintf(slowness, sizeof slowness, "x %.2g", counter("slowness"));
      // A figure equal to its bound still holds. Without a bound both the bound and the verdict
      // stay empty.
      std::printf("%-60s %12s %12s %-6s %s\n", run.benchmark_name().c_str(), text(figure).c_str(),
                  bound < 0 ? "" : text(bound).c_str(), slowness,
                  bound < 0         ? ""
                  : figure <= bound ? "holds"
                                    : "falls short");
    }
    // Lets the lines appear after each report, even where the output goes into a file or a pipe.
    std::fflush(stdout);
  }
};

}  // namespace

int main(int count, char** arguments) {
  // Views into the arguments, without the program's name. They are taken before the library
  // removes its own flags from the array.
  const std::vector<std::string_view> words(arguments + 1, arguments + count);
  // Swallows the log of the engine, which would otherwise be able to mix with the table.
  engine::Log::SetOutput([](const engine::LogEntry&) {});
  if (words.size() > 2 && words[0] == "client") ShowFigure(std::span(words).subspan(1));
  benchmark::Initialize(&count, arguments);
  Lines lines;
  benchmark::RunSpecifiedBenchmarks(&lines);
}
