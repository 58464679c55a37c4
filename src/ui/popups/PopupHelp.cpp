/*
 * Shows a help text that is either asked for by key or given by the caller. With a key, ShowUp
 * stores the title and sends the request, and ProcessKEvent fills in title and text when the
 * answer comes. ShowUpWithMess fills both at once, as it waits for no answer.
 */
#include "ui/popups/PopupHelp.h"

#include "base/LanguagesHelper.h"
#include "proto/Envelopes.h"
#include "shell/OpenPopup.h"

namespace {

Ref<PopupHelp> NewPopup() { return OpenPopup<PopupHelp>("_Shared/Prefabs/PopupHelp"); }

}  // namespace

Ref<PopupHelp> PopupHelp::ShowUp(HelpKey key, std::string_view title) {
  return ShowUp(NameOf(key), title);
}

Ref<PopupHelp> PopupHelp::ShowUp(std::string_view key, std::string_view title) {
  const auto popup = NewPopup();
  if (!popup) return nullptr;
  popup->SetTitle(title);
  // The title is stored before this request, since ProcessKEvent reads m_TxtTitle when it handles
  // the answer.
  popup->m_DataSender->SetHelp(key);
  return popup;
}

Ref<PopupHelp> PopupHelp::ShowUpWithMess(std::string_view message, std::string_view title) {
  const auto popup = NewPopup();
  if (!popup) return nullptr;
  popup->SetTitle(title);
  popup->m_TextTitle->SetText(popup->m_TxtTitle);
  popup->m_TextContent->SetText(message);
  return popup;
}

void PopupHelp::SetTitle(std::string_view title) {
  m_TxtTitle = title.empty() ? Label("LBL_HELP") : std::string(title);
}

// The answer: the key, the text.
void PopupHelp::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::HELP_VALUE) return;
  const auto answer = Parse<CommonVector>(data);
  // The text is the second string, so a shorter answer leaves the popup as it was.
  if (answer.aString.size() < 2) return;
  m_TextTitle->SetText(m_TxtTitle);
  m_TextContent->SetText(answer.aString[1]);
}

void ButtonHelp::OnCreate() {
  if (auto* button = GetComponent<Button>())
    button->onClick.Add([this] { PopupHelp::ShowUp(key); });
}

DESCRIBE_CLASS(PopupHelp)
DESCRIBE_CLASS(ButtonHelp)
