/*
 * Turns a teleport's fields and its object's place into an SQL insert for pasting.
 */
#include "dev/design/Teleports.h"

#include <cmath>

#include "engine/Log.h"
#include "shell/GameHelpers.h"

namespace {

std::string TwoDecimals(float value) { return Decimal(std::nearbyint(value * 100) / 100); }

}  // namespace

void TeleportDataDesign::Create() {
  const Vector2 place = gameObject().Position();
  // The place goes in as one quoted text, such as "[1.5,-2.25]"; the teleport's own id is left
  // out.
  const std::string text = Format(
      "Insert into vorn_main.res_teleport(type,map,next_id,map_id,pos) "
      "values({0},{1},{2},{3},{4});",
      static_cast<std::int32_t>(type), static_cast<std::int32_t>(curRoom),
      static_cast<std::int32_t>(toRoom), gotoId,
      "\"[" + TwoDecimals(place.x) + "," + TwoDecimals(place.y) + "]\"");
  Log::Info(text);
  GuiUtil::CopyToClipboard(text);
  action = ActionDesign::APPLY;
}

DESCRIBE_CLASS(TeleportDataDesign)
DESCRIBE_CLASS(TeleportDesign)
