#pragma once
#include "model/PetModel.h"

// A pet or monster in a list.
struct PetInfo : Record {
  PetInfo(const Ptr<PetModel>& pet, bool isUnlocked) : m_PetModel(pet), m_IsUnlock(isUnlocked) {}

  Ptr<PetModel> m_PetModel;
  bool m_IsUnlock;  // the player has it
};
