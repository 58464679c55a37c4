/*
 * Shows the health of one pet or monster and leads to the popup that feeds it. SetData must come
 * before a click, since OnClickUpHealth and ShowAgain work on the PetInfo that it keeps.
 */
#include "farm/pets/PanelMonsterAndPetHealth.h"

#include "base/LanguagesHelper.h"
#include "farm/pets/PopupTakeCare.h"
#include "model/PlayerInventory.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/Toast.h"

void PanelMonsterAndPetHealth::SetData(const Ptr<PetInfo>& info) {
  m_PetInfo = info;
  const PetModel& pet = *info->m_PetModel;
  SetActiveBoxSlider(true);
  m_Slider->SetValue(PartOf(pet.m_HP, pet.m_MaxHP));
  m_TextSlider->SetText(Format("{0}/{1}", pet.m_HP, pet.m_MaxHP));
  m_GoNotiTakeCare->SetActive(pet.m_HP < pet.m_MaxHP);
  m_TextDesc->SetText((pet.m_ItemDesc.empty() ? "" : pet.m_ItemDesc + "\n") +
                      Label("LBL_POINT_BASE") + ":\n" + pet.GetPointDesc(pet.m_NumStar));
}

void PanelMonsterAndPetHealth::OnClickUpHealth() {
  const PetModel& pet = *m_PetInfo->m_PetModel;
  // At full health, such as 50 of 50, only a message appears and no popup is opened.
  if (pet.m_HP >= pet.m_MaxHP) {
    Toast::Tell(pet.m_PetType == PetType::MONSTER ? "MSG_MONSTER_ARE_STILL_HEALTHY"
                                                  : "MSG_PET_ARE_STILL_HEALTHY");
  } else if (const auto popup = PopupTakeCare::ShowUp(m_PetInfo)) {
    popup->closeDoneCB = WhileAlive(this, &PanelMonsterAndPetHealth::ShowAgain);
  }
}

void PanelMonsterAndPetHealth::ShowAgain() {
  const PetModel& shown = *m_PetInfo->m_PetModel;
  // The model is looked up again by id and type, so that the panel shows what the inventory holds
  // now; if it holds none, the old one stays. m_CbFed is called after each closing, whether or not
  // anything was fed.
  if (const auto held = PlayerInventory::Instance().GetPetModelByIdAndType(
          shown.m_Id, static_cast<int>(shown.m_PetType)))
    m_PetInfo->m_PetModel = held;
  SetData(m_PetInfo);
  CallCopy(m_CbFed);
}

DESCRIBE_CLASS(PanelMonsterAndPetHealth)
