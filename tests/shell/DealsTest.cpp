/*
 * Checks that a deal is paid for once and that its answer finds the one who asked. A request equal
 * to a deal still open isn't sent again; a "15" goes out instead. Answers are matched with the
 * requests that wait for them, and Asked() tells the popups which one it is while the event is
 * delivered. The tests send through `server`, play the other side with Answer() or Receive(), and
 * compare what was sent and told. Sent() and Told() also empty their lists, so each check covers
 * just what came after the one before.
 */
#include "base/Game.h"
#include "base/GameContext.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "proto/UserMessages.h"
#include "shell/BasePopup.h"
#include "shell/CanvasHelper.h"
#include "tests/support/ScreenTest.h"

namespace {

using Texts = std::vector<std::string>;

Texts told;  // what popups have heard, and done

// Buys, refines and books what it gets.
class PopupDeal : public BasePopup {
 public:
  // Notes the events that answer a request, with the first number of that request: "A129 for 1"
  // means that A heard the answer to MarketBuy(1, ...). While such a popup is open, answered
  // requests therefore need at least one number.
  void ProcessKEvent(int service, const Bytes* data) override {
    BasePopup::ProcessKEvent(service, data);
    if (const auto asked = m_DataSender->Asked())
      told.push_back(gameObject().Name() + Decimal(service) + " for " + Decimal(asked->aLong[0]));
    // Each open popup reads the reward again, on purpose: reading it several times must not book
    // it several times.
    if (service == IAction::MARKET_BUY)
      BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true);
  }
  void ReceiveTutorial(const Ptr<TutorialAction>&) override {
    told.push_back(gameObject().Name() + " a step");
  }
  void OnDestroy() override {
    BasePopup::OnDestroy();
    told.push_back(gameObject().Name() + " gone");
  }
  void Buy(int product) { m_DataSender->MarketBuy(1, product, 1); }

  DESCRIBE(PopupDeal, BasePopup)
};

// It differs from PopupDeal by its class alone. That matters because a closed popup still waiting
// for answers is replaced by the next of its class.
class PopupOther : public PopupDeal {
 public:
  DESCRIBE(PopupOther, PopupDeal)
};

class DealsTest : public ScreenTest {
 protected:
  DealsTest() { told.clear(); }

  // The Ref turns false when the popup is destroyed, which is how a test sees its end.
  template <class T = PopupDeal>
  static Ref<T> Open(std::string_view name) {
    return GameObject::New(name, CanvasHelper::GetCanvas())->AddComponent<T>();
  }
  static Texts Told() { return std::exchange(told, {}); }
  // What the server sends at once.
  void Receive(const List<int>& events) {
    // All events go into one packet, because a toast means something else beside an answer than in
    // a packet of its own.
    ResponseData packet;
    for (const int id : events)
      packet.aAction.emplace_back(id, PbMethodSerializer::Serialize(CommonVector({0}, {"Done"})));
    server.mHandler.ProcessPacket(IAction::MAGIC_OUT_GAME,
                                  XPacket(PbMethodSerializer::Serialize(packet)));
  }
  XSocket& server = *Game::Instance().session;
};

TEST_F(DealsTest, AnEqualDealWaitsUntilTheOpenOneHasEnded) {
  // Each row is a way for an open deal to end: `request` opens it and `ending` ends it. `end`
  // names the row when a check fails.
  const struct {
    const char* end;
    std::function<void()> request, ending;
  } cases[] = {{"its answer", [&] { server.MarketBuy(1, 7, 1); }, [&] { Answer(129, {}); }},
               {"a refusal", [&] { server.MarketBuy(1, 7, 1); },
                [&] {
                  Answer(1, {{0}, {"No"}});
                }},
               {"a new connection", [&] { server.FarmBuyLand(); }, [&] { Answer(8, {}); }},
               {"its time", [&] { server.FarmBuyLand(); }, [&] { Wait(60); }},
               {"the answer to what was asked later", [&] { server.FarmBuyLand(); },
                [&] {
                  // The answer to the later request shows that the earlier one has been passed
                  // over, so FarmBuyLand no longer counts as open.
                  server.AFKGetBonus();
                  Answer(209, {});
                }},
               {"the gold of a sale", [&] { server.FarmSellOne(ItemFarmType::SEED, 3, 1); },
                [&] { Answer(34, {}); }},
               {"the room", [&] { server.InitMap(RoomType::CAMPAIGN, 2); },
                [&] {
                  Answer(21, {{1, 2, 1, 0, 0, 0}});
                }},
               {"the way home", [&] { server.InitBackHome(PopupType::NULL_); },
                [&] {
                  Answer(21, {{1, 2, 1, 0, 0, 0}});
                }}};
  for (const auto& c : cases) {
    c.request();
    EXPECT_EQ(Sent().size(), 1u) << c.end;
    c.request();
    EXPECT_EQ(Sent(), Texts{"15"}) << c.end;  // in its place
    c.ending();
    Sent();
    c.request();
    EXPECT_EQ(Sent().size(), 1u) << c.end;
    // The last request has opened the deal once more. A new connection ends it, as in the row
    // above, so the next row starts with nothing open.
    Answer(8, {});
    Wait(1);
    Sent();  // a room that came has asked for its own
  }

  // Other values, and what only asks, go out at once.
  server.MarketBuy(1, 7, 1);
  server.MarketBuy(1, 8, 1);
  server.MarketStatus(1);
  server.MarketStatus(1);
  EXPECT_EQ(Sent(), (Texts{"129 [1,7,1]", "129 [1,8,1]", "128 [1]", "128 [1]"}));
}

TEST_F(DealsTest, WhoTriesAgainPaysOnce) {
  server.MarketBuy(1, 7, 1);
  Wait(13);  // the line is silent, and the player is told to try again
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), (Texts{"129 [1,7,1]", "15"}));
  Answer(129, {{1, 500, 100}});
  // The purchase had its own answer before this one, so the deal is done, and buying the same
  // again is a new deal that goes out in full.
  Answer(15, {});
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), Texts{"129 [1,7,1]"});

  // The server has never heard of this one, or doesn't answer it.
  server.MarketBuy(1, 7, 1);
  Answer(128, {});  // this one tells such states unasked, too
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), (Texts{"15", "15"}));
  // This time no 129 came before the 15, so the purchase counts as not made. The next try goes out
  // in full, and the one after that is a repetition again.
  Answer(15, {});
  server.MarketBuy(1, 7, 1);
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), (Texts{"129 [1,7,1]", "15"}));
}

// Answers of the same kind go to the requests in the order of asking: 3, then 4. They leave the
// purchase open, which gets its own answer later.
TEST_F(DealsTest, AnAnswerKnowsItsRequest) {
  Open("A")->Buy(7);
  server.AchievementInfo(3);
  server.AchievementInfo(4);
  Answer(418, {});
  Answer(418, {});
  Answer(418, {});  // nobody has asked
  Answer(36, {{1, 500, 100}});
  EXPECT_EQ(Told(), (Texts{"A418 for 3", "A418 for 4"}));
  // Outside a delivery there is no request to tell of.
  EXPECT_FALSE(server.Asked());
  Answer(129, {});
  EXPECT_EQ(Told(), Texts{"A129 for 1"});
  server.AchievementInfo(3);
  // The refusal settles question 3, so the next 418 belongs to 4.
  Answer(1, {{0}, {"No"}});
  server.AchievementInfo(4);
  Answer(418, {});
  EXPECT_EQ(Told(), Texts{"A418 for 4"});
}

TEST_F(DealsTest, AToastBehindAnAnswerRefusesNothing) {
  constexpr int kToast = IAction::MSG_TOAST;
  Open("A");
  server.SendMailFriend(5, "Hello");
  server.MarketBuy(1, 7, 1);
  // The toast shares a packet with the answer to the mail, so it is taken as part of that answer.
  // The purchase stays open, and its repetition goes out as "15".
  Receive({IAction::FRIEND_SEND_MAIL, kToast});
  Frame();
  server.MarketBuy(1, 7, 1);  // would pay twice
  EXPECT_EQ(Sent(), (Texts{"335 [5] [Hello]", "129 [1,7,1]", "15"}));
  EXPECT_TRUE(server.IsDealOpen());
  Answer(129, {});
  EXPECT_EQ(Told(), (Texts{"A335 for 5", "A129 for 1"}));

  // The next packet is another matter, though it comes within the same frame. So is what follows
  // news.
  const List<List<int>> refusals[] = {{{IAction::FRIEND_SEND_MAIL}, {kToast}},
                                      {{IAction::ADD_NOTIFY, kToast}}};
  for (const auto& packets : refusals) {
    server.SendMailFriend(5, "Hello");
    server.MarketBuy(1, 7, 1);
    for (const auto& packet : packets) Receive(packet);
    Frame();
    EXPECT_FALSE(server.IsDealOpen());
    Sent();
    server.MarketBuy(1, 7, 1);
    // The toast has ended the purchase, so the same one goes out in full.
    EXPECT_EQ(Sent(), Texts{"129 [1,7,1]"});
    Answer(129, {});
  }
}

// A refused request isn't forgotten, but steps behind those that still wait. The first 129 thus
// goes to purchase 2, the second to the refused purchase 1, and the third finds no request.
TEST_F(DealsTest, WhatAToastSeemsToRefuseIsStillAnswered) {
  Open("A")->Buy(7);
  Answer(1, {{0}, {"The shop closes soon"}});
  server.MarketBuy(2, 7, 1);
  // B has asked for nothing itself, yet it stays after closing until the last awaited answer has
  // come.
  Open<PopupOther>("B")->ClosePopup();
  Answer(129, {});
  Answer(129, {});
  Answer(129, {});  // has come twice
  EXPECT_EQ(Told(), (Texts{"A129 for 2", "B129 for 2", "A129 for 1", "B129 for 1", "B gone"}));
}

TEST_F(DealsTest, TheNoticesThatFollowALoginAnswerNothing) {
  Answer(8, {});
  Answer(IAction::LOGIN_GAME, PbLoginGame());
  Sent();
  server.MarketBuy(1, 7, 1);
  server.MarketBuy(1, 7, 1);
  // A 15 follows each login by itself, so this one can't be the reply to the "15" just sent. The
  // purchase stays open until the next one comes.
  Answer(15, {});  // unasked
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), (Texts{"129 [1,7,1]", "15", "15"}));
  Answer(15, {});
  server.MarketBuy(1, 7, 1);
  EXPECT_EQ(Sent(), Texts{"129 [1,7,1]"});
}

TEST_F(DealsTest, ALateAnswerIsNotThatOfTheNextRequest) {
  Open("A");
  server.ClanStartQuest(3);
  server.AchievementInfo(3);  // a question may never be answered
  Wait(10);
  EXPECT_FALSE(server.IsDealOpen());
  server.ClanStartQuest(4);
  server.AchievementInfo(4);
  // After ten seconds the deal is still remembered and the question is not. So the first 351
  // belongs to quest 3 and the second to 4, while the single 418 belongs to question 4.
  Answer(351, {});
  Answer(351, {});
  Answer(418, {});
  EXPECT_EQ(Told(), (Texts{"A351 for 3", "A351 for 4", "A418 for 4"}));

  // Nor does a deal that is never answered take what is meant for others.
  server.ClanStartQuest(5);
  Wait(10);
  server.MarketBuy(1, 7, 1);
  // The refusal strikes the purchase and not the older quest 5, so the 129 below is for purchase
  // 2.
  Answer(1, {{0}, {"No"}});
  server.MarketBuy(2, 7, 1);
  Answer(129, {});
  // With the 10 seconds above this makes 60, after which quest 5 is given up and the next 351
  // belongs to 6.
  Wait(50);
  server.ClanStartQuest(6);
  Answer(351, {});
  EXPECT_EQ(Told(), (Texts{"A129 for 2", "A351 for 6"}));
  server.ClanStartQuest(7);
  server.MarketBuy(3, 7, 1);
  // Quest 7 was asked before this purchase and is passed over by its answer, so the 351 below
  // belongs to 8.
  Answer(129, {});
  server.ClanStartQuest(8);
  Answer(351, {});
  EXPECT_EQ(Told(), (Texts{"A129 for 3", "A351 for 8"}));
}

TEST_F(DealsTest, ARewardIsGivenOnceHoweverManyHearOfIt) {
  Open("A");
  Open<PopupOther>("B");
  auto& inventory = PlayerInventory::Instance();
  // Both popups read each answer again, yet weapon 2 must count 1 after the first purchase and 2
  // after the second. Its request 454 goes out just once, since the weapon is already owned the
  // second time.
  for (int bought = 1; bought <= 2; ++bought) {
    server.MarketBuy(1, 7, 1);
    Answer(129, {{7, 2, 3, 77, 2, -1, 0}});  // a weapon and a piece of equipment
    EXPECT_EQ(inventory.GetItemWeapon(2)->m_Number, bought);
    EXPECT_EQ(Sent(), (bought == 1 ? Texts{"129 [1,7,1]", "454 [2]", "400 [77]"}
                                   : Texts{"129 [1,7,1]", "400 [77]"}));
  }

  // Read again after an animation, it doesn't bring back old totals.
  Answer(36, {{4, 21, 900, 5, 1, 700, 10}});
  Answer(36, {{4, 22, 100, 5, 1, 800, 100}});
  // The old list still yields its two items to show, but the user keeps level 22 and gold 800 from
  // the newer answer instead of going back to 21 and 700.
  EXPECT_EQ(BonusModel::ParseBonusReceived({4, 21, 900, 5, 1, 700, 10}, true)
                ->ToListItemsModelObject(false)
                .size(),
            2u);
  const auto& user = *GameContext::Instance().mUser;
  EXPECT_EQ(user.level, 22);
  EXPECT_EQ(user.gold, 800);
}

TEST_F(DealsTest, RewardsAreFoundWhereverTheyLie) {
  const auto& gold = GameContext::Instance().mUser->gold;
  // In {1, 108, 1} the second number is the new total of gold. Each row uses its own id as that
  // total, so a reward that isn't found leaves the gold of the row before and fails. The rows
  // differ in where it lies: for 115 it is in the second list, behind two other numbers.
  const std::pair<int, ListCommonVector> rows[] = {{108, {{{{1, 108, 1}}}}},
                                                   {207, {{{{9}}, {{1, 207, 1}}}}},
                                                   {115, {{{{9}}, {{5, 6, 1, 115, 1}}}}},
                                                   {135, {{{{9}}, {{9}}, {{1, 135, 1}}}}},
                                                   {113, {{{{2, 5, 1}}, {{1, 113, 1}}}}}};
  for (const auto& [id, answer] : rows) {
    Answer(id, answer);
    EXPECT_EQ(gold, id);
  }
  const std::pair<int, CommonVector> lists[] = {{62, {{1, 62, 1}}},
                                                {300, {{5, 1, 300, 1}}},
                                                {120, {{5, 5, 1, 120, 1}}},
                                                {309, {{5, 5, 5, 5, 1, 309, 1}}},
                                                {638, {{1, 638, 1}}}};
  for (const auto& [id, answer] : lists) {
    Answer(id, answer);
    EXPECT_EQ(gold, id);
  }
  // Answers too short to hold a reward, or with no lists at all, must neither fail nor change the
  // gold, which stays at the last row's 638.
  Answer(638, {{1}});
  Answer(309, {{1}});
  Answer(135, ListCommonVector());
  EXPECT_EQ(gold, 638);
}

TEST_F(DealsTest, AClosedPopupHearsTheAnswersThatAreOnTheirWay) {
  const auto popup = Open("A");
  popup->Buy(7);
  popup->ClosePopup();
  // Closing hides the popup and takes it off the active ones at once, but the object lives on for
  // its answer. It no longer hears tutorial steps, or "A a step" would have been told.
  EXPECT_FALSE(popup->IsShow());
  EXPECT_TRUE(Game::Instance().popupActive.empty());
  BridgeEvent::SendTutorialAction(TutorialAction::ACT_NONE);
  Frame();
  EXPECT_EQ(Told(), Texts());
  Answer(129, {{1, 500, 100}});
  EXPECT_EQ(GameContext::Instance().mUser->gold, 500);
  EXPECT_EQ(Told(), (Texts{"A129 for 1", "A gone"}));
  EXPECT_FALSE(popup);
}

TEST_F(DealsTest, APopupHearsItsAnswerThoughTheSceneHasGone) {
  const auto open = Open("A");
  open->Buy(7);
  Open<PopupOther>("B")->ClosePopup();
  // A is still open and B is closed, but both outlast two changes of scene and 30 seconds, because
  // an answer is awaited. A is hidden meanwhile.
  EnterScene();
  EnterScene();
  Wait(30);
  EXPECT_FALSE(open->IsShow());
  Answer(129, {{1, 500, 100}});
  EXPECT_EQ(Told(), (Texts{"A129 for 1", "B129 for 1", "B gone", "A gone"}));

  // Nobody comes back with nothing to hear, nor with another player.
  Open("C");
  EnterScene();
  EXPECT_EQ(Told(), Texts{"C gone"});
  Open("D")->Buy(7);
  EnterScene();
  // With the requests forgotten, D has nothing left to wait for and goes with the next frame.
  server.ForgetAsked();
  Frame();
  EXPECT_EQ(Told(), Texts{"D gone"});
}

TEST_F(DealsTest, TheNextOfItsClassTakesThePlaceOfAClosedPopup) {
  const auto popup = Open("A");
  popup->ClosePopupNotEffect();
  popup->Buy(7);  // within the same frame
  Open<PopupOther>("B")->ClosePopup();
  Frame();
  // C has the class of A, so A goes at once and C hears the answer in its place. B is of another
  // class and stays until it has heard it too.
  Open("C");
  EXPECT_EQ(Told(), Texts{"A gone"});
  Answer(129, {});
  EXPECT_EQ(Told(), (Texts{"B129 for 1", "C129 for 1", "B gone"}));
}

}  // namespace
