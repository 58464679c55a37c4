/*
 * Takes the player from the sign-in to the loading of the game. The SDK delivers an account,
 * ProcessLoginAccount puts it into GameContext and the server box, and OfferUpdate and
 * RequestAssets lead over the downloads to that box. Once the box has connected, the answers
 * arrive in ProcessKEvent: a login leads to the making of a character or straight to LoadGame,
 * which starts the panel that loads the data. A timer begun at the connection keeps the player
 * from waiting endlessly on a silent server.
 */
#include "boot/LoginScene.h"

#include <cstring>

#include "base/AssetBundleManager.h"
#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "base/SettingManager.h"
#include "base/SoundManager.h"
#include "boot/BoxServers.h"
#include "boot/PanelCreateCharacter.h"
#include "boot/PanelInitData.h"
#include "boot/PanelLoadingAsset.h"
#include "boot/PopupConfirmClearAssetBundle.h"
#include "boot/SDKManager.h"
#include "boot/SignInManager.h"
#include "config/DbManager.h"
#include "engine/Json.h"
#include "engine/Stores.h"
#include "engine/Time.h"
#include "engine/World.h"
#include "model/BattleConfig.h"
#include "model/PlayerInventory.h"
#include "model/UserModel.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "proto/UserMessages.h"
#include "shell/ActionTimer.h"
#include "shell/GroupLangs.h"
#include "shell/Utils.h"
#include "ui/ScreenTouchIndicator.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;
using SDKBrumel::SDKManager;

namespace Kaivern::Login {

namespace {

constexpr float kLongestSilence = 10;
constexpr std::string_view kSilence = "silence";  // the call that ends it

// What can't be read counts as none.
List<int> ReadAvatar(const std::string& text) try {
  return Utils::StringToList<int>(text);
} catch (const ReadError&) {
  return {};
}

Ptr<ServerModel> ReadServer(const Json& json, int index) {
  auto server = Make<ServerModel>();
  server->id = json["id"].Int();
  server->name = json["name"].Text();
  server->address = json["address"].Text();
  server->port = json["port"].Int();
  server->level = json["level"].Int();
  server->screenName = json["screenName"].Text();
  // The avatar is read only where the account has a character; elsewhere the list stays empty.
  if (!server->screenName.empty()) server->avatar = ReadAvatar(json["avatar"].Text());
  server->newServer = json["newServer"].Bool();
  server->hasEvent = json["hasEvent"].Bool();
  server->recentLogin = json["recentLogin"].Bool();
  server->recommend = json["recommend"].Bool();
  server->selected = json["selected"].Bool();
  // The number is taken over unchecked; ServerLook::Of answers null for a state it doesn't know.
  server->status = static_cast<ServerStatus>(json["status"].Int());
  // This is the place in the account server's list, not the server's id.
  server->index = index;
  return server;
}

List<Ptr<ServerModel>> ReadServers(const Json& json) {
  List<Ptr<ServerModel>> servers;
  for (int i = 0; i < json.Size(); ++i) servers.push_back(ReadServer(json[i], i));
  return servers;
}

// The scene is also loaded anew after a refused login, so what the last account left behind has to
// go first.
void ForgetLastLogin() {
  GameContext::Instance().ClearData();
  PlayerInventory::Instance().ClearInventory();
  DbManager::ClearInstance();
  CacheManager::Instance().ClearCache();
  Game::Instance().session->ForgetAsked();
}

}  // namespace

void LoginScene::OnCreate() {
  BaseScene::OnCreate();
  m_BoxClearPack->SetActive(false);
  ScreenTouchIndicator::GetInstance();
  // Comes before the loading below, because it drops the DbManager instance that LoadDbLogin is
  // called on.
  ForgetLastLogin();
  SignInManager::Instance()->LoginDoneCb = WhileAlive(this, &LoginScene::OnLoginSignIn);
  GameContext::Instance().m_MusicOn = SettingManager::GetMusicSetting();
  GameContext::Instance().m_SoundOn = SettingManager::GetSoundSetting();
  // The heroes speak it; the scene's texts follow when their sources are there.
  Constants::DEFAULT_LANGUAGE = SettingManager::GetClientLanguage(Constants::DEFAULT_LANGUAGE);
  DbManager::GetInstance()->LoadDbLogin();
  GroupLangs::Instance();
  DelayFunctionCalling(
      this, [this] { LoadClientLanguage(); }, 0.1f)
      .DoIt();
  // The handlers have to be in place before ActivePanel, whose delayed StartSignIn sets the SDK
  // going.
  SetupSDK();
  m_GroupChangeMode->SetActive(false);
  ActivePanel(PANEL_LOGIN, false);
  HttpSender::ChangeMode(0);
  SoundManager::GetInstance().PlayLoginSound("login_music");
}

void LoginScene::OnStart() {
  BaseScene::OnStart();
  // Set here because OnCreate has emptied the context, and the device id with it.
  GameContext::Instance().m_Udid = Device::UniqueId();
  m_BoxServers->cb_showLogin = WhileAlive(this, &LoginScene::ReturnToSignIn);
  m_TextVersion->SetText(Constants::VERSION);
  m_PanelLoadingAsset->SetActive(true);
  m_PanelLoadingAsset->HideSlider();
}

void LoginScene::LoadClientLanguage() {
  // At most one of the two objects shows; a language other than VI and KM hides both.
  const Language language = Constants::DEFAULT_LANGUAGE;
  go18Vie->SetActive(language == Language::VI);
  go18Cam->SetActive(language == Language::KM);
  GroupLangs::SetClientLanguage();
}

// ---- Panels

void LoginScene::DisableAllPanel() {
  m_PanelBoxServers->SetActive(false);
  m_BoxClearPack->SetActive(false);
}

// showFast matters only to PANEL_LOGIN, where false puts the sign-in off by a second. A panel
// number without a case of its own opens the server box.
void LoginScene::ActivePanel(int panel, bool showFast) {
  DisableAllPanel();
  switch (panel) {
    case PANEL_CREATE_CHARACTER:  // it stays open when a lost connection was found again
      if (!FindComponent<PanelCreateCharacter>()) PanelCreateCharacter::ShowUp();
      break;
    case PANEL_LOGIN:
      if (showFast)
        StartSignIn();
      else
        DelayFunctionCalling(
            this, [this] { StartSignIn(); }, 1)
            .DoIt();
      break;
    default:
      m_HttpSender->RequestGameBulletinInfo();
      m_PanelBoxServers->SetActive(true);
      m_BoxClearPack->SetActive(true);
  }
}

void LoginScene::ActiveBoxServer() { ActivePanel(PANEL_BOXSERVERS, false); }

void LoginScene::ButtonClearAssetBundle() { PopupConfirmClearAssetBundle::ShowUp(); }
void LoginScene::ButtonBattleIndexClick() { World::LoadScene("BattleIndex"); }

// ---- Sign-in

void LoginScene::SetupSDK() {
  const auto showError = [](std::string_view what, const std::string& why) {
    PopupMessage::ShowUp("Error", std::string(what) + why, "");
  };
  auto& sdk = SDKManager::Instance();
  // The SDK can answer when this scene is gone, so the handlers hold a Ref and test it before they
  // use the scene. A successful start is noted even then, so the next scene signs in without
  // starting the SDK again.
  sdk.SDKInitResultHandler = [scene = Ref(this), showError](const auto& result) {
    if (!result.isSuccess) return showError("Init SDK Failed: ", result.message);
    hasInitSDKSuccessfully = true;
    if (scene)
      DelayFunctionCalling(
          scene.Get(), [] { SDKManager::Instance().SDKDoSignIn(); }, 1)
          .DoIt();
  };
  sdk.SDKSignInResultHandler = [scene = Ref(this), showError](const auto& result) {
    if (!result.isSuccess) return showError("SDK SignIn Failed: ", result.message);
    if (scene) scene->ProcessLoginAccount(result.siginJSONData);
  };
}

void LoginScene::StartSignIn() {
  auto& sdk = SDKManager::Instance();
  // The first time, the sign-in isn't asked for here: the handler of the initialisation does that
  // a second after its success.
  hasInitSDKSuccessfully ? sdk.SDKDoSignIn() : sdk.SDKDoInit();
}

void LoginScene::ReturnToSignIn() {
  GameContext::Instance().m_Udid = Device::UniqueId();  // leaving the account has cleared it
  // The login panel opens only when the SDK reports the sign-out as done. A failure shows a toast
  // and leaves the panels alone.
  SDKManager::Instance().SDKSignOutResultHandler = [scene = Ref(this)](const auto& result) {
    if (!result.isSuccess)
      Toast::ShowUp("Logout failed");
    else if (scene)
      scene->ActivePanel(PANEL_LOGIN, true);
  };
  SDKManager::Instance().SDKDoSignOut();
}

// Other login types send nothing.
void LoginScene::OnLoginSignIn(const LoginInforResult& result) {
  if (result.Type == LoginType::Apple) m_HttpSender->LoginApple(result.TokenOrCode);
  if (result.Type == LoginType::Google) m_HttpSender->LoginGoogle(result.TokenOrCode);
}

void LoginScene::ProcessLoginAccount(const std::string& text) {
  const auto account = Json::Parse(text);
  // On any other status the context, the saved channel and the server list stay untouched, and the
  // player sees the server's own description.
  if (account["status"].Int() != HttpSender::STATUS_SUCCESS) {
    Toast::ShowUp(account["desc"].Text());
    return;
  }
  auto& context = GameContext::Instance();
  // BoxServers::CallLogin sends this name to the game server, so it must be set before the player
  // can enter.
  context.m_Username = account["username"].Text();
  context.m_Session = account["sessionId"].Text();
  context.cpTest = account["isTest"].Bool();
  goHero->SetActive(!context.cpTest);
  // The maintenance check of the server box reads this channel from the settings, so it is saved
  // before the box can be used.
  SettingManager::SaveCp(account["cp"].Text());
  m_BoxServers->SetListServer(ReadServers(account["servers"]));
  OfferUpdate(account);
}

// Each way but the forced one leads on to RequestAssets.
void LoginScene::OfferUpdate(const Json& account) {
  const auto version = account["latestVersion"].Text();
  const auto openStore = [address = account["latestVersionUrl"].Text()] {
    Device::OpenAddress(address);
  };
  const auto goOn = WhileAlive(this, &LoginScene::RequestAssets);
  const auto title = Label("MSG_UPDATE_VERSION_TITLE");
  switch (account["showUpdate"].Int()) {
    case UPDATE_RECOMMEND:
      PopupMessage::ShowUp(
          title, LanguagesHelper::GetTranslationFormat("MSG_RECOMMEND_UPDATE_VERSION", version),
          Label("LBL_UPDATE"),
          [goOn, openStore] {
            // The game goes on loading behind the store, so the player may come back without
            // having updated.
            goOn();
            openStore();
          },
          Label("LBL_LATER"), goOn);
      break;
    case UPDATE_FORCE:
      // Only openStore is passed here, so the button never leads on to the downloads.
      if (const auto box = PopupMessage::ShowUp(
              title, LanguagesHelper::GetTranslationFormat("MSG_UPDATE_VERSION", version),
              Label("LBL_UPDATE"), openStore))
        box->m_Stays = true;
      break;
    default:
      RequestAssets();
  }
}

// ---- Downloads

void LoginScene::RequestAssets() {
  if (Constants::USE_ASSET_BUNDLE)
    m_HttpSender->RequestAssetBundleInfo();
  else
    ActiveBoxServer();
}

void LoginScene::ShowAssetListError() {
  // The button repeats the request. It captures the sender and not the scene, which it doesn't
  // need.
  PopupMessage::Notify(Label("MSG_DATA_LOADING_ERROR"), "LBL_OK",
                       [http = m_HttpSender] { http->RequestAssetBundleInfo(); });
}

void LoginScene::ReadAssetList(const Bytes* data) try {
  // No bytes at all count as an error and offer another try. A list that can be read but has no
  // entries means there is nothing to download, so the servers come next.
  if (!data || data->empty()) return ShowAssetListError();
  const auto assets = AssetInfo::ReadList(*data);
  if (assets.empty()) return ActiveBoxServer();
  DisableAllPanel();
  // LoadAsset takes no argument, so the list has to be in place before it is called.
  AssetBundleManager::GetInstance().m_LstAssetInfo = assets;
  m_PanelLoadingAsset->LoadAsset();
} catch (const ReadError& error) {
  Log::Error(std::string("The asset list cannot be read: ") + error.what());
  ShowAssetListError();
}

// ---- Login to the game

void LoginScene::ExpectAnswer() {
  // Drops an earlier timer first, so a new connection gets its full 10 seconds.
  StopExpecting();
  CallDelayed(
      kLongestSilence,
      [this] {  // a lost connection is looked for by the session
        // Only the box shown for silence is kept, so that StopExpecting can close it when a late
        // answer comes. The one shown for LOGIN_GAME_FAIL stays until the player deals with it.
        if (m_DataSender->IsSocketConnected()) silenceBox_ = ShowRefusal();
      },
      kSilence);
}

void LoginScene::StopExpecting() {
  CancelDelayed(kSilence);
  if (silenceBox_) silenceBox_->ClosePopup();  // the answer has come after all
}

void LoginScene::EnterGame(const Bytes* data) {
  const auto login = Parse<PbLoginGame>(data);
  StopExpecting();
  // A login also follows when a lost connection is found again, so the items of the earlier one
  // are dropped first.
  PlayerInventory::Instance().ClearInventory();
  GameContext::Instance().LogIn(login);
  // An account without a screen name has no character yet.
  if (GameContext::Instance().mUser->screenName.empty())
    ActivePanel(PANEL_CREATE_CHARACTER, false);
  else
    LoadGame();
}

void LoginScene::EnterWithNewCharacter(const Bytes* data) {
  // Only the user is replaced; the rest of the context stays as LogIn left it.
  GameContext::Instance().SetUser(Parse<PbLoginGame>(data).user);
  LoadGame();
  const auto& user = GameContext::Instance().mUser;
  SDKManager::Instance().SDKTrackCharacterCreate(Decimal(user->id), user->screenName);
}

// The character may have been made just before the connection was lost: then the login tells.
void LoginScene::LoadGame() {
  DisableAllPanel();
  if (auto* popup = FindObject("PopupCreateCharacter(Clone)")) Destroy(popup);
  m_PanelInitData->StartLoadData();
}

Ref<PopupMessage> LoginScene::ShowRefusal() {
  // The refusal takes the place of the waiting, so the timer can't bring up a second box.
  StopExpecting();
  return PopupMessage::Notify(Label("MSG_SERVER_CONNECTION_FAILED"), "LBL_OK",
                              [session = m_DataSender] {
                                // The connection is closed before the scene is loaded anew, whose
                                // OnCreate then clears what is left of this login. The session is
                                // captured by itself because the scene is about to go.
                                session->DisconnectSocket();
                                Utils::LoadScene("LoginScene", RoomType::NULL_, false);
                              });
}

void LoginScene::HandleHttpError(const Bytes* data) {
  std::int32_t service = 0;
  // The message begins with the number of the request that failed. Fewer than four bytes leave it
  // at 0 instead of reading past the end, and memcpy spares any demand on the alignment.
  if (data && data->size() >= sizeof service) std::memcpy(&service, data->data(), sizeof service);
  Log::Error("------- Service id error: " + Decimal(service));
  if (service == IAction::LOGIN) ActivePanel(PANEL_LOGIN, false);
  if (service == IAction::REQUEST_LIST_ASSEST_BUNDLE) ShowAssetListError();
  // Whichever request failed, the sign-in is logged out as well.
  SignInManager::Instance()->LogOut();
}

void LoginScene::ProcessKEvent(int service, const Bytes* data) {
  // The loading that has begun anew asks for the room again at its end.
  if (service == IAction::INIT_MAP && m_PanelInitData->IsLoading()) return;
  BaseScene::ProcessKEvent(service, data);
  switch (service) {
    case IAction::CONNECT_SOCKET_SUCCESS:  // the login follows
      ExpectAnswer();
      break;
    case IAction::MSG_TOAST:  // may refuse the login; the first room is still to come
      // With the server panel hidden, a toast has nothing to do with entering, and the 10 seconds
      // run on.
      if (m_PanelBoxServers->IsActive()) StopExpecting();
      break;
    case IAction::INIT_MAP:
      // The first room is an answer too, so it ends the waiting just as a login does.
      StopExpecting();
      break;
    case IAction::LOGIN_GAME:
      EnterGame(data);
      break;
    case IAction::LOGIN_GAME_FAIL:
      ShowRefusal();
      break;
    case IAction::BATTLE_CONFIG:
      BattleConfig::SetData(Parse<CommonVector>(data));
      break;
    case IAction::CREATE_NAME:
      EnterWithNewCharacter(data);
      break;
    case IAction::SERVICE_ERRROR_NETWORK:
      HandleHttpError(data);
      break;
    case IAction::REQUEST_LIST_ASSEST_BUNDLE:
      ReadAssetList(data);
      break;
  }
}

DESCRIBE_CLASS(LoginScene)

}  // namespace Kaivern::Login
