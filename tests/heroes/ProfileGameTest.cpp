// The player changes his looks, as the local server plays it.
#include "model/UserModel.h"
#include "tests/support/GameStory.h"

namespace {

using ProfileGameTest = GameStory;

// Refused and accepted changes alternate, and a second sign-in then shows what the server has
// kept.
TEST_F(ProfileGameTest, EverythingIsAsHeLeftIt) {
  const Player& veteran = realm.players.at("veteran");
  SignIn(veteran);
  const auto gem = GameContext::Instance().mUser->gem;
  session.ChangeUserName("Sokha");
  ear.Await(IAction::MSG_TOAST);  // taken
  // Refused are an invisible character within, a blank letter in front, a space at the end, and
  // names of 2 and of 21 characters.
  for (const char* name : {"Sok\u200bha", "\u3164Sokha", "Sokha ", "Bo", "BoraBoraBoraBoraBoraB"}) {
    session.ChangeUserName(name);
    ear.Await(IAction::MSG_TOAST);
  }
  session.ChangeIntro(std::string(46, 'a'));
  ear.Await(IAction::MSG_TOAST);
  for (const std::string& line :
       {std::string(301, 'a'), std::string("\u200b"), std::string("a\nb")}) {
    session.SendProto(IAction::CHAT_SERVER,
                      PbMethodSerializer::Serialize(CommonVector({}, {line})));
    ear.Await(IAction::MSG_TOAST);
  }
  session.ChangeUserName("Bora");
  // The gems were read before the first attempt, so a difference of exactly 200 also shows that
  // the refused names cost nothing.
  EXPECT_EQ(Await<CommonVector>(IAction::CHANGE_USER_NAME).aLong[0], gem - 200);
  session.ChangeUserAvatar(1, 2);
  ear.Await(IAction::CHANGE_USER_AVATAR);
  session.ChangeUserAvatar(2, 3);
  ear.Await(IAction::CHANGE_USER_AVATAR);
  session.ChangeUserAvatar(2, 6);
  ear.Await(IAction::MSG_TOAST);  // not owned
  session.TrailEquip(3);
  ear.Await(IAction::TRAIL_EQUIP);
  session.ChaneChanelMap(4);
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong, (List<std::int64_t>{0, -1, 4, 0, 0, 0}));
  Wait(1);  // in the town again

  SignIn(veteran);
  const auto& user = *GameContext::Instance().mUser;
  EXPECT_EQ(user.screenName, "Bora");
  // Kind 1 has set the second entry to 2 and kind 2 the fourth to 3. The refused 6 has left no
  // trace.
  EXPECT_EQ(*user.avatar, (List<std::int32_t>{1, 2, 6, 3}));
  EXPECT_EQ(GameContext::Instance().mUserData->currTrailId, 3);
  session.InitMap(0);
  // The map is asked for with 0, and yet the channel chosen before, 4, comes back.
  EXPECT_EQ(Await<CommonVector>(IAction::INIT_MAP).aLong[2], 4);
}

}  // namespace
