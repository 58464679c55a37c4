/*
 * Runs a typed word as a developer command. ButtonActionClick looks it up first in kCommands and
 * then among the language commands in kLanguages, and runs the first match. Channel and language
 * choices are saved through SettingManager, and a language change also logs the player out.
 */
#include "ui/popups/PopupDevMessage.h"

#include "base/GameContext.h"
#include "base/Languages.h"
#include "base/SettingManager.h"
#include "shell/OpenPopup.h"
#include "shell/SimulatorConsole.h"
#include "shell/Utils.h"
#include "ui/popups/Toast.h"

namespace {

void PlayChannel(std::string_view cp) {
  SettingManager::SaveCp(cp);
  Toast::ShowUp("Set cp " + std::string(cp) + " success");
}

// The next sign-in speaks it.
void Speak(Language language) {
  SettingManager::SaveClientLanguage(language);
  Utils::LogOut();
}

// A new command is one more row. Its word must be lower case, as the typed text is lowered before
// the comparison. The popup is passed in so that a command can close it.
constexpr struct {
  std::string_view word;
  void (*run)(PopupDevMessage& box);
} kCommands[] = {
    {"zyfo", [](PopupDevMessage&) { Toast::ShowUp("Device: " + GameContext::Instance().m_Udid); }},
    {"plumvatrisk",
     [](PopupDevMessage& box) {
       SimulatorConsole::ShowScreenConsole();
       box.ClosePopup();
     }},
    {"quibramelt", [](PopupDevMessage&) { PlayChannel("test"); }},
    {"fandorpixel", [](PopupDevMessage&) { PlayChannel("qvex"); }},
    {"tarnibus", [](PopupDevMessage&) { Toast::ShowUp(SettingManager::GetCp()); }},
};

}  // namespace

Ref<PopupDevMessage> PopupDevMessage::ShowUp() {
  return OpenPopup<PopupDevMessage>("_Shared/Prefabs/PopupDevMessage");
}

void PopupDevMessage::ButtonActionClick() {
  const std::string typed = Lower(Trim(m_InputText->GetText()));
  // These come before the languages, so a word found in both lists runs the command here.
  for (const auto& command : kCommands)
    if (command.word == typed) return command.run(*this);
  for (const LanguageSet& set : kLanguages)
    if (set.command == typed) return Speak(set.language);
}

DESCRIBE_CLASS(PopupDevMessage)
