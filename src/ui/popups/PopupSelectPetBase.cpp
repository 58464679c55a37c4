/*
 * Fills a grid with the player's pets of one kind and keeps an info box in step with the picked
 * one. ShowPets loads the list, SetDataPreview marks the pick in the shared pet models and fills
 * the box, and each reload lets the visible cells read those marks again. A tap on a cell goes to
 * OnClickPet, which derived classes supply.
 */
#include "ui/popups/PopupSelectPetBase.h"

#include "base/LanguagesHelper.h"
#include "model/PlayerInventory.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/items/CellMonsterAndPet.h"
#include "ui/items/ItemLooks.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/Toast.h"

void PopupSelectPetBase::OnCreate() {
  BasePopup::OnCreate();
  m_GridPoolUIPetAndMonster->howToUseCellData<CellMonsterAndPet, PetModel>(
      [this](CellMonsterAndPet& cell, const Ptr<PetModel>& pet) {
        cell.SetData(Make<PetInfo>(pet, true), m_Type, TypeShowPopupAnimalInfo::PREVIEW);
        cell.SetSelected(pet->m_Selected);
        cell.SetHealthy(pet->m_HP <= 0);
        cell.SetClickCbViewInfo([this](const auto& info) { OnClickPet(info->m_PetModel); });
        cell.SetClickLongCallback([](const auto& info) {
          Screens::PopupMonsterAndPetInfo(info, TypeShowPopupAnimalInfo::PREVIEW);
        });
      });
}

void PopupSelectPetBase::ShowPets(PetType type, std::int32_t picked) {
  const auto& inventory = PlayerInventory::Instance();
  m_Type = type;
  // The list must be loaded before the preview, which sets the marks on its pets. The adapter
  // comes last, so new cells are built from finished marks.
  m_LstPetFilled = inventory.GetListPetModelByType(static_cast<int>(type));
  SetDataPreview(inventory.GetPetModelByIdAndType(picked, static_cast<int>(type)));
  m_GridPoolUIPetAndMonster->setAdapter(Utils::GenListObject(m_LstPetFilled));
}

void PopupSelectPetBase::SetDataPreview(const Ptr<PetModel>& pet) {
  // A null pet means that nothing is picked. The call is virtual, so the derived class's reset
  // runs.
  if (!pet) return ResetDataPreview();
  m_GoBoxInfo->SetActive(true);
  m_PanelSkillDesc->SetActive(false);
  m_PetSelected = pet;
  m_IsShowSkillDesc = false;
  m_SliderHealth->SetValue(PartOf(pet->m_HP, pet->m_MaxHP));
  m_TextSliderValue->SetText(Format("{0}/{1}", pet->m_HP, pet->m_MaxHP));
  m_TextPoint->SetText((pet->m_ItemDesc.empty() ? Label("LBL_POINT_BASE") + ":" : pet->m_ItemDesc) +
                       "\n" + Trim(pet->GetPointDesc(pet->m_NumStar)));
  m_ItemPetUI->SetActive(true);
  m_ItemPetUI->SetData(pet);
  // Compares ids, not pointers, so the mark is right even if the pick is another object for the
  // same pet. It also clears the previous mark.
  for (const auto& one : m_LstPetFilled) one->m_Selected = one->m_Id == pet->m_Id;
  m_GridPoolUIPetAndMonster->reloadDataToVisibleCell();
}

// Pure virtual in the class, yet it has a body: an override can call it by its qualified name for
// the common part.
void PopupSelectPetBase::ResetDataPreview() {
  m_PetSelected = nullptr;
  m_IsShowSkillDesc = false;
  m_GoBoxInfo->SetActive(false);
  m_ItemPetUI->SetActive(false);
  m_PanelSkillDesc->SetActive(false);
  for (const auto& pet : m_LstPetFilled) pet->m_Selected = false;
  m_GridPoolUIPetAndMonster->reloadDataToVisibleCell();
}

void PopupSelectPetBase::OnClickShowSkillDesc() {
  m_IsShowSkillDesc = !m_IsShowSkillDesc;
  m_PanelSkillDesc->SetActive(m_IsShowSkillDesc);
  if (m_IsShowSkillDesc) m_TextSkillDesc->SetText(m_PetSelected->m_SkillDesc());
}

bool PopupSelectPetBase::NeedsCare(const PetModel& pet) {
  // A pet with 1 health passes silently; one with 0 gets the toast and true, which tells the
  // caller to stop.
  if (pet.m_HP > 0) return false;
  Toast::Tell(pet.m_PetType == PetType::ANIMAL ? "MSG_NEED_TAKE_CARE_PET"
                                               : "MSG_NEED_TAKE_CARE_MONSTER");
  return true;
}

DESCRIBE_CLASS(PopupSelectPetBase)
