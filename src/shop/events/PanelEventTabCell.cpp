/*
 * Shows an event as a page of tasks, each with its progress, reward and state. The page turns its
 * tasks into records for the pool, which fills a cell for each through the function set in
 * OnCreate. A click on receive sends the task's id to the callback.
 */
#include "shop/events/PanelEventTabCell.h"

#include "model/BonusModel.h"
#include "model/EnumType.h"
#include "proto/EventMessages.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Event {

// The monthly pass uses this too, so both pages show their remaining time alike.
void ShowEventTime(TextCountdown& text, std::int64_t seconds) {
  text.SetCountdownTime(seconds, "", "Đếm ngược: ");
}

void PanelEventTabCell::OnCreate() {
  m_VerPool->howToUseCellData<CellEventTypeCell, PbCellPanelEventTabCell>(
      [this](CellEventTypeCell& cell, const Ptr<PbCellPanelEventTabCell>& task) {
        cell.SetData(task);
        cell.SetCbReceive(m_CbReceive);
      });
}

void PanelEventTabCell::SetData(const PbPanelEventTabCell& page) {
  m_TextName->SetText(page.eventName);
  m_TextDesc->SetText(page.textBanner);
  ShowEventTime(*m_TextCountdown, page.timeCD);
  List<Ptr<Record>> tasks;
  for (const auto& task : page.cells) tasks.push_back(Make<PbCellPanelEventTabCell>(task));
  m_VerPool->setAdapter(tasks);
}

// The name has a place for the target, which stands behind the slash of the progress.
void CellEventTypeCell::SetData(const Ptr<PbCellPanelEventTabCell>& task) {
  m_MainDataCell = task;
  // From "3/10" this takes "10". Without a slash, find gives npos, adding 1 wraps to 0, and the
  // whole text is used.
  m_TextDesc->SetText(Format(task->cellName, task->per.substr(task->per.find('/') + 1)));
  m_TextProgress->SetText(task->per);
  const auto status = StatusType{task->buttonStatus};
  // At most one of the three shows; any other status hides them all.
  m_GoInProgress->SetActive(status == StatusType::INPROGRESS);
  m_GoButtonReceive->SetActive(status == StatusType::CAN_COLLECT);
  m_GoReceived->SetActive(status == StatusType::DONE);
  constexpr float kScale = 0.7f;
  // The container is cleared before it is filled, so a reused cell does not keep the rewards of
  // its last task.
  Utils::FillItemsFromBonusModel(*BonusModel::ParseBonusPreview(task->bonus), m_TfReward.Get(),
                                 kScale, false);
}

void CellEventTypeCell::OnClickReceive() { CallCopy(m_CbReceive, m_MainDataCell->id); }

DESCRIBE_CLASS(PanelEventTabCell)
DESCRIBE_CLASS(CellEventTypeCell)

}  // namespace Kaivern::Event
