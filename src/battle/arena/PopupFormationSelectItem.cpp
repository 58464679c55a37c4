/*
 * Lets the player fill a place of a team with a hero and weapons, or choose the team's pet or
 * monster. The two sides keep their changes differently. Heroes and weapons are picked in a copy
 * of the team, which OnClickSave hands to the formation panel, so closing without saving drops
 * them. Pets and monsters go straight into the panel's own team and are redrawn at once. Each
 * ShowUp switches on its own side of the window. TargetOf and OnTargetClicked lead the tutorial
 * through it.
 */
#include "battle/arena/PopupFormationSelectItem.h"

#include <algorithm>

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "battle/arena/TeamSlots.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/CellMonsterAndPet.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/Toast.h"

using enum TutorialAction::Id;

namespace {

constexpr float kSmallCell = 0.85f;

// Null when the list has no cell object for that index, so a tutorial step may find no button.
Ref<Button> ButtonOfCell(const ZURAZevo::UIPool::BasePoolGroup& list, int index) {
  const GameObject* cell = list.getCellObject(index);
  return cell ? cell->GetComponent<Button>() : nullptr;
}

}  // namespace

// ---- Hero and weapons

void PanelFormationSelectWeaponAndHero::OnCreate() {
  m_TabManager->m_Listener = this;
  m_TabManager->SetTabActive(m_IndexSlotWeapon);
  // A tap on a weapon slot is passed on as a tab click; OnTabActive notes the slot that the next
  // pick goes into.
  for (const auto& slot : m_LstSlotWeapon)
    slot->SetSelectCb(WhileAlive(m_TabManager.Get(), &TabManager::OnTabClick));
  m_GridWeapon->howToUseCellData<ItemWeaponUI, ItemWeapon>(
      [this](ItemWeaponUI& cell, const Ptr<ItemWeapon>& weapon) {
        cell.SetItem(weapon);
        cell.SetScale(kSmallCell);
        // Lock and mark are worked out from the working copy when the cell is drawn, so a change
        // of the team shows only after the visible cells are reloaded.
        cell.SetLock(m_FormationSetTeam.IsWeaponInAnotherCell(weapon->m_Id, m_IndexCell));
        cell.SetSelected(m_FormationSetTeam.IsWeaponInThisCell(weapon->m_Id, m_IndexCell));
        cell.SetClickCallback([this](const auto& picked) { PickWeapon(*picked); });
        cell.SetClickLongCallback([](const auto& held) {
          Screens::PopupUpgradeWeapon(held, PopupWeaponUpgradeMode::MODE_VIEW);
        });
      });
  m_ListHero->howToUseCellData<ItemHeroUI, HeroModel>(
      [this](ItemHeroUI& cell, const Ptr<HeroModel>& hero) {
        cell.SetItemHero(hero);
        cell.SetScale(kSmallCell);
        // A hero in any place is locked, this place included, which matches the refusal in
        // PickHero.
        cell.SetLock(m_FormationSetTeam.GetIndexTeamByHeroId(hero->m_HeroId) >= 0);
        cell.SetClickCallback([this](const auto& picked) { PickHero(*picked); });
      });
  m_SelectedHero->SetClickCallback([this](const auto&) { OnClickSelectedHero(); });
}

void PanelFormationSelectWeaponAndHero::LoadListItem(const TeamFormation& team, int index) {
  auto& inventory = PlayerInventory::Instance();
  // Picks change this copy only. Team and place are set before the drawing below, since the cells
  // ask for both.
  m_FormationSetTeam = team.Clone();
  m_IndexCell = index;
  for (int i = 0; i < Size(m_LstSlotWeapon); ++i) ShowWeapon(i);
  ShowHero();
  m_GridWeapon->setAdapter(Utils::GenListObject(inventory.GetListWeapon()));
  m_ListHero->setAdapter(Utils::GenListObject(inventory.GetListHeroModel()));
}

void PanelFormationSelectWeaponAndHero::OnTabActive(int, int slot) { m_IndexSlotWeapon = slot; }

void PanelFormationSelectWeaponAndHero::ShowWeapon(int slot) {
  m_LstSlotWeapon[slot]->SetWeapon(Place().m_LstWeaponId[slot], slot, SlotSetItem::kHeld);
}

void PanelFormationSelectWeaponAndHero::ShowHero() {
  const auto hero = PlayerInventory::Instance().GetHeroModel(Place().m_HeroId);
  m_SelectedHero->SetActive(hero != nullptr);
  if (hero) m_SelectedHero->SetItemHero(hero);
}

// Without a hero no weapon is taken, and a weapon of another place stays there. One that is
// already here is taken out again; any other goes into the current slot, over what was in it.
void PanelFormationSelectWeaponAndHero::PickWeapon(const ItemWeapon& weapon) {
  if (Place().m_HeroId <= 0) return Toast::Tell("MSG_SELECT_HERO_FIRST");
  if (m_FormationSetTeam.IsWeaponInAnotherCell(weapon.m_Id, m_IndexCell))
    return Toast::Tell("MSG_WEAPON_IN_ANOTHER_SLOT");
  if (m_FormationSetTeam.IsWeaponInThisCell(weapon.m_Id, m_IndexCell)) {
    ShowWeapon(m_FormationSetTeam.GetIndexSlotAndRemoveWeapon(weapon.m_Id));
  } else {
    auto& weapons = Place().m_LstWeaponId;
    weapons[m_IndexSlotWeapon] = weapon.m_Id;
    ShowWeapon(m_IndexSlotWeapon);
    // Moves on to the first free slot, counted from the start: with 5, 0, 0 a pick of 7 into slot
    // 1 gives 5, 7, 0, and slot 2 is next. With none free the slot stays, and the next new pick
    // replaces its weapon.
    const auto free = std::ranges::find_if(weapons, [](int id) { return id < 1; });
    if (free != weapons.end()) m_IndexSlotWeapon = static_cast<int>(free - weapons.begin());
    m_TabManager->SetTabActive(m_IndexSlotWeapon);
  }
  m_GridWeapon->reloadDataToVisibleCell();
}

void PanelFormationSelectWeaponAndHero::PickHero(const HeroModel& hero) {
  if (m_FormationSetTeam.GetIndexTeamByHeroId(hero.m_HeroId) >= 0)
    return Toast::Tell("MSG_HERO_IN_SLOT");
  // Replaces the hero who was here and leaves the weapons where they are.
  Place().m_HeroId = hero.m_HeroId;
  ShowHero();
  // Two locks may have changed: the former hero is free again and the new one is taken.
  m_ListHero->reloadDataVisibleCellByType(TypeReloadPool::HERO);
}

// The weapons stay until the team is drawn again without a hero there.
void PanelFormationSelectWeaponAndHero::OnClickSelectedHero() {
  Place().m_HeroId = 0;
  ShowHero();
  m_ListHero->reloadDataVisibleCellByType(TypeReloadPool::HERO);
}

Ref<Button> PanelFormationSelectWeaponAndHero::GetBtnFirstHero() const {
  return ButtonOfCell(*m_ListHero, 0);
}
Ref<Button> PanelFormationSelectWeaponAndHero::GetBtnWeapon(int index) const {
  return ButtonOfCell(*m_GridWeapon, index);
}

// ---- Pet or monster

// It is a part of its window, no popup of its own.
void PanelFormationSelectPetAndMonster::OnCreate() {
  PopupSelectPetBase::OnCreate();
  // Done after the base's OnCreate, so that an entry made there is removed as well.
  std::erase(Game::Instance().popupActive, Ref<BasePopup>(this));
}

void PanelFormationSelectPetAndMonster::SetData(PanelFormation& panel, PetType type) {
  // This points to the live panel and is no copy, so the panel has to outlive the use of this
  // side.
  m_FormationSetTeam = &panel;
  m_GoBtnSkill->SetActive(type == PetType::ANIMAL);
  const TeamFormation& team = panel.GetTeamFormation();
  ShowPets(type, type == PetType::ANIMAL ? team.m_PetId : team.m_MonsterId);
}

void PanelFormationSelectPetAndMonster::OnClickPet(const Ptr<PetModel>& pet) {
  // A pet that NeedsCare holds back changes neither the preview nor the team.
  if (NeedsCare(*pet)) return;
  SetDataPreview(pet);
  Take(pet->m_Id);
}

void PanelFormationSelectPetAndMonster::ResetDataPreview() {
  PopupSelectPetBase::ResetDataPreview();
  // An id of 0 stands for no companion; the panel's ShowCompanion then hides the figure.
  Take(0);
}

void PanelFormationSelectPetAndMonster::Take(int id) {
  TeamFormation& team = m_FormationSetTeam->GetTeamFormation();
  (m_Type == PetType::ANIMAL ? team.m_PetId : team.m_MonsterId) = id;
  m_FormationSetTeam->UpdateUIPetAndMonster();
}

Ref<Button> PanelFormationSelectPetAndMonster::GetFirstCellPetOrMonster() const {
  return ButtonOfCell(*m_GridPoolUIPetAndMonster, 0);
}

// ---- The window

Ref<PopupFormationSelectItem> PopupFormationSelectItem::Open(PanelFormation& panel,
                                                             std::string_view title) {
  const auto popup =
      OpenPopup<PopupFormationSelectItem>("Formation/Prefabs/PopupFormationSelectItem");
  if (!popup) return nullptr;
  popup->panel_ = &panel;
  popup->m_TextTitle->SetText(Label(title));
  const auto& tutorial = TutorialManager::Instance();
  // Opening the window is itself what these steps ask for, so they are done here.
  if (tutorial.IsAt(ACT_UNLOCK_ARENA_SHOW_FORMATION_SELECT) ||
      tutorial.IsAt(ACT_UNLOCK_ARENA_SHOW_SELECT_PET) ||
      tutorial.IsAt(ACT_UNLOCK_ARENA_SHOW_SELECT_MONSTER))
    DoneTutorialAction();
  return popup;
}

Ref<PopupFormationSelectItem> PopupFormationSelectItem::ShowUp(PanelFormation& panel, int index) {
  const auto popup = Open(panel, "LBL_SELECT_HERO_AND_WEAPON");
  if (!popup) return nullptr;
  popup->m_PanelWeaponAndHero->SetActive(true);
  popup->m_PanelWeaponAndHero->LoadListItem(panel.GetTeamFormation(), index);
  return popup;
}

Ref<PopupFormationSelectItem> PopupFormationSelectItem::ShowUp(PanelFormation& panel,
                                                               PetType type) {
  const auto popup = Open(panel, type == PetType::ANIMAL ? "LBL_SELECT_PET" : "LBL_SELECT_MONSTER");
  if (!popup) return nullptr;
  popup->m_PanelPetAndMonster->SetActive(true);
  popup->m_PanelPetAndMonster->SetData(panel, type);
  return popup;
}

void PopupFormationSelectItem::OnClickSave() {
  // SetData redraws the panel from the picked team, and a place left without a hero loses its
  // weapons there.
  if (panel_) panel_->SetData(m_PanelWeaponAndHero->GetTeam());
  ClosePopup();
}

Ref<Button> PopupFormationSelectItem::TargetOf(int step) {
  switch (step) {
    case ACT_UNLOCK_ARENA_PICK_HERO:
      return m_PanelWeaponAndHero->GetBtnFirstHero();
    case ACT_UNLOCK_ARENA_PICK_WEAPON_1:
    case ACT_UNLOCK_ARENA_PICK_WEAPON_2:
    case ACT_UNLOCK_ARENA_PICK_WEAPON_3:
      // The index is counted from the first step's id, so the three ids must follow one another:
      // the second step gives 1, the second weapon in the grid.
      return m_PanelWeaponAndHero->GetBtnWeapon(step - ACT_UNLOCK_ARENA_PICK_WEAPON_1);
    case ACT_UNLOCK_ARENA_CLICK_SAVE_FORMATION_SELECT:
      return m_PanelWeaponAndHero->GetBtnClose();
    case ACT_UNLOCK_ARENA_PICK_PET:
    case ACT_UNLOCK_ARENA_PICK_MONSTER:
      return m_PanelPetAndMonster->GetFirstCellPetOrMonster();
    case ACT_UNLOCK_ARENA_CLOSE_SELECT_PET:
    case ACT_UNLOCK_ARENA_CLOSE_SELECT_MONSTER:
      return m_PanelPetAndMonster->GetButtonClose();
    default:
      return nullptr;
  }
}

// Cells that tell short taps from long ones hear no click. What closes the window is done when it
// has closed.
void PopupFormationSelectItem::OnTargetClicked(int step) {
  const auto target = TargetOf(step);
  if (auto* weapon = target->GetComponent<ItemWeaponUI>())
    weapon->OnItemClick();
  else if (auto* pet = target->GetComponent<CellMonsterAndPet>())
    pet->OnClickViewInfo();
  if (IsClosing())
    closeDoneCB = &DoneTutorialAction;
  else
    DoneTutorialAction();
}

DESCRIBE_CLASS(PanelFormationSelectWeaponAndHero)
DESCRIBE_CLASS(PanelFormationSelectPetAndMonster)
DESCRIBE_CLASS(PopupFormationSelectItem)
