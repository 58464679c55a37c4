/*
 * Lets the player fill one place of the arena team. The popup holds two panels, one for a hero
 * with weapons and one for a pet or a monster, and the PanelFormation it was opened from. The hero
 * panel edits its own TeamFormation, so its choices stay apart from the caller's team and are read
 * through GetTeam. The pet panel holds a reference to the PanelFormation instead.
 */
#pragma once
#include "battle/arena/PanelFormation.h"
#include "ui/lists/TabManager.h"
#include "ui/popups/PopupSelectPetBase.h"
#include "ui/tutorial/GuidedPopup.h"

class ItemHeroUI;
struct HeroModel;
struct ItemWeapon;
namespace ZURAZevo::UIPool {
class HorizontalPoolGroup;
}

// Picks the hero of a place and three weapons, on a copy of the team.
class PanelFormationSelectWeaponAndHero : public Component, public ITabListener {
 public:
  void OnCreate() override;
  void LoadListItem(const TeamFormation& team, int index);
  void OnTabActive(int tabId, int slot) override;
  void OnClickSelectedHero();
  const TeamFormation& GetTeam() const { return m_FormationSetTeam; }

  // For the tutorial.
  Ref<Button> GetBtnFirstHero() const;
  Ref<Button> GetBtnWeapon(int index) const;
  const Ref<Button>& GetBtnClose() const { return buttonClose; }

  DESCRIBED_CLASS(PanelFormationSelectWeaponAndHero, Component, m_TabManager, m_GridWeapon,
                  m_LstSlotWeapon, m_SelectedHero, m_ListHero, buttonClose)

 private:
  // Gives a reference, so a change made through it lands in the panel's own team. m_IndexCell
  // starts at -1, which is no place, so an index has to be set before this is called.
  ArenaSetTeamData& Place() { return m_FormationSetTeam.GetHero(m_IndexCell); }
  void ShowWeapon(int slot);
  void ShowHero();
  void PickWeapon(const ItemWeapon& weapon);
  void PickHero(const HeroModel& hero);

  Ref<TabManager> m_TabManager;  // the three weapons
  Ref<ZURAZevo::UIPool::GridPoolGroup> m_GridWeapon;
  List<Ref<SlotSetItem>> m_LstSlotWeapon;
  Ref<ItemHeroUI> m_SelectedHero;
  Ref<ZURAZevo::UIPool::HorizontalPoolGroup> m_ListHero;
  Ref<Button> buttonClose;
  // Held by value: closing without saving leaves the team of the caller as it was.
  TeamFormation m_FormationSetTeam;
  int m_IndexCell = -1, m_IndexSlotWeapon = 0;  // the place; the weapon that is picked next
};

// Picks the pet or the monster, for the team itself.
class PanelFormationSelectPetAndMonster : public PopupSelectPetBase {
 public:
  void OnCreate() override;
  void SetData(PanelFormation& panel, PetType type);
  void ResetDataPreview() override;
  Ref<Button> GetFirstCellPetOrMonster() const;
  const Ref<Button>& GetButtonClose() const { return buttonClose; }

  DESCRIBED_CLASS(PanelFormationSelectPetAndMonster, PopupSelectPetBase, buttonClose)

 protected:
  void OnClickPet(const Ptr<PetModel>& pet) override;

 private:
  void Take(int id);
  // Unlike the member of the same name in the hero panel, this refers to the caller's panel and
  // not to a copy of a team.
  Ref<PanelFormation> m_FormationSetTeam;
  Ref<Button> buttonClose;
};

// What can stand in a place of the player's arena team.
class PopupFormationSelectItem : public GuidedPopup {
 public:
  static Ref<PopupFormationSelectItem> ShowUp(PanelFormation& panel, int index);
  // The type of the second argument picks the overload: an int stands for a place of the team, a
  // PetType for a pet or a monster.
  static Ref<PopupFormationSelectItem> ShowUp(PanelFormation& panel, PetType type);
  void OnClickSave();  // the hero and the weapons
  void OnClickClose() { ClosePopup(); }

  DESCRIBED_CLASS(PopupFormationSelectItem, GuidedPopup, m_PanelWeaponAndHero, m_PanelPetAndMonster,
                  m_TextTitle, OnClickSave, OnClickClose)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  static Ref<PopupFormationSelectItem> Open(PanelFormation& panel, std::string_view title);

  Ref<PanelFormationSelectWeaponAndHero> m_PanelWeaponAndHero;
  Ref<PanelFormationSelectPetAndMonster> m_PanelPetAndMonster;
  Ref<Text> m_TextTitle;
  Ref<PanelFormation> panel_;
};
