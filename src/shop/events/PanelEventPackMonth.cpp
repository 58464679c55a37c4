/*
 * Fills the page of a monthly pass and the pooled cells of its levels. OnCreate teaches the pool
 * how to fill a cell, and SetData then hands it one record per level, so OnCreate has to run
 * first. Each cell copies the receive callback when it is filled, so the owner should set that
 * before the data. A click on receive passes the cell's level number back to the owner.
 */
#include "shop/events/PanelEventPackMonth.h"

#include <algorithm>

#include "model/BonusModel.h"
#include "model/TutorialManager.h"
#include "proto/EventMessages.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "shop/FirstItem.h"
#include "shop/RewardCells.h"
#include "shop/events/PanelEventTabCell.h"
#include "ui/items/GameItemImage.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupHelp.h"

namespace Kaivern::Event {

void PanelEventPackMonth::OnCreate() {
  m_VerPool->howToUseCellData<CellEventPackMonth, PbCellPanelEventMonth>(
      [this](CellEventPackMonth& cell, const Ptr<PbCellPanelEventMonth>& level) {
        cell.SetData(level);
        cell.SetClickCbReceive(m_ActCbReceive);
      });
}

void PanelEventPackMonth::SetData(const PbEventBuyMonth& page) {
  m_TextName->SetText(page.eventName);
  m_TextLevel->SetText(Decimal(page.level));
  m_TextPoint->SetText(Decimal(page.curPoint) + "/" + Decimal(page.maxPoint));
  // 30 of 120 points give 0.25. A maximum of 0 would divide by zero, so the bar stays empty then.
  m_SliderLevel->SetValue(page.maxPoint > 0 ? static_cast<float>(page.curPoint) /
                                                  static_cast<float>(page.maxPoint)
                                            : 0);
  m_PriceVip->SetItemBase(FirstItem(page.price));
  helpKey_ = page.keyHelp;
  m_GoHelp->SetActive(!helpKey_.empty());
  way_ = GoToFunction{page.buttonAddGoto};
  m_GoButtonAdd->SetActive(page.buttonAddGoto != 0);
  // A single level with a locked pass reward is enough to offer the purchase.
  m_GoButtonBuy->SetActive(std::ranges::any_of(page.cells, [](const auto& level) {
    return StatusType{level.statusVip} == StatusType::LOCK;  // until the pass is bought
  }));
  ShowEventTime(*m_TextCountdown, page.timeCD);
  List<Ptr<Record>> levels;
  // The levels are copied, so the cells can keep theirs after the page message is gone.
  for (const auto& level : page.cells) levels.push_back(Make<PbCellPanelEventMonth>(level));
  m_VerPool->setAdapter(levels);
}

void PanelEventPackMonth::OnClickHelp() { PopupHelp::ShowUp(helpKey_); }
void PanelEventPackMonth::OnClickGoto() {
  // During a lesson the click is ignored, as it would lead the player away from it.
  if (!TutorialManager::Instance().IsLesson()) Utils::GoTo(way_);
}

void CellEventPackMonth::SetData(const Ptr<PbCellPanelEventMonth>& level) {
  m_CellDataMain = level;
  m_TextLevel->SetText(Decimal(level->level));
  const auto fill = [](const auto& cells, const auto& reward, StatusType status) {
    ShowReward(cells, BonusModel::ParseBonusPreview(reward)->ToListModelObject(false));
    for (const auto& cell : cells) cell->SetDone(status == StatusType::DONE);
  };
  const auto status = StatusType{level->status}, statusVip = StatusType{level->statusVip};
  fill(m_ItemNormal, level->bonus, status);
  fill(m_LstItemVip, level->bonusVip, statusVip);
  // Set for unlocked levels too, since a reused cell may still show the lock of another level.
  for (const auto& cell : m_LstItemVip) cell->SetLock(statusVip == StatusType::LOCK);

  // LOCK passes this test, which is why the pass button rules it out separately below.
  const auto isOpen = [](StatusType of) {
    return of != StatusType::INPROGRESS && of != StatusType::DONE;
  };
  m_GoButtonReceive->SetActive(isOpen(status));
  m_GoButtonReceiveVip->SetActive(isOpen(statusVip) && statusVip != StatusType::LOCK);
}

void CellEventPackMonth::OnClickReceive() { CallCopy(m_ActCbReceive, m_CellDataMain->level); }

DESCRIBE_CLASS(PanelEventPackMonth)
DESCRIBE_CLASS(CellEventPackMonth)

}  // namespace Kaivern::Event
