#pragma once
#include "engine/Template.h"
#include "model/EnumType.h"
#include "model/TeamFormation.h"
#include "ui/DragDropBehavior.h"

class CellSlotSetTeam;
class SkeletonObject;
class SlotSetItem;
namespace engine {
class Button;
}

// A hero on the battlefield, whom the player drags from one place to another. It lies above
// everything while it is held.
class HeroAnimDragDrop : public DragDropBehavior {
 public:
  void SetData(int heroId, int index);

  int m_Index = -1;  // of its place
  std::function<void(Vector2 place)> m_DropCb;

  DESCRIBED_CLASS(HeroAnimDragDrop, DragDropBehavior, skelHero)

 protected:
  void OnItemDrop(Vector2 place) override { CallCopy(m_DropCb, place); }
  void OnItemPointDown() override { Lift(true); }
  void OnItemPointUp() override { Lift(false); }

 private:
  void Lift(bool value);
  Ref<SkeletonObject> skelHero;
};

// A team of the arena: three places with their weapons, the figures on the battlefield, the pet and
// the monster. The player's own can be changed.
class PanelFormation : public Component {
 public:
  static constexpr int kPlaces = 3;

  void OnStart() override;
  void SetData(TeamFormation team);  // a fourth hero is left out
  void UpdateUIPetAndMonster();
  TeamFormation& GetTeamFormation() { return m_TeamFormation; }

  const Ref<Button>& GetButtonFromCellSlot1() const;
  const Ref<Button>& GetButtonSelectPet() const;
  const Ref<Button>& GetButtonSelectMonster() const;

  DESCRIBED_CLASS(PanelFormation, Component, m_LstSlot, m_HeroPrefab, m_TfBoxHero, m_SkeletonPet,
                  m_SkeletonMonster, m_LstCellSlotArenaTeam, m_SlotSelectPet, m_SlotSelectMonster,
                  isOpponent)

 private:
  void UpdateUIHeroAndWeapon();
  void AddFigure(int heroId, int index);
  void ShowCompanion(SlotSetItem& slot, SkeletonObject& figure, int id, PetType type, int stars);
  void SelectHero(int index);
  void SelectPet(PetType type);
  void OnDropHero(HeroAnimDragDrop& hero, Vector2 place);
  int NearestPlace(Vector2 place) const;  // or -1

  List<Ref<GameObject>> m_LstSlot;  // markers of the places
  Ptr<Template> m_HeroPrefab;
  Ref<GameObject> m_TfBoxHero;  // where the figures stand; as large as the markers' parent
  Ref<SkeletonObject> m_SkeletonPet, m_SkeletonMonster;
  List<Ref<CellSlotSetTeam>> m_LstCellSlotArenaTeam;
  Ref<SlotSetItem> m_SlotSelectPet, m_SlotSelectMonster;
  bool isOpponent = false;
  TeamFormation m_TeamFormation;
};
