// The server's answers come when their screens are gone, and come twice.
#include "base/SharedUtils.h"
#include "heroes/bag/PanelChangeHero.h"
#include "heroes/bag/PopupUpgradeAccessory.h"
#include "heroes/profile/PopupChange.h"
#include "heroes/profile/PopupProfileChangeClother.h"
#include "model/UserModel.h"
#include "proto/ArenaMessages.h"
#include "shell/Screens.h"
#include "social/clan/PopupClanRename.h"
#include "tests/support/GameStory.h"

namespace {

// Short ways to read the client's state, so that a test can compare it before and after an answer.
// Everything is looked up on each call, since signing in again may replace the models behind it.
class LateAnswersTest : public GameStory {
 protected:
  static auto& Me() { return *GameContext::Instance().mUser; }
  static auto& Data() { return *GameContext::Instance().mUserData; }
  static Ptr<ItemEquipmentModel> Piece(int id) {
    return PlayerInventory::Instance().GetItemEquipmentById(id);
  }
  // The first one that the veteran doesn't wear.
  static int Unworn(int key) {
    for (const auto& piece : PlayerInventory::Instance().GetListItemEquipmentUnEquip())
      if (piece->m_ItemKey == key) return piece->m_Id;
    // 0 stands for no such piece.
    return 0;
  }
  static std::string Rank(int id) {
    const auto piece = Piece(id);
    // A piece that is gone reads as "-", so using it up is seen as a change too.
    return piece ? Format("{0} {1} {2}", piece->m_ItemKey, piece->m_Level, piece->m_BlessNum) : "-";
  }
  template <class T>
  static std::string Text(const T& list) {
    return SharedUtils::ConvertListToString(*list);
  }
};

// Each case opens a screen, asks for a change, leaves before the answer arrives and checks that
// the client has taken it in all the same, while the server gives its answers twice. Signing in
// again then loads the server's own state, which must match what the client ended up with. Had a
// second answer been counted again, the client might show level 6 where the server has 5.
TEST_F(LateAnswersTest, WhatTheyChangeIsWrittenOnce) {
  const Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  // The hat is ready for its next rank.
  const int artifact = Unworn(39), hat = Unworn(1), gloves = Unworn(6), shirt = Unworn(12),
            shoes = Unworn(16);
  // The first entry is taken unasked, so the veteran must own at least one of these.
  const auto potion = PlayerInventory::Instance().GetListItemConsumBuff()[0]->m_ItemKey;
  const auto wardrobe = [] { PopupProfileChangeClother::ShowUp(); };
  // answer is the event to wait for, open shows the screen, ask sends the request, and read gives
  // the value that must change. The lambdas copy ids and hold no models, so they still work after
  // the second sign-in.
  const struct {
    int answer;
    std::function<void()> open, ask;
    std::function<std::string()> read;
  } cases[] = {
      {IAction::EQUIP_WEAPON, [] { Screens::PopupWeapon(); }, [&] { session.EquipWeapon(1, 2); },
       [] { return Text(Me().weaponEquip); }},
      {IAction::SMITHY_UP_LEVEL, [] { Screens::PopupWeaponUpgrade(); },
       [&] { session.SmithyUpLevel(2, 100); },
       [] {
         const auto weapon = PlayerInventory::Instance().GetItemWeapon(2);
         return Format("{0} {1}", weapon->m_Level, weapon->m_BlessNum);
       }},
      {IAction::CHANGE_USER_NAME, [] { PopupChangeName::ShowUp(); },
       [&] { session.ChangeUserName("Bora"); }, [] { return Me().screenName; }},
      {IAction::LEVEL_STAT_UPGRADE, [] { Screens::PopupStats(); },
       [&] { session.UpgradeLevelStat(1, 1); }, [] { return Decimal(Data().numPointLevel); }},
      {IAction::CHANGE_INTRO, [] { PopupChangeIntro::ShowUp(); },
       [&] { session.ChangeIntro("Late"); }, [] { return Me().desc; }},
      {IAction::PET_SELECT, [] { Screens::PopupBag(); }, [&] { session.PetSelect(2); },
       [] { return Decimal((*Me().petInfo)[0]); }},
      {IAction::CHANGE_HERO, [] { PanelChangeHero::ShowUp(); }, [&] { session.ChangeHero(1); },
       [] { return Decimal(Me().heroIdUsing); }},
      {IAction::CHANGE_ITEM_SLOT, [] { Screens::PopupBag(); },
       [&] { session.ChangeItemSlot(0, potion); },
       [] { return Text(&GameContext::Instance().mUserSetting->slotItem); }},
      {IAction::ITEM_EQUIPMENT_SELECT_ACCESSORY,
       [=] { PopupUpgradeAccessory::ShowUp(Piece(artifact)); },
       [=, this] { session.AccessorySelect(artifact, 47); }, [=] { return Rank(artifact); }},
      {IAction::SMITHY_CREATE, [] { Screens::PopupCreateEquipment(); },
       [=, this] { session.SmithyCreate(hat, 0); }, [=] { return Rank(hat); }},
      {IAction::SMITHY_UPGRADE, [] { Screens::PopupUpgradeEquipment(); },
       [=, this] { session.SmithyUpgrade(gloves, 100); }, [=] { return Rank(gloves); }},
      {IAction::SMITHY_DECAY, [] { Screens::PopupDecayEquipment(); },
       [=, this] {
         // One request uses up both pieces, so read joins their two ranks: once they are gone it
         // gives "--".
         session.SmithyDecay({shirt, shoes});
       },
       [=] { return Rank(shirt) + Rank(shoes); }},
      {IAction::DAME_SKIN_EQUIP, wardrobe, [&] { session.DameSkinEquip(2); },
       [] { return Decimal(Data().currDameSkin); }},
      {IAction::CHAT_FRAME_EQUIP, wardrobe, [&] { session.ChatFrameEquip(2); },
       [] { return Decimal(Data().currChatFrameId); }},
      {IAction::TRAIL_EQUIP, wardrobe, [&] { session.TrailEquip(2); },
       [] { return Decimal(Data().currTrailId); }},
      {IAction::CHANGE_USER_AVATAR, wardrobe, [&] { session.ChangeUserAvatar(1, 2); },
       [] { return Format("{0} {1}", (*Me().avatar)[0], (*Me().avatar)[1]); }},
      {IAction::CLAN_CHANGE_NAME, [] { PopupClanRename::ShowUp(); },
       [&] { session.ClanChangeName("Lanterns"); }, [] { return Decimal(Me().gem); }},
  };
  std::vector<std::string> kept;
  realm.server.SetRepeating(true);
  // The delay leaves time to change the scene before the answer comes; without it the screen might
  // still be there.
  realm.server.SetDelay(0.05);
  for (const auto& c : cases) {
    const auto before = c.read();
    c.open();
    Frame();
    c.ask();
    // The new scene takes the place of the one with the screen, so the answer finds the screen
    // gone.
    EnterScene();
    ear.Await(c.answer);
    Frame();
    EXPECT_NE(c.read(), before) << c.answer;
  }
  // Read after the whole round and not inside it, so that changes made by later cases and by late
  // repeats are included.
  for (const auto& c : cases) kept.push_back(c.read());
  // The second sign-in gets single and prompt answers again, for it only serves to fetch the state
  // to compare with.
  realm.server.SetRepeating(false);
  realm.server.SetDelay(0);
  SignIn(veteran);
  for (std::size_t i = 0; i < kept.size(); ++i)
    EXPECT_EQ(cases[i].read(), kept[i]) << cases[i].answer;
}

// The same upgrade is asked for twice while other messages are under way, and only one level may
// be gained: from 4, 5 is right and 6 would mean that it was counted twice.
TEST_F(LateAnswersTest, WhatIsPaidWhileALetterGoesOutIsPaidAndSeenOnce) {
  SignIn(realm.players.at("veteran"));
  Screens::PopupWeaponUpgrade();
  const auto level = [] { return PlayerInventory::Instance().GetItemWeapon(2)->m_Level; };
  const int before = level();
  // Keeps the letter and the first upgrade on their way together.
  realm.server.SetDelay(0.1);
  session.SendMailFriend(realm.players.at("companion").user.id, "Hello!");
  session.SmithyUpLevel(2, 100);
  // The second request goes out once a toast has come, rather than in one go with the first.
  ear.Await(IAction::MSG_TOAST);
  session.SmithyUpLevel(2, 100);
  session.MailRequestList();
  ear.Await(IAction::MAIL_REQUEST_LIST);  // behind all the others
  EXPECT_EQ(level(), before + 1);
}

// Once the line is back, three taps ask for the same purchase, and the server must see a single
// one. Two taps come in a row, the third after a status message has arrived.
TEST_F(LateAnswersTest, WhoTapsAgainAndAgainAfterALostLinePaysOnce) {
  SignIn(realm.players.at("veteran"));
  realm.server.SetDelay(0.1);
  LoseLine();
  // The taps start only when the connection stands again, so none of them falls into the gap.
  ear.Await(IAction::CONNECT_SOCKET_SUCCESS);
  const auto tap = [this] { session.MarketBuy(1, 2, 1); };
  tap();
  tap();
  ear.Await(IAction::NOTIFY_STATUS);  // nobody has asked for these
  tap();
  // Without this wait the count below could be taken before the third tap had shown its effect.
  realm.server.WaitFor(IAction::NOTIFY_STATUS, 2);  // asked for in place of buying
  // Requests are counted by id alone, whatever their payload.
  EXPECT_EQ(std::ranges::count(realm.server.Requests(), static_cast<int>(IAction::MARKET_BUY),
                               &LocalServer::Request::id),
            1);
}

// The player leaves the arena screen between asking for a fight and being granted it, and the
// client must still go to the fight.
TEST_F(LateAnswersTest, AFightThatIsGrantedLateBegins) {
  SignIn(realm.players.at("companion"));
  session.ArenaBuyTicket(1);
  Screens::PopupWorldArena(false);
  // The attack needs the team and an opponent from this status, so it must list at least one
  // opponent.
  const auto status = Await<PbArena>(IAction::ARENA_STATUS);
  // Set only now, so that the messages above are answered without delay and just the attack is
  // late.
  realm.server.SetDelay(0.1);
  session.ArenaAttack(status.defenseTeam, status.opponents[0].id);
  EnterScene();
  // EnterScene has just loaded another scene, so the name ArenaScene can't be left over from
  // before.
  PlayUntil([] { return World::SceneName() == "ArenaScene"; }, "the fight");
}

}  // namespace
