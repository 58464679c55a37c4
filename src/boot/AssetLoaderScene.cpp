/*
 * Loads the development configuration, the texts and the sign-in, shows the logo, and then opens
 * the next scene. OnCreate does the loading before OnStart begins the timed routine. The login
 * scene comes next unless the setting developer_scene names another one; in that case
 * StandInForLogin first puts the device id and the language in place.
 */
#include "boot/AssetLoaderScene.h"

#include "base/GameContext.h"
#include "base/SettingManager.h"
#include "boot/SignInManager.h"
#include "config/DbManager.h"
#include "engine/Graphics.h"
#include "engine/Stores.h"
#include "engine/Tween.h"
#include "shell/GroupLangs.h"
#include "shell/Utils.h"

namespace QVEX::Asset {

void AssetLoaderScene::OnCreate() {
  BaseScene::OnCreate();
  CreateObjectNetWork();
  DbManager::GetInstance()->LoadDbConfigDev();
  GroupLangs::Instance();
  SignInManager::Instance()->InitSignIn();
}

// It lies in the scene and stays; here it is only looked for.
void AssetLoaderScene::CreateObjectNetWork() {
  if (!FindObject("NetworkController")) Log::Error("Null NetworkController");
}

void AssetLoaderScene::OnStart() {
  BaseScene::OnStart();
  TestDelayNextScene();
}

Routine AssetLoaderScene::TestDelayNextScene() {
  // The logo grows and fades in for 2 of the 3 seconds, so it stands finished for the last one.
  constexpr float kGrowing = 2, kShowing = 3;
  ScaleTo(m_TransLogo.Get(), {1.1f, 1.1f}, kGrowing).SetEase(Ease::IN_OUT_QUAD);
  FadeTo(m_TransLogo->GetComponent<CanvasGroup>(), 1, kGrowing).SetEase(Ease::IN_QUAD);
  co_await Seconds(kShowing);
  const auto developerScene = Settings::Get("developer_scene");
  if (!developerScene.empty()) StandInForLogin();
  Utils::LoadScene(developerScene.empty() ? "LoginScene" : developerScene, RoomType::NULL_, false);
}

// What the login scene would make known.
void AssetLoaderScene::StandInForLogin() {
  GameContext::Instance().m_Udid = Device::UniqueId();
  Constants::DEFAULT_LANGUAGE = SettingManager::GetClientLanguage(Constants::DEFAULT_LANGUAGE);
  GroupLangs::SetClientLanguage();
}

DESCRIBE_CLASS(AssetLoaderScene)

}  // namespace QVEX::Asset
