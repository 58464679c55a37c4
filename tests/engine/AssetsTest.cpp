/*
 * Tests how resources are found, read and drawn, using files written into two new folders. A name
 * is looked up in the folder added last and then in the earlier one, and the result is kept,
 * failures included. Stored objects are read from XML by the fields they describe. Pictures can
 * fail at two points, when loaded or when first drawn, so the tests check both the result and the
 * exact number of log lines. ForgetAll clears the state that tests would otherwise share.
 */
#include "engine/Assets.h"
#include "engine/Files.h"
#include "engine/Picture.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

using Texts = std::vector<std::string>;

// A record without a file of its own, read only as part of a Cupboard.
struct Shelf {
  std::string name;
  List<std::int32_t> places;
  DESCRIBE(Shelf, void, name, places)
};
// Has one field for each way of storing a value: a plain one, a list of records, a single record,
// assets given by name and a list of texts.
class Cupboard : public DataAsset {
 public:
  Vector2 size;
  List<Shelf> shelves;
  Ptr<Shelf> top;
  List<Ptr<Material>> paints;
  List<std::string> notes;
  DESCRIBE(Cupboard, DataAsset, size, shelves, top, paints, notes)
};

class AssetsTest : public EngineTest {
 protected:
  AssetsTest() {
    // The order counts: mod is added last, so its files hide those of the same name in base.
    Resources::AddFolder(base);
    Resources::AddFolder(mod);
  }
  ~AssetsTest() override { Resources::ForgetAll(); }
  Ptr<Cupboard> Load(const std::string& name, std::string_view xml) {
    WriteFile(base + "/" + name + ".xml", xml);
    return Resources::Load<Cupboard>(name);
  }
  // Members are set up before the constructor's body runs, so both folders exist when they are
  // added.
  const std::string base = NewFolder(), mod = NewFolder();
};

TEST_F(AssetsTest, LaterFoldersGoFirst) {
  WriteFile(base + "/Texts/a.txt", "old");
  WriteFile(base + "/Texts/b.json", "{}");
  WriteFile(mod + "/Texts/a.txt", "new");
  EXPECT_EQ(Resources::Load<TextAsset>("Texts/a")->Text(), "new");
  // Loading twice gives the same object, not an equal copy.
  EXPECT_EQ(Resources::Load<TextAsset>("Texts/a"), Resources::Load<TextAsset>("Texts/a"));
  const auto all = Resources::LoadAllTexts("Texts");
  // The text found in both folders is listed once, in its newer form. Missing names and folders
  // give nothing below, and are not worth a log line.
  ASSERT_EQ(Size(all), 2);
  EXPECT_EQ(all[0]->Text(), "new");
  EXPECT_EQ(all[1]->path, "Texts/b");
  EXPECT_FALSE(Resources::Load<TextAsset>("Texts/c"));
  EXPECT_FALSE(Resources::Load<TextAsset>("Texts"));
  EXPECT_EQ(Logged(), Texts());
}

TEST_F(AssetsTest, NoPathLeadsOutside) {
  WriteFile(base + "/inner/a.txt", "secret");
  WriteFile(mod + "/x.txt", "x");
  // Refused are a way up, an absolute path, a zero byte and a way up that would still end inside.
  // The length 2 keeps the zero in the text; without it the name would be x, which exists. Dots
  // within a name, as in a..b, are allowed.
  for (const std::string& path :
       {"../" + base.substr(base.rfind('/') + 1) + "/inner/a", base + "/inner/a",
        std::string("x\0", 2), std::string("inner/../inner/a")})
    EXPECT_FALSE(Resources::Load<TextAsset>(path)) << path;
  EXPECT_EQ(Logged().size(), 4u);
  EXPECT_TRUE(Resources::LoadAllTexts("..").empty());
  EXPECT_TRUE(Resources::IsSafePath("a..b/c"));
}

TEST_F(AssetsTest, StoredObjectsAreRecords) {
  // Paints are loaded by name while the cupboard is read, so this file has to be there first.
  WriteFile(base + "/Grey.xml", "<Material greyScale='true'/>");
  // Commas separate the notes, so "b c" stays one text, while the numbers are separated by spaces.
  // The two shelves form one list in their order although top stands between them.
  const auto cupboard = Load("Oak", R"(
    <Cupboard size="2 3" notes="a, b c" paints="Grey">
      <shelves name="low" places="1 2"/>
      <top name="last"/>
      <shelves name="high"/>
    </Cupboard>)");
  ASSERT_TRUE(cupboard);
  EXPECT_EQ(cupboard->path, "Oak");
  EXPECT_EQ(cupboard->size, (Vector2{2, 3}));
  ASSERT_EQ(Size(cupboard->shelves), 2);
  EXPECT_EQ(cupboard->shelves[0].places, (List<std::int32_t>{1, 2}));
  EXPECT_EQ(cupboard->shelves[1].name, "high");
  EXPECT_EQ(cupboard->top->name, "last");
  EXPECT_TRUE(cupboard->paints[0]->greyScale);
  EXPECT_EQ(cupboard->notes, (List<std::string>{"a", "b c"}));
}

TEST_F(AssetsTest, ABrokenObjectIsNoneAfterOneLine) {
  const std::pair<const char*, const char*> cases[] = {
      {"<Cupboard", "Error parsing start element tag"},
      {"<Shelf/>", "Shelf is no Cupboard"},
      {"<Cupboard colour='red'/>", "Cupboard.colour: no such field"},
      {"<Cupboard><shelves places='1 x'/></Cupboard>",
       "Cupboard.shelves: Shelf.places: \"x\" is no whole number"},
      {"<Cupboard paints='None'/>", "Cupboard.paints: \"None\" is no Material that can be loaded"},
  };
  int number = 0;
  for (const auto& [xml, reason] : cases) {
    // Each case needs a new name, because a failure is remembered: the second load gives nothing
    // again and adds no line.
    const std::string name = "Broken" + std::to_string(++number);
    Log::Clear();
    EXPECT_FALSE(Load(name, xml)) << xml;
    EXPECT_FALSE(Resources::Load<Cupboard>(name));
    EXPECT_EQ(Logged(), Texts{name + ": " + reason});
  }
}

TEST_F(AssetsTest, NoPictureTakesForEver) {
  using namespace std::string_literals;
  const std::string drawing = "<svg xmlns='http://www.w3.org/2000/svg' ";
  // A PNG signature and the start of its header are enough: the width is 65536 and the height 1.
  // The size must be refused from these alone, as no pixels follow. The suffix s keeps the zero
  // bytes.
  WriteFile(base + "/wide.png", "\x89PNG\r\n\x1A\n\0\0\0\rIHDR\0\1\0\0\0\0\0\1"s);
  WriteFile(base + "/high.svg", drawing + "width='1' height='9999'/>");
  for (const std::string name : {"wide", "high"}) {
    Log::Clear();
    EXPECT_FALSE(Resources::Load<Sprite>(name));
    EXPECT_EQ(Logged(), Texts{"cannot read picture " + name + ": it is larger than 4096 pixels"});
  }
  const std::string curves = "c5 9 9 5 0 1-9-7 8 2-3-8 7-1 6 5-2 9-8-9-4 5 3-6-7-2z";
  std::string path = "M0 0";
  for (int i = 0; i < 50; ++i) path += curves;
  path = "<path d='" + path + "'/>";
  // Each drawing grows far beyond its 9 pixels in its own way: nested scales of 1e3 * 1e4 = 1e7, a
  // tiny viewBox enlarged 9e7 times, a scaled shape used again under another scale, and huge
  // coordinates without any scale.
  const std::string tooLarge[] = {
      "<g transform='scale(1e3)'><g transform='matrix(1e4 0 0 1e4 5 5)'>" + path + "</g></g>",
      "<svg viewBox='0 0 1e-7 1e-7'>" + path + "</svg>",
      "<g id='a' transform='scale(999)'>" + path + "</g><use href='#a' transform='scale(9999)'/>",
      "<path d='M0 0C1e8 9e7 8e7 5e5 0 3e8'/>"};
  for (const auto& shapes : tooLarge) {
    // The place in the array, found by subtracting addresses, gives each file its own name.
    const std::string name = Format("deep{0}", &shapes - tooLarge);
    WriteFile(base + "/" + name + ".svg", drawing + "width='9' height='9'>" + shapes + "</svg>");
    const auto deep = Resources::Load<Sprite>(name);
    ASSERT_TRUE(deep);
    // Loading succeeds here, and the complaint has to come from drawing.
    Log::Clear();
    Render(*deep, 9, 9, {1, 1});
    EXPECT_EQ(Logged(), Texts{"cannot read picture " + name + ": its shapes are too large"});
  }
  std::string ones;
  // A kernel of order 30 needs 30 * 30 = 900 numbers.
  for (int i = 0; i < 900; ++i) ones += "1 ";
  WriteFile(base + "/others.svg", drawing + R"(width='9' height='9'>
      <g transform='scale(1e9)'><text>a</text></g>
      <filter id='a'><feTurbulence baseFrequency='0.1' numOctaves='999999'/>
        <feConvolveMatrix order='30' kernelMatrix=')" +
                                      ones + R"('/></filter>
      <rect width='9' height='9' filter='url(#a)'/></svg>)");
  // There is nothing to compare: the test is that this call returns in reasonable time.
  Render(*Resources::Load<Sprite>("others"), 9, 9, {1, 1});
}

// Rows are a stride apart in bytes, which can be more than the width needs, so the row is found in
// bytes before pixels of 32 bits are counted.
std::uint32_t PixelOf(cairo_surface_t* surface, int x, int y) {
  const auto* row =
      cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface);
  return reinterpret_cast<const std::uint32_t*>(row)[x];
}

// It is read when it is first seen, and a large one is drawn by several threads.
TEST_F(AssetsTest, ADrawingIsWholeOrSaysWhatIsWrong) {
  const std::string begin = "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='8'>";
  std::string rows;
  for (int i = 0; i < 8; ++i)
    rows += Format("<rect y='{0}' width='4' height='1' fill='#0000{0}0'/>", i);
  WriteFile(base + "/rows.svg", begin + rows + "</svg>");
  // The drawing is enlarged 500 times, so row i covers the lines from 500 * i to 500 * i + 499.
  // Lines near both edges and in the middle are checked, where parts drawn separately could fail
  // to meet. Its blue is i * 16, the same as i << 4, under full opacity.
  const auto drawn = Render(*Resources::Load<Sprite>("rows"), 2000, 4000, {1, 1});
  for (std::uint32_t i = 0; i < 8; ++i)
    for (const int y : {1, 250, 498})
      EXPECT_EQ(PixelOf(drawn.get(), 999, 500 * static_cast<int>(i) + y), 0xFF000000 | i << 4) << y;

  Log::Clear();
  WriteFile(base + "/cut.svg", begin + "<rect");
  EXPECT_FALSE(Resources::Load<Sprite>("cut"));
  EXPECT_EQ(Logged().size(), 1u);
  WriteFile(base + "/strange.svg", begin + "<rect x='1' x='2'/></svg>");  // comes out when drawn
  const auto strange = Resources::Load<Sprite>("strange");
  ASSERT_TRUE(strange);
  // Drawing at two sizes gives empty pixels both times but one complaint: with the line for the
  // cut file that makes two.
  for (const int size : {4, 8})
    EXPECT_EQ(PixelOf(Render(*strange, size, size, {1, 1}).get(), 1, 1), 0u);
  EXPECT_EQ(Logged().size(), 2u);
}

}  // namespace
}  // namespace engine
