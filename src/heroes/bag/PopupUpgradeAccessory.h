#pragma once
#include "shell/BasePopup.h"

class ItemEquipmentUI;
class PopupInfoAccessoryUpgrade;
struct ItemEquipmentModel;

// A kind of artifact in the tree.
class ItemAccessory : public Component {
 public:
  void SetData(const Ptr<ItemEquipmentModel>& node);
  const Ref<ItemEquipmentUI>& GetItemEquipUI() const { return itemEquipment; }

  std::function<void(const Ptr<ItemEquipmentModel>&)> m_Cb;

  DESCRIBED_CLASS(ItemAccessory, Component, itemEquipment, boxEffMaxStar)

 private:
  Ref<ItemEquipmentUI> itemEquipment;
  Ref<GameObject> boxEffMaxStar;
};

// How an artifact grows: from its seed into one of three branches, and up there.
class PopupUpgradeAccessory : public BasePopup {
 public:
  static Ref<PopupUpgradeAccessory> ShowUp(const Ptr<ItemEquipmentModel>& held);
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickHelp();

  // After its stats have come.
  std::function<void(const Ptr<ItemEquipmentModel>&)> m_CbUpgrade;

  DESCRIBED_CLASS(PopupUpgradeAccessory, BasePopup, itemMainUI, goItemAccessory, lstLineOn,
                  listLineArrSelected, ItemArr1, ItemArr2, ItemArr3, OnClickHelp)

 private:
  void SetData(const Ptr<ItemEquipmentModel>& held);
  void CloneItemUI(const Ptr<ItemEquipmentModel>& node);
  void ReloadItem();
  void ClickNode(const Ptr<ItemEquipmentModel>& node);
  void Grow(int key, int level);

  Ref<ItemEquipmentUI> itemMainUI;
  Ref<ItemAccessory> goItemAccessory;
  List<Ref<GameObject>> lstLineOn, listLineArrSelected;  // by branch
  Ref<GameObject> ItemArr1, ItemArr2, ItemArr3;
  List<Ref<ItemEquipmentUI>> aItem;
  Ptr<ItemEquipmentModel> mainItem;      // the player's
  Ptr<ItemEquipmentModel> itemViewInfo;  // of the tree, clicked last
  Ref<PopupInfoAccessoryUpgrade> m_PopupUpgradeCache;
};
