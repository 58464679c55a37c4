#pragma once
#include "shell/MonoEventHandler.h"

// The script of a scene; the newest one is the current scene.
class BaseScene : public MonoEventHandler {
 public:
  void OnCreate() override;

  // The spinner of the scene, if it has one.
  virtual void ShowLoading() {}
  virtual void HideLoading() {}

  DESCRIBE(BaseScene, MonoEventHandler)
};
