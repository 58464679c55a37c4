#pragma once
#include "shell/BasePopup.h"

// Takes a developer's commands: which channel and language this device plays, its log.
class PopupDevMessage : public BasePopup {
 public:
  static Ref<PopupDevMessage> ShowUp();
  void ButtonActionClick();  // what is no command does nothing
  void ButtonCloseClick() { ClosePopup(); }

  DESCRIBED_CLASS(PopupDevMessage, BasePopup, m_InputText, ButtonActionClick, ButtonCloseClick)

 private:
  Ref<InputField> m_InputText;
};
