/*
 * Splits a clan's flag id into flag and icon, lets the player change either in its grid, and
 * merges them for the callback on closing.
 */
#include "social/clan/PopupSelectFlag.h"

#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "social/clan/BtnFlag.h"
#include "social/clan/ClanFlagScriptable.h"

Ref<PopupSelectFlag> PopupSelectFlag::ShowUp(int flag) {
  const auto popup = OpenPopup<PopupSelectFlag>("Clan/Prefabs/PopupSelectFlag");
  if (popup) popup->SetData(flag);
  return popup;
}

void PopupSelectFlag::SetData(int flag) {
  const auto parts = Utils::GetClanFlagInfo(flag);
  // Starting from the current parts keeps the one the player doesn't touch.
  m_FlagId = parts[0];
  m_IconId = parts[1];
  m_GridFlag->Show(m_FlagId, [this](const auto& chosen) { m_FlagId = chosen->m_FlagID; });
  m_GridIcon->Show(m_IconId, [this](const auto& chosen) { m_IconId = chosen->m_FlagID; });
}

void PopupSelectFlag::OnClickClose() {
  ClosePopup();
  CallCopy(m_ChangeCb, Utils::MergeClanFlagId(m_FlagId, m_IconId));
}

DESCRIBE_CLASS(PopupSelectFlag)
