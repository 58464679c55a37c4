// The game client. What it keeps lies in the player's folder of the system.
#include <SDL_filesystem.h>

#include <chrono>
#include <cstdlib>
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

using Clock = std::chrono::steady_clock;
using std::chrono::duration;

constexpr std::string_view kTitle = "Kaivern";
constexpr std::chrono::milliseconds kFrame(16);  // shorter than the screen's, which sets the pace
constexpr duration<float> kLongestFrame{0.1f};   // the game stands still for the rest

std::string HomeFolder() {
  const std::unique_ptr<char, void (*)(void*)> path(SDL_GetPrefPath("", "kaivern"), SDL_free);
  return path ? path.get() : "";
}

void Play() {
  auto last = Clock::now();
  while (!World::HasQuit()) {
    const auto now = Clock::now();
    const duration<float> passed = now - last;
    last = now;
    World::Step(std::min(passed, kLongestFrame).count());
    Screen::Draw();
    std::this_thread::sleep_until(now + kFrame);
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

}  // namespace

// An address that the system hands over opens the client with it.
int main(int count, char** arguments) try {
  [[maybe_unused]] static thread_local End end;
  if (count > 1) DeepLink::startAddress = arguments[1];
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
