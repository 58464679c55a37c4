#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "model/TutorialAction.h"

class TranslateController;

// The speech box of the tutorial.
class PanelTutorial : public Component {
 public:
  // None, after a log line, when its template is missing.
  static Ref<PanelTutorial> ShowPanelTutorial(const TutorialActionNPCSay& speech);
  void SetTutorialData(const TutorialActionNPCSay& speech);  // shows its first text

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;
  void ButtonNextClick();
  void ButtonSkipClick();  // ends the tutorial for good
  void BreakOff();         // the next speech may come at once

  std::function<void(int)> m_RunTextCompleteCb;  // with the step, after the last text

  DESCRIBED_CLASS(PanelTutorial, Component, m_TextTutorial, m_AnimTranslate, m_GoButtonSkip,
                  m_SetToLast, ButtonNextClick, ButtonSkipClick)

 private:
  Ref<Text> m_TextTutorial;
  Ref<TranslateController> m_AnimTranslate;
  Ref<GameObject> m_GoButtonSkip;
  bool m_SetToLast = true;
  Ref<Canvas> m_CanvasOverride;
  TutorialActionNPCSay m_TutoritalData;
  int m_TextIdx = -1;
};
