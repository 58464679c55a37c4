/*
 * Takes the player from a finished login to the request for the first map while a bar shows the
 * progress. DelayLoadData is the coroutine that drives it: it has the config files read, makes the
 * tables on a worker thread, runs the list of steps and then asks for the map. The worker never
 * touches the bar itself but posts its progress to the main thread. Each start drops the earlier
 * DbManager and builds a new one.
 */
#include "boot/PanelInitData.h"

#include "base/AssetBundleManager.h"
#include "base/GameContext.h"
#include "base/StaticData.h"
#include "boot/AesOperation.h"
#include "boot/LoginScene.h"
#include "boot/ZRLuaEnv.h"
#include "config/DbManager.h"
#include "engine/Time.h"
#include "engine/World.h"
#include "model/TutorialManager.h"
#include "model/UserDataModel.h"
#include "net/IAction.h"
#include "proto/UserMessages.h"
#include "shell/Utils.h"

using EncryptionDecryptionUsingSymmetricKey::AesOperation;
using ZURAZevo::ZRLuaEnv;

namespace Kaivern::Login {

namespace {

constexpr float kPace = 0.2f;          // seconds that the bar takes to a new value
constexpr float kBetweenLooks = 0.2f;  // at the thread that makes the tables
constexpr float kBetweenSteps = 0.1f;
constexpr std::string_view kBuiltInScripts = "_QVEX/_Pack2/_LuaScriptsSignature";

// Those of the bundle come last and replace the built-in ones.
List<Ptr<TextAsset>> ScriptAssets() {
  auto scripts = Resources::LoadAllTexts(kBuiltInScripts);
  for (const auto& script : AssetBundleManager::GetInstance().GetListLuaSignature(
           AssetBundleManager::BUNDLE_SCRIPTS_LUA_SIGNATURE))
    scripts.push_back(script);
  return scripts;
}

}  // namespace

void PanelInitData::OnCreate() {
  MonoEventHandler::OnCreate();
  m_SliderRunner = Make<SliderRunner>(m_SliderProgres, m_TextSlider, kPace);
  m_SliderRunner->SetSliderValue(0);
  m_SliderProgres->SetActive(false);
}

void PanelInitData::OnFrame() { m_SliderRunner->UpdateSliderRunner(Time::DeltaTime()); }

void PanelInitData::OnDestroy() {
  // Assigning an empty jthread joins the running one. LoadingThread takes no stop token, so this
  // waits until the tables are finished.
  decoding_ = {};
  MonoEventHandler::OnDestroy();
}

void PanelInitData::ProcessKEvent(int service, const Bytes* data) {
  MonoEventHandler::ProcessKEvent(service, data);
  if (service == IAction::USER_DATA_INFO)
    GameContext::Instance().mUserData = Make<UserDataModel>(Parse<PbUserData>(data));
}

void PanelInitData::StartLoadData() {
  m_GoMask->SetActive(true);
  m_SliderProgres->SetActive(true);
  // The earlier run has to end first, or two routines would move the same bar and replace each
  // other's DbManager.
  loading_.Stop();
  loading_ = DelayLoadData();
}

void PanelInitData::RunBar(float target) { m_SliderRunner->RunSliderValue(target); }

Routine PanelInitData::DelayLoadData() {
  // Progress that was already posted can still be run after the panel is gone, hence the wrapper.
  const std::function<void(float)> runBar = WhileAlive(this, &PanelInitData::RunBar);
  // Held in an optional so that it can be released midway, once the tables are ready, and not only
  // when the routine ends.
  std::optional<NetworkController::Silence> whileIncomplete(std::in_place);
  DbManager::ClearInstance();
  const auto db = DbManager::GetInstance();
  RunBar(0.1f);
  db->LoadAllDBFile(this, 0.1f, 0.3f, runBar);
  co_await Seconds(0.5f);
  while (!db->HasInitDbLoadFile()) co_await NextFrame();

  RunBar(0.5f);
  // The thread gets its own copies of db and runBar. If a stopped run left a worker behind, this
  // assignment joins it.
  decoding_ = std::jthread(LoadingThread, db, runBar);
  co_await NextFrame();
  while (!db->HasInitDb()) co_await Seconds(kBetweenLooks);
  // Joins the worker before the steps begin.
  decoding_ = {};
  whileIncomplete.reset();
  const auto steps = Steps();
  co_await Seconds(0.5f);

  float progress = 0.6f;
  RunBar(progress);
  for (const auto& step : steps) {
    World::Guard(&gameObject(), step.m_Name, step.m_Action);
    // The steps share 0.3 of the bar however many there are: five add 0.06 each and take it from
    // 0.6 to 0.9.
    RunBar(progress += 0.3f / static_cast<float>(Size(steps)));
    co_await Seconds(kBetweenSteps);
  }
  co_await Seconds(0.5f);
  RunBar(0.95f);
  co_await Seconds(0.3f);
  RunBar(1);
  co_await Seconds(0.2f);
  // Asked for last, when each step has had its turn; the scene then watches for the reply.
  m_DataSender->InitMap(0);
  if (auto* scene = gameObject().GetComponentInParents<LoginScene>()) scene->ExpectAnswer();
}

void PanelInitData::LoadingThread(const Ptr<DbManager>& db,
                                  const std::function<void(float)>& progress) {
  // Runs on the worker, so each value is posted. The posted function outlives this call and must
  // copy progress and value; a reference would dangle.
  db->LoadAllDb2(0.3f, 0.3f,
                 [&](float value) { World::Post([progress, value] { progress(value); }); });
}

void PanelInitData::DecryptLuaScripts() {
  const auto key = AesOperation::ScriptKey();
  for (const auto& asset : ScriptAssets()) {
    const auto name = Utils::GetLastPathElement(asset->path);
    // Caught for each script separately, so one that fails is logged by name and the others are
    // still added.
    try {
      ZRLuaEnv::Instance().AddLuaScript(name, AesOperation::DecryptString(key, asset->Text()));
    } catch (const std::exception&) {
      Log::Error("The script " + name + " does not decipher");  // nothing of the text or the key
    }
  }
}

List<LoadingInitDataAction> PanelInitData::Steps() {
  // The routine waits for no reply to the requests sent here; it goes on after kBetweenSteps.
  return {{"Loading User Data", [this] { m_DataSender->SendUserData(); }},
          {"Loading User Pack Purchased", [this] { m_DataSender->GetListPackPuchased(); }},
          {"Loading Buff Info", [this] { m_DataSender->BuffInfo(); }},
          {"Loading Signature", DecryptLuaScripts},
          {"Load Tutorial Data", [] {
             // A new sign-in can run this again in the same process, so the flags and tutorial
             // data are set afresh instead of relying on their initial values.
             StaticData::m_IsFirstToHomeScene = true;
             auto& tutorial = TutorialManager::Instance();
             tutorial.ClearTutData();
             tutorial.LoadTutorialData();
             tutorial._mIsTutRunFromRelog = true;
             StaticData::m_IsShowPopupAfk = true;
             StaticData::m_DropPositionTypePopup = GoToFunction::NONE;
           }}};
}

DESCRIBE_CLASS(PanelInitData)

}  // namespace Kaivern::Login
