/*
 * Shows what a pet or monster has now, what one more star would bring, and the price of that star.
 * SetData fills both sides and calls SetPrice, unless the star limit is reached; then only the box
 * for the maximum is shown.
 */
#include "farm/pets/PanelMonsterAndPetUpStar.h"

#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "farm/pets/PriceCells.h"
#include "model/Rules.h"
#include "ui/items/GameItem.h"

namespace {

void ShowStars(const List<Ref<GameObject>>& stars, int number) {
  // With 2 stars and 5 objects, the objects 0 and 1 are on and 2 to 4 are off.
  for (int i = 0; i < Size(stars); ++i) stars[i]->SetActive(i < number);
}
std::string Lines(const PetModel& pet, int star) {
  return pet.GetPointDesc(star) + PanelMonsterAndPetUpStar::GetDescHealth(star);
}

// Monsters grow by their own pieces, pets by an item for each star.
Ptr<ItemsModel> FoodForStars(const PetModel& pet) {
  const auto db = DbManager::GetInstance();
  if (pet.m_PetType == PetType::MONSTER)
    return db->GetItemShardByKeyAndType(static_cast<int>(ShardType::MONSTER_SHARD), pet.m_Id);
  return db->GetItemConsumableCopy(Rules::ItemForStar(pet.m_NumStar));
}

}  // namespace

void PanelMonsterAndPetUpStar::SetData(const Ptr<PetInfo>& info) {
  m_PetInfo = info;
  const PetModel& pet = *info->m_PetModel;
  const int star = pet.m_NumStar;
  m_GoBoxMax->SetActive(star >= Rules::kMostStars);
  m_GoBoxUp->SetActive(star < Rules::kMostStars);
  // Leaving here keeps star + 1 within kMostStars and stops SetPrice from looking for a fee beyond
  // the last star.
  if (star >= Rules::kMostStars) return;
  m_TextCurr->SetText(Lines(pet, star));
  m_TextNext->SetText(Lines(pet, star + 1));
  ShowStars(m_LstGoStarCurr, star);
  ShowStars(m_LstGoStarNext, star + 1);
  SetPrice(info);
}

void PanelMonsterAndPetUpStar::SetPrice(const Ptr<PetInfo>& info) {
  const PetModel& pet = *info->m_PetModel;
  const auto db = DbManager::GetInstance();
  const int rank = static_cast<int>(pet.m_PetRank);
  const auto fees = pet.m_PetType == PetType::MONSTER ? db->GetFeeUpStarMonsterByRank(rank)
                                                      : db->GetFeeUpStarPetByRank(rank);
  // Fees are indexed by the stars already held: going from 2 to 3 reads entry 2.
  const FeeUp& fee = *fees->fee[pet.m_NumStar];
  List<Ptr<ItemsModel>> price;
  // Without a material the price is gold alone. Gold is pushed last, so back() is the gold in
  // either case.
  if (const auto material = FoodForStars(pet)) {
    material->m_Number = fee.piece;
    price.push_back(material);
  }
  price.push_back(db->GetItemConsumableCopy(static_cast<int>(ItemKey::GOLD)));
  price.back()->m_Number = fee.gold;
  ShowPrices(price, *m_TfPrice, m_PrefabGameItem);
}

std::string PanelMonsterAndPetUpStar::GetDescHealth(int star) {
  // kMostStars itself is allowed, so the table must have an entry for it. The result is the gain
  // over no stars, not over the star before: 100 at 0 stars and 160 at 2 would give +60.
  if (star < 0 || star > Rules::kMostStars) return "";
  return Label("LBL_HEALTH") + " +" +
         Decimal(Rules::kGreatestHealth[star] - Rules::kGreatestHealth[0]);
}

DESCRIBE_CLASS(PanelMonsterAndPetUpStar)
