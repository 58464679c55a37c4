#include "shell/Utils.h"

#include <charconv>

#include "shell/LanguagesHelper.h"

namespace {

void Convert(const std::string& text, std::string& value) { value = text; }
template <class T>
void Convert(const std::string& text, T& value) {
  const char* end = text.data() + text.size();
  if (const auto read = std::from_chars(text.data(), end, value);
      read.ec != std::errc() || read.ptr != end)
    throw ReadError("no number: " + text);
}

// The translation of the label at this position, counted from 1.
std::string Label(std::initializer_list<std::string_view> keys, int position,
                  std::string_view otherwise) {
  const bool isThere = position >= 1 && position <= Size(keys);
  const auto key = isThere ? keys.begin()[position - 1] : otherwise;
  return key.empty() ? "" : LanguagesHelper::GetTranslation(key);
}

}  // namespace

template <class T>
List<T> Utils::StringToList(std::string_view text) {
  if (text.empty()) return {};
  const Json json = Json::Parse(text);
  if (!json.IsList()) throw ReadError("no JSON list: " + std::string(text));
  List<T> list(static_cast<std::size_t>(json.Size()));
  for (int i = 0; i < json.Size(); ++i) Convert(json[i].Text(), list[i]);
  return list;
}
template List<std::int32_t> Utils::StringToList(std::string_view);
template List<std::int64_t> Utils::StringToList(std::string_view);
template List<float> Utils::StringToList(std::string_view);
template List<std::string> Utils::StringToList(std::string_view);

std::string Utils::GetRankName(int rank) {
  return Label({"LBL_COMMON", "LBL_RARE", "LBL_SPECIAL", "LBL_HEROIC", "LBL_LEGENDARY",
                "LBL_DIVINE", "LBL_ULTIMATE"},
               rank, "LBL_UNKNOWN");
}

Color Utils::GetColorByRank(int rank) {
  switch (rank) {
    case 2:
      return {0.4471f, 0.9765f, 0.6275f};
    case 3:
      return {0.4275f, 0.8196f, 0.9255f};
    case 4:
      return {0.9882f, 0.5098f, 0.9882f};
    case 5:
      return {1, 0.9216f, 0.0157f};
    case 6:
      return {0.9569f, 0.549f, 0.2941f};
    case 7:
      return {1, 0, 0};
    default:
      return {};
  }
}

std::string Utils::ConvertSeasonToString(int season) {
  return Label({"LBL_SPRING_SEASON", "LBL_SUMMER_SEASON", "LBL_FALL_SEASON", "LBL_WINTER_SEASON"},
               season, "");
}

std::string Utils::ConvertSeasonToString(const List<std::int32_t>& seasons) {
  if (seasons.size() == 4) return LanguagesHelper::GetTranslation("LBL_FOUR_SEASON");
  std::string names;
  for (const int season : seasons) {
    if (!names.empty()) names += ", ";
    names += ConvertSeasonToString(season);
  }
  return names;
}
