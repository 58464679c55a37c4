/*
 * Opens the reconnect cover on top and turns each ReconnectData status into its text. TRYING
 * leaves it open for the next status, while RECONNECTED and FAILED close it.
 */
#include "ui/popups/PopupBlockAndReconnect.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "net/ReconnectData.h"
#include "shell/OpenPopup.h"

Ref<PopupBlockAndReconnect> PopupBlockAndReconnect::ShowUp() {
  return OpenPopupTopMost<PopupBlockAndReconnect>("_Shared/Prefabs/PopupBlockAndReconnect");
}

void PopupBlockAndReconnect::SetData(const ReconnectData& data) {
  switch (data.status) {
    case ReconnectData::TRYING:
      // Attempt 2 of 5 ends the text with "(2/5)"; a later TRYING status overwrites it.
      m_TextNumReconnect->SetText(
          Format("{0} ({1}/{2})", Label("MSG_RECONNECT_PROCESS"), data.attempts, data.maxAttempts));
      break;
    case ReconnectData::RECONNECTED:
      m_TextNumReconnect->SetText(Label("MSG_RECONNECT_SUCCESS"));
      // Who has not come to the first room yet goes on where the login leads.
      if (!Game::Instance().CheckCurrScene(SceneName::LoginScene)) m_DataSender->TeleportHome();
      ClosePopup();
      break;
    case ReconnectData::FAILED:
      m_TextNumReconnect->SetText(Label("MSG_RECONNECT_ERROR"));
      ClosePopup();
      break;
  }
}

DESCRIBE_CLASS(PopupBlockAndReconnect)
