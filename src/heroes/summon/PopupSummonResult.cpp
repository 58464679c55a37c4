/*
 * Shows what a draw has brought and offers to repeat it. ShowUp opens the popup, notes the draw in
 * Offer and lets ShowBonusAnim deal the items to one large card or to the row of small ones. Each
 * card opens after its own delay and then lights up if its rank is high; the buttons appear after
 * a wait. SummonDraw, also defined here, tells what a draw costs and whether the player can pay.
 */
#include "heroes/summon/PopupSummonResult.h"

#include "base/AssetBundleManager.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "model/BonusModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/UITween.h"
#include "ui/items/ItemPictures.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupItemInfo.h"

using enum TutorialAction::Id;

void CellItemSummon::SetData(const Ptr<ItemsModel>& item) {
  itemMain = item;
  // Back to the start state, so that a card that has opened before can open again.
  animatorOpen->SetToStartState();
  // The rank sits in a different field for each of the two kinds, so it is taken out here and the
  // rest is shared in Show.
  if (const auto consumable = item.As<ItemConsumable>())
    Show(consumable->m_Rank);
  else if (const auto shard = item.As<ItemShardModel>())
    Show(shard->m_ItemRank);
  CallDelayed(delayAnim,
              [this] { animatorOpen->DoMotion(WhileAlive(this, &CellItemSummon::PlayAnimEff)); });
}

void CellItemSummon::Show(RankType rank) {
  // Stored first, because IsPrecious reads it below and again in PlayAnimEff.
  itemRank = rank;
  iconItem->SetSprite(ItemPicture(itemMain, ShardPicture::OWN));
  imgBgr->SetSprite(ResourceHelper::LoadSpriteBundle(
      AssetBundleManager::BUNDLE_BGR_RANK_EQUIP,
      "_QVEX/_Pack/BgrRankEquip/cell_summon_" + Decimal(static_cast<int>(rank))));
  textNameItem->SetText(itemMain->m_NameItem);
  goLine->SetActive(IsPrecious());
}

void CellItemSummon::PlayAnimEff() {
  goEffOpen->SetActive(IsPrecious());
  goEff->SetActive(IsPrecious());
  static const std::map<RankType, std::string> kAuras = {
      {RankType::HERO, "hong"}, {RankType::LEGENDARY, "Vang"}, {RankType::DIVINE, "Cam"}};
  const auto aura = kAuras.find(itemRank);
  // Ranks without an aura of their own end here and play no animation.
  if (aura == kAuras.end()) return;
  goEffOpen->PlayAnimationOnce("open");
  // The lasting glow starts 0.3 seconds after the burst has begun.
  CallDelayed(0.3f, [this, name = aura->second] { goEff->PlayAnimationLoop(name); });
}

void CellItemSummon::OnClickItemInfo() {
  if (itemMain.As<ItemConsumable>() || itemMain.As<ItemShardModel>())
    PopupItemInfo::ShowUp(itemMain, true);
}

int SummonDraw::Currency() const {
  return type == STONE_FOR_GEM    ? static_cast<int>(ItemKey::GEM)
         : type == STONE_FOR_ITEM ? KEY_SUMMON_ITEM
                                  : KEY_SUMMON_ITEM_SPECIAL;
}

bool SummonDraw::CanPay() const {
  // Gems are a field of the user, while both kinds of summon stones are consumables in the
  // inventory.
  const auto held = type == STONE_FOR_GEM
                        ? GameContext::Instance().mUser->gem
                        : PlayerInventory::Instance().GetNumberItemConsum(Currency());
  // Holding exactly the price is enough.
  return held >= price;
}

// Gives null when there is nothing to show or the popup does not open. The draw is noted before
// the cards are dealt, since ShowButtons later goes by it.
Ref<PopupSummonResult> PopupSummonResult::ShowUp(const Ptr<BonusModel>& reward,
                                                 const SummonDraw& last) {
  if (!reward || reward->IsEmpty()) return nullptr;
  const auto popup = OpenPopup<PopupSummonResult>("Summon/Prefabs/PopupSummonResult");
  if (!popup) return nullptr;
  popup->Offer(last);
  popup->ShowBonusAnim(*reward);
  return popup;
}

void PopupSummonResult::OnCreate() {
  GuidedPopup::OnCreate();
  // Both buttons stay hidden until ShowButtons runs, so the cards are seen first.
  m_ButtonNext->SetActive(false);
  m_ButtonReceive->SetActive(false);
}

void PopupSummonResult::Offer(const SummonDraw& draw) {
  draw_ = draw;
  // Without a paid draw there is no price to show, and ShowButtons keeps the button for the next
  // draw hidden.
  if (draw.type == SummonDraw::NONE) return;
  iconPrice->SetSprite(ConsumablePicture(draw.Currency()));
  txtNext->SetText(Format(Label("LBL_SUMMON_X_NEXT"), draw.number));
  txtPrice->SetText(Decimal(draw.price));
}

void PopupSummonResult::ShowBonusAnim(const BonusModel& reward) {
  constexpr float kOneCard = 0.3f, kManyCards = 2;  // seconds
  const auto items = reward.ToListItemsModelObject(false);
  const bool isOne = Size(items) == 1;
  box1Item->SetActive(isOne);
  box10Item->SetActive(!isOne);
  if (isOne) cell1Item->SetData(items[0]);
  // Goes through all the small cards, so that those left from a larger draw are hidden. With ten
  // cards and seven items, places 0 to 6 are filled and 7 to 9 hidden; with a single item, all are
  // hidden.
  for (int i = 0; i < Size(m_LstCellItem); ++i) {
    const bool isUsed = !isOne && i < Size(items);
    m_LstCellItem[i]->SetActive(isUsed);
    if (isUsed) m_LstCellItem[i]->SetData(items[i]);
  }
  CallDelayed(isOne ? kOneCard : kManyCards, [this] { ShowButtons(); });
  // The tutorial goes on after two seconds even when the buttons came sooner, and only if it is
  // waiting for the tenfold draw.
  CallDelayed(kManyCards, [] {
    if (TutorialManager::Instance().IsAt(ACT_SUMMON_X10_STONE)) DoneTutorialAction();
  });
}

void PopupSummonResult::ShowButtons() {
  m_ButtonNext->SetActive(draw_.type != SummonDraw::NONE);
  m_ButtonReceive->SetActive(true);
}

void PopupSummonResult::OnClickNext() {
  // The popup does not draw by itself; whoever set the callback gets the same draw again, with its
  // number, type and price.
  CallCopy(m_CbSumNext, draw_);
  PopupBlock::ShowUp(1);
  // Hidden so that one result cannot ask for two draws; ShowButtons brings it back after the next
  // ShowBonusAnim.
  m_ButtonNext->SetActive(false);
}

Ref<Button> PopupSummonResult::TargetOf(int step) {
  return step == ACT_CLOSE_POPUP ? m_ButtonReceive : nullptr;
}

DESCRIBE_CLASS(CellItemSummon)
DESCRIBE_CLASS(PopupSummonResult)
