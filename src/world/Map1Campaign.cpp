/*
 * Sets up the grid of the first campaign map and shows beginners the way to the teleport pad and
 * to the boss. Each of the two steps draws its path and then ends itself, without waiting for the
 * player to arrive.
 */
#include "world/Map1Campaign.h"

#include "base/GameContext.h"
#include "base/StaticData.h"
#include "model/TutorialManager.h"
#include "ui/map/GridFill.h"
#include "ui/map/PathFindingManager.h"

void Map1Campaign::OnCreate() {
  BridgeEvent::OnCreate();
  Instance = this;
}

void Map1Campaign::OnStart() { m_HexaGridFill->SetGrid(); }

void Map1Campaign::ReceiveTutorial(const Ptr<TutorialAction>& step) {
  BridgeEvent::ReceiveTutorial(step);
  switch (step->m_ActionID) {
    case TutorialAction::ACT_MOVE_CAM_TO_TELEPORT:
      LeadTo(*m_PosTeleport);
      DoneTutorialAction();
      break;
    case TutorialAction::ACT_CAM_BOSS_MOVE_TO_TARGET:
      CallDelayed(0.5f, [this] {
        // Half a second later another step may be current, and DoneTutorialAction would then end
        // the wrong one.
        if (!TutorialManager::Instance().IsAt(TutorialAction::ACT_CAM_BOSS_MOVE_TO_TARGET)) return;
        LeadTo(*m_PosBoss);
        DoneTutorialAction();
        m_DataSender->ChangeAutoMode(AutoMode::NORMAL);  // the player goes there by hand
      });
      break;
  }
}

void Map1Campaign::LeadTo(const GameObject& place) {
  const auto& player = GameContext::Instance().curPlayer;
  if (!player) return;
  const auto path = PathFindingManager::Instance().FindPath(player->Position(), place.Position());
  // A path of one point or none leaves nothing to walk, so no way is shown; the step ends all the
  // same.
  if (path.size() > 1) CallCopy(StaticData::m_FindingPathCb, path);
}

DESCRIBE_CLASS(Map1Campaign)
