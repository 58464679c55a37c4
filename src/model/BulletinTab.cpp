#include "model/BulletinTab.h"

#include "engine/Json.h"

namespace Kaivern::BulletInBoard {

List<Ptr<BulletinTab>> BulletinTab::Parse(std::string_view answer) {
  List<Ptr<BulletinTab>> tabs;
  if (answer.empty()) return tabs;
  const Json board = Json::Parse(Json::Parse(answer)["DT"].Text());
  for (int i = 0; i < board["Tabs"].Size(); ++i) {
    const Json cards = board["Tab" + Decimal(board["Tabs"][i]["id"].Int())];
    auto tab = Make<BulletinTab>();
    for (int c = 0; c < cards.Size(); ++c)
      tab->m_ListBulletinTabData.push_back({cards[c]["id"].Int(), cards[c]["tag"].Text(),
                                            cards[c]["desc"].Text(), cards[c]["time"].Text(),
                                            cards[c]["image"].Text(), cards[c]["url"].Text()});
    tabs.push_back(tab);
  }
  return tabs;
}

}  // namespace Kaivern::BulletInBoard
