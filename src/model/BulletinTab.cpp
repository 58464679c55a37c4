/*
 * Turns an answer of the news service into tabs of cards, keeping the order in which the board
 * lists them.
 */
#include "model/BulletinTab.h"

#include "engine/Json.h"

namespace Kaivern::BulletInBoard {

List<Ptr<BulletinTab>> BulletinTab::Parse(std::string_view answer) {
  List<Ptr<BulletinTab>> tabs;
  if (answer.empty()) return tabs;
  // DT holds the board as JSON text inside the outer JSON, hence the second parse.
  const Json board = Json::Parse(Json::Parse(answer)["DT"].Text());
  for (int i = 0; i < board["Tabs"].Size(); ++i) {
    // The cards lie beside the Tabs list: those of the tab with id 3 are under "Tab3".
    const Json cards = board["Tab" + Decimal(board["Tabs"][i]["id"].Int())];
    auto tab = Make<BulletinTab>();
    for (int c = 0; c < cards.Size(); ++c) {
      const auto& card = tab->m_ListBulletinTabData.emplace_back(Make<BulletinTabData>());
      card->m_ID = cards[c]["id"].Int();
      card->m_Tag = cards[c]["tag"].Text();
      card->m_Desc = cards[c]["desc"].Text();
      card->m_Time = cards[c]["time"].Text();
      card->m_PathImage = cards[c]["image"].Text();
      card->m_Url = cards[c]["url"].Text();
    }
    tabs.push_back(tab);
  }
  return tabs;
}

}  // namespace Kaivern::BulletInBoard
