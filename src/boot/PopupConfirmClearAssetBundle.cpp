/*
 * Clears the bundle cache and sends the player back to the login scene. Apart from that it serves
 * developers: repeated taps open the console, and an asset list arriving as an event is turned
 * into a report of what the cache holds for each bundle.
 */
#include "boot/PopupConfirmClearAssetBundle.h"

#include "base/AssetBundleManager.h"
#include "base/LanguagesHelper.h"
#include "base/TimeUtils.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "net/HttpSender.h"
#include "net/IAction.h"
#include "shell/OpenPopup.h"
#include "shell/SimulatorConsole.h"
#include "shell/Utils.h"
#include "ui/popups/PopupHelp.h"
#include "ui/popups/PopupMessage.h"
#include "ui/popups/Toast.h"

using Kaivern::Popup::PopupMessage;

namespace Kaivern::Login {

namespace {

// "Not found" means that the bundle isn't cached; "NA" means that it is, but its "_pack.meta"
// can't be read. Otherwise the content of that entry is shown.
std::string StateOf(const AssetInfo& info) {
  if (!BundleCache::IsCached(info.Source())) return "Not found";
  const auto& bundles = AssetBundleManager::GetInstance();
  return bundles.LoadBinary(info.m_BundleId, "_pack.meta").value_or("NA");
}

}  // namespace

Ref<PopupConfirmClearAssetBundle> PopupConfirmClearAssetBundle::ShowUp() {
  return OpenPopup<PopupConfirmClearAssetBundle>("Login/Prefabs/PopupConfirmClearAssetBundle");
}

void PopupConfirmClearAssetBundle::ButtonClearClick() {
  // Unloaded first, since a bundle in use can keep the cache from being cleared. If clearing
  // fails, the popup stays open and the player remains signed in.
  AssetBundleManager::GetInstance().UnloadAllAssetBundle();
  if (!BundleCache::Clear()) {
    Toast::Tell("LBL_CANNOT_DELETE_RESOURCE_DOWNLOADED");
    return;
  }
  ClosePopup();
  ForceToReLogin();
  // The label is looked up now and carried along as text; the function doesn't capture the popup,
  // which is closed by then.
  World::Post([text = Label("LBL_DELETE_RESOURCE_DOWNLOADED")] {  // in the new scene, which stays
    Toast::ShowUp(text);
  });
}

void PopupConfirmClearAssetBundle::ForceToReLogin() {
  m_DataSender->DisconnectSocket();
  Utils::LoadScene("LoginScene", RoomType::NULL_, false);
}

// ---- For developers

void PopupConfirmClearAssetBundle::OnClickShowDevPanel() {
  constexpr int kTaps = 10;
  m_TimeCheckDevPanel = TimeUtils::CurrentTimeMillis();
  // Taps one to nine end here. The tenth resets the count, so opening the console again takes
  // another ten.
  if (++m_NumOpenDevPanel < kTaps) return;
  m_NumOpenDevPanel = 0;
  SimulatorConsole::ShowScreenConsole();
}

void PopupConfirmClearAssetBundle::OnFrame() {
  constexpr int kLongestPause = 5;
  // The limit applies to the pause since the last tap, not to the whole series, because each tap
  // renews m_TimeCheckDevPanel.
  if (m_NumOpenDevPanel > 0 && TimeUtils::AfterTime(m_TimeCheckDevPanel, kLongestPause))
    m_NumOpenDevPanel = 0;
}

void PopupConfirmClearAssetBundle::ProcessKEvent(int service, const Bytes* data) {
  BasePopup::ProcessKEvent(service, data);
  if (service == IAction::REQUEST_LIST_ASSEST_BUNDLE) ReadAssetList(data);
}

void PopupConfirmClearAssetBundle::ReadAssetList(const Bytes* data) {
  if (!data) {
    // The button repeats the request. It holds its own copy of the sender instead of this popup,
    // which may be gone when it is pressed.
    PopupMessage::Notify(Label("MSG_DATA_LOADING_ERROR"), "LBL_OK",
                         [http = m_HttpSender] { http->RequestAssetBundleInfo(); });
    return;
  }
  try {
    ShowListAsset(AssetInfo::ReadList(*data));
  } catch (const ReadError&) {
    PopupMessage::ShowUp(Label("LBL_NOTIFICATION"), Label("MSG_ERROR_READ_DATA_UPDATE"), "");
    Log::Error("---- Error Data asset: " + *data);
  }
}

void PopupConfirmClearAssetBundle::ShowListAsset(const List<AssetInfo>& assets) {
  ShowReport(assets);
}

// Takes the list by value: the routine goes on after its first co_await, when the caller's list, a
// temporary in ReadAssetList, no longer exists.
Routine PopupConfirmClearAssetBundle::ShowReport(List<AssetInfo> assets) {
  co_await NextFrame();
  const std::string line = "==================================\n";
  std::string report = line + std::string(11, ' ') + "PATH CACHE\n";
  for (const auto& folder : BundleCache::Folders()) report += "-" + folder + "\n";
  report += line;
  int number = 0;
  for (const AssetInfo& info : assets)
    report += Format("{0}. {1} ({2})\n", ++number, info.GetBundleName(), StateOf(info));
  PopupHelp::ShowUpWithMess(report, "");
}

DESCRIBE_CLASS(PopupConfirmClearAssetBundle)

}  // namespace Kaivern::Login
