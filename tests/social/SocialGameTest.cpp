// Mail, friends and chat, as the local server plays them.
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "localserver/Deeds.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "tests/support/GameStory.h"

namespace {

class SocialGameTest : public GameStory {
 protected:
  SocialGameTest() { SignInAnew(); }
  // Also called in the middle of a test. The realm lives on through it, so the new session meets
  // what the earlier one changed on the server.
  void SignInAnew() {
    StaticData::Reset();
    SignIn(realm.players.at("veteran"));
    EnterScene();
  }
};

TEST_F(SocialGameTest, TheVeteranReadsAnswersAndCollectsHisMail) {
  const auto gold = GameContext::Instance().mUser->gold;
  Screens::PopupMail();
  const int letters = Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail);
  Wait(0.5);
  Press("m_GoBtnClaimAll");
  // Await forgets what came before the event it finds, so these calls must follow the order in
  // which the events arrive.
  ear.Await(IAction::MAIL_COLLECT_BONUS);
  ear.Await(IAction::MAIL_REQUEST_LIST);
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold + 1000);
  session.SendMailFriend(realm.players.at("companion").user.id, "Hello!");
  ear.Await(IAction::FRIEND_SEND_MAIL);
  // Steps 126 frames, so that the companion's answer falls due before it is awaited.
  Wait(2.1);
  ear.Await(IAction::ADD_NOTIFY);  // the answer
  // Nobody asks for this list here: the open mailbox does so itself on the notice. The count grows
  // by one, for the answer, as the veteran's own letter went to the companion.
  EXPECT_EQ(Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail), letters + 1);
  session.ClanMailToMember("To arms!");
  ear.Await(IAction::CLAN_MAIL_TO_MEMBER);
  SignInAnew();
  session.MailDelete(-1);
  ear.Await(IAction::MAIL_DELETE);
  // After the new sign-in the test asks for the list itself; 0 shows that -1 deleted the letter to
  // the clan along with the rest.
  session.MailRequestList();
  EXPECT_EQ(Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail), 0);
}

TEST_F(SocialGameTest, GiftsGoToAndFro) {
  const auto gold = GameContext::Instance().mUser->gold;
  Screens::PopupFriend();
  Wait(0.5);
  ear.Await(IAction::FRIEND_LIST);
  Press("LBL_QUICK_GIFT");
  ear.Await(IAction::FRIEND_QUICK_GIFT);
  ear.Await(IAction::FRIEND_LIST);  // renewed
  // One press brings 500 from each of three friends, so the gold grows by 1500.
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold + 3 * 500);
  session.FriendQuickGift();
  // A second round finds nothing left to exchange and answers an empty vector. The count of deeds
  // is checked after it, so a round without gifts that still counted would show.
  EXPECT_EQ(Await<CommonVector>(IAction::FRIEND_QUICK_GIFT).aLong, List<std::int64_t>());
  EXPECT_EQ(realm.players.at("veteran").Its<Deeds>().done[Deed::GIFT], 6);

  // The name is written in lower case and has to match exactly one person.
  session.FindFriend("dany");
  const auto found = Await<PbListUser>(IAction::FRIEND_FIND).aUser;
  ASSERT_EQ(Size(found), 1);
  EXPECT_GT(found[0].rank, 1);
  const int friends = Size(GameContext::Instance().m_UserFriend);
  session.AddFriend(found[0].id);
  ear.Await(IAction::FRIEND_SEND_REQUEST);
  Wait(2.1);
  ear.Await(IAction::FRIEND_NEW);
  // Counted in the client's context, which the new friend must have reached by the time Await
  // returns.
  EXPECT_EQ(Size(GameContext::Instance().m_UserFriend), friends + 1);
  session.AddFriend(found[0].id);
  ear.Await(IAction::MSG_TOAST);  // they are friends
}

TEST_F(SocialGameTest, CompanionsSpeakTheReadersLanguage) {
  const std::tuple<Language, std::string, std::string> kTexts[] = {
      {Language::KM, "សួស្តីទាំងអស់គ្នា!", "សួស្តី!"}, {Language::VI, "Chào mọi người!", "Chào bạn!"}};
  for (const auto& [language, remark, greeting] : kTexts) {
    // The language is set before the line is dropped and the sign-in repeated, so both the clan's
    // remark and the greeting come from a session that began in it.
    Constants::DEFAULT_LANGUAGE = language;
    session.DisconnectSocket();
    SignInAnew();
    session.ChatClanList();
    const auto first = Await<PbListChat>(IAction::CHAT_CLAN_HISTORY).aChat[0];
    EXPECT_EQ(first.message, remark);
    EXPECT_EQ(first.user->desc, greeting);
  }
}

// The list of requests still shows her.
TEST_F(SocialGameTest, WhoWasAskedInTurnMayStillBeAnswered) {
  session.GetListApply();
  const auto requests = Await<PbListUser>(IAction::FRIEND_LIST_REQ).aUser;
  ASSERT_EQ(Size(requests), 2);
  // She has asked the veteran already, and he now asks her instead of answering. She becomes a
  // friend while her request is still in the list read above.
  session.AddFriend(requests[0].id);
  ear.Await(IAction::FRIEND_SEND_REQUEST);
  Wait(2.1);
  ear.Await(IAction::FRIEND_NEW);
  // The old request is accepted although she is a friend by now. An answer must come all the same,
  // or Await would fail after ten seconds.
  session.ResponesApply(requests[0].id, 1);
  ear.Await(IAction::FRIEND_RESPONES_APPLY);
  session.DeleteAllApply({Int32(requests[0].id), Int32(requests[1].id)});
  ear.Await(IAction::FRIEND_RESPONES_APPLY);
  session.GetListApply();
  EXPECT_EQ(Size(Await<PbListUser>(IAction::FRIEND_LIST_REQ).aUser), 0);
}

TEST_F(SocialGameTest, SomebodyAlwaysAnswers) {
  Screens::PopupChat(false, {});
  Wait(0.5);
  const int veteran = Int32(GameContext::Instance().mUser->id);
  for (const int channel :
       {IAction::CHAT_SERVER, IAction::CHAT_MAP, IAction::CHAT_CLAN_SEND_MESS}) {
    if (channel == IAction::CHAT_SERVER) session.ChatServer("Hello!");
    if (channel == IAction::CHAT_MAP) session.ChatMap("Hello!");
    if (channel == IAction::CHAT_CLAN_SEND_MESS) session.ChatClanSendMess("Hello!");
    // The speaker's own message comes back first on the same channel; after 126 frames somebody
    // else's follows it.
    EXPECT_EQ(Await<PbChat>(channel).user->id, veteran);
    Wait(2.1);
    EXPECT_NE(Await<PbChat>(channel).user->id, veteran);
  }
  // A text of blanks alone brings a toast in place of a message.
  session.ChatServer(" ");
  ear.Await(IAction::MSG_TOAST);

  session.ChatFriendNotify();
  const auto unread = Await<CommonVector>(IAction::CHAT_FRIEND_NOTIFY).aLong;
  ASSERT_EQ(Size(unread), 2);
  session.ChatFriendSendMessage(unread[0], "Hello!");
  EXPECT_EQ(Await<PbChatFriend>(IAction::CHAT_FRIEND).userId, veteran);
  Wait(2.1);
  EXPECT_EQ(Await<PbChatFriend>(IAction::CHAT_FRIEND).userId, unread[0]);
  session.ChatFriendGetListMess(unread[0]);
  // At least three: one that was unread, the veteran's "Hello!" and the reply to it.
  EXPECT_GE(Size(Await<PbListChatFriend>(IAction::CHAT_FRIEND_LIST_MESS).chats), 3);
  session.ChatFriendNotify();
  // Reading the talk with the first friend takes him off the unread ones, and the second remains.
  EXPECT_EQ(Await<CommonVector>(IAction::CHAT_FRIEND_NOTIFY).aLong, List<std::int64_t>{unread[1]});
}

}  // namespace
