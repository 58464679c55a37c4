// The rules of fights, played without a client.
#include <algorithm>
#include <numeric>

#include "tests/battle/News.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SampleGame.h"

namespace {

// A hero, his pet and an opponent who stands beside him.
struct Duel {
  Fighter hero, pet, other;
  bool throws = false;
  // At 4 the hero stays where he joined, since -4 - 4 = -8. With less, Play walks him closer.
  float distance = 4;

  Duel() {
    // These values give the plain hit of 1500 on which the table below builds: attack 1000 and
    // magic 500, against an opponent with neither defence nor resistance.
    hero.health = 10'000;
    hero.mana = 1000;
    hero.attack = 1000;
    hero.magic = 500;
    hero.speed = 4.5;
    hero.weapons = {{.id = 1, .cooldown = 2, .mana = 10}};
    pet.kind = Fighter::PET;
    pet.health = 1;
    other.kind = Fighter::OPPONENT;
    other.health = 1'000'000;
    other.blow = 1000;
    other.elementsBlow = 2000;
  }

  // Builds a new fight with the same seed for each call, so two measures differ by the change made
  // to the duel and not by chance or by what an earlier call left behind.
  List<News> Play(double seconds = 10) const {
    Fight fight({.seed = 1}, {other});
    const int id = fight.Join(hero, {-8, -5});
    fight.Join(pet, {-8, -5}, Fight::kOwn, id);
    fight.SetAutomatic(id, throws, false);
    List<News> all;
    // The news is read after each step, which keeps the list in the order of events and gives each
    // entry the time of its own step.
    for (double time = 0; time < seconds; time += Fight::kStep) {
      fight.Step();
      // The order to walk is renewed at each step. For Near it leads to x = -4 - 1 = -5.
      if (distance < 4) fight.Walk(id, {-4 - distance, -5}, {1, 0}, 1);
      for (News& news : Read(fight.Tell())) all.push_back(news);
    }
    return all;
  }
  // Like Near, it changes a copy. A measure can thus take its duel as const, and the two can be
  // chained.
  Duel Throwing() const {
    Duel duel = *this;
    duel.throws = true;
    return duel;
  }
  Duel Near() const {
    Duel duel = *this;
    duel.distance = 1;
    return duel;
  }

  // What each piece of news of that kind about one of them says.
  List<double> All(FightNews kind, int who, int number, double seconds = 10) const {
    List<double> all;
    for (const News& news : Play(seconds))
      if (news.kind == kind && news.numbers[0] == who)
        all.push_back(static_cast<double>(news.numbers[number]));
    return all;
  }
  // No such news counts as 0. Rows for healing and slowing rely on this for their value before the
  // change.
  double First(FightNews kind, int who, int number) const {
    const auto all = All(kind, who, number);
    return all.empty() ? 0 : all[0];
  }
};
// The first two name a fighter in numbers[0] of the news. kValue is the place right after it,
// which holds the damage, the amount healed or the health.
constexpr int kHero = 1, kOther = 3, kValue = 1;
// Just below the weapon's cooldown of 2 seconds, so that the window holds one throw and never a
// second.
constexpr double kOneThrow = 1.9;  // seconds

double Hit(const Duel& duel) { return duel.Throwing().First(FightNews::STRUCK, kOther, kValue); }
// Needs three hits in the ten seconds of Play, for which a cooldown of 2 seconds leaves room.
double ThirdHit(const Duel& duel) {
  return duel.Throwing().All(FightNews::STRUCK, kOther, kValue)[2];
}
// By one throw, in all.
double Hits(const Duel& duel) {
  // Sums up whatever strikes the opponent in that window, so a second ray or a burn counts along
  // with the first hit.
  const auto hits = duel.Throwing().All(FightNews::STRUCK, kOther, kValue, kOneThrow);
  return std::accumulate(hits.begin(), hits.end(), 0.0);
}
double Reach(const Duel& duel) {
  // Indexes into the THROWN news, whose first number is the ray. The reach is told in thousandths:
  // 0.5 further turns 7000 into 7500.
  constexpr int kFirstRay = 1, kReach = 9;
  return duel.Throwing().First(FightNews::THROWN, kFirstRay, kReach);
}
// He stands close and throws nothing, so what strikes the opponent is his own blow: 300 with an
// attack of 1000.
double OwnBlow(const Duel& duel) { return duel.Near().First(FightNews::STRUCK, kOther, kValue); }
double BetweenOwnBlows(const Duel& duel) {
  List<double> moments;
  for (const News& news : duel.Near().Play())
    if (news.kind == FightNews::STRIKES && news.numbers[0] == kHero) moments.push_back(news.time);
  // Needs two blows within the time played. Their moments come from the state's server time, not
  // from the numbers of the news.
  return moments[1] - moments[0];
}
double Suffered(const Duel& duel) { return duel.Near().First(FightNews::STRUCK, kHero, kValue); }
double SufferedOfElement(const Duel& duel) {
  // Unlike Suffered, this leaves the hero at his distance. Rank and element make the opponent deal
  // elementsBlow, 2000, instead of blow, 1000.
  Duel far = duel;
  far.other.rank = 5;
  far.other.element = 1;
  return far.First(FightNews::STRUCK, kHero, kValue);
}
double ManaLeft(const Duel& duel) {
  constexpr int kMana = 4;
  // The last state within one throw: 1000 - 10 = 990. With regeneration it is back at 1000 and not
  // above it.
  return duel.Throwing().All(FightNews::STANDS, kHero, kMana, kOneThrow).back();
}
double HealthLeft(const Duel& duel) {
  // Long enough for one blow of the opponent and too short for two: 10000 - 1000 = 9000.
  constexpr double kOneBlow = 3;  // seconds
  return duel.Near().All(FightNews::STANDS, kHero, kValue, kOneBlow).back();
}
double Healed(const Duel& duel) {
  return duel.Near().Throwing().First(FightNews::HEALED, kHero, kValue);
}
// The third number is how long the effect lasts, in milliseconds: 3 seconds are told as 3000.
double Affected(const Duel& duel) { return duel.Throwing().First(FightNews::AFFECTED, kOther, 2); }
// In a second, of a way that is never long enough.
double Walked(const Duel& duel) {
  // Plays its own fight because it needs the hero's place, not the news. He starts at x = -8, so
  // adding 8 gives the way he made.
  Fight fight({.seed = 1}, {duel.other});
  const int id = fight.Join(duel.hero, {-8, -5});
  for (double time = 0; time < 1; time += Fight::kStep) {
    fight.Step();
    fight.Walk(id, {20, -5}, {1, 0}, 1);
  }
  return fight.Place(id).x + 8;
}
// The hero neither throws nor stands close here, which leaves the pet as the one who strikes.
double HitByPet(const Duel& duel) { return duel.First(FightNews::STRUCK, kOther, kValue); }

struct Change {
  const char* value;
  // Plain function pointers, so the lambdas in the table must not capture anything.
  double (*measure)(const Duel&);
  void (*raise)(Duel&);
  double before, after;
};

TEST(FightValues, EachChangesItsNumberByTheFormula) {
  constexpr auto kNothing = [](Duel&) {};
  // Some of the sums: a defence of 100 halves the attack's share, 500 + 500 = 1000, and a
  // resistance of 100 the magic's, 1000 + 250 = 1250. Element 1 against 2 gives 1500 * 1.25 =
  // 1875, the other way round 1500 * 0.8 = 1200. A critical hit is 1500 * 1.5 = 2250, and with 0.5
  // more 1500 * 2 = 3000.
  const Change changes[] = {
      {"attack", Hit, [](Duel& duel) { duel.hero.attack *= 2; }, 1500, 2500},
      {"magic attack", Hit, [](Duel& duel) { duel.hero.magic *= 2; }, 1500, 2000},
      {"its defence", Hit, [](Duel& duel) { duel.other.defence = 100; }, 1500, 1000},
      {"its resistance", Hit, [](Duel& duel) { duel.other.resistance = 100; }, 1500, 1250},
      {"a weapon's level", Hit, [](Duel& duel) { duel.hero.weapons[0].damage = 1.2; }, 1500, 1800},
      {"an element", Hit,
       [](Duel& duel) { duel.hero.weapons[0].element = 1, duel.other.element = 2; }, 1500, 1875},
      {"the other way", Hit,
       [](Duel& duel) { duel.hero.weapons[0].element = 2, duel.other.element = 1; }, 1500, 1200},
      {"critical chance", Hit, [](Duel& duel) { duel.hero.critical = 1; }, 1500, 2250},
      {"critical damage", Hit,
       [](Duel& duel) { duel.hero.critical = 1, duel.hero.criticalDamage = 0.5; }, 1500, 3000},
      {"a full charge", ThirdHit, [](Duel& duel) { duel.hero.weapons[0].charge = 3; }, 1500, 2250},
      {"a second ray", Hits, [](Duel& duel) { duel.hero.weapons[0].rays = 2; }, 1500, 1800},
      {"a weapon that flies further", Reach, [](Duel& duel) { duel.hero.weapons[0].further = 0.5; },
       7000, 7500},
      {"attack, close by", OwnBlow, [](Duel& duel) { duel.hero.attack *= 2; }, 300, 600},
      {"attack speed", BetweenOwnBlows, [](Duel& duel) { duel.hero.pause = 0.5; }, 1, 0.5},
      {"move speed", Walked,
       [](Duel& duel) {
         // Goes through SetStats to cover the conversion from points, where 400 becomes 6 a
         // second. Just the speed is taken over, so the hero's other values stay.
         Point point(PointToWalk());
         point.SetCur(Point::MOVE_SPEED, 400);
         Fighter faster;
         faster.SetStats(point);
         duel.hero.speed = faster.speed;
       },
       4.5, 6},
      {"defence", Suffered, [](Duel& duel) { duel.hero.defence = 100; }, 1000, 500},
      {"resistance", SufferedOfElement, [](Duel& duel) { duel.hero.resistance = 100; }, 2000, 1000},
      {"the hero's element", Suffered,
       [](Duel& duel) { duel.hero.element = 1, duel.other.element = 2; }, 1000, 800},
      {"mana", ManaLeft, kNothing, 990, 990},
      {"regeneration of mana", ManaLeft, [](Duel& duel) { duel.hero.manaBack = 100; }, 990, 1000},
      {"regeneration of health", HealthLeft, [](Duel& duel) { duel.hero.healthBack = 1000; }, 9000,
       10'000},
      {"a weapon that burns", Hits,
       [](Duel& duel) {
         // A weapon's 80 is a plain amount, and one such burn falls into the window: 1500 + 80.
         duel.hero.weapons[0].skill = {FightSkill::HURT, 80, 3};
       },
       1500, 1580},
      {"a weapon that heals", Healed,
       [](Duel& duel) {
         duel.hero.weapons[0].skill = {FightSkill::HEAL, 70};
       },
       0, 70},
      {"a weapon that slows", Affected,
       [](Duel& duel) {
         duel.hero.weapons[0].skill = {FightSkill::SLOW, 20, 3};
       },
       0, 3000},
      {"a weapon that stuns", Affected,
       [](Duel& duel) {
         duel.hero.weapons[0].skill = {FightSkill::STUN, 100, 1.5};
       },
       0, 1500},
      {"a pet that strikes", HitByPet,
       [](Duel& duel) {
         // For a pet the 80 is a percentage of the hero's hit: 1500 * 0.8 = 1200.
         duel.pet.skill = {FightSkill::HURT, 80, 0, 5};
       },
       0, 1200},
      {"a pet that heals", Healed,
       [](Duel& duel) {
         // Also a percentage, here of the hero's full health: 2% of 10000 is 200, where a weapon's
         // 70 heals 70.
         duel.pet.skill = {FightSkill::HEAL, 2, 0, 5};
       },
       0, 200},
      {"a pet with a shield", HealthLeft,
       [](Duel& duel) {
         // The shield takes 6% of 10000, which is 600, off the blow of 1000. The remaining 400
         // leave 9600.
         duel.pet.skill = {FightSkill::SHIELD, 6, 10};
       },
       9000, 9600},
      {"a pet that strengthens", Hit,
       [](Duel& duel) {
         duel.pet.skill = {FightSkill::STRENGTHEN, 10, 10};
       },
       1500, 1650}};
  for (const Change& change : changes) {
    // A new duel for each row, so that changes do not add up.
    Duel duel;
    // Damage is told in whole numbers, so for it this tolerance means equality. It leaves room for
    // moments and ways, which depend on the length of a step.
    EXPECT_NEAR(change.measure(duel), change.before, 0.06) << change.value;
    change.raise(duel);
    EXPECT_NEAR(change.measure(duel), change.after, 0.06) << change.value;
  }
}

TEST(FightValues, WhatAHeroChangesCountsAtOnce) {
  using enum Fight::Answer;
  Fighter hero = Duel().hero;
  Fight fight({.seed = 1}, {Duel().other});
  const int id = fight.Join(hero, {-8, -5});
  const auto wait = [&fight](double seconds) {
    for (double time = 0; time < seconds; time += Fight::kStep) fight.Step();
  };
  wait(0.1);
  ASSERT_EQ(fight.Throw(id, 0), THROWN);
  wait(0.1);

  hero.health *= 2;
  fight.Change(id, hero);
  // Health is a share of the full amount. He was unhurt, so he stays at 1 though his full health
  // has doubled.
  EXPECT_EQ(fight.Health(id), 1);
  EXPECT_EQ(fight.Throw(id, 0), NOT_READY);
  // Put in front, so the weapon he already had moves from index 0 to 1. Its cooldown has to move
  // with it.
  hero.weapons.insert(hero.weapons.begin(), {.id = 2, .damage = 9, .cooldown = 4});
  fight.Change(id, hero);
  // The held weapon was thrown 0.1 seconds before the change. After 1.8 seconds it has waited 1.9
  // of its 2, after 0.2 more 2.1, and it flies. The added one starts with its whole cooldown of 4:
  // at 2.0 it is not ready, at 4.1 it is. By then the held one has waited another 2.1.
  for (const auto& [seconds, added, held] :
       {std::tuple{1.8, NOT_READY, NOT_READY}, {0.2, NOT_READY, THROWN}, {2.1, THROWN, THROWN}}) {
    wait(seconds);
    EXPECT_EQ(fight.Throw(id, 0), added);
    EXPECT_EQ(fight.Throw(id, 1), held);
  }
  // The first call of Tell in this fight, so the first hit in it is the throw made before the
  // changes.
  const auto news = Read(fight.Tell());
  const auto hit = std::ranges::find(news, FightNews::STRUCK, &News::kind);
  ASSERT_NE(hit, news.end());
  EXPECT_EQ(hit->numbers[kValue], 1500);  // what flew already is as it was
}

}  // namespace
