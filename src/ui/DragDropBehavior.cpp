/*
 * Lets an element follow the pointer and tells derived classes of presses, clicks and drops.
 * Positions are turned into canvas units first.
 */
#include "ui/DragDropBehavior.h"

#include "engine/Graphics.h"
#include "engine/Tween.h"

void DragDropBehavior::MoveToPosition(Vector2 position) {
  MoveTo(&gameObject(), position, 0.2f).SetEase(Ease::LINEAR).OnDone([this] {
    CallCopy(m_CbMoveDone);
  });
}

void DragDropBehavior::OnPointerDown(const PointerEvent& event) {
  gameObject().SetAsLastSibling();
  m_PointDown = Screen::ToCanvas(event.position);
  m_IsClick = true;
  OnItemPointDown();
}

void DragDropBehavior::OnPointerUp(const PointerEvent& event) {
  constexpr float kFarthestClick = 20;
  // The limit itself is too far: a release 12 across and 16 down from the press is 20 away and
  // reports nothing.
  if ((Screen::ToCanvas(event.position) - m_PointDown).Length() >= kFarthestClick) return;
  if (m_IsClick && IsActive()) OnItemClick();
  OnItemPointUp();
}

void DragDropBehavior::OnBeginDrag(const PointerEvent& event) {
  m_PointBeginDrag = Screen::ToCanvas(event.position);
  m_PosContentBeginDrag = gameObject().AnchoredPosition();
}

void DragDropBehavior::OnDrag(const PointerEvent& event) {
  const Vector2 way = Screen::ToCanvas(event.position) - m_PointBeginDrag;
  // Counts from the start of the drag, not from the last event, so errors do not add up. An
  // element at (10, 0) whose pointer went from (50, 50) to (80, 40) lands at (40, -10).
  gameObject().SetAnchoredPosition(m_PosContentBeginDrag + way);
}

void DragDropBehavior::OnEndDrag(const PointerEvent&) {
  OnItemDrop(gameObject().AnchoredPosition());
}

DESCRIBE_CLASS(DragDropBehavior)
