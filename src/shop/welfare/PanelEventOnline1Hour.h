/*
 * Pairs a panel with its reward cells, which share one record type. The panel computes the record
 * and the cell keeps it, so that a later tap or countdown can still name its reward.
 */
#pragma once
#include "engine/Controls.h"
#include "model/Rules.h"
#include "shop/welfare/PanelWelfare.h"

class TextCountdown;
struct BonusModel;

namespace Kaivern::Welfare {

struct O1HItemRewardData : Record {
  // The place in the panel's list from 0, sent as the id when the player collects.
  std::int32_t m_Index = -1;
  Ptr<BonusModel> m_ItemBonusPreview;
  std::int32_t m_TimeWaitSecond = -1;  // needed online
  std::int32_t m_TimeWasOnline = -1;
  StatusType m_Status = StatusType::NONE;
};

class O1HCellItemRewardView : public Component {
 public:
  void SetData(const Ptr<O1HItemRewardData>& reward);
  // Reads m_ItemData, so SetData must have run before a tap can arrive.
  void OnClickReceive() { CallCopy(m_ActCb, WelfareAction::COLLECT, m_ItemData->m_Index); }

  ActCb m_ActCb;

  DESCRIBED_CLASS(O1HCellItemRewardView, Component, m_IconItem, m_TxtNumItem, m_BoxReceived,
                  m_BoxTextCountdown, m_ButtonCollect, m_GoEffectCollect, OnClickReceive)

 private:
  Ref<Image> m_IconItem;
  Ref<Text> m_TxtNumItem;
  Ref<GameObject> m_BoxReceived, m_ButtonCollect, m_GoEffectCollect;
  Ref<TextCountdown> m_BoxTextCountdown;
  Ptr<O1HItemRewardData> m_ItemData;
};

// Rewards for the time spent in the game.
class PanelEventOnline1Hour : public PanelWelfare {
 public:
  // Serves twice: as the step between two rewards, and as the longest wait for which a cell shows
  // its countdown.
  static constexpr int TIME_SECOND_BETWEEN_2_REWARD = Rules::kSecondsBetweenGifts;

  void SetData(const Ptr<WelfareEventChildData>& page) override;

  DESCRIBED_CLASS(PanelEventOnline1Hour, PanelWelfare, m_LstItemRewardView)

 private:
  List<Ref<O1HCellItemRewardView>> m_LstItemRewardView;
};

}  // namespace Kaivern::Welfare
