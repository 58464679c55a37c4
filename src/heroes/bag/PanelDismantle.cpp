/*
 * Fills a grid with pieces of equipment, each opening its info popup when tapped. OnCreate tells
 * the grid how to draw a piece, which SetData relies on when it hands over the list.
 */
#include "heroes/bag/PanelDismantle.h"

#include "model/ItemEquipmentModel.h"
#include "shell/Utils.h"
#include "ui/items/GameItem.h"
#include "ui/lists/GridPoolGroup.h"
#include "ui/popups/PopupItemInfo.h"

void PanelDismantle::OnCreate() {
  m_Grid->howToUseCellData<GameItem, ItemEquipmentModel>(
      [](GameItem& cell, const Ptr<ItemEquipmentModel>& piece) {
        cell.SetItem(piece, false, true, true);
        cell.SetItemEquipmentCB([](const auto& tapped) { PopupItemInfo::ShowUp(tapped); });
      });
}

void PanelDismantle::SetData(const List<Ptr<ItemEquipmentModel>>& pieces) {
  SetActive(true);
  m_Grid->setAdapter(Utils::GenListObject(pieces));
}

DESCRIBE_CLASS(PanelDismantle)
