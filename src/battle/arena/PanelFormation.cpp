/*
 * Shows an arena team and lets the player rearrange it. All drawing starts from m_TeamFormation:
 * SetData stores a team, then slots, figures, pet and monster are drawn from it. Taps on the
 * player's own slots open PopupFormationSelectItem, which hands a team back through SetData or
 * edits the one here. A drop sets figures moving, swaps two entries of the team and redraws it
 * when a move is done. An opponent's team gets neither taps nor dragging.
 */
#include "battle/arena/PanelFormation.h"

#include "battle/arena/PopupFormationSelectItem.h"
#include "battle/arena/TeamSlots.h"
#include "model/PlayerInventory.h"
#include "ui/items/SkeletonObject.h"
#include "ui/popups/Toast.h"

void HeroAnimDragDrop::SetData(int heroId, int index) {
  m_Index = index;
  skelHero->LoadHeroSkeletonGraphicUI(heroId);
  skelHero->PlayAnimationLoop("idle");
}

void HeroAnimDragDrop::Lift(bool value) {
  auto& canvas = *Ref(GetComponent<Canvas>());
  canvas.overrideSorting = value;
  gameObject().MarkChanged();
}

void PanelFormation::SetData(TeamFormation team) {
  m_TeamFormation = std::move(team);
  // Brings the list to exactly three places, so that the loops and swaps below can index it; a
  // shorter team gains default entries.
  m_TeamFormation.m_LstHero.resize(kPlaces);
  UpdateUIHeroAndWeapon();
  UpdateUIPetAndMonster();
}

void PanelFormation::UpdateUIHeroAndWeapon() {
  m_TfBoxHero->ClearChildren();
  for (int i = 0; i < kPlaces; ++i) {
    // This is a reference, so a reset also clears the entry in the stored team, and the slot drawn
    // next shows the cleared one.
    ArenaSetTeamData& place = m_TeamFormation.GetHero(i);
    // No weapons without a hero; a stored team may name one whom the player lacks.
    if (!HeroOfTeam(place.m_HeroId, isOpponent)) place.Reset();
    m_LstCellSlotArenaTeam[i]->SetData(place, i, isOpponent);
    if (place.m_HeroId > 0) AddFigure(place.m_HeroId, i);
  }
}

void PanelFormation::AddFigure(int heroId, int index) {
  constexpr Vector2 kFeet{0, -12};  // from the place's marker
  constexpr float kSize = 0.8f;
  const Ref hero = Instantiate(m_HeroPrefab, m_TfBoxHero.Get())->GetComponent<HeroAnimDragDrop>();
  hero->gameObject().SetAnchoredPosition(m_LstSlot[index]->AnchoredPosition() + kFeet);
  hero->gameObject().SetLocalScale({isOpponent ? -kSize : kSize, kSize});  // they face each other
  hero->SetEnabled(!isOpponent);
  hero->SetData(heroId, index);
  hero->m_DropCb = [this, hero](Vector2 place) { OnDropHero(*hero, place); };
}

void PanelFormation::UpdateUIPetAndMonster() {
  const TeamFormation& team = m_TeamFormation;
  ShowCompanion(*m_SlotSelectPet, *m_SkeletonPet, team.m_PetId, PetType::ANIMAL, team.m_PetStar);
  ShowCompanion(*m_SlotSelectMonster, *m_SkeletonMonster, team.m_MonsterId, PetType::MONSTER,
                team.m_MonsterStar);
}

void PanelFormation::ShowCompanion(SlotSetItem& slot, SkeletonObject& figure, int id, PetType type,
                                   int stars) {
  // Only an opponent's stars come from the team; for the player's own, kHeld is passed instead.
  slot.SetPet(id, type, isOpponent ? stars : SlotSetItem::kHeld);
  if (id <= 0) return figure.HideObject();
  figure.LoadSkeletonMonsterAndPet(id, static_cast<int>(type));
  figure.PlayAnimationLoop("idle");
}

// ---- Changes

void PanelFormation::OnStart() {
  if (isOpponent) return;
  for (const auto& cell : m_LstCellSlotArenaTeam)
    cell->SetSelectCb(WhileAlive(this, &PanelFormation::SelectHero));
  m_SlotSelectPet->SetSelectCb([this](int) { SelectPet(PetType::ANIMAL); });
  m_SlotSelectMonster->SetSelectCb([this](int) { SelectPet(PetType::MONSTER); });
}

void PanelFormation::SelectHero(int index) { PopupFormationSelectItem::ShowUp(*this, index); }

void PanelFormation::SelectPet(PetType type) {
  if (!PlayerInventory::Instance().GetListPetModelByType(static_cast<int>(type)).empty()) {
    PopupFormationSelectItem::ShowUp(*this, type);
    return;
  }
  Toast::Tell(type == PetType::ANIMAL ? "MSG_DONT_OWN_PET" : "MSG_DONT_OWN_MONSTER");
}

// A hero takes its weapons along. The figures move first; then all are drawn where they belong.
void PanelFormation::OnDropHero(HeroAnimDragDrop& hero, Vector2 place) {
  // Too far from every marker, the hero returns to its own place, and the swap at the end then
  // changes nothing.
  const int from = hero.m_Index, nearest = NearestPlace(place), to = nearest < 0 ? from : nearest;
  const auto move = [this](HeroAnimDragDrop& figure, int index) {
    figure.m_Index = index;
    // SetData takes its team by value, so it works from a copy while it replaces the member.
    figure.SetCbMoveDone([this] { SetData(m_TeamFormation); });
    figure.MoveToPosition(m_LstSlot[index]->Position());
  };
  // Whoever stands in the target place goes to the vacated one; with an empty target only the
  // dragged hero moves.
  for (auto* other : m_TfBoxHero->GetComponentsInChildren<HeroAnimDragDrop>())
    if (other != &hero && other->m_Index == to) move(*other, from);
  move(hero, to);
  std::swap(m_TeamFormation.GetHero(from), m_TeamFormation.GetHero(to));
}

// The drop point must be in the markers' anchored coordinates. The closest marker wins, the lower
// index on a tie, and only under 80 units: distances of 120, 60 and 200 give 1, while 80, 90 and
// 200 give -1.
int PanelFormation::NearestPlace(Vector2 place) const {
  constexpr float kNear = 80;
  const auto distance = [&](int i) { return (m_LstSlot[i]->AnchoredPosition() - place).Length(); };
  int nearest = 0;
  for (int i = 1; i < kPlaces; ++i)
    if (distance(i) < distance(nearest)) nearest = i;
  return distance(nearest) < kNear ? nearest : -1;
}

const Ref<Button>& PanelFormation::GetButtonFromCellSlot1() const {
  return m_LstCellSlotArenaTeam[0]->GetButtonSelect();
}
const Ref<Button>& PanelFormation::GetButtonSelectPet() const {
  return m_SlotSelectPet->GetButtonSelect();
}
const Ref<Button>& PanelFormation::GetButtonSelectMonster() const {
  return m_SlotSelectMonster->GetButtonSelect();
}

DESCRIBE_CLASS(HeroAnimDragDrop)
DESCRIBE_CLASS(PanelFormation)
