// What holds in every fight, whoever plays it and whatever a client claims.
#include <algorithm>
#include <cmath>

#include "proto/PbMethodSerializer.h"
#include "tests/battle/News.h"
#include "tests/support/EngineTest.h"

namespace {

// The order matters, because news of marks carry the element as a number that is compared directly
// with these.
enum Element { PLAIN, METAL, WOOD, WATER, FIRE, EARTH };
constexpr Vector2 kMiddle{0, -5};
constexpr double kSpeed = 4.5;

Fighter Hero(double health = 10'000) {
  Fighter hero;
  hero.health = health;
  hero.mana = 100;
  hero.manaBack = 6;
  hero.attack = 100;
  hero.speed = kSpeed;
  hero.critical = 0.3;
  // The first weapon throws two rays each second, the second a single one every three. The test of
  // the cheat repeats these cooldowns by id, so they have to change together.
  hero.weapons = {{.id = 1, .cooldown = 1, .mana = 5, .rays = 2}, {.id = 2, .cooldown = 3}};
  return hero;
}
Fighter Opponent(Element element, double health = 1e6) {
  Fighter opponent;
  opponent.kind = Fighter::OPPONENT;
  opponent.element = element;
  opponent.rank = element == PLAIN ? 1 : 5;
  opponent.health = health;
  // The test of the marks recognizes a blow by exactly this number.
  opponent.blow = opponent.elementsBlow = 1000;
  opponent.speed = 3;
  return opponent;
}

// Strings together what the fight tells after each of 400 steps, so that a difference in a single
// step is enough to make two results unequal.
Bytes Played(std::uint32_t seed, bool isOfTeams) {
  Fight fight({.seed = seed, .atOnce = 2, .isOfTeams = isOfTeams},
              isOfTeams ? List<Fighter>() : List<Fighter>{Opponent(WOOD), Opponent(FIRE)});
  const int hero = fight.Join(Hero(), kMiddle);
  fight.SetAutomatic(hero, true, isOfTeams);
  if (isOfTeams) fight.SetAutomatic(fight.Join(Hero(), {4, -5}, Fight::kOthers), true, true);
  Bytes told;
  for (int i = 0; i < 400; ++i) {
    // He claims a place a little to the right for 40 steps and to the left for the next 40, so a
    // client's walking is part of the input that is repeated.
    fight.Walk(hero, fight.Place(hero) + Vector2{i % 80 < 40 ? 0.2f : -0.2f, 0}, {}, i);
    fight.Step();
    told += PbMethodSerializer::Serialize(fight.Tell());
  }
  return told;
}

TEST(FightRules, TheSameSeedAndInputsGiveTheSameBytes) {
  for (const bool isOfTeams : {false, true}) {
    EXPECT_EQ(Played(1, isOfTeams), Played(1, isOfTeams));
    // Without this the equality above would also hold for a fight that ignores its seed.
    EXPECT_NE(Played(1, isOfTeams), Played(2, isOfTeams));
  }
}

// He claims to be anywhere, and throws everything all the time.
TEST(FightRules, ACheatGetsNoFurtherThanAnHonestPlayer) {
  constexpr double kStep = Fight::kStep, kBetweenThrows = 0.35;
  int stuns = 0, falls = 0;
  for (std::uint32_t seed = 1; seed <= 20; ++seed) {
    std::mt19937 random(seed);
    // Gives whole numbers from -most to most: any(30) lies between -30 and 30, any(1) is -1, 0 or
    // 1.
    const auto any = [&](int most) { return static_cast<float>(random() % (2 * most + 1)) - most; };
    Fight fight({.seed = seed}, {Opponent(seed % 2 == 0 ? EARTH : WOOD)});
    const int hero = fight.Join(Hero(8000), kMiddle);
    Vector2 last = kMiddle;
    // With -1 as the time of things that have not happened yet, he is not held at the start and
    // his first throw may come at once.
    double way = 0, slowed = -1, stunned = -1, thrown = -1;
    std::map<std::int64_t, int> throws;  // of each weapon
    for (double time = kStep; time < 30; time += kStep) {
      fight.Step();
      // Uses the stuns known from earlier steps, as the news of this step are read further down.
      // The last step before a stun ends is not counted as held.
      const bool isHeld = fight.HasFallen(hero) || time < stunned - kStep;
      for (int i = 0; i < 3; ++i) {
        fight.Walk(hero, {any(30), any(30)}, {any(1), any(1)}, 0);
        // He has two weapons, so -1 and 2 name slots that do not exist.
        for (const int slot : {-1, 0, 1, 2}) fight.Throw(hero, slot, {any(1), any(1)});
      }
      // Comparisons with a value that is not a number are false, so a limit written as "if
      // greater" would let it pass. The check of the field below would notice such a place.
      fight.Walk(hero, {std::nanf(""), 0}, {}, 0);
      const Vector2 place = fight.Place(hero);
      const double step = (place - last).Length();
      way += step;
      last = place;
      EXPECT_TRUE(Fight::kField.Contains(place)) << place.x << " " << place.y;
      // The sum of all steps is bounded by the time since the start: 45 after ten seconds, however
      // far his claims reach.
      EXPECT_LE(way, kSpeed * time + 1e-3);
      // A single step may still be long, as a player can catch up on way he has not used, but by
      // no more than one second's worth. Whoever is held must not move at all.
      EXPECT_LE(step, isHeld ? 1e-3 : kSpeed);
      for (const News& news : Read(fight.Tell())) {
        const auto& numbers = news.numbers;
        if (news.kind == FightNews::AFFECTED && numbers[0] == hero) {
          const bool isStun = numbers[1] == FightSkill::STUN;
          (isStun ? stunned : slowed) = time + static_cast<double>(numbers[2]) / 1000;
          stuns += isStun;
        } else if (news.kind == FightNews::STANDS && numbers[0] == hero) {
          EXPECT_GE(numbers[4], 0);
          falls += numbers[1] == 0;
        } else if (news.kind == FightNews::THROWN && numbers[1] == hero) {
          EXPECT_FALSE(isHeld);
          // The rays of one throw are told in the same step and so have the very same time. They
          // must not count as new throws.
          if (time == thrown) continue;  // another ray
          EXPECT_GE(time, thrown + kBetweenThrows - 1e-6);
          thrown = time;
          const double cooldown = numbers[2] == 1 ? 1 : 3;
          // The first throw is free and each further one needs a whole cooldown: after 9 seconds
          // that allows 10 throws of the first weapon and 4 of the second.
          EXPECT_LE(++throws[numbers[2]], 1 + time / cooldown);
        }
      }
    }
  }
  // Makes sure that he was stunned and fell often enough for the checks on a held hero to mean
  // something.
  EXPECT_GT(stuns, 20);
  EXPECT_GT(falls, 10);
}

TEST(FightRules, AThrowGoesToTheNearestOnItsSide) {
  // From his place right of the middle the right opponent is the nearer one. No side, or a side
  // where nobody stands, leads to him; only a clear left picks the other.
  const struct {
    Vector2 side;
    bool isRight;
  } kThrows[] = {{{}, true}, {{1, 0}, true}, {{-1, 0}, false}, {{0, -1}, true}};  // none is below
  for (const auto& [side, isRight] : kThrows) {
    Fight fight({.seed = 1, .atOnce = 2}, {Opponent(PLAIN), Opponent(PLAIN)});  // right, and left
    const int hero = fight.Join(Hero(), kMiddle);
    fight.Step();
    fight.Arrive(hero, {1, -6});
    // Slot 1 holds the weapon with a single ray, so exactly one throw is expected in the news.
    fight.Throw(hero, 1, side);
    fight.Step();
    int rays = 0;
    for (const News& news : Read(fight.Tell()))
      if (news.kind == FightNews::THROWN) {
        ++rays;
        EXPECT_EQ(news.numbers[6] > 0, isRight) << side.x << " " << side.y;
      }
    EXPECT_EQ(rays, 1);
  }
}

// Marks are full after a while; a moment later the attack strikes whoever still stands there, and
// nobody beside them.
TEST(FightRules, AnAttackStrikesOnceWhoStaysInItsMark) {
  constexpr double kWait = 0.15, kSwing = 0.35;
  enum Where { INSIDE, BESIDE, AWAY };
  for (const Element element : {PLAIN, METAL, WOOD, WATER, FIRE, EARTH})
    for (const Where where : {INSIDE, BESIDE, AWAY}) {
      Fight fight({.seed = 1}, {Opponent(element)});
      const int hero = fight.Join(Hero(), kMiddle);
      List<Vector2> marks;
      double full = 0, struck = 0, swung = 0, swing = 0;
      float radius = 0;
      int hits = 0;
      // Runs on until one second after the marks are full, which leaves time for the blow. Until a
      // mark is seen there is no limit, so each opponent has to attack sooner or later.
      for (double time = Fight::kStep; full == 0 || time < full + 1; time += Fight::kStep) {
        fight.Step();
        for (const News& news : Read(fight.Tell())) {
          const auto number = [&](int i) { return static_cast<float>(news.numbers[i]) / 1000; };
          // Keeps the marks of the first attack only. Once the time is known, another mark is
          // added only if it is full at exactly the same moment, as those told in the same step
          // are.
          if (news.kind == FightNews::MARKED && news.numbers[1] == element &&
              (full == 0 || time + number(5) == full)) {
            full = time + number(5);
            marks.push_back({number(2), number(3)});
            radius = number(4);
          } else if (news.kind == FightNews::STRUCK && news.numbers[0] == hero) {
            hits += full > 0 && news.numbers[1] == 1000;
            struck = time;
            swing = struck - swung;
          } else if (news.kind == FightNews::STRIKES && news.numbers[0] != hero) {
            swung = time;
          }
        }
        // He waits in the middle until the marks are full and goes to his place in that one
        // moment. What is tested is therefore where he stands when the blow falls, not where he
        // stood when the marks appeared.
        if (full == 0 || time < full - 1e-6 || time > full + 0.01) continue;
        // Where two marks meet, or the one lies.
        const Vector2 between = (marks[0] + marks[Size(marks) > 1 ? 1 : 0]) / 2,
                      half = between - marks[0];
        // From the point between two marks this is the way to the rim of both, at a right angle to
        // the line that joins them, and a little more. With radius 1 and centers 1.2 apart, half
        // is 0.6 long and the edge lies at 0.8 + 0.02. The marks have to overlap, or the root
        // would be of a negative number.
        const float edge = std::sqrt(radius * radius - half.x * half.x - half.y * half.y) + 0.02f;
        // A single mark has no line to stand at a right angle to, so any direction will do.
        const Vector2 beside =
            half == Vector2() ? Vector2{1, 0} : Vector2{-half.y, half.x}.Normalized();
        // The third place is 4 away, within the 4.5 that a rested hero may cover in one step.
        const Vector2 places[] = {between, between + beside * edge, kMiddle + Vector2{0, 4}};
        fight.Walk(hero, places[where], {}, 0);
      }
      EXPECT_EQ(hits, where == INSIDE) << element << " " << where;
      if (where != INSIDE || element == WATER) continue;  // whose bullet still flies
      EXPECT_NEAR(struck, full + kWait, 0.051) << element;
      // Taken together with the check above, the motion starts about 0.2 seconds before the marks
      // are full.
      EXPECT_NEAR(swing, kSwing, 0.051) << element;  // its motion came first
    }
}

// He runs from one corner to the other and rests there.
TEST(FightRules, NobodyIsHitOutsideOfAMark) {
  for (const Element element : {METAL, WOOD, WATER, FIRE, EARTH}) {
    Fight fight({.seed = 1}, {Opponent(element)});
    // So much health keeps him on his feet for the whole run.
    const int hero = fight.Join(Hero(1e6), kMiddle);
    struct Mark {
      Vector2 place;
      float radius;
      double time;
    };
    List<Mark> marks;
    int hits = 0;
    for (double time = 0; time < 59; time += Fight::kStep) {
      fight.Step();
      const Vector2 here = fight.Place(hero);
      for (const News& news : Read(fight.Tell())) {
        const auto number = [&](int i) { return static_cast<float>(news.numbers[i]) / 1000; };
        if (news.kind == FightNews::MARKED)
          marks.push_back({{number(2), number(3)}, number(4), time});
        if (news.kind != FightNews::STRUCK || news.numbers[0] != hero || news.numbers[4] == 0)
          continue;
        ++hits;
        // It is enough that some mark of the last four seconds covers him, whether or not it
        // belongs to this very blow.
        EXPECT_TRUE(std::ranges::any_of(marks,
                                        [&](const Mark& mark) {
                                          return time < mark.time + 4 &&
                                                 (here - mark.place).Length() < mark.radius + 0.02f;
                                        }))
            << element << " at " << time;
      }
      // The corners are about 21 apart, which takes him some 4.7 of the 6 seconds; he rests for
      // the remainder.
      const Vector2 corner = std::fmod(time, 12) < 6 ? Vector2{-9, -10} : Vector2{9, 1};
      fight.Walk(hero, corner, {}, 0);
    }
    // Without a hit the check in the loop would not have run at all.
    EXPECT_GT(hits, 0) << element;
  }
}

// Also whoever is followed to the bushes.
TEST(FightRules, WoundsOfAHuntAreKept) {
  Fight fight({.seed = 1, .isEndless = true}, {Opponent(METAL)});
  const int hero = fight.Join(Hero(), {0, -9});
  std::int64_t left = 1e6;
  // Only at the first place does he throw by himself. At the other corners he merely draws the
  // opponent after him, so there its health has no reason to change.
  for (const Vector2 corner : {Vector2{0, -9}, {0, -13}, {18, -13}, {-18, 13}}) {
    fight.SetAutomatic(hero, corner.y == -9, false);
    int hits = 0;
    for (double time = 0; time < 30; time += Fight::kStep) {
      fight.Walk(hero, corner, {}, 0);
      fight.Step();
      for (const News& news : Read(fight.Tell())) {
        hits += news.kind == FightNews::STRUCK && news.numbers[0] == hero;
        if (news.kind != FightNews::STANDS || news.numbers[0] == hero) continue;
        // The value is carried from corner to corner, so an opponent who healed on the way or
        // after returning would be noticed.
        EXPECT_LE(news.numbers[1], left);
        left = news.numbers[1];
      }
      // The hunt has no end, so he is put back on his feet and can still reach the corner.
      if (fight.HasFallen(hero)) fight.GetUp(hero);
    }
    EXPECT_EQ(fight.Place(hero), corner);
    EXPECT_GT(hits, 0) << corner.x << " " << corner.y;
  }
  // An opponent who was not wounded at all would pass the check in the loop too.
  EXPECT_LT(left, 1e6);
}

TEST(FightRules, ComradesKeepTheSpaceOfAFigure) {
  for (const bool isOfTeams : {false, true}) {
    Fight fight({.seed = 1, .atOnce = 3, .isOfTeams = isOfTeams},
                isOfTeams ? List<Fighter>() : List<Fighter>(3, Opponent(PLAIN)));
    // In teams three heroes join at the very same point and have to spread out by themselves;
    // otherwise the three opponents are the ones who are compared.
    for (int i = 0; i < (isOfTeams ? 3 : 1); ++i)
      fight.SetAutomatic(fight.Join(Hero(1e6), kMiddle), false, true);
    if (isOfTeams) fight.Join(Hero(1e6), {4, -5}, Fight::kOthers);
    for (double time = 0; time < 5; time += Fight::kStep) fight.Step();
    const auto told = fight.Tell();
    // Places are looked up by the index of a unit, so both lists of the message must have the same
    // order.
    const auto place = [&](int i) {
      return Vector2{told.unitPos[i].pos->x, told.unitPos[i].pos->y};
    };
    for (int i = 0; i < Size(told.unitAdd); ++i)
      for (int other = 0; other < i; ++other)
        if (told.unitAdd[i].teamId == told.unitAdd[other].teamId) {
          EXPECT_GT((place(i) - place(other)).Length(), 0.9);
        }
  }
}

// They do each other half the damage.
TEST(FightRules, AfterAMinuteTheGreaterShareOfHealthWins) {
  for (const bool isStronger : {true, false}) {
    Fight fight({.seed = 1, .isOfTeams = true}, {});
    for (const int team : {Fight::kOwn, Fight::kOthers}) {
      Fighter hero = Hero(isStronger ? 1e6 : 2e6);
      // Critical hits would add further sizes of damage to the set that is compared at the end.
      hero.critical = 0;
      // The stronger side has 1000 and the other 500: the own side if isStronger holds, the others
      // if not. Both outcomes are thus tested with equal health.
      hero.attack = (team == Fight::kOwn) == isStronger ? 1000 : 500;
      fight.SetAutomatic(fight.Join(hero, {team == Fight::kOwn ? -4.0f : 4.0f, -3}, team), true,
                         true);
    }
    std::set<std::int64_t> hits;
    while (fight.HasEnded() == Fight::End::NONE) {
      fight.Step();
      for (const News& news : Read(fight.Tell()))
        if (news.kind == FightNews::STRUCK) hits.insert(news.numbers[1]);
    }
    EXPECT_EQ(fight.HasEnded(), isStronger ? Fight::End::WON : Fight::End::LOST);
    // Health is so large that nobody falls earlier, which leaves the decision to the time.
    EXPECT_NEAR(fight.Seconds(), 60, 0.01);
    // Half of 1000 and of 500 gives 500 and 250, and a fifth of these is 100 and 50.
    EXPECT_EQ(hits, (std::set<std::int64_t>{50, 250, 100, 500}));  // also a second ray's fifth
  }
}

}  // namespace
