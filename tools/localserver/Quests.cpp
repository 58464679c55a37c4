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

// How far a player has come with them.
struct MainQuest {
  int number = 1, count = 0;

  const Quest* Find() const {
    return number <= static_cast<int>(std::size(kQuests)) ? &kQuests[number - 1] : nullptr;
  }
};

CommonVector Status(Player& player) {
  const auto& current = player.Its<MainQuest>();
  const Quest* quest = current.Find();
  if (!quest) return CommonVector({0, 0, 0, 0, -1, 0}, {"", ""});
  const auto status =
      current.count < quest->needed ? StatusType::INPROGRESS : StatusType::CAN_COLLECT;
  std::string reward;
  for (const auto number : quest->reward) reward += (reward.empty() ? "" : ",") + Decimal(number);
  return CommonVector(
      {static_cast<int>(status), current.number, current.count, quest->needed, quest->goTo,
       quest->type},
      {std::string(player.SpeaksKhmer() ? quest->khmer : quest->vietnamese), "[" + reward + "]"});
}

}  // namespace

void AddQuests(Realm& realm) {
  // Who has been here from the start has done them all.
  for (auto& [name, player] : realm.players)
    player.Its<MainQuest>().number = static_cast<int>(std::size(kQuests)) + 1;

  realm.After(IAction::TABLE_STATE, [&realm](Player& player, const CommonVector&) {
    auto& current = player.Its<MainQuest>();
    const Quest* quest = current.Find();
    if (!quest || current.count >= quest->needed) return;
    ++current.count;
    realm.Tell(player, IAction::TUTORIAL_QUEST_UPDATE,
               CommonVector({current.number, current.count}));
  });
  realm.On(IAction::TUTORIAL_STATUS, [](Player& player, const CommonVector& asked, Reply& reply) {
    player.data.tutorial = Int32(asked.aLong[0]);
    reply.Add(asked);
  });
  realm.On(IAction::TUTORIAL_QUEST_STATUS,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(Status(player)); });
  realm.On(IAction::TUTORIAL_QUEST_RECEIVE, [](Player& player, const CommonVector&, Reply& reply) {
    auto& current = player.Its<MainQuest>();
    const Quest* quest = current.Find();
    if (!quest || current.count < quest->needed)
      throw Refusal("Nhiệm vụ chưa hoàn thành.", "បេសកកម្មមិនទាន់ចប់ទេ។");
    current = {current.number + 1};
    reply.Add(CommonVector(player.Receive(quest->reward)));
  });
}
