/*
 * Draws the heroes, weapons, pets and monsters of an arena team, for the player's own team as well
 * as an opponent's. An opponent's items are built from the tables with the level or stars given,
 * while the player's own are taken from his inventory. CellSlotSetTeam makes that choice for a
 * place and passes it down to its weapon slots as a level or as kHeld. Taps travel the other way,
 * from hero or weapon up to the cell's callback.
 */
#include "battle/arena/TeamSlots.h"

#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "model/PetInfo.h"
#include "model/PlayerInventory.h"
#include "model/TeamFormation.h"
#include "shell/Screens.h"
#include "ui/items/ItemLooks.h"
#include "ui/items/ItemPictures.h"

namespace {

Ptr<ItemWeapon> WeaponOf(int id, int level) {
  if (id <= 0) return nullptr;
  const auto weapon = level == SlotSetItem::kHeld ? PlayerInventory::Instance().GetItemWeapon1(id)
                                                  : Make<ItemWeapon>(id, level);
  // An empty item becomes null as well, so SetWeapon needs just one test to hide the slot.
  return IsEmptyItem(*weapon) ? nullptr : weapon;
}

Ptr<PetModel> PetOf(int id, PetType type, int stars) {
  if (id <= 0) return nullptr;
  if (stars == SlotSetItem::kHeld)
    return PlayerInventory::Instance().GetPetModelByIdAndType(id, static_cast<int>(type));
  const auto db = DbManager::GetInstance();
  const auto enemy = type == PetType::MONSTER ? db->GetEnemyById(id) : nullptr;
  // A monster is converted from its enemy record, while an animal is cloned because its stars are
  // written below and the table's record must keep its own.
  const auto pet = enemy                     ? enemy->ParseToPetModel()
                   : type == PetType::ANIMAL ? CloneOf(db->GetPetById(id))
                                             : nullptr;
  if (!pet) return nullptr;
  pet->m_NumStar = stars;
  return pet;
}

}  // namespace

Ptr<HeroModel> HeroOfTeam(int id, bool isOpponent) {
  if (id <= 0) return nullptr;
  return isOpponent ? DbManager::GetInstance()->GetHeroModelById(id)
                    : PlayerInventory::Instance().GetHeroModel(id);
}

void ArenaSlotHeroHead::SetData(const Ptr<HeroModel>& hero) {
  SetActive(hero != nullptr);
  if (hero) iconHead->SetSprite(ItemPicture(hero));
}

void SlotSetItem::OnCreate() {
  const auto select = WhileAlive(this, &SlotSetItem::OnClickSelect);
  // A slot has either the weapon or the pet control, hence the two tests.
  if (itemWeaponUI) {
    itemWeaponUI->SetClickCallback([select](const auto&) { select(); });
    itemWeaponUI->SetClickLongCallback([](const auto& weapon) {
      Screens::PopupUpgradeWeapon(weapon, PopupWeaponUpgradeMode::MODE_VIEW);
    });
  }
  if (itemPetUI) {
    itemPetUI->SetClickCallback([select](const auto&) { select(); });
    itemPetUI->SetClickLongCallback([](const auto& pet) {
      Screens::PopupMonsterAndPetInfo(Make<PetInfo>(pet, true), TypeShowPopupAnimalInfo::PREVIEW);
    });
  }
}

void SlotSetItem::SetWeapon(int id, int index, int level) {
  m_IndexSlot = index;
  const auto weapon = WeaponOf(id, level);
  itemWeaponUI->SetActive(weapon != nullptr);
  if (weapon) itemWeaponUI->SetItem(weapon);
}

void SlotSetItem::SetPet(int id, PetType type, int stars) {
  const auto pet = PetOf(id, type, stars);
  itemPetUI->SetActive(pet != nullptr);
  if (pet) itemPetUI->SetData(pet);
  // Just the player's own pet can be changed, so an opponent's real star count hides the button.
  buttonSelect->SetActive(stars == kHeld);
  if (textTitle) textTitle->SetText(pet ? pet->m_NameItem : "");
}

void CellSlotSetTeam::SetData(const ArenaSetTeamData& place, int index, bool isOpponent) {
  m_IndexCell = index;
  m_SlotHero->SetData(HeroOfTeam(place.m_HeroId, isOpponent));
  // Both lists of the place need an entry for each weapon slot. For an opponent's weapon 12 at
  // level 5, WeaponOf makes that item; for the own team it gets -1 and looks up 12 in the
  // inventory.
  for (int i = 0; i < Size(m_LstSlotWeapon); ++i)
    m_LstSlotWeapon[i]->SetWeapon(place.m_LstWeaponId[i], i,
                                  isOpponent ? place.m_LstWeaponLevel[i] : SlotSetItem::kHeld);
  goBtnSelectWeapon->SetActive(!isOpponent && place.m_HeroId <= 0);
}

void CellSlotSetTeam::SetSelectCb(SlotSetItem::Callback callback) {
  m_SelectCb = std::move(callback);
  const auto select = WhileAlive(this, &CellSlotSetTeam::OnClickSelect);
  m_SlotHero->SetClickCb(select);
  // The weapon's own index is dropped: a tap on weapon 2 of cell 1 reports 1, the place.
  for (const auto& weapon : m_LstSlotWeapon) weapon->SetSelectCb([select](int) { select(); });
}

DESCRIBE_CLASS(ArenaSlotHeroHead)
DESCRIBE_CLASS(SlotSetItem)
DESCRIBE_CLASS(CellSlotSetTeam)
