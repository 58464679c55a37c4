// The arena, where players attack the teams that others have left there.
#include <algorithm>
#include <cmath>

#include "localserver/Battle.h"
#include "localserver/Fighters.h"
#include "localserver/Items.h"
#include "localserver/Mail.h"
#include "localserver/Rankings.h"
#include "localserver/Strength.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "model/TeamFormation.h"
#include "net/IAction.h"
#include "proto/ArenaMessages.h"

namespace {

constexpr int kProposed = 5, kMostArenaStars = 3, kDaysOfArenaSeason = 7;

// The opponent points into the realm's players, who must stay where they are while a fight runs.
// The request is kept because a victory reports it as a deed.
struct ArenaFight {
  Player* opponent = nullptr;  // none: no fight runs
  CommonVector asked;
};

// How a player stands in the arena.
struct ArenaBook {
  TeamFormation defence;
  int refreshed = 0;       // how often other opponents were asked for
  List<PbHistory> fights;  // the newest first
  ArenaFight fight;
  // Tells the end of a fight that was given up from the end of the one that runs now.
  int fightNumber = 0;        // of the last one
  std::int64_t lastDay = -1;  // on which he has fought
};

// Read through OfToday, so the count belongs to one day.
struct ArenaTickets {
  int bought = 0;
};

// Those of a day.
std::int64_t MostTickets(Realm& realm, const Player& player) {
  return realm.Setting("config_arena")["maxBuyTicket"].Int64() + player.Privilege("arenaTickets");
}

// Takes his entry from a fresh ranking, so rank and points are those of this moment. The player
// has to be in that ranking, as the result of the search is used unchecked.
PbUser Described(Realm& realm, const Player& player) {
  const auto ranking = RankedBy(realm, RankingTab::TAB_ARENA);
  return *std::ranges::find(ranking, player.user.id, &PbUser::id);
}

// Who has a team there; or none.
Player* Defender(Realm& realm, std::int64_t id) {
  for (auto& [account, player] : realm.players)
    if (player.user.id == id && !player.Its<ArenaBook>().defence.IsTeamFormationEmpty())
      return &player;
  return nullptr;
}

// Those next to the player's rank, others each time he asks for them; one of them can be beaten.
List<PbUser> Opponents(Realm& realm, Player& player) {
  auto users = RankedBy(realm, RankingTab::TAB_ARENA);
  const int rank = Described(realm, player).rank;
  // Leaves out the player himself and those without a defending team, who could not be attacked.
  std::erase_if(users, [&](const PbUser& user) {
    return user.id == player.user.id || !Defender(realm, user.id);
  });
  // For rank 5 the ranks 4 and 6 come first, then 3 and 7; equal distances keep the order of the
  // ranking.
  std::ranges::stable_sort(users, std::less(),
                           [rank](const PbUser& user) { return std::abs(user.rank - rank); });
  // Each refresh moves on by five and wraps around: after two of them, with 12 users, the list
  // starts at index 10 and goes on with 11, 0, 1 and 2.
  const int others = player.Its<ArenaBook>().refreshed * kProposed % Size(users);
  std::ranges::rotate(users, users.begin() + others);
  const auto end = users.begin() + std::min(kProposed, Size(users));
  const auto weakest = std::ranges::min_element(users, std::less(), &PbUser::power);
  // If none of the five is weaker than the player, the weakest of all takes the fifth place.
  // Nothing is swapped if he is among the five already.
  if (std::none_of(users.begin(), end,
                   [&](const PbUser& user) { return user.power < player.user.power; }) &&
      weakest >= end)
    std::iter_swap(weakest, end - 1);
  users.erase(end, users.end());
  return users;
}

PbArena ArenaStatus(Realm& realm, Player& player) {
  const Json config = realm.Setting("config_arena");
  auto& book = player.Its<ArenaBook>();
  const PbUser own = Described(realm, player);
  PbArena status;
  status.timeRemain = LeftOfDays(kDaysOfArenaSeason);
  status.myRank = own.rank;
  status.myPoint = Int32(own.pointRank);
  status.opponents = Opponents(realm, player);
  status.feeTicket = config["feeTicket"].Int();
  status.curBuyTicket = player.OfToday<ArenaTickets>().bought;
  status.maxBuyTicket = Int32(MostTickets(realm, player));
  // The team is filled in only where there is one, and this flag tells which case it is.
  status.hasDefense = !book.defence.IsTeamFormationEmpty();
  if (status.hasDefense) status.defenseTeam = book.defence.ToListServerId();
  return status;
}

// ---- Teams

constexpr int kTeamLength = 14;

// A team as it was sent; refuses what the player lacks, and what stands in two places.
TeamFormation TeamOf(const Player& player, const CommonVector& asked) {
  // More numbers may follow: an attack puts the opponent's id right behind the team.
  if (Size(asked.aLong) < kTeamLength) throw Senseless();
  TeamFormation team;
  team.ImportFromListServerId({asked.aLong.begin(), asked.aLong.begin() + kTeamLength});
  List<std::int64_t> needed;
  // Gathers one flat list for a single question to Has. A weapon set in two places is in it twice,
  // so owning one is not enough. Ids of 0 or less mean an empty place and ask for nothing.
  const auto need = [&needed](List<std::int64_t> kind, int id) {
    if (id > 0) needed = Joined(Joined(needed, kind), {id});
  };
  for (const auto& hero : team.m_LstHero) {
    need({BonusModel::BONUS_HERO}, hero.m_HeroId);
    for (const int weapon : hero.m_LstWeaponId) need({BonusModel::BONUS_WEAPON}, weapon);
  }
  need({BonusModel::BONUS_PET, static_cast<int>(PetType::ANIMAL)}, team.m_PetId);
  need({BonusModel::BONUS_PET, static_cast<int>(PetType::MONSTER)}, team.m_MonsterId);
  if (!player.Has(needed))
    throw Refusal("Bạn không có anh hùng hoặc vũ khí này", "អ្នកមិនមានវីរបុរស ឬអាវុធនេះទេ");
  return team;
}

int StarsOf(const Player& player, PetType type, int id) {
  const PbPet* const pet = PetOf(player, type, id);
  // A missing pet counts as one without stars, which also covers an empty place.
  return pet ? pet->star : 0;
}

PbArenaTeamInfo Shown(Player& player) {
  const TeamFormation& team = player.Its<ArenaBook>().defence;
  PbArenaTeamInfo shown;
  for (const auto& hero : team.m_LstHero) {
    // Empty places are left out here, unlike in Fighters, where they keep their slot.
    if (hero.m_HeroId <= 0) continue;
    auto& place = shown.heroes.emplace_back();
    place.avatar = hero.m_HeroId;
    // Going by slot first lists the weapons in the order of the slots; one without a weapon adds
    // nothing, and the slot's number is sent along.
    for (int slot = 0; slot < ArenaSetTeamData::kWeapons; ++slot)
      for (const PbUserWeapon& weapon : player.user.weapons)
        if (weapon.id == hero.m_LstWeaponId[slot]) {
          auto& held = place.weapons.emplace_back();
          held.id = weapon.id;
          held.slot = slot;
          held.level = weapon.level;
        }
  }
  // Both are sent even with id 0, so the animal is always first and the monster second.
  for (const auto& [type, id] :
       {std::pair{PetType::ANIMAL, team.m_PetId}, {PetType::MONSTER, team.m_MonsterId}}) {
    auto& pet = shown.pets.emplace_back();
    pet.avatar = id;
    pet.star = StarsOf(player, type, id);
  }
  return shown;
}

// ---- Fights

PbBattleArenaUserInfo BoxOf(Player& player) {
  PbBattleArenaUserInfo box;
  box.avatar = player.user.avatar;
  box.level = player.user.level;
  box.vip = player.user.vip[0];
  box.name = player.user.name;
  box.rankPoint = Int32(player.Its<Merits>().arena);
  return box;
}

// The heroes, then the pet and the monster with what they bring.
PbBattleListArenaHero Fighters(Realm& realm, const Player& player, const TeamFormation& team) {
  constexpr int kHero = 1, kMonster = 6, kPet = 7;
  PbBattleListArenaHero fighters;
  // The slot is the place in the list, so empty hero places are added too: heroes come first, then
  // the pet, then the monster. Use the returned reference before the next call, which may move the
  // list.
  const auto add = [&](int type, int id) -> PbBattleArenaHero& {
    auto& fighter = fighters.team.emplace_back();
    fighter.slot = Size(fighters.team) - 1;
    fighter.avatar = id;
    fighter.heroType = type;
    fighter.info = Make<CommonVector>();
    return fighter;
  };
  for (const auto& hero : team.m_LstHero) add(kHero, hero.m_HeroId);
  const auto addCompanion = [&](int kind, PetType type, int id, const char* table,
                                const char* lines) {
    auto& companion = add(kind, id);
    if (id <= 0) return;
    // The table holds one line for each number of stars, counted from 0.
    auto info = Numbers(realm.Row(table, {{"id", id}})[lines][StarsOf(player, type, id)]);
    // Every second number is a value in hundredths, and the division drops the rest: 250 becomes
    // 2. The numbers between them are left alone.
    for (int i = 1; i < Size(info); i += 2) info[i] /= 100;
    companion.info->aLong = info;
  };
  addCompanion(kPet, PetType::ANIMAL, team.m_PetId, "db_pet", "data");
  addCompanion(kMonster, PetType::MONSTER, team.m_MonsterId, "db_enemy", "dataPet");
  return fighters;
}

// The pet and the monster lend all heroes what they have.
Team Fighting(Realm& realm, Player& player, const TeamFormation& formation) {
  // Either may be missing. Both go into the points of each hero, but the pet alone also joins the
  // fight as a fighter.
  const PbPet* const pet = PetOf(player, PetType::ANIMAL, formation.m_PetId);
  const PbPet* const monster = PetOf(player, PetType::MONSTER, formation.m_MonsterId);
  Team team;
  for (const auto& place : formation.m_LstHero)
    if (place.m_HeroId > 0)
      team.heroes.push_back(HeroOf(realm, player, place.m_HeroId, place.m_LstWeaponId,
                                   PointOf(realm, player, place.m_HeroId, {pet, monster})));
  if (pet) team.pet = FighterOf(realm, *pet);
  return team;
}

// As `player` sees it. Points are what both have won or lost.
void NoteFight(Realm& realm, Player& player, Player& other, bool isAttack, bool hasWon, int own,
               int others) {
  PbHistory fight;
  fight.isAttack = isAttack;
  // The target is the defender in both books, whoever owns the book.
  fight.targetId = isAttack ? other.user.id : player.user.id;
  // Says whether the attacker won, so it is the same in both books: true for an attacker who has
  // won and also for a defender who has lost.
  fight.status = isAttack == hasWon;
  fight.point1 = own;
  fight.point2 = others;
  fight.time = Realm::Now();
  fight.user = Make<PbUser>(Described(realm, other));
  // Holds the points after the fight, provided that they are changed before this is called, as
  // SettleFight does.
  fight.myPoint = Int32(player.Its<Merits>().arena);
  auto& book = player.Its<ArenaBook>();
  book.fights.insert(book.fights.begin(), fight);
}

struct ArenaScore {
  int own = 0, others = 0;  // points won or lost
};

// Points and history of both; without stars the fight is lost. A star brings five points more.
ArenaScore SettleFight(Realm& realm, Player& player, int stars) {
  constexpr int kStarBonus = 5, kWon = 15, kLost = -10;
  player.Its<ArenaBook>().lastDay = Today();
  // Takes the fight out of the book, so that it cannot be settled twice. Callers must make sure
  // that one is running, since the opponent is used unchecked.
  const auto fight = std::exchange(player.Its<ArenaBook>().fight, {});
  Player& other = *fight.opponent;
  const bool isWon = stars > 0;
  ArenaScore score{kLost, -kLost};
  // Three stars bring 15 + 5 * 3 = 30 points and cost the defender 10; a lost attack costs 10 and
  // gives the defender 10.
  if (isWon) score = {kWon + kStarBonus * stars, kLost};
  const auto change = [](Player& one, int points) {
    auto& sum = one.Its<Merits>().arena;
    // The sum stops at 0, while score and history keep the full change: who has 4 points and loses
    // 10 stands at 0 and reads -10.
    sum = std::max<std::int64_t>(sum + points, 0);
  };
  change(player, score.own);
  change(other, score.others);
  // Both notes come after both changes, so the ranks and points in them are the new ones. The
  // second call swaps the sides and the scores.
  NoteFight(realm, player, other, true, isWon, score.own, score.others);
  NoteFight(realm, other, player, false, !isWon, score.others, score.own);
  return score;
}

// One for the victory, two where two heroes still stand, three where nobody has fallen.
int StarsFor(const Outcome& outcome, int heroes) {
  if (!outcome.isWon) return 0;
  // Compared with the size of the team first, so a lone hero who survives earns three stars. Of
  // three heroes, two standing give two stars and one gives one; the clamp also gives one star
  // where none is left standing.
  return outcome.standing == heroes ? kMostArenaStars : std::clamp(outcome.standing, 1, 2);
}

PbEndGame EndInArena(Realm& realm, Player& player, const Outcome& outcome, int heroes) {
  constexpr int kCoins = 30, kCoinsLost = 10;
  // Copied before SettleFight empties the book, because the request is needed for the deed below.
  const auto fight = player.Its<ArenaBook>().fight;
  const int stars = StarsFor(outcome, heroes);
  const auto score = SettleFight(realm, player, stars);
  if (outcome.isWon) realm.Did(player, IAction::ARENA_ATTACK, fight.asked);
  PbEndGame end;
  end.popupId = static_cast<int>(PopupType::POPUP_END_ARENA);
  end.battleKey = "arena_15_0";
  end.isWin = outcome.isWon;
  end.time = outcome.seconds;
  end.star = stars;
  // The loser gets coins as well, 10 instead of 30.
  end.bonus = player.Receive(
      {BonusModel::BONUS_ITEM, Items::kArenaCoin, outcome.isWon ? kCoins : kCoinsLost});
  end.info = Make<CommonVector>(List<std::int64_t>{score.own, score.others});
  return end;
}

void AttackTeam(Realm& realm, Player& player, const CommonVector& asked, Reply& reply) {
  const auto team = TeamOf(player, asked);
  if (team.IsTeamFormationEmpty()) throw Senseless();
  Player* opponent = Defender(realm, asked.aLong[kTeamLength]);
  if (!opponent || opponent == &player) throw Senseless();
  // Comes after the checks above, so a refused attack costs no ticket.
  const auto cost = player.Pay({BonusModel::BONUS_ITEM, Items::kArenaTicket, 1});
  player.room = RoomType::ARENA_II;
  auto& book = player.Its<ArenaBook>();
  book.fight = {opponent, asked};
  // After an attack the proposals start again with those nearest in rank.
  book.refreshed = 0;

  PbBattleArena battle;
  battle.mapInfo = {static_cast<int>(player.room), 0, 1, 0, 1, 0};
  battle.myInfo = Make<PbBattleArenaUserInfo>(BoxOf(player));
  battle.oppInfo = Make<PbBattleArenaUserInfo>(BoxOf(*opponent));
  battle.myTeam = Make<PbBattleListArenaHero>(Fighters(realm, player, team));
  battle.oppTeam =
      Make<PbBattleListArenaHero>(Fighters(realm, *opponent, opponent->Its<ArenaBook>().defence));
  reply.SetPending();
  reply.Add(battle);
  realm.Tell(player, IAction::UPDATE_BONUS_PRIVATE, CommonVector(cost));
  const Team own = Fighting(realm, player, team);
  const int heroes = Size(own.heroes);
  // The number is stored when the fight begins. If fight 4 is given up and 5 begins, the end of 4
  // finds another number; if none has begun since, it finds no opponent. Either way it returns
  // nothing and settles nothing.
  Contest(realm, player, own, Fighting(realm, *opponent, opponent->Its<ArenaBook>().defence),
          [&realm, &player, heroes,
           number = ++book.fightNumber](const Outcome& outcome) -> std::optional<PbEndGame> {
            const auto& present = player.Its<ArenaBook>();
            if (!present.fight.opponent || present.fightNumber != number) return std::nullopt;
            return EndInArena(realm, player, outcome, heroes);
          });
}

// ---- Rewards by rank

struct Prizes {
  const char* bands;  // of the setting
  int days;           // in which one has to have fought
  Phrase title, text;
};
// The daily prize asks for a fight on that day, the one of the season for a fight within its seven
// days. The {0} in the texts becomes the rank.
const Prizes kPrizesOfDay{"bonusDay",
                          1,
                          {"Thưởng đấu trường ngày", "រង្វាន់សង្វៀនប្រចាំថ្ងៃ"},
                          {"Cuối ngày, bạn đứng hạng {0}.", "នៅចុងថ្ងៃ អ្នកជាប់ចំណាត់ថ្នាក់លេខ {0}។"}},
    kPrizesOfSeason{"bonusWeek",
                    kDaysOfArenaSeason,
                    {"Thưởng đấu trường tuần", "រង្វាន់សង្វៀនប្រចាំសប្តាហ៍"},
                    {"Cuối tuần, bạn đứng hạng {0}.", "នៅចុងសប្តាហ៍ អ្នកជាប់ចំណាត់ថ្នាក់លេខ {0}។"}};

void SendPrizes(Realm& realm, const Prizes& prizes, std::int64_t day) {
  const auto bands = realm.Setting("config_arena")[prizes.bands];
  const auto ranking = RankedBy(realm, RankingTab::TAB_ARENA);
  for (auto& [account, player] : realm.players) {
    // For day 20 the daily prize needs a fight on day 20 or later, and that of the season one on
    // day 14 or later. Who has never fought has -1 and gets nothing.
    if (player.Its<ArenaBook>().lastDay <= day - prizes.days) continue;
    const int rank = std::ranges::find(ranking, player.user.id, &PbUser::id)->rank;
    // The lower bound is not part of a band: from 3 to 10 means the ranks 4 to 10, so bands that
    // touch do not pay twice.
    for (int i = 0; i < bands.Size(); ++i)
      if (rank > bands[i]["from"].Int() && rank <= bands[i]["to"].Int())
        SendLetter(realm, player, prizes.title,
                   {Format(prizes.text.vietnamese, rank), Format(prizes.text.khmer, rank)},
                   Numbers(bands[i]["bonus"]));
  }
}

// Each midnight, also for days that this machine has slept through.
void SendPrizesSince(Realm& realm, std::int64_t day) {
  // The day handed in is the first one not yet rewarded. The loop leaves it at today, and the next
  // call starts from there, so no day is left out or paid twice.
  for (; day < Today(); ++day) {
    SendPrizes(realm, kPrizesOfDay, day);
    // Seasons end on the days 6, 13, 20 and so on, and the daily prize of such a day is sent as
    // well.
    if ((day + 1) % kDaysOfArenaSeason == 0) SendPrizes(realm, kPrizesOfSeason, day);
  }
  realm.In(static_cast<double>(LeftOfDays()), [&realm, day] { SendPrizesSince(realm, day); });
}

// ---- Who is there from the start

// Up to three heroes with the weapons in use, the pet, and a monster. Those of low levels have but
// one hero with one weapon, so that beginners find somebody to beat.
void SetUpTeam(Realm& realm, Player& player) {
  constexpr int kHeroes = 8, kMonsters = 6, kLevelsForAnother = 20;
  auto& team = player.Its<ArenaBook>().defence;
  const int first = player.user.avatar[2];
  const auto& equipped = player.user.weaponEquip;  // each with its level
  // Below level 20 it is one hero, from 20 two and from 40 three, but not more than the team has
  // places.
  const int heroes = std::min(1 + player.user.level / kLevelsForAnother, Size(team.m_LstHero));
  for (int i = 0; i < heroes; ++i) {
    auto& place = team.m_LstHero[i];
    // Ids run from 1 to 8 and wrap around: starting at 7 the heroes are 7, 8 and 1.
    place.m_HeroId = (first - 1 + i) % kHeroes + 1;
    if (!player.Has({BonusModel::BONUS_HERO, place.m_HeroId}))
      player.Receive({BonusModel::BONUS_HERO, place.m_HeroId});
    // The list alternates between weapon and level, hence the factor 2. With three places in a
    // team the first hero takes the entries 0, 6 and 12 and the second 2, 8 and 14, so no entry is
    // given out twice. A team of two heroes fills two slots for each.
    for (int slot = 0, at = 2 * i; slot < heroes && at < Size(equipped);
         ++slot, at += 2 * Size(team.m_LstHero))
      place.m_LstWeaponId[slot] = equipped[at];
  }
  if (heroes == 1) return;
  team.m_PetId = player.user.pet[0];
  team.m_MonsterId = first % kMonsters + 1;
  // Comes before the loop, so that the new monster gets its stars and full health too.
  player.Receive({BonusModel::BONUS_PET, static_cast<int>(PetType::MONSTER), team.m_MonsterId});
  for (PbPet& pet : player.data.aPet) {
    // One star below level 30, two from 30, three from 60, up to the highest number.
    SetStars(realm, pet, std::min(1 + player.user.level / 30, Rules::kMostStars));
    pet.hp = pet.maxHp;
  }
}

}  // namespace

void AddArena(Realm& realm) {
  Player& veteran = realm.players.at("veteran");
  for (auto& [account, player] : realm.players) {
    // Gives the ranking an order from the start: level 12 brings 120 points. It has to come before
    // the sample fights, which note ranks and points.
    player.Its<Merits>().arena += 10 * player.user.level;
    if (&player != &veteran) SetUpTeam(realm, player);
  }
  // One sample for each mix of attack and defence, won and lost. They go into the history alone
  // and leave the points unchanged.
  for (const auto& [account, isAttack, hasWon] : {std::tuple{"companion", true, true},
                                                  {"companion8", true, false},
                                                  {"companion2", false, true},
                                                  {"companion10", false, false}})
    NoteFight(realm, veteran, realm.players.at(account), isAttack, hasWon, hasWon ? 20 : -10,
              hasWon ? -10 : 20);
  // Starting with today sends nothing yet and sets the timer for the first midnight.
  SendPrizesSince(realm, Today());

  realm.On(IAction::ARENA_STATUS, [&realm](Player& player, const CommonVector&, Reply& reply) {
    reply.Add(ArenaStatus(realm, player));
  });
  realm.On(IAction::ARENA_REFRESH, [&realm](Player& player, const CommonVector&, Reply& reply) {
    // Counted before the list is made, so that the reply already shows the next ones.
    ++player.Its<ArenaBook>().refreshed;
    PbArena others;
    others.opponents = Opponents(realm, player);
    reply.Add(others);
  });
  realm.On(IAction::ARENA_ATTACK,
           [&realm](Player& player, const CommonVector& asked, Reply& reply) {
             AttackTeam(realm, player, asked, reply);
           });
  // Also the way out for whom the end of the fight did not reach.
  realm.On(IAction::ARENA_QUIT, [&realm](Player& player, const CommonVector&, Reply& reply) {
    // Giving up counts as a defeat with its loss of 10 points. Without a running fight nothing is
    // settled, and the player is still led home.
    if (player.Its<ArenaBook>().fight.opponent) SettleFight(realm, player, 0);
    reply.Add(CommonVector());
    LeadHome(player, reply, PopupType::POPUP_WORLD_ARENA);
  });
  realm.On(IAction::ARENA_HISTORY, [](Player& player, const CommonVector&, Reply& reply) {
    PbListHistory history;
    history.history = player.Its<ArenaBook>().fights;
    reply.Add(history);
  });
  realm.On(
      IAction::ARENA_BUY_TICKET, [&realm](Player& player, const CommonVector& asked, Reply& reply) {
        const Json config = realm.Setting("config_arena");
        auto& bought = player.OfToday<ArenaTickets>().bought;
        const auto count = asked.aLong[0];
        // A negative count would pass the limit below.
        if (count < 1) throw Senseless();
        // Compares with what is left, since adding a huge count to the number bought could
        // overflow.
        if (count > MostTickets(realm, player) - bought)
          throw Refusal("Hôm nay bạn đã mua hết vé", "ថ្ងៃនេះ អ្នកបានទិញសំបុត្រអស់ហើយ");
        const auto cost = player.Pay({BonusModel::BONUS_GEM, config["feeTicket"].Int64()}, count);
        // Raised after the payment, so tickets that he cannot pay for do not use up the day's
        // share if Pay throws.
        bought += Int32(count);
        reply.Add(CommonVector(
            Joined(cost, player.Receive({BonusModel::BONUS_ITEM, Items::kArenaTicket, 1}, count))));
      });
  realm.On(IAction::ARENA_SET_DEFEND_TEAM,
           [](Player& player, const CommonVector& asked, Reply& reply) {
             const auto team = TeamOf(player, asked);
             const bool isSound = !team.IsTeamFormationEmpty();
             // An empty team is not stored: the old one stays and the answer is 0, so whoever has
             // set a defence keeps one.
             if (isSound) player.Its<ArenaBook>().defence = team;
             reply.Add(CommonVector({isSound}));
           });
  realm.On(IAction::ARENA_PLAYER_INFO, [&realm](Player&, const CommonVector& asked, Reply& reply) {
    Player* opponent = Defender(realm, asked.aLong[0]);
    if (!opponent) throw Senseless();
    reply.Add(Shown(*opponent));
  });
}
