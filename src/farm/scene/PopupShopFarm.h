#pragma once
#include "shell/BasePopup.h"
#include "ui/lists/TabManager.h"

struct ItemFarmModel;

// Trees or decorations, one at a time.
class PanelShopFarm : public Component {
 public:
  enum Kind : std::int32_t { TAB_TREE = 1, TAB_DECO = 2 };

  // For each row, when the tree was planted, or how many of the decoration stand.
  void SetData(const List<std::int64_t>& bought, Kind kind);
  void ActivePanel();  // with the first row that can still be bought
  void ReSetCurBuy(int index, const List<std::int64_t>& bought);
  void ButtonNextClick() { Step(1); }
  void ButtonPreClick() { Step(-1); }
  void ButtonBuyClick();

  DESCRIBED_CLASS(PanelShopFarm, Component, _textName, _textDesc, _textBuy, _buttonBuy, _imageCost,
                  _textCost, _costPanel, _goBought, _goLock, _textLock, itemBuy, ButtonNextClick,
                  ButtonPreClick, ButtonBuyClick)

 private:
  List<Ptr<ItemFarmModel>> Rows() const;
  std::int64_t MostToBuy(const Ptr<ItemFarmModel>& row) const;
  void Step(int way);
  void SetUIData();
  void ShowPrice(const List<std::int64_t>& price);

  Ref<Text> _textName, _textDesc, _textBuy, _textCost, _textLock;
  Ref<Image> _imageCost, itemBuy;
  Ref<GameObject> _buttonBuy, _costPanel, _goBought, _goLock;
  Kind panelId = TAB_TREE;
  std::int32_t curIndexShow = 0;
  List<std::int64_t> curBuy;
};

// The farm's stalls for trees and for decorations.
class PopupShopFarm : public BasePopup, public ITabListener {
 public:
  static Ref<PopupShopFarm> ShowUp(const List<std::int64_t>& treeStatus,
                                   const List<std::int32_t>& decoStatus, PanelShopFarm::Kind tab);
  void OnCreate() override;
  void OnTabActive(int tabId, int buttonTabId) override;
  void ShowDecorations(int index, const List<std::int32_t>& decoStatus);  // after one was bought

  DESCRIBED_CLASS(PopupShopFarm, BasePopup, _tabManager, _panelTree, _panelDeco)

 private:
  Ref<TabManager> _tabManager;
  Ref<PanelShopFarm> _panelTree, _panelDeco;
};
