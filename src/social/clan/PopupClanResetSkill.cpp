#include "social/clan/PopupClanResetSkill.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/Rules.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;

Ref<PopupClanResetSkill> PopupClanResetSkill::ShowUp(bool isFree) {
  const auto popup = OpenPopup<PopupClanResetSkill>("Clan/Prefabs/ClanSkill/PopupClanResetSkill");
  if (popup) popup->SetData(isFree);
  return popup;
}

void PopupClanResetSkill::SetData(bool isFree) {
  m_Price = isFree ? 0 : Rules::kGemsForSkillReset;
  m_TextDesc->SetText(Label(isFree ? "LBL_RESET_FIRST_IS_FREE" : "LBL_RESET_FEE_DIAMOND") + ", " +
                      Label("LBL_RETURN_CLAN_COIN"));
  m_TextPrice->SetText(Decimal(m_Price));
  m_GoCover->SetActive(!CanPay());
}

bool PopupClanResetSkill::CanPay() const { return GameContext::Instance().mUser->gem >= m_Price; }

void PopupClanResetSkill::OnClickReset() {
  if (!CanPay()) {
    Toast::Tell("MSG_NOT_ENOUGH_GEM");
    return;
  }
  PopupMessage::ShowUp(Label("LBL_RESET_CLAN_SKILL"),
                       Label("MSG_DO_YOU_REALLY_WANT_TO_RESEt_CLAN_SKILL"), Label("LBL_OK"),
                       WhileAlive(this,
                                  [this] {
                                    m_DataSender->ClanSkillReset();
                                    ClosePopup();
                                  }),
                       Label("LBL_CLOSE"));
}

DESCRIBE_CLASS(PopupClanResetSkill)
