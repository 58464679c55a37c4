// The game client. What it keeps lies in the player's folder of the system.
#include <SDL_filesystem.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>
#include <memory>
#include <thread>

#include "boot/DeepLink.h"
#include "engine/Bundles.h"
#include "engine/Graphics.h"
#include "engine/Log.h"
#include "engine/Stores.h"
#include "engine/Use.h"
#include "engine/World.h"

namespace {

constexpr std::string_view kTitle = "Kaivern";
constexpr std::chrono::milliseconds kFrame(16);  // shorter than the screen's, which sets the pace
constexpr double kLongestFrame = 0.1;            // seconds; the game stands still for the rest

std::string HomeFolder() {
  const std::unique_ptr<char, void (*)(void*)> path(SDL_GetPrefPath("", "kaivern"), SDL_free);
  return path ? path.get() : "";
}

// By a clock that runs on while the device sleeps, and that nobody can set.
double SecondsSinceBoot() {
  std::timespec time;
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

void Play() {
  double last = SecondsSinceBoot();
  while (!World::HasQuit()) {
    const auto next = std::chrono::steady_clock::now() + kFrame;
    const double now = SecondsSinceBoot(), passed = now - std::exchange(last, now);
    World::Step(static_cast<float>(std::min(passed, kLongestFrame)), passed);
    Screen::Draw();
    std::this_thread::sleep_until(next);
  }
}

// Ends the process at once: other threads still use what an orderly end would destroy. A thread's
// own objects go first of all, also when the display is lost and its library leaves by itself.
struct End {
  ~End() {
    Preferences::Flush();
    std::_Exit(World::HasQuit() ? EXIT_SUCCESS : EXIT_FAILURE);
  }
};

// An address that the system hands over opens the client with it. It may hold a secret, and anybody
// on this machine can read the arguments of a running program.
void TakeStartAddress(char* argument) {
  DeepLink::startAddress = argument;
  std::fill_n(argument, DeepLink::startAddress.size(), '\0');
}

}  // namespace

int main(int count, char** arguments) try {
  [[maybe_unused]] static thread_local End end;
  if (count > 1) TakeStartAddress(arguments[1]);
  const std::string home = HomeFolder();
  Settings::Open(home + "settings.txt");
  Preferences::Open(home + "preferences.txt");
  BundleCache::Open(home + "bundles");
  Screen::OpenWindow(kTitle, {1280, 720});
  World::LoadScene("AssetLoaderScene");
  Play();
} catch (const std::exception& error) {
  Log::Error(error.what());
}
