#include "localserver/Battle.h"

#include <algorithm>
#include <cmath>

#include "localserver/Clans.h"
#include "localserver/Fighters.h"
#include "localserver/Items.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "net/ByteBuf.h"
#include "net/GameInput.h"
#include "net/IAction.h"
#include "proto/PbMethodSerializer.h"

namespace {

constexpr double kFrame = 0.1;  // seconds between two states
constexpr int kFramesOfASecond = 10;
constexpr double kLoading = 10, kQuiet = 1.5;
constexpr Vector2 kBeginning{0, -5};

// A fight with all that lies around it: the player's presses and potions, and what he is told.
class Bout {
 public:
  Bout(Realm& realm, Player& player, const Challenge& opponents, Ended ended, Spoils spoils);
  Bout(Realm& realm, Player& player, const Team& own, const Team& others, Ended ended);

  // A tenth of a second. The line keeps quiet as long as no packet comes.
  void Go();
  void Press(const Bytes& input);
  void GetUp() { fight_.GetUp(hero_); }
  bool HasFallen() const { return hero_ > 0 && fight_.HasFallen(hero_); }
  bool IsOver() const { return isOver_; }
  void GiveUp();  // the player has left
  // Goes on in the room of another hunt: the hero stays where he is, and whom he fought is gone.
  void Relieve(Bout& before);
  void Finish();   // plays on by itself, at once, until it is over
  void ShowEnd();  // may be told again
  // The player's line was there for it, or he needs no result.
  bool IsEndKnown() const { return isEndKnown_; }

 private:
  void Join(const Team& team, int side);
  void Step();
  void Lie();
  void Say(const Phrase& phrase) { Say(phrase.For(player_)); }
  void Say(const std::string& text);
  bool SayOnce(const Phrase& phrase);
  void Add(FightNews news, std::int64_t first, std::int64_t second, const std::string& text = {});
  void Throw(int slot, Vector2 direction);
  void Drink(int slot, bool isAsked);
  void DrinkWhenLow();
  void Advise();
  void TellTime();
  void Send();
  Outcome Result() const;

  Realm& realm_;
  Player& player_;
  const RoomType room_;
  const Ended ended_;
  const Spoils spoils_;
  const bool isEndless_ = false;
  const double wounds_ = 0;
  Fight fight_;
  int hero_ = 0;             // none where teams fight by themselves
  double waits_ = kLoading;  // for the client's room
  double quiet_ = 0;
  int lies_ = 0;                    // frames
  double potionReady_[2] = {0, 0};  // moments of the fight
  int steps_ = 0, fallenTold_ = 0, caughtTold_ = 0;
  double timeTold_ = 0;
  std::map<std::string, double> said_;  // when, by text
  bool isOver_ = false, isEndKnown_ = false;
  std::optional<PbEndGame> end_;
  List<PbUnitUpdate> news_;
};

std::uint32_t NewSeed(const Player& player) {
  return static_cast<std::uint32_t>(WallClock::Milliseconds() + player.user.id);
}

struct Battlefield {
  std::shared_ptr<Bout> bout;       // that the player is in, or was in last
  std::shared_ptr<Bout> untold;     // he hears of its end when he is home
  std::int64_t modeBeforeGods = 0;  // of automatic play
  int advised = 0;                  // how often he was told to leave the marks
};

Bout::Bout(Realm& realm, Player& player, const Challenge& opponents, Ended ended, Spoils spoils)
    : realm_(realm),
      player_(player),
      room_(player.room),
      ended_(std::move(ended)),
      spoils_(std::move(spoils)),
      isEndless_(opponents.isEndless),
      wounds_(opponents.wounds),
      fight_({.seed = NewSeed(player),
              .intro = opponents.intro,
              .atOnce = opponents.atOnce,
              .isEndless = opponents.isEndless,
              .wounds = opponents.wounds},
             OpponentsOf(FoesOf(realm, opponents.monsters), static_cast<double>(opponents.power),
                         opponents.seconds)) {
  hero_ = fight_.Join(HeroOf(realm, player), kBeginning);
  const int companion = player.user.pet.empty() ? 0 : player.user.pet[0];
  if (const PbPet* pet = PetOf(player, PetType::ANIMAL, companion))
    fight_.Join(FighterOf(realm, *pet), kBeginning - Vector2{1, 0}, Fight::kOwn, hero_);
}

Bout::Bout(Realm& realm, Player& player, const Team& own, const Team& others, Ended ended)
    : realm_(realm),
      player_(player),
      room_(player.room),
      ended_(std::move(ended)),
      fight_({.seed = NewSeed(player), .isOfTeams = true}, {}) {
  Join(own, Fight::kOwn);
  Join(others, Fight::kOthers);
}

void Bout::Join(const Team& team, int side) {
  constexpr Vector2 kPlaces[] = {{-4, -1.4f}, {-6, -2.5f}, {-4.3f, -3.8f}};
  const Vector2 mirrored{side == Fight::kOwn ? 1.0f : -1.0f, 1};
  int first = 0;
  for (int i = 0; i < Size(team.heroes); ++i) {
    const int hero = fight_.Join(team.heroes[i], kPlaces[i] * mirrored, side);
    fight_.SetAutomatic(hero, true, true);
    if (i == 0) first = hero;
  }
  if (team.pet) fight_.Join(*team.pet, kPlaces[0] * mirrored, side, first);
}

void Bout::Go() {
  if (isOver_) {
    if (player_.room == room_) return;
    ShowEnd();  // it follows him home
    isEndKnown_ = true;
    return;
  }
  quiet_ += kFrame;
  for (int i = 0; i < realm_.fightSpeed && !isOver_; ++i) {
    if (player_.room != room_) return GiveUp();
    if (waits_ > 0) {
      waits_ -= kFrame;
      continue;
    }
    if (quiet_ < kQuiet && !HasFallen()) Step();
    if (isOver_) return;
    if (HasFallen() && isEndless_) Lie();
    Send();
  }
}

void Bout::Step() {
  if (hero_ > 0) {
    fight_.SetAutomatic(hero_, AutoMode(player_.settings[0]) != AutoMode::NORMAL, false);
    if (++steps_ % kFramesOfASecond == 0) fight_.Change(hero_, HeroOf(realm_, player_));
  }
  for (double passed = 0; passed < kFrame - Fight::kStep / 2; passed += Fight::kStep) fight_.Step();
  DrinkWhenLow();
  Advise();
  if (!isEndless_ && hero_ > 0) TellTime();
  for (; fallenTold_ < Size(fight_.Fallen()); ++fallenTold_)
    if (spoils_) Say(spoils_(fight_.Fallen()[fallenTold_]));
  if (fight_.HasEnded() != Fight::End::NONE) {
    isOver_ = true;
    Send();
    ShowEnd();
  } else if (HasFallen() && !isEndless_) {
    Send();  // he sees what felled him before he is asked
    PbEndGame fall;
    fall.popupId = static_cast<int>(PopupType::POPUP_DEAD);
    realm_.Tell(player_, IAction::END_GAME, fall);
  }
}

// He reads how long he still lies there.
void Bout::Lie() {
  constexpr int kSeconds = 5;
  if (lies_ % kFramesOfASecond == 0)
    Say(Format(Phrase{"Bạn sẽ đứng dậy sau {0} giây", "អ្នកនឹងក្រោកឡើងវិញក្នុង {0} វិនាទី"}.For(player_),
               kSeconds - lies_ / kFramesOfASecond));
  if (++lies_ < kSeconds * kFramesOfASecond) return;
  lies_ = 0;
  GetUp();
}

Outcome Bout::Result() const {
  return {fight_.HasEnded() == Fight::End::WON,
          static_cast<int>(std::lround(fight_.Seconds())),
          std::max(fight_.Taken() - wounds_, 0.0),
          Size(fight_.Fallen()),
          fight_.Opponents(),
          fight_.Standing(Fight::kOwn)};
}

void Bout::GiveUp() {
  isOver_ = isEndKnown_ = true;
  if (ended_) ended_(Result());
}

void Bout::Relieve(Bout& before) {
  waits_ = before.waits_;
  fight_.Arrive(hero_, before.fight_.Place(before.hero_));
  if (before.HasFallen()) GetUp();  // the client still has him lie
  before.fight_.Disperse();
  before.Send();
}

void Bout::Finish() {
  isOver_ = true;
  if (isEndless_) return;
  if (hero_ > 0) fight_.SetAutomatic(hero_, true, true);
  while (fight_.HasEnded() == Fight::End::NONE && !HasFallen()) {
    fight_.Step();
    DrinkWhenLow();
  }
}

void Bout::ShowEnd() {
  if (!end_ && ended_) end_ = ended_(Result());
  if (end_) realm_.Tell(player_, IAction::END_GAME, *end_);
}

// ---- What the player does

void Bout::Press(const Bytes& input) {
  quiet_ = 0;
  const ByteBuf buffer(input);
  constexpr int kMove = 17, kSlot = 9, kState = 10, kAnswer = 14, kArrival = 18;
  constexpr int kStands = 1, kHears = 2;  // the room; a state
  const auto number = [&](int at) {
    return static_cast<float>(static_cast<std::int16_t>(buffer.ReadLittleEndian(at, 2))) / 1000;
  };
  const auto vector = [&](int at) { return Vector2{number(at), number(at + 2)}; };
  const auto thousandths = [&](int at) {
    return static_cast<float>(Int32(buffer.ReadLittleEndian(at, 4))) / 1000;
  };
  const int kind = buffer.GetByte(0);
  const int told = kind == GameInput::CLIENT_STATE && Size(input) >= kState ? buffer.GetByte(1) : 0;
  if (told == kStands && waits_ > 0) {
    waits_ = 0;
    if (isEndless_ && Size(input) == kArrival)
      fight_.Arrive(hero_, {thousandths(10), thousandths(14)});
  }
  if (waits_ > 0) return;
  if (told == kHears && Size(input) == kAnswer) {
    const double late = fight_.Seconds() - std::max(thousandths(10), 0.0f);
    if (isOver_ && late < Fight::kStep) isEndKnown_ = true;  // it came right behind that state
    if (hero_ > 0) fight_.SetLine(hero_, late / realm_.fightSpeed);
  }
  if (isOver_ || hero_ == 0) return;
  if (kind == GameInput::INPUT_PLAYER_MOVE && Size(input) == kMove) {
    fight_.Walk(hero_, vector(9), vector(13), buffer.ReadLittleEndian(1, 4));
  } else if (kind == GameInput::INPUT_SLOT && Size(input) == kSlot) {
    if (const int slot = buffer.GetSByte(1); slot >= 0) Throw(slot, vector(2));
    for (int slot = 0; slot < 2 && !HasFallen(); ++slot)
      if (buffer.GetSByte(6 + slot) >= 0) Drink(slot, true);
  }
}

void Bout::Throw(int slot, Vector2 direction) {
  const auto answer = fight_.Throw(hero_, slot, direction);
  if (answer == Fight::Answer::THROWN) return;
  const auto left = std::llround(1000 * fight_.Cooling(hero_, slot));
  Add(FightNews::REFUSED, slot, std::max(left, 1LL));
  if (answer == Fight::Answer::NOT_READY)
    SayOnce(Phrase{"Vũ khí chưa hồi xong", "អាវុធមិនទាន់រួចរាល់ទេ"});
  if (answer == Fight::Answer::NO_MANA) SayOnce(Phrase{"Không đủ mana", "ម៉ាណាមិនគ្រប់គ្រាន់"});
}

void Bout::Drink(int slot, bool isAsked) {
  const auto key = player_.settings[3 + 2 * slot];
  if (key <= 0 || fight_.Seconds() < potionReady_[slot]) return;
  const List<std::int64_t> potion{BonusModel::BONUS_ITEM, key, 1};
  if (!player_.Has(potion)) {
    if (isAsked) SayOnce({"Đã hết thuốc", "អស់ថ្នាំហើយ"});
    return;
  }
  const Json& row = realm_.Row("db_item", {{"id", key}});
  const double health = row["health"].Number() / 100, mana = row["mana"].Number() / 100;
  const bool givesMana = mana > 0;
  constexpr double kFull = 0.999;
  if ((givesMana ? fight_.Mana(hero_) : fight_.Health(hero_)) >= kFull) {
    if (isAsked)
      SayOnce(givesMana ? Phrase{"Mana đang đầy", "ម៉ាណាពេញហើយ"}
                        : Phrase{"Máu đang đầy", "ឈាមពេញហើយ"});
    return;
  }
  potionReady_[slot] = fight_.Seconds() + kPotionPause;
  realm_.Tell(player_, IAction::UPDATE_BONUS_PRIVATE, CommonVector(player_.Pay(potion)));
  fight_.Restore(hero_, health, mana);
  Add(FightNews::DRUNK, slot, 0, PhraseOf(row["desc"]).For(player_));
}

void Bout::DrinkWhenLow() {
  if (hero_ == 0 || HasFallen()) return;
  if (fight_.Health(hero_) * 100 < static_cast<double>(player_.settings[2])) Drink(0, false);
  if (fight_.Mana(hero_) * 100 < static_cast<double>(player_.settings[4])) Drink(1, false);
}

// ---- What the player is told

void Bout::Add(FightNews news, std::int64_t first, std::int64_t second, const std::string& text) {
  PbUnitUpdate& update = news_.emplace_back();
  update.type = static_cast<int>(news);
  update.data = {Fight::Block({first, second}), text};
}

void Bout::Say(const std::string& text) {
  if (!text.empty()) Add(FightNews::SAYS, 0, 0, text);
}

// Once a second, however quick his presses or the blows are: other lines are to be read, too.
bool Bout::SayOnce(const Phrase& phrase) {
  constexpr double kPause = 1;
  double& last = said_.try_emplace(phrase.vietnamese, -kPause).first->second;
  if (fight_.Seconds() < last + kPause) return false;
  last = fight_.Seconds();
  Say(phrase);
  return true;
}

// Who walks himself, and only the first times.
void Bout::Advise() {
  constexpr int kTimes = 5;
  if (hero_ == 0 || fight_.Caught(hero_) == std::exchange(caughtTold_, fight_.Caught(hero_)) ||
      AutoMode(player_.settings[0]) == AutoMode::MOVE_ATTACK)
    return;
  int& advised = player_.Its<Battlefield>().advised;
  if (advised < kTimes) advised += SayOnce({"Hãy chạy ra khỏi vòng tròn!", "រត់ចេញពីរង្វង់!"});
}

void Bout::TellTime() {
  const double left = Fight::kLongest - fight_.Seconds();
  for (const int moment : {30, 10, 5, 0})
    if (left <= moment && Fight::kLongest - timeTold_ > moment)
      Say(moment > 0 ? Format(Phrase{"Còn {0} giây", "នៅសល់ {0} វិនាទី"}.For(player_), moment)
                     : Phrase{"Hết giờ!", "អស់ម៉ោងហើយ!"}.For(player_));
  timeTold_ = fight_.Seconds();
}

void Bout::Send() {
  PbState state = fight_.Tell();
  if (room_ == RoomType::TOWER) Add(FightNews::COUNT, Size(fight_.Fallen()), fight_.Opponents());
  for (PbUnitUpdate& update : std::exchange(news_, {})) state.aUnitUpdate.push_back(update);
  realm_.TellState(player_, PbMethodSerializer::Serialize(state));
}

// ---- The course of fights

void Run(Realm& realm, Player& player, const std::shared_ptr<Bout>& bout) {
  realm.In(kFrame, [&realm, &player, bout] {
    if (player.Its<Battlefield>().bout != bout) return;
    bout->Go();
    if (!bout->IsEndKnown()) Run(realm, player, bout);
  });
}

// Who begins another fight has given up the one before.
void Begin(Realm& realm, Player& player, std::shared_ptr<Bout> bout) {
  auto& present = player.Its<Battlefield>().bout;
  if (const auto before = std::exchange(present, bout); before && !before->IsOver())
    before->GiveUp();
  Run(realm, player, bout);
}

// Who signs in again comes home. There his fight has ended, and he hears of it once he has arrived.
void EndLostFights(Realm& realm) {
  realm.After(IAction::LOGIN_GAME, [](Player& player, const CommonVector&) {
    auto& field = player.Its<Battlefield>();
    const auto bout = std::exchange(field.bout, nullptr);
    if (!bout || bout->IsEndKnown()) return;
    if (!bout->IsOver()) bout->Finish();
    field.untold = bout;
  });
  for (const int arrival : {IAction::INIT_MAP, IAction::INIT_MAP_BY_TYPE_ID, IAction::TELEPORT,
                            IAction::INIT_BACK_HOME})
    realm.After(arrival, [](Player& player, const CommonVector&) {
      if (const auto bout = std::exchange(player.Its<Battlefield>().untold, nullptr))
        bout->ShowEnd();
    });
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

// The first god is met by hand, or nobody would look at what he marks.
void MeetByHand(Realm& realm, Player& player) {
  const auto mode = player.settings[0];
  if (AutoMode(mode) != AutoMode::NORMAL) player.Its<Battlefield>().modeBeforeGods = mode;
  SetAutoMode(realm, player, static_cast<int>(AutoMode::NORMAL));
}

// Once he is beaten, all goes on as before.
void RestoreMode(Realm& realm, Player& player) {
  const auto mode = std::exchange(player.Its<Battlefield>().modeBeforeGods, 0);
  if (AutoMode(player.settings[0]) == AutoMode::NORMAL) SetAutoMode(realm, player, mode);
}

PbEndGame EndWithGod(Realm& realm, Player& player, std::int64_t map, std::int64_t level,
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
    RestoreMode(realm, player);
  }
  return end;
}

void CheckLevel(const Json& god, std::int64_t level, std::int64_t highest) {
  if (level < 1 || level > god["bonus"].Size()) throw Senseless();
  if (level > highest) throw Refusal("Bạn chưa vượt qua mức trước đó", "អ្នកមិនទាន់ឈ្នះកម្រិតមុនទេ");
}

}  // namespace

void SetAutoMode(Realm& realm, Player& player, std::int64_t mode) {
  if (std::exchange(player.settings[0], mode) != mode)
    realm.Tell(player, IAction::CHANGE_AUTO_MODE, CommonVector({mode}));
}

PbEndGame EndOf(const Outcome& outcome, PopupType popup, std::string battleKey) {
  PbEndGame end;
  end.popupId = static_cast<int>(popup);
  end.battleKey = std::move(battleKey);
  end.isWin = outcome.isWon;
  end.time = outcome.seconds;
  end.perDame = static_cast<int>(std::lround(outcome.damage * 100));
  return end;
}

void Contest(Realm& realm, Player& player, const Challenge& opponents, Ended ended) {
  Begin(realm, player, std::make_shared<Bout>(realm, player, opponents, std::move(ended), nullptr));
}

void Contest(Realm& realm, Player& player, const Team& own, const Team& others, Ended ended) {
  Begin(realm, player, std::make_shared<Bout>(realm, player, own, others, std::move(ended)));
}

void Hunt(Realm& realm, Player& player, Challenge opponents, Spoils spoils) {
  opponents.isEndless = true;
  const auto bout = std::make_shared<Bout>(realm, player, opponents, nullptr, std::move(spoils));
  if (const auto before = player.Its<Battlefield>().bout; before && opponents.isNext)
    bout->Relieve(*before);
  Begin(realm, player, bout);
}

Challenge GodAt(const Json& god, std::int64_t level) {
  constexpr Faction kByDoor[] = {Faction::KIM, Faction::LUA, Faction::DAT, Faction::NUOC};
  // The first belongs to a lesson. The others are for who comes through their doors many levels
  // later, and rise as players do.
  constexpr double kFirst = 1300, kRise = 130, kBefore = 4.85;
  const auto place = std::ranges::find(kByDoor, Faction{god["faction"].Int()}) - kByDoor;
  const auto rung = (level - 1) * std::ssize(kByDoor) + place;
  return {.monsters = Numbers(god["enemy"]),
          .power = std::llround(rung == 0 ? kFirst : kRise * std::pow(kBefore + rung, 2)),
          .intro = kIntro};
}

void AddBattle(Realm& realm) {
  EndLostFights(realm);
  realm.On(IAction::CLIENT_INPUT,
           [](Player& player, const LocalServer::Request& request, Reply& reply) {
             const Bytes input = request.payload.value_or("");
             if (input == Bytes{static_cast<char>(GameInput::PING_GAME)})
               reply.Add(IAction::PING_GAME, CommonVector());
             if (const auto bout = player.Its<Battlefield>().bout) bout->Press(input);
           });
  realm.On(IAction::REVIVE_PLAYER,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto bout = player.Its<Battlefield>().bout;
             const bool lies = bout && !bout->IsOver() && bout->HasFallen();
             if (asked.aLong[0] == 0) {
               if (lies) bout->Finish();
               return LeadHome(player, reply);
             }
             if (!lies) throw Senseless();
             const auto cost = player.Pay({BonusModel::BONUS_ITEM, Items::kHeart, 1});
             realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(cost));
             bout->GetUp();
           });

  // The potions at hand, and the shares of health and mana below which they are used.
  realm.On(IAction::CHANGE_ITEM_SLOT,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             const auto slot = asked.aLong[0], key = asked.aLong[1];
             if (slot < 0 || slot > 1) throw Senseless();
             if (key != 0)
               realm.Row("db_item", {{"id", key}, {"type", static_cast<int>(ItemType::ITEM_USE)}});
             if (key != 0 && !player.Has({BonusModel::BONUS_ITEM, key, 1}))
               throw Refusal("Bạn không có thuốc này", "អ្នកមិនមានថ្នាំនេះទេ");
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
    if (std::ranges::none_of(player.data.bossGod, [](int won) { return won > 0; }))
      MeetByHand(realm, player);
    Contest(realm, player, GodAt(god, level),
            [&realm, &player, map, level](const Outcome& outcome) {
              return EndWithGod(realm, player, map, level, outcome);
            });
  });
  realm.On(IAction::SMART_BOSS, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
    const Json& god = God(realm, asked.aLong[0]);
    const auto level = asked.aLong[1], times = asked.aLong[2];
    if (player.user.vip[0] < Rules::kVipToSweep) throw Refusal("Cần đạt VIP 2", "ត្រូវការ VIP 2");
    CheckLevel(god, level, Beaten(player, god));
    const auto cost = player.Pay({BonusModel::BONUS_ITEM, Items::kDungeonTicket, 1}, times);
    reply.Add(
        CommonVector(Joined(cost, player.Receive(Numbers(god["bonus"][Int32(level) - 1]), times))));
  });
}
