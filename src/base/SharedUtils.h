#pragma once
#include <algorithm>

#include "base/PaddingInfo.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/Time.h"

namespace engine {
class Image;
class SkeletonGraphic;
class SkeletonRenderer;
class Template;
}  // namespace engine

enum class GameDirection : std::int32_t { RIGHT = 1, LEFT = 2 };

// What all screens share: amounts, stat lines, event payloads, lists.
class SharedUtils {
 public:
  // An amount in short: 9999, 12.3K, 1.5M, 2B. With `roundUp` only whole units: 12K.
  static std::string FormatA(std::int64_t value, bool roundUp = false);
  static std::string FormatK(std::int64_t value, bool roundUp = false);
  static std::string FormatM(std::int64_t value, bool roundUp = false);
  static std::string FormatB(std::int64_t value, bool roundUp = false);
  static std::string FormatThousandSeperator(std::int64_t value);  // 1.234.567
  static std::string FormatThreeDot(std::int64_t value) { return Decimal(value); }
  static std::string FormatFloat(float value, int digits);
  static std::string FormatPrefixZero(std::int64_t value);

  // Stat lists are pairs of a stat and its value; stats that the tables lack are left out.
  static std::string GetDescPoint(const List<std::int64_t>& stats);
  static List<std::string> GetListDescPoint(const List<std::int64_t>& stats);
  struct Changes {
    List<std::string> gains, losses;
  };
  static Changes GetDescPoint(const List<std::int64_t>& before, const List<std::int64_t>& after);

  static PaddingInfo CalculateSafePadding(float canvasWidth, float canvasHeight);

  // A record as the payload of an event that stays in the process. Reading it as another class
  // throws.
  template <class T>
  static Bytes ObjectToByteArray(const T& object) {
    return WriteRecord(object);
  }
  template <class T>
  static Ptr<T> ByteArrayToObject(const Bytes& bytes) {
    const Ptr<T> object = ReadStored(bytes).Single<T>();
    if (!object) throw std::invalid_argument("the payload is another object");
    return object;
  }

  // Shows the skeleton at a built-in path, and an animation of it unless its name is "".
  static void LoadSkeletonCanvas(SkeletonGraphic& target, std::string_view path,
                                 std::string_view animation, bool loop);
  static void LoadSkeletonGraphic(SkeletonGraphic& target, std::string_view path);
  static void LoadSkeleton(SkeletonRenderer& target, std::string_view path);
  static void SetImgSizeNativeWithPercent(Image& image, float factor);
  static Ptr<Template> LoadPrefab(std::string_view path);
  static void LoadScene(std::string_view name);

  static List<std::int64_t> ConvertListIntToLong(const List<int>& list);
  static List<int> ConvertListLongToInt(const List<std::int64_t>& list);  // keeps the low 32 bits
  static List<std::int64_t> ListIntToListLong(const List<int>& list) {
    return ConvertListIntToLong(list);
  }
  static List<int> ListLongToListInt(const List<std::int64_t>& list) {
    return ConvertListLongToInt(list);
  }
  static List<std::string> ListLongToListString(const List<std::int64_t>& list);

  // "[1,2,3]"
  template <class T>
  static std::string ConvertListToString(const List<T>& list) {
    return "[" + Join(list) + "]";
  }
  template <class T>
  static std::string ConvertListToArrayJson(const Ptr<List<T>>& list) {
    return list ? ConvertListToString(*list) : "[]";
  }
  template <class T>
  static Ptr<List<T>> CloneList(const Ptr<List<T>>& list) {
    return list ? Make<List<T>>(*list) : nullptr;
  }
  // The element, or the type's default where there is none.
  template <class T>
  static T GetListValue(const List<T>& list, int index) {
    return index >= 0 && index < Size(list) ? list[index] : T();
  }
  template <class T>
  static void PrintList(const List<T>& list, bool isError) {
    PrintTitled("", list, isError);
  }
  static void PrintArrayInt(const List<int>& list, bool isError) { PrintList(list, isError); }
  static void PrintArrayLong(std::string_view title, const List<std::int64_t>& list, bool isError) {
    PrintTitled(title, list, isError);
  }

  static int RandomInt(int from, int to) { return Random::Int(from, to); }  // without `to`
  static float RandomFloat(float from, float to) { return Random::Float(from, to); }
  static bool GetAChance(int percent) { return Random::Int(0, 100) < percent; }
  template <class T>
  static T RandomListValue(const List<T>& list) {  // never the last of several
    return GetListValue(list, RandomInt(0, Size(list) - 1));
  }
  template <class T>
  static void ShuffleList(List<T>& list) {
    if (Size(list) < 2) return;
    for (auto& value : list) std::swap(value, list[RandomInt(1, Size(list) - 1)]);
  }

  static GameDirection ReverseDirection(GameDirection direction);
  static float getAngle(Vector2 from, Vector2 to);  // degrees from the x axis, 0 to 360
  static std::string GetLastPathElement(std::string_view path);
  static std::string GetLastElementInPath(std::string_view path) {
    return GetLastPathElement(path);
  }

 private:
  template <class T>
  static void PrintTitled(std::string_view title, const List<T>& list, bool isError) {
    Log::Write(isError ? LogLevel::ERROR : LogLevel::INFORMATION, std::string(title) + Join(list));
  }
  template <class T>
  static std::string Join(const List<T>& list) {
    std::string text;
    for (int i = 0; i < Size(list); ++i) text += (i > 0 ? "," : "") + TextOf(list[i]);
    return text;
  }
  // Of an enumeration the value's name, if it has one.
  template <class T>
  static std::string TextOf(const T& value) {
    if constexpr (std::is_enum_v<T>) {
      const auto name = NameOf(value);
      return name.empty() ? Decimal(static_cast<std::int32_t>(value)) : std::string(name);
    } else {
      return FormatValue(value).Text();
    }
  }
};
