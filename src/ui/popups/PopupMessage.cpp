/*
 * Fills and runs a message box. ShowUp opens it as an ordinary popup and Notify opens the same
 * prefab topmost; both pass their texts and callbacks to SetData. A tap on either button goes
 * through Do, while the check box keeps its own state and callback and closes nothing.
 */
#include "ui/popups/PopupMessage.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/lists/StoredLists.h"

namespace Kaivern::Popup {

static constexpr std::string_view kMessageTemplate = "Popup/Prefabs/PopupMessage";

Ref<PopupMessage> PopupMessage::ShowUp(std::string_view title, std::string_view message,
                                       std::string_view action1, Action action1Cb,
                                       std::string_view action2, Action action2Cb) {
  const auto box = OpenPopup<PopupMessage>(kMessageTemplate);
  if (box)
    box->SetData(title, message, action1, std::move(action1Cb), action2, std::move(action2Cb));
  return box;
}

Ref<PopupMessage> PopupMessage::Notify(std::string_view message, std::string_view button,
                                       Action action) {
  const auto box = OpenPopupTopMost<PopupMessage>(kMessageTemplate);
  if (box)
    box->SetData(Label("LBL_NOTIFICATION"), message, Label(button), std::move(action), "", nullptr);
  return box;
}

void PopupMessage::OnCreate() {
  BasePopup::OnCreate();
  Activate(m_BoxCheck, false);
}

void PopupMessage::SetData(std::string_view title, std::string_view message,
                           std::string_view action1, Action action1Cb, std::string_view action2,
                           Action action2Cb) {
  m_BoxTitle->SetActive(!title.empty());
  m_TextTitle->SetText(title);
  m_TextMessage->SetText(message);
  m_Action1Cb = std::move(action1Cb);
  m_Action2Cb = std::move(action2Cb);
  const bool hasSecond = !Utils::IsStringEmpty(action2);
  // With "" and "No" only the second button shows. With two empty texts hasSecond is false, which
  // keeps the first one, so there is still a button to close the box.
  const bool hasFirst = !Utils::IsStringEmpty(action1) || !hasSecond;
  m_TextAction1->SetText(Utils::IsStringEmpty(action1) ? "OK" : action1);
  m_TextAction2->SetText(action2);
  m_ButtonAction1->SetActive(hasFirst);
  m_ButtonAction2->SetActive(hasSecond);
}

void PopupMessage::ButtonAction1Click() { Do(m_Action1Cb); }
void PopupMessage::ButtonAction2Click() { Do(m_Action2Cb); }
// The action may give the box new ones.
void PopupMessage::Do(Action action) {
  // The copy lets the action call SetData while it runs. The box still closes afterwards unless
  // m_Stays is set, and the action itself may set it in time.
  CallCopy(action);
  if (!m_Stays) ClosePopup();
}

void PopupMessage::SetSoundBtn1(ButtonSoundType type) {
  Ref(m_ButtonAction1->GetComponent<ButtonAutoSound>())->m_SoundId = type;
}

void PopupMessage::SetButtonColor(TypeButton typeBtn1, TypeButton typeBtn2) {
  Paint(m_ButtonAction1, m_TextAction1, typeBtn1);
  Paint(m_ButtonAction2, m_TextAction2, typeBtn2);
}
// The type is an index: RED is 3 and takes sprite 3 and colour 3, so the sprite list must keep the
// order of the enum.
void PopupMessage::Paint(const Ref<GameObject>& button, const Ref<Text>& label, TypeButton type) {
  Ref(button->GetComponent<Image>())->SetSprite(m_imgButton->GetSprite(static_cast<int>(type)));
  label->SetColor(Utils::GetColorButton(static_cast<int>(type)));
}

void PopupMessage::ShowCheckBox(bool valueShow) {
  // Showing the box clears an earlier tick without telling the callback.
  isSelectCheckBox = false;
  m_GoTick->SetActive(false);
  m_BoxCheck->SetActive(valueShow);
}
void PopupMessage::OnClickCheckBox() {
  isSelectCheckBox = !isSelectCheckBox;
  m_GoTick->SetActive(isSelectCheckBox);
  // The callback gets the state after the tap, so the first tap reports true.
  CallCopy(m_CbClickCheckBox, isSelectCheckBox);
}

DESCRIBE_CLASS(PopupMessage)

}  // namespace Kaivern::Popup
