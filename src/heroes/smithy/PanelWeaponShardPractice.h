#pragma once
#include "engine/Controls.h"
#include "heroes/smithy/PieceWork.h"

// Refines pieces of weapons into those of the next rank, several times at once.
class PanelWeaponShardPractice : public PieceWork {
 public:
  void SetDataPer(const List<std::int64_t>& rates) { lstPer = rates; }  // see there
  void OnValueChangeInputField(const std::string& text);
  void OnClickPlus(int step);
  void OnClickMinus(int step);
  void ButtonPractice();

  DESCRIBED_CLASS(PanelWeaponShardPractice, PieceWork, gameItemBase, txtNumberNeedPractice,
                  goBoxAction, OnValueChangeInputField, OnClickPlus, OnClickMinus, ButtonPractice)

 protected:
  bool IsOffered(const ItemShardModel& piece) const override { return piece.m_ItemKeyTarget != 0; }
  std::optional<PieceTerms> TermsOf(const ItemShardModel& piece) const override;
  void ShowChosen() override;
  void ShowRate() override;
  void ShowCosts() override;
  void Clear() override;
  std::int64_t Tries() const override { return m_NumberNeedPractice; }

 private:
  std::int64_t Most() const { return m_ItemMain->m_Number / terms_.pieces; }
  void SetNumber(std::int64_t number);

  Ref<ItemShardUI> gameItemBase;  // what all tries take
  Ref<InputField> txtNumberNeedPractice;
  Ref<GameObject> goBoxAction;
  List<std::int64_t> lstPer;  // the chances in fifths, from the second rank on
  std::int64_t m_NumberNeedPractice = 0;
};
