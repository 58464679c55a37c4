/*
 * Supplies the terms, rate and request for making a weapon out of pieces, on top of the choosing
 * and cost display in PieceWork. A rank whose weapons are all owned is an obstacle, and its cells
 * are masked. The server's luck list arrives through SetDataPer and is used whenever the rate is
 * drawn.
 */
#include "heroes/smithy/PanelWeaponPractice.h"

#include "config/DbManager.h"
#include "heroes/smithy/SuccessRate.h"
#include "model/PlayerInventory.h"
#include "ui/popups/PopupBlock.h"

std::string_view PanelWeaponPractice::ObstacleTo(const ItemShardModel& piece) const {
  const int rank = static_cast<int>(piece.m_ItemRank);
  return PlayerInventory::Instance().IsHasAllWeaponOfRank(rank) ? "MSG_OWNED_ALL_WEAPON" : "";
}

void PanelWeaponPractice::Mark(ItemShardUI& cell, const ItemShardModel& piece) const {
  cell.SetGoMask(!ObstacleTo(piece).empty());
}

std::optional<PieceTerms> PanelWeaponPractice::TermsOf(const ItemShardModel& piece) const {
  const auto& data = *DbManager::GetInstance()->GetSmithyMakeWeaponData();
  const int place = PlaceOf(piece);
  return TermsIn(data, place, SharedUtils::GetListValue(data.per, place));
}

void PanelWeaponPractice::ShowChosen() {
  gameItemMain->SetItem(m_ItemMain);
  ShowCosts();
}

void PanelWeaponPractice::ShowRate() {
  // Each rank has two entries, failures first. Rank 2 has place 1 and reads entries 0 and 1; rank
  // 3 reads 2 and 3.
  const int place = 2 * (PlaceOf(*m_ItemMain) - 1);  // the first rank has no pieces
  successRate->Show(terms_.rate, Bonus(), Int32(SharedUtils::GetListValue(luck_, place)),
                    Int32(SharedUtils::GetListValue(luck_, place + 1)));
}

void PanelWeaponPractice::SetDataPer(const List<std::int64_t>& luck) {
  luck_ = luck;
  // The list may come after a piece was chosen, so the rate already on screen is drawn again.
  if (m_ItemMain) ShowRate();
}

Ref<Button> PanelWeaponPractice::GetFirstCell() const {
  const GameObject* cell = Things().empty() ? nullptr : gridPoolItem->getCellObject(0);
  return cell ? cell->GetComponent<Button>() : nullptr;
}

void PanelWeaponPractice::ButtonPractice() {
  if (!m_ItemMain) return;
  constexpr int kMake = 0;
  PopupBlock::ShowUp(2);
  m_DataSender->SmithyMake(kMake, kWeaponPiece, m_ItemMain->m_ItemKey, m_NumberXu, 1);
}

DESCRIBE_CLASS(PanelWeaponPractice)
