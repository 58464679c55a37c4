/*
 * Builds the weapons screen: the weapons worn, the combinations with their progress, and the
 * upgrade stones by rank. OnCreate teaches the two pools to fill their cells, and OnTabActive
 * gives a pool its rows when its tab opens. A click on a weapon opens PopupUpgradeWeapon, whose
 * closing leads back to ReloadItem. Answers arrive in ProcessKEvent: equipping redraws the worn
 * weapons, and a promotion also rebuilds the combinations.
 */
#include "heroes/weapons/PopupWeapon.h"

#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "heroes/PopupInfoClick.h"
#include "heroes/weapons/PopupUpgradeWeapon.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/PopupItemInfo.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/PopupShowBonusHasHero.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace {

// The rank's number picks the picture: a rank of 2 loads "faction_frame_2".
Ptr<Sprite> TitlePicture(RankType rank) {
  return Utils::LoadSpriteFromAtlas("ItemInfo",
                                    Format("faction_frame_{0}", static_cast<int>(rank)));
}

std::string StatsOf(const ComboWeaponModel& combination) {
  const auto& points = *combination.points;
  List<Ptr<PointInfoModel>> stats;
  // The list holds pairs of stat and value. A pair whose stat is not in the table is passed over.
  for (int i = 0; i + 1 < Size(points); i += 2)
    if (const auto row = DbManager::GetInstance()->pointInfos.Find(points[i])) {
      // A copy, because the value belongs to this combination and must not be written into the
      // table's own row.
      const auto& stat = stats.emplace_back(Make<PointInfoModel>(*row));
      stat->value = static_cast<float>(points[i + 1]);
    }
  return Utils::ConvertListPeToDesc(stats);
}

Ptr<ItemCellWeaponData> RowOf(const ComboWeaponModel& combination, int index) {
  const auto row = Make<ItemCellWeaponData>();
  row->id = index;
  row->name = combination.name;
  row->desc = combination.desc;
  row->descInfo = StatsOf(combination);
  for (const int id : *combination.weapons) {
    const auto& weapon = row->items.emplace_back(PlayerInventory::Instance().GetItemWeapon(id));
    // Each weapon overwrites the rank, so the last one gives the row its frame.
    row->rank = weapon->m_Rank;
    row->maxLevel += static_cast<float>(weapon->m_MaxLevel);
    // The maximum counts all weapons, the level only those owned. One owned at 10 of 20 beside one
    // not owned with a maximum of 20 gives 10 of 40, or 25 percent.
    if (weapon->m_IsHasItem) row->allLevel += static_cast<float>(weapon->m_Level);
  }
  return row;
}

// As the player holds it, or else as the table has it.
Ptr<ItemConsumable> StoneOf(int key) {
  if (const auto held = PlayerInventory::Instance().GetItemConsumModelByKey(key)) return held;
  return DbManager::GetInstance()->GetItemConsumableByTypeAndItemKey(
      static_cast<int>(ItemType::ITEM_STONE_UP_WEAPON), key);
}

}  // namespace

// ---- Rows

int ItemCellWeaponData::Percent() const {
  return static_cast<int>(RoundEven(PartOf(allLevel, maxLevel) * 100));
}

void ItemCellWeapon::SetData(const Ptr<ItemCellWeaponData>& combination) {
  data = combination;
  m_TextName->SetText(data->name);
  m_ImgFrame->SetSprite(TitlePicture(data->rank));
  m_Slider->SetData(PartOf(data->allLevel, data->maxLevel), Decimal(data->Percent()) + "%");
  for (int i = 0; i < Size(m_ListItem); ++i) {
    // A cell is filled again for other rows, so places beyond this row's weapons are hidden: three
    // weapons in five places leave the last two dark.
    m_ListItem[i]->SetActive(i < Size(data->items));
    if (i >= Size(data->items)) continue;
    m_ListItem[i]->SetItem(data->items[i]);
    m_ListItem[i]->SetClickCallback([this](const auto& weapon) { Open(weapon); });
  }
  // Effects left by the row shown before are removed first; otherwise they would pile up or stay
  // on an unfinished one.
  m_TfEff->ClearChildren();
  if (data->Percent() >= 100) Instantiate(m_GoParticle, m_TfEff.Get());
}

// By the time it closes the cell may show another row.
void ItemCellWeapon::Open(const Ptr<ItemWeapon>& weapon) const {
  const auto popup = PopupUpgradeWeapon::ShowUp(weapon, PopupWeaponUpgradeMode::MODE_UPGRADE);
  if (popup) popup->closeDoneCB = [closed = itemCb, row = data->id] { CallCopy(closed, row); };
}

void ItemCellWeapon::ButtonInfoClick() {
  PopupInfoClick::ShowUp(*m_Button, data->name, data->desc, data->descInfo);
}

void CellStoneUpWeapon::SetData(const Ptr<ItemCellStoneUpWeaponData>& group) {
  const auto& stones = group->m_LstItemConsu;
  for (int i = 0; i < Size(m_LstItemConsumable); ++i) {
    const auto& cell = m_LstItemConsumable[i];
    const auto stone = SharedUtils::GetListValue(stones, i);
    cell->SetItem(stone);
    // Stones of which the player has none are still shown, but dark.
    cell->SetDark(stone && stone->m_Number <= 0);
    cell->SetClickCallback([](const auto& clicked) { PopupItemInfo::ShowUp(clicked); });
  }
  // The first stone gives its rank to the picture and title of the whole group.
  const RankType rank = stones[0]->m_Rank;
  m_CellTitleImg->SetSprite(TitlePicture(rank));
  m_TextTitle->SetText(Label("LBL_STONE_UPGRADE") + " " +
                       Utils::GetRankName(static_cast<int>(rank)));
}

// ---- The screen

Ref<PopupWeapon> PopupWeapon::ShowUp() {
  return OpenPopup<PopupWeapon>("Reduzivi/Prefabs/PopupWeapon");
}

void PopupWeapon::OnCreate() {
  GuidedPopup::OnCreate();
  m_VerPool->howToUseCellData<ItemCellWeapon, ItemCellWeaponData>(
      [this](ItemCellWeapon& cell, const Ptr<ItemCellWeaponData>& row) {
        cell.SetData(row);
        // The callback travels on into the weapon's popup, so it asks whether this screen is still
        // there when that popup closes.
        cell.itemCb = [screen = Ref(this)](int index) {
          if (!screen) return;
          // Remembered so that ShowPromoted can scroll back to this row.
          screen->m_CurrIndexCell = index;
          screen->ReloadItem();
        };
      });
  m_VerPoolStone->howToUseCellData<CellStoneUpWeapon, ItemCellStoneUpWeaponData>(
      [](CellStoneUpWeapon& cell, const auto& group) { cell.SetData(group); });
}

void PopupWeapon::OnStart() {
  GuidedPopup::OnStart();
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(TAB_WEAPON);
  // Called directly, so that the first tab is filled whether or not SetTabActive reports it.
  OnTabActive(0, TAB_WEAPON);
  if (TutorialManager::Instance().IsAt(ACT_HOME_TO_WEAPON)) DoneTutorialAction();
}

void PopupWeapon::OnTabActive(int, int buttonTabId) {
  m_GoPanelWeapon->SetActive(buttonTabId == TAB_WEAPON);
  m_GoPanelUpgradeStone->SetActive(buttonTabId == TAB_UPGRADE_STONE);
  // Only the tab that opens is filled, so its rows reflect what the player holds at that moment.
  if (buttonTabId == TAB_WEAPON) {
    m_TextTitle->SetText(Label("LBL_WEAPON"));
    UpdateWeponEquid();
    ShowCombinations();
  } else if (buttonTabId == TAB_UPGRADE_STONE) {
    m_TextTitle->SetText(Label("LBL_STONE_UPGRADE"));
    ShowStones();
  }
}

void PopupWeapon::ReloadItem() {
  UpdateWeponEquid();
  m_VerPool->reloadDataToVisibleCell();
}

void PopupWeapon::UpdateWeponEquid() {
  const auto worn = PlayerInventory::Instance().GetListWeaponEquip();
  for (int i = 0; i < Size(m_ListItem); ++i) {
    m_ListItem[i]->SetItemForSmithy(SharedUtils::GetListValue(worn, i));
    m_ListItem[i]->SetClickCallback([this](const auto& weapon) {
      // MODE_VIEW makes the popup hide its bottom panel for weapons opened from here.
      const auto popup = PopupUpgradeWeapon::ShowUp(weapon, PopupWeaponUpgradeMode::MODE_VIEW);
      if (popup) popup->closeDoneCB = WhileAlive(this, &PopupWeapon::ReloadItem);
    });
  }
}

void PopupWeapon::ShowCombinations() {
  List<Ptr<ItemCellWeaponData>> rows;
  // The size before the push is the new row's index, starting at 0. ShowPromoted relies on it to
  // find the row again.
  for (const auto& combination : DbManager::GetInstance()->listComboWeapon)
    rows.push_back(RowOf(*combination, Size(rows)));
  m_VerPool->setAdapter(Utils::GenListObject(rows));
}

void PopupWeapon::ShowStones() {
  constexpr int kFirst = 40, kBehindLast = 70, kOfARank = 5;  // keys
  List<Ptr<ItemCellStoneUpWeaponData>> groups;
  for (int key = kFirst; key < kBehindLast; ++key) {
    // Keys 40 to 69 make six groups of five: key 47 falls into the second, which starts at 45. The
    // group is made before the stone is looked up, so a stone not found does not shift the later
    // groups.
    if ((key - kFirst) % kOfARank == 0) groups.push_back(Make<ItemCellStoneUpWeaponData>());
    if (const auto stone = StoneOf(key)) groups.back()->m_LstItemConsu.push_back(stone);
  }
  m_VerPoolStone->setAdapter(Utils::GenListObject(groups));
}

// ---- Answers

void PopupWeapon::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::PROMOTE_WEAPON:
    case IAction::AUTO_PROMOTE:
      return ShowPromoted(BonusModel::ParseBonusReceived(Parse<CommonVector>(data).aLong, true));
    case IAction::EQUIP_WEAPON:
      return TakeEquipped(Parse<ListCommonVector>(data).aVector);
  }
}

void PopupWeapon::ShowPromoted(const Ptr<BonusModel>& reward) {
  // Heroes among the rewards need the popup that can show them.
  if (reward->m_LstBonusHero.empty())
    PopupShowBonus::ShowUp(reward, true);
  else
    PopupShowBonusHasHero::ShowUp(reward, true);
  UpdateWeponEquid();
  // RowOf works out its sums once per row, so new levels need new rows. The scrolling comes after,
  // as it needs them in place.
  ShowCombinations();
  m_VerPool->scrollTo(m_CurrIndexCell, 0);
}

void PopupWeapon::TakeEquipped(const List<CommonVector>& rows) {
  const auto& user = GameContext::Instance().mUser;
  // The first row carries the worn weapons and the message, the second the player's points. Both
  // are stored before the cells are redrawn.
  user->weaponEquip = SharedUtils::ConvertListLongToInt(rows[0].aLong);
  user->SetPoint(rows[1]);
  UpdateWeponEquid();
  Toast::ShowUp(rows[0].aString[0]);
}

// ---- Lessons

Ref<ItemWeaponUI> PopupWeapon::TaughtWeapon() const {
  // Rows count from 0, so this is the second one. If the pool has no cell for it, there is no
  // weapon to point at.
  constexpr int kSecondRank = 1;
  const GameObject* row = m_VerPool->getCellObject(kSecondRank);
  return row ? Ref(row->GetComponent<ItemCellWeapon>())->GetItemWeaponUyByIndex(0) : nullptr;
}

Ref<Button> PopupWeapon::TargetOf(int step) {
  if (step == ACT_USE_WEAPON_CLOSE_POPUP) return m_ButtonClose;
  const auto weapon = step == ACT_USE_WEAPON_PICK_ITEM_WEAPON ? TaughtWeapon() : nullptr;
  if (!weapon) return nullptr;
  // Scrolling is locked so that the taught weapon stays where the lesson points; OnTargetClicked
  // unlocks it. Without a weapon the method has returned already, and the list stays free.
  m_VerPool->getScrollRect()->vertical = false;
  return weapon->GetComponent<Button>();
}

void PopupWeapon::OnTargetClicked(int step) {
  // Returns before the scrolling and the weapon are touched, since they belong to the other step.
  if (step == ACT_USE_WEAPON_CLOSE_POPUP) return FinishStepWhenClosed();
  m_VerPool->getScrollRect()->vertical = true;
  TaughtWeapon()->OnItemClick();  // these cells tell short taps from long ones, and hear no click
}

DESCRIBE_CLASS(ItemCellWeapon)
DESCRIBE_CLASS(CellStoneUpWeapon)
DESCRIBE_CLASS(PopupWeapon)
const bool isPopupWeaponKnown = Screens::PopupWeapon.LeadsTo(&PopupWeapon::ShowUp);
