/*
 * Shows the player's formation for editing and, if an enemy was given, slides between it and the
 * enemy's. ShowUp stores the enemy before SetData runs, because SetData decides by it whether to
 * show a cached team or ask the server. Both ways end in ShowEnemy, the second one through
 * ProcessKEvent. The edited team leaves through the callback given to SetClickCb. Tutorial steps
 * are tied to buttons here, and steps about pets or monsters are shortened for a player who has
 * none.
 */
#include "battle/arena/PopupFormationSetTeam.h"

#include "base/LanguagesHelper.h"
#include "battle/arena/PopupWorldArena.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/popups/PopupBlock.h"

using enum TutorialAction::Id;

namespace {

// Whether that step deals with a pet, or a monster, and the player has none.
bool LacksPetOf(int step) {
  // The inventory is asked on each call, so a pet gained while the tutorial runs counts at once.
  const auto hasNone = [](PetType type) {
    return PlayerInventory::Instance().GetListPetModelByType(static_cast<int>(type)).empty();
  };
  switch (step) {
    case ACT_UNLOCK_ARENA_SHOW_SELECT_PET:
    case ACT_UNLOCK_ARENA_PICK_PET:
    case ACT_UNLOCK_ARENA_CLOSE_SELECT_PET:
      return hasNone(PetType::ANIMAL);
    case ACT_UNLOCK_ARENA_SHOW_SELECT_MONSTER:
    case ACT_UNLOCK_ARENA_PICK_MONSTER:
    case ACT_UNLOCK_ARENA_CLOSE_SELECT_MONSTER:
      return hasNone(PetType::MONSTER);
    default:
      return false;
  }
}

}  // namespace

Ref<PopupFormationSetTeam> PopupFormationSetTeam::ShowUp(const Ref<BasePopup>& before,
                                                         const TeamFormation& mine,
                                                         const Ptr<UserModel>& enemy) {
  const auto popup = OpenPopup<PopupFormationSetTeam>("Formation/Prefabs/PopupFormationSetTeam");
  if (!popup) return nullptr;
  popup->m_PopupBeforeShowFormation = before;
  popup->m_EnemyUserIfHas = enemy;
  popup->SetData(mine);
  return popup;
}

void PopupFormationSetTeam::SetData(const TeamFormation& mine) {
  // The outer points lie one canvas width to either side, whatever the resolution: a width of 1920
  // gives -1920 and 1920. The enemy's panel starts at its outer point, ready to slide in.
  const float width = CanvasHelper::GetCanvasSize(CanvasHelper::GetCanvas()).x;
  tfPointFormationMe->SetAnchoredPosition({-width, 0});
  tfPointFormationEnemy->SetAnchoredPosition({width, 0});
  panelFormationEnemy->gameObject().SetAnchoredPosition({width, 0});
  // ShowEnemy turns on goButtons and goTitles, and ShowSide(true) the other two. Without an enemy
  // neither the buttons nor the titles appear.
  for (const auto& part : {goButtons, goTitles, goToMe, goTitleEnemy}) part->SetActive(false);
  panelFormationEnemy->SetActive(false);
  panelFormation->SetData(mine);
  if (m_EnemyUserIfHas) {
    // A team found in the cache is shown as it is, and no request is sent for it.
    const auto& known = PopupWorldArena::m_DictCacheUserArenaTeam;
    if (const auto team = known.find(m_EnemyUserIfHas->id); team != known.end())
      ShowEnemy(team->second);
    else
      m_DataSender->GetArenaPlayerInfo(Int32(m_EnemyUserIfHas->id));
  }
  // This step is finished by the editor having opened, not by a click in it.
  if (TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_ARENA)) DoneTutorialAction();
}

void PopupFormationSetTeam::SetClickCb(std::string_view caption, Action callback) {
  m_TextButton->SetText(caption);
  m_ActFormationMeCb = std::move(callback);
}

void PopupFormationSetTeam::OnClickButton() {
  // The callback receives the formation as the panel holds it at the moment of the click;
  // std::cref passes it on without a copy at this point.
  CallCopy(m_ActFormationMeCb, std::cref(panelFormation->GetTeamFormation()));
}

// Needs m_EnemyUserIfHas, which ShowEnemyTexts dereferences. Both callers test it first.
void PopupFormationSetTeam::ShowEnemy(const PbArenaTeamInfo& team) {
  for (const auto& part : {goButtons, goTitles}) part->SetActive(true);
  panelFormationEnemy->SetActive(true);
  panelFormationEnemy->SetData(TeamFormation(team));
  ShowEnemyTexts();
}

void PopupFormationSetTeam::ShowEnemyTexts() {
  const UserModel& user = *m_EnemyUserIfHas;
  m_PlayerAvatar->SetData(*user.avatar, user.level);
  m_TextLevel->SetText(Format("{0} {1}", Label("LBL_LEVEL_HAVE_CO_LON"), user.level));
  m_TextName->SetText(user.screenName + " - " + Decimal(user.id));
  m_TextPower->SetText(Format("{0} {1}", Label("LBL_POWER_HAVE_CO_LON"), user.power));
}

void PopupFormationSetTeam::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  // The answer may belong to a request for another player, so it is taken only if the request
  // carried the id of this enemy.
  if (service != IAction::ARENA_PLAYER_INFO || !m_EnemyUserIfHas ||
      !PopupWorldArena::IsAnswerFor(m_EnemyUserIfHas->id, *m_DataSender))
    return;
  // The assignment yields the entry in the cache, so one statement stores the team for the next
  // opening and shows it.
  ShowEnemy(PopupWorldArena::m_DictCacheUserArenaTeam[m_EnemyUserIfHas->id] =
                Parse<PbArenaTeamInfo>(data));
}

void PopupFormationSetTeam::OnClosePopup() {
  ClosePopup();
  // The earlier popup may be null or may have left in the meantime; it is only brought back if
  // neither is so.
  if (const auto& before = m_PopupBeforeShowFormation; before && !before->HasLeft())
    before->SetActive(true);
}

void PopupFormationSetTeam::ShowSide(bool isEnemy) {
  constexpr float kSeconds = 0.5f;
  for (const auto& part : {goToEnemy, goTitleMe}) part->SetActive(!isEnemy);
  for (const auto& part : {goToMe, goTitleEnemy}) part->SetActive(isEnemy);
  // Whichever side is shown goes to tfPointTo and the other returns to its outer point. With
  // isEnemy true, the player's panel moves to the left and the enemy's comes in from the right.
  const auto& mine = isEnemy ? tfPointFormationMe : tfPointTo;
  const auto& enemys = isEnemy ? tfPointTo : tfPointFormationEnemy;
  // The block stays up for the half second of the slide. Both moves last equally long, so the end
  // of the first one is enough to close it. If the two durations ever differ, the longer one has
  // to do this.
  const auto block = PopupBlock::ShowUp();
  MoveAnchoredTo(&panelFormation->gameObject(), mine->AnchoredPosition(), kSeconds).OnDone([block] {
    if (block) block->OnClosePopup();
  });
  MoveAnchoredTo(&panelFormationEnemy->gameObject(), enemys->AnchoredPosition(), kSeconds);
}

Ref<Button> PopupFormationSetTeam::TargetOf(int step) {
  switch (step) {
    case ACT_UNLOCK_ARENA_SHOW_FORMATION_SELECT:
      return panelFormation->GetButtonFromCellSlot1();
    case ACT_UNLOCK_ARENA_SHOW_SELECT_PET:
      return panelFormation->GetButtonSelectPet();
    case ACT_UNLOCK_ARENA_SHOW_SELECT_MONSTER:
      return panelFormation->GetButtonSelectMonster();
    case ACT_UNLOCK_ARENA_SAVE_TEAM:
      return buttonSave;
    default:
      return nullptr;
  }
}

// What opens a picker is done when that has opened.
void PopupFormationSetTeam::OnTargetClicked(int step) {
  // Saving is done with the click itself. A step that shows a picker is done here only when the
  // player has no pet or monster of that kind.
  if (step == ACT_UNLOCK_ARENA_SAVE_TEAM || LacksPetOf(step)) DoneTutorialAction();
}

// Who has no pet, or no monster, only learns where it would be chosen.
void PopupFormationSetTeam::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  GuidedPopup::ReceiveTutorial(step);
  const int id = step->m_ActionID;
  // Without a pet, the step that shows the picker still has a button here and waits for the click.
  // The steps to pick a pet and to close the picker have no button in this popup, so they are done
  // as soon as they arrive.
  if (!TargetOf(id) && LacksPetOf(id)) DoneTutorialAction();
}

DESCRIBE_CLASS(PopupFormationSetTeam)
