/*
 * Holds what the panels share: it keeps the page, dresses the banner and links cells to the panel.
 * A cell gets the panel's callback and then its data, whether it comes from a scroll list or from
 * FillAnew.
 */
#include "shop/welfare/PanelWelfare.h"

#include "engine/Template.h"
#include "shell/Utils.h"
#include "shop/welfare/CellTabEvent.h"
#include "shop/welfare/CellWelfare.h"

namespace Kaivern::Welfare {

void PanelWelfare::SetData(const Ptr<WelfareEventChildData>& page) {
  m_MainData = page;
  const auto& banner = page->m_BannerData;
  // The page is already kept by now, so one without a banner still serves the derived panels.
  if (!banner) return;
  if (m_TextBannerDesc) m_TextBannerDesc->SetText(banner->m_Desc);
  if (m_ImgBanner && !Utils::IsStringEmpty(banner->m_PathImage))
    m_ImgBanner->SetSprite(EventPicture("_Pack/" + banner->m_PathImage));
}

void PanelWelfare::Fill(CellWelfare& cell, const Ptr<WelfareEventChildCellEvent>& data) {
  cell.m_ActCb = ForCells();
  cell.SetData(data);
}

void PanelWelfare::FillAnew(GameObject& container, const Ref<CellWelfare>& prefab,
                            const Cells& cells) {
  container.ClearChildren();
  for (const auto& data : cells) {
    CellWelfare* cell = Instantiate(prefab, &container);
    // Switched on explicitly, so that a template kept inactive still gives visible cells.
    cell->SetActive(true);
    Fill(*cell, data);
  }
}

DESCRIBE_CLASS(PanelWelfare)

}  // namespace Kaivern::Welfare
