/*
 * Finds canvases by name, reads and changes rectangles that may be missing, and puts screens in
 * order. SortOverAll gives each screen a higher order than the last, counting in
 * StaticData::m_LayerOrderCurrent. The list of sorted canvases tells when none is active any more,
 * and the count can start again.
 */
#include "shell/CanvasHelper.h"

#include "base/StaticData.h"
#include "engine/Controls.h"
#include "engine/Log.h"

namespace {

List<Ref<Canvas>> sorted;  // what SortOverAll has put in order

// The order of the names is their rank: with both CanvasPopup and Canvas in the scene, GetCanvas
// gives CanvasPopup.
GameObject* FirstOf(std::initializer_list<std::string_view> names) {
  for (const auto name : names)
    if (GameObject* found = FindObject(name)) return found;
  return nullptr;
}

}  // namespace

GameObject* CanvasHelper::GetCanvas() { return FirstOf({"CanvasExpand", "CanvasPopup", "Canvas"}); }
GameObject* CanvasHelper::GetCanvasTopMost() { return FirstOf({"CanvasTopMost", "Canvas"}); }

Vector2 CanvasHelper::GetCanvasSize(const GameObject* canvas) {
  if (!canvas) canvas = FindObject("Canvas");
  if (canvas) return canvas->Size();
  Log::Error("----- Can not find canvas on scene");
  return {1, 1};
}

Vector2 CanvasHelper::GetSize(const GameObject* object) {
  return object ? object->Size() : Vector2{1, 1};
}
void CanvasHelper::SetSize(GameObject* object, float x, float y) {
  if (object) object->SetSizeDelta({x, y});
}
Vector2 CanvasHelper::GetPosition(const GameObject* object) {
  return object ? object->AnchoredPosition() : Vector2();
}
void CanvasHelper::SetPosition(GameObject* object, float x, float y) {
  if (object) object->SetAnchoredPosition({x, y});
}
void CanvasHelper::SetScale(GameObject* object, float x, float y) {
  if (object) object->SetLocalScale({x, y});
}

void CanvasHelper::DestroyObject(GameObject* object) {
  if (object) Destroy(object);
}
void CanvasHelper::ClearChild(GameObject* container) {
  if (container) container->ClearChildren();
}

void CanvasHelper::SetInteractable(GameObject* object, bool value) {
  if (Button* button = object ? object->GetComponent<Button>() : nullptr)
    button->SetInteractable(value);
}

void CanvasHelper::SortOverAll(GameObject& screen, Ref<Canvas>& own) {
  // Looked up before a canvas is added to the screen itself, so the new one can't be taken for the
  // one around it.
  const auto* around = screen.GetComponentInParents<Canvas>();
  if (!own) own = screen.AddComponent<Canvas>();
  // With no canvas around, the screen gets no order and isn't listed. By now `own` is set all the
  // same, and BasePopup::OnCreate uses it without asking.
  if (!around) return;
  own->overrideSorting = true;
  own->sortingLayer = around->sortingLayer;
  // Closed popups may be there still, hidden.
  std::erase_if(sorted, [](const auto& canvas) { return !canvas || !canvas->IsActive(); });
  // The first screen gets 1 + 100 = 101, the next 201, then 301. If the one at 201 closes, the
  // count still goes on to 401; it falls back to 101 only when all have gone.
  if (sorted.empty()) StaticData::m_LayerOrderCurrent = 1;
  own->sortingOrder = StaticData::m_LayerOrderCurrent += 100;
  sorted.push_back(own);
}

Vector2 CanvasHelper::GetLocalPositionOfGameObject(const GameObject& rectangle,
                                                   const GameObject& object) {
  const Camera* camera = Camera::Main();
  if (!camera) return {};
  // From the world to the screen, on to the canvas, then into the rectangle's own coordinates.
  // Without a main camera the result is (0, 0).
  return rectangle.ToLocal(Screen::ToCanvas(camera->WorldToScreen(object.Position())));
}
