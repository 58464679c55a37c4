#pragma once
#include <algorithm>

#include "engine/Use.h"
#include "model/EnumType.h"

// What can be collected stands above what goes on, and what is done below; the rest comes first.
// Equal ones keep their order.
template <class Quest>
void SortByStatus(List<Ptr<Quest>>& quests, StatusType Quest::*status) {
  std::ranges::stable_sort(quests, {}, [status](const Ptr<Quest>& quest) {
    switch ((*quest).*status) {
      case StatusType::CAN_COLLECT:
        return 1;
      case StatusType::INPROGRESS:
        return 5;
      case StatusType::DONE:
        return 10;
      default:
        return 0;
    }
  });
}
