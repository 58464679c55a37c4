/*
 * Derives from MonoEventHandler and not from PanelWelfare, so it takes no page and hears the
 * answer to its request through ProcessKEvent.
 */
#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

namespace Kaivern::Welfare {

// Where the player redeems a code.
class PanelGiftCode : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickSendGiftCode();

  DESCRIBED_CLASS(PanelGiftCode, MonoEventHandler, inputGiftCode, OnClickSendGiftCode)

 private:
  Ref<InputField> inputGiftCode;
};

}  // namespace Kaivern::Welfare
