#pragma once
#include <map>

#include "engine/Audio.h"
#include "engine/Log.h"
#include "engine/Use.h"
#include "model/EnumType.h"

// Plays short sounds, and one looped track at a time, as the player's switches allow. Lies on an
// object of the first scene and stays.
class SoundManager : public Component {
 public:
  // The one on the stage, or a silent one before there is any.
  static SoundManager& GetInstance();

  void PlaySound(std::string_view soundId);
  void PlaySoundNotify() { PlaySound("notify"); }
  void PlaySoundOpenPopupShowBonus() { PlaySound("open_popup_bonus"); }
  void PlaySoundShuriken() { PlaySound("shuriken"); }
  void PlaySoundPlayerBeHit() { PlaySound("player_be_hit"); }
  void PlaySoundPlayerRevival() { PlaySound("player_revival"); }
  void PlaySoundHeroBattle(std::string_view name);  // tells of a missing one in warnings
  void PlaySoundByPath(std::string_view path);      // a built-in one
  void PlaySoundBattleEnd(BattleEndType type, bool isWin);

  // A track by its name. With the music off, the map's waits for the switch.
  void PlayBackgroundSoundMap(std::string_view track);
  void PlayLoginSound(std::string_view track);
  void PlayBackgroundMusic();  // the last track goes on
  void StopBackgroundMusic();
  // The scene's own track, unless a story is being told.
  void PlayBackgroundMusicMap();
  void PlayBackgroundMusicStory();
  void EndStory();
  void LoadBackgroundMusic(std::string_view path);  // a built-in track, which waits

  void SetVolume(float volume);  // 0 to 1
  float GetVolume() const { return mAudioSource ? mAudioSource->Volume() : 0; }

  void OnCreate() override;

  DESCRIBED_CLASS(SoundManager, Component)

 private:
  enum class BackgroundMusicType { None, MusicMap, MusicStory, MusicLogin };
  void Play(const Ptr<AudioClip>& clip, BackgroundMusicType type);
  template <class Load>
  void PlayOnce(std::string_view soundId, Load load, LogLevel missing = LogLevel::INFORMATION);

  Ref<AudioSource> mAudioSource;
  BackgroundMusicType m_BackgroundType = BackgroundMusicType::None;
  Ptr<AudioClip> m_AudioClipMap;  // the last track that was asked for by name
  std::map<std::string, Ptr<AudioClip>, std::less<>> mHtbAudio;  // sounds that were found
};
