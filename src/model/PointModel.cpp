/*
 * Turns a stat line into text for the screen. InfoOf looks up how the stat is called and ValueText
 * writes sign, number and unit; the public methods differ only in which of these parts they join
 * and in the sign. A line without a known stat gives an empty text instead of failing.
 */
#include "model/PointModel.h"

#include <cmath>

#include "base/DataUtils.h"
#include "config/DbManager.h"
#include "model/Point.h"

DESCRIBE_RECORD(PointModel, void, idRes, point, value)
DESCRIBE_RECORD(PointData, void, m_Faction, m_Class, m_LstPoint)
DESCRIBE_RECORD(PointInfoModel, void, id, name, value, donvi, desc, iconId)
DESCRIBE_RECORD(GoldStatModel, void, id, pointId, pointPerLevel)
DESCRIBE_RECORD(LevelStatModel, void, id, pointId, pointPerLevel)

namespace {

Ptr<PointInfoModel> InfoOf(const PointModel& line) {
  // A negative index is turned away before the table is asked. Callers must test for null, since
  // the table may lack the stat as well.
  return line.point < 0 ? nullptr : DbManager::GetInstance()->pointInfos.Find(line.point);
}

// A lower cooldown and less damage taken are gains.
std::string ValueText(const PointModel& line, const PointInfoModel& info, bool isPlus) {
  // For these two stats the sign flips: a cooldown line of 1250 with unit % reads " -12.5%", where
  // others read " +12.5%".
  const bool isLess = info.id == Point::COOLDOWN || info.id == Point::RECEIVED_DAMAGE;
  // The mark is handled here too, so the text is right whether or not ClearMarks has run.
  const std::string unit = info.donvi == "l" ? "" : info.donvi;
  // Single precision decides what is a half: 1.15 shows as 1.1, 1.25 as 1.2.
  const float value = static_cast<float>(line.value) / 100;
  return (isPlus != isLess ? " +" : " -") + Decimal(RoundEven(value, 1)) + unit;
}

}  // namespace

void PointInfoModel::ClearMarks() {
  if (desc == "n") desc.clear();
  if (donvi == "l") donvi.clear();
}

std::string PointModel::GetPointName() const {
  const auto info = InfoOf(*this);
  return info ? info->name : "";
}

std::string PointModel::GetPointDesc() const {
  const auto info = InfoOf(*this);
  return info ? info->name + ValueText(*this, *info, true) : "";
}

std::string PointModel::GetPointDescMinus() const {
  const auto info = InfoOf(*this);
  return info ? info->name + ValueText(*this, *info, false) : "";
}

std::string PointModel::GetPointDescOnlyValue() const {
  const auto info = InfoOf(*this);
  return info ? ValueText(*this, *info, true) : "";
}

std::string PointModel::GetColorHexByRank(int rank) {
  static constexpr char kDigits[] = "0123456789ABCDEF";
  const Color color = DataUtils::GetColorByRank(rank);
  std::string text = "#";
  for (const float part : {color.r, color.g, color.b}) {
    // Clamping keeps each part within two hex digits: 0.5 gives 127.5, rounded to 128 and written
    // as "80".
    const auto byte = static_cast<unsigned>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
    text += {kDigits[byte >> 4], kDigits[byte & 15]};
  }
  return text;
}
