/*
 * Lets the player found a clan for a fee in gems. ShowUp opens the prefab and fills it; the two
 * grids then keep a chosen flag and a chosen icon, which are merged into one id for the preview
 * and again for the request. Pressing create runs the checks in Hindrance first and sends the
 * request if they find nothing. The popup closes when the CLAN_CREATE answer arrives.
 */
#include "social/clan/PopupCreateClan.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "social/clan/BtnFlag.h"
#include "social/clan/ClanFlagScriptable.h"
#include "ui/items/ClanFlag.h"
#include "ui/popups/Toast.h"

Ref<PopupCreateClan> PopupCreateClan::ShowUp() {
  const auto popup = OpenPopup<PopupCreateClan>("Clan/Prefabs/PopupCreateClan");
  if (popup) popup->SetData();
  return popup;
}

void PopupCreateClan::SetData() {
  constexpr int kTicked = 1;
  m_TextFee->SetText(Decimal(DbManager::GetInstance()->GetDataClanConfig()->feeCreate));
  // One lambda serves both grids: the pointer to member says which choice to fill. The first flag
  // is taken before the grid is shown, so both choices are set by the time SetData calls ShowFlag,
  // which reads both.
  const auto offer = [this](FlagGrid& grid, Ptr<ClanFlagData> PopupCreateClan::*choice) {
    this->*choice = grid.GetFlags().GetListFlag()[0];
    grid.Show(kTicked, [this, choice](const Ptr<ClanFlagData>& chosen) {
      this->*choice = chosen;
      ShowFlag();
    });
  };
  offer(*m_GridFlag, &PopupCreateClan::m_FlagSelectedData);
  offer(*m_GridIcon, &PopupCreateClan::m_FlagIconSelectedData);
  ShowFlag();
}

void PopupCreateClan::ShowFlag() {
  m_ClanFlag->SetData(
      Utils::MergeClanFlagId(m_FlagSelectedData->m_FlagID, m_FlagIconSelectedData->m_FlagID));
}

std::string PopupCreateClan::Hindrance() const {
  const auto& terms = *DbManager::GetInstance()->GetDataClanConfig();
  const auto& user = *GameContext::Instance().mUser;
  const auto& name = m_InputName->GetText();
  const auto& intro = m_InputIntro->GetText();
  const auto note = [](std::string_view key, int value) {
    return LanguagesHelper::GetTranslationFormat(key, value);
  };
  if (user.level < terms.levelCreateClan)
    return note("MSG_UNLOCK_FUNC_NOTE", terms.levelCreateClan);
  if (name.empty() || intro.empty() || !m_FlagSelectedData)
    return Label("LBL_CREATE_CLAN_NOT_FILL_INFO");
  // Lengths are counted in UTF-16 units after trimming, as the trimmed text is what gets sent; a
  // text exactly as long as the limit passes, and an emoji outside the basic plane counts as two.
  if (Utf16Length(Trim(name)) > terms.clanNameLength)
    return note("LBL_CREATE_CLAN_NAME_NOTE", terms.clanNameLength);
  if (Utf16Length(Trim(intro)) > terms.introLength)
    return note("LBL_CREATE_CLAN_DESC_NOTE", terms.introLength);
  return user.gem < terms.feeCreate ? Label("MSG_NOT_ENOUGH_GEM") : "";
}

void PopupCreateClan::OnClickCreate() {
  if (const auto hindrance = Hindrance(); !hindrance.empty()) {
    Toast::ShowUp(hindrance);
    return;
  }
  m_DataSender->ClanCreate(
      Trim(m_InputName->GetText()), Trim(m_InputIntro->GetText()),
      Utils::MergeClanFlagId(m_FlagSelectedData->m_FlagID, m_FlagIconSelectedData->m_FlagID));
}

void PopupCreateClan::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::CLAN_CREATE) ClosePopup();
}

DESCRIBE_CLASS(PopupCreateClan)
const bool isPopupCreateClanKnown = Screens::PopupCreateClan.LeadsTo(&PopupCreateClan::ShowUp);
