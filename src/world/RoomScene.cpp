#include "world/RoomScene.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "shell/CanvasHelper.h"
#include "ui/map/GridFill.h"

void RoomScene::OnStart() {
  BaseScene::OnStart();
  if (m_HexaGridFill) m_HexaGridFill->SetGrid();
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
      return Furnish(panelClan, 8);
    default:
      return;
  }
}

void RoomScene::Furnish(const Ptr<Template>& panel, float cameraSize) {
  if (Camera* camera = Camera::Main()) camera->orthographicSize = cameraSize;
  if (panel) Instantiate(panel, CanvasHelper::GetCanvas())->SetActive(true);
}

void RoomScene::ShowTowerKills(int killed, int required) {
  boxNumTowerKill->SetActive(true);
  txtCurNumTowerKill->SetText(
      Format("{0}: {1}/<color='#74FF00'>{2}</color>", Label("LBL_DESTROYED"), killed, required));
}

DESCRIBE_CLASS(RoomScene)
