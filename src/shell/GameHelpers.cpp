/*
 * Looks up weapons and enemies, sorts equipment, works out upgrade prices and runs a callback at
 * intervals. The functions are static and keep nothing between calls: what they know comes from
 * their arguments, PlayerInventory and the tables of DbManager. A lookup that finds no row gives
 * none or leaves the entry out.
 */
#include "shell/GameHelpers.h"

#include <algorithm>

#include "config/DbManager.h"
#include "engine/Log.h"
#include "engine/Stores.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "shell/Utils.h"

void CollectionItemHelper::SortListEquipment(List<Ptr<ItemEquipmentModel>>& items) {
  // Stable, so items of equal rank keep their order. No entry may be null.
  std::ranges::stable_sort(items, std::greater(), [](const auto& item) { return item->m_Rank; });
}

Ptr<ItemWeapon> CollectionItemHelper::FindItemWeaponInInventory(int weaponId) {
  return First(PlayerInventory::Instance().GetListWeapon(), &ItemWeapon::m_Id, weaponId);
}

Ptr<WeaponModel> CollectionItemHelper::FindWeaponModel(int weaponId) {
  return DbManager::GetInstance()->m_ListWeapon.Find(weaponId);
}

List<CfgEnemy> DBHelper::ParseEnemys(std::string_view text) {
  const auto numbers = Utils::StringToList<std::int32_t>(text);
  List<CfgEnemy> enemies;
  // A last number without a partner is dropped: 5, 2, 7 gives only the pair 5, 2.
  for (int i = 0; i + 1 < Size(numbers); i += 2) enemies.push_back({numbers[i], numbers[i + 1]});
  return enemies;
}

std::string DBHelper::GetNameEnemy(const List<CfgEnemy>& enemies) {
  std::string names;
  for (const CfgEnemy& entry : enemies)
    if (const auto enemy = DbManager::GetInstance()->GetEnemyById(entry.id))
      names += (names.empty() ? "" : ", ") + enemy->name;
  return names;
}

void GuiUtil::CopyToClipboard(std::string_view text) { Device::CopyText(text); }

Routine LogicHelper::UpdateByTime(Component*, float interval, float duration,
                                  std::function<void()> callback) {
  // Only a message: the run goes on a frame later. An interval of 5 with a duration of 2 gives a
  // count of 0, hence a single call.
  if (interval > duration) {
    Log::Error("Có vẻ thời gian nhập vào không hợp lệ");
    co_await NextFrame();
  }
  // The call at the start comes on top of the count: interval 1 and duration 3.5 give 3, so four
  // calls, at 0, 1, 2 and 3 seconds. An interval of 0 isn't divided by and gives one call.
  const int count = interval > 0 ? Truncate(duration / interval) : 0;
  for (int i = 0; i <= count; ++i) {
    if (i > 0) co_await Seconds(interval);
    CallCopy(callback);
  }
}

std::int64_t MathUtil::GetGoldUpgrade(const StatEntity& stat, int levels) {
  const auto& f = stat.formular;
  const int last = std::min(stat.level + std::int64_t{levels}, std::int64_t{stat.maxLevel});
  std::int64_t price = 0;
  // Begins with the level after the present one. For f = 2, 3, 10, two levels up from level 1 cost
  // 8 + 6 + 10 = 24 and 18 + 9 + 10 = 37, together 61. Fractions are cut off level by level, not
  // from the sum.
  for (int level = stat.level + 1; level <= last; ++level) {
    const auto a = static_cast<float>(level);
    price += static_cast<std::int64_t>(f[2] + (f[0] * (a * a) + f[1] * a));
  }
  // At the highest level the loop doesn't run and the sum is 0, which becomes 1.
  return std::max<std::int64_t>(price, 1);
}
