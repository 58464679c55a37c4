#pragma once
#include "base/LanguagesHelper.h"
#include "model/PlayerInventory.h"
#include "tests/support/ScreenTest.h"

// The smith's screens, as the player handles them.
class SmithTest : public ScreenTest {
 protected:
  static bool Shows(std::string_view name) { return engine::FindObject(name) != nullptr; }
  // Taps the cell of the grid, as lists call their cells by their place.
  static void Tap(int place) {
    Press("item_" + Decimal(place));
    Wait(0.1);
  }
  static std::string Rate(std::string_view rate) {
    return Label("LBL_SUCCESS_RATE") + " " + std::string(rate);
  }

  static inline PlayerInventory& bag = PlayerInventory::Instance();
};
