/*
 * Checks an item's conditions against the current player and joins its two reward lists.
 */
#include "model/ShopModel.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "model/UserModel.h"

std::string ShopItemModel::isOpen() const {
  enum Kind { LEVEL = 3, VIP_LEVEL = 4 };
  const auto& user = GameContext::Instance().mUser;
  const auto unmet = [](std::string_view key, int value) { return Format(Label(key), value); };
  // Steps by pairs; a last kind without a value is ignored, as are unknown kinds. The first unmet
  // condition decides the text.
  for (int i = 0; i + 1 < Size(conditions); i += 2) {
    const int value = conditions[i + 1];
    if (conditions[i] == LEVEL && user->level < value)
      return unmet("MSG_REQUIRE_MINIMUM_LEVEL", value);
    if (conditions[i] == VIP_LEVEL && user->levelVip < value)
      return unmet("MSG_REQUIRE_MINIMUM_VIP_LEVEL", value);
  }
  return "";
}

List<std::int64_t> ShopItemModel::GetAllBonus() const {
  // Works on a copy, so the item's own list does not grow with each call.
  List<std::int64_t> all = items;
  all.insert(all.end(), bonusItem.begin(), bonusItem.end());
  SharedUtils::PrintList(all, false);
  return all;
}
