/*
 * Shows pets and monsters on two tabs and turns taps in their panels into server requests or
 * further popups. ShowUp hooks up both panels before it picks the pet tab, since picking a tab
 * fills its panel. Popups opened from a panel report back through closeDoneCB, which makes that
 * panel read its data again.
 */
#include "farm/pets/PopupListMonsterAndPet.h"

#include "base/LanguagesHelper.h"
#include "farm/pets/PanelCollection.h"
#include "farm/pets/PopupMonsterAndPetInfo.h"
#include "farm/pets/PopupTakeCare.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/popups/PopupHelp.h"

Ref<PopupListMonsterAndPet> PopupListMonsterAndPet::ShowUp() {
  const auto popup = OpenPopup<PopupListMonsterAndPet>("Monster/Prefabs/PopupListMonsterAndPet");
  if (!popup) return nullptr;
  popup->Listen(*popup->m_PanelPet);
  popup->Listen(*popup->m_PanelMonster);
  popup->m_TabManager->m_Listener = popup.Get();
  popup->m_TabManager->SetTabActive(TAB_PET);
  // Fills the title and the panel at once, whatever SetTabActive itself passes on to the listener.
  popup->OnTabActive(0, TAB_PET);
  return popup;
}

void PopupListMonsterAndPet::OnTabActive(int, int buttonTabId) {
  m_CurButtonTab = buttonTabId;
  const bool isPet = buttonTabId == TAB_PET;
  m_TextTitle->SetText(Label(isPet ? "LBL_TAKE_CARE_PET" : "LBL_TAKE_CARE_MONSTER"));
  m_PanelPet->SetActive(isPet);
  m_PanelMonster->SetActive(!isPet);
  (isPet ? m_PanelPet : m_PanelMonster)->SetData(true);
}

// What was opened from a panel may have changed what the panel shows.
void PopupListMonsterAndPet::Listen(PanelCollection& panel) {
  // Copied, since the callbacks below run long after this call has returned.
  const PetType type = panel.m_PetType;
  // Each callback keeps its own copy of this helper. A popup that could not be opened is null and
  // is passed over; WhileAlive guards the reference to the panel, which may be gone when the popup
  // closes.
  const auto refreshAfter = [&panel](const Ref<BasePopup>& popup) {
    if (popup) popup->closeDoneCB = WhileAlive(&panel, [&panel] { panel.SetData(false); });
  };
  panel.SetClickCbReceiveStar([this, type](const Ptr<PetInfo>& info) {
    if (type == PetType::MONSTER)
      m_DataSender->MonsterCollectionGetStar(info->m_PetModel->m_Id);
    else
      m_DataSender->PetCollectionGetStar(info->m_PetModel->m_Id);
  });
  // The type goes along with the list because PopupTakeCare picks its texts and its request by it;
  // for a single pet it reads the type from the model.
  panel.SetClickCbQuickTakeCare([refreshAfter, type](const List<Ptr<PetInfo>>& hungry) {
    refreshAfter(PopupTakeCare::ShowUp(hungry, type));
  });
  panel.SetClickCbTakeCare(
      [refreshAfter](const Ptr<PetInfo>& info) { refreshAfter(PopupTakeCare::ShowUp(info)); });
  panel.SetClickCbViewInfo([refreshAfter](const Ptr<PetInfo>& info) {
    refreshAfter(PopupMonsterAndPetInfo::ShowUp(info, TypeShowPopupAnimalInfo::UPGRADE));
  });
}

void PopupListMonsterAndPet::OnClickHelp() {
  PopupHelp::ShowUp(m_CurButtonTab == TAB_MONSTER ? HelpKey::HELP_MONSTER : HelpKey::HELP_PET);
}

DESCRIBE_CLASS(PopupListMonsterAndPet)

const bool isPopupListMonsterAndPetKnown =
    Screens::PopupListMonsterAndPet.LeadsTo(&PopupListMonsterAndPet::ShowUp);
