// A talkative clan, and somebody with many friends.
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "benchmarks/Bound.h"
#include "benchmarks/SignIn.h"
#include "engine/Graphics.h"
#include "engine/World.h"
#include "model/ChatModel.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "net/IAction.h"
#include "proto/ClanMessages.h"
#include "proto/PbMethodSerializer.h"
#include "shell/BasePopup.h"
#include "shell/NetworkController.h"
#include "shell/Screens.h"
#include "ui/lists/TabManager.h"

namespace {

constexpr float kFrame = 1.0f / 60;

PbUser Somebody(int id) {
  PbUser user;
  user.id = id;
  user.name = "Friend " + Decimal(id);
  user.avatar = {0, 1, 1, 1};
  return user;
}

void EnterTownAsMember() {
  SignIn();
  // A reference to the pointer in the context, so the assignment below replaces the signed-in user
  // himself. His id of 1,000,000 lies apart from the friends' ids 1 to 500.
  auto& user = GameContext::Instance().mUser;
  user = Make<UserModel>(Somebody(1'000'000));
  // Set before the town loads, so that the scene starts with a clan member.
  user->clanId = 1;
  EnterTown();
}

void NewLineInAClanChat(benchmark::State& state) {
  constexpr int kLines = 2000;
  EnterTownAsMember();
  PbChat chat;
  chat.user = Make<PbUser>(Somebody(1));
  const auto lines = Make<List<Ptr<Kaivern::Chat::ChatModel>>>();
  for (int i = 0; i < kLines; ++i) {
    chat.message = "What somebody says in the clan, line " + Decimal(i);
    lines->push_back(Make<Kaivern::Chat::ChatModel>(chat));
  }
  // The same list, not a copy: what the loop takes from `lines` also leaves the list of the clan
  // chat.
  StaticData::m_ListChatClanModel = lines;
  Screens::PopupChat(false, {});
  FindComponent<TabManager>()->OnTabClick(4);
  for (int i = 0; i < 60; ++i) World::Step(kFrame);
  const Bytes line = PbMethodSerializer::Serialize(chat);
  for (auto _ : state) {
    // Makes room for the line that the event brings. Without it the list would grow with the
    // number of iterations, and the figure would depend on how long the benchmark runs.
    lines->erase(lines->begin());
    Game::ProcessKEvent(IAction::CHAT_CLAN_SEND_MESS, line);
    // The step belongs to the timing, as the new line has to be laid out and not merely stored.
    World::Step(kFrame);
  }
  Bound(state, 16e-3);
}
BENCHMARK(NewLineInAClanChat)->Unit(benchmark::kMillisecond);

void FriendListOpens(benchmark::State& state) {
  constexpr int kFriends = 500;
  EnterTownAsMember();
  auto& context = GameContext::Instance();
  List<PbUser> friends;
  for (int id = 1; id <= kFriends; ++id) friends.push_back(Somebody(id));
  // SignIn opens no connection, so the friends are put into the context and their list is marked
  // as cached before the popup asks for them.
  context.ParseListUserFriend(friends);
  context.setDataCache(IAction::FRIEND_LIST, DataCache::EXPIRE_1D);
  for (auto _ : state) {
    const auto popup = Screens::PopupFriend();
    World::Step(kFrame);
    state.PauseTiming();
    // Destroyed at once and followed by a step, both off the clock, so that each iteration opens
    // the popup anew with no earlier one in the world.
    DestroyNow(&popup->gameObject());
    World::Step(kFrame);
    state.ResumeTiming();
  }
  Bound(state, 16e-3);
}
BENCHMARK(FriendListOpens)->Unit(benchmark::kMillisecond);

}  // namespace
