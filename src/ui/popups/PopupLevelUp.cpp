/*
 * Opens the level notice, writes the number and closes it one second later; a failed opening gives
 * null.
 */
#include "ui/popups/PopupLevelUp.h"

#include "shell/OpenPopup.h"

Ref<PopupLevelUp> PopupLevelUp::ShowUp(int newLevel) {
  const auto popup = OpenPopup<PopupLevelUp>("_Shared/Prefabs/PopupLevelUp");
  if (!popup) return nullptr;
  popup->m_TextLevel->SetText(Decimal(newLevel));
  popup->CallDelayed(1, [popup] { popup->ClosePopup(); });
  return popup;
}

DESCRIBE_CLASS(PopupLevelUp)
