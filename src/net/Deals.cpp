/*
 * Finds the group that a command belongs to, reads rewards out of replies and tells which events
 * end a deal. RewardIn goes through Find to the group's own reader.
 */
#include "net/Deals.h"

#include <algorithm>

const Deals::Group* Deals::Find(int id) {
  const auto* group = std::ranges::find_if(kGroups, [id](const Group& candidate) {
    return std::ranges::find(candidate.commands, id) != candidate.commands.end();
  });
  return group == std::end(kGroups) ? nullptr : group;
}

Deals::Reward Deals::RewardIn(int event, const Bytes& data) {
  const Group* group = Find(event);
  // An unknown event, or a group without a reader, gives an empty reward.
  return group && group->rewardIn ? group->rewardIn(data) : Reward();
}

bool Deals::Ends(int event, int deal) {
  switch (event) {
    case BONUS_TOAST_2:
      return deal == FARM_SELL_ITEM_ALL || deal == FARM_SELL_ONE_ANY;
    case INIT_MAP:
      return deal == INIT_MAP_BY_TYPE_ID || deal == INIT_BACK_HOME || deal == TELEPORT;
    default:
      return false;
  }
}

Deals::Reward Deals::Rest(const Reward& values, int first) {
  // From 5, 6, 7 with first 1 this keeps 6, 7; a first past the end gives nothing.
  return first < Size(values) ? Reward(values.begin() + first, values.end()) : Reward();
}

Deals::Reward Deals::InAllRows(const Bytes& data) {
  Reward all;
  for (const auto& row : Parse(data, &ListCommonVector::aVector).aVector)
    all.insert(all.end(), row.aLong.begin(), row.aLong.end());
  return all;
}

Deals::Reward Deals::InLongList(const Bytes& data) {
  const Reward values = InList(data);
  // A single value doesn't count as a reward.
  return Size(values) > 1 ? values : Reward();
}
