/*
 * Leads each player through a fixed list of main quests. Progress is a MainQuest per player: the
 * number of the present quest and a tally for each number. AddQuests hooks Count to the commands
 * that the quests name, and Realm::Did runs it once such a command has succeeded. Count raises the
 * tally, and Status turns the present quest and its tally into what the client shows. Collecting
 * the reward checks the same tally, steps on to the next number and pays.
 */
#include "localserver/Quests.h"

#include "engine/Json.h"
#include "engine/Numbers.h"
#include "localserver/Items.h"
#include "localserver/Realm.h"
#include "model/BonusModel.h"
#include "model/QuestTutorialData.h"
#include "net/IAction.h"

namespace {

struct Quest {
  // These commands share one tally: with `needed` at 3, two gold upgrades and one level upgrade of
  // stats complete the second quest.
  List<int> doneBy;  // as Realm::Did tells it
  int needed = 1;
  // Negative means that no number is compared. Zero is a real value to match, as kMakeWeapon
  // shows, so it cannot stand for "no filter".
  std::int64_t only = -1;     // counts only what was asked with this number in front
  // Count then tallies it while an earlier quest is still the present one, so its reward may be
  // ready as soon as it comes.
  bool countsBefore = false;  // nobody could do it again
  int type = 1;
  GoToFunction goTo{-1};
  std::int64_t experience = 0;
  // A flat list in which each kind is followed by its own numbers: {kGold, 500} has one, {kItem,
  // kCharm, 10} has an id and an amount, and kPiece and kEquipment take three.
  List<std::int64_t> pays = {};  // in the preview form: mostly what the next quest needs
  Phrase task;
};

// From 1 on. The first twelve start the tutorial of their number; those with a type of their own
// announce a feature. The experience opens the doors of the later ones, which go by level.
const List<Quest>& Quests() {
  using enum GoToFunction;
  using Data = QuestTutorialData;
  constexpr std::int64_t kGold = BonusModel::BONUS_GOLD, kGem = BonusModel::BONUS_GEM,
                         kItem = BonusModel::BONUS_ITEM, kPiece = BonusModel::BONUS_SHARD,
                         kEquipment = BonusModel::BONUS_ITEM_EQUIPMENT;
  using namespace Items;
  constexpr std::int64_t kHat = 1, kGloves = 6, kBoneKing = 13, kMakeWeapon = 0;
  // The position in this list is the quest's number, and MainQuest::counts is keyed by it, so a
  // quest put in between renumbers those behind it. Being static, the list is built once, and
  // pointers into it stay valid.
  static const List<Quest> quests = {
      {.doneBy = {IAction::TABLE_STATE},
       .needed = 10,
       .experience = 60,
       .pays = {kItem, kEnergy, 300},
       .task = {"Đánh bại quái vật trong rừng", "កម្ចាត់បិសាចក្នុងព្រៃ"}},
      {.doneBy = {IAction::GOLD_STAT_UPGRADE, IAction::LEVEL_STAT_UPGRADE},
       .needed = 3,
       .experience = 10,
       .pays = {kItem, kHealthPotion, 10},
       .task = {"Nâng chỉ số nhân vật", "ដំឡើងស្ថិតិតួអង្គ"}},
      {.doneBy = {IAction::CHANGE_AUTO_SLOT},
       .experience = 10,
       .pays = {kGold, 500},
       .task = {"Cài đặt tự động dùng thuốc", "កំណត់ការប្រើថ្នាំស្វ័យប្រវត្តិ"}},
      {.doneBy = {IAction::TABLE_STATE},
       .only = kBoneKing,
       .experience = 10,
       .pays = {kItem, kCharm, 10},
       .task = {"Đánh bại Vua Xương", "កម្ចាត់ស្តេចឆ្អឹង"}},
      {.doneBy = {IAction::GACHA_SUM_STONE},
       .experience = 10,
       .pays = {kItem, kMetalStone, 4, kGold, 500},
       .task = {"Triệu hồi đá nâng cấp", "ហៅថ្មដំឡើងអាវុធ"}},
      {.doneBy = {IAction::SMITHY_UP_LEVEL},
       .countsBefore = true,
       .experience = 10,
       .pays = {kPiece, 1, 2, 20, kGold, 2000},
       .task = {"Nâng cấp một vũ khí", "ដំឡើងកម្រិតអាវុធមួយ"}},
      {.doneBy = {IAction::SMITHY_MAKE},
       .only = kMakeWeapon,
       .experience = 10,
       .pays = {kGold, 500},
       .task = {"Chế tạo một vũ khí", "បង្កើតអាវុធមួយ"}},
      {.doneBy = {IAction::EQUIP_WEAPON},
       .experience = 10,
       .pays = {kItem, kHealthPotion, 10},
       .task = {"Trang bị vũ khí mới", "បំពាក់អាវុធថ្មី"}},
      {.doneBy = {IAction::INIT_BOSS},
       .experience = 10,
       .pays = {kItem, kOre, 10, kEquipment, kHat, -1, 0, kGold, 500},
       .task = {"Đánh bại Thần Sấm", "កម្ចាត់ទេពផ្គរលាន់"}},
      {.doneBy = {IAction::SMITHY_UPGRADE},
       .countsBefore = true,
       .experience = 10,
       .pays = {kEquipment, kGloves, -1, 0},
       .task = {"Nâng cấp một trang bị", "ដំឡើងកម្រិតគ្រឿងសឹកមួយ"}},
      {.doneBy = {IAction::ITEM_EQUIPMENT_EQUIP},
       .countsBefore = true,
       .experience = 10,
       .pays = {kItem, kHealthPotion, 10},
       .task = {"Mặc một trang bị", "ពាក់គ្រឿងសឹកមួយ"}},
      {.doneBy = {IAction::TABLE_STATE},
       .needed = 20,
       .experience = 10,
       .pays = {kGold, 2000, kItem, kMedal, 1},
       .task = {"Đánh bại quái vật ở vùng đất mới", "កម្ចាត់បិសាចនៅតំបន់ថ្មី"}},
      {.doneBy = {IAction::MARKET_BUY},
       .type = Data::TYPE_SHOP,
       .experience = 150,
       .pays = {kPiece, 2, 1, 50},
       .task = {"Mua hàng ở cửa hàng", "ទិញទំនិញនៅហាង"}},
      {.doneBy = {IAction::PIECE_MONSTER_CRAFT},
       .countsBefore = true,
       .type = Data::TYPE_COMBINE_MONSTER,
       .experience = 150,
       .pays = {kGold, 2000},
       .task = {"Ghép mảnh thành quái vật", "ផ្សំបំណែកទៅជាបិសាច"}},
      {.doneBy = {IAction::FARM_BUY_LAND},
       .countsBefore = true,
       .type = Data::TYPE_FARM,
       .experience = 220,
       .pays = {kItem, kChip, 10},
       .task = {"Mua một ô đất ở nông trại", "ទិញដីមួយកន្លែង នៅកសិដ្ឋាន"}},
      {.doneBy = {IAction::LUCKY_SPIN_ROTATE},
       .type = Data::TYPE_LUCKY_SPIN,
       .experience = 150,
       .pays = {kItem, kMiniTicket, 1},
       .task = {"Quay vòng quay may mắn", "បង្វិលកង់សំណាង"}},
      {.doneBy = {IAction::LOTTERY_MINI_USE},
       .goTo = BAG_ITEM_CONSUM,
       .experience = 150,
       .pays = {kItem, kBall, 5},
       .task = {"Cào một vé số trong túi đồ", "កោសឆ្នោតមួយសន្លឹក ក្នុងកាបូប"}},
      {.doneBy = {IAction::PET_SUMMON},
       .type = Data::TYPE_PET_HUNT,
       .experience = 350,
       .pays = {kGold, 2000},
       .task = {"Săn thú cưng", "បរបាញ់សត្វចិញ្ចឹម"}},
      {.doneBy = {IAction::TOWER_ATTACK},
       .countsBefore = true,
       .type = Data::TYPE_TOWER,
       .experience = 450,
       .pays = {kGold, 2000},
       .task = {"Vượt một tầng Tháp thử thách", "ឈ្នះមួយជាន់ នៃប៉មសាកល្បង"}},
      {.doneBy = {IAction::DAILY_QUEST_RECEIVE},
       .goTo = QUEST_D,
       .experience = 500,
       .pays = {kGem, 200},
       .task = {"Nhận thưởng một nhiệm vụ ngày", "ទទួលរង្វាន់ បេសកកម្មប្រចាំថ្ងៃ"}},
      {.doneBy = {IAction::CLAN_CREATE, IAction::CHAT_CLAN_ACCEPT_MEMBER},
       .countsBefore = true,
       .type = Data::TYPE_CLAN,
       .experience = 1300,
       .pays = {kItem, kArenaTicket, 3},
       .task = {"Lập hoặc gia nhập bang hội", "បង្កើត ឬចូលរួមក្រុម"}},
      {.doneBy = {IAction::ARENA_ATTACK},
       .type = Data::TYPE_ARENA,
       .experience = 570,
       .pays = {kGold, 3000},
       .task = {"Thắng một trận ở đấu trường", "ឈ្នះការប្រកួតមួយ នៅសង្វៀន"}},
      {.doneBy = {IAction::FRIEND_SEND_REQUEST},
       .countsBefore = true,
       .goTo = FRIEND,
       .experience = 570,
       .pays = {kGold, 3000},
       .task = {"Gửi một lời mời kết bạn", "ផ្ញើសំណើសុំធ្វើមិត្ត"}},
      {.doneBy = {IAction::MAIL_COLLECT_BONUS},
       .countsBefore = true,
       .goTo = MAIL,
       .experience = 570,
       .pays = {kGold, 3000},
       .task = {"Nhận quà trong thư", "ទទួលអំណោយក្នុងសំបុត្រ"}},
      {.doneBy = {IAction::FARM_QUEST_RECEIVE},
       .goTo = FARM_QUEST,
       .experience = 570,
       .pays = {kItem, kWoodStone, 5},
       .task = {"Hoàn thành một đơn hàng nông trại", "បំពេញការបញ្ជាទិញ របស់កសិដ្ឋាន"}},
      {.doneBy = {IAction::SMITHY_COMBINE},
       .goTo = SMITHY_WEAPON_COMPOSE,
       .experience = 570,
       .pays = {kItem, kHealthPotion, 20},
       .task = {"Ghép đá nâng cấp", "ផ្សំថ្មដំឡើងអាវុធ"}},
      {.doneBy = {IAction::INIT_BOSS},
       .goTo = BOSS_HOA,
       .experience = 800,
       .pays = {kGold, 5000},
       .task = {"Đánh bại thêm một vị thần", "កម្ចាត់ទេពមួយអង្គទៀត"}},
      {.doneBy = {IAction::TABLE_STATE},
       .needed = 100,
       .goTo = CAMPAIGN,
       .experience = 1000,
       .pays = {kGem, 100},
       .task = {"Đánh bại đoàn quân quái vật", "កម្ចាត់កងទ័ពបិសាច"}},
  };
  return quests;
}

// Numbers start at 1 and indexes at 0. One past the last number means that all quests are done,
// and gives null; callers must check for that. The number must not be below 1.
const Quest* Present(const MainQuest& progress) {
  return progress.number <= Size(Quests()) ? &Quests()[progress.number - 1] : nullptr;
}

// Status shows this list and the collecting command pays it, so the preview and the payment cannot
// differ. The experience goes last as one more kind: the third quest gives gold 500, then
// experience 10.
List<std::int64_t> RewardOf(const Quest& quest) {
  return Joined(quest.pays, {BonusModel::BONUS_EXP, quest.experience});
}

CommonVector Status(Player& player) {
  auto& progress = player.Its<MainQuest>();
  const Quest* quest = Present(progress);
  // Who has finished gets an answer of the same shape, six numbers and two texts, so that the
  // client can read it like the others.
  if (!quest) return CommonVector({0, 0, 0, 0, -1, 0}, {"", ""});
  // Reading through [] adds a tally of 0 for a quest for which nothing has been done yet.
  const int count = progress.counts[progress.number];
  const auto status = count < quest->needed ? StatusType::INPROGRESS : StatusType::CAN_COLLECT;
  std::string reward;
  // The comma goes before each number but the first, so the numbers 1, 500 come out as "[1,500]"
  // once the brackets are added below.
  for (const auto number : RewardOf(*quest))
    reward += (reward.empty() ? "" : ",") + Decimal(number);
  return CommonVector({static_cast<int>(status), progress.number, count, quest->needed,
                       static_cast<int>(quest->goTo), quest->type},
                      {quest->task.For(player), "[" + reward + "]"});
}

// Something was done that this quest asks for.
void Count(Realm& realm, Player& player, int number, const CommonVector& asked) {
  // The number was fixed when the hook was registered and need not be that of the present quest.
  const Quest& quest = Quests()[number - 1];
  auto& progress = player.Its<MainQuest>();
  const bool isPresent = number == progress.number;
  // Quests already behind the player are dropped here, and later ones too unless they count
  // before. A player at quest 3 who upgrades equipment gets a tally for quest 10, but fights won
  // then add nothing to quest 12.
  if (!isPresent && !(quest.countsBefore && number > progress.number)) return;
  // A quest with a filter reads the first number asked, so whoever reports its command to
  // Realm::Did must pass at least one.
  if (quest.only >= 0 && asked.aLong[0] != quest.only) return;
  int& count = progress.counts[number];
  // The tally stops at `needed`. Further deeds neither raise it nor send the client an update.
  if (count >= quest.needed) return;
  ++count;
  // The client is told about the present quest only; an early tally shows when Status is asked for
  // after that quest has come.
  if (isPresent) realm.Tell(player, IAction::TUTORIAL_QUEST_UPDATE, CommonVector({number, count}));
}

}  // namespace

// Must run after the players of the start are in the realm, as it marks those it finds as finished
// by setting the number past the last quest. Accounts added later keep the default and begin with
// quest 1.
void AddQuests(Realm& realm) {
  // Who has been here from the start has done them all.
  for (auto& [name, player] : realm.players) player.Its<MainQuest>().number = Size(Quests()) + 1;

  // A command named by several quests gets one hook for each: TABLE_STATE calls Count for quests
  // 1, 4, 12 and 28, and Count decides which of them it concerns. The number is captured by value,
  // as the loop changes it.
  for (int number = 1; number <= Size(Quests()); ++number)
    for (const int command : Quests()[number - 1].doneBy)
      realm.After(command, [&realm, number](Player& player, const CommonVector& asked) {
        Count(realm, player, number, asked);
      });
  realm.On(IAction::TUTORIAL_STATUS, [](Player& player, const CommonVector& asked, Reply& reply) {
    // The client says how far its tutorial has come; the server keeps that number as it is and
    // sends the request back as the answer.
    player.data.tutorial = Int32(asked.aLong[0]);
    reply.Add(asked);
  });
  realm.On(IAction::TUTORIAL_QUEST_STATUS,
           [](Player& player, const CommonVector&, Reply& reply) { reply.Add(Status(player)); });
  realm.On(IAction::TUTORIAL_QUEST_RECEIVE, [](Player& player, const CommonVector&, Reply& reply) {
    auto& progress = player.Its<MainQuest>();
    const Quest* quest = Present(progress);
    // Both checks come before anything changes, so a refused request leaves the progress as it
    // was.
    if (!quest || progress.counts[progress.number] < quest->needed)
      throw Refusal("Nhiệm vụ chưa hoàn thành", "បេសកកម្មមិនទាន់ចប់ទេ");
    // `quest` still points at the finished quest in the static list, so the next line pays for
    // that one. Asking again is measured against the new number, so the same reward is not paid
    // twice.
    ++progress.number;
    reply.Add(CommonVector(player.Receive(RewardOf(*quest))));
  });
}
