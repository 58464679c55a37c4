#pragma once
#include "model/ItemFarmModel.h"

// What the player holds of a kind, tools of one use only. Seeds that grow fast come first.
List<Ptr<ItemFarmModel>> HeldFarmItems(ItemFarmType type,
                                       ItemFarmToolType tool = ItemFarmToolType::NONE);
// None when there is none left.
Ptr<ItemFarmModel> HeldFarmItem(ItemFarmType type, std::int32_t itemKey);
// Without the free line that some descriptions begin with.
std::string TextAbout(const ItemFarmModel& item);
