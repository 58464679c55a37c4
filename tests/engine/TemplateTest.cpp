/*
 * Checks how XML markup becomes live objects: attributes fill described fields, names bind objects
 * to fields, signals call operations, and templates are placed, reused, styled and copied. Add
 * parses markup and stores it under a path, so that other markup can refer to it; MakeRoom goes on
 * to instantiate it and hands back the Room at its root. Lamp and Room are there to be filled and
 * observed. The stored templates are shared state, which the fixture forgets after each test. The
 * last test instead loads the XML files found in the resource folders.
 */
#include <filesystem>
#include <pugixml.hpp>

#include "engine/Files.h"
#include "engine/Signal.h"
#include "engine/Template.h"
#include "tests/support/EngineTest.h"

namespace {
enum class Mood : std::int32_t { CALM, ANGRY };
}
// Markup gives a mood by one of these names; one that is not listed, such as "HAPPY", is reported
// by Check.
ENUM_NAMES(Mood, CALM, ANGRY)

namespace engine {
namespace {

using Texts = std::vector<std::string>;

class Lamp : public Component {
 public:
  Signal<std::int32_t> onTouch;
  bool bright = false;
  DESCRIBE(Lamp, Component, onTouch, bright)
};

class Room : public Component {
 public:
  void Count(std::int32_t by) { count += by; }
  void Say(std::string what) { said = what; }
  // Keeps the number of lamps seen at this moment, which shows that names in the markup are bound
  // before the creation hook runs.
  void OnCreate() override { lampsAtCreation = Size(lamps); }

  // lampsAtCreation starts at -1 to tell "never created" from "created without lamps", and is left
  // out of DESCRIBE because it is an observation, not something markup fills.
  std::int32_t count = 0, lampsAtCreation = -1;
  std::string said;
  Mood mood = Mood::CALM;
  Vector2 door;
  Color light;
  List<std::int32_t> floors;
  List<Vector2> path;
  List<std::string> words;
  Ptr<Template> chair;
  Ref<GameObject> table;
  Ref<Lamp> lamp;
  List<Ref<Lamp>> lamps;
  DESCRIBE(Room, Component, count, said, mood, door, light, floors, path, words, chair, table, lamp,
           lamps, Count, Say)
};

class TemplateTest : public EngineTest {
 protected:
  ~TemplateTest() override { Resources::ForgetAll(); }
  // The path gets ".xml" only for parsing, where it becomes the file name in messages; the
  // template is stored under the bare path. Markup that cannot be parsed gives an empty pointer
  // and stores nothing.
  static Ptr<Template> Add(const std::string& path, std::string_view xml) {
    auto made = Template::Parse(path + ".xml", xml);
    if (made) Resources::Put(path, made.Shared(), Template::StaticType());
    return made;
  }
  static Room* MakeRoom(std::string_view xml) {
    return Instantiate(Add("Rooms/Hall", xml))->GetComponent<Room>();
  }
};

TEST_F(TemplateTest, AttributesFillFields) {
  // Stored before the room is made, because the room's chair attribute finds it by this path.
  const auto chair = Add("Things/Chair", "<Object/>");
  const Room* room = MakeRoom(R"(
    <Room count="-3" said=" two words" mood="ANGRY" door="10 -5.5" light="#FF8000" floors="1 2 3"
          path="0 0, 10 0, 10 10" words="one, two three" chair="Things/Chair" tag="Home"/>)");
  EXPECT_EQ(room->count, -3);
  EXPECT_EQ(room->said, " two words");
  EXPECT_EQ(room->mood, Mood::ANGRY);
  EXPECT_EQ(room->door, (Vector2{10, -5.5f}));
  EXPECT_EQ(room->light, Color::Parse("#FF8000"));
  EXPECT_EQ(room->floors, (List<std::int32_t>{1, 2, 3}));
  EXPECT_EQ(room->path, (List<Vector2>{{0, 0}, {10, 0}, {10, 10}}));
  // Commas part the items of this list, so "two three" stays one word and the blank after the
  // comma is dropped.
  EXPECT_EQ(room->words, (List<std::string>{"one", "two three"}));
  EXPECT_EQ(room->chair, chair);
  // The object is named after the last part of the path "Rooms/Hall". The tag attribute is no
  // field of Room and goes to the game object.
  EXPECT_EQ(room->gameObject().Name(), "Hall(Clone)");
  EXPECT_EQ(room->gameObject().Tag(), "Home");
}

TEST_F(TemplateTest, NamesBindObjectsToTheNearestFieldAbove) {
  const Room* room = MakeRoom(R"(
    <Room>
      <Object name="table"><Lamp label="first"/></Object>
      <Lamp name="lamp lamps" bright="true"/>
      <Room label="cabinet"><Lamp name="lamps"/></Room>
      <Lamp name="lamps"/>
    </Room>)");
  EXPECT_EQ(room->table->Name(), "table");
  // One name attribute may list several fields: "lamp lamps" puts the same Lamp in both.
  EXPECT_EQ(room->lamp, room->lamps[0]);
  ASSERT_EQ(Size(room->lamps), 2);
  EXPECT_TRUE(room->lamps[0]->bright);
  EXPECT_EQ(room->lampsAtCreation, 2);
  // The cabinet is a Room itself, so its inner lamp binds there and goes no further up; that is
  // why the outer room counts 2 lamps, not 3.
  EXPECT_EQ(Size(FindObject("cabinet")->GetComponent<Room>()->lamps), 1);
}

TEST_F(TemplateTest, SignalsCallOperationsAbove) {
  const Room* room = MakeRoom(R"(
    <Room>
      <Lamp name="lamps" touch="Count 10; Say good evening"/>
      <Lamp name="lamps" touch="Count"/>
      <Object><also.Lamp onTouch="Count 100"/></Object>
    </Room>)");
  // The argument written in the markup replaces the signal's own value: "Count 10" adds 10, not 1.
  // Everything after "Say " is one text, blanks included.
  room->lamps[0]->onTouch.Invoke(1);
  EXPECT_EQ(room->count, 10);
  EXPECT_EQ(room->said, "good evening");
  // Without a written argument the operation gets the signal's value, so 10 + 3 = 13.
  room->lamps[1]->onTouch.Invoke(3);
  EXPECT_EQ(room->count, 13);
  // The "also." prefix puts the Lamp on the enclosing Object itself, which is Child(2). Its
  // operation is still found on the Room further up: 13 + 100 = 113.
  room->gameObject().Child(2)->GetComponent<Lamp>()->onTouch.Invoke(1);
  EXPECT_EQ(room->count, 113);
}

TEST_F(TemplateTest, PlacesHangWhereTheySay) {
  GameObject* root = Instantiate(Add("Places", R"(
    <Object size="400 200">
      <Object size="fill" margin="10 20 30 40"/>
      <Object anchor="top stretch" size="-20 50" pivot="top"/>
      <Object anchor="bottom right" pos="-5 5" scale="2" rotation="90"/>
      <Object anchor="0.25 0.5" active="false"/>
    </Object>)"));
  // Margins count left, top, right, bottom: 400 - 10 - 30 = 360 and 200 - 20 - 40 = 140. With y
  // pointing up, the centre moves by ((10 - 30) / 2, (40 - 20) / 2) = (-10, 10).
  EXPECT_EQ(root->Child(0)->Size(), (Vector2{360, 140}));
  EXPECT_EQ(root->Child(0)->LocalPosition(), (Vector2{-10, 10}));
  // On a stretched axis the size is added to the parent's, 400 - 20 = 380; on the other it is
  // absolute. The top pivot lies on the parent's top edge, 200 / 2 = 100 above its centre.
  EXPECT_EQ(root->Child(1)->Size(), (Vector2{380, 50}));
  EXPECT_EQ(root->Child(1)->LocalPosition(), (Vector2{0, 100}));
  // The bottom right corner is (200, -100) from the centre, and pos adds (-5, 5).
  EXPECT_EQ(root->Child(2)->LocalPosition(), (Vector2{195, -95}));
  EXPECT_EQ(root->Child(2)->LocalScale(), (Vector2{2, 2}));
  // A quarter of the width from the left edge is -200 + 0.25 * 400 = -100; half the height is the
  // centre.
  EXPECT_EQ(root->Child(3)->LocalPosition(), (Vector2{-100, 0}));
  EXPECT_FALSE(root->Child(3)->IsActive());
}

TEST_F(TemplateTest, ATemplateUsesOthersWithAttributesOnTop) {
  Add("Things/Lamp",
      R"(<Lamp bright="true" size="50 60" active="false"><Object label="bulb"/></Lamp>)");
  const Room* room = MakeRoom(R"(
    <Room>
      <Lamp name="lamps" use="Things/Lamp" active="true" anchor="top stretch"/>
      <Lamp use="Things/Lamp" bright="false"><Object label="shade"/></Lamp>
    </Room>)");
  const GameObject& first = room->lamps[0]->gameObject();
  EXPECT_TRUE(first.IsActive());
  EXPECT_EQ(first.Child(0)->Name(), "bulb");
  // Stretching replaces the width of 50 taken from the used template by 0, while its height of 60
  // stays.
  EXPECT_EQ(first.SizeDelta(), (Vector2{0, 60}));
  const GameObject* second = room->gameObject().Child(1);
  EXPECT_EQ(second->Name(), "Lamp");
  // Children add up, bulb and shade, but the Lamp written here and the one in the template become
  // a single component, on which the attributes written here win.
  EXPECT_EQ(second->ChildCount(), 2);
  EXPECT_EQ(second->GetComponents<Lamp>().size(), 1u);
  EXPECT_FALSE(second->GetComponent<Lamp>()->bright);
}

TEST_F(TemplateTest, StylesAddAttributesAndTheirComponents) {
  const std::string folder = NewFolder();
  WriteFile(folder + "/styles.xml", R"(
    <styles>
      <style name="lit" class="Lamp" bright="true" size="10 20"/>
      <style name="wide" size="30 20"/>
    </styles>)");
  Resources::AddFolder(folder);
  GameObject* root = Instantiate(Add("Styled", R"(<Room style="lit wide" pos="1 2"/>)"));
  EXPECT_TRUE(root->GetComponent<Lamp>()->bright);
  // Both styles set a size and the one named later wins. The Lamp comes from the class of "lit",
  // as the markup itself names only a Room.
  EXPECT_EQ(root->SizeDelta(), (Vector2{30, 20}));
}

TEST_F(TemplateTest, MistakesAreToldWithFileAndLine) {
  Add("Circle", R"(<Object use="Circle"/>)");
  const auto broken = Add("Broken", R"(<Room count="x" colour="red">
  <Lamb/>
  <Lamp name="lamb" touch="Shout"/>
  <Object name="lamp" anchor="upper"/>
  <Object use="Nowhere" style="strange"/>
  <Object name="table"/><Object name="table"/>
  <Room mood="HAPPY" floors="1 a" light="redish" door="1"/>
</Room>)");
  ASSERT_TRUE(broken);
  // The messages are not sorted by line: the unknown class, the anchor and the unknown style come
  // first, then the rest in line order.
  EXPECT_EQ(
      broken->Check(),
      (Texts{"Broken.xml:2: unknown component class Lamb",
             "Broken.xml:4: anchor: cannot read \"upper\"", "Broken.xml:5: unknown style strange",
             "Broken.xml:1: count: \"x\" is no whole number", "Broken.xml:1: colour: no such field",
             "Broken.xml:3: touch: no operation Shout here or above",
             "Broken.xml:3: no field lamb above; a name alone is written as label",
             "Broken.xml:4: lamp: it has no Lamp", "Broken.xml:5: no template Nowhere",
             "Broken.xml:6: table: it holds another object already",
             "Broken.xml:7: mood: \"HAPPY\" is no name of this enumeration",
             "Broken.xml:7: floors: \"a\" is no whole number",
             "Broken.xml:7: light: \"redish\" is no colour",
             "Broken.xml:7: door: a value is missing"}));
  // A template that uses itself gives one message instead of being followed for ever.
  EXPECT_EQ(Resources::Load<Template>("Circle")->Check().size(), 1u);
  // All 30,000 opening tags come before the closing ones, so each element lies inside the one
  // before.
  std::string deep;
  for (const std::string tag : {"<Object>", "</Object>"})
    for (int i = 0; i < 30'000; ++i) deep += tag;
  EXPECT_EQ(Add("Deep", deep)->Check(), Texts{"Deep.xml:1: too many elements in each other"});

  Log::Clear();
  EXPECT_FALSE(Template::Parse("Torn.xml", "<Room>\n<Lamp>\n</Room>"));
  ASSERT_EQ(Logged().size(), 1u);
  EXPECT_TRUE(Logged()[0].starts_with("Torn.xml:3: ")) << Logged()[0];
  // The length is given because a plain C string would end at the first zero byte and leave only
  // "<".
  EXPECT_FALSE(Template::Parse("Wide.xml", std::string("<\0R\0o\0o\0m\0", 10)));
}

TEST_F(TemplateTest, ACopyRefersToItself) {
  Room* room = MakeRoom(R"(
    <Room count="5"><Lamp name="lamp" bright="true" touch="Count"/><Object name="table"/></Room>)");
  // Only the touch handler written in the markup may be carried over to the copy; this one would
  // fail the test.
  room->lamp->onTouch.Add([](int) { FAIL() << "set by code, so not copied"; });
  GameObject* outside = GameObject::New("outside");
  room->table = outside;
  // Differs from the 5 in the markup, so the copy must take the room's present state and not the
  // template's.
  room->count = 7;
  GameObject* parent = GameObject::New("parent");
  const Room* copy = Instantiate(&room->gameObject(), parent)->GetComponent<Room>();
  EXPECT_EQ(copy->count, 7);
  // A reference to something outside the copied tree stays as it is, whereas the lamp, which lies
  // inside, is exchanged for its copy.
  EXPECT_EQ(copy->table, outside);
  EXPECT_EQ(copy->lamp->gameObject().Parent(), &copy->gameObject());
  EXPECT_TRUE(copy->lamp->bright);
  // The copied handler calls Count on the copy: 7 + 2 = 9, and the original keeps its 7.
  copy->lamp->onTouch.Invoke(2);
  EXPECT_EQ(copy->count, 9);
  EXPECT_EQ(room->count, 7);
  EXPECT_EQ(room->lamp->gameObject().Parent(), &room->gameObject());
}

// Templates have a component or <Object> at their root, stored data a record.
TEST_F(TemplateTest, AllStoredTemplatesAndRecordsAreSound) {
  namespace fs = std::filesystem;
  for (const std::string& folder : Resources::Folders()) {
    if (!fs::exists(folder)) continue;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
      if (entry.path().extension() != ".xml" || entry.path().stem() == "styles") continue;
      const std::string path = fs::relative(entry.path(), folder).replace_extension().string();
      pugi::xml_document document;
      document.load_file(entry.path().c_str());
      const Type* type = Type::Named(document.document_element().name());
      // The root element's name decides: a type that can be made is loaded as a record, and the
      // rest as a template.
      if (type && type->make) {
        EXPECT_TRUE(Resources::LoadAny(*type, path)) << path;
      } else {
        const auto stored = Resources::Load<Template>(path);
        // A template that fails to load is given a message of its own, so that it cannot pass for
        // one without mistakes.
        EXPECT_EQ(stored ? stored->Check() : Texts{"broken"}, Texts()) << path;
      }
    }
  }
}

}  // namespace
}  // namespace engine
