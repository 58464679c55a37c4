/*
 * Leads the player to a control by laying a cover with a hand over it, as its child. In the
 * binding form the real button is locked and the cover's button takes the click, unlocks the real
 * one, clicks it and then tells the caller. The suggesting form lets touches through and goes at
 * the next press. A shared reference to the last dark cover lets other code ask for it or end it.
 * Arrows work apart from this: they turn to their target each frame and go once they are near.
 */
#include "ui/tutorial/HandTutorial.h"

#include <algorithm>

#include "base/SharedUtils.h"
#include "engine/Painter.h"
#include "engine/Tween.h"
#include "shell/BasePopup.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"

namespace {

// Measured in root coordinates, so that objects under different parents can be compared.
float Top(const GameObject& object) {
  const Rect area = object.LocalRect();
  return object.ToRoot({0, area.y + area.height}).y;
}

// A hand with no room above what it points at comes from below.
void KeepOnScreen(GameObject& hand) {
  const GameObject* screen = CanvasHelper::GetCanvas();
  if (!screen || Top(hand) <= Top(*screen)) return;
  const Vector2 place = hand.AnchoredPosition();
  // Mirrored about its anchor: a hand at height 80 goes to -80. The rotation below replaces the
  // one that the caller asked for.
  hand.SetAnchoredPosition({place.x, -place.y});
  hand.SetLocalRotation(90);
}

Ref<PanelTutorialKeyHole> NewHand(GameObject* parent, float rotation, float scale, int dark) {
  const auto cover =
      MakeFromPrefab<PanelTutorialKeyHole>("Tutorial/Prefabs/PanelTutorialKeyHoleWithHand", parent);
  if (!cover) return nullptr;
  cover->SetAlphaValue(dark);
  cover->m_Hand->SetActive(true);
  if (rotation != 0) cover->m_Hand->SetLocalRotation(rotation);
  if (scale != 0) cover->m_Hand->SetLocalScale(scale);
  cover->gameObject().SetAnchoredPosition({0, 0});
  // Comes last, because the turn, the scale and the place of the cover all decide how high the
  // hand reaches.
  KeepOnScreen(*cover->m_Hand);
  return cover;
}

// Pulling a control that can be pulled is as good as the click that a hand waits for.
struct PullAsClick : Component, PointerHandler {
  // Once the hand is gone this no longer claims drags, so a component left behind after a plain
  // click does not count as something to pull.
  bool TakesDrag() const override { return static_cast<bool>(hand); }
  void OnDrag(const PointerEvent& event) override {
    // The control lies under the cover, so its slider is moved from here.
    if (auto* slider = gameObject().GetComponentInParents<Slider>()) slider->OnDrag(event);
  }
  void OnEndDrag(const PointerEvent&) override {
    if (hand) hand->m_Button->Click();
    Destroy(this);
  }
  Ref<PanelTutorialKeyHole> hand;
  DESCRIBE(PullAsClick, Component)
};

}  // namespace

// The parts share their corners, so that no line shows between them.
void KeyHole::OnPaint(Painter& painter) {
  // The side bands take the full height and the other two only the width of the hole, so nothing
  // is darkened twice. With a rectangle of 1000 by 600 around the origin and a picture of 200 by
  // 200, the left band is 400 by 600 and the one below the hole 200 by 200.
  if (!sprite || color.a <= 0) return;
  const Rect all = gameObject().LocalRect();
  const Vector2 low = all.Center() - sprite->size / 2, high = all.Center() + sprite->size / 2;
  const float top = all.y + all.height, right = all.x + all.width;
  constexpr float kSharpness = 0.25f;  // its rim is soft
  painter.Draw(sprite, {{{low.x, high.y}, high, {high.x, low.y}, low}},
               {{{0, 1}, {1, 1}, {1, 0}, {0, 0}}}, color, kSharpness);
  const Color dark{0, 0, 0, color.a};
  painter.Fill({all.x, all.y, low.x - all.x, all.height}, dark);
  painter.Fill({high.x, all.y, right - high.x, all.height}, dark);
  painter.Fill({low.x, all.y, high.x - low.x, low.y - all.y}, dark);
  painter.Fill({low.x, high.y, high.x - low.x, top - high.y}, dark);
}

void PanelTutorialKeyHole::OnStart() {
  // The hole starts wide open and, after the delay, closes in on the control. The dark bands
  // belong to the same object and scale along with it.
  m_ImageKeyHole->gameObject().SetLocalScale(30);
  ScaleTo(&m_ImageKeyHole->gameObject(), {4, 4}, 0.2f).SetDelay(1);
}

void PanelTutorialKeyHole::OnFrame() {
  if (!touchDownClose || !Input::WasPointerPressed()) return;
  CallCopy(m_RunClickCompleteCb);
  Destroy(&gameObject());
}

void PanelTutorialKeyHole::End() {
  if (dark_) Destroy(&dark_->gameObject());
}

// A clear cover is not recorded, so it leaves an earlier dark one in `dark_`. The strengths are
// parts of 255: 200 gives about 0.78 and 100 about 0.39.
void PanelTutorialKeyHole::SetAlphaValue(int dark) {
  if (dark == ALPHA_DARK || dark == ALPHA_LESS_DARK) dark_ = this;
  m_ImageKeyHole->SetAlpha(dark == ALPHA_DARK        ? 200 / 255.0f
                           : dark == ALPHA_LESS_DARK ? 100 / 255.0f
                                                     : 0);
}

Ref<PanelTutorialKeyHole> HandTutorial::LoadHand(const Ref<Button>& button, float rotation,
                                                 float scale, int dark, Callback callback,
                                                 bool clickCloses) {
  GameObject* parent = &button->gameObject();
  // Popups would hide what lies outside of them.
  if (!parent->GetComponentInParents<BasePopup>()) Utils::CloseAllPopupActive();
  // Removed at once and before the new one is made, so that the button does not hold two covers,
  // of which TakeAway would find just one.
  if (auto* old = parent->GetComponentInChildren<PanelTutorialKeyHole>())
    DestroyNow(&old->gameObject());
  const auto cover = NewHand(parent, rotation, scale, dark);
  if (!cover) return nullptr;
  if (parent->GetComponentInParents<Slider>() ||
      std::ranges::any_of(parent->GetComponents<PointerHandler>(), &PointerHandler::TakesDrag))
    parent->AddComponent<PullAsClick>()->hand = cover;
  // Locked only when the cover exists: if its template is missing, the return above comes before
  // this line.
  button->SetInteractable(false);
  cover->m_Button->onClick.Add([cover, button, callback, clickCloses] {
    // The button is unlocked before its click, so its handlers find it usable, and the caller's
    // callback follows them. Either may take the screen away, which is why the button and the
    // cover are checked when they are needed.
    if (button) {
      button->SetInteractable(true);
      button->Click();
    }
    CallCopy(callback);
    if (clickCloses && cover) Destroy(&cover->gameObject());
  });
  return cover;
}

void HandTutorial::TakeAway(Button& button) {
  auto* hand = button.gameObject().GetComponentInChildren<PanelTutorialKeyHole>();
  // Without a hand the button keeps its state, since it may be locked for another reason. The
  // callback of a hand that is taken away does not run.
  if (!hand) return;
  Destroy(&hand->gameObject());
  button.SetInteractable(true);
}

Ref<GameObject> HandTutorial::LoadHand(GameObject* parent, bool hasKeyHole, int dark) {
  const auto prefab = ResourceHelper::LoadPrefab("Tutorial/Prefabs/HandTutorial");
  if (!prefab) return nullptr;
  GameObject* hand = Instantiate(prefab, parent);
  hand->SetAnchoredPosition({0, 0});
  if (!hasKeyHole) return hand;
  if (const auto cover =
          MakeFromPrefab<PanelTutorialKeyHole>("Tutorial/Prefabs/PanelTutorialKeyHole", hand)) {
    cover->SetAlphaValue(dark);
    // Cancels the parent's own turn: 30 degrees there become -30 here. Turns further up are not
    // counted.
    cover->gameObject().SetLocalRotation(-parent->LocalRotation());
    cover->gameObject().SetAnchoredPosition({0, 0});
  }
  return hand;
}

Ref<PanelTutorialKeyHole> HandTutorial::LoadHandSuggest(GameObject* parent, float rotation,
                                                        float scale, Callback callback,
                                                        bool isTop) {
  const auto cover = NewHand(parent, rotation, scale, PanelTutorialKeyHole::ALPHA_NONE);
  if (!cover) return nullptr;
  // With neither the button nor the picture catching touches, they reach what lies below. The
  // press is noticed in OnFrame instead, through `touchDownClose`.
  cover->m_Button->SetActive(false);
  cover->m_ImageKeyHole->raycastTarget = false;
  if (auto* canvas = cover->GetComponent<Canvas>()) canvas->overrideSorting = isTop;
  cover->m_RunClickCompleteCb = std::move(callback);
  cover->touchDownClose = true;
  return cover;
}

Ref<ArrowTutorial> ArrowTutorial::SetArrow(GameObject* parent, GameObject* target) {
  const auto arrow = MakeFromPrefab<ArrowTutorial>("Tutorial/Prefabs/ArrowTutorial", parent);
  if (arrow) arrow->SetTarget(target);
  return arrow;
}

void ArrowTutorial::OnFrame() {
  // Without a target the arrow stays as it is and does not end.
  if (!m_Target) return;
  const Vector2 here = gameObject().Position(), there = m_Target->Position();
  gameObject().SetLocalRotation(SharedUtils::getAngle(here, there));
  // Exactly at the distance counts as reached: with 0.25, an arrow 0.3 away goes on and one 0.25
  // away ends.
  if ((there - here).Length() > m_DistanceToDestroy) return;
  CallCopy(m_Cb);
  Destroy(&gameObject());
}

DESCRIBE_CLASS(KeyHole)
DESCRIBE_CLASS(PanelTutorialKeyHole)
DESCRIBE_CLASS(ArrowTutorial)
