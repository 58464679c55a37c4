/*
 * Plays queued animations of a skeleton and paints the pose, on the interface or in the world. Set
 * and Queue fill a Track, Advance moves its time, passes from entry to entry and reports the ends,
 * and Pose works out the pieces when they are first asked for after a step. Both components use
 * the player alike: SetSkeleton prepares it and starts the first animation, late frames advance
 * it, and painting draws its pieces. Listeners have to be added after SetSkeleton, which drops the
 * earlier ones.
 */
#include "engine/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/Log.h"
#include "engine/Painter.h"
#include "engine/Rig.h"
#include "engine/Time.h"

namespace engine {

DESCRIBE_CLASS(SkeletonGraphic)
DESCRIBE_CLASS(SkeletonRenderer)
DESCRIBE_CLASS(ParticleEffect)
namespace {

constexpr float kMixSeconds = 0.12f;  // from one animation to another
constexpr float kUnit = 0.01f;        // of the skeleton, in the world

void Paint(Painter& painter, const SkeletonPlayer& player, const Transform& place,
           const Color& color) {
  // The corners of the whole sprite, in the same order as those of a piece: clockwise from the
  // upper left, with y up.
  constexpr std::array<Vector2, 4> kWhole{{{0, 1}, {1, 1}, {1, 0}, {0, 0}}};
  painter.Again();
  for (const PosedPiece& piece : player.Pose()) {
    std::array<Vector2, 4> corners;
    std::transform(piece.corners.begin(), piece.corners.end(), corners.begin(), place);
    const Color& c = piece.color;
    painter.Draw(piece.sprite, corners, kWhole,
                 {c.r * color.r, c.g * color.g, c.b * color.b, c.a * color.a});
  }
}

}  // namespace

// Held by a shared pointer, so that Advance can go on using it while a listener puts another in
// its place.
struct SkeletonPlayer::Track {
  struct Entry {
    std::string name;
    std::shared_ptr<const Rig::Animation> animation;  // none when the skeleton lacks it
    bool loop;
  };
  std::deque<Entry> entries;  // the first is shown
  float time = 0;             // of it
  bool playing = false;
  int starts = 0;                 // counts calls of Set
  bool isNew = false;             // not yet shown
  std::vector<Rig::Values> from;  // the pose before it
  float mixed = kMixSeconds;      // seconds since then
  std::vector<PosedPiece> pieces;
  bool isPosed = false;

  // Mixes the animation with the pose that Set has saved: 0.03 seconds after the change, 0.03 /
  // 0.12 gives a quarter of the new and three quarters of the old. The saved pose is read only
  // while mixed is below kMixSeconds, and Set fills it before it lowers mixed.
  std::vector<Rig::Values> Values(const Rig& rig) const {
    auto values = rig.At(entries.empty() ? nullptr : entries.front().animation.get(), time);
    if (mixed < kMixSeconds)
      for (std::size_t i = 0; i < values.size(); ++i)
        for (std::size_t c = 0; c < Rig::kChannels; ++c)
          values[i][c] = std::lerp(from[i][c], values[i][c], mixed / kMixSeconds);
    return values;
  }
};

void SkeletonPlayer::Initialize(const Ptr<SkeletonData>& data) {
  // Data without a rig counts as none, so the other methods can use data_->rig as soon as data_ is
  // there.
  data_ = data && data->rig ? data : nullptr;
  track_ = std::make_shared<Track>();
  onCompleted.Clear();
}

void SkeletonPlayer::Set(std::string_view animation, bool loop) {
  if (!track_) track_ = std::make_shared<Track>();
  Track& track = *track_;
  if (data_ && !track.entries.empty()) {
    // Must come before the entries are cleared, since it captures the pose of the present
    // animation. If a mix is still going on, the new one starts from that mixture.
    track.from = track.Values(*data_->rig);
    track.mixed = 0;
  }
  track.entries.clear();
  track.time = 0;
  track.isNew = true;
  ++track.starts;
  Queue(animation, loop);
}

void SkeletonPlayer::Queue(std::string_view animation, bool loop) {
  if (!track_) track_ = std::make_shared<Track>();
  std::shared_ptr<const Rig::Animation> found;
  if (data_)
    if (const auto known = data_->rig->animations.find(animation);
        known != data_->rig->animations.end())
      found = known->second;
  if (!found)
    Log::Warning("no animation " + std::string(animation) + " in the skeleton " +
                 (data_ ? data_->path : "none"));
  Track& track = *track_;
  // An ended animation stays in the list to hold its last pose. A queued one replaces it here and
  // begins at 0, without starting a mix.
  if (!track.playing && !track.entries.empty()) {
    track.entries.clear();  // the last one has ended
    track.time = 0;
  }
  track.entries.push_back({std::string(animation), std::move(found), loop});
  track.playing = true;
}

void SkeletonPlayer::Reset() {
  // Unlike Initialize, this keeps the data and the listeners.
  if (track_) track_ = std::make_shared<Track>();
}

std::string SkeletonPlayer::Current() const {
  return track_ && track_->playing ? track_->entries.front().name : "";
}

void SkeletonPlayer::Advance(float seconds) {
  const auto track = track_;  // a listener may drop it
  if (!track || !track->playing) return;
  track->isPosed = false;
  // The first step after Set spends no time, so the animation is shown from its very beginning.
  if (std::exchange(track->isNew, false)) return;
  track->mixed += seconds;
  track->time += seconds * timeScale;
  const int start = track->starts;
  // One long step may pass several ends: at time 2.5, a looping animation of 1 second is reported
  // twice and goes on at 0.5. If a listener replaces the track or calls Set, the rest of the time
  // no longer concerns the new animation, and the loop ends.
  while (track == track_ && track->starts == start && track->playing) {
    // A copy, because pop_front destroys the entry whose name is still to be reported.
    const Track::Entry now = track->entries.front();
    // A missing animation has length 0 and ends at once. It is not looped below, since taking 0
    // from the time would never end the loop.
    const float length = now.animation ? now.animation->seconds : 0;
    if (track->time < length) break;
    if (track->entries.size() > 1) {
      track->entries.pop_front();
      // The surplus goes to the next entry: 1.1 seconds into an animation of 1 second, the next
      // one starts at 0.1.
      track->time -= length;
    } else if (now.loop && now.animation) {
      track->time -= length;
    } else {
      // The time rests at the end and the entry remains, so the last pose stays visible.
      track->time = length;
      track->playing = false;
    }
    onCompleted.Invoke(now.name);
  }
}

const std::vector<PosedPiece>& SkeletonPlayer::Pose() const {
  static const std::vector<PosedPiece> kNothing;
  if (!track_ || !data_) return kNothing;
  // Advance clears the flag, so painting and Bounds can ask repeatedly between two steps while the
  // pose is worked out once.
  if (!std::exchange(track_->isPosed, true))
    track_->pieces = data_->rig->Pose(track_->Values(*data_->rig));
  return track_->pieces;
}

// ---- On the interface

void SkeletonGraphic::SetSkeleton(const Ptr<SkeletonData>& data) {
  skeleton = data;
  player.Initialize(data);
  if (!startingAnimation.empty()) player.Set(startingAnimation, startingLoop);
  gameObject().MarkChanged();
}

void SkeletonGraphic::OnCreate() {
  // If SetSkeleton was called before this hook, the player has its data already, and what it plays
  // is not started anew.
  if (skeleton && !player.Data()) SetSkeleton(skeleton);
}

void SkeletonGraphic::OnLateFrame() { player.Advance(Time::DeltaTime()); }

void SkeletonGraphic::OnPaint(Painter& painter) {
  const Rect place = gameObject().LocalRect();
  // A rectangle 250 high gives 2.5 for each unit of the skeleton; the feet go to the middle of its
  // lower edge.
  const float unit = place.height / 100;
  Paint(painter, player, {unit, 0, 0, unit, place.x + place.width / 2, place.y}, color);
}

// ---- In the world

void SkeletonRenderer::SetSkeleton(const Ptr<SkeletonData>& data) {
  skeleton = data;
  player.Initialize(data);
  if (!startingAnimation.empty()) player.Set(startingAnimation, true);
  gameObject().MarkChanged();
}

void SkeletonRenderer::OnCreate() {
  if (skeleton && !player.Data()) SetSkeleton(skeleton);
}

void SkeletonRenderer::OnLateFrame() { player.Advance(Time::DeltaTime()); }

Rect SkeletonRenderer::Bounds() const {
  // Both start at the origin, so the feet always belong to the bounds, and an empty pose gives an
  // empty rectangle there.
  Vector2 least, most;
  for (const PosedPiece& piece : player.Pose())
    for (const Vector2 corner : piece.corners) {
      least = {std::min(least.x, corner.x), std::min(least.y, corner.y)};
      most = {std::max(most.x, corner.x), std::max(most.y, corner.y)};
    }
  return {least.x * kUnit, least.y * kUnit, (most.x - least.x) * kUnit, (most.y - least.y) * kUnit};
}

void SkeletonRenderer::OnPaint(Painter& painter) {
  painter.Sort(sortingLayer, sortingOrder, sortByHeight);
  // The negative factor mirrors the skeleton about its feet, so flipping does not shift it.
  Paint(painter, player, {flipX ? -kUnit : kUnit, 0, 0, kUnit, offset.x, offset.y}, color);
}

}  // namespace engine
