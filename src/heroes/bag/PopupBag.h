/*
 * Declares the bag popup, which joins three tab panels, the figure of the hero in use and its
 * equipment slots. It listens to the tab bar through ITabListener, to answers through
 * ProcessKEvent, and to the tutorial through the three protected overrides. The private methods
 * are the redrawing steps that these entry points share.
 */
#pragma once
#include "ui/lists/TabManager.h"
#include "ui/tutorial/GuidedPopup.h"

class BagPanel;
class PanelBuySlot;
class PanelEquipment;
class PanelHeroResonance;
class PanelItem;
class PanelItemShard;
class PlayerUIEff;
class PointFly;
class SlotItemUI;

// What the player carries, and what the hero in use wears.
class PopupBag : public GuidedPopup, public ITabListener {
 public:
  // The tabs, which are also the kinds of places that can be bought.
  static constexpr std::int32_t TAB_ITEM = 1, TAB_EQUIPMENT = 2, TAB_SHARD = 3;

  static Ref<PopupBag> ShowUp();
  void OnCreate() override;
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  // The first argument is ignored; the second is one of the TAB_ numbers and becomes m_CurTab.
  void OnTabActive(int tabId, int buttonTabId) override;

  Ref<SlotItemUI> GetSlotEquipment(SlotEquipType type) const;  // or none
  void ButtonAddSlotClick();
  void ButtonSkinClick();
  void OnClickShowResonance();

  DESCRIBED_CLASS(PopupBag, GuidedPopup, m_PlayerUI, m_TabManager, m_TextPerSlot, m_GoPanelBuy,
                  m_PanelItem, m_PanelItemShard, m_PaneEquipment, m_BoxItemConsumEquip,
                  lstSlotEquipUI, m_GoNotiShardMonster, imgResonance, panelHeroResonance,
                  m_PrefabPointDown, m_GoPointFlyDown, btnClose, btnRegisterItem1,
                  ButtonAddSlotClick, ButtonSkinClick, OnClickShowResonance)

 protected:
  // May give null while the button does not exist.
  Ref<Button> TargetOf(int step) override;
  bool Lacks(int step) const override;
  // Decides whether the tap completes the step or something later does.
  void OnTargetClicked(int step) override;

 private:
  Ref<BagPanel> PanelOf(int tab) const;
  void DeActivePanel();
  // Needs the numbers of places, so it runs after they are known.
  void SetFirstData();
  void SetTextPerSlot();
  void SetDataResonance();
  void ShowHero();
  void SetDataSlot();
  // For when pieces were put on, taken off or replaced by new objects.
  void ShowEquipmentAnew();
  void TakeSlots(const List<std::int64_t>& answer);
  void ShowCombined(const List<std::int64_t>& reward);

  Ref<PlayerUIEff> m_PlayerUI;
  Ref<TabManager> m_TabManager;
  Ref<Text> m_TextPerSlot;
  Ref<PanelBuySlot> m_GoPanelBuy;
  Ref<PanelItem> m_PanelItem;
  Ref<PanelItemShard> m_PanelItemShard;
  Ref<PanelEquipment> m_PaneEquipment;
  // In view with the item tab and hidden with the others.
  Ref<GameObject> m_BoxItemConsumEquip;
  List<Ref<SlotItemUI>> lstSlotEquipUI;
  Ref<GameObject> m_GoNotiShardMonster;
  List<Ref<Image>> imgResonance;  // the second is the hero's element
  Ref<PanelHeroResonance> panelHeroResonance;
  Ref<PointFly> m_PrefabPointDown;
  Ref<GameObject> m_GoPointFlyDown;
  Ref<Button> btnClose, btnRegisterItem1;
  // Negative until the first tab is chosen, which lets SetFirstData tell an opening from a
  // refresh.
  std::int32_t m_CurTab = -1;
};
