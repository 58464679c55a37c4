#pragma once
#include "base/SharedUtils.h"
#include "model/EnumType.h"

namespace engine {
class Sprite;
}  // namespace engine
struct PointInfoModel;
struct UserModel;

// What the client's records, tables and screens share: tests, conversions, lists, labels.
class DataUtils : public SharedUtils {
 public:
  // ---- Tests and conversions
  static bool IntToBool(std::int64_t value) { return value == 1; }
  static bool BoolStatus(std::int64_t value) { return IntToBool(value); }
  static bool isChan(int value) { return value % 2 == 0; }
  static int GetStatus(int value) { return value >= 0 && value <= 2 ? value : 3; }
  static bool IsStringEmpty(std::string_view text) { return Trim(text).empty(); }
  static bool IsLongNumber(std::string_view text);
  // A count such as 1500, 2k or 1m5k; 0 for what is none.
  static std::int64_t CastStrToLong(std::string_view text);
  // Whether a name or introduction may be sent.
  static bool IsOkName(std::string_view name);
  static std::string Md5Sum(std::string_view text);
  // The value's text behind its length, which takes 7 bits a byte, the lowest first.
  static Bytes Selialize(const FormatValue& value);
  static std::string GetCp();
  static std::string GetNetworkOperatorName();
  // A clan's flag travels as one number.
  static int MergeClanFlagId(int background, int icon) { return background * 1000 + icon; }
  static List<int> GetClanFlagInfo(int flag) { return {flag / 1000, flag % 1000}; }
  // The number behind "goto:event:"; throws ReadError when it is none.
  static List<int> ConvertStringToArrayObject(std::string_view link);

  // For a web sign-in (RFC 7636).
  static std::string GenerateCodeVerifier(int length);
  static std::string GenerateCodeChallenge(std::string_view verifier);
  static std::string Base64UrlEncode(std::string_view bytes);

  static Ptr<Sprite> LoadSpriteFromAtlas(std::string_view atlas, std::string_view name);

  // ---- Lists
  // The elements of a JSON list in a text, each by its own text; an empty text is an empty list.
  // Throws ReadError when the text is no list or an element is no T: int32, int64, float or text.
  template <class T>
  static List<T> StringToList(std::string_view text);
  static List<List<std::int64_t>> To2ListLong(std::string_view text);
  static List<List<int>> To2ListInt(std::string_view text);
  static List<std::int64_t> ConvertJsonArrayToListLong(const Json& array);
  static List<int> JsonArray2ListInt(const Json& array) {
    return ConvertListLongToInt(ConvertJsonArrayToListLong(array));
  }
  // The tables' own stats, given the values of a JSON list of {"point": id, "value": number}.
  static List<Ptr<PointInfoModel>> JsonToListPE(std::string_view text);
  static List<NotifyOfType> ListLongToListNotifyOfType(const List<std::int64_t>& ids);
  // 0 for an empty list.
  template <class T>
  static T getMax(const List<T>& list) {
    return list.empty() ? T() : std::ranges::max(list);
  }
  template <class T>
  static T getMin(const List<T>& list) {
    return list.empty() ? T() : std::ranges::min(list);
  }
  // Rows as the scroll lists take them.
  template <class T>
  static List<Ptr<Record>> GenListObject(const List<Ptr<T>>& rows) {
    return {rows.begin(), rows.end()};
  }
  template <class Generator>
  static auto GenerateUniqueRandomElements(int count, Generator generate) {
    List<decltype(generate())> found;
    while (Size(found) < count)
      if (auto value = generate(); std::ranges::find(found, value) == found.end())
        found.push_back(std::move(value));
    return found;
  }

  // ---- Labels
  static std::string ToLevelString(int level);
  static std::string GetRankName(int rank);
  static Color GetColorByRank(int rank);
  static Color GetColorButton(int kind);
  static std::string ParseFactionToName(int faction);
  static std::string ConvertSeasonToString(int season);
  static std::string ConvertSeasonToString(const List<std::int32_t>& seasons);
  static std::string GetTitleItemFarmPopupInfo(int farmType);
  static std::string GetItemConsumName(int itemKey);
  static std::string ConvertListPeToDesc(const List<Ptr<PointInfoModel>>& stats);
  // What a stat upgrade waits for: kind, value.
  static std::string GetDescLock(int statKind, const List<int>& conditions, int trainingLevel,
                                 int trainingMax);

  // ---- Clans and users
  static ClanRole GetGuildRoleFromServerPosition(int position);
  static int ToGuildServerPositionFromRole(ClanRole role);
  static List<Ptr<UserModel>>& SortOnline(List<Ptr<UserModel>>& users);  // those online first
};
