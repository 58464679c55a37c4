/*
 * Lets the player choose a weapon from a grid and pay gold, stones and a chosen number of coins
 * for a try at its next level. ShowUp fills the grid, and a tap runs the base's Choose, which
 * clears the popup and calls Take to work out the terms that ShowRate and ShowCosts read. The
 * button sends the weapon's id with the coins, and the answer reaches OnUpgraded, which changes
 * the inventory first, then plays the forging and shows the weapon again. Tutorial steps run
 * alongside through TargetOf and OnTargetClicked.
 */
#include "heroes/smithy/PopupWeaponUpgrade.h"

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Log.h"
#include "heroes/smithy/Forging.h"
#include "heroes/smithy/SlotMaterial.h"
#include "heroes/smithy/SuccessRate.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/Rules.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/SkeletonObject.h"
#include "ui/motion/PointFly.h"
#include "ui/popups/PopupBlock.h"

using enum TutorialAction::Id;

namespace {

bool IsFinished(const ItemWeapon& weapon) { return weapon.m_Level >= weapon.m_MaxLevel; }

// Others see the level among what the player wears.
void RaiseWorn(const ItemWeapon& weapon) {
  const auto& user = GameContext::Instance().mUser;
  // The list holds pairs of weapon id and level, hence the step of two, and an odd last entry is
  // skipped. With weapon 9 now at level 6, {7, 3, 9, 5} becomes {7, 3, 9, 6}. The changed copy is
  // then assigned back as a whole.
  List<std::int32_t> worn = *user->weaponEquip;
  for (int i = 0; i + 1 < Size(worn); i += 2)
    if (worn[i] == weapon.m_Id) worn[i + 1] = weapon.m_Level;
  user->weaponEquip = worn;
}

}  // namespace

Ref<PopupWeaponUpgrade> PopupWeaponUpgrade::ShowUp() {
  const auto popup = OpenPopup<PopupWeaponUpgrade>("Smithy/Prefabs/PopupWeaponUpgrade");
  if (popup) popup->Fill();
  return popup;
}

void PopupWeaponUpgrade::OnStart() {
  GuidedPopup::OnStart();
  if (TutorialManager::Instance().IsAt(ACT_UP_WEAPON_CLICK_BUTTON_UP_WEAPON)) DoneTutorialAction();
}

List<Ptr<ItemWeapon>> PopupWeaponUpgrade::Offered() {
  return PlayerInventory::Instance().GetListWeapon();
}

Ptr<ItemWeapon> PopupWeaponUpgrade::Held(int key) const {
  return PlayerInventory::Instance().GetItemWeapon(key);
}

std::string_view PopupWeaponUpgrade::ObstacleTo(const ItemWeapon& weapon) const {
  return IsFinished(weapon) ? "MSG_EQUIP_HAS_REACHED_MAX_LEVEL" : "";
}

void PopupWeaponUpgrade::Mark(ItemWeaponUI& cell, const ItemWeapon& weapon) const {
  cell.SetGoMark(IsFinished(weapon));
}

void PopupWeaponUpgrade::Clear() {
  SmithyWork::Clear();
  m_NumberXu = 0;
  gameItemMain->SetActive(false);
  gameItemMainNextLevel->SetActive(false);
  line->SetActive(false);
  for (const auto& slot : {slotItemStone, slotItemGold, slotItemCoin}) slot->ClearData();
  slotItemCoin->SetTextPerXu("0");
  successRate->Hide();
  ShowReady(skeletonReady, false);
  SetUsable(btnUpgrade, false);
}

// Levels index their lists directly, while ranks count from 1 and use rank - 1: rank 3 at level 4
// reads per[4], perXu[2] and stones[2]. HaveEntry stands before the reads in the condition, so no
// index leaves its list. A missing entry, or a rate or stone count of 0, gives no terms.
std::optional<PopupWeaponUpgrade::Terms> PopupWeaponUpgrade::TermsOf(const ItemWeapon& weapon) {
  const auto& db = DbManager::GetInstance();
  const auto& data = *db->GetSmithyUpgradeWeaponData();
  const auto& stones = db->GetSummonData()->summonStone;
  const int level = weapon.m_Level, rank = static_cast<int>(weapon.m_Rank);
  const auto stone = db->GetWeaponMapStoneByWeaponKey(weapon.m_Id);
  if (stone && HaveEntry(level, data.per, data.perGold) &&
      HaveEntry(rank - 1, data.perXu, stones) && data.per[level] > 0 && stones[rank - 1] > 0)
    return Terms{data.per[level], data.perXu[rank - 1], Rules::GoldFor(data.perGold[level], rank),
                 stone->m_StoneKey, Rules::StonesFor(stones[rank - 1], level)};
  Log::Error(Format("Nothing tells what weapon {0} takes at level {1}", weapon.m_Id, level));
  return std::nullopt;
}

// Expects a cleared popup, as Choose and ShowAgain leave it. A finished weapon or one without
// terms returns before anything is set, so nothing is chosen and the button stays off.
void PopupWeaponUpgrade::Take(const Ptr<ItemWeapon>& weapon) {
  const auto terms = IsFinished(*weapon) ? std::nullopt : TermsOf(*weapon);
  if (!terms) return;
  terms_ = *terms;
  m_ItemMain = weapon;
  SetUsable(btnUpgrade, true);
  line->SetActive(true);
  // The preview raises a clone, as AddLevel on the weapon itself would change what the player
  // owns.
  const auto next = CloneOf(weapon);
  next->AddLevel(1);
  gameItemMain->SetActive(true);
  gameItemMain->SetItemForSmithy(weapon);
  gameItemMainNextLevel->SetActive(true);
  gameItemMainNextLevel->SetItemForSmithy(next);
  constexpr int kDigits = 2;
  // A new number of coins changes the rate but not the gold or stones, so the callback redraws
  // only the rate. Two digits keep small shares visible: 3 coins at 0.25 each show as 0.75.
  slotItemCoin->OfferCoins(
      terms_.perXu,
      [this](std::int64_t number) {
        m_NumberXu = number;
        ShowRate();
      },
      kDigits);
  ShowRate();
  ShowCosts();
}

// ShowAgain also calls this when another weapon has stayed chosen, since the finished work may
// have used up gold or stones that this one needs too. Both slots are counted anew, and the ready
// sign needs enough in each.
void PopupWeaponUpgrade::ShowCosts() {
  slotItemGold->ShowNeed(static_cast<int>(ItemKey::GOLD), terms_.gold);
  slotItemStone->ShowNeed(terms_.stone, terms_.stones);
  ShowReady(skeletonReady, slotItemGold->GetSLotIsRelease() && slotItemStone->GetSLotIsRelease());
}

// Reads the chosen weapon and its terms, so Take sets both before calling it. At 0.5 per coin, 20
// coins add 10 per cent.
void PopupWeaponUpgrade::ShowRate() {
  successRate->Show(terms_.rate, terms_.perXu * static_cast<float>(m_NumberXu),
                    m_ItemMain->m_BlessNum, Rules::TriesFor(terms_.rate));
}

// The level isn't touched here: it rises only when the answer reports a success.
void PopupWeaponUpgrade::ButtonUpgrade() {
  if (!m_ItemMain) return Toast::Tell("MSG_LETS_SELECT_WEAPON_NEED_UPGRADE");
  PopupBlock::ShowUp(2);
  m_DataSender->SmithyUpLevel(m_ItemMain->m_Id, m_NumberXu);
}

void PopupWeaponUpgrade::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  if (service == IAction::SMITHY_UP_LEVEL) OnUpgraded(Parse<ListCommonVector>(data).aVector);
}

// What was paid; whether it has succeeded, and the failures since the last success.
void PopupWeaponUpgrade::OnUpgraded(const List<CommonVector>& rows) {
  if (!m_DataSender->Asked()) return;  // it has come twice
  // The id is taken from the request as long as there is one, because the weapon chosen now may be
  // another than the one the answer is about.
  const int id = AskedKey(0);
  const bool isSuccess = rows[1].aLong[0] == 1;
  const auto weapon = Held(id);
  // With {0, 3} in rows[1] the try has failed, the level stays and the weapon has 3 failures in a
  // row; a first value of 1 raises it by one level.
  PlayerInventory::Instance().UpdateBlessToWeapon(id, Int32(rows[1].aLong[1]));
  if (isSuccess) {
    weapon->AddLevel(1);
    // Has to follow AddLevel, as it copies the weapon's new level into the worn list.
    RaiseWorn(*weapon);
  }
  BonusModel::ParseBonusReceived(rows[0].aLong, true);
  const auto tellGains = [this, weapon] {
    Utils::ShowPointFlyUpLocal(weapon->GetDescUpgrade(), prefabPointFly, *tfStartPoint);
  };
  // The inventory is already up to date here, while the grid and the costs are refreshed by the
  // last callback. A failure passes no action for the gains, as there are none to tell.
  forging->Play(isSuccess, isSuccess ? Forging::Action(tellGains) : nullptr, 1, [this, id] {
    ShowAgain(id);
    if (TutorialManager::Instance().IsAt(ACT_UP_WEAPON_UP_WEAPON)) DoneTutorialAction();
  });
}

// ---- Lessons

Ptr<ItemWeapon> PopupWeaponUpgrade::FirstToRise() const {
  return First(Things(), [](const ItemWeapon& weapon) { return !IsFinished(weapon); });
}

Ref<Button> PopupWeaponUpgrade::TargetOf(int step) {
  switch (step) {
    case ACT_UP_WEAPON_CLICK_WEAPON: {
      const GameObject* cell = gridPoolItem->getCellObject(gridPoolItem->getIndex(FirstToRise()));
      if (!cell) return nullptr;
      // Keeps the target cell in place while the tutorial points at it; OnTargetClicked lets the
      // grid scroll again.
      gridPoolItem->getScrollRect()->vertical = false;
      return cell->GetComponent<Button>();
    }
    case ACT_UP_WEAPON_UP_WEAPON:
      TutorialManager::Instance()._mIsTutRunFromRelog = false;
      return btnUpgrade;
    case ACT_UP_WEAPON_CLOSE_POPUP:
      return buttonClose;
    default:
      return nullptr;
  }
}

// Only the choice of a weapon finishes its step right here. The closing step waits until the popup
// is closed, and the upgrade step ends in the last callback of OnUpgraded.
void PopupWeaponUpgrade::OnTargetClicked(int step) {
  if (step == ACT_UP_WEAPON_CLOSE_POPUP) return FinishStepWhenClosed();
  if (step == ACT_UP_WEAPON_UP_WEAPON) return;  // until its end has been seen
  gridPoolItem->getScrollRect()->vertical = true;
  // These cells tell short taps from long ones, and hear no click.
  if (!m_ItemMain) Choose(FirstToRise());
  DoneTutorialAction();
}

DESCRIBE_CLASS(PopupWeaponUpgrade)
const bool isPopupWeaponUpgradeKnown =
    Screens::PopupWeaponUpgrade.LeadsTo(&PopupWeaponUpgrade::ShowUp);
