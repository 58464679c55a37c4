/*
 * Declares the popup for combining stones, built on the shared grid and choice handling of
 * SmithyWork. It overrides what is offered, taken and priced, and adds the wanted number.
 */
#pragma once
#include "heroes/smithy/SmithyWork.h"
#include "shell/BasePopup.h"

class Forging;
class SlotMaterial;

// Combines stones into those of the next rank, several times at once. It always succeeds.
class PopupWeaponCompose : public SmithyWork<BasePopup, ItemConsumableUI, ItemConsumable> {
 public:
  static Ref<PopupWeaponCompose> ShowUp();
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickPlus(int step);
  void OnClickMinus(int step);
  void ButtonCompose();

  DESCRIBED_CLASS(PopupWeaponCompose, BasePopup, gridPoolItem, gameItemMain, slotItemBase, slotGold,
                  txtNumberNeedCombose, btnCombose, goBoxAction, skeletonReady, forging,
                  OnClickPlus, OnClickMinus, ButtonCompose)

 protected:
  List<Ptr<ItemConsumable>> Offered() override;
  Ptr<ItemConsumable> Held(int key) const override;
  void Take(const Ptr<ItemConsumable>& stone) override;
  void ShowCosts() override;
  void Clear() override;

 private:
  // Rounds down: 17 stones at 5 each make 3. It may be called only after Take has set m_ItemMain
  // and a stones_ above 0, as it checks neither.
  std::int64_t Most() const { return m_ItemMain->m_Number / stones_; }
  void SetNumber(std::int64_t number);
  void OnCombined(const List<std::int64_t>& reward);

  Ref<ItemConsumableUI> gameItemMain;
  Ref<SlotMaterial> slotItemBase, slotGold;
  Ref<Text> txtNumberNeedCombose;
  Ref<Button> btnCombose;
  Ref<GameObject> goBoxAction;
  Ref<SkeletonObject> skeletonReady;
  Ref<Forging> forging;
  // Clear does not reset these, so they mean something only while a stone is taken.
  std::int64_t stones_ = 0, gold_ = 0;  // that one takes
  std::int64_t m_NumberNeedCompose = 0;
};
