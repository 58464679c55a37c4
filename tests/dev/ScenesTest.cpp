// The scenes for developers and the way to them.
#include "base/GameContext.h"
#include "engine/Stores.h"
#include "engine/Template.h"
#include "engine/Translations.h"
#include "tests/support/ScreenTest.h"

namespace {

class DeveloperScenesTest : public ScreenTest {};

TEST_F(DeveloperScenesTest, OneIsShownInsteadOfTheSignIn) {
  Resources::Put("Scenes/Trial", Template::Parse("Trial", "<Object label='Trial'/>").Shared(),
                 Template::StaticType());
  Settings::Set("developer_scene", "Trial");
  GameContext::Instance().m_Udid = "";
  Translations::SetLanguage("");
  World::LoadScene("AssetLoaderScene");
  Wait(4);
  Settings::Set("developer_scene", "");
  EXPECT_TRUE(FindObject("Trial"));
  EXPECT_EQ(GameContext::Instance().m_Udid, Device::UniqueId());
  EXPECT_EQ(Translations::Language(), "Vietnamese");
}

}  // namespace
