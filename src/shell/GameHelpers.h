#pragma once
// What screens ask of lists of items, tables and prices.
#include "config/TableRecords.h"
#include "model/ItemEquipmentModel.h"
#include "model/ItemWeapon.h"
#include "model/WeaponModel.h"

struct StatEntity;

class CollectionItemHelper {
 public:
  static void SortListEquipment(List<Ptr<ItemEquipmentModel>>& items);  // the best rank first
  static Ptr<ItemWeapon> FindItemWeaponInInventory(int weaponId);       // or none
  static Ptr<WeaponModel> FindWeaponModel(int weaponId);                // the table's row, or none
  // The list's own model or a copy; none when it holds no such.
  template <class T>
  static Ptr<T> GetItemByKey(const List<Ptr<T>>& items, int itemKey, bool isCopy) {
    for (const auto& item : items)
      if (item->m_ItemKey == itemKey) return isCopy ? CloneOf(item) : item;
    return nullptr;
  }
};

class DBHelper {
 public:
  // Pairs of an enemy and its number, as a JSON list.
  static List<CfgEnemy> ParseEnemys(std::string_view text);
  static std::string GetNameEnemy(const List<CfgEnemy>& enemies);
};

class GuiUtil {
 public:
  static void CopyToClipboard(std::string_view text);
};

class LogicHelper {
 public:
  // Calls at once and then at each interval, until the duration is over.
  static Routine UpdateByTime(Component* owner, float interval, float duration,
                              std::function<void()> callback);
};

class MathUtil {
 public:
  // Gold that so many further levels of a stat cost; at least 1.
  static std::int64_t GetGoldUpgrade(const StatEntity& stat, int levels);
};
