// The mailbox, and letters that the player writes.
#include "base/Game.h"
#include "engine/Controls.h"
#include "model/PlayerInventory.h"
#include "proto/ClanMessages.h"
#include "proto/ItemMessages.h"
#include "shell/Screens.h"
#include "social/mail/PopupSendMail.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

PbMail Letter(int id, int sender, List<std::int32_t> gift = {}) {
  PbMail mail;
  mail.id = id;
  mail.title = "Letter " + Decimal(id);
  mail.message = "Text " + Decimal(id);
  mail.bonus = std::move(gift);
  // This is 43,200,000 ms before kNoon, which puts the letter twelve hours into the past.
  mail.time = 1717200000000;
  mail.senderId = sender;
  mail.senderName = "Sokha";
  return mail;
}

class MailTest : public ScreenTest {
 protected:
  void Open(const List<PbMail>& mails) {
    Screens::PopupMail();
    EXPECT_EQ(Sent(), Texts{"112"});
    // Answers the request that was just checked; Sent() is empty again when the test goes on.
    Tell(mails);
  }
  void Tell(const List<PbMail>& mails) {
    PbListMail list;
    list.aMail = mails;
    Answer(IAction::MAIL_REQUEST_LIST, list);
    Wait(0.5);
  }
  void Gain(List<std::int64_t> received) {
    // Gain({}) still sends a list that holds one empty vector, which differs from an event without
    // a payload.
    Answer(IAction::MAIL_COLLECT_BONUS, ListCommonVector({CommonVector(std::move(received))}));
    Wait(0.5);
  }
  static bool Shows(std::string_view part) { return FindObject(part) != nullptr; }
};

TEST_F(MailTest, ATextIsReadWhenItOpensAndOnlyAPlayersCanBeAnswered) {
  // The senders are 7, 0 and -1; only the letter from 7 may offer a reply.
  Open({Letter(1, 7), Letter(2, 0), Letter(3, -1)});
  for (int i = 0; i < 3; ++i) {
    Press("Letter " + Decimal(i + 1));
    Wait(0.5);
    // A letter without a gift sends the same request 113 on opening as one whose gift is
    // collected. Its answer may be empty or lack a payload, and the box has to survive both.
    EXPECT_EQ(Sent(), Texts{"113 [" + Decimal(i + 1) + "]"});
    if (i == 0)
      Game::ProcessKEvent(IAction::MAIL_COLLECT_BONUS);  // with no payload at all
    else
      Gain({});
    Wait(0.5);
    EXPECT_EQ(Shows("m_GoButtonReply"), i == 0);
    EXPECT_FALSE(Shows("m_GoButtonClaim"));
    Press("LETTER " + Decimal(i + 1));  // inside the box: it stays
    EXPECT_TRUE(Shows("m_BoxInfo"));
    // Clicks the button of the box itself, as a press would go to whatever lies on top at its
    // middle.
    FindObject("m_BoxInfo")->GetComponent<Button>()->Click();
    EXPECT_FALSE(Shows("m_BoxInfo"));
  }
  EXPECT_FALSE(Shows("m_GoTagUnread"));
}

TEST_F(MailTest, AGiftIsTakenFromTheMailThatWasAsked) {
  Open({Letter(1, 0, {1, 10}), Letter(2, 0, {1, 20})});
  Press("m_GoBtnReceive", 0);
  EXPECT_EQ(Sent(), Texts{"113 [1]"});
  Press("Letter 2");
  Wait(0.5);
  // This answers the request for letter 1 while letter 2 is open. Letter 2 must keep its claim
  // button, or its own gift could no longer be taken.
  Gain({1, 1010, 10});  // late
  Press("m_CloseButton");
  Wait(0.5);
  EXPECT_TRUE(Shows("m_GoButtonClaim"));
  EXPECT_FALSE(Shows("m_GoButtonDelete"));
  Press("m_GoButtonClaim");
  EXPECT_EQ(Sent(), Texts{"113 [2]"});
  // The box closes with the request and does not wait for the answer.
  EXPECT_FALSE(Shows("m_BoxInfo"));
  Gain({1, 1030, 20});
  EXPECT_FALSE(Shows("m_GoBtnReceive"));
}

TEST_F(MailTest, EquipmentShowsWithItsDetailsAndOnce) {
  Open({Letter(1, 0, {3, 1, -1, 0})});
  Press("m_GoBtnReceive");
  Gain({3, 77, 1, -1, 0});
  // The gain names the piece only by its id 77, so nothing is shown until the details with that id
  // arrive.
  EXPECT_FALSE(Shows("PopupShowBonus(Clone)"));
  PbListItemEquipment details;
  details.itemEquip.resize(1);
  details.itemEquip[0].id = 77;
  details.itemEquip[0].itemKey = 1;
  Answer(IAction::ITEM_EQUIPMENT_INFOR, details);
  Wait(2);
  Press("m_CloseButton");
  Wait(0.5);
  // The wait for 77 ended with the first details; the same ones must not open the bonus a second
  // time.
  Answer(IAction::ITEM_EQUIPMENT_INFOR, details);  // another screen has asked
  EXPECT_FALSE(Shows("PopupShowBonus(Clone)"));
}

TEST_F(MailTest, AllAtOnceAndNewMailLoadTheListAnew) {
  Open({Letter(1, 7), Letter(2, 0)});
  Press("m_GoBtnClaimAll");
  EXPECT_EQ(Sent(), Texts());  // there is no gift
  Answer(IAction::ADD_NOTIFY, CommonVector({0}));
  EXPECT_EQ(Sent(), Texts{"112"});
  EnterScene();
  Open({Letter(1, 0, {1, 10}), Letter(2, 7)});
  Press("m_GoBtnClaimAll");
  // The id -1 stands for all letters, here and in the deletion. Both answers make the mailbox ask
  // for its list again.
  EXPECT_EQ(Sent(), Texts{"113 [-1]"});
  Gain({});
  EXPECT_EQ(Sent(), Texts{"112"});
  Press("m_GoBtnDeleteAll");
  Wait(0.5);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"114 [-1]"});
  Answer(IAction::MAIL_DELETE, CommonVector());
  EXPECT_EQ(Sent(), Texts{"112"});
  Tell({});
  EXPECT_TRUE(Shows("m_BoxNoMail"));
  EXPECT_FALSE(Shows("m_GoBtnDeleteAll"));
}

TEST_F(MailTest, OneIsDeletedAtOnceEvenWhenOthersComeMeanwhile) {
  Open({Letter(2, 7)});
  Press("Letter 2");
  Wait(0.5);
  Gain({});
  // Letter 2 moves from row 0 to row 1 while its box is open, so the deletion has to go by the id
  // and not by the row.
  Tell({Letter(3, 7), Letter(2, 7)});
  Sent();
  Press("m_GoButtonDelete");
  EXPECT_EQ(Sent(), Texts{"114 [2]"});
  EXPECT_FALSE(Shows("m_BoxInfo"));
  EXPECT_TRUE(Shows("item_0"));
  EXPECT_FALSE(Shows("item_1"));
  Answer(IAction::MAIL_DELETE, CommonVector());
  // The row went when the request was sent, so unlike the deletion of all, this answer loads no
  // new list.
  EXPECT_EQ(Sent(), Texts());
}

TEST_F(MailTest, ALetterHasItsLimits) {
  const std::string longest(256, 'x');
  // 256 characters are sent, while 257 or none are not. A letter to the clan carries no receiver,
  // the other one carries the id 7. The composer closes in each case, sent or not.
  const struct {
    bool isClanWide;
    std::string text;
    Texts sent;
  } cases[] = {{true, longest, {"312 [] [" + longest + "]"}},
               {true, longest + "x", {}},
               {true, "", {}},
               {false, "Hello", {"335 [7] [Hello]"}},
               {false, "", {}}};
  for (const auto& [isClanWide, text, sent] : cases) {
    EnterScene();
    const auto composer = PopupSendMail::ShowUp(7, isClanWide);
    Wait(0.5);
    Find("m_InputText")->GetComponent<InputField>()->SetText(text);
    Press("LBL_SEND");
    EXPECT_EQ(Sent(), sent) << text;
    Wait(0.5);
    EXPECT_FALSE(IsShown(composer));
  }
}

}  // namespace
