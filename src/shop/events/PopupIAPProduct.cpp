/*
 * Shows the purchase offers in pages that scroll sideways, and the player's VIP progress. Once
 * open, the popup asks for the offers; SetProducts turns the answer into records, groups them into
 * pages and gives these to the pool, which fills a CellLargeIAPProduct with a page and through it
 * a CellIAPProduct with each offer. The size of the hoard drawn with an offer is relative to the
 * other offers of the same answer.
 */
#include "shop/events/PopupIAPProduct.h"

#include <algorithm>
#include <cmath>

#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Tween.h"
#include "model/BonusModel.h"
#include "model/UserModel.h"
#include "proto/ShopMessages.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "shop/FirstItem.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/SkeletonObject.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/motion/SliderController.h"

namespace Kaivern::Event {

namespace {

void ShowFirst(GameItemImage& place, const BonusModel& reward) {
  const auto items = reward.ToListModelObject(false);
  place.SetActive(!items.empty());
  if (!items.empty()) place.SetItemBase(items[0]);
}

// Ten times as much makes the same difference anywhere.
float Magnitude(const PpIAP& offer) {
  const auto item = FirstItem(offer.bonus);
  // A missing item or a number below 1 counts as 1, which gives 0 and keeps the logarithm finite;
  // 1000 gives 3.
  return std::log10(static_cast<float>(std::max<std::int64_t>(item ? item->m_Number : 0, 1)));
}

}  // namespace

Ref<PopupIAPProduct> PopupIAPProduct::ShowUp() {
  return OpenPopup<PopupIAPProduct>("_Event/IAP/Prefabs/PopupIAPProduct");
}

void PopupIAPProduct::OnCreate() {
  BasePopup::OnCreate();
  m_HoriPool->howToUseCellData<CellLargeIAPProduct, ListIAPProduct>(
      [](CellLargeIAPProduct& cell, const Ptr<ListIAPProduct>& page) { cell.SetData(*page); });
  // Kept from the opening, so ShowVip can tell a level gained while the popup is up.
  m_LevelVipOld = GameContext::Instance().mUser->levelVip;
  ShowVip(TypeSetSlider::FIRST_SET);
  OnScrollRectValueChanged({});
  openDoneCB = [this] { m_DataSender->IAPStatus(); };
}

void PopupIAPProduct::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::IAP_STATUS) return;
  SetProducts(Parse<PbListIAP>(data));
  ShowVip(TypeSetSlider::EFFECT);
}

void PopupIAPProduct::SetProducts(const PbListIAP& offers) {
  lstIapProduct.clear();
  List<Ptr<ListIAPProduct>> pages;
  List<float> magnitudes;
  for (const PpIAP& offer : offers.iap) magnitudes.push_back(Magnitude(offer));
  // With no offers both iterators are the end, but then the loop that reads them does not run.
  const auto [least, most] = std::ranges::minmax_element(magnitudes);
  for (const PpIAP& offer : offers.iap) {
    // Tested before the record is added, so a new page starts after each full one and no empty
    // page is left at the end.
    if (Size(lstIapProduct) % kOffersOnPage == 0) pages.push_back(Make<ListIAPProduct>());
    const auto product = lstIapProduct.emplace_back(Make<IAPProduct>());
    product->m_ID = offer.id;
    product->m_Name = offer.name;
    product->m_Bonus = BonusModel::ParseBonusPreview(offer.bonus);
    product->m_AddBonus = BonusModel::ParseBonusPreview(offer.addBonus);
    product->m_AddTitle = offer.addTitle;
    product->m_VipExp = offer.vipExp;
    // Amounts of 100, 1000 and 10000 give 0, 0.5 and 1. If all are equal the division would be by
    // zero, so m_Wealth keeps its default.
    if (*most > *least)
      product->m_Wealth = (magnitudes[Size(lstIapProduct) - 1] - *least) / (*most - *least);
    pages.back()->lstProduct.push_back(product);
  }
  m_HoriPool->setAdapter(Utils::GenListObject(pages));
}

// Towards the next level; at the last one the bar is full.
void PopupIAPProduct::ShowVip(TypeSetSlider type) {
  const auto& user = *GameContext::Instance().mUser;
  const auto& levels = DbManager::GetInstance()->m_LstPlayerVipData;
  m_SliderController->SetMainNumber(user.levelVip, user.levelVip > m_LevelVipOld);
  // A next level may be lacking because the player is at the top or because the table is empty;
  // only the first case has a last entry to fill the bar with.
  if (const auto next = levels.Find(user.levelVip + 1))
    m_SliderController->SetData(type, SliderTextType::NUMBER,
                                static_cast<float>(next->m_LevelVipExp),
                                static_cast<float>(user.vipExp));
  else if (levels.size() > 0)
    m_SliderController->SetMax(
        TypeSetSlider::NONE, static_cast<float>((*std::ranges::prev(levels.end()))->m_LevelVipExp));
}

void PopupIAPProduct::OnClickScroll(int page) { m_HoriPool->scrollTo(page, 0); }

void PopupIAPProduct::OnScrollRectValueChanged(Vector2 position) {
  constexpr float kStart = 0.01f, kEnd = 0.99f;
  m_GoPrev->SetActive(position.x > kStart);
  m_GoNext->SetActive(position.x < kEnd);
}

void PopupIAPProduct::OnClickShowVipPreview() { Screens::PopupWelfare(WelfareEventType::VIP); }

void CellLargeIAPProduct::SetData(const ListIAPProduct& page) {
  for (int i = 0; i < Size(m_LstCellIAP); ++i) {
    m_LstCellIAP[i]->SetActive(i < Size(page.lstProduct));
    if (i < Size(page.lstProduct)) m_LstCellIAP[i]->SetData(page.lstProduct[i]);
  }
}

void CellIAPProduct::SetData(const Ptr<IAPProduct>& product) {
  ShowHoard(product->m_Wealth);
  m_SkeletonObject->PlayAnimationOnce("Open", "Loop");
  ShowFirst(*m_ItemReceive, *product->m_Bonus);
  ShowFirst(*m_ItemReceiveAdd, *product->m_AddBonus);
  // Follows what ShowFirst decided just above, so it has to come after it.
  m_GoBonus->SetActive(m_ItemReceiveAdd->gameObject().IsSelfActive());
  m_TextVipExp->SetText("Vip Exp +" + Decimal(product->m_VipExp));
  FadeTo(m_CanvasGroup.Get(), 1, 1);
}

void CellIAPProduct::ShowHoard(float wealth) {
  constexpr float kSmallest = 0.55f;
  // Wealth runs from 0 to 1: 0.5 gives a scale of 0.775, and of five rubies 0, 1 and 2 are shown,
  // as 2 is below 2.5. At 0 the scale is 0.55 and no ruby shows.
  m_Hoard->SetLocalScale(kSmallest + (1 - kSmallest) * wealth);
  for (int i = 0; i < Size(m_LstRuby); ++i)
    m_LstRuby[i]->SetActive(static_cast<float>(i) < wealth * static_cast<float>(Size(m_LstRuby)));
}

DESCRIBE_CLASS(PopupIAPProduct)
DESCRIBE_CLASS(CellLargeIAPProduct)
DESCRIBE_CLASS(CellIAPProduct)
const bool isPopupIAPProductKnown = Screens::PopupIAPProduct.LeadsTo(&PopupIAPProduct::ShowUp);

}  // namespace Kaivern::Event
