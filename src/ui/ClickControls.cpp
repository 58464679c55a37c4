/*
 * Turns presses into three kinds of event: short or long clicks on a button, taps that reset the
 * bottom bar, and taps on a collider in the world. OnClickControl times a press frame by frame,
 * OtherButton links two signals to one reset, and EventCollider2D asks the physics what lies under
 * the pointer.
 */
#include "ui/ClickControls.h"

#include <algorithm>

#include "base/GameContext.h"
#include "engine/Physics.h"
#include "engine/Time.h"
#include "ui/UIController.h"

// ---- Short and long

bool OnClickControl::IsInteractable() const {
  // An object without a Button counts as not interactable, so neither click is sent.
  const Button* button = GetComponent<Button>();
  return button && button->IsInteractable();
}

void OnClickControl::OnPointerDown(const PointerEvent&) {
  m_IsPointerDown = true;
  m_IsLongClicked = false;
  m_ElapsedTime = 0;
}

void OnClickControl::OnFrame() {
  if (!m_IsPointerDown || m_IsLongClicked) return;
  m_ElapsedTime += Time::DeltaTime();
  if (m_ElapsedTime < m_HoldDuration) return;
  // Set even when the button is not interactable, so the release after a full hold never counts as
  // a short click. With a duration of 1 and frames of 0.5 seconds, the second frame gets here.
  m_IsLongClicked = true;
  if (IsInteractable()) m_OnLongClick.Invoke();
}

void OnClickControl::OnPointerUp(const PointerEvent&) {
  // The exchange stands first so that the press ends whatever the other tests say.
  if (std::exchange(m_IsPointerDown, false) && !m_IsLongClicked && IsInteractable())
    m_OnSortClick.Invoke();
}

// ---- Anywhere

namespace {

void ResetBottomBar() {
  const auto& bar = GameContext::Instance().uIController;
  if (bar && bar->GetModeButton() != ModeBotButton::BASIC) bar->ActiveBasic();
}

}  // namespace

void OtherButton::OnStart() {
  if (Button* button = GetComponent<Button>()) button->onClick.Add(ResetBottomBar);
  // The returned handle is what OnDestroy needs to take this listener off again.
  if (const auto manager = GlobalClickManager::Instance())
    listening_ = manager->OnGlobalClick.Add(ResetBottomBar);
}

void OtherButton::OnDestroy() {
  if (const auto manager = GlobalClickManager::Instance())
    manager->OnGlobalClick.Remove(listening_);
}

// ---- In the world

void EventCollider2D::OnFrame() {
  if (!Input::WasWorldPressed()) return;
  const Camera* camera = Camera::Main();
  if (!camera) return;
  constexpr float kPoint = 0.01f;
  const auto hits =
      Physics::OverlapCircle(camera->ScreenToWorld(Input::PointerPosition()), kPoint, "");
  // Compares addresses, so a hit on a child or a neighbour does not count.
  if (std::ranges::find(hits, &gameObject()) != hits.end()) CallCopy(cb);
}

DESCRIBE_CLASS(OnClickControl)
DESCRIBE_CLASS(GlobalClickManager)
DESCRIBE_CLASS(OtherButton)
DESCRIBE_CLASS(EventCollider2D)
