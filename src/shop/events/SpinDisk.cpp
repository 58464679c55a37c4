/*
 * Turns the wheel to the slot that was won and then shows the reward. SpinIt works out the whole
 * movement in advance, and OnFrame places the wheel by the time elapsed, ticks at slot edges and
 * calls ShowResult at the end. A speed of 0 means that the wheel rests, and a held reward means
 * that a result is still to be shown.
 */
#include "shop/events/SpinDisk.h"

#include <cmath>

#include "base/SharedUtils.h"
#include "base/SoundManager.h"
#include "engine/Time.h"
#include "model/BonusModel.h"
#include "ui/items/GameItem.h"
#include "ui/popups/PopupShowBonus.h"

namespace Kaivern::Event {

constexpr int kSlot = 45;  // degrees

void SpinDisk::SetListGameItem(const List<Ptr<ItemsModel>>& items,
                               const List<std::int64_t>& statuses, bool isReveal) {
  // A list that does not fit the wheel is ignored and the old rewards stay. `statuses` needs an
  // entry for each item.
  if (Size(items) != Size(m_LstGameItem)) return;
  constexpr int kLeft = 1;
  for (int i = 0; i < Size(items); ++i) {
    m_LstGameItem[i]->SetItem(items[i]);
    m_LstGameItem[i]->SetDone(statuses[i] != kLeft);
  }
  if (!isReveal) return;
  // Stops a reveal still under way, or two of them would switch the same cells.
  revealing_.Stop();
  revealing_ = Reveal();
}

Routine SpinDisk::Reveal() {
  constexpr float kBefore = 0.1f, kPause = 0.03f;
  for (const auto& cell : m_LstGameItem) cell->SetActive(false);
  co_await Seconds(kBefore);
  for (const auto& cell : m_LstGameItem) {
    co_await Seconds(kPause);
    cell->SetActive(true);
  }
}

void SpinDisk::SpinIt(int slot, const Ptr<BonusModel>& reward) {
  constexpr int kCircle = 360, kTurns = 4, kPointer = 90;
  constexpr float kSpeed = 500;
  m_BonusModel = reward;
  m_NextActionData.reset();
  // Whole turns are dropped and a negative rest is lifted into 0 to 360, so the way does not grow
  // from spin to spin.
  angle_ = std::fmod(gameObject().LocalRotation(), static_cast<float>(kCircle));
  if (angle_ < 0) angle_ += kCircle;
  // Not always the middle of the slot.
  way_ = static_cast<float>(kPointer - kSlot * slot - static_cast<int>(angle_) +
                            SharedUtils::RandomInt(-15, 5) + kTurns * kCircle);
  m_RotateVelocity = kSpeed;
  // Even braking from v to rest over a way s needs v * v / (2 * s). For slot 2, a start at 30 and
  // no random shift, the way is 90 - 90 - 30 + 1440 = 1410 degrees, covered in 2 * 1410 / 500 =
  // 5.64 seconds.
  m_RotateAcceleration = -kSpeed * kSpeed / (2 * way_);
  start_ = Time::Now();
}

// By the time since the start, so that it ends at the same place however few frames there are.
void SpinDisk::OnFrame() {
  if (m_RotateVelocity == 0) return;
  const auto time = static_cast<float>(Time::Now() - start_);
  // Speed reaches zero at this time. Beyond it the formula would turn the wheel back, so the last
  // frame uses the full way instead.
  const bool isOver = time >= -m_RotateVelocity / m_RotateAcceleration;
  const float angle =
      angle_ + (isOver ? way_ : (m_RotateVelocity + m_RotateAcceleration * time / 2) * time);
  gameObject().SetLocalRotation(angle);
  Tick(angle);
  if (!isOver) return;
  // Cleared first, so that the next frame does not show the result again.
  m_RotateVelocity = 0;
  ShowResult();
}

// Whenever the edge of a slot passes the pointer.
void SpinDisk::Tick(float angle) {
  // Slots are centred on multiples of 45, so their edges lie halfway: 22 degrees still gives slot
  // 0, 23 gives slot 1.
  const int slot = static_cast<int>(std::floor(angle / kSlot + 0.5f));
  if (std::exchange(slot_, slot) != slot) SoundManager::GetInstance().PlaySound("lucky_tick");
}

void SpinDisk::ShowResult() {
  const auto popup = PopupShowBonusWithAction2::ShowUp(TakeResult());
  if (popup && m_NextActionData)
    popup->ShowActionButton2(m_NextActionData->m_ItemConsumeKey,
                             m_NextActionData->m_ItemConsumeNumber,
                             m_NextActionData->m_StringAction, m_NextActionData->m_ActionCb);
  m_DataSender->LuckySpinStatus();
}

DESCRIBE_CLASS(SpinDisk)

}  // namespace Kaivern::Event
