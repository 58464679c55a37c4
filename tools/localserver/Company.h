#pragma once
#include "localserver/Realm.h"

// The people of the sample game, for the features in which they meet.

constexpr double kSecondsToThink = 2;  // before a companion answers

Player& Person(Realm& realm, std::int64_t id);  // a Refusal where there is none
// Of the companions, while nobody signs in as one: they answer by themselves.
bool IsCompanion(const Player& player);
bool IsOnline(const Player& player);
// What somebody tells of himself; companions greet each reader in his language.
std::string IntroOf(const Player& player, const Player& reader);
// By another one: with all that, and the ranks.
PbUser Seen(Realm& realm, const Player& player, const Player& reader);
std::int64_t ClanOf(const Player& player);  // 0: none
