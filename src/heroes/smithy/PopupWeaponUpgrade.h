/*
 * Declares the popup for raising a weapon, built on SmithyWork, which owns the grid and the chosen
 * weapon and decides when the overrides here run. Taking a weapon fills the terms, and the coins
 * picked afterwards add to its rate. Both belong to the chosen weapon alone and are renewed with
 * each choice.
 */
#pragma once
#include <optional>

#include "heroes/smithy/SmithyWork.h"
#include "ui/tutorial/GuidedPopup.h"

class Forging;
class PointFly;
class SlotMaterial;
class SuccessRate;

// Raises a weapon by a level, if it succeeds.
class PopupWeaponUpgrade : public SmithyWork<GuidedPopup, ItemWeaponUI, ItemWeapon> {
 public:
  static Ref<PopupWeaponUpgrade> ShowUp();
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void ButtonUpgrade();

  DESCRIBED_CLASS(PopupWeaponUpgrade, GuidedPopup, gridPoolItem, gameItemMain,
                  gameItemMainNextLevel, line, slotItemStone, slotItemGold, slotItemCoin,
                  successRate, skeletonReady, forging, btnUpgrade, tfStartPoint, prefabPointFly,
                  buttonClose, ButtonUpgrade)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;
  List<Ptr<ItemWeapon>> Offered() override;
  Ptr<ItemWeapon> Held(int key) const override;
  std::string_view ObstacleTo(const ItemWeapon& weapon) const override;
  void Mark(ItemWeaponUI& cell, const ItemWeapon& weapon) const override;
  void Take(const Ptr<ItemWeapon>& weapon) override;
  void ShowCosts() override;
  void Clear() override;

 private:
  // What a rise from the present level costs, and how likely it succeeds.
  struct Terms {
    // In per cent, before coins: rate 40 with 10 coins at 0.5 each shows as 45.
    int rate = 0;
    float perXu = 0;  // per cent for each coin
    // The stone's item key, then how many of it are needed.
    int gold = 0, stone = 0, stones = 0;
  };
  // None when the settings lack a usable entry for the weapon's level or rank.
  static std::optional<Terms> TermsOf(const ItemWeapon& weapon);
  void ShowRate();
  void OnUpgraded(const List<CommonVector>& rows);
  Ptr<ItemWeapon> FirstToRise() const;

  Ref<ItemWeaponUI> gameItemMain, gameItemMainNextLevel;
  Ref<GameObject> line, tfStartPoint;
  Ref<SlotMaterial> slotItemStone, slotItemGold, slotItemCoin;
  Ref<SuccessRate> successRate;
  Ref<SkeletonObject> skeletonReady;
  Ref<Forging> forging;
  Ref<PointFly> prefabPointFly;
  Ref<Button> btnUpgrade, buttonClose;
  // Clear leaves the old values in place, so they mean something only while a weapon is chosen.
  Terms terms_;  // of the chosen one
  // Set back to 0 by Clear, so coins picked for one weapon don't count for the next.
  std::int64_t m_NumberXu = 0;
};
