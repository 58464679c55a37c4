/*
 * Refines pieces into the next rank, with a number of tries the player sets by typing or by
 * buttons. SetNumber keeps that number in range and redraws the costs, which PieceWork multiplies
 * by Tries. No piece can be taken until SetDataPer has brought the chances.
 */
#include "heroes/smithy/PanelWeaponShardPractice.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "heroes/smithy/SuccessRate.h"
#include "model/UserModel.h"
#include "ui/popups/PopupBlock.h"

void PanelWeaponShardPractice::Clear() {
  PieceWork::Clear();
  gameItemBase->SetActive(false);
  goBoxAction->SetActive(false);
}

std::optional<PieceTerms> PanelWeaponShardPractice::TermsOf(const ItemShardModel& piece) const {
  if (lstPer.empty()) return std::nullopt;  // the answer is on its way
  constexpr int kFifth = 20;                // per cent
  const int place = PlaceOf(piece);
  // The list starts at the second rank, hence one place less. A piece of rank 3 has place 2 and
  // reads entry 1; a value of 3 there means 60 per cent.
  return TermsIn(*DbManager::GetInstance()->GetSmithyMakeShardData(), place,
                 Int32(SharedUtils::GetListValue(lstPer, place - 1)) * kFifth);
}

void PanelWeaponShardPractice::ShowChosen() {
  // The main slot shows the piece to be made, not the chosen one, which appears in gameItemBase
  // with the amount spent.
  gameItemMain->SetItem(Held(m_ItemMain->m_ItemKeyTarget));
  gameItemMain->ShowNumber(false);
  gameItemBase->SetActive(true);
  goBoxAction->SetActive(true);
  SetNumber(1);
}

void PanelWeaponShardPractice::ShowRate() { successRate->Show(terms_.rate, Bonus()); }

void PanelWeaponShardPractice::ShowCosts() {
  PieceWork::ShowCosts();
  // The clone takes the changed number, so the count on the chosen model stays right for Most.
  const auto spent = CloneOf(m_ItemMain);
  spent->m_Number = terms_.pieces * Tries();
  gameItemBase->SetItemForSmithy(spent);
}

// As many as the pieces suffice for, and at least one.
void PanelWeaponShardPractice::SetNumber(std::int64_t number) {
  // With 23 pieces at 5 a try, Most is 4, so a typed 9 becomes 4. With 3 pieces Most is 0 and the
  // number still stays 1, which leaves the costs of one try visible.
  m_NumberNeedPractice = std::max(std::min(number, Most()), std::int64_t{1});
  txtNumberNeedPractice->SetText(Decimal(m_NumberNeedPractice));
  ShowCosts();
}

void PanelWeaponShardPractice::OnValueChangeInputField(const std::string& text) {
  if (!m_ItemMain) return;
  if (!text.empty()) return SetNumber(DataUtils::CastStrToLong(text));
  m_NumberNeedPractice = 1;  // and the field is free for another number
  ShowCosts();
}

void PanelWeaponShardPractice::OnClickPlus(int step) {
  if (!m_ItemMain) return Toast::Tell("MSG_SELECT_PIECE_NEED_PRACTICE");
  if (m_NumberNeedPractice >= Most()) return Toast::Tell("MSG_NOT_ENOUGH_PIECE");
  SetNumber(m_NumberNeedPractice + step);
}

void PanelWeaponShardPractice::OnClickMinus(int step) {
  if (!m_ItemMain) return Toast::Tell("MSG_SELECT_PIECE_NEED_PRACTICE");
  // The number can't fall below 1: at 3, a step of 3 changes nothing.
  if (step < m_NumberNeedPractice) SetNumber(m_NumberNeedPractice - step);
}

void PanelWeaponShardPractice::ButtonPractice() {
  if (!m_ItemMain) return Toast::Tell("MSG_SELECT_PIECE_NEED_PRACTICE");
  constexpr int kRefine = 1;
  PopupBlock::ShowUp(3);
  if (Tries() > Most() || GameContext::Instance().mUser->gold < terms_.gold * Tries())
    return Toast::Tell("LBL_NOT_ENOUGH_MATERIAL");
  m_DataSender->SmithyMake(kRefine, kWeaponPiece, m_ItemMain->m_ItemKey, m_NumberXu, Tries());
}

DESCRIBE_CLASS(PanelWeaponShardPractice)
