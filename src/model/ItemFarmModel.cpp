/*
 * Makes farm items from their tables and writes their descriptions. Held picks the table by the
 * item's type and hands back a copy behind an ItemFarmModel pointer; GetMultiDesc is virtual, so
 * seeds and decorations still give their own text through it.
 */
#include "model/ItemFarmModel.h"

#include "base/DataUtils.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "base/SharedUtils.h"
#include "base/TimeUtils.h"
#include "config/DbManager.h"

DESCRIBE_RECORD(ItemFarmModel, ItemsModel, m_ItemType, m_Level, m_Rank, m_SellPrice, m_TypeFarm,
                m_Selected)
DESCRIBE_RECORD(ItemSeedModel, ItemFarmModel, m_Season, m_Watering, m_TimeAdult, m_Quantity, isTree,
                price, data, m_LevelRequire)
DESCRIBE_RECORD(ItemAgricultualModel, ItemFarmModel)
DESCRIBE_RECORD(ItemFarmToolModel, ItemFarmModel, m_ToolType, m_ToolTypeUse, m_ToolTypeUseValue)
DESCRIBE_RECORD(ItemFarmFoodModel, ItemFarmModel, m_LstLongMaterial, m_FeeGold, m_Data)
DESCRIBE_RECORD(FarmDecoModel, ItemFarmModel, price, data)

Ptr<ItemFarmModel> ItemFarmModel::Held(ItemFarmType type, std::int32_t itemKey,
                                       std::int64_t number) {
  const auto db = DbManager::GetInstance();
  Ptr<ItemFarmModel> item;
  switch (type) {
    case ItemFarmType::SEED:
      // The row is cloned because the number is written into the item below; without the copy, one
      // holding's count would end up in the table. The clone is shallow, so its lists are still
      // the table's and must not be changed through it.
      item = CloneOf(db->GetItemSeedByKey(itemKey));
      break;
    case ItemFarmType::AGRICULTUAL:
      item = CloneOf(db->GetItemAgricultualByKey(itemKey));
      break;
    case ItemFarmType::TOOL:
      item = CloneOf(db->GetItemFarmToolByKey(itemKey));
      break;
    case ItemFarmType::FOOD:
      item = CloneOf(db->GetItemFarmFoodByKey(itemKey));
      break;
    default:
      // Decorations and NONE end here, so a caller has to expect null for them as well as for an
      // unknown key.
      return nullptr;
  }
  if (item) item->m_Number = number;
  return item;
}

Ptr<Sprite> ItemFarmModel::GetImage() const {
  return ResourceHelper::LoadItemFarm(m_ItemKey, static_cast<int>(m_TypeFarm));
}

std::string ItemSeedModel::GetMultiDesc() const {
  const auto line = [](std::string_view key, const std::string& value) {
    return "\n " + Label(key) + ": " + value;
  };
  // The rank's number serves both the colour and the name, so the two agree.
  const int rank = static_cast<int>(m_Rank);
  return line("LBL_PRODUCTIVITY", Decimal(m_Quantity)) +
         line("LBL_TIME_TO_GROW_UP", TimeUtils::FormatHourMinFromMin(m_TimeAdult)) +
         line("LBL_SUITABLE_SEASON", DataUtils::ConvertSeasonToString(*m_Season)) +
         line("LBL_QUALITY", "<color=" + PointModel::GetColorHexByRank(rank) + ">" +
                                 DataUtils::GetRankName(rank) + "</color>");
}

std::string FarmDecoModel::GetMultiDesc() const {
  // The order is that of the entries in data: time, harvest, experience.
  static constexpr std::pair<const char*, const char*> kEffects[] = {
      {"LBL_REDUCE", "LBL_TIME"},
      {"LBL_INCREASE", "LBL_PRODUCTIVITY"},
      {"LBL_INCREASE", "LBL_EXPERIENCE"}};
  std::string text = m_ItemDesc;
  for (int i = 0; i < 3; ++i) {
    const float value = SharedUtils::GetListValue(*data, i);
    // Effects of zero or less get no line: {10, 0, 5} gives one for time and one for experience,
    // both after the item's own description.
    if (value <= 0) continue;
    const auto& [label, noun] = kEffects[i];
    text += "- " + Label(label) + " " + Decimal(value) + "% " + Label(noun) + "\n";
  }
  return text;
}
