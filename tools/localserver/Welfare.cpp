// The welfare events. Whatever can be collected is a cell of some page, which tells its state.
#include <algorithm>
#include <nlohmann/json.hpp>

#include "localserver/Items.h"
#include "localserver/Packs.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/IAction.h"
#include "proto/ShopMessages.h"

namespace {

using Event = WelfareEventType;
using Reward = List<std::int64_t>;

constexpr int kDaysOfCheckIn = 30;

// What a player has taken, by event and cell. Cell 0 of a page with a banner is its free gift.
using Taken = std::set<std::pair<Event, std::int64_t>>;
// Lasts from day to day. Its taken holds the cells of the events for which IsOnce is true.
struct WelfareBook {
  Taken taken;
  int checkedIn = 0;  // days of the cycle
  bool hasUsedCode = false;
};
// One for each day, so the cells taken are open again on the next. The arrival is set when the
// day's record is made, and the time online is counted from it.
struct WelfareDay {
  std::int64_t arrival = Realm::Now();  // the first
  Taken taken;
};

// The others give something each day.
bool IsOnce(Event event) {
  // Decides both where a taken cell is noted, in TakenIn, and how ShowWelfareDot numbers its gift,
  // so a new event that gives once must be named here.
  return event == Event::VIP || event == Event::RECHARGE_REWARD || event == Event::MATURE_FUND;
}
// The pages and the commands both come here for the record, so what one marks the other finds.
Taken& TakenIn(Player& player, Event event) {
  return IsOnce(event) ? player.Its<WelfareBook>().taken : player.OfToday<WelfareDay>().taken;
}

bool IsCheckInDone(Player& player) {
  // The check-in has a single cell, 0, whose mark goes with the day.
  return TakenIn(player, Event::CHECKIN).contains({Event::CHECKIN, 0});
}
// The day after a full cycle begins the next.
int& CheckedIn(Player& player) {
  int& days = player.Its<WelfareBook>().checkedIn;
  // After the last gift the count stays at 30 for the rest of that day, so that the full cycle can
  // be seen. On the next day nothing is marked yet, and it falls to 0.
  if (days == kDaysOfCheckIn && !IsCheckInDone(player)) days = 0;
  return days;
}

// Grows from week to week.
Reward GiftOfDay(int day) {
  const Reward gifts[] = {{BonusModel::BONUS_GOLD, 2000},
                          {BonusModel::BONUS_ITEM, Items::kHealthPotion, 5},
                          {BonusModel::BONUS_ITEM, Items::kCharm, 1},
                          {BonusModel::BONUS_GEM, 20},
                          {BonusModel::BONUS_ITEM, Items::kBall, 3},
                          {BonusModel::BONUS_ITEM, Items::kGoldenCharm, 1}};
  // Six gifts take turns, and the amount, which must stand last in each, grows with every round.
  // Days count from 0: day 14 has index 14 % 6 = 2, a charm, times 1 + 14 / 6 = 3, so three
  // charms.
  Reward gift = gifts[day % std::size(gifts)];
  gift.back() *= 1 + day / std::size(gifts);
  return gift;
}

// A page while it is written.
class WelfarePage {
 public:
  // Writes the whole page at once, from the player's state at that moment. After something is
  // taken, a new page is needed to see the change.
  WelfarePage(Realm& realm, Player& player, Event event);
  PbWelfare page;

  // What can be had for nothing, by its cell.
  std::set<std::int64_t> Gifts() const;

  // Ties an event to the method that writes its page and to the name of its tab.
  struct Tab {
    Event event;
    void (WelfarePage::*write)();
    Phrase name;
  };
  static const Tab kTabs[];

 private:
  static constexpr int kFund = static_cast<int>(IAPTypeID::MATURE_FUND);

  void WriteCheckIn();
  void WriteDailyOffers();
  void WriteTimeOnline();
  void WriteCards();
  void WriteLimited();
  void WriteVip();
  void WriteFarmHelp();
  void WriteFund();
  void WriteForBuyers();
  void WriteExchange();
  void WriteNothing() {}

  int StatusOf(std::int64_t cell, bool isReady) const;
  PbCellEvent& Add(std::int64_t id, const Reward& reward, bool isReady, std::string name = {});
  PbCellEvent& Sell(int pack);
  void SellWithGift(int pack, const Reward& daily);
  void AddBanner(const char* picture, const Phrase& text = {});
  void AddFreeGift(const Reward& gift);

  Realm& realm_;
  Player& player_;
  Event event_;
};

// The order here is that of the tabs in WelfareTabs. An event must have an entry to have a page at
// all; one with nothing to collect uses WriteNothing.
const WelfarePage::Tab WelfarePage::kTabs[] = {
    {Event::CHECKIN, &WelfarePage::WriteCheckIn, {"Điểm danh", "វត្តមាន"}},
    {Event::UU_DAI_NGAY, &WelfarePage::WriteDailyOffers, {"Ưu đãi ngày", "ពិសេសថ្ងៃនេះ"}},
    {Event::ONLINE_1_HOUR, &WelfarePage::WriteTimeOnline, {"Quà online", "រង្វាន់អនឡាញ"}},
    {Event::DAC_QUYEN_CARD, &WelfarePage::WriteCards, {"Thẻ đặc quyền", "កាតពិសេស"}},
    {Event::LIMITED_REWARD, &WelfarePage::WriteLimited, {"Quà giới hạn", "មានកំណត់"}},
    {Event::VIP, &WelfarePage::WriteVip, {"VIP", "VIP"}},
    {Event::SUPPORT_FARM, &WelfarePage::WriteFarmHelp, {"Giúp nông trại", "ជួយកសិដ្ឋាន"}},
    {Event::MATURE_FUND, &WelfarePage::WriteFund, {"Quỹ trưởng thành", "មូលនិធិលូតលាស់"}},
    {Event::RECHARGE_REWARD, &WelfarePage::WriteForBuyers, {"Quà mua gói", "រង្វាន់ទិញ"}},
    {Event::CHANGE_DIAMON, &WelfarePage::WriteExchange, {"Đổi kim cương", "ប្តូរពេជ្រ"}},
    {Event::GIFT_CODE, &WelfarePage::WriteNothing, {"Mã quà tặng", "លេខកូដ"}}};

WelfarePage::WelfarePage(Realm& realm, Player& player, Event event)
    : realm_(realm), player_(player), event_(event) {
  // An event that is not in the table, such as a number made up by a client, is refused here for
  // all the commands that build a page.
  const auto* tab = std::ranges::find(kTabs, event, &Tab::event);
  if (tab == std::end(kTabs)) throw Senseless();
  page.eventId = static_cast<int>(event);
  // The banner and a first tab must exist before the page is written: AddBanner fills the one, and
  // Add puts its cells into the last tab.
  page.banner = Make<PbBannerEvent>();
  page.tabEvent.emplace_back();
  (this->*tab->write)();
}

std::set<std::int64_t> WelfarePage::Gifts() const {
  constexpr auto kReady = static_cast<int>(StatusType::CAN_COLLECT);
  std::set<std::int64_t> gifts;
  if (event_ == Event::CHANGE_DIAMON) return gifts;  // has its price
  // The fund's cells look ready as soon as the level is reached, whether or not the player has
  // bought it. The purchase is tested here, and CollectCell relies on that.
  if (event_ == Event::MATURE_FUND && !player_.Its<Packs>().Has(kFund)) return gifts;
  // The free gift has no cell in the tabs and is counted as number 0.
  if (page.banner->boxStatus == kReady) gifts.insert(0);
  for (const PbTabWelfare& tab : page.tabEvent)
    for (const PbCellEvent& cell : tab.cells)
      if (cell.buttonStatus == kReady) gifts.insert(cell.id);
  return gifts;
}

// ---- Parts of pages

int WelfarePage::StatusOf(std::int64_t cell, bool isReady) const {
  // Having been taken goes before being ready, as the condition for a gift mostly still holds
  // afterwards.
  const bool isTaken = TakenIn(player_, event_).contains({event_, cell});
  return static_cast<int>(isTaken   ? StatusType::DONE
                          : isReady ? StatusType::CAN_COLLECT
                                    : StatusType::INPROGRESS);
}

PbCellEvent& WelfarePage::Add(std::int64_t id, const Reward& reward, bool isReady,
                              std::string name) {
  // Goes into the last tab, so a page with several must fill one before it begins the next. The
  // callers finish with the returned cell before they add another.
  PbCellEvent& cell = page.tabEvent.back().cells.emplace_back();
  cell.id = Int32(id);
  cell.bonus = {reward.begin(), reward.end()};
  cell.nameCell = std::move(name);
  cell.buttonStatus = StatusOf(id, isReady);
  return cell;
}

PbCellEvent& WelfarePage::Sell(int id) {
  const Json& pack = realm_.Row("db_pack", {{"id", id}});
  // Not ready, because a pack is bought and not collected: its button says INPROGRESS until the
  // limit is reached, then DONE.
  PbCellEvent& cell = Add(id, Numbers(pack["bonus"]), false, PhraseOf(pack["name"]).For(player_));
  cell.textCell = cell.textDesc = PhraseOf(pack["desc"]).For(player_);
  cell.limit = pack["limit"].Int();
  cell.numBuy = Int32(TakenOf(player_, pack));
  cell.price = Numbers(pack["price"]);
  if (cell.numBuy >= cell.limit) cell.buttonStatus = static_cast<int>(StatusType::DONE);
  return cell;
}

// Its owner gets something every day.
void WelfarePage::SellWithGift(int id, const Reward& daily) {
  // For an owner the button is about today's gift, so the status that Sell has set is replaced,
  // even if the pack is sold out. Others are told how long the pack would last.
  PbCellEvent& cell = Sell(id);
  const auto& packs = player_.Its<Packs>();
  if (packs.Has(id)) {
    cell.buttonStatus = StatusOf(id, true);
    // Has was tested first, since at would throw for a pack without an end.
    cell.timeRemain = packs.ends.at(id) - Realm::Now();
  } else {
    cell.timeExpire = realm_.Row("db_pack", {{"id", id}})["time"].Int64();
  }
  cell.bonusDay = {daily.begin(), daily.end()};
  // A pack with no bonus of its own shows the daily one in its place.
  if (cell.bonus.empty()) cell.bonus = cell.bonusDay;
}

void WelfarePage::AddBanner(const char* picture, const Phrase& text) {
  page.banner->pathBanner = picture;
  page.banner->text = page.banner->desc = text.For(player_);
}

void WelfarePage::AddFreeGift(const Reward& gift) {
  page.banner->bonusBox = {gift.begin(), gift.end()};
  // Ready without any condition, until cell 0 of the event has been taken.
  page.banner->boxStatus = StatusOf(0, true);
}

// ---- Pages

void WelfarePage::WriteCheckIn() {
  // The days collected so far are also the index of the next gift, as both count from 0. After 12
  // days, GiftOfDay(12) gives 2000 * 3 = 6000 gold. A finished cycle has no thirty-first gift,
  // hence the test.
  const int day = CheckedIn(player_);
  Add(0, GiftOfDay(day), day < kDaysOfCheckIn);
}

void WelfarePage::WriteDailyOffers() {
  AddBanner("banner_daily");
  AddFreeGift({BonusModel::BONUS_GEM, 10});
  for (const int pack : {101, 102, 103}) Sell(pack);
}

void WelfarePage::WriteTimeOnline() {
  AddBanner("", {"Ở lại chơi để nhận quà sau mỗi 10 phút", "លេងបន្តដើម្បីទទួលរង្វាន់រៀងរាល់ 10 នាទី"});
  // Begins with the seconds since the day's arrival; the status of each gift follows, in order.
  CommonVector numbers({Realm::Now() - player_.OfToday<WelfareDay>().arrival});
  const auto rewards = realm_.Setting("config_event")["bonus1hour"];
  // Gift i needs i + 1 intervals. If one is 600 seconds, a player who came 1500 seconds ago can
  // collect gifts 0 and 1, while gift 2 waits for 1800.
  for (int i = 0; i < rewards.Size(); ++i)
    numbers.aLong.push_back(
        Add(i, Numbers(rewards[i]), numbers.aLong[0] >= Rules::kSecondsBetweenGifts * (i + 1))
            .buttonStatus);
  page.banner->info = Make<ListCommonVector>(List<CommonVector>{numbers});
}

void WelfarePage::WriteCards() {
  AddBanner("", {"Quà mỗi ngày cho mọi người", "អំណោយរាល់ថ្ងៃសម្រាប់អ្នកទាំងអស់គ្នា"});
  AddFreeGift({BonusModel::BONUS_GOLD, 2000, BonusModel::BONUS_GEM, 5});
  SellWithGift(2, {BonusModel::BONUS_GEM, 60});
  SellWithGift(3, {BonusModel::BONUS_GEM, 40});
}

void WelfarePage::WriteLimited() {
  struct Shelf {
    Phrase name;
    Reward gift;
    List<int> packs;
  };
  const Shelf shelves[] = {{{"Kim cương", "ពេជ្រ"}, {BonusModel::BONUS_GEM, 10}, {201, 202, 203}},
                           {{"Vật phẩm", "វត្ថុ"}, {BonusModel::BONUS_GOLD, 1000}, {204, 205, 206}}};
  const auto giftName = Phrase{"Quà mỗi ngày", "អំណោយរាល់ថ្ងៃ"}.For(player_);
  AddBanner("banner_limited");
  // Removes the tab that the constructor has made, as each shelf brings its own.
  page.tabEvent.clear();
  for (const Shelf& shelf : shelves) {
    auto& tab = page.tabEvent.emplace_back();
    // Taken after the tab is added, so the ids are 1 and 2. They also serve as the cells of the
    // daily gifts and must differ from the ids of the packs, which share the page.
    tab.tabId = Size(page.tabEvent);
    tab.tabName = shelf.name.For(player_);
    PbCellEvent& gift = Add(tab.tabId, shelf.gift, true, giftName);
    gift.limit = 1;
    // Makes the gift look like a pack with a limit of one: 1 of 1 once it is taken.
    gift.numBuy = gift.buttonStatus == static_cast<int>(StatusType::DONE);
    for (const int pack : shelf.packs) Sell(pack);
  }
}

void WelfarePage::WriteVip() {
  for (const Json& row : realm_.Rows("db_vip")) {
    // The level is the cell's id, so each level passed can be collected separately, and once, as
    // IsOnce has it for this event.
    const int level = row["vip"].Int();
    Add(level, Numbers(row["bonus"]), level <= player_.user.vip[0]);
  }
}

void WelfarePage::WriteFarmHelp() {
  AddBanner("banner_farm");
  SellWithGift(4, {BonusModel::BONUS_ITEM_FARM, 3, 2, 3});
  SellWithGift(5, {BonusModel::BONUS_ITEM_FARM, 3, 5, 3});
}

void WelfarePage::WriteFund() {
  constexpr int kHighest = 60, kStep = 10;
  const Phrase name{"Đạt cấp {0}", "ដល់កម្រិត {0}"};
  AddBanner("banner_fund", {"Lớn lên cùng kim cương", "ធំឡើងជាមួយពេជ្រ"});
  // The gems grow with the level: 50 + 50 = 100 at level 10, 50 + 300 = 350 at level 60. Readiness
  // goes by level alone; whether the fund was bought is left to Gifts.
  for (int level = kStep; level <= kHighest; level += kStep)
    Add(level, {BonusModel::BONUS_GEM, 50 + 5 * level}, player_.user.level >= level,
        Format(name.For(player_), level));
}

void WelfarePage::WriteForBuyers() {
  constexpr int kGifts = 6;
  AddBanner("banner_recharge", {"Mỗi gói đã mua mở một phần quà", "កញ្ចប់នីមួយៗដែលបានទិញបើករង្វាន់មួយ"});
  // Each purchase opens one more: with 2 bought, cells 0 and 1 are ready, for 20 gems and a charm,
  // and 40 gems and two charms.
  for (int i = 0; i < kGifts; ++i)
    Add(i, {BonusModel::BONUS_GEM, 20 * (i + 1), BonusModel::BONUS_ITEM, Items::kCharm, i + 1},
        player_.Its<Packs>().bought > i);
}

void WelfarePage::WriteExchange() {
  AddBanner("", {"Mỗi ngày đổi được một lần", "អាចប្តូរបានម្តងក្នុងមួយថ្ងៃ"});
  // Ready whether or not the player has the gold, as CollectCell asks for the price when the
  // exchange is made.
  Add(0, {BonusModel::BONUS_GEM, 50}, true,
      Phrase{"Giá: 10.000 vàng", "តម្លៃ៖ មាស 10.000"}.For(player_))
      .price = {BonusModel::BONUS_GOLD, 10'000};
  PbCellEvent& second =
      Add(1, {BonusModel::BONUS_GEM, 200}, true,
          Phrase{"Giá: 50.000 vàng (từ VIP 1)", "តម្លៃ៖ មាស 50.000 (ពី VIP 1)"}.For(player_));
  second.price = {BonusModel::BONUS_GOLD, 50'000};
  // Replaces the status that Add has set. CollectCell accepts nothing but CAN_COLLECT, so the lock
  // holds there too and not just on the screen.
  if (player_.user.vip[0] < 1) second.buttonStatus = static_cast<int>(StatusType::LOCK);
}

// ---- Commands

void ShowWelfareDot(Realm& realm, Player& player) {
  // Makes one number of event and cell, so that gifts of different events stay apart: event 7 and
  // cell 103 give 7103. Cell ids must therefore stay below 1000.
  constexpr int kCells = 1000;
  std::set<std::int64_t> gifts;
  for (const auto& tab : WelfarePage::kTabs)
    for (const auto cell : WelfarePage(realm, player, tab.event).Gifts()) {
      const auto gift = static_cast<int>(tab.event) * kCells + cell;
      // A daily gift comes back with the same number, so it goes through Todays, while one that is
      // given once keeps its plain number.
      gifts.insert(IsOnce(tab.event) ? gift : Todays(gift));
    }
  realm.SetDot(player, NotifyOfType::ID_PHUC_LOI, gifts);
}

PbListTab WelfareTabs(Realm& realm, Player& player) {
  PbListTab list;
  for (const auto& source : WelfarePage::kTabs) {
    PbTab& tab = list.tabs.emplace_back();
    tab.tabId = static_cast<int>(source.event);
    tab.image = "tab_" + Decimal(tab.tabId);
    tab.name = source.name.For(player);
    // A page is built for each tab just to ask it for gifts, so the mark follows the same rules as
    // the collecting.
    tab.notify = !WelfarePage(realm, player, source.event).Gifts().empty();
  }
  return list;
}

// Days checked in, whether today is done, days of a cycle; the gifts of all days.
CommonVector CheckInPage(Player& player) {
  nlohmann::json gifts;
  // All 30 days are sent together, as JSON text in a single string.
  for (int day = 0; day < kDaysOfCheckIn; ++day) gifts.push_back(GiftOfDay(day));
  return CommonVector({CheckedIn(player), IsCheckInDone(player), kDaysOfCheckIn}, {gifts.dump()});
}

void CollectCell(Realm& realm, Player& player, const List<std::int64_t>& asked, Reply& reply) {
  const Event event{Int32(asked[0])};
  // Built anew, so the request is judged by what the player can have now and not by what the
  // client last saw.
  const WelfarePage page(realm, player, event);
  for (const PbTabWelfare& tab : page.page.tabEvent)
    for (const PbCellEvent& cell : tab.cells) {
      if (cell.id != asked[1]) continue;
      const bool isSold = event == Event::CHANGE_DIAMON;
      // The button alone is not enough: for a fund that was not bought, the cell looks ready but
      // Gifts is empty. The exchange has no gifts by design and is let past that test. The break
      // leaves the cells of this tab, and unless another tab has the cell, the request ends in the
      // refusal below.
      if (StatusType{cell.buttonStatus} != StatusType::CAN_COLLECT ||
          (!isSold && page.Gifts().empty()))
        break;
      // Payment comes before the cell is marked, so that an exchange which fails at Pay does not
      // use up the day's turn.
      const auto paid = isSold ? player.Pay(cell.price) : Reward();
      // For a pack with a daily gift, that gift is what is collected; its own bonus belongs to the
      // purchase.
      const auto& gift = cell.bonusDay.empty() ? cell.bonus : cell.bonusDay;
      // Building the page has already begun a new cycle if one was due, and a ready cell means
      // fewer than 30 days, so this leads at most to 30.
      if (event == Event::CHECKIN) ++CheckedIn(player);
      TakenIn(player, event).insert({event, cell.id});
      reply.Add(CommonVector(Joined(paid, player.Receive({gift.begin(), gift.end()}))));
      // After the cell is marked, or the dot would still count this gift.
      return ShowWelfareDot(realm, player);
    }
  throw Refusal("Chưa thể nhận phần quà này", "មិនទាន់អាចទទួលរង្វាន់នេះទេ");
}

void CollectFreeGift(Realm& realm, Player& player, std::int64_t asked, Reply& reply) {
  const Event event{Int32(asked)};
  // Holds the banner by a handle of its own, since the page is a temporary that ends with this
  // statement.
  const auto banner = WelfarePage(realm, player, event).page.banner;
  if (StatusType{banner->boxStatus} != StatusType::CAN_COLLECT)
    throw Refusal("Bạn đã nhận quà hôm nay", "អ្នកបានទទួលអំណោយថ្ងៃនេះហើយ");
  // The free gift is marked as cell 0, which is where AddFreeGift looks for it.
  TakenIn(player, event).insert({event, 0});
  reply.Add(CommonVector(player.Receive({banner->bonusBox.begin(), banner->bonusBox.end()})));
  ShowWelfareDot(realm, player);
}

void RedeemCode(Player& player, const std::string& code, Reply& reply) {
  auto& book = player.Its<WelfareBook>();
  // Case and outer blanks do not matter. The code is tested before its use, so a wrong one gets
  // its own answer even from a player who has redeemed the right one.
  if (Upper(Trim(code)) != "TAVIK") throw Refusal("Mã quà tặng không đúng", "លេខកូដមិនត្រឹមត្រូវទេ");
  if (book.hasUsedCode) throw Refusal("Bạn đã dùng mã này", "អ្នកបានប្រើលេខកូដនេះហើយ");
  book.hasUsedCode = true;
  reply.Add(CommonVector(player.Receive({BonusModel::BONUS_RUBY, 300})));
}

// In the middle of the cycle, with a card and the fund.
void SettleWelfare(Player& player) {
  // Twelve days are done, so the next gift is that of index 12. The assignment replaces the whole
  // book, so it must come before any other change to it.
  player.Its<WelfareBook>() = {.taken = {{Event::VIP, 0}}, .checkedIn = 12};
  // 25 minutes, or 1500 seconds, already count as time online.
  player.OfToday<WelfareDay>().arrival -= 25 * 60;
  auto& packs = player.Its<Packs>();
  // Opens the first two gifts of WriteForBuyers.
  packs.bought = 2;
  // Pack 2 is one of those in WriteCards, so its daily gift can be collected at once.
  packs.ends[2] = Realm::Now() + 20 * kDay;
  packs.ends[33] = Realm::Now() + 3650 * kDay;
}

}  // namespace

void AddWelfare(Realm& realm) {
  SettleWelfare(realm.players.at("veteran"));
  realm.EachDay([&realm](Player& player, const CommonVector&) { ShowWelfareDot(realm, player); });
  // Each minute as well, because the gifts for time online become ready without any action of the
  // player.
  realm.EachMinute([&realm](Player& player) { ShowWelfareDot(realm, player); });

  realm.On(IAction::WELFARE_ACTIVE, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(WelfareTabs(realm, player));
  });
  realm.On(IAction::WELFARE_STATUS,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const Event event{Int32(asked.aLong[0])};
             // The check-in has an answer of its own form. Its WelfarePage still serves for the
             // dot and for collecting.
             if (event == Event::CHECKIN) return reply.Add(CheckInPage(player));
             reply.Add(WelfarePage(realm, player, event).page);
           });
  realm.On(IAction::WELFARE_GET_FREE,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CollectFreeGift(realm, player, asked.aLong[0], reply);
           });
  realm.On(IAction::WELFARE_GET_CELL,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             CollectCell(realm, player, asked.aLong, reply);
           });
  realm.On(IAction::GIFT_CODE, [](Player& player, const CommonVector& asked, Reply& reply) {
    RedeemCode(player, asked.aString[0], reply);
  });
}
