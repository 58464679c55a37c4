#pragma once
#include "engine/Controls.h"
#include "engine/Use.h"

// Composes a request of the web API.
class PanelHttp : public Component {
 public:
  void OnShown() override { ClearData(); }
  void ButtonSendClick();
  void ClearData();

  DESCRIBED_CLASS(PanelHttp, Component, inputURL, inputService, ButtonSendClick)

 private:
  Ref<InputField> inputURL, inputService;
};
