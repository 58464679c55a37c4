#pragma once
#include "engine/Use.h"
#include "model/ItemsModel.h"

struct CommonVector;

// A customer's order: farm items for a reward.
struct FarmQuestInfo : Record {
  enum State : std::int32_t { STATE_WAITING = 0, STATE_ON_PROCESS = 1, STATE_COMPLETED = 3 };

  // The two rows that tell of it: itself with its reward, and what it wants.
  FarmQuestInfo(const CommonVector& order, const CommonVector& required);

  std::int32_t m_QuestId;
  std::string m_QuestName;
  std::int32_t m_QuestStar;  // its grade, 1 to 7
  std::int32_t m_QuestState;
  Ptr<ItemsModel> m_RewardItem;
  List<Ptr<ItemsModel>> m_LstObjRequire;
  bool m_IsLocked;               // a refresh leaves it
  std::int32_t m_TimeTotal;      // seconds of a delivery
  std::int32_t m_FeeGemSpeedUp;  // ends it at once
  bool m_IsCanDoing = false;     // it waits, and all that it wants is there

  bool IsOpen() const { return m_QuestState == STATE_WAITING && !m_IsLocked; }
  std::int32_t m_TimeRemain() const;  // seconds, until the delivery has ended
  bool IsSatisfy() const;
  void ReloadStatus() { m_IsCanDoing = m_QuestState == STATE_WAITING && IsSatisfy(); }
  void StartQuest();
  // Those that pay or can be done come first, then the better ones.
  static void Sort(List<Ptr<FarmQuestInfo>>& orders);

 private:
  int Urgency() const;
  std::int64_t end_;  // Unix seconds
};
