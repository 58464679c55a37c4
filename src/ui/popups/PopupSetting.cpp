/*
 * Shows the saved sound and music switches and, where the current map allows it, a slider for the
 * camera's size. Each switch click flips the saved setting and carries it to the toggle and the
 * game context. Each slider move resizes the camera, stores the slider's place for that map and
 * fades both this popup and its caller until a delayed call brings them back. Closing or
 * destroying the popup must therefore restore the caller's opacity.
 */
#include "ui/popups/PopupSetting.h"

#include <algorithm>
#include <cmath>

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "base/SoundManager.h"
#include "config/TableRecords.h"
#include "model/BattleModel.h"
#include "shell/OpenPopup.h"
#include "ui/lists/TabManager.h"
#include "ui/map/MainCameraController.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Popup {
namespace {

// Tags the delayed call, so that CancelDelayed finds it.
constexpr std::string_view kFade = "fade";
constexpr float kFadeTime = 0.5f, kFaded = 0.8f;

void Switch(ToggleScript& toggle, bool on) { on ? toggle.SetOn() : toggle.SetOff(); }

// Of the room the player walks in, or none.
Ptr<MapModel> CurrentMap() {
  const Game& game = Game::Instance();
  if (!game.CheckCurrScene(SceneName::HomeScene) && !game.CheckCurrScene(SceneName::BaseCampScene))
    return nullptr;
  const auto& battle = GameContext::Instance().mBattle;
  return battle && battle->mRoom ? battle->mRoom->mapModel : nullptr;
}

}  // namespace

Ref<PopupSetting> PopupSetting::ShowUp(const Ref<BasePopup>& caller) {
  const auto popup = OpenPopup<PopupSetting>("Popup/Prefabs/PopupSetting");
  if (popup) popup->caller = caller;
  return popup;
}

void PopupSetting::OnStart() {
  BasePopup::OnStart();
  Switch(*m_ToggleSound, SettingManager::GetSoundSetting());
  Switch(*m_ToggleMusic, SettingManager::GetMusicSetting());
  ShowCameraSize();
}

void PopupSetting::ShowCameraSize() {
  const auto map = CurrentMap();
  // The first two entries are the smallest and largest size; with fewer, the slider stays hidden
  // and gets no listener.
  const bool hasSizes = map && Size(map->cameraSize) >= 2;
  m_GoCam->SetActive(hasSizes);
  if (!hasSizes) return;
  MIN_CAMERA_SIZE = map->cameraSize[0];
  MAX_CAMERA_SIZE = map->cameraSize[1];
  // Set before the listener is added, so that restoring the place neither fades the popup nor
  // writes the preference again. A negative stored value becomes 0.
  m_SliderCamera->SetValue(
      std::max(0.0f, CacheManager::LoadPrefFloat(MainCameraController::ZoomKey(*map))));
  m_SliderCamera->onValueChanged.Add([this](float place) {
    ShowMap();
    // The slider's place runs between the two sizes: with 4 and 8, a place of 0.25 gives 5.
    OnValueChangeCameraSize(
        std::lerp(static_cast<float>(MIN_CAMERA_SIZE), static_cast<float>(MAX_CAMERA_SIZE), place));
  });
}

void PopupSetting::OnValueChangeCameraSize(float size) {
  if (Camera* camera = Camera::Main()) camera->orthographicSize = size;
  // Stores the slider's place, not the size, because ShowCameraSize puts the value straight back
  // into the slider.
  if (const auto map = CurrentMap())
    CacheManager::SetPrefFloat(MainCameraController::ZoomKey(*map), m_SliderCamera->Value());
}

// The map can be seen until the slider has rested for a while.
void PopupSetting::ShowMap() {
  SetOpacity(kFaded, 0);
  // Each move drops the pending call and starts the wait anew: after moves at 0 and 0.3 seconds,
  // the popups return at 0.8.
  CancelDelayed(kFade);
  CallDelayed(
      kFadeTime, [this] { SetOpacity(1, 1); }, kFade);
}

void PopupSetting::SetOpacity(float own, float callers) {
  gameObject().GetOrAddComponent<CanvasGroup>()->SetAlpha(own);
  if (caller) caller->gameObject().GetOrAddComponent<CanvasGroup>()->SetAlpha(callers);
}

void PopupSetting::ClosePopup() {
  BasePopup::ClosePopup();
  // Without this, a pending fade call could still run after the popup has closed.
  CancelDelayed(kFade);
  SetOpacity(1, 1);
}

// Scripts may destroy it without closing it.
void PopupSetting::OnDestroy() {
  BasePopup::OnDestroy();
  // Looks for an existing CanvasGroup only; a caller without one was never faded and needs no new
  // component.
  if (auto* faded = caller ? caller->GetComponent<CanvasGroup>() : nullptr) faded->SetAlpha(1);
}

void PopupSetting::OnButtonSoundClick() {
  // The new state comes from the saved setting, not from the toggle's look, so the setting must be
  // saved last.
  const bool on = !SettingManager::GetSoundSetting();
  Switch(*m_ToggleSound, on);
  GameContext::Instance().m_SoundOn = on;
  SettingManager::SaveSoundSetting(on);
}

void PopupSetting::OnButtonMusicClick() {
  const bool on = !SettingManager::GetMusicSetting();
  Switch(*m_ToggleMusic, on);
  GameContext::Instance().m_MusicOn = on;
  SettingManager::SaveMusicSetting(on);
  auto& sounds = SoundManager::GetInstance();
  // Runs after the flag and the saved setting have changed, so both already hold the new state
  // when the music starts or stops.
  on ? sounds.PlayBackgroundMusic() : sounds.StopBackgroundMusic();
}

void PopupSetting::OnButtonClickFanpage() { Toast::ShowUp("Coming soon"); }
void PopupSetting::OnButtonClickDiscord() { OnButtonClickFanpage(); }

DESCRIBE_CLASS(PopupSetting)

}  // namespace Kaivern::Popup
