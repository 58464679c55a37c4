#pragma once
#include "engine/Graphics.h"
#include "engine/Use.h"

class BasePopup;
class PetAnim;
class SkeletonObject;
struct BonusModel;
struct PetModel;

// Plays how a ball catches a pet, or doesn't.
class PanelForcusPet : public Component {
 public:
  // With the reward that is still shown, or none.
  using Done = std::function<void(const Ref<BasePopup>&)>;

  void OnCreate() override;
  // None: the ball was thrown at nothing.
  void SetData(const Ptr<PetModel>& aimedAt, const Ptr<BonusModel>& reward, int ballKind);

  Done doneAnim;

  DESCRIBED_CLASS(PanelForcusPet, Component, imgBgr, pet, skeletonHunt)

 private:
  Routine Catch(Ptr<BonusModel> reward);
  Routine Miss(Ptr<BonusModel> reward);

  Ref<Image> imgBgr;
  Ref<PetAnim> pet;
  Ref<SkeletonObject> skeletonHunt;  // the ball
  Vector2 cachePos;
};
