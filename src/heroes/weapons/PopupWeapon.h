#pragma once
#include "engine/Template.h"
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class ItemConsumableUI;
class ItemWeaponUI;
class SliderBarInfo;
struct BonusModel;
struct ItemConsumable;
struct ItemWeapon;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// Weapons that belong together, and what they bring once all are at their highest level.
struct ItemCellWeaponData : Record {
  int id = -1;  // its place in the table
  std::string name, desc, descInfo;
  RankType rank = RankType::NULL_;
  float allLevel = 0, maxLevel = 0;  // sums: of those that the player has, of all
  List<Ptr<ItemWeapon>> items;

  int Percent() const;
};

class ItemCellWeapon : public Component {
 public:
  void SetData(const Ptr<ItemCellWeaponData>& combination);
  const Ptr<ItemCellWeaponData>& GetCellData() const { return data; }
  const Ref<ItemWeaponUI>& GetItemWeaponUyByIndex(int index) const { return m_ListItem[index]; }
  void ButtonInfoClick();

  std::function<void(int)> itemCb;  // the screen of one of its weapons has closed

  DESCRIBED_CLASS(ItemCellWeapon, Component, m_TextName, m_ImgFrame, m_Slider, m_Button, m_ListItem,
                  m_TfEff, m_GoParticle, ButtonInfoClick)

 private:
  void Open(const Ptr<ItemWeapon>& weapon) const;

  Ref<Text> m_TextName;
  Ref<Image> m_ImgFrame;
  Ref<SliderBarInfo> m_Slider;
  Ref<GameObject> m_Button, m_TfEff;
  List<Ref<ItemWeaponUI>> m_ListItem;
  Ptr<Template> m_GoParticle;  // around a complete one
  Ptr<ItemCellWeaponData> data;
};

// The stones that level up the weapons of a rank.
struct ItemCellStoneUpWeaponData : Record {
  List<Ptr<ItemConsumable>> m_LstItemConsu;
};

class CellStoneUpWeapon : public Component {
 public:
  void SetData(const Ptr<ItemCellStoneUpWeaponData>& group);

  DESCRIBED_CLASS(CellStoneUpWeapon, Component, m_LstItemConsumable, m_TextTitle, m_CellTitleImg)

 private:
  List<Ref<ItemConsumableUI>> m_LstItemConsumable;
  Ref<Text> m_TextTitle;
  Ref<Image> m_CellTitleImg;
};

// All weapons there are, those that the player wears, and the stones for them.
class PopupWeapon : public GuidedPopup, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_WEAPON = 0, TAB_UPGRADE_STONE = 1 };

  static Ref<PopupWeapon> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;

  DESCRIBED_CLASS(PopupWeapon, GuidedPopup, m_TabManager, m_ListItem, m_VerPool, m_VerPoolStone,
                  m_GoPanelWeapon, m_GoPanelUpgradeStone, m_TextTitle, m_ButtonClose)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  Ref<ItemWeaponUI> TaughtWeapon() const;  // or none
  void ReloadItem();
  void UpdateWeponEquid();
  void ShowCombinations();
  void ShowStones();
  void ShowPromoted(const Ptr<BonusModel>& reward);
  void TakeEquipped(const List<CommonVector>& rows);

  Ref<TabManager> m_TabManager;
  List<Ref<ItemWeaponUI>> m_ListItem;  // worn, by their places
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool, m_VerPoolStone;
  Ref<GameObject> m_GoPanelWeapon, m_GoPanelUpgradeStone;
  Ref<Text> m_TextTitle;
  Ref<Button> m_ButtonClose;
  int m_CurrIndexCell = 0;  // of the weapon opened last
};
