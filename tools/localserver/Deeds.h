#pragma once
#include "localserver/Realm.h"

// What players do that quests and achievements count. Of fights, only those won.
enum class Deed {
  LOGIN,
  MONSTER,
  SUMMON,
  TOWER,
  ARENA,
  HARVEST,
  ORDER,
  UPGRADE_EQUIPMENT,
  GOD,
  SPIN,
  CARE,
  BALL,
  GIFT,
  PURCHASE,
  UPGRADE_WEAPON,
  COMBINE,
  PLANT
};

struct Deeds {
  std::map<Deed, std::int64_t> done;  // all in all
};

// Tells of each deed, and how often it was done; Deeds has it by then.
void WhenDone(Realm& realm, const std::function<void(Player&, Deed, std::int64_t times)>& tell);

// Of the reward for so many deeds or points.
StatusType StatusOf(bool isTaken, std::int64_t count, std::int64_t needed);

std::int64_t PetsOf(Player& player);  // without monsters
