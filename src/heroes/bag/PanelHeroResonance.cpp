/*
 * Works out whether the chosen pet and the hero in use share a faction, and lists the pet's
 * bonuses if so. ChosenPet and IsResonant are static and read the user and the inventory at each
 * call, so other panels can ask without an instance.
 */
#include "heroes/bag/PanelHeroResonance.h"

#include "base/GameContext.h"
#include "engine/Template.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/CanvasHelper.h"
#include "shell/Utils.h"

Ptr<PetModel> PanelHeroResonance::ChosenPet() {
  const int id = Utils::GetListValue(*GameContext::Instance().mUser->petInfo, 0);
  return id > 0 ? PlayerInventory::Instance().GetPetModelByIdAndType(
                      id, static_cast<int>(PetType::ANIMAL))
                : nullptr;
}

bool PanelHeroResonance::IsResonant() {
  const auto pet = ChosenPet();
  const auto hero =
      PlayerInventory::Instance().GetHeroModel(GameContext::Instance().mUser->heroIdUsing);
  return pet && hero && pet->m_PetFaction == hero->m_Faction;
}

void PanelHeroResonance::SetData() {
  // Lines from the last opening must go, even when no bonus is due now.
  CanvasHelper::ClearChild(tfTextPoint.Get());
  tfTextPoint->SetActive(IsResonant());
  goNone->SetActive(!IsResonant());
  if (!IsResonant()) return;
  const auto pet = ChosenPet();
  const auto& stats = *pet->m_LstBonusFaction;
  // Two numbers make one line, so {3, 10, 4, 5} gives two; an odd one at the end is skipped.
  for (int i = 0; i + 1 < Size(stats); i += 2) {
    Text* line = Instantiate(goPreTextPoint, tfTextPoint.Get());
    line->SetActive(true);
    line->SetText(PointModel{-1, stats[i], stats[i + 1]}.GetPointDesc());
  }
}

DESCRIBE_CLASS(PanelHeroResonance)
