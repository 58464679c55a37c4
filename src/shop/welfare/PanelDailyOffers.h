#pragma once
#include "shop/welfare/CellWelfare.h"
#include "shop/welfare/PanelWelfareList.h"

namespace Kaivern::Welfare {

class CellDailyOffers : public CellWelfare {
 public:
  void SetData(const Ptr<WelfareEventChildCellEvent>& cell) override;

  DESCRIBED_CLASS(CellDailyOffers, CellWelfare, m_TextDescIfHas)

 private:
  Ref<Text> m_TextDescIfHas;  // of the large one
};

// The packs of the day, the first of them large, and a free gift.
class PanelDailyOffers : public PanelWelfareList {
 public:
  void SetData(const Ptr<WelfareEventChildData>& page) override;
  void OnClickReceiveFree();

  DESCRIBED_CLASS(PanelDailyOffers, PanelWelfareList, m_ImgButtonBannerBonus, m_GoNotiRewardFree,
                  m_CellLarge, OnClickReceiveFree)

 private:
  Ref<Image> m_ImgButtonBannerBonus;
  Ref<GameObject> m_GoNotiRewardFree;
  Ref<CellDailyOffers> m_CellLarge;
};

}  // namespace Kaivern::Welfare
