// The names of things.
#include <algorithm>

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/UserModel.h"

namespace {

// The translation of the label at this position, counted from 1.
std::string LabelAt(std::initializer_list<std::string_view> keys, int position,
                    std::string_view otherwise = "") {
  // Position 1 takes the first key. 0, negative numbers and positions behind the last key take
  // `otherwise`, and when that is empty too the result is "" without a lookup.
  const bool isThere = position >= 1 && position <= Size(keys);
  const auto key = isThere ? keys.begin()[position - 1] : otherwise;
  return key.empty() ? "" : LanguagesHelper::GetTranslation(key);
}

}  // namespace

std::string DataUtils::ToLevelString(int level) {
  constexpr std::array kNames = {"Advanced", "Rare", "Hero", "Legendary", "Divine", "Utimate"};
  // The names begin at level 2: 2 gives the first, 7 the last of the six, and 1 or 8 gives
  // "Normal". The range is checked before the cast, which would turn a negative index into a huge
  // one.
  return level >= 2 && level < 2 + Size(kNames) ? kNames[static_cast<std::size_t>(level - 2)]
                                                : "Normal";
}

std::string DataUtils::GetRankName(int rank) {
  return LabelAt({"LBL_COMMON", "LBL_RARE", "LBL_SPECIAL", "LBL_HEROIC", "LBL_LEGENDARY",
                  "LBL_DIVINE", "LBL_ULTIMATE"},
                 rank, "LBL_UNKNOWN");
}

// Red, green and blue as parts of 1. Rank 1 and unknown ranks share the default colour.
Color DataUtils::GetColorByRank(int rank) {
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

std::string DataUtils::ConvertSeasonToString(int season) {
  return LabelAt({"LBL_SPRING_SEASON", "LBL_SUMMER_SEASON", "LBL_FALL_SEASON", "LBL_WINTER_SEASON"},
                 season, "");
}

std::string DataUtils::ConvertSeasonToString(const List<std::int32_t>& seasons) {
  // Goes by the count alone: four entries read as the whole year, whichever they are.
  if (seasons.size() == 4) return LanguagesHelper::GetTranslation("LBL_FOUR_SEASON");
  std::string names;
  for (const int season : seasons) names += ", " + ConvertSeasonToString(season);
  // Each name came with ", " before it, so the first two characters are cut off. The minimum is
  // for an empty list, where substr(2) on an empty string would throw.
  return names.substr(std::min<std::size_t>(names.size(), 2));
}

Color DataUtils::GetColorButton(int kind) {
  constexpr std::array kColors = {"#14358C", "#1DA229", "#576065", "#9D2519", "#905412"};
  // Kinds run from 0 to 4; others get a middle grey.
  if (kind < 0 || kind >= Size(kColors)) return {0.5f, 0.5f, 0.5f};
  return Color::Parse(kColors[static_cast<std::size_t>(kind)]);
}

std::string DataUtils::ParseFactionToName(int faction) {
  return LabelAt({"LBL_FACTION_METAL", "LBL_FACTION_WOOD", "LBL_FACTION_WATER", "LBL_FACTION_FIRE",
                  "LBL_FACTION_EARTH"},
                 faction);
}

std::string DataUtils::GetTitleItemFarmPopupInfo(int farmType) {
  return LabelAt({"LBL_SEED", "LBL_AGRICULTURAL", "LBL_TOOL", "LBL_FOOD"}, farmType);
}

std::string DataUtils::GetItemConsumName(int itemKey) {
  const auto item = DbManager::GetInstance()->GetItemConsumableCopy(itemKey);
  return item ? item->m_NameItem : "";
}

std::string DataUtils::ConvertListPeToDesc(const List<Ptr<PointInfoModel>>& stats) {
  std::string text;
  // Puts a line break between entries but none before the first. A value of 5 gets a plus sign; 0
  // and negative values get just the spaces.
  for (const auto& stat : stats)
    text += (text.empty() ? "" : " \n") + stat->name + (stat->value > 0 ? "   +" : "   ") +
            Decimal(stat->value) + stat->donvi;
  return text;
}

std::string DataUtils::GetDescLock(int statKind, const List<int>& conditions, int trainingLevel,
                                   int trainingMax) {
  // The conditions are pairs of a kind and a value, and the first pair alone decides. An empty or
  // odd list gives no text, which also makes sure that conditions[1] exists.
  if (conditions.empty() || conditions.size() % 2 != 0) return "";
  const int value = conditions[1];
  switch (ConditionType{conditions[0]}) {
    case ConditionType::TUTORIAL_LEVEL:
      return Format(
          " <color=yellow>Newbie Training({0} /{1}) </color> Upgrade Available after Mission "
          "Complete",
          trainingLevel, trainingMax);
    case ConditionType::MAX_POINT: {
      if (statKind != static_cast<int>(StatType::GOLD_STAT) &&
          statKind != static_cast<int>(StatType::LEVEL_STAT))
        return "";
      const auto database = DbManager::GetInstance();
      // The value is a key in goldStatInfos; the entry's pointId then leads to the stat whose name
      // is shown. If either lookup finds nothing, the text is "".
      const auto upgrade = database->goldStatInfos.Find(value);
      const auto stat = upgrade ? database->pointInfos.Find(upgrade->pointId) : nullptr;
      return stat ? Format("Upgrade available at <color=yellow>{0}</color> Max", stat->name) : "";
    }
    case ConditionType::HAS_LEVEL:
      return Format("Upgrade level at <color=yellow>{0}</color> and above", value);
    default:
      return "";
  }
}

ClanRole DataUtils::GetGuildRoleFromServerPosition(int position) {
  // Checked before the cast, so that -1 or 4 becomes NONE and not a role without a name.
  return position >= 0 && position <= 3 ? ClanRole{position} : ClanRole::NONE;
}
int DataUtils::ToGuildServerPositionFromRole(ClanRole role) {
  // A role with a negative number goes out as 0, so turning it back gives the role with number 0.
  return std::max(0, static_cast<int>(role));
}

List<Ptr<UserModel>>& DataUtils::SortOnline(List<Ptr<UserModel>>& users) {
  // Works on the caller's own list and keeps the order within both groups: with b and d online, a
  // b c d becomes b d a c. The entries must not be none.
  std::ranges::stable_partition(users, [](const auto& user) { return user->online; });
  return users;
}
