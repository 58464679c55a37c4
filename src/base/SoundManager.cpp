/*
 * Plays short sounds and background music through a single AudioSource. The first component
 * created becomes the shared instance, and until then GetInstance hands out one without an audio
 * source, on which nothing is heard. Short sounds pass through PlayOnce, which caches their clips,
 * while tracks pass through Play, which notes their type. That type lets a running story hold back
 * the map's music until EndStory. The switches in GameContext are read at each request.
 */
#include "base/SoundManager.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/ResourceHelper.h"

namespace {

Ref<SoundManager>& OnStage() {
  static Ref<SoundManager> instance;
  return instance;
}

}  // namespace

SoundManager& SoundManager::GetInstance() {
  static SoundManager silent;
  return OnStage() ? *OnStage() : silent;
}

void SoundManager::OnCreate() {
  // A further copy, as when its scene is loaded again, removes its own object and leaves the first
  // one in charge.
  if (OnStage()) {
    Destroy(&gameObject());
    return;
  }
  OnStage() = this;
  mAudioSource = GetComponent<AudioSource>();
  KeepAcrossScenes(&gameObject());
}

template <class Load>
void SoundManager::PlayOnce(std::string_view soundId, Load load, LogLevel missing) {
  // Comes before the lookup, so no clip is loaded while the sound is off.
  if (!GameContext::Instance().m_SoundOn || !mAudioSource) return;
  auto known = mHtbAudio.find(soundId);
  if (known == mHtbAudio.end()) {
    const Ptr<AudioClip> clip = load(soundId);
    // A failed load is not cached, so it is tried and logged again at the next request.
    if (!clip) {
      Log::Write(missing, "--- Error loading sound : " + std::string(soundId));
      Log::Write(missing, "------- NULL sound " + std::string(soundId));
      return;
    }
    known = mHtbAudio.emplace(soundId, clip).first;
  }
  mAudioSource->PlayOneShot(known->second);
}

void SoundManager::PlaySound(std::string_view soundId) {
  if (!soundId.empty()) PlayOnce(soundId, &ResourceHelper::LoadSound);
}
void SoundManager::PlaySoundHeroBattle(std::string_view name) {
  if (!name.empty()) PlayOnce(name, &ResourceHelper::LoadSound, LogLevel::WARNING);
}
void SoundManager::PlaySoundByPath(std::string_view path) {
  PlayOnce(path, &Resources::Load<AudioClip>);
}

void SoundManager::PlaySoundBattleEnd(BattleEndType type, bool isWin) {
  // Builds ids such as "arena_win" or "boss_lose"; a type without a case below plays nothing.
  const auto play = [&](std::string battle) { PlaySound(battle + (isWin ? "_win" : "_lose")); };
  switch (type) {
    case BattleEndType::TOWER:
      return play("tower");
    case BattleEndType::ARENA:
      return play("arena");
    case BattleEndType::END_GAME:
      return play("boss");
  }
}

void SoundManager::PlayBackgroundSoundMap(std::string_view track) {
  // Remembered even with the music off, so that PlayBackgroundMusicMap can start this track later.
  // PlayLoginSound returns before this step instead.
  m_AudioClipMap = ResourceHelper::LoadSound(track);
  Play(m_AudioClipMap, BackgroundMusicType::MusicMap);
}

void SoundManager::PlayLoginSound(std::string_view track) {
  if (!GameContext::Instance().m_MusicOn) return;
  m_AudioClipMap = ResourceHelper::LoadSound(track);
  Play(m_AudioClipMap, BackgroundMusicType::MusicLogin);
}

void SoundManager::Play(const Ptr<AudioClip>& clip, BackgroundMusicType type) {
  if (!mAudioSource) return;
  // The clip is set before the switch is checked, so PlayBackgroundMusic finds it once the music
  // is on. The type changes only when the track really starts.
  mAudioSource->SetClip(clip);
  if (!GameContext::Instance().m_MusicOn) return;
  m_BackgroundType = type;
  mAudioSource->Play();
}

void SoundManager::PlayBackgroundMusic() {
  if (mAudioSource && GameContext::Instance().m_MusicOn) mAudioSource->Play();
}

void SoundManager::StopBackgroundMusic() {
  // The clip and the type stay, so PlayBackgroundMusic can start the same track again, and a story
  // still counts as running.
  if (mAudioSource) mAudioSource->Stop();
}

void SoundManager::PlayBackgroundMusicMap() {
  if (m_BackgroundType == BackgroundMusicType::MusicStory || !GameContext::Instance().m_MusicOn)
    return;
  // The login scene has its fixed track and leaves m_AudioClipMap untouched for the scenes after
  // it.
  if (Game::Instance().CheckCurrScene(SceneName::LoginScene)) {
    Play(Resources::Load<AudioClip>("Sounds/sdk_song"), BackgroundMusicType::MusicLogin);
    return;
  }
  if (!m_AudioClipMap) m_AudioClipMap = Resources::Load<AudioClip>("Sounds/theme_home2");
  Play(m_AudioClipMap, BackgroundMusicType::MusicMap);
}

// No story has a track of its own yet: it is told in silence.
void SoundManager::PlayBackgroundMusicStory() {
  const std::string line = "------- Play bgr music story";
  const bool isOn = GameContext::Instance().m_MusicOn;
  Log::Info(line + (isOn ? " True" : " False"));
  if (!isOn) return;
  Log::Info(line + " " + (mAudioSource ? gameObject().Name() : "none"));
  if (!mAudioSource) return;
  Log::Info(line);
  // The null clip replaces the map's track, and the type makes PlayBackgroundMusicMap return early
  // from now on.
  Play(nullptr, BackgroundMusicType::MusicStory);
}

void SoundManager::EndStory() {
  // Must be cleared first, or the call below would still see a story and return.
  m_BackgroundType = BackgroundMusicType::None;
  PlayBackgroundMusicMap();
}

void SoundManager::LoadBackgroundMusic(std::string_view path) {
  if (mAudioSource) mAudioSource->SetClip(Resources::Load<AudioClip>(path));
}

void SoundManager::SetVolume(float volume) {
  if (mAudioSource) mAudioSource->SetVolume(volume);
}

DESCRIBE_CLASS(SoundManager)
