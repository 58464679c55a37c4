#pragma once
#include "engine/Controls.h"
#include "engine/Template.h"
#include "shell/BasePopup.h"

// The picture of the map that the player walks on, with ways to features.
class MinimapBase : public Component {
 public:
  void SetData();
  void SetCbGoTo(std::function<void()> callback) { m_CbGoto = std::move(callback); }
  void OnClickGoTo(GoToFunction feature);
  void OnClickGotoTeleport();

  DESCRIBED_CLASS(MinimapBase, Component, myPosition, scrollRect, imgMapCam, OnClickGoTo,
                  OnClickGotoTeleport)

 private:
  void ShowCamp();
  void ShowPlayer();

  Ref<GameObject> myPosition;  // the player's mark
  Ref<ScrollView> scrollRect;
  Ref<Image> imgMapCam;                // the land around the camp
  List<Ref<GameObject>> lstRealMapTf;  // the map's edges: top, bottom, left, right
  std::function<void()> m_CbGoto;
};

class PopupMinimap : public BasePopup {
 public:
  static Ref<PopupMinimap> ShowUp();
  void OnStart() override;

  DESCRIBED_CLASS(PopupMinimap, BasePopup, tfPanelMap, preMiniMapHome, preMiniMapCam_1,
                  preMiniMapGuild)

 private:
  Ptr<Template> ContentOfScene() const;

  Ref<GameObject> tfPanelMap;
  Ptr<Template> preMiniMapHome, preMiniMapCam_1, preMiniMapGuild;
};
