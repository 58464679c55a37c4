/*
 * Announces the part of the game that a new main quest opens. The type of the quest picks a row of
 * a fixed table, which holds the text, the icon and the tutorial script; a popup shows the row and
 * the script becomes the current tutorial. The type handled last is stored for each user, so that
 * the same quest does not announce its feature twice in a row.
 */
#include "ui/tutorial/NewFeature.h"

#include "base/CacheManager.h"
#include "base/Game.h"
#include "base/GameContext.h"
#include "base/LanguagesHelper.h"
#include "config/DbManager.h"
#include "engine/Stores.h"
#include "model/QuestTutorialData.h"
#include "model/TutorialManager.h"
#include "model/UserModel.h"
#include "shell/OpenPopup.h"

namespace {

using enum GoToFunction;
using enum TutorialManager::Key;
using Quest = QuestTutorialData;

constexpr int kNoBundle = -1;

// Popups keep pointers to these rows, which is sound because the table lives as long as the
// program. No row names an icon type, so they all take the default, an image.
constexpr NewFeatureData kFeatures[] = {
    {SHOP, "MSG_UNLOCK_SHOP", "shop", 0.4f, Quest::TYPE_SHOP, TUT_UNLOCK_SHOP},
    {PET_HUNT, "MSG_UNLOCK_HUNT_PET", "bat_pet", 1, Quest::TYPE_PET_HUNT, TUT_UNLOCK_PET_HUNT},
    {ARENA, "MSG_UNLOCK_ARENA", "tuong-meo", 0.4f, Quest::TYPE_ARENA, TUT_UNLOCK_ARENA},
    {FARM, "MSG_UNLOCK_FARM", "nong-trai", 0.5f, Quest::TYPE_FARM, TUT_UNLOCK_FARM},
    {TOWER, "MSG_UNLOCK_TOWER", "thap", 0.5f, Quest::TYPE_TOWER, TUT_UNLOCK_TOWER},
    {LUCKY_SPIN, "MSG_UNLOCK_LUCKY_SPIN", "vong-quay-may-man", 1, Quest::TYPE_LUCKY_SPIN,
     TUT_UNLOCK_LUCKY_SPIN},
    {GUILD, "MSG_UNLOCK_CLAN", "Blue_House_3", 0.5f, Quest::TYPE_CLAN, TUT_UNLOCK_GUILD}};

}  // namespace

const NewFeatureData* NewFeatureManager::GetNewFeatureUnlocked(const QuestTutorialData& quest) {
  // Leaves before anything is stored, so a quest that arrives during a lesson can still be
  // announced later.
  if (TutorialManager::Instance().GetCurrentTutorialAction()) return nullptr;
  const auto key = std::string(CacheDataKey::KEY_CACHE_LAST_FEATURE_UNLOCK) +
                   Decimal(GameContext::Instance().mUser->id);
  // Only the last type is compared: after A and then B, A would count as new again. A quest with a
  // target of its own is turned away without being stored.
  if (Preferences::GetInt(key) == quest.m_QuestType || quest.m_GotoId != -1) return nullptr;
  // Stored before the search, so types without a row are remembered too.
  Preferences::SetInt(key, quest.m_QuestType);
  for (const NewFeatureData& feature : kFeatures)
    if (feature.questType == quest.m_QuestType) return &feature;
  return nullptr;
}

Ref<PopupUnlockFeature> PopupUnlockFeature::ShowUp(const NewFeatureData& data) {
  const auto popup = OpenPopup<PopupUnlockFeature>("Tutorial/Prefabs/PopupUnlockFeature");
  if (!popup) return nullptr;
  // Only the address is kept, so `data` must outlive the popup. It has to be set before ShowIcon,
  // which reads it.
  popup->featureData = &data;
  popup->textDesc->SetText(Label(data.TextFeature));
  const auto row = DbManager::GetInstance()->GetFeatureById(static_cast<int>(data.FeatureId));
  popup->textFeatureName->SetText(row ? row->name : "");
  popup->ShowIcon();
  return popup;
}

Ref<PopupUnlockFeature> PopupUnlockFeature::Announce(const QuestTutorialData& quest) {
  const NewFeatureData* feature = NewFeatureManager::GetNewFeatureUnlocked(quest);
  const auto popup = feature ? ShowUp(*feature) : nullptr;
  if (!popup) return nullptr;
  // It comes only once: if it gets lost, the player can take up the lesson all the same.
  TutorialManager::Instance().SetCurrentTutorial(feature->unlockScript);
  TutorialManager::Instance().LetGo();
  // The scene is checked when the popup closes, not now, as the player may be elsewhere by then.
  popup->closeDoneCB = [] {
    if (Game::Instance().CheckCurrScene(SceneName::HomeScene))
      LoadCurrentTutorial();
    else
      Game::Instance().session->TeleportHome();
  };
  return popup;
}

void PopupUnlockFeature::ShowIcon() {
  const auto path = "_QVEX/_Pack/MapHome/Sprites/" + std::string(featureData->PathIcon);
  const bool isImage = featureData->TypeIcon == TypeFeatureIcon::IMAGE;
  // Both icons are set each time, so that just the one that fits the type is seen.
  iconBuilding->SetActive(isImage);
  skeletonIconUI->SetActive(!isImage);
  if (isImage) {
    iconBuilding->SetSprite(path);
    iconBuilding->SetNativeSize();
  } else {
    ResourceHelper::LoadSkeletonGraphicUI(*skeletonIconUI, kNoBundle, path);
  }
  iconBuilding->gameObject().SetLocalScale(featureData->ScaleIcon);
  skeletonIconUI->gameObject().SetLocalScale(featureData->ScaleIcon);
}

void PopupUnlockFeature::ButtonNextClick() {
  // Set before closing, because the callback of the closing may load the current tutorial right
  // away. After Announce this sets the same script again.
  if (featureData) TutorialManager::Instance().SetCurrentTutorial(featureData->unlockScript);
  ClosePopup();
}

DESCRIBE_CLASS(PopupUnlockFeature)
