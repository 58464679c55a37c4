/*
 * Outlines a map and turns its corners and teleports into one JSON text. The corner objects hold
 * the truth while designing; MapSize copies them to its own fields and back, which lets a layout
 * be restored. The finished map's edge comes from MapInfo instead.
 */
#include "dev/design/MapDesign.h"

#include <cmath>

#include "dev/design/Teleports.h"
#include "engine/Graphics.h"
#include "engine/Log.h"
#include "farm/scene/MapInfo.h"
#include "shell/GameHelpers.h"

namespace {

constexpr float kPixelsPerUnit = 100;

void DrawEdge(const Component& around, Vector2 low, Vector2 high) {
  const Ref line = around.GetComponent<LineRenderer>();
  // The first corner comes again at the end to close the rectangle.
  line->points = {low, {high.x, low.y}, high, {low.x, high.y}, low};
  line->gameObject().MarkChanged();
}

}  // namespace

// Relies on the default rounding mode: 0.25 becomes 2.5, then 2, then 0.2, while 0.75 gives 0.8.
float MapDesign::Round2(float value) { return std::nearbyint(value * 10) / 10; }

// Drawn anew each frame so that the line follows corners being moved.
void MapDesign::OnFrame() { DrawEdge(*this, botLeft->Position(), topRight->Position()); }

void MapDesign::GenData() {
  const Vector2 low = botLeft->Position(), high = topRight->Position();
  std::string corners, teleports;
  for (const float value : {low.x, low.y, high.x, high.y})
    corners += (corners.empty() ? "" : ",") + Decimal(Round2(value));
  // Each child needs a TeleportDataDesign; with no children the array stays empty.
  for (const GameObject* child : TeleFather->Children())
    teleports += (teleports.empty() ? "" : ",") +
                 Decimal(Ref(child->GetComponent<TeleportDataDesign>())->id);
  const std::string text = R"({"map":[)" + corners + R"(],"teleports":[)" + teleports +
                           R"(],"collider":)" + Decimal(static_cast<std::int32_t>(playerCollider)) +
                           "}";
  Log::Clear();
  Log::Info(text);
  // Taken from the unrounded corners: 12.8 by 7.2 units make 1280 by 720 pixels.
  const Vector2 size = (high - low) * kPixelsPerUnit;
  Log::Info("SIZE px : [" + Decimal(size.x) + "," + Decimal(size.y) + "]");
  GuiUtil::CopyToClipboard(text);
}

void MapSize::GenData1() {
  const Ref map = GetComponent<MapDesign>();
  map->botLeft->SetPosition(m_BotLeft);
  map->topRight->SetPosition(m_TopRight);
}

void MapSize::GenData2() {
  const Ref map = GetComponent<MapDesign>();
  m_BotLeft = map->botLeft->Position();
  m_TopRight = map->topRight->Position();
}

void MapInfoEdge::OnStart() {
  const Ref map = GetComponent<MapInfo>();
  DrawEdge(*this, map->botLeft, map->topRight);
}

DESCRIBE_CLASS(MapDesign)
DESCRIBE_CLASS(MapSize)
DESCRIBE_CLASS(MapInfoEdge)
