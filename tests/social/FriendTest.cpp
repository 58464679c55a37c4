// Friends, their gifts, and who is to become one.
#include "base/Game.h"
#include "base/GameContext.h"
#include "engine/Controls.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"
#include "ui/NotifyManager.h"

namespace {

using Texts = std::vector<std::string>;

// The first channel value is 1 for the user whose id equals online and 0 for the others. With the
// default 0 nobody here is online, since the tests give no user the id 0.
PbListUser Users(std::initializer_list<std::pair<int, const char*>> people, int online = 0) {
  PbListUser list;
  for (const auto& [id, name] : people) {
    PbUser user;
    user.id = id;
    user.name = name;
    user.avatar = {0, 1, 1, 1};
    user.channel = {id == online, 1};
    list.aUser.push_back(user);
  }
  return list;
}

class FriendTest : public ScreenTest {
 protected:
  void Open() {
    Screens::PopupFriend();
    Wait(0.5);
  }
  // Their ids; the third is online.
  void OpenWithFriends() {
    Open();
    // Drops the requests made by the opening, so that a later Sent() holds just what the test
    // itself causes.
    Sent();
    Answer(IAction::FRIEND_LIST, Users({{1, "Chanthy"}, {2, "An"}, {3, "Bopha"}}, 3));
  }
  void TellGifts(List<std::int64_t> given, List<std::int64_t> waiting) {
    // A leading 50 is put before the ids of the friends who were given something: TellGifts({1},
    // {2, 3}) answers the two vectors [50, 1] and [2, 3].
    given.insert(given.begin(), 50);
    Answer(IAction::FRIEND_STATUS, ListCommonVector({CommonVector(given), CommonVector(waiting)}));
  }
  static Texts Names() {
    Texts names;
    // Rows are read by their number until one is missing, so the names come in the order of the
    // list, and a gap in the numbers would cut it short.
    for (int i = 0; FindObject("item_" + Decimal(i)); ++i)
      names.push_back(
          FindObject("item_" + Decimal(i))->FindChild("textName")->GetComponent<Text>()->GetText());
    return names;
  }
  static bool Offers(int row, std::string_view part) {
    return FindObject("item_" + Decimal(row))->FindChild(part)->IsActive();
  }
  static void Click(int row, std::string_view part) {
    // Calls the button of that row directly, without a pointer, so it does not matter whether the
    // row lies within reach.
    FindObject("item_" + Decimal(row))->FindChild(part)->GetComponent<Button>()->Click();
    Wait(0.5);
  }
};

TEST_F(FriendTest, TheListIsAskedForUnlessItIsFresh) {
  auto& context = GameContext::Instance();
  // Request 331 goes out when the cache has expired or isAnswered is set, while 330 goes out at
  // each opening.
  const struct {
    bool isAnswered, isFresh, hasFriend;
    Texts sent;
  } cases[] = {{false, false, false, {"330", "331"}},
               {true, true, true, {"330", "331"}},
               {false, true, true, {"330"}},
               {false, true, false, {"330"}}};
  for (const auto& [isAnswered, isFresh, hasFriend, sent] : cases) {
    EnterScene();
    context.isGetAllFriend = isAnswered;
    context.clearDataCache(IAction::FRIEND_LIST);
    if (isFresh) context.setDataCache(IAction::FRIEND_LIST, DataCache::EXPIRE_1M);
    context.ParseListUserFriend(hasFriend ? Users({{1, "An"}}).aUser : List<PbUser>());
    Open();
    EXPECT_EQ(Sent(), sent);
    // Only the fourth case shows the message. In the first the list is empty too, but its answer
    // is still to come, so nobody is told yet that he has no friends.
    EXPECT_EQ(FindObject("PopupMessage(Clone)") != nullptr, isFresh && !hasFriend);
  }
  // This needs the message that the fourth case leaves open, so that case has to stay the last
  // one.
  Press("m_ButtonAction1");  // to the search
  EXPECT_EQ(Sent(), Texts{"333"});
}

TEST_F(FriendTest, WhoHasNoneIsOfferedOnceToLookForSome) {
  const auto offers = [] { return FindObject("PopupMessage(Clone)") != nullptr; };
  Open();
  // Two empty answers must not stack two messages: one press on the second button has to leave
  // none behind.
  for (int i = 0; i < 2; ++i) Answer(IAction::FRIEND_LIST, PbListUser());  // he has renewed it
  Wait(0.5);
  Press("m_ButtonAction2");
  Wait(0.5);
  EXPECT_FALSE(offers());
  Press("LBL_SEARCH");
  Wait(0.5);
  Answer(IAction::FRIEND_LIST, PbListUser());
  EXPECT_FALSE(offers());
}

TEST_F(FriendTest, GiftsGoToAndFroWhateverComesFirst) {
  OpenWithFriends();
  EXPECT_EQ(TextOf("textOnline", 3), "Trực tuyến (1/3)");
  // Bopha is online and goes first; the other two keep the order in which they were sent.
  EXPECT_EQ(Names(), (Texts{"Bopha", "Chanthy", "An"}));
  // Row 0 is friend 3, row 1 is friend 1 and row 2 is friend 2. So rows 0 and 2 have a gift to
  // collect, and row 1, already given to, offers neither button.
  TellGifts({1}, {2, 3});  // after the list
  EXPECT_TRUE(Offers(0, "goBoxCollect") && !Offers(0, "goBoxSendGift"));
  EXPECT_TRUE(!Offers(1, "goBoxCollect") && !Offers(1, "goBoxSendGift"));
  Click(0, "goBoxCollect");
  Click(2, "goBoxCollect");
  EXPECT_EQ(Sent(), (Texts{"344 [3]", "344 [2]"}));
  // The answer does not say whose gift it was. It settles the older of the two open requests, the
  // one for friend 3, and row 2 goes on offering its gift.
  Answer(IAction::FRIEND_GET_BONUS, CommonVector({1, 500, 500}));
  EXPECT_TRUE(Offers(0, "goBoxSendGift") && Offers(2, "goBoxCollect"));
  Click(0, "goBoxSendGift");
  EXPECT_EQ(Sent(), Texts{"338 [3]"});
  Answer(IAction::FRIEND_SEND_REWARD, CommonVector({3}));
  EXPECT_FALSE(Offers(0, "goBoxSendGift"));
}

TEST_F(FriendTest, WhatComesMeanwhileIsShown) {
  const auto tell = [this](NotifyOfType kind) {
    Answer(IAction::ADD_NOTIFY, CommonVector({static_cast<int>(kind)}));
  };
  auto& dots = NotifyManager::Instance();
  OpenWithFriends();
  tell(NotifyOfType::ID_FRIEND_SEND_GIFT);
  // With the popup open, the news of a gift renews the gifts at once, so no dot has to remain for
  // it.
  EXPECT_EQ(Sent(), Texts{"330"});
  EXPECT_FALSE(dots.ContainsNotifyId(NotifyOfType::ID_FRIEND_SEND_GIFT));
  tell(NotifyOfType::ID_NOTIFY_FRIEND_RECEIVE_ADD);
  EXPECT_EQ(Sent(), Texts{"332"});
  EXPECT_TRUE(dots.ContainsNotifyId(NotifyOfType::ID_NOTIFY_FRIEND_RECEIVE_ADD));  // on its tab
}

TEST_F(FriendTest, SortingAndDeleting) {
  OpenWithFriends();
  Press("LBL_SORT");
  EXPECT_EQ(Names(), (Texts{"An", "Bopha", "Chanthy"}));
  Answer(IAction::FRIEND_DELETE, CommonVector({2}));
  EXPECT_EQ(Names(), (Texts{"Bopha", "Chanthy"}));
  EXPECT_EQ(GameContext::Instance().GetUserFriend(2), nullptr);
  // An was offline, so the total falls from 3 to 2 while one stays online. The index of this label
  // falls with the number of rows.
  EXPECT_EQ(TextOf("textOnline", 2), "Trực tuyến (1/2)");
  Press("LBL_SORT");
  EXPECT_EQ(Names(), (Texts{"Bopha", "Chanthy"}));
  // The request goes out past the popup, and its answer comes after the popup has closed: the
  // friend has to vanish from the context even so.
  Game::Instance().session->DeleteFriend(3);
  Press("Close");
  Wait(0.5);
  Answer(IAction::FRIEND_DELETE, CommonVector({3}));
  EXPECT_EQ(GameContext::Instance().GetUserFriend(3), nullptr);
}

TEST_F(FriendTest, WhoIsAcceptedIsAFriendAtOnce) {
  OpenWithFriends();
  Press("LBL_REQUIRE");
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"332"});
  Answer(IAction::FRIEND_LIST_REQ, Users({{7, "Dany"}, {8, "Rotha"}, {9, "Huy"}}));
  EXPECT_EQ(TextOf("textCount"), "Lời mời: 3");
  // Pairs of an id and 1 for accepted or 0 for refused. Dany and Rotha leave the requests, the
  // unknown 99 changes nothing, and 3 - 2 leaves Huy.
  Answer(IAction::FRIEND_RESPONES_APPLY, CommonVector({7, 1, 8, 0, 99, 1}));
  EXPECT_EQ(TextOf("textCount"), "Lời mời: 1");
  EXPECT_TRUE(GameContext::Instance().GetUserFriend(7));
  EXPECT_FALSE(GameContext::Instance().GetUserFriend(8));
  EXPECT_ANY_THROW(Press("LBL_REFUSE_ALL"));  // a second tap would meet somebody else
  Wait(0.5);
  Press("LBL_REFUSE_ALL");
  // Only Huy is still waiting, so the refusal names him alone, with a 0 after his id.
  EXPECT_EQ(Sent(), Texts{"337 [9,0]"});
  Press("LBL_FRIEND");
  Wait(0.5);
  EXPECT_EQ(Size(Names()), 4);
}

TEST_F(FriendTest, WhoAcceptsIsInTheOpenList) {
  OpenWithFriends();
  // The payload is a single user, not a list. She is offline and joins at the end.
  Answer(IAction::FRIEND_NEW, Users({{4, "Dara"}}).aUser[0]);
  EXPECT_EQ(Names(), (Texts{"Bopha", "Chanthy", "An", "Dara"}));
}

TEST_F(FriendTest, TheLastRecommendedOneBringsOthers) {
  OpenWithFriends();
  Press("LBL_SEARCH");
  Wait(0.5);
  Answer(IAction::FRIEND_RECOMMEND, Users({{7, "Dany"}}));
  Press("Find");
  // The 333 comes from opening the search; pressing Find on an empty field adds no request.
  EXPECT_EQ(Sent(), Texts{"333"});  // nothing is typed
  Press("inputId");
  Write("Ro");
  Input::PushKey(Key::RETURN, true);
  Frame();
  EXPECT_EQ(Sent(), Texts{"342 [] [Ro]"});
  Answer(IAction::FRIEND_FIND, Users({{8, "Rotha"}}));
  EXPECT_EQ(Names(), Texts{"Rotha"});
  Answer(IAction::FRIEND_SEND_REQUEST, CommonVector({8}));
  // Once the only person found has been asked, the recommended ones return. When the last of these
  // is asked too, 333 goes out again.
  EXPECT_EQ(Names(), Texts{"Dany"});
  Answer(IAction::FRIEND_SEND_REQUEST, CommonVector({7}));
  EXPECT_EQ(Sent(), Texts{"333"});
}

}  // namespace
