/*
 * Holds the steps shared by the works on weapon pieces: which are offered, what a chosen one costs
 * and when the work is ready. Take asks the subclass for terms, stores them, then lets it draw the
 * rate and the chosen piece. The other methods read terms_ and m_ItemMain, so both must be set
 * before anything is drawn.
 */
#include "heroes/smithy/PieceWork.h"

#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "heroes/smithy/SuccessRate.h"
#include "model/PlayerInventory.h"
#include "ui/items/SkeletonObject.h"

void PieceWork::LogMissing(int place) {
  // A place counts from 0 and a rank from 1.
  Log::Error("Nothing tells what the smith takes for pieces of rank " + Decimal(place + 1));
}

List<Ptr<ItemShardModel>> PieceWork::Offered() {
  auto pieces = PlayerInventory::Instance().GetListItemShardByType(kWeaponPiece);
  std::erase_if(pieces,
                [this](const auto& piece) { return piece->m_Number <= 0 || !IsOffered(*piece); });
  return pieces;
}

Ptr<ItemShardModel> PieceWork::Held(int key) const {
  const auto held = PlayerInventory::Instance().GetItemShardByTypeAndKey(kWeaponPiece, key);
  if (held) return held;
  // A key the player holds nothing of still yields a model to show, with the number 0.
  const auto none = DbManager::GetInstance()->GetItemShardByKeyAndType(kWeaponPiece, key);
  none->m_Number = 0;
  return none;
}

void PieceWork::Choose(const Ptr<ItemShardModel>& piece) {
  SmithyWork::Choose(piece);
  if (ObstacleTo(*piece).empty()) gridPoolItem->scrollToFirst(0);
}

void PieceWork::Clear() {
  SmithyWork::Clear();
  m_NumberXu = 0;
  gameItemMain->SetActive(false);
  textPerSliderItemMain->SetText("0/0");
  textPerSliderItemMain->SetColor({});
  slotGold->ClearData();
  slotCoin->ClearData();
  slotCoin->SetTextPerXu("0");
  successRate->Hide();
  ShowReady(skeletonReady, false);
  SetUsable(btnPractice, false);
}

void PieceWork::Take(const Ptr<ItemShardModel>& piece) {
  // Without terms nothing changes here: the piece isn't taken and the button stays as it was.
  const auto terms = TermsOf(*piece);
  if (!terms) return;
  terms_ = *terms;
  m_ItemMain = piece;
  SetUsable(btnPractice, true);
  gameItemMain->SetActive(true);
  slotCoin->OfferCoins(terms_.perXu, [this](std::int64_t number) {
    m_NumberXu = number;
    ShowRate();
  });
  ShowRate();
  ShowChosen();
}

void PieceWork::ShowCosts() {
  constexpr Color kTooFew{1, 0, 0}, kSufficient{0, 1, 0};
  const std::int64_t held = m_ItemMain->m_Number;
  textPerSliderItemMain->SetText(SharedUtils::FormatA(held) + "/" + Decimal(terms_.pieces));
  textPerSliderItemMain->SetColor(held < terms_.pieces ? kTooFew : kSufficient);
  slotGold->ShowNeed(static_cast<int>(ItemKey::GOLD), terms_.gold * Tries());
  // The colour above looks at one try, the light at all of them. With 12 pieces at 5 a try and 3
  // tries, the text is green but the light stays off, as 15 are needed.
  ShowReady(skeletonReady, slotGold->GetSLotIsRelease() && held >= terms_.pieces * Tries());
}

DESCRIBE_CLASS(PieceWork)
