/*
 * Brings the announced bundles into a map by number and serves assets out of it.
 * DownloadAllAssetBundle works on the list set beforehand: it empties the map, takes what the
 * cache holds, then fetches the rest one by one and tells the callbacks how it goes. The cache's
 * callbacks write into a shared Download, which the routine looks at once a frame. The loading
 * methods find the bundle by its number and give none when it is absent, so they are of use after
 * the routine has registered it or SetAssetBundle has put it there.
 */
#include "base/AssetBundleManager.h"

#include <algorithm>

#include "engine/Files.h"
#include "engine/Json.h"
#include "engine/Log.h"
#include "net/HttpSender.h"

// A bundle on its way, from the cache or from the server.
struct AssetBundleManager::Download {
  bool isDone = false;
  std::int64_t bytes = 0, allBytes = 0;
  // Stays none after a failure. The routine tells success by this, not by the error text, which it
  // just logs.
  Ptr<Bundle> bundle;
  std::string error;

  // Both callbacks hold a share of the download, so they can still write to it when the routine
  // that waits for it is gone.
  static std::shared_ptr<Download> Start(const AssetInfo& info) {
    auto download = std::make_shared<Download>();
    BundleCache::Load(
        info.Source(),
        [download](std::int64_t there, std::int64_t all) {
          download->bytes = there;
          download->allBytes = all;
        },
        [download](Ptr<Bundle> loaded, std::string why) {
          download->isDone = true;
          download->bundle = std::move(loaded);
          download->error = std::move(why);
        });
    return download;
  }
  // A bundle brings scripts: it comes as safely as the list that names it.
  static std::shared_ptr<Download> StartSafely(const AssetInfo& info) {
    // The comparison minds upper and lower case. An address without https is refused while the API
    // itself uses https, and let through when the API does not. The refusal is a finished download
    // without a bundle, so the caller treats it like a failed fetch.
    const auto isSafe = [](const std::string& url) { return url.starts_with("https://"); };
    if (isSafe(info.m_AssetUrl) || !isSafe(HttpSender::URL_API())) return Start(info);
    auto refused = std::make_shared<Download>();
    refused->isDone = true;
    refused->error = "bundles come over https only";
    return refused;
  }
  // 0 while the total is unknown, which also keeps the division from a zero; 512 of 2048 bytes
  // give 0.25.
  float Progress() const {
    return allBytes > 0 ? static_cast<float>(bytes) / static_cast<float>(allBytes) : 0;
  }
};

List<AssetInfo> AssetInfo::ReadList(std::string_view text) {
  Log::Info("Asset bundle list: " + std::string(text));
  const auto json = Json::Parse(text);
  const auto prefix = json["urlPrefix"].Text();
  const auto assets = json["assets"];
  List<AssetInfo> list;
  for (int i = 0; i < assets.Size(); ++i) {
    // The values stand in the order of AssetInfo's fields, so both must change together. With the
    // prefix "p/" and the file "a.bin?v=2" the address is "p/a.bin?v=2", while the file name goes
    // in without the prefix.
    const auto entry = assets[i];
    const auto file = entry["file"].Text();
    list.push_back({entry["id"].Int(), entry["name"].Text(), prefix + file, entry["s"].Int64(),
                    entry["v"].Int(), file});
  }
  Log::Info("------ NUM ASSET PACK INFO: " + Decimal(Size(list)));
  return list;
}

std::string AssetInfo::GetBundleName() const {
  // "a.bin?v=2" gives "a.bin". Without a '?' the position is npos and substr takes the whole name;
  // a name that begins with '?' is kept whole, since cutting it would leave nothing.
  const auto query = m_FileName.find('?');
  return query == 0 ? m_FileName : m_FileName.substr(0, query);
}

AssetBundleManager& AssetBundleManager::GetInstance() {
  static AssetBundleManager instance;
  return instance;
}

Routine AssetBundleManager::DownloadAllAssetBundle(Component*) {
  co_await NextFrame();
  UnloadAllAssetBundle();

  List<AssetInfo> missing;
  // A copy, because the list can be replaced while the routine waits for a frame, and the loop's
  // references would then point at freed entries.
  const auto announced = m_LstAssetInfo;
  for (const AssetInfo& info : announced) {
    Log::Info("------- RUN HERE : " + info.m_AssetUrl);
    if (BundleCache::IsCached(info.Source())) {
      Log::Info("------ Load caching asset: " + info.m_AssetUrl);
      const auto cached = Download::Start(info);
      while (!cached->isDone) co_await NextFrame();
      // This may register none when the cached bundle did not load; the number is then taken all
      // the same.
      Register(info.m_BundleId, cached->bundle);
    } else {
      const bool isDeleted = BundleCache::DeleteAllVersions(info.GetBundleName());
      Log::Info(Format("------- Clear cache of bundle {0} success: {1}", info.GetBundleName(),
                       isDeleted ? "True" : "False"));
      missing.push_back(info);
    }
  }

  bool hasError = false;
  std::string lastName;
  if (!missing.empty()) CallCopy(m_DownloadAssetStartCallback);
  // The first failure ends the loop. When the second of three fails, the third is not tried, and
  // the last callback gets true and the second's name.
  for (int i = 0; i < Size(missing) && !hasError; ++i) {
    const AssetInfo& info = missing[i];
    const std::string count = Format("{0}/{1}", i + 1, Size(missing));
    Log::Info("------ Download asset url: " + info.m_AssetUrl);
    lastName = info.m_AssetName;
    const auto download = Download::StartSafely(info);
    while (!download->isDone) {
      Report(info, download->Progress(), count, download->bytes);
      co_await NextFrame();
    }
    if (!download->bundle) {
      Log::Error("-------- Error downloading assset: " + download->error);
      hasError = true;
      continue;
    }
    Log::Info(" ------ Size resources " + Decimal(download->bytes));
    Log::Info("--------- download aseset done");
    // The loop above reports before it waits, so the full bar has to be sent here; a bundle that
    // is done at once gets no other report.
    Report(info, 1, count, download->bytes);
    // The bundle cannot be found by its number until this second is over.
    co_await Seconds(1);
    Register(info.m_BundleId, download->bundle);
  }

  co_await Seconds(0.1f);
  // Called also when nothing was missing, then with false and an empty name and without a start
  // callback before it.
  CallCopy(m_DownloadAssetDoneCallback, hasError, lastName);
}

void AssetBundleManager::Report(const AssetInfo& info, float progress, const std::string& count,
                                std::int64_t bytes) const {
  CallCopy(m_DownloadAssetProgressCallback, info.m_AssetName, progress, count, bytes, info.m_Size);
}

// The first of several with one number counts.
void AssetBundleManager::Register(int bundleId, const Ptr<Bundle>& bundle) {
  m_DictAssetBundle.try_emplace(bundleId, bundle);
}

void AssetBundleManager::UnloadAllAssetBundle() {
  // The loop just logs the entries that are none; clearing the map drops them with the others.
  for (const auto& [id, bundle] : m_DictAssetBundle)
    if (!bundle) Log::Info("------- NULL ASSET BUNDLE CAN NOT UNLOADED");
  m_DictAssetBundle.clear();
}

void AssetBundleManager::SetAssetBundle(int bundleId, const std::string& file) {
  if (const auto bundle = Bundle::Open(ReadFile(file).value_or("")))
    Register(bundleId, bundle);
  else
    Log::Error("--- ERROR: Error loading asset bundle: " + file);
}

Ptr<Bundle> AssetBundleManager::GetAssetBundle(int bundleId) const {
  const auto found = m_DictAssetBundle.find(bundleId);
  return found == m_DictAssetBundle.end() ? nullptr : found->second;
}

int AssetBundleManager::GetAssetBundleId(const Ptr<Bundle>& bundle) const {
  // Compares identity, not content. The map is sorted, so a bundle that stands under two numbers
  // gives the lower one.
  for (const auto& [id, registered] : m_DictAssetBundle)
    if (registered == bundle) return id;
  return 0;
}

List<Ptr<Bundle>> AssetBundleManager::GetListAssetBundle() const {
  List<Ptr<Bundle>> bundles;
  // In rising order of the numbers, and with the entries that are none, so callers have to check
  // each.
  for (const auto& [id, bundle] : m_DictAssetBundle) bundles.push_back(bundle);
  return bundles;
}

std::shared_ptr<void> AssetBundleManager::LoadAny(const Type& type, int bundleId,
                                                  std::string_view name) const {
  const auto bundle = GetAssetBundle(bundleId);
  return bundle ? bundle->LoadAny(type, name) : nullptr;
}

SharedList<Ptr<Sprite>> AssetBundleManager::LoadAllSprites(int bundleId,
                                                           std::string_view name) const {
  // The name may be that of a sheet or of a single picture. For a picture the sheet is looked for
  // under its folder, and a picture without a folder comes back alone.
  auto sheet = LoadResource<SpriteAtlas>(bundleId, name);
  if (!sheet) {
    const auto picture = LoadResource<Sprite>(bundleId, name);
    if (!picture) return nullptr;
    // The bundle is certainly there, since the picture was just loaded from it.
    const auto folder = GetAssetBundle(bundleId)->FolderOf(name);
    if (folder.empty()) return List<Ptr<Sprite>>{picture};
    sheet = LoadResource<SpriteAtlas>(bundleId, folder);
  }
  List<Ptr<Sprite>> sprites;
  // Asks the sheet for every name in the bundle, which gives the stored order. Names that the
  // sheet lacks are skipped, and a sprite that two names lead to is taken once.
  for (const std::string& picture : GetAssetBundle(bundleId)->Names())
    if (const auto sprite = sheet->GetSprite(picture);
        sprite && !std::ranges::count(sprites, sprite))
      sprites.push_back(sprite);
  return sprites;
}

std::optional<std::string> AssetBundleManager::LoadText(int bundleId, std::string_view name) const {
  // An entry that is none counts as a bundle here, so it gives "" and not nullopt.
  if (!m_DictAssetBundle.contains(bundleId)) return std::nullopt;
  return LoadBinary(bundleId, name).value_or("");
}

std::optional<Bytes> AssetBundleManager::LoadBinary(int bundleId, std::string_view name) const {
  const auto asset = LoadResource<TextAsset>(bundleId, name);
  return asset ? std::optional(asset->bytes) : std::nullopt;
}

List<Ptr<TextAsset>> AssetBundleManager::GetListLuaSignature(int bundleId) const {
  List<Ptr<TextAsset>> texts;
  const auto bundle = GetAssetBundle(bundleId);
  // A missing bundle is walked as an empty list, and names that do not load as a text are left
  // out.
  for (const std::string& name : bundle ? bundle->Names() : List<std::string>())
    if (auto text = bundle->Load<TextAsset>(name)) {
      text->path = name;
      texts.push_back(text);
    }
  return texts;
}
