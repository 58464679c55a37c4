/*
 * Runs the hunt: it takes the pet nearest to the scope, sends the throw and plays the answer in
 * panelForcus. SetHunting holds the scope, the map and the chosen pet still from the throw until
 * that animation is done. The last request stays in thrown_, by which OnAnswer tells its own
 * answer from that of an earlier hunt. OnButtonPressed swaps the balls, and m_Type then decides
 * which kind is counted, thrown and drawn.
 */
#include "farm/pets/PopupPetHunt.h"

#include <algorithm>

#include "engine/Tween.h"
#include "farm/pets/MapHuntInfo.h"
#include "farm/pets/PanelForcusPet.h"
#include "farm/pets/ScopeDrag.h"
#include "farm/scene/PetAnim.h"
#include "model/BonusModel.h"
#include "model/PetModel.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "ui/items/ItemPictures.h"
#include "ui/popups/PopupBlock.h"
#include "ui/popups/PopupShowBonus.h"
#include "ui/popups/Toast.h"

namespace {

using enum TutorialAction::Id;

// By kind.
constexpr int kBalls[] = {static_cast<int>(ItemKey::BALL), static_cast<int>(ItemKey::BALL_SILVER)};

// On an arc, so that two that change places pass each other.
Tween MoveCircular(GameObject* target, Vector2 end, float radius, float seconds) {
  // The bend lies at a right angle to the way. From (0, 0) to (4, 0) with radius 0.5 the middle is
  // (2, 0.5); on the way back the sign turns and it is (2, -0.5), so the two paths lie on opposite
  // sides.
  const Vector2 start = target->Position(), way = (start - end).Normalized();
  const Vector2 middle = (start + end) / 2 + Vector2{way.y, -way.x} * radius;
  return MoveAlong(target, {middle, end}, seconds);
}

}  // namespace

Ref<PopupPetHunt> PopupPetHunt::ShowUp() {
  return OpenPopup<PopupPetHunt>("PetHunt/Prefabs/PopupPetHunt");
}

void PopupPetHunt::OnCreate() {
  GuidedPopup::OnCreate();
  // The scope switches the map's scrolling off during a drag, and needs the scroll view before the
  // first one.
  Ref(iconScope->GetComponent<ScopeDrag>())->_scrollRectl = scrollRect;
}

void PopupPetHunt::OnStart() {
  GuidedPopup::OnStart();
  if (TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_PET_HUNT)) DoneTutorialAction();
}

Ref<Button> PopupPetHunt::TargetOf(int step) {
  switch (step) {
    case ACT_UNLOCK_PET_HUNT_CLICK_SCOPE:
      return iconScope;
    case ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL:
      return buttonHuntX1;
    case ACT_UNLOCK_PET_HUNT_CLICK_CHANGE_BALL:
      return buttonChangeBall;
    default:
      return nullptr;
  }
}

bool PopupPetHunt::Lacks(int step) const {
  return step == ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL && !HasBalls(1);
}

// A throw counts when it has ended.
void PopupPetHunt::OnTargetClicked(int step) {
  // This step is finished in OnAnswer instead, once the reward has been seen.
  if (step != ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL) GuidedPopup::OnTargetClicked(step);
}

// Those further down run in front.
void PopupPetHunt::OnFrame() {
  GuidedPopup::OnFrame();
  auto pets = mapInfo->GetListPetInMap();
  // Sorted from the highest to the lowest: heights 30, -10 and 5 become 30, 5, -10 and get the
  // numbers 0, 1 and 2. The sort is stable, so pets at equal height do not change order between
  // themselves.
  std::ranges::stable_sort(pets, std::greater(), [](const Ref<PetHuntMoveController>& pet) {
    return pet->gameObject().LocalPosition().y;
  });
  for (int i = 0; i < Size(pets); ++i) pets[i]->Move(i);
}

Ref<PetHuntMoveController> PopupPetHunt::GetClosestPetInScope() const {
  const GameObject& scope = iconScope->gameObject();
  // The reach starts at the width of the scope and shrinks to each nearer pet. With a width of 100
  // and pets at 80, 60 and 60, the first of the two at 60 wins.
  float reach = scope.Size().x;
  Ref<PetHuntMoveController> closest;
  for (const auto& pet : mapInfo->GetListPetInMap()) {
    const float distance = scope.ToLocal(pet->gameObject().Position()).Length();
    if (distance > reach || (closest && distance == reach)) continue;
    reach = distance;
    closest = pet;
  }
  return closest;
}

bool PopupPetHunt::HasBalls(int count) const {
  return PlayerInventory::Instance().GetNumberItemConsum(kBalls[m_Type]) >= count;
}

void PopupPetHunt::OnClickHunt(int numHunt) {
  // Comes before any state is changed, so a refused throw leaves the popup ready for the next.
  if (!HasBalls(numHunt)) return Toast::Tell("MSG_NOT_ENOUGH_BALL_HUNT_PET");
  // Must be set before SetHunting, which stops this very pet.
  curPetHunt = GetClosestPetInScope();
  SetHunting(true);
  // Kept exactly as sent, for OnAnswer to compare: ten balls of kind 1 at pet 7 give {10, 1, 7},
  // and without a pet the last number is 0.
  thrown_ = {numHunt, m_Type, curPetHunt ? curPetHunt->petAnim->GetPetModel()->m_Id : 0};
  m_DataSender->PetHunt(thrown_[0], thrown_[1], thrown_[2]);
}

void PopupPetHunt::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  if (service == IAction::PET_SUMMON)
    OnAnswer(Parse<CommonVector>(data).aLong);
  else if (service == IAction::MSG_TOAST || service == IAction::CONNECT_SOCKET_SUCCESS)
    if (m_IsDoingHunt && !panelForcus->IsActive()) SetHunting(false);  // there will be no answer
}

// It may come after all, when the toast was about something else. What was thrown in a hunt that
// has been closed since only shows its reward.
void PopupPetHunt::OnAnswer(const List<std::int64_t>& reward) {
  // If the request is on record it must equal thrown_; if not, it is enough that something was
  // thrown from this popup.
  const auto asked = m_DataSender->Asked();
  if (HasLeft() || (asked ? asked->aLong != thrown_ : thrown_.empty())) {
    PopupShowBonus::ShowUp(reward, true, false);
    return;
  }
  // Locks once more, because a toast in between may have released the scope.
  SetHunting(true);
  panelForcus->doneAnim = [this](const Ref<BasePopup>& shown) {
    SetHunting(false);
    // Captures nothing, so it can still run from the reward popup when this one is gone. Without a
    // reward popup the lesson goes on at once.
    const auto goOn = [] {
      if (TutorialManager::Instance().IsAt(ACT_UNLOCK_PET_HUNT_CLICK_HUNT_NORMAL))
        DoneTutorialAction();
    };
    if (IsShown(shown))
      shown->closeDoneCB = goOn;
    else
      goOn();
  };
  panelForcus->SetData(curPetHunt ? curPetHunt->petAnim->GetPetModel() : nullptr,
                       BonusModel::ParseBonusReceived(reward, true), m_Type);
}

void PopupPetHunt::SetHunting(bool value) {
  m_IsDoingHunt = value;
  iconScope->SetActive(!value);
  goBoxAction->SetActive(!value);
  scrollRect->SetEnabled(!value);
  if (curPetHunt) curPetHunt->isMoving = !value;
}

void PopupPetHunt::OnButtonPressed() {
  constexpr float kBehind = 0.7f;
  GameObject *first = &*m_ObjectBall1, *second = &*m_ObjectBall2;
  // The order among siblings is the state that counts. With ball 1 at place 1 and ball 2 at 0, the
  // swap puts ball 2 higher and m_Type becomes 1.
  const int place = first->SiblingIndex();
  first->SetSiblingIndex(second->SiblingIndex());
  second->SetSiblingIndex(place);
  m_Type = second->SiblingIndex() > first->SiblingIndex() ? 1 : 0;
  ScaleTo(first, Vector2{1, 1} * (m_Type == 0 ? 1 : kBehind), m_Duration);
  ScaleTo(second, Vector2{1, 1} * (m_Type == 1 ? 1 : kBehind), m_Duration);
  // Taken before the second ball starts to move, as the first has to end where the second stood.
  const Vector2 end = second->Position();
  MoveCircular(second, first->Position(), m_Radius, m_Duration);
  // The icons on the buttons follow when the movement ends, though m_Type has already changed.
  MoveCircular(first, end, m_Radius, m_Duration).OnDone([this] { ShowBalls(); });
  // Lasts as long as the swap; a press halfway through would take passing positions for resting
  // places.
  PopupBlock::ShowUp(m_Duration);
}

void PopupPetHunt::ShowBalls() {
  for (const auto& icon : {iconBallX1, iconBallX10})
    icon->SetSprite(ConsumablePicture(kBalls[m_Type]));
}

DESCRIBE_CLASS(PopupPetHunt)

const bool isPopupPetHuntKnown = Screens::PopupPetHunt.LeadsTo(&PopupPetHunt::ShowUp);
