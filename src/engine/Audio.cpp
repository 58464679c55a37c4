#include "engine/Audio.h"

#include <SDL_mixer.h>
#include <SDL_video.h>

#include <algorithm>
#include <cmath>

#include "engine/Log.h"

namespace engine {

DESCRIBE_CLASS(AudioSource)

// Short sounds are decoded once, when they are first heard; the looped one is decoded as it plays.
struct Sound {
  std::string path;
  Bytes bytes;
  Mix_Chunk* chunk = nullptr;
  Mix_Music* music = nullptr;
  bool isBroken = false;

  ~Sound() {
    if (chunk) Mix_FreeChunk(chunk);
    if (music) Mix_FreeMusic(music);
  }
  SDL_RWops* Read() const { return SDL_RWFromConstMem(bytes.data(), Size(bytes)); }
  template <class T>
  T* Decoded(T*& part, T* (*decode)(SDL_RWops*, int)) {
    if (!part && !isBroken) part = decode(Read(), true);
    if (!part && !std::exchange(isBroken, true))
      Log::Error("cannot play " + path + ": " + Mix_GetError());
    return part;
  }
};

namespace {

constexpr int kChannels = 24;
constexpr int kFade = 50;  // milliseconds in which music that is cut ends

// All is mixed at half its loudness and raised here, so that sounds together never clip: the
// loudest moments take everything down with them.
constexpr float kHeadroom = 2;
void Limit(void*, Uint8* stream, int length) {
  constexpr float kMost = 32000, kRecovery = 0.0001f;
  static float gain = kHeadroom;
  auto* samples = reinterpret_cast<Sint16*>(stream);
  for (int i = 0; i + 1 < length / 2; i += 2) {
    const int loudest = std::max({std::abs(samples[i]), std::abs(samples[i + 1]), 1});
    gain = std::min({gain + kRecovery, kHeadroom, kMost / static_cast<float>(loudest)});
    for (const int side : {i, i + 1})
      samples[side] = static_cast<Sint16>(static_cast<float>(samples[side]) * gain);
  }
}

int MixVolume(float volume) {
  return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME / kHeadroom));
}

// Without a window there is nobody to hear, as in tests.
bool HasDevice() {
  if (!SDL_GetCurrentVideoDriver()) return false;
  static const bool isOpen = [] {
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
      Log::Info(std::string("no sound: ") + Mix_GetError());
      return false;
    }
    Mix_AllocateChannels(kChannels);
    Mix_Volume(-1, MixVolume(1));
    Mix_SetPostMix(Limit, nullptr);
    return true;
  }();
  return isOpen;
}

// Whose clip is looped now, and the one before, which is needed until it has faded.
Ref<AudioSource> looping;
Ptr<AudioClip> fading;

std::shared_ptr<void> Decode(std::string_view path, const Bytes& bytes) {
  if (!bytes.starts_with("OggS") && !bytes.starts_with("RIFF")) {
    Log::Error("no sound file: " + std::string(path));
    return nullptr;
  }
  auto clip = std::make_shared<AudioClip>();
  clip->sound = std::make_shared<Sound>();
  clip->sound->path = path;
  clip->sound->bytes = bytes;
  return clip;
}
const Decoder sounds(&AudioClip::StaticType, {".ogg", ".wav"}, Decode);

}  // namespace

void AudioSource::SetClip(const Ptr<AudioClip>& value) {
  if (value == clip) return;
  Stop();
  clip = value;
}

void AudioSource::Play() {
  if (!clip || !clip->sound) return;
  if (looping) looping->Stop();
  looping = this;
  playing_ = isDue_ = true;
  OnFrame();
}

// Not before the last one has faded: SDL would hold up the frame for that.
void AudioSource::OnFrame() {
  if (!isDue_ || !HasDevice() || Mix_PlayingMusic()) return;
  isDue_ = false;
  Mix_VolumeMusic(MixVolume(volume));
  if (Mix_Music* music = clip->sound->Decoded(clip->sound->music, Mix_LoadMUS_RW))
    Mix_PlayMusic(music, -1);
}

void AudioSource::Stop() {
  if (!std::exchange(playing_, false)) return;
  looping = nullptr;
  if (std::exchange(isDue_, false) || !HasDevice()) return;
  fading = clip;
  Mix_FadeOutMusic(kFade);
}

void AudioSource::PlayOneShot(const Ptr<AudioClip>& sound) {
  if (!sound || !sound->sound || !HasDevice()) return;
  Mix_Chunk* chunk = sound->sound->Decoded(sound->sound->chunk, Mix_LoadWAV_RW);
  const int channel = chunk ? Mix_PlayChannel(-1, chunk, 0) : -1;
  if (channel >= 0) Mix_Volume(channel, MixVolume(volume));
}

void AudioSource::SetVolume(float value) {
  volume = std::clamp(value, 0.0f, 1.0f);
  if (playing_ && HasDevice()) Mix_VolumeMusic(MixVolume(volume));
}

void AudioSource::OnDestroy() { Stop(); }

}  // namespace engine
