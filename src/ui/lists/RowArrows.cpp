/*
 * Derives the visibility of both arrows from the normalized scroll position, once at creation and
 * again whenever the list reports a change. Turn animates that same position.
 */
#include "ui/lists/RowArrows.h"

#include <algorithm>

#include "engine/Layout.h"
#include "engine/Tween.h"

void RowArrows::OnCreate() {
  list->onValueChanged.Add([this](Vector2) { Show(); });
  Show();
}

float RowArrows::Beyond() const { return list->content->Size().x - list->viewport->Size().x; }

void RowArrows::Show() {
  constexpr float kStart = 0.01f, kEnd = 0.99f;
  const float place = list->NormalizedPosition().x;
  // An overhang of one unit or less counts as fitting, and then both arrows are hidden.
  const bool hasMore = Beyond() > 1;
  back->SetActive(hasMore && place > kStart);
  next->SetActive(hasMore && place < kEnd);
}

void RowArrows::Turn(int way) {
  constexpr float kSeconds = 0.3f;
  const float view = list->viewport->Size().x + Ref(list->content->GetComponent<Row>())->spacing;
  const float place = list->NormalizedPosition().x;
  // The step becomes a share of the hidden width: 500 of 1000 moves by 0.5, and the clamp stops at
  // the ends.
  const float end = std::clamp(place + static_cast<float>(way) * view / Beyond(), 0.0f, 1.0f);
  ValueTo(this, place, end, kSeconds, [this](float x) { list->SetNormalizedPosition({x, 0}); });
}

DESCRIBE_CLASS(RowArrows)
