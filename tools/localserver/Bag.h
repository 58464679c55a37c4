#pragma once
#include "localserver/Items.h"
#include "localserver/Player.h"

// The bag has a limited number of places for items, equipment and pieces.
inline const List<std::int64_t> kMostSlots{130, 100, 70};
// What the last places of each tab cost, in gems.
List<std::int64_t> SlotPrices();
constexpr int kMostUsed = 99;  // items at once

// What is eaten or drunk for half an hour, by its item.
enum class Boost { RAGE = Items::kFirstBoost, PROTECTION, LUCK, GOLD, EXPERIENCE };
bool IsBoosted(Player& player, Boost boost);
constexpr int kMealPerCent = 20;  // more luck, gold or experience

// Works out the stats anew, and answers them with what the hero in use wears.
ListCommonVector Wear(Player& player);
// Of a reward in the preview form.
List<List<std::int64_t>> EntriesOf(const List<std::int64_t>& reward);
