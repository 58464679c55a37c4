#pragma once
#include "engine/Graphics.h"
#include "shop/welfare/WelfareData.h"

namespace Kaivern::Welfare {

class CellWelfare;

// What the player wants of a page; its cell, level or place goes with it.
enum class WelfareAction { BUY = 1, COLLECT = 2, COLLECT_FREE = 3, RELOAD = 4 };
using ActCb = std::function<void(WelfareAction, int id)>;

// A panel of the hub, which shows the pages of one event.
class PanelWelfare : public Component {
 public:
  virtual void SetData(const Ptr<WelfareEventChildData>& page);
  WelfareEventType GetEvent() const { return m_EventWelfareId; }

  ActCb m_ActCb;  // the hub's

  DESCRIBED_CLASS(PanelWelfare, Component, m_EventWelfareId, m_ImgBanner, m_TextBannerDesc)

 protected:
  // What the panel's cells report.
  virtual void Act(WelfareAction action, int id) { CallCopy(m_ActCb, action, id); }
  ActCb ForCells() { return WhileAlive(this, &PanelWelfare::Act); }
  void Fill(CellWelfare& cell, const Ptr<WelfareEventChildCellEvent>& data);
  // One copy of the cell for each.
  void FillAnew(GameObject& container, const Ref<CellWelfare>& prefab, const Cells& cells);

  Ptr<WelfareEventChildData> m_MainData;

 private:
  WelfareEventType m_EventWelfareId = WelfareEventType::NONE;
  Ref<Image> m_ImgBanner;
  Ref<Text> m_TextBannerDesc;
};

}  // namespace Kaivern::Welfare
