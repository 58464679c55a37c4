#pragma once
#include "ui/tutorial/GuidedPopup.h"

class ItemWeaponUI;
class TextItemValue;
struct ItemWeapon;

// One of the player's places for weapons; it may be free.
class ItemWeaponEquip : public Component {
 public:
  void SetItem(const Ptr<ItemWeapon>& weapon, int slot);
  void SetGoActive(int chosen) { m_GoActive->SetActive(chosen == slotId); }
  void ButtonItemClickCb() { CallCopy(m_ClickCallback, slotId); }
  const Ref<Button>& GetButton() const { return m_Button; }

  std::function<void(int)> m_ClickCallback;

  DESCRIBED_CLASS(ItemWeaponEquip, Component, m_Weapon, m_GoActive, m_Button, ButtonItemClickCb)

 private:
  Ref<ItemWeaponUI> m_Weapon;
  Ref<GameObject> m_GoActive;
  Ref<Button> m_Button;
  int slotId = 0;
};

// What a weapon does, beside another one.
class PanelItemEquip : public Component {
 public:
  void SetData(const Ptr<ItemWeapon>& weapon, std::int64_t power);  // none: no weapon

  DESCRIBED_CLASS(PanelItemEquip, Component, m_Weapon, m_LstItem)

 private:
  Ref<ItemWeaponUI> m_Weapon;
  List<Ref<TextItemValue>> m_LstItem;
};

// Puts a weapon into a place of the player's choice.
class PopupEquipWeapon : public GuidedPopup {
 public:
  static Ref<PopupEquipWeapon> ShowUp(const Ptr<ItemWeapon>& weapon);
  void OnStart() override;
  void ButtonOkClick();

  DESCRIBED_CLASS(PopupEquipWeapon, GuidedPopup, m_ListItem, m_ListEquip, m_ButtonOK, ButtonOkClick)

 protected:
  Ref<Button> TargetOf(int step) override;

 private:
  void SetData(const Ptr<ItemWeapon>& weapon);
  void Choose(int place);

  List<Ref<ItemWeaponEquip>> m_ListItem;
  List<Ref<PanelItemEquip>> m_ListEquip;  // worn there now, new
  Ref<Button> m_ButtonOK;
  Ptr<ItemWeapon> item;
  int slot = 0;
};
