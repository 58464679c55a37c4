// How elements of screens move, and rows of item cells.
#include "base/ResourceHelper.h"
#include "engine/Controls.h"
#include "engine/Tween.h"
#include "model/BonusModel.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/motion/PointFly.h"

namespace {

// The scale at which a bounce begins, before it shrinks back to rest.
constexpr Vector2 kGrown{1.1f, 1.1f};
constexpr float kBounce = 0.2f, kFade = 0.3f;  // seconds
constexpr float kLine = 25;                    // between texts that fly

// Pure red gets a light edge, whatever edge the caller asked for. The comparison is exact, so a
// red that is slightly off keeps the caller's edge.
void SetColorAndEdge(Text& text, const Color& color, const Color& edge) {
  constexpr Color kRed{1, 0, 0}, kLight{1, 0.96f, 0.88f};
  text.SetColor(color);
  text.SetOutline(color == kRed ? kLight : edge);
}

// Running tweens are killed first, as two of them would pull at the same scale when a button is
// pressed twice in quick succession. The action runs once the object is back at rest, not at the
// press.
Tween Bounce(GameObject* object, Vector2 rest, Utils::Action done) {
  KillTweens(object);
  return ScaleOver(object, kGrown, rest, kBounce).SetEase(Ease::LINEAR).OnDone(std::move(done));
}

// The copy is switched on explicitly, so an inactive template can serve as the source.
PointFly& NewPointFly(const Ref<PointFly>& source, GameObject* parent, const std::string& text) {
  PointFly* fly = Instantiate(source, parent);
  fly->SetActive(true);
  fly->SetData(text);
  return *fly;
}

// Text i stands i steps away from the start: three texts from y 100 with a step of 25 land at 100,
// 125 and 150, with -25 at 100, 75 and 50. They share the start's parent, because an anchored
// position means something only relative to the parent.
void FlyLocal(const List<std::string>& texts, const Ref<PointFly>& source, const GameObject& start,
              float step) {
  const Vector2 from = start.AnchoredPosition();
  for (int i = 0; i < Size(texts); ++i)
    NewPointFly(source, start.Parent(), texts[i])
        .gameObject()
        .SetAnchoredPosition({from.x, from.y + step * static_cast<float>(i)});
}
// World positions do not depend on the parent, so the texts may hang under another object than the
// start does.
void FlyWorld(const List<std::string>& texts, const Ref<PointFly>& source, GameObject* parent,
              const GameObject& start, float step) {
  const Vector2 from = start.Position();
  for (int i = 0; i < Size(texts); ++i)
    NewPointFly(source, parent, texts[i])
        .gameObject()
        .SetPosition({from.x, from.y + step * static_cast<float>(i)});
}

}  // namespace

// The button returns to its own scale at rest, which need not be 1.
void Utils::ButtonPlayBounds(Component* component, Action action) {
  GameObject* object = &Ref(component)->gameObject();
  const Tween bounce = Bounce(object, ScaleAtRest(object), std::move(action));
  // The button keeps the tween, so its bounce can be reached after this call.
  if (Button* button = object->GetComponent<Button>()) button->bounce = bounce;
}

// Unlike ButtonPlayBounds this forces a scale of 1, so an object with another scale loses it.
void Utils::UIPlayBounds(GameObject* object, Action action) {
  Ref(object)->SetLocalScale(1);
  Bounce(object, {1, 1}, std::move(action));
}

// The fade begins at whatever opacity the group has now; a caller who wants it to start from
// nothing must set that first.
void Utils::GameObjectFadeOn(CanvasGroup* group) {
  Ref(group)->SetActive(true);
  FadeTo(group, 1, kFade).SetEase(Ease::LINEAR);
}

void Utils::ShowPointFlyUpLocal(const List<std::string>& texts, const Ref<PointFly>& source,
                                const GameObject& startPoint) {
  FlyLocal(texts, source, startPoint, kLine);
}
void Utils::ShowPointFlyDownLocal(const List<std::string>& texts, const Ref<PointFly>& source,
                                  const GameObject& startPoint) {
  FlyLocal(texts, source, startPoint, -kLine);
}
void Utils::ShowPointFlyUpWorld(const List<std::string>& texts, const Ref<PointFly>& source,
                                GameObject* parent, const GameObject& startPoint) {
  FlyWorld(texts, source, parent, startPoint, kLine);
}
void Utils::ShowPointFlyDownWorld(const List<std::string>& texts, const Ref<PointFly>& source,
                                  GameObject* parent, const GameObject& startPoint) {
  FlyWorld(texts, source, parent, startPoint, -kLine);
}

// The edge is wholly transparent, so only pure red shows an outline here.
void Utils::SetColorOnDark(Text& text, const Color& color) {
  SetColorAndEdge(text, color, {0, 0, 0, 0});
}
// The dark edge keeps light text readable on a light ground as well.
void Utils::SetColorOnAny(Text& text, const Color& color) {
  SetColorAndEdge(text, color, {0.23f, 0.1f, 0.06f});
}

// The container is emptied even when the prefab fails to load, and then the list comes back empty.
// Otherwise there is one cell for each item, in the same order, so a caller can match them by
// index.
List<Ref<GameItem>> Utils::FillListItemModelToListGameItem(const List<Ptr<Record>>& items,
                                                           GameObject* container, float scale,
                                                           bool isTick, bool isOffAvatarImgNoHas) {
  CanvasHelper::ClearChild(container);
  List<Ref<GameItem>> cells;
  const auto prefab = ResourceHelper::LoadPrefab("_Shared/Prefabs/GameItem");
  if (!prefab) return cells;
  for (const auto& item : items) {
    const Ref<GameItem> cell = Instantiate(prefab, container)->GetComponent<GameItem>();
    cell->SetActive(true);
    cell->SetItem(item, false, isTick, isOffAvatarImgNoHas);
    cell->Shrink(scale);
    cells.push_back(cell);
  }
  return cells;
}

List<Ref<GameItem>> Utils::FillItemsFromBonusModel(const BonusModel& bonus, GameObject* container,
                                                   float scale, bool isTick) {
  return FillListItemModelToListGameItem(bonus.ToListModelObject(false), container, scale, isTick);
}

// Each of the four setters changes one side and writes the other coordinate back as it was, so
// they can be called in any order.
void Utils::RectTransformSetLeft(GameObject& rectangle, float left) {
  rectangle.SetOffsetMin({left, rectangle.OffsetMin().y});
}
// Right and top are given as distances inward, hence the sign: a right of 20 is stored as -20.
void Utils::RectTransformSetRight(GameObject& rectangle, float right) {
  rectangle.SetOffsetMax({-right, rectangle.OffsetMax().y});
}
void Utils::RectTransformSetTop(GameObject& rectangle, float top) {
  rectangle.SetOffsetMax({rectangle.OffsetMax().x, -top});
}
void Utils::RectTransformSetBottom(GameObject& rectangle, float bottom) {
  rectangle.SetOffsetMin({rectangle.OffsetMin().x, bottom});
}
void Utils::RectTransformSetSizeDelta(GameObject& rectangle, float width, float height) {
  rectangle.SetSizeDelta({width, height});
}
