/*
 * Runs the clan's yard: member objects stay hidden until a clan is known, then the banner, the
 * boss and his callers are filled from server replies. The start uses the clan already in the game
 * context and also asks for fresh info, which redraws the banner. Separately, tutorial steps are
 * matched against a table of ways, each lighting an arrow and sending the player along a path
 * until its step is over.
 */
#include "social/clan/PanelClanInRoom.h"

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/ClanModel.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "proto/ClanMessages.h"
#include "shell/Utils.h"
#include "social/clan/ClanFlagScriptable.h"
#include "social/clan/PanelCallClanBoss.h"
#include "ui/map/PathFindingManager.h"
#include "ui/map/Place.h"

using enum TutorialAction::Id;

// Pointers to members let the same loops serve all three ways; a new way needs just a row here and
// its two objects.
const PanelClanInRoom::Way PanelClanInRoom::kWays[] = {
    {ACT_MOVE_GUILD_TO_NPC, &PanelClanInRoom::m_GoArrowNPC, &PanelClanInRoom::m_PosNPC},
    {ACT_MOVE_GUILD_TO_HALL, &PanelClanInRoom::m_GoArrowHall, &PanelClanInRoom::m_PosHall},
    {ACT_MOVE_GUILD_TO_SKILL, &PanelClanInRoom::m_GoArrowSkill, &PanelClanInRoom::m_PosSkill}};

void PanelClanInRoom::OnCreate() {
  BridgeEvent::OnCreate();
  Instance = this;
  ShowMembersObjects(false);
  m_TextClanName->SetActive(false);
  m_ImgFlag->SetActive(false);
}

void PanelClanInRoom::OnStart() {
  for (const Way& way : kWays) (this->*way.arrow)->SetActive(false);
  // With no clan the member objects stay hidden, as OnCreate left them, and nothing is requested.
  if (const auto& clan = GameContext::Instance().mClan) {
    ShowMembersObjects(true);
    ShowName(clan->name, clan->avatar);
    m_DataSender->ClanBossStatus();
    m_DataSender->ClanRequestInfo(clan->id);
  }
  if (TutorialManager::Instance().IsAt(ACT_MOVE_HOME_TO_GUILD)) {
    StaticData::m_DropPositionTypePopup = GoToFunction::NONE;
    DoneTutorialAction();
    // Without a clan there is nobody else to go to.
    if (GameContext::Instance().mUser->clanId <= 0 && TutorialManager::Instance().IsNotTutRunning())
      Utils::GoTo(GoToFunction::CLAN_MAMAGER_GOTO);
  }
}

// An arrow goes with its step.
void PanelClanInRoom::OnFrame() {
  for (const Way& way : kWays)
    if (const auto& arrow = this->*way.arrow;
        arrow->IsSelfActive() && !TutorialManager::Instance().IsAt(way.step))
      arrow->SetActive(false);
}

void PanelClanInRoom::ShowMembersObjects(bool value) {
  for (const auto& object : m_LstObjectNeedSetOff) object->SetActive(value);
}

void PanelClanInRoom::ShowName(const std::string& name, int flag) {
  // A flag without data gives a null sprite, and DisplayName then hides the image.
  const auto icon = scriptFlagIcon->GetFlagData(Utils::GetClanFlagInfo(flag)[1]);
  DisplayName(name, icon ? icon->m_IconFlag : nullptr);
}

// The name is taken by value because the routine goes on a second later, when the message it came
// from in ProcessKEvent is already gone.
Routine PanelClanInRoom::DisplayName(std::string name, Ptr<Sprite> icon) {
  co_await Seconds(1);
  m_TextClanName->SetText(name);
  m_TextClanName->SetActive(true);
  m_ImgFlag->SetSprite(icon);
  m_ImgFlag->SetActive(icon != nullptr);
}

void PanelClanInRoom::ProcessKEvent(int service, const Bytes* data) {
  BridgeEvent::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CLAN_CREATE:
      // The player had no clan when the yard opened, so the objects are shown and the boss asked
      // for now, as OnStart does for members.
      ShowMembersObjects(true);
      return m_DataSender->ClanBossStatus();
    case IAction::CLAN_INFO: {
      const auto clan = Parse<PbClan>(data);
      return ShowName(clan.name, clan.avatar);
    }
    case IAction::CLAN_BOSS_STATUS: {
      const auto rows = Parse<ListCommonVector>(data).aVector;
      // Row 0 is the boss's state, kept for OnClickBoss; row 1 lists the callers' user ids.
      m_BossStatus = ClanBossStatus(rows[0].aLong);
      m_GoEffBoss->SetActive(m_BossStatus.IsOpen());
      return SetCallers(rows[1].aLong);
    }
    case IAction::CLAN_BOSS_ACTIVE:
      return SetCallers(Parse<CommonVector>(data).aLong);
  }
}

void PanelClanInRoom::SetCallers(const List<std::int64_t>& users) {
  List<SlotData> slots;
  // The slot number is the place in the list, from 0: users 7 and 9 become slots 0 and 1.
  for (const auto user : users) slots.push_back({Int32(user), Size(slots)});
  m_GroupFormationCallBoss->GenSlotData(slots);
}

void PanelClanInRoom::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BridgeEvent::ReceiveTutorial(step);
  for (const Way& way : kWays)
    if (step->m_ActionID == way.step) return Lead(way);
}

// Who stands there already arrives at once.
void PanelClanInRoom::Lead(const Way& way) {
  const Vector2 end = (this->*way.target)->Position();
  if (Place::ArriveAgain(end)) {
    // The step is finished only if it is still the current one.
    if (TutorialManager::Instance().IsAt(way.step)) DoneTutorialAction();
    return;
  }
  if (const auto& player = GameContext::Instance().curPlayer) {
    const auto path = PathFindingManager::Instance().FindPath(player->Position(), end);
    // Fewer than two points leave nothing to walk, so the step is done and no arrow appears. With
    // no player, the path is skipped and just the arrow is shown.
    if (path.size() < 2) return DoneTutorialAction();
    CallCopy(StaticData::m_FindingPathCb, path);
  }
  (this->*way.arrow)->SetActive(true);
}

DESCRIBE_CLASS(PanelClanInRoom)
