/*
 * Builds a working pet picker from a template held as a string, so that the tests can drive
 * PopupSelectPetBase without one of the game's own screens. Open puts the template on the canvas
 * and hands the kind of pet and the id already picked to ShowPets. A click on a cell arrives in
 * OnClickPet, which passes a pet in good health on to the preview of the base, and Picked reads
 * the choice back from there.
 */
#pragma once
#include "engine/Template.h"
#include "shell/CanvasHelper.h"
#include "ui/popups/PopupSelectPetBase.h"

// The least that a screen adds to the base of all pickers.
class PetPicker : public PopupSelectPetBase {
 public:
  // The popup belongs to the canvas; the caller gets only a reference, which must not be used once
  // that scene is left. An id the player doesn't hold leaves nothing picked.
  static PetPicker& Open(PetType type, int picked) {
    auto& popup = *Instantiate(Template::Parse("PetPicker", kTemplate), CanvasHelper::GetCanvas())
                       ->GetComponent<PetPicker>();
    popup.ShowPets(type, picked);
    return popup;
  }
  void ResetDataPreview() override { PopupSelectPetBase::ResetDataPreview(); }
  // 0 stands for no choice.
  int Picked() const { return m_PetSelected ? m_PetSelected->m_Id : 0; }

  DESCRIBE(PetPicker, PopupSelectPetBase)

 protected:
  // A pet in need of care is not previewed, so the earlier choice stays.
  void OnClickPet(const Ptr<PetModel>& pet) override {
    if (!NeedsCare(*pet)) SetDataPreview(pet);
  }

 private:
  // Tests press and look up parts by the names and label keys in here, such as m_GoBtnSkill and
  // LBL_REMOVE. Three cells of 190 with two gaps of 16 take 602 of the panel's 650.
  static constexpr std::string_view kTemplate = R"(
<PetPicker size="fill" style="shade">
  <Image name="m_GoContent" size="1160 620" style="window">
    <Image anchor="left" pivot="left" pos="44 -20" size="650 500" style="panel">
      <GridPoolGroup name="m_GridPoolUIPetAndMonster" size="fill" margin="20 14 20 14" m_CellSize="190 236" m_Spacing="16 12" m_ConstraintCount="3">
        <ScrollView name="m_ScrollRect" use="_Shared/Prefabs/ScrollList"/>
        <CellMonsterAndPet name="m_CellPrefabs" use="Monster/Prefabs/CellMonsterAndPet"/>
      </GridPoolGroup>
    </Image>
    <Image name="m_GoBoxInfo" anchor="right" pivot="right" pos="-44 -20" size="400 500" style="panel">
      <ItemPetUI name="m_ItemPetUI" use="_Shared/Prefabs/ItemPetUI" anchor="top left" pivot="top left" pos="20 -18"/>
      <Slider name="m_SliderHealth" anchor="top left" pivot="top left" pos="136 -30" size="240 28" interactable="false">
        <Image size="fill" style="bar"/>
        <Object size="fill" margin="4"><Image name="fillRect" size="fill" style="hp"/></Object>
        <Text name="m_TextSliderValue" size="fill" style="outlined small"/>
      </Slider>
      <Button name="m_GoBtnSkill" anchor="top left" pivot="top left" pos="136 -66" size="140 54" style="button blue" click="OnClickShowSkillDesc"><Text style="caption" key="LBL_SKILL"/></Button>
      <Button anchor="top right" pivot="top right" pos="-20 -66" size="90 54" style="button grey" click="OnClickResetSelect"><Text style="caption" key="LBL_REMOVE"/></Button>
      <Text name="m_TextPoint" anchor="top" pivot="top" pos="0 -134" size="360 200" style="text left" vertical="TOP" shrink="true"/>
      <Image name="m_PanelSkillDesc" anchor="bottom" pivot="bottom" pos="0 16" size="368 140" style="dark" active="false"><Text name="m_TextSkillDesc" size="fill" margin="14 8 14 8" style="light left" shrink="true"/></Image>
    </Image>
  </Image>
</PetPicker>)";
};
