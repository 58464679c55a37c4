#pragma once
#include "engine/Controls.h"
#include "shell/MonoEventHandler.h"

// Changes only the share of health or mana below which the potion of a quick slot is used.
class PanelAutoPromote : public MonoEventHandler {
 public:
  void ProcessKEvent(int service, const Bytes* data) override;
  // Slot 0 is for health, 1 for mana.
  void SetData(std::int32_t slot, std::int32_t threshold);

  void ButtonPerClick();
  void ButtonTutorialSetting() { m_Slider->SetValue(50); }
  void ButtonSaveClick();
  void ButtonCloseCliCk() { SetActive(false); }

  // What the tutorial points at.
  Button* GetButtonTutorial() const { return buttonClickTutorial.Get(); }
  Button* GetButtonSave() const { return buttonClickSave.Get(); }

  DESCRIBED_CLASS(PanelAutoPromote, MonoEventHandler, m_Slider, m_TextInfoHP, m_TextInfoMP,
                  buttonClickTutorial, buttonClickSave, ButtonPerClick, ButtonTutorialSetting,
                  ButtonSaveClick, ButtonCloseCliCk)

 private:
  Ref<Slider> m_Slider;
  Ref<Text> m_TextInfoHP, m_TextInfoMP;
  Ref<Button> buttonClickTutorial, buttonClickSave;
  std::int32_t trigger = 0;  // the threshold, per cent
  std::int32_t slot = 0;
};
