/*
 * Fills the card from a pet's record and passes its taps on to the callbacks. SetData keeps the
 * PetInfo, then sets pictures, stars, lock, figure, health and star bonus; the tap handlers later
 * hand out that same PetInfo. A preview hides the care and bonus buttons.
 */
#include "ui/items/CellMonsterAndPet.h"

#include "base/SharedUtils.h"
#include "config/DbManager.h"
#include "model/Rules.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/SkeletonObject.h"
#include "ui/motion/SliderBarInfo.h"
#include "ui/popups/Toast.h"

void CellMonsterAndPet::SetData(const Ptr<PetInfo>& info, PetType type,
                                TypeShowPopupAnimalInfo typeShow) {
  // Kept first, because ShowHealth reads m_IsUnlock from it.
  m_PetInfoMainData = info;
  const PetModel& pet = *info->m_PetModel;
  const std::string path = "_QVEX/Monster/Image/", rank = Decimal(static_cast<int>(pet.m_PetRank));
  m_ImgBgr->SetSprite(path + "cell_pet_" + rank);
  m_ImgRank->SetSprite(path + "rank_pet_" + rank);
  m_ImgRank->SetNativeSize();
  m_TextName->SetText(pet.m_NameItem);
  ShowFaction(*m_ImgFaction, pet.m_PetFaction);
  for (int i = 0; i < Size(m_LstStarOn); ++i) m_LstStarOn[i]->SetActive(i < pet.m_NumStar);
  SetLock(!info->m_IsUnlock);
  ShowFigure(pet, type);
  ShowHealth(pet);
  const bool isPreview = typeShow == TypeShowPopupAnimalInfo::PREVIEW;
  m_GoTakeCare->SetActive(!isPreview && pet.m_HP < pet.m_MaxHP);
  // Outside a preview ShowBonusStar decides anew whether the button shows.
  m_ImgButtonBonusStar->SetActive(!isPreview);
  if (!isPreview) ShowBonusStar(pet);
}

// The same figure goes on moving.
void CellMonsterAndPet::ShowFigure(const PetModel& pet, PetType type) {
  m_GoShadow->SetActive(type == PetType::ANIMAL);
  const std::pair wanted(pet.m_Id, type);
  // Notes the new figure and compares it with the former one in a single step. Loading again would
  // start the idle animation from its beginning. The type belongs to the comparison, since it also
  // goes into the loading.
  if (std::exchange(figure_, wanted) == wanted) return;
  m_SkeletonObject->LoadSkeletonMonsterAndPet(pet.m_Id, static_cast<int>(type));
  m_SkeletonObject->PlayAnimationLoop("idle");
}

void CellMonsterAndPet::ShowHealth(const PetModel& pet) {
  // A pet that the player doesn't have shows a full bar and its highest health, whatever its m_HP
  // is.
  const bool isOwned = m_PetInfoMainData->m_IsUnlock;
  m_SliderHealth->SetValue(isOwned ? PartOf(pet.m_HP, pet.m_MaxHP) : 1);
  m_TextHealth->SetText(Decimal(isOwned ? pet.m_HP : pet.m_MaxHP));
}

// What waits to be claimed, or else what the next star will bring.
void CellMonsterAndPet::ShowBonusStar(const PetModel& pet) {
  const bool isWaiting = Size(pet.m_LstBonusStar) > 0;
  m_ImgButtonBonusStar->SetActive(isWaiting || pet.m_NumStar < Rules::kMostStars);
  const auto& bonuses = isWaiting ? *pet.m_LstBonusStar
                                  : DbManager::GetInstance()->GetConfigPetAndMonster()->bonusStar;
  // The first waiting bonus comes first. With none waiting, the count of stars is the index of the
  // next one: a pet with 2 stars reads entry 2, the bonus of the third star.
  const int points = SharedUtils::GetListValue(bonuses, isWaiting ? 0 : pet.m_NumStar);
  m_TextBonusStar->SetText("+" + Decimal(points));
  for (const auto& image : {m_ImgButtonBonusStar, m_ImgBonusStar}) SetOff(*image, !isWaiting);
}

void CellMonsterAndPet::OnClickTakeCare() {
  const PetModel& pet = *m_PetInfoMainData->m_PetModel;
  // Health is read again at the tap, as it may have changed since the card was filled.
  if (pet.m_HP < pet.m_MaxHP) return CallCopy(m_CbClickTakeCare, m_PetInfoMainData);
  Toast::Tell("MSG_PET_ARE_STILL_HEALTHY");
}
void CellMonsterAndPet::OnClickReceiveStar() {
  CallCopy(m_CbClickReceiveStar, m_PetInfoMainData, m_GoStar);
}
void CellMonsterAndPet::OnClickViewInfo() {
  if (m_PetInfoMainData->m_IsUnlock) CallCopy(m_CbClickViewInfo, m_PetInfoMainData);
}
void CellMonsterAndPet::OnClickLongViewInfo() {
  if (m_PetInfoMainData->m_IsUnlock) CallCopy(m_CbClickLongViewInfo, m_PetInfoMainData);
}

DESCRIBE_CLASS(CellMonsterAndPet)
