#pragma once
// Features that a new main quest brings.
#include "engine/Graphics.h"
#include "engine/Skeleton.h"
#include "shell/BasePopup.h"

struct QuestTutorialData;

enum class TypeFeatureIcon : std::int32_t { IMAGE = 0, SKELETON = 1 };

// How a feature is announced.
struct NewFeatureData {
  GoToFunction FeatureId;
  std::string_view TextFeature;  // a translation key
  std::string_view PathIcon;
  float ScaleIcon;
  int questType;  // that brings it
  int unlockScript;
  TypeFeatureIcon TypeIcon = TypeFeatureIcon::IMAGE;
};

class NewFeatureManager {
 public:
  // None when the quest brings nothing new; remembers its type for the player.
  static const NewFeatureData* GetNewFeatureUnlocked(const QuestTutorialData& quest);
};

// Announces a feature; its button starts the script that leads there.
class PopupUnlockFeature : public BasePopup {
 public:
  static Ref<PopupUnlockFeature> ShowUp(const NewFeatureData& data);
  // What a new main quest brings, if anything. Its script goes on in the town, at once or when the
  // player arrives there.
  static Ref<PopupUnlockFeature> Announce(const QuestTutorialData& quest);
  void ButtonNextClick();

  DESCRIBED_CLASS(PopupUnlockFeature, BasePopup, iconBuilding, skeletonIconUI, textFeatureName,
                  textDesc, ButtonNextClick)

 private:
  void ShowIcon();

  Ref<Image> iconBuilding;
  Ref<SkeletonGraphic> skeletonIconUI;
  Ref<Text> textFeatureName, textDesc;
  const NewFeatureData* featureData = nullptr;
};
