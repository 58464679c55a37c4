#pragma once
#include "shop/welfare/PanelRechargeGift.h"

namespace Kaivern::Welfare {

// A reward of the fund; a tap offers the fund to who has not bought it.
class CellMatureFund : public CellWelfare {
 public:
  void OnClickCollect() override;

  DESCRIBED_CLASS(CellMatureFund, CellWelfare)
};

// A pack that pays back as the player grows.
class PanelMatureFund : public PanelRechargeGift {
 public:
  static constexpr int kPack = static_cast<int>(IAPTypeID::MATURE_FUND);

  void SetData(const Ptr<WelfareEventChildData>& page) override;
  void OnClickBuyPack() { Act(WelfareAction::BUY, kPack); }

  DESCRIBED_CLASS(PanelMatureFund, PanelRechargeGift, m_GoPricePack, m_GoPackBought, OnClickBuyPack)

 protected:
  void Act(WelfareAction action, int id) override;

 private:
  Ref<GameItemImage> m_GoPricePack;  // and the button to buy
  Ref<GameObject> m_GoPackBought;
};

}  // namespace Kaivern::Welfare
