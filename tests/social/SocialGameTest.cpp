// Mail, friends and chat, as the local server plays them.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "localserver/Realm.h"
#include "model/PlayerInventory.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/XSocket.h"
#include "proto/ClanMessages.h"
#include "shell/Screens.h"
#include "tests/support/Ear.h"
#include "tests/support/Project.h"
#include "tests/support/ScreenTest.h"

namespace {

class SocialGameTest : public ScreenTest {
 protected:
  SocialGameTest() : realm({NewFolder(), ProjectFolder() / "assets"}) {}
  ~SocialGameTest() override { session.DisconnectSocket(); }

  template <class T>
  T Await(int id) {
    const Bytes data = ear.Await(id);
    return XSocket::parse<T>(&data);
  }
  void SignIn() {
    const Player& player = realm.players.at("veteran");
    auto& context = GameContext::Instance();
    StaticData::Reset();
    context.m_Session = player.session;
    session.Connect("127.0.0.1", realm.server.GamePort());
    ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
    session.LoginGame(player.user.username, 1, 0);
    PlayerInventory::Instance().ClearInventory();
    context.LogIn(Await<PbLoginGame>(IAction::LOGIN_GAME));
    session.SendUserData();
    context.mUserData = Make<UserDataModel>(Await<PbUserData>(IAction::USER_DATA_INFO));
    EnterScene();
  }

  Realm realm;
  Ear ear;
  XSocket& session = *(Game::Instance().session = Make<XSocket>());
};

TEST_F(SocialGameTest, TheVeteranReadsAnswersAndCollectsHisMail) {
  SignIn();
  const auto gold = GameContext::Instance().mUser->gold;
  Screens::PopupMail();
  const int letters = Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail);
  Wait(0.5);
  Press("m_GoBtnClaimAll");
  ear.Await(IAction::MAIL_COLLECT_BONUS);
  ear.Await(IAction::MAIL_REQUEST_LIST);
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold + 1000);
  session.SendMailFriend(realm.players.at("companion").user.id, "Hello!");
  ear.Await(IAction::FRIEND_SEND_MAIL);
  Wait(2.1);
  ear.Await(IAction::ADD_NOTIFY);  // the answer
  EXPECT_EQ(Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail), letters + 1);
  session.ClanMailToMember("To arms!");
  ear.Await(IAction::CLAN_MAIL_TO_MEMBER);
  SignIn();
  session.MailDelete(-1);
  ear.Await(IAction::MAIL_DELETE);
  session.MailRequestList();
  EXPECT_EQ(Size(Await<PbListMail>(IAction::MAIL_REQUEST_LIST).aMail), 0);
}

TEST_F(SocialGameTest, GiftsGoToAndFro) {
  SignIn();
  const auto gold = GameContext::Instance().mUser->gold;
  Screens::PopupFriend();
  Wait(0.5);
  ear.Await(IAction::FRIEND_LIST);
  Press("LBL_QUICK_GIFT");
  ear.Await(IAction::FRIEND_QUICK_GIFT);
  ear.Await(IAction::FRIEND_LIST);  // renewed
  EXPECT_EQ(GameContext::Instance().mUser->gold, gold + 3 * 500);
  session.FriendQuickGift();
  EXPECT_EQ(Await<CommonVector>(IAction::FRIEND_QUICK_GIFT).aLong, List<std::int64_t>());

  session.FindFriend("dany");
  const auto found = Await<PbListUser>(IAction::FRIEND_FIND).aUser;
  ASSERT_EQ(Size(found), 1);
  const int friends = Size(GameContext::Instance().m_UserFriend);
  session.AddFriend(found[0].id);
  ear.Await(IAction::FRIEND_SEND_REQUEST);
  Wait(2.1);
  ear.Await(IAction::FRIEND_NEW);
  EXPECT_EQ(Size(GameContext::Instance().m_UserFriend), friends + 1);
  session.AddFriend(found[0].id);
  ear.Await(IAction::MSG_TOAST);  // they are friends
}

TEST_F(SocialGameTest, SomebodyAlwaysAnswers) {
  SignIn();
  Screens::PopupChat(false, {});
  Wait(0.5);
  const int veteran = Int32(GameContext::Instance().mUser->id);
  for (const int channel :
       {IAction::CHAT_SERVER, IAction::CHAT_MAP, IAction::CHAT_CLAN_SEND_MESS}) {
    if (channel == IAction::CHAT_SERVER) session.ChatServer("Hello!");
    if (channel == IAction::CHAT_MAP) session.ChatMap("Hello!");
    if (channel == IAction::CHAT_CLAN_SEND_MESS) session.ChatClanSendMess("Hello!");
    EXPECT_EQ(Await<PbChat>(channel).user->id, veteran);
    Wait(2.1);
    EXPECT_NE(Await<PbChat>(channel).user->id, veteran);
  }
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
  EXPECT_GE(Size(Await<PbListChatFriend>(IAction::CHAT_FRIEND_LIST_MESS).chats), 3);
  session.ChatFriendNotify();
  EXPECT_EQ(Await<CommonVector>(IAction::CHAT_FRIEND_NOTIFY).aLong, List<std::int64_t>{unread[1]});
}

}  // namespace
