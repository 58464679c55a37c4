#pragma once
#include "heroes/smithy/PieceWork.h"

// Makes a weapon of pieces of its rank; the server picks it.
class PanelWeaponPractice : public PieceWork {
 public:
  // For each rank from the second on: failures, and how many fill the meter.
  void SetDataPer(const List<std::int64_t>& luck);
  bool IsEmpty() const { return Things().empty(); }
  Ref<Button> GetFirstCell() const;  // or none
  const Ref<Button>& GetButtonUpgrade() const { return btnPractice; }
  void SetVerticalScrollPool(bool value) { gridPoolItem->getScrollRect()->vertical = value; }
  void ButtonPractice();

  DESCRIBED_CLASS(PanelWeaponPractice, PieceWork, ButtonPractice)

 protected:
  std::string_view ObstacleTo(const ItemShardModel& piece) const override;
  void Mark(ItemShardUI& cell, const ItemShardModel& piece) const override;
  std::optional<PieceTerms> TermsOf(const ItemShardModel& piece) const override;
  void ShowChosen() override;
  void ShowRate() override;

 private:
  List<std::int64_t> luck_;
};
