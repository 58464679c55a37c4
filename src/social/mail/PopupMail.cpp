/*
 * Shows the player's mails, with their bonuses, and lets the player read, claim, answer and delete
 * them. Each MAIL_REQUEST_LIST answer rebuilds m_LstMail from scratch, and the open letter is
 * found again by its id. Which mail a collect or delete answer concerns is taken from the request
 * it belongs to: a single mail is updated in place, while for all mails the list is loaded again.
 * Rewards with equipment wait in m_BonusReceived until the item details arrive.
 */
#include "social/mail/PopupMail.h"

#include <algorithm>

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/Timer.h"
#include "net/Deals.h"
#include "proto/ClanMessages.h"
#include "proto/ItemMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "social/mail/PopupSendMail.h"
#include "ui/NotifyManager.h"
#include "ui/items/GameItem.h"
#include "ui/items/ItemPictures.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/lists/StoredLists.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/PopupShowBonusHasHero.h"

namespace Kaivern::Mail {

namespace {

constexpr float kRewardScale = 0.8f;
// The id that stands for all mails in collect and delete requests.
constexpr int kAllMails = -1;

}  // namespace

MailContent::MailContent(const PbMail& mail)
    : m_MailId(mail.id),
      m_Title(mail.title),
      m_Content(mail.message),
      m_TimeSent(Timer::getTimeDisplay2(static_cast<double>(mail.time), "dd/MM/yyyy")),
      m_SenderId(mail.senderId),
      m_SenderName(mail.senderName),
      m_BonusModel(BonusModel::ParseBonusPreview({mail.bonus.begin(), mail.bonus.end()})),
      m_DoneProcessed(mail.receive == 1) {}

int ItemCellMail::IconOf(const MailContent& mail) const {
  // Bonus mails go by state, 0 waiting and 1 collected; text mails go by sender: an id of 25 gives
  // 4, 0 gives 2 and a negative id 3.
  if (mail.HasBonusAttachment()) return mail.m_DoneProcessed ? 1 : 0;
  if (mail.m_SenderId > 0) return 4;
  return mail.m_SenderId == 0 ? 2 : 3;
}

void ItemCellMail::SetMail(const Ptr<MailContent>& mail) {
  m_Mail = mail;
  const bool isDone = mail->m_DoneProcessed, hasBonus = mail->HasBonusAttachment();
  m_TextTitle->SetText(mail->m_Title);
  m_TextTime->SetText(mail->m_TimeSent);
  m_TextDesc->SetText(mail->m_Content);
  m_GoTagUnread->SetActive(!isDone);
  m_GoTick->SetActive(isDone);
  m_MailIcon->SetSprite(mailIcon->GetSprite(IconOf(*mail)));
  // A read text mail is greyed; a collected bonus mail has an icon of its own instead.
  SetGrey(*m_MailIcon, isDone && !hasBonus);
  m_GoBoxDesc->SetActive(!hasBonus);
  m_GoBoxBonus->SetActive(hasBonus);
  m_GoBtnReceive->SetActive(hasBonus && !isDone);
  if (!hasBonus) return;
  // The setup is repeated for each bonus mail since it captures isDone, and it has to come before
  // setAdapter hands over the items.
  horiPool->howToUseCellData<GameItem, Record>([isDone](GameItem& cell, const Ptr<Record>& item) {
    cell.SetItem(item);
    cell.SetDone(isDone);
    cell.SetScale(kRewardScale);
  });
  horiPool->setAdapter(mail->m_BonusModel->ToListModelObject(false));
}

Ref<PopupMail> PopupMail::ShowUp() { return OpenPopup<PopupMail>("Mail/Prefabs/PopupMail"); }

void PopupMail::OnCreate() {
  BasePopup::OnCreate();
  // Neither the list nor the empty notice shows until the first answer says which fits.
  DeActiveAllPanel();
  m_PoolMail->howToUseCellData<ItemCellMail, MailContent>(
      [this](ItemCellMail& cell, const Ptr<MailContent>& mail) {
        cell.SetMail(mail);
        cell.m_MailClickCb = [this](const auto& clicked) { OpenMail(clicked); };
        cell.m_ReceiveRewardCb = [this](const auto& clicked) {
          m_DataSender->MailCollectBonus(clicked->m_MailId);
        };
      });
  RequestList();
}

void PopupMail::DeActiveAllPanel() {
  for (const auto& panel : {m_BoxMail, m_BoxNoMail, m_GoBtnClaimAll, m_GoBtnDeleteAll, m_BoxInfo})
    panel->SetActive(false);
}

void PopupMail::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  // Without a request that is known, the list tells what has changed.
  const auto mailAsked = [this] {
    const auto asked = m_DataSender->Asked();
    return asked ? asked->aLong[0] : kAllMails;
  };
  switch (service) {
    case IAction::MAIL_REQUEST_LIST:
      m_LstMail.clear();
      for (const auto& mail : Parse<PbListMail>(data).aMail)
        m_LstMail.push_back(Make<MailContent>(mail));
      LoadListMail();
      break;
    case IAction::MAIL_COLLECT_BONUS:
      // For a text mail the server may answer without a payload.
      if (data) ShowReward(BonusModel::ParseBonusReceived(Deals::RewardIn(service, *data), true));
      // A single claim changes one entry here; claiming all, or an answer without a known request,
      // needs the whole list.
      mailAsked() == kAllMails ? RequestList() : MarkDone(mailAsked());
      break;
    case IAction::MAIL_DELETE:
      // A single mail has already been taken out by ButtonDeleteClick.
      if (mailAsked() == kAllMails) RequestList();
      break;
    case IAction::ITEM_EQUIPMENT_INFOR:
      ShowDetailed(Parse<PbListItemEquipment>(data));
      break;
    case IAction::NOTIFY_STATUS:
    case IAction::ADD_NOTIFY:
      if (NotifyManager::Instance().ContainsNotifyId(NotifyOfType::ID_NOTIFY_MAIL)) RequestList();
      break;
  }
}

// Whoever sees the list needs no red dot.
void PopupMail::RequestList() {
  if (HasLeft()) return;
  m_DataSender->MailRequestList();
  NotifyManager::Instance().RemoveNotifyId(NotifyOfType::ID_NOTIFY_MAIL);
}

void PopupMail::LoadListMail() {
  const bool hasMail = !m_LstMail.empty();
  for (const auto& part : {m_BoxMail, m_GoBtnClaimAll, m_GoBtnDeleteAll}) part->SetActive(hasMail);
  m_BoxNoMail->SetActive(!hasMail);
  m_PoolMail->setAdapter(Utils::GenListObject(m_LstMail), false);
  // Who reads a letter goes on when others come.
  const auto read =
      m_CurrentMail ? First(m_LstMail, &MailContent::m_MailId, m_CurrentMail->m_MailId) : nullptr;
  // The list holds new objects after a reload, so the open letter moves to the new one with the
  // same id. This doesn't open the box; if the letter is gone, the box closes.
  read ? LoadMailContent(read) : m_BoxInfo->SetActive(false);
}

void PopupMail::OpenMail(const Ptr<MailContent>& mail) {
  if (!mail->HasBonusAttachment()) {
    // Opening a text mail counts as dealing with it, so it is marked at once, before the answer; a
    // bonus mail stays waiting until it is claimed.
    mail->m_DoneProcessed = true;
    m_DataSender->MailCollectBonus(mail->m_MailId);
    m_PoolMail->reloadDataToVisibleCell();
  }
  LoadMailContent(mail);
  m_BoxInfo->SetActive(true);
}

void PopupMail::LoadMailContent(const Ptr<MailContent>& mail) {
  m_CurrentMail = mail;
  m_TextSender->SetText(Label("LBL_SENDER") + ": " + mail->m_SenderName);
  m_TextContent->SetText(mail->m_Content);
  m_TextTitle->SetText(Upper(mail->m_Title));
  m_TextTime->SetText(mail->m_TimeSent);

  const bool hasBonus = mail->HasBonusAttachment(), isWaiting = mail->HasUncollectedBonus();
  Utils::FillItemsFromBonusModel(*mail->m_BonusModel, m_TransformBonus.Get(), kRewardScale, false);
  m_GoBoxBonus->SetActive(hasBonus);
  m_GoTickCollected->SetActive(hasBonus && !isWaiting);
  m_GoButtonClaim->SetActive(isWaiting);
  // A letter with an uncollected bonus offers claim in place of delete.
  m_GoButtonDelete->SetActive(!isWaiting);
  m_GoButtonReply->SetActive(!hasBonus && mail->m_SenderId > 0);
}

void PopupMail::MarkDone(std::int64_t mailId) {
  const auto mail = First(m_LstMail, &MailContent::m_MailId, mailId);
  if (!mail) return;
  mail->m_DoneProcessed = true;
  // The pointers can be compared because LoadListMail moves m_CurrentMail to the list's own object
  // after a reload.
  if (mail == m_CurrentMail) LoadMailContent(m_CurrentMail);
  m_PoolMail->reloadDataToVisibleCell();
}

void PopupMail::ShowReward(const Ptr<BonusModel>& bonus) {
  // Equipment comes first: such a bonus waits for ShowDetailed even if it holds heroes, too.
  if (!bonus->m_LstBonusItemEquipment.empty())
    m_BonusReceived.push_back(bonus);
  else if (bonus->m_LstBonusHero.empty())
    PopupShowBonus::ShowUp(bonus, true);
  else
    PopupShowBonusHasHero::ShowUp(bonus, false);
}

// Others ask for details, too.
void PopupMail::ShowDetailed(const PbListItemEquipment& details) {
  const auto waiting = std::ranges::find_if(m_BonusReceived, [&](const Ptr<BonusModel>& bonus) {
    // Index 0 exists, as ShowReward queues just bonuses with equipment. The first item is enough
    // to match the details to a bonus.
    return std::ranges::count(details.itemEquip, bonus->m_LstBonusItemEquipment[0].m_ItemId,
                              &PbItemEquipment::id) > 0;
  });
  if (waiting == m_BonusReceived.end()) return;
  // Held before the erase, which makes the iterator invalid.
  const auto bonus = *waiting;
  m_BonusReceived.erase(waiting);
  PopupShowBonus::ShowUp(bonus, true);
}

void PopupMail::ButtonClaimClick() {
  m_DataSender->MailCollectBonus(m_CurrentMail->m_MailId);
  m_BoxInfo->SetActive(false);
}

void PopupMail::ButtonReplyClick() { PopupSendMail::ShowUp(m_CurrentMail->m_SenderId, false); }

void PopupMail::ButtonClaimAllClick() {
  if (std::ranges::any_of(m_LstMail, [](const auto& mail) { return mail->HasUncollectedBonus(); }))
    m_DataSender->MailCollectBonus(kAllMails);
}

void PopupMail::ButtonDeleteAllClick() {
  // The callback holds the session and not the popup, so it doesn't depend on this popup still
  // being open.
  const auto question = Popup::PopupMessage::ShowUp(
      Label("LBL_NOTIFICATION"), Label("MSG_DO_YOU_WANT_TO_DELETE_MAIL"), Label("LBL_ACCEPT"),
      [session = m_DataSender] { session->MailDelete(kAllMails); }, Label("LBL_REJECT"));
  if (question) question->SetSoundBtn1(ButtonSoundType::BUTTON_DELETE);
}

void PopupMail::ButtonDeleteClick() {
  const int id = m_CurrentMail->m_MailId;
  // With the mail gone, LoadListMail doesn't find the open letter and closes its box. The erase
  // compares pointers, so m_CurrentMail has to be the object in the list.
  std::erase(m_LstMail, m_CurrentMail);
  LoadListMail();
  m_DataSender->MailDelete(id);
}

DESCRIBE_CLASS(ItemCellMail)
DESCRIBE_CLASS(PopupMail)
const bool isPopupMailKnown = Screens::PopupMail.LeadsTo(&PopupMail::ShowUp);

}  // namespace Kaivern::Mail
