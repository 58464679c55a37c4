// Small parts that no screen of the client shows yet.
#include "shell/OpenPopup.h"
#include "tests/support/ScreenTest.h"
#include "ui/tutorial/HandTutorial.h"
#include "ui/tutorial/NewFeature.h"
#include "world/home/SideCells.h"

namespace {

class SideScreensTest : public ScreenTest {
 protected:
  template <class T>
  static Ref<T> Make() {
    // The prefab is looked up by the type's registered name, so the two have to match.
    return MakeFromPrefab<T>("World/Prefabs/Side/" + std::string(T::StaticType().name),
                             FindObject("Canvas"));
  }
};

TEST_F(SideScreensTest, CellsShowTheirDataAndTellOfATap) {
  int taps = 0;
  const auto clan = Make<ItemCellFamily>();
  ItemCellFamilyData clanData;
  clanData.nameClan = "Đom Đóm";
  clanData.levelClan = 7;
  clanData.levelAbove = 30;
  clanData.power = "12K";
  clanData.perMember = "8/20";
  clan->SetData(clanData);
  // The cell is tapped by a text it shows. With no callback set this must do nothing, and the
  // count of taps further down proves it.
  Press("Level 7");  // nobody listens
  clan->itemClickCb = [&taps] { ++taps; };
  Press("Above 30");
  // The cells are spread over different heights so that the picture shows them apart.
  clan->gameObject().SetAnchoredPosition({0, 250});

  const auto mission = Make<ItemCellMission>();
  ItemCellMissionData missionData;
  missionData.title = "Tưới cây";
  missionData.desc = "Tưới 10 cây trong nông trại";
  missionData.starValue = "5";
  missionData.textSlider = "3/10";
  missionData.slider = 0.3f;
  mission->SetData(missionData);
  mission->itemClickCb = clan->itemClickCb;
  Press("3/10");
  mission->gameObject().SetAnchoredPosition({0, 120});

  const auto update = Make<ItemCellUpdate>();
  ItemCellUpdateData updateData;
  updateData.title = "1.1.0";
  updateData.desc = "Thêm bản đồ mới";
  update->SetData(updateData);
  update->itemClickCb = clan->itemClickCb;
  Press("1.1.0");
  // The taps on "Above 30", "3/10" and "1.1.0" went through one shared callback; the early tap on
  // "Level 7" is not among them.
  EXPECT_EQ(taps, 3);
  Make<ItemCellPet>()->gameObject().SetAnchoredPosition({0, -120});
  Make<PanelAddFriend>()->gameObject().SetAnchoredPosition({0, -240});
  Frame();
  SavePicture("side_screens");
}

TEST_F(SideScreensTest, AHandPointsWithAnUprightKeyHole) {
  GameObject* parent = GameObject::New("parent", FindObject("Canvas"));
  parent->SetLocalRotation(30);
  const auto bare = HandTutorial::LoadHand(parent, false, PanelTutorialKeyHole::ALPHA_DARK);
  // Without the key hole the hand has no child. It is destroyed before the second hand is made.
  EXPECT_EQ(bare->ChildCount(), 0);
  Destroy(bare);
  const auto hand = HandTutorial::LoadHand(parent, true, PanelTutorialKeyHole::ALPHA_DARK);
  const auto* cover = hand->GetComponentInChildren<PanelTutorialKeyHole>();
  // The cover turns against its parent: 30 and -30 add up to 0, which keeps the hole upright.
  EXPECT_EQ(cover->gameObject().LocalRotation(), -30);
  Wait(2);
  SavePicture("hand");
}

TEST_F(SideScreensTest, AFeatureMayBeAnnouncedByASkeleton) {
  NewFeatureData feature{GoToFunction::TOWER, "MSG_UNLOCK_TOWER", "thap", 0.5f, 17, 104};
  // Opens the popup, notes which of the two icons is active, building first, and closes it again
  // so that the next call starts without an open one.
  const auto shown = [&feature] {
    const auto popup = PopupUnlockFeature::ShowUp(feature);
    const std::pair icons{popup->gameObject().FindChild("iconBuilding")->IsActive(),
                          popup->gameObject().FindChild("skeletonIconUI")->IsActive()};
    popup->ClosePopupNotEffect();
    return icons;
  };
  EXPECT_EQ(shown(), std::pair(true, false));
  feature.TypeIcon = TypeFeatureIcon::SKELETON;
  EXPECT_EQ(shown(), std::pair(false, true));
}

}  // namespace
