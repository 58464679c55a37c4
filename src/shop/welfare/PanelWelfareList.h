#pragma once
#include "shop/welfare/PanelWelfare.h"

namespace ZURAZevo::UIPool {
class VerticalPoolGroup;
}

namespace Kaivern::Welfare {

// A panel whose cells lie in a scroll list.
class PanelWelfareList : public PanelWelfare {
 public:
  void OnCreate() override;

  DESCRIBED_CLASS(PanelWelfareList, PanelWelfare, m_VerPool)

 protected:
  void ShowCells(const Cells& cells, bool toFirst = true);

 private:
  Ref<ZURAZevo::UIPool::VerticalPoolGroup> m_VerPool;
};

}  // namespace Kaivern::Welfare
