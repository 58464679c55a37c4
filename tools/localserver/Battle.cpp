#include "localserver/Battle.h"

#include <algorithm>
#include <cmath>

#include "localserver/Clans.h"
#include "model/BonusModel.h"
#include "net/ByteBuf.h"
#include "net/GameInput.h"
#include "net/IAction.h"

namespace {

constexpr double kStep = 0.1;  // seconds between two states
constexpr double kLongest = 90, kFlight = 0.3, kBetweenBlows = 1.5, kBeforeNext = 1;
constexpr double kPotionCooldown = 1, kCritical = 1.5, kManaBack = 0.06;  // of all, a second
// Health and blows of an opponent, for each point of power.
constexpr double kHealth = 3.6, kBlow = 0.022;  // a second
constexpr std::int64_t kHeart = 26, kTicket = static_cast<std::int64_t>(ItemKey::VE_HAM_NGUC);
constexpr int kVipToSweep = 2;
constexpr std::int64_t kPowerOfGods[] = {1300, 3000, 8000, 25'000, 120'000};  // by level
constexpr std::int64_t kGuardsOfTower[] = {1, 4, 7, 10, 12};

// Numbers, most significant byte first, and short texts.
class Frame {
 public:
  Frame& Add(int bytes, std::int64_t value) {
    for (int i = bytes - 1; i >= 0; --i) bytes_.push_back(static_cast<char>(value >> (8 * i)));
    return *this;
  }
  Frame& Add(const std::string& text) {
    Add(2, std::ssize(text));
    bytes_ += text;
    return *this;
  }
  const Bytes& Get() const { return bytes_; }

 private:
  Bytes bytes_;
};

// What a state tells of, as battle_room.lua numbers it.
enum class News { THROWN = 1, STRUCK, BLOW, POTION, TEXT };

struct Opponents {
  List<std::int64_t> monsters;
  std::int64_t power = 0;  // of all together
  bool isEndless = false;  // they come again, and nobody falls
};

class Fight {
 public:
  using Ended = std::function<void(const Outcome&)>;

  Fight(Realm& realm, Player& player, Opponents opponents, Ended ended,
        std::function<void(std::int64_t)> fallen);

  void Step();  // and sends the state
  bool IsOver() const { return isOver_; }
  bool HasFallen() const { return isPaused_; }
  void GetUp();
  void Press(const Bytes& input);

 private:
  struct Weapon {
    std::int64_t id = 0;  // 0: an empty slot
    double damage = 0, cooldown = 0, mana = 0;
    int charge = 1, faction = 0;  // each throw of that number is critical
    double ready = 0;             // moments of the fight
    int thrown = 0;
  };
  struct Throw {
    int slot;
    bool isCritical;
    double moment;
  };

  void Equip();
  void Tell(News news, std::int64_t slot, std::int64_t value, std::int64_t count,
            const std::string& text);
  void Say(const std::string& vietnamese, const std::string& khmer);
  void Appear();
  void Strike();
  void Land();
  void ThrowReady();
  void ThrowOne(int slot, bool isAsked);
  void Drink(int slot, bool isAsked);
  void DrinkWhenLow();
  void OpponentFell();
  void End(bool isWon);
  void Send();

  Realm& realm_;
  Player& player_;
  const RoomType room_;
  const Opponents opponents_;
  const Ended ended_;
  const std::function<void(std::int64_t)> fallenMonster_;

  double time_ = 0, nextBlow_ = 0, nextComes_ = 0;
  double potionReady_[2] = {0, 0};
  double attack_, health_, greatest_, mana_, manaGreatest_;
  List<Weapon> weapons_;
  List<Throw> flying_;
  int fallen_ = 0;
  double each_ = 0;      // health of an opponent
  double opponent_ = 0;  // of the present one; 0: nobody is there
  bool isPaused_ = false, isOver_ = false;
  int newsCount_ = 0;
  Frame news_;
};

// The fight that a player is in, if any.
struct Battlefield {
  std::shared_ptr<Fight> fight;
};

Fight::Fight(Realm& realm, Player& player, Opponents opponents, Ended ended,
             std::function<void(std::int64_t)> fallen)
    : realm_(realm),
      player_(player),
      room_(player.room),
      opponents_(std::move(opponents)),
      ended_(std::move(ended)),
      fallenMonster_(std::move(fallen)) {
  const Point point(player.user.point);
  attack_ = static_cast<double>(point.GetSumAttack() + point.GetSumMagicAttack());
  health_ = greatest_ = static_cast<double>(point.GetSumHp());
  mana_ = manaGreatest_ = static_cast<double>(point.GetSumMp());
  each_ = kHealth * static_cast<double>(opponents_.power) / Size(opponents_.monsters);
  nextComes_ = kBeforeNext;
  Equip();
}

void Fight::Equip() {
  const auto& equipped = player_.user.weaponEquip;
  for (int i = 0; i + 1 < Size(equipped); i += 2) {
    Weapon& weapon = weapons_.emplace_back();
    if (equipped[i] == 0) continue;
    const Json& row = realm_.Row("db_weapon", {{"id", equipped[i]}});
    weapon.id = equipped[i];
    weapon.damage =
        row["attackDamage"][0].Number() + row["attackDamage"][1].Number() * (equipped[i + 1] - 1);
    weapon.cooldown = row["cooldown"].Number();
    weapon.mana = row["data"]["mp"].Number();
    weapon.charge = row["numberActive"].Int();
    weapon.faction = row["faction"].Int();
  }
}

void Fight::Tell(News news, std::int64_t slot, std::int64_t value, std::int64_t count,
                 const std::string& text) {
  ++newsCount_;
  news_.Add(2, static_cast<int>(news)).Add(2, slot).Add(8, value).Add(4, count).Add(text);
}

void Fight::Say(const std::string& vietnamese, const std::string& khmer) {
  Tell(News::TEXT, 0, 0, 0, player_.SpeaksKhmer() ? khmer : vietnamese);
}

// Who has left the room has given up.
void Fight::Step() {
  if (player_.room != room_) {
    isOver_ = true;
    return;
  }
  if (isPaused_) return Send();
  time_ += kStep;
  mana_ = std::min(manaGreatest_, mana_ + manaGreatest_ * kManaBack * kStep);
  if (opponent_ <= 0 && time_ >= nextComes_) Appear();
  Land();
  if (opponent_ > 0 && time_ >= nextBlow_) Strike();
  if (AutoMode(player_.settings[0]) != AutoMode::NORMAL) ThrowReady();
  DrinkWhenLow();
  Send();
  if (!opponents_.isEndless && !isOver_ && time_ >= kLongest) End(false);
}

void Fight::Appear() {
  opponent_ = each_;
  nextBlow_ = time_ + kBetweenBlows;
}

void Fight::Strike() {
  nextBlow_ = time_ + kBetweenBlows;
  const double damage =
      std::max(1.0, kBlow * static_cast<double>(opponents_.power) * kBetweenBlows);
  health_ -= damage;
  Tell(News::BLOW, 0, std::llround(damage), 0, "");
  if (health_ > 0) return;
  if (opponents_.isEndless) {
    health_ = 1;
    return;
  }
  isPaused_ = true;
  PbEndGame fall;
  fall.popupId = static_cast<int>(PopupType::POPUP_DEAD);
  realm_.Tell(player_, IAction::END_GAME, fall);
}

void Fight::GetUp() {
  health_ = greatest_;
  isPaused_ = false;
}

void Fight::Land() {
  for (const Throw& thrown : std::exchange(flying_, {})) {
    if (time_ < thrown.moment) {
      flying_.push_back(thrown);
      continue;
    }
    if (opponent_ <= 0) continue;
    const Weapon& weapon = weapons_[thrown.slot];
    const double damage = attack_ * weapon.damage / 100 * (thrown.isCritical ? kCritical : 1);
    opponent_ -= damage;
    Tell(News::STRUCK, thrown.isCritical, std::llround(damage), 0, Decimal(weapon.faction));
    if (opponent_ <= 0) OpponentFell();
  }
}

void Fight::OpponentFell() {
  const auto monster = opponents_.monsters[fallen_ % Size(opponents_.monsters)];
  ++fallen_;
  opponent_ = 0;
  nextComes_ = time_ + kBeforeNext;
  if (opponents_.isEndless) {
    health_ = greatest_;
    fallenMonster_(monster);
  } else if (fallen_ == Size(opponents_.monsters)) {
    End(true);
  }
}

void Fight::End(bool isWon) {
  isOver_ = true;
  const int all = Size(opponents_.monsters);
  const double taken = (fallen_ + (opponent_ > 0 ? 1 - opponent_ / each_ : 0)) / all;
  ended_({isWon, static_cast<int>(std::lround(time_)), taken, fallen_, all});
}

// ---- What the player does

void Fight::Press(const Bytes& input) {
  constexpr int kSkill = 1, kPotions = 6, kLength = 9;
  const ByteBuf buffer(input);
  if (isPaused_ || Size(input) != kLength || buffer.GetByte(0) != GameInput::INPUT_SLOT) return;
  if (const int slot = buffer.GetSByte(kSkill); slot >= 0) ThrowOne(slot, true);
  for (int slot = 0; slot < 2; ++slot)
    if (buffer.GetSByte(kPotions + slot) >= 0) Drink(slot, true);
}

// One after the other.
void Fight::ThrowReady() {
  for (int slot = 0; slot < Size(weapons_) && flying_.empty(); ++slot) ThrowOne(slot, false);
}

void Fight::ThrowOne(int slot, bool isAsked) {
  if (slot >= Size(weapons_) || weapons_[slot].id == 0 || opponent_ <= 0) return;
  Weapon& weapon = weapons_[slot];
  if (time_ < weapon.ready) {
    if (isAsked) Say("Phi khí chưa hồi xong", "អាវុធមិនទាន់រួចរាល់ទេ");
  } else if (mana_ < weapon.mana) {
    if (isAsked) Say("Không đủ mana", "ម៉ាណាមិនគ្រប់គ្រាន់");
  } else {
    mana_ -= weapon.mana;
    weapon.ready = time_ + weapon.cooldown;
    ++weapon.thrown;
    flying_.push_back(
        {slot, weapon.charge > 1 && weapon.thrown % weapon.charge == 0, time_ + kFlight});
    Tell(News::THROWN, slot, weapon.id, weapon.thrown, Decimal(weapon.faction));
  }
}

// A potion's text names its share, as in "20%", and whether it gives mana.
void Fight::Drink(int slot, bool isAsked) {
  const auto key = player_.settings[3 + 2 * slot];
  if (key <= 0 || time_ < potionReady_[slot]) return;
  const List<std::int64_t> potion{BonusModel::BONUS_ITEM, key, 1};
  if (!player_.Has(potion)) {
    if (isAsked) Say("Đã hết thuốc", "អស់ថ្នាំហើយ");
    return;
  }
  const Json texts = realm_.Row("db_item", {{"id", key}})["desc"];
  const std::string text = texts["vi"].Text();
  const bool givesMana = Contains(text, "mana");
  double& value = givesMana ? mana_ : health_;
  const double greatest = givesMana ? manaGreatest_ : greatest_;
  if (!isAsked && value >= greatest) return;
  const auto digits = std::min(text.find_first_of("0123456789"), text.size());
  const auto share = ToInt64(text.substr(digits, text.find('%') - digits));
  potionReady_[slot] = time_ + kPotionCooldown;
  realm_.Tell(player_, IAction::UPDATE_BONUS_PRIVATE, CommonVector(player_.Pay(potion)));
  value = std::min(greatest, value + greatest * static_cast<double>(share) / 100);
  Tell(News::POTION, slot, 0, 0, texts[player_.SpeaksKhmer() ? "km" : "vi"].Text());
}

void Fight::DrinkWhenLow() {
  if (health_ * 100 < greatest_ * static_cast<double>(player_.settings[2])) Drink(0, false);
  if (mana_ * 100 < manaGreatest_ * static_cast<double>(player_.settings[4])) Drink(1, false);
}

void Fight::Send() {
  const auto monster = opponents_.monsters[fallen_ % Size(opponents_.monsters)];
  const bool isThere = opponent_ > 0;
  const auto whole = [](double value) { return std::llround(std::ceil(std::max(value, 0.0))); };
  Frame state;
  state.Add(4, std::llround(time_ * 1000))
      .Add(2, player_.data.dameSkinEquip)
      .Add(2, isThere ? fallen_ + 1 : 0)
      .Add(2, monster)
      .Add(2, realm_.Row("db_enemy", {{"id", monster}})["faction"].Int())
      .Add(8, whole(opponent_))
      .Add(8, whole(each_))
      .Add(8, whole(health_))
      .Add(8, whole(greatest_))
      .Add(4, whole(mana_))
      .Add(4, whole(manaGreatest_))
      .Add(2, fallen_)
      .Add(2, room_ == RoomType::TOWER ? Size(opponents_.monsters) : 0)
      .Add(2, newsCount_);
  realm_.TellState(player_, state.Get() + std::exchange(news_, {}).Get());
  newsCount_ = 0;
}

// ---- The course of fights

void Run(Realm& realm, Player& player, const std::shared_ptr<Fight>& fight) {
  realm.In(kStep, [&realm, &player, fight] {
    auto& present = player.Its<Battlefield>().fight;
    if (present != fight) return;
    for (int step = 0; step < realm.fightSpeed && present == fight && !fight->IsOver(); ++step)
      fight->Step();
    if (!fight->IsOver())
      Run(realm, player, fight);
    else if (present == fight)
      present = nullptr;
  });
}

void Begin(Realm& realm, Player& player, Opponents opponents, Fight::Ended ended,
           std::function<void(std::int64_t)> fallen) {
  const auto fight = std::make_shared<Fight>(realm, player, std::move(opponents), std::move(ended),
                                             std::move(fallen));
  player.Its<Battlefield>().fight = fight;
  Run(realm, player, fight);
}

// ---- The gods

const Json& God(Realm& realm, std::int64_t map) {
  constexpr int kClanBoss = 8;
  if (map == kClanBoss) throw Senseless();
  return realm.Row("db_map_boss", {{"id", map}});
}

// The highest level that was beaten.
std::int32_t& Beaten(Player& player, const Json& god) {
  auto& levels = player.data.bossGod;
  const int element = god["faction"].Int();
  if (Size(levels) < element) levels.resize(static_cast<std::size_t>(element));
  return levels[element - 1];
}

void ShowEnd(Realm& realm, Player& player, std::int64_t map, std::int64_t level,
             const Outcome& outcome) {
  const Json& god = God(realm, map);
  auto end = EndOf(outcome, PopupType::POPUP_END_GAME, Format("boss_{0}_{1}", map, level));
  if (outcome.isWon) {
    auto& beaten = Beaten(player, god);
    beaten = std::max(beaten, Int32(level));
    const auto& levels = player.data.bossGod;
    realm.Tell(player, IAction::BOSS_GOD_DATA, CommonVector({levels.begin(), levels.end()}));
    realm.Did(player, IAction::INIT_BOSS, CommonVector({map, level}));
    end.bonus = player.Receive(Numbers(god["bonus"][Int32(level) - 1]));
  }
  realm.Tell(player, IAction::END_GAME, end);
}

void CheckLevel(const Json& god, std::int64_t level, std::int64_t highest) {
  if (level < 1 || level > god["bonus"].Size()) throw Senseless();
  if (level > highest) throw Refusal("Bạn chưa vượt qua mức trước đó.", "អ្នកមិនទាន់ឈ្នះកម្រិតមុនទេ។");
}

}  // namespace

PbEndGame EndOf(const Outcome& outcome, PopupType popup, std::string battleKey) {
  PbEndGame end;
  end.popupId = static_cast<int>(popup);
  end.battleKey = std::move(battleKey);
  end.isWin = outcome.isWon;
  end.time = outcome.seconds;
  end.perDame = static_cast<int>(std::lround(outcome.damage * 100));
  return end;
}

void Realm::Contest(Player& player, std::int64_t power, std::function<void(const Outcome&)> ended) {
  // The arena's fighters fight by themselves: the stronger side wins.
  if (player.room == RoomType::ARENA_II) {
    constexpr int kSeconds = 5;
    return In(kSeconds, [&player, power, ended = std::move(ended)] {
      if (player.room != RoomType::ARENA_II) return;
      const bool isWon = player.user.power >= power;
      const double part =
          isWon ? 1 : static_cast<double>(player.user.power) / static_cast<double>(power);
      ended({isWon, kSeconds, part, isWon ? 1 : 0, 1});
    });
  }
  const auto monsters =
      player.room == RoomType::TOWER
          ? List<std::int64_t>(std::begin(kGuardsOfTower), std::end(kGuardsOfTower))
          : Numbers(Row("db_map_boss", {{"id", static_cast<int>(player.room)}})["enemy"]);
  Begin(*this, player, {monsters, power}, std::move(ended), nullptr);
}

void Hunt(Realm& realm, Player& player, const List<std::int64_t>& monsters, std::int64_t power,
          std::function<void(std::int64_t monster)> fallen) {
  Begin(realm, player, {monsters, power, true}, nullptr, std::move(fallen));
}

void AddBattle(Realm& realm) {
  realm.On(IAction::CLIENT_INPUT,
           [](Player& player, const LocalServer::Request& request, Reply& reply) {
             const Bytes input = request.payload.value_or("");
             if (input == Bytes{static_cast<char>(GameInput::PING_GAME)})
               reply.Add(IAction::PING_GAME, CommonVector());
             else if (const auto fight = player.Its<Battlefield>().fight)
               fight->Press(input);
           });
  realm.On(IAction::REVIVE_PLAYER,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto fight = player.Its<Battlefield>().fight;
             if (asked.aLong[0] == 0) return LeadHome(player, reply);
             if (!fight || !fight->HasFallen()) throw Senseless();
             const auto cost = player.Pay({BonusModel::BONUS_ITEM, kHeart, 1});
             realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(cost));
             fight->GetUp();
           });

  // The potions at hand, and the shares of health and mana below which they are used.
  realm.On(IAction::CHANGE_ITEM_SLOT,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto slot = asked.aLong[0], key = asked.aLong[1];
             if (slot < 0 || slot > 1) throw Senseless();
             if (key != 0)
               realm.Row("db_item", {{"id", key}, {"type", static_cast<int>(ItemType::ITEM_USE)}});
             if (key != 0 && !player.Has({BonusModel::BONUS_ITEM, key, 1}))
               throw Refusal("Bạn không có thuốc này.", "អ្នកមិនមានថ្នាំនេះទេ។");
             player.settings[3 + 2 * slot] = key;
             reply.Add(CommonVector({player.settings.begin() + 2, player.settings.begin() + 6}));
           });
  realm.On(IAction::CHANGE_AUTO_SLOT, [](Player& player, const CommonVector& asked, Reply& reply) {
    const auto slot = asked.aLong[0], threshold = asked.aLong[1];
    if (slot < 0 || slot > 1 || threshold < 0 || threshold > 100) throw Senseless();
    player.settings[2 + 2 * slot] = threshold;
    reply.Add(asked);
  });

  realm.On(IAction::INIT_BOSS, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    const auto map = asked.aLong[0], level = asked.aLong[1];
    if (RoomType{Int32(map)} == RoomType::CLAN_BOSS) {  // once more
      reply.SetPending();
      return AttackBeast(realm, player, reply);
    }
    const Json& god = God(realm, map);
    CheckLevel(god, level, Beaten(player, god) + 1);
    player.room = RoomType{Int32(map)};
    reply.SetPending();
    reply.Add(CommonVector({map, level, 1, 0, 1, 0}));
    realm.Contest(player, kPowerOfGods[level - 1],
                  [&realm, &player, map, level](const Outcome& outcome) {
                    ShowEnd(realm, player, map, level, outcome);
                  });
  });
  realm.On(IAction::SMART_BOSS, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    const Json& god = God(realm, asked.aLong[0]);
    const auto level = asked.aLong[1], times = asked.aLong[2];
    if (player.user.vip[0] < kVipToSweep) throw Refusal("Cần đạt VIP 2.", "ត្រូវការ VIP 2។");
    CheckLevel(god, level, Beaten(player, god));
    const auto cost = player.Pay({BonusModel::BONUS_ITEM, kTicket, 1}, times);
    reply.Add(
        CommonVector(Joined(cost, player.Receive(Numbers(god["bonus"][Int32(level) - 1]), times))));
  });
}
