/*
 * Lets the player pick a starting hero and name the character. OnStart builds one tab for each
 * hero that the user config allows and selects the first one; a selection arrives in OnTabActive,
 * which fills the figure, texts, stats and radar chart and turns the row of tabs. The chosen id
 * stays in m_CurHeroIdSelect until ButtonOkNameClick sends it together with a name that passed the
 * checks.
 */
#include "boot/PanelCreateCharacter.h"

#include <algorithm>

#include "config/DbManager.h"
#include "model/Point.h"
#include "model/PointModel.h"
#include "model/Rules.h"
#include "net/XSocket.h"
#include "shell/OpenPopup.h"
#include "shell/Utils.h"
#include "ui/UIRadarChart.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/Toast.h"

namespace Kaivern::Login {

namespace {

// Returns the translation key of the first rule broken, or "" when the name is fine. Length is
// counted in UTF-16 units, not bytes, and both limits are themselves allowed.
std::string_view WhatIsWrongWith(std::string_view name) {
  if (Utf16Length(name) > Rules::kLongestFirstName) return "MSG_CREATE_CHAR_NAME_ERROR";
  if (Utf16Length(name) < Rules::kShortestFirstName) return "MSG_CREATE_CHAR_NAME_ERROR_1";
  if (!Utils::IsOkName(name)) return "MSG_CREATE_CHAR_NAME_ERROR_2";
  return "";
}

// The base points are a flat list of stat and value in turn: {1, 500, 2, 300} gives stat 1 with
// 500 and stat 2 with 300. A last entry without a partner is left out.
List<PointModel> StatsOf(const HeroModel& hero) {
  List<PointModel> stats;
  const auto& pairs = hero.m_LstBasePoint;
  for (int i = 0; i + 1 < Size(pairs); i += 2)
    stats.push_back({-1, Int32(pairs[i]), Int32(pairs[i + 1])});
  return stats;
}

}  // namespace

void CellTabCreateCharacter::SetData(const HeroModel& hero) {
  for (const auto& figure : lstSkeletonObjectHero) {
    figure->LoadHeroSkeletonGraphicUI(hero.m_HeroId);
    figure->PlayAnimationLoop("idle");
  }
  const auto emblem = Utils::LoadSpriteFromAtlas(
      "ItemInfo", Format("faction_{0}_large", static_cast<int>(hero.m_Faction)));
  for (const auto& image : lstImgFaction) image->SetSprite(emblem);
}

void CellCreateCharPoint::SetData(const PointModel& point) {
  // Values are stored in hundredths, so 1250 stands for 12.5.
  m_TextPoint->SetText(Decimal(point.value / 100.0));
  m_IconPoint->SetSprite(Utils::LoadSpriteFromAtlas("Login", Format("icon_{0}", point.point)));
  m_IconPoint->SetNativeSize();
}

Ref<PanelCreateCharacter> PanelCreateCharacter::ShowUp() {
  return OpenPopup<PanelCreateCharacter>("Login/Prefabs/PopupCreateCharacter");
}

void PanelCreateCharacter::OnCreate() {
  BasePopup::OnCreate();
  m_PanelName->SetActive(false);
  m_TabManager->m_Listener = this;
}

void PanelCreateCharacter::OnStart() {
  BasePopup::OnStart();
  const auto& db = *DbManager::GetInstance();
  const auto& chosen = db.GetConfigUser()->heroStart;
  for (const auto& hero : db.GetListHeroModel()) {
    // The tabs follow the order of the hero list, not that of heroStart.
    if (std::ranges::find(chosen, hero->m_HeroId) == chosen.end()) continue;
    Ref<TabButton> tab = Instantiate(m_PrefabTabChar, m_TfTab.Get());
    tab->SetActive(true);
    tab->SetButtonId(hero->m_HeroId);
    Ref(tab->GetComponent<CellTabCreateCharacter>())->SetData(*hero);
    m_LstTab.push_back(tab);
  }
  m_TabManager->SetListButtonTab(m_LstTab);
  if (m_LstTab.empty()) return;
  // Starts with the second tab, or the only one: three tabs give min(1, 2) = 1, a single tab
  // min(1, 0) = 0. The check for an empty list must come first, as the index would otherwise be
  // -1.
  const int first = m_LstTab[std::min(1, Size(m_LstTab) - 1)]->GetButtonId();
  m_TabManager->SetTabActive(first);
  OnTabActive(0, first);
}

void PanelCreateCharacter::OnTabActive(int, int heroId) {
  m_CurHeroIdSelect = heroId;
  m_SkeletonChar->LoadHeroSkeletonGraphicUI(heroId);
  m_SkeletonChar->PlayAnimationLoop("idle");
  const auto hero = DbManager::GetInstance()->GetHeroModelById(heroId);
  m_TextDesc->SetText(hero->m_HeroDesc);
  m_TextNameHero->SetText(hero->m_HeroName);
  ShowStats(*hero);

  // Looked up anew on each call, because a rotation changes the places. In a row A, B, C, choosing
  // C (place 2) turns it to B, C, A and choosing A (place 0) to C, A, B, so the choice ends at
  // place 1 either way.
  const auto place = [&] {
    return std::ranges::find(m_LstTab, heroId, &TabButton::GetButtonId) - m_LstTab.begin();
  };
  if (place() == 2) RotateLeft();
  if (place() == 0) RotateRight();
}

void PanelCreateCharacter::ShowStats(const HeroModel& hero) {
  const auto stats = StatsOf(hero);
  // The cells of the previous hero go first, or the new ones would be added after them.
  m_TfPoint->ClearChildren();
  for (const auto& stat : stats) {
    auto* cell = Instantiate(m_PrefabPointChar, m_TfPoint.Get());
    cell->SetActive(true);
    cell->SetData(stat);
  }
  m_UIRadarChart->SetData(
      RadarValues(stats, DbManager::GetInstance()->GetConfigUser()->heroMaxPoint));
}

// The five axes must stand in the same order as the entries of greatest, which are in whole units,
// not hundredths. Attack 3000 and magic attack 1000 make 30 + 10 = 40; against a greatest value of
// 80 the axis is 0.5. A stat the hero lacks counts as 0, and results above 1 are not capped.
List<float> PanelCreateCharacter::RadarValues(const List<PointModel>& stats,
                                              const List<int>& greatest) {
  const auto value = [&](int stat) {
    const auto found = std::ranges::find(stats, stat, &PointModel::point);
    return found == stats.end() ? 0 : found->value / 100.0f;
  };
  List<float> values{value(Point::ATTACK) + value(Point::MAGIC_ATTACK),
                     value(Point::DEFENSE) + value(Point::MAGIC_RESIST), value(Point::HP),
                     value(Point::MOVE_SPEED), value(Point::ATTACK_SPEED)};
  for (int axis = 0; axis < Size(values); ++axis) {
    const int end = Utils::GetListValue(greatest, axis);
    // A greatest value of zero or less gives 0 instead of a division by zero.
    values[axis] = end > 0 ? values[axis] / static_cast<float>(end) : 0;
  }
  return values;
}

void PanelCreateCharacter::RotateLeft() {
  // An empty list has no begin() + 1, hence the check.
  if (!m_LstTab.empty()) std::ranges::rotate(m_LstTab, m_LstTab.begin() + 1);
  UpdateSiblingIndexTab();
}

void PanelCreateCharacter::RotateRight() {
  if (!m_LstTab.empty()) std::ranges::rotate(m_LstTab, m_LstTab.end() - 1);
  UpdateSiblingIndexTab();
}

// m_LstTab decides the order; the scene objects are made to follow it, so this has to run after
// each change to the list.
void PanelCreateCharacter::UpdateSiblingIndexTab() {
  for (int place = 0; place < Size(m_LstTab); ++place)
    m_LstTab[place]->gameObject().SetSiblingIndex(place);
}

void PanelCreateCharacter::ButtonOkCharacterClick(bool isOn) { m_PanelName->SetActive(isOn); }

void PanelCreateCharacter::ButtonOkNameClick() {
  const std::string& text = name->GetText();
  // A rejected name leaves the panel open, so that the player can correct it.
  if (const auto mistake = WhatIsWrongWith(text); !mistake.empty()) {
    Toast::Tell(mistake);
    return;
  }
  m_DataSender->CreateName(text, m_CurHeroIdSelect);
  m_PanelName->SetActive(false);
}

DESCRIBE_CLASS(CellTabCreateCharacter)
DESCRIBE_CLASS(CellCreateCharPoint)
DESCRIBE_CLASS(PanelCreateCharacter)

}  // namespace Kaivern::Login
