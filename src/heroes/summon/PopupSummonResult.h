/*
 * Declares the result popup, its cards and the record of a draw that passes between it and the
 * summon panels. The popup keeps a copy of the last draw and, on a click, gives it to the callback
 * set with SetCbSumNext, so that callback has to be set for the button to lead to a new draw.
 */
#pragma once
#include "ui/tutorial/GuidedPopup.h"

class SkeletonObject;
class UITween;
struct BonusModel;
struct ItemsModel;

// A drawn item, as a card that opens.
class CellItemSummon : public Component {
 public:
  void SetData(const Ptr<ItemsModel>& item);
  void PlayAnimEff();  // light about a rare one
  void OnClickItemInfo();

  DESCRIBED_CLASS(CellItemSummon, Component, iconItem, imgBgr, textNameItem, goLine, animatorOpen,
                  delayAnim, goEffOpen, goEff, PlayAnimEff, OnClickItemInfo)

 private:
  // Compares by the order of RankType, so a new rank must be placed with care. SPECIAL itself is
  // not precious.
  bool IsPrecious() const { return itemRank > RankType::SPECIAL; }
  void Show(RankType rank);

  Ptr<ItemsModel> itemMain;
  RankType itemRank = RankType::NULL_;
  Ref<Image> iconItem, imgBgr;
  Ref<Text> textNameItem;
  Ref<GameObject> goLine;
  Ref<UITween> animatorOpen;
  // The wait before this card opens, set for each card apart.
  float delayAnim = 0;  // seconds
  Ref<SkeletonObject> goEffOpen, goEff;
};

// A paid draw, which can be repeated.
struct SummonDraw {
  // NONE marks a result with no paid draw to repeat; the other values tell what is drawn and what
  // it is paid with.
  enum Type : std::int32_t { NONE = -1, STONE_FOR_ITEM = 0, STONE_FOR_GEM = 1, PIECE = 2 };
  static constexpr int KEY_SUMMON_ITEM = static_cast<int>(ItemKey::SUMMON_ITEM),
                       KEY_SUMMON_ITEM_SPECIAL = static_cast<int>(ItemKey::SUMMON_ITEM_SPECIAL);

  std::int32_t number = -1, type = NONE;
  // For the whole draw, not for each item: ten draws for summon stones have a price of 10.
  std::int64_t price = -1;

  // Any type that is not for stones gives the special summon item.
  int Currency() const;  // a consumable
  bool CanPay() const;
};

// What one draw has brought.
class PopupSummonResult : public GuidedPopup {
 public:
  using SumNext = std::function<void(const SummonDraw&)>;

  // Offers the last paid draw again. An empty reward opens nothing.
  static Ref<PopupSummonResult> ShowUp(const Ptr<BonusModel>& reward, const SummonDraw& last);
  void OnCreate() override;
  // Can be called again on the open popup to show the result of the next draw.
  void ShowBonusAnim(const BonusModel& reward);
  void SetCbSumNext(SumNext callback) { m_CbSumNext = std::move(callback); }
  void OnClickNext();

  DESCRIBED_CLASS(PopupSummonResult, GuidedPopup, box1Item, box10Item, cell1Item, m_LstCellItem,
                  m_ButtonNext, m_ButtonReceive, txtNext, txtPrice, iconPrice, OnClickNext)

 protected:
  Ref<Button> TargetOf(int step) override;

 private:
  void Offer(const SummonDraw& draw);
  void ShowButtons();

  Ref<GameObject> box1Item, box10Item, m_ButtonNext;
  Ref<CellItemSummon> cell1Item;
  // Used for two items or more; a single one goes to cell1Item.
  List<Ref<CellItemSummon>> m_LstCellItem;
  Ref<Button> m_ButtonReceive;
  Ref<Text> txtNext, txtPrice;
  Ref<Image> iconPrice;
  // The draw on offer, with type NONE until Offer sets it.
  SummonDraw draw_;
  SumNext m_CbSumNext;
};
