/*
 * Sets up a room according to the context's room type. The ground, or the clan's yard, is laid
 * first; then the camera is sized and the room's panel put on the canvas. In the tower, Game's
 * numTowerKill hook leads to ShowTowerKills, which reveals the counter with the first count it
 * gets.
 */
#include "world/RoomScene.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/ResourceHelper.h"
#include "shell/CanvasHelper.h"
#include "ui/map/GridFill.h"
#include "ui/map/PathFindingManager.h"

namespace {

// Each god, the clans' beast and the tower have a ground of their own.
Ptr<Template> GroundOf(RoomType room) {
  // This leans on the order of RoomType: a value placed between CLAN_BOSS and TOWER needs a Ground
  // prefab with its number.
  const bool hasOwn = room >= RoomType::CLAN_BOSS && room <= RoomType::TOWER;
  return ResourceHelper::LoadPrefab(hasOwn
                                        ? "Battle/Prefabs/Ground_" + Decimal(static_cast<int>(room))
                                        : "Campaign/Prefabs/Land_1");
}

}  // namespace

void RoomScene::OnStart() {
  BaseScene::OnStart();
  LayGround();
  switch (GameContext::Instance().roomType) {
    case RoomType::CAMPAIGN:
      Activate(boxNumTowerKill, false);
      return Furnish(panelCampaign, 7);
    case RoomType::TOWER:
      Furnish(panelTower, 7);
      Game::Instance().numTowerKill = WhileAlive(this, &RoomScene::ShowTowerKills);
      return;
    case RoomType::CLAN:
      Activate(boxNumTowerKill, false);
      return Furnish(nullptr, 8);
    default:
      return;
  }
}

// A clan has a yard of its own. Who walks there begins when the grid is laid.
void RoomScene::LayGround() {
  const RoomType room = GameContext::Instance().roomType;
  if (room != RoomType::CLAN) {
    Instantiate(GroundOf(room));
    Activate(m_GoRoom, true);
  } else if (panelClan) {
    // The clan's grid comes from the new yard and replaces the one the field held.
    m_HexaGridFill = Instantiate(panelClan)->GetComponentInChildren<GridFill>();
  }
  // Without a grid, m_LstLimitMap stays as it was.
  if (!m_HexaGridFill) return;
  m_HexaGridFill->SetGrid();
  m_LstLimitMap = PathFindingManager::Instance().GetListMapSize();
}

void RoomScene::Furnish(const Ptr<Template>& panel, float cameraSize) {
  // The clan's size of 8 shows more of the room than the others' 7.
  if (Camera* camera = Camera::Main()) camera->orthographicSize = cameraSize;
  if (panel) Instantiate(panel, CanvasHelper::GetCanvas())->SetActive(true);
}

void RoomScene::ShowTowerKills(int killed, int required) {
  boxNumTowerKill->SetActive(true);
  // For 3 of 10 this reads 3/10 after the label, with the 10 coloured.
  txtCurNumTowerKill->SetText(
      Format("{0}: {1}/<color='#74FF00'>{2}</color>", Label("LBL_DESTROYED"), killed, required));
}

DESCRIBE_CLASS(RoomScene)
