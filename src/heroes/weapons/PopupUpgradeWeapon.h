#pragma once
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class GameItem;
struct ItemWeapon;

// What a weapon gains at a level.
class ItemInfoLevel : public Component {
 public:
  void SetData(int level, std::string_view gain, bool isReached);

  DESCRIBED_CLASS(ItemInfoLevel, Component, m_TextLevel, m_ImgTick, m_TextValue)

 private:
  Ref<Text> m_TextLevel, m_TextValue;
  Ref<GameObject> m_ImgTick;
};

// A figure with its name.
class ItemLineUpgradeWepon : public Component {
 public:
  void SetData(std::string_view title, std::string_view value, const Color& color);

  DESCRIBED_CLASS(ItemLineUpgradeWepon, Component, m_TextTile, m_TextDesc)

 private:
  Ref<Text> m_TextTile, m_TextDesc;
};

// Tells all about a weapon. The player's own can be equipped from here.
class PopupUpgradeWeapon : public GuidedPopup, public ITabListener {
 public:
  enum Tab : std::int32_t { TAB_BUTTON_EQUIP = 1, TAB_PASSIVE_EFFECT = 2 };

  // None for what the tables lack.
  static Ref<PopupUpgradeWeapon> ShowUp(const Ptr<ItemWeapon>& weapon, PopupWeaponUpgradeMode mode);
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void ButtonEquidClick();

  DESCRIBED_CLASS(PopupUpgradeWeapon, GuidedPopup, m_GoItem, m_TabManager, m_TextTitle, m_TextDesc,
                  lstLine, m_PanelBot, m_ItemInforLevel, m_BoxItemInfo, m_ButtonEquip,
                  ButtonEquidClick)

 protected:
  Ref<Button> TargetOf(int step) override;
  void OnTargetClicked(int step) override;

 private:
  void SetData(PopupWeaponUpgradeMode mode);
  void ReloadItem();
  void ShowFigures();
  void AddLine(std::string_view title, std::string_view value, const Color& color = kPlain);
  void ShowEquipEffects();
  void ShowPassiveEffects();
  // Of a kind of gain, up to the present level.
  int NumberOfGains(int kind) const;
  void OnUpgraded(const List<CommonVector>& rows);

  static constexpr Color kPlain{1, 0.965f, 0.878f};

  Ref<GameItem> m_GoItem;
  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextTitle, m_TextDesc;
  List<Ref<ItemLineUpgradeWepon>> lstLine;
  Ref<GameObject> m_PanelBot, m_BoxItemInfo;
  Ref<ItemInfoLevel> m_ItemInforLevel;  // copied for each gain
  Ref<Button> m_ButtonEquip;
  Ptr<ItemWeapon> m_Item;
  int m_CurTab = TAB_BUTTON_EQUIP;
  int lines_ = 0;  // shown
};
