#include "engine/Json.h"
#include "engine/Numbers.h"
#include "localserver/Realm.h"
#include "net/IAction.h"

namespace {

struct Quest {
  int type, goTo, needed;
  List<std::int64_t> reward;  // preview form
  std::string_view vietnamese, khmer;
};

// The main quests that can be played, from 1 on. They start the tutorial of their number.
const Quest kQuests[] = {
    {1, -1, 10, {1, 500}, "Đánh bại quái vật trong rừng", "កម្ចាត់បិសាចក្នុងព្រៃ"},
};
constexpr int kSkipped = -2;

const Quest* Current(const Player& player) {
  return player.quest <= static_cast<int>(std::size(kQuests)) ? &kQuests[player.quest - 1]
                                                              : nullptr;
}

CommonVector Status(const Player& player) {
  const Quest* quest = Current(player);
  if (!quest) return CommonVector({0, 0, 0, 0, -1, 0}, {"", ""});
  const auto status =
      player.questCount < quest->needed ? StatusType::INPROGRESS : StatusType::CAN_COLLECT;
  std::string reward;
  for (const auto number : quest->reward) reward += (reward.empty() ? "" : ",") + Decimal(number);
  return CommonVector(
      {static_cast<int>(status), player.quest, player.questCount, quest->needed, quest->goTo,
       quest->type},
      {std::string(player.SpeaksKhmer() ? quest->khmer : quest->vietnamese), "[" + reward + "]"});
}

}  // namespace

void CountKill(Realm& realm, Player& player) {
  const Quest* quest = Current(player);
  if (!quest || player.questCount >= quest->needed) return;
  Reply news(IAction::TUTORIAL_QUEST_UPDATE);
  news.Add(CommonVector({player.quest, ++player.questCount}));
  realm.server.Push(news.Take(), player.gameSession);
}

void AddQuests(Realm& realm) {
  realm.On(IAction::TUTORIAL_STATUS, [](Player& player, const CommonVector& asked, Reply& reply) {
    player.data.tutorial = Int32(asked.aLong[0]);
    reply.Add(asked);
  });
  realm.On(IAction::TUTORIAL_QUEST_STATUS,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(Status(player)); });
  realm.On(IAction::TUTORIAL_QUEST_RECEIVE, [](Player& player, const CommonVector&, Reply& reply) {
    const Quest* quest = Current(player);
    if (!quest || player.questCount < quest->needed) return reply.Add(CommonVector());
    ++player.quest;
    player.questCount = 0;
    reply.Add(CommonVector(player.Receive(quest->reward)));
  });
}
