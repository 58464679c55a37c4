// The board of news.
#include "model/BulletinTab.h"
#include "shell/Screens.h"
#include "tests/support/ScreenTest.h"

namespace {

using NewsTest = ScreenTest;

TEST_F(NewsTest, EachTabShowsItsCards) {
  using namespace Kaivern::BulletInBoard;
  // The tabs carry no name here, so their place decides: the first shows at the opening, the
  // second lies behind LBL_EVENT. As there is no third one, Find must throw for LBL_GUIDES.
  List<Ptr<BulletinTab>> tabs;
  for (const char* text : {"A new village", "A feast"}) {
    const auto card = Make<BulletinTabData>();
    card->m_Desc = text;
    card->m_PathImage = "welcome";
    tabs.push_back(Make<BulletinTab>());
    tabs.back()->m_ListBulletinTabData = {card};
  }
  Screens::PopupBulletinBoard(tabs);
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextDesc"), "A new village");
  EXPECT_THROW(Find("LBL_GUIDES"), std::exception);  // there are none
  Press("LBL_EVENT");
  Wait(0.5);
  EXPECT_EQ(TextOf("m_TextDesc"), "A feast");
}

}  // namespace
