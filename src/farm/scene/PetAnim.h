#pragma once
#include "engine/Skeleton.h"
#include "engine/Use.h"

struct PetModel;

// A pet that moves about, on a screen or in the world.
class PetAnim : public Component {
 public:
  void SetData(const Ptr<PetModel>& pet);
  void PlayAnim(std::string_view name, bool loop);
  const Ptr<PetModel>& GetPetModel() const { return m_PetModel; }

  DESCRIBED_CLASS(PetAnim, Component, skeletonGraphicPet, skeletonPet)

 private:
  Ref<SkeletonGraphic> skeletonGraphicPet;  // one of the two
  Ref<SkeletonRenderer> skeletonPet;
  Ptr<PetModel> m_PetModel;
};
