/*
 * Shows the player's mails as a pooled list and opens one of them in a box with its text, sender
 * and bonus. MailContent is the record that the parts share by pointer: the popup holds them in
 * m_LstMail, a cell holds one in m_Mail, and a tap hands that same record to the cell's callback.
 * m_DoneProcessed and the attachment together decide whether there is still something to collect.
 */
#pragma once
#include "model/BonusModel.h"
#include "shell/BasePopup.h"

class ListSprite;
struct PbListItemEquipment;
struct PbListMail;
struct PbMail;
namespace ZURAZevo::UIPool {
class HorizontalPoolGroup;
class VerticalPoolGroup;
}  // namespace ZURAZevo::UIPool

namespace Kaivern::Mail {

struct MailContent : Record {
  explicit MailContent(const PbMail& mail);
  // Builds the bonus model's list on each call and takes an empty one to mean no attachment.
  // m_BonusModel must not be null here.
  bool HasBonusAttachment() const { return !m_BonusModel->ToListModelObject(false).empty(); }
  // The flag is tested first, so a processed mail never builds the list. A collected mail that
  // held a bonus gives false here but still true from HasBonusAttachment.
  bool HasUncollectedBonus() const { return !m_DoneProcessed && HasBonusAttachment(); }

  std::int32_t m_MailId;
  std::string m_Title, m_Content, m_TimeSent;
  std::int64_t m_SenderId;  // above 0: a player
  std::string m_SenderName;
  Ptr<BonusModel> m_BonusModel;
  // Setting this on a mail whose bonus is still waiting makes HasUncollectedBonus false.
  bool m_DoneProcessed;  // read, or what it held is collected
};

// A mail in the list.
class ItemCellMail : public Component {
 public:
  using Callback = std::function<void(const Ptr<MailContent>&)>;

  void SetMail(const Ptr<MailContent>& mail);
  void MailClick() { CallCopy(m_MailClickCb, m_Mail); }
  void OnClickReceiveReward() { CallCopy(m_ReceiveRewardCb, m_Mail); }

  // Public so that the owner of the cell can set them; both receive the shared record, not a copy.
  Callback m_MailClickCb, m_ReceiveRewardCb;

  DESCRIBED_CLASS(ItemCellMail, Component, m_TextTitle, m_TextTime, m_TextDesc, m_MailIcon,
                  mailIcon, m_GoTagUnread, m_GoTick, m_GoBoxDesc, m_GoBoxBonus, m_GoBtnReceive,
                  horiPool, MailClick, OnClickReceiveReward)

 private:
  int IconOf(const MailContent& mail) const;

  Ref<Text> m_TextTitle, m_TextTime, m_TextDesc;
  Ref<Image> m_MailIcon;
  Ptr<ListSprite> mailIcon;  // a gift, a gift taken; from the game, from its makers, from a player
  Ref<GameObject> m_GoTagUnread, m_GoTick, m_GoBoxDesc, m_GoBoxBonus, m_GoBtnReceive;
  Ref<ZURAZevo::UIPool::HorizontalPoolGroup> horiPool;
  Ptr<MailContent> m_Mail;
};

// The player's mails, and one of them in a box of its own.
class PopupMail : public BasePopup {
 public:
  static Ref<PopupMail> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ButtonClaimClick();
  // Only hides the box. m_CurrentMail keeps its mail, so a set pointer does not mean that the box
  // is open.
  void ButtonBgClick() { m_BoxInfo->SetActive(false); }
  void ButtonReplyClick();
  void ButtonClaimAllClick();
  void ButtonDeleteAllClick();
  void ButtonDeleteClick();

  DESCRIBED_CLASS(PopupMail, BasePopup, m_PoolMail, m_BoxMail, m_BoxNoMail, m_BoxInfo,
                  m_TextContent, m_TextSender, m_TextTitle, m_TextTime, m_TransformBonus,
                  m_GoTickCollected, m_GoButtonClaim, m_GoButtonDelete, m_GoButtonReply,
                  m_GoBoxBonus, m_GoBtnClaimAll, m_GoBtnDeleteAll, ButtonClaimClick, ButtonBgClick,
                  ButtonReplyClick, ButtonClaimAllClick, ButtonDeleteAllClick, ButtonDeleteClick)

 private:
  void RequestList();
  void LoadListMail();
  void DeActiveAllPanel();
  void OpenMail(const Ptr<MailContent>& mail);
  void LoadMailContent(const Ptr<MailContent>& mail);
  void MarkDone(std::int64_t mailId);
  void ShowReward(const Ptr<BonusModel>& bonus);
  void ShowDetailed(const PbListItemEquipment& details);

  List<Ptr<MailContent>> m_LstMail;
  Ptr<MailContent> m_CurrentMail;         // shown in the box last
  List<Ptr<BonusModel>> m_BonusReceived;  // until the details of their equipment come
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_PoolMail;
  Ref<GameObject> m_BoxMail, m_BoxNoMail, m_BoxInfo;
  Ref<Text> m_TextContent, m_TextSender, m_TextTitle, m_TextTime;
  Ref<GameObject> m_TransformBonus, m_GoTickCollected, m_GoButtonClaim, m_GoButtonDelete,
      m_GoButtonReply, m_GoBoxBonus, m_GoBtnClaimAll, m_GoBtnDeleteAll;
};

}  // namespace Kaivern::Mail
