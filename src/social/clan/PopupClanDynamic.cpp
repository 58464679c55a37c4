/*
 * Shows the clan's activity popup: boxes and points on top, waiting rewards in a list, and a panel
 * of goals with their progress. The popup asks for its status when created, and everything after
 * that is driven by replies in ProcessKEvent. Rows of numbers and strings become small records,
 * which pooled cells turn into widgets. Clicks on a cell send a request or lead to another screen.
 */
#include "social/clan/PopupClanDynamic.h"

#include "base/Game.h"
#include "model/BonusModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace {

std::string OutOf(std::int64_t value, std::int64_t whole) {
  return Format("{0}/{1}", value, whole);
}
// Converted to double first, so that 3 of 4 gives 0.75 and is not cut to 0 by whole-number
// division.
float PartFilled(std::int64_t value, std::int64_t whole) {
  return PartOf(static_cast<double>(value), static_cast<double>(whole));
}

}  // namespace

// The first number is the id and the rest describe the bonus, so the bonus is parsed from the
// second on.
DataCellItemDynamic::DataCellItemDynamic(const CommonVector& row)
    : id(row.aLong[0]),
      name(row.aString[0]),
      desc(row.aString[1]),
      title(row.aString[2]),
      bonus(BonusModel::ParseBonusPreview({row.aLong.begin() + 1, row.aLong.end()})) {}

void CellItemDynamic::SetData(const DataCellItemDynamic& reward) {
  // The id is all the cell keeps, for the request in OnClickReceive.
  m_Id = reward.id;
  const auto items = reward.bonus->ToListModelObject(false);
  // Only the first item of the bonus is shown; a bonus without items passes null.
  m_GameItem->SetItem(items.empty() ? nullptr : items[0]);
  m_TextTitle->SetText(reward.title);
  m_TextName->SetText(reward.name);
  m_TextDesc->SetText(reward.desc);
}

void CellItemDynamic::OnClickReceive() { Game::Instance().session->ClanDynamicReward(m_Id); }

// Numbers are the progress, its goal, the status and the screen to go to: 3 and 5 become the text
// "3/5".
DataCellItemDynamicDetail::DataCellItemDynamicDetail(const CommonVector& row)
    : perSlider(PartFilled(row.aLong[0], row.aLong[1])),
      perText(OutOf(row.aLong[0], row.aLong[1])),
      status(row.aLong[2]),
      gotoId(GoToFunction{Int32(row.aLong[3])}),
      desc(row.aString[0]) {}

void CellItemDynamicDetail::SetData(const DataCellItemDynamicDetail& goal) {
  m_GoTo = goal.gotoId;
  m_TextDesc->SetText(goal.desc);
  m_TextPer->SetText(goal.perText);
  m_Slider->SetValue(goal.perSlider);
  // Status 1 offers the way to the goal; any other value shows it as done, so exactly one of the
  // two is visible.
  m_GoBtnGo->SetActive(goal.status == 1);
  m_GoDone->SetActive(goal.status != 1);
}

void CellItemDynamicDetail::OnClickGo() { Utils::GoTo(m_GoTo); }

Ref<PopupClanDynamic> PopupClanDynamic::ShowUp() {
  return OpenPopup<PopupClanDynamic>("Clan/Prefabs/PopupClanDynamic");
}

void PopupClanDynamic::OnCreate() {
  BasePopup::OnCreate();
  // Both binders are set before the request below, so the lists can show rows as soon as a reply
  // comes.
  m_ListReward->howToUseCellData<CellItemDynamic, DataCellItemDynamic>(
      [](CellItemDynamic& cell, const Ptr<DataCellItemDynamic>& reward) { cell.SetData(*reward); });
  m_ListDetail->howToUseCellData<CellItemDynamicDetail, DataCellItemDynamicDetail>(
      [](CellItemDynamicDetail& cell, const Ptr<DataCellItemDynamicDetail>& goal) {
        cell.SetData(*goal);
      });
  m_DataSender->ClanDynamicStatus();
}

void PopupClanDynamic::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CLAN_DYNAMIC_STATUS:
      return SetStatus(Parse<ListCommonVector>(data).aVector);
    case IAction::CLAN_DYNAMIC_DETAIL:
      return ShowDetail(Parse<ListCommonVector>(data).aVector);
    // Shows what was received and leaves the reward list as it is; the list changes with the next
    // CLAN_DYNAMIC_STATUS.
    case IAction::CLAN_DYNAMIC_REWARD:
      PopupShowBonus::ShowUp(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
      return;
    case IAction::CLAN_DYNAMIC_REWARD_BOX:
      // Sets the box count to zero without reading the reply; the points stay as they were.
      return m_TextBox->SetText("X0");
  }
}

// Boxes, points and points for a box; then the rewards that wait.
void PopupClanDynamic::SetStatus(const List<CommonVector>& rows) {
  // Row 0 needs three numbers: 2, 30 and 100 show as "X2" and "30/100".
  const auto& about = rows[0].aLong;
  m_TextBox->SetText("X" + Decimal(about[0]));
  m_SliderPoint->SetValue(PartFilled(about[1], about[2]));
  m_TextPoint->SetText(OutOf(about[1], about[2]));
  List<Ptr<Record>> rewards;
  // Starts at 1 because row 0 is the summary, not a reward.
  for (int i = 1; i < Size(rows); ++i) rewards.push_back(Make<DataCellItemDynamic>(rows[i]));
  m_ListReward->setAdapter(rewards);
  // The two buttons are opposites, the second standing in when nothing waits.
  m_GoBtnReceiveAll->SetActive(!rewards.empty());
  m_GoBtnReceiveAllOff->SetActive(rewards.empty());
}

void PopupClanDynamic::ShowDetail(const List<CommonVector>& rows) {
  // The panel opens when its data arrives, not at the click.
  m_GoPanelDetail->SetActive(true);
  List<Ptr<Record>> goals;
  for (const auto& row : rows) goals.push_back(Make<DataCellItemDynamicDetail>(row));
  m_ListDetail->setAdapter(goals);
}

void PopupClanDynamic::OnClickReceiveAll() {
  // Sent in place of a reward's id, through the same request that a single cell uses.
  constexpr int kAll = -1;
  // With an empty list the player gets a message and no request is sent.
  if (m_ListReward->hasItem())
    m_DataSender->ClanDynamicReward(kAll);
  else
    Toast::Tell("MSG_NOT_ANYTHING_TO_RECEIVE");
}

DESCRIBE_CLASS(CellItemDynamic)
DESCRIBE_CLASS(CellItemDynamicDetail)
DESCRIBE_CLASS(PopupClanDynamic)
const bool isPopupClanDynamicKnown = Screens::PopupClanDynamic.LeadsTo(&PopupClanDynamic::ShowUp);
