// The smith of somebody who owns a lot.
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/PlayerInventory.h"
#include "shell/Screens.h"
#include "ui/items/ItemLooks.h"

namespace {

constexpr int kPieces = 300;
constexpr float kFrame = 1.0f / 60;

void OpenSmithy() {
  SignIn();
  List<Ptr<ItemEquipmentModel>> pieces;
  for (int id = 1; id <= kPieces; ++id) {
    // Each piece is a copy of row 1 of its own, as its id and level are written just below.
    const auto piece = pieces.emplace_back(DbManager::GetInstance()->GetItemEquipmentCopy(1));
    piece->m_Id = id;
    piece->m_Level = 0;
    piece->UpdatePoint({-1, 10, 10'000});
  }
  // The inventory is filled before the popup opens, so that the popup finds all 300 pieces.
  PlayerInventory::Instance().SetItemEquipmentModels(pieces);
  EnterTown();
  Screens::PopupUpgradeEquipment();
  // A second of game time for the popup to open, so that the clicks do not fall into its opening.
  for (int i = 0; i < 60; ++i) World::Step(kFrame);
}

void PieceChosenAtTheSmith(benchmark::State& state) {
  OpenSmithy();
  // Odd turns click item_1 and even ones item_0, so each click chooses another piece than the one
  // before. Clicking the same row again might leave nothing to do.
  int turn = 0;
  for (auto _ : state)
    FindObject(++turn % 2 == 0 ? "item_0" : "item_1")
        ->GetComponent<ItemEquipmentUI>()
        ->OnItemClick();
  Bound(state, 2e-3);
}
BENCHMARK(PieceChosenAtTheSmith)->Unit(benchmark::kMillisecond);

}  // namespace
