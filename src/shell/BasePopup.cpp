#include "shell/BasePopup.h"

#include "base/Game.h"
#include "base/StaticData.h"
#include "engine/World.h"
#include "shell/BaseScene.h"
#include "shell/CanvasHelper.h"
#include "ui/motion/TweenPopup.h"

namespace {

List<Ref<BasePopup>> listening;  // closed, but there may still be answers for them

const FramePart parting{Phase::FILES, [](float) {
                          if (listening.empty() || Game::Instance().session->IsDealKnown()) return;
                          for (const auto& popup : std::exchange(listening, {}))
                            if (popup) Destroy(&popup->gameObject());
                        }};

const FramePart outliving{Phase::SCENE, [](float) { BasePopup::OutliveScene(); }};

// The new one hears the answers.
void Replace(const Type& type) {
  for (const auto& popup : List<Ref<BasePopup>>(listening))
    if (popup && &popup->DynamicType() == &type) DestroyNow(&popup->gameObject());
}

}  // namespace

void BasePopup::OnCreate() {
  BridgeEvent::OnCreate();
  Replace(DynamicType());
  if (!IsNotice()) Game::Instance().popupActive.push_back(this);
  if (m_SetToLast) {
    CanvasHelper::SortOverAll(gameObject(), m_CanvasOverride);
    m_CanvasOverride->takesPointer = !IsNotice();
  }
  if (m_GoContent) {
    tween = m_GoContent->GetOrAddComponent<TweenPopup>();
    tween->ShowPopup(WhileAlive(this, [this] { CallCopy(openDoneCB); }));
    if (auto* shade = GetComponent<Image>()) {
      constexpr float kFrame = 0.02f;  // the first has its pictures to draw
      const float alpha = shade->GetColor().a;
      shade->SetAlpha(0);
      FadeTo(shade, alpha, tween->durationFade).SetDelay(kFrame);
    }
  }
  if (!IsCover())
    m_DropPositionType = std::exchange(StaticData::m_DropPositionTypePopup, GoToFunction::NONE);
}

// Scripts, and the screen that opened it, may destroy it without closing it.
void BasePopup::OnDestroy() {
  BridgeEvent::OnDestroy();
  std::erase(Game::Instance().popupActive, Ref<BasePopup>(this));
}

void BasePopup::ClosePopup() {
  if (std::exchange(closing_, true)) return;
  const auto close = WhileAlive(this, [this] {
    if (left_) return;  // at once, in the middle of the motion
    World::Guard(&gameObject(), "closeDoneCB", [this] { CallCopy(closeDoneCB); });
    Leave();
  });
  if (!tween) return close();
  BlockInput();
  tween->ClosePopup(close);
  if (auto* shade = GetComponent<Image>()) FadeTo(shade, 0, tween->durationFade);
}

void BasePopup::ClosePopupNotEffect() {
  closing_ = true;
  Leave();
}

void BasePopup::Leave() {
  if (std::exchange(left_, true)) return;
  std::erase(Game::Instance().popupActive, Ref<BasePopup>(this));
  gameObject().SetActive(false);
  listening.push_back(this);
  BaseScene::AskForQuestPutOff();
}

// They are hidden as the scene hides them: nobody goes on with what they show.
void BasePopup::OutliveScene() {
  if (!Game::Instance().session->IsDealKnown()) return;
  for (const auto& popup : std::exchange(Game::Instance().popupActive, {})) {
    if (!popup || popup->IsCover()) continue;
    popup->gameObject().SetActive(false);
    popup->closing_ = popup->left_ = true;
    popup->openDoneCB = popup->closeDoneCB = nullptr;
    listening.push_back(popup);
  }
  for (const auto& popup : listening)
    if (popup) KeepAcrossScenes(&popup->gameObject());
}

// What lies below must not get the touches either.
void BasePopup::BlockInput() {
  GameObject* cover = GameObject::New("Closing", &gameObject());
  cover->SetAnchors({0, 0}, {1, 1});
  cover->AddComponent<Image>()->SetAlpha(0);
}

DESCRIBE_CLASS(BasePopup)
