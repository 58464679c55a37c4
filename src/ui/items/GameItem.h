#pragma once
#include "ui/items/ItemLooks.h"

class SliderBarInfo;

// The cell with which every screen shows an item: it picks the look by the item's class. A tap
// tells about the item unless the screen wants something else.
class GameItem : public Component {
 public:
  GameItem();

  // None shows the empty look, or with `isBag` a free place of the bag.
  void SetItem(const Ptr<Record>& model, bool isShowBar = false, bool isBag = false,
               bool isOffAvatarImgNoHas = false);
  void SetItemPrice(const Ptr<Record>& model, bool isShowBar, bool isBag);  // what is held of it
  void SetItemShardForBag(const Ptr<Record>& model);
  void SetNull();
  bool HasItem() const { return static_cast<bool>(m_GameItem); }
  std::int32_t GetItemKeyItem() const { return m_ItemKey; }
  const std::string& GetItemNameItem() const { return m_Name; }

  void SetScale(float scale) { gameObject().SetLocalScale(scale); }
  void SetDone(bool value) { isCheck->SetActive(value); }
  void SetLock(bool value);
  void ShowNumber(bool value);
  void SetFontSizeNumber(int size);
  void Shrink(float scale);  // with an item already; its number stays readable
  void SetTextNumberItemShard(int number);

  // With true, looks made later take no taps either.
  void ClearItemClickCallback(bool value);
  // These replace the tap of a look that has been shown; no effect before.
  void SetItemWeaponCB(ItemWeaponUI::Callback callback);
  void SetItemConsuCB(ItemConsumableUI::Callback callback);
  void SetItemEquipmentCB(ItemEquipmentUI::Callback callback);
  void SetClickLongItemEquipmentCB(ItemEquipmentUI::Callback callback);
  void SetItemShardCb(ItemShardUI::Callback callback);
  void SetItemPetCb(ItemPetUI::Callback callback);
  void SetItemAvatarCb(ItemAvatarUI::Callback callback);
  void SetItemDameSkinCb(ItemDameSkinUI::Callback callback);
  void SetItemChatFrameCb(ItemChatFrameUI::Callback callback);
  void SetItemTrailCb(ItemTrailUI::Callback callback);

  std::function<void()> closeCB;  // after the upgrade screen of a weapon has closed
  PopupWeaponUpgradeMode modeWeapon = PopupWeaponUpgradeMode::MODE_VIEW;

  DESCRIBED_CLASS(GameItem, Component, m_TfContainer, isCheck, m_GoItemNull, m_GoItemSlot, m_GoLock,
                  m_SliderInfo, textDesc, m_SkeletonHighlight, modeWeapon)

 private:
  // A look of its own for each class of items, made when it is first needed.
  template <class Look>
  struct Kind {
    std::string_view prefab;
    Ref<Look> look;
  };
  template <class Look>
  Look& Show(Kind<Look>& kind);
  template <class F>
  void ForEachLook(F call);
  void HideAll();
  void ShowHighlight();
  bool Begin(const Ptr<Record>& model, bool isBag);
  bool ShowConsumable(const Ptr<ItemConsumable>& item, bool isShowBar);
  void Remember(const ItemsModel& item);
  void ShowBar(const ItemsModel& item, int level, bool isShowBar);
  void OpenWeapon(const Ptr<ItemWeapon>& weapon);

  Ref<GameObject> m_TfContainer, isCheck, m_GoItemNull, m_GoItemSlot, m_GoLock;
  Ref<SliderBarInfo> m_SliderInfo;
  Ref<Text> textDesc;
  Ref<SkeletonObject> m_SkeletonHighlight;
  bool m_LoadSkeletonHighlight = false;

  Kind<ItemWeaponUI> m_ItemWeapon{"ItemWeaponUI", {}};
  Kind<ItemFarmUI> m_ItemFarm{"ItemFarmUI", {}};
  Kind<ItemShardUI> m_ItemShard{"ItemShardUI", {}};
  Kind<ItemConsumableUI> m_ItemConsumable{"ItemConsumableUI", {}};
  Kind<ItemEquipmentUI> m_ItemEquip{"ItemEquipmentUI", {}};
  Kind<ItemAvatarUI> m_ItemAvatar{"ItemAvatarUI", {}};
  Kind<ItemHeroUI> m_ItemHero{"ItemHeroUI", {}};
  Kind<ItemVipExpUI> m_ItemVipExp{"ItemVipExpUI", {}};
  Kind<ItemDameSkinUI> m_ItemDameSkinUI{"ItemDameSkinUI", {}};
  Kind<ItemChatFrameUI> m_ItemChatFrameUI{"ItemChatFrameUI", {}};
  Kind<ItemTrailUI> m_ItemTrailUI{"ItemTrailUI", {}};
  Kind<ItemPetUI> m_ItemPetUI{"ItemPetUI", {}};

  std::int32_t m_ItemKey = -1;
  std::string m_Name;
  Ptr<Record> m_GameItem;  // the one shown last
  bool m_IsCleaCb = false;
};
