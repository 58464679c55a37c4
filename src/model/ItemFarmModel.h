#pragma once
#include "model/ItemsModel.h"

namespace engine {
class Sprite;
}

// What the farm grows, uses and shows.
struct ItemFarmModel : ItemOf<ItemFarmModel> {
  ItemType m_ItemType = ItemType::ITEM_MATERIAL;
  std::int32_t m_Level = -1;
  RankType m_Rank = RankType::NULL_;
  std::int64_t m_SellPrice = -1;
  ItemFarmType m_TypeFarm = ItemFarmType::NONE;
  bool m_Selected = false;

  // So many of a kind, with all that its table tells; none when the table has no such key.
  static Ptr<ItemFarmModel> Held(ItemFarmType type, std::int32_t itemKey, std::int64_t number);
  virtual std::string GetMultiDesc() const { return m_ItemDesc; }
  Ptr<Sprite> GetImage() const;

  DESCRIBED
};

// Seeds and saplings.
struct ItemSeedModel : ItemOf<ItemSeedModel, ItemFarmModel> {
  SharedList<std::int32_t> m_Season;
  std::int32_t m_Watering = -1;
  std::int32_t m_TimeAdult = -1;  // minutes
  std::int64_t m_Quantity = -1;
  bool isTree = false;
  SharedList<std::int64_t> price;
  SharedList<std::int32_t> data;
  std::int32_t m_LevelRequire = 0;

  ItemSeedModel() { m_TypeFarm = ItemFarmType::SEED; }
  std::string GetMultiDesc() const override;

  DESCRIBED
};

// What was harvested.
struct ItemAgricultualModel : ItemOf<ItemAgricultualModel, ItemFarmModel> {
  ItemAgricultualModel() { m_TypeFarm = ItemFarmType::AGRICULTUAL; }

  DESCRIBED
};

struct ItemFarmToolModel : ItemOf<ItemFarmToolModel, ItemFarmModel> {
  ItemFarmToolType m_ToolType = ItemFarmToolType::NONE;
  ItemFarmToolTypeUse m_ToolTypeUse = ItemFarmToolTypeUse::NONE;
  std::int32_t m_ToolTypeUseValue = -1;

  ItemFarmToolModel() { m_TypeFarm = ItemFarmType::TOOL; }

  DESCRIBED
};

struct ItemFarmFoodModel : ItemOf<ItemFarmFoodModel, ItemFarmModel> {
  SharedList<std::int32_t> m_LstLongMaterial;
  std::int32_t m_FeeGold = -1;
  SharedList<std::int32_t> m_Data;

  ItemFarmFoodModel() { m_TypeFarm = ItemFarmType::FOOD; }

  DESCRIBED
};

struct FarmDecoModel : ItemOf<FarmDecoModel, ItemFarmModel> {
  SharedList<std::int64_t> price;
  SharedList<float> data;  // per cent: less growing time, more harvest, more experience

  FarmDecoModel() { m_TypeFarm = ItemFarmType::DECO; }
  std::string GetMultiDesc() const override;

  DESCRIBED
};
