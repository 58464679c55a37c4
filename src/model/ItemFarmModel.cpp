#include "model/ItemFarmModel.h"

DESCRIBE_RECORD(ItemFarmModel, ItemsModel, m_ItemType, m_Level, m_Rank, m_SellPrice, m_TypeFarm,
                m_Selected)
DESCRIBE_RECORD(ItemSeedModel, ItemFarmModel, m_Season, m_Watering, m_TimeAdult, m_Quantity, isTree,
                price, data, m_LevelRequire)
DESCRIBE_RECORD(ItemAgricultualModel, ItemFarmModel)
DESCRIBE_RECORD(ItemFarmToolModel, ItemFarmModel, m_ToolType, m_ToolTypeUse, m_ToolTypeUseValue)
DESCRIBE_RECORD(ItemFarmFoodModel, ItemFarmModel, m_LstLongMaterial, m_FeeGold, m_Data)
DESCRIBE_RECORD(FarmDecoModel, ItemFarmModel, price, data)
