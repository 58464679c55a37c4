// Talk with the world, the clan and friends.
#include "base/CacheManager.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Controls.h"
#include "engine/Template.h"
#include "model/ChatModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/CanvasHelper.h"
#include "shell/Screens.h"
#include "social/chat/ChatBoxes.h"
#include "tests/support/ScreenTest.h"
#include "ui/lists/BasePoolGroup.h"

namespace {

using ZURAZevo::UIPool::BasePoolGroup;
using Texts = std::vector<std::string>;

// Runs the chat popup against hand-made answers and checks the requests, the lines shown and the
// stored list of conversations. The player is 42, with friends 1 to 3. Open shows the chat and
// returns what it sent, and Answer plays the server: 70 talks to the world, 72 [1] opens the
// conversation with friend 1, 73 writes to a friend and 321 asks for the clan's history. Lines
// live in StaticData and the conversations in the cache, so both outlast the popup and its scene.
constexpr int kMe = 42;

// The name follows from the id, so a test can press the tab "Friend2" without looking it up.
PbUser Person(int id) {
  PbUser user;
  user.id = id;
  user.name = "Friend" + Decimal(id);
  user.avatar = {0, 1, 1, 1};
  return user;
}

PbChat Line(int author, const std::string& text) {
  PbChat chat;
  chat.message = text;
  chat.user = Make<PbUser>(Person(author));
  return chat;
}

// Unlike a line to the world, this one names only its author and not whom it was written to.
PbChatFriend Whisper(int author, const std::string& text, std::int64_t time = 1717243200) {
  PbChatFriend line;
  line.userId = author;
  line.message = text;
  line.avatar = {0, 1, 1, 1};
  line.time = time;
  return line;
}

class ChatTest : public ScreenTest {
 protected:
  // StaticData is shared by the whole process, so lines of an earlier test would be counted here
  // without the reset.
  ChatTest() {
    StaticData::Reset();
    GameContext::Instance().ParseListUserFriend({Person(1), Person(2), Person(3)});
    Store("");
  }
  // Request 331 is left out, so that tests list only the requests they are about. Whatever was
  // sent before the call and not yet read is returned as well.
  Texts Open(const List<std::int32_t>& friends = {}) {
    Screens::PopupChat(false, friends);
    Wait(0.5);
    auto sent = Sent();
    std::erase(sent, "331");
    return sent;
  }
  // The key ends in the player's id, 42. The value has a dash before each friend's id, as in
  // "-1-2", and is empty without conversations.
  static void Store(std::string_view chats) {
    CacheManager::SetPrefString("key_cache_list_id_friend_chating42", chats);
  }
  static std::string Stored() {
    return CacheManager::LoadPrefString("key_cache_list_id_friend_chating42");
  }
  // Find throws for what is not there, where FindObject gives null, so the exception is turned
  // into a plain no.
  static bool Shows(std::string_view text) {
    try {
      return Find(text) != nullptr;
    } catch (const std::exception&) {
      return false;
    }
  }
  void History(const List<PbChatFriend>& lines) {
    PbListChatFriend history;
    history.chats = lines;
    Answer(IAction::CHAT_FRIEND_LIST_MESS, history);
  }
};

TEST_F(ChatTest, EachLineIsKeptOnceWhoeverKeepsIt) {
  Answer(IAction::CHAT_SERVER, Line(1, "before"));
  Open();
  Answer(IAction::CHAT_SERVER, Line(1, "open"));
  EXPECT_TRUE(Shows("before") && Shows("open"));
  GameContext::Instance().mUser->clanId = 5;
  Press("Settings");
  Wait(0.5);
  FindObject("PanelChatSetting(Clone)")->FindChild("Outside")->GetComponent<Button>()->Click();
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"76 [75,60]"});
  EnterScene();  // the chat goes with its scene
  Answer(IAction::CHAT_SERVER, Line(1, "after"));
  Open();
  Answer(IAction::CHAT_MAP, Line(1, "map"));
  EXPECT_FALSE(Shows("map"));
  // All four are kept: one that came before the chat was opened, one during, one after it was
  // closed, and the map line that the world tab does not show.
  EXPECT_EQ(Size(StaticData::m_ListChatModel), 4);
}

TEST_F(ChatTest, WhoReadsOlderLinesStaysThere) {
  for (int i = 0; i < 30; ++i) Answer(IAction::CHAT_SERVER, Line(1, "line " + Decimal(i)));
  Open();
  EXPECT_TRUE(Shows("line 29"));
  // Thirty lines are more than the window holds. Dragging back from the end must stop new lines
  // from moving the view; the box announces them instead.
  Drag("line 28", {0, -400});
  Wait(1);
  Answer(IAction::CHAT_SERVER, Line(1, "news"));
  EXPECT_FALSE(Shows("news"));
  Press("goBoxNewMess");
  Wait(0.5);
  EXPECT_TRUE(Shows("news"));
  EXPECT_FALSE(FindObject("goBoxNewMess"));
  Drag("line 28", {0, -400});
  Wait(1);
  Answer(IAction::CHAT_SERVER, Line(1, "more news"));
  EXPECT_TRUE(FindObject("goBoxNewMess"));
  // Zero is the lower end of the list. Getting there by scrolling clears the box just as pressing
  // it does.
  Find("verPool")->GetComponent<BasePoolGroup>()->getScrollRect()->SetNormalizedPosition({0, 0});
  Frame();
  EXPECT_FALSE(FindObject("goBoxNewMess"));
  // What the player has written brings the end in sight.
  Drag("line 28", {0, -400});
  Wait(1);
  Press("inputMessage");
  Write("hello");
  Press("LBL_SEND");
  Press("LBL_SEND");  // twice at once
  EXPECT_EQ(Sent(), Texts{"70 [] [hello]"});
  // The player's own line comes back from the server, and that is when the view jumps to the end.
  Answer(IAction::CHAT_SERVER, Line(kMe, "hello"));
  EXPECT_TRUE(Shows("hello"));
}

TEST_F(ChatTest, KeysCountOnlyForWhatLiesOnTop) {
  Open();
  // Press and release each get a frame of their own, so the key is seen going down and coming up.
  const auto hit = [](Key key) {
    Input::PushKey(key, true);
    Frame();
    Input::PushKey(key, false);
    Frame();
  };
  hit(Key::RETURN);
  EXPECT_EQ(Sent(), Texts{"70 [] []"});
  Press("Settings");
  Wait(0.5);
  // With the settings on top, Return must not send from the chat below, and Escape must not close
  // it.
  hit(Key::RETURN);
  hit(Key::ESCAPE);
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts());
  EXPECT_TRUE(StaticData::m_PopupChatIsOpen);
}

TEST_F(ChatTest, AClanWithoutAHistoryAsksForIt) {
  auto& user = *GameContext::Instance().mUser;
  // The remembered tab is the clan's, but the player has no clan yet, so the chat falls back to
  // the world.
  CacheManager::Instance().AddCacheItemWithDuration("key_cache_tab_chat_id", 4, -1);
  EXPECT_EQ(Open(), Texts());  // no clan any more: the world
  EXPECT_TRUE(FindObject("panelChatNormal"));
  user.clanId = 5;
  Press("LBL_FRIEND");
  Wait(0.5);
  EXPECT_TRUE(FindObject("m_GoNone"));  // leaves the tabs free
  Press("LBL_CLAN");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"321"});
  PbListChat history;
  history.aChat = {Line(1, "old")};
  Answer(IAction::CHAT_CLAN_HISTORY, history);
  Answer(IAction::CHAT_CLAN_SEND_MESS, Line(2, "new"));
  EXPECT_TRUE(Shows("old") && Shows("new"));
  Press("m_InputChat");
  Write("  ");
  Press("LBL_SEND");
  // Blank text is not sent to the clan.
  EXPECT_EQ(Sent(), Texts());
  Answer(IAction::CLAN_LEAVE, CommonVector());  // expelled
  EXPECT_TRUE(FindObject("panelChatNormal"));
  EXPECT_FALSE(Shows("old"));
  // Another clan, another history.
  Answer(IAction::CHAT_CLAN_ACCEPT_MEMBER, CommonVector({0, 6, 3005}, {"Welcome", "Lotus"}));
  // Null and not just empty: no line of the old clan may pass for the history of the new one.
  EXPECT_EQ(StaticData::m_ListChatClanModel, nullptr);
}

TEST_F(ChatTest, TheMenuOfAnAuthorKnowsFriends) {
  Open();
  Answer(IAction::CHAT_SERVER, Line(kMe, "mine"));
  Answer(IAction::CHAT_SERVER, Line(1, "of a friend"));
  Answer(IAction::CHAT_SERVER, Line(9, "of a stranger"));
  Press("mine");
  EXPECT_FALSE(FindObject("boxAction"));
  // Avatars count from zero in the order of the lines, so 2 is the third author.
  Press("playerAvatar", 2);  // of a stranger
  EXPECT_FALSE(FindObject("goButtonChat"));
  Press("goButtonAddFriend");
  EXPECT_EQ(Sent(), Texts{"334 [9]"});
  Wait(0.5);
  Press("of a friend");
  EXPECT_FALSE(FindObject("goButtonSendMail"));
  Press("goButtonChat");
  EXPECT_EQ(Sent(), Texts{"72 [1]"});
  // Starting a conversation from the menu also stores it.
  EXPECT_EQ(Stored(), "-1");
}

TEST_F(ChatTest, TheNewsOfFriendsOpenTheirConversation) {
  const struct {
    List<std::int32_t> ids;
    const char* stored;
    Texts sent;
  } cases[] = {{{kMe}, "", {}},  // only the player's own line
               {{kMe, kMe}, "-3", {"72 [3]"}},
               {{1, 2, 1, 99}, "", {"72 [1]"}}};
  for (const auto& [ids, stored, sent] : cases) {
    EnterScene();
    Store(stored);
    EXPECT_EQ(Open(ids), sent);
    EXPECT_EQ(FindObject("goBoxInputMess") != nullptr, !sent.empty());
  }
  EXPECT_EQ(Stored(), "-1-2");
  EXPECT_TRUE(FindObject("m_GoNotify"));  // the other one's
}

TEST_F(ChatTest, WhoHasWrittenComesInWithTheListOfFriends) {
  // Without the list of friends nobody can be told from a stranger, so the authors have to wait
  // for it.
  GameContext::Instance().m_UserFriend.clear();
  EXPECT_EQ(Open({2, 1}), Texts());
  Answer(IAction::CHAT_FRIEND, Whisper(3, "me, too"));
  PbListUser friends;
  friends.aUser = {Person(1), Person(2), Person(3)};
  Answer(IAction::FRIEND_LIST, friends);
  // Friend 3 wrote last and is opened; the stored order stays that of arrival, 2, 1, 3.
  EXPECT_EQ(Sent(), Texts{"72 [3]"});
  EXPECT_EQ(Stored(), "-2-1-3");
  EXPECT_TRUE(FindObject("m_GoNotify"));
}

TEST_F(ChatTest, WhoWritesFirstIsAnswered) {
  Open({kMe});
  EXPECT_FALSE(FindObject("goBoxInputMess"));
  // No conversation is open, so the first friend to write gets the place and the history is asked
  // for.
  Answer(IAction::CHAT_FRIEND, Whisper(2, "hello"));
  EXPECT_EQ(Sent(), Texts{"72 [2]"});
  History({Whisper(2, "hello")});
  EXPECT_TRUE(Shows("hello"));
  Press("inputMessage");
  Write("hi");
  Press("LBL_SEND");
  EXPECT_EQ(Sent(), Texts{"73 [2] [hi]"});
}

TEST_F(ChatTest, LinesGoWhereTheyBelong) {
  Store("-1-2");
  Open({1});
  // The two times are 86400 seconds apart, so each line falls under a day of its own.
  History({Whisper(kMe, "yesterday", 1717156800), Whisper(1, "today")});
  EXPECT_TRUE(Shows("31/05") && Shows("01/06"));
  Press("inputMessage");
  Write("for one");
  Press("LBL_SEND");
  Press("Friend2");
  EXPECT_EQ(Sent(), (Texts{"73 [1] [for one]", "72 [2]"}));
  Answer(IAction::CHAT_FRIEND, Whisper(1, "meanwhile"));
  // The echo of a line written to friend 1 arrives with friend 2 open. It does not say whom it was
  // for, so it must not turn up here.
  Answer(IAction::CHAT_FRIEND, Whisper(kMe, "for one"));  // late
  EXPECT_FALSE(Shows("for one"));
  History({Whisper(2, "hi")});
  Answer(IAction::CHAT_FRIEND, Whisper(1, "for you"));
  EXPECT_TRUE(Shows("hi") && !Shows("for you") && FindObject("m_GoNotify"));
  Answer(IAction::CHAT_FRIEND, Whisper(3, "and I"));
  Wait(0.1);
  // The open conversation stands first, then the one that has been going on.
  const auto place = [](const char* name) { return Find(name)->Position().x; };
  // Only the tabs on screen are rearranged: the stored list keeps 1, 2, 3, and the stranger who
  // wrote does not get into it.
  EXPECT_TRUE(place("Friend2") < place("Friend1") && place("Friend1") < place("Friend3"));
  Answer(IAction::CHAT_FRIEND, Whisper(9, "a stranger"));
  EXPECT_EQ(Stored(), "-1-2-3");
}

TEST_F(ChatTest, AConversationThatGoesLeavesItsPlaceToTheNext) {
  Store("-1-2-3");
  Open({1});
  Press("Friend2");
  Sent();
  Texts sent;
  for (int i = 0; i < 3; ++i) {
    Press("boxDelete");
    Wait(0.4);
    for (const auto& request : Sent()) sent.push_back(request);
  }
  // Three deletions make two requests: 2 gives way to 3, 3 as the last one to 1, and after 1
  // nothing is left to open.
  EXPECT_EQ(sent, (Texts{"72 [3]", "72 [1]"}));
  EXPECT_EQ(Stored(), "");
  EXPECT_FALSE(FindObject("goBoxInputMess"));
  EXPECT_TRUE(Shows("LBL_EMPTY"));
  Press("Add");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"339 [1,2,3]"});
  Answer(IAction::FRIEND_CHECK_ONGLINE, CommonVector({0, 1, 0}));
  Press("Choose", 1);
  Wait(0.5);
  EXPECT_FALSE(Shows("LBL_EMPTY"));
  // Written behind the popup's back: Add has to read the stored list afresh to find that no friend
  // is left to offer.
  Store("-1-2-3");
  Press("Add");
  EXPECT_TRUE(Shows("LBL_EMPTY"));  // everybody has a conversation
}

TEST_F(ChatTest, TheBoxOverAPlayerOpensOnlyItsOwnChat) {
  const auto box = Instantiate(Resources::Load<Template>("_QVEX/Chat/Prefabs/ActionBoxPlayer"),
                               CanvasHelper::GetCanvas())
                       ->GetComponent<Kaivern::Chat::ActionBoxPlayer>();
  box->ShowBox(1);
  // The same answer also serves profiles, so it may open the chat only after the box has asked for
  // it with 182.
  Answer(IAction::GET_USER_INFO, Person(1));  // for a profile
  EXPECT_FALSE(StaticData::m_PopupChatIsOpen);
  Press("goBtnChat");
  EXPECT_EQ(Sent(), Texts{"182 [1]"});
  Answer(IAction::GET_USER_INFO, Person(1));
  EXPECT_TRUE(StaticData::m_PopupChatIsOpen);
  EXPECT_FALSE(box->IsActive());
  box->ShowBox(9);
  // Left alone, the box goes away by itself within this time.
  Wait(7.1);
  EXPECT_FALSE(box->IsActive());
}

}  // namespace
