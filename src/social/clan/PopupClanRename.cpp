#include "social/clan/PopupClanRename.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "model/Rules.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/popups/Toast.h"

Ref<PopupClanRename> PopupClanRename::ShowUp() {
  return OpenPopup<PopupClanRename>("Clan/Prefabs/PopupClanRename");
}

void PopupClanRename::OnCreate() {
  BasePopup::OnCreate();
  m_TextFee->SetText(Decimal(DbManager::GetInstance()->GetDataClanConfig()->feeChangeName));
}

void PopupClanRename::OnClickSave() {
  const auto name = Trim(m_InputName->GetText());
  const int length = Utf16Length(name);
  if (length < Rules::kShortestClanName || length > Rules::kLongestClanName)
    return Toast::Tell("LBL_CLAN_RENAME_NOTE");
  if (GameContext::Instance().mUser->gem <
      DbManager::GetInstance()->GetDataClanConfig()->feeChangeName)
    return Toast::Tell("MSG_NOT_ENOUGH_GEM");
  m_DataSender->ClanChangeName(name);
}

void PopupClanRename::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::CLAN_CHANGE_NAME) return;
  GameContext::Instance().mUser->gem = Parse<CommonVector>(data).aLong[0];
  CallCopy(m_RenameSuccessCb, m_InputName->GetText());
  ClosePopup();
}

DESCRIBE_CLASS(PopupClanRename)
