#pragma once
#include "engine/Controls.h"
#include "engine/Log.h"
#include "engine/Use.h"

// The client's log on the screen, for developers. It stays over all scenes until it is closed.
class SimulatorConsole : public Component {
 public:
  static void ShowScreenConsole();  // at most one
  static void CloseScreenConsole();

  void OnShown() override;
  void OnStart() override;
  void OnHidden() override { Log::Unsubscribe(subscription_); }

  void ButtonCloseClick() { CloseScreenConsole(); }
  void ButtonStopContinueClick();
  void ButtonClearClick();
  void ButtonSwitchAnchorClick();  // the buttons go to the other end of the screen

  DESCRIBED_CLASS(SimulatorConsole, Component, m_CanvasConsole, m_ScrolRect, m_TfTextLogContainer,
                  m_TextRecordStatus, m_GoPrefabTextLog, m_GoGroupAction, m_TfActionTop,
                  m_TfActionBottom, ButtonCloseClick, ButtonStopContinueClick, ButtonClearClick,
                  ButtonSwitchAnchorClick)

 private:
  void HandleLog(const LogEntry& entry);
  void CheckRecordStatus();
  Routine ScrollToEnd();

  Ref<Canvas> m_CanvasConsole;
  Ref<ScrollView> m_ScrolRect;
  Ref<GameObject> m_TfTextLogContainer;
  Ref<Text> m_TextRecordStatus, m_GoPrefabTextLog;
  Ref<GameObject> m_GoGroupAction, m_TfActionTop, m_TfActionBottom;
  bool _recordLogOn = true, _anchorTop = true;
  int subscription_ = 0;
};
