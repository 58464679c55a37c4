/*
 * Checks the playing of music and short sounds by listening to the result. SDL's disk driver
 * writes the mixed sound to a file, and Hear waits for that file to grow and returns the new
 * samples, whose peak Loudest measures. The checks therefore compare loudness over stretches of
 * sound time, while the device runs on beside the test. The environment has to be set before SDL
 * opens its devices.
 */
#include <SDL.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/Audio.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

// On a sound device that writes to a file, several times as fast as one would hear it.
class AudioTest : public EngineTest {
 protected:
  using Samples = std::vector<std::int16_t>;  // of both sides in turn

  AudioTest() {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", Record().c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "3", 1);  // milliseconds for each 23
    SDL_InitSubSystem(SDL_INIT_VIDEO);
  }
  // Runs once after the last test, since the tests of one process share the record. The process
  // number in its name keeps test processes running side by side apart.
  static void TearDownTestSuite() { std::filesystem::remove(Record()); }
  ~AudioTest() override { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
  static AudioSource* NewSource() { return GameObject::New("Player")->AddComponent<AudioSource>(); }
  static std::string Record() { return testing::TempDir() + "heard" + std::to_string(getpid()); }

  // The next seconds of what is heard.
  static Samples Hear(double seconds) {
    // Two samples for each moment, so one second is 88200 samples or 176400 bytes.
    Samples heard(2 * static_cast<std::size_t>(seconds * 44100));
    const auto bytes = heard.size() * sizeof(heard[0]),
               start = std::filesystem::file_size(Record());
    // The file grows by itself while the device runs. It has to exist by now, as file_size throws
    // for a missing file.
    while (std::filesystem::file_size(Record()) < start + bytes)
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    std::ifstream record(Record(), std::ios::binary);
    // Rounds down to a whole pair of 16-bit samples, so that the sides are not swapped: 1030
    // becomes 1028.
    record.seekg(static_cast<std::streamoff>(start / 4 * 4));
    record.read(reinterpret_cast<char*>(heard.data()), static_cast<std::streamsize>(bytes));
    return heard;
  }
  static int Loudest(const Samples& heard) {
    int most = 0;
    // Each sample is widened to int first, so abs(-32768) is 32768 and does not overflow.
    for (const int sample : heard) most = std::max(most, std::abs(sample));
    return most;
  }
};

TEST_F(AudioTest, OneLoopUnderTheShortSounds) {
  const auto music = Resources::Load<AudioClip>("Sounds/theme_home2");
  const auto click = Resources::Load<AudioClip>("_QVEX/_Pack/Sounds/click_back");
  ASSERT_TRUE(music && click);
  AudioSource *first = NewSource(), *second = NewSource();
  first->Play();
  EXPECT_FALSE(first->IsPlaying()) << "without a clip";
  first->SetClip(music);
  EXPECT_FALSE(first->IsPlaying());
  first->Play();
  for (int i = 0; i < 50; ++i) first->PlayOneShot(click);  // more than there are channels
  EXPECT_TRUE(first->IsPlaying());
  second->SetClip(music);
  second->Play();
  // The second source has taken over the one loop.
  EXPECT_FALSE(first->IsPlaying());
  second->SetVolume(7);
  Destroy(&second->gameObject());
  Frame();
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_F(AudioTest, ManySoundsAtOnceDontClip) {
  const auto blow = Resources::Load<AudioClip>("_QVEX/_Pack/Sounds/player_be_hit");
  AudioSource* source = NewSource();
  for (int i = 0; i < 3; ++i) source->PlayOneShot(blow);
  const int loudest = Loudest(Hear(0.7));
  EXPECT_GT(loudest, 25000);
  // A peak of 32767 would mean that the sum of the three blows had hit the limit of 16 bits.
  EXPECT_LT(loudest, 32767);
  EXPECT_EQ(Loudest(Hear(0.1)), 0);
}

TEST_F(AudioTest, MusicFadesAndTheNextWaitsForThatWithoutHoldingUpTheFrame) {
  AudioSource* source = NewSource();
  source->SetClip(Resources::Load<AudioClip>("Sounds/theme_home2"));
  source->Play();
  const int loud = Loudest(Hear(1));
  EXPECT_GT(loud, 1000);
  source->Stop();
  Samples end = Hear(0.2);
  while (!end.empty() && end.back() == 0) end.pop_back();
  ASSERT_GT(end.size(), 1000u);
  // The last 1000 samples before silence are about 11 ms. After a hard cut they could be as loud
  // as the music; after a fade they are quiet.
  EXPECT_LT(Loudest({end.end() - 1000, end.end()}), loud / 2);
  EXPECT_EQ(Loudest(Hear(0.1)), 0);

  source->Play();
  Hear(0.1);
  source->Stop();
  const auto before = std::chrono::steady_clock::now();
  // Comes while the fade is still running, so a Play that waited for its end would hold up the
  // caller. The later Frame gives the waiting music its chance to start.
  source->Play();
  EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::milliseconds(50));
  Hear(0.2);
  Frame();
  EXPECT_GT(Loudest(Hear(1)), 1000);
}

TEST_F(AudioTest, BrokenSoundsAreToldOnce) {
  EXPECT_FALSE(Resources::Decode(AudioClip::StaticType(), "a.ogg", "<html>"));
  const Ptr<AudioClip> broken(std::static_pointer_cast<AudioClip>(
      Resources::Decode(AudioClip::StaticType(), "b.ogg", "OggS and nothing more")));
  AudioSource* source = NewSource();
  source->PlayOneShot(broken);
  source->PlayOneShot(broken);
  // Two broken sounds make two messages, although the second one is played twice.
  EXPECT_EQ(Logged().size(), 2u);
}

}  // namespace
}  // namespace engine
