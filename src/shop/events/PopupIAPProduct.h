/*
 * Lays out a popup of offers in pages, with the records that describe them and the cells that draw
 * them. Records and cells nest alike: a ListIAPProduct holds IAPProduct records, and a
 * CellLargeIAPProduct holds CellIAPProduct cells, with SetData as the way in at both levels. The
 * popup keeps its own list of offers, takes server replies in ProcessKEvent and shows VIP progress
 * on a slider.
 */
#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"
#include "shell/BasePopup.h"

class GameItemImage;
class SkeletonObject;
class SliderController;
// Declared with its underlying type so that ShowVip can take it by value here; the type has to
// match the one in the full definition.
enum class TypeSetSlider : std::int32_t;
struct BonusModel;
struct PbListIAP;
namespace ZURAZevo::UIPool {
class HorizontalPoolGroup;
}

namespace Kaivern::Event {

struct IAPProduct : Record {
  std::int32_t m_ID = -1;
  std::string m_Name;
  Ptr<BonusModel> m_Bonus, m_AddBonus;
  std::string m_AddTitle;
  std::int32_t m_VipExp = -1;
  // Starts at the top of the scale, so an offer that is never compared with others counts as the
  // greatest.
  float m_Wealth = 1;  // from 0 for the least of all offers to 1 for the greatest
};

struct ListIAPProduct : Record {  // a page
  List<Ptr<IAPProduct>> lstProduct;
};

class CellIAPProduct : public Component {
 public:
  void SetData(const Ptr<IAPProduct>& product);

  DESCRIBED_CLASS(CellIAPProduct, Component, m_Hoard, m_LstRuby, m_SkeletonObject, m_ItemReceive,
                  m_ItemReceiveAdd, m_GoBonus, m_TextVipExp, m_CanvasGroup)

 private:
  void ShowHoard(float wealth);

  Ref<GameObject> m_Hoard;          // a chest with
  List<Ref<GameObject>> m_LstRuby;  // what lies around it
  Ref<SkeletonObject> m_SkeletonObject;
  Ref<GameItemImage> m_ItemReceive, m_ItemReceiveAdd;
  Ref<GameObject> m_GoBonus;
  Ref<Text> m_TextVipExp;
  Ref<CanvasGroup> m_CanvasGroup;
};

class CellLargeIAPProduct : public Component {
 public:
  void SetData(const ListIAPProduct& page);

  DESCRIBED_CLASS(CellLargeIAPProduct, Component, m_LstCellIAP)

 private:
  List<Ref<CellIAPProduct>> m_LstCellIAP;
};

// What offers hold, and how far the next VIP level is.
class PopupIAPProduct : public BasePopup {
 public:
  // Ten offers, for example, need three pages of this size: 4, 4 and 2.
  static constexpr int kOffersOnPage = 4;

  static Ref<PopupIAPProduct> ShowUp();
  void OnCreate() override;
  void ProcessKEvent(int service, const Bytes* data) override;
  void OnClickScroll(int page);
  void OnScrollRectValueChanged(Vector2 position);
  void OnClickShowVipPreview();

  DESCRIBED_CLASS(PopupIAPProduct, BasePopup, m_HoriPool, m_ScrollItem, m_GoPrev, m_GoNext,
                  m_SliderController, OnClickScroll, OnScrollRectValueChanged,
                  OnClickShowVipPreview)

 private:
  void SetProducts(const PbListIAP& offers);
  void ShowVip(TypeSetSlider type);

  // One entry for an offer, not for a page; a large cell takes its offers as a ListIAPProduct
  // instead.
  List<Ptr<IAPProduct>> lstIapProduct;
  Ref<ZURAZevo::UIPool::HorizontalPoolGroup> m_HoriPool;
  Ref<ScrollView> m_ScrollItem;
  Ref<GameObject> m_GoPrev, m_GoNext;
  Ref<SliderController> m_SliderController;
  std::int32_t m_LevelVipOld = -1;
};

}  // namespace Kaivern::Event
