/*
 * Checks the bridge between Lua scripts and described C++ classes. The fixture binds the classes,
 * makes an environment and puts a Fighter into it as "hero"; scripts then change its fields and
 * call its methods, and what they tell is collected in one list. Faults in scripts do not reach
 * the caller as exceptions: Run returns false and the log gets a message. The later tests cover
 * how environments are kept apart, what happens to functions after their environment or object is
 * gone, and how endless scripts are stopped.
 */
#include "engine/GameObject.h"
#include "engine/Lua.h"
#include "tests/support/EngineTest.h"

namespace engine {
namespace {

struct Hit : Record {
  std::int64_t damage = 0;
  float part = 0;
  List<std::string> marks;
  Vector2 place;
  DESCRIBE(Hit, void, damage, part, marks, place)
};
struct HardHit : Hit {
  bool critical = false;
  DESCRIBE(HardHit, Hit, critical)
};

// Shared by the fighters of a test, so the fixture clears it before each one.
std::vector<std::string> told;

class Fighter : public Component {
 public:
  std::int32_t health = 10;
  Ref<GameObject> target;
  Ptr<Hit> last;
  List<std::int64_t> slots{3, 4};
  std::function<void(std::int32_t, GameObject*)> onHit;

  // Returns and keeps the same record, which lets a script check that it gets back its own object
  // and not a copy.
  Ptr<Hit> Take(Ptr<Hit> hit) { return last = hit; }
  void Tell(std::string text) { told.push_back(text); }
  void TellWhole(std::int32_t number) { told.push_back(std::to_string(number)); }
  void SetOnHit(std::function<void(std::int32_t, GameObject*)> call) { onHit = std::move(call); }
  // Works on a copy, as the list comes by value.
  List<std::int64_t> Doubled(List<std::int64_t> numbers) {
    for (auto& n : numbers) n *= 2;
    return numbers;
  }
  static Vector2 Middle(Vector2 a, Vector2 b) { return (a + b) / 2; }
  DESCRIBE(Fighter, Component, health, target, last, slots, Take, Tell, TellWhole, SetOnHit,
           Doubled, Middle)
};

class LuaTest : public EngineTest {
 protected:
  LuaTest() {
    told.clear();
    // Component is left out on purpose of this list, and calling it from a script is among the
    // refused lines below.
    for (const Type* type : {&GameObject::StaticType(), &Fighter::StaticType(), &Hit::StaticType(),
                             &HardHit::StaticType()})
      lua.Bind(*type);
    fighter = GameObject::New("Hero")->AddComponent<Fighter>();
    script = lua.NewEnvironment();
    script->Set("hero", fighter, Fighter::StaticType());
  }
  // Hands over what was told and leaves the list empty, so each check sees what is new since the
  // last one.
  std::vector<std::string> Told() { return std::exchange(told, {}); }

  // Declared before the environment, and so destroyed after it.
  Lua lua;
  std::shared_ptr<Lua::Environment> script;
  Fighter* fighter;
};

TEST_F(LuaTest, ReachesDescribedClasses) {
  GameObject* other = GameObject::New("Other");
  script->Set("other", other, GameObject::StaticType());
  // Taken before the script runs, as the mark that the object's version has to pass.
  const auto look = GameObject::NewLook();
  // In Lua 7 / 7 is the fraction 1.0, which fits a whole field because nothing is lost. Records
  // are shared with the script, so a change through hero.last shows in hit; lists are copied, so
  // writing to slots leaves hero.slots alone. The large damage would lose its last digit as a
  // double.
  EXPECT_TRUE(script->Run("fight", R"(
    hero.health = hero.health + 7 / 7          -- a whole number, though written as a fraction
    hero.target = other
    assert(hero.target == other and hero.target:Name() == "Other" and hero.nothing == nil)

    local hit = HardHit{damage = 9007199254740993, part = 0.5, marks = {"a", "b"}, place = {y = 2}}
    assert(hero:Take(hit) == hit and hero.last.damage == 9007199254740993)
    hero.last.damage = 3                       -- the same record, not a copy
    assert(hit.damage == 3 and hit.critical == false and #hit.marks == 2 and hit.place.y == 2.0)
    hero:Take{damage = 4}                      -- a table will do
    assert(hero.last.damage == 4)
    hero:Take(nil)
    assert(hero.last == nil)

    local slots = hero.slots
    slots[1] = 100
    assert(hero.slots[1] == 3 and #hero:Doubled{1, 2, 3} == 3 and hero:Doubled{5}[1] == 10)
    assert(Fighter.Middle({x = 2, y = 0}, {x = 4, y = 2}).x == 3.0)
    hero:Tell(3.0) hero:Tell("a\0b") hero:Tell(2.5)
  )"));
  // Looked at first, because a failed assert in the script would stand here with its text.
  EXPECT_EQ(Logged(), std::vector<std::string>());
  EXPECT_EQ(fighter->health, 11);
  EXPECT_GT(fighter->gameObject().Version(), look);  // a field may decide how it looks
  // 3.0 is told as "3", and the zero byte inside the text does not end it.
  EXPECT_EQ(Told(), (std::vector<std::string>{"3", std::string("a\0b", 3), "2.5"}));
}

TEST_F(LuaTest, RefusesWhatDoesNotFit) {
  fighter->target = GameObject::New("Other");
  // Each line breaks one rule, such as a fraction or 1 << 40 for a 32-bit number, a dot where the
  // method needs its object, a misspelled field, or a Fighter where a GameObject is wanted. The
  // last table has 41 entries but indexes up to 2^40, so its size must not be taken from the
  // largest index.
  for (const char* line :
       {"hero:TellWhole(1.5)", "hero:TellWhole(1 << 40)", "hero:TellWhole('x')", "hero:TellWhole()",
        "hero.Tell('a')", "hero.helth = 1", "hero:Take(hero)", "hero.target = hero",
        "hero:Doubled(setmetatable({1}, {__index = error})) ; hero:Doubled('x')", "Component()",
        "GameObject()", "hero:Take(Hit{marks = 3})",
        "local t = {} for i = 0, 40 do t[1 << i] = 1 end hero:Doubled(t)"})
    EXPECT_FALSE(script->Run("bad", line)) << line;
  EXPECT_EQ(Logged().size(), 13u);
  // The methods were not entered, even where one argument alone was wrong.
  EXPECT_EQ(Told(), std::vector<std::string>());
  EXPECT_EQ(fighter->health, 10);
}

TEST_F(LuaTest, EnvironmentsShareOnlyTheGlobals) {
  const auto other = lua.NewEnvironment();
  // A plain assignment stays in its own environment, and writing to _G reaches the others.
  EXPECT_TRUE(script->Run("one", "x = 1  _G.shared = 5  function Update() x = x + 1 end"));
  EXPECT_TRUE(other->Run("two", "assert(x == nil and shared == 5 and hero == nil)  x = 10"));
  script->Call("Update");
  // There is no such function here, and the call passes without touching x, which stays 10.
  other->Call("Update");
  EXPECT_FALSE(other->Has("Update"));
  // Has looks at the environment's own names, although scripts in it can read the shared one.
  EXPECT_FALSE(other->Has("shared"));
  EXPECT_TRUE(script->Run("one", "assert(x == 2)"));
  EXPECT_TRUE(other->Run("two", "assert(x == 10)"));
}

TEST_F(LuaTest, FunctionsEndWithTheirEnvironment) {
  script->Run("fight", R"(
    hero:SetOnHit(function(damage, by) hero:Tell(damage .. " by " .. by:Name()) end)
    ProcessKEvents = {count = 0}
    function ProcessKEvents:ProcessKEvent(id, payload)
      self.count = self.count + 1
      hero:Tell(self.count .. ":" .. id .. ":" .. tostring(payload and #payload))
    end)");
  // A copy that outlives both the field being cleared and the environment, to be called again at
  // the end.
  const auto hit = fighter->onHit;
  hit(5, &fighter->gameObject());
  // A null payload arrives as nil, and three zero bytes as a string of length 3.
  for (Ptr<Bytes> payload : {Ptr<Bytes>(), Make<Bytes>(3, '\0')})
    script->CallMethod("ProcessKEvents", "ProcessKEvent", [&](Archive& a) {
      std::int32_t id = 23;
      Visit(a, id);
      Visit(a, payload);
    });
  EXPECT_EQ(Told(), (std::vector<std::string>{"5 by Hero", "1:23:nil", "2:23:3"}));
  script->Run("fight", "hero:SetOnHit(nil)");
  EXPECT_FALSE(fighter->onHit);
  script = nullptr;
  // The function's environment is gone, so the call does nothing, and logs nothing either.
  hit(5, &fighter->gameObject());
  EXPECT_EQ(Told(), std::vector<std::string>());
  EXPECT_EQ(Logged(), std::vector<std::string>());
}

TEST_F(LuaTest, FaultsEndInTheLogOnce) {
  script->Run("fight", R"(
    function Update() hero:Tell("on") ; local none ; none.x = 1 end
    function Late() hero:Tell("late") end
    function Alive() hero:TellWhole(IsAlive(hero) and 1 or 0) end)");
  script->Call("Update");
  script->Call("Update");
  // Both calls ran up to the fault, but the same message is logged once.
  EXPECT_EQ(Told().size(), 2u);
  EXPECT_EQ(Logged().size(), 1u);
  // The script's text begins with a line break, so Update stands in its second line.
  EXPECT_NE(Logged()[0].find("fight:2:"), std::string::npos) << Logged()[0];

  // The script still holds hero, and using it now is a fault with a message of its own instead of
  // a read of freed memory.
  DestroyNow(&fighter->gameObject());
  script->Call("Late");
  EXPECT_EQ(Told(), std::vector<std::string>());
  EXPECT_NE(Logged().back().find("gone"), std::string::npos);
}

TEST_F(LuaTest, RunawayScriptsAreStopped) {
  // Several of these try to catch the stop and go on, with pcall, in an error handler or in a
  // coroutine. The last one is a tail call, which uses no stack, so time is the limit that ends
  // it.
  for (const char* line : {
           "while true do end",
           "while true do pcall(function() while true do end end) end",
           "return pcall(function() while true do end end)",
           "xpcall(error, function() while true do end end)",
           "coroutine.wrap(function() while true do end end)()",
           "local function f() return f() end f()",
       }) {
    Log::Clear();
    // A fresh one for each line, because a stopped environment stays stopped. Update is defined
    // first so that there is something to lose.
    const auto runaway = lua.NewEnvironment();
    runaway->Run("runaway", std::string("function Update() end ") + line);
    ASSERT_EQ(Logged().size(), 1u) << line;
    EXPECT_NE(Logged()[0].find("too long"), std::string::npos) << line << ": " << Logged()[0];
    EXPECT_FALSE(runaway->Has("Update")) << "it is stopped for good";
  }
  // These fail for other reasons: memory, a stack that grows because 1 + f() is no tail call,
  // libraries that scripts do not get, a protected metatable, or an error that is not a text.
  for (const char* line : {
           "local t = {} for i = 1, 1e9 do t[i] = ('x'):rep(1e6) .. i end",
           "local function f() return 1 + f() end f()",
           "setmetatable({}, {__gc = function() while true do end end})",
           "load(string.dump(function() end))()",
           "io.open('x')",
           "os.exit()",
           "require('x')",
           "debug.sethook()",
           "getmetatable(hero).__index = 1",
           "error({})",
       })
    EXPECT_FALSE(script->Run("bad", line)) << line;
  EXPECT_GE(Logged().size(), 9u);
  // Unlike after running too long, the environment can still be used.
  EXPECT_TRUE(script->Run("good", "hero:Tell('still here')"));
  EXPECT_EQ(Told(), std::vector<std::string>{"still here"});
}

}  // namespace
}  // namespace engine
