#pragma once
#include "engine/Use.h"

namespace engine {
class Button;
class Canvas;
}  // namespace engine

// Shows or hides a part that a template may lack.
template <class T>
void Activate(const Ref<T>& part, bool value) {
  if (part) part->SetActive(value);
}

// Where screens hang, and the rectangles of their elements. Setters do nothing for none; sizes of
// none read as (1, 1), places as (0, 0).
class CanvasHelper {
 public:
  static GameObject* GetCanvas();         // of popups and panels, or none
  static GameObject* GetCanvasTopMost();  // of what covers everything, or none
  static GameObject* GetGame() { return FindObject("Game"); }

  static Vector2 GetCanvasSize(const GameObject* canvas = nullptr);
  static Vector2 GetSize(const GameObject* object);
  static void SetSize(GameObject* object, float x, float y);
  static Vector2 GetPosition(const GameObject* object);
  static Vector2 GetPosition(const Component* component) { return GetPosition(Of(component)); }
  static void SetPosition(GameObject* object, float x, float y);
  static void SetPosition(Component* component, float x, float y) {
    SetPosition(Of(component), x, y);
  }
  static void SetScale(GameObject* object, float x, float y);
  static void SetScale(GameObject* object, float scale) { SetScale(object, scale, scale); }
  static void SetScale(Component* component, float scale) { SetScale(Of(component), scale); }

  static void DestroyObject(GameObject* object);
  static void ClearChild(GameObject* container);  // it is empty at once
  static void DisableButton(GameObject* object) { SetInteractable(object, false); }
  static void EnableButton(GameObject* object) { SetInteractable(object, true); }

  // Puts a screen above all that was opened before it and is still there, within its canvas; `own`
  // is made when none.
  static void SortOverAll(GameObject& screen, Ref<Canvas>& own);

  // The place in the rectangle that covers an object of the world.
  static Vector2 GetLocalPositionOfGameObject(const GameObject& rectangle,
                                              const GameObject& object);

 private:
  static GameObject* Of(const Component* component) {
    return component ? &component->gameObject() : nullptr;
  }
  static void SetInteractable(GameObject* object, bool value);
};
