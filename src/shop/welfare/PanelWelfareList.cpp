/*
 * Tells the pool once, in OnCreate, how to fill a cell, after which ShowCells only hands over new
 * data. OnCreate must therefore have run before the first ShowCells.
 */
#include "shop/welfare/PanelWelfareList.h"

#include "shell/Utils.h"
#include "shop/welfare/CellWelfare.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"

namespace Kaivern::Welfare {

void PanelWelfareList::OnCreate() {
  m_VerPool->howToUseCellData<CellWelfare, WelfareEventChildCellEvent>(
      [this](CellWelfare& cell, const auto& data) { Fill(cell, data); });
}

void PanelWelfareList::ShowCells(const Cells& cells, bool toFirst) {
  m_VerPool->setAdapter(Utils::GenListObject(cells), toFirst);
}

DESCRIBE_CLASS(PanelWelfareList)

}  // namespace Kaivern::Welfare
