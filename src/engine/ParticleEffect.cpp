/*
 * Throws out particles, moves and ages them each frame, and paints them as squares. Play sets the
 * births that are due; each late frame then shifts the particles for the wake, and Advance moves
 * them, removes the old and lets new ones out. due_ gathers bursts, rate and wake in fractions, so
 * slow rates add up over frames. After Stop the effect goes on until its last particle is gone.
 */
#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "engine/Painter.h"
#include "engine/Skeleton.h"
#include "engine/Time.h"

namespace engine {
namespace {

// Of their own, so that what sparkles does not change what the game draws by lot.
float Fraction() {
  static std::minstd_rand source;
  return std::uniform_real_distribution<float>(0, 1)(source);
}

}  // namespace

void ParticleEffect::Play() {
  playing_ = true;
  time_ = 0;
  // Replaces what was still due, while particles already in the air stay.
  due_ = static_cast<float>(burst);
  last_ = gameObject().Position();
  gameObject().MarkChanged();
}

void ParticleEffect::Stop() { playing_ = false; }
bool ParticleEffect::IsPlaying() const { return playing_ || !particles.empty(); }

void ParticleEffect::OnShown() {
  if (playOnShown) Play();
}

void ParticleEffect::OnLateFrame() {
  if (wake > 0) LeaveBehind();
  if (IsPlaying()) Advance(Time::DeltaTime());
}

void ParticleEffect::LeaveBehind() {
  constexpr float kJump = 1;  // in a frame: who was put elsewhere leaves nothing on the way
  const Vector2 here = gameObject().Position(), way = here - std::exchange(last_, here);
  // The difference of two mapped points, so only the way counts, in the object's own units. Taking
  // it off leaves the particles where they were in the world.
  const Vector2 shift = gameObject().ToLocal(here) - gameObject().ToLocal(here - way);
  for (Particle& p : particles) p.position -= shift;
  if (const float length = way.Length(); length < kJump) due_ += wake * length;
}

void ParticleEffect::Advance(float seconds) {
  for (Particle& p : particles) {
    p.age += seconds;
    p.velocity.y -= gravity * seconds;
    p.position += p.velocity * seconds;
  }
  std::erase_if(particles, [this](const Particle& p) { return p.age >= lifetime; });
  if (!playing_) return;
  constexpr float kMost = 1000;  // in the air; an effect may be anybody's
  // At a rate of 30, a sixtieth of a second adds 0.5. With 990 in the air at most 10 are due.
  due_ = std::min(due_ + rate * std::min(seconds, lifetime),
                  kMost - static_cast<float>(particles.size()));
  for (; due_ >= 1; --due_) {
    // Direction 90 with spread 40 gives 70 to 110 degrees.
    const float angle =
        (direction + spread * (Fraction() - 0.5f)) * std::numbers::pi_v<float> / 180;
    const float pace = speed * (0.6f + 0.4f * Fraction());
    particles.push_back({{}, {std::cos(angle) * pace, std::sin(angle) * pace}, 0});
  }
  time_ += seconds;
  if (time_ < duration) return;
  time_ = 0;
  playing_ = loop;
  if (loop) due_ += static_cast<float>(burst);
}

void ParticleEffect::OnPaint(Painter& painter) {
  constexpr std::array<Vector2, 4> kWhole{{{0, 1}, {1, 1}, {1, 0}, {0, 0}}};
  if (IsPlaying()) painter.Again();
  for (const Particle& p : particles) {
    const float t = p.age / lifetime, half = std::lerp(size, endSize, t) / 2;
    const Vector2 at = p.position;
    painter.Draw(sprite,
                 {{{at.x - half, at.y + half},
                   {at.x + half, at.y + half},
                   {at.x + half, at.y - half},
                   {at.x - half, at.y - half}}},
                 kWhole, Mix(startColor, endColor, t));
  }
}

}  // namespace engine
