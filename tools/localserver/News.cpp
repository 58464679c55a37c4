/*
 * Serves two pages: "info" gives the news as JSON for the client, and "news" is the small HTML
 * page that each card links to. News turns the fixed kTabs into JSON in the language of the query,
 * and the link carries that language on to the second page.
 */
#include <nlohmann/json.hpp>

#include "localserver/Realm.h"

namespace {

using nlohmann::json;

// Holds pointers to literals, which last as long as the program.
struct Card {
  const char* picture;
  Phrase text;
  const char* time;
};
// Each inner list is one tab; its place decides the tab's id, starting at 1.
const std::vector<Card> kTabs[] = {
    {{"welcome", {"Chào mừng đến Tavik!", "សូមស្វាគមន៍មកកាន់តាវិក!"}, "01/12"},
     {"clan", {"Bang hội mở cửa từ cấp 10.", "ក្រុមបើកចាប់ពីកម្រិត 10។"}, "05/12"},
     {"market", {"Cửa hàng có hàng mới mỗi ngày.", "ហាងមានទំនិញថ្មីរាល់ថ្ងៃ។"}, "10/12"}},
    {{"lantern",
      {"Treo đèn lồng ở nông trại để nhận thêm kinh nghiệm", "ព្យួរគោមនៅកសិដ្ឋាន ដើម្បីទទួលបទពិសោធន៍បន្ថែម"},
      ""},
     {"hunt",
      {"Săn thú cưng: bóng bạc dễ bắt thú hiếm hơn", "បរបាញ់សត្វចិញ្ចឹម៖ បាល់ប្រាក់ងាយចាប់សត្វកម្រជាង"},
      ""}},
    {{"smith", {"Nâng cấp trang bị ở lò rèn", "ដំឡើងគ្រឿងសឹកនៅជាងដែក"}, ""},
     {"farm", {"Trồng cây và chăm thú ở nông trại", "ដាំដំណាំ និងថែសត្វនៅកសិដ្ឋាន"}, ""},
     {"arena", {"Đấu trường: đội hình là sức mạnh", "សង្វៀន៖ ក្បួនទ័ពគឺជាកម្លាំង"}, ""}}};

json News(const std::string& link, const std::string& language) {
  json news{{"Tabs", json::array()}};
  // Runs on across the tabs: the first has cards 1 to 3, the second 4 and 5, the third 6 to 8.
  int card = 0;
  for (int id = 1; const auto& tab : kTabs) {
    json cards = json::array();
    for (const auto& [picture, text, time] : tab)
      cards.push_back({{"id", ++card},
                       {"tag", ""},
                       {"desc", text.In(language)},
                       {"time", time},
                       {"image", picture},
                       {"url", link}});
    news["Tabs"].push_back({{"id", id}});
    // The id moves on here, after its last use for this tab; "Tab1" must match the id 1 listed
    // under "Tabs".
    news["Tab" + Decimal(id++)] = cards;
  }
  return news;
}

}  // namespace

void AddNews(Realm& realm) {
  using Query = LocalServer::Query;
  realm.server.OnPage("info", [&realm](const Query& query) {
    const auto& language = query.at("language");
    const auto link = realm.server.WebAddress() + "news?language=" + language;
    // The news are a string inside the outer JSON, so the reader has to parse twice.
    return json{{"DT", News(link, language).dump()}}.dump();
  });
  realm.server.OnPage("news", [](const Query& query) {
    const Phrase farewell{"Hẹn gặp bạn ở làng!", "ជួបគ្នានៅភូមិ!"};
    return "<!doctype html><meta charset=utf-8><title>Tavik</title><h1>Tavik</h1><p>" +
           farewell.In(query.at("language"));
  });
}
