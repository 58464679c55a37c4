/*
 * Declares a popup that shows a single market on top of MarketPopup. It answers the base class's
 * questions about the market on show and the confirming of skins, and overrides the asking for
 * goods. Server messages and tutorial steps come in through its two public overrides.
 */
#pragma once
#include "shop/market/MarketPopup.h"

namespace Kaivern::Market {

// One market.
class PopupMarketBase : public MarketPopup {
 public:
  static Ref<PopupMarketBase> ShowUp(const Ptr<MarketTypeData>& market);
  void ProcessKEvent(int service, const Bytes* data) override;
  void ReceiveTutorial(const Ptr<TutorialAction>& step) override;

  DESCRIBED_CLASS(PopupMarketBase, MarketPopup, goTitle, txtTitle, goBtnBack)

 protected:
  // This is null until m_CurrMarketTypeData has been set, so a caller must test it.
  Ptr<MarketTypeData> Shown() const override { return m_CurrMarketTypeData; }
  bool ConfirmsSkins() const override { return true; }
  void AskForGoods() override;

 private:
  void Enter(const Ptr<MarketTypeData>& market);
  void TakeStatus(const ListCommonVector& status);
  void TakePurchase(const CommonVector& received);
  void PointAtFirstItem();

  Ref<GameObject> goTitle;
  Ref<Text> txtTitle;
  Ref<Button> goBtnBack;
  Ptr<MarketTypeData> m_CurrMarketTypeData;  // none until the screen has opened
  List<Ptr<MarketItemData>> m_ListMarketItemData;
  bool m_IsRefresh = false;  // the next status brings other goods
};

}  // namespace Kaivern::Market
