/*
 * Lets a slider pick the threshold of one potion slot and sends it when saved. SetData moves the
 * slider and then reads it back through ButtonPerClick, so that trigger and the text match it from
 * the start. The reply is handed on to PopupRegisterItem.
 */
#include "heroes/bag/PanelAutoPromote.h"

#include "model/TutorialManager.h"
#include "ui/popups/PopupRegisterItem.h"

void PanelAutoPromote::SetData(std::int32_t slotId, std::int32_t threshold) {
  slot = slotId;
  SetActive(true);
  m_Slider->SetValue(static_cast<float>(threshold));
  ButtonPerClick();
  buttonClickTutorial->SetActive(
      static_cast<bool>(TutorialManager::Instance().GetCurrentTutorialAction()));
}

void PanelAutoPromote::ButtonPerClick() {
  // Drops the fraction: 49.8 is shown and sent as 49.
  trigger = Truncate(m_Slider->Value());
  m_TextInfoHP->SetActive(slot == 0);
  m_TextInfoMP->SetActive(slot != 0);
  (slot == 0 ? m_TextInfoHP : m_TextInfoMP)
      ->SetText(PopupRegisterItem::DescribeThreshold(slot, trigger));
}

void PanelAutoPromote::ButtonSaveClick() {
  m_DataSender->ChangeAutoSlot(slot, trigger);
  SetActive(false);
}

void PanelAutoPromote::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::CHANGE_AUTO_SLOT)
    PopupRegisterItem::TakeThreshold(Parse<CommonVector>(data).aLong);
}

DESCRIBE_CLASS(PanelAutoPromote)
