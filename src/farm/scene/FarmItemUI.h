#pragma once
#include "ui/items/ItemLooks.h"

// A farm item that can be chosen, or one that is needed, with how many of it are held.
class FarmItemUI : public Component {
 public:
  using Callback = std::function<void(const Ptr<ItemFarmModel>&)>;

  void SetData(const Ptr<ItemFarmModel>& item, bool withInventory);
  void SetSelected(bool value) { boxSelected->SetActive(value); }
  void SetScale(float scale) { gameObject().SetLocalScale(scale); }
  void SetActionSelectCb(Callback callback) { m_ActSelectCb = std::move(callback); }
  void SetActUnSelect(Callback callback) { m_ActCbUnSelect = std::move(callback); }
  void OnClickUnSelect();

  DESCRIBED_CLASS(FarmItemUI, Component, itemFarmUI, boxSelected, boxMask, OnClickUnSelect)

 private:
  void OnItemClick(const Ptr<ItemFarmModel>& item) { CallCopy(m_ActSelectCb, item); }

  Ref<ItemFarmUI> itemFarmUI;
  Ref<GameObject> boxSelected, boxMask;
  Ptr<ItemFarmModel> m_ItemFarmMain;
  Callback m_ActSelectCb, m_ActCbUnSelect;
};
