#pragma once
#include "engine/Use.h"

struct ShopModel : Record {
  std::int32_t shopId = 0;
  std::int32_t enable = 1;
  std::string name;
  List<std::int32_t> subTab;
  List<std::string> tabNames;
};

struct ShopItemModel : Record {
  std::int32_t id = 0;
  std::int32_t shopId = 0;
  std::int32_t tab = 0;
  List<std::int64_t> items;      // a reward list
  List<std::int64_t> bonusItem;  // a reward list
  std::string imageItem;
  List<std::int64_t> price;
  std::int32_t stock = 0;
  std::int32_t itemOrder = 0;
  std::string name;
  List<std::string> desc;
  List<std::int32_t> typeShow;
  std::int32_t timeRefresh = 0;
  List<std::int32_t> conditions;  // kind, value, kind, value...

  // Why the goods cannot be had yet, or "".
  std::string isOpen() const;
  List<std::int64_t> GetAllBonus() const;
};
