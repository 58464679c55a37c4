#pragma once
#include "shell/MonoEventHandler.h"

class GameItem;
struct BonusModel;
struct ItemsModel;

namespace Kaivern::Event {

// The button with which the shown reward offers another spin.
struct NextSpinActionData {
  std::string m_StringAction;
  std::int32_t m_ItemConsumeKey = 1;
  std::int32_t m_ItemConsumeNumber = 1;
  std::function<void()> m_ActionCb;
};

// The wheel itself: it slows down evenly, stops at the slot that was won and shows the reward.
class SpinDisk : public MonoEventHandler {
 public:
  void OnFrame() override;
  // A status for each item: 1 is still to be won.
  void SetListGameItem(const List<Ptr<ItemsModel>>& items, const List<std::int64_t>& statuses,
                       bool isReveal);
  void SpinIt(int slot, const Ptr<BonusModel>& reward);
  bool IsOnSpinToShowResult() const { return static_cast<bool>(m_BonusModel); }
  Ptr<BonusModel> TakeResult() { return std::exchange(m_BonusModel, nullptr); }  // or none

  std::optional<NextSpinActionData> m_NextActionData;

  DESCRIBED_CLASS(SpinDisk, MonoEventHandler, m_LstGameItem)

 private:
  Routine Reveal();
  void Tick(float angle);
  void ShowResult();

  List<Ref<GameItem>> m_LstGameItem;  // by slot
  Ptr<BonusModel> m_BonusModel;       // while it waits to be shown
  float m_RotateVelocity = 0;         // at the start; degrees per second, and per second squared
  float m_RotateAcceleration = 0;
  float way_ = 0, angle_ = 0;  // degrees to turn, and where from
  double start_ = 0;
  int slot_ = 0;  // that has passed the pointer last
  Routine revealing_;
};

}  // namespace Kaivern::Event
