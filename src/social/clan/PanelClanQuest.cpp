/*
 * Shows the clan's quests with a running countdown and lets the player start or upgrade them. The
 * server tells the seconds left, which are turned into a fixed end time, so a row that was out of
 * sight can work out its time anew. When a quest runs out, its cell calls back to the panel, which
 * asks for the list again.
 */
#include "social/clan/PanelClanQuest.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"

// Five fixed numbers come first and the bonus fills the rest. The end uses timeRemain, which is
// declared earlier and therefore already set.
DataCellItemClanQuest::DataCellItemClanQuest(int row, const List<std::int64_t>& values)
    : id(row),
      star(Int32(values[0])),
      timeRemain(values[1]),
      time(values[2]),
      status(values[3]),
      fee(values[4]),
      bm(BonusModel::ParseBonusPreview({values.begin() + 5, values.end()})),
      end(TimeUtils::CurrentTimeMillis() + timeRemain * TimeUtils::SECOND2_MILLI_SECOND) {}

std::int64_t DataCellItemClanQuest::TimeLeft() const {
  const auto left = end - TimeUtils::CurrentTimeMillis();
  // Rounds up, so 1 ms still counts as a second and 0 means really over; a past end gives 0, not a
  // negative time.
  return std::max<std::int64_t>(0, (left + 999) / TimeUtils::SECOND2_MILLI_SECOND);
}

void CellItemClanQuest::SetData(const Ptr<DataCellItemClanQuest>& quest,
                                std::function<void()> callback) {
  m_Data = quest;
  m_EndCb = std::move(callback);
  for (int i = 0; i < Size(m_LstStar); ++i) m_LstStar[i]->SetActive(i < quest->star);
  m_GoBtnUpgrade->SetActive(quest->star < Rules::kMostStarsOfClanQuest);
  Utils::FillItemsFromBonusModel(*quest->bm, m_GoItems.Get(), 0.6f, false);
  m_TextTime->SetText(Decimal(quest->time) + " " + Label("LBL_HOUR"));
  m_TextFee->SetText(Decimal(quest->fee));
  if (quest->status != 0 && quest->status != 1) return;
  m_GoProgress->SetActive(quest->status == 1);
  m_GoLock->SetActive(quest->status == 0);
  ShowTime();
}

// The time goes on while the row is out of sight.
void CellItemClanQuest::OnShown() {
  // A cell may be shown before it has been given a quest.
  if (m_Data) ShowTime();
}

void CellItemClanQuest::ShowTime() {
  if (m_Data->status != 1) return;
  // The slider shows the time gone by: of 2 hours, 7200 seconds, with 1800 left, it stands at
  // 0.75.
  const auto left = m_Data->TimeLeft(), whole = m_Data->time * TimeUtils::HOUR_SECOND;
  m_SliderTime->SetValue(PartOf(static_cast<double>(whole - left), static_cast<double>(whole)));
  m_TextCountdown->SetCountDownToZeroCallback(WhileAlive(this, &CellItemClanQuest::End));
  m_TextCountdown->SetCountdownTime(left);
  // Catches a quest that ran out while out of sight. One that came with no time left is skipped
  // here, or each reply could set off the next request.
  if (left == 0 && m_Data->timeRemain > 0) End();
}

void CellItemClanQuest::End() {
  // The flag lives in the quest, not the cell, so the list is asked for once per quest even if the
  // countdown and ShowTime both end it.
  if (!std::exchange(m_Data->isOver, true)) CallCopy(m_EndCb);
}

void CellItemClanQuest::OnClickStart() { Game::Instance().session->ClanStartQuest(m_Data->id); }
void CellItemClanQuest::OnClickUpgrade() { Game::Instance().session->ClanUpgradeQuest(m_Data->id); }

void PanelClanQuest::OnCreate() {
  MonoEventHandler::OnCreate();
  m_ListQuest->howToUseCellData<CellItemClanQuest, DataCellItemClanQuest>(
      [this](CellItemClanQuest& cell, const Ptr<DataCellItemClanQuest>& quest) {
        cell.SetData(quest, [this] { m_DataSender->ClanListQuest(); });
      });
}

void PanelClanQuest::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::CLAN_LIST_QUEST) return;
  List<Ptr<Record>> quests;
  // The id is the row's index from 0 and is sent back on start and upgrade, so the server's order
  // must be kept.
  for (const auto& row : Parse<ListCommonVector>(data).aVector)
    quests.push_back(Make<DataCellItemClanQuest>(Size(quests), row.aLong));
  m_ListQuest->setAdapter(quests, std::exchange(m_IsFirst, false));
}

DESCRIBE_CLASS(CellItemClanQuest)
DESCRIBE_CLASS(PanelClanQuest)
