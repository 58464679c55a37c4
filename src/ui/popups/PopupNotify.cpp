/*
 * Shows one of two panels by type and closes itself after two seconds; the data is used only for a
 * quest, inside its message.
 */
#include "ui/popups/PopupNotify.h"

#include "base/LanguagesHelper.h"
#include "shell/OpenPopup.h"
#include "ui/motion/TranslateController.h"

Ref<PopupNotify> PopupNotify::ShowUp(PopupNotifyType type, std::string_view data) {
  const auto popup = OpenPopup<PopupNotify>("_Shared/Prefabs/PopupNotify");
  if (popup) popup->SetData(type, data);
  return popup;
}

void PopupNotify::SetData(PopupNotifyType type, std::string_view data) {
  // Any type other than QUEST gets the normal panel.
  const bool isQuest = type == PopupNotifyType::QUEST;
  m_PanelNotiQuest->SetActive(isQuest);
  m_PanelNormal->SetActive(!isQuest);
  if (isQuest) {
    m_TextNotiQuest->SetText(Format(Label("MSG_SUCCESS_QUEST"), data));
    m_AnimPanelNotiQuest->MakeTranslateShow(0.45f, Ease::OUT_BACK);
  }
  CallDelayed(2, [this] { ClosePopup(); });
}

DESCRIBE_CLASS(PopupNotify)
