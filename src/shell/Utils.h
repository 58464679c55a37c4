#pragma once
#include "engine/Geometry.h"
#include "engine/Json.h"
#include "engine/Use.h"

// Small services that every part of the client shares.
class Utils {
 public:
  // The elements of a JSON list in a text, each by its own text; an empty text is an empty list.
  // Throws ReadError when the text is no list or an element is no T: int32, int64, float or text.
  template <class T>
  static List<T> StringToList(std::string_view text);

  // ---- Labels
  static std::string GetRankName(int rank);
  static Color GetColorByRank(int rank);
  static std::string ConvertSeasonToString(int season);
  static std::string ConvertSeasonToString(const List<std::int32_t>& seasons);
};
