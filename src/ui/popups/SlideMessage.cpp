/*
 * Runs queued messages from right to left through two text slots that take turns. TurnOn fills the
 * queue and opens the strip; then each physics step fills free slots, moves them and frees those
 * that have gone by. When both are free and the queue is empty, TurnOff closes the strip. A speed
 * of 0 keeps the steps idle during both animations.
 */
#include "ui/popups/SlideMessage.h"

#include "engine/Time.h"
#include "engine/Tween.h"

namespace {

constexpr float kSpeed = 100, kGap = 320;  // units
constexpr float kOpening = 0.5f;           // seconds

float PlaceOf(const Text& slot) { return slot.gameObject().AnchoredPosition().x; }
void Place(Text& slot, float x) { slot.gameObject().SetAnchoredPosition({x, 0}); }

}  // namespace

void SlideMessage::OnCreate() { m_GoContent->SetLocalScale({0, 1}); }

void SlideMessage::TurnOn(const List<std::string>& texts) {
  // Replaces messages still waiting; it does not append to them.
  lstMsg.assign(texts.begin(), texts.end());
  speed = 0;
  isActive = true;
  SetActive(true);
  ScaleTo(m_GoContent.Get(), {1, 1}, kOpening).SetEase(Ease::IN_CUBIC).OnDone([this] {
    for (const auto& slot : m_TxtSlide) {
      slot->SetText("");
      Place(*slot, 0);
    }
    speed = kSpeed;
  });
}

void SlideMessage::TurnOff() {
  speed = 0;
  ScaleTo(m_GoContent.Get(), {0, 1}, kOpening).SetEase(Ease::IN_CUBIC).OnDone([this] {
    isActive = false;
    SetActive(false);
  });
}

void SlideMessage::OnPhysics() {
  if (speed <= 0) return;
  Fill();
  Move(speed * Time::kPhysicsStep);
  // Both are asked before the test, since HasLeft also frees the slot; a short-circuit would skip
  // the second.
  const bool first = HasLeft(*m_TxtSlide[0]), second = HasLeft(*m_TxtSlide[1]);
  if (first && second && lstMsg.empty()) TurnOff();
}

void SlideMessage::Fill() {
  for (const auto& slot : m_TxtSlide)
    if (slot->GetText().empty() && !lstMsg.empty()) {
      slot->SetText(lstMsg.front());
      lstMsg.pop_front();
    }
}

// The text behind waits until there is a gap.
void SlideMessage::Move(float offset) {
  // The smaller x is further along; on a tie the first slot leads.
  const bool firstLeads = PlaceOf(*m_TxtSlide[0]) <= PlaceOf(*m_TxtSlide[1]);
  Text& leader = *m_TxtSlide[firstLeads ? 0 : 1];
  Text& follower = *m_TxtSlide[firstLeads ? 1 : 0];
  const bool isAlone = leader.GetText().empty();
  if (!isAlone) Place(leader, PlaceOf(leader) - offset);
  // From the leader's end to the follower's start: a leader 200 wide at -500 leaves 300, so the
  // follower at 0 waits; at -520 it leaves 320 and the follower sets off.
  const float gap = PlaceOf(follower) - PlaceOf(leader) - leader.PreferredWidth();
  if (!follower.GetText().empty() && (isAlone || gap >= kGap))
    Place(follower, PlaceOf(follower) - offset);
}

// Frees the slot of a text that has gone by.
bool SlideMessage::HasLeft(Text& slot) const {
  // With a mask 600 wide, a text 200 wide is freed once its x falls below -800. An empty slot
  // counts as gone.
  if (!slot.GetText().empty() && PlaceOf(slot) + slot.PreferredWidth() >= -m_Mask->Size().x)
    return false;
  slot.SetText("");
  Place(slot, 0);
  return true;
}

DESCRIBE_CLASS(SlideMessage)
