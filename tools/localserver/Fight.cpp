/*
 * Simulates a fight in fixed steps and collects as news what a client needs to show it. Heroes,
 * pets and opponents are all units made by Join from a Fighter. Step sets the time, sends in
 * opponents, lets full marks strike, has the units act and then moves what flies. Calls between
 * steps change a hero or queue an order; a queued throw leaves the hand when ActAsHero gets to it.
 * Throws, blows and wounds all harm through Hurt, which handles shields and calls Fall. Tell adds
 * how the units stand, hands the news over and empties it.
 */
#include "localserver/Fight.h"

#include <algorithm>
#include <cmath>
#include <limits>

using engine::Vector2;

namespace {

// ---- Heroes
constexpr double kBetweenThrows = 0.35, kFlight = 12, kReach = 7, kWidth = 0.7;
constexpr double kFurtherHits = 0.2, kCritical = 1.5, kRaysApart = 10;  // degrees
constexpr double kNearBlow = 0.3, kNear = 1.6, kSafeSeconds = 2;
constexpr double kAutomaticNear = 3;
constexpr float kPetsNear = 1.2f;
constexpr double kTeamsDamage = 0.5;
constexpr float kHerosSpace = 1.4f, kOthersSpace = 0.8f, kRanksSpace = 0.2f;  // between comrades
// ---- Opponents
constexpr double kPace = 3, kBeforeBlows = 1, kBeforeNext = 1, kComesBeside = 4, kStopsNear = 1.4;
constexpr double kBlowReach = 1.8, kBlowAhead = 1, kBlowRadius = 1.1, kBlowMark = 0.6,
                 kBlowPause = 1.5;
constexpr double kElementMark = 0.9, kElementPause = 2.4, kBulletPace = 6, kBulletWidth = 0.5;
// Between a full mark and its blow, until it is heard who has left it. With each answer of a line
// that has become faster it is so much shorter: the next one may be late again.
constexpr double kLeastWait = 0.15, kMostWait = 0.65, kWaitFalls = 0.01;
constexpr double kSwing = 0.35;  // from the beginning of the motion to its blow
constexpr double kQuakeRadius = 2.6;
constexpr int kElementsRank = 3;

// Counting from 1 leaves 0 for a blow without an element.
enum Element { METAL = 1, WOOD, WATER, FIRE, EARTH };

// The part of an attack that a defence lets through.
double LetThrough(double defence) {
  // A defence of 0 lets everything through, 100 lets half through, and -100 makes it 1.5 times as
  // much. The result stays above 0 and below 2, and neither divisor can become 0.
  return defence >= 0 ? 100 / (100 + defence) : 2 - 100 / (100 - defence);
}

// What is left of an attack with a plain weapon.
double AttackOf(const Fighter& by, const Fighter& other) {
  // Each part meets its own defence: 100 of attack against a defence of 100 and 40 of magic
  // against no resistance leave 50 + 40 = 90.
  return by.attack * LetThrough(other.defence) + by.magic * LetThrough(other.resistance);
}

double StrongestOf(const Fighter& hero) {
  // Slots without a weapon have id 0 and are passed over. Without any weapon the result is 0.
  double strongest = 0;
  for (const FightWeapon& weapon : hero.weapons)
    if (weapon.id > 0) strongest = std::max(strongest, weapon.damage);
  return strongest;
}

// Each element beats another one.
double Against(int attacker, int other) {
  // The attacker's element is the index, and the first entry just fills index 0. METAL against
  // WOOD gives 1.25, WOOD against METAL 0.8, and a pair without such a tie 1. The range test comes
  // first because it guards the index.
  constexpr int kBeats[] = {0, WOOD, EARTH, FIRE, METAL, WATER};
  constexpr double kStronger = 1.25, kWeaker = 0.8;
  if (attacker < METAL || attacker > EARTH || other < METAL || other > EARTH) return 1;
  return kBeats[attacker] == other ? kStronger : kBeats[other] == attacker ? kWeaker : 1;
}

// Turns from the x axis towards the y axis: 90 degrees make {0, 1} of {1, 0}.
Vector2 Turned(Vector2 way, double degrees) {
  const double angle = degrees * std::numbers::pi / 180;
  const auto c = static_cast<float>(std::cos(angle)), s = static_cast<float>(std::sin(angle));
  return {way.x * c - way.y * s, way.x * s + way.y * c};
}

Ptr<PbPos> Told(Vector2 place) {
  auto told = Make<PbPos>();
  told->x = place.x;
  told->y = place.y;
  return told;
}

// Go keeps comrades apart by half the sum of their spaces. An opponent of rank 3 needs 0.8 + 3 *
// 0.2 = 1.4, as much as a hero.
float SpaceOf(const Fighter& fighter) {
  return fighter.kind == Fighter::HERO
             ? kHerosSpace
             : kOthersSpace + kRanksSpace * static_cast<float>(fighter.rank);
}

// News carries whole numbers, so places, directions and seconds travel like this: 0.35 as 350.
std::int64_t Thousandths(double value) { return std::llround(value * 1000); }

}  // namespace

void Fighter::SetStats(const Point& point) {
  const auto number = [](auto value) { return static_cast<double>(value); };
  health = number(point.GetSumHp());
  mana = number(point.GetSumMp());
  healthBack = number(point.GetSumHpRegen());
  manaBack = number(point.GetSumMpRegen());
  attack = number(point.GetSumAttack());
  magic = number(point.GetSumMagicAttack());
  defence = number(point.GetSumDefense());
  resistance = number(point.GetSumMagicResist());
  critical = number(point.GetCrit()) / 10'000;  // told in hundredths
  // A share that Fly adds to the basic critical factor: 50 becomes 0.5, which makes 1.5 + 0.5 = 2.
  criticalDamage = number(point.GetSumCritDame()) / 100;
  pause = point.GetAttackSpeed();
  // A move speed of 100 is 1.5 units of length in a second.
  speed = 1.5 * number(point.GetSumMoveSpeed()) / 100;
}

// Fits opponents to a player's power, so that a usual player needs about `seconds` of steady
// damage for all of them together. With a power of 1000 he does 0.125 * 1000 * 1.1 = 137.5 a
// second, so 60 seconds give them 8250 health to share. The foes' own numbers matter as ratios,
// and their attack must not be 0.
List<Fighter> OpponentsOf(const List<Foe>& foes, double power, double seconds) {
  // What a usual player has for each point of power, and does in a second.
  constexpr double kHealth = 0.7, kDefence = 0.033, kResistance = 0.022, kDamage = 0.125;
  constexpr double kPowerOfMore = 10'000, kMostOfMore = 5;  // better weapons do more of it
  // The factor grows with power and stops at 5, which is reached at 40,000.
  const double damage = kDamage * power * std::min(1 + power / kPowerOfMore, kMostOfMore);
  constexpr double kBlow = 0.11, kElementsBlow = 0.26;  // of his health
  // The root softens the differences: ratios of 4 and 1 share the health as 2 to 1.
  const auto weight = [](const Foe& foe) { return std::sqrt(foe.health / foe.attack); };
  double all = 0;
  for (const Foe& foe : foes) all += weight(foe);
  List<Fighter> opponents;
  for (const Foe& foe : foes) {
    Fighter& opponent = opponents.emplace_back();
    opponent.kind = Fighter::OPPONENT;
    opponent.figure = foe.figure;
    opponent.element = foe.element;
    opponent.rank = foe.rank;
    opponent.health = seconds * damage * weight(foe) / all;
    opponent.defence = opponent.resistance = 100 * foe.defence / foe.attack;
    // Divided by what a usual defence lets through, because StrikeHero multiplies by that again. A
    // usual player thus loses 11 per cent of his health to a blow, and more or less if his defence
    // differs.
    opponent.blow = kBlow * kHealth * power / LetThrough(kDefence * power);
    opponent.elementsBlow = kElementsBlow * kHealth * power / LetThrough(kResistance * power);
    opponent.speed = kPace;
  }
  return opponents;
}

Fight::Fight(const Terms& terms, List<Fighter> opponents)
    : terms_(terms),
      field_(terms.isEndless ? kHuntingGround : kField),
      random_(terms.seed),
      coming_(std::move(opponents)),
      time_(-terms.intro) {
  // Must go over `coming_`, as the parameter has been moved from.
  for (const Fighter& opponent : coming_) healthOfAll_ += opponent.health;
}

int Fight::Join(const Fighter& fighter, Vector2 place, int team, int owner) {
  Unit& unit = units_.emplace_back();
  unit.id = ++lastId_;
  unit.team = team;
  unit.owner = owner;
  unit.body = fighter;
  // Teams of equal strength need their luck.
  unit.place = place;
  // Shifts the place by up to half a unit along each axis and delays the first throw by up to a
  // second.
  if (terms_.isOfTeams) {
    const auto luck = [this] { return static_cast<float>(Random()); };
    unit.place += {luck() - 0.5f, luck() - 0.5f};
    unit.handFree = luck();
  }
  unit.direction = {team == kOwn ? 1.0f : -1.0f, 0};
  unit.wait = kLeastWait;
  unit.health = fighter.health;
  unit.mana = fighter.mana;
  unit.hands.resize(fighter.weapons.size());
  // Nobody may strike during the intro, when time is still below 0.
  unit.next = std::max(time_, 0.0);

  PbUnitAdd& told = news_.unitAdd.emplace_back();
  told.type = fighter.kind;
  told.id = unit.id;
  told.isAdd = true;
  told.teamId = team;
  // The figure comes first, and the looks follow it.
  told.avatar = {fighter.figure};
  told.avatar.insert(told.avatar.end(), fighter.looks.begin(), fighter.looks.end());
  told.ownerId = owner;
  told.pos = Told(unit.place);
  told.direction = Told(unit.direction);
  told.faction = fighter.element;
  told.info = {fighter.rank};
  // An endless fight leaves the corners of the field out of the message.
  if (!terms_.isEndless) {
    told.botLeft = Told({field_.x, field_.y});
    told.topRight = Told({field_.x + field_.width, field_.y + field_.height});
  }
  return unit.id;
}

// ---- What a player does

void Fight::Arrive(int hero, Vector2 place) {
  // Sets the hero down directly, without using up what he may walk. His pets come along beside
  // him.
  for (Unit& unit : units_) {
    if (unit.id == hero) unit.place = InField(place);
    if (unit.owner == hero) unit.place = InField(place - Vector2{kPetsNear, 0});
  }
  TellCooling(*Find(hero));
}

void Fight::Disperse() {
  // Heroes alone stay. Those who leave are told as gone before they are erased, and they do not
  // count as fallen.
  const auto leaves = [](const Unit& unit) { return unit.body.kind != Fighter::HERO; };
  for (const Unit& unit : units_)
    if (leaves(unit)) TellGone(unit);
  std::erase_if(units_, leaves);
}

void Fight::Walk(int id, Vector2 place, Vector2 direction, std::int64_t number) {
  Unit& hero = *Find(id);
  // Noted even if the walk is refused, since Tell returns it as the last input that was dealt
  // with.
  hero.number = number;
  // A coordinate that is not finite would spread into the hero's place and from there into each
  // distance measured to him.
  if (hero.health <= 0 || !std::isfinite(place.x) || !std::isfinite(place.y)) return;
  const Vector2 way = place - hero.place;
  const double length = way.Length();
  if (length > 0) {
    // The client names the place, but the hero gets no further than his allowance, which ActAsHero
    // refills. With 0.4 left and a place 1 away he goes 0.4 towards it.
    const double walked = std::min(length, hero.toWalk);
    hero.toWalk -= walked;
    hero.place = InField(hero.place + way * static_cast<float>(walked / length));
  }
  if (direction.Length() > 0) hero.direction = direction.Normalized();
}

void Fight::SetLine(int hero, double seconds) {
  double& wait = Find(hero)->wait;
  // A slower line counts at once, a faster one step by step: with a wait of 0.4, a line of 0.1
  // seconds would mean 0.25, but the wait falls just to 0.39.
  wait = std::clamp(kLeastWait + seconds, std::max(kLeastWait, wait - kWaitFalls), kMostWait);
}

// Takes an order for a throw. Unless the answer is THROWN, nothing has changed. Mana and cooldown
// are charged here, not when the weapon leaves the hand.
Fight::Answer Fight::Throw(int id, int slot, Vector2 direction) {
  Unit& hero = *Find(id);
  // The slot's range is tested before it is used as an index. Without an opponent there is nothing
  // to aim at, so that is impossible, too.
  if (time_ < 0 || slot < 0 || slot >= Size(hero.hands) || hero.body.weapons[slot].id == 0 ||
      hero.health <= 0 || time_ < hero.stunned || !Nearest(hero))
    return Answer::IMPOSSIBLE;
  const FightWeapon& weapon = hero.body.weapons[slot];
  Hand& hand = hero.hands[slot];
  if (time_ < hand.ready) return Answer::NOT_READY;
  if (hero.mana < weapon.mana) return Answer::NO_MANA;
  hero.mana -= weapon.mana;
  hand.ready = time_ + weapon.cooldown;
  // LetFly reads this count to find the throws that are critical by charge.
  ++hand.thrown;
  hero.orders.push_back({slot, direction});
  if (hero.team == kOwn && !terms_.isOfTeams) Add(FightNews::READY, {slot, hand.thrown});
  return Answer::THROWN;
}

// Both amounts are shares of the full value: 0.3 gives back 30 per cent.
void Fight::Restore(int id, double health, double mana) {
  Unit& hero = *Find(id);
  if (health > 0) Heal(hero, hero.body.health * health);
  hero.mana = std::min(hero.body.mana, hero.mana + hero.body.mana * mana);
}

void Fight::GetUp(int id) {
  Unit& hero = *Find(id);
  hero.health = hero.body.health;
  // For these seconds Hurt and StrikeHero leave him alone.
  hero.safe = time_ + kSafeSeconds;
  // Wounds stay with a hero who falls, so they would go on hurting him after he got up.
  hero.wounds.clear();
  hero.slowed = hero.stunned = 0;
  Add(FightNews::ROSE, {id});
  TellCooling(hero);
}

void Fight::Change(int id, const Fighter& fighter) {
  Unit& hero = *Find(id);
  // Keeps the share, not the number: 50 of 100 become 100 of 200. This has to happen before the
  // old body is replaced.
  hero.health *= fighter.health / hero.body.health;
  hero.mana *= fighter.mana / hero.body.mana;
  const auto before = std::exchange(hero.body, fighter).weapons;
  // With the same weapons in the same slots, cooldowns and waiting orders stay as they are.
  if (std::ranges::equal(before, fighter.weapons, {}, &FightWeapon::id, &FightWeapon::id)) return;
  List<Hand> hands;
  for (const FightWeapon& weapon : fighter.weapons) {
    // A weapon that merely changes its slot keeps its cooldown and count. A new one begins with
    // its full cooldown, so changing weapons brings no early throw.
    const auto held = std::ranges::find(before, weapon.id, &FightWeapon::id) - before.begin();
    hands.push_back(held < Size(before) ? hero.hands[held] : Hand{time_ + weapon.cooldown, 0});
  }
  hero.hands = hands;
  // Orders name slots, which may now hold other weapons.
  hero.orders.clear();
  Add(FightNews::ARMED, {});
  TellCooling(hero);
}

void Fight::SetAutomatic(int id, bool throws, bool walks) {
  Unit& hero = *Find(id);
  hero.throws = throws;
  hero.walks = walks;
}

// ---- How it stands

const Fight::Unit* Fight::Find(int id) const {
  // Null once the unit has been erased, as happens to opponents at the end of the step in which
  // they fall. Whoever looks up the source of a flight or blow has to expect that.
  const auto unit = std::ranges::find(units_, id, &Unit::id);
  return unit == units_.end() ? nullptr : &*unit;
}

double Fight::Cooling(int id, int slot) const {
  const Unit& hero = *Find(id);
  // A slot beyond the last hand has nothing to wait for and gives 0.
  return slot < Size(hero.hands) ? std::max(hero.hands[slot].ready - Seconds(), 0.0) : 0;
}

int Fight::Standing(int team) const {
  return static_cast<int>(std::ranges::count_if(units_, [team](const Unit& unit) {
    return unit.team == team && unit.body.kind == Fighter::HERO && unit.health > 0;
  }));
}

// The share of the opponents' health that is gone. The fallen appear in neither sum and so count
// in full: of 100 and 300, with the first fallen and the second at 150, it is 1 - 150 / 400 =
// 0.625.
double Fight::Taken() const {
  double left = 0;
  for (const Unit& unit : units_)
    if (unit.body.kind == Fighter::OPPONENT) left += unit.health;
  for (int i = came_; i < Size(coming_); ++i) left += coming_[i].health;
  return healthOfAll_ > 0 ? std::clamp(1 - left / healthOfAll_, 0.0, 1.0) : 0;
}

Fight::End Fight::HasEnded() const {
  if (terms_.isEndless) return End::NONE;
  if (!terms_.isOfTeams)
    return Size(fallen_) == Size(coming_) ? End::WON : time_ >= kLongest ? End::LOST : End::NONE;
  // Asked first, so if both teams fall in the same step, the own one has won.
  if (Standing(kOthers) == 0) return End::WON;
  if (Standing(kOwn) == 0) return End::LOST;
  if (time_ < kLongest) return End::NONE;
  double left[2] = {0, 0}, all[2] = {0, 0};
  for (const Unit& unit : units_)
    if (unit.body.kind == Fighter::HERO) {
      left[unit.team] += std::max(unit.health, 0.0);
      all[unit.team] += unit.body.health;
    }
  // Compares the shares of health left without dividing: 50 of 100 against 90 of 200 is 10,000
  // against 9,000 and wins. Equal shares lose.
  return left[kOwn] * all[kOthers] > left[kOthers] * all[kOwn] ? End::WON : End::LOST;
}

List<Fight::Danger> Fight::Dangers() const {
  List<Danger> dangers;
  for (const Blow& blow : blows_)
    for (const Vector2 place : blow.places) dangers.push_back({place, {}, blow.radius, blow.since});
  // A flight without a weapon is an opponent's bullet; the heroes' own throws are no danger to
  // them.
  for (const Flight& flight : flights_)
    if (!flight.weapon)
      for (const Ray& ray : flight.rays)
        dangers.push_back({ray.place, ray.direction, kBulletWidth, time_ - kElementMark});
  return dangers;
}

// Finds the nearest living enemy who is not a pet, or null. With a `side`, those in the half of
// the field it points to are preferred.
Fight::Unit* Fight::Nearest(const Unit& unit, Vector2 side) {
  Unit* nearest = nullptr;
  float shortest = 0;
  for (Unit& other : units_) {
    if (other.team == unit.team || other.body.kind == Fighter::PET || other.health <= 0) continue;
    const Vector2 way = other.place - unit.place;
    // Negative means behind. A `side` of zero lets everybody pass.
    if (way.x * side.x + way.y * side.y < 0) continue;
    if (!nearest || way.Length() < shortest) nearest = &other, shortest = way.Length();
  }
  // If nobody stands on that side, the search runs once more without one, so an order in a wrong
  // direction still finds its target.
  return nearest || side == Vector2() ? nearest : Nearest(unit);
}

// ---- A step

void Fight::Step() {
  // Reckoned from the count of steps, so rounding errors do not add up over a long fight.
  time_ = ++steps_ * kStep - terms_.intro;
  // Comes before the test of time, so that the first opponents are already there during the intro.
  SendNext();
  if (time_ < 0) return;
  Strike();  // before anybody turns to where others stand now
  const bool isBackward = terms_.isOfTeams && Random() < 0.5;  // nobody is always the first
  for (int i = 0; i < Size(units_); ++i) {
    Unit& unit = units_[isBackward ? Size(units_) - 1 - i : i];
    // Pets are not judged by their health; they act as long as their owner stands.
    if (unit.health <= 0 && unit.body.kind != Fighter::PET) continue;
    Suffer(unit);
    if (unit.body.kind == Fighter::HERO)
      ActAsHero(unit);
    else if (unit.body.kind == Fighter::PET)
      ActAsPet(unit);
    else
      ActAsOpponent(unit);
  }
  Fly();
  // Fallen opponents stay in the list until everybody has acted, so the references and indices
  // used above remain good. Fallen heroes stay beyond that and can get up.
  std::erase_if(units_, [](const Unit& unit) {
    return unit.body.kind == Fighter::OPPONENT && unit.health <= 0;
  });
}

void Fight::SendNext() {
  // Fall puts `nextComes_` a little ahead, which leaves a pause before the next one.
  if (coming_.empty() || std::max(time_, 0.0) < nextComes_) return;
  int present = static_cast<int>(
      std::ranges::count(units_, Fighter::OPPONENT, [](const Unit& u) { return u.body.kind; }));
  for (; present < terms_.atOnce && (came_ < Size(coming_) || terms_.isEndless); ++present) {
    // The first unit is taken as the one to come to, so a hero must have joined before the first
    // step.
    const Vector2 hero = units_[0].place;
    // Opponents come on alternate sides, or on the other one if that place lies outside the field.
    // Heights go round in 0, 1.5 and 3, so that those arriving together do not stand in each
    // other.
    float beside = came_ % 2 == 0 ? kComesBeside : -kComesBeside;
    if (!field_.Contains({hero.x + beside, field_.y})) beside = -beside;
    const float above = came_ % 3 * 1.5f;
    // The remainder starts the list over in an endless fight; otherwise the loop ends with its
    // last opponent.
    const int id =
        Join(coming_[came_++ % Size(coming_)], InField({hero.x + beside, hero.y + above}), kOthers);
    Unit& opponent = *Find(id);
    opponent.health *= 1 - terms_.wounds;
    opponent.next = std::max(time_, 0.0) + kBeforeBlows;
  }
}

Vector2 Fight::InField(Vector2 place) const {
  return {std::clamp(place.x, field_.x, field_.x + field_.width),
          std::clamp(place.y, field_.y, field_.y + field_.height)};
}

double Fight::SpeedOf(const Unit& unit) const {
  if (time_ < 0 || time_ < unit.stunned || unit.health <= 0) return 0;
  return unit.body.speed * (time_ < unit.slowed ? 1 - unit.slowness : 1);
}

// As near as that, or one step; comrades keep him out of the space of their figures.
void Fight::Go(Unit& unit, Vector2 to, double near) {
  const Vector2 way = to - unit.place;
  const double length = way.Length(), most = SpeedOf(unit) * kStep;
  if (length > 0) unit.direction = way / static_cast<float>(length);
  // Stops at `near` instead of overshooting: with 1.45 to go and 1.4 as `near`, the step is 0.05
  // even if more were possible.
  Vector2 step = unit.direction * static_cast<float>(std::clamp(length - near, 0.0, most));
  for (const Unit& other : units_) {
    if (other.id == unit.id || other.team != unit.team || other.body.kind == Fighter::PET ||
        other.health <= 0)
      continue;
    const Vector2 apart = unit.place + step - other.place;
    const float space = (SpaceOf(unit.body) + SpaceOf(other.body)) / 2, distance = apart.Length();
    if (distance >= space) continue;
    const Vector2 aside{0, unit.id < other.id ? 1.0f : -1.0f};  // for who stands in him
    // Pushed away by just as much as is lacking. Of two who stand on the same spot, the one with
    // the lower id goes up and the other down, so they part.
    step += (distance > 0 ? apart / distance : aside) * (space - distance);
  }
  // The push counts as walking, so comrades cannot shove a unit faster than its speed, and a
  // stunned one does not move.
  if (step.Length() > most) step = step.Normalized() * static_cast<float>(most);
  unit.place = InField(unit.place + step);
}

void Fight::ActAsHero(Unit& hero) {
  constexpr double kMostToWalk = 1;  // seconds that the line may keep quiet
  // What Walk may use up grows with time but holds no more than one second's way: 3 at a speed of
  // 3. A stun empties it, as the speed is 0 then.
  hero.toWalk = std::min(hero.toWalk + SpeedOf(hero) * kStep, SpeedOf(hero) * kMostToWalk);
  hero.health = std::min(hero.body.health, hero.health + hero.body.healthBack * kStep);
  hero.mana = std::min(hero.body.mana, hero.mana + hero.body.manaBack * kStep);
  Unit* const other = Nearest(hero);
  if (!other || time_ < hero.stunned) return;
  const double distance = (other->place - hero.place).Length();
  if (hero.walks) Go(hero, other->place, kAutomaticNear);
  // Automatic throws wait until no order is left, so the player's own come first. The slots are
  // tried in turn, and the order that Throw queues can leave the hand in this same step.
  if (hero.throws && hero.orders.empty() && time_ >= hero.handFree && distance <= kReach)
    for (int slot = 0; slot < Size(hero.hands); ++slot)
      if (Throw(hero.id, slot) == Answer::THROWN) break;
  // One order at a time; the others wait until the hand is free again.
  if (!hero.orders.empty() && time_ >= hero.handFree) {
    const Order order = hero.orders.front();
    hero.orders.erase(hero.orders.begin());
    hero.handFree = time_ + kBetweenThrows;
    LetFly(hero, order);
  }
  // The blow at close quarters has its own pause and needs neither mana nor a free hand.
  if (distance <= kNear && time_ >= hero.next) {
    hero.next = time_ + hero.body.pause;
    Add(FightNews::STRIKES, {hero.id, other->id});
    Hurt(*other, kNearBlow * hero.body.attack * LetThrough(other->body.defence), false, 0, hero.id);
  }
}

// A throw leaves the hand.
void Fight::LetFly(Unit& hero, const Order& order) {
  // There is somebody, as ActAsHero has returned otherwise.
  const Unit* const other = Nearest(hero, order.direction);
  const Vector2 way = (other->place - hero.place).Normalized();
  const FightWeapon& weapon = hero.body.weapons[order.slot];
  // With a charge of 3, a count of 3, 6 or 9 makes the throw critical without drawing lots.
  const bool isCharged = weapon.charge > 1 && hero.hands[order.slot].thrown % weapon.charge == 0;
  const double reach = kReach + weapon.further;
  // Whether it is critical is settled once, for all rays of the throw.
  Flight& flight = flights_.emplace_back(
      Flight{hero.id, weapon, kFlight, reach, isCharged || Random() < hero.body.critical, 0, {}});
  // Hero and target on the same spot give no direction, so he throws the way he faces.
  const Vector2 straight = way == Vector2() ? hero.direction : way;
  // From the middle outwards, as the first hit counts most; now one side first, now the other.
  double aside = weapon.rays % 2 == 0 ? kRaysApart / 2 : 0;
  double side = Random() < 0.5 ? 1 : -1;
  // Three rays fly at 0 degrees and then at 10 to each side; four fly at 5 to each side and then
  // at 15. The angle grows after each complete pair.
  for (int i = 0; i < weapon.rays; ++i, side = -side) {
    Launch(flight, hero, Turned(straight, aside * side));
    if ((i + weapon.rays) % 2 == 1) aside += kRaysApart;
  }
  // The first ray's id goes with each hit, so the client can tell which hits belong to one throw.
  flight.number = flight.rays[0].id;
}

void Fight::Launch(Flight& flight, const Unit& by, Vector2 direction) {
  const auto& weapon = flight.weapon;
  // A penetration of 2 lets a ray hit three units; a bullet stops at the first.
  const int targets = weapon ? 1 + weapon->penetration : 1;
  flight.rays.push_back({++lastRay_, by.place, direction, flight.reach, targets, {}});
  // Start, direction, pace and reach are enough for the client to move the ray itself. Later it is
  // told just if the ray stops early.
  Add(FightNews::THROWN,
      {lastRay_, by.id, weapon ? weapon->id : 0, weapon ? weapon->element : WATER,
       Thousandths(by.place.x), Thousandths(by.place.y), Thousandths(direction.x),
       Thousandths(direction.y), Thousandths(flight.pace), Thousandths(flight.reach)});
}

void Fight::ActAsPet(Unit& pet) {
  Unit& owner = *Find(pet.owner);
  if (owner.health <= 0) return;
  Go(pet, owner.place, kPetsNear);
  const FightSkill& skill = pet.body.skill;
  if (skill.kind == FightSkill::NONE || time_ < pet.next) return;
  Unit* const other = Nearest(pet);
  // Leaves `next` untouched, so the pet tries again with the next step instead of losing its turn.
  if (skill.kind == FightSkill::HURT && (!other || (other->place - pet.place).Length() > kReach))
    return;
  // Who acts but once does so when the fight begins.
  constexpr double kNever = std::numeric_limits<double>::infinity();
  pet.next = skill.pause > 0 ? time_ + skill.pause : kNever;
  switch (skill.kind) {
    case FightSkill::HURT:
      Add(FightNews::STRIKES, {pet.id, other->id});
      // The blow has the owner's strength and his best weapon, but it is told and reckoned as the
      // pet's. The owner's own strengthening is therefore not added.
      return Hurt(*other,
                  AttackOf(owner.body, other->body) * StrongestOf(owner.body) * skill.value / 100,
                  false, 0, pet.id);
    case FightSkill::HEAL:
      return Heal(owner, owner.body.health * skill.value / 100);
    case FightSkill::SHIELD:
      // Replaces what is left of an earlier shield instead of adding to it.
      owner.shield = owner.body.health * skill.value / 100;
      owner.shielded = time_ + skill.seconds;
      break;
    case FightSkill::STRENGTHEN:
      owner.strength = skill.value / 100;
      owner.strengthened = time_ + skill.seconds;
      break;
    default:
      return;
  }
  Add(FightNews::AFFECTED, {owner.id, skill.kind, Thousandths(skill.seconds)});
}

void Fight::ActAsOpponent(Unit& opponent) {
  const Unit* const hero = Nearest(opponent);
  // While a mark of his fills, the opponent stands still.
  if (!hero || time_ < opponent.stunned || time_ < opponent.busy) return;
  const double distance = (hero->place - opponent.place).Length();
  const bool isNear = distance <= kBlowReach;
  if (time_ < opponent.next || (!isNear && opponent.body.rank < kElementsRank))
    return Go(opponent, hero->place, kStopsNear);
  // From rank 3 on, opponents use their element from afar. Near the hero they take turns,
  // beginning with a plain blow if they have not struck yet.
  const bool isOfElement =
      opponent.body.rank >= kElementsRank && (!isNear || opponent.blows % 2 == 1);
  // A quake spreads from the opponent himself, so he must first come within its radius.
  if (!isNear && opponent.body.element == EARTH && distance > kQuakeRadius)
    return Go(opponent, hero->place, kStopsNear);
  ++opponent.blows;
  // Counted from the beginning of the mark, so the time it takes to fill is part of the pause.
  opponent.next = time_ + (isOfElement ? kElementPause : kBlowPause);
  Mark(opponent, *hero, isOfElement ? opponent.body.element : 0);
}

// Fixes where a blow will land. The places do not follow the hero afterwards, which is what allows
// him to step out.
void Fight::Mark(Unit& opponent, const Unit& hero, int element) {
  const Vector2 there = hero.place, way = there - opponent.place;
  opponent.direction = way == Vector2() ? opponent.direction : way.Normalized();
  const Vector2 ahead = opponent.direction, beside{-ahead.y, ahead.x};
  Blow blow{opponent.id, element, {}, kBlowRadius, time_};
  switch (element) {
    case METAL:
      blow.places = {there};
      blow.radius = 1.8;
      break;
    case WOOD:
      blow.places = {there, there + beside * 2, there - beside * 2};
      break;
    case WATER:  // a bullet flies there
      // One mark for each unit of length, to about one beyond the hero and at least to 5: with the
      // hero 6.5 away they lie at 1 to 7.
      for (float far = 1; far <= std::max(5.0f, way.Length() + 1); ++far)
        blow.places.push_back(opponent.place + ahead * far);
      blow.radius = 0.7;
      break;
    case FIRE:
      // A row from the hero back towards the opponent: with 5 between them, the marks lie 5, 3 and
      // 1 in front of him.
      blow.places = {there, there - ahead * 2, there - ahead * 4};
      break;
    case EARTH:
      blow.places = {opponent.place};
      blow.radius = kQuakeRadius;
      break;
    default:
      blow.places = {opponent.place + ahead * static_cast<float>(kBlowAhead)};
  }
  const double mark = element == 0 ? kBlowMark : kElementMark;
  // The client is told the time of the mark without the wait. What is added gives its last steps
  // time to arrive before the blow is judged.
  blow.strikes = opponent.busy = time_ + mark + hero.wait;
  for (const Vector2 place : blow.places)
    Add(FightNews::MARKED, {opponent.id, element, Thousandths(place.x), Thousandths(place.y),
                            Thousandths(blow.radius), Thousandths(mark)});
  blows_.push_back(std::move(blow));
}

// Thrown weapons and bullets go on.
void Fight::Fly() {
  for (Flight& flight : flights_) {
    Unit* const by = Find(flight.by);
    const bool isBullet = !flight.weapon;
    const double way = flight.pace * kStep;
    const double width = isBullet ? kBulletWidth : kWidth;
    for (Ray& ray : flight.rays) {
      ray.place += ray.direction * static_cast<float>(way);
      ray.left -= way;
      for (Unit& unit : units_) {
        // Once the thrower has been erased, the ray flies on without hitting. A ray remembers whom
        // it struck, or it would hit the same unit again with each step that it takes to pass
        // through.
        if (!by || unit.team == by->team || unit.body.kind == Fighter::PET || unit.health <= 0 ||
            (unit.place - ray.place).Length() > width || std::ranges::count(ray.struck, unit.id))
          continue;
        ray.struck.push_back(unit.id);
        --ray.targets;
        if (isBullet) {
          StrikeHero(*by, unit, WATER);
        } else {
          const FightWeapon& weapon = *flight.weapon;
          // Counted over the whole throw, not for each ray: three rays on the same opponent do 1 +
          // 0.2 + 0.2 = 1.4 times the damage.
          const double part = flight.hits++ == 0 ? 1 : kFurtherHits;
          const double critical = flight.isCritical ? kCritical + by->body.criticalDamage : 1;
          Hurt(unit,
               AttackOf(by->body, unit.body) * weapon.damage * part * critical *
                   Against(weapon.element, unit.body.element),
               flight.isCritical, weapon.element, by->id, flight.number);
          Affect(unit, weapon, *by);
        }
        if (ray.targets == 0) break;
      }
      // Rays that reach their end are not told, as the client knows their reach.
      if (ray.targets == 0) Add(FightNews::STOPPED, {ray.id});
    }
    std::erase_if(flight.rays, [](const Ray& ray) { return ray.targets == 0 || ray.left <= 0; });
  }
  std::erase_if(flights_, [](const Flight& flight) { return flight.rays.empty(); });
}

// Marks that are full strike whoever still stands in them.
void Fight::Strike() {
  for (Blow& blow : blows_) {
    Unit* const by = Find(blow.by);
    if (!by || by->health <= 0) continue;
    // Tells the beginning of the motion a little ahead, so that it ends with the blow. The flag
    // keeps it from being told again with each step.
    if (!blow.isSwung && time_ >= blow.strikes - kSwing) {
      blow.isSwung = true;
      Add(FightNews::STRIKES, {by->id, 0});
    }
    if (time_ < blow.strikes) continue;
    if (blow.element == WATER) {
      // The bullet hits within its own width, so it flies that much less far: with the last mark
      // at 5 and a radius of 0.7 it goes 5.2 and reaches 5.7, the edge of the mark.
      const double reach = (blow.places.back() - by->place).Length() + blow.radius - kBulletWidth;
      Launch(flights_.emplace_back(Flight{by->id, {}, kBulletPace, reach, false, 0, {}}), *by,
             by->direction);
      continue;
    }
    // A hero who stands in several marks of one blow is struck once.
    for (Unit& unit : units_)
      if (unit.team != by->team && unit.body.kind == Fighter::HERO && unit.health > 0 &&
          std::ranges::any_of(blow.places, [&](Vector2 place) {
            return (unit.place - place).Length() <= blow.radius;
          }))
        StrikeHero(*by, unit, blow.element);
  }
  // Goes by the same time as the loop above, so a blow is removed in the step in which it strikes.
  // One whose striker has fallen is dropped.
  std::erase_if(blows_, [this](const Blow& blow) {
    const Unit* const by = Find(blow.by);
    return time_ >= blow.strikes || !by || by->health <= 0;
  });
}

void Fight::StrikeHero(const Unit& by, Unit& hero, int element) {
  // Comes before the count, so blows on a protected hero are not noted as caught.
  if (time_ < hero.safe) return;
  const double damage = element == 0 ? by.body.blow * LetThrough(hero.body.defence)
                                     : by.body.elementsBlow * LetThrough(hero.body.resistance);
  ++hero.caught;
  Hurt(hero, damage * Against(by.body.element, hero.body.element), false, element, by.id);
  constexpr double kBurnt = 0.03, kBurns = 3, kStuns = 0.5, kSlows = 2;
  const auto tell = [&](FightSkill::Kind kind, double seconds) {
    Add(FightNews::AFFECTED, {hero.id, kind, Thousandths(seconds)});
  };
  if (element == WOOD || element == WATER) {
    hero.slowness = 0.3;
    hero.slowed = time_ + kSlows;
    tell(FightSkill::SLOW, kSlows);
  } else if (element == FIRE) {
    std::erase_if(hero.wounds, [](const Wound& wound) { return wound.by == 0; });
    // 3 per cent of the full health over 3 seconds: with 1000 health, 10 a second. Any burn from
    // before, known by its 0, was removed above, so burns do not add up.
    hero.wounds.push_back({0, hero.body.health * kBurnt / kBurns, time_ + kBurns, time_ + 1});
    tell(FightSkill::HURT, kBurns);
  } else if (element == EARTH) {
    hero.stunned = time_ + kStuns;
    tell(FightSkill::STUN, kStuns);
  }
}

// What the weapon's text promises.
void Fight::Affect(Unit& unit, const FightWeapon& weapon, Unit& thrower) {
  const FightSkill& skill = weapon.skill;
  switch (skill.kind) {
    case FightSkill::HURT:
      // A further hit by the same weapon renews its wound, while wounds from other weapons stay
      // beside it.
      std::erase_if(unit.wounds, [&](const Wound& wound) { return wound.by == weapon.id; });
      unit.wounds.push_back({weapon.id, skill.value, time_ + skill.seconds, time_ + 1});
      break;
    case FightSkill::HEAL:
      // Healing goes to the thrower, not to the unit that was hit, and Heal tells of it itself.
      return Heal(thrower, skill.value);
    case FightSkill::SLOW:
      unit.slowness = skill.value / 100;
      unit.slowed = time_ + skill.seconds;
      break;
    case FightSkill::STUN:
      // Here the value is a chance in per cent: with 30, three hits of ten stun.
      if (Random() * 100 >= skill.value) return;
      unit.stunned = time_ + skill.seconds;
      break;
    default:
      return;
  }
  Add(FightNews::AFFECTED, {unit.id, skill.kind, Thousandths(skill.seconds)});
}

// Wounds that go on hurting, once a second; the last one for what is left of it.
void Fight::Suffer(Unit& unit) {
  // Hurt can make the unit fall while this loop goes over its wounds, so Fall must leave them
  // alone.
  for (Wound& wound : unit.wounds) {
    const double due = std::min(wound.next, wound.ends);
    if (time_ < due) continue;
    // A wound of 2.5 seconds hurts in full after 1 and 2 seconds; at 2.5 the next is set for 3,
    // and 1 + 2.5 - 3 = 0.5 of it remains.
    Hurt(unit, wound.aSecond * (1 + due - wound.next), false, 0, 0);
    wound.next = due + 1;
  }
  std::erase_if(unit.wounds, [this](const Wound& wound) { return time_ >= wound.ends; });
}

// The order counts: damage is halved in fights of teams, strengthened and raised to at least 1,
// then told, and only then met by the shield.
void Fight::Hurt(Unit& unit, double damage, bool isCritical, int element, int by, int thrown) {
  if (time_ < unit.safe || unit.health <= 0) return;
  if (terms_.isOfTeams) damage *= kTeamsDamage;
  // Null if the source is no longer among the units, or if no unit has that id, as with the 0 that
  // wounds give.
  if (const Unit* const other = Find(by); other && time_ < other->strengthened)
    damage *= 1 + other->strength;
  damage = std::max(damage, 1.0);
  // The client is told the whole damage, including what a shield keeps off.
  Add(FightNews::STRUCK, {unit.id, std::llround(damage), isCritical, element, by, thrown});
  if (time_ < unit.shielded) {
    // A shield of 30 against 50 is used up and lets 20 through.
    const double kept = std::min(unit.shield, damage);
    unit.shield -= kept;
    damage -= kept;
  }
  unit.health -= damage;
  if (unit.health <= 0) Fall(unit);
}

void Fight::Heal(Unit& unit, double health) {
  // No more than what is missing. At full health nothing is told, and the fallen are not raised by
  // it; that is what GetUp does.
  const double healed = std::min(health, unit.body.health - unit.health);
  if (healed <= 0 || unit.health <= 0) return;
  unit.health += healed;
  Add(FightNews::HEALED, {unit.id, std::llround(healed)});
}

void Fight::Fall(Unit& unit) {
  unit.health = 0;
  unit.orders.clear();
  // Heroes remain with 0 health. Opponents alone are counted, which is how HasEnded knows that all
  // of them have been beaten.
  if (unit.body.kind != Fighter::OPPONENT) return;
  fallen_.push_back(unit.body.figure);
  nextComes_ = time_ + kBeforeNext;
  TellGone(unit);
}

// Sets just the kind and the id. `isAdd` is left alone, which tells this message from the one that
// Join sends.
void Fight::TellGone(const Unit& unit) {
  PbUnitAdd& gone = news_.unitAdd.emplace_back();
  gone.type = unit.body.kind;
  gone.id = unit.id;
}

// ---- What the client is told

Bytes Fight::Block(const List<std::int64_t>& numbers) {
  Bytes block;
  block.reserve(8 * numbers.size());
  // Eight bytes for each number, the highest first: 258 ends in the bytes 1 and 2. Negative
  // numbers keep their two's complement.
  for (const std::int64_t number : numbers)
    for (int shift = 56; shift >= 0; shift -= 8)
      block.push_back(static_cast<char>(number >> shift));
  return block;
}

void Fight::Add(FightNews news, const List<std::int64_t>& numbers) {
  PbUnitUpdate& update = news_.aUnitUpdate.emplace_back();
  update.type = static_cast<int>(news);
  update.data.push_back(Block(numbers));
}

void Fight::TellCooling(const Unit& hero) {
  List<std::int64_t> cooling;
  // One number for each slot, in order, so the client knows the slot by its position.
  for (int slot = 0; slot < Size(hero.hands); ++slot)
    cooling.push_back(Thousandths(Cooling(hero.id, slot)));
  Add(FightNews::COOLING, cooling);
}

PbState Fight::Tell() {
  news_.serverTime = static_cast<float>(time_);  // below 0 before it begins
  for (Unit& unit : units_) {
    PbUnitPos& position = news_.unitPos.emplace_back();
    position.id = unit.id;
    position.speed = Int32(Thousandths(SpeedOf(unit)));
    position.pos = Told(unit.place);
    position.direction = Told(unit.direction);
    position.lastInputSeq = unit.number;
    if (unit.body.kind == Fighter::PET) continue;
    // Rounded up, so that a unit with 0.2 health left does not look fallen.
    const auto whole = [](double value) { return std::llround(std::ceil(std::max(value, 0.0))); };
    const List<std::int64_t> stands = {unit.id,
                                       whole(unit.health),
                                       whole(unit.body.health),
                                       time_ < unit.shielded ? whole(unit.shield) : 0,
                                       whole(unit.mana),
                                       whole(unit.body.mana)};
    // Places are sent with each call, but health, shield and mana just when one of the rounded
    // numbers has changed since they were last told.
    if (stands == unit.told) continue;
    unit.told = stands;
    Add(FightNews::STANDS, stands);
  }
  // Leaves empty news behind, so nothing is told twice. What is returned here has to reach the
  // client, as it is not kept.
  return std::exchange(news_, {});
}
