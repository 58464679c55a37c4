/*
 * Edits the flag and introduction of the player's clan and leads to the renaming popup. A flag
 * picked in PopupSelectFlag changes just the local id and the preview until OnClickSave sends it
 * together with the introduction. A new name comes back through SetName, apart from saving. Both
 * ways end in m_EditSuccessCb, and the answer to saving also closes the popup.
 */
#include "social/clan/PopupEditClan.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "social/clan/PopupClanRename.h"
#include "social/clan/PopupSelectFlag.h"
#include "ui/items/ClanFlag.h"
#include "ui/popups/Toast.h"

Ref<PopupEditClan> PopupEditClan::ShowUp(std::string_view name, int flag, std::string_view intro) {
  const auto popup = OpenPopup<PopupEditClan>("Clan/Prefabs/PopupEditClan");
  if (!popup) return nullptr;
  popup->m_TextName->SetText(name);
  popup->SetFlag(flag);
  popup->m_InputIntro->SetText(intro);
  return popup;
}

void PopupEditClan::OnStart() {
  m_GoBtnRename->SetActive(GameContext::Instance().mUser->clanPosition ==
                           static_cast<int>(ClanRole::LEADER));
}

void PopupEditClan::SetFlag(int flag) {
  m_FlagId = flag;
  m_ClanFlag->SetData(flag);
}

void PopupEditClan::OnClickFlag() {
  if (const auto popup = PopupSelectFlag::ShowUp(m_FlagId))
    popup->SetCallbackChangeAvt(WhileAlive(this, &PopupEditClan::SetFlag));
}

void PopupEditClan::OnClickRename() {
  if (const auto popup = PopupClanRename::ShowUp())
    popup->SetActionRename(WhileAlive(this, &PopupEditClan::SetName));
}

void PopupEditClan::SetName(std::string name) {
  m_TextName->SetText(name);
  // A rename doesn't pass through the save answer in ProcessKEvent, so the owner is told at this
  // point; one visit may thus call the callback for a rename and again for a save.
  CallCopy(m_EditSuccessCb);
}

void PopupEditClan::OnClickSave() {
  const int longest = DbManager::GetInstance()->GetDataClanConfig()->introLength;
  const auto& intro = m_InputIntro->GetText();
  if (Utf16Length(intro) <= longest)
    m_DataSender->ClanChangeAvatarIntro(m_FlagId, intro);
  else
    Toast::ShowUp(LanguagesHelper::GetTranslationFormat("LBL_CREATE_CLAN_DESC_NOTE", longest));
}

void PopupEditClan::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::CLAN_CHANGE_AVATAR_INTRO) return;
  CallCopy(m_EditSuccessCb);
  ClosePopup();
}

DESCRIBE_CLASS(PopupEditClan)
