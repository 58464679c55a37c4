#pragma once
#include "engine/Template.h"
#include "engine/Translations.h"
#include "engine/Use.h"

// Texts that are known while their object lives.
class LanguageSource : public Component {
 public:
  Ptr<TextAsset> texts;

  void OnCreate() override;
  void OnDestroy() override;

  DESCRIBED_CLASS(LanguageSource, Component, texts)

 private:
  Ptr<TranslationSource> source_;
};

// Makes the language sources that the settings name.
class LoadLanguageScript : public Component {
 public:
  void OnCreate() override;
  void OnStart() override;
  // One more source, once for each name.
  void LoadLanguages(const Ptr<Template>& source, std::string_view name);

  Ref<GameObject> mParentLanguage;
  List<std::string> lstStringPrefab;

  DESCRIBED_CLASS(LoadLanguageScript, Component, mParentLanguage, lstStringPrefab)

 private:
  List<std::string> _listPrefabExtra;
};

// Holds the texts of all languages for the life of the process.
class GroupLangs : public Component {
 public:
  static Ref<GroupLangs> Instance();  // made at the first request
  // Texts are in the client's language from now on; their sources must be there.
  static void SetClientLanguage();

  void LoadLanguages(const Ptr<Template>& source, std::string_view name) {
    mLoadLanguage->LoadLanguages(source, name);
  }
  Ref<LoadLanguageScript> mLoadLanguage;

  DESCRIBED_CLASS(GroupLangs, Component, mLoadLanguage)
};
