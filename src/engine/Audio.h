#pragma once
#include "engine/Assets.h"
#include "engine/Component.h"

namespace engine {

// One looped clip and one-shots over it. One clip is looped at a time: a source that begins ends
// that of another. Silent without a device.
class AudioSource : public Component {
 public:
  void SetClip(const Ptr<AudioClip>& value);  // does not start it
  const Ptr<AudioClip>& Clip() const { return clip; }
  void Play();  // from the start, also when it is playing
  void Stop();
  bool IsPlaying() const { return playing_; }
  void PlayOneShot(const Ptr<AudioClip>& sound);
  void SetVolume(float value);  // 0..1
  float Volume() const { return volume; }
  void OnFrame() override;
  void OnDestroy() override;
  DESCRIBED_CLASS(AudioSource, Component, clip, volume, Play, Stop)

 private:
  Ptr<AudioClip> clip;
  float volume = 1;
  bool playing_ = false, isDue_ = false;
};

}  // namespace engine
