/*
 * Parses a preview into items and returns the first; a leading number of 0 or less gives null
 * unparsed.
 */
#include "shop/FirstItem.h"

#include "model/BonusModel.h"

Ptr<ItemsModel> FirstItem(const List<std::int64_t>& preview) {
  if (preview.empty() || preview[0] <= 0) return nullptr;
  const auto items = BonusModel::ParseBonusPreview(preview)->ToListItemsModelObject(false);
  return items.empty() ? nullptr : items[0];
}
