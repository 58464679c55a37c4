#pragma once
#include "engine/Graphics.h"
#include "shell/BaseScene.h"

namespace engine {
class Json;
}
struct LoginInforResult;

namespace Kaivern::Popup {
class PopupMessage;
}

namespace Kaivern::Login {

class BoxServers;
class PanelInitData;
class PanelLoadingAsset;

// The road from the sign-in to the first room. Every arrival begins anew: the account, then the
// downloads, the server, the character and the loading.
class LoginScene : public BaseScene {
 public:
  enum Panel : std::int32_t {
    PANEL_LOGIN = 0,
    PANEL_REGISTER = 1,
    PANEL_BOXSERVERS = 2,
    PANEL_CREATE_CHARACTER = 3,
    PANEL_INIT_DATA = 4
  };
  // What the account server thinks of this version.
  enum Update : std::int32_t { UPDATE_NONE = 0, UPDATE_RECOMMEND = 1, UPDATE_FORCE = 2 };

  void OnCreate() override;
  void OnStart() override;
  void ProcessKEvent(int service, const Bytes* data) override;

  void ActivePanel(int panel, bool showFast);
  void DisableAllPanel();
  void ActiveBoxServer();  // all that has to be downloaded is there
  // Of the game server. When none comes in time, the player is told and may begin anew.
  void ExpectAnswer();
  void ButtonClearAssetBundle();
  void ButtonBattleIndexClick();

  static inline bool hasInitSDKSuccessfully = false;

  DESCRIBED_CLASS(LoginScene, BaseScene, m_PanelBoxServers, m_BoxClearPack, m_BoxServers,
                  m_TextVersion, m_GroupChangeMode, go18Vie, go18Cam, goHero, m_PanelInitData,
                  m_PanelLoadingAsset, ButtonClearAssetBundle, ButtonBattleIndexClick)

 private:
  void LoadClientLanguage();
  void SetupSDK();
  void StartSignIn();
  void ReturnToSignIn();
  void OnLoginSignIn(const LoginInforResult& result);
  void ProcessLoginAccount(const std::string& text);
  void OfferUpdate(const Json& account);
  void RequestAssets();
  void ReadAssetList(const Bytes* data);
  void ShowAssetListError();
  void EnterGame(const Bytes* data);
  void EnterWithNewCharacter(const Bytes* data);
  void LoadGame();
  void StopExpecting();
  Ref<Popup::PopupMessage> ShowRefusal();
  void HandleHttpError(const Bytes* data);

  Ref<GameObject> m_PanelBoxServers, m_BoxClearPack;
  Ref<BoxServers> m_BoxServers;
  Ref<Text> m_TextVersion;
  Ref<GameObject> m_GroupChangeMode;
  Ref<GameObject> go18Vie, go18Cam;  // the age mark of each country
  Ref<GameObject> goHero;
  Ref<PanelInitData> m_PanelInitData;
  Ref<PanelLoadingAsset> m_PanelLoadingAsset;
  Ref<Popup::PopupMessage> silenceBox_;
};

}  // namespace Kaivern::Login
