/*
 * Shows the trees or the decorations of DbManager one row at a time, with a picture and either a
 * price with a buy button, a lock or a bought mark. PopupShopFarm has a panel for each kind and
 * shows the one whose tab is active. A panel needs SetData before ActivePanel, which searches
 * curBuy for a row to open with. Entries of curBuy and rows share their index, and the same index
 * goes to the session when buying. A click on buy changes nothing here until fresh numbers arrive
 * through ReSetCurBuy.
 */
#include "farm/scene/PopupShopFarm.h"

#include <algorithm>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "farm/scene/HeldFarmItems.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"

void PanelShopFarm::SetData(const List<std::int64_t>& bought, Kind kind) {
  curBuy = bought;
  panelId = kind;
}

List<Ptr<ItemFarmModel>> PanelShopFarm::Rows() const {
  const auto db = DbManager::GetInstance();
  if (panelId == TAB_TREE) return {db->m_LstTree.begin(), db->m_LstTree.end()};
  return {db->m_LstDecoModel.begin(), db->m_LstDecoModel.end()};
}

// A tree's entry in curBuy is a time, so a limit of 1 works for it too: 0 is below 1 and can be
// bought, while 1700000000 is not. For a decoration the entry is a count, held against m_Number.
std::int64_t PanelShopFarm::MostToBuy(const Ptr<ItemFarmModel>& row) const {
  return panelId == TAB_TREE ? 1 : row->m_Number;
}

void PanelShopFarm::ActivePanel() {
  const auto rows = Rows();
  // With every row bought out, nothing breaks the loop and curIndexShow keeps its value.
  for (int i = 0; i < Size(rows); ++i)
    if (Utils::GetListValue(curBuy, i) < MostToBuy(rows[i])) {
      curIndexShow = i;
      break;
    }
  SetUIData();
  SetActive(true);
}

void PanelShopFarm::Step(int way) {
  const int count = Size(Rows());
  // Adding count keeps the sum from going negative: with 5 rows, a step of -1 from row 0 gives (0
  // - 1 + 5) % 5 = 4.
  curIndexShow = (curIndexShow + way + count) % count;
  SetUIData();
}

void PanelShopFarm::SetUIData() {
  const auto row = Rows()[curIndexShow];
  const auto tree = row.As<ItemSeedModel>();
  itemBuy->SetSprite(Format(
      tree ? "_QVEX/Farm/Images/Tree/{0}_fruit" : "_QVEX/Farm/Images/Deco/{0}", row->m_ItemKey));
  _textName->SetText(row->m_NameItem);
  _textDesc->SetText(TextAbout(*row));
  ShowPrice(tree ? *tree->price : *row.As<FarmDecoModel>()->price);

  const auto bought = Utils::GetListValue(curBuy, curIndexShow), number = MostToBuy(row);
  const int level = tree ? tree->m_LevelRequire : 0;
  // Bought out wins over locked, so just one of the mark, the lock and the price shows.
  // Decorations ask for level 0.
  const bool isLeft = bought < number, isLocked = GameContext::Instance().mUser->level < level;
  _goBought->SetActive(!isLeft);
  _goLock->SetActive(isLeft && isLocked);
  _costPanel->SetActive(isLeft && !isLocked);
  _buttonBuy->SetActive(isLeft && !isLocked);
  _textLock->SetText(Format(Label("MSG_UNLOCK_NOTE"), level));
  _textBuy->SetText(Format("{0} ({1}/{2})", Label("LBL_BUY"), bought, number));
}

void PanelShopFarm::ShowPrice(const List<std::int64_t>& price) {
  const auto items = BonusModel::ParseBonusPreview(price)->ToListItemsModelObject(false);
  if (items.empty()) return;
  _imageCost->SetSprite(Utils::LoadSpriteItem(items[0]));
  _textCost->SetText(Utils::FormatA(items[0]->m_Number));
}

void PanelShopFarm::ButtonBuyClick() {
  Game::Instance().session->FarmBuyItem(panelId, curIndexShow, 1);
}

void PanelShopFarm::ReSetCurBuy(int index, const List<std::int64_t>& bought) {
  curBuy = bought;
  // Other rows need no redraw now, as Step reads curBuy anew.
  if (index == curIndexShow) SetUIData();
}

Ref<PopupShopFarm> PopupShopFarm::ShowUp(const List<std::int64_t>& treeStatus,
                                         const List<std::int32_t>& decoStatus,
                                         PanelShopFarm::Kind tab) {
  const auto popup = OpenPopup<PopupShopFarm>("Farm/Prefabs/PopupShopFarm");
  if (!popup) return nullptr;
  popup->_panelTree->SetData(treeStatus, PanelShopFarm::TAB_TREE);
  popup->_panelDeco->SetData(Utils::ConvertListIntToLong(decoStatus), PanelShopFarm::TAB_DECO);
  popup->_tabManager->SetTabActive(tab);
  popup->OnTabActive(0, tab);
  return popup;
}

void PopupShopFarm::OnCreate() {
  BasePopup::OnCreate();
  _tabManager->m_Listener = this;
}

void PopupShopFarm::OnTabActive(int, int buttonTabId) {
  const bool isTree = buttonTabId == PanelShopFarm::TAB_TREE;
  (isTree ? _panelDeco : _panelTree)->SetActive(false);
  (isTree ? _panelTree : _panelDeco)->ActivePanel();
}

void PopupShopFarm::ShowDecorations(int index, const List<std::int32_t>& decoStatus) {
  _panelDeco->ReSetCurBuy(index, Utils::ConvertListIntToLong(decoStatus));
}

DESCRIBE_CLASS(PanelShopFarm)
DESCRIBE_CLASS(PopupShopFarm)
