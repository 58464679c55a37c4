#pragma once
#include "engine/Graphics.h"
#include "engine/Template.h"
#include "shell/BaseScene.h"

class GridFill;

// Rooms without a scene of their own: the clan's, the tower, the campaign's hall.
class RoomScene : public BaseScene {
 public:
  void OnStart() override;

  DESCRIBED_CLASS(RoomScene, BaseScene, m_HexaGridFill, m_GoRoom, panelClan, panelTower,
                  panelCampaign, boxNumTowerKill, txtCurNumTowerKill)

 private:
  void Furnish(const Ptr<Template>& panel, float cameraSize);
  void LayGround();
  void ShowTowerKills(int killed, int required);

  Ref<GridFill> m_HexaGridFill;
  Ref<GameObject> m_GoRoom;  // who walks in all rooms but the clan's, and where
  Ptr<Template> panelClan, panelTower, panelCampaign;
  Ref<GameObject> boxNumTowerKill;
  Ref<Text> txtCurNumTowerKill;
};
