#pragma once
#include <cmath>
#include <deque>
#include <numeric>

#include "localserver/Fight.h"

// The third plays on automatic, and looks at the marks half of the time.
enum Way { LOOKS_ON, AUTOMATIC, GLANCES, DODGES };

// Who fights, and how.
struct Entrant {
  Fighter hero;
  Way way;
  double line = 0;  // seconds until he is answered
  std::optional<Fighter> pet{};
};

// The way that leads out soonest, if he has to go. `threat` tells how deep a place lies in danger.
template <class F>
Vector2 WayOut(Vector2 here, F threat) {
  if (threat(here) <= 0) return {};
  constexpr int kWays = 16;
  constexpr float kNowhere = 50;
  Vector2 best;
  float least = 2 * kNowhere;
  for (int i = 0; i < kWays; ++i) {
    const auto angle = static_cast<float>(2 * std::numbers::pi * i / kWays);
    const Vector2 way{std::cos(angle), std::sin(angle)};
    const float left = Fight::kField.Contains(here + way * 1.5f)
                           ? threat(here + way * 1.5f) + threat(here + way * 0.5f) / 4
                           : kNowhere;
    if (left < least) least = left, best = way;
  }
  return best;
}

// A player who drinks small potions.
class Trial {
 public:
  Trial(std::uint32_t seed, const List<Fighter>& opponents, const Entrant& who, int atOnce = 1)
      : fight_({.seed = seed, .atOnce = atOnce}, opponents),
        hero_(fight_.Join(who.hero, {0, -5})),
        speed_(who.hero.speed),
        way_(who.way) {
    constexpr double kBetweenReports = 0.1;
    fight_.SetAutomatic(hero_, way_ == AUTOMATIC, way_ == AUTOMATIC);
    fight_.SetLine(hero_, who.line);
    underway_.resize(
        static_cast<std::size_t>(std::lround((who.line + kBetweenReports) / Fight::kStep)));
    if (who.pet) fight_.Join(*who.pet, {-1, -5}, Fight::kOwn, hero_);
  }

  bool IsWon() {
    while (fight_.HasEnded() == Fight::End::NONE && !fight_.HasFallen(hero_)) {
      fight_.Step();
      Drink();
      if (way_ == LOOKS_ON || way_ == AUTOMATIC) continue;
      const Vector2 out =
          WayOut(std::accumulate(underway_.begin(), underway_.end(), fight_.Place(hero_)),
                 [this](Vector2 place) { return Threat(place); });
      Walk(out);
      if (way_ == GLANCES) fight_.SetAutomatic(hero_, true, out == Vector2());
      for (int slot = 0; way_ == DODGES && slot < 5; ++slot) fight_.Throw(hero_, slot);
    }
    return fight_.HasEnded() == Fight::End::WON;
  }
  double Seconds() const { return fight_.Seconds(); }
  double Health() const { return fight_.Health(hero_); }

 private:
  void Drink() {
    constexpr double kCooldown = 8, kShare = 0.2, kLow = 0.5;
    for (const bool isMana : {false, true}) {
      const double left = isMana ? fight_.Mana(hero_) : fight_.Health(hero_);
      if (left >= kLow || fight_.Seconds() < potionReady_[isMana]) continue;
      potionReady_[isMana] = fight_.Seconds() + kCooldown;
      fight_.Restore(hero_, isMana ? 0 : kShare, isMana ? kShare : 0);
    }
  }
  // How deep a place lies in what the player has had the time to see.
  float Threat(Vector2 place) const {
    constexpr double kReaction = 0.3;
    float worst = 0;
    for (const auto& danger : fight_.Dangers()) {
      if (danger.since + kReaction > fight_.Seconds()) continue;
      if (way_ == GLANCES && std::fmod(danger.since, 5) > 2.5) continue;
      Vector2 way = place - danger.place;
      const float ahead = way.x * danger.direction.x + way.y * danger.direction.y;
      if (ahead > 0) way -= danger.direction * ahead;  // beside the line of what flies
      worst = std::max(worst, static_cast<float>(danger.radius) + 0.2f - way.Length());
    }
    return worst;
  }
  // The server hears of it later.
  void Walk(Vector2 way) {
    underway_.push_back(way * static_cast<float>(speed_ * Fight::kStep));
    fight_.Walk(hero_, fight_.Place(hero_) + underway_.front(), way, 0);
    underway_.pop_front();
  }
  Fight fight_;
  const int hero_;
  const double speed_;
  const Way way_;
  double potionReady_[2] = {0, 0};
  std::deque<Vector2> underway_;
};
