/*
 * Loads a scene behind a cover whose bar follows the progress, and holds the scene back until the
 * bar is nearly full. PrepareNext can put up a picture beforehand; OnCreate takes over its sprite,
 * so the background does not change when the cover opens.
 */
#include "ui/popups/PopupLoadingScene.h"

#include <algorithm>

#include "engine/Time.h"
#include "shell/OpenPopup.h"
#include "ui/lists/StoredLists.h"

namespace {

constexpr float kPace = 0.1f;     // seconds
constexpr float kLoaded = 0.9f;   // as far as a scene comes before it may appear
constexpr float kNearly = 0.99f;  // of the bar

Ref<Image> nextPicture;

Ptr<Sprite> AnyPicture() {
  const auto pictures = ResourceHelper::LoadScriptTableObject<ListSprite>("BgrLoadingScene");
  if (!pictures || pictures->listSprite.empty()) return nullptr;
  return pictures->GetSprite(Random::Int(0, Size(pictures->listSprite)));
}

}  // namespace

Ref<PopupLoadingScene> PopupLoadingScene::ShowUp(std::string_view scene) {
  const auto screen = OpenPopupTopMost<PopupLoadingScene>("_Shared/Prefabs/PopupLoadingScene");
  if (screen) screen->LoadSceneWithAsync(scene);
  return screen;
}

void PopupLoadingScene::PrepareNext() {
  // A picture that still stands is kept, so repeated calls neither open a second one nor choose
  // again.
  if (nextPicture || !CanvasHelper::GetCanvasTopMost()) return;
  nextPicture = OpenPopupTopMost<Image>("_Shared/Prefabs/NextLoadingPicture");
  if (nextPicture) nextPicture->SetSprite(AnyPicture());
}

void PopupLoadingScene::OnCreate() {
  BasePopup::OnCreate();
  _sliderRunner = Make<SliderRunner>(slider, text, kPace);
  if (const auto picture = nextPicture ? nextPicture->GetSprite() : AnyPicture())
    background->SetSprite(picture);
  _sliderRunner->SetSliderValue(0);
  text->SetText("0%");
}

void PopupLoadingScene::LoadSceneWithAsync(std::string_view scene) {
  loading_ = Make<SceneLoading>(scene);
}

void PopupLoadingScene::OnFrame() {
  if (loading_) {
    if (loading_->IsDone()) return ClosePopup();  // a new scene would have taken it along
    // A progress of 0.45 gives 0.45 / 0.9 = 0.5, half the bar.
    _sliderRunner->RunSliderValue(std::clamp(loading_->Progress() / kLoaded, 0.0f, 1.0f));
    // Both conditions are needed, as the bar trails behind the progress it is given.
    if (loading_->Progress() >= kLoaded && slider->Value() >= kNearly) loading_->AllowActivation();
  }
  _sliderRunner->UpdateSliderRunner(Time::DeltaTime());
}

DESCRIBE_CLASS(PopupLoadingScene)
