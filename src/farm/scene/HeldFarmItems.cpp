/*
 * Reads the player's farm items from PlayerInventory, as a list or by key, and trims a description
 * for display.
 */
#include "farm/scene/HeldFarmItems.h"

#include <algorithm>

#include "model/PlayerInventory.h"

List<Ptr<ItemFarmModel>> HeldFarmItems(ItemFarmType type, ItemFarmToolType tool) {
  const auto& inventory = PlayerInventory::Instance();
  // When a tool is given, type plays no part and the inventory's order stays.
  if (tool != ItemFarmToolType::NONE)
    return inventory.GetListItemFarmToolByTypeTool(static_cast<int>(tool));
  const auto held = inventory.GetListItemFarmModelByType(static_cast<int>(type));
  if (!held) return {};
  if (type == ItemFarmType::SEED)
    std::ranges::stable_sort(*held, {}, [](const Ptr<ItemFarmModel>& seed) {
      // Growing time decides and rank breaks ties: (30, 2) comes before (60, 1), and (30, 1)
      // before both.
      return std::pair(seed.As<ItemSeedModel>()->m_TimeAdult, seed->m_Rank);
    });
  return *held;
}

Ptr<ItemFarmModel> HeldFarmItem(ItemFarmType type, std::int32_t itemKey) {
  const auto item =
      PlayerInventory::Instance().GetItemFarmByTypeKey(static_cast<int>(type), itemKey);
  // An entry can remain with number 0, which counts as not held.
  return item && item->m_Number > 0 ? item : nullptr;
}

std::string TextAbout(const ItemFarmModel& item) {
  std::string text = item.GetMultiDesc();
  return text.starts_with('\n') ? text.substr(1) : text;
}
