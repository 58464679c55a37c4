#include <SDL.h>

#include "engine/Audio.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

// On a sound device that nobody hears.
class AudioTest : public EngineTest {
 protected:
  AudioTest() {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    SDL_InitSubSystem(SDL_INIT_VIDEO);
  }
  ~AudioTest() override { SDL_QuitSubSystem(SDL_INIT_VIDEO); }
  static AudioSource* NewSource() { return GameObject::New("Player")->AddComponent<AudioSource>(); }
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
  EXPECT_FALSE(first->IsPlaying());
  second->SetVolume(7);
  Destroy(&second->gameObject());
  Frame();
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_F(AudioTest, BrokenSoundsAreToldOnce) {
  EXPECT_FALSE(Resources::Decode(AudioClip::StaticType(), "a.ogg", "<html>"));
  const Ptr<AudioClip> broken(std::static_pointer_cast<AudioClip>(
      Resources::Decode(AudioClip::StaticType(), "b.ogg", "OggS and nothing more")));
  AudioSource* source = NewSource();
  source->PlayOneShot(broken);
  source->PlayOneShot(broken);
  EXPECT_EQ(Logged().size(), 2u);
}

}  // namespace
}  // namespace engine
