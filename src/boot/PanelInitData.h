#pragma once
#include <thread>

#include "shell/MonoEventHandler.h"
#include "shell/NetworkController.h"
#include "ui/motion/SliderRunner.h"

class DbManager;

namespace Kaivern::Login {

// One step of a loading sequence.
struct LoadingInitDataAction {
  std::string m_Name;
  std::function<void()> m_Action;
};

// Loads what a session needs, between the login and the first room.
class PanelInitData : public MonoEventHandler {
 public:
  void OnCreate() override;
  void OnFrame() override;
  void OnDestroy() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void StartLoadData();  // from the beginning, also when it is already loading
  bool IsLoading() const { return loading_.IsRunning(); }
  // Makes the scripts of the bundle known, or the built-in ones when there is no such bundle.
  static void DecryptLuaScripts();

  DESCRIBED_CLASS(PanelInitData, MonoEventHandler, m_SliderProgres, m_TextSlider, m_GoMask)

 private:
  Routine DelayLoadData();
  // Makes the tables of what was read; runs on a thread of its own.
  static void LoadingThread(const Ptr<DbManager>& db, const std::function<void(float)>& progress);
  List<LoadingInitDataAction> Steps();
  void RunBar(float target);

  Ref<Slider> m_SliderProgres;
  Ref<Text> m_TextSlider;
  Ref<GameObject> m_GoMask;
  Ptr<SliderRunner> m_SliderRunner;
  Routine loading_;
  std::jthread decoding_;
};

}  // namespace Kaivern::Login
