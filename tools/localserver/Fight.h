#pragma once
// The fights of the sample game, worked out in steps of a twentieth of a second. The same seed and
// the same inputs give the same fight; nothing here knows of accounts or of a clock.
#include <optional>
#include <random>

#include "engine/Geometry.h"
#include "model/Point.h"
#include "proto/RoomMessages.h"

// What a weapon does to whom it strikes, or a pet for its owner.
struct FightSkill {
  enum Kind { NONE, HURT, HEAL, SLOW, STUN, SHIELD, STRENGTHEN };
  Kind kind = NONE;
  // Of a weapon health (a second for HURT), or a percentage. Of a pet always that: of its owner's
  // health, attack, or for HURT of his strongest throw.
  double value = 0;
  double seconds = 0;
  double pause = 0;  // of a pet that acts again and again
};

struct FightWeapon {
  int id = 0;  // 0: an empty slot
  int element = 0;
  double damage = 1;  // for each point of attack
  double cooldown = 0, mana = 0;
  int charge = 1;  // each throw of that number is critical
  int rays = 1, penetration = 0;
  double further = 0;  // units that it flies beyond the usual reach
  FightSkill skill{};
};

// Somebody who fights, as he steps up.
struct Fighter {
  enum Kind { HERO = 1, OPPONENT, PET };  // as states name it

  void SetStats(const Point& point);

  Kind kind = HERO;
  int figure = 0, element = 0, rank = 0;
  List<std::int32_t> looks;  // damage numbers and trail of a hero

  double health = 0, mana = 0, healthBack = 0, manaBack = 0;  // back: a second
  double attack = 0, magic = 0, defence = 0, resistance = 0;
  double critical = 0, criticalDamage = 0;  // parts of one
  double pause = 1;                         // seconds between a hero's own strikes
  double speed = 0;                         // units a second
  List<FightWeapon> weapons;
  FightSkill skill{};                 // of a pet
  double blow = 0, elementsBlow = 0;  // of an opponent, before a hero's defence
};

// An opponent as the game's tables have him.
struct Foe {
  int figure = 0, element = 0, rank = 0;
  double health = 0, attack = 0, defence = 0;
};
// Opponents who together keep a usual player of that power busy for so many seconds.
List<Fighter> OpponentsOf(const List<Foe>& foes, double power, double seconds = 21);

// What states tell of, as the rooms' scripts number it. Each comes with 64-bit numbers, some with a
// text. Places and ways are in thousandths, times in milliseconds.
enum class FightNews {
  THROWN = 1,  // ray, thrower, weapon, element, place, direction, pace, reach
  STOPPED,     // ray
  MARKED,      // by, element or 0, place, radius, until it is full
  STRUCK,      // who, damage, critical, element or 0, by, throw or 0
  HEALED,      // who, health
  STANDS,      // who, health, greatest, shield, mana, greatest
  AFFECTED,    // who, kind of skill, for how long
  READY,       // own weapon, throws so far
  STRIKES,     // who, whom or 0
  ROSE,        // who
  COOLING,     // until each of the own weapons is ready
  DRUNK,       // the potion's slot; what it did
  SAYS,        // a text for the player
  COUNT,       // opponents who have fallen, and all
  ARMED,       // the player has other weapons
  REFUSED      // a throw: own weapon, until it is ready, at least 1
};

class Fight {
 public:
  static constexpr double kStep = 0.05;  // seconds
  static constexpr double kLongest = 60;
  // Where fighters can be; in hunts as far as the bushes.
  static constexpr engine::Rect kField{-9, -10, 18, 11.5f}, kHuntingGround{-18.5f, -13.5f, 37, 27};

  struct Terms {
    std::uint32_t seed = 0;
    double intro = 0;        // seconds in which nobody acts yet
    int atOnce = 1;          // opponents
    bool isEndless = false;  // a hunt: opponents come again
    bool isOfTeams = false;  // of heroes
    double wounds = 0;       // the part of the opponents' health that is gone from the start
  };
  Fight(const Terms& terms, List<Fighter> opponents);

  // Answers the number by which states and inputs name him.
  int Join(const Fighter& fighter, engine::Vector2 place, int team = kOwn, int owner = 0);

  void Step();
  static Bytes Block(const List<std::int64_t>& numbers);
  // All that the client has to know of what has happened since the last call.
  PbState Tell();

  // ---- What a player does

  void Arrive(int hero, engine::Vector2 place);  // with his pet, before anything happens
  void Disperse();                               // all but the heroes leave
  // Where he says to have gone. Of a way longer than he could have walked only that part counts.
  void Walk(int hero, engine::Vector2 place, engine::Vector2 direction, std::int64_t number);
  // So long his answers take. What strikes him waits for them.
  void SetLine(int hero, double seconds);
  // At the nearest opponent, if there is one, on the side of `direction`.
  enum class Answer { THROWN, NOT_READY, NO_MANA, IMPOSSIBLE };
  Answer Throw(int hero, int slot, engine::Vector2 direction = {});
  void Restore(int hero, double health, double mana);  // parts of all
  void GetUp(int hero);
  // What he wears, holds or has drunk since then. A weapon that is new needs its cooldown first.
  void Change(int hero, const Fighter& fighter);
  void SetAutomatic(int hero, bool throws, bool walks);

  // ---- How it stands

  static constexpr int kOwn = 0, kOthers = 1;  // teams
  enum class End { NONE, WON, LOST };
  End HasEnded() const;
  double Seconds() const { return std::max(time_, 0.0); }
  bool HasFallen(int hero) const { return Find(hero)->health <= 0; }
  double Health(int hero) const { return Find(hero)->health / Find(hero)->body.health; }
  double Mana(int hero) const { return Find(hero)->mana / Find(hero)->body.mana; }
  engine::Vector2 Place(int hero) const { return Find(hero)->place; }
  double Cooling(int hero, int slot) const;                  // seconds until he can throw it
  int Caught(int hero) const { return Find(hero)->caught; }  // how often by an opponent's attack
  int Standing(int team) const;                              // heroes
  // What was taken of the opponents' health, and who of them has fallen, as their figures.
  double Taken() const;
  const List<int>& Fallen() const { return fallen_; }
  int Opponents() const { return Size(coming_); }

  // What is about to strike the own team: a place, and a way where it moves.
  struct Danger {
    engine::Vector2 place, direction;
    double radius, since;
  };
  List<Danger> Dangers() const;

 private:
  struct Wound {
    int by;  // weapon
    double aSecond, ends, next;
  };
  struct Hand {
    double ready = 0;
    int thrown = 0;
  };
  struct Order {
    int slot;
    engine::Vector2 direction;
  };
  struct Unit {
    int id = 0, team = 0, owner = 0;
    Fighter body;
    engine::Vector2 place, direction;
    double health = 0, mana = 0, shield = 0;
    double slowness = 0, strength = 0;  // parts of one
    // When that is over.
    double slowed = 0, stunned = 0, shielded = 0, strengthened = 0, safe = 0;
    List<Wound> wounds;
    double busy = 0, next = 0;  // moments: it stands until, and strikes or acts again
    int blows = 0, caught = 0;
    double handFree = 0;
    List<Hand> hands;  // one for each weapon
    List<Order> orders;
    double toWalk = 0;  // how far the player may say to have gone
    double wait = 0;    // of blows, for his line
    std::int64_t number = 0;
    bool throws = false, walks = false;
    List<std::int64_t> told;  // as the client knows it
  };
  struct Ray {
    int id;
    engine::Vector2 place, direction;
    double left;  // of its way
    int targets;
    List<int> struck;
  };
  struct Flight {
    int by;
    std::optional<FightWeapon> weapon;  // none: an opponent's bullet
    double pace, reach;                 // units a second; units
    bool isCritical;
    int hits;
    List<Ray> rays;
    int number = 0;  // of a throw: its first ray
  };
  struct Blow {
    int by, element;  // 0: a plain one
    List<engine::Vector2> places;
    double radius, since;
    double strikes = 0;
    bool isSwung = false;  // the motion has begun
  };

  const Unit* Find(int id) const;
  Unit* Find(int id) { return const_cast<Unit*>(std::as_const(*this).Find(id)); }
  Unit* Nearest(const Unit& unit, engine::Vector2 side = {});
  double Random() { return random_() / 4294967296.0; }
  engine::Vector2 InField(engine::Vector2 place) const;
  double SpeedOf(const Unit& unit) const;
  void Go(Unit& unit, engine::Vector2 to, double near);

  void SendNext();
  void ActAsHero(Unit& hero);
  void LetFly(Unit& hero, const Order& order);
  void Launch(Flight& flight, const Unit& by, engine::Vector2 direction);
  void ActAsPet(Unit& pet);
  void ActAsOpponent(Unit& opponent);
  void Mark(Unit& opponent, const Unit& hero, int element);
  void Fly();
  void Strike();
  void Suffer(Unit& unit);
  void StrikeHero(const Unit& by, Unit& hero, int element);
  void Affect(Unit& unit, const FightWeapon& weapon, Unit& thrower);
  void Hurt(Unit& unit, double damage, bool isCritical, int element, int by, int thrown = 0);
  void Heal(Unit& unit, double health);
  void Fall(Unit& unit);
  void TellGone(const Unit& unit);
  void Add(FightNews news, const List<std::int64_t>& numbers);
  void TellCooling(const Unit& hero);

  const Terms terms_;
  const engine::Rect field_;
  std::mt19937 random_;
  const List<Fighter> coming_;
  int came_ = 0;
  double nextComes_ = 0;
  List<int> fallen_;
  double healthOfAll_ = 0;

  int steps_ = 0;
  double time_;  // seconds; below 0 nobody acts
  int lastId_ = 0, lastRay_ = 0;
  List<Unit> units_;
  List<Flight> flights_;
  List<Blow> blows_;
  PbState news_;
};
