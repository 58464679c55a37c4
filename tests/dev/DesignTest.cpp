// What the designers' tools write.
#include <filesystem>

#include "config/DbImport.h"
#include "dev/design/MapDesign.h"
#include "dev/design/Teleports.h"
#include "engine/Controls.h"
#include "engine/Files.h"
#include "engine/Json.h"
#include "tests/support/ScreenTest.h"

namespace {

// Presses the buttons of the design scenes and compares the exported lines and files with exact
// text. LogOf clears the log first, so it returns just what one press has written. The exported
// map also goes back through DbImport, which ties the format to its reader. The sound test works
// with real files under a new current folder.
class DesignTest : public ScreenTest {
 protected:
  static std::vector<std::string> LogOf(std::string_view button) {
    Log::Clear();
    Press(button);
    return Logged(LogLevel::INFORMATION);
  }
};

TEST_F(DesignTest, TheGameReadsAMapAsItIsWritten) {
  World::LoadScene("DesignMap");
  Frame();
  // Corners are written with one decimal: 27.46 becomes 27.5, -20.54 becomes -20.5 and 20.55
  // becomes 20.6.
  FindObject("botLeft")->SetPosition({27.46f, -20.54f});
  FindObject("topRight")->SetPosition({30, 20.55f});
  const auto lines = LogOf("Export map");
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(lines[0], R"({"map":[27.5,-20.5,30,20.6],"teleports":[3,4],"collider":1})");
  EXPECT_TRUE(lines[1].starts_with("SIZE px : [254"));
  // The exported object goes in as a quoted string, because the map field of a row holds JSON as
  // text.
  const auto rows = DbImport::ParseJsonMap(R"([{"id":1,"name":"Map","camera":[5,8],"map":)" +
                                           QuotedJson(lines[0]) + "}]");
  EXPECT_EQ(rows[0]->data->map, (List<float>{27.5f, -20.5f, 30, 20.6f}));
  EXPECT_EQ(rows[0]->data->teleports, (List<std::int32_t>{3, 4}));
}

TEST_F(DesignTest, ATeleportIsARowOfTheServersTable) {
  World::LoadScene("DesignMap");
  Frame();
  // At most two decimals are written, and zeros at the end are dropped: 1.005 becomes 1, and
  // -2.345 becomes -2.34.
  FindComponent<TeleportDataDesign>()->gameObject().SetPosition({1.005f, -2.345f});
  Find("SQL")->GetComponentInParents<Button>()->Click();
  EXPECT_EQ(Logged(LogLevel::INFORMATION).back(),
            "Insert into vorn_main.res_teleport(type,map,next_id,map_id,pos) "
            R"(values(1,6,0,2,"[1,-2.34]");)");
  Press("No teleports");
  Press("Teleport");
  EXPECT_TRUE(Contains(LogOf("Export map")[0], R"("teleports":[0])"));
}

TEST_F(DesignTest, ABrokenFileCostsNoSound) {
  // The current folder belongs to the whole process and the file name below is relative to it, so
  // the old folder is put back at the end.
  const auto before = std::filesystem::current_path();
  std::filesystem::current_path(NewFolder());
  World::LoadScene("DesignSound");
  Frame();
  const auto field = [](std::string_view name) {
    return FindObject(name)->GetComponent<InputField>();
  };
  field("id")->SetText("0");
  field("subId")->SetText("1");
  field("mapName")->SetText("Home");
  field("sound")->SetText("theme_home");
  Press("Write");
  const std::string file = "Exports/SoundMap/0_1.txt";
  EXPECT_EQ(ReadFile(file),
            R"({"key":"0", "subId":"1", "mapName":"Home", "mode":"0", "sound":"theme_home"})");

  // This is valid JSON but no object: one error is logged and the fields keep their texts.
  WriteFile(file, "[]");
  Press("Reload");
  EXPECT_EQ(field("sound")->GetText(), "theme_home");
  EXPECT_EQ(Logged(LogLevel::ERROR).size(), 1);
  Log::Clear();
  // A missing key, here the sound, empties its field instead of leaving the old text.
  WriteFile(file, R"({"key":"0", "subId":"1", "mapName":"A \"map\"", "mode":"0"})");
  Press("Reload");
  EXPECT_EQ(field("mapName")->GetText(), "A \"map\"");
  EXPECT_EQ(field("sound")->GetText(), "");

  // Entry 0 of the dropdown counts as no choice, so Write only asks for one.
  FindObject("mode")->GetComponent<Dropdown>()->SetValue(0);
  EXPECT_EQ(LogOf("Write"), std::vector<std::string>{"Please choose one Mode!"});
  Log::Clear();
  std::filesystem::current_path(before);
}

}  // namespace
