#pragma once
#include "ui/popups/PopupSelectPetBase.h"

// The pet that goes with the hero.
class PopupSelectPet : public PopupSelectPetBase {
 public:
  // The present one: its id and stars, or nothing.
  static Ref<PopupSelectPet> ShowUp(const List<std::int32_t>& petInfo);
  void ResetDataPreview() override { PopupSelectPetBase::ResetDataPreview(); }
  void OnClickOK();

  DESCRIBED_CLASS(PopupSelectPet, PopupSelectPetBase, OnClickOK)

 protected:
  void OnClickPet(const Ptr<PetModel>& pet) override;
};
