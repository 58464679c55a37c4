#pragma once
#include "shell/BasePopup.h"

class ItemPetUI;
struct PetModel;
namespace ZURAZevo::UIPool {
class GridPoolGroup;
}

// Picks one of the player's pets or monsters: a grid of cards, and a box that tells about the
// picked one. The marks of the cards are kept in the pets themselves.
class PopupSelectPetBase : public BasePopup {
 public:
  void OnCreate() override;
  void SetDataPreview(const Ptr<PetModel>& pet);  // picks it, or none
  // Nothing is picked. Derived classes say what else follows.
  virtual void ResetDataPreview() = 0;
  void OnClickResetSelect() { ResetDataPreview(); }
  void OnClickShowSkillDesc();

  DESCRIBED_CLASS(PopupSelectPetBase, BasePopup, m_ItemPetUI, m_SliderHealth, m_TextSliderValue,
                  m_TextPoint, m_TextSkillDesc, m_GoBtnSkill, m_PanelSkillDesc, m_GoBoxInfo,
                  m_GridPoolUIPetAndMonster, OnClickResetSelect, OnClickShowSkillDesc)

 protected:
  // Shows all of that kind, and picks the one with this id if the player has it.
  void ShowPets(PetType type, std::int32_t picked);
  virtual void OnClickPet(const Ptr<PetModel>& pet) = 0;
  // Whether it is too weak to come along; a toast says so.
  static bool NeedsCare(const PetModel& pet);

  Ref<ItemPetUI> m_ItemPetUI;
  Ref<Slider> m_SliderHealth;
  Ref<Text> m_TextSliderValue, m_TextPoint, m_TextSkillDesc;
  Ref<GameObject> m_GoBtnSkill, m_PanelSkillDesc, m_GoBoxInfo;
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridPoolUIPetAndMonster;
  PetType m_Type = PetType::NONE;
  bool m_IsShowSkillDesc = false;
  Ptr<PetModel> m_PetSelected;  // or none
  List<Ptr<PetModel>> m_LstPetFilled;
};
