#pragma once
// How the places of an arena team look.
#include "engine/Controls.h"
#include "engine/Use.h"
#include "model/EnumType.h"

class ItemPetUI;
class ItemWeaponUI;
struct ArenaSetTeamData;
struct HeroModel;

// The player's own, if he has it, or the table's.
Ptr<HeroModel> HeroOfTeam(int id, bool isOpponent);

// The hero of a place; hidden while there is none.
class ArenaSlotHeroHead : public Component {
 public:
  void SetData(const Ptr<HeroModel>& hero);
  void SetClickCb(std::function<void()> callback) { m_ClickCb = std::move(callback); }
  void OnClick() { CallCopy(m_ClickCb); }

  DESCRIBED_CLASS(ArenaSlotHeroHead, Component, iconHead, OnClick)

 private:
  Ref<Image> iconHead;
  std::function<void()> m_ClickCb;
};

// A weapon, the pet or the monster of a team. Holding it tells about it.
class SlotSetItem : public Component {
 public:
  static constexpr int kHeld = -1;  // in place of a level or stars: the player's own
  using Callback = std::function<void(int index)>;

  void OnCreate() override;
  void SetWeapon(int id, int index, int level);
  void SetPet(int id, PetType type, int stars);
  void SetSelectCb(Callback callback) { m_SelectCb = std::move(callback); }
  void OnClickSelect() { CallCopy(m_SelectCb, m_IndexSlot); }
  const Ref<Button>& GetButtonSelect() const { return buttonSelect; }

  DESCRIBED_CLASS(SlotSetItem, Component, itemWeaponUI, itemPetUI, textTitle, buttonSelect,
                  OnClickSelect)

 private:
  Ref<ItemWeaponUI> itemWeaponUI;  // this or the pet
  Ref<ItemPetUI> itemPetUI;
  Ref<Text> textTitle;  // the pet's name; may be missing
  Ref<Button> buttonSelect;
  int m_IndexSlot = -1;
  Callback m_SelectCb;
};

// One of a team's three places: a hero with three weapons.
class CellSlotSetTeam : public Component {
 public:
  void SetData(const ArenaSetTeamData& place, int index, bool isOpponent);
  // Gets the place's index.
  void SetSelectCb(SlotSetItem::Callback callback);
  void OnClickSelect() { CallCopy(m_SelectCb, m_IndexCell); }
  const Ref<Button>& GetButtonSelect() const { return goBtnSelectWeapon; }

  DESCRIBED_CLASS(CellSlotSetTeam, Component, m_SlotHero, m_LstSlotWeapon, goBtnSelectWeapon,
                  OnClickSelect)

 private:
  Ref<ArenaSlotHeroHead> m_SlotHero;
  List<Ref<SlotSetItem>> m_LstSlotWeapon;
  Ref<Button> goBtnSelectWeapon;  // only in a free place of the own team
  int m_IndexCell = -1;
  SlotSetItem::Callback m_SelectCb;
};
