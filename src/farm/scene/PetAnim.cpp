/*
 * Loads the skeleton that belongs to a pet's m_Id into the UI graphic if that is set, else into
 * the world renderer, and plays animations on the same one.
 */
#include "farm/scene/PetAnim.h"

#include "base/AssetBundleManager.h"
#include "base/ResourceHelper.h"
#include "model/PetModel.h"

void PetAnim::SetData(const Ptr<PetModel>& pet) {
  constexpr int kBundle = AssetBundleManager::BUNDLE_PET_SKELETON;
  m_PetModel = pet;
  // An id of 7 gives _QVEX/_Pack/Pet/7/7_SkeletonData.
  const auto path = Format("_QVEX/_Pack/Pet/{0}/{0}_SkeletonData", pet->m_Id);
  if (skeletonGraphicPet)
    ResourceHelper::LoadSkeletonGraphicUI(*skeletonGraphicPet, kBundle, path);
  else
    ResourceHelper::LoadSkeletonAnimation(*skeletonPet, kBundle, path);
  PlayAnim("run", true);
}

void PetAnim::PlayAnim(std::string_view name, bool loop) {
  (skeletonGraphicPet ? skeletonGraphicPet->player : skeletonPet->player).Set(name, loop);
}

DESCRIBE_CLASS(PetAnim)
