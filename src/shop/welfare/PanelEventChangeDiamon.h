/*
 * Declares a panel with a fixed set of exchange slots and the cell that draws one of them.
 */
#pragma once
#include "shop/welfare/PanelWelfare.h"

class GameItemImage;

namespace Kaivern::Welfare {

// One of the exchanges.
class CellChangeDiamon : public Component {
 public:
  // Only draws the exchange and keeps no hold on it; clicks go to the panel, which looks the
  // exchange up again.
  void SetData(const WelfareEventChildCellEvent& exchange);

  DESCRIBED_CLASS(CellChangeDiamon, Component, m_ImgButtonChangeDiamon, m_TextButtonChangeDiamon,
                  m_TextName, m_Item, m_BoxItemNone, m_BoxReceived)

 private:
  Ref<Image> m_ImgButtonChangeDiamon;
  Ref<Text> m_TextButtonChangeDiamon, m_TextName;
  Ref<GameItemImage> m_Item;
  Ref<GameObject> m_BoxItemNone, m_BoxReceived;
};

// Exchanges things for gems.
class PanelEventChangeDiamon : public PanelWelfare {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;
  void OnClickChangeDiamond(int index);

  DESCRIBED_CLASS(PanelEventChangeDiamon, PanelWelfare, m_LstItem, OnClickChangeDiamond)

 private:
  // Its order must match the indexes passed to OnClickChangeDiamond.
  List<Ref<CellChangeDiamon>> m_LstItem;
};

}  // namespace Kaivern::Welfare
