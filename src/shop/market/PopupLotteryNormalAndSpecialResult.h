/*
 * Declares the history popup, the cell for one draw and the record behind that cell. The popup
 * owns the records and fills the cells from them; a cell keeps a pointer to its record and reports
 * a click on the collect button through a callback that the popup sets.
 */
#pragma once
#include "shell/BasePopup.h"
#include "shop/market/PopupLotteryView.h"
#include "ui/lists/TabManager.h"

struct ItemsModel;
struct PbLotteryHistory;

namespace Kaivern::Lottery {

// A draw, with the tickets that the player had in it.
struct CellHistory : Record {
  CellHistory() = default;
  explicit CellHistory(const PbLotteryHistory& draw);

  std::int32_t m_EventId = -1, m_Type = -1, m_LuckyNumber = -1;
  // Runs parallel to m_LstResult: the entry at one index is the number of the ticket whose result
  // has that index there.
  List<std::int32_t> m_ListMyNumber;
  std::int64_t m_Time = 0;               // Unix milliseconds
  // Its index is not a ticket index, since losing tickets have no entry.
  List<Ptr<ItemsModel>> m_LstItemBonus;  // one for each winning ticket
  List<std::int32_t> m_LstResult;        // of each ticket
  StatusType m_StatusType = StatusType::NONE;
};

class CellLotteryHistory : public Component {
 public:
  void SetData(const Ptr<CellHistory>& draw);
  void SetActionCbReceive(std::function<void(const Ptr<CellHistory>&)> callback) {
    m_CbReceive = std::move(callback);
  }
  // Hands over the record that SetData bound last, as a pooled cell can stand for different draws
  // over time.
  void OnClickReceiveReward() { CallCopy(m_CbReceive, m_MainData); }
  void OnClickInfor();

  DESCRIBED_CLASS(CellLotteryHistory, Component, textLuckyNumber, textDate, goButtonReceive,
                  goReceived, goNotDrawn, tfReward, OnClickReceiveReward, OnClickInfor)

 private:
  Ref<Text> textLuckyNumber, textDate;
  Ref<GameObject> goButtonReceive, goReceived, goNotDrawn, tfReward;
  Ptr<CellHistory> m_MainData;
  std::function<void(const Ptr<CellHistory>&)> m_CbReceive;
};

// The draws of the lotteries with numbered tickets.
class PopupLotteryNormalAndSpecialResult : public BasePopup, public ITabListener {
 public:
  // These equal the LotteryMode values of the two lotteries. The active one is sent as the
  // argument of the history request, so the tab buttons must carry the same ids.
  static constexpr std::int32_t TAB_NORMAL = 7, TAB_SPECIAL = 9;  // the lotteries

  static Ref<PopupLotteryNormalAndSpecialResult> ShowUp();
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void ProcessKEvent(int service, const Bytes* data) override;

  DESCRIBED_CLASS(PopupLotteryNormalAndSpecialResult, BasePopup, tabManager, verPool, goNoHistory)

 private:
  void TakeHistory(const List<PbLotteryHistory>& draws);

  Ref<TabManager> tabManager;
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
  Ref<GameObject> goNoHistory;
  List<Ptr<CellHistory>> m_ListCellHistory;
  // Event id of that draw, or -1 when no collection is pending.
  std::int32_t m_EventIdSelectReceive = -1;  // being collected
  // Also the test for whether a history answer still belongs to the tab on display.
  std::int32_t m_CurrButtonTabId = -1;
};

}  // namespace Kaivern::Lottery
