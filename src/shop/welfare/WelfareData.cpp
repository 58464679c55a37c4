/*
 * Turns the server's answer for a welfare tab into the records its page shows, and tells whether
 * that page has something to collect. An answer can be read again later: its age in seconds is
 * taken off the cells' countdowns, and m_HasEnded tells that one of them ran out meanwhile. The
 * check-in answer fills m_CheckIn alone, so its record has neither banner nor sub-tabs, and
 * HasNotify judges it by a rule of its own.
 */
#include "shop/welfare/WelfareData.h"

#include <algorithm>

#include "net/XSocket.h"
#include "proto/ShopMessages.h"
#include "shop/PackSales.h"
#include "shop/welfare/PanelCheckIn.h"
#include "shop/welfare/PanelMatureFund.h"

namespace Kaivern::Welfare {

namespace {

List<std::int64_t> Long(const List<std::int32_t>& list) { return {list.begin(), list.end()}; }

Ptr<WelfareEventChildBannerData> BannerOf(const PbBannerEvent& banner) {
  const auto data = Make<WelfareEventChildBannerData>();
  data->m_PathImage = banner.pathBanner;
  data->m_Text = banner.text;
  data->m_Desc = banner.desc;
  data->m_BoxStatus = StatusType{banner.boxStatus};
  data->m_LstBonusBox = Long(banner.bonusBox);
  if (banner.info) data->m_LstCommonVector = *banner.info;
  return data;
}

Ptr<WelfareEventChildCellEvent> CellOf(const PbCellEvent& cell) {
  const auto data = Make<WelfareEventChildCellEvent>();
  data->m_CellId = cell.id;
  data->m_LstBonus = Long(cell.bonus);
  data->m_LstLongPrice = cell.price;
  data->m_LstBonusDay = Long(cell.bonusDay);
  data->m_CellName = cell.nameCell;
  data->m_CellText = cell.textCell;
  data->m_CellDesc = cell.textDesc;
  data->m_NumBuy = cell.numBuy;
  data->m_Limit = cell.limit;
  data->m_ButtonStatus = StatusType{cell.buttonStatus};
  return data;
}

}  // namespace

Ptr<WelfareEventChildData> WelfareEventChildData::Read(WelfareEventType tab, const Bytes& answer,
                                                       std::int64_t age) {
  const auto data = Make<WelfareEventChildData>();
  if (tab == WelfareEventType::CHECKIN) {
    data->m_EventWelfareId = tab;
    data->m_CheckIn = XSocket::parse<CommonVector>(&answer);
    return data;
  }
  const auto page = XSocket::parse<PbWelfare>(&answer);
  // The id comes from the answer here, not from the tab asked for.
  data->m_EventWelfareId = WelfareEventType{page.eventId};
  if (page.banner) data->m_BannerData = BannerOf(*page.banner);
  for (const PbTabWelfare& subTab : page.tabEvent) data->AddTab(subTab, age);
  return data;
}

void WelfareEventChildData::AddTab(const PbTabWelfare& tab, std::int64_t age) {
  // With an age of 30, a countdown of 100 becomes 70. With an age of 100 it becomes 0 and sets
  // m_HasEnded. A value that came as 0 or less was not running, so it leaves the flag alone.
  const auto left = [&](std::int64_t seconds) {
    if (seconds > 0 && seconds <= age) m_HasEnded = true;
    return Int32(seconds - age);
  };
  const auto data = m_LstWelfareTab.emplace_back(Make<WelfareEventChildTabData>());
  data->m_TabId = tab.tabId;
  data->m_TabName = tab.tabName;
  for (const PbCellEvent& source : tab.cells) {
    const auto cell = data->m_LstCellEvent.emplace_back(CellOf(source));
    // The cell is already in the list, so the first one gets index 0.
    cell->m_Index = Size(data->m_LstCellEvent) - 1;
    cell->m_TimeRemain = left(source.timeRemain);
    cell->m_TimeExpire = left(source.timeExpire);
  }
}

Cells WelfareEventChildData::FirstCells() const {
  return m_LstWelfareTab.empty() ? Cells() : m_LstWelfareTab[0]->m_LstCellEvent;
}

bool WelfareEventChildData::HasNotify() const {
  constexpr auto kReady = StatusType::CAN_COLLECT;
  if (m_EventWelfareId == WelfareEventType::CHECKIN)
    return std::ranges::any_of(PanelCheckIn::DaysOf(m_CheckIn), &CheckInItem::isCurrent);
  // On a page with prices a ready status does not count as a notice. The fund is such a page only
  // until its pack is owned; from then on its cells are checked below.
  const bool hasPrice = m_EventWelfareId == WelfareEventType::CHANGE_DIAMON ||
                        (m_EventWelfareId == WelfareEventType::MATURE_FUND &&
                         !PackSales::Owns(PanelMatureFund::kPack));
  if (m_EventWelfareId == WelfareEventType::LIMITED_REWARD || hasPrice) return false;
  if (m_BannerData && m_BannerData->m_BoxStatus == kReady) return true;
  return std::ranges::any_of(m_LstWelfareTab, [=](const auto& tab) {
    return std::ranges::count(tab->m_LstCellEvent, kReady,
                              &WelfareEventChildCellEvent::m_ButtonStatus) > 0;
  });
}

}  // namespace Kaivern::Welfare
