/*
 * Lays the player's farm items of one kind out in pooled rows and turns taps into either a sale or
 * a choice. SetData copies the items from the inventory, CreateCellFarmInvenData cuts them into
 * rows, and the pool hands each row to a CellFarmInventory, which spreads it over its cells. A tap
 * comes back through OnItemClick and asks for a number. In INVENTORY mode the number goes to the
 * server as a sale, otherwise Select marks the item and tells the owner.
 */
#include "farm/scene/PanelPoolItemFarm.h"

#include "base/Game.h"
#include "base/LanguagesHelper.h"
#include "farm/scene/FarmItemUI.h"
#include "farm/scene/PopupInputNumItemFarm.h"
#include "model/PlayerInventory.h"
#include "net/XSocket.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

void CellFarmInventory::SetData(const Ptr<CellFarmInvenData>& row) {
  const auto& items = row->lstCellData;
  for (int i = 0; i < Size(lstTfItemFarmUI); ++i) {
    // Row cells are used again for other rows, so a cell beyond the row's items has to be hidden
    // and one within them shown again.
    lstTfItemFarmUI[i]->SetActive(i < Size(items));
    if (i < Size(items)) lstTfItemFarmUI[i]->SetData(items[i], false);
  }
}

void CellFarmInventory::SetActions(const Callback& select, const Callback& unSelect) {
  for (const auto& cell : lstTfItemFarmUI) {
    cell->SetActionSelectCb(select);
    cell->SetActUnSelect(unSelect);
  }
}

void PanelPoolItemFarm::OnCreate() {
  m_VertiPoolGroup->howToUseCellData<CellFarmInventory, CellFarmInvenData>(
      [this](CellFarmInventory& cell, const Ptr<CellFarmInvenData>& row) {
        cell.SetActions(WhileAlive(this, &PanelPoolItemFarm::OnItemClick),
                        WhileAlive(this, &PanelPoolItemFarm::UnSelect));
        cell.SetData(row);
      });
}

void PanelPoolItemFarm::SetData(PanelFarmInvenType type, const Ref<GameObject>& none,
                                ItemFarmType farmType) {
  // True when the kind differs from that of the last call. The exchange stores the new kind in the
  // same step.
  const bool isOtherList = std::exchange(farmType_, farmType) != farmType;
  m_CurTypePanel = type;
  m_CrrLstItemFarm.clear();
  // Without a list for this kind the panel stays empty and `none` is shown.
  if (const auto held =
          PlayerInventory::Instance().GetListItemFarmModelByType(static_cast<int>(farmType)))
    for (const auto& item : *held) m_CrrLstItemFarm.push_back(CloneOf(item));
  none->SetActive(m_CrrLstItemFarm.empty());
  m_VertiPoolGroup->SetActive(!m_CrrLstItemFarm.empty());
  m_VertiPoolGroup->setAdapter(CreateCellFarmInvenData(), isOtherList);
}

// Behind the last row there is a free one.
List<Ptr<Record>> PanelPoolItemFarm::CreateCellFarmInvenData() const {
  List<Ptr<Record>> rows;
  Ptr<CellFarmInvenData> row;
  for (int i = 0; i < Size(m_CrrLstItemFarm); ++i) {
    // Six items open rows at i = 0 and i = 4, holding four and two, and the row without items
    // comes third.
    if (i % MAX_ITEM_PER_PANEL == 0) rows.push_back(row = Make<CellFarmInvenData>());
    row->lstCellData.push_back(m_CrrLstItemFarm[i]);
  }
  rows.push_back(Make<CellFarmInvenData>());
  return rows;
}

void PanelPoolItemFarm::OnItemClick(const Ptr<ItemFarmModel>& item) {
  if (m_CurTypePanel == PanelFarmInvenType::INVENTORY) {
    const auto picker = PopupInputNumItemFarm::ShowUp(item);
    picker->SetTextBtnSelect(Label("LBL_SELL"));
    // Captures the item alone, so the sale does not depend on this panel still being there.
    picker->SetActionSelectCb([item](const auto&, std::int32_t number) {
      Game::Instance().session->FarmSellOne(item->m_TypeFarm, item->m_ItemKey, number);
    });
  } else {
    const auto picker = PopupInputNumItem::ShowUp(item);
    picker->SetTextBtnSelect(Label("LBL_SELECT"));
    picker->SetActionSelectCb([panel = Ref(this), item](const auto&, std::int32_t number) {
      // The panel may have gone while the picker was open, hence the test before use.
      if (panel) panel->Select(item, number);
    });
  }
}

// The list may have been filled anew while the player chose how many.
void PanelPoolItemFarm::Mark(const ItemFarmModel& item, bool isSelected) {
  // Compares keys and not pointers, since SetData puts new copies in the list and `item` may be
  // one of the former ones.
  for (const auto& held : m_CrrLstItemFarm)
    if (held->m_ItemKey == item.m_ItemKey) held->m_Selected = isSelected;
  m_VertiPoolGroup->reloadDataToVisibleCell();
}

void PanelPoolItemFarm::Select(const Ptr<ItemFarmModel>& item, std::int32_t number) {
  Mark(*item, true);
  CallCopy(m_CbSelectItem, item, number);
}

void PanelPoolItemFarm::UnSelect(const Ptr<ItemFarmModel>& item) {
  Mark(*item, false);
  CallCopy(m_CbUnSelectItem, item);
}

DESCRIBE_CLASS(CellFarmInventory)
DESCRIBE_CLASS(PanelPoolItemFarm)
