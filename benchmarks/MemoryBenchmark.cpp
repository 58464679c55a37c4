// What the client takes of a phone's memory.
#include <chrono>
#include <cmath>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "benchmarks/Bound.h"
#include "benchmarks/NewClient.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "shell/BasePopup.h"
#include "shell/Screens.h"

namespace {

// Each is opened in turn by PlayForAnHour.
constexpr const Route<>* kScreens[] = {&Screens::PopupAchievementMain,
                                       &Screens::PopupBag,
                                       &Screens::PopupBuyGold,
                                       &Screens::PopupClanDynamic,
                                       &Screens::PopupClanHall,
                                       &Screens::PopupClanMember,
                                       &Screens::PopupClanQuest,
                                       &Screens::PopupClanSkill,
                                       &Screens::PopupCreateEquipment,
                                       &Screens::PopupEvent14Days,
                                       &Screens::PopupFarmQuest,
                                       &Screens::PopupFriend,
                                       &Screens::PopupHomeQuest,
                                       &Screens::PopupIAPProduct,
                                       &Screens::PopupLuckySpin,
                                       &Screens::PopupListMonsterAndPet,
                                       &Screens::PopupMail,
                                       &Screens::PopupMinimap,
                                       &Screens::PopupPetHunt,
                                       &Screens::PopupSearchListClan,
                                       &Screens::PopupStats,
                                       &Screens::PopupSummon,
                                       &Screens::PopupTower,
                                       &Screens::PopupUpgradeEquipment,
                                       &Screens::PopupWeapon,
                                       &Screens::PopupWeaponCompose,
                                       &Screens::PopupWeaponPractice,
                                       &Screens::PopupWeaponUpgrade,
                                       &Screens::PopupWorldCampaign};

// The game moves on by a sixtieth of a second in each frame, but the wait is only 3 ms, so that a
// long visit passes quickly.
void Play(int frames) {
  for (; frames > 0; --frames) {
    World::Step(1.0f / 60);
    Screen::Draw();
    // Pictures are drawn aside meanwhile.
    std::this_thread::sleep_for(std::chrono::milliseconds(3));
  }
}

// Everywhere three times: by then the room for pictures has been filled and emptied.
void PlayForAnHour() {
  // A round has 29 screens of 30 frames and five scenes of 60, together 1170 frames. Three rounds
  // are 3510, not quite a minute of game time.
  for (int round = 0; round < 3; ++round) {
    for (const Route<>* screen : kScreens) {
      const auto popup = (*screen)();
      Play(30);
      // A route may bring no popup. One that came is closed before the next opens, so that they
      // don't pile up.
      if (popup) popup->ClosePopupNotEffect();
    }
    // The town comes last, so that the next round opens its screens there again.
    for (const char* scene :
         {"HomeScene2", "FarmScene", "BaseCampScene", "BossScene", "HomeScene"}) {
      World::LoadScene(scene);
      Play(60);
    }
  }
}

// Resident memory at its most, with that of the server, which takes little.
double MegabytesAtMost() {
  // Linux keeps this peak itself, so nobody has to sample during play. The line gives kilobytes
  // after six characters of label: 204800 becomes 204.8. Without such a line the answer is NAN.
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);)
    if (line.starts_with("VmHWM:")) return std::atof(line.c_str() + 6) / 1000;
  return NAN;
}

void Megabytes(benchmark::State& state, const char* time, double bound) {
  // The peak of a process never falls, so each figure needs a new one; here it would hold whatever
  // other benchmarks had used. The bound is in megabytes, with no slowness, as a slow machine
  // needs no more memory.
  for (auto _ : state) Figure(state, InNewClient("memory", time), bound);
}
BENCHMARK_CAPTURE(Megabytes, InTheTown, "town", 200)->Iterations(1);
BENCHMARK_CAPTURE(Megabytes, AfterAnHour, "hour", 350)->Iterations(1);

}  // namespace

// Expects that the player is signed in already. Both figures begin with a second in the town; any
// word but "hour" stops there.
double Memory(std::string_view time) {
  EnterTown();
  Play(60);
  if (time == "hour") PlayForAnHour();
  return MegabytesAtMost();
}
