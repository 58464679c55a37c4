#pragma once
#include "base/ResourceHelper.h"
#include "shell/CanvasHelper.h"

// The component T of a new copy of a stored template; none, after a log line, when it is missing.
template <class T>
Ref<T> MakeFromPrefab(std::string_view path, GameObject* parent) {
  const auto prefab = ResourceHelper::LoadPrefab(path);
  return prefab ? Instantiate(prefab, parent)->template GetComponent<T>() : nullptr;
}

// Opens a screen: where popups lie, or above everything.
template <class T>
Ref<T> OpenPopup(std::string_view path) {
  return MakeFromPrefab<T>(path, CanvasHelper::GetCanvas());
}
template <class T>
Ref<T> OpenPopupTopMost(std::string_view path) {
  return MakeFromPrefab<T>(path, CanvasHelper::GetCanvasTopMost());
}
