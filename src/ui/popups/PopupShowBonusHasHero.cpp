/*
 * Splits a reward into heroes, shown one at a time with arrows to turn the pages, and the
 * remaining items, which go into a pooled list. OnCreate teaches the pool how to fill a cell,
 * SetItemBonus deals out the reward, and ShowHero draws the hero at m_CurrentHeroIndex.
 */
#include "ui/popups/PopupShowBonusHasHero.h"

#include "base/SoundManager.h"
#include "config/DbManager.h"
#include "shell/OpenPopup.h"
#include "ui/items/GameItem.h"
#include "ui/items/PlayerUI.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupItemInfo.h"

Ref<PopupShowBonusHasHero> PopupShowBonusHasHero::ShowUp(const Ptr<BonusModel>& bonus,
                                                         bool isShowPointEquip) {
  const auto popup = OpenPopup<PopupShowBonusHasHero>("_Shared/Prefabs/PopupShowBonusHasHero");
  if (!popup) return nullptr;
  popup->isShowPointEquip = isShowPointEquip;
  // Dereferenced without a check, so callers must pass a reward that is not null.
  popup->SetItemBonus(*bonus);
  return popup;
}

void PopupShowBonusHasHero::OnCreate() {
  BasePopup::OnCreate();
  m_PoolBonus->howToUseCellData<GameItem, Record>([this](GameItem& cell, const Ptr<Record>& item) {
    cell.SetItem(item);
    // Captures the popup, so isShowPointEquip is read at the tap and not when the cell is filled.
    cell.SetItemEquipmentCB([this](const Ptr<ItemEquipmentModel>& equipment) {
      PopupItemInfo::ShowUp(equipment, isShowPointEquip, false);
    });
  });
}

void PopupShowBonusHasHero::SetItemBonus(const BonusModel& bonus) {
  SoundManager::GetInstance().PlaySoundOpenPopupShowBonus();
  m_ListBonusHero = bonus.m_LstBonusHero;
  auto items = bonus.ToListModelObject(false);
  // Heroes have their own view, so they are taken out before the item box decides whether it has
  // anything to show.
  std::erase_if(items, [](const Ptr<Record>& item) { return item.As<HeroModel>() != nullptr; });
  m_GoBoxItems->SetActive(!items.empty());
  m_PoolBonus->setAdapter(std::move(items), true);
  m_GoBoxArrow->SetActive(Size(m_ListBonusHero) > 1);
  ShowHero(0);
}

void PopupShowBonusHasHero::ShowHero(int index) {
  m_CurrentHeroIndex = index;
  // The index must lie within the list. For a hero the database doesn't know, the index still
  // moves, but the previous picture and name stay.
  const auto hero = DbManager::GetInstance()->GetHeroModelById(m_ListBonusHero[index].m_ItemKey);
  if (!hero) return;
  m_PlayerUI->SetData(hero->m_HeroId, "attack", "idle", false);
  m_TextNameHero->SetText(hero->m_HeroName);
}

void PopupShowBonusHasHero::ButtonNextClick() {
  // Wraps round: of 3 heroes, next after index 2 is 0, and previous before 0 is 2.
  ShowHero(m_CurrentHeroIndex + 1 < Size(m_ListBonusHero) ? m_CurrentHeroIndex + 1 : 0);
}
void PopupShowBonusHasHero::ButtonPrevClick() {
  ShowHero((m_CurrentHeroIndex > 0 ? m_CurrentHeroIndex : Size(m_ListBonusHero)) - 1);
}

DESCRIBE_CLASS(PopupShowBonusHasHero)
