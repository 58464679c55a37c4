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
                          if (listening.empty() || Game::Instance().session->IsDealOpen()) return;
                          for (const auto& popup : std::exchange(listening, {}))
                            if (popup) Destroy(&popup->gameObject());
                        }};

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
  if (m_SetToLast) CanvasHelper::SortOverAll(gameObject(), m_CanvasOverride);
  if (m_GoContent) {
    tween = m_GoContent->GetOrAddComponent<TweenPopup>();
    tween->ShowPopup(WhileAlive(this, [this] { CallCopy(openDoneCB); }));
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
}

void BasePopup::ClosePopupNotEffect() {
  closing_ = true;
  Leave();
}

void BasePopup::Leave() {
  std::erase(Game::Instance().popupActive, Ref<BasePopup>(this));
  left_ = true;
  gameObject().SetActive(false);
  listening.push_back(this);
  // Nobody else goes on with a lesson that waits for this screen: the main quest begins it anew.
  const auto& scene = Game::Instance().m_CurrentScene;
  if (scene && scene->HasLostTutorial()) m_DataSender->TutorialQuestStatus();
}

// What lies below must not get the touches either.
void BasePopup::BlockInput() {
  GameObject* cover = GameObject::New("Closing", &gameObject());
  cover->SetAnchors({0, 0}, {1, 1});
  cover->AddComponent<Image>()->SetAlpha(0);
}

DESCRIBE_CLASS(BasePopup)
