/*
 * Turns the server's numbers for an order into fields, and answers how long it runs, whether its
 * demands are met and where it belongs in the list.
 */
#include "farm/pets/FarmQuestInfo.h"

#include <algorithm>
#include <tuple>

#include "base/DataUtils.h"
#include "base/TimeUtils.h"
#include "model/BonusModel.h"
#include "proto/Envelopes.h"
#include "ui/items/ItemPictures.h"

// The places in aLong are fixed: id, grade, state, lock, total seconds, seconds left, fee, then
// the reward from 7 on. The seconds left become a point in time, so that no one has to count them
// down.
FarmQuestInfo::FarmQuestInfo(const CommonVector& order, const CommonVector& required)
    : m_QuestId(Int32(order.aLong[0])),
      m_QuestName(order.aString[0]),
      m_QuestStar(Int32(order.aLong[1])),
      m_QuestState(Int32(order.aLong[2])),
      m_IsLocked(order.aLong[3] == 1),
      m_TimeTotal(Int32(order.aLong[4])),
      m_FeeGemSpeedUp(Int32(order.aLong[6])),
      end_(TimeUtils::CurrentTimeSeconds() + order.aLong[5]) {
  const List<std::int64_t> reward(order.aLong.begin() + 7, order.aLong.end());
  m_RewardItem = DataUtils::GetListValue(
      BonusModel::ParseBonusPreview(reward)->ToListItemsModelObject(false), 0);
  m_LstObjRequire = BonusModel::ParseBonusPreview(required.aLong)->ToListItemsModelObject(false);
  ReloadStatus();
}

std::int32_t FarmQuestInfo::m_TimeRemain() const {
  // With the end at 1000, 940 gives 60 and 1010 gives 0, never less.
  return Int32(std::max<std::int64_t>(end_ - TimeUtils::CurrentTimeSeconds(), 0));
}

bool FarmQuestInfo::IsSatisfy() const {
  // An order that requires nothing is satisfied.
  return std::ranges::all_of(m_LstObjRequire, [](const Ptr<ItemsModel>& item) {
    return HeldNumber(item) >= item->m_Number;
  });
}

void FarmQuestInfo::StartQuest() {
  m_QuestState = STATE_ON_PROCESS;
  end_ = TimeUtils::CurrentTimeSeconds() + m_TimeTotal;
  ReloadStatus();
}

// A higher number stands further up, because Sort goes downwards: completed, ready to start, not
// yet possible, locked, running.
int FarmQuestInfo::Urgency() const {
  if (m_QuestState == STATE_COMPLETED) return 4;
  if (m_QuestState == STATE_ON_PROCESS) return 0;
  if (m_IsLocked) return 1;
  return m_IsCanDoing ? 3 : 2;
}

void FarmQuestInfo::Sort(List<Ptr<FarmQuestInfo>>& orders) {
  std::ranges::sort(orders, std::greater(), [](const Ptr<FarmQuestInfo>& order) {
    // Equal urgency is settled by grade and then by id, the higher first, so orders with different
    // ids always have a fixed place.
    return std::tuple(order->Urgency(), order->m_QuestStar, order->m_QuestId);
  });
}
