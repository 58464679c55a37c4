// The player's card, that of others, and what he changes about himself.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "boot/BoxServers.h"
#include "heroes/profile/PopupChange.h"
#include "heroes/profile/PopupProfile.h"
#include "heroes/profile/PopupProfileChangeClother.h"
#include "heroes/profile/PopupProfileUser.h"
#include "model/ClanModel.h"
#include "model/PlayerInventory.h"
#include "model/ServerModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "proto/UserMessages.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/PopupDevMessage.h"

namespace {

using Texts = std::vector<std::string>;

// The tests open the player's own card with OpenCard(), type with Write(), and take a stranger
// from Somebody().
class ProfileTest : public ScreenTest {
 protected:
  static PbUser Somebody(int id, const std::string& name) {
    PbUser user;
    user.id = id;
    user.name = name;
    user.level = 12;
    user.avatar = {1, 3, 2, 4};
    // One weapon of level 3 and one empty place, of which the card should show only the first, as
    // Lv.3.
    user.weaponEquip = {1, 3, 0, 0};
    user.itemEquip = {100, 1, 5, 101, 987654, 5};
    return user;
  }
  static Ref<PopupProfile> OpenCard() {
    const auto card = PopupProfile::ShowUp();
    Wait(0.5);
    return card;
  }
  static void Write(std::string_view field, std::string_view text) {
    Find(field)->GetComponent<InputField>()->SetText(text);
  }
  UserModel& user = *GameContext::Instance().mUser;
};

TEST_F(ProfileTest, ACardTakesOnlyWhoWasAskedFor) {
  // Only the id is known at first, so the card stays without name and buttons until the right
  // answer comes.
  PopupProfileUser::ShowUp(7, ProfileMode::MODE_FRIEND);
  Wait(0.5);
  EXPECT_EQ(Sent(), Texts{"182 [7]"});
  EXPECT_EQ(TextOf("m_TextName"), "");
  EXPECT_FALSE(FindObject("m_GoBoxAction2"));
  // An answer about somebody else, as an earlier card might have asked for, must not fill this
  // one.
  Answer(IAction::GET_USER_INFO, Somebody(8, "Dany"));
  EXPECT_EQ(TextOf("m_TextName"), "");
  Answer(IAction::GET_USER_INFO, Somebody(7, "Sokha"));
  EXPECT_EQ(TextOf("m_TextName"), "Sokha");
  EXPECT_TRUE(Find("Lv.3"));  // the other place is free
  Press("LBL_DELETE_FRIEND");
  EXPECT_EQ(Sent(), Texts{"336 [7]"});
  EnterScene();
  // With the whole model at hand the name could be shown at once, but this mode offers no actions
  // even then.
  PopupProfileUser::ShowUp(Make<UserModel>(Somebody(7, "Sokha")), ProfileMode::MODE_VIEW_INFOR);
  EXPECT_FALSE(FindObject("m_GoBoxAction2"));
}

TEST_F(ProfileTest, TheClanTellsThePlayersRank) {
  user.clanId = 3;
  // The rank kept with the player differs from that of the clan, so the text tells which one was
  // used. The clan's own goes first as soon as it is known.
  user.clanRank = 9;
  OpenCard();
  EXPECT_EQ(TextOf("m_TextRankClan"), "Hạng 9");  // nothing is known of the clan yet
  EnterScene();
  GameContext::Instance().mClan = Make<ClanModel>();
  GameContext::Instance().mClan->rank = 2;
  OpenCard();
  EXPECT_EQ(TextOf("m_TextRankClan"), "Hạng 2");
}

TEST_F(ProfileTest, TenQuickTapsOpenTheDevelopersBox) {
  const auto card = OpenCard();
  const auto tap = [&](int times) {
    for (int i = 0; i < times; ++i) card->ButtonDevClick();
    return FindComponent<PopupDevMessage>() != nullptr;
  };
  EXPECT_FALSE(tap(9));
  // The pause must start the count afresh. If the first nine taps still counted, the first tap
  // after it would already be the tenth.
  Wait(5.5);
  EXPECT_FALSE(tap(9));
  EXPECT_TRUE(tap(1));
}

TEST_F(ProfileTest, ANewNameIsCheckedAndTold) {
  std::string told;
  const auto card = OpenCard();
  card->m_RenameSuccCb = [&](const std::string& name) { told = name; };
  Press("ButtonRename");
  Wait(0.5);
  const std::pair<const char*, Texts> cases[] = {
      {" abc ", {}}, {"abcdefghijklmnopqrstu", {}}, {"  abcd ", {"180 [] [abcd]"}}};
  for (const auto& [name, sent] : cases) {
    Write("inputNewName", name);
    Press("textPriceGem");
    Wait(0.5);
    // Refused or not, a box with this button comes up, so the same presses serve all three cases.
    Press("m_ButtonAction1");
    Wait(0.5);
    EXPECT_EQ(Sent(), sent) << name;
  }
  // The popup that asked is gone when the answer comes. The card must still take the new name,
  // pass it to its callback and set the gems to the 300 of the answer.
  FindComponent<PopupChangeName>()->ClosePopup();
  Wait(0.5);
  Answer(IAction::CHANGE_USER_NAME, CommonVector({300}, {"abcd"}));
  EXPECT_EQ(told, "abcd");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextName"), "abcd");
  EXPECT_EQ(user.gem, 300);
}

TEST_F(ProfileTest, AnIntroductionIsShortAndPlain) {
  OpenCard();
  Press("ButtonIntro");
  Wait(0.5);
  const std::string longest(45, 'a');
  const std::pair<std::string, Texts> cases[] = {
      {longest + "a", {}}, {"<b>", {}}, {"", {}}, {longest, {"106 [] [" + longest + "]"}}};
  for (const auto& [text, sent] : cases) {
    Write("m_input", text);
    Press("LBL_ACCEPT");
    EXPECT_EQ(Sent(), sent) << text;
  }
  // The popup has no name here, so it is reached through its input field. The answer then finds
  // only the card.
  Find("m_input")->GetComponentInParents<BasePopup>()->ClosePopup();
  Wait(0.5);
  Answer(IAction::CHANGE_INTRO, CommonVector({}, {longest}));
  EXPECT_EQ(TextOf("m_TextDesc"), longest);
}

TEST_F(ProfileTest, AChannelIsOneOfThose) {
  GameContext::Instance().m_ChanelLimit = 10;
  PopupChangeChanel::ShowUp();
  Wait(0.5);
  // Nothing has been typed yet, so this must send nothing; the empty record further down covers
  // it.
  Press("LBL_ACCEPT");
  // Above the limit, below one, and too large for a 64-bit number: each is turned into the limit,
  // 10, instead of being read wrongly or throwing.
  for (const auto* wrong : {"11", "0", "99999999999999999999"}) {
    Write("inputNewChanel", wrong);
    EXPECT_EQ(Find("inputNewChanel")->GetComponent<InputField>()->GetText(), "10") << wrong;
  }
  Wait(3);  // the toasts go
  EXPECT_EQ(Sent(), Texts());
  Press("LBL_ACCEPT");
  EXPECT_EQ(Sent(), Texts{"29 [10]"});
}

TEST_F(ProfileTest, APortraitAndAFrameOfOneNumberAreTwo) {
  int changes = 0;
  OpenCard()->m_ChangeAvatarCb = [&] { ++changes; };
  Press("LBL_WARDROBE");
  Wait(0.5);
  // Portraits 1 and 2 are in the first row and frames 1 and 2 in the third, so a number alone does
  // not tell what is meant.
  const ListCommonVector owned({CommonVector({1, 2}), CommonVector(), CommonVector({1, 2})});
  Answer(IAction::AVATAR_LIST, owned);
  EXPECT_EQ(Sent(), Texts{"140"});
  Wait(1);
  // Cells 0 to 7 are the heroes and 8 to 17 the special ones, so the frames begin at 18.
  Press("item_19");  // the second frame, behind eight heroes and ten special ones
  Wait(0.5);
  Press("m_ButtonAction1");
  EXPECT_EQ(Sent(), Texts{"141 [2,2]"});
  Answer(IAction::CHANGE_USER_AVATAR, CommonVector({2, 2}));
  // Kind 2 changes the last entry only. Had the answer been taken for a portrait, the second entry
  // would be 2.
  EXPECT_EQ(*user.avatar, (List<std::int32_t>{0, 1, 1, 2}));
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(Sent(), Texts{"140"});
}

TEST_F(ProfileTest, TheWardrobeHearsWhatAnEarlierOneHasAskedFor) {
  auto& inventory = PlayerInventory::Instance();
  inventory.SetItemDame(1);
  inventory.SetItemDame(2);
  auto wardrobe = PopupProfileChangeClother::ShowUp();
  Wait(0.5);
  Press("LBL_DAMAGE_SKIN");
  Wait(1);
  // Cells count from 0 and skins from 1: item_2 is skin 3, which is not owned, and item_1 is skin
  // 2.
  Press("item_2");
  EXPECT_TRUE(Find("Bạn chưa sở hữu món này"));
  Press("item_1");
  Wait(0.5);
  Press("m_ButtonAction1");
  Wait(0.5);
  wardrobe->ClosePopup();
  Wait(0.5);
  PopupProfileChangeClother::ShowUp();
  // This wardrobe has not asked for the skin itself, but it is the one that is open when the
  // answer arrives, and the choice must not be lost.
  Answer(IAction::DAME_SKIN_EQUIP, CommonVector({2}));
  EXPECT_EQ(GameContext::Instance().mUserData->currDameSkin, 2);
  EXPECT_EQ(Sent(), (Texts{"140", "50 [2]", "140"}));
}

TEST_F(ProfileTest, OnlyAPickedServerLeadsToTheLogin) {
  const auto present = Make<ServerModel>(), server = Make<ServerModel>();
  present->screenName = "As it was";
  server->name = "S2";
  server->index = 1;
  Kaivern::Login::BoxServers::m_LstServerInfo = {present, server};
  GameContext::Instance().m_ServerGame = present;
  const auto card = OpenCard();
  Press("LBL_CHANGE_SERVER");
  Press("LBL_CHANGE_SERVER");
  // Two taps leave these two requests and no more.
  EXPECT_EQ(Sent(), (Texts{"16", "15"}));
  // With 0 the server declines and the player is told so; with 1 the list of servers may open
  // after the new connection.
  Answer(IAction::CHANGE_SERVER, CommonVector({0}));
  EXPECT_TRUE(Find("Hiện chưa thể đổi máy chủ"));
  Answer(IAction::CHANGE_SERVER, CommonVector({1}));
  Game::ProcessKEvent(IAction::CONNECT_SOCKET_SUCCESS);  // after a short break
  Wait(0.5);
  EXPECT_TRUE(card);
  // Being connected again is not yet a change of server. The flag may be set only when one is
  // picked, as the login screen follows from it.
  EXPECT_FALSE(StaticData::isChangeServeMode);
  EXPECT_EQ(TextOf("mUserName"), "Alice");
  Press("S2");
  Frame();
  EXPECT_EQ(World::SceneName(), "LoginScene");
  // Reads the flag and clears it in one step, as it is static and would reach the tests that
  // follow.
  EXPECT_TRUE(std::exchange(StaticData::isChangeServeMode, false));
  LoadSampleGame();  // it has dropped the tables
}

TEST_F(ProfileTest, WhoLogsOutDoesNotSignInAgainByItself) {
  // Both flags are static and outlive the card, so logging out has to clear each of them.
  StaticData::isChangeServeMode = PopupProfile::NeedProcessChangeServer = true;
  OpenCard()->ButtonLogoutClick();
  EXPECT_FALSE(StaticData::isChangeServeMode || PopupProfile::NeedProcessChangeServer);
}

}  // namespace
