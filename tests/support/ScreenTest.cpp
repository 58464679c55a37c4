/*
 * Sets up a signed-in player on an empty scene for each test and feeds server answers straight
 * into the client. The constructor puts a noting session in place, loads the sample tables once
 * per process, then renews texts, scripts, player state and scene in that order. Answers are
 * serialized and go through Deliver, which handles the event and runs one frame before it returns.
 * The destructor takes back what Lead changed.
 */
#include "tests/support/ScreenTest.h"

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/Languages.h"
#include "base/StaticData.h"
#include "boot/ZRLuaEnv.h"
#include "engine/Files.h"
#include "engine/Template.h"
#include "engine/Translations.h"
#include "model/BattleModel.h"
#include "model/PlayerInventory.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "model/UserModel.h"
#include "shell/NetworkController.h"
#include "tests/support/Project.h"
#include "ui/NotifyManager.h"

namespace {

void LoadScripts() {
  for (const auto& file : std::filesystem::directory_iterator(ProjectFolder() / "assets/scripts"))
    ZURAZevo::ZRLuaEnv::Instance().AddLuaScript(file.path().stem().string(),
                                                ReadFile(file.path()).value());
}

void SignIn() {
  auto& context = GameContext::Instance();
  // These singletons outlive a test, so what an earlier one left in them is cleared before the new
  // player is filled in.
  context.ClearData();
  context.cacheData.clear();
  CacheManager::Instance().ClearCache();
  NotifyManager::Instance().Reset();
  PlayerInventory::Instance().ClearInventory();
  context.mUser = Make<UserModel>();
  context.mUser->id = 42;
  context.mUser->screenName = "Alice";
  context.mUser->level = 20;
  context.mUser->avatar = {0, 1, 1, 1};
  context.mUser->heroIdUsing = 1;
  context.mUser->SetPoint(PointToWalk());
  context.mUserData = Make<UserDataModel>();
  context.mUserSetting = Make<UserSettingsModel>(CommonVector({0, 3, 50, 0, 50, 0, 75, 60}));
  context.m_LastDateLogin = WallClock::Milliseconds();
  context.cpTest = false;
  context.roomType = RoomType::HOME;
  StaticData::m_CurMainQuest = QuestTutorialData::GenQuestMax();
  TutorialManager::Instance().LoadTutorialData();
}

}  // namespace

ScreenTest::ScreenTest() : requests_(SentRequests::Install()) {
  // A static's initializer runs once, so the first test loads the tables and later ones in the
  // process share them.
  static const bool isLoaded = (LoadSampleGame(), true);
  (void)isLoaded;
  // Runs for every test, as an earlier one may have switched the language with Speak.
  LoadTexts();
  LoadScripts();
  SignIn();
  NetworkController::Instance();
  EnterScene();
}

ScreenTest::~ScreenTest() {
  Game::Instance().popupActive.clear();
  // Newest first: if one way was led elsewhere twice, the oldest undo runs last and restores the
  // first state.
  for (; !undo_.empty(); undo_.pop_back()) undo_.back()();
}

void ScreenTest::Speak(Language language) { Translations::SetLanguage(SetOf(language).name); }

void ScreenTest::EnterScene(std::string_view name, std::string_view script) {
  const auto xml = Format(
      R"(<Object>
           <{0} label="Script"/>
           <Canvas label="Canvas"/>
           <Canvas label="CanvasPopup" sortingLayer="Popup"/>
           <Canvas label="CanvasTopMost" sortingLayer="TopMost"/>
         </Object>)",
      script);
  // The scene exists only as this parsed text, so it must be stored under its name before
  // LoadScene looks it up.
  Resources::Put("Scenes/" + std::string(name), Template::Parse(name, xml).Shared(),
                 Template::StaticType());
  World::LoadScene(name);
  Frame();
}

void ScreenTest::Answer(int id, const CommonVector& payload) {
  Deliver(id, PbMethodSerializer::Serialize(payload));
}

void ScreenTest::Deliver(int id, Bytes payload) {
  Game::ProcessKEvent(id, std::move(payload));
  Frame();
}
