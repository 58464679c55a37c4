/*
 * Slides a box between its open place, remembered at the start, and one shifted by its height less
 * the handle's.
 */
#include "world/SlidingBox.h"

#include "engine/Tween.h"
#include "shell/Utils.h"
#include "ui/NotifyManager.h"

void SlidingBox::OnStart() {
  open_ = m_GoBoxButton->LocalPosition();
  ShowState();
}

void SlidingBox::OnClickToggle() {
  isExpanded = !isExpanded;
  // A box 300 high with a handle of 40 moves by 260, so the handle stays in reach.
  const float way = m_GoBoxButton->Size().y - m_GoButtonAction->Size().y;
  const Vector2 away{open_.x, open_.y + (goesUp ? way : -way)};
  // A quick second press would otherwise leave two tweens pulling at the same box.
  KillTweens(m_GoBoxButton.Get());
  MoveLocalTo(m_GoBoxButton.Get(), isExpanded ? open_ : away, 0.5f).SetEase(Ease::IN_OUT_QUAD);
  ShowState();
}

void SlidingBox::ShowState() {
  if (m_NotiAllEvent) m_NotiAllEvent->SetShowNoti(!isExpanded);
  if (m_GoArrow) m_GoArrow->SetLocalScale({1, isExpanded == goesUp ? -1.0f : 1.0f});
}

void SlidingBox::OnClickGoTo(GoToFunction feature) { Utils::GoTo(feature); }

DESCRIBE_CLASS(SlidingBox)
