// The weapon screen of somebody who owns them all, when there are many.
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/PlayerInventory.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

constexpr int kWeapons = 300, kOfARow = 5;

void OwnManyWeapons() {
  SignIn();
  const auto& db = DbManager::GetInstance();
  List<PbUserWeapon> held;
  for (int id = 1; id <= kWeapons; ++id) {
    // Rows that the sample game already has stay as they are, and only the missing ids are filled
    // in. Rows 1 of both tables must exist, as they are the pattern for the rest.
    if (!db->m_ListWeapon.Find(id)) {
      const auto row = db->m_ListWeapon.Find(1)->Clone();
      row->id = id;
      db->m_ListWeapon.Add(row);
    }
    // Each fifth weapon closes a row: id 10 gives row 2 with the weapons 6 to 10. In all, 300
    // weapons make 60 rows.
    if (id % kOfARow == 0 && !db->listComboWeapon.Find(id / kOfARow)) {
      const auto row = db->listComboWeapon.Find(1)->Clone();
      row->id = id / kOfARow;
      row->weapons = {id - 4, id - 3, id - 2, id - 1, id};
      db->listComboWeapon.Add(row);
    }
    auto& weapon = held.emplace_back();
    weapon.id = id;
    weapon.level = 1;
  }
  auto& inventory = PlayerInventory::Instance();
  // All weapons are held before the screen opens, so that it shows each of them as owned.
  inventory.SetWeaponCache(held);
  inventory.GetListWeapon();
}

void OpeningTheWeapons(benchmark::State& state) {
  OwnManyWeapons();
  EnterTown();
  for (auto _ : state) {
    const auto screen = Screens::PopupWeapon();
    World::Step(1.0 / 60);
    // Drawing is part of the opening, so the time runs until the first picture.
    Screen::Draw();
    state.PauseTiming();
    // Taken away off the clock, so that the next iteration opens the screen from nothing.
    DestroyNow(&screen->gameObject());
    World::Step(0);
    state.ResumeTiming();
  }
  Bound(state, 16e-3, SlownessOfDrawing());
}
BENCHMARK(OpeningTheWeapons)->Unit(benchmark::kMillisecond);

}  // namespace
