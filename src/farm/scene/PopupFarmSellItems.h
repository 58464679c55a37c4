#pragma once
#include "shell/BasePopup.h"

class PanelPoolItemFarm;
struct ItemFarmModel;
namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

// A line of what is to be sold.
class CellItemSellFarmItem : public Component {
 public:
  void SetData(const Ptr<ItemFarmModel>& item);

  DESCRIBED_CLASS(CellItemSellFarmItem, Component, iconFarm, textNumber, imgIconGold,
                  textGoldNumber)

 private:
  Ref<Image> iconFarm, imgIconGold;
  Ref<Text> textNumber, textGoldNumber;
};

// Sells several farm items of a kind at once.
class PopupFarmSellItems : public BasePopup {
 public:
  static Ref<PopupFarmSellItems> ShowUp(ItemFarmType farmType);
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickSell();

  DESCRIBED_CLASS(PopupFarmSellItems, BasePopup, verPoolFillItemNeedSell, panelItems,
                  textNumberItem, imgIcon, goPanelNone, textTitle, OnClickSell)

 private:
  void SetData(ItemFarmType farmType);
  void Add(const Ptr<ItemFarmModel>& item, std::int32_t number);
  void Remove(const Ptr<ItemFarmModel>& item);
  void ShowList();

  Ref<ZURAZevo::UIPool::VerticalPoolGroup> verPoolFillItemNeedSell;
  Ref<PanelPoolItemFarm> panelItems;
  Ref<Text> textNumberItem, textTitle;  // what it all brings
  Ref<Image> imgIcon;
  Ref<GameObject> goPanelNone;
  ItemFarmType m_CurFarmType = ItemFarmType::NONE;
  List<Ptr<ItemFarmModel>> m_ListItemFarmNeedSell;  // copies, with how many of each
};
