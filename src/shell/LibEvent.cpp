/*
 * Flattens the items of all rewards into one list before filling the container, since a fill
 * replaces what was there.
 */
#include "shell/LibEvent.h"

#include "model/BonusModel.h"
#include "shell/Utils.h"

void LibEvent::ShowListGameItem(const List<Ptr<BonusModel>>& rewards, GameObject* container,
                                bool activeBG) {
  List<Ptr<Record>> items;
  for (const auto& reward : rewards)
    for (const auto& item : reward->ToListModelObject(false)) items.push_back(item);
  Utils::FillListItemModelToListGameItem(items, container, 1, false, activeBG);
}
