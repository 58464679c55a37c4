/*
 * Pairs a panel that lists the page's offers with their cell, which builds on CellTimedOffer and
 * supplies its own title and expiry label.
 */
#pragma once
#include "shop/welfare/CellTimedOffer.h"

namespace Kaivern::Welfare {

class CellSupportFarm : public CellTimedOffer {
 public:
  void SetData(const Ptr<WelfareEventChildCellEvent>& cell) override;

  DESCRIBED_CLASS(CellSupportFarm, CellTimedOffer, m_TextDesc, m_GoScrollText, m_IconDecor)

 protected:
  std::string Title() const override { return m_MainData->m_CellName + " " + Taken(); }
  // A fixed text, unlike the privilege card's label, which is looked up through Label.
  std::string ExpiryLabel() const override { return "HSD"; }

 private:
  Ref<Text> m_TextDesc;
  Ref<GameObject> m_GoScrollText;
  Ref<Image> m_IconDecor;
};

// Who helps on the farm for a time.
class PanelSupportFarm : public PanelWelfare {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;

  DESCRIBED_CLASS(PanelSupportFarm, PanelWelfare, m_GoPrefabCell, m_TfItem)

 private:
  // Serves as the template: the panel copies it for each offer into m_TfItem.
  Ref<CellWelfare> m_GoPrefabCell;
  Ref<GameObject> m_TfItem;
};

}  // namespace Kaivern::Welfare
