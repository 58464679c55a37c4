#pragma once
#include "shell/BasePopup.h"

class ItemFarmUI;
struct ItemFarmModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

class FarmCellSelectItem : public Component {
 public:
  using Callback = std::function<void(const Ptr<ItemFarmModel>&)>;

  void SetData(const Ptr<ItemFarmModel>& item, Callback callback);
  void OnClickSelect() { CallCopy(m_ActCb, m_ItemFarmModel); }

  DESCRIBED_CLASS(FarmCellSelectItem, Component, m_ItemFarmUI, textName, textDesc, OnClickSelect)

 private:
  Ref<ItemFarmUI> m_ItemFarmUI;
  Ref<Text> textName, textDesc;
  Ptr<ItemFarmModel> m_ItemFarmModel;
  Callback m_ActCb;
};

// Lets the player choose a seed, a tool or produce that he holds; in the quick mode, how many, too.
class PopupSelectItemFarm : public BasePopup {
 public:
  using Callback = FarmCellSelectItem::Callback;

  // The callback gets the held item, or a copy with the number chosen.
  static Ref<PopupSelectItemFarm> ShowUp(ItemFarmType farmType, ItemFarmToolType toolType,
                                         ModeSelectItemFarm mode);
  void SetClickCbSelectItem(Callback callback) { m_ActCbSelectItem = std::move(callback); }
  void OnCreate() override;

  DESCRIBED_CLASS(PopupSelectItemFarm, BasePopup, verPool, textTitle)

 private:
  void SetData(ItemFarmType farmType, ItemFarmToolType toolType);
  void Choose(const Ptr<ItemFarmModel>& item);
  void Finish(const Ptr<ItemFarmModel>& item);

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPool;
  Ref<Text> textTitle;
  ModeSelectItemFarm m_Mode = ModeSelectItemFarm::MODE_NORMAL;
  Callback m_ActCbSelectItem;
};
