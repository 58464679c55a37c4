#pragma once
#include <cmath>

#include "engine/Controls.h"
#include "engine/Use.h"

namespace ZURAZevo::UIPool {
class BasePoolGroup;
}

namespace Kaivern::Chat {

struct ChatLine;

// The height of such a row with that text in the place of its own.
float HeightOfRow(GameObject& row, Text& place, std::string_view text, ChatLine& line);
// Whether the player reads the latest lines, and not older ones.
bool IsAtEnd(const ScrollView& list);
// Takes away what points to the latest lines once they are in sight.
void HideAtEnd(ZURAZevo::UIPool::BasePoolGroup& list, const Ref<GameObject>& pointer);

// Tells who taps "send" twice: his line has gone by the first tap, and nothing is left to send.
class SendTaps {
 public:
  bool IsSecond(std::string_view text);

 private:
  double sent_ = -INFINITY;  // when the last line went
};

}  // namespace Kaivern::Chat
