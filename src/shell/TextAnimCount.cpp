#include "shell/TextAnimCount.h"

#include <algorithm>
#include <cstdlib>

#include "base/SharedUtils.h"

namespace {

constexpr float STEP_TIME = 0.1f, kShortest = 1, MAX_TIME = 2;  // seconds

}  // namespace

// Nothing counts out of sight: who looks again sees the end.
void TextAnimCount::OnHidden() {
  if (step != 0) StopAnim();
}

void TextAnimCount::SetData(std::int32_t target, std::string_view suffix, float seconds) {
  addText = suffix;
  SetData(std::int64_t{target}, seconds);
}

// A new change takes the place of one under way.
void TextAnimCount::SetData(std::int64_t target, float seconds) {
  counting_.Stop();
  step = 0;
  if (seconds == 0 || curValue == -1 || target == curValue) return Show(target);
  targetNum = target;
  const std::int64_t difference = target - curValue;
  const int longest = Truncate(std::clamp(seconds, kShortest, MAX_TIME) / STEP_TIME);
  const int steps = static_cast<int>(std::min<std::int64_t>(longest, std::abs(difference)));
  if (steps <= 1 || !IsActive()) return Show(target);
  step = difference / steps;
  counting_ = Count(steps);
}

Routine TextAnimCount::Count(int steps) {
  for (int i = 1; i < steps; ++i) {
    co_await Seconds(STEP_TIME);
    Show(curValue + step);
  }
  co_await Seconds(STEP_TIME);
  StopAnim();
}

void TextAnimCount::SetDefault(std::string_view text) { TextNum()->SetText(text); }

void TextAnimCount::StopAnim() {
  counting_.Stop();
  step = 0;
  Show(targetNum);
}

void TextAnimCount::Show(std::int64_t value) {
  curValue = value;
  TextNum()->SetText((value > 0 ? SharedUtils::FormatA(value) : Decimal(value)) + addText);
}

DESCRIBE_CLASS(TextAnimCount)
