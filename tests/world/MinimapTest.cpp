/*
 * Checks the small map in the town, the camp and the clan's yard: where the player's mark lies,
 * which part of the picture is shown, and what a tap on a place starts. Each test loads a scene,
 * opens the map, and expects a tap to close it, whether the tap leads somewhere or is refused. The
 * map reads the player, the room type and the level from GameContext, so these are set before it
 * is opened.
 */
#include <algorithm>
#include <array>

#include "base/Game.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "engine/Controls.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "tests/support/ScreenTest.h"
#include "ui/popups/Toast.h"
#include "world/home/PopupMinimap.h"

namespace {

class MinimapTest : public ScreenTest {
 protected:
  // The room type is set before the scene loads, as the scene doesn't bring it along. The wait at
  // the end lets the popup finish opening before anything is measured or pressed.
  static void Open(std::string_view scene, RoomType room) {
    GameContext::Instance().roomType = room;
    World::LoadScene(scene);
    Frame();
    Frame();
    Press("Bản đồ");
    Wait(1);
  }
  static Vector2 Mark() { return FindObject("myPosition")->AnchoredPosition(); }
  // A house is seen when two opposite corners of its picture lie within the viewport, which is
  // enough for upright rectangles. Corners go through the root, because picture and viewport have
  // different parents.
  static bool ShowsAllHouses(const ScrollView& map) {
    const GameObject& view = *map.viewport;
    const auto isSeen = [&view](const Image* house) {
      const GameObject& picture = house->gameObject();
      const Rect place = picture.LocalRect();
      return std::ranges::all_of(
          std::array{Vector2{place.x, place.y},
                     Vector2{place.x + place.width, place.y + place.height}},
          [&](Vector2 corner) {
            return view.LocalRect().Contains(view.ToLocal(picture.ToRoot(corner)));
          });
    };
    const auto houses = Find("HousesHome")->GetComponentsInChildren<Image>();
    // all_of is true for an empty list, so the count makes sure that there are houses at all.
    return houses.size() > 15 && std::ranges::all_of(houses, isSeen);
  }
  static bool IsOpen() { return !Game::Instance().popupActive.empty(); }
};

TEST_F(MinimapTest, ShowsTheTownAndLeadsToItsDoors) {
  GameContext::Instance().mUser->level = 7;
  World::LoadScene("HomeScene");
  Frame();
  Frame();
  const auto walker = GameContext::Instance().curPlayer;
  GameObject* player = GameObject::New("Somebody");  // whom the wood doesn't keep off the edges
  GameContext::Instance().curPlayer = player;
  // The town is 40 by 24 units, its picture 1600 by 960.
  const struct {
    Vector2 place, mark;
    float scrolled;
  } cases[] = {{{-20, -20}, {-800, 0}, 0}, {{20, -32}, {800, -480}, 1}, {{0, -8}, {0, 480}, 0.5f}};
  // One unit is 40 points of the picture, counted from the town's middle at (0, -20). So (20, -32)
  // gives 20 * 40 = 800 and -12 * 40 = -480. The view scrolls sideways with the player, from 0 at
  // the left edge to 1 at the right.
  for (const auto& [place, mark, scrolled] : cases) {
    player->SetPosition(place);
    const auto map = PopupMinimap::ShowUp();
    Wait(0.5);
    EXPECT_EQ(Mark(), mark);
    const auto* view = map->gameObject().GetComponentInChildren<ScrollView>();
    EXPECT_NEAR(view->NormalizedPosition().x, scrolled, 0.01f);
    EXPECT_TRUE(ShowsAllHouses(*view)) << scrolled;
    map->ClosePopup();
    Wait(1);
  }
  // The real player has to be back before a place is tapped, since the guide starts from him.
  GameContext::Instance().curPlayer = walker;
  PopupMinimap::ShowUp();
  Wait(0.5);
  SavePicture("minimap_town");
  Press("Tháp thử thách");
  // At level 7 the tower is still closed: the tap gives a toast and starts no script, but the map
  // closes all the same.
  EXPECT_TRUE(FindComponent<Toast>());  // locked
  Wait(1);
  EXPECT_FALSE(IsOpen());
  Press("Bản đồ");
  Wait(1);
  Press("Săn thú cưng");
  Wait(1);
  EXPECT_FALSE(IsOpen());
  // The map only chooses the script; the walk itself is the script's work.
  EXPECT_EQ(TutorialManager::Instance().GetCurrentTutorialKey(),
            TutorialManager::TUT_QUEST_HUNT_PET);
  Press("Bản đồ");  // she has changed her mind
  Wait(1);
  EXPECT_TRUE(IsOpen());
}

TEST_F(MinimapTest, ShowsTheLandOfTheCampAndTheWayHome) {
  // The number of the stage picks the picture of the land, so it has to be set before the map
  // opens.
  GameContext::Instance().m_SubId = 8;
  GameContext::Instance().mUserSetting = Make<UserSettingsModel>();
  Open("BaseCampScene", RoomType::CAMPAIGN);
  const Image* picture = Find("imgMapCam")->GetComponent<Image>();
  EXPECT_EQ(picture->GetSprite(), Resources::Load<Sprite>("_QVEX/MiniMap/Images/minimap_cam_2"));
  EXPECT_EQ(picture->gameObject().Size(), Vector2(1600, 1200));
  SavePicture("minimap_camp");
  // Counting starts after the map is open, so the one way found is that of the button.
  int ways = 0;
  StaticData::m_FindingPathCb = [&ways](const auto&) { ++ways; };
  Press("ButtonTeleport");
  Wait(1);
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(ways, 1);
}

TEST_F(MinimapTest, ShowsTheClansYard) {
  Open("RoomScene", RoomType::CLAN);
  // The tolerance of one point leaves room for the player's exact place after the first frames.
  EXPECT_NEAR(Mark().x, 48, 1);  // 1.2 of 40 units right of the middle, in 1600
  EXPECT_NEAR(Mark().y, -60, 1);
  SavePicture("minimap_clan");
  Press("Quản lý bang");
  Wait(1);
  EXPECT_FALSE(IsOpen());
  // The tap starts a script whose current step is the walk to the clan's keeper.
  EXPECT_TRUE(TutorialManager::Instance().IsAt(TutorialAction::ACT_MOVE_GUILD_TO_NPC));
}

}  // namespace
