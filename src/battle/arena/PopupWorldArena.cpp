/*
 * Drives the arena screen by requests and answers: SetData asks for the status and the ranking,
 * and ProcessKEvent hands each answer to the method that shows it. m_ArenaData is null until the
 * first status, and the buttons that need it do nothing before that. An attack runs from an
 * opponent's cell to SetAttack, through the formation editor to ArenaAttack, and its answer leads
 * to EnterFight. Saving the defence team also goes through the editor and ends in a new status
 * request, which refreshes the screen.
 */
#include "battle/arena/PopupWorldArena.h"

#include <algorithm>
#include <cmath>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "base/SoundManager.h"
#include "battle/arena/PopupArenaLoading.h"
#include "battle/arena/PopupArenaReward.h"
#include "battle/arena/PopupFormationSetTeam.h"
#include "battle/arena/PopupWorldArenaHistory.h"
#include "battle/arena/PopupWorldArenaPlayerInfo.h"
#include "config/DbManager.h"
#include "config/TableRecords.h"
#include "engine/Time.h"
#include "model/PlayerInventory.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/TextCountdown.h"
#include "shell/Utils.h"
#include "ui/items/ClanFlag.h"
#include "ui/items/GameItemImage.h"
#include "ui/items/PlayerAvatar.h"
#include "ui/items/PlayerUI.h"
#include "ui/lists/HorizontalOrVerticalPoolGroup.h"
#include "ui/popups/PopupBuy.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/Toast.h"

namespace {

constexpr int kTicket = static_cast<int>(ItemKey::TICKET_ARENA);
// The final size of the stage, used by the opening without animation and as the goal of ZoomIn, so
// both end in the same picture.
constexpr float kBoxHeight = 270, kCharacterScale = 0.8f;

// An editor that is already closing does not count as open. The word template is needed because
// popup has a dependent type inside the generic lambda.
bool IsEditorOpen() {
  return std::ranges::any_of(Game::Instance().popupActive, [](const auto& popup) {
    return popup.template As<PopupFormationSetTeam>() && popup->IsShow() && !popup->IsClosing();
  });
}

}  // namespace

// ---- Other players

void CellWorldArenaUser::SetData(const Ptr<UserModel>& user) {
  m_User = user;
  m_PlayerAvatar->SetData(*user->avatar, user->level);
  m_TextName->SetText(user->screenName);
  m_TextClan->SetText(Label("LBL_CLAN") + ": " + user->clanName);
  m_TextPoint->SetText(Decimal(user->pointRank));
  m_TextPower->SetText(Label("LBL_POWER") + ": " + Decimal(user->power));
  // Switched both ways, since a cell can be filled again with another user: without a clan avatar,
  // the flag of the previous one must not remain.
  m_ClanFlag->SetActive(user->clanAvatar > 0);
  if (user->clanAvatar > 0) m_ClanFlag->SetData(user->clanAvatar);
}

void CellWorldArenaUser::SetCallbacks(Callback info, Callback attack) {
  m_InfoCb = std::move(info);
  m_AttackCb = std::move(attack);
}

void ArenaTopPlayer::SetData(const Ptr<UserModel>& user) {
  // A null user hides the place, and nothing else is touched.
  SetActive(user != nullptr);
  if (!user) return;
  m_Player->SetData(user, "", "", false);
  m_TextName->SetText(user->screenName);
  m_TextPoint->SetText(Decimal(user->pointRank));
}

// ---- Opening

Ref<PopupWorldArena> PopupWorldArena::ShowUp(bool isAnimated) {
  const auto popup = OpenPopup<PopupWorldArena>("World/Prefabs/Arena/PopupWorldArena");
  if (popup) popup->SetData(isAnimated);
  return popup;
}

void PopupWorldArena::OnCreate() {
  GuidedPopup::OnCreate();
  // The places stay hidden until a ranking answer brings players for them.
  for (const auto& player : m_LstTopPlayer) player->SetActive(false);
  m_ListUser->howToUseCellData<CellWorldArenaUser, UserModel>(
      [this](CellWorldArenaUser& cell, const Ptr<UserModel>& user) {
        cell.SetData(user);
        cell.SetCallbacks(WhileAlive(this, &PopupWorldArena::ShowInfo),
                          WhileAlive(this, &PopupWorldArena::SetAttack));
      });
}

void PopupWorldArena::SetData(bool isAnimated) {
  // With the animation, the three groups start invisible and the stage keeps its present size
  // until the first status starts ZoomIn. Otherwise the stage gets its final size right away.
  m_IsAnimationPending = isAnimated;
  if (isAnimated) {
    for (const auto& group : {m_GroupCountdown, m_GroupScroll, m_GroupBottom}) group->SetAlpha(0);
  } else {
    SetStage(kBoxHeight, kCharacterScale);
  }
  m_DataSender->ArenaStatus();
  m_DataSender->RankingStatus(static_cast<int>(RankingTab::TAB_ARENA));
}

void PopupWorldArena::SetStage(float height, float scale) {
  // Only the height changes; the width is read back and kept.
  m_BoxCharacter->SetSizeDelta({m_BoxCharacter->SizeDelta().x, height});
  m_GroupCharacter->SetLocalScale(scale);
}

Routine PopupWorldArena::ZoomIn() {
  constexpr float kSeconds = 0.5f;
  // The starting values are read before the first wait and stay fixed. If they were read again in
  // the loop, each frame would start from an already moved stage and the motion would no longer be
  // even.
  const float height = m_BoxCharacter->SizeDelta().y, scale = m_GroupCharacter->LocalScale().x;
  co_await Seconds(0.3f);
  const double start = Time::Now();
  for (float part = 0; part < 1; co_await NextFrame()) {
    // The part is taken from elapsed time, not from a count of frames. A stage that starts 670
    // high is at 670 + (270 - 670) * 0.25 = 570 after 0.125 seconds. The limit of 1 makes the last
    // pass land exactly on the final values and ends the loop.
    part = std::min(static_cast<float>(Time::Now() - start) / kSeconds, 1.0f);
    SetStage(std::lerp(height, kBoxHeight, part), std::lerp(scale, kCharacterScale, part));
  }
  FadeTo(m_GroupCountdown.Get(), 1, kSeconds);
  // The bottom group follows only when the scroll group has faded in. The lambda holds its own
  // reference to the group and tests it, as the popup may be gone by then.
  FadeTo(m_GroupScroll.Get(), 1, kSeconds).OnDone([group = m_GroupBottom] {
    if (group) FadeTo(group.Get(), 1, kSeconds);
  });
  // TakeStatus leaves the labels alone while the zoom runs, so they are filled here, from the
  // newest m_ArenaData.
  ShowStatus();
}

// ---- Answers

bool PopupWorldArena::IsAnswerFor(std::int64_t id, const Requests& session) {
  const auto asked = session.Asked();
  // If no request is known for the answer, it is accepted. Otherwise the first value sent is
  // compared with the id converted by Int32, the same form in which ids are sent.
  return !asked || asked->aLong[0] == Int32(id);
}

void PopupWorldArena::ProcessKEvent(int service, const Bytes* data) {
  GuidedPopup::ProcessKEvent(service, data);
  switch (service) {
    case IAction::ARENA_STATUS:
      return TakeStatus(Parse<PbArena>(data));
    case IAction::RANKING_STATUS:
      // Rankings of other tabs arrive under the same service number; the first value sent is the
      // tab, which tells them apart.
      if (IsAnswerFor(static_cast<int>(RankingTab::TAB_ARENA), *m_DataSender))
        ShowTopPlayers(Parse<PbListUser>(data).aUser);
      return;
    case IAction::ARENA_ATTACK:
      return EnterFight(Parse<PbBattleArena>(data));
    case IAction::ARENA_HISTORY:
      // The answer can come after the player has left the arena, and then no history may pop up.
      if (IsOpen()) PopupWorldArenaHistory::ShowUp(Parse<PbListHistory>(data).history);
      return;
    case IAction::ARENA_REFRESH:
      return ShowOpponents(Parse<PbArena>(data).opponents);
    case IAction::ARENA_BUY_TICKET:
      SoundManager::GetInstance().PlaySound("click_buy");
      return ShowTicket();
    case IAction::ARENA_SET_DEFEND_TEAM:
      // A first value of 1 means that the team was saved, any other that it was not.
      Toast::Tell(Parse<CommonVector>(data).aLong[0] == 1 ? "LBL_SAVE_FORMATION_SUCCESS"
                                                          : "LBL_SAVE_FORMATION_FAILED");
      // The status is asked for again after a failure too, so m_ArenaData follows what the server
      // holds.
      return m_DataSender->ArenaStatus();
  }
}

void PopupWorldArena::TakeStatus(const PbArena& status) {
  m_ArenaData = Make<PbArena>(status);
  GameContext::Instance().mUser->arenaRank = status.myRank;
  ShowOpponents(status.opponents);
  // Without a defence team the editor opens by itself, but not over another open one and not from
  // a closing arena. After a failed save the editor is closing or gone, so the next status opens
  // it again.
  if (status.hasDefense)
    EndGuideToArena();
  else if (IsOpen() && !IsEditorOpen())
    OnClickSetTeam();
  // The exchange clears the flag, so the zoom starts with the first status only. A status that
  // arrives during the zoom just replaces m_ArenaData, and ZoomIn shows it at its end.
  if (std::exchange(m_IsAnimationPending, false))
    zoom_ = ZoomIn();
  else if (!zoom_.IsRunning())
    ShowStatus();
}

// The rest of the tutorial points into the editor, which does not open by itself any more.
void PopupWorldArena::EndGuideToArena() {
  auto& tutorial = TutorialManager::Instance();
  // This step is otherwise finished by PopupFormationSetTeam::SetData, which does not run when the
  // editor stays closed.
  if (!tutorial.IsAt(TutorialAction::ACT_MOVE_HOME_TO_ARENA)) return;
  tutorial.Reset();
  LoadCurrentTutorial();
}

void PopupWorldArena::ShowOpponents(const List<PbUser>& opponents) {
  List<Ptr<Record>> users;
  for (const PbUser& user : opponents) users.push_back(Make<UserModel>(user));
  m_ListUser->setAdapter(std::move(users));
}

void PopupWorldArena::ShowStatus() {
  const UserModel& user = *GameContext::Instance().mUser;
  ShowTicket();
  m_TextRank->SetText(Label("LBL_RANKING") + ": " + Decimal(m_ArenaData->myRank));
  m_TextName->SetText(user.screenName);
  m_PlayerAvatar->SetData(*user.avatar, user.level);
  m_PlayerAvatar->SetFrame(user.avatar[3]);
  m_TextPoint->SetText(Decimal(m_ArenaData->myPoint));
  m_TextPower->SetText(Decimal(user.power));
  m_TextCountdown->SetCountdownTime(m_ArenaData->timeRemain, "___", Label("LBL_END_AFTER") + ": ");
}

void PopupWorldArena::ShowTicket() {
  // A player without tickets may have no such item in the inventory. A copy from the database with
  // the number 0 stands in, so the screen shows zero tickets and not an empty place.
  auto ticket = PlayerInventory::Instance().GetItemConsumModelByKey(kTicket);
  if (!ticket) {
    ticket = DbManager::GetInstance()->GetItemConsumableCopy(kTicket);
    ticket->m_Number = 0;
  }
  m_ItemTicket->SetItemBase(ticket);
}

void PopupWorldArena::ShowTopPlayers(const List<PbUser>& users) {
  // Runs over the places, not over the users. With three places and two users the third place gets
  // null and hides; users beyond the last place are left out.
  for (int i = 0; i < Size(m_LstTopPlayer); ++i)
    m_LstTopPlayer[i]->SetData(i < Size(users) ? Make<UserModel>(users[i]) : nullptr);
}

// ---- Buttons

void PopupWorldArena::OnClickReward() { PopupArenaReward::ShowUp(); }
void PopupWorldArena::OnClickRanking() { Utils::AskForRanking(RankingKeyMap::ARENA); }
void PopupWorldArena::OnClickHelp() { PopupHelp::ShowUp(HelpKey::HELP_ARENA); }

void PopupWorldArena::OnClickShop() {
  const auto markets =
      DbManager::GetInstance()->GetListMarketTypeDataByNpc(static_cast<int>(ModeBotButton::ARENA));
  Screens::PopupMarketBase(markets[0]);
}

void PopupWorldArena::OnClickBuyTicket() {
  constexpr int kMostAtOnce = 10;
  if (!m_ArenaData) return;
  // With maxBuyTicket 20 and curBuyTicket 17, 3 tickets are left, and this number is passed on
  // beside the limit of 10 for one purchase.
  const int left = m_ArenaData->maxBuyTicket - m_ArenaData->curBuyTicket;
  if (left <= 0) return Toast::Tell("LBL_SOLD_OUT");
  const auto& db = *DbManager::GetInstance();
  // The price is given as an item too: a gem whose number is the fee for a ticket.
  const auto price = db.GetItemConsumableCopy(static_cast<int>(ItemKey::GEM));
  price->m_Number = m_ArenaData->feeTicket;
  const auto popup = PopupBuyItemNew2::ShowUp(db.GetItemConsumableCopy(kTicket), price, left,
                                              kMostAtOnce, m_ArenaData->feeTicket);
  if (popup)
    popup->SetActionBuyCb(
        [session = m_DataSender](int, int count) { session->ArenaBuyTicket(count); });
}

void PopupWorldArena::OnClickSetTeam() {
  if (!m_ArenaData) return;
  TeamFormation team;
  // Teams travel as lists of server ids: this turns the list into a formation, and ToListServerId
  // turns the edited one back.
  team.ImportFromListServerId(m_ArenaData->defenseTeam);
  const auto popup = PopupFormationSetTeam::ShowUp(this, team, nullptr);
  if (!popup) return;
  popup->SetClickCb(Label("LBL_SAVE_FORMATION"),
                    [popup, session = m_DataSender](const TeamFormation& edited) {
                      popup->OnClosePopup();
                      session->ArenaSetTeam(edited.ToListServerId());
                    });
}

void PopupWorldArena::ShowInfo(const Ptr<UserModel>& user) {
  const auto popup = PopupWorldArenaPlayerInfo::ShowUp(user);
  if (popup) popup->SetAttackCb(WhileAlive(this, &PopupWorldArena::SetAttack));
}

// The editor stays until the answer leads into the fight.
void PopupWorldArena::SetAttack(const Ptr<UserModel>& user) {
  // Tested before the editor opens, so nobody sets up a team for a fight without a ticket.
  if (PlayerInventory::Instance().GetNumberItemConsum(kTicket) <= 0)
    return Toast::Tell("MSG_ARENA_TICKET_SOLD_OUT");
  const auto popup = PopupFormationSetTeam::ShowUp(this, SettingManager::GetFormationArena(), user);
  if (!popup) return;
  popup->SetClickCb(Label("LBL_ATTACK"), [user, session = m_DataSender](const TeamFormation& team) {
    // The editor stays open after this message, so the player can fill the team and press again.
    if (team.IsTeamFormationEmpty()) return Toast::Tell("MSG_NEED_SET_FORMATION");
    // Stored before the request goes out. SetAttack reads it back the next time, even if this
    // fight never starts.
    SettingManager::SaveFormationArena(team);
    session->ArenaAttack(team.ToListServerId(), Int32(user->id));
  });
}

void PopupWorldArena::EnterFight(const PbBattleArena& fight) {
  auto& context = GameContext::Instance();
  // The room and cacheArena are set before the callback that loads the scene is handed over, so
  // they are in place when loading begins. Keep this order.
  context.ParseRoom({fight.mapInfo.begin(), fight.mapInfo.end()});
  context.cacheArena = Make<PbBattleArena>(fight);
  SoundManager::GetInstance().StopBackgroundMusic();
  PopupArenaLoading::ShowUp([] { Utils::LoadScene(); });
}

Ref<Button> PopupWorldArena::TargetOf(int step) {
  if (step != TutorialAction::ACT_UNLOCK_ARENA_CLICK_ATTACK) return nullptr;
  // There is no cell while the list is empty, and then the tutorial step has no target.
  const GameObject* first = m_ListUser->getCellObject(0);
  return first ? Ref(first->GetComponent<CellWorldArenaUser>())->GetButtonAttack() : nullptr;
}

DESCRIBE_CLASS(CellWorldArenaUser)
DESCRIBE_CLASS(ArenaTopPlayer)
DESCRIBE_CLASS(PopupWorldArena)
const bool isPopupWorldArenaKnown = Screens::PopupWorldArena.LeadsTo(&PopupWorldArena::ShowUp);
