/*
 * Lets the player fill in mini lottery tickets, sends them and reveals the result in the same
 * panel. SetData creates a cell for each ticket, OnClickSetType sets how many numbers each one
 * plays, and OnClickUse collects the numbers and sends them. The reply replaces these cells with
 * the lucky numbers, and Reveal then opens the sliders, adds the result cells and shows the total
 * bonus. Once m_IsHasResult is set, the type can no longer be changed.
 */
#include "shop/market/PanelLotteryMiniTicket.h"

#include <algorithm>

#include "base/LanguagesHelper.h"
#include "engine/Template.h"
#include "model/BonusModel.h"
#include "model/Rules.h"
#include "proto/ShopMessages.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Lottery {

namespace {

constexpr int kNumbers = Rules::kMostMiniNumbers;

List<int> DrawNumbers() {
  constexpr int kEnd = 80;
  return Utils::GenerateUniqueRandomElements(kNumbers, [] { return Utils::RandomInt(0, kEnd); });
}

Ptr<Sprite> TicketPicture(std::string_view name) {
  return Resources::Load<Sprite>("_QVEX/LotteryTicket/Images/" + std::string(name));
}

}  // namespace

void CellMiniTicketInfor::OnStart() { SetNumbers(DrawNumbers()); }

void CellMiniTicketInfor::OnClickRandomNumber() {
  auto numbers = DrawNumbers();
  std::ranges::sort(numbers);
  SetNumbers(numbers);
}

// Fills the hidden places as well, so a change to a larger type uncovers numbers that are already
// there. `numbers` must hold kNumbers entries.
void CellMiniTicketInfor::SetNumbers(const List<int>& numbers) {
  for (int i = 0; i < kNumbers; ++i) listItemNumberTicket[i]->SetNumber(numbers[i]);
}

void CellMiniTicketInfor::ShowItemNumberByType(int count) {
  // Remembered for GetListNumber, which must return just the numbers on show.
  m_CurrTypeSelect = count;
  for (int i = 0; i < kNumbers; ++i) listItemNumberTicket[i]->SetActive(i < count);
}

List<std::int32_t> CellMiniTicketInfor::GetListNumber() const {
  List<std::int32_t> numbers;
  for (int i = 0; i < m_CurrTypeSelect; ++i)
    numbers.push_back(Int32(ToInt64(listItemNumberTicket[i]->GetText())));
  return numbers;
}

void ItemNumberTicket::ShowHit(bool isHit) {
  textNumber->SetColor(isHit ? Color{0, 1, 0} : Color{1, 0, 0});
  imgItem->SetSprite(TicketPicture(isHit ? "o-trung-thuong" : "o-so-chon"));
}

void CellMiniTicketInforResult::SetData(const PbMiniLotte& ticket,
                                        const List<std::int32_t>& luckyNumbers) {
  const auto& numbers = ticket.numChoose;
  // Places beyond the player's numbers are hidden. With 5 and 12 chosen and 12 among the lucky
  // numbers, 5 turns red and 12 green.
  for (int i = 0; i < Size(listItemNumber); ++i) {
    listItemNumber[i]->SetActive(i < Size(numbers));
    if (i >= Size(numbers)) continue;
    listItemNumber[i]->SetNumber(numbers[i]);
    listItemNumber[i]->ShowHit(std::ranges::count(luckyNumbers, numbers[i]) > 0);
  }
  textType->SetText(Label("LBL_TYPE_HAVE_CO_LON") + " " + Decimal(Size(numbers)));
  // A prizeIndex of 2 shows the ticket as won, with its prize and reward; 0 shows it as not won
  // and hides both boxes.
  goWon->SetActive(ticket.prizeIndex > 0);
  goNotWon->SetActive(ticket.prizeIndex <= 0);
  goBoxPrize->SetActive(ticket.prizeIndex != 0);
  goBoxReward->SetActive(ticket.prizeIndex != 0);
  textPrize->SetText(Label("LBL_PRIZE") + ": " + Decimal(ticket.prizeIndex));
  const auto items = BonusModel::ParseBonusPreview(Utils::ConvertListIntToLong(ticket.bonus))
                         ->ToListModelObject(false);
  for (int i = 0; i < Size(listItemBonus); ++i) {
    listItemBonus[i]->SetActive(i < Size(items));
    if (i < Size(items)) listItemBonus[i]->SetItem(items[i]);
  }
}

void PanelLotteryMiniTicket::SetData(int count) {
  constexpr float kPace = 0.4f;  // seconds
  SetActive(true);
  runner1_ = Make<SliderRunner>(slider1, kPace);
  runner2_ = Make<SliderRunner>(slider2, kPace);
  runner1_->SetSliderValue(1);
  runner2_->SetSliderValue(1);
  for (int i = 0; i < count; ++i) {
    const auto& cell = lstCell.emplace_back(Instantiate(prefabTicket, tfContainer.Get()));
    cell->SetActive(true);
  }
  // Comes last, because it passes the type on to the cells just created; before it they have not
  // been told how many numbers to show.
  OnClickSetType(1);
}

void PanelLotteryMiniTicket::OnClickSetType(int type) {
  if (m_IsHasResult) return;
  for (int i = 0; i < Size(lstImgTabType); ++i)
    lstImgTabType[i]->SetSprite(TicketPicture(i + 1 == type ? "o-dang-chon" : "o-so-loai-close"));
  textType->SetText(Label("LBL_TYPE") + " " + Decimal(type));
  for (const auto& cell : lstCell) cell->ShowItemNumberByType(type);
}

void PanelLotteryMiniTicket::OnClickUse() {
  List<LotteryTicket> tickets;
  // A ticket is identified by its place in the list, from 0, followed by its numbers.
  for (int i = 0; i < Size(lstCell); ++i) tickets.push_back({i, lstCell[i]->GetListNumber()});
  if (tickets.empty())
    Toast::Tell("MSG_NOT_SELECT_NUMBER_FOR_LOTTERY");
  else
    m_DataSender->LotteryMiniUse(tickets);
}

void PanelLotteryMiniTicket::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service != IAction::LOTTERY_MINI_USE) return;
  const auto result = Parse<PbListMiniLotte>(data);
  // Nobody sees it any more, but the bag below must be right.
  if (!IsActive()) return CallCopy(m_CbReloadBonus);
  // Set before the cells go, so that a click on a type from now on is ignored.
  m_IsHasResult = true;
  // The list is emptied along with the container whose children it refers to, which also makes
  // room there for the result cells.
  lstCell.clear();
  CanvasHelper::ClearChild(tfContainer.Get());
  for (int i = 0; i < Size(listItemNumTicketResult); ++i) {
    listItemNumTicketResult[i]->SetActive(i < Size(result.luckyNum));
    if (i < Size(result.luckyNum)) listItemNumTicketResult[i]->SetNumber(result.luckyNum[i]);
  }
  goButtonUse->SetActive(false);
  goPanelSelectType->SetActive(false);
  goPanelResult->SetActive(true);
  Reveal(result);
}

// Takes the result by value: the caller returns at the first wait, and a reference to its local
// would then be left dangling.
Routine PanelLotteryMiniTicket::Reveal(PbListMiniLotte result) {
  // The waits add up: the first slider starts after 0.3 seconds, the second at 0.8, and the
  // tickets appear at 1.2.
  co_await Seconds(0.3f);
  runner1_->RunSliderValue(0);
  co_await Seconds(0.5f);
  runner2_->RunSliderValue(0);
  co_await Seconds(0.4f);
  for (const PbMiniLotte& ticket : result.aLotte) {
    auto& cell = *Instantiate(prefabResult, tfContainer.Get());
    cell.SetActive(true);
    cell.SetData(ticket, result.luckyNum);
  }
  co_await Seconds(0.2f);
  if (result.allBonus.empty()) co_return;
  PopupShowBonus::ShowUp(result.allBonus, true, true);
  CallCopy(m_CbReloadBonus);
}

void PanelLotteryMiniTicket::OnPhysics() {
  constexpr float kStep = 0.02f;  // seconds
  // The runners are made in SetData, so until then there is nothing to move.
  for (const auto& runner : {runner1_, runner2_})
    if (runner) runner->UpdateSliderRunner(kStep);
}

DESCRIBE_CLASS(CellMiniTicketInfor)
DESCRIBE_CLASS(ItemNumberTicket)
DESCRIBE_CLASS(CellMiniTicketInforResult)
DESCRIBE_CLASS(PanelLotteryMiniTicket)

}  // namespace Kaivern::Lottery
