/*
 * Static helpers without state of their own, which turn values into display text and wrap common
 * engine calls. The amount formatters hand a value down from billions to thousands until one fits,
 * and Shortened then writes it. Stat lists are walked in pairs and looked up in the tables of
 * DbManager, which supply the name and the closing text of each line. The rest fits the canvas to
 * the safe area, loads skeletons and templates, and converts lists, angles and paths.
 */
#include "base/SharedUtils.h"

#include <cmath>

#include "base/TimeUtils.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "engine/Skeleton.h"
#include "engine/Template.h"
#include "engine/World.h"

namespace {

constexpr std::int64_t kThousand = 1000, kMillion = 1'000'000, kBillion = 1'000'000'000;

// At most one digit behind the point.
std::string Shortened(std::int64_t value, std::int64_t unit, bool roundUp,
                      std::string_view letter) {
  // For 12345 and the unit 1000 this is 12.345; times ten and rounded it is 123, and divided by
  // ten it gives "12.3K". With `roundUp` the integer division drops the remainder instead, so
  // 12999 becomes "12K".
  const float units = static_cast<float>(value) / static_cast<float>(unit);
  const std::string text =
      roundUp ? Decimal(value / unit) : Decimal(static_cast<double>(std::round(units * 10)) / 10);
  return text + std::string(letter);
}

std::string StatLine(const PointInfoModel& stat, std::string_view sign, std::int64_t value) {
  return stat.name + std::string(sign) + Decimal(value) + stat.donvi;
}
// Only a positive value needs a sign added here, as Decimal writes the minus itself: 5 gives " +5"
// and -5 gives " -5".
std::string StatLine(const PointInfoModel& stat, std::int64_t value) {
  return StatLine(stat, value > 0 ? " +" : " ", value);
}

// Calls with the row and the value of each stat that the tables know.
template <class F>
void ForEachStat(const List<std::int64_t>& stats, F call) {
  const auto database = DbManager::GetInstance();
  // The bound i + 1 keeps the value's index inside the list, so a last stat without a value is
  // ignored.
  for (int i = 0; i + 1 < Size(stats); i += 2)
    if (const auto row = database->pointInfos.Find(Int32(stats[i]))) call(*row, stats[i + 1]);
}

// The first value of the stat, or none.
const std::int64_t* FindStat(const List<std::int64_t>& stats, std::int64_t id) {
  // The pointer leads into the caller's list and holds only while that list is unchanged. Null
  // means that the stat is absent, which a value of 0 could not tell apart.
  for (int i = 0; i + 1 < Size(stats); i += 2)
    if (stats[i] == id) return &stats[i + 1];
  return nullptr;
}

}  // namespace

std::string SharedUtils::FormatA(std::int64_t value, bool roundUp) {
  // A negative amount takes the second branch and ends in FormatK, which writes it in full.
  return value >= kBillion ? FormatB(value, roundUp) : FormatM(value, roundUp);
}
std::string SharedUtils::FormatK(std::int64_t value, bool roundUp) {
  return value <= 9999 ? Decimal(value) : Shortened(value, kThousand, roundUp, "K");
}
std::string SharedUtils::FormatM(std::int64_t value, bool roundUp) {
  return value < kMillion ? FormatK(value, roundUp) : Shortened(value, kMillion, roundUp, "M");
}
std::string SharedUtils::FormatB(std::int64_t value, bool roundUp) {
  // Has no lower limit, so a direct call with 500000000 gives "0.5B".
  return Shortened(value, kBillion, roundUp, "B");
}

std::string SharedUtils::FormatThousandSeperator(std::int64_t value) {
  std::string text = Decimal(value);
  // The lowest index at which a point may be inserted. The minus moves it up by one: "-123456"
  // gets a point at 4 and stops at 1, giving "-123.456" and not "-.123.456".
  const int first = value < 0 ? 2 : 1;
  for (int at = Size(text) - 3; at >= first; at -= 3)
    text.insert(static_cast<std::size_t>(at), ".");
  return text;
}

std::string SharedUtils::FormatFloat(float value, int digits) {
  // Without digits the fraction is cut off, not rounded: 2.9 gives "2".
  return digits <= 0 ? Decimal(Truncate(value)) : Fixed(value, digits);
}

std::string SharedUtils::FormatPrefixZero(std::int64_t value) {
  return TimeUtils::FormatPrefixZero(value);
}

// Only the line of the first pair stands without a break before it.
std::string SharedUtils::GetDescPoint(const List<std::int64_t>& stats) {
  std::string text;
  // Each pair is described on its own and yields one line or none, so an unknown stat adds neither
  // text nor a break.
  for (int i = 0; i + 1 < Size(stats); i += 2)
    for (const auto& line : GetListDescPoint({stats[i], stats[i + 1]}))
      text += (i > 0 ? "\n" : "") + line;
  return text;
}

List<std::string> SharedUtils::GetListDescPoint(const List<std::int64_t>& stats) {
  List<std::string> lines;
  ForEachStat(stats, [&](const PointInfoModel& stat, std::int64_t value) {
    lines.push_back(StatLine(stat, value));
  });
  return lines;
}

SharedUtils::Changes SharedUtils::GetDescPoint(const List<std::int64_t>& before,
                                               const List<std::int64_t>& after) {
  Changes changes;
  // The walk follows `after`, so a stat found only in `before` gets no line, nor does an unchanged
  // one. From {1, 100, 2, 50} to {1, 130, 2, 40, 3, 5}, stat 1 gains 30, stat 2 loses 10, and stat
  // 3 counts as a gain of its full 5.
  ForEachStat(after, [&](const PointInfoModel& stat, std::int64_t value) {
    const std::int64_t* old = FindStat(before, stat.id);
    if (!old)
      changes.gains.push_back(StatLine(stat, value));
    else if (value > *old)
      changes.gains.push_back(StatLine(stat, " +", value - *old));
    else if (value < *old)
      changes.losses.push_back(StatLine(stat, " -", *old - value));
  });
  return changes;
}

PaddingInfo SharedUtils::CalculateSafePadding(float canvasWidth, float canvasHeight) {
  const Vector2 screen = Screen::Size();
  const Rect safe = Screen::SafeArea();
  // What the safe area leaves free on the right, in screen pixels. On a screen 1000 wide with
  // safe.x 50 and safe.width 900 this is 50, which a canvas 500 wide turns into a padding of 25.
  const float right = screen.x - safe.x - safe.width;
  const float above = screen.y - safe.y - safe.height;
  return {canvasWidth * safe.x / screen.x, canvasWidth * right / screen.x,
          canvasHeight * above / screen.y, canvasHeight * safe.y / screen.y,
          Format("ScreenW: {0}\nScreenH: {1}\nRectSafeX: {2}\nRectSafeY: {3}\nRectSafeW: {4}\n"
                 "RectSafeH: {5}\n=============\nPaddingLeft: {2}\nPaddingRight: {6}\n"
                 "PaddingTop: {3}\nPaddingBottom: {7}",
                 screen.x, screen.y, safe.x, safe.y, safe.width, safe.height, right, above)};
}

void SharedUtils::LoadSkeletonCanvas(SkeletonGraphic& target, std::string_view path,
                                     std::string_view animation, bool loop) {
  // Set before the skeleton is handed over, so that the animation is already chosen by then. An
  // empty name leaves the target's earlier choice and loop flag alone.
  if (!animation.empty()) {
    target.startingAnimation = animation;
    target.startingLoop = loop;
  }
  target.SetSkeleton(Resources::Load<SkeletonData>(std::string(path) + "_SkeletonData"));
}
void SharedUtils::LoadSkeletonGraphic(SkeletonGraphic& target, std::string_view path) {
  LoadSkeletonCanvas(target, path, "", false);
}
void SharedUtils::LoadSkeleton(SkeletonRenderer& target, std::string_view path) {
  target.SetSkeleton(Resources::Load<SkeletonData>(std::string(path) + "_SkeletonData"));
}

void SharedUtils::SetImgSizeNativeWithPercent(Image& image, float factor) {
  // Going back to the native size first keeps repeated calls from multiplying their factors.
  image.SetNativeSize();
  image.gameObject().SetSize(image.gameObject().Size() * factor);
}

Ptr<Template> SharedUtils::LoadPrefab(std::string_view path) {
  const auto prefab = Resources::Load<Template>(path);
  // A missing template is only logged; the caller gets null and has to check for it.
  if (!prefab) Log::Info("no template " + std::string(path));
  return prefab;
}

void SharedUtils::LoadScene(std::string_view name) { World::LoadScene(name); }

List<std::int64_t> SharedUtils::ConvertListIntToLong(const List<int>& list) {
  return {list.begin(), list.end()};
}
List<int> SharedUtils::ConvertListLongToInt(const List<std::int64_t>& list) {
  List<int> narrow;
  for (const auto value : list) narrow.push_back(Int32(value));
  return narrow;
}
List<std::string> SharedUtils::ListLongToListString(const List<std::int64_t>& list) {
  List<std::string> texts;
  for (const auto value : list) texts.push_back(Decimal(value));
  return texts;
}

GameDirection SharedUtils::ReverseDirection(GameDirection direction) {
  // Every value other than RIGHT, even one outside the enumeration, turns into RIGHT.
  return direction == GameDirection::RIGHT ? GameDirection::LEFT : GameDirection::RIGHT;
}

float SharedUtils::getAngle(Vector2 from, Vector2 to) {
  // The factor is 180 divided by pi. atan2 ranges from -180 to 180 degrees, so negative results
  // are moved up by a full turn: straight down is -90 and becomes 270.
  const float degrees = std::atan2(to.y - from.y, to.x - from.x) * 57.29578f;
  return degrees < 0 ? degrees + 360 : degrees;
}

std::string SharedUtils::GetLastPathElement(std::string_view path) {
  // Without a slash rfind returns npos, and adding 1 wraps it to 0, so the whole path comes back.
  // A path that ends in a slash gives an empty text.
  return std::string(path.substr(path.rfind('/') + 1));
}
