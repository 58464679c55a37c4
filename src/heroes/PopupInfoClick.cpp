/*
 * Opens a bubble of up to three texts and sets it above the anchor, moved in where it would cross
 * the edge of the canvas. The texts go in before PlaceAt, since the size of the bubble depends on
 * them.
 */
#include "heroes/PopupInfoClick.h"

#include <algorithm>

#include "engine/Layout.h"
#include "shell/OpenPopup.h"

namespace {

// Visibility goes by the bare text, as the colour tags would make an empty one look filled.
void Show(const Ref<Text>& part, std::string_view text, bool isBright) {
  part->SetActive(!text.empty());
  part->SetText(isBright ? Format("<color=yellow>{0}</color>", text) : std::string(text));
}

}  // namespace

Ref<PopupInfoClick> PopupInfoClick::ShowUp(const GameObject& anchor, std::string_view name,
                                           std::string_view desc, std::string_view info) {
  const auto popup = OpenPopup<PopupInfoClick>("Reduzivi/Prefabs/PopupInfoClick");
  if (!popup) return nullptr;
  Show(popup->m_TextName, name, true);
  Show(popup->m_TextDesc, desc, false);
  Show(popup->m_TextInfo, info, true);
  popup->PlaceAt(anchor);
  return popup;
}

// Above the button, and inside the screen as far as it reaches.
void PopupInfoClick::PlaceAt(const GameObject& anchor) {
  constexpr float kGap = 60, kMargin = 55, kRim = 10;
  RebuildLayout(m_GoContextCal.Get());
  const Vector2 size = m_GoContextCal->Size(), edge = CanvasHelper::GetCanvasSize() / 2;
  Vector2 place = gameObject().ToLocal(anchor.Position());
  // On a canvas 1000 wide, a bubble 300 wide at x = 450 would reach 600, past the edge at 500, and
  // goes to 500 - 150 - 55 = 295.
  if (place.x + size.x / 2 > edge.x) place.x = edge.x - size.x / 2 - kMargin;
  if (place.x - size.x / 2 < -edge.x) place.x = -edge.x + size.x / 2 + kMargin;
  place.y += anchor.Size().y / 2 + kGap;
  place.y = std::min(place.y, edge.y - size.y - kRim);
  m_GoContextCal->SetAnchoredPosition(place);
}

DESCRIBE_CLASS(PopupInfoClick)
