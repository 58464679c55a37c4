// The scripts of rooms: how they are packed, and what runs them.
#include <SDL_filesystem.h>

#include <cstdlib>
#include <filesystem>

#include "base/AssetBundleManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "boot/AesOperation.h"
#include "boot/ZRLuaBehaviour.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Files.h"
#include "engine/Physics.h"
#include "net/IAction.h"
#include "tests/support/ScreenTest.h"
#include "tests/support/Zip.h"

namespace {

using EncryptionDecryptionUsingSymmetricKey::AesOperation;
using ZURAZevo::ZRLuaBehaviour;
using ZURAZevo::ZRLuaEnv;
using Texts = std::vector<std::string>;

// Runs Lua scripts in rooms and reads what they print, and checks the cipher and the tool that
// pack them. Run registers a source and instantiates a room whose behaviour names it; the script's
// top level and its Awake are done when Run returns, while Start and Update wait for a frame.
// Scripts report by printing lines that begin with "> ", which Printed collects. The Lua
// environment is shared by all tests, so the fixture clears its scripts at the end.
class ScriptsTest : public ScreenTest {
 protected:
  ~ScriptsTest() override { ZRLuaEnv::Instance().ClearLuaScript(); }

  static GameObject* Run(std::string_view source, std::string_view attributes = "") {
    // The name is the same at each call, and a later source takes the place of the earlier one.
    // The room also injects an object labelled Hero, which the script finds under the name hero.
    ZRLuaEnv::Instance().AddLuaScript("test.lua", source);
    const auto xml = Format(R"(<ZRLuaBehaviour luaScript="test.lua" {0}>
                                 <Object name="injections" label="Hero"><also.ZRLuaInjection name="hero"/></Object>
                               </ZRLuaBehaviour>)",
                            attributes);
    return Instantiate(Template::Parse("Room", xml));
  }
  // What scripts have printed since the last call.
  static Texts Printed() {
    Texts lines;
    for (const auto& line : Logged(LogLevel::INFORMATION))
      if (line.starts_with("> ")) lines.push_back(line.substr(2));
    // Empties the whole log, errors included, so a test that counts errors must do so before it
    // calls Printed.
    Log::Clear();
    return lines;
  }
};

TEST_F(ScriptsTest, CipherOfTheAssets) {
  const std::string key = "0123456789abcdef0123456789abcdef", text = "print(\"xin chào\")",
                    packed = "TygqkvdwEMki1qNlFMZd4BzTnONUNy6r9EEmoASsoww=";
  EXPECT_EQ(AesOperation::EncryptString(key, text), packed);
  EXPECT_EQ(AesOperation::DecryptString(key, packed), text);
  // Sixteen bytes fill a block exactly, and the padding then adds another whole block: 32 bytes,
  // which are 44 characters in base64.
  EXPECT_EQ(AesOperation::EncryptString(key, std::string(16, 'a')).size(), 44u);
  EXPECT_THROW(AesOperation::DecryptString(key, "no base64!"), std::invalid_argument);
  // A key of the right length but the wrong content. Key and text are fixed, so the outcome is the
  // same in each run.
  EXPECT_THROW(AesOperation::DecryptString(std::string(32, 'x'), packed), std::invalid_argument);
}

TEST_F(ScriptsTest, ThePackerTakesScriptsFromAllFolders) {
  const auto source = NewFolder(), packed = NewFolder();
  // Two of the five names have something before the ending .lua.txt, and those are the ones to be
  // packed. Each file holds its own path, which later proves where a packed text came from.
  for (const char* file : {"a/x.lua.txt", "b/c/y.lua.txt", "x.lua", "x.txt", "lua.txt"})
    WriteFile(source + "/" + file, file);
  // The packer lies beside the test program. SDL hands over the string, and it has to be freed
  // with SDL_free.
  char* here = SDL_GetBasePath();
  EXPECT_EQ(std::system(Format("'{0}packscripts' {1} {2}", here, source, packed).c_str()), 0);
  SDL_free(here);
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(packed), {}), 2);
  for (const char* file : {"a/x.lua.txt", "b/c/y.lua.txt"}) {
    // The folders are dropped in the packed place: b/c/y.lua.txt is looked for as /y.lua.txt.
    const auto text = ReadFile(packed + std::string(file).substr(std::string(file).rfind('/')));
    EXPECT_EQ(AesOperation::DecryptString(AesOperation::ScriptKey(), text.value_or("")), file);
  }
}

TEST_F(ScriptsTest, AScriptLivesWithItsObject) {
  GameObject* room = Run(R"(
    print("> runs", mono ~= nil, m_DataSender ~= nil, hero:Name())
    function Awake() count = 0 print("> Awake") end
    function Start() print("> Start") end
    function Update() count = count + 1 if count == 1 then print("> Update") end end
    function OnDestroy() print("> OnDestroy", count) end
    ProcessKEvents = {}
    function ProcessKEvents:ProcessKEvent(id, payload)
      if id == 7777 then print("> event", payload and #payload) end
    end)");
  EXPECT_EQ(Printed(), (Texts{"runs\ttrue\ttrue\tHero", "Awake"}));
  Frame();
  // The length is given because the bytes begin with a zero, at which a plain C string would end.
  // The script must count 3.
  Game::ProcessKEvent(7777, Bytes("\0\1\2", 3));
  Game::ProcessKEvent(7777);
  Frame();
  // The object still gets its update in the frame that removes it: two frames before and this one
  // make the 3 that OnDestroy prints.
  Destroy(room);
  Frame();
  EXPECT_EQ(Printed(), (Texts{"Start", "Update", "event\t3", "event\tnil", "OnDestroy\t3"}));
  Frame();
  EXPECT_EQ(Printed(), Texts());
}

TEST_F(ScriptsTest, WhatFailsIsSilentAfterwards) {
  // Update is defined before the error is raised, and still it must not run in the next frame.
  Run("function Update() print('> never') end error('broken')");
  Run("x = 1 function Update() x = x + 1 end");
  // Each script has globals of its own: the x of the script before is nil here.
  Run("function Update() print('> sees', x) Update = nil end");
  Instantiate(Template::Parse("Room", "<ZRLuaBehaviour luaScript='absent.lua'/>"));
  Instantiate(Template::Parse("Room", "<ZRLuaBehaviour/>"));
  EXPECT_EQ(Logged(LogLevel::ERROR).size(), 2u);
  Frame();
  EXPECT_EQ(Printed(), Texts{"sees\tnil"});
}

TEST_F(ScriptsTest, WhatScriptsMayUse) {
  AssetBundleManager::GetInstance().m_DictAssetBundle[120] =
      Bundle::Open(MakeZip({{"a.txt", "hello"}}));
  GameContext::Instance().roomType = RoomType::CLAN;
  // The texts of a missing entry and of a missing bundle are joined, which works only if both are
  // strings and not nil. The parentheses around pcall keep its first value and drop the error
  // message.
  Run(R"(
    local bundles = LuaAssetBundleHelper
    print("> texts", bundles.LoadText(120, "a"), bundles.LoadText(120, "b") .. bundles.LoadText(9, "a"))
    print("> bundles", bundles.GetAssetBundleId(bundles.GetAssetBundle(120)),
          #bundles.GetListAssetBundle(), bundles.GetAllResourcesDataInBundle(120)[1],
          bundles.GetAllResourcesDataInBundle(9), bundles.LoadSprite(120, "a"),
          bundles.LoadAssetObject(120, "a") ~= nil, bundles.LoadAssetObject(120, "b"),
          bundles.LoadVideoClip(120, "a"))
    print("> game", ActionLua.BattleUICB, GameContext.roomType, GameContext.mUser.screenName)
    m_DataSender:ChangeAutoMode(2)
    print("> clock", os.time() > 1e9, os.clock() > 0, os.date("!%Y", 0), os.difftime(3, 1))
    print("> copy", (pcall(Instantiate, {})))  -- a table is no template
    print("> trace", #debug.traceback("here") > 4)
    print("> none", io, os.getenv, require, package, debug.getregistry, dofile))");
  AssetBundleManager::GetInstance().m_DictAssetBundle.clear();
  EXPECT_EQ(Printed(), (Texts{"texts\thello\t", "bundles\t120\t1\ta\tnil\tnil\ttrue\tnil\tnil",
                              "game\t1\t7\tAlice", "clock\ttrue\ttrue\t1970\t2.0", "copy\tfalse",
                              "trace\ttrue", "none\tnil\tnil\tnil\tnil\tnil\tnil"}));
  EXPECT_EQ(Sent(), Texts{"26 [2]"});
}

TEST_F(ScriptsTest, ARoomThatOnlyTheServerKnowsIsFilledByItsScript) {
  auto& bundles = AssetBundleManager::GetInstance().m_DictAssetBundle;
  bundles[120] = Bundle::Open(MakeZip({{"Sign.xml", "<Text text='Welcome'/>"}}));
  // The room of type 16 is opened in LuaScene, and the script of this name fills it. It hangs the
  // bundle's prefab below the canvas, where its text can be found.
  ZRLuaEnv::Instance().AddLuaScript("lua_room.lua", R"(
    function Start()
      Instantiate(LuaAssetBundleHelper.LoadPrefab(120, "Sign"), FindObject("Canvas"))
      print("> room", GameContext.roomType)
    end)");
  Answer(IAction::INIT_MAP, {{16, -1, 1, 0, 0, 0}});
  Wait(1);
  EXPECT_EQ(World::SceneName(), "LuaScene");
  EXPECT_EQ(Printed(), Texts{"room\t16"});
  EXPECT_EQ(TextOf("Welcome"), "Welcome");
  Sent();
  Press("ButtonHome");
  EXPECT_EQ(Sent(), Texts{"37 [0]"});
  bundles.clear();
}

TEST_F(ScriptsTest, AScriptHearsOfContacts) {
  ZRLuaEnv::Instance().AddLuaScript("test.lua", R"(
    local holder = GetComponent(door, "Collider2DHolder")
    holder:SetTriggerEnter(function(other) print("> enters", other:Name()) end)
    holder:SetTriggerExit(function(other) print("> leaves", other:Name()) end))");
  Instantiate(Template::Parse("Room", R"(
    <Object>
      <ZRLuaBehaviour luaScript="test.lua">
        <CircleCollider name="injections" radius="1" trigger="true"><also.Collider2DHolder/><also.ZRLuaInjection name="door"/></CircleCollider>
      </ZRLuaBehaviour>
      <CircleCollider label="Visitor" pos="-2 0" radius="0.5"><also.Body velocity="2 0"/></CircleCollider>
    </Object>)"));
  // The circles have radii 1 and 0.5, so they touch at a distance of 1.5. The visitor starts at -2
  // with speed 2 and enters after 0.25 seconds; now it stands in the middle.
  Wait(1);
  EXPECT_EQ(Printed(), Texts{"enters\tVisitor"});
  // The visitor is out at 1.5, which is 1.75 seconds after the start; by now 2.5 have passed.
  Wait(1.5);
  EXPECT_EQ(Printed(), Texts{"leaves\tVisitor"});
}

}  // namespace
