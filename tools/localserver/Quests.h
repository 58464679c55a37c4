#pragma once
#include <map>

// How far a player has come with the main quests.
struct MainQuest {
  int number = 1;             // the present one
  std::map<int, int> counts;  // by number; some count before they come

  // Whether it is the present one, and nothing is done for it yet.
  bool IsFresh(int quest) { return number == quest && counts[quest] == 0; }
};
