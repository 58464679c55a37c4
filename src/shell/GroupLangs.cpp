/*
 * Brings the texts of the languages into Translations and chooses among them. GroupLangs::Instance
 * makes the holder; LoadLanguageScript makes an object for each configured name whose template it
 * finds. A LanguageSource adds its texts when created and takes them out when destroyed, so
 * SetClientLanguage works only after the sources exist.
 */
#include "shell/GroupLangs.h"

#include <algorithm>

#include "base/AssetBundleManager.h"
#include "base/Languages.h"
#include "base/ResourceHelper.h"
#include "base/SharedUtils.h"
#include "config/DbManager.h"

void LanguageSource::OnCreate() {
  source_ = TranslationSource::Parse(texts->Text());
  Translations::Add(source_);
}

void LanguageSource::OnDestroy() {
  if (source_) Translations::Remove(source_);
}

void LoadLanguageScript::OnCreate() {
  // Added behind the names the template already lists. OnStart loads them all, so they must be in
  // by then.
  const auto& names = DbManager::GetInstance()->GetConfigLanguage()->fileName;
  lstStringPrefab.insert(lstStringPrefab.end(), names.begin(), names.end());
}

void LoadLanguageScript::OnStart() {
  for (const auto& name : lstStringPrefab)
    if (const auto source = ResourceHelper::LoadPrefabBundle(AssetBundleManager::BUNDLE_LANGUAGES,
                                                             "_QVEX/_Pack/Languages/" + name))
      Instantiate(source, mParentLanguage.Get());
}

void LoadLanguageScript::LoadLanguages(const Ptr<Template>& source, std::string_view name) {
  // Compares only with names that came through this method, not with those in lstStringPrefab.
  if (std::ranges::find(_listPrefabExtra, name) != _listPrefabExtra.end()) return;
  Instantiate(source, &gameObject())->SetName(name);
  _listPrefabExtra.emplace_back(name);
}

Ref<GroupLangs> GroupLangs::Instance() {
  static Ref<GroupLangs> instance;
  // If the template can't be loaded, the result is none and the next call tries again.
  if (!instance)
    if (const auto holder = SharedUtils::LoadPrefab("_QVEX/_CsCore/Languages/GroupLangs")) {
      GameObject* made = Instantiate(holder);
      // Otherwise the holder would go with its scene.
      KeepAcrossScenes(made);
      instance = made->GetComponent<GroupLangs>();
    }
  return instance;
}

void GroupLangs::SetClientLanguage() {
  const std::string name(SetOf(Constants::DEFAULT_LANGUAGE).name);
  // If the language is missing, the one in use stays.
  if (!Translations::HasLanguage(name)) {
    Log::Info("---- ERROR - Not found language: " + name);
    return;
  }
  Log::Info("------ Load Client Language:" + name);
  Translations::SetLanguage(name);
}

DESCRIBE_CLASS(LanguageSource)
DESCRIBE_CLASS(LoadLanguageScript)
DESCRIBE_CLASS(GroupLangs)
