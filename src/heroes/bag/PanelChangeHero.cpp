/*
 * Shows the player's heroes one by one, each with what it wears, its skeleton, texts and stats,
 * and can ask for the one shown to be put to use. ShowUp opens the popup and calls SetData, which
 * sorts the heroes and starts at the first; Turn moves on, and InitDataHero redraws everything
 * from m_CurrentHero. ButtonUseSkin merely sends the request, and the change takes hold in
 * ProcessKEvent when the reply comes.
 */
#include "heroes/bag/PanelChangeHero.h"

#include <algorithm>

#include "base/GameContext.h"
#include "boot/PanelCreateCharacter.h"
#include "config/DbManager.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/UIRadarChart.h"
#include "ui/items/SkeletonObject.h"
#include "ui/items/SlotItemUI.h"

Ref<PanelChangeHero> PanelChangeHero::ShowUp() {
  const auto popup = OpenPopup<PanelChangeHero>("Bag/Prefabs/PopupChangeHero");
  if (popup) popup->SetData();
  return popup;
}

void PanelChangeHero::SetData() {
  m_ListHero = PlayerInventory::Instance().GetListHeroModel();
  // With std::greater, true sorts before false, and the stable sort leaves the other heroes in
  // their order.
  std::ranges::stable_sort(m_ListHero, std::greater(),
                           [](const auto& hero) { return hero->m_IsUsing; });
  goNext->SetActive(Size(m_ListHero) > 1);
  goBack->SetActive(Size(m_ListHero) > 1);
  for (const auto& slot : lstSlotEquipUI) slot->m_CbUnEquip = [this](const auto&) { ShowWorn(); };
  m_CurrentHeroIndex = 0;
  InitDataHero();
}

void PanelChangeHero::Turn(int step) {
  const int count = std::max(Size(m_ListHero), 1);
  // From the first of 3 heroes, a step of -1 gives (0 - 1 + 3) % 3 = 2, the last.
  m_CurrentHeroIndex = (m_CurrentHeroIndex + step + count) % count;
  InitDataHero();
}

void PanelChangeHero::InitDataHero() {
  m_CurrentHero = m_ListHero[m_CurrentHeroIndex];
  ShowWorn();
  skeletonChar->LoadHeroSkeletonGraphicUI(m_CurrentHero->m_HeroId);
  skeletonChar->PlayAnimationLoop("idle");
  imgFaction->SetSprite(Utils::LoadSpriteFromAtlas(
      "ItemInfo", Format("faction_{0}_large", static_cast<int>(m_CurrentHero->m_Faction))));
  txtNameHero->SetText(m_CurrentHero->m_HeroName);
  txtDescHero->SetText(m_CurrentHero->m_HeroDesc);
  goButtonChangeHero->SetActive(!m_CurrentHero->m_IsUsing);
  goFieldUsing->SetActive(m_CurrentHero->m_IsUsing);
  ShowStats();
}

void PanelChangeHero::ShowWorn() {
  const auto worn = PlayerInventory::Instance().GetListItemEquipmentEquipedByHero(*m_CurrentHero);
  for (const auto& slot : lstSlotEquipUI) slot->SetData(worn, true);
}

void PanelChangeHero::ShowStats() {
  // Lines of the hero shown before would otherwise stay among the new ones.
  CanvasHelper::ClearChild(tfPoint.Get());
  List<PointModel> stats;
  const auto& values = *m_CurrentHero->m_LstBasePoint;
  // The list is flat, two numbers to a stat: {1, 50, 2, 30} gives two lines. A number without a
  // partner at the end is skipped.
  for (int i = 0; i + 1 < Size(values); i += 2) {
    stats.push_back({-1, Int32(values[i]), Int32(values[i + 1])});
    auto* line = Instantiate(prefabPointChar, tfPoint.Get());
    line->SetActive(true);
    line->SetData(stats.back());
  }
  uIRadarChart->SetData(Kaivern::Login::PanelCreateCharacter::RadarValues(
      stats, DbManager::GetInstance()->GetConfigUser()->heroMaxPoint));
}

void PanelChangeHero::ButtonUseSkin() { m_DataSender->ChangeHero(m_CurrentHero->m_HeroId); }

void PanelChangeHero::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service != IAction::CHANGE_HERO) return;
  const auto id = Int32(Parse<CommonVector>(data).aLong[0]);
  // The user and the inventory both keep the hero in use, so both change before the callback,
  // which may read either.
  GameContext::Instance().mUser->heroIdUsing = id;
  PlayerInventory::Instance().UpdateHeroUsing(id);
  CallCopy(m_CbChangeHero);
  ClosePopup();
}

DESCRIBE_CLASS(PanelChangeHero)
