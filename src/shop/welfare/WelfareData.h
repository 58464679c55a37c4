#pragma once
// The pages of the welfare hub. Rewards and prices are lists in the preview form.
#include "engine/Use.h"
#include "model/EnumType.h"
#include "proto/Envelopes.h"

struct PbBannerEvent;
struct PbCellEvent;
struct PbTabWelfare;

namespace Kaivern::Welfare {

// Something to buy or to collect.
struct WelfareEventChildCellEvent : Record {
  std::int32_t m_Index = -1;   // in its sub-tab
  std::int32_t m_CellId = -1;  // also of the pack that is for sale
  List<std::int64_t> m_LstBonus, m_LstLongPrice;
  List<std::int64_t> m_LstBonusDay;  // given every day
  std::string m_CellName;
  std::string m_CellText, m_CellDesc;  // lines between "*"
  std::int32_t m_NumBuy = -1;          // taken so far, of m_Limit
  std::int32_t m_Limit = -1;
  StatusType m_ButtonStatus = StatusType::NONE;
  std::int32_t m_TimeRemain = -1;  // seconds, like the next
  std::int32_t m_TimeExpire = -1;
};
using Cells = List<Ptr<WelfareEventChildCellEvent>>;

struct WelfareEventChildBannerData : Record {
  std::string m_PathImage, m_Text, m_Desc;
  StatusType m_BoxStatus = StatusType::NONE;  // of the free reward
  List<std::int64_t> m_LstBonusBox;
  ListCommonVector m_LstCommonVector;  // numbers that only this page has
};

struct WelfareEventChildTabData : Record {
  std::int32_t m_TabId = -1;
  std::string m_TabName;
  Cells m_LstCellEvent;
};

struct WelfareEventChildData : Record {
  // The answer to a tab, so many seconds after it came. That of the check-in has a form of its own.
  static Ptr<WelfareEventChildData> Read(WelfareEventType tab, const Bytes& answer,
                                         std::int64_t age);
  Cells FirstCells() const;  // of the first sub-tab; most pages have no other
  bool HasNotify() const;    // something can be collected

  WelfareEventType m_EventWelfareId = WelfareEventType::NONE;
  Ptr<WelfareEventChildBannerData> m_BannerData;
  List<Ptr<WelfareEventChildTabData>> m_LstWelfareTab;
  CommonVector m_CheckIn;
  bool m_HasEnded = false;  // a countdown has, since the answer came

 private:
  void AddTab(const PbTabWelfare& tab, std::int64_t age);
};

}  // namespace Kaivern::Welfare
