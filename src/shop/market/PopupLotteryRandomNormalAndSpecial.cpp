/*
 * Lets the player choose a number for each ticket being bought, by typing or by a random draw. The
 * popup creates one cell per ticket and gives it the lottery's mode, which decides between
 * separate digit boxes and one field. On buying, it collects a number from each cell in order,
 * passes the list to the caller's callback and closes.
 */
#include "shop/market/PopupLotteryRandomNormalAndSpecial.h"

#include "base/LanguagesHelper.h"
#include "base/SharedUtils.h"
#include "engine/Numbers.h"
#include "model/Rules.h"
#include "shell/OpenPopup.h"

namespace Kaivern::Lottery {

void ItemNumberTicketInput::OnCreate() {
  m_Input->least = Decimal(m_Least);
  // The length of the highest number limits the typing: a highest value of 9 allows one character,
  // 45 allows two.
  m_Input->characterLimit = Size(Decimal(m_Most));
}

void ItemNumberTicketInput::OnChanged(const std::string& text) {
  // The length limit alone would let 60 through where 45 is the highest, so the value is cut to
  // 45. Writing that back cannot loop, as the highest value does not exceed itself.
  if (ToInt64(text) > m_Most) SetNumber(m_Most);
}

void ItemNumberTicketInput::SetNumber(int number) { m_Input->SetText(Decimal(number)); }

void CellNormalAndSpecialChooseNumber::SetMode(LotteryMode mode) {
  m_ModeLotte = mode;
  m_GoNormal->SetActive(mode == LotteryMode::LOTTREY_NORMAL);
  m_GoSpecial->SetActive(mode == LotteryMode::LOTTERY_SPECIAL);
  // The mode must be set first, because the draw reads it. A new cell thus starts with a number
  // already filled in.
  OnClickRandom();
}

// Neither draws a 9 among the digits; no number begins with 0.
void CellNormalAndSpecialChooseNumber::OnClickRandom() {
  if (m_ModeLotte == LotteryMode::LOTTERY_SPECIAL)
    return inputNumSpecial->SetText(
        Decimal(SharedUtils::RandomInt(0, Rules::kHighestSpecialNumber)));
  // The first digit starts at 1, which keeps the number at its full length.
  for (int i = 0; i < Size(listItemNumberTicket); ++i)
    listItemNumberTicket[i]->SetNumber(SharedUtils::RandomInt(i == 0 ? 1 : 0, 9));
}

void CellNormalAndSpecialChooseNumber::OnSpecialChanged(const std::string& text) {
  constexpr int kMost = Rules::kHighestSpecialNumber;
  // The same cut as for the digit boxes, applied to the whole number.
  if (ToInt64(text) > kMost) inputNumSpecial->SetText(Decimal(kMost));
}

std::int32_t CellNormalAndSpecialChooseNumber::GetNumber() const {
  if (m_ModeLotte == LotteryMode::LOTTERY_SPECIAL)
    return Int32(ToInt64(inputNumSpecial->GetText()));
  std::string digits;
  // The boxes are joined as text, first box leading: 4, 0, 7 gives 407.
  for (const auto& digit : listItemNumberTicket) digits += digit->GetText();
  return Int32(ToInt64(digits));
}

Ref<PopupLotteryRandomNormalAndSpecial> PopupLotteryRandomNormalAndSpecial::ShowUp(LotteryMode mode,
                                                                                   int count) {
  const auto popup = OpenPopup<PopupLotteryRandomNormalAndSpecial>(
      "LotteryTicket/Prefabs/PopupLotteryRandomNormalAndSpecial");
  if (popup) popup->SetData(mode, count);
  return popup;
}

void PopupLotteryRandomNormalAndSpecial::SetData(LotteryMode mode, int count) {
  m_TextTitle->SetText(Label(mode == LotteryMode::LOTTREY_NORMAL
                                 ? "LBL_SELECT_NUM_NORMAL_LOTTERY"
                                 : "LBL_SELECT_NUM_SPECIAL_LOTTERY"));
  for (int i = 0; i < count; ++i) {
    // The list keeps the cells in ticket order, which becomes the order of the numbers handed
    // over.
    const auto& cell = lstCell.emplace_back(Instantiate(m_PrefabCell, m_TfContainer.Get()));
    cell->SetActive(true);
    cell->SetMode(mode);
  }
}

void PopupLotteryRandomNormalAndSpecial::OnClickBuy() {
  List<std::int32_t> numbers;
  // The same number may occur more than once; nothing here requires the tickets to differ.
  for (const auto& cell : lstCell) numbers.push_back(cell->GetNumber());
  CallCopy(m_ActLstNumChoose, numbers);
  ClosePopup();
}

DESCRIBE_CLASS(ItemNumberTicketInput)
DESCRIBE_CLASS(CellNormalAndSpecialChooseNumber)
DESCRIBE_CLASS(PopupLotteryRandomNormalAndSpecial)

}  // namespace Kaivern::Lottery
