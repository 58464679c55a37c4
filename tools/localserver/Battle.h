#pragma once
#include "localserver/Fight.h"
#include "localserver/Realm.h"
#include "proto/ArenaMessages.h"

// How a fight has ended.
struct Outcome {
  bool isWon = false;
  int seconds = 0;
  double damage = 0;  // the part of the opponents' health that was taken
  int fallen = 0, opponents = 1;
  int standing = 1;  // own heroes
};
// What follows from it for the player, once, and answers what he is shown, if anything.
using Ended = std::function<std::optional<PbEndGame>(const Outcome&)>;

inline constexpr double kIntro = 2.5;   // seconds in which the player sees a boss
inline constexpr int kPotionPause = 8;  // seconds between two potions of a slot

struct Challenge {
  List<std::int64_t> monsters;
  std::int64_t power = 0;  // for whom they are usual opponents
  int atOnce = 1;
  double intro = 0;        // seconds before anybody acts
  double seconds = 21;     // that they keep him busy
  double wounds = 0;       // the part of their health that is gone from the start
  bool isEndless = false;  // they come again, and nobody falls for good
  bool isNext = false;     // follows a hunt in the same room, which stays open
};
// All levels of the gods are one ladder: one god after the other as their doors open, then the next
// level.
Challenge GodAt(const Json& god, std::int64_t level);
// On a floor of the tower. Who has just got in beats the first on automatic, and by walking who has
// the best of everything the last.
Challenge GuardsOf(int floor);
// A fight in the player's present room.
void Contest(Realm& realm, Player& player, const Challenge& opponents, Ended ended);
// Two teams that fight by themselves.
struct Team {
  List<Fighter> heroes;
  std::optional<Fighter> pet;
};
void Contest(Realm& realm, Player& player, const Team& own, const Team& others, Ended ended);
// Hears of each monster that has fallen, and answers what the player reads then.
using Spoils = std::function<std::string(std::int64_t monster)>;
// Endless.
void Hunt(Realm& realm, Player& player, Challenge opponents, Spoils spoils);

// As if the player had chosen it.
void SetAutoMode(Realm& realm, Player& player, std::int64_t mode);

// What the client is told of a fight's end, but for the reward.
PbEndGame EndOf(const Outcome& outcome, PopupType popup, std::string battleKey);
