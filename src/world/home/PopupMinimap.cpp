/*
 * Shows the player on a small map and leads him to features. The popup picks the template for the
 * current scene, hands the map a callback that closes the popup, and then lets it fill itself. The
 * map first fetches the edges of the real map and then places the mark between them, so the edges
 * must be known before the player is shown.
 */
#include "world/home/PopupMinimap.h"

#include "base/Game.h"
#include "base/GameContext.h"
#include "config/DbManager.h"
#include "engine/Template.h"
#include "model/TutorialManager.h"
#include "shell/BaseScene.h"
#include "shell/OpenPopup.h"
#include "shell/Screens.h"
#include "shell/Utils.h"
#include "ui/map/PathFindingManager.h"

namespace {

bool IsInCamp() { return Game::Instance().CheckCurrScene(SceneName::BaseCampScene); }

// How far a value lies on the way from one edge to the other.
float PartOf(float value, float from, float to) { return (value - from) / (to - from); }

}  // namespace

void MinimapBase::SetData() {
  if (IsInCamp()) {
    lstRealMapTf = PathFindingManager::Instance().GetListMapSize();
    if (imgMapCam) ShowCamp();
  } else {
    lstRealMapTf = Game::Instance().m_CurrentScene->m_LstLimitMap;
  }
  ShowPlayer();
}

void MinimapBase::ShowCamp() {
  const int land = DbManager::GetInstance()->mapInfo.WorldMapOf(GameContext::Instance().m_SubId);
  imgMapCam->SetSprite("_QVEX/MiniMap/Images/minimap_cam_" + Decimal(land));
  imgMapCam->SetNativeSize();
}

void MinimapBase::ShowPlayer() {
  const auto& player = GameContext::Instance().curPlayer;
  myPosition->SetActive(player != nullptr);
  if (!player) return;
  const Vector2 place = player->Position(), size = scrollRect->content->Size();
  // Shares of the way from left to right and from bottom to top. With edges at -20 and 60, a
  // player at 40 gets (40 + 20) / 80 = 0.75. Opposite edges must differ, or this divides by zero.
  const Vector2 part{PartOf(place.x, lstRealMapTf[2]->Position().x, lstRealMapTf[3]->Position().x),
                     PartOf(place.y, lstRealMapTf[1]->Position().y, lstRealMapTf[0]->Position().y)};
  // Counted from the middle: 0.75 on a picture 800 wide puts the mark 200 to the right.
  myPosition->SetAnchoredPosition((part - Vector2{0.5f, 0.5f}) * size);
  // The scroll view takes the share itself, from 0 to 1, and not a distance.
  CallDelayed(0.2f, [this, part] { scrollRect->SetNormalizedPosition(part); });
}

void MinimapBase::OnClickGoTo(GoToFunction feature) {
  Utils::GoTo(feature);
  CallCopy(m_CbGoto);
}

void MinimapBase::OnClickGotoTeleport() {
  TutorialManager::Instance().SetCurrentTutorial(TutorialManager::TUT_CAM_GOTO_TELEPORT);
  BridgeEvent::LoadCurrentTutorial();
  CallCopy(m_CbGoto);
}

Ref<PopupMinimap> PopupMinimap::ShowUp() {
  return OpenPopup<PopupMinimap>("MiniMap/Prefabs/PopupMinimap");
}

void PopupMinimap::OnStart() {
  const auto map = Instantiate(ContentOfScene(), tfPanelMap.Get())->GetComponent<MinimapBase>();
  // The callback holds a pointer to the popup, so it is tied to the popup's life.
  map->SetCbGoTo(WhileAlive(this, [this] { ClosePopup(); }));
  map->SetData();
}

Ptr<Template> PopupMinimap::ContentOfScene() const {
  if (IsInCamp()) return preMiniMapCam_1;
  return Game::Instance().CheckCurrScene(SceneName::GuildScene) ? preMiniMapGuild : preMiniMapHome;
}

DESCRIBE_CLASS(MinimapBase)
DESCRIBE_CLASS(PopupMinimap)

namespace {
const bool isPopupMinimapKnown = Screens::PopupMinimap.LeadsTo(&PopupMinimap::ShowUp);
}
