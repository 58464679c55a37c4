#include "social/clan/PopupClanHall.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "model/BonusModel.h"
#include "model/ClanModel.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "social/clan/PopupClanHistory.h"
#include "social/clan/PopupClanMember.h"
#include "social/clan/PopupEditClan.h"
#include "social/mail/PopupSendMail.h"
#include "ui/NotifyManager.h"
#include "ui/items/ClanFlag.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;

namespace {

constexpr auto kCheckin = NotifyOfType::ID_NOTIFY_GUILD_CHECKIN;

}  // namespace

Ref<PopupClanHall> PopupClanHall::ShowUp() {
  return OpenPopup<PopupClanHall>("Clan/Prefabs/PopupClanHall");
}

void PopupClanHall::OnStart() {
  const int clan = GameContext::Instance().mClan->id;
  ShowButtons();
  m_DataSender->ClanRequestInfo(clan);
  m_DataSender->ClanMemberList(clan);  // tells the player's role
}

void PopupClanHall::ShowButtons() {
  const auto role = GameContext::Instance().mUser->clanPosition;
  for (const auto& button : {m_GoBtnEdit, m_GoBtnApplication, m_GoBtnMail})
    button->SetActive(role >= static_cast<int>(ClanRole::CO_LEADER));
}

void PopupClanHall::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CLAN_INFO:
      return SetData(Parse<PbClan>(data));
    case IAction::CLAN_MEMBER_LIST:
      return ShowButtons();
    case IAction::CLAN_CHECKIN:
      return TakeCheckin(Parse<CommonVector>(data).aLong);
    case IAction::CLAN_LEAVE:
      return ClosePopup();
    case IAction::CLAN_RESPONE_APPLICATION:  // the number of members may have changed
    case IAction::CLAN_KICK_MEMBER:
      return m_DataSender->ClanRequestInfo(m_ClanInfo.id);
    case IAction::CLAN_MAIL_TO_MEMBER:
      Toast::Tell("LBL_SEND_MAIL_SUCCESS");
      return;
  }
}

void PopupClanHall::SetData(const PbClan& clan) {
  m_ClanInfo = clan;
  m_TextId->SetText("ID: " + Decimal(clan.id));
  m_TextMember->SetText(
      Format("{0}: {1}/{2}", Label("LBL_MEMBER_1"), clan.numberMember, clan.maxMember));
  m_TextName->SetText(clan.name);
  m_ClanFlag->SetData(clan.avatar);
  m_TextIntro->SetText(clan.intro);
  m_TextLevel->SetText(Format("{0}: {1}", Label("LBL_LEVEL"), clan.level));
  ShowExp(clan.exp);
  ShowCheckin();
}

void PopupClanHall::ShowExp(std::int64_t exp) {
  m_TextExp->SetText(Format("{0}/{1}", exp, m_ClanInfo.maxExp));
  m_SliderExp->SetValue(PartOf(static_cast<double>(exp), static_cast<double>(m_ClanInfo.maxExp)));
}

void PopupClanHall::ShowCheckin() {
  const bool isDue = NotifyManager::Instance().ContainsNotifyId(kCheckin);
  m_GoBtnCheckin->SetActive(isDue);
  m_GoBtnCheckedIn->SetActive(!isDue);
}

void PopupClanHall::OnClickCheckin() { m_DataSender->ClanCheckin(); }

// The second value is the clan's new experience, the reward stands behind four. Experience falls
// only when the clan reaches the next level.
void PopupClanHall::TakeCheckin(const List<std::int64_t>& answer) {
  if (answer[1] < m_ClanInfo.exp) m_DataSender->ClanRequestInfo(m_ClanInfo.id);
  ShowExp(answer[1]);
  NotifyManager::Instance().RemoveNotifyId(kCheckin);
  ShowCheckin();
  PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived({answer.begin() + 4, answer.end()}, true));
}

void PopupClanHall::OnClickLeave() {
  PopupMessage::ShowUp(
      Label("LBL_OUT_CLAN"), Label("MSG_OUT_CLAN"), Label("LBL_ACCEPT"),
      [session = m_DataSender] { session->ClanLeave(); }, Label("LBL_CANCEL"));
}

void PopupClanHall::OnClickMail() {
  constexpr int kNobodyAlone = -1;
  PopupSendMail::ShowUp(kNobodyAlone, true);
}

void PopupClanHall::OnClickSetting() {
  const auto popup = PopupEditClan::ShowUp(m_ClanInfo.name, m_ClanInfo.avatar, m_ClanInfo.intro);
  if (popup)
    popup->m_EditSuccessCb = WhileAlive(
        this, [this] { m_DataSender->ClanRequestInfo(GameContext::Instance().mClan->id); });
}

void PopupClanHall::OnClickMember() { PopupClanMember::ShowUp(); }
void PopupClanHall::OnClickApplication() {
  if (const auto popup = PopupClanMember::ShowUp())
    popup->ShowTab(PopupClanMember::TAB_APPLICATION);
}
void PopupClanHall::OnClickLog() { PopupClanHistory::ShowUp(m_ClanInfo.activityLog); }

DESCRIBE_CLASS(PopupClanHall)
const bool isPopupClanHallKnown = Screens::PopupClanHall.LeadsTo(&PopupClanHall::ShowUp);
