/*
 * Lets the player pick a pet in a preview, or clear the choice, and sends it on OK.
 */
#include "heroes/bag/PopupSelectPet.h"

#include "model/PetModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"

Ref<PopupSelectPet> PopupSelectPet::ShowUp(const List<std::int32_t>& petInfo) {
  const auto popup = OpenPopup<PopupSelectPet>("Bag/Prefabs/PopupSelectPet");
  if (popup) popup->ShowPets(PetType::ANIMAL, Utils::GetListValue(petInfo, 0));
  return popup;
}

void PopupSelectPet::OnClickPet(const Ptr<PetModel>& pet) {
  // A second tap takes the choice back. A pet that needs care is not chosen.
  if (pet->m_Selected)
    ResetDataPreview();
  else if (!NeedsCare(*pet))
    SetDataPreview(pet);
}

void PopupSelectPet::OnClickOK() {
  ClosePopup();
  // Id 0 means that no pet goes along.
  m_DataSender->PetSelect(m_PetSelected ? m_PetSelected->m_Id : 0);
}

DESCRIBE_CLASS(PopupSelectPet)
