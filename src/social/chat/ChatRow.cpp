/*
 * Holds what the chat lists share: measuring rows, telling whether the end is in view, and
 * spotting a double tap on "send".
 */
#include "social/chat/ChatRow.h"

#include <algorithm>

#include "engine/Time.h"
#include "model/ChatModel.h"
#include "ui/lists/BasePoolGroup.h"

namespace Kaivern::Chat {

float HeightOfRow(GameObject& row, Text& place, std::string_view text, ChatLine& line) {
  // Measured once per line; a height of 0 means not yet.
  if (line.height > 0) return line.height;
  place.SetText(text);
  // If a row of 60 has a text place of 40 and the text needs 100, the row becomes 120. Shorter
  // text never shrinks it.
  const float spare = place.PreferredHeight() - place.gameObject().Size().y;
  return line.height = row.Size().y + std::max(spare, 0.0f);
}

bool IsAtEnd(const ScrollView& list) {
  constexpr float kNear = 0.05f;
  return list.NormalizedPosition().y < kNear;
}

void HideAtEnd(ZURAZevo::UIPool::BasePoolGroup& list, const Ref<GameObject>& pointer) {
  list.onValueChanged([&list, pointer] {
    if (IsAtEnd(*list.getScrollRect())) pointer->SetActive(false);
  });
}

bool SendTaps::IsSecond(std::string_view text) {
  constexpr double kTwoTaps = 1;  // seconds
  if (text.empty()) return Time::Now() - sent_ < kTwoTaps;
  sent_ = Time::Now();
  return false;
}

}  // namespace Kaivern::Chat
