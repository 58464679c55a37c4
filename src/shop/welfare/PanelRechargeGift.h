#pragma once
#include "shop/welfare/CellWelfare.h"
#include "shop/welfare/PanelWelfareList.h"

namespace Kaivern::Welfare {

// What a recharge brings.
class CellRechargeGift : public CellWelfare {
 public:
  void OnClickGoto();

  DESCRIBED_CLASS(CellRechargeGift, CellWelfare, OnClickGoto)

 protected:
  std::string Title() const override;
};

// What can be collected stands first, then what is still open.
class PanelRechargeGift : public PanelWelfareList {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;

  DESCRIBED_CLASS(PanelRechargeGift, PanelWelfareList)
};

}  // namespace Kaivern::Welfare
