/*
 * Opens a popup for a monster, takes its view and name from the pet model, and adds a line for
 * each base stat of the enemy with the same id.
 */
#include "ui/popups/PopupMonsterInfo.h"

#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "shell/OpenPopup.h"
#include "ui/items/ItemLooks.h"

Ref<PopupMonsterInfo> PopupMonsterInfo::ShowUp(const Ptr<PetModel>& pet) {
  const auto popup = OpenPopup<PopupMonsterInfo>("_Shared/Prefabs/PopupMonsterInfo");
  if (popup) popup->SetData(pet);
  return popup;
}

void PopupMonsterInfo::SetData(const Ptr<PetModel>& pet) {
  m_ItemPetUI->SetData(pet);
  m_TextName->SetText(pet->m_NameItem);
  const auto enemy = DbManager::GetInstance()->GetEnemyById(pet->m_Id);
  // Without such an enemy the popup keeps its name and shows no stats.
  if (!enemy) return;
  const std::pair<std::string_view, std::int64_t> stats[] = {{"LBL_ATTACK_1", enemy->attack},
                                                             {"LBL_DEFEND_1", enemy->defense},
                                                             {"LBL_HEALTH_1", enemy->hp}};
  for (const auto& [key, value] : stats) {
    // Copies are added and none removed, so a second SetData would double the lines.
    GameObject* line = Instantiate(m_GoPrefabCellText.Get(), m_TfPoint.Get());
    line->SetActive(true);
    Ref(line->GetComponentInChildren<Text>())->SetText(Label(key) + " +" + Decimal(value));
  }
}

DESCRIBE_CLASS(PopupMonsterInfo)
